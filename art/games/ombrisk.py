"""Ombrisk: a bamboo grove at noon, where panda cubs fall from the stems and their elders run after them."""
from band import effect
from rig import *
from studio import *

look = Look(("#a6d85a", "#22262a"), metal="bamboo", ornament="nodes", letters="round", accent="gold")
album = Album("ombrisk", look)
LEAF, NIGHT, WHITE, STRAW, RED = "#78c038", "#2c2834", "#fffcf6", "#f0c060", "#e83838"


# --- things

def radish(b):
    b.real("".join(moved(leaf(58, 22), x, -24, 1, t) for x, t in ((-8, -42), (8, 42), (-4, -16), (5, 18))), "#48b040", puff=.6)
    b.gloss(even((0, -34), (26, -30), (34, -6), (20, 30), (5, 60), (0, 66)), "#fff4fa", "#e8a8d0", puff=.65, line=.9), b.tint(even((0, -34), (26, -30), (33, -12), (0, -4)), "#f060a8", 5)
    b.carve("M-24 -2Q-14 4 -6 2M8 18Q14 20 20 16M-10 34Q-4 37 2 35", 1.1)


def butterfly(b, colour="#3888f8"):
    b.real(both("M4 -8Q26 -62 60 -48Q68 -18 38 2Q18 8 4 2Z"), colour, puff=.4, line=.9), b.real(both("M4 2Q30 0 46 18Q46 48 24 50Q8 34 4 14Z"), lighter(colour, .25), puff=.4, line=.9)
    b.paint(both(circle(44, -32, 8) + circle(30, 28, 7)), "#ffe860"), b.paint(both(circle(54, -20, 4)), "#ffffff")
    b.gloss(even((0, -26), (7, -22), (7, 20), (0, 40)), NIGHT, puff=.8), b.paint(both(stroke("M3 -24Q8 -46 22 -52", 3)), NIGHT), b.paint(both(circle(22, -52, 4)), NIGHT)


def stems(b):
    for x, top, turn in ((-24, -50, -7), (24, -42, 7), (0, -64, 0)):
        c = b.sub(x, 0, 1, turn)
        c.gloss(rect(-12, top, 24, 58 - top, 8), LEAF, puff=.85, line=.9), c.metal(ellipse(0, top + 5, 11, 5), "gold", line=.4)
        c.carve("".join(f"M-12 {y}H12" for y in (top + 34, top + 68)), 2)
    b.real("".join(moved(leaf(38, 17), x, y, 1, t) for x, y, t in ((-34, -22, -72), (35, -14, 66), (12, -30, 40))), "#3ca838", puff=.5)
    b.real(stroke("M-42 22Q0 36 42 22", 12), RED, puff=.7), b.real(both("M0 30Q20 10 26 28Q20 44 2 32Z"), RED, puff=.6)


def gold(b):
    b.draw("cash", 18, -20, .62), b.draw("ingot", -6, 14, .94)


def gong(b):
    b.real(both(taper([(44, -60), (54, 56)], [10, 12])) + stroke("M-56 -56H56", 11), "#b82838", puff=.7)
    b.metal(circle(0, 0, 42), "gold", bevel=6), b.metal(circle(0, 0, 27), "gold", puff=.2), b.metal(circle(0, 0, 12), "gold", puff=.9), b.carve(both(stroke("M18 -46L22 -56", 3)), 1)


def straw_hat(b):
    b.fur(ellipse(0, -34, 64, 15), STRAW, puff=.5, line=.9, texture="cloth"), b.fur("M-40 -36Q-24 -78 0 -80Q24 -78 40 -36Q0 -24 -40 -36Z", lighter(STRAW, .12), puff=.5, line=.9, texture="cloth")
    b.real(stroke("M-38 -40Q0 -28 38 -40", 7), RED), b.carve("M-20 -46L-8 -74M20 -46L8 -74", 1)


def elder(b):
    """Old: a straw hat, and brows that hang."""
    b.draw("panda"), b.fur(both(taper([(8, -24), (26, -28), (44, -14)], [5, 11, 2])), "#ffffff", puff=.8, line=.5, texture="fur"), b.draw(straw_hat)


