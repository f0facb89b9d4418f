"""Sea animals as the shooters show them: from above, the head downwards, so that one picture can bend as it swims."""
from colours import darker, lighter
from pen import figure
from svg import *

from .sea import fin


def fan_tail(b, y, width, length, colour, notch=.25):
    """A tail fin whose root lies at y."""
    top, w = y - length, width / 2
    ribs = "".join(f"M0 {y}L{w * s} {top + length * (.16 + notch * (1 - abs(s)))}" for s in (-.7, -.35, 0, .35, .7))
    fin(b, both(f"M-1 {y + 6}Q{w * .3} {y} {w * .75} {y - length * .45}Q{w * 1.15} {top} {w * .7} {top}Q{w * .3} {top + length * notch * .4} -1 {top + length * notch}Z"), colour, ribs)


def side_fins(b, x, y, length, width, colour, turn=52):
    fin(b, both(moved(leaf(length, width), x, y, 1, turn)), colour)
    b.carve(both(moved(stroke(f"M0 -3V{-length * .8}M-1 -3L{-width * .22} {-length * .6}M1 -3L{width * .22} {-length * .6}", .9), x, y, 1, turn)), .6)


def bands(body, places, width, bow=9):
    return clipped("".join(stroke(f"M-50 {y}Q0 {y - bow * 2} 50 {y}", width) for y in places), body)


def ridge(b, top, bottom, width, colour):
    """The fin on the back."""
    b.fur(moved(leaf(bottom - top, width), 0, bottom), colour, puff=.9, lift=1.6)


@figure
def top_minnow(b, colour="#78e030", fins="#ffe030"):
    fan_tail(b, -30, 42, 30, fins, .45), side_fins(b, 12, 22, 30, 16, fins)
    body = even((0, -38), (7, -26), (17, 4), (20, 30), (13, 52), (0, 60))
    b.gloss(body, colour, puff=.8), b.mark(bands(body, (-8, 8, 24), 5), darker(colour, .45))
    ridge(b, -16, 22, 7, fins), b.eye(12, 42, 8, pupil=.75)


@figure
def top_clownfish(b, colour="#ff6c10", stripes="#ffffff"):
    fan_tail(b, -32, 52, 28, colour, .08), side_fins(b, 18, 22, 32, 26, colour, 62), side_fins(b, 10, -12, 20, 13, colour, 40)
    body = even((0, -40), (10, -28), (23, 0), (28, 28), (19, 52), (0, 60))
    b.gloss(body, colour, puff=.75), b.mark(bands(body, (-16, 9, 35), 13), "#241418"), b.mark(bands(body, (-16, 9, 35), 8.5), stripes)
    ridge(b, -20, 22, 7, colour), b.eye(15, 43, 8.5, pupil=.72), b.gloss(ellipse(0, 59, 7, 3.6), "#ff8890")


@figure
def top_butterflyfish(b, colour="#ffd818", stripes="#1840c8"):
    fan_tail(b, -36, 36, 24, stripes, .15)
    fin(b, both("M8 32Q46 14 44 -44Q30 -24 6 -28Z"), stripes), b.mark(both(taper([(26, 16), (38, -8), (42, -36)], [3, 4, 1])), "#a8f0ff")
    body = even((0, -42), (12, -28), (28, -2), (26, 26), (11, 48), (5, 60), (0, 63))
    b.gloss(body, colour, puff=.6), b.mark(bands(body, (-8, 8, 24), 5.5, -7), stripes), b.mark(both(circle(12, -16, 4.4)), "#181028")
    ridge(b, -26, 22, 6, "#ffffff"), b.eye(13, 36, 7.5, pupil=.72), b.gloss(ellipse(0, 62, 5, 3.4), "#ff7890")


@figure
def top_puffer(b, colour="#e8a030", fins="#ff5878"):
    fan_tail(b, -34, 40, 26, fins, .1), side_fins(b, 36, 18, 26, 20, fins, 78)
    b.fur(around(0, 10, 18, path("M-5 -38L0 -53L5 -38Z"), 10), "#fff0c8")
    b.gloss(circle(0, 10, 43), colour, puff=.9), b.tint(ellipse(0, 48, 28, 10), "#fff8e0", 4)
    b.mark(both(circle(12, -16, 4) + circle(28, -4, 3.4) + circle(10, 4, 4.6) + circle(30, 12, 2.6)), darker(colour, .5))
    b.eye(19, 31, 11, "#2890e0", pupil=.66), b.gloss(ellipse(0, 52, 9, 6), "#ff7878")


