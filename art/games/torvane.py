"""Torvane: a marble temple on a cliff at noon, and a ram with a crest who opens jars with his head."""
import synth
from band import effect
from rig import *
from studio import *

look = Look(("#e8eef0", "#b8502a"), metal="marble", ornament="meander", letters="carved", accent="gold")
album = Album("torvane", look)
MARBLE, CLAY, WOOL, SEA, VINE, STORM = "#eef2f0", "#c8582c", "#fff4dc", "#2c7cc8", "#5ca838", "#2c50b8"


# --- the ram

def crest(b, colour="#e02c20", reach=1.0):
    """Of hair, from ear to ear."""
    b.real("".join(moved(taper([(0, -30), (0, -58 * reach), (0, -78 * reach + abs(t) / 9)], [5, 12, 9]), 0, -14, 1, t) for t in range(-64, 65, 8)), colour, material="soft", puff=.6, line=.4, texture="fur")
    b.metal(stroke("M-34 -36Q0 -72 34 -36", 7), line=.5)


def horns(b, colour="#e0b070"):
    curl = [(12, -26), (38, -42), (64, -26), (68, 4), (50, 22), (32, 12), (36, -6), (48, -4)]
    b.gloss(both(taper(curl, [22, 24, 22, 19, 15, 11, 7, 2])), colour, puff=.85, line=.9)
    b.carve(both(stroke("M24 -46L30 -24M40 -52L40 -30M56 -46L50 -26M70 -32L56 -20M78 -12L60 -8M78 8L60 4M66 22L54 10M50 30L46 16", 2.2)), 1.5)


def ram(b, helmet=True):
    if helmet:
        crest(b)
    b.fur("".join(circle(x, y, r) for x, y, r in ((-26, -20, 15), (26, -20, 15), (-28, 2, 13), (28, 2, 13), (-20, 20, 11), (20, 20, 11), (0, -30, 18))), WOOL, "#e8c890", puff=.7, texture="fur")
    b.fur(both(moved(leaf(34, 17), 24, 4, 1, 118)), "#d8a878", puff=.5), b.tint(both(moved(leaf(24, 9), 27, 6, 1, 118)), "#ff9c90", 1.6)
    b.fur(even((0, -24), (20, -20), (25, 2), (17, 30), (13, 46), (0, 52)), "#e8c8a0", puff=.55, line=.9), b.tint(ellipse(0, 38, 13, 12), "#fff8ec", 3)
    horns(b)
    b.eye(13, 1, 7.6, "#c06018", slant=12, pupil=.6), b.paint(both(taper([(4, -8), (13, -10), (24, -5)], [3, 6, 2])), "#8c5c34")
    b.real(both("M1 34Q8 30 10 36Q6 42 1 40Z"), "#6c3428", puff=.5), b.smile(43, 15, 7)
    if helmet:
        b.metal("M-30 -22Q-32 -58 0 -60Q32 -58 30 -22Q20 -30 9 -20L5 16Q0 22 -5 16L-9 -20Q-20 -30 -30 -22Z", line=.9), b.carve(both(stroke("M27 -30Q18 -36 8 -27", 2)), 1.2), b.jewel(circle(0, -40, 5), "#e02c20")
    else:
        b.fur("".join(circle(x, -24 - y, 9) for x, y in ((-12, 0), (0, 4), (12, 0), (-6, 10), (6, 10))), WOOL, puff=.8, texture="fur")


def plume_ram(b):
    b.draw(ram)


# --- the two ladies

def ivy(b, x, y, size=12, turn=0, colour=VINE):
    b.sub(x, y, size / 12, turn).real("M0 -13L4 -6L12 -8L8 1L13 8L4 7L0 13L-4 7L-13 8L-8 1L-12 -8L-4 -6Z", colour, puff=.5, line=.5)


