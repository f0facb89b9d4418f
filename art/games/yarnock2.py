"""Yarnock 2: the mountain of fire at night, and the monkey in black armour who holds a bridge over its magma."""
import numpy as np

from figures.people import arm, face, torso
from rig import *
from studio import *

look = Look(("#3a0c14", "#ffb020"), metal="basalt", ornament="studs", letters="brush", accent="gold")
album = Album("yarnock2", look)
BLACK, FUR, PAW, RED = ("#585468", "#16141e"), "#a85a26", "#f0b888", "#d8142a"


def plumes(b):
    b.real(both(taper([(5, -62), (18, -94), (46, -102), (66, -78)], [4, 8, 7, 1])), "#ff5a20", RED, material="soft")


def tail(b):
    b.fur(taper([(16, 46), (44, 52), (58, 32), (48, 18)], [9, 8, 8, 7]), FUR, puff=.8)


def cape(b):
    b.fur("M-22 0H22Q50 24 54 62Q38 54 28 64Q12 54 0 62Q-14 54 -28 64Q-38 54 -50 60Q-46 22 -22 0Z", "#f03828", "#8c0c18", puff=.35, texture="cloth")


def armour(b):
    b.fur(both(taper([(12, 40), (18, 52), (19, 60)], [17, 15, 13])), RED, puff=.7), b.gloss(both(ellipse(21, 65, 14, 7)), *BLACK, puff=.8)
    b.gloss(both("M3 32H26L33 52Q18 57 5 53Z"), *BLACK), b.metal(both(stroke("M6 53Q18 57 32 52", 3)), line=.3)
    b.gloss(even((0, -4), (22, 0), (28, 16), (24, 36), (0, 38)), *BLACK, puff=.6, line=.9)
    b.metal(stroke("M-25 34Q0 40 25 34", 6) + circle(0, 19, 10)), b.jewel(circle(0, 19, 6), "#ff6a10")


def hero_arm(b, side=1):
    b = b.sub(side * 24, 9, turn=-side * 32)
    b.fur(circle(0, 33, 9), PAW, puff=.8), b.gloss(taper([(0, 0), (0, 22)], [15, 17]), *BLACK), b.metal(stroke("M-8 25H8", 5), line=.4)
    b.gloss(ellipse(0, 2, 14, 12), *BLACK), b.metal(stroke("M-13 7Q0 17 13 7", 3.4), line=.3)


def staff_arm(b):
    b.sub(-42, 37, turn=-10).draw("staff", 0, -26, .72), hero_arm(b, -1)


def hero_head(b):
    b.draw("monkey", 0, -32, .72)
    b.tint(both(moved(ellipse(0, 0, 9, 3), 17, -45, 1, -20)), RED, 1.5)


def hero(b):
    for part in (plumes, tail, cape, armour, hero_arm, staff_arm, hero_head):
        part(b)


def portrait_head(b):
    b.gloss(both(ellipse(40, 48, 26, 17)) + rect(-40, 34, 80, 30, 8), *BLACK), b.metal(both(stroke("M18 56Q40 68 64 54", 4)))
    b.sub(0, 14, .82).draw(plumes), b.sub(0, 42, 1.4).draw(hero_head)


def demon(b):
    b.gloss(both(taper([(20, -34), (30, -52), (26, -70)], [16, 11, 1])), "#fff0c0", puff=.85)
    b.fur(both("M36 -12L68 -26Q64 6 38 14Z"), "#58b838", "#2c7c20")
    b.fur("".join(moved(leaf(34, 16), 0, -34, 1, t) for t in (-26, 26, 0)), "#ff5a20")
    b.fur(even((0, -42), (32, -34), (44, -4), (42, 24), (22, 43), (0, 46)), "#8ce050", "#34902c", puff=.55, line=.9)
    b.eye(18, -5, 10, "#ffb000", slant=-16, slit=True), b.paint(both(stroke("M6 -12L31 -23", 6)), "#c83010")
    b.bump(ellipse(0, 10, 8, 5), 1.6, 2), b.smile(20, 46, 18), b.real(both("M10 36L16 16L22 31Z"), "#fffbe8")


def nazha(b):
    b.real(both(taper([(44, -36), (60, -22), (56, 0), (66, 14)], [8, 10, 8, 2])), RED, material="soft")
    face(b, "buns", "#241c48", fierce=True)
    b.real(both(moved(rect(-14, -3.5, 28, 7, 3), 29, -34, 1, 42)), RED), b.jewel(moved(leaf(13, 8), 0, -12), "#ff3020", line=0)


def princess(b):
    face(b, "long", hat="tiara", hat_colour="#f868a8")


