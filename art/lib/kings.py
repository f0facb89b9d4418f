"""The kings of the shooters' seas, from above and with the head downwards: rigs that take their game's colours.

    from kings import *
    crocodile("crocodile", 1.8, hide="#3a2a34", glow="#ff7020").add_to(album)

Their states are named like the fish's clips: swim, get (caught), and what each does besides. (0, 0) lies in the middle of the body.
"""
from figures.swimmers import fan_tail, side_fins
from rig import *
from studio import *

SIDES = (("left", 1), ("right", -1))
BONE = "#fff2d8"


def sided(draw, side, **choices):
    return Fig(draw, flip=side < 0, **choices)


def pairs(rig, name, draw, at, on="body", joints=1, **choices):
    """One on each side, mirrored."""
    for side, sign in SIDES:
        rig.part(f"{name}_{side}", sided(draw, sign, **choices), at=(at[0] * sign, at[1]), on=on, joints=joints)
    return f"{name}_left", f"{name}_right"


def cracks(b, lines, glow, width=2.6, pair=False):
    """Glowing rifts in dark hide."""
    for wide, colour in ((width + 2.4, darker(glow, .55)), (width, glow), (width * .4, lighter(glow, .7))):
        rift = stroke(lines, wide)
        b.paint(both(rift) if pair else rift, colour, None if wide > width else "light")


def thrash(body, *others, by=1):
    return wave(body, "angles", 9 * by, 0, 3) + wave(body, "at", (5 * by, 0), .2, 3) + [move for i, part in enumerate(others) for move in wave(part, "angles", 16 * by, i * .13, 3)]


# --- the crocodile


def croc_leg(b, points, hide):
    x, y = points[-1]
    b.real("".join(moved(leaf(13, 6), x, y, 1, 100 + t) for t in (-40, -8, 24, 56)), BONE)
    b.gloss(taper(points, [20, 15, 12]), darker(hide, .08), puff=.8), b.carve(scales(taper(points, [20, 15, 12]), 5, .7), .5)


def croc_tail(b, hide, glow):
    spine = [(0, -34 - i * 16) for i in range(9)]
    b.gloss(taper(spine, [40, 37, 33, 28, 23, 18, 13, 8, 3]), hide, puff=.75), b.carve(scales(taper(spine, [40, 37, 33, 28, 23, 18, 13, 8, 3]), 7, .8), .5)
    for i, (x, y) in enumerate(spine[:8]):
        b.fur(both(moved(path("M-4 5L0 -9L4 5Z"), 9 - i * 1.1, y - 6, 1.25 - i * .09)), lighter(hide, .18), lift=1.2)
    cracks(b, "M0 -40L-3 -56L3 -72L-2 -90L2 -108L0 -126", glow, 2.2)


def croc_body(b, hide, glow):
    body = even((0, -52), (18, -46), (32, -18), (34, 12), (25, 36), (0, 46))
    b.gloss(body, hide, puff=.7), b.carve(scales(body, 8, .9), .6), b.tint(both(ellipse(33, 0, 8, 30)), lighter(hide, .5), 4)
    cracks(b, "M20 -34L25 -20L19 -6L26 10L18 26M25 -20L31 -24M19 -6L29 -4M26 10L31 14", glow, 3, True)
    for y, s in ((-40, .95), (-25, 1.1), (-9, 1.2), (8, 1.2), (24, 1.05)):
        b.fur(both(moved(path("M-6 7L0 -11L6 7Q0 10 -6 7Z"), 10, y, s)) + moved(path("M-5 6L0 -9L5 6Z"), 0, y + 7, s), lighter(hide, .2), lift=1.5)


def croc_jaw(b, hide):
    """The lower one: it only shows when the head is thrown back."""
    b.gloss(even((0, 30), (20, 38), (17, 62), (13, 92), (10, 108), (0, 114)), darker(hide, .2)), b.real(even((0, 36), (14, 42), (11, 66), (8, 92), (0, 104)), "#c02040", material="soft", puff=.2)
    b.real(even((0, 46), (7, 52), (6, 78), (0, 90)), "#ff7890", material="soft"), b.real(both("".join(moved(leaf(10, 5), 15.5 - i * .9, 56 + i * 9, 1, -70) for i in range(6))), "#ffffff", puff=.4, line=.4)


