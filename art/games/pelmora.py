"""Pelmora: teatime in a hedge maze. A duckling rides her cup, cats throw cream bombs, and a rabbit is always too late."""
from band import effect
from rig import *
from studio import *

look = Look(("#8ad8b0", "#d8306a"), metal="china", ornament="leaves", letters="round", accent="rose")
album = Album("pelmora", look)
MINT, ROSE, CREAM, GINGER, LEAF = "#7cd4ac", "#e03c78", "#fff6e4", "#f09838", "#48a860"


# --- the company

def bow_tie(b, colour=ROSE):
    b.fur(both("M4 -5Q20 -22 32 -14Q36 0 32 14Q20 22 4 5Z"), colour, puff=.6, texture="cloth"), b.gloss(circle(0, 0, 8), lighter(colour, .2))


def duckling(b, hat=True):
    b.fur("".join(moved(leaf(26, 11), 0, -38, 1, t) for t in (-26, 4, 32)), "#ffd84a")
    b.fur(even((0, -44), (30, -40), (48, -10), (46, 20), (26, 42), (0, 46)), "#ffdc50", puff=.6, line=.9)
    b.tint(both(ellipse(34, 15, 9, 6)), "#ff9a60", 3), b.eye(20, -9, 10, "#4a2814", pupil=.68)
    b.real("M-24 10Q0 -6 24 10Q30 18 22 22Q0 16 -22 22Q-30 18 -24 10Z", "#ff9428", puff=.6), b.real("M-19 21Q0 16 19 21Q14 33 0 34Q-14 33 -19 21Z", "#f07818", puff=.5)
    if hat:
        b.sub(26, -36, .72, 24).draw(bow_tie)


def china_cup(b, pattern=ROSE, wide=54):
    b.gloss(stroke(f"M{wide - 8} 4Q{wide + 32} -2 {wide + 24} 20Q{wide + 14} 36 {wide - 16} 32", 9), "#ffffff", puff=.8)
    b.gloss(f"M{-wide} -12H{wide}Q{wide - 2} 38 {wide * .4:.0f} 48H{-wide * .4:.0f}Q{-wide + 2} 38 {-wide} -12Z", "#ffffff", "#d4e4ec", puff=.55, line=.9)
    b.metal(f"M{-wide} -15H{wide}L{wide - 1} -6H{-wide + 1}Z", "rose")
    for x in (-26, 0, 26):
        b.paint(around(x, 16, 5, circle(0, -6, 4.6)), pattern), b.paint(circle(x, 16, 3), "#ffe070")
        b.paint(moved(leaf(15, 7), x + 9, 28, 1, 118), LEAF)


def heroine(b):
    b.sub(0, -20, .92).draw(duckling), b.sub(0, 28, .98).draw(china_cup)


def ladybird(b):
    b.real(both(stroke("M10 -36Q16 -56 30 -60", 4) + circle(31, -61, 6)), "#34283c")
    b.gloss(even((0, -16), (38, -12), (58, 16), (46, 44), (18, 56), (0, 57)), "#e83030", puff=.7, line=.9), b.carve("M0 -14V56", 1.4)
    b.mark(both(circle(28, 10, 9) + circle(40, 30, 7) + circle(16, 34, 8)), "#34283c")
    b.gloss(even((0, -46), (24, -42), (36, -22), (26, -4), (0, 2)), "#4c3c58", puff=.6), b.eye(14, -23, 9.5, "#3a2818", pupil=.66), b.smile(-8, 16)


def bonnet(b):
    b.draw("top_hat", 0, 2, 1.02, colour="#2c8c74", band=ROSE)
    for x, y, k in ((-27, 22, .34), (-10, 30, .26)):
        b.sub(x, y, k).draw(rose)


