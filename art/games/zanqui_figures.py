"""Zanqui's large figures as rigs. The riders are seen from the side and look to the right; turtle and monster from above, the head downwards.

A state has the name of the fish's clip that shows it (assets/zanqui/clips.xml), and takes that clip's time.
"""
from figures.sea import fin
from figures.swimmers import fan_tail
from rig import *
from studio import *

JADE, YELLOW, RED, IVORY = "#2a8a5a", "#f0d040", "#d82828", "#fff6e0"
SIDES = (("left", 1), ("right", -1))  # of an animal whose head points down


def sided(draw, side, **choices):
    return Fig(draw, flip=side < 0, **choices)


# --- the riders


def cloud(b, colour):
    b.fur("".join(circle(*c) for c in ((-48, 84, 17), (-24, 88, 21), (6, 90, 23), (36, 86, 21), (60, 80, 17), (76, 86, 11))), colour, colour, puff=.5, line=.4)
    b.tint(rect(-70, 98, 160, 20), darker(colour, .25), 6)
    curl = lambda x, y, r: f"M{x - r} {y + r * .4}A{r} {r} 0 1 1 {x + r * .7} {y + r * .5}A{r * .62} {r * .62} 0 1 1 {x - r * .2} {y - r * .35}"
    b.carve(stroke(curl(6, 90, 13) + curl(-25, 88, 10) + curl(38, 85, 11) + curl(62, 79, 8), 2), .7)


def wake(b, colour):
    b.fur(taper([(-30, 94), (-80, 100), (-112, 94), (-140, 99)], [20, 13, 7, 1]), darker(colour, .08), puff=.5, line=.3)
    b.fur(taper([(-30, 80), (-76, 80), (-118, 72), (-168, 78)], [32, 24, 12, 1]) + circle(-72, 72, 12) + circle(-98, 68, 8) + ellipse(10, 72, 56, 13), colour, colour, puff=.5, line=.4)


def leg(b, points, cloth, boot):
    """From the hip by the knee to the ankle."""
    x, y = points[-1]
    knee = points[1]
    b.fur(taper(points, [25, 23, 13]), cloth, puff=.7, texture="cloth")
    b.gloss(taper([((knee[0] + x) / 2, (knee[1] + y) / 2), (x, y)], [17, 13]) + taper([(x - 1, y + 2), (x + 11, y + 4), (x + 19, y - 2)], [13, 10, 3]), boot, puff=.7)
    b.metal(circle((knee[0] + x) / 2, (knee[1] + y) / 2 - 4, 6.5), line=.4)


def stance(b, cloth, boot, lifted=False):
    leg(b, [(-8, 24), (-24, 44), (-42, 62)], darker(cloth, .12), boot)
    leg(b, [(6, 24), (36, 26), (26, 50)] if lifted else [(6, 24), (32, 38), (30, 64)], cloth, boot)


def armour(b, robe, skirt, plate="gold", stripes=None):
    hem = path("M-22 14H22L34 40Q0 52 -36 40Z")
    b.fur(hem, skirt, puff=.4), b.metal(stroke("M-35 40Q0 52 33 40", 3.4), line=.4)
    if stripes:
        b.mark(clipped("".join(taper([(x, 46), (x * .8 + 3, 34), (x * .6, 26)], [5, 4, 1]) for x in range(-26, 30, 11)), hem), stripes)
    b.fur(blob([(4, -26), (26, -18), (27, 2), (19, 22), (-20, 22), (-24, 0), (-20, -19)]), robe, puff=.6, line=.9)
    vest = blob([(4, -16), (21, -13), (21, 4), (15, 16), (-14, 16), (-17, 2), (-14, -13)])
    b.metal(vest, plate, puff=.5), b.carve(scales(vest, 7, .9), .7), b.metal(circle(5, -2, 8)), b.jewel(circle(5, -2, 4.6), robe)
    b.real(stroke("M-21 18Q0 24 21 18", 7), darker(robe, .3), material="soft"), b.metal(circle(3, 21, 6))


def arm(b, points, sleeve, skin, holds=None, guard="gold"):
    """From the shoulder by the elbow to the hand."""
    shoulder, elbow, hand = points
    wrist = tuple(h + (e - h) * .36 for h, e in zip(hand, elbow))
    b.fur(taper([shoulder, elbow, wrist], [16, 18, 15]), sleeve, puff=.7), b.metal(circle(*wrist, 8), line=.4)
    if guard:
        b.metal(ellipse(*shoulder, 13, 11), guard)
    if holds:
        b.draw(holds, *hand)
    b.fur(circle(*hand, 8), skin, puff=.8)