def croc_head(b, hide, glow):
    b.real(both("".join(moved(leaf(9, 5), 17 - i * 1.05, 60 + i * 8.4, 1, 78) for i in range(7))), "#ffffff", puff=.4, line=.4)
    head = even((0, 24), (22, 32), (27, 46), (18, 60), (14, 84), (16, 106), (9, 118), (0, 120))
    b.gloss(head, hide, puff=.7), b.carve(clipped(scales(rect(-30, 20, 60, 70), 6, .7), head), .45)
    b.bump(both(ellipse(16, 44, 9, 10)), 5, 3), b.bump(both(ellipse(7, 108, 6, 6)), 3, 2), b.paint(both(moved(ellipse(0, 0, 2.2, 3.6), 7, 110, 1, 24)), "#180608")
    cracks(b, "M0 34L-4 48L3 62L-2 78L2 94", glow, 2.2), b.eye(16, 45, 8.5, "#ffc020", slant=-24, slit=True)
    b.fur(both(moved(path("M-5 6L0 -12L5 6Z"), 22, 34, 1, -26)), lighter(hide, .2))


def crocodile(name, scale, hide="#56813c", glow="#d8e060"):
    rig = Rig(name, scale)
    rig.part("all").part("tail", Fig(croc_tail, hide=hide, glow=glow), at=(0, -40), on="body", joints=8, along="y")
    hind = pairs(rig, "hind", croc_leg, (22, -30), points=[(22, -30), (48, -38), (56, -58)], hide=hide)
    fore = pairs(rig, "fore", croc_leg, (26, 22), points=[(26, 22), (52, 20), (64, 2)], hide=hide)
    rig.part("jaw", Fig(croc_jaw, hide=hide), at=(0, 32), on="body").part("body", Fig(croc_body, hide=hide, glow=glow), at=(0, 0), on="all").part("head", Fig(croc_head, hide=hide, glow=glow), at=(0, 32), on="body")
    tail = wave("tail", "bend", 34, .25) + wave("tail", "snake", 26, 0) + wave("tail", "angles", 8, .1)
    rig.state("swim", 2, tail + in_turns((*hind, *reversed(fore)), 20) + wave("body", "angles", 4, .3) + wave("head", "angles", 7, .05) + hold("jaw", "scale", (.92, .9)))
    rig.state("bite", 2, wave("tail", "bend", 44, 0, 2) + wave("tail", "snake", 20, .2, 2) + in_turns((*hind, *fore), 24, 0, 2) +
              keys("head", "scale", (0, (1, 1)), (.3, (1.06, .42), "OutQuad"), (.5, (1.08, .38)), (.56, (1.04, 1.08), "InQuad"), (.66, (1, 1)), (.74, (1.03, .8)), (.8, (1, 1), "InQuad"), (1, (1, 1))) +
              keys("jaw", "scale", (0, (.92, .9)), (.3, (1.05, 1.06), "OutQuad"), (.54, (1.05, 1.06)), (.58, (.92, .9)), (1, (.92, .9))), loops=False)
    return rig.state("get", .9, thrash("body", "tail", "head") + in_turns((*hind, *fore), 30, 0, 3) + wave("tail", "bend", 40, 0, 3) + hold("jaw", "scale", (1, 1.02)) + wave("head", "scale", (0, .2), 0, 3))


# --- the crab


def crab_leg(b, reach, colour):
    x, y = reach
    b.fur(taper([(26, y * .4), (26 + x * .6, y), (26 + x, y + (10 if y > 0 else -14))], [12, 9, 3]), darker(colour, .1), puff=.85)


def crab_arm(b, colour, trim):
    b.gloss(taper([(24, 14), (52, 20), (56, 42)], [16, 16, 18]), colour, puff=.8), b.metal(moved(rect(-12, -5, 24, 10, 4), 55, 34, 1, 8), trim)


def crab_claw(b, colour, trim, upper=False):
    if upper:
        b.gloss("M50 44Q28 60 34 96Q44 82 54 74Q60 62 60 48Z", colour, puff=.8), b.real("".join(moved(leaf(9, 5), 49 - i * 2.6, 68 + i * 6, 1, 120) for i in range(3)), BONE, line=.4)
    else:
        b.gloss("M46 42Q84 46 72 92Q62 112 44 112Q60 94 54 74Q48 58 44 50Z", colour, puff=.8), b.real("".join(moved(leaf(9, 5), 58 - i * .6, 76 + i * 8, 1, -70) for i in range(3)), BONE, line=.4)
        b.metal(both("").join(("", "")) + "".join(moved(path("M-4 5L0 -9L4 5Z"), x, y, 1, t) for x, y, t in ((75, 60, 70), (78, 74, 84), (74, 88, 104))), trim)


