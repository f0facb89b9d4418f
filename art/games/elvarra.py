"""Elvarra: a silk pavilion by a lake at moonrise, where a fox dances behind a veil."""
from rig import *
from studio import *

look = Look(("#b89ae0", "#fff0f4"), metal="copper", ornament="scroll", letters="script")
album = Album("elvarra", look)
LILAC, ROSE, SKIN = "#b89ae0", "#f06c9c", "#ffdcc4"


# --- faces

def veil(b, colour, trim):
    b.real("M-42 12Q0 6 42 12Q42 32 30 46Q14 60 0 64Q-14 60 -30 46Q-42 32 -42 12Z", lighter(colour, .3), material="soft", puff=.3, texture="cloth")
    b.carve(both(stroke("M34 12Q30 38 12 54M18 8Q18 34 5 58", 1.6)), .8), b.metal(stroke("M-42 12Q0 6 42 12", 4), trim, line=.4)
    b.metal("".join(circle(x, 19 - 3 * (1 - (x / 42) ** 2), 2.6) for x in range(-36, 37, 12)), trim, line=.3)


def woman(b, metal="gold", hair="#3a2048", jewel="#e8305c", cloth=ROSE):
    b.gloss(both(ellipse(31, -46, 21, 17)) + ellipse(0, -58, 20, 17) + both(taper([(44, -16), (54, 20), (47, 52)], [16, 15, 5])), hair, puff=.65)
    b.metal("".join(moved(leaf(38 - abs(t) / 5, 13), 0, -46, 1, t) for t in (-72, 72, -48, 48, -24, 24, 0)), metal)
    b.fur(even((0, -46), (32, -38), (43, -8), (41, 20), (23, 40), (0, 45)), SKIN, puff=.5, line=.9)
    b.gloss("M-44 0Q-52 -50 0 -51Q52 -50 44 0Q37 -24 20 -27Q7 -30 0 -38Q-7 -30 -20 -27Q-37 -24 -44 0Z", hair, puff=.55)
    b.bead(18, -3, 9), b.paint(both(taper([(9, -10), (20, -14), (33, -12), (39, -17)], [2, 4, 4, 1])), "#3a1838"), b.paint(both(stroke("M11 -21Q20 -26 30 -21", 2.2)), darker(hair, .3))
    b.tint(both(ellipse(32, 8, 8, 5)), "#ff7c90", 3), b.jewel(moved(leaf(14, 8), 0, -20), jewel)
    veil(b, cloth, metal), b.metal(circle(0, -45, 9), metal), b.jewel(circle(0, -45, 5.5), jewel)
    b.metal(both(stroke("M45 -8V10", 2.4)), metal, line=.3), b.jewel(both(taper([(45, 8), (45, 18), (45, 24)], [3, 8, 6])), jewel)


gold_woman = Fig(woman)
silver_woman = Fig(woman, metal="silver", hair="#e8ecff", jewel="#2c8cf0", cloth="#7ca4f0")