def cape(b, colour):
    cloth = path("M0 -26Q-50 -44 -84 -34Q-110 -28 -134 -36Q-120 -16 -128 2Q-106 -2 -104 22Q-60 8 -10 20Z")
    b.fur(cloth, colour, puff=.3, texture="cloth"), b.carve(stroke("M-20 -18Q-70 -28 -116 -22M-22 -6Q-66 -12 -112 -6M-22 6Q-60 0 -96 10", 1.8), .7)


def ribbon(b, y, colour, length=150):
    b.real(taper([(-10 - length * i / 5, y + (0, -7, 3, -6, 4, -3)[i]) for i in range(6)], [6, 10, 7, 12, 8, 2]), colour, material="soft", puff=.3, line=.4)


def plume(b, lift):
    feather = taper([(8, -80), (-2, -104 - lift), (-44, -116 - lift), (-92, -104 - lift * 1.3), (-128, -108 - lift)], [3, 6, 9, 7, 1])
    b.fur(feather, "#ff4830", puff=.6, line=.4), b.mark(clipped("".join(stroke(f"M{x} -150l6 60", 3) for x in range(-120, -10, 12)), feather), "#ffe070")


def pennants(b):
    for turn, colour in ((-78, "#20a878"), (-54, YELLOW), (-30, "#20a878")):
        flag = b.sub(-12, -10, turn=turn)
        flag.metal(rect(-1.5, -92, 3, 92) + moved(leaf(12, 7), 0, -90), line=.4), flag.fur("M-1 -88L-34 -58L-1 -44Z", colour, puff=.25), flag.mark(circle(-11, -63, 5), RED)


def spear(b):
    b.gloss(rect(-3.5, -60, 7, 150, 3), RED), b.metal(path("M0 -112L10 -84L5 -60H-5L-10 -84Z") + both("M4 -60Q24 -62 22 -94Q14 -76 4 -74Z"), "silver")


def dragon_tail(b):
    spine = [(-10, 26), (-46, 30), (-80, 16), (-112, 24)]
    b.fur("".join(moved(leaf(30, 13), -106, 24, 1, t) for t in (-130, -60, -95)) + "".join(moved(leaf(15, 10), x, y, 1, -25) for x, y in ((-44, 24), (-60, 20), (-76, 12), (-92, 14))), "#ff9020")
    b.gloss(taper(spine, [22, 18, 13, 7]), "#38b850", puff=.8), b.carve(scales(taper(spine, [22, 18, 13, 7]), 7, .9), .6)


def gown(b, colour):
    cloth = path("M-14 10H18Q34 40 38 68Q0 80 -44 70Q-80 74 -112 56Q-52 54 -14 10Z")
    b.fur(cloth, colour, puff=.45, texture="cloth"), b.carve(stroke("M8 24Q14 48 12 70M-4 24Q-10 50 -26 68M-14 26Q-36 56 -70 64", 1.6), .7)
    b.mark("".join(around(x, y, 5, ellipse(0, -4, 2.6, 3.4)) for x, y in ((24, 56), (-4, 60), (-40, 58), (2, 38))), "#fff4f0"), b.metal(stroke("M37 68Q0 80 -44 70Q-80 74 -110 57", 3), line=.4)


def bodice(b, colour, sash):
    b.fur(blob([(4, -24), (21, -16), (21, 2), (16, 20), (-13, 20), (-17, 0), (-15, -17)]), colour, puff=.6, line=.9)
    b.paint("M-6 -24L5 -6L15 -24Z", "#ffd4ac"), b.metal(stroke("M-8 -22L8 2M17 -21L5 -5", 3), line=.4)
    b.real(stroke("M-15 15Q2 21 18 15", 10), sash, material="soft"), b.jewel(circle(4, 18, 5), "#ff4080")


def tresses(b):
    b.gloss(taper([(-8, -60), (-40, -48), (-70, -50), (-104, -38)], [36, 30, 16, 1]) + taper([(-14, -44), (-44, -30), (-80, -26)], [22, 15, 1]), "#2c2030", puff=.6)


def head(b, of):
    b.draw(of, 9, -52, .72, turn=7)