def crab_shell(b, colour, glow, trim):
    shell = even((0, -50), (34, -46), (60, -18), (54, 14), (30, 34), (0, 38))
    b.metal("".join(moved(path("M-8 8L0 -16L8 8Z"), *polar(1, 0, x, y), 1, t) for x, y, t in ((58, -20, 74), (50, -36, 50), (34, -48, 26), (12, -52, 8), (-12, -52, -8), (-34, -48, -26), (-50, -36, -50), (-58, -20, -74))), trim)
    b.gloss(shell, colour, puff=.7), b.mark(both(circle(36, -18, 7) + circle(20, -32, 5) + circle(42, 2, 4.6)), darker(colour, .35))
    cracks(b, "M-40 -8L-24 -14L-12 -4L0 -12L12 -4L24 -14L40 -8M-12 -4L-8 14M12 -4L8 14M0 -12V-34", glow, 3)
    b.bump(both(ellipse(18, 22, 10, 9)), 5, 3), b.eye(17, 26, 10, "#ffd020", slant=-20), b.real(both(taper([(5, 38), (9, 50), (4, 58)], [6, 5, 2])), darker(colour, .2))


def crab(name, scale, colour="#f05028", glow="#ffd040", trim="gold"):
    rig = Rig(name, scale)
    rig.part("all")
    legs = [pairs(rig, f"leg_{i}", crab_leg, (26, y * .4), "shell", reach=(x, y), colour=colour) for i, (x, y) in enumerate(((52, 6), (58, -16), (50, -38), (34, -56)))]
    arms = pairs(rig, "arm", crab_arm, (24, 14), "shell", colour=colour, trim=trim)
    for side, sign in SIDES:
        rig.part("claw_" + side, sided(crab_claw, sign, colour=colour, trim=trim), at=(52 * sign, 44), on="arm_" + side)
        rig.part("pincer_" + side, sided(crab_claw, sign, colour=colour, trim=trim, upper=True), at=(52 * sign, 46), on="arm_" + side)
    rig.part("shell", Fig(crab_shell, colour=colour, glow=glow, trim=trim), at=(0, 0), on="all")
    scuttle = lambda by, cycles: [move for i, pair in enumerate(legs) for move in wave(pair[0], "angles", by, i * .25, cycles) + wave(pair[1], "angles", by, i * .25 + .12, cycles)]
    snap = lambda cycles, by: wave("pincer_left", "angles", by, .3, cycles) + wave("pincer_right", "angles", -by, .55, cycles)
    rig.state("swim", 1.6, scuttle(17, 2) + in_turns(arms, 7, .1) + snap(2, 13) + wave("shell", "at", (0, 4), 0, 2) + wave("shell", "angles", 3))
    roar = lambda cycles: scuttle(26, 2 * cycles) + wave("arm_left", "angles", -22, 0, cycles) + wave("arm_right", "angles", 22, 0, cycles) + snap(3 * cycles, 20) + wave("shell", "scale", (.05, .05), 0, 2 * cycles)
    rig.state("get", 1.5, roar(1) + keys("shell", "at", (0, (0, 0)), (.3, (0, 16), "OutBack"), (1, (0, 0), "InOutSine")), loops=False)
    rig.state("get_loop", 1, roar(1) + wave("shell", "angles", 5, 0, 3))
    reach = lambda part, by: keys(part, "angles", (0, 0), (.35, by, "OutQuad"), (.55, -by * .5, "InQuad"), (1, 0, "InOutSine"))
    return rig.state("strike", .8, reach("arm_left", 30) + reach("arm_right", -30) + reach("pincer_left", 34) + reach("pincer_right", -34) + keys("shell", "at", (0, (0, 0)), (.35, (0, -14)), (.55, (0, 30), "InQuad"), (1, (0, 0))), loops=False)


# --- the lantern fish


def spikes(b, places, colour):
    for x, y, size, turn in places:
        b.jewel(moved(polygon([(-7, 6), (-5, -16), (0, -28), (5, -16), (7, 6)]), x, y, size, turn), colour)


def lantern_tail(b, hide, crystal):
    fan_tail(b, -50, 60, 38, crystal, .35), b.gloss(taper([(0, -30), (0, -58)], [26, 12]), hide)


def lantern_fin(b, crystal):
    side_fins_shape = "M16 10Q52 16 66 -18Q54 -16 50 -30Q40 -20 34 -32Q26 -14 16 -10Z"
    b.fur(side_fins_shape, crystal, material="gem", puff=.5), b.carve(stroke("M20 4L60 -16M20 0L47 -26M20 -4L33 -28", 1.4), .8)


