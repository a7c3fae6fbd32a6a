#!/usr/bin/env python3
"""Draws ../splash.png: a road in plan over the contour lines of its site. Needs ImageMagick.

The upper part is dark and quiet, for the name of the program. Magenta is cut away from the window.
"""
import math
import pathlib
import subprocess

WIDTH, HEIGHT, DARK_HEIGHT, CORNER = 600, 298, 129, 14
SCALE = 4  # drawn larger and reduced

ROAD_WIDTH = 19
VERTICES = [(-60, 176), (150, 268), (395, 226), (556, -60)]
RADII = [170, 150]
HILLS = [(90, 70, 95, 1.0), (330, 120, 80, 0.75), (500, 300, 120, 1.15), (210, 330, 80, 0.6), (640, 60, 90, 0.8)]
CELL, STEP = 4, 0.055

LIGHT = dict(paper="#f3f5f6", contour="#d3dade", index="#b4c0c8", road="#ffffff", edge="#3d4a57", axis="#d9482b")
DARK = dict(paper="#2f3c48", contour="#394754", index="#435260", road="#3d4b58", edge="#8b99a5", axis="#e8694e")


def height(x, y):
    ground = (x + 0.6 * y) / 1600
    return ground + sum(h * math.exp(-((x - u) ** 2 + (y - v) ** 2) / (2 * r * r)) for u, v, r, h in HILLS)


def contour(level, grid):
    """Where the ground has this height: a piece of line for each crossed cell."""
    path = []
    for (x, y), z in grid.items():
        if (x + CELL, y + CELL) not in grid:
            continue
        corners = [(x, y), (x + CELL, y), (x + CELL, y + CELL), (x, y + CELL)]
        ends = []
        for a, b in zip(corners, corners[1:] + corners[:1]):
            za, zb = grid[a], grid[b]
            if (za < level) != (zb < level):
                t = (level - za) / (zb - za)
                ends.append(f"{a[0] + t * (b[0] - a[0]):.2f},{a[1] + t * (b[1] - a[1]):.2f}")
        path += [f"M{a}L{b}" for a, b in zip(ends[::2], ends[1::2])]
    return "".join(path)


def alignment():
    """Points a pixel apart along the axis, with their direction: straights joined by circular arcs."""
    points, start = [], VERTICES[0]
    for before, vertex, after, radius in zip(VERTICES, VERTICES[1:], VERTICES[2:], RADII):
        first = math.atan2(vertex[1] - before[1], vertex[0] - before[0])
        turn = math.remainder(math.atan2(after[1] - vertex[1], after[0] - vertex[0]) - first, 2 * math.pi)
        tangent = radius * math.tan(abs(turn) / 2)
        length = math.dist(start, vertex) - tangent
        points += [(start[0] + s * math.cos(first), start[1] + s * math.sin(first), first)
                   for s in range(int(length))]
        x, y = vertex[0] - tangent * math.cos(first), vertex[1] - tangent * math.sin(first)
        side = math.copysign(math.pi / 2, turn)
        centre = x + radius * math.cos(first + side), y + radius * math.sin(first + side)
        for s in range(int(radius * abs(turn)) + 1):
            angle = first + math.copysign(s / radius, turn)
            points.append((centre[0] - radius * math.cos(angle + side), centre[1] - radius * math.sin(angle + side),
                           angle))
        start = points[-1][:2]
    last = points[-1][2]
    return points + [(start[0] + s * math.cos(last), start[1] + s * math.sin(last), last)
                     for s in range(int(math.dist(start, VERTICES[-1])))]


def beside(point, distance):
    x, y, angle = point
    return f"{x - distance * math.sin(angle):.2f},{y + distance * math.cos(angle):.2f}"


def picture(colours):
    grid = {(x, y): height(x, y) for x in range(0, WIDTH + CELL, CELL) for y in range(0, HEIGHT + CELL, CELL)}
    axis = alignment()

    def line(path, colour, width, more=""):
        return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" {more}/>'

    def parallel(distance):
        return "M" + "L".join(beside(point, distance) for point in axis) + "M0,0"  # or it is drawn closed

    parts = [f'<rect x="-9" y="-9" width="{WIDTH + 18}" height="{HEIGHT + 18}" fill="{colours["paper"]}"/>']
    for i in range(int(max(grid.values()) / STEP) + 1):
        main = i % 5 == 0
        parts.append(line(contour(i * STEP, grid), colours["index" if main else "contour"], 1.3 if main else 0.8))
    parts.append(line(parallel(0), colours["road"], ROAD_WIDTH))
    parts += [line(parallel(side * ROAD_WIDTH / 2), colours["edge"], 1.4) for side in (-1, 1)]
    parts.append(line(parallel(0), colours["axis"], 1.6, 'stroke-dasharray="14 4 2 4"'))
    # The cross sections.
    sections = "".join(f"M{beside(p, -ROAD_WIDTH * 0.95)}L{beside(p, ROAD_WIDTH * 0.95)}" for p in axis[70::40])
    parts.append(line(sections, colours["axis"], 1.1))
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH * SCALE}" height="{HEIGHT * SCALE}" '
            f'viewBox="0 0 {WIDTH} {HEIGHT}">{"".join(parts)}</svg>')


def render(colours, crop):
    size = f"{WIDTH}x{HEIGHT}!"
    return subprocess.run(["convert", "svg:-", "-resize", size, "-crop", crop, "+repage", "miff:-"],
                          input=picture(colours).encode(), capture_output=True, check=True).stdout


upper = render(DARK, f"{WIDTH}x{DARK_HEIGHT}+0+0")
lower = render(LIGHT, f"{WIDTH}x{HEIGHT - DARK_HEIGHT}+0+{DARK_HEIGHT}")
shape = f"roundrectangle 0,0 {WIDTH - 1},{HEIGHT - 1} {CORNER},{CORNER}"
subprocess.run(["convert", "miff:-", "-append",
                "(", "-size", f"{WIDTH}x{HEIGHT}", "xc:black", "+antialias", "-fill", "white", "-draw", shape, ")",
                "-alpha", "off", "-compose", "CopyOpacity", "-composite",
                "-background", "#ff00ff", "-alpha", "remove", "-alpha", "off", "-strip",
                f"PNG24:{pathlib.Path(__file__).parent.parent / 'splash.png'}"], input=upper + lower, check=True)
