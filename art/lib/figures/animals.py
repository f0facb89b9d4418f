"""Animals of the plains and of the air, as heads or busts."""
from colours import darker, lighter
from pen import figure
from svg import *


def ears(b, x, y, turn, length, wide, colour, inside="#e89890"):
    b.fur(both(moved(leaf(length, wide), x, y, 1, turn)), colour)
    b.mark(both(moved(moved(leaf(length * .66, wide * .5), 0, -length * .16), x, y, 1, turn)), inside)


def brows(b, x, y, colour, tilt=5):
    b.fur(both(taper([(x - 11, y + tilt), (x, y - 2), (x + 12, y - tilt * .3)], [3, 6.5, 2])), colour, puff=.7, line=.3)


@figure
def lion(b, colour="#f4b040", mane="#a84414"):
    lock = lambda r, w: path(f"M{-w} {-r * .5}Q{-w * 1.3} {-r * .86} {w * .3} {-r}Q{w * .2} {-r * .84} {w} {-r * .5}Z")
    for r, start, shade in ((70, 0, darker(mane, .25)), (62, 12, mane), (53, 4, lighter(mane, .22))):
        b.fur(both("".join(moved(lock(r * (1 + .08 * (t > 120)), 13), 0, 0, 1, t) for t in range(start + 4, 181, 24))) + circle(0, 0, r * .6), shade, puff=.55, texture="fur")
    b.fur(both(circle(31, -33, 12)), colour, puff=.6), b.mark(both(circle(31, -32, 6)), "#7c3818")
    b.fur(even((0, -38), (22, -36), (35, -16), (35, 8), (24, 32), (12, 46), (0, 48)), colour, line=.9)
    b.bump("M-7 -24H7L12 12H-12Z", 1.6, 3), b.tint(both(ellipse(18, -3, 10, 6)), "#fff0c8", 2)
    b.eye(18, -11, 7.5, "#c87810", slant=-10, pupil=.55), brows(b, 18, -19, darker(colour, .2))
    b.fur(ellipse(0, 39, 13, 10), "#fff0d0"), b.real(ellipse(0, 32, 11, 5), "#5a0c14", material="matt", puff=.1)
    b.fur(both(ellipse(11.5, 23, 14, 10.5)), "#fff4dc", puff=.6), b.mark(both(circle(12, 23, 1.1) + circle(18, 21, 1.1) + circle(17, 26, 1.1)), "#6a3418")
    b.gloss(even((0, 7), (11, 7), (12, 11), (4, 19), (0, 20)), "#6c3028", puff=.7)


@figure
def elephant(b, colour="#94a0c0", cloth=None):
    ear = blob([(22, -30), (44, -48), (66, -36), (70, -4), (56, 24), (38, 30), (26, 10)])
    b.fur(both(ear), colour, puff=.35), b.tint(both(moved(ear, 13, -2, .72)), "#eca8b0", 3)
    b.fur(even((0, -48), (22, -44), (34, -20), (32, 8), (20, 26), (0, 30)), colour, puff=.6, line=.9)
    b.real(both(taper([(19, 16), (27, 36), (42, 44)], [11, 9, 1])), "#fff8e4", puff=.85)
    b.fur(taper([(0, -2), (0, 24), (-2, 48), (10, 62), (24, 54)], [27, 22, 17, 14, 12]), colour, puff=.8, line=0)
    b.carve(stroke("M-9 10Q0 14 9 10M-8 20Q0 24 8 20M-8 30Q0 34 7 30M-8 40Q-1 44 6 40", 1.4), 1)
    b.eye(19, -11, 7.5, pupil=.65), brows(b, 19, -21, darker(colour, .15), -2)
    if cloth:
        b.real("M-24 -42Q0 -54 24 -42L0 -14Z", cloth, puff=.3), b.metal(stroke("M-24 -42L0 -14L24 -42", 3.4) + circle(0, -35, 5.5))


