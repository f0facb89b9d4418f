"""Plants, stones and clouds, for grounds."""
import numpy as np

from colours import darker, lighter
from pen import figure
from svg import *


def crown(b, spots, colour, size, seed):
    """Leaves in three tones over round masses (x, y, rx, ry)."""
    g = np.random.default_rng(seed)
    b.fur("".join(ellipse(*s) for s in spots), darker(colour, .4), puff=.4)
    for shade, lift in ((darker(colour, .22), -.15), (colour, .1), (lighter(colour, .3), .38)):
        places = [(x + rx * a, y + ry * (c * .8 - lift)) for x, y, rx, ry in spots for a, c in (polar(g.uniform(.05, 1) ** .5 * (1 - max(0, lift)), g.uniform(0, 360)) for _ in range(int(rx * ry / size ** 2 * 3.4)))]
        b.fur("".join(moved(leaf(size, size * .7), round(x, 1), round(y, 1), 1, round(g.uniform(80, 280))) for x, y in places), shade, line=0, shade=.45)


@figure
def tree(b, colour="#48a838", bark="#7c4c28", fruit=None):
    b.fur(taper([(0, 60), (-2, 30), (2, -6)], [18, 10, 8]) + taper([(0, 26), (-16, 8), (-26, -6)], [7, 5, 3]) + taper([(0, 20), (18, 4), (26, -8)], [7, 5, 3]), bark, puff=.8, texture="wood_up")
    crown(b, [(-28, -8, 24, 19), (28, -10, 24, 19), (0, -36, 30, 23), (0, -12, 24, 18)], colour, 8, 1)
    if fruit:
        b.gloss("".join(circle(x, y, 4.4) for x, y in ((-34, -4), (-14, -22), (10, -42), (22, -16), (38, -4), (0, -4), (-12, -44))), fruit, puff=.9)


@figure
def acacia(b, colour="#5c8428", bark="#54301c"):
    b.fur(taper([(2, 60), (-3, 30), (4, 4), (0, -22)], [10, 6, 4.5, 3]) + taper([(-2, 26), (-22, 2), (-42, -12)], [5, 3.5, 2]) + taper([(2, 12), (24, -4), (42, -20)], [4.5, 3, 2]), bark, puff=.8)
    crown(b, [(-40, -16, 28, 7), (38, -24, 30, 7), (-4, -32, 40, 9)], colour, 5, 2)


@figure
def pine(b, colour="#2c7c50", bark="#64381c"):
    """Bent by the wind."""
    b.fur(taper([(8, 60), (-6, 30), (10, 0), (-2, -36)], [15, 11, 8, 4]) + taper([(-2, 22), (-22, 14), (-38, 14)], [6, 4, 2]) + taper([(8, 0), (24, -6), (38, -6)], [6, 4, 2]), bark, puff=.8, texture="wood_up")
    crown(b, [(-36, 8, 24, 8), (34, -12, 25, 8), (-6, -40, 30, 11), (-22, -20, 16, 6)], colour, 5.5, 3)


@figure
def fir(b, colour="#1c7048", snow=False):
    b.fur(rect(-4, 44, 8, 18, 2), "#5c3418")
    for y, w in ((50, 36), (30, 31), (10, 25), (-10, 19), (-30, 13)):
        hem = "".join(f"Q{w - (i + .5) * w / 2.5} {y - 6} {w - (i + 1) * w / 2.5} {y + (3 if i < 4 else 0)}" for i in range(5))
        b.fur(f"M0 {y - 34}Q{w * .4} {y - 10} {w} {y}{hem}Q{-w * .4} {y - 10} 0 {y - 34}Z", colour, puff=.45, line=.4, texture="fur")
        if snow:
            b.paint(blob([(0, y - 34), (w * .7, y - 6), (w * .3, y - 8), (0, y - 4), (-w * .35, y - 9), (-w * .7, y - 6)]), "#f4f8ff")