def fire_ring(b):
    b.draw("flame", 0, -24, .8), b.metal(hoop(0, 0, 36, 11))


def club(b):
    b.metal("".join(polygon([(s * 10, y - 7), (s * 30, y), (s * 10, y + 7)]) for s in (-1, 1) for y in (-62, -40, -18)), "silver")
    b.fur(taper([(0, 40), (0, -10), (0, -62)], [10, 22, 34]), "#8c5428", puff=.8)


def axe(b):
    b.fur(rect(-5, -84, 10, 140, 4), "#6c3418", puff=.8), b.metal(both("M4 -66L30 -84Q48 -56 30 -26L4 -44Z"), "silver", puff=.4)


FOES = {"bull": (Fig("bull", colour="#b83020"), "#5a2488", "#b83020", axe), "princess": (princess, "#f868a8", "#ffd4ac", Fig("fan", zoom=1.1)),
        "nazha": (nazha, "#2890e8", "#ffd4ac", fire_ring), "demon": (demon, "#e08818", "#58b838", club)}


def foe_body(b, robe, skin):
    torso(b, robe, skin=skin), b.sub(-22, 9, turn=20).draw(arm, robe=robe, skin=skin)


def foe_arm(b, robe, skin, weapon):
    b.sub(44, 14, turn=12).draw(weapon, scale=.46), b.sub(22, 9, turn=-50).draw(arm, robe=robe, skin=skin)


def foe_head(b, head):
    b.draw(head, 0, -32, .8)


def foe_rig(name, head, robe, skin, weapon):
    rig = Rig(name, scale=.68).part("body", Fig(foe_body, robe=robe, skin=skin), at=(0, 66))
    rig.part("arm", Fig(foe_arm, robe=robe, skin=skin, weapon=weapon), at=(22, 9), on="body").part("head", Fig(foe_head, head=head), at=(0, 0), on="body")
    rig.state("idle", 1.1, breathe("body", "head", by=2) + wave("arm", "angles", 12, .3))
    flicker = [(i / 8, (1, .55, .4, 1) if i % 2 else (1, 1, 1, 1)) for i in range(9)]
    rig.state("hit", 1, shake("body", 16) + shake("head", 18, 3) + keys("arm", "angles", (0, 0), (.2, 70, "OutBack")) +
              keys("body", "color", *flicker), loops=False)
    rig.add_to(album, density=2)


def hero_rig(name, scale, density):
    rig = Rig(name, scale=scale).part("root", at=(0, 66))
    rig.part("plumes", plumes, at=(0, -60), on="head").part("tail", tail, at=(16, 46), on="body").part("cape", cape, at=(0, 0), on="body", joints=4, along="y")
    rig.part("body", armour, at=(0, 66), on="root").part("fist", hero_arm, at=(24, 9), on="body").part("staff", staff_arm, at=(-24, 9), on="body")
    rig.part("head", hero_head, at=(0, 0), on="body")
    flutter = sway("plumes", "tail", by=7) + wave("cape", "bend", 14, .3)
    rig.state("idle", 1.8, breathe("body", "head", ("fist", "staff"), 1.4) + flutter)
    rig.state("Enter", .7, hold("body", "angles", -7) + hold("fist", "angles", 95) + wave("staff", "angles", 8) + flutter)
    rig.state("cheer", .7, hop("root", 12 * scale) + hold("fist", "angles", 105) + wave("staff", "angles", 22) + flutter)
    rig.state("fall", .3, in_turns(("fist", "staff"), 55) + wave("head", "angles", 10) + flutter)
    rig.state("attack", 1.25, keys("staff", "angles", (0, 0), (.28, -60, "OutQuad"), (.4, 72, "InCubic"), (.8, 72), (1, 0)) +
              keys("body", "angles", (0, 0), (.28, -14), (.4, 16, "InCubic"), (.8, 12), (1, 0)) +
              keys("root", "at", (0, (0, 0)), (.26, (6 * scale, 30 * scale), "OutQuad"), (.4, (-10 * scale, 0), "InQuad"), (1, (0, 0))) + flutter, loops=False)
    rig.add_to(album, density=density)


def bridge(b):
    for x in range(-840, 420, 140):
        b.fur(polygon([(x + 8, 10), (x + 130, 10), (x + 108, 30), (x + 66, 40), (x + 30, 28)]), "#4c3038", "#d84818", puff=.3)
    for x in range(-840, 440, 65):
        b.fur(rect(x, -10, 64, 24, 4), "#6c5868", "#20141e", puff=.3)
    b.metal(stroke("M-840 -9H456", 3.5))