@figure
def zebra(b, colour="#fcf8f0", stripes="#241c28"):
    ears(b, 18, -32, 30, 38, 26, colour, stripes)
    b.fur("".join(moved(leaf(34, 14), 0, -32, 1, t) for t in (-26, 26, -12, 12, 0)), stripes, texture="fur")
    head = even((0, -44), (20, -40), (31, -16), (27, 12), (21, 36), (0, 50))
    b.fur(head, colour, puff=.55, line=.9)
    marks = "".join(taper(p, w) for p, w in (([(0, -26), (10, -33), (18, -42)], [3, 5, 4]), ([(0, -15), (13, -24), (28, -29)], [2, 4, 6]), ([(32, 2), (20, 4), (10, 0)], [7, 5, 0]), ([(28, 14), (16, 15), (6, 9)], [7, 5, 0]), ([(26, 25), (14, 24), (3, 18)], [6, 4, 0])))
    b.mark(clipped(both(marks) + taper([(0, -12), (0, 0), (0, 12)], [1, 5, 0]), head), stripes)
    b.fur(even((0, 27), (17, 29), (25, 44), (17, 59), (0, 62)), "#504458", puff=.6)
    b.mark(both(moved(ellipse(0, 0, 3.6, 5.5), 11, 41, 1, 20)), "#140c14"), b.carve(stroke("M-12 53Q0 58 12 53", 1.8), 1.2)
    b.eye(20, -11, 7.5, pupil=.65)


@figure
def rhino(b, colour="#9890a4"):
    """In profile."""
    b.fur(blob([(14, -30), (46, -26), (62, 6), (60, 48), (20, 52), (4, 20)]), darker(colour, .15)), b.carve(stroke("M44 -20Q56 10 42 46", 2), 1)
    b.fur(moved(leaf(36, 24), 14, -24, 1, -4), darker(colour, .15))
    b.real(taper([(-18, -2), (-20, -18), (-16, -32)], [20, 12, 1]), "#f4e4c4", puff=.8)
    b.fur(blob([(22, -32), (40, -10), (36, 24), (8, 44), (-30, 50), (-56, 40), (-60, 16), (-38, 2), (-10, -14)]), colour, line=.9, texture="paper")
    b.fur(moved(leaf(38, 26), 28, -22, 1, 26), colour), b.mark(moved(leaf(24, 12), 31, -28, 1, 26), "#d89098")
    b.real(taper([(-42, 10), (-54, -18), (-48, -54)], [26, 15, 1]), "#fff4dc", puff=.8)
    b.bump(ellipse(16, 18, 14, 14), 1.3, 4), b.carve(stroke("M-56 34Q-36 42 -18 32M-10 0Q-14 8 -10 16", 2), 1.3), b.mark(ellipse(-44, 24, 4.5, 3), "#30242c")
    b.eye(6, 0, 7.5, pupil=.65, pair=False), b.fur(taper([(-5, -5), (6, -10), (18, -7)], [3, 6, 2]), darker(colour, .15), line=.3)


def cattle(b, colour, muzzle, wide, iris):
    ears(b, 24, -12, 104, 38, 24, colour)
    b.fur(even((0, -38), (22, -36), (wide, -12), (wide - 6, 16), (20, 38), (0, 46)), colour, puff=.55, line=.9)
    b.bump("M-8 -20H8L12 24H-12Z", 1.3, 3)
    b.fur(even((0, 20), (18, 22), (27, 38), (18, 54), (0, 57)), muzzle, puff=.55)
    b.mark(both(moved(ellipse(0, 0, 4.4, 6), 12, 35, 1, 24)), "#1c0c10"), b.carve(stroke("M-13 48Q0 52 13 48", 1.8), 1.2)
    b.eye(19, -5, 7.5, iris, slant=-10, pupil=.6), brows(b, 19, -13, darker(colour, .3))


@figure
def buffalo(b, colour="#5c4c5c", horn="#e4d0a8"):
    cattle(b, colour, "#8c7480", 34, "#c86818")
    b.gloss(both(taper([(9, -33), (30, -32), (52, -20), (66, -34), (58, -58)], [22, 21, 17, 12, 1])), horn, puff=.8)
    b.carve(both(stroke("M18 -42Q14 -32 18 -23M28 -41Q24 -32 26 -23M38 -36Q34 -28 34 -20", 1.3)), .9)


@figure
def bull(b, colour="#a8482a", horn="#fff0d0"):
    b.gloss(both(taper([(20, -28), (48, -32), (60, -46), (54, -64)], [18, 15, 10, 1])), horn, puff=.85)
    cattle(b, colour, "#f0b898", 36, "#d83010")
    b.fur("".join(moved(leaf(26, 15), 0, -44, 1, t) for t in (140, 220, 180)), darker(colour, .35)), b.metal(stroke("M-8 42Q-15 64 0 64Q15 64 8 42", 4.6), puff=.9)