@figure
def palm(b, colour="#34a040", bark="#a87440"):
    b.fur(taper([(-14, 60), (-10, 20), (4, -26)], [10, 7, 5]), bark, puff=.8)
    b.carve(stroke("".join(f"M{-21 + i * i * .13} {54 - i * 7}q7 3 15 1" for i in range(11)), .7), 1)
    for shade, tips in ((darker(colour, .25), ((-30, 12), (34, 14), (-26, -30), (22, -32))), (colour, ((-44, -4), (46, -2), (-2, -36), (-40, -20), (42, -20)))):
        for dx, dy in tips:
            at = lambda t: (4 + dx * t, -27 + dy * t - 34 * t * (1 - t) * abs(dx) / 40)
            turn = math.degrees(math.atan2(dx, -dy))
            b.fur(taper([at(0), at(.5), at(1)], [2, 4, 0]) + "".join(moved(leaf(13 * (1.15 - t * .7), 4), *at(t), 1, turn + side * 52 + dx * (t - .4)) for t in np.linspace(.15, .95, 10) for side in (-1, 1)), shade, line=.3)
    b.gloss(circle(0, -22, 4) + circle(8, -21, 4), "#7c4c20", puff=.9)


@figure
def bamboo(b, colour="#68b434"):
    for x, lean, w, shade in ((-9, -4, 4, darker(colour, .25)), (9, 5, 4.4, darker(colour, .1)), (0, 1, 5.6, colour)):
        c = b.sub(x, 60, turn=lean)
        c.gloss("".join(rect(-w / 2, -20.4 * (i + 1), w, 19.8, 1) + rect(-w / 2 - .5, -20.4 * i - 1.4, w + 1, 1.3, .6) for i in range(6)), shade, puff=.8, line=.4)
        c.fur("".join(moved(leaf(15, 3.6), 0, -y + x, 1, side * turn) for y, side in ((60, 1), (82, -1), (102, 1)) for turn in (55, 88, 120)), shade, line=.3)


@figure
def fern(b, colour="#40a040"):
    for turn, length in ((-66, 70), (66, 70), (-36, 88), (36, 88), (-4, 96)):
        bend = lambda t: (turn * .3 * t * t, -length * t)
        b.sub(0, 50, turn=turn * .8).fur("".join(moved(leaf(19 * (1.1 - t), 7), *bend(t), 1, side * 66 + turn * t * .4) for t in np.linspace(.15, 1, 11) for side in (-1, 1)) + taper([bend(0), bend(.5), bend(1)], [3, 2, 1]), darker(colour, abs(turn) / 240), line=.4)


@figure
def reeds(b, colour="#54943c"):
    b.fur("".join(taper([(x * .3, 60), (x * .6, 10), (x * 1.3, y)], [4, 4, 0]) for x, y in ((-26, -20), (-14, -46), (6, -36), (18, -50), (28, -12))), colour, line=.4)
    for x, y in ((-10, -40), (12, -28), (1, -56)):
        b.fur(stroke(f"M{x * .3} 60Q{x * .5} 0 {x} {y - 7}", 1.3), darker(colour, .2), line=.3)
        b.fur(rect(x - 2.6, y, 5.2, 18, 2.6), "#7c4420", puff=.8, line=.4)


@figure
def lotus(b, colour="#f880b0"):
    b.fur(ellipse(0, 34, 56, 13), "#2c9450", puff=.3)
    for turns, length, shade in (((-82, 82, -30, 30), 62, darker(colour, .12)), ((-56, 56), 62, colour), ((0,), 74, colour), ((-24, 24), 54, lighter(colour, .3))):
        b.fur("".join(filled(moved(leaf(length, 36), 0, 32, 1, t), shade, "#fff4f4") if not b.cast else moved(leaf(length, 36), 0, 32, 1, t) for t in turns), shade, puff=.45)


@figure
def lily_pad(b, colour="#3ca458"):
    flat = lambda shape: moved(shape, 0, 0, (1, .36))
    b.gloss(flat(wedge(0, 60, 158, 500)), colour, bevel=3)
    b.carve(flat(around(0, 0, 11, stroke("M0 -6V-52", 1.6))), .6)


@figure
def mushroom(b, colour="#e83430"):
    b.fur("M-13 -4Q-22 50 -14 54H14Q22 50 13 -4Z", "#f8e8c8", puff=.7)
    b.gloss("M-54 4Q-50 -52 0 -54Q50 -52 54 4Q0 20 -54 4Z", colour)
    b.mark(circle(-26, -18, 9) + circle(6, -34, 8) + circle(30, -10, 8) + circle(0, -4, 6), "#fff4e0")