def ball(b):
    b.gloss(circle(0, 0, 46), "#ff5040", puff=.8, line=.9)
    for t in (0, 120, 240):
        b.paint(clipped(moved("M0 0Q24 -22 10 -60H44Q50 -20 0 0Z", turn=t), circle(0, 0, 45)), "#ffe050")
    b.metal(circle(0, 0, 9)), b.shine(moved(ellipse(-17, -22, 14, 8), turn=0), .5)


def flag(b):
    """A pennant that stands on the paw at 0 0."""
    b.real(stroke("M0 16V-98", 6), "#c88c40"), b.metal(circle(0, -101, 7))
    b.fur("M3 -94Q30 -106 50 -94Q66 -86 84 -94L74 -68L84 -44Q62 -36 46 -46Q28 -56 3 -44Z", "#ffc030", puff=.3, line=.9, texture="cloth"), b.real("".join(moved(leaf(26, 10), 38, -60, 1, t) for t in (-50, 0, 50)), "#3c9c38", puff=.4)



def bust(b):
    """His shoulders lie behind the word."""
    b.fur("M-50 76Q-50 34 0 32Q50 34 50 76Z", NIGHT, puff=.6), b.draw(elder, 0, -4, .9)


album.reels(5, 4, cell=(140, 104), back="#f6f4dc", light=None)
album.symbols([None, tile("panda", "#8cd040", "round"), tile("jade", "#fff0b8", "octagon"), tile(Fig("drum", colour="#2878e0"), "#ff9a30", "hexagon"), "envelope", "orange", gold, stems, "apple", radish,
               Fig("lantern", colour="#9848e0"), butterfly, tile(bust, "#58a8e8", "shield", "WILD"), labelled(gong, "FREE", "red")])


# --- pandas

def trunk(b, scarf=None):
    b.fur(even((0, -14), (27, -8), (38, 22), (34, 50), (0, 58)), WHITE, puff=.65, line=.9), b.tint(even((0, 8), (20, 14), (20, 42), (0, 48)), "#fff0d8", 5)
    b.fur("M-29 -10Q0 -20 29 -10L35 8Q0 -4 -35 8Z", NIGHT, puff=.6, line=.4)
    if scarf:
        b.real(stroke("M-26 -10Q0 4 26 -10", 12), scarf, material="soft"), b.real("M6 -4L30 24L16 30L0 2Z", scarf, material="soft", puff=.5)


def leg(b, side=1):
    b = b.sub(side * 17, 46)
    b.fur(taper([(0, -4), (side * 3, 14)], [24, 27]) + ellipse(side * 5, 20, 17, 10), NIGHT, puff=.75, line=.6)


def paw(b, side=1, holds=None):
    b = b.sub(side * 30, -2)
    if holds:
        b.sub(side * 4, 34, turn=side * 150).draw(holds)
    b.fur(taper([(0, -2), (side * 4, 16), (side * 4, 34)], [19, 21, 22]), NIGHT, puff=.75, line=.6)


def small_radish(b):
    b.draw(radish, 0, -18, .5)


def panda_rig(name, head, scale, scarf=None):
    rig = Rig(name, scale=scale).part("root", at=(0, 70))
    rig.part("left_leg", Fig(leg, side=-1), at=(-17, 44), on="root").part("right_leg", leg, at=(17, 44), on="root")
    rig.part("left", Fig(paw, side=-1), at=(-30, -2), on="body").part("body", Fig(trunk, scarf=scarf), at=(0, 52), on="root")
    rig.part("right", paw, at=(30, -2), on="body", flag=Fig(paw, holds=flag), radish=Fig(paw, holds=small_radish))
    rig.part("head", lambda b: b.draw(head, 0, -48, .86), at=(0, -10), on="body")
    hops = lambda high: keys("root", "at", (0, (0, 0)), (.25, (0, high), "OutQuad"), (.5, (0, 0), "InQuad"), (.75, (0, high), "OutQuad"), (1, (0, 0), "InQuad"))
    runs = in_turns(("left_leg", "right_leg"), 34) + hops(13) + hold("body", "angles", 12) + wave("head", "angles", 6, .1, 2) + wave("left", "angles", 44)
    up = lambda side, by=150, swing=9: keys(side, "angles", (0, by), (.5, by + swing, "InOutSine"), (1, by, "InOutSine"))
    rig.state("Run", .46, runs + wave("right", "angles", -44))
    rig.state("Cheer", .9, hop("root", 46) + up("right", 140) + up("left", -140, -9) + wave("head", "angles", 8))
    rig.state("Fall", .5, up("right", 130, 30) + up("left", -130, -30) + in_turns(("left_leg", "right_leg"), 24) + wave("head", "angles", 7))
    return rig, runs, up


