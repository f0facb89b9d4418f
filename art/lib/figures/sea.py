"""Sea animals as symbols show them: from the side or from the front."""
from colours import darker, lighter
from pen import figure
from svg import *


def fin(b, shape, colour, ribs=""):
    b.fur(shape, colour, puff=.35)
    if ribs:
        b.carve(stroke(ribs, 1.3), .8)


@figure
def clownfish(b, colour="#ff7414", stripes="#ffffff"):
    fin(b, "M34 0Q52 -30 64 -20Q70 0 64 20Q52 30 34 0Z", colour, "M44 -2L60 -14M44 0H63M44 2L60 14")
    fin(b, "M-24 -26Q-6 -54 8 -38Q26 -44 32 -14Z" + "M0 26Q14 48 28 34L30 14Z", colour)
    body = blob([(-60, 4), (-44, -24), (-8, -33), (26, -20), (44, 0), (26, 21), (-8, 33), (-44, 26)])
    bands = lambda extra: clipped("".join(stroke(f"M{x} -40Q{x + 12} 0 {x} 40", w + extra) for x, w in ((-24, 11), (6, 12), (32, 6))), body)
    b.gloss(body, colour, puff=.65), b.mark(bands(4), "#241418"), b.mark(bands(0), stripes)
    fin(b, "M-12 8Q12 2 8 24Q-6 28 -12 8Z", colour), b.eye(-39, -6, 8.5, pupil=.7, pair=False), b.carve(stroke("M-57 11Q-48 17 -40 12", 2), 1.3)


@figure
def angelfish(b, colour="#ffd020", stripes="#1848c8"):
    fin(b, "M28 0L60 -22Q54 0 60 22Z" + "M-20 -28Q10 -64 44 -62Q26 -38 30 -4Z" + "M-20 28Q10 64 44 62Q26 38 30 4Z", stripes, "M0 -36L26 -54M10 -30L26 -42M0 36L26 54M10 30L26 42")
    body = blob([(-58, 2), (-40, -14), (-14, -36), (18, -28), (38, 0), (18, 28), (-14, 36), (-40, 16)])
    b.gloss(body, colour, puff=.5), b.mark(clipped("".join(taper([(x - 4, -38), (x + 4, 0), (x - 4, 38)], [5, 9, 5]) for x in (-12, 6, 22)), body), stripes)
    b.eye(-30, -5, 7, pupil=.7, pair=False), b.gloss(ellipse(-56, 2, 5, 6), "#ff7890")


@figure
def puffer(b, colour="#f0b838"):
    b.fur(around(0, 0, 18, path("M-6 -42L0 -60L6 -42Z"), 10), darker(colour, .15)), fin(b, both("M40 4Q66 -14 66 12Q60 28 40 16Z"), "#ff8048")
    b.gloss(circle(0, 0, 47), colour, puff=.85), b.tint(ellipse(0, 28, 32, 16), "#fff8e0", 4), b.mark(both(circle(10, -34, 3) + circle(28, -27, 2.6)), darker(colour, .4))
    b.eye(19, -10, 11, pupil=.7), b.gloss(ellipse(0, 15, 10, 8), "#ff7878"), b.paint(ellipse(0, 15, 4.4, 3.4), "#5a0c10")


@figure
def seahorse(b, colour="#f8a028"):
    fin(b, "M16 -4L42 -14Q50 6 38 24L16 18Z", "#60d8d0", "M22 2L40 -6M22 8H42M22 13L36 19")
    b.fur("".join(moved(leaf(20, 12), *polar(15, t, 2, -40), 1, t) for t in (-10, 30, 70, 110)), darker(colour, .2))
    b.gloss(taper([(6, -34), (8, -14), (0, 8), (10, 32), (8, 54), (-8, 60), (-16, 48), (-7, 42)], [20, 22, 38, 20, 12, 9, 7, 4]), colour, puff=.8)
    b.tint(ellipse(-10, 8, 9, 17), "#fff0b8", 2), b.carve(stroke("M-14 -2Q-4 2 4 -2M-18 7Q-6 11 4 7M-14 16Q-4 20 6 16M2 30H16M4 40H15", 1.3), 1)
    b.gloss(circle(0, -38, 19) + taper([(-8, -34), (-26, -28), (-36, -27)], [18, 10, 13]), colour, puff=.75), b.eye(-3, -41, 7.5, pupil=.7, pair=False)


@figure
def starfish(b, colour="#ff5860"):
    b = b.sub(turn=-8)
    b.fur(around(0, 4, 5, taper([(0, 0), (0, -28), (4, -54)], [44, 26, 10])), colour, puff=.7)
    b.fur(around(0, 4, 5, circle(0, -28, 3.6) + circle(1, -39, 2.9) + circle(3, -48, 2.2)), lighter(colour, .7), puff=.9, line=.2), b.bead(10, -2, 5), b.smile(8, 16)


