"""Lion, zebra, penguin and raccoon on skates, as figures and as rigs. They stand on (0, 0) and are about 135 high."""
from collections import namedtuple

from rig import *
from studio import *

PINK, INK = "#ff4a9a", "#282030"
ARMS, LEGS = ("left_arm", "right_arm"), ("left_leg", "right_leg")
NECK, SHOULDER, HIP = (0, -70), (21, -60), (11, -34)
CROWNED = -48, -157, 48, -50  # the room of a head that may be golden
Skater = namedtuple("Skater", "head body arm leg tail", defaults=[None])


# --- heads, round (0, 0). Moods: keen, shut, joy

def eyes(b, x, y, mood, ink="#301410", r=6.2):
    if mood == "keen":
        return b.bead(x, y, r)
    b.real(both(stroke(f"M{x - r} {y + 1}Q{x} {y + (-9 if mood == 'joy' else 6)} {x + r} {y + 1}", 2.8)), ink, line=0, lift=0)


def mouth(b, y, mood, wide=18):
    if mood == "joy":
        return b.smile(y, wide, wide * .66)
    b.paint(both(stroke(f"M0 {y - 3}Q1 {y + 4} {wide / 2} {y + 1}", 1.8)), "#5a2410")


def lion(b, mood="keen"):
    for r, start, shade in ((35, 0, "#a83c10"), (29, 15, "#dc6c18")):
        b.fur(around(0, -1, 12, circle(0, -r, 12.5), start) + circle(0, 0, r), shade, puff=.5, texture="fur")
    b.fur(both(circle(23, -23, 9.5)), "#ffc040"), b.mark(both(circle(23, -23, 5)), "#c05820")
    b.fur(even((0, -27), (20, -23), (30, -2), (25, 19), (0, 30)), "#ffc040", puff=.55)
    b.tint(both(circle(21, 9, 4.5)), "#ff7850", 2), b.fur(ellipse(0, 15, 15, 12), "#fff4dc", line=0)
    eyes(b, 12.5, -5, mood), mouth(b, 15, mood), b.real(even((0, 4), (7, 5), (0, 12)), "#7c3020")


def zebra(b, mood="keen"):
    ear = lambda size: both(moved(leaf(30 * size, 20 * size), 17 + 4 * (1 - size), -20 - 8 * (1 - size), 1, 34))
    b.fur(ear(1), "#fcf8f0"), b.mark(ear(.6), "#f090a8")
    b.mane("".join(moved(leaf(30, 13), 0, -20, 1, turn) for turn in (-28, 28, -12, 12, 0)), INK, enamel=INK)
    face = even((0, -31), (20, -26), (28, -4), (24, 16), (0, 30))
    b.fur(face, "#fcf8f0", puff=.55)
    stripes = taper([(0, -21), (9, -25), (20, -28)], [3, 5, 5]) + taper([(30, -14), (22, -16), (13, -18)], [7, 4, 0]) + taper([(30, 3), (24, 4), (18, 4)], [7, 5, 0])
    b.mark(clipped(both(stripes) + taper([(0, -16), (0, -6), (0, 6)], [1, 5, 0]), face), INK, gold="#5a2c08")
    b.fur(ellipse(0, 20, 22, 15), "#a088b0", puff=.55), b.mark(both(ellipse(8, 14, 2.6, 3.4)), INK)
    eyes(b, 12.5, -6, mood), mouth(b, 22, mood)


def raccoon(b, mood="keen"):
    b.fur(both(blob([(10, -24), (31, -45), (35, -12)])), "#9890a8"), b.mark(both(ellipse(27, -29, 4.5, 7.5)), "#403848")
    face = even((0, -29), (23, -24), (35, -3), (44, 11, 1), (23, 24), (0, 30))
    b.fur(face, "#9890a8", puff=.55)
    b.mark(clipped(both(ellipse(17, -5, 17, 16)), face), "#ffffff", gold="#fff0a0")
    b.mark(clipped(both(blob([(3, -6), (18, -13), (38, 7), (21, 11), (7, 6)])), face), "#484058", gold="#6a3408")
    b.fur(ellipse(0, 17, 15, 12), "#ffffff", line=0)
    if mood == "keen":
        b.paint(both(circle(15, -2, 7.6)), "#ffffff")
    eyes(b, 15, -2, mood, "#ffffff", 5.6), mouth(b, 18, mood), b.real(ellipse(0, 10, 6, 4.4), INK)


