#!/usr/bin/env python3
"""Writes the hatch patterns: ../Tipi/TRATTI.PAT. Lengths are metres at scale 1.

Figures (stones, tufts of grass) repeat on a lattice of equal triangles. Lines of a pattern must repeat along
themselves, which on this lattice all directions in steps of 30 degrees do.
"""
import math
import pathlib


def stroke(pitch, x, y, angle, length, tilt=0):
    """One side of a figure, repeated over the lattice. Length 0 is a dot. The tilt turns the whole pattern."""
    period = pitch * (1 if angle % 60 == 0 else math.sqrt(3))
    apart = pitch * pitch * math.sqrt(3) / 2 / period
    turn = math.radians(tilt)
    x, y = x * math.cos(turn) - y * math.sin(turn), x * math.sin(turn) + y * math.cos(turn)
    return angle + tilt, x, y, period / 2, apart, length, length - period


def polygon(pitch, x, y, lengths, tilt=0):
    """A closed figure of equal angles."""
    lines, angle = [], 0
    for length in lengths:
        lines.append(stroke(pitch, x, y, angle, length, tilt))
        x += length * math.cos(math.radians(angle))
        y += length * math.sin(math.radians(angle))
        angle += 360 // len(lengths)
    return lines


def stone(x, y, a, b, c, d):
    """A hexagon by four of its sides; the other two close it."""
    return polygon(2, x, y, [a, b, c, d, a + b - d, c + d - a], 15)


def earth(cell, length):
    """Three strokes one way, three the other way, like a chessboard on its corner."""
    lines, half, margin = [], math.sqrt(0.5), (cell - length) / 2
    for k in (1, 2, 3):
        across = cell * k / 4
        for angle, u, v in ((45, margin, across), (135, across, cell + margin)):
            lines.append((angle, (u - v) * half, (u + v) * half, cell, cell, length, length - 2 * cell))
    return lines


def grass(pitch):
    tuft = [(-0.06, 120, 0.45), (0, 90, 0.65), (0.06, 60, 0.45)]
    return [stroke(pitch, x, 0, angle, length) for x, angle, length in tuft]


PATTERNS = [
    ("LINEE45", "Linee a 45 gradi", [(45, 0, 0, 0, 1)]),
    ("LINEE135", "Linee a 135 gradi", [(135, 0, 0, 0, 1)]),
    ("INCROCIATO", "Linee incrociate a 45 e 135 gradi", [(45, 0, 0, 0, 1), (135, 0, 0, 0, 1)]),
    ("ORIZZONTALE", "Linee orizzontali", [(0, 0, 0, 0, 1)]),
    ("VERTICALE", "Linee verticali", [(90, 0, 0, 0, 1)]),
    ("MATTONI", "Muratura di mattoni",
     [(0, 0, 0, 0, 0.75), (90, 0, 0, 0, 2, 0.75, -0.75), (90, 1, 0, 0, 2, -0.75, 0.75)]),
    ("TERRENO", "Terreno naturale", earth(1.5, 1.2)),
    ("CALCESTRUZZO", "Calcestruzzo", polygon(2, 0, 0, [0.36] * 3, 20)
     + [stroke(2, x, y, 0, 0, 20) for x, y in ((0.75, 0.3), (1.25, -0.2), (1.1, 0.75), (1.6, 0.45), (0.7, 1.2))]),
    ("GHIAIA", "Ghiaia", stone(0, 0, 0.5, 0.35, 0.45, 0.4) + stone(1.08, 0.12, 0.3, 0.34, 0.2, 0.36)
     + stone(0.72, 0.92, 0.42, 0.3, 0.3, 0.34) + stone(1.72, 0.98, 0.22, 0.26, 0.22, 0.3)),
    ("ERBA", "Prato", grass(1.8)),
]


def main():
    rows = ["; Tratteggi. Le lunghezze sono in metri alla scala 1."]
    for name, description, lines in PATTERNS:
        rows.append(f"*{name},{description}")
        rows += [",".join(f"{round(value, 9):.9g}" for value in line) for line in lines]
    target = pathlib.Path(__file__).parent.parent / "Tipi" / "TRATTI.PAT"
    target.write_bytes("".join(row + "\r\n" for row in [*rows, ""]).encode("cp1252"))


main()
