#!/usr/bin/env python3
"""Draws the single-stroke font: writes ../Tipi/TXT.FNT.

A glyph is a list of strokes, each a row of points "x,y" on a grid with capitals 60 high, small letters 42 and
descenders down to -18. A point "x,y,a" or "x,y,a,b" is a rounded corner: the curve leaves the first side a before the
corner and joins the second one b after it.
"""
import math
import pathlib
import re
import unicodedata

CAPITALS, BELOW, GAP, LINE = 60, 20, 16, -100
DOT = "{x},{y} {x1},{y} {x1},{y1} {x},{y1} {x},{y}"


def dot(x, y):
    return DOT.format(x=x - 2, x1=x + 2, y=y, y1=y + 4)


GLYPHS = {
    "A": "0,0 20,60 40,0 | 7,20 33,20",
    "B": "0,0 0,60 33,60,14 33,32,14 0,32 | 18,32 37,32,16 37,0,16 0,0",
    "C": "36,46 36,60,14,17 0,60,19,24 0,0,24,19 36,0,17,14 36,14",
    "D": "0,0 0,60 38,60,22,26 38,0,26,22 0,0",
    "E": "33,60 0,60 0,0 33,0 | 0,31 27,31",
    "F": "33,60 0,60 0,0 | 0,31 27,31",
    "G": "36,47 36,60,13,17 0,60,19,24 0,0,24,19 37,0,18,20 37,28 21,28",
    "H": "0,0 0,60 | 37,0 37,60 | 0,31 37,31",
    "I": "0,0 0,60",
    "J": "24,60 24,0,16,12 0,0,12,13 0,13",
    "K": "0,0 0,60 | 35,60 0,22 | 13,36 37,0",
    "L": "0,60 0,0 31,0",
    "M": "0,0 0,60 22,20 44,60 44,0",
    "N": "0,0 0,60 37,0 37,60",
    "O": "0,30 0,60,25,20 40,60,20,25 40,0,25,20 0,0,20,25 0,30",
    "P": "0,0 0,60 35,60,17 35,27,16 0,27",
    "S": "34,48 34,60,12,16 1,60,17,14 1,34,12,15 36,28,17,14 36,0,14,18 0,0,18,13 0,13",
    "T": "0,60 38,60 | 19,60 19,0",
    "U": "0,60 0,0,24,18 36,0,18,24 36,60",
    "V": "0,60 20,0 40,60",
    "W": "0,60 14,0 28,52 42,0 56,60",
    "X": "0,0 36,60 | 0,60 36,0",
    "Y": "0,60 19,29 38,60 | 19,29 19,0",
    "Z": "0,60 36,60 0,0 36,0",
    "c": "27,33 27,42,9,13 0,42,14,18 0,0,18,14 27,0,13,9 27,9",
    "e": "0,22 30,22 30,42,17,15 0,42,15,18 0,0,18,15 28,0,13,8 28,8",
    "f": "20,60 7,60,11,13 7,0 | 0,42 18,42",
    "h": "0,60 0,0 | 0,26 0,42,16,14 28,42,14,16 28,0",
    "i": "0,42 0,0 | " + dot(0, 54),
    "j": "10,42 10,-18,14,10 0,-18 | " + dot(10, 54),
    "k": "0,60 0,0 | 26,42 0,16 | 10,26 28,0",
    "l": "0,60 0,0,10,8 8,0",
    "m": "0,42 0,0 | 0,28 0,42,14,11 23,42,11,14 23,0 | 23,28 23,42,14,11 46,42,11,14 46,0",
    "n": "0,42 0,0 | 0,26 0,42,16,14 28,42,14,16 28,0",
    "o": "0,21 0,42,18,15 30,42,15,18 30,0,18,15 0,0,15,18 0,21",
    "r": "0,42 0,0 | 0,26 0,42,16,14 19,42",
    "s": "25,34 25,42,8,12 1,42,12,10 1,24,8,11 27,19,13,10 27,0,9,13 0,0,13,9 0,9",
    "t": "7,56 7,0,13,11 20,0 | 0,42 18,42",
    "u": "28,42 28,0 | 0,42 0,0,16,14 28,0,14,16 28,16",
    "v": "0,42 15,0 30,42",
    "w": "0,42 11,0 22,37 33,0 44,42",
    "x": "0,0 27,42 | 0,42 27,0",
    "y": "0,42 15,0 | 30,42 9,-18",
    "z": "0,42 27,42 0,0 27,0",
    "0": "0,30 0,60,24,17 34,60,17,24 34,0,24,17 0,0,17,24 0,30",
    "1": "6,47 19,60 19,0",
    "2": "1,46 1,60,14,16 33,60,16,14 33,36,9,12 0,0 34,0",
    "3": "1,49 1,60,11,15 32,60,15,13 32,33,13,15 13,33 | 13,33 34,33,16 34,0,16,17 0,0,16,12 0,12",
    "4": "23,60 0,18 34,18 | 25,35 25,0",
    "5": "30,60 4,60 2,36 34,39,17,18 34,0,19,17 0,0,16,11 0,11",
    "6": "31,52 31,60,8,13 0,60,18,26 0,0,18,17 34,0,17,18 34,37,18,17 0,37,17,16 0,20",
    "7": "0,60 34,60 11,0",
    "8": "17,33 2,33,14,13 2,60,13,15 32,60,15,13 32,33,13,14 17,33 | 17,33 0,33,16 0,0,16,17 34,0,17,16 34,33,16 17,33",
    "9": "3,8 3,0,8,13 34,0,18,26 34,60,18,17 0,60,17,18 0,23,18,17 34,23,17,16 34,40",
    "!": "0,60 0,17 | " + dot(0, 0),
    '"': "0,60 0,46 | 10,60 10,46",
    "#": "8,0 16,60 | 24,0 32,60 | 2,20 36,20 | 4,40 38,40",
    "%": "0,0 42,60 | 0,47 0,60,12,8 16,60,8,12 16,34,12,8 0,34,8,12 0,47"
         " | 26,13 26,26,12,8 42,26,8,12 42,0,12,8 26,0,8,12 26,13",
    "&": "40,26 38,0,20,18 0,0,18,15 0,30,12,9 30,42,7,9 30,60,9,11 6,60,11,9 6,42,8,6 42,0",
    "'": "0,60 0,46",
    "(": "12,66 0,50,10,16 0,4,16,10 12,-12",
    ")": "0,66 12,50,10,16 12,4,16,10 0,-12",
    "*": "12,60 12,32 | 0,53 24,39 | 0,39 24,53",
    "+": "0,26 32,26 | 16,10 16,42",
    ",": "4,4 0,-9",
    "-": "0,26 22,26",
    ".": dot(2, 0),
    "/": "0,-8 28,66",
    ":": dot(2, 0) + " | " + dot(2, 32),
    ";": "4,4 0,-9 | " + dot(3, 32),
    "<": "30,44 0,26 30,8",
    "=": "0,34 32,34 | 0,18 32,18",
    ">": "0,44 30,26 0,8",
    "?": "0,48 0,60,12,14 29,60,15,12 29,38,10,8 14,28,8,8 14,17 | " + dot(14, 0),
    "@": "38,36 38,42,6,9 16,42,10,12 16,14,12,10 38,14,9,6 38,42 | 38,22 38,14,8,6 52,14,7,14"
         " 52,58,20,24 0,58,24,26 0,-6,26,22 44,-6",
    "[": "12,66 0,66 0,-12 12,-12",
    "\\": "0,66 28,-8",
    "]": "0,66 12,66 12,-12 0,-12",
    "^": "0,44 13,60 26,44",
    "_": "0,-10 36,-10",
    "`": "0,60 9,49",
    "{": "15,66 7,66,7 7,27,8,7 0,27 | 0,27 7,27,7,8 7,-12,7 15,-12",
    "|": "0,66 0,-12",
    "}": "0,66 8,66,7 8,27,8,7 15,27 | 15,27 8,27,7,8 8,-12,7 0,-12",
    "~": "0,21 0,32,8,8 16,26 32,20,8,8 32,31",
    "€": "36,49 36,60,11,13 7,60,16,24 7,0,24,16 36,0,13,11 36,11 | 0,36 27,36 | 0,25 25,25",
    "£": "30,50 30,60,8,10 9,60,11,14 9,0 | 0,31 23,31 | 0,0 32,0",
    "°": "0,52 0,60,8 16,60,8 16,44,8 0,44,8 0,52",
    "§": "24,54 24,62,6,9 2,62,13,8 2,46,8 26,30,14,7 26,16,7 13,16 | 13,40 0,40,7 0,26,7,9 24,10,14,8 24,-6,8,13 2,-6,9,6"
         " 2,2",
    "±": "0,32 32,32 | 16,16 16,48 | 0,6 32,6",
    "×": "4,14 28,38 | 4,38 28,14",
    "÷": "0,26 32,26 | " + dot(16, 38) + " | " + dot(16, 10),
    "·": dot(2, 24),
    "•": "0,26 0,34,8 16,34,8 16,18,8 0,18,8 0,26",
    "½": "0,50 7,60 7,28 | 4,0 36,60 | 28,24 28,32,7,8 46,32,8,7 46,20,5,6 28,0 46,0",
    "«": "14,42 0,27 14,12 | 28,42 14,27 28,12",
    "»": "0,42 14,27 0,12 | 14,42 28,27 14,12",
    "–": "0,26 32,26",
    "—": "0,26 56,26",
    "…": " | ".join(dot(x, 0) for x in (2, 20, 38)),
    "‘": "0,60 4,47",
    "’": "4,60 0,47",
    "“": "0,60 4,47 | 10,60 14,47",
    "”": "4,60 0,47 | 14,60 10,47",
    "ß": "0,0 0,60,18,13 26,60,13,14 26,34,12,9 13,33 | 13,33 31,33,15,16 31,0,17,15 12,0",
}