def lantern_jaw(b, hide):
    b.gloss(ellipse(0, 44, 44, 34), darker(hide, .25)), b.real(ellipse(0, 46, 37, 27), "#70102c", material="soft", puff=.1), b.real(ellipse(0, 52, 15, 12), "#ff6078", line=0)
    b.real("".join(moved(leaf(14 + 5 * (i % 2), 8), *polar(36, t, 0, 40), 1, t + 180) for i, t in enumerate(range(98, 263, 15))), "#ffffff", puff=.4, line=.4)


def lantern_body(b, hide, crystal, glow):
    b.real("".join(moved(leaf(12, 7), *polar(34, t, 0, 20), 1, t) for t in range(132, 229, 12)), "#ffffff", puff=.4, line=.4)
    body = even((0, -58), (12, -48), (34, -22), (47, 8), (44, 32), (26, 46), (0, 48))
    b.gloss(body, hide, puff=.75), b.carve(clipped(scales(rect(-50, -60, 100, 70), 8, .7), body), .45), b.mark(both(circle(15, -30, 2.2) + circle(22, -16, 2.8) + circle(32, 0, 3.2) + circle(12, -10, 2)), glow)
    spikes(b, ((0, -36, .8, 0), (-12, -24, .8, -26), (12, -24, .8, 26), (0, -16, 1.15, 0), (-20, -6, .85, -38), (20, -6, .85, 38), (-8, 4, .8, -14), (9, 5, .75, 16)), crystal)
    b.eye(27, 26, 11, "#ffe020", slant=-20, slit=True)


def lantern_lure(b, hide, glow):
    b.fur(taper([(0, 10), (5, 44), (3, 72), (0, 92)], [7, 5, 4, 3]), hide, lift=1.6), b.metal(star(0, 100, 17, 11, 8)), b.real(circle(0, 100, 11), lighter(glow, .3), "#ffffff", material="light")


def lantern(name, scale, hide="#30508c", crystal="#60e0ff", glow="#fff060"):
    rig = Rig(name, scale)
    rig.part("all").part("tail", Fig(lantern_tail, hide=hide, crystal=crystal), at=(0, -48), on="body", joints=5, along="y")
    fins = pairs(rig, "fin", lantern_fin, (30, 0), joints=4, crystal=crystal)
    rig.part("jaw", Fig(lantern_jaw, hide=hide), at=(0, 18), on="body").part("body", Fig(lantern_body, hide=hide, crystal=crystal, glow=glow), at=(0, 10), on="all", joints=8, along="y")
    rig.part("lure", Fig(lantern_lure, hide=hide, glow=glow), at=(0, 12), on="body", joints=6, along="y").part("lamp", at=(0, 100), on="lure")
    chew = keys("jaw", "scale", (0, (1, .74)), (.45, (1.05, 1.18), "InOutSine"), (.62, (1.05, 1.18)), (.7, (.97, .68), "InQuad"), (1, (1, .74)))
    rig.state("swim", 2.4, swim("body", "tail", fins, .7, 2) + wave("lure", "bend", 42, .3) + wave("lure", "angles", 18, .1) + chew)
    return rig.state("get", 1, swim("body", "tail", fins, 1.3, 3) + wave("lure", "bend", 60, 0, 2) + wave("lure", "angles", 30, .2, 2) + hold("jaw", "scale", (1.05, 1.2)))


# --- the turtle


def turtle_shell(b, shell, glow, trim):
    b.metal(around(0, 0, 12, path("M-9 -40L0 -60L9 -40Z")), trim), b.gloss(circle(0, 0, 47), darker(shell, .25), puff=.4), b.gloss(circle(0, 0, 41), shell, puff=.85)
    for x, y, r in [(0, 0, 14)] + [(*polar(26, t), 11.5) for t in range(0, 360, 60)]:
        plate = polygon([polar(r, t + 30, x, y) for t in range(0, 360, 60)])
        b.paint(moved(plate, -x * .2, -y * .2, 1.2).replace("{fill}", glow), glow, "light"), b.gloss(plate, lighter(shell, .1), bevel=2.4, line=.3)


def turtle_leg(b, points, hide, claws):
    x, y = points[-1]
    b.real("".join(moved(leaf(18, 7), x, y, 1, claws + t) for t in (-45, -15, 15, 45)), BONE), b.gloss(taper(points, [26, 22, 19]), hide, puff=.8), b.carve(scales(taper(points, [26, 22, 19]), 6, .8), .6)