def rose(b, colour=ROSE):
    b.fur("".join(moved(leaf(40, 24), 0, 0, 1, t) for t in (100, 170, 250)).replace("{fill}", LEAF), LEAF, puff=.4)
    for r, n, start in ((40, 6, 0), (28, 5, 20), (17, 4, 50)):
        b.gloss(around(0, 0, n, circle(0, -r * .55, r * .62), start), lighter(colour, .3 - r * .008), puff=.6, line=.5)
    b.gloss(circle(0, 0, 11), lighter(colour, .35), puff=.7)


def queen(b):
    """A swan."""
    b.fur(even((0, -34), (26, -32), (40, -8), (34, 20), (20, 44), (0, 50)), "#ffffff", puff=.55, line=.9), b.eye(17, -6, 9, "#3c1450", slant=-8, pupil=.62)
    b.real("M-14 8Q0 -2 14 8Q20 22 8 34Q0 38 -8 34Q-20 22 -14 8Z", "#ff8438", puff=.6), b.mark("M-16 6Q0 -8 16 6Q0 12 -16 6Z", "#34283c"), b.tint(both(ellipse(29, 12, 8, 5)), "#ff8ca0", 3)
    b.paint(both(stroke("M24 -15L33 -21M27 -9L37 -12", 2.6)), "#34283c")
    b.sub(0, -46, .6).draw("crown"), b.fur("M-46 62Q-40 42 0 46Q40 42 46 62Z", ROSE, puff=.5, texture="cloth"), b.jewel(circle(0, 52, 6), "#40c8f0")


def soldier(b):
    """A drake on guard."""
    b.fur("M-40 66Q-38 38 0 38Q38 38 40 66Z", "#d82838", puff=.5, texture="cloth"), b.metal("".join(circle(0, y, 4) for y in (48, 59)))
    b.fur(even((0, -20), (28, -16), (38, 4), (30, 30), (0, 40)), "#28946c", puff=.6, line=.9), b.eye(16, 0, 9, "#3a2814", pupil=.66)
    b.real("M-22 14Q0 2 22 14Q28 24 18 28Q0 22 -18 28Q-28 24 -22 14Z", "#ffb428", puff=.6), b.fur("M-26 -16Q-40 -74 0 -74Q40 -74 26 -16Q0 -26 -26 -16Z", "#3c3044", puff=.7, line=.9, texture="fur")
    b.metal(stroke("M-27 -14Q0 -26 27 -14", 5))


def story_book(b):
    b.draw("book", 0, 0, 1.04, colour="#2878b8")


def bottles(b):
    for x, y, k, c in ((-24, 4, .92, "#9040c8"), (22, 0, 1.06, "#20b8c8")):
        p = b.sub(x, y, k)
        p.gloss("M-9 -46H9V-24Q26 -16 26 4V42Q26 54 14 54H-14Q-26 54 -26 42V4Q-26 -16 -9 -24Z", lighter(c, .55), "#ffffff", puff=.5, line=.9), p.gloss("M-21 6Q0 12 21 6V40Q21 49 12 49H-12Q-21 49 -21 40Z", c, puff=.4)
        p.real(rect(-9, -62, 18, 20, 4), "#c08848"), p.paint(rect(-15, 16, 30, 20, 4), CREAM), p.sub(0, 26, .16).draw(rose)


def cake(b):
    b.gloss(ellipse(0, 46, 66, 13), "#ffffff", puff=.5), b.fur("M-50 -8H50V42Q0 54 -50 42Z", "#f8c478", puff=.3, line=.9), b.paint("M-50 12Q0 24 50 12V22Q0 34 -50 22Z", ROSE)
    b.gloss("M-54 -12Q-50 -32 0 -34Q50 -32 54 -12Q54 6 44 6Q36 6 34 -2Q28 14 18 10Q10 6 8 0Q0 16 -10 12Q-18 8 -20 0Q-28 10 -36 4Q-54 6 -54 -12Z", "#ffd0e0", puff=.6), b.draw("cherry", 0, -48, .56)