# Letters made of another one and some more strokes.
BOWL_RIGHT = "30,26 30,42,16,15 0,42,15,18 0,0,18,15 30,0,15,16 30,16"
BOWL_LEFT = "0,26 0,42,16,15 30,42,15,18 30,0,18,15 0,0,15,16 0,16"
for letter, base, more in [
        ("a", BOWL_RIGHT, "30,42 30,0"), ("d", BOWL_RIGHT, "30,60 30,0"), ("q", BOWL_RIGHT, "30,42 30,-18"),
        ("g", BOWL_RIGHT, "30,42 30,-18,16,14 3,-18"), ("b", BOWL_LEFT, "0,60 0,0"), ("p", BOWL_LEFT, "0,42 0,-18"),
        ("Q", "O", "25,15 42,-4"), ("R", "P", "18,27 37,0"), ("$", "S", "18,68 18,-8"), ("µ", "u", "0,42 0,-18"),
        ("Ø", "O", "2,-5 38,65"), ("ø", "o", "1,-5 29,47"), ("Ç", "C", "20,0 20,-8 14,-16"),
        ("ç", "c", "15,0 15,-7 9,-15"), ("Å", "A", "14,69 14,75,6 26,75,6 26,63,6 14,63,6 14,69"),
        ("å", "a", "9,53 9,59,6 21,59,6 21,47,6 9,47,6 9,53")]:
    GLYPHS[letter] = GLYPHS.get(base, base) + " | " + more