@figure
def top_snail(b, colour="#f070b8", foot="#a0e8c8"):
    b.fur(both(taper([(8, 44), (17, 54), (21, 62)], [6, 4, 4])), foot), b.fur(even((0, -62), (13, -44), (27, -6), (23, 30), (17, 50), (0, 57)), foot, puff=.4)
    b.eye(21, 61, 6.5, pupil=.72)
    for i in range(22):
        reach, r = 21 - i * .92, 19 - i * .6
        b.gloss(circle(*polar(reach, 170 + i * 31, 0, -4), r), (colour, lighter(colour, .7))[i % 2], puff=.7, line=.35)


@figure
def top_flatfish(b, colour="#9858d8", frill="#f8b0e0"):
    fan_tail(b, -42, 40, 22, frill, .02)
    b.fur("".join(ellipse(math.sin(t / 4.2) * 35, math.cos(t / 4.2) * 44 + 3, 8, 8) for t in range(2, 25)), frill, puff=.2)
    b.gloss(even((0, -48), (14, -36), (32, -6), (32, 22), (16, 50), (0, 59)), colour, puff=.3)
    spots = lambda r: both(circle(15, 10, r) + circle(11, -16, r * .8)) + circle(0, -2, r * .7)
    b.mark(spots(7), "#fff0a0"), b.mark(spots(4), "#3c1478"), b.eye(9, 38, 7.5, "#f0b010", pupil=.66)


@figure
def top_lobster(b, colour="#e83420", tips="#ffd8a0"):
    b.fur(both(stroke("M12 4L30 -2L36 -14M12 -2L26 -12L29 -24M12 10L32 9L41 1", 3.6) + stroke("M3 32Q4 54 13 70", 1.6)), darker(colour, .15), line=.4)
    b.gloss("".join(moved(leaf(23, 15), 0, -46, 1, t) for t in (-52, 52, -26, 26, 0)), colour)
    for y, w in ((-43, 9.5), (-35, 11), (-26, 12.5), (-17, 14)):
        b.gloss(ellipse(0, y, w, 7.5), colour, puff=.7)
    claw = path("M22 28Q10 52 25 68Q25 53 31 46Q37 53 37 65Q52 40 33 24Z")
    b.gloss(both(taper([(10, 16), (26, 18), (29, 30)], [8, 8, 9]) + claw), colour, puff=.75), b.tint(both(ellipse(30, 64, 12, 7)), tips, 2)
    b.gloss(even((0, -16), (13, -10), (16, 8), (11, 28), (0, 39)), colour, puff=.75), b.eye(8, 27, 5.4, pupil=.72)


@figure
def top_sailfish(b, colour="#1868e0", sail="#b048e8"):
    fan_tail(b, -52, 40, 20, darker(colour, .2), .8), side_fins(b, 8, 18, 26, 9, colour, 48)
    b.gloss(taper([(0, 36), (0, 56), (0, 76)], [6, 3, 1]), "#e8f4ff")
    body = even((0, -57), (4, -44), (11, -8), (12.5, 20), (8, 36), (0, 45))
    b.gloss(body, colour, puff=.8), b.mark(bands(body, range(-30, 24, 9), 2), "#88f0ff")
    fin(b, "M0 24Q24 16 22 -2Q26 -12 19 -20Q18 -34 0 -38Z", sail, "M1 16L19 6M1 6L21 -6M1 -6L18 -18M1 -18L12 -29")
    b.eye(7, 32, 4.6, pupil=.72)


@figure
def top_octopus(b, colour="#f04898"):
    for points in ([(20, 8), (42, -2), (50, -22), (40, -30)], [(15, 2), (30, -22), (30, -44), (40, -52)], [(9, 0), (16, -28), (14, -52), (23, -62)], [(3, 0), (5, -24), (2, -46), (7, -58)]):
        b.gloss(both(taper(points, [14, 12, 8, 3])), colour, puff=.85), b.mark(both(circle(*points[1], 2.6) + circle(*points[2], 2)), "#ffe0c0")
    b.gloss(even((0, -8), (22, -2), (26, 14), (33, 36), (24, 58), (0, 65)), colour, puff=.75, line=.9)
    b.mark(both(circle(14, 50, 5) + circle(23, 38, 3.4)) + circle(0, 40, 4), lighter(colour, .6)), b.eye(14, 13, 10, "#f0b010", pupil=.62)


@figure
def top_angler(b, colour="#30508c", fins="#30e0c0"):
    fan_tail(b, -40, 44, 24, fins, .3), side_fins(b, 26, 6, 30, 24, fins, 66)
    b.gloss(ellipse(0, 32, 35, 23), darker(colour, .2)), b.real(ellipse(0, 33, 29, 17), "#8a0e2a", material="soft", puff=.1)
    b.real("".join(moved(path("M-3.4 0L0 -12L3.4 0Z"), *polar(23, t, 0, 29), (1, 1), t + 180) for t in range(100, 261, 20)), "#ffffff", puff=.4)
    b.gloss(even((0, -46), (9, -36), (28, -10), (36, 16), (26, 31), (0, 35)), colour, puff=.75)
    b.mark(both(circle(10, -18, 2.6) + circle(18, -6, 3) + circle(6, -4, 2)), fins), b.eye(19, 17, 9, "#ffe020", slant=18, slit=True)
    b.fur(taper([(0, 10), (5, 40), (0, 60)], [5, 3, 2.4]), fins), b.real(circle(0, 64, 8), "#fff890", material="light")