def teapot(b):
    b.gloss(stroke("M-40 -10Q-76 -14 -68 14Q-60 34 -36 30", 9), MINT, puff=.8), b.gloss("M34 28Q58 16 58 -14L76 -22L72 -8Q72 30 38 44Z", MINT, puff=.6)
    b.gloss(even((0, -34), (32, -30), (50, 0), (44, 34), (22, 50), (0, 52)), MINT, puff=.7, line=.9), b.metal("M-32 -29Q0 -42 32 -29L29 -22Q0 -34 -29 -22Z", "rose"), b.gloss("M-27 -33Q0 -60 27 -33Q0 -42 -27 -33Z", lighter(MINT, .2), puff=.7), b.metal(circle(0, -54, 7), "rose")
    b.sub(0, 12, .52).draw(rose)


def teacup(b):
    b.gloss(ellipse(0, 46, 64, 13), "#ffffff", puff=.5), b.metal(ellipse(0, 44, 40, 6), "rose"), b.sub(-4, 0, .92).draw(china_cup, pattern="#3c8cd8"), b.gloss(ellipse(-4, -13, 46, 9), "#b8642c", puff=.2)
    b.real("M-20 -30Q-30 -42 -20 -52Q-12 -62 -20 -72Q-6 -60 -14 -50Q-22 -40 -12 -30ZM8 -30Q-2 -42 8 -52Q16 -62 8 -72Q22 -60 14 -50Q6 -40 16 -30Z", "#ffffff", puff=.3, line=.3)


def pocket_watch(b, is_open=False):
    b.metal(hoop(0, -62, 9, 5) + rect(-6, -56, 12, 10, 3), "rose"), b.gloss(circle(0, 4, 52), ROSE if not is_open else "#ffffff", puff=.5, line=.9), b.metal(hoop(0, 4, 50, 7), "rose")
    if not is_open:
        b.sub(0, 4, .78).draw(rose, colour="#ffd0e0")


def gate(b):
    """The way into the garden, under roses."""
    b.fur("M-56 58V-4Q-56 -66 0 -66Q56 -66 56 -4V58H36V0Q36 -44 0 -44Q-36 -44 -36 0V58Z", LEAF, puff=.6, line=.9, texture="fur"), b.gloss("M-34 58V0Q-34 -42 0 -42Q34 -42 34 0V58Z", "#ffe888", "#ff9c48", puff=.2)
    b.metal("".join(rect(x - 2.5, -36 + abs(x) * .5, 5, 94 - abs(x) * .5, 2) for x in (-24, -12, 0, 12, 24)) + rect(-34, 8, 68, 6, 2), "rose")
    for x, y in ((-46, 20), (-45, -22), (-22, -53), (14, -57), (44, -30), (47, 14)):
        b.sub(x, y, .26).draw(rose)


def wild_rose(b):
    b.sub(0, -4, 1.34).draw(rose, colour="#ffb020")


def white_rabbit(b):
    b.draw("rabbit", 0, 8, .86), b.sub(0, 52, .8).draw(bow_tie, colour="#2c8c74")


album.reels(5, 3, cell=(150, 140), back="#e4f6ea", light=None)
album.symbols([labelled(wild_rose, "WILD", "red"), tile(heroine, "#48b0e8", "round"), tile(ladybird, "#a0d850", "hexagon"), bonnet, tile(queen, "#f088b0", "arch"), tile(soldier, "#ffd060", "shield"),
               story_book, bottles, cake, teapot, teacup, labelled(gate, "FEVER", "purple")])