def fox_mask(b):
    b.real(both("M18 -30Q62 -30 66 10Q70 44 58 70Q44 54 30 62Q20 40 18 0Z"), LILAC, material="soft", puff=.35, texture="cloth"), b.carve(both(stroke("M44 -18Q56 20 48 56M34 -20Q44 20 38 56", 1.8)), .9)
    b.gloss(both("M12 -32Q26 -70 46 -78Q58 -52 46 -12Z"), "#fffaf6", puff=.5), b.paint(both("M24 -36Q32 -58 43 -65Q48 -48 41 -26Z"), ROSE)
    b.gloss(even((0, -44), (32, -38), (50, -10), (42, 10), (20, 34), (9, 52), (0, 55)), "#fffaf6", puff=.55, line=.9)
    b.paint(both("M9 -2Q22 -16 40 -18Q36 0 22 3Q14 4 9 -2Z"), "#d83870"), b.paint(both("M13 -3Q23 -12 35 -13Q31 -2 22 0Q16 1 13 -3Z"), "#3a1440"), b.paint(both(circle(25, -8, 2.6)), "#ffe090", "light")
    b.paint(both(taper([(24, 14), (36, 10), (46, 0)], [2, 5, 1]) + taper([(20, 22), (31, 19), (40, 11)], [2, 4.5, 1])), ROSE)
    b.real(even((0, 40), (7, 41), (6, 48), (0, 51)), "#4a1c48"), b.paint(stroke("M-9 53Q0 60 9 53", 2.2), "#d83870")
    b.metal("M-13 -34A14 14 0 1 0 13 -34A11 9 0 0 1 -13 -34Z"), b.jewel(circle(0, -34, 5), "#a040e0"), b.metal(both(circle(48, 12, 7)), line=.4), b.real(both(taper([(48, 18), (50, 32), (48, 46)], [4, 8, 9])), ROSE)


# --- things

def cat(b):
    b.draw("cat"), b.metal("M-20 -46L0 -66L20 -46L10 -40H-10Z"), b.jewel(circle(0, -50, 5), "#28b8a0")
    b.real(stroke("M-34 44Q0 62 34 44", 8), "#28a890"), b.metal(circle(0, 56, 9)), b.carve(stroke("M-6 58H6", 2), 1)


def bottle(b, colour="#8c50e8"):
    b.gloss("M-14 -30H14L18 -16Q50 0 46 34Q42 60 0 60Q-42 60 -46 34Q-50 0 -18 -16Z", colour, puff=.75), b.shine("M-34 6Q-30 -8 -16 -12Q-24 2 -26 26Q-36 22 -34 6Z", .6)
    b.metal(stroke("M-45 30Q0 42 45 30", 5) + rect(-18, -34, 36, 9, 4)), b.draw("lotus", 0, 16, .5), b.jewel(even((0, -70), (14, -58), (12, -40), (0, -36)), "#ff78b0")


def tips(b):
    """Coins on a ribbon."""
    b.real(stroke("M-40 -46Q0 -76 40 -46L34 20Q0 56 -34 20Z", 6), ROSE)
    for x, y, t in ((-32, 16, -16), (32, 16, 16), (-38, -26, -12), (38, -26, 12), (0, 36, 0)):
        b.sub(x, y, .46, turn=t).draw("cash")
    b.real(both("M0 -58Q22 -84 34 -64Q30 -46 0 -54Z") + both(taper([(2, -54), (12, -34), (10, -16)], [5, 9, 8])), "#ff9cc0"), b.metal(circle(0, -56, 8))


def case(b, colour="#28986c"):
    b.gloss("M-54 -14L-40 -46H40L54 -14Z", lighter(colour, .15), bevel=5), b.gloss(rect(-54, -14, 108, 62, 7), colour, bevel=5)
    b.metal(stroke("M-54 -14H54M-54 18H54", 4) + both(rect(40, 34, 16, 16, 4) + rect(40, -16, 14, 14, 3)) + circle(0, 2, 12) + circle(0, 33, 7)), b.jewel(circle(0, 2, 7), ROSE)
    b.paint("".join(around(x, -30, 5, ellipse(0, -6, 3.4, 5)) for x in (-22, 22)), "#ffd0e0"), b.metal(both(rect(50, 49, 0, 0)) + both(rect(38, 47, 12, 9, 3)), line=.3)


def moon(b):
    b.sub(turn=-18).real("M14 -56A57 57 0 1 0 14 56A48 48 0 1 1 14 -56Z", "#fffbe0", "#ffd070", puff=.7), b.draw("lotus", 18, 24, .62)
    for x, y, r in ((22, -30, 15), (44, -6, 9), (6, -8, 7)):
        b.jewel(star(x, y, r, r * .46), "#8cd0ff")