# What stands above an accented letter, and those letters.
ACCENTS = {"grave": "-7,13 3,2", "acute": "7,13 -3,2", "circumflex": "-9,3 0,13 9,3",
           "diaeresis": "-8,4 -8,8 | 8,4 8,8", "tilde": "-11,4 -11,12,5 0,8 11,4,5 11,12"}
ACCENTED = {"grave": "ÀÈÌÒÙàèìòù", "acute": "ÁÉÍÓÚáéíóú", "circumflex": "ÂÊÎÔÛâêîôû", "diaeresis": "ÄËÏÖÜäëïöü",
            "tilde": "ÃÑÕãñõ"}
RAISED = {"¹": "1", "²": "2", "³": "3", "ª": "a", "º": "o"}

ADVANCE = {" ": 30, "\u00a0": 30, "1": 50}  # digits stand under each other in tables
TIGHT = {**dict.fromkeys("AFKLPTVWXY", 10), **dict.fromkeys("cefkrtvwxyz", 11)}


def strokes(text):
    return [[[float(v) for v in point.split(",")] for point in stroke.split()] for stroke in text.split("|")]


def placed(glyph, dx, dy, scale=1.0):
    return [[[x * scale + dx, y * scale + dy, *(r * scale for r in corner)] for x, y, *corner in s] for s in glyph]