def whirl(b):
    """A cup of tea from above, as it turns."""
    b.gloss(circle(0, 0, 68), "#ffffff", "#dce8f0", puff=.3, line=.9), b.metal(hoop(0, 0, 62, 3), "rose"), b.paint(around(0, 0, 8, moved(circle(0, 0, 5), 0, -55)), ROSE)
    b.gloss(rect(40, -8, 26, 16, 8), "#ffffff", puff=.8), b.gloss(circle(0, 0, 45), "#ffffff", puff=.5), b.gloss(circle(0, 0, 37), "#c87438", puff=.15)
    for t in (0, 120, 240):
        b.paint(moved(taper([(0, 0), (10, -12), (4, -26), (-14, -32)], [3, 8, 7, 1]), 0, 0, 1, t), "#f8e0b8")


# --- those who move

def cup_rig():
    rig = Rig("heroine", scale=1.6).part("root", at=(0, 70))
    rig.part("head", lambda b: b.draw(duckling, 0, -26, .96), at=(0, 10), on="cup")
    rig.part("wing_l", lambda b: b.fur(moved(leaf(46, 24), -40, 8, 1, -72), "#ffd040", puff=.6), at=(-38, 12), on="cup").part("wing_r", lambda b: b.fur(moved(leaf(46, 24), 40, 8, 1, 72), "#ffd040", puff=.6), at=(38, 12), on="cup")
    rig.part("cup", lambda b: b.sub(0, 34, 1.12).draw(china_cup), at=(0, 70), on="root")
    rig.state("Idle", 2.6, wave("cup", "angles", 5) + wave("head", "angles", 6, .25) + wave("head", "at", (0, 4), 0, 2) + in_turns(("wing_l", "wing_r"), 7, .1, 2))
    rig.state("Cheer", .9, hop("root", 46) + wave("head", "angles", 12, .2) + in_turns(("wing_l", "wing_r"), 34, 0, 3))
    rig.add_to(album)


def cat_body(b, colour=GINGER, is_fire=False):
    if is_fire:
        b.draw("flame", 30, 10, .9)
    b.fur(even((0, -4), (26, 0), (42, 34), (38, 66), (16, 74), (0, 75)), colour, puff=.6, line=.9), b.fur(even((0, 14), (16, 18), (22, 44), (14, 64), (0, 66)), CREAM, puff=.3, line=0), b.fur(both(ellipse(20, 72, 17, 9)), CREAM, puff=.7)


def cat_head(b, colour=GINGER, is_fire=False):
    if is_fire:
        for x, k in ((-30, .62), (0, .8), (30, .62)):
            b.draw("flame", x, -84, k)
    b.fur(both("M12 -66Q26 -98 46 -98Q54 -74 46 -44Z"), colour, puff=.6), b.mark(both("M26 -68Q36 -84 43 -85Q46 -70 41 -56Z"), "#ffa8a0")
    b.fur(even((0, -76), (34, -70), (56, -38), (48, -8), (26, 6), (0, 8)), colour, puff=.6, line=.9), b.mark("M-5 -76H5L3 -56H-3ZM-24 -72L-16 -73L-14 -57ZM24 -72L16 -73L14 -57Z", darker(colour, .35))
    b.fur(even((0, -28), (22, -26), (30, -12), (18, 4), (0, 6)), CREAM, puff=.5, line=.3), b.eye(21, -38, 11, "#ff5018" if is_fire else "#38b048", slant=-10 if is_fire else 0, pupil=.5, slit=True)
    b.gloss("M-8 -25H8L0 -16Z", "#f07888"), b.smile(-13, 20), b.paint(both(stroke("M28 -16L58 -22M29 -11L58 -9", 1.6)), "#fff6e0")


def cat_arm(b, side, colour=GINGER):
    b.fur(taper([(side * 30, 12), (side * 44, 30), (side * 40, 48)], [20, 20, 18]), colour, puff=.7, line=.9), b.fur(circle(side * 40, 50, 13), CREAM, puff=.8)


