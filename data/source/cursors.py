#!/usr/bin/env python3
"""Draws the cursors of the drawing area into the data folder above this one.

White lines in a soft dark outline, so that they show on every background. The half side of a square is the reach, in
pixels, of the search that the cursor stands for.
"""
import pathlib
import struct

SIZE, CENTRE = 32, 16
WHITE, SHADOW = (255, 255, 255, 255), (0, 0, 0, 150)


def cross(start, end):
    """The centre and four arms, from start to end pixels away from it."""
    arms = {(0, 0)}
    for d in range(start, end + 1):
        arms |= {(d, 0), (-d, 0), (0, d), (0, -d)}
    return arms


def square(reach):
    side = range(-reach, reach + 1)
    return {(x, y) for x in side for y in side if reach in (abs(x), abs(y))}


CURSORS = {
    "CROCE": cross(4, 14),
    "CROCE1": cross(6, 14) | square(6),
    "CROCE2": cross(11, 14) | square(11) | cross(1, 2),
    "LISTA": square(4),
    # These stand where the two lines across the whole window meet.
    "CROCEA": square(4),
    "CROCE1A": square(6),
    "CROCE2A": square(11),
}


def cursor_file(lines):
    outline = {(x + i, y + j) for x, y in lines for i in (-1, 0, 1) for j in (-1, 0, 1)}
    pixels = bytearray()
    for y in reversed(range(-CENTRE, SIZE - CENTRE)):
        for x in range(-CENTRE, SIZE - CENTRE):
            pixels += bytes(WHITE if (x, y) in lines else SHADOW if (x, y) in outline else (0, 0, 0, 0))
    mask = bytes(SIZE * SIZE // 8)  # the alpha channel says it all
    header = struct.pack("<IiiHHIIiiII", 40, SIZE, 2 * SIZE, 1, 32, 0, len(pixels) + len(mask), 0, 0, 0, 0)
    picture = header + pixels + mask
    return struct.pack("<HHHBBBBHHII", 0, 2, 1, SIZE, SIZE, 0, 0, CENTRE, CENTRE, len(picture), 22) + picture


for name, lines in CURSORS.items():
    (pathlib.Path(__file__).parent.parent / f"{name}.CUR").write_bytes(cursor_file(lines))