@figure
def branch(b, colour="#ff8cac"):
    """In blossom; it reaches in from the upper left."""
    b.fur(taper([(-70, -36), (-36, -16), (0, -4), (32, 2), (68, 20)], [11, 9, 6, 4, 1]) + taper([(-2, -5), (22, -18), (50, -16)], [4, 3, 1]) + taper([(22, 0), (34, 18), (38, 36)], [4, 3, 1]), "#5a2a1c", puff=.8)
    spots = [(-30, -10), (-12, -12), (-4, 2), (8, -8), (16, -20), (18, 6), (28, -4), (32, -22), (32, 16), (42, 6), (46, -14), (40, 32), (54, 14), (66, 20), (30, 30)]
    for some in (spots[::2], spots[1::2]):
        b.fur("".join(around(x, y, 5, ellipse(0, -4, 2.7, 3.3), x * 7) for x, y in some), "#fff4f6", colour, line=.4)
        b.real("".join(circle(x, y, 1.5) for x, y in some), "#ffc828", line=0, lift=0)


@figure
def rock(b, colour="#8c8890"):
    b.fur(polygon([(-44, 34), (-38, -8), (-14, -36), (16, -32), (40, -4), (46, 34)]), colour, chisel=17, material="matt", texture="stone")
    b.fur(polygon([(14, 38), (24, 10), (48, 6), (64, 24), (62, 38)]) + polygon([(-64, 38), (-56, 18), (-36, 16), (-26, 38)]), darker(colour, .1), chisel=10, material="matt", texture="stone")


@figure
def crystal(b, colour="#40d8f0"):
    b.fur("M0 -62L22 -38V40L0 60L-22 40V-38Z", colour, material="gem", chisel=11)
    b.shine("M0 -62L-22 -38V40L-9 34V-34Z", .3)
    b.shine("M-9 -34L0 -62L9 -34V-6L-9 14Z", .35)


@figure
def crystals(b, colour="#40d8f0"):
    for x, y, s, turn in ((-34, 22, .56, -38), (36, 22, .6, 34), (-17, 6, .8, -16), (8, -6, 1, 6), (22, 32, .42, 20)):
        b.draw(crystal, x, y, s, turn=turn, colour=darker(colour, (1 - s) * .3))
    b.real(blob([(-46, 56), (-32, 42), (0, 46), (34, 42), (48, 56), (0, 60)]), "#443858", material="matt", texture="stone")


@figure
def coral(b, colour="#ff6c64"):
    arms = "M0 56V10Q0 -14 -8 -44M0 30Q-28 24 -34 -14M0 20Q26 14 30 -30M-26 14Q-46 12 -50 -4M24 0Q44 0 48 -16M-2 -10Q12 -22 12 -50M-32 -4Q-22 -16 -24 -32"
    b.fur(stroke(arms, 11), colour, puff=.85, texture="stone")
    b.tint(rect(-60, -60, 120, 40), lighter(colour, .5), 10)


@figure
def kelp(b, colour="#28a068"):
    for x, top, shade in ((-9, -34, darker(colour, .3)), (9, -46, darker(colour, .15)), (0, -62, colour)):
        b.gloss(taper([(x + (5 if i % 2 else -5) * min(1, i) + x * i * .2, 60 + (top - 60) * i / 6) for i in range(7)], [3, 7, 8, 8, 7, 5, 0]), shade, line=.4)


@figure
def cloud(b, colour="#fff0e0"):
    """Of good fortune: round heads with a curl in each."""
    b.fur("".join(circle(*c) for c in ((-46, 4, 20), (-20, -10, 25), (14, -18, 30), (44, -2, 23), (66, 8, 15))) + rect(-64, 4, 146, 22, 11), colour, colour, puff=.42, line=.4)
    b.tint(rect(-70, 14, 160, 24), darker(colour, .2), 8)
    curl = lambda x, y, r: f"M{x - r} {y + r * .4}A{r} {r} 0 1 1 {x + r * .7} {y + r * .5}A{r * .62} {r * .62} 0 1 1 {x - r * .2} {y - r * .35}"
    b.carve(stroke(curl(14, -16, 17) + curl(-22, -7, 13) + curl(45, 0, 12), 2), .7)


@figure
def planet(b, colour="#f0a050", ring=True):
    band = lambda sweep: moved(stroke(f"M-62 0A62 15 0 0 {sweep} 62 0", 7), 0, 0, 1, -18)
    if ring:
        b.gloss(band(1), lighter(colour, .5), puff=.3)
    b.fur(circle(0, 0, 38), colour, puff=1, texture="cloudy")
    b.tint(clipped(moved(rect(-40, -20, 80, 7) + rect(-40, 2, 80, 10), 0, 0, 1, -18), circle(0, 0, 38)), darker(colour, .3), 1.5)
    if ring:
        b.gloss(band(0), lighter(colour, .5), puff=.3)