def cat_rig(name, colour, is_fire=False):
    rig = Rig(name, scale=1.3).part("root", at=(0, 75))
    rig.part("tail", lambda b: b.fur(taper([(20, 66), (64, 60), (76, 24), (62, 4)], [14, 16, 15, 9]), colour, puff=.7), at=(24, 64), on="body")
    rig.part("body", Fig(cat_body, colour=colour, is_fire=is_fire), at=(0, 75), on="root").part("right", Fig(cat_arm, side=1, colour=colour), at=(28, 12), on="body")
    rig.part("head", Fig(cat_head, colour=colour, is_fire=is_fire), at=(0, 4), on="body").part("left", Fig(cat_arm, side=-1, colour=colour), at=(-28, 12), on="body")
    rig.state("Come", .8, keys("root", "at", (0, (300, 0)), (.45, (60, 70), "OutQuad"), (.8, (0, 0), "InQuad")) + keys("root", "scale", (.78, (1, 1)), (.88, (1.14, .84)), (1, (1, 1), "OutBack")) + wave("tail", "angles", 14), loops=False)
    rig.state("Throw", .5, keys("left", "angles", (0, -30), (.4, -150, "OutQuad"), (.65, -40, "OutCubic"), (1, -30)) + keys("right", "angles", (0, 60), (.3, 30), (.75, 150, "OutQuad"), (1, 60, "OutCubic")) + wave("body", "angles", 5) + wave("tail", "angles", 16, .2))
    rig.state("Out", .6, keys("root", "at", (0, (0, 0)), (.3, (40, 60), "OutQuad"), (1, (340, -20), "InQuad")) + wave("tail", "angles", 14), loops=False)
    rig.add_to(album)


# --- the maze

def hedge(b, colour="#3c9c5c"):
    b.fur(rect(-150, -60, 300, 120, 26), colour, puff=.35, texture="fur")
    for x, y in ((-120, -30), (-70, 24), (-20, -26), (40, 18), (90, -32), (126, 26)):
        b.sub(x, y, .3).draw(rose, colour="#ff78a8")


def topiary(b, colour="#3c9c5c"):
    b.real(rect(-5, 20, 10, 50, 3), "#8c5c34"), b.gloss("M-26 62H26L20 92H-20Z", "#ffffff", puff=.5), b.metal("M-28 60H28V67H-28Z", "rose")
    for y, r in ((18, 36), (-32, 27), (-70, 18)):
        b.fur(circle(0, y, r), colour, puff=.7, texture="fur")


def lamp_post(b):
    b.metal(rect(-4, -30, 8, 110, 3) + path("M-14 80H14L10 70H-10Z"), "rose"), b.gloss("M-16 -66H16L12 -32H-12Z", "#fff0a0", "#ffb040", puff=.5), b.metal("M-20 -64L0 -84L20 -64Z", "rose")


def maze(g, hour="day"):
    g.sky(380, .5, sun=(1090, 120)).range("woods", 400, 90, "#5cb47c", .6).range("hills", 430, 50, "#7ccc74", .4)
    for y, far, h in ((446, .38, 60), (492, .22, 84), (556, .06, 112)):
        g.plain(y, "#9cdc78", far, 2, .03)
        for x in range(60 if far < .3 else 20, 1440, 330 if far < .3 else 250):
            g.put(hedge, x, y + h * .34, h, far)
    for x, y, h in ((75, 575, 330), (1365, 575, 330)):
        g.put(topiary, x, y, h)
    if hour == "evening":
        g.put(lamp_post, 345, 590, 230, glows="#ffc050").put(lamp_post, 1095, 590, 230, glows="#ffc050").specks(70, "#fff0a0", (180, 600), (1, 3))
    return g.plain(592, "#8cd468", 0, 3, .05)


def dial(b):
    b.fur(circle(0, 0, 72), LEAF, puff=.4, texture="fur")
    for i in range(12):
        b.sub(61 * math.sin(i * math.pi / 6), -61 * math.cos(i * math.pi / 6), .2).draw(rose, colour=ROSE if i % 3 else "#ffb020")
    b.gloss(circle(0, 0, 50), "#ffffff", puff=.3), b.metal(hoop(0, 0, 50, 5), "rose"), b.paint(around(0, 0, 12, rect(-1.5, -43, 3, 9)), "#34283c")