cub, runs_, up_ = panda_rig("cub", "panda", 1.0)
CARRIES, EATS = hold("right", "picture", "flag"), hold("right", "picture", "radish")
cub.state("Idle", 3.2, breathe("body", None, (), 1.3) + EATS + keys("right", "angles", (0, 92), (.2, 128, "InOutSine"), (.3, 116), (.38, 128), (.46, 116), (.54, 128), (.7, 92, "InOutSine"), (1, 92)) +
          keys("head", "angles", (0, 0), (.2, -7, "InOutSine"), (.54, -5), (.72, 6, "InOutSine"), (1, 0, "InOutSine")) + keys("left", "angles", (0, -16), (.5, -24, "InOutSine"), (1, -16, "InOutSine")) + hold("left_leg", "angles", -34) + hold("right_leg", "angles", 34))
cub.state("FlagRun", .46, runs_ + CARRIES + up_("right", 150, 8))
cub.state("FlagWave", 1.5, CARRIES + keys("right", "angles", (0, 150), (.12, 190, "OutSine"), (.3, 116, "InOutSine"), (.5, 190, "InOutSine"), (.7, 116, "InOutSine"), (.88, 190, "InOutSine"), (1, 150)) + hop("root", 30) + wave("head", "angles", 8, 0, 2) + up_("left", -130), loops=False)
cub.state("FlagDrop", 1.7, CARRIES + keys("root", "angles", (0, 0), (.12, 14, "OutQuad"), (.3, 84, "InQuad"), (.36, 76), (.42, 84), (.7, 84), (.9, 0, "InOutSine")) + keys("root", "at", (0, (0, 0)), (.12, (-8, 20), "OutQuad"), (.3, (-30, 26), "InQuad"), (.7, (-30, 26)), (.9, (0, 0), "InOutSine")) +
          keys("right", "angles", (0, 150), (.3, 60, "InQuad"), (.7, 50), (1, 150)) + in_turns(("left_leg", "right_leg"), 30, 0, 4) + shake("head", 12, 5), loops=False)
cub.state("Carry", .8, in_turns(("left_leg", "right_leg"), 22) + keys("root", "at", (0, (0, 0)), (.25, (0, 5)), (.5, (0, 0)), (.75, (0, 5)), (1, (0, 0))) + up_("right", 146, 4) + up_("left", -146, -4) + wave("body", "angles", 4))
cub.state("Balance", .5, in_turns(("left_leg", "right_leg"), 30, 0, 2) + wave("body", "angles", 12) + up_("right", 84, 40) + up_("left", -84, -40) + wave("head", "angles", -10))
cub.state("Catch", .45, keys("right", "angles", (0, 150), (.35, 186, "OutQuad"), (.7, 26, "InQuad"), (1, 30)) + keys("left", "angles", (0, -150), (.35, -186, "OutQuad"), (.7, -26, "InQuad"), (1, -30)) +
          keys("root", "at", (0, (0, 0)), (.35, (0, 14), "OutQuad"), (.7, (0, -8), "InQuad"), (1, (0, 0))), loops=False)
cub.add_to(album)
old, _, up_ = panda_rig("elder", elder, 1.35, RED)
old.state("Idle", 2.4, breathe("body", "head", ("left", "right"), 1.2))
old.state("Flip", 1.0, keys("root", "at", (0, (0, 0)), (.14, (0, -10), "OutQuad"), (.5, (0, 165), "OutQuad"), (.84, (0, 0), "InQuad"), (1, (0, 0))) + keys("body", "angles", (.14, 0), (.84, -360, "InOutSine")) + up_("right", 140) + up_("left", -140), loops=False)
old.add_to(album)