def doe(b):
    b.fur(both(moved(leaf(46, 26), 22, -22, 1, 62)), "#c8803c", puff=.4), b.tint(both(moved(leaf(34, 14), 26, -20, 1, 62)), "#ffc0a8", 2)
    b.gloss(both(taper([(30, -8), (40, 18), (34, 46)], [18, 18, 5])) + ellipse(0, -30, 34, 24), "#a8542c", puff=.6)
    b.fur(even((0, -42), (26, -36), (33, -8), (22, 18), (14, 38), (0, 43)), "#e0a05c", puff=.55, line=.9), b.tint(ellipse(0, 24, 15, 17), "#fff6e4", 3)
    b.paint("".join(circle(x, y, 2.2) for x, y in ((-8, -22), (8, -22), (0, -15))), "#fff0d8")
    b.bead(16, -4, 9.4), b.paint(both(taper([(10, -13), (18, -16), (29, -11), (33, -15)], [1, 3.4, 3, 1])), "#5c2c14"), b.tint(both(ellipse(22, 13, 7, 5)), "#ff7c6c", 2.4)
    b.real(even((0, 18), (8, 19), (6, 26), (0, 29)), "#6c2c20", puff=.6), b.paint(stroke("M-7 33Q0 38 7 33", 2.2), "#a84030")
    for t in range(-75, 76, 25):
        ivy(b, *polar(44, t * .82, 0, 2), 14, t, VINE if t % 2 else "#88c848")
    for side in (-1, 1):
        b.jewel("".join(circle(side * x, y, 5.6) for x, y in ((32, -30), (41, -25), (37, -16), (28, -21), (36, -36))), "#9c3ce0")


def owl_head(b):
    crest(b, "#2c70f0", .9)
    b.fur(both(moved(leaf(34, 20), 24, -26, 1, 30)), "#8c94b8"), b.fur(even((0, -40), (34, -34), (46, -6), (38, 24), (18, 40), (0, 43)), "#a8b0d0", puff=.6, line=.9, texture="fur")
    b.fur(both(circle(19, -3, 22)), "#ffffff", puff=.25), b.eye(19, -3, 14, "#ffb010", pupil=.58), b.real("M-8 4Q0 -4 8 4L0 24Z", "#f0a018", puff=.7)
    b.metal("M-44 -16Q-44 -54 0 -56Q44 -54 44 -16Q24 -30 6 -18L0 -4L-6 -18Q-24 -30 -44 -16Z", line=.9), b.carve(both(stroke("M40 -24Q22 -36 6 -25", 2)), 1.2), b.jewel(circle(0, -38, 5.5), "#28a8ff")


def gown(b, colour, trim):
    b.real(both(ellipse(12, 108, 12, 6)), "#c88c38", puff=.7)
    b.fur(even((0, -8), (20, -4), (23, 22), (25, 44), (32, 80), (37, 106), (20, 110), (0, 108)), colour, puff=.5, line=.9, texture="cloth")
    b.carve(both("".join(stroke(f"M{x} 40Q{x * 1.2} 76 {x * 1.5} 107", 1.8) for x in (3, 9, 15, 21))), 1.1), b.carve(both(stroke("M17 0Q14 22 4 32", 1.8)), .9)
    b.metal(stroke("M-24 36Q0 43 24 36M-36 101Q0 110 36 101", 5), line=.4), b.real(both("M2 -8L20 -5L6 12Z"), trim, puff=.4), b.metal(both(circle(18, -2, 5)))


def bare_arm(b, side=1, skin="#e0a05c", holds=None, at=(0, 44), size=.6, turn=0):
    b = b.sub(side * 20, 3, turn=-side * 14)
    if holds:
        b.sub(*at, turn=turn).draw(holds, 0, 0, size)
    b.fur(taper([(0, 0), (0, 20), (0, 42)], [14, 12, 10]) + circle(0, 44, 7.5), skin, puff=.8), b.metal(stroke("M-6 32H6M-8 12H8", 4), line=.4)


def spear(b):
    b.gloss(rect(-3, -130, 6, 230, 3), "#a8642c"), b.metal("M0 -176L12 -142L0 -124L-12 -142Z", chisel=5), b.real(both("M2 -124L16 -108L2 -112Z"), "#2c70f0", puff=.4)


