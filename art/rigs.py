"""A fish and a character that the engine's tests play, and that show how a rig is made."""
from rig import *
from studio import *

album = Album("../src/engine/motion/test_assets/figures")


def koi_body(b, colour="#f4501a"):
    b.gloss(blob([(74, 0), (64, -17), (36, -26), (0, -24), (-34, -14), (-62, -6), (-66, 0), (-62, 6), (-34, 14), (0, 24), (36, 26), (64, 17)]),
            "#fffaf0", "#f0d8c0", puff=.7)
    b.mark(blob([(62, -8), (46, -17), (34, -4), (42, 12), (60, 9)]) + blob([(20, -26), (-8, -26), (-18, -4), (0, 10), (22, -2)]) +
           blob([(-28, 2), (-36, -14), (-54, -6), (-50, 10), (-30, 16)]), colour)
    b.carve(clipped(scales(rect(-64, -26, 96, 52), 9, 1), ellipse(-14, 0, 50, 24)), .35)
    b.fur(blob([(24, 0), (4, -4), (-26, 0), (4, 4)]), lighter(colour, .4), puff=.6)
    for side in (-1, 1):
        b.bead(56, 15 * side, 4.2, pair=False)


def koi_fin(b, side, colour="#f4501a"):
    fin = blob([(40, 18 * side), (34, 40 * side), (12, 56 * side), (6, 42 * side), (22, 20 * side)])
    b.fur(fin, lighter(colour, .45), puff=.3)
    b.carve("".join(line(f"M34 {20 * side}L{x} {y * side}", 1, "#000") for x, y in ((28, 44), (16, 51), (11, 40))), .5)


def koi_tail(b, colour="#f4501a"):
    b.fur(blob([(-52, -5), (-78, -16), (-116, -32), (-108, -12), (-96, 0), (-108, 12), (-116, 32), (-78, 16), (-52, 5)]), lighter(colour, .45), puff=.3)
    b.carve("".join(line(f"M-62 {y / 8}L-106 {y}", 1, "#000") for y in (-24, -13, 13, 24)), .5)


koi = Rig("koi", skins={"blue": dict(colour="#2a6af0")})
koi.part("left_fin", Fig(koi_fin, side=-1), at=(32, -20), on="body")
koi.part("right_fin", Fig(koi_fin, side=1), at=(32, 20), on="body")
koi.part("tail", koi_tail, at=(-58, 0), on="body", joints=5)
koi.part("body", koi_body, at=(30, 0), joints=8)
koi.part("mouth", at=(74, 0), on="body")
koi.state("swim", 1.2, swim("body", "tail", ("left_fin", "right_fin")))
koi.state("caught", .8, swim("body", "tail", ("left_fin", "right_fin"), by=2, cycles=2) + pop("body", 1.15), loops=False, events={.5: "splash"})
koi.add_to(album)

FUR, COAT = "#c8823c", "#d0202c"


def bear_leg(b, x):
    b.fur(rect(x - 11, -40, 22, 36, 11) + ellipse(x * 1.15, -8, 15, 9), darker(FUR, .12), puff=.7)


def bear_body(b):
    b.fur(even((0, -92), (22, -86), (33, -58), (31, -32), (0, -24)), COAT, puff=.6)
    b.metal(rect(-32, -50, 64, 9, 4) + circle(0, -45, 8))
    b.metal(circle(0, -64, 3) + circle(0, -75, 3))


def bear_arm(b, side):
    b.fur(circle(43 * side, -48, 9.5), FUR, puff=.7)
    b.fur(taper([(24 * side, -79), (35 * side, -68), (40 * side, -57)], [18, 20, 21]), COAT, puff=.7)


def bear_ear(b, x):
    b.fur(circle(x, -146, 13), FUR, puff=.6)
    b.mark(circle(x, -146, 6.5), "#f0b090")


def bear_head(b):
    b.fur(even((0, -152), (26, -145), (39, -118), (30, -92), (0, -84)), FUR, puff=.55)
    b.tint(both(circle(27, -106, 6)), "#ff8070")
    b.fur(ellipse(0, -103, 17, 13), "#ffe8c4", puff=.5)
    b.real(ellipse(0, -110, 6, 4.2), "#301410")
    b.smile(-102, 15)


def bear_eyes(b, shut=False):
    if shut:
        b.real(both(stroke("M11 -121Q16 -126 21 -121", 2.6)), "#301410", line=0)
    else:
        b.bead(16, -122, 4.8)


bear = Rig("bear")
bear.part("feet")
for part, side in (("left", -1), ("right", 1)):
    bear.part(part + "_leg", Fig(bear_leg, x=14 * side), at=(14 * side, -32), on="feet")
for part, side in (("left", -1), ("right", 1)):
    bear.part(part + "_arm", Fig(bear_arm, side=side), at=(24 * side, -79), on="body")
bear.part("body", bear_body, at=(0, -30), on="feet")
for part, side in (("left", -1), ("right", 1)):
    bear.part(part + "_ear", Fig(bear_ear, x=28 * side), at=(23 * side, -138), on="head")
bear.part("head", bear_head, at=(0, -88), on="body")
bear.part("eyes", bear_eyes, at=(0, -122), on="head", shut=Fig(bear_eyes, shut=True))
ARMS, EARS = ("left_arm", "right_arm"), ("left_ear", "right_ear")
cheer = lambda arm, by: keys(arm, "angles", (.1, 0), (.4, by, "OutBack"), (.7, by), (1, 0, "InOutSine"))
bear.state("idle", 2.4, breathe("body", "head", ARMS) + in_turns(EARS, 5, .3) + blink("eyes"))
bear.state("walk", .8, walk(("left_leg", "right_leg"), ARMS, "body") + sway("head", by=3))
bear.state("win", .9, hop("feet", 30) + cheer("left_arm", -85) + cheer("right_arm", 85) + blink("eyes", at=.25, share=.55), loops=False)
bear.add_to(album)