@figure
def top_turtle(b, colour="#88d058", shell="#b86820"):
    b.fur(both("M22 28Q48 42 64 4Q66 -8 58 -4Q44 14 28 10Z") + both("M14 -34Q34 -34 34 -56Q16 -56 8 -40Z") + path("M-5 -40L0 -58L5 -40Z"), colour)
    b.fur(ellipse(0, 46, 15, 19), colour, puff=.8), b.mark(both(circle(46, 20, 3) + circle(54, 9, 2.4) + circle(37, 24, 2.4)) + circle(0, 42, 4), darker(colour, .4))
    b.eye(9, 52, 6, pupil=.72), b.gloss(ellipse(0, -4, 36, 42), "#f0c868", puff=.4), b.gloss(ellipse(0, -4, 31, 37), shell, puff=.8)
    for x, y, r in [(0, -4, 12)] + [(*polar(22, t, 0, -4), 9.5) for t in range(0, 360, 60)]:
        b.gloss(polygon([polar(r, t + 30, x * .94, y * 1.08) for t in range(0, 360, 60)]), lighter(shell, .22), bevel=2, line=.4)


@figure
def top_shark(b, colour="#6888b8", stripes=None, saw=False):
    dark = darker(colour, .15)
    b.fur(path("M0 -50Q14 -56 20 -76Q6 -70 0 -64Q-6 -68 -14 -70Q-10 -54 0 -50Z") + both("M11 24Q32 14 40 -10Q24 -2 13 4ZM5 -22Q14 -28 16 -38Q9 -35 4 -33Z"), dark, puff=.4)
    if saw:
        b.real(both("".join(path(f"M2 {y}l7 1.5l-7 2.5Z") for y in range(56, 88, 5))), "#ffffff", puff=.3, line=.4), b.gloss(rect(-4, 48, 8, 44, 4), "#f0d8a8")
    body = even((0, -60), (4, -48), (11, -18), (18, 14), (17, 38), (10, 54), (0, 61))
    b.gloss(body, colour, puff=.75), b.tint(both(taper([(10, -18), (19, 14), (17, 44)], [2, 6, 4])), "#f0f8ff", 1.4)
    if stripes:
        b.mark(clipped(both("".join(taper([(0, y), (9, y - 1), (17, y - 6)], [4.6, 3.4, .6]) for y in range(-42, 34, 9))), body), stripes)
    b.carve(both(stroke("M10 30Q14 28 16 24M10 26Q14 24 16 20M10 22Q14 20 16 16", .9)), 1), ridge(b, -18, 14, 8, dark)
    b.eye(11.5, 43, 4.4, "#f0b010", slant=-30)


@figure
def top_ray(b, colour="#3848a8", spots="#c8f0ff"):
    b.fur(taper([(0, -20), (1, -46), (-1, -70)], [7, 3, 1]), darker(colour, .2))
    b.gloss(both(taper([(11, 36), (14, 48), (9, 56)], [9, 8, 4])), colour)
    b.gloss(both("M-1 43Q18 46 28 34Q52 28 68 -6Q44 4 30 -8Q18 -16 12 -30Q4 -26 -1 -30Z"), colour, puff=.3), b.bump(ellipse(0, 12, 15, 30), 4, 4)
    b.mark(both(taper([(7, 26), (26, 20), (50, 8)], [9, 8, 1]) + "".join(circle(x, y, r) for x, y, r in ((8, 8, 2.6), (18, 4, 2.2), (10, -6, 2.2), (28, 5, 1.7), (5, -16, 1.7)))), spots)
    b.eye(16, 37, 5, pupil=.72)