def lady(name, head, colour, trim, skin, left, right, scale=1.3):
    rig = Rig(name, scale=scale)
    rig.part("left", Fig(bare_arm, side=-1, skin=skin, **left), at=(-20, 3), on="body").part("body", Fig(gown, colour=colour, trim=trim), at=(0, 108)).part("right", Fig(bare_arm, skin=skin, **right), at=(20, 3), on="body")
    rig.part("head", lambda b: b.draw(head, 0, -38, .74), at=(0, -8), on="body")
    rig.state("Rest", 3, breathe("body", "head") + wave("left", "angles", 4, .1) + wave("right", "angles", 4, .2))
    rig.state("Dance", 1.2, keys("body", "at", (0, (0, 0)), (.25, (0, 10), "OutQuad"), (.5, (0, 0), "InQuad"), (.75, (0, 10), "OutQuad"), (1, (0, 0), "InQuad")) + wave("body", "angles", 5) + wave("head", "angles", 9, .2) +
              keys("left", "angles", (0, 0), (.5, -40, "InOutSine"), (1, 0, "InOutSine")) + wave("right", "angles", 8, .3))
    rig.add_to(album)


# --- the ram, whole

def kopis(b, grip):
    b.metal("M-6 20Q-12 -18 -2 -40Q2 -58 16 -72Q22 -44 16 -22Q10 -2 7 20Z", "silver", chisel=6), b.metal(rect(-15, 18, 30, 8, 4)), b.real(rect(-5.5, 25, 11, 27, 4), grip), b.metal(circle(0, 56, 7))


def cuirass(b):
    b.real(both("M14 -2Q52 20 46 96Q26 92 8 96Z"), "#d03024", material="soft", puff=.35, texture="cloth"), b.carve(both(stroke("M30 20Q40 60 34 92M22 20Q28 60 24 92", 1.8)), 1)
    b.real("".join(moved(rect(-5, 0, 10, 34, 3), x, 40, 1, -x / 2) for x in range(-24, 25, 8)), "#8c4820", material="soft", puff=.5, line=.6), b.metal("".join(circle(x * 1.25, 66 - abs(x) / 12, 2.6) for x in range(-24, 25, 8)), line=.3)
    b.metal(even((0, -8), (27, -6), (30, 16), (25, 42), (0, 48)), line=.9), b.carve(both(stroke("M3 16Q14 22 25 12M4 28Q10 32 20 28", 2)) + stroke("M0 2V44", 1.8), 1.3), b.real(stroke("M-25 41Q0 50 25 41", 7), "#8c2c18")


def greave(b, side=1):
    b = b.sub(side * 13, 64)
    b.fur(taper([(0, 0), (0, 16), (0, 30)], [17, 15, 12]), WOOL, puff=.8, texture="fur"), b.metal(taper([(0, 12), (0, 34)], [16, 13])), b.real(f"M{-side * 8} 34H{side * 9}L{side * 14} 47H{-side * 9}Z", "#4c3428", puff=.6)


def fist(b, side=1, holds=None):
    b = b.sub(side * 28, 2)
    b.fur(taper([(0, 0), (side * 4, 20), (side * 3, 38)], [21, 19, 14]), WOOL, puff=.8, texture="fur"), b.metal(stroke(f"M{side * 3 - 8} 30H{side * 3 + 8}", 7), line=.5), b.real(circle(side * 3, 43, 9.5), "#4c3428", puff=.8)
    if holds:
        b.draw(holds, side * 8, 40, .62)


def hoplon(b, colour="#b8301c"):
    b.metal(circle(0, 0, 58), "gold"), b.carve(hoop(0, 0, 50, 3), 1.4), b.real(circle(0, 0, 45), colour, puff=.35)
    b.metal(around(0, 0, 16, path("M-5 -14L0 -39L5 -14Z")) + circle(0, 0, 16), line=.6), b.metal("".join(circle(*polar(52, t), 3) for t in range(0, 360, 30)), "bronze", line=.3)


def short_sword(b):
    b.sub(0, 6, 1, turn=150).draw(kopis, 0, -34, grip="#8c2c18")