def penguin(b, mood="keen", hat=None):
    b.gloss(ellipse(0, 2, 33, 30) + taper([(0, -24), (3, -34), (12, -37)], [10, 6, 1]), "#2c3c78", puff=.6)
    b.fur(even((0, -7), (8, -17), (20, -15), (27, 4), (20, 24), (0, 31)), "#ffffff", puff=.3, line=0, lift=0)
    b.tint(both(circle(20, 11, 4.6)), "#ff8098", 2), eyes(b, 12.5, -1, mood)
    if mood == "joy":
        b.real(ellipse(0, 16, 7, 7), "#ff8410"), b.paint(ellipse(0, 15, 4.6, 5), "#8a0e1a")
    b.real(even((0, 5), (10, 8), (0, 14 if mood == "joy" else 18)), "#ffa420")
    if hat:
        b.draw(hat)


def top_hat(b):
    b.sub(8, -38, .46, 14).draw("top_hat", colour="#f4f8ff", band=PINK)


def bobble_hat(b):
    cap = path("M-30 -14Q-30 -48 2 -48Q32 -46 30 -14Z")
    b.fur(cap, "#30d8c0", texture="cloth"), b.paint(clipped(stroke("M-30 -30l8 -6l8 6l8 -6l8 6l8 -6l8 6l8 -6l8 6", 3.4), cap), "#ffffff")
    b.fur(stroke("M-28 -14Q0 -25 28 -14", 11) + circle(6, -54, 11), PINK, texture="fur")


# --- the other parts, where they are in the figure

def trunk(b, coat, belly, scarf):
    shape = even((0, -76), (18, -72), (25, -48), (20, -28), (0, -23))
    b.fur(shape, coat, puff=.6)
    if belly:
        b.mark(ellipse(0, -42, 14, 15), belly, gold="#fff0a0", depth=0)
    else:
        b.mark(clipped(both(stroke("M11 -54L28 -58M10 -44H28M9 -35L26 -30", 4.6)), shape), INK, gold="#5a2c08")
    b.real(stroke("M11 -64L15 -46", 10), scarf, material="soft"), b.real(stroke("M-18 -69Q0 -58 18 -69", 10), scarf, material="soft")
    b.paint(stroke("M9.5 -52L18 -54", 2.4), "#ffffff")


def tailcoat(b):
    b.gloss(even((0, -84), (24, -76), (34, -44), (26, -20), (0, -15)), "#2c3c78", puff=.62)
    b.fur(even((0, -76), (16, -70), (24, -44), (18, -24), (0, -20)), "#ffffff", puff=.35, line=0, lift=0)
    b.real(both("M0 -58L16 -66V-50Z") + circle(0, -58, 4.4), PINK)


def arm(b, side, coat, paw, stick=False):
    b = b.sub(flip=side < 0)
    if stick:
        b.real(stroke("M41 -42L62 -24", 4.5), "#d8a060"), b.real(circle(64, -22, 7.5), "#f02838")
    b.fur(taper([SHOULDER, (33, -52), (42, -41)], [13, 12, 11]), coat, puff=.7), b.fur(circle(43, -40, 7.8), paw, puff=.7)


def flipper(b, side):
    b.sub(flip=side < 0).gloss(taper([(25, -60), (39, -52), (52, -32)], [12, 18, 4]), "#2c3c78", puff=.6)