def hand(b, length=40, wide=5):
    b.gloss(taper([(0, 8), (0, -length * .6), (0, -length)], [wide, wide * 1.5, 1]), ROSE, puff=.6)


album.ground("bg_main", maze, "afternoon", tint=.15)
album.ground("bg_free", lambda g: maze(g, "evening"), "dusk", tint=.1)
album.figure("whirl", whirl, 142, 136)
cup_rig()
cat_rig("cat", GINGER)
cat_rig("fire_cat", "#e84820", True)
album.figure("bomb", lambda b: (b.draw("bomb", 0, 0, colour="#fff0f4"), b.paint(circle(-4, 14, 15), ROSE)), 62, 62)
album.symbols({"rabbit": tile(white_rabbit, "#58c890", "square", "WILD"), "duck": tile(heroine, "#58a8f0", "square", "WILD")})
album.figure("flame", "flame", 70, 96, density=1)
album.figure("watch", pocket_watch, 130, 156)
album.figure("watch_open", Fig(pocket_watch, is_open=True), 130, 156)
album.figure("dial", dial, 150, 150)
album.figure("hand_long", hand, 16, 58), album.figure("hand_short", Fig(hand, length=26, wide=7), 18, 44)
album.figure("petal", lambda b: b.gloss(leaf(40, 28), "#ff90b8", puff=.5), 26, 34, density=1)
album.word("name", "Pelmora", 60, arch=6)
album.word("word_fire", "FIRE CAT", 96, arch=8, colour="#ff6a10")
album.plate("plate")
album.panel("sheet", 1120, 556, "#2c5c50")
album.entrance("20_Pelmora", "Pelmora", heroine, company=[white_rabbit, teapot])
band = Band("F", "isle", "bell", 122)
album.sounds("slot", band, without=("count", "count_end", "win_medium", "win_large", "feature_start"))
album.sounds("bet_up bet_down level_up collect".split(), band)
album.sound("says_fever", band.call, "into the garden")
album.sound("says_cat", band.call, "look, a cat")
album.sound("says_fire_cat", band.call, "the fire cat")
album.sound("line", band.jingle, (0, 4), .06)
album.sound("lines_small", band.jingle, (0, 2, 4), .08)
album.sound("lines_all", band.jingle, (0, 2, 4, 7, 9), .08)
album.sound("meow", lambda: effect(.9, (synth.glide(420, 760, .3), 0, .5), (synth.glide(760, 380, .45), .28, .5)))
album.sound("cream_bomb", lambda: effect(.7, (synth.drum(70, .4, 1), 0, 1), (synth.rumble(.5, 600), 0, .5), (synth.bubble(420, .12), .05, .7)))
album.sound("fire_bomb", lambda: effect(.9, (synth.drum(52, .6, 1), 0, 1), (synth.rumble(.8, 420), 0, .8), (synth.whoosh(.7, 3200, 900, .2), 0, .4)))
album.sound("all_same", lambda: effect(2, (synth.rumble(1.8, 420), 0, 1), (synth.drum(44, 1, 1), 0, 1), *[(synth.bell(f, .9), t, .4) for f, t in ((523, .1), (659, .2), (784, .3), (1047, .45))]))
album.sound("hop", lambda: effect(.5, (synth.glide(300, 720, .25), 0, .5), (synth.whoosh(.3, 500, 1600, .5), 0, .3)))
album.sound("land", lambda: effect(.4, (synth.drum(140, .18, 1), 0, .7), (synth.bell(880, .3), .02, .3)))
album.sound("watches", lambda: effect(1.1, *[(synth.block(1500 if i % 2 else 1150, .05), i * .13, .5) for i in range(8)]))