hero = Rig("ram", scale=1.1)
hero.part("left_leg", Fig(greave, side=-1), at=(-13, 64), on="body").part("right_leg", greave, at=(13, 64), on="body").part("body", cuirass, at=(0, 64)).part("right", Fig(fist, holds=short_sword), at=(28, 4), on="body")
hero.part("left", Fig(fist, side=-1, holds=hoplon), at=(-28, 4), on="body").part("head", lambda b: b.draw(ram, 0, -42, .86), at=(0, -6), on="body")
hero.state("Rest", 2.8, breathe("body", "head") + wave("left", "angles", 3, .1) + wave("right", "angles", 4, .2))
hero.state("Cheer", 1, keys("right", "angles", (0, 0), (.25, 132, "OutBack"), (.8, 126), (1, 0, "InOutSine")) + hop("body", 22) + keys("head", "angles", (0, 0), (.3, -8, "OutQuad"), (.7, 6), (1, 0)), loops=False)
hero.state("Charge", .36, walk(("left_leg", "right_leg"), ("left", "right"), "body", 34) + hold("head", "angles", -20))
hero.state("Knock", .55, keys("body", "angles", (0, 0), (.3, 16, "OutQuad"), (.5, -24, "InQuad"), (1, 0, "OutQuad")) + keys("head", "angles", (0, -10), (.3, 14, "OutQuad"), (.5, -34, "InQuad"), (1, -10, "OutQuad")) +
           keys("body", "at", (0, (0, 0)), (.3, (-20, 4), "OutQuad"), (.5, (30, 0), "InQuad"), (1, (0, 0), "OutQuad")) + keys("right", "angles", (0, 20), (.5, -50), (1, 20)), loops=False)
hero.add_to(album)


# --- his things

def feast(b):
    b.gloss("M-62 22H62Q50 54 18 56V62H-18V56Q-50 54 -62 22Z", CLAY, puff=.5), b.carve(stroke("M-50 34H50", 2), 1.2)
    b.gloss(blob([(-52, 18), (-46, -6), (-18, -16), (6, -4), (8, 18)]), "#d88c38", puff=.7), b.carve(stroke("M-38 -4L-30 10M-24 -8L-16 8M-10 -6L-4 10", 3), 1.6)
    b.real("M6 20L12 -22L56 2V20Z", "#ffdc60", puff=.3), b.paint(circle(28, 8, 5) + circle(42, 10, 3.6) + circle(20, -4, 3.4), "#d89c20")
    b.draw("grapes", -4, -28, .62), b.gloss(ellipse(36, -18, 9, 11), "#5c8c30"), b.gloss(ellipse(50, -10, 9, 10), "#48742c")


def wreath(b):
    b.real(both("M2 46Q16 34 24 52Q18 66 4 54Z") + both(taper([(3, 52), (14, 64), (16, 76)], [5, 9, 10])), "#d03024")
    for t in range(24, 172, 18):
        for side, out in ((1, 26), (-1, -30)):
            b.metal(both(moved(leaf(29, 14), *polar(43, t), 1, t + 180 + 62 * (1 if side > 0 else 0) + (118 if side < 0 else 0))), line=.6)
    b.real("".join(circle(side * polar(43, t)[0], polar(43, t)[1], 4) for t in (42, 78, 114) for side in (-1, 1)), "#e83c28", puff=.9, line=.4), b.metal(circle(0, 46, 8))


def knives(b):
    b.sub(-4, 4, .95, turn=-42, flip=True).draw(kopis, grip="#3058c8"), b.sub(4, 4, .95, turn=42).draw(kopis, grip="#c83020")