@figure
def shell(b, colour="#f898b8", pearl=True):
    lift = -12 if pearl else 0
    for t in (-66, 66, -44, 44, -22, 22, 0):
        b.gloss(moved(taper([(0, 0), (0, -40), (0, -64)], [8, 20, 26]), 0, 40 + lift, 1, t), lighter(colour, (66 - abs(t)) / 200), puff=.6)
    b.gloss("M-58 26Q0 44 58 26Q44 58 0 58Q-44 58 -58 26Z" if pearl else "M-22 36H22L16 54H-16Z", darker(colour, .12))
    if pearl:
        b.metal(circle(0, 16, 21), "pearl", .95)


@figure
def octopus(b, colour="#b858e8"):
    for points in ([(20, 14), (48, 18), (58, -4), (46, -12)], [(14, 24), (38, 44), (62, 36), (58, 22)], [(8, 28), (14, 54), (34, 60), (40, 50)]):
        b.gloss(both(taper(points, [18, 15, 11, 5])), colour, puff=.85)
    b.gloss(even((0, -60), (30, -50), (39, -22), (29, 8), (24, 28), (0, 34)), colour, puff=.6, line=.9)
    b.mark(both(circle(16, -42, 5) + circle(26, -31, 3.4)), lighter(colour, .6)), b.eye(15, -6, 10, "#f0b010", pupil=.62), b.smile(11, 18)


@figure
def jellyfish(b, colour="#f878d0"):
    b.fur("".join(taper([(x, 0), (x * 1.1 + 6, 20), (x * 1.2 - 6, 40), (x * 1.3 + 3, 62 - abs(x) * .4)], [8, 8, 6, 2]) for x in (-28, -14, 0, 14, 28)), lighter(colour, .35), material="gem", puff=.8)
    b.fur(path("M-48 0Q-50 -56 0 -56Q50 -56 48 0Z") + "".join(circle(x, 0, 10) for x in range(-40, 41, 16)), colour, material="gem", puff=.65), b.bead(15, -20, 6), b.smile(-11, 14)


@figure
def dolphin(b, colour="#48a0e8"):
    b.gloss("M-4 -38Q14 -64 34 -58Q24 -46 28 -28Z" + "M42 36Q22 40 16 60Q36 56 44 48Q52 58 68 54Q62 38 42 36Z", darker(colour, .15))
    b.gloss(blob([(-68, -6), (-52, -16), (-38, -38), (-4, -44), (32, -26), (48, 8), (46, 44), (34, 22), (10, 2), (-28, 2), (-58, 2)]), colour, puff=.7)
    b.tint(taper([(-62, 0), (-24, -3), (12, 0), (34, 20)], [5, 12, 10, 3]), "#f0faff", 2), b.gloss("M-16 -8Q2 -4 6 24Q-16 16 -22 -2Z", darker(colour, .1))
    b.carve(stroke("M-64 -3Q-46 -2 -38 -10", 1.8), 1.2), b.bead(-32, -20, 5, False)


@figure
def shark(b, colour="#6890c8"):
    b.fur("M-12 -34Q0 -66 24 -70Q16 -48 22 -30Z" + "M34 10Q58 14 68 36Q48 34 34 28ZM-34 10Q-58 14 -68 36Q-48 34 -34 28Z", darker(colour, .12))
    b.gloss(even((0, -48), (24, -40), (43, -12), (43, 18), (24, 45), (0, 52)), colour, puff=.55, line=.9), b.tint(ellipse(0, 30, 36, 26), "#f0f8ff", 4)
    b.eye(23, -14, 8.5, "#f0b010", slant=-16), b.smile(8, 64, 34)
    b.real(both("".join(path(f"M{x} {13 - x * x / 200}l8 {-x / 14}l-4 11Z") for x in (0, 8, 16, 23))), "#ffffff", puff=.3, line=.4)


@figure
def lobster(b, colour="#e83820"):
    b.fur(both(stroke("M4 -34Q8 -58 22 -66", 2) + stroke("M14 2L34 6M14 10L32 18M12 16L26 28", 4)), darker(colour, .15), line=.4)
    b.gloss("".join(moved(leaf(26, 17), 0, 42, 1, t) for t in (132, 228, 180)), colour)
    for y, w in ((38, 11), (28, 13.5), (17, 15.5)):
        b.gloss(ellipse(0, y, w, 8.5), colour, puff=.7)
    b.gloss(both(taper([(12, -4), (34, -8), (42, -22)], [9, 10, 10]) + path("M32 -20Q20 -50 40 -62Q38 -46 45 -38Q51 -46 52 -58Q70 -28 46 -14Z")), colour, puff=.75)
    b.gloss(ellipse(0, -10, 19, 26), colour, puff=.7), b.eye(9, -24, 6.5, pupil=.7), b.smile(-12, 14)


@figure
def anchor(b, metal="silver"):
    b.metal(hoop(0, -50, 9, 6) + stroke("M0 -40V52M-24 -28H24M-46 18Q-36 52 0 52Q36 52 46 18", 11) + both("M50 2L60 30L34 24Z"), metal, .9)
    b.real(stroke("M8 -46Q30 -16 0 -6Q-26 6 -2 18Q20 28 14 38", 4.6), "#e0b868", material="soft")