def width(glyph):
    return max(p[0] for stroke in glyph for p in stroke)


def all_glyphs():
    """Character: (strokes, way to the next one)."""
    glyphs = {c: strokes(text) for c, text in GLYPHS.items()}
    for accent, letters in ACCENTED.items():
        for letter in letters:
            base = unicodedata.normalize("NFD", letter)[0]
            body = strokes("0,42 0,0") if base == "i" else glyphs[base]
            top = CAPITALS if base.isupper() else 42
            accented = body + placed(strokes(ACCENTS[accent]), width(body) / 2, top + 3)
            glyphs[letter] = placed(accented, max(0, -4 - min(p[0] for s in accented for p in s)), 0)
    for letter, base in RAISED.items():
        glyphs[letter] = placed(glyphs[base], 0, 28 if base.isdigit() else 34, 0.55)
    result = {c: (g, ADVANCE.get(c, round(width(g)) + TIGHT.get(c, GAP))) for c, g in glyphs.items()}
    for c, way in ADVANCE.items():
        result.setdefault(c, ([], way))
    return result


def outline(stroke):
    """The points of a stroke, with its corners rounded by chords of at most 30 degrees."""
    for a, b in zip(stroke, stroke[1:]):
        assert (a[2:] or [0])[-1] + (b[2:] or [0])[0] <= math.dist(a[:2], b[:2]) + 1, (a, b)
    points = [stroke[0][:2]]
    for before, corner, after in zip(stroke, stroke[1:], stroke[2:]):
        x, y, *tangents = corner
        if not tangents:
            points.append([x, y])
            continue
        a, b = tangents[0], tangents[-1]
        back, ahead = math.dist(before[:2], (x, y)), math.dist(after[:2], (x, y))
        from_x, from_y = (before[0] - x) * a / back, (before[1] - y) * a / back
        to_x, to_y = (after[0] - x) * b / ahead, (after[1] - y) * b / ahead
        steps = 3 if max(a, b) < 18 else 4
        for i in range(steps + 1):
            s, c = 1 - math.sin(i * math.pi / 2 / steps), 1 - math.cos(i * math.pi / 2 / steps)
            points.append([x + from_x * s + to_x * c, y + from_y * s + to_y * c])
    points.append(stroke[-1][:2])
    # Steps too short to be seen only cost time.
    grid = [(round(points[0][0]), round(points[0][1]))]
    for x, y in points[1:]:
        if math.dist(grid[-1], (x, y)) >= 2:
            grid.append((round(x), round(y)))
    return [*grid[:-1], (round(x), round(y))]


def shape(glyph, way):
    """The bytes of a glyph as text; pen up at both ends."""
    code, x, y = ["2"], 0, 0
    for stroke in glyph:
        (start_x, start_y), *rest = outline(stroke)
        if (start_x, start_y) != (x, y):
            code.append(f"8,({start_x - x},{start_y - y})")
        x, y = start_x, start_y
        code.append("1,9")
        for next_x, next_y in rest:
            code.append(f"({next_x - x},{next_y - y})")
            x, y = next_x, next_y
        code.append("(0,0),2")
    code.append(f"8,({way - x},{-y}),0")
    return ",".join(code)


def wrapped(code):
    lines = [""]
    for part in re.findall(r"\([^)]*\),?|[^,]+,?", code):
        if len(lines[-1]) + len(part) > 110:
            lines.append("")
        lines[-1] += part
    return lines


def main():
    lines = ["*0,4,TRELVO", f"{CAPITALS},{BELOW},0,0", "*10,5,linefeed", f"2,8,(0,{LINE}),0"]
    for character, (glyph, way) in sorted(all_glyphs().items(), key=lambda g: g[0].encode("cp1252")):
        code = shape(glyph, way)
        name = unicodedata.name(character).lower().replace(" ", "-")
        lines += [f"*{character.encode('cp1252')[0]},{code.count(',') + 1},{name}", *wrapped(code)]
    target = pathlib.Path(__file__).parent.parent / "Tipi" / "TXT.FNT"
    target.write_bytes("".join(line + "\r\n" for line in lines + [""]).encode("cp1252"))


main()