def full_moon(b):
    b.real(circle(0, 0, 56), "#fff8dc", "#ffdc98", puff=.3), b.tint(circle(-20, -26, 11) + circle(24, 12, 13) + circle(-12, 26, 8), "#f4c080", 3)


def moon_gate(b):
    b.gloss(hoop(0, -4, 46, 18), "#d04878", puff=.7), b.metal(hoop(0, -4, 56, 3.4) + hoop(0, -4, 36, 3.4)), b.paint(circle(0, -4, 34), "#3c2c88"), b.real(circle(5, -8, 21), "#fff4c0", puff=.3, line=0)
    b.draw("lotus", -16, 26, .5), b.draw("lotus", 20, 28, .42), b.draw("branch", -22, -38, .5)


# --- dancers

def robe(b, colour, sash):
    b.fur(both(ellipse(14, 108, 13, 6)), darker(colour, .5), puff=.7)
    b.fur(even((0, -6), (19, -2), (23, 24), (27, 44), (44, 84), (52, 106), (24, 110), (0, 108)), colour, puff=.5, line=.9, texture="cloth")
    b.carve(both(stroke("M12 50Q16 80 30 106M3 52V106", 1.8)), .9), b.paint("M-13 -4L0 18L13 -4Z", SKIN), b.metal(stroke("M-15 -2L5 27M15 -2L0 18M-50 102Q0 114 50 102", 3.8), line=.4)
    b.real(stroke("M-24 36Q0 43 24 36", 12) + both(taper([(3, 42), (10, 62), (7, 84)], [6, 10, 9])), sash, material="soft"), b.metal(circle(0, 39, 7)), b.jewel(circle(0, 39, 4), "#8c40e0")
    b.paint("".join(around(x, y, 5, ellipse(0, -5, 3, 4.6)) for x, y in ((-30, 86), (32, 82), (-14, 70))), lighter(colour, .6))


def sleeve(b, colour, side=1, holds=None):
    b = b.sub(side * 19, 6, turn=-side * 34)
    if holds:
        b.sub(0, 48, turn=side * 20).draw(holds, side * 4, -8, .62)
    b.fur(circle(0, 47, 8), SKIN, puff=.8), b.fur(taper([(0, 0), (0, 18), (0, 38)], [15, 24, 34]), colour, puff=.6, texture="cloth"), b.metal(stroke("M-16 40Q0 47 16 40", 4), line=.4)


def head_of(what):
    return lambda b: b.draw(what, 0, -36, .74)


def dancer(name, head, colour, sash, holds, scale=1.5):
    rig = Rig(name, scale=scale)
    rig.part("left", Fig(sleeve, colour=colour, side=-1, holds=holds[0]), at=(-19, 6), on="body").part("body", Fig(robe, colour=colour, sash=sash), at=(0, 108))
    rig.part("right", Fig(sleeve, colour=colour, holds=holds[1]), at=(19, 6), on="body").part("head", head_of(head), at=(0, -4), on="body")
    rig.state("Dance", 2, wave("body", "angles", 5) + wave("body", "scale", (-.012, .02), 0, 2) + wave("head", "angles", 8, .3) +
              keys("left", "angles", (0, 0), (.25, -70, "InOutSine"), (.5, -20, "InOutSine"), (.75, -80, "InOutSine"), (1, 0, "InOutSine")) +
              keys("right", "angles", (0, 20), (.25, 80, "InOutSine"), (.5, 10, "InOutSine"), (.75, 70, "InOutSine"), (1, 20, "InOutSine")))
    rig.state("Rise", 1.6, keys("left", "angles", (0, 30), (1, -76, "OutSine")) + keys("right", "angles", (0, -30), (1, 76, "OutSine")) + wave("head", "angles", 6), loops=False)
    rig.state("Rest", 2.4, breathe("body", "head", ("left", "right")))
    return rig.add_to(album)


# --- places

