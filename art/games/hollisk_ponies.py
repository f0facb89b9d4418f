"""Hollisk's ponies: side-on for the straights, head-on for the turn, with a jockey on each. They look to the right."""
from rig import *
from studio import *

# Colour and ink of each number; coat and mane of its horse
SILKS = (("#e02430", "#ffffff"), ("#ffffff", "#282430"), ("#1c64e0", "#ffffff"), ("#ffd020", "#282430"), ("#1c9a48", "#ffffff"), ("#2c2834", "#ffe040"))
COATS = (("#a05a2c", "#3c1c10"), ("#d0d4e0", "#7c84a0"), ("#c8702c", "#ffe0a0"), ("#f0c478", "#fff8e8"), ("#6c4028", "#201010"), ("#54505e", "#18141c"))
SKIN = "#ffd4ac"


def thigh(b, coat, far=False):
    b.fur(taper([(0, -8), (1, 8), (0, 24)], [21, 17, 11]), darker(coat, .22) if far else coat, puff=.8)


def shank(b, coat, mane, far=False):
    b.fur(taper([(0, 0), (0, 12), (1, 24)], [11, 9, 10]), darker(coat, .22) if far else coat, puff=.8)
    b.fur("M-6 20H7L11 32H-7Z", mane, puff=.5)


def horse_tail(b, mane):
    for points, w in (([(0, 0), (-22, -8), (-46, 10), (-60, 30)], 13), ([(0, 2), (-20, 0), (-38, 22), (-42, 42)], 12)):
        b.fur(taper(points, [w * .7, w, w, 0]), mane, puff=.7)


def barrel(b, coat, silk):
    b.fur(blob([(-50, -8), (-38, -25), (-8, -22), (22, -26), (42, -14), (44, 6), (28, 21), (0, 25), (-34, 22), (-50, 8)]), coat, puff=.55)
    b.tint(ellipse(-4, 18, 30, 9), lighter(coat, .4), 5)
    b.real("M-26 -24Q-4 -29 15 -25L20 6Q-4 13 -27 6Z", silk, puff=.25), b.metal(stroke("M-27 6Q-4 13 20 6", 3), line=.4)


def horse_head(b, coat, mane, wreath=False):
    b.fur(blob([(22, 16), (20, -12), (34, -40), (50, -58), (66, -48), (58, -22), (46, 8), (36, 20)]), coat, puff=.5)
    for i, (x, y) in enumerate(((40, -56), (32, -42), (26, -28), (22, -14), (18, 0))):
        b.fur(taper([(x + 8, y), (x - 10, y - 6), (x - 30, y + 8 - i)], [15, 14, 0]), mane, puff=.7, line=.5)
    b.fur(blob([(48, -60), (47, -76), (54, -84, 1), (62, -72), (62, -58)]), coat, puff=.6)
    b.fur(blob([(46, -52), (60, -66), (76, -60), (92, -44), (104, -34), (104, -20), (92, -14), (76, -22), (58, -30), (48, -40)]), coat, puff=.5)
    b.tint(ellipse(97, -26, 11, 11), "#ffd8c8", 3), b.fur(taper([(56, -66), (66, -66), (74, -56)], [12, 11, 0]), mane, puff=.7, line=.5)
    b.paint(ellipse(100, -29, 2.2, 3), "#4a2430"), b.carve(stroke("M92 -18Q98 -18 102 -23", 2), 1)
    b.bead(72, -49, 5.6, pair=False), b.real(stroke("M66 -28L78 -58M84 -22L92 -44", 3.6), "#e0304c", line=.4)
    if wreath:
        for i, (x, y) in enumerate(((18, -8), (26, 6), (36, 16), (48, 16), (56, 4), (60, -10))):
            b.fur("".join(moved(leaf(17, 10), x, y, 1, turn) for turn in (20, 140, 260)), "#2c9a3c", line=.4), b.fur(circle(x, y, 7), ("#ff5c94", "#ffffff", "#ffd030")[i % 3], line=.4)


def jockey(b, silk):
    b.real(taper([(-12, -32), (6, -27), (-2, -10)], [17, 14, 10]), "#ffffff", material="soft"), b.fur(taper([(-2, -11), (-7, 2), (2, 4)], [10, 9, 7]), "#282028")
    b.fur(taper([(-14, -35), (0, -48), (15, -53)], [21, 25, 21]), silk, puff=.6), b.fur(circle(29, -66, 14), SKIN, puff=.6)
    b.fur("M14 -67Q14 -84 31 -83Q45 -80 45 -67L54 -65Q54 -61 46 -61L16 -64Z", silk, puff=.5), b.metal(circle(30, -83, 3.5), line=.4)
    b.bead(36, -60, 3, pair=False), b.fur(taper([(13, -51), (22, -38), (38, -36)], [12, 10, 8]), silk, puff=.7), b.fur(circle(41, -36, 5.5), SKIN)


def front(b, coat, mane, silk):
    """Head-on, as it comes round the turn."""
    b.fur(ellipse(0, 4, 30, 30), coat, puff=.6), b.fur(circle(0, -56, 15), SKIN), b.fur(ellipse(0, -32, 22, 16), silk)
    b.fur("M-16 -58Q-16 -76 0 -76Q16 -76 16 -58L20 -55Q0 -62 -20 -55Z", silk, puff=.5), b.metal(circle(0, -76, 3.5), line=.4), b.bead(6, -50, 3)
    b.fur(both(blob([(10, -36), (13, -52), (20, -56, 1), (23, -40), (20, -30)])), coat), b.fur(even((0, -44), (16, -38), (19, -18), (14, 4), (15, 16), (0, 22)), coat, puff=.5)
    b.tint(ellipse(0, 12, 13, 9), "#ffd8c8", 3), b.fur(even((0, -50), (9, -42), (6, -24), (0, -18)), mane, puff=.7), b.bead(13, -18, 5.4)
    b.paint(both(ellipse(6, 10, 2, 3)), "#4a2430"), b.real(both(stroke("M17 -12L10 6", 3.4)) + stroke("M-13 2H13", 3.4), "#e0304c", line=.4)