def leg(b, side, coat, boot):
    b = b.sub(flip=side < 0)
    b.fur(taper([HIP, (13, -24), (14, -16)], [16, 14, 13]), coat, puff=.7)
    b.metal(stroke("M5 -1H27Q33 -2 32 -7M10 -1V-7M22 -1V-7", 2.8), "silver")
    b.real(blob([(6, -19), (19, -20), (23, -14), (29, -10), (26, -5), (6, -5)]), boot)


def tuft(b, coat, tip):
    b.fur(taper([(12, -30), (34, -26), (46, -42)], [7, 6, 5]), coat, puff=.8), b.fur(moved(leaf(22, 15), 45, -38, 1, 20), tip)


def brush(b):
    shape = taper([(12, -30), (38, -32), (50, -62)], [11, 22, 11])
    b.fur(shape, "#9890a8"), b.mark(clipped(stroke("M24 -46L27 -16M32 -48L54 -28M34 -58L62 -52", 6), shape), "#484058", gold="#6a3408")


def beast(head, coat, belly, paw, scarf, tail):
    return Skater(head, Fig(trunk, coat=coat, belly=belly, scarf=scarf), Fig(arm, side=1, coat=coat, paw=paw), Fig(leg, side=1, coat=coat, boot=scarf), tail)


SKATERS = {"lion": beast(lion, "#ffc040", "#fff4dc", "#fff4dc", "#2890f0", Fig(tuft, coat="#ffc040", tip="#c85414")),
           "zebra": beast(zebra, "#fcf8f0", None, "#484058", "#9a48f0", Fig(tuft, coat="#fcf8f0", tip=INK)),
           "penguin": Skater(penguin, tailcoat, Fig(flipper, side=1), Fig(leg, side=1, coat="#ffa420", boot="#ff8c18")),
           "raccoon": beast(raccoon, "#9890a8", "#f0ecf4", "#484058", "#ff8020", brush)}


def host(hat):
    return SKATERS["penguin"]._replace(head=Fig(penguin, hat=hat))


def on_neck(b, head, mood="keen"):
    b.draw(head, 0, -97, mood=mood)
    if b.golden:
        b.real("M-15 -124L-20 -148L-8 -138L0 -153L8 -138L20 -148L15 -124Z", PINK), b.real(circle(-20, -148, 3.4) + circle(0, -153, 3.4) + circle(20, -148, 3.4), "#ffffff")


def posed(b, who, arms=(0, 0), legs=(0, 0), mood="joy"):
    """The whole figure, with its left and right limbs raised by so many degrees."""
    def limbs(what, joint, turns):
        for side, turn in zip((-1, 1), turns):
            b.sub(side * joint[0], joint[1], 1, -side * turn).draw(what, -side * joint[0], -joint[1], side=side)
    if who.tail:
        b.draw(who.tail)
    limbs(who.leg, HIP, legs), b.draw(who.body), on_neck(b, who.head, mood), limbs(who.arm, SHOULDER, arms)


# --- motion

def face(mood):
    return hold("head", "picture", mood)


def lifted(parts, left, right):
    return hold(parts[0], "angles", -left) + hold(parts[1], "angles", right)


def together(parts, by, lag=0, cycles=1):
    return [move for part in parts for move in wave(part, "angles", by, lag, cycles)]


def raising(parts, *steps):
    """Both of a pair, mirrored: (share, degrees, ease)."""
    return [move for part, side in zip(parts, (-1, 1)) for move in keys(part, "angles", *[(share, side * by, *ease) for share, by, *ease in steps])]


def pirouette(start, end, turns, size=1):
    """Keys of the root's scale."""
    return [(start + (end - start) * i / (2 * turns), (size * (-1) ** i, size), "InOutSine") for i in range(2 * turns + 1)]


def hops(count, height):
    return keys("root", "at", (0, (0, 0)), *[key for i in range(count) for key in (((i + .5) / count, (0, height), "OutQuad"), ((i + 1) / count, (0, 0), "InQuad"))])