def pavilion(g, free=False):
    g.stops = ["#241c6c", "#5444b4", "#b47ce0"] if free else ["#7c64cc", "#c89ce4", "#ffc8d8"]
    g.sky(400, .2, sun=(1204, 150)).glow(1204, 150, 300, "#fff0d0", .6)
    g.range("peaks", 410, 190, "#7468b8", .55).range("hills", 420, 60, "#6c5cac", .3).water(405, "#6c5cc0" if free else "#a88ce0", .5, .55)
    for x, y, h in ((250, 450, 26), (1190, 460, 28), (420, 520, 34), (1010, 530, 36)):
        g.put("lily_pad", x, y, h, .12)
    g.pair("lotus", 250, 556, 80).plain(572, "#a8587c", 0, 0, .02).pair(Fig("pillar", colour="#d0587c"), 150, 640, 640)
    g.pair(Fig("curtain", colour="#c8a8f4"), 66, -20, 600, hangs=True).put(Fig("lantern", colour="#ff7ca8"), 236, -20, 150, hangs=True, glows="#ffb0a0")
    return g.specks(40, "#fff4d8", (30, 330), (1, 2.4)) if free else g


def night(g):
    return pavilion(g, free=True)


album.ground("bg_main", pavilion, "dusk", tint=.3)
album.ground("bg_free", night, "night", tint=.2)
album.reels(5, 3, cell=(150, 140), back="#fbeef8", light=None)
album.symbols([tile(gold_woman, "#d82858", "arch"), tile(silver_woman, "#4858d8", "arch"), tile(cat, "#58c8b8", "flower"), tile("fox", "#8c58d8", "flower"),
               "sword", Fig("fan", colour="#f05890"), Fig("jade", colour="#28b074"), "ingot", bottle, tips, case,
               labelled(moon, "WILD", "blue"), labelled(fox_mask, "WILD", "purple"), labelled(moon_gate, "FREE", "pink")])
album.add("tall_back", frames.plate, look, 150, 420, "#8c64d8", border=(40, 40, 40, 40))
dancer("fox_girl", fox_mask, LILAC, ROSE, (Fig("fan", colour=ROSE), Fig("fan", colour=ROSE)))
dancer("gold_girl", gold_woman, "#e84068", "#ffd060", ("lantern", Fig("fan", colour="#ffb030")))
dancer("silver_girl", silver_woman, "#5c88ec", "#e8f0ff", (Fig("fan", colour="#58a8f8"), "lantern"))
album.figure("full_moon", full_moon, 138)
album.figure("silk", Fig("curtain", colour="#c070e8"), 300, 760, density=1)
album.figure("flower", "lotus", 120, 120, density=1)
album.figure("hero", fox_mask, 220, 230)
album.word("name", "Elvarra", 58, arch=6)
album.word("word_wild", "WILD", 62)
album.word("word_free", "FREE GAMES", 96, arch=8)
album.word("word_respin", "RESPIN", 130, arch=8)
album.digits(size=72)
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.panel("sheet", 1120, 556)
album.entrance("45_Elvarra", "Elvarra", fox_mask, company=[gold_woman, silver_woman])
band = Band("A", "dusk", "pluck", 80)
album.sounds("slot", band, without=("count", "count_end", "win_big", "feature_end", "feature_start"))
album.sounds({"scatter_4": "scatter_4", "scatter_5": "scatter_5", "music_respin": "music_boss", "music_moon": "music_calm", "rise": "change", "held": "pick", "title": "fanfare"}, band)
album.sound("gold_line", band.jingle, (0, 4, 7, 9, 11, 9, 12), .12, "bell", 10)
album.sound("silver_line", band.jingle, (2, 5, 7, 5, 9), .12, "flute", 8)
for name, words in (("respin", "spin again"), ("you", "you win"), ("big", "big win"), ("mega", "mega win")):
    album.sound("says_" + name, band.call, words)