def baton(b):
    """A staff with a cone, in ivy and ribbon."""
    b = b.sub(turn=42)
    b.gloss(rect(-7, -34, 14, 92, 6), "#b87838"), b.gloss(even((0, -76), (13, -66), (18, -46), (11, -30), (0, -26)), "#c87c30", puff=.7), b.carve(clipped(stroke("M-24 -66L24 -34M-24 -52L24 -20M-24 -80L24 -48M24 -66L-24 -34M24 -52L-24 -20M24 -80L-24 -48", 1.8), even((0, -76), (13, -66), (18, -46), (11, -30), (0, -26))), 1.6)
    b.real(taper([(-12, -16), (11, -2), (-11, 14), (12, 30), (-10, 44)], [9, 9, 9, 9, 4]), "#9040d8", material="soft")
    for x, y, t in ((-20, -22, -30), (20, -20, 30), (-18, 18, -20), (19, 36, 20)):
        ivy(b, x, y, 17, t)


def drachma(b, metal):
    b.metal(blob([(0, -34), (25, -25), (35, 0), (24, 26), (0, 34), (-26, 24), (-34, 0), (-24, -27)]), metal), b.carve(hoop(0, 0, 27, 2), 1)


def gold_coins(b):
    for x, y, s in ((-30, 22, .9), (30, 24, .9), (0, -18, 1.1)):
        b.sub(x, y, s).draw(drachma, metal="gold"), b.sub(x, y, s).carve(stroke("M6 -2A6 6 0 1 1 -2 -7A13 13 0 0 1 12 8A17 17 0 0 1 -14 12", 3.4), 2)


def silver_coins(b):
    for x, y, s in ((-34, 0, .84), (34, 0, .84), (0, 6, 1.12)):
        b.sub(x, y, s).draw(drachma, metal="silver"), b.sub(x, y, s).carve(hoop(-7, -5, 5.4, 3) + hoop(7, -5, 5.4, 3) + path("M-3 3H3L0 11Z"), 2)


def jar(b, colour="#1c60d0", band="#ffffff", cracked=False):
    b.gloss(both(stroke("M14 -46Q50 -54 40 -12", 8)), darker(colour, .15), puff=.8)
    b.gloss(even((0, -50), (13, -48), (15, -32), (41, -8), (39, 20), (18, 50), (14, 58), (0, 60)), colour, puff=.7, line=.9), b.metal(rect(-20, -62, 40, 13, 5)), b.metal(rect(-19, 56, 38, 10, 4))
    body = even((0, -50), (13, -48), (15, -32), (41, -8), (39, 20), (18, 50), (14, 58), (0, 60))
    b.paint(clipped(stroke("M-50 -10H50M-50 22H50", 4), body), band), b.paint(clipped(stroke("M-46 12V-2H-34V6H-40M-22 12V-2H-10V6H-16M2 12V-2H14V6H8M26 12V-2H38V6H32", 3.2), body), band)
    if cracked:
        b.carve(stroke("M-4 -30L6 -14L-8 0L8 16L-4 34", 3), 2.4), b.paint(stroke("M-4 -30L6 -14L-8 0L8 16L-4 34", 1.6), "#ffe070", "light")


def shard(b):
    b.gloss("M-20 -12L6 -20L20 2L4 18L-16 10Z", CLAY, puff=.3), b.carve(stroke("M-12 -2L12 -8", 2.4), 1)


def lightning(b):
    b.jewel("M10 -150L-22 -40L2 -46L-18 40L6 34L-12 150L30 10L8 16L28 -66L4 -60L34 -150Z", "#a8d0ff", line=.4), b.paint("M14 -146L-14 -48L8 -54L-10 32L12 26L0 104L22 18L2 24L20 -60L-2 -54L26 -146Z", "#ffffff", "light")


# --- the cliff

def column(b, colour=MARBLE):
    b.real(rect(-17, -60, 34, 120, 2), colour, material="matt", puff=.7), b.carve("".join(stroke(f"M{x} -52V54", 2) for x in (-10, -3.4, 3.4, 10)), 1.4)
    b.real(rect(-25, -70, 50, 9, 2) + path("M-24 -61H24L16 -50H-16Z") + rect(-23, 56, 46, 10, 2), lighter(colour, .1), material="matt", puff=.4)