def turtle_tail(b, hide, glow):
    spine = taper([(0, -34), (0, -60), (0, -92)], [18, 12, 4])
    b.real("".join(moved(leaf(30, 12), 0, -84, 1, t) for t in (-34, 34, 0)), glow, "#fff0a0", material="light", line=0), b.gloss(spine, hide, puff=.8)


def turtle_head(b, hide, glow):
    b.gloss(taper([(0, 20), (0, 56)], [26, 23]), hide, puff=.8), b.gloss(even((0, 46), (17, 52), (22, 68), (15, 84), (0, 92)), hide, puff=.75)
    b.metal(both(taper([(12, 58), (25, 46), (27, 30)], [8, 7, 1.4])) + path("M-5 56L0 38L5 56Z"), "iron"), b.real("M-9 84Q0 78 9 84L0 98Z", "#e8c070")
    cracks(b, "M-6 62L0 70L6 62M0 70V80", glow, 2), b.eye(12, 69, 6.5, "#ffd020", slant=-26)


def flames(b):
    for spread, colour in ((1, "#ff4810"), (.68, "#ffb020"), (.36, "#fff8c0")):
        b.real("".join(moved(leaf((100 - abs(t) * 1.3) * spread, 32 * spread), 0, 92, 1, 180 + t) for t in (-24, 24, -11, 11, 0)), colour, colour, material="light", line=0)


def turtle(name, scale, hide="#88d058", shell="#b86820", glow="#ff8020", trim="gold"):
    rig = Rig(name, scale)
    rig.part("all").part("tail", Fig(turtle_tail, hide=hide, glow=glow), at=(0, -36), on="all", joints=6, along="y")
    hind = pairs(rig, "hind", turtle_leg, (24, -22), "all", points=[(24, -22), (48, -34), (54, -54)], claws=14, hide=hide)
    fore = pairs(rig, "fore", turtle_leg, (24, 14), "all", points=[(24, 14), (52, 20), (60, 42)], claws=172, hide=hide)
    rig.part("fire", flames, at=(0, 92), on="head").part("head", Fig(turtle_head, hide=hide, glow=glow), at=(0, 24), on="all").part("shell", Fig(turtle_shell, shell=shell, glow=glow, trim=trim), at=(0, -6), on="all")
    limbs, no_fire = ("tail", "head", *hind, *fore), hold("fire", "scale", 0)
    rig.state("enter", .4, no_fire + keys("shell", "angles", (0, 0), (1, 360)) + [move for part in limbs for move in hold(part, "scale", 0)])
    rig.state("fire", 1.8, [move for part in limbs for move in keys(part, "scale", (0, 0), (.14, 1, "OutBack"))] + wave("tail", "bend", 40, 0, 3) +
              keys("head", "angles", (.3, 0), (.48, 18, "InOutSine"), (.74, -18, "InOutSine"), (.95, 0, "InOutSine")) +
              keys("fire", "scale", (.22, 0), (.34, 1, "OutBack"), *((.4 + i * .06, (.86, 1.06)[i % 2]) for i in range(8)), (.96, 0, "InQuad")), loops=False)
    stride = lambda leg, lag, by: wave(leg, "angles", by, lag) + wave(leg, "scale", (.1, .1), lag + .25)
    rig.state("swim", 32 / 24, no_fire + stride("fore_left", 0, 24) + stride("fore_right", .5, -24) + stride("hind_right", 0, -20) + stride("hind_left", .5, 20) +
              wave("all", "angles", 4, .1) + wave("head", "angles", -10, .25) + wave("tail", "bend", 46, .4))
    return rig.state("get", .9, no_fire + thrash("all", "tail", "head", by=.8) + in_turns((*hind, *fore), 30, 0, 3))


# --- the tentacle of the kraken, which the game bends: its root is at the lower end


def tentacle(b, colour="#c02848", suckers="#ffb8a0"):
    """About five times as long as it is wide."""
    spine = [(0, 150 - i * 15) for i in range(21)]
    widths = [46 - i * 1.5 - (i / 20) ** 3 * 9 for i in range(21)]
    body = taper(spine, widths)
    b.gloss(body, colour, puff=.85), b.mark(clipped("".join(circle(-w * .28, y, w * .12) + circle(-w * .1, y - 7, w * .07) for (x, y), w in zip(spine[::2], widths[::2])), body), darker(colour, .4))
    for (x, y), w in zip(spine[:-1], widths):
        b.fur(ellipse(w * .3, y - 4, w * .17, w * .15), suckers, puff=.9, lift=1.2, line=.4), b.paint(ellipse(w * .3, y - 4, w * .08, w * .07), darker(suckers, .45))
