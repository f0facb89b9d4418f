"""Buildings and their furnishings."""
import numpy as np

from colours import darker
from pen import figure
from svg import *


def roof(b, y, w, h, colour):
    """Tiles with eaves that turn up."""
    a = w / 2
    eaves = f"M{-a} {y - h * .34}Q{-a * .98} {y - h * .06} {-a * .92} {y}Q0 {y - h * .12} {a * .92} {y}Q{a * .98} {y - h * .06} {a} {y - h * .34}"
    b.fur(f"{eaves}Q{a * .66} {y - h * .3} {a * .46} {y - h}H{-a * .46}Q{-a * .66} {y - h * .3} {-a} {y - h * .34}Z", colour, bevel=1.6, shade=.8, line=.3)
    b.carve(stroke("".join(f"M{a * .46 * t:.1f} {y - h}Q{a * .62 * t:.1f} {y - h * .35:.1f} {a * .9 * t:.1f} {y - 1}" for t in np.linspace(-.94, .94, int(w / 5))), .7), .8)
    b.metal(stroke(eaves + f"M{-a * .48} {y - h}H{a * .48}", 1.9), line=.3)


def storey(b, y, w, h, wall, windows):
    b.fur(rect(-w / 2, y - h, w, h), darker(wall, .35), bevel=1, lift=0, line=0)
    at = [w * ((i + .5) / windows - .5) for i in range(windows)]
    b.paint("".join(rect(x - w * .3 / windows, y - h * .74, w * .6 / windows, h * .58, 1) for x in at), "#ffd880", "light")
    b.paint(stroke("".join(f"M{x} {y - h * .74}v{h * .58}M{x - w * .3 / windows} {y - h * .44}h{w * .6 / windows}" for x in at), .6), "#6a1408", "matt")
    b.gloss("".join(rect(w * (i / windows - .5) - 1.2, y - h, 2.4, h) for i in range(windows + 1)), wall, lift=.5, line=0)


@figure
def pagoda(b, tiles="#1c8c6c", wall="#c81a20", floors=3):
    y = 60
    for f in range(floors):
        k = .84 ** f
        storey(b, y, 66 * k, 27 * k, wall, 5 if f < 2 else 3)
        roof(b, y - 23 * k, 108 * k, 21 * k, tiles)
        y -= 40 * k
    b.metal(stroke(f"M0 {y}v-14", 2) + circle(0, y - 11, 2.4) + circle(0, y - 6, 3.4), line=.3)


@figure
def house(b, tiles="#4c5c74", wall="#c89860"):
    storey(b, 36, 84, 38, wall, 3)
    roof(b, 4, 128, 36, tiles)


@figure
def pillar(b, colour="#c8142a", metal="gold"):
    b.gloss(rect(-7, -60, 14, 120), colour, colour, puff=.7, line=.3)
    b.carve(stroke("M-3.5 -48V48M0 -48V48M3.5 -48V48", .5), .6)
    b.metal("".join(rect(-w, y, 2 * w, h, 1) for w, y, h in ((10.5, -62, 6), (8.4, -55.4, 3), (8.4, 51.4, 3), (10.5, 55, 6))), metal, line=.3)


@figure
def curtain(b, colour="#b01034"):
    """Velvet in heavy folds, gathered to the left by a cord."""
    for i in range(6, -1, -1):
        x, tie = -24 + i * 8, -25 + i * 2
        b.fur(taper([(x, -62), (x * .92 - 2, -24), (tie, 14), (tie, 26), (x * .6 - 9, 62)], [13, 12.5, 4.6, 4.6, 11]), colour, puff=.62, line=0, shade=.8)
    b.metal(stroke("M-28 19Q-19 24 -10 18", 2.6) + circle(-12, 24, 2) + path("M-13.4 25h2.8l1.4 10h-5.6Z"), line=.4)


@figure
def lantern(b, colour="#e8142a", cord=0):
    if cord:
        b.real(stroke(f"M0 -50v{-cord}", 3), "#6a2a10", line=0)
    b.metal("".join(taper([(dx * .6, 48), (dx, 60), (dx * 1.3, 74)], [7, 7, 5]) for dx in (-9, 0, 9)) + hoop(0, -55, 5, 3.4), line=.4)
    b.gloss(ellipse(0, 2, 62, 46), colour, puff=.62)
    b.tint(ellipse(0, 0, 26, 22), "#ffb050", 12)
    ribs = "".join(ellipse(0, 2, rx, 45.5, "none", stroke="{fill}", stroke_width=1.8) for rx in (42, 18))
    b.carve(ribs, .8)
    b.paint(ribs, "#ffb43a")
    b.metal(rect(-24, -50, 48, 10, 4) + rect(-24, 43, 48, 10, 4), bevel=3.5)
