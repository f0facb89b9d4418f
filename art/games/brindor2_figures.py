"""Brindor 2's own animals, from above with the head downwards, and its kings as they look out of a banner."""
from colours import darker, lighter
from figures.sea import fin
from figures.swimmers import bands, fan_tail, ridge, side_fins
from studio import *

BRASS, CORAL, TEAL = "#d8a848", "#ff8060", "#10b0b8"


def flying_fish(b):
    fan_tail(b, -32, 40, 26, "#a8f0ff", .5)
    fin(b, both("M8 34Q40 34 62 -6Q50 -8 44 -16Q36 -12 30 -22Q22 -16 14 -26Q8 -10 6 4Z"), "#d8fbff", "M10 28L56 -6M10 24L42 -14M9 18L28 -18M8 10L15 -20")
    body = even((0, -38), (6, -26), (14, 2), (16, 30), (10, 52), (0, 61))
    b.gloss(body, "#3070e8", puff=.8), b.mark(both(taper([(8, -14), (13, 14), (10, 44)], [2, 4, 2])), "#e8fcff"), b.eye(10, 42, 8, pupil=.72)


def lionfish(b):
    spines = "".join(taper([(12, 26), (x, y), (x * 1.25, y * 1.2)], [5, 3, 1]) for x, y in ((46, 34), (54, 14), (54, -8), (46, -28), (34, -42)))
    b.real(both(spines), "#fff0d8"), fin(b, both("M10 34Q44 36 52 10Q50 -16 30 -34Q18 -20 8 -10Z"), "#e84838", "M12 26L48 16M12 20L48 -2M11 12L38 -22")
    fan_tail(b, -34, 38, 26, "#e84838", .2)
    body = even((0, -40), (9, -28), (21, 0), (24, 28), (16, 50), (0, 60))
    b.gloss(body, "#c02830", puff=.75), b.mark(bands(body, (-24, -8, 8, 24, 40), 6), "#fff0d8")
    b.real("".join(moved(taper([(0, 0), (0, -26)], [4, 1]), x, 18 - i * 9, 1, t) for i, (x, t) in enumerate(((-3, -16), (3, 12), (-3, -10), (3, 16), (0, 0)))), "#ffb080"), b.eye(13, 42, 7.5, pupil=.72)


def whale_king(b):
    b.draw("top_whale", colour="#2888b0", patches="#e0fff4", humpback=True)
    b.metal(ellipse(0, 6, 21, 5), "gold"), b.metal(ellipse(0, -22, 15, 4), "gold"), b.draw("crown", 0, 33, .34, turn=180), b.jewel(both(circle(12, 6, 3.4)) + circle(0, 6, 4.2), CORAL)


def armed_crab(b, colour, tool):
    b.draw("top_crab", colour=colour), b.metal(circle(0, -4, 22), "bronze", puff=.5), tool(b)


def laser(b):
    b.metal(rect(-8, -46, 16, 44, 5), "bronze"), b.gloss(rect(-11, -24, 22, 8, 3), "#3048d0"), b.real(circle(0, -48, 9), "#ff60e0", material="light"), b.jewel(circle(0, -2, 10), "#ff50d0")


def drill(b):
    cone = path("M-17 -16H17L0 -66Z")
    b.metal(cone, "silver"), b.mark(clipped("".join(stroke(f"M-20 {y}L20 {y - 10}", 3.2) for y in range(-60, -8, 11)), cone), "#405068"), b.metal(rect(-20, -20, 40, 9, 4), "bronze"), b.jewel(circle(0, 2, 9), TEAL)


def emitter(b):
    b.metal(rect(-22, -30, 44, 56, 8), "bronze"), b.gloss(rect(-14, -46, 28, 40, 6), "#3048d0"), b.real(circle(0, -48, 17), "#ff60e0", material="light"), b.metal(both(rect(17, -16, 9, 30, 3)))


def borer(b):
    """Its point is at the top."""
    cone = path("M-28 -4H28L0 -68Z")
    b.metal(rect(-24, -8, 48, 62, 10), "bronze"), b.gloss(rect(-27, 14, 54, 14, 5), "#18a878"), b.metal(cone, "silver"), b.mark(clipped("".join(stroke(f"M-32 {y}L32 {y - 13}", 4.4) for y in range(-60, 8, 15)), cone), "#405068")
    b.jewel(circle(0, 42, 8), CORAL)