def temple(b, colour=MARBLE, roof=CLAY):
    b.real("M-96 -34L0 -78L96 -34Z", roof, material="matt", puff=.2), b.real("M-78 -36L0 -70L78 -36Z", lighter(colour, .1), material="matt", puff=.1), b.real(circle(0, -48, 8), "#f0c050")
    b.real(rect(-80, -22, 160, 62, 0), darker(colour, .45), material="matt", puff=.05)
    for x in range(-78, 79, 26):
        b.real(rect(x - 6, -24, 12, 64, 1), colour, material="matt", puff=.7)
    b.real(rect(-94, -36, 188, 13, 1) + rect(-92, 38, 184, 9) + rect(-100, 46, 200, 9), colour, material="matt", puff=.2)


def cypress(b, colour="#2c6c40"):
    b.real(rect(-3, 40, 6, 20), "#6c4828"), b.fur(even((0, -64), (9, -40), (15, 0), (13, 34), (0, 50)), colour, puff=.7, texture="fur")


def olive(b):
    b.draw("tree", colour="#8ca868", bark="#7c6048")


def cliff(g, leaves=True):
    g.sky(430, .3, sun=(1120, 84)).range("hills", 420, 60, "#6c9cc0", .55).water(424, "#1c78c8", 1, .35)
    g.range("mesas", 560, 210, "#e8e0cc", .3, mist=.1)
    return g


def noon(g):
    cliff(g).put(temple, 222, 428, 190, .06).put(cypress, 96, 440, 150, .12).put(cypress, 352, 446, 110, .18).put(temple, 1236, 436, 120, .22).put(cypress, 1342, 446, 130, .12).put(cypress, 1142, 446, 70, .24)
    g.plain(556, "#fff6e0", 0, 6, .03).put(olive, 76, 642, 230).put(olive, 1380, 640, 250).put(Fig("rock", colour="#f4ecdc"), 236, 616, 54).put(Fig("rock", colour="#f4ecdc"), 1226, 618, 66)
    return g


def vineyard(g):
    g.stops = ["#ff9c50", "#ffc878", "#ffeeb0"]
    g.sky(430, .3, sun=(300, 190)).glow(300, 190, 420, "#fff0a0", .7).range("hills", 420, 110, "#a8b048", .5).range("hills", 470, 110, "#78a838", .28).terraces(430, "#6cb03c")
    g.put(temple, 1200, 430, 130, .2).pair(Fig(column, colour="#fff0d8"), 150, 656, 560)
    return g.foliage("#5cb030", 190, 0, 60, .8).pair(Fig("grapes"), 260, 40, 150, hangs=True).pair(Fig("grapes", flip=True), 60, 90, 130, hangs=True).specks(70, "#fff0a0", (200, 640), (1, 4))


def bolt(x, y, seed):
    points, g = [(x, y)], np.random.default_rng(seed)
    while points[-1][1] < 430:
        points.append((points[-1][0] + g.uniform(-34, 34), points[-1][1] + g.uniform(24, 46)))
    return "M" + "L".join(f"{a:.0f} {b:.0f}" for a, b in points)


def tempest(g):
    g.stops = ["#101c58", "#2c4ca8", "#7c9cf0"]
    g.sky(430, .9).range("hills", 420, 60, "#2c4480", .5).water(424, "#1c3c90", 1.4, .4).range("mesas", 560, 200, "#8c9cd0", .3, mist=.1)
    for x, seed in ((300, 3), (1130, 8), (1300, 11)):
        light = pixels(g.canvas().flat(line(bolt(x, -10, seed), 5, "#fff")))[..., 3]
        g.brighten("#ffffff", light).glow(x, 200, 260, "#a0c0ff", .5)
    g.put(temple, 222, 428, 190, .1).put(temple, 1236, 436, 120, .25).pair(Fig(column, colour="#dce4ff"), 60, 660, 620)
    return g.plain(566, "#a8b4e0", .02, 6, .04).specks(60, "#d0e0ff", (60, 640), (1, 3))