def long_staff(b):
    b.gloss(rect(-60, -11, 120, 22, 4), "#ff5a30", RED, puff=.8), b.metal(rect(-65, -16, 30, 32, 6) + rect(35, -16, 30, 32, 6))


def drawn(what, w, h, x, y):
    p = Picture(w, h)
    Pen(p).draw(what, x, y)
    return p


def magma():
    p = Picture(1440, 110, 1)
    crest = [(x, 24 + 7 * np.sin(x * np.pi / 60) + 4 * np.sin(x * np.pi / 24)) for x in range(0, 1441, 8)]
    p.flat(blurred(filled(rect(0, 14, 1440, 40), "#ff5010", "#ff5010"), 7))
    p.flat(filled(polygon(crest + [(1440, 110), (0, 110)]), "#fff090", "#ff8c10", "#e02c08", "#8c1008"))
    p.flat("".join(ellipse(x, 44 + x * 7 % 30, 12 + x % 13, 3.5, "#801808") for x in range(20, 1440, 57)))
    return p.render(outline=0, shadow=0)


def cloth(b):
    b.fur("M-300 -170H300V160L240 184L180 164L120 188L60 166L0 190L-60 166L-120 188L-180 164L-240 184L-300 160Z", "#a01424", "#40060e", puff=.12, texture="cloth")
    b.metal(stroke("M-284 -156V148H284V-156", 4)), b.gloss(rect(-330, -186, 660, 22, 10), *BLACK), b.metal(both(circle(332, -175, 17)))


def scatter(b):
    b.draw("flame", 0, -10, 1.0), b.draw(Fig("gourd", cast="jade"), 0, 2, .82)


def craters(g):
    for x, y in ((170, 250), (1270, 220)):
        g.glow(x, y, 330, "#ff4a10", .8)
    return g.pair(Fig("rock", colour="#3c2430"), 190, 600, 170).specks(130, "#ffa030")


album.ground("bg_main", "volcano", "night", craters, tint=.7)
album.ground("bg_free", lambda g: g.fill("#14040c", "#4c0c10", "#e84c10").vault("#38141c", .8, .25).glow(720, 680, 800, "#ff7010", .7), "night",
             lambda g: g.specks(160, "#ffa030"))
album.reels(5, 3, cell=(150, 140), back="#2c1018", light=None)
album.symbols(["9", "10", "J", "Q", "K", "A", tile(FOES["demon"][0], "#5c3c90", "hexagon"), tile(FOES["nazha"][0], "blue", "round"),
               tile(FOES["princess"][0], "#20a890", "flower"), tile(FOES["bull"][0], "#8890a8", "shield"), tile(portrait_head, "#ff5a10", "square"),
               labelled(scatter, "SCATTER", "red")])
for name, foe in FOES.items():
    foe_rig(name, *foe)
hero_rig("hero", 1.9, 1.25)
hero_rig("fighter", .74, 2)
album.add("bridge", drawn, bridge, 1320, 64, 852, 16)
album.add("staff", drawn, long_staff, 138, 38, 69, 18, border=(38, 0, 38, 0))
album.add("cloth", drawn, cloth, 720, 400, 360, 200)
album.add("magma", magma, density=1)
album.figure("cloud", Fig("cloud", colour="#ffc860"), 300, 150)
album.figure("flame", "flame", 110, 130)
album.figure("twirl", "staff", 40, 210)
album.figure("bull_large", Fig("doll", head=FOES["bull"][0], robe=FOES["bull"][1], skin=FOES["bull"][2], arms=(30, 70), holds=axe), 290, 300)
album.word("name", "Yarnock 2", 42, arch=4)
album.word("word_free", "FREE GAMES", 70)
album.word("word_mystery", "MYSTERY BATTLE", 58)
album.digits(size=96)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("65_Yarnock2", "Yarnock 2", hero, company=[FOES["bull"][0], demon])
band = Band("A", "minor", "horns", 140)
album.sounds("slot", band, without=("count", "count_end", "music_free", "wild", "scatter_3"))
album.sounds({"alarm": "alarm", "fly": "fly", "board_in": "gong", "board_out": "change", "prompt": "fanfare", "hero": "wild", "attack": "crack", "magma": "blast",
              "odds_1": "pick", "odds_2": "collect", "odds_3": "multiply", "odds_4": "level_up", "flyout": "thunder", "victory": "jackpot", "defeat": "lose"}, band)
album.sound("music_free", lambda: band.varied(lead="flute", seed=5).song(16), stereo=True)
album.sound("music_battle", lambda: band.varied(beat="war", seed=5).song(16, 1.7), stereo=True)
for name, words in (("voice", "here comes the monkey king"), ("cry_1", "hiya"), ("cry_2", "take that one")):
    album.sound(name, band.call, words)