def whirl(b):
    for r, wide, shade in ((56, 15, 0), (40, 13, .25), (25, 11, .5)):
        b.gloss(stroke(f"M{-r} 0A{r} {r} 0 1 1 {r * .5:.1f} {r * .87:.1f}", wide), lighter("#18b8a0", shade), puff=.8)
    b.real(circle(0, 0, 10), "#e8fffa", material="light")


def bolt(b):
    b.gloss("M14 -66L-34 8H-6L-20 62L36 -18H6Z", "#ffd020", puff=.6), b.real(both(circle(46, -34, 7) + circle(50, 26, 9)), "#a0e8ff", material="light")


LASER_CRAB, DRILL_CRAB = Fig(armed_crab, colour="#7040e0", tool=laser), Fig(armed_crab, colour="#18a878", tool=drill)


# --- two of the kings from above; the other two are rigs


def octopus_above(b):
    """Its arms hold the rim that it looks out of."""
    for t in range(0, 360, 45):
        b.gloss(moved(taper([(0, -18), (12, -44), (2, -66), (-14, -60)], [19, 16, 11, 4]), turn=t + 22), "#e83888", puff=.85)
        b.mark(moved(circle(12, -42, 4) + circle(6, -56, 3), turn=t + 22), "#ffd8c8")
    b.gloss(circle(0, 0, 40), "#f04898", puff=.9), b.mark(both(circle(22, -20, 6) + circle(12, -30, 4)) + circle(0, -22, 5), "#ff9cc8")
    b.eye(14, 10, 13, "#f0b010", slant=16, pupil=.6), b.gloss(circle(0, 30, 8), "#c02068"), b.real(circle(0, 31, 4.6), "#601038", puff=.1), b.draw("crown", 0, -34, .36)


def crab_above(b):
    b.fur(both(stroke("M30 -6L56 -14L70 0M26 -18L52 -32L66 -26M18 -28L34 -48L50 -50", 8)), "#b83010", puff=.8)
    b.gloss(ellipse(0, 0, 44, 35), "#f05020", puff=.65), b.gloss("".join(moved(path("M-6 4L0 -13L6 4Z"), *polar(38, t, 0, 0), 1, t) for t in range(-60, 61, 24)), "#ffd070")
    b.carve(both(stroke("M8 -20Q26 -18 34 -2M8 -8Q20 -6 25 6", 2)), 1.4), b.real(both(circle(17, -14, 5) + circle(28, -2, 4)) + circle(0, -22, 5), "#ffd8a0", line=.4)
    b.eye(13, 30, 10, "#ffe020", slant=-16), b.draw("crown", 0, -4, .42)


def claw(b):
    b.gloss(taper([(32, 12), (56, 18), (60, 34)], [14, 14, 15]), "#f05020", puff=.8)
    b.gloss("M48 28Q20 46 30 78Q40 60 48 58Q52 70 46 84Q84 62 68 30Z", "#f86830", puff=.7), b.real("M34 66l7 -7l1 9ZM50 72l-3 -10l9 3Z", "#fff0d0", line=.3)


# --- the dragon: its pieces follow each other

JADE, MANE = "#18b888", "#ff9038"


def coil(b, low, high):
    """A piece of its body, from that wide in front to that wide behind."""
    body = taper([(0, 46), (0, 0), (0, -46)], [high, high, low])
    b.gloss(body, JADE, puff=.75), b.carve(scales(body, 8, .9), .6), b.mark(clipped(both(ellipse(high * .5, 0, 5, 44)), body), "#ffe8a0")
    b.fur("".join(moved(leaf(30, 15), 0, y, 1) for y in (-30, -6, 18)), MANE)


def dragon_body(b):
    coil(b, 62, 62)


def dragon_legs(b):
    b.real(both("".join(moved(leaf(16, 6), 58, 22, 1, t) for t in (120, 150, 180, 210))), "#fff4d8"), b.gloss(both(taper([(22, -12), (46, -8), (58, 18)], [22, 18, 13])), darker(JADE, .1), puff=.8)
    coil(b, 62, 62)


def dragon_tail(b):
    b.fur("".join(moved(leaf(56, 20), 0, -34, 1, t) for t in (-38, 38, -18, 18, 0)), MANE), coil(b, 14, 60)