DANCES = {
    "lion": (1.6, lifted(ARMS, 45, 45) + together(ARMS, 52, 0, 2) + wave("body", "angles", 9, 0, 2) + wave("head", "angles", 10, .15, 2) + lifted(LEGS, 10, 10) +
             together(LEGS, 16, 0, 2) + hops(4, 12) + wave("root", "at", (22, 0))),
    "zebra": (1.6, lifted(ARMS, 55, 55) + in_turns(ARMS, 22, .2, 4) + keys(LEGS[0], "angles", (0, 0), (.25, -80, "OutQuad"), (.5, 0, "InQuad")) +
              keys(LEGS[1], "angles", (.5, 0), (.75, 80, "OutQuad"), (1, 0, "InQuad")) + wave("root", "angles", -13) + wave("head", "angles", 12) + hops(2, 26)),
    "penguin": (2.4, raising(ARMS, (0, 50), (.6, 50), (.68, 90, "OutQuad"), (.92, 90), (1, 50)) + in_turns(ARMS, 18, 0, 8) + wave("root", "at", (40, 0)) +
                wave("root", "angles", 11, .25, 3) + together(LEGS, 20, .25, 3) + keys("root", "scale", *pirouette(.64, 1, 2))),
    "raccoon": (1.2, lifted(ARMS, 68, 68) + together(ARMS, 32, 0, 2) + wave("body", "at", (7, 0), 0, 2) + wave("body", "angles", 13, 0, 2) +
                wave("head", "angles", -15, 0, 2) + wave("root", "scale", (.05, -.07), 0, 4) + together(LEGS, -12, 0, 2) + wave("root", "at", (14, 0))),
}


def body_rig(name, who, skins=None, **arm_looks):
    rig, head = Rig(name, skins=skins).part("root"), Fig(on_neck, head=who.head)

    def limbs(parts, what, joint, on, looks):
        for part, side in zip(parts, (-1, 1)):
            rig.part(part, Fig(what, side=side), at=(side * joint[0], joint[1]), on=on, **{look: Fig(what, side=side, **how) for look, how in looks.items()})
    if who.tail:
        rig.part("tail", who.tail, at=(12, -30), on="body")
    limbs(LEGS, who.leg, HIP, "root", {})
    rig.part("body", who.body, at=(0, -28), on="root").part("head", head, at=NECK, on="body", box=skins and CROWNED, shut=Fig(head, mood="shut"), joy=Fig(head, mood="joy"))
    limbs(ARMS, who.arm, SHOULDER, "body", arm_looks)
    return rig


def waving():
    return keys(ARMS[1], "angles", (0, 0), (.1, 85, "OutQuad"), *[(.1 + i / 10, 85 - 36 * (i % 2), "InOutSine") for i in range(1, 5)], (.62, 0, "InOutSine"))