# --- the grove

def stone_lantern(b):
    b.real(both(taper([(0, 60), (24, 60)], [14, 14])) + rect(-9, 8, 18, 54, 3), "#a8a89c", material="matt"), b.real(rect(-24, -4, 48, 14, 4), "#b8b8a8", material="matt")
    b.real(rect(-17, -32, 34, 30, 3), "#c4c4b4", material="matt"), b.gloss(rect(-9, -27, 18, 20, 2), "#ffd870"), b.real("M-40 -28Q-16 -40 -8 -56H8Q16 -40 40 -28Q0 -20 -40 -28Z", "#989888", material="matt", puff=.5), b.real(circle(0, -60, 8), "#a8a89c")


def grove(g, sky="#f0fca0", stem="#8ccc48", ground="#84c840", lit=None):
    g.sky(600, 0).cover(g.lit(sky, .1), .8).trunks(stem, 34, 12, .72, True).mist(500, 150, .8).trunks(stem, 14, 24, .4, True).rays(980, -140, 1100, g.sun, .36, 40)
    g.range("hills", 520, 40, darker(ground, .12), .2).water(556, "#48b8a8", .7, .3).plain(594, ground, .04, 12)
    g.put("rock", 300, 606, 70, .02).put(Fig("rock", colour="#a4a898"), 1104, 612, 84, .02).put(stone_lantern, 1182, 618, 150, glows=lit)
    g.pair("bamboo", 52, 668, 640).foliage("#6cb830", 130, slim=.2, size=74)
    return g.grass(640, ground, 46)


def at_noon(g):
    return grove(g)


def at_dusk(g):
    grove(g, "#ff9878", "#58a878", "#489068", "#ffb050")
    for x, y, h in ((210, 60, 110), (340, 30, 80), (1240, 70, 120), (1100, 34, 84)):
        g.put(Fig("lantern", colour=RED), x, y, h, hangs=True, glows="#ff7030")
    return g.specks(60, "#fff0a0", (160, 600), (1, 3))


album.ground("bg_main", at_noon, "noon", tint=.08)
album.ground("bg_free", at_dusk, "dusk", tint=.14)
album.add("free_reel_back", frames.reel_back, look, 700, 416, 5, "#e4dcf4", density=1)
album.figure("ball", ball, 74, 74)
album.figure("leaf", lambda b: b.real(leaf(52, 16), "#7ccc38", puff=.5), 20, 50, density=1)
album.plate("plate")
album.plate("message", height=36)
album.add("board", frames.panel, look, 640, 330)
album.panel("sheet", 1120, 556)
album.word("name", "Ombrisk", 54, arch=6)
album.word("word_free", "FREE GAMES", 88, arch=8)
album.word("word_more", "5 MORE GAMES", 76, arch=8)
album.entrance("31_Ombrisk", "Ombrisk", lambda b: (b.draw("panda", 0, 0), b.sub(44, 34, .62, 40).draw(radish)), company=[elder, butterfly])

band = Band("C", "major", "marimba", 96)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds("level_up collect bet_up bet_down".split(), band)
for n_, degrees in enumerate(((0, 2, 4), (2, 4, 6), (4, 6, 9))):
    album.sound(f"hit_{n_ + 1}", band.jingle, degrees, .05)
album.sound("parade", band.jingle, (0, 4, 2, 4, 7, 4, 9, 7), .14)
album.sound("giggle", band.jingle, (7, 5, 7, 4, 2, 0), .08)
album.sound("stampede", lambda: effect(2.0, *[(synth.drum(90 + 30 * (i % 3), .14, 1), i * .085, .5 + .2 * (i % 2)) for i in range(22)], level=-19))
album.sound("thud", lambda: effect(.5, (synth.drum(64, .4, 1), 0, 1), (synth.whoosh(.2, 400, 1400, .3), .04, .3)))
album.sound("drop", lambda: effect(.5, (synth.whoosh(.4, 2600, 500, .3), 0, .7)))
album.sound("rewind", lambda: effect(1.1, *[(synth.block(300 + 45 * i, .06), i * .055, .5) for i in range(18)], level=-21))
