"""Fruit, and the other signs of the old machines."""
from colours import darker, lighter
from pen import figure
from svg import *
from words import letters, width


def green(b, x, y, turn, length=38):
    c = b.sub(x, y, turn=turn)
    c.gloss(leaf(length, length * .62), "#44b030", puff=.45)
    c.carve(stroke(f"M0 -2V{-length * .8}", 1.3), .8)


def stalk(b, d):
    b.fur(stroke(d, 5.5), "#6c4420", puff=.8)


@figure
def cherry(b, colour="#e0142c"):
    b.fur(stroke("M-28 10Q-18 -36 16 -50Q28 -20 28 4", 6), "#4a9a2a", puff=.8)
    green(b, 16, -50, 82, 44)
    for x, y in ((30, 24), (-26, 30)):
        b.fur(circle(x, y, 30), colour, material="gem", puff=.85, line=1)
        b.bump(ellipse(x, y - 22, 6, 3), -1.2, 2)


@figure
def grapes(b, colour="#8a2ae0"):
    stalk(b, "M0 -36Q-2 -52 10 -60")
    green(b, 0, -40, -68, 50), green(b, 2, -40, 70, 40)
    for spots, shade in ((((-33, -20), (33, -20), (0, -28), (-22, 16), (22, 16), (0, 48)), darker(colour, .2)), (((-17, -20), (17, -20), (-11, 30)), colour), (((-26, 0), (26, 0), (12, 30)), colour), (((0, 3),), lighter(colour, .15))):
        b.fur("".join(circle(x, y, 15) for x, y in spots), shade, material="gem", puff=.9)


@figure
def watermelon(b):
    b = b.sub(0, -22, turn=-14)
    b.gloss(wedge(0, 66, 98, 262), "#1c8c34", bevel=6)
    b.fur(wedge(0, 58, 98, 262), "#e4f8b8", puff=.1, line=0, lift=0)
    b.gloss(wedge(0, 53, 98, 262), "#ff6070", "#e81c38", bevel=6, line=0, lift=0)
    b.real("".join(moved(leaf(10, 8), *polar(r, t), 1, t + 180) for r, ts in ((42, (118, 148, 180, 212, 242)), (24, (136, 180, 224))) for t in ts), "#24100c", line=0, lift=.4)


@figure
def orange(b, colour="#ff8c10"):
    b.gloss(ellipse(0, 8, 52, 48), colour, puff=.8, texture="paper")
    b.bump(circle(0, -31, 5), -1.6, 3)
    b.carve("".join(circle(*polar(12 + i * 7 % 26, i * 47, 10, 18), 1) for i in range(22)), .5)
    green(b, 0, -32, 62, 46), green(b, 0, -32, -48, 32)


@figure
def lemon(b, colour="#ffdc20"):
    green(b, 36, -26, -20, 36)
    b.sub(turn=-24).gloss(even((0, -39), (34, -30), (52, -10), (62, 0), (52, 10), (34, 30), (0, 39)), colour, puff=.75, texture="paper")


@figure
def plum(b, colour="#6a34c8"):
    stalk(b, "M8 -34Q8 -50 18 -58"), green(b, 10, -44, -70)
    b.fur(moved(ellipse(0, 0, 44, 50), 0, 8, 1, 18), colour, material="gem", puff=.8)
    b.carve(stroke("M10 -38Q-22 -4 -12 52", 2.4), 1)


@figure
def mango(b):
    stalk(b, "M12 -42Q14 -54 22 -58")
    b.gloss(blob([(10, -46), (40, -34), (50, 4), (28, 44), (-14, 56), (-44, 42), (-34, 16), (-26, -26)]), "#ff5030", "#ffb020", "#a8d030", puff=.75)
    green(b, 14, -46, -82, 52)


@figure
def apple(b, colour="#e42028"):
    stalk(b, "M0 -26Q-2 -46 8 -58")
    b.gloss(even((0, -30), (26, -40), (50, -16), (46, 26), (22, 54), (0, 50)), colour, puff=.75)
    b.bump(ellipse(0, -28, 9, 5), -1.6, 3), green(b, 3, -42, 66, 42)