def front_leg(b, coat, mane):
    b.fur(taper([(0, 0), (0, 18), (0, 34)], [16, 12, 12]), coat, puff=.8), b.fur("M-8 28H8L10 40H-10Z", mane, puff=.5)


LEGS = {"fore": (28, 12), "hind": (-34, 10)}


def pony(scale=1.5):
    """Rig "pony", in a skin for each number, and for the free and the leading horse."""
    looks = {str(i + 1): dict(silk=silk, coat=coat, mane=mane) for i, ((silk, _), (coat, mane)) in enumerate(zip(SILKS, COATS))}
    looks["free"] = dict(silk="#ffc828", coat="#ffffff", mane="#ffc040")
    looks["leader"] = dict(silk="#7a2a8a", coat="#f8ead0", mane="#c8843c", wreath=True)
    rig, coat, mane, silk = Rig("pony", scale, skins=looks), *COATS[0], SILKS[0][0]
    rig.part("side").part("tail", Fig(lambda b, mane: horse_tail(b.sub(-46, -8), mane), mane=mane), at=(-46, -8), on="side")
    for far in (True, False):
        if not far:
            rig.part("body", Fig(barrel, coat=coat, silk=silk), at=(0, 0), on="side").part("cloth", at=(-3, -8), on="body")
        for name, (x, y) in LEGS.items():
            x += 9 * far
            part = name + ("_far" if far else "")
            rig.part(part, Fig(lambda b, coat, x=x, y=y, far=far: thigh(b.sub(x, y), coat, far), coat=coat), at=(x, y), on="side")
            rig.part(part + "_low", Fig(lambda b, coat, mane, x=x, y=y, far=far: shank(b.sub(x, y + 20), coat, mane, far), coat=coat, mane=mane), at=(x, y + 20), on=part)
    rig.part("head", Fig(horse_head, coat=coat, mane=mane), at=(32, 0), on="body").part("jockey", Fig(jockey, silk=silk), at=(-6, -26), on="body")
    rig.part("front")
    for side in (-1, 1):
        rig.part("left" if side < 0 else "right", Fig(lambda b, coat, mane, x=12 * side: front_leg(b.sub(x, 18), coat, mane), coat=coat, mane=mane), at=(12 * side, 18), on="front")
    rig.part("chest", Fig(front, coat=coat, mane=mane, silk=silk), at=(0, 20), on="front")

    def side(width=1, tilt=0):
        return hold("side", "scale", (width, 1)) + hold("side", "angles", tilt) + hold("front", "scale", (0, 0))

    def head_on(tilt=0, width=1):
        return (hold("side", "scale", (0, 0)) + hold("front", "scale", (width, 1)) + hold("front", "angles", tilt) + wave("chest", "at", (0, 4), 0, 2) + wave("chest", "angles", 4) +
                wave("left", "at", (0, 9)) + wave("right", "at", (0, -9)))

    def stride(by=1.0, low=30):
        moves = wave("body", "angles", 3.5 * by, .1) + wave("body", "at", (0, 4 * by), .3) + wave("head", "angles", -6 * by, .2) + wave("jockey", "at", (0, 3 * by), .45) + sway("tail", by=9)
        for part, lag in (("fore", 0), ("fore_far", .14), ("hind", .52), ("hind_far", .66)):
            moves += wave(part, "angles", 33 * by, lag) + wave(part + "_low", "angles", low * by, lag + .22) + hold(part + "_low", "angles", -low * by * .7)
        return moves

    rest = breathe("body", "head") + sway("tail", by=10)
    steps = stride(.42, 24)
    for name, length, moves in (("Idle", 2.2, side() + rest), ("Walk", 1.1, side() + steps), ("Ready", .7, side() + wave("body", "at", (0, 2)) + wave("head", "angles", 5) + wave("fore", "angles", 9) + sway("tail", by=16)),
                                ("Run", .42, side() + stride()), ("Turn_Start", .42, side(.92, -16) + stride()), ("Turn_Medium1", .42, side(.66, -26) + stride()), ("Turn_Medium2", .42, head_on(8, .95)),
                                ("Turn_Medium3", .42, head_on()), ("Turn_Medium4", .42, head_on(-10, .95)), ("Turn_End", .42, side(-.8, 20) + stride()), ("Sprint", .42, side(-1) + stride(1.1))):
        rig.state(name, length, moves)
    return rig


def whole(b, coat="#f8ead0", mane="#c8843c", silk="#7a2a8a", wreath=True, rider=False):
    """One that stands."""
    horse_tail(b.sub(-46, -8), mane)
    for far in (True, False):
        if not far:
            barrel(b, coat, silk)
        for x, y in LEGS.values():
            thigh(b.sub(x + 9 * far, y), coat, far), shank(b.sub(x + 9 * far, y + 20), coat, mane, far)
    horse_head(b, coat, mane, wreath)


def hero(b):
    """The pony in its wreath, from near by."""
    horse_head(b.sub(-62, 34, 1.25), "#f8ead0", "#c8843c", True)


def ponies(album):
    pony().add_to(album, density=1.25)