def ring_rig(name):
    """With all that it does on the ring, in the middle and beside the lucky wheel; the lion drums, too."""
    who = SKATERS[name]
    rig = body_rig(name, who, {"gold": dict(cast="gold")}, **({"stick": dict(stick=True)} if name == "lion" else {}))
    tail = lambda by, cycles=1: sway("tail", by=by, cycles=cycles) if who.tail else []
    calm = breathe("body", "head", ARMS) + tail(8)
    leap = hop("root", 62) + face("joy") + raising(ARMS, (0, 0), (.18, -14), (.45, 90, "OutQuad"), (.9, 0)) + raising(LEGS, (.2, 0), (.48, 34, "OutQuad"), (.76, 0)) + tail(22)
    rig.state("Stand", 1.6, lifted(ARMS, 30, 30) + wave("body", "at", (0, 1.5)))
    rig.state("Halt", 2.4, calm + blink("head")), rig.state("Wait", 1.8, calm + blink("head"))
    rig.state("Prepare_1", 3, calm + waving() + blink("head", at=.8, share=.05))
    rig.state("Prepare_2", 2, wave("root", "angles", 6, 0, 2) + together(LEGS, 11, 0, 2) + lifted(ARMS, 25, 25) + together(ARMS, -20, .1, 2) +
              wave("head", "angles", -6, .15, 2) + tail(16, 2) + blink("head", "joy", .5, .35))
    rig.state("Jump", .8, leap, loops=False), rig.state("Jackpot", .66, leap)
    rig.state("Win_scale", 2, face("joy") + raising(ARMS, (0, 0), (.12, 90, "OutQuad"), (.3, 50), (.45, 50), (.55, 90)) + raising(LEGS, (0, 0), (.12, 40), (.25, 0)) +
              keys("root", "at", (0, (0, 0)), (.125, (0, 90), "OutQuad"), (.25, (0, 0), "InQuad"), (.85, (0, 0)), (1, (0, 60), "InQuad")) +
              keys("root", "scale", (0, (1, 1)), (.22, (1.6, 1.6)), (.28, (1.75, 1.4)), (.36, (1.6, 1.6), "OutBack"), *pirouette(.5, .88, 2, 1.6), (1, (.05, 2.3), "InQuad")),
              loops=False)
    rig.state("Dance", DANCES[name][0], face("joy") + DANCES[name][1] + tail(24, 4))
    rig.state("Ready", 1.3, keys("root", "at", (0, (0, 0)), (.55, (16, 0), "OutQuad"), (.8, (-44, 6), "InQuad"), (1, (0, 0), "OutQuad")) +
              keys("root", "angles", (0, 0), (.55, -12), (.8, 14), (1, 0)) + keys(ARMS[0], "angles", (0, 0), (.55, -90, "OutQuad"), (.8, -20, "InQuad"), (1, 0)), loops=False)
    if name == "lion":
        drumming(rig)
    return rig


def drumming(rig):
    """An event tells each knock."""
    sticks = [move for part in ARMS for move in hold(part, "picture", "stick")]
    rig.state("Drop", .7, sticks + lifted(ARMS, 85, 85) + face("joy") + keys("root", "at", (0, (0, 300)), (.55, (0, 0), "InQuad"), (.78, (0, 24), "OutQuad"), (1, (0, 0), "InQuad")), loops=False)
    rig.state("Prepare2", .8, sticks + lifted(ARMS, 60, 60) + together(ARMS, 34, 0, 2) + wave("head", "angles", 10), loops=False)
    rig.state("Prepare1", .6, sticks + raising(ARMS, (0, 60), (1, 90, "OutBack")) + wave("body", "scale", (-.04, .08)), loops=False)
    beat = lambda at: ((at - .25, 1), (at, 0, "InQuad"), (at + .2, .9, "OutQuad"))
    rig.state("_EvenKnock", 1, sticks + [move for part, side, at in zip(ARMS, (-1, 1), (.28, .78))
                                         for move in keys(part, "angles", *[(share, side * (135 * up - 50), *ease) for share, up, *ease in beat(at)])] +
              wave("body", "angles", 9), events={.28: "ObjectIn", .78: "ObjectOut"})
    rig.state("_FinalKnock", .9, sticks + face("joy") + raising(ARMS, (0, 60), (.6, 90, "OutQuad"), (.85, -50, "InQuad")) +
              keys("root", "at", (0, (0, 0)), (.55, (0, 46), "OutQuad"), (.85, (0, 0), "InQuad")), loops=False, events={.85: "ShowEffect"})


def host_rig(hat):
    rig = body_rig("hero", host(hat))
    rig.state("Wave", 3.4, breathe("body", "head", ARMS) + waving() + blink("head", "joy", .1, .45))
    rig.state("Skate", 3, wave("root", "at", (14, 0)) + wave("root", "angles", 9, .5) + lifted(ARMS, 45, 45) + together(ARMS, 22) + together(LEGS, 20, .1) + blink("head"))
    rig.state("Twirl", 1.4, face("joy") + raising(ARMS, (0, 90), (.65, 90), (.8, 55, "OutBack")) + keys("root", "scale", *pirouette(0, .7, 2)) +
              keys(LEGS[1], "angles", (.65, 0), (.85, 60, "OutBack")) + keys("root", "angles", (.65, 0), (.85, 12, "OutBack")), loops=False)
    return rig