def rider(name, mist, behind, legs, body, face, far_arm, near_arm, scale=1.12):
    """behind: {part: (figure, its joint)} that stream in the wind. Gives the rig and the moves that all riders have."""
    rig = Rig(name, scale)
    rig.part("all", at=(0, 70))
    rig.part("wake", Fig(wake, colour=mist), at=(-20, 80), on="all", joints=7)
    for part, (what, joint) in behind.items():
        rig.part(part, what, at=joint, on="body", joints=7)
    rig.part("far_arm", far_arm, at=(22, -12), on="body")
    rig.part("legs", legs, at=(0, 24), on="all")
    rig.part("cloud", Fig(cloud, colour=mist), at=(10, 86), on="all")
    rig.part("body", body, at=(0, 20), on="all")
    rig.part("head", Fig(head, of=face), at=(6, -24), on="body")
    rig.part("near_arm", near_arm, at=(-17, -12), on="body")
    moves = wave("all", "at", (0, 7)) + wave("all", "angles", 2.5, .25) + wave("cloud", "scale", (.04, -.05), .1, 2) + wave("body", "angles", 3, .12) + wave("head", "angles", 5, .3)
    for i, part in enumerate(("wake", *behind)):
        moves += wave(part, "snake", 15, i * .17, 3) + wave(part, "bend", 16, .25 + i * .17, 3)
    return rig, moves


def strike(part, back, out):
    """Draws back, strikes, and comes to rest."""
    return keys(part, "angles", (0, 0), (.35, back, "InOutSine"), (.48, out, "OutBack"), (.7, out), (1, 0, "InOutSine"))


def limb(*points, **how):
    return Fig(arm, points=points, **how)


def dragon_prince():
    blue, skin = "#1868e0", "#58c858"
    rig, moves = rider("prince", "#c8f0ff", dict(cape=(Fig(cape, colour="#f4f8ff"), (-8, -14)), tail=(dragon_tail, (-12, 26))), Fig(stance, cloth="#f4f8ff", boot="#183878"),
                       Fig(armour, robe=blue, skirt=blue, plate="silver"), "dragon",
                       limb((22, -12), (44, -2), (66, -10), sleeve=blue, skin=skin, guard="silver", holds=lambda b: b.sub(turn=32).draw("sword", 0, -40, .85, turn=-40)),
                       limb((-17, -12), (-38, 2), (-56, -8), sleeve=blue, skin=skin, guard="silver", holds=lambda b: b.jewel(circle(-3, -15, 12), "#70f0ff")))
    return rig.state("swim", 2, moves + strike("far_arm", 26, -42) + wave("near_arm", "angles", 12, .2))


def warrior():
    red, skin = "#c02020", "#ffd4ac"
    rig, moves = rider("warrior", "#ffe8b8", dict(cape=(Fig(cape, colour="#e83020"), (-8, -14))), Fig(stance, cloth="#284078", boot="#302028"),
                       lambda b: (pennants(b), armour(b, red, red)), Fig("face", hat="helmet", fierce=True, third_eye=True),
                       limb((22, -12), (44, -8), (56, -28), sleeve=red, skin=skin),
                       limb((-17, -12), (-28, 8), (-6, 14), sleeve=red, skin=skin, holds=lambda b: b.draw(spear, 26, -4, 1.05, turn=82)))
    return rig.state("swim", 2, moves + strike("near_arm", -12, 12) + keys("near_arm", "at", (0, (0, 0)), (.35, (-8, 0), "InOutSine"), (.48, (12, 0), "OutBack"), (.7, (12, 0)), (1, (0, 0), "InOutSine")) +
                     wave("far_arm", "angles", 12, .1, 2))


def princess():
    pink, mint, skin = "#f868a8", "#78f0d8", "#ffd4ac"
    rig, moves = rider("princess", "#ffe0f4", dict(high=(Fig(ribbon, y=-16, colour=mint), (-10, -16)), low=(Fig(ribbon, y=14, colour="#fff0a0", length=135), (-10, 14)), hair=(tresses, (-10, -54))),
                       Fig(gown, colour=pink), Fig(bodice, colour=pink, sash=mint), Fig("face", hair="buns", hat="tiara", hat_colour=pink),
                       limb((22, -12), (42, 0), (62, -12), sleeve=lighter(pink, .4), skin=skin, guard=None, holds=lambda b: b.sub(turn=30).draw("fan", 0, -26, .62, colour="#30c8a0")),
                       limb((-17, -12), (-34, 2), (-56, 2), sleeve=lighter(pink, .4), skin=skin, guard=None))
    return rig.state("swim", 2, moves + wave("far_arm", "angles", 20, 0, 2) + wave("near_arm", "angles", 14, .3) + wave("legs", "angles", 2.5, .4, 2))