album.ground("bg_main", noon, "noon", tint=0)
album.ground("bg_vines", vineyard, "sunset", tint=0)
album.ground("bg_athena", tempest, "night", tint=0)
album.reels(5, 3, cell=(150, 140), back="#fffaf0", light=None)
album.symbols([tile(ram, "#e8702c", "shield"), tile("lion", "#2c8cd8", "shield"), feast, wreath, hoplon, knives, Fig("bow", colour="#7c4c9c"), baton, gold_coins, silver_coins,
               labelled(jar, "BONUS", "blue"), bare(Fig(jar, colour="#d8401c", band="#2c1410", cracked=True), "#ff7030"), tile(doe, "#58b038", "square", "WILD"), tile(owl_head, "#3858d0", "square", "WILD")])
album.add("tall_vines", frames.plate, look, 150, 420, "#58a838")
album.add("tall_athena", frames.plate, look, 150, 420, "#3058d0")
lady("vines", doe, "#e8ffd8", VINE, "#e0a05c", dict(holds=Fig("grapes"), at=(0, 62), size=.5), dict(holds=baton, at=(4, 40), size=.7, turn=-8))
lady("athena", owl_head, "#f4f8ff", STORM, "#b8c0dc", dict(holds=Fig(hoplon, colour=STORM), at=(0, 44), size=.5), dict(holds=spear, at=(2, 44), size=.62, turn=24))
album.figure("shard", shard, 48)
album.figure("bolt", lightning, 96, 300)
album.figure("leaf", lambda b: ivy(b, 0, 0, 50), 44)
album.word("name", "Torvane", 56, arch=6)
album.word("word_wild", "WILD", 54)
album.word("word_choose", "CHOOSE YOUR WILD", 62)
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.panel("sheet", 1120, 556)
album.entrance("43_Torvane", "Torvane", ram, company=[doe, owl_head])


# --- sounds

TREMOLO = ("5:.25 5:.25 5:.25 5:.25 7:.5 8:.5 7:.5 5:.5 7:1 8:.25 8:.25 8:.25 8:.25 9:.5 8:.5 7:1 5:1 7:.25 7:.25 7:.25 7:.25 8:.5 7:.5 5:.5 4:.5 3:1 4:.5 5:.5 4:.5 3:.5 5:2 "
           "10:.25 10:.25 10:.25 10:.25 9:.5 8:.5 9:.5 8:.5 7:1 8:.25 8:.25 8:.25 8:.25 7:.5 5:.5 7:1 8:1 9:.5 8:.5 7:.5 5:.5 7:.5 5:.5 4:.5 3:.5 5:1 4:.5 3:.5 5:2")
band = Band("E", "hill", "pluck", 102, TREMOLO)
vines, athena = band.varied(lead="flute", scale="isle", bpm=88, seed=5, tune=None), band.varied(lead="horns", scale="dusk", beat="war", bpm=132, seed=9, tune=None)
album.sounds({"music": "music", "button": "button", "max_bet": "bet_up", "spin": "spin", "reel_stop": "reel_stop", "red_stop": "alarm", "charge": "fanfare", "blue_win": "multiply", "god_in": "change", "god_back": "trigger", "select": "tick",
              "all_lines": "win_medium"}, band)
album.sound("music_vines", vines.song, 16, stereo=True)
album.sound("music_athena", athena.song, 16, 1.5, stereo=True)
album.sounds({"vines_solo": "reveal", "vines_move": "fly"}, vines)
album.sounds({"athena_solo": "thunder"}, athena)
album.sound("knock", lambda: effect(1.1, (synth.drum(52, .8), 0, 1), (synth.crack(.2, 1100), .01, .8), *[(synth.crack(.08, 2600), .06 + i * .045, .4) for i in range(7)], level=-15))
for i, notes in enumerate(((3, 5, 7), (5, 7, 8, 10))):
    album.sound(f"wild_{i + 1}", band.jingle, notes, .07, "bell", 0, 80)
album.sound("hero_line", band.jingle, (0, 0, 3, 5, 7, 5, 7, 10), .1, "horns", 12, 60, True)
album.sound("lion_line", band.jingle, (0, 3, 2, 0, 3, 5), .12, "horns", 6, 70)