@figure
def top_whale(b, colour="#20283c", patches="#ffffff", humpback=False):
    b.gloss(both("M-1 -48Q18 -50 28 -70Q12 -72 -1 -63Z"), colour, puff=.4)
    b.gloss(both("M16 26Q38 20 48 -16Q42 -20 34 -4Q26 8 16 8Z" if humpback else "M16 28Q36 26 40 2Q34 -4 18 10Z"), patches if humpback else colour, puff=.45)
    body = even((0, -58), (5, -46), (15, -18), (23, 14), (22, 40), (14, 56), (0, 62))
    b.gloss(body, colour, puff=.8)
    if humpback:
        b.mark(both("".join(circle(x, y, 1.7) for x, y in ((4, 54), (9, 49), (4, 46), (13, 44), (8, 40), (10, 4), (6, -12), (14, 14)))), patches)
        b.carve(both(stroke("M3 58Q18 52 21 32", 1)) + both(ellipse(2, 28, 1.2, 3)), 1.2)
    else:
        b.mark(both(moved(ellipse(0, 0, 4.4, 10), 15, 32, 1, 8) + moved(ellipse(0, 0, 3.4, 13), 12, -18, 1, -18)), patches)
        b.mark(both(taper([(0, -4), (8, -2), (12, 6)], [9, 6, 1])), "#8c98b0"), b.carve(ellipse(0, 34, 2.4, 1.4), 1.4)
    ridge(b, -20, -4 if humpback else 16, 8, colour), b.eye(16, 46, 3.8, pupil=.72)


@figure
def top_crab(b, colour="#f05028", carries=None):
    b.fur(both(stroke("M24 -4L46 -10L58 0M22 -14L42 -26L54 -20M16 -22L30 -38L44 -38", 6.5)), darker(colour, .12), puff=.8)
    b.gloss(both(taper([(22, 10), (42, 16), (42, 30)], [10, 10, 11]) + path("M34 24Q14 36 20 58Q28 46 34 46Q36 54 32 62Q60 48 48 26Z")), colour, puff=.75)
    b.gloss(ellipse(0, 0, 35, 29), colour, puff=.65), b.eye(11, 28, 7.5, pupil=.7, slant=-14)
    if carries:
        b.draw(carries, 0, -12, .56)


@figure
def top_jellyfish(b, colour="#48d8ff", core="#fff060", crown=False):
    b.fur("".join(taper([(x, 14), (x * 1.15 + 5, -12), (x * 1.1 - 5, -38), (x * 1.25 + 3, -66 + abs(x) * .45)], [7, 6, 4, 1.4]) for x in (-30, -18, -6, 6, 18, 30)), lighter(colour, .4), material="gem", puff=.8)
    b.fur("".join(taper([(x, 14), (x - 4, -8), (x + 4, -26), (x, -44)], [11, 11, 8, 3]) for x in (-12, 0, 12)), core, material="gem", puff=.8)
    b.fur(path("M-42 14Q-46 62 0 63Q46 62 42 14Z") + "".join(circle(x, 14, 8.5) for x in range(-35, 36, 14)), colour, material="gem", puff=.7)
    if crown:
        b.eye(17, 24, 7, "#ffd020", slant=18), b.draw("crown", 0, 52, .4, turn=180)
    else:
        b.real(polygon([(5, 20), (-11, 42), (-1, 42), (-5, 58), (11, 36), (1, 36)]), core, material="light"), b.bead(22, 30, 4.6)


@figure
def top_dragon(b, colour="#f0b020", mane="#e02828"):
    """About five times as long as it is wide."""
    spine = [(math.sin(i * .46) * 9 * min(1, (26 - i) / 5), -150 + i * 10) for i in range(27)]
    b.mane("".join(moved(leaf(40, 15), *spine[1], 1, t) for t in (-38, 38, -18, 18, 0)), mane)
    for x, y in (spine[9], spine[20]):
        for side in (-1, 1):
            b.fur(taper([(x, y), (x + side * 24, y - 9), (x + side * 30, y + 8)], [14, 10, 8]), colour)
            b.real("".join(moved(leaf(13, 6), x + side * 30, y + 8, 1, 180 + t) for t in (-50, 0, 50)), "#fff6e0")
    body = taper(spine, [5 + 22 * min(1, i / 12) for i in range(27)])
    b.gloss(body, colour, puff=.8), b.carve(scales(body, 7, .9), .6)
    b.mane("".join(moved(leaf(17, 8), x, y) for x, y in spine[2:25]), mane, puff=.9)
    b.mane("".join(moved(leaf(38, 15), 0, 120, 1, t) for t in (-84, 84, -62, 62, -40, 40, -20, 20, 0)), mane)
    b.real(both(taper([(9, 152), (26, 152), (34, 138), (31, 124)], [2.6, 2.2, 1.6, .6])), "#fff6e0", line=.3)
    b.gloss(even((0, 102), (16, 108), (20, 124), (13, 140), (14, 154), (0, 161)), colour, puff=.7), b.paint(both(ellipse(6, 153, 2, 2.8)), "#5a1808")
    b.real(both(taper([(8, 114), (15, 96), (13, 76)], [6, 5, 1.4]) + taper([(14, 100), (23, 92), (26, 84)], [4, 3, 1])), "#fff0d0"), b.eye(11, 128, 6, "#f02818", slant=-28)