def monkey_king():
    gold, fur = "#f0a818", "#c87838"
    tail = lambda b: b.fur(taper([(-14, 30), (-52, 38), (-84, 28), (-92, 8), (-78, 2)], [9, 8, 8, 7, 6]), "#a85a26", puff=.8)
    rig, moves = rider("monkey", "#ffd860", dict(cape=(Fig(cape, colour=RED), (-8, -14)), tail=(tail, (-14, 30)), high=(Fig(plume, lift=12), (8, -80)), low=(Fig(plume, lift=-4), (8, -80))),
                       Fig(stance, cloth=RED, boot="#302028", lifted=True), Fig(armour, robe=gold, skirt="#ff9820", stripes="#3a1808"), "monkey",
                       limb((22, -12), (48, -4), (76, -10), sleeve=gold, skin=fur), limb((-17, -12), (-44, -22), (-36, -50), sleeve=gold, skin=fur), 1.05)
    rig.part("staff", lambda b: b.draw("staff", 76, -10, .9), at=(76, -10), on="far_arm").part("fist", lambda b: b.fur(circle(76, -10, 8.5), fur, puff=.8), at=(76, -10), on="far_arm")
    return rig.state("move", 2, moves + keys("staff", "angles", (0, -20), (.6, -1100, "InOutSine")) + wave("far_arm", "angles", 12, .1) + wave("near_arm", "angles", 10, 0, 2))


# --- the dragon turtle


def shell(b):
    b.metal(around(0, 0, 12, path("M-9 -38L0 -56L9 -38Z"))), b.metal(circle(0, 0, 45), "bronze", puff=.4), b.gloss(circle(0, 0, 39), darker(JADE, .3), puff=.8)
    for x, y, r in [(0, 0, 14)] + [(*polar(25, t), 12) for t in range(0, 360, 60)]:
        b.gloss(polygon([polar(r, t + 30, x, y) for t in range(0, 360, 60)]), "#20b890", bevel=2.4, line=.4), b.metal(star(x, y, r * .55, r * .3, 6))
    b.jewel(circle(0, 0, 5), RED)


def paw(b, points, claws):
    """claws: the way that they point, in degrees from up."""
    x, y = points[-1]
    b.fur("".join(moved(leaf(18, 8), *points[1], 1, t) for t in (30, 60, 90)), "#f05818")
    b.real("".join(moved(leaf(18, 7), x, y, 1, claws + t) for t in (-48, -16, 16, 48)), IVORY)
    b.gloss(taper(points, [24, 20, 17]), YELLOW, puff=.8), b.carve(scales(taper(points, [24, 20, 17]), 6, .8), .6)


def turtle_tail(b):
    spine = taper([(0, -34), (0, -60), (0, -86)], [17, 11, 4])
    b.fur("".join(moved(leaf(24, 10), 0, -80, 1, t) for t in (-36, 36, 0)), "#f05818"), b.gloss(spine, YELLOW, puff=.8), b.carve(scales(spine, 6, .8), .6)


def turtle_jaw(b):
    b.gloss(ellipse(0, 78, 13, 14), darker(YELLOW, .15)), b.real(ellipse(0, 78, 10, 11), "#a01020", material="soft", puff=.1)
    b.real("".join(moved(leaf(6, 4), *polar(11, t, 0, 79), 1, t + 180) for t in range(110, 251, 35)), IVORY, line=.3)


def turtle_head(b):
    b.gloss(taper([(0, 20), (0, 54)], [24, 21]), YELLOW, puff=.8), b.fur("".join(moved(leaf(31, 13), 0, 62, 1, t) for t in (-98, 98, -72, 72, -46, 46, -20, 20)), "#f05818")
    b.gloss(even((0, 48), (14, 52), (18, 65), (12, 77), (14, 87), (0, 93)), "#4fc850", puff=.7), b.paint(both(ellipse(6, 87, 2, 2.6)), "#052a18")
    b.carve(stroke("M-6 78Q0 81 6 78M-5 74Q0 77 5 74", 1), .8), b.metal(both(taper([(7, 57), (15, 44), (14, 30)], [6, 5, 1.4]) + taper([(14, 46), (22, 41), (25, 34)], [4, 3, 1])))
    b.eye(10, 68, 5.4, "#f02818", slant=-28), b.jewel(circle(0, 58, 3.4), RED)