def dragon_head(b):
    b.fur(both("".join(moved(leaf(44, 17), 16, -8, 1, t) for t in (96, 68, 40, 14))), MANE)
    b.metal(both(taper([(15, -4), (32, -22), (34, -48)], [11, 8, 2])))
    b.gloss(even((0, -36), (26, -24), (35, 2), (22, 24), (24, 46), (12, 58), (0, 60)), JADE, puff=.75), b.bump(both(ellipse(12, 48, 7, 6)), 4, 2), b.paint(both(ellipse(12, 50, 2.6, 3.4)), "#043828")
    b.real(both(taper([(18, 48), (42, 42), (50, 14), (62, 6)], [5, 4, 3, 1])), "#ffe070"), b.eye(20, 10, 11, "#ffd020", slant=-22, slit=True), b.jewel(moved(leaf(26, 14), 0, 2, 1), CORAL)


# --- and as they look at the player


def octopus(b):
    for x, t in ((52, 40), (34, 14), (14, 0)):
        b.gloss(both(taper([(x * .5, 14), (x, 34), (x * 1.1, 56), (x * 1.25 + 8, 50)], [19, 16, 11, 4])), "#e83888", puff=.85), b.mark(both(circle(x, 36, 3.6) + circle(x * 1.06, 48, 2.8)), "#ffd8c8")
    b.gloss(even((0, -58), (34, -48), (44, -18), (32, 14), (20, 26), (0, 30)), "#f04898", puff=.8), b.mark(both(circle(28, -30, 6) + circle(18, -42, 4)), "#ff9cc8")
    b.eye(16, -8, 13, "#f0b010", slant=-14, pupil=.62), b.gloss(ellipse(0, 16, 9, 7), "#c02068"), b.real(ellipse(0, 17, 5, 4), "#601038", puff=.1), b.draw("crown", 0, -62, .5)


def crab(b):
    b.fur(both(stroke("M30 22L56 30L58 50M24 30L44 44L42 58", 8)), "#b83010", puff=.8)
    b.gloss(both(taper([(34, 8), (54, -4), (56, -22)], [14, 13, 14]) + path("M44 -18Q24 -34 36 -62Q42 -46 50 -44Q56 -54 52 -68Q84 -46 66 -14Z")), "#f86830", puff=.7)
    b.gloss(even((0, -26), (34, -20), (46, 6), (34, 30), (0, 38)), "#f05020", puff=.7), b.eye(15, -4, 12, "#ffe020", slant=-14, pupil=.66), b.smile(14, 14), b.draw("crown", 0, -34, .5)


def lanternfish(b):
    b.metal(taper([(0, -44), (14, -72), (40, -66)], [6, 5, 4]), "bronze"), b.real(ellipse(46, -54, 12, 13), "#fff8a0", material="light"), b.metal(rect(38, -69, 16, 5, 2) + rect(39, -43, 14, 4, 2), "bronze")
    b.gloss(both(path("M44 -6Q78 -22 74 10Q66 22 42 18Z")), CORAL, puff=.5), b.gloss(even((0, -48), (36, -40), (52, -4), (42, 34), (0, 52)), "#107888", puff=.75)
    b.real(path("M-42 4Q0 -4 42 4Q36 46 0 47Q-36 46 -42 4Z"), "#a01838", material="soft", puff=.1), b.real(ellipse(0, 36, 18, 9), "#ff7890", line=0)
    b.real("".join(path(f"M{x - 5} {5 - abs(x) * .02}L{x} {20 + i % 2 * 6}L{x + 5} 5Z") for i, x in enumerate(range(-34, 35, 10))) + "".join(path(f"M{x - 4} {45 - x * x * .006}L{x} {30 - x * x * .004}L{x + 4} {45 - x * x * .006}Z") for x in range(-24, 25, 12)), "#fffbe8", puff=.4)
    b.metal(both(circle(22, -16, 15)), "bronze"), b.eye(22, -16, 12, "#ffe020", slant=-12, slit=True)


def crocodile(b):
    b.gloss(even((0, -50), (26, -44), (34, -18), (30, 6), (0, 12)), "#48a848", puff=.75), b.gloss(both(circle(18, -46, 13)), "#58b850", puff=.8), b.eye(18, -46, 10, "#ffd020", slant=-20, slit=True)
    b.gloss(even((0, -22), (26, -14), (31, 18), (26, 50), (0, 58)), "#58b850", puff=.7), b.paint(both(ellipse(9, 38, 4, 5)), "#184820"), b.carve(both(stroke("M8 -14Q18 4 15 26", 2)), 1.2)
    b.real(both("".join(moved(path("M-3.6 -2L0 10L3.6 -2Z"), 29 - i * 1.2, 2 + i * 11, 1, -64) for i in range(5))), "#ffffff", line=.3), b.draw("crown", 0, -86, .5)
