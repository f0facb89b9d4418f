"""Money and jewels."""
import numpy as np

from colours import darker, lighter
from pen import figure
from svg import *


@figure
def ingot(b, metal="gold"):
    """A boat of gold."""
    b = b.sub(0, 4, 1.6)
    b.metal(ellipse(0, -11, 31, 7), metal, .3, tone="#c8c8c8")
    b.metal(ellipse(0, -13, 16, 13), metal)
    b.metal("M-35 -9Q-41 -18 -33 -17Q-20 -5 0 -5Q20 -5 33 -17Q41 -18 35 -9Q28 17 14 20H-14Q-28 17 -35 -9Z", metal, .62)
    b.carve(stroke("M-16 7Q-8 1 -4 7Q0 12 4 7Q8 1 16 7", 1.2), .7)


@figure
def cash(b, metal="gold", ribbon=None):
    """An old coin with a square hole."""
    if ribbon:
        b.real(both(taper([(0, 30), (22, 48), (44, 46), (56, 62)], [10, 14, 13, 4])), ribbon)
    b.metal(circle(0, 0, 54), metal, bevel=7)
    b.metal(circle(0, 0, 43), metal, None, tone="#e0b070", lift=0)
    b.metal(around(0, 0, 4, star(0, -30, 10.5, 4.6)), metal, line=.3, spread=1)
    b.metal(rect(-17, -17, 34, 34, 3), metal, bevel=3)
    b.real(rect(-13, -13, 26, 26, 1.5), ribbon or "#5a1404", material="matt", puff=None, lift=0)


@figure
def coin(b, metal="gold"):
    b.metal(circle(0, 0, 54), metal, bevel=8)
    b.metal(circle(0, 0, 43), metal, None, tone="#e8b870", lift=0)
    b.metal(star(0, 2, 33, 17, stroke="{fill}", stroke_width=4, stroke_linejoin="round"), metal)


@figure
def gem(b, colour="#2c9cf0", cut="brilliant"):
    """cut: brilliant, round, square, heart, drop, hexagon or triangle."""
    if cut == "brilliant":
        b.fur("M-34 -42H34L60 -10L0 56L-60 -10Z", colour, material="gem", chisel=6)
        for d, shade in (("M-34 -42L-22 -10H-60Z", .5), ("M-34 -42H0L-22 -10Z", .75), ("M0 -42L22 -10H-22Z", .45), ("M0 -42H34L22 -10Z", .65), ("M-22 -10H22L0 56Z", .25)):
            b.paint(d, lighter(colour, shade))
        b.paint("M22 -10H60L0 56Z", darker(colour, .35))
    else:
        corners = {"round": [polar(54, 36 * i) for i in range(10)], "hexagon": [polar(58, 60 * i) for i in range(6)], "triangle": [(-8, -54), (8, -54), (58, 34), (50, 46), (-50, 46), (-58, 34)],
                   "square": [(-30, -54), (30, -54), (46, -38), (46, 38), (30, 54), (-30, 54), (-46, 38), (-46, -38)], "drop": half([(0, -60), (28, -20), (42, 16), (28, 48), (0, 58)], 0),
                   "heart": half([(0, -30), (22, -50), (46, -44), (58, -18), (42, 18), (0, 54)], 0)}[cut]
        b.fur(polygon(corners), colour, material="gem", chisel=20)
        table = [(x * .55, y * .55) for x, y in corners]
        for i, (p, q) in enumerate(zip(corners, corners[1:] + corners[:1])):
            b.shine(polygon([p, q, table[i]]), .32 if p[0] + p[1] * 2 < 0 else .1)
        b.paint(filled(polygon(table), lighter(colour, .7), colour, lighter(colour, .2), angle=60), colour)
    b.paint(star(-24, -28, 17, 2.6, 4), "#ffffff", "light")


@figure
def hoard(b, rows=5, jewels=True):
    """A heap of coins."""
    g = np.random.default_rng(rows)
    for row in range(rows):
        n = 3 + row * 2
        spots = [((i - (n - 1) / 2) * 11 + g.normal(), row * 8 - rows * 4 + g.normal() * 1.5, g.uniform(-24, 24)) for i in range(n)]
        for some in (spots[::2], spots[1::2]):
            b.metal("".join(moved(ellipse(0, 0, 8.6, 5.6), x, y, 1, t) for x, y, t in some), bevel=1.6)
            b.metal("".join(moved(ellipse(0, 0, 4.6, 2.7), x, y, 1, t) for x, y, t in some), puff=.4, line=0, lift=0)
    for x, y, colour in ((-.3, .2, "#e0142c"), (.22, -.2, "#1a9ae0"), (.04, .6, "#1fa03a"), (.6, .7, "#c040ff")) if jewels else ():
        b.draw(gem, x * rows * 11, y * rows * 4, .12, colour=colour, cut="hexagon")