def whisker(b):
    b.real(taper([(11, 86), (24, 91), (36, 85), (46, 88)], [3, 2.6, 2, .8]), IVORY, line=.3)


def breath(b):
    for spread, colour in ((1, "#ff4810"), (.68, "#ffb020"), (.36, "#fff8c0")):
        b.real("".join(moved(leaf((88 - abs(t) * 1.3) * spread, 30 * spread), 0, 92, 1, 180 + t) for t in (-24, 24, -11, 11, 0)), colour, colour, material="light", line=0)


def dragon_turtle():
    rig = Rig("turtle", 1.36)
    rig.part("all").part("tail", turtle_tail, at=(0, -36), on="all", joints=6, along="y")
    for name, side in SIDES:
        rig.part("hind_" + name, sided(paw, side, points=[(24, -22), (46, -34), (50, -52)], claws=14), at=(24 * side, -22), on="all")
        rig.part("fore_" + name, sided(paw, side, points=[(24, 14), (48, 18), (54, 38)], claws=172), at=(24 * side, 14), on="all")
    rig.part("fire", breath, at=(0, 92), on="head").part("jaw", turtle_jaw, at=(0, 70), on="head")
    for name, side in SIDES:
        rig.part("whisker_" + name, sided(whisker, side), at=(11 * side, 86), on="head", joints=4)
    rig.part("head", turtle_head, at=(0, 24), on="all").part("shell", lambda b: b.draw(shell, 0, -6), at=(0, -6), on="all")
    limbs, whiskers, no_fire = ("tail", "head", "hind_left", "hind_right", "fore_left", "fore_right"), ("whisker_left", "whisker_right"), hold("fire", "scale", 0)

    def stamp(leg, at, by):
        """The foot comes down `at` that share, pushes while the body lunges, and is carried forwards again."""
        in_twelfths = lambda *marks: [(i / 12, float(np.interp(i - 12 * at, *zip(*marks), period=12))) for i in range(13)]
        return (keys(leg, "angles", *in_twelfths((0, -by), (1, -by), (5, by), (7, by), (11, -by * 1.2))) +
                keys(leg, "scale", *in_twelfths((0, 1), (7, 1), (10, 1.22), (11, 1.22))))

    rig.state("enter", .4, no_fire + keys("shell", "angles", (0, 0), (1, 360)) + [move for part in limbs for move in hold(part, "scale", 0)])
    rig.state("move1", 1.5, [move for part in limbs for move in keys(part, "scale", (0, 0), (.16, 1, "OutBack"))] + in_turns(whiskers, 18, 0, 5) + wave("tail", "bend", 40, 0, 3) +
              keys("head", "angles", (.3, 0), (.48, 16, "InOutSine"), (.74, -16, "InOutSine"), (.95, 0, "InOutSine")) + keys("jaw", "at", (.18, (0, 0)), (.28, (0, -15), "OutBack"), (.88, (0, -15)), (1, (0, 0))) +
              keys("fire", "scale", (.24, 0), (.36, 1, "OutBack"), *((.42 + i * .06, (.86, 1.06)[i % 2]) for i in range(8)), (.96, 0, "InQuad")) +
              keys("all", "scale", (.86, 1), (1, 1.65 / 2.5, "InOutSine")), loops=False)
    return rig.state("move2", 2.5, no_fire + stamp("fore_left", 5 / 30, 22) + stamp("fore_right", 20 / 30, -22) + stamp("hind_right", 5 / 30, -18) + stamp("hind_left", 20 / 30, 18) +
                     wave("all", "angles", 3.5, .17) + wave("head", "angles", -11, .25) + wave("head", "at", (0, 4), .05, 2) + wave("jaw", "at", (0, 4), .2, 2) + wave("tail", "bend", 50, .4) +
                     wave("tail", "snake", 22, 0, 2) + [move for part in whiskers for move in wave(part, "snake", 30, 0, 3)] + in_turns(whiskers, 14, .2, 2))


# --- the river monster

HIDE, FINS = "#a01848", "#ff9020"


def monster_tail(b):
    fan_tail(b, -52, 56, 32, FINS, .35)