@figure
def gnu(b, colour="#70788c", horn="#d8c8a8"):
    b.fur("".join(moved(leaf(44, 16), 0, 26, 1, t) for t in (130, 230, 155, 205, 180)), "#f0e8d8", texture="fur")
    b.gloss(both(taper([(8, -32), (30, -28), (50, -30), (54, -48), (40, -62)], [15, 14, 12, 8, 1])), horn, puff=.85)
    cattle(b.sub(), colour, "#484050", 29, "#a86018")
    b.mark(taper([(0, -34), (0, -4), (0, 20)], [16, 10, 16]), "#2c2834"), b.fur("".join(moved(leaf(26, 12), 0, -28, 1, t) for t in (-28, 28, 0)), "#2c2834")


@figure
def crane(b, colour="#ffffff", crest="#e82028"):
    for i, t in enumerate((96, 76, 56, 36, 18)):
        b.fur(moved(leaf(62, 20), 6, 34, 1, t), "#2c2838" if i < 2 else colour)
    b.fur(blob([(-24, 30), (-4, 16), (30, 24), (40, 44), (10, 60), (-18, 52)]), colour, puff=.6)
    b.fur(taper([(-12, 38), (-22, 12), (-6, -16), (-8, -40)], [26, 17, 13, 15]), colour, puff=.8), b.mark(taper([(-17, 2), (-6, -16), (-7, -32)], [4, 14, 15]), "#2c2838")
    b.real("M-24 -50L-68 -34L-22 -37Z", "#f0b030")
    b.fur(ellipse(-12, -44, 17, 14), colour, puff=.7), b.real(ellipse(-14, -56, 11, 6), crest), b.bead(-16, -44, 4.4, False)
    b.fur("".join(moved(leaf(38, 15), -4, 34, 1, t) for t in (116, 98, 80)), colour, line=.5)


@figure
def rooster(b, colour="#f8f0e0", tail="#108c70", comb="#e82028", hen=False):
    for i, (x, y) in enumerate(((66, 14), (68, -14), (58, -40), (38, -54))):
        k = .62 if hen else 1
        b.gloss(taper([(20, 18), (20 + (x - 20) * .45 * k, 18 + (y - 34) * .8 * k), (20 + (x - 20) * k, 18 + (y - 18) * k)], [12, 20, 2]), lighter(tail, .3) if i % 2 else tail, puff=.6)
    b.real(stroke("M-8 44V60M-18 62L-8 59L0 62M12 44V60M2 62L12 59L20 62", 4), "#f0a018")
    b.real("".join(circle(x, y + 4 * hen, r - 2 * hen) for x, y, r in ((-40, -52, 7), (-30, -58, 8.5), (-19, -56, 8), (-11, -48, 7))), comb)
    b.fur(blob([(-26, -50), (-8, -36), (0, -8), (28, 0), (36, 22), (14, 48), (-22, 44), (-42, 14), (-44, -30)]), colour, puff=.62, line=.9)
    b.fur("".join(moved(leaf(30, 14), -24, -20, 1, t) for t in (132, 208, 156, 184)), "#f8a828" if not hen else darker(colour, .08), line=.4)
    b.fur(circle(-27, -33, 18), colour, puff=.6, line=0, lift=0)
    b.fur("".join(moved(leaf(42, 20), -12, 14, 1, t) for t in (124, 106, 88)), darker(colour, .12), line=.6)
    b.real(ellipse(-43, -17, 5.5, 9), comb), b.real("M-42 -39L-60 -30L-42 -24Z", "#ffb820"), b.bead(-31, -35, 5.4, False)


@figure
def eagle(b, colour="#6c4020", head="#ffffff"):
    b.fur(both("".join(moved(leaf(58, 24), 12, 44, 1, t) for t in (84, 62, 40))), colour), b.fur(ellipse(0, 38, 34, 24), colour)
    b.fur("".join(moved(leaf(50, 22), 2, -8, 1, t) for t in (118, 226, 142, 204, 172)), head, line=.5)
    b.fur(blob([(-30, -34), (-4, -54), (28, -46), (40, -14), (28, 12), (-16, 12), (-28, -8)]), head, puff=.55, line=0, lift=0)
    b.real("M-22 -12L-48 -8Q-36 4 -12 -2Z", "#e08c10"), b.real("M-24 -36Q-58 -38 -62 -12Q-62 -2 -57 2Q-52 -12 -38 -12L-8 -6Q-22 -18 -24 -36Z", "#ffc428")
    b.carve(ellipse(-36, -26, 2.6, 1.6), 1.4), b.eye(-6, -27, 8, "#f0b010", slant=-14, pair=False)
    b.fur(taper([(-22, -29), (-6, -36), (16, -40)], [4, 8, 1]), head, puff=.7, line=.5)