@figure
def peach(b):
    green(b, 0, 44, -78, 60), green(b, 0, 44, 78, 60)
    b.fur(blob([(6, -58, 1), (34, -30), (50, 6), (34, 42), (0, 46), (-34, 42), (-48, 4), (-26, -32)]), "#ff4c74", (.5, "#ffa898"), "#fff0b8", puff=.7)
    b.carve(stroke("M5 -52Q-22 -6 -2 42", 2.4), 1)


@figure
def seven(b, colour="#e0142c", metal="gold"):
    d = "M-44 -52H-28V-46Q-12 -56 6 -48Q20 -44 28 -52H46V-36Q12 4 14 52H-24Q-22 10 14 -22Q0 -20 -12 -25Q-28 -28 -28 -12H-44Z"
    b.metal(path(d, stroke="{fill}", stroke_width=14, stroke_linejoin="round"), metal, bevel=6)
    b.gloss(d, colour, bevel=9, soft=1.2)


@figure
def bar(b, count=1, colour="#282434", metal="gold"):
    high = (50, 44, 37)[count - 1]
    for y in [(i - (count - 1) / 2) * (high + 1) for i in range(count)]:
        b.metal(rect(-62, y - high / 2, 124, high, 9), metal, bevel=4)
        b.gloss(rect(-57, y - high / 2 + 4.5, 114, high - 9, 6), colour, bevel=4)
        wider = 44 / high * 1.25
        aside = (wider - 1) * width("BAR", high * .82) / 2  # a stretched text is centred as if it were not
        b.paint(moved(letters("BAR", 0, 0, high * .82), -aside, y, (wider, 1)), "#fffbe8", "light")


@figure
def bell(b, metal="gold", ribbon="#e0182c"):
    b.metal(circle(0, 46, 13) + hoop(0, -52, 8, 6), metal, .9)
    b.metal("M0 -48Q38 -46 40 0Q42 22 56 34Q58 44 46 44H-46Q-58 44 -56 34Q-42 22 -40 0Q-38 -46 0 -48Z", metal, .65, line=1)
    b.real(stroke("M-43 19Q0 30 43 19", 8), ribbon, puff=.8)


@figure
def clover(b, colour="#38b038"):
    b.fur(stroke("M0 0Q4 40 22 60", 8), darker(colour, .2), puff=.8)
    b.gloss(around(0, -6, 4, path("M0 -2C-34 -16 -34 -52 -12 -52Q-2 -52 0 -42Q2 -52 12 -52C34 -52 34 -16 0 -2Z"), 40), colour)
    b.carve(around(0, -6, 4, stroke("M0 -6V-36", 1.6), 40), .8)


@figure
def horseshoe(b, metal="gold"):
    b.metal(stroke("M-28 -48C-66 10 -36 46 0 46C36 46 66 10 28 -48", 22) + both(rect(20, -60, 30, 13, 5)), metal, bevel=7)
    b.carve("".join(circle(*polar(42, t, 0, 4), 3) for t in range(60, 301, 40)), 1.6)


@figure
def lucky_star(b, colour="#ffc820"):
    b.gloss(star(0, 4, 56, 27, stroke="{fill}", stroke_width=8, stroke_linejoin="round"), colour, chisel=26)


@figure
def heart(b, colour="#f02850"):
    b.fur("M0 54C-74 6 -62 -50 -26 -50Q-8 -50 0 -30Q8 -50 26 -50C62 -50 74 6 0 54Z", colour, material="gem", puff=.7)


@figure
def flame(b, colour="#ff4a10"):
    d = path("M4 -62Q8 -34 26 -22Q30 -30 28 -40Q54 -10 44 26Q34 58 0 58Q-40 58 -44 20Q-46 -4 -30 -22Q-28 -8 -20 -4Q-26 -40 4 -62Z")
    b.real(d, colour, material="soft")
    b.paint(blurred(moved(d, 0, 17, .7), 2), "#ffb020", "light")
    b.paint(blurred(moved(d, 0, 33, .4), 2), "#fff8c0", "light")