def monster_fin(b, y, size):
    b = b.sub(20 * size, y, size)
    fin(b, "M0 8Q26 14 44 -2Q34 -4 38 -16Q28 -12 27 -26Q18 -16 12 -26Q8 -10 0 -8Z", FINS, "M2 4L40 -2M2 2L35 -14M2 0L26 -22M2 -2L12 -22")


def monster_jaw(b):
    b.gloss(ellipse(0, 36, 33, 24), darker(HIDE, .25)), b.real(ellipse(0, 36, 28, 19), "#50081c", material="soft", puff=.1), b.real(ellipse(0, 40, 11, 9), "#ff6078", line=0)
    b.real("".join(moved(leaf(10 + 4 * (i % 2), 6), *polar(27, t, 0, 30), 1, t + 180) for i, t in enumerate(range(100, 261, 16))), "#ffffff", puff=.4, line=.4)


def monster_body(b):
    b.real(both("".join(moved(leaf(20 - i * 2, 7), 27 - i * 5.4, 2 - i * 12, 1, 42) for i in range(4))), IVORY)
    body = even((0, -60), (7, -48), (21, -18), (34, 10), (31, 28), (17, 38), (0, 40))
    b.real("".join(moved(leaf(9, 5), *polar(26, t, 0, 14), 1, t) for t in range(135, 226, 15)), "#ffffff", puff=.4, line=.4)
    b.gloss(body, HIDE, puff=.75), b.carve(clipped(scales(rect(-40, -60, 80, 66), 6, .6), body), .5)
    b.mark(both(circle(9, -30, 1.6) + circle(14, -18, 2) + circle(20, -6, 2.4) + circle(27, 5, 2)), "#60ffe0"), b.carve(both(stroke("M12 8Q22 8 28 -1M12 4Q20 4 25 -5", .9)), 1)
    b.metal("".join(moved(path("M-8 0L0 -15L8 0Q0 5 -8 0Z"), 0, y, 1 + y / 90) for y in (-42, -32, -20, -7, 7)))
    b.eye(18, 21, 7.5, "#ffe020", slant=-22, slit=True), b.real(both(taper([(7, 23), (16, 14), (30, 11), (38, 3)], [2, 6, 5, .8])), FINS)


def barbel(b):
    b.fur(taper([(27, 31), (42, 37), (54, 30), (66, 33)], [4, 3.2, 2.4, .8]), lighter(FINS, .3), line=.3)


def lure(b):
    b.fur(taper([(0, 16), (0, 44), (0, 68)], [4.4, 2.8, 2]), FINS, lift=1.6), b.metal(star(0, 71, 10, 6, 8)), b.real(circle(0, 71, 5.6), "#c8fff0", material="light")


def monster_rig():
    rig = Rig("monster", 2.9)
    rig.part("tail", monster_tail, at=(0, -52), on="body", joints=4, along="y")
    for name, side in SIDES:
        rig.part("hind_" + name, sided(monster_fin, side, y=-30, size=.5), at=(10 * side, -30), on="body")
        rig.part("fin_" + name, sided(monster_fin, side, y=4, size=1), at=(24 * side, 4), on="body", joints=4)
    rig.part("jaw", monster_jaw, at=(0, 16), on="body")
    for name, side in SIDES:
        rig.part("barbel_" + name, sided(barbel, side), at=(27 * side, 31), on="body", joints=5)
    rig.part("body", monster_body, at=(0, 16), joints=8, along="y").part("lure", lure, at=(0, 16), on="body", joints=5, along="y").part("lamp", at=(0, 71), on="lure")
    pair = lambda part: (part + "_left", part + "_right")
    return rig.state("swim", 2.4, swim("body", "tail", pair("fin") + pair("hind"), .8, 2) + wave("lure", "bend", 34, .3) + in_turns(pair("barbel"), 14, .2, 2) +
                     [move for part in pair("barbel") for move in wave(part, "snake", 30, 0, 3)] +
                     keys("jaw", "scale", (0, (1, .66)), (.5, (1.06, 1.2), "InOutSine"), (.66, (1.06, 1.2)), (.72, (.96, .6), "InQuad"), (.8, (1, .78), "OutQuad"), (.88, (.98, .62)), (1, (1, .66))))


PRINCE, WARRIOR, PRINCESS, MONKEY_KING, TURTLE_RIG, MONSTER_RIG = dragon_prince(), warrior(), princess(), monkey_king(), dragon_turtle(), monster_rig()