@figure
def owl(b, colour="#a06c3c"):
    b.fur(both(moved(leaf(36, 22), 24, -32, 1, 34)), darker(colour, .2))
    b.fur(even((0, -46), (32, -40), (46, -6), (42, 32), (22, 54), (0, 57)), colour, puff=.6)
    b.fur(ellipse(0, 30, 26, 24), lighter(colour, .7), line=0, lift=0), b.mark(scales(ellipse(0, 30, 22, 19), 12, 1.6, "#8a5428"), colour)
    b.fur(both(moved(leaf(52, 24), 42, -4, 1, 184)), darker(colour, .2)), b.fur(both(circle(19, -15, 21)), "#fff0d4", puff=.25)
    b.eye(19, -15, 13, "#ffa810", pupil=.62), b.real("M-7 -6Q0 -12 7 -6L0 12Z" + "M6 54h16v7h-16ZM-22 54h16v7h-16Z", "#f0a018")


@figure
def penguin(b, colour="#283050", tie="#f03868"):
    b.real(both(ellipse(18, 56, 16, 7)), "#ff9c18"), b.fur(both(moved(leaf(48, 22), 32, -4, 1, 140)), colour)
    b.gloss(even((0, -58), (26, -48), (36, -14), (42, 26), (26, 52), (0, 56)), colour, puff=.62)
    b.fur(even((0, -30), (10, -42), (24, -34), (24, -10), (31, 24), (20, 46), (0, 50)), "#ffffff", puff=.35, line=0, lift=0)
    b.bead(13, -26, 5.5), b.tint(both(ellipse(20, -15, 5, 3.4)), "#ff9aa0", 1.5), b.real("M-9 -18Q0 -25 9 -18L0 -8Z", "#ff9c18")
    b.real(both("M0 4L17 -4V12Z") + circle(0, 4, 4), tie)


@figure
def spider(b, colour="#5c2c88", mark="#ff4060"):
    b.gloss(both(stroke("M18 0L42 -30L52 -8M20 8L52 -2L64 22M20 16L46 22L54 48M14 24L30 38L30 60", 6.5)), darker(colour, .25), puff=.85)
    b.gloss(ellipse(0, -24, 32, 34), colour, puff=.8), b.mark("M-10 -48H10L3 -35L10 -22H-10L-3 -35Z", mark)
    b.gloss(ellipse(0, 16, 27, 23), colour, puff=.7), b.eye(11, 13, 8.5, mark, slant=-14), b.bead(6, 0, 2.6)
    b.real(both("M4 31H12L7 45Z"), "#ffffff")


@figure
def crab(b, colour="#f05020"):
    b.gloss(both(taper([(30, 14), (52, 10), (60, 26)], [9, 8, 2]) + taper([(28, 24), (46, 28), (50, 44)], [9, 8, 2]) + taper([(20, 28), (32, 38), (32, 52)], [9, 7, 2])), colour, puff=.8)
    b.gloss(both(taper([(30, -2), (52, -14), (48, -32)], [12, 13, 10]) + path("M36 -32Q28 -58 50 -64Q45 -50 51 -43Q58 -50 60 -60Q76 -34 50 -22Z")), colour, puff=.75)
    b.gloss(both(stroke("M12 -12L14 -28", 7)), colour), b.gloss(even((0, -18), (26, -16), (42, 4), (32, 27), (0, 35)), colour, puff=.6, line=.9)
    b.mark(both(circle(24, -3, 3) + circle(31, 5, 2.4)), "#ffd08a"), b.eye(14, -30, 9, pupil=.7), b.smile(8, 24)


@figure
def shrimp(b, colour="#ff7848"):
    b.fur(stroke("M-36 -30Q-60 -66 10 -60M-40 -24Q-72 -20 -58 26", 2.2) + stroke("M-16 -10l-8 18M-4 -8l-5 18M8 -6l-5 15", 3.4), darker(colour, .15), line=.4)
    b.gloss("".join(moved(leaf(32, 17), 2, 44, 1, t) for t in (-122, -66, -94)), darker(colour, .1))
    for i in range(5, -1, -1):
        b.gloss(moved(ellipse(0, 0, 14, 21 - i * 2), *polar(35, 12 + i * 31, 8, 8), 1, 12 + i * 31), colour, puff=.65)
    b.gloss(blob([(-56, -34, 1), (-20, -46), (6, -44), (10, -20), (-2, -6), (-32, -12)]), colour, puff=.65), b.eye(-24, -31, 7, pupil=.7, pair=False)
