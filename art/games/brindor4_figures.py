"""Brindor 4's own animals and people."""
from studio import *


def mermaid(b, hair="#ff70b0", tail="#50e0c8", skin="#ffe4d0", throned=False):
    """The doll of the palace, upright; or in her shell, for a portrait."""
    b.mane(blob([(0, -122), (34, -112), (50, -78), (46, -44), (58, -14), (40, 4), (30, -20), (0, -30), (-30, -20), (-40, 4), (-58, -14), (-46, -44), (-50, -78), (-34, -112)]), hair, darker(hair, .35), puff=.6)
    if throned:
        b.draw(Fig("shell", colour="#58e0cc", pearl=False), 0, 18, .92)
    else:
        b.fur(both("M-1 100Q16 102 38 132Q52 156 40 168Q18 160 -1 138Z"), lighter(tail, .35), tail, material="gem", puff=.4)
        b.carve(both(stroke("M4 112Q22 124 38 156M4 120Q14 134 24 152", 1.6)), 1)
        b.fur(both(moved(leaf(34, 20), 17, 22, 1, 124)), lighter(tail, .35), tail, material="gem", puff=.5)
        body = taper([(0, 2), (2, 34), (-2, 70), (0, 108)], [42, 40, 25, 12])
        b.gloss(body, tail, darker(tail, .35), puff=.8), b.carve(scales(body, 8, .9), .8), b.mark(both(circle(9, 26, 2.6) + circle(4, 44, 2.2) + circle(10, 50, 2) + circle(3, 66, 1.8)), "#ffffff")
    b.fur(both(taper([(14, -28), (36, -20), (50, -44), (54, -62)], [13, 11, 9, 8]) + circle(55, -67, 7)), skin, puff=.8)
    b.fur(even((0, -44), (9, -38), (20, -32), (15, -12), (19, 6), (0, 12)), skin, puff=.7)
    b.metal(taper([(-20, 4), (0, 10), (20, 4)], [6, 7, 6]), "rose")
    for side in (-1, 1):
        b.gloss(moved("".join(moved(leaf(15, 6), 0, 0, 1, t) for t in (-56, -28, 0, 28, 56)), side * 9, -14, 1), "#a060f0", puff=.7)
    b.fur(circle(0, -74, 34), skin, "#ffc8a8", puff=.6), b.tint(both(ellipse(20, -62, 8, 6)), "#ff7090", 3)
    b.eye(13, -72, 10, "#2aa8c8" if not b.golden else "#7a1c08", pupil=.6), b.smile(-55, 14), b.fur(ellipse(0, -63, 2.6, 1.8), "#ffb89a", line=.2)
    b.mane(path("M-36 -72Q-40 -112 0 -114Q40 -112 36 -72Q30 -92 14 -98Q4 -84 -14 -88Q-30 -86 -36 -72Z"), hair, darker(hair, .35), puff=.7)
    b.metal(path("M-26 -102L-30 -122L-15 -112L0 -132L15 -112L30 -122L26 -102Q0 -112 -26 -102Z"), puff=.7), b.real(circle(0, -112, 6), "#50f0d0", material="gem"), b.real(both(circle(30, -125, 4.5)), "#ffffff", material="gem")
    b.real(circle(0, -135, 5), "#ffffff", material="gem")


def phoenix_above(b, colour="#ff7020", tips="#ffd840", glow="#ff3080"):
    """From above, the head downwards."""
    for x, t in ((-16, -14), (16, 14), (-7, -6), (7, 6), (0, 0)):
        b.mane(moved(leaf(96 - abs(x), 17), x, -30, 1, t), glow, tips), b.real(moved(circle(0, 0, 8), x + math.sin(math.radians(t)) * 82, -30 - (82 - abs(x))), "#50f0d0", material="gem")
    for side in (-1, 1):
        for i in range(9):
            b.mane(moved(leaf(96 - i * 5, 19), side * (16 + i * 4), 8 + i * 1.5, 1, side * (28 + i * 11)), mix(glow, tips, i / 9), tips if i % 2 else colour)
        for i in range(6):
            b.mane(moved(leaf(54 - i * 3, 16), side * (14 + i * 5), 12 + i * 2, 1, side * (50 + i * 13)), colour, tips)
    b.gloss(even((0, -44), (12, -30), (20, 0), (17, 26), (10, 42), (0, 46)), colour, darker(colour, .25), puff=.8)
    b.mane("".join(moved(leaf(16, 9), x, y) for y in range(-28, 30, 9) for x in (-8, 0, 8)), lighter(colour, .2), puff=.9)
    b.mane("".join(moved(leaf(34, 10), 0, 50, 1, t) for t in (-40, -20, 0, 20, 40)), tips, glow)
    b.gloss(circle(0, 52, 15), colour, puff=.8), b.metal(path("M-6 62Q0 60 6 62L0 82Z")), b.eye(8, 56, 5, "#50f0d0", slant=-20)
