"""Tovarin: an oak wood in the morning sun, where a badger and his friends shoot at the sheriff's purse."""
from band import effect
from rig import *
from studio import *

look = Look(("#2f6b22", "#d8a850"), metal="oak", ornament="leaves", letters="carved")
album = Album("tovarin", look)
GREEN, LEATHER, FLETCH = "#3c9a34", "#8c5426", "#e83828"


# --- the band

def green_hat(b, colour=GREEN, feather=FLETCH):
    b.real("M18 -34Q34 -74 66 -80Q58 -46 30 -24Z", feather, puff=.5), b.carve("M24 -30Q40 -58 60 -74", 1)
    b.fur("M-46 -10Q-38 -52 -8 -54Q30 -54 44 -16Z", colour, puff=.6, line=.9, texture="cloth")
    b.fur("M-66 -2Q-40 -22 0 -22Q46 -22 68 -10Q56 12 10 10Q-34 14 -66 -2Z", lighter(colour, .15), puff=.6, line=.9, texture="cloth")
    b.carve(stroke("M-30 -40Q-14 -46 6 -44", 2), 1)


def badger(b, hat=True):
    b.fur(both(circle(37, -30, 15)), "#5c5868", puff=.6), b.mark(both(circle(38, -29, 8)), "#f4b8a8")
    b.fur(even((0, -48), (34, -40), (52, -6), (46, 24), (22, 42), (0, 47)), "#fffaf2", puff=.55, line=.9)
    b.tint(both(ellipse(48, 14, 9, 20)), "#a8a4b8", 4)
    b.mark(both("M9 -47Q30 -46 41 -22Q47 6 36 28Q22 24 17 2Q14 -26 9 -47Z"), "#34303e")
    b.eye(24, -3, 10.5, "#ffb42c", slant=-4, pupil=.62)
    b.fur(even((0, 8), (17, 12), (22, 26), (13, 37), (0, 39)), "#ffffff", puff=.6), b.gloss(even((0, 6), (10, 8), (9, 16), (0, 19)), "#2c2430", puff=.8)
    b.smile(10, 26), b.tint(both(ellipse(33, 24, 8, 5)), "#ff8c80", 3)
    if hat:
        b.sub(2, -43, .78, -7).draw(green_hat)


def hooded(b, what, hood, **choices):
    b.fur(even((0, -66), (44, -48), (64, 0), (56, 44), (24, 60), (0, 62)), hood, puff=.5, line=.9, texture="cloth")
    b.draw(what, 0, 2, .84, **choices)
    b.carve(both(stroke("M20 -56Q50 -40 57 4", 2)), 1)


def little_john(b):
    b.sub(0, 0, 1, 38).gloss(rect(-6, -78, 12, 156, 5), "#b07838", puff=.8)
    b.draw("bear", 0, 4, .98)
    b.fur("M-48 -22Q-44 -58 0 -58Q44 -58 48 -22Q0 -38 -48 -22Z", "#3878d8", puff=.6, texture="cloth"), b.fur("M40 -30Q66 -36 72 -16Q58 -14 44 -20Z", "#3878d8", puff=.6, texture="cloth")
    b.paint("".join(circle(x, y, 3.4) for x, y in ((-28, -40), (-10, -48), (10, -48), (28, -40), (0, -40))), "#ffffff")


def tark(b):
    hooded(b, "fox", "#c82c34")


def clergy(b):
    hooded(b, "owl", "#9850c8", colour="#c89860"), b.metal(stroke("M-30 50Q0 64 30 50", 6))


# --- their things

def arrow(b, head="gold", wood="#c88c48", fletch=FLETCH):
    """It flies to the right."""
    b.real(stroke("M-58 0H50", 8), wood)
    for side in (-1, 1):
        b.real(f"M-74 {side * 19}L-46 {side * 19}L-26 0L-56 0Z", fletch, puff=.5)
    b.metal("M36 -17L80 0L36 17L46 0Z", head, puff=.6)


def gold_arrow(b):
    b = b.sub(0, 0, 1, -38)
    b.metal(stroke("M-60 0H46", 11), "gold", puff=.9), b.metal("M-84 -24L-46 -24L-22 0L-46 24L-84 24L-62 0Z", "gold", puff=.5), b.metal("M28 -28L86 0L28 28L44 0Z", "gold", puff=.6)
    b.jewel(circle(0, 0, 9), "#28c060"), b.carve("M-74 -16H-50L-34 -2M-74 16H-50L-34 2", 1.2)


def parchment(b):
    b.real("M-40 -54H44Q36 -20 44 10Q46 36 40 54H-44Q-36 24 -42 0Q-46 -30 -40 -54Z", "#f8e0a8", "#e0b468", puff=.25, texture="cloth", line=.9)
    b.gloss(rect(-52, -64, 104, 17, 8) + rect(-54, 47, 104, 17, 8), "#e8c080", puff=.8), b.metal(both(circle(54, -55, 8)) + both(circle(54, 56, 8)))
    b.sub(0, -6, .44).draw(badger), b.paint(stroke("M-26 28H26M-20 37H20", 4), "#8c5426")


def gold_badge(b):
    b.metal(star(0, 0, 62, 36, 6), "gold", bevel=6), b.metal("".join(circle(62 * math.sin(i * math.pi / 3), -62 * math.cos(i * math.pi / 3), 9) for i in range(6)))
    b.jewel(circle(0, 0, 27), "#2860d8"), b.metal(star(0, 0, 20, 9, 5), "silver")


def money(b):
    b.draw("money_bag", 0, 0, colour="#a8642c")


def target(b):
    for r, colour in ((60, "#fff6e0"), (48, "#2c8cf0"), (35, "#fff6e0"), (23, "#e83828"), (10, "#ffd030")):
        b.gloss(circle(0, 0, r), colour, puff=.12, line=.7 if r == 60 else .4)
    b.sub(26, -26, .78, 135).draw(arrow, -60, 0)


def bow_crest(b):
    b.real("".join(moved(leaf(46, 26), 0, 8, 1, t) for t in (-100, -60, 60, 100)), "#58b040", puff=.5)
    b.sub(0, -2, 1.04, 0).draw("bow", colour="#c07830"), b.draw("lucky_star", 0, 4, .42)


def medal(b, is_won=True):
    if not is_won:
        b.real(circle(0, 0, 46), "#3c3020", puff=.1), b.carve(star(0, 0, 26, 11).replace("{fill}", "#000"), 1)
        return
    b.real("M-26 -66H-4L8 -20H-12ZM26 -66H4L-8 -20H12Z", FLETCH), b.metal(circle(0, 10, 48), "gold", bevel=5), b.real(circle(0, 10, 34), "#2f7a2a", puff=.2), b.metal(star(0, 10, 28, 12), "gold")


def shoulders(b, head, robe):
    b.fur("M-58 74Q-56 36 0 34Q56 36 58 74Z", robe, puff=.6, texture="cloth"), b.draw(head, 0, -8, .86)


for_tiles = ((badger, "#58b83c", "shield"), (little_john, "#f0b030", "round"), (tark, "#48b8d8", "arch"))
album.symbols([*(tile(*each) for each in for_tiles), tile(clergy, "#ffd860", "hexagon"), parchment, gold_badge, money, Fig(green_hat, zoom=1), "apple",
               labelled(target, "FREE", "blue"), bare(gold_arrow, "#fff060"), labelled(bow_crest, "WILD", "green"), *(tile(Fig(shoulders, head=head, robe=robe), colour, shape, "WILD") for (head, colour, shape), robe in zip(for_tiles, (GREEN, LEATHER, "#c82c34")))])


# --- the archer

def legs(b):
    b.fur(both(ellipse(17, 63, 17, 8)), "#6c3c1c", puff=.8), b.fur(both(rect(6, 40, 18, 20, 6)), "#8c5426", puff=.6)


def tunic(b):
    legs(b)
    b.fur(even((0, -6), (22, -2), (30, 22), (36, 46), (20, 50), (0, 51)), GREEN, puff=.6, line=.9, texture="cloth"), b.paint("M-12 -4L0 16L12 -4Z", "#fff0d0")
    b.carve("M-30 46L-22 40L-14 50L-5 41L5 51L14 41L23 50L32 43", 1.2), b.real(stroke("M-31 24Q0 32 31 24", 8), LEATHER), b.metal(rect(-8, 22, 16, 13, 3))


def quiver(b):
    b = b.sub(-24, -2, 1, 28)
    for x in (-7, 0, 7):
        b.sub(x, -30, .5, -90).draw(arrow, -40, 0)
    b.gloss(rect(-13, -20, 26, 56, 8), LEATHER, puff=.7), b.metal(stroke("M-13 -12H13M-13 26H13", 4))


def sleeve(b, side, holds=None):
    b = b.sub(side * 24, 6, turn=-side * 20)
    if holds:
        b.sub(0, 40, .86, turn=side * 92).draw(holds)  # upright once the arm is raised
    b.draw("arm", robe=lighter(GREEN, .1), skin="#5c5868")


def longbow(b):
    b.real(stroke("M-4 -70Q34 -40 26 0Q34 40 -4 70", 8), "#b87434", puff=.8), b.paint(stroke("M-4 -70V70", 2), "#fff6e0"), b.metal(circle(27, 0, 7))


def head(b):
    b.draw(badger, 0, -36, .84)


def archer_rig():
    rig = Rig("archer", scale=1.9).part("root", at=(0, 66))
    rig.part("quiver", quiver, at=(-20, 10), on="body").part("back", Fig(sleeve, side=-1), at=(-24, 6), on="body").part("body", tunic, at=(0, 66), on="root")
    rig.part("head", head, at=(0, 0), on="body").part("bow", Fig(sleeve, side=1, holds=longbow), at=(24, 6), on="body")
    idle = breathe("body", "head", ("back", "bow"), 1.4)
    step = lambda *places: keys("root", "at", *places)
    draws = keys("bow", "angles", (0, 0), (.4, 72, "OutBack"), (1, 72)) + keys("back", "angles", (0, 0), (.45, 84, "OutQuad"), (1, 66, "InOutSine")) + keys("body", "angles", (0, 0), (1, 7, "OutQuad")) + keys("head", "angles", (0, 0), (1, -6))
    rig.state("Idle", 1.8, idle)
    rig.state("Cheer", .9, hop("root", 40) + hold("bow", "angles", 128) + wave("back", "angles", 18) + hold("quiver", "angles", 0))
    rig.state("GetIn", .9, step((0, (-420, 0)), (.25, (-280, 40), "OutQuad"), (.5, (-140, 0), "InQuad"), (.75, (-50, 26), "OutQuad"), (1, (0, 0), "InQuad")) + wave("head", "angles", 8, 0, 2), loops=False)
    rig.state("Wait", .4, idle, loops=False)
    rig.state("WaitShoot", .6, draws, loops=False)
    rig.state("Shoot", .5, keys("bow", "angles", (0, 72), (.15, 84, "OutQuad"), (.5, 70), (1, 0, "InOutSine")) + keys("back", "angles", (0, 66), (.12, -40, "OutCubic"), (.6, -20), (1, 0)) +
              keys("body", "angles", (0, 7), (.15, -10, "OutQuad"), (1, 0, "InOutSine")), loops=False)
    rig.state("AfterShoot", .8, hop("root", 34) + keys("bow", "angles", (0, 0), (.4, 150, "OutBack"), (1, 140)) + hold("back", "angles", -70), loops=False)
    rig.state("Out", .8, step((0, (0, 0)), (.2, (10, 0)), (.6, (-200, 40), "InQuad"), (1, (-440, 0))) + keys("bow", "angles", (0, 90), (1, 40)), loops=False)
    rig.add_to(album)


# --- the wood

def torch(b):
    b.real(taper([(0, 130), (0, 10)], [7, 11]), "#7c4c28"), b.metal(rect(-12, -2, 24, 16, 4), "iron"), b.draw("flame", 0, -34, .62, colour="#ff7a18")


def range_target(b):
    b.real(both(stroke("M10 10L40 92", 9)), "#8c5828"), b.draw(target)


def wood(g, free=False):
    g.sky(430, 0, sun=(1120, 150)).range("woods", 470, 350, "#7cc05c", .66).range("woods", 460, 170, "#4c9c40", .42)
    g.trunks("#7c5430", 9, 30, .42).plain(456, "#84c048", .3).rays(1120, -60, 1200, g.sun, .3, 40)
    g.put(range_target, 400, 486, 80, .15).put(range_target, 1060, 492, 90, .12).plain(540, "#58a83c", .1, 14)
    g.put(Fig("tree", colour="#3c9434"), 130, 660, 700).put(Fig("tree", colour="#489c38"), 1320, 660, 640).foliage("#3c9434", 120, .05)
    if free:
        return g.put(torch, 268, 632, 200, glows="#ff9030").put(torch, 1172, 632, 200, glows="#ff9030").grass(644, "#3c7c34", 60).specks(60, "#fff0a0", (200, 600), (1, 3))
    return g.put("mushroom", 250, 616, 60).put("fern", 1170, 630, 110).grass(644, "#4c9c34", 60)


def evening(g):
    return wood(g, free=True)


album.ground("bg_main", wood, "morning", tint=.2)
album.ground("bg_free", evening, "night", tint=.1)
album.reels(5, 3, cell=(150, 140), back="#f4e8c8", light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#c4d4f4", density=1)
archer_rig()
album.figure("arrow", arrow, 120, 34)
album.figure("leaf", lambda b: b.real(leaf(40, 24), "#78c040", puff=.5), 30, 44, density=1)
album.figure("medal", medal, 42, 50, density=2)
album.figure("no_medal", Fig(medal, is_won=False), 42, 42, density=2)
for i_, (who, colour_, shape_) in enumerate(for_tiles):
    album.symbols({f"friend_{i_ + 1}": tile(who, colour_, shape_)}, cell=(84, 78))
album.figure("friend_big_2", little_john, 190, 190)
album.figure("friend_big_3", tark, 190, 190)
album.figure("falling_arrow", Fig(arrow, turn=90), 34, 120, density=1)
album.word("name", "Tovarin", 58, arch=6)
album.word("word_free", "FREE GAMES", 92, arch=8)
album.plate("plate")
album.add("board", frames.panel, look, 640, 330)
album.panel("sheet", 1120, 556)
album.entrance("21_Tovarin", "Tovarin", badger, company=[tark, gold_arrow])
band = Band("G", "hill", "flute", 118)
album.sounds("slot", band, without=("count", "count_end", "win_medium", "win_large"))
album.sounds("level_up collect bet_up bet_down".split(), band)
for line_, degrees in enumerate(((0, 2), (2, 4), (4, 5), (5, 7), (7, 9))):
    album.sound(f"line_{line_ + 1}", band.jingle, degrees, .07)
album.sound("says_archer", band.call, "here comes the archer")
album.sound("shoot", lambda: effect(.6, (synth.whoosh(.35, 900, 5200, .3), 0, .7), (synth.block(520, .1), 0, .5), (synth.drum(150, .2, 1), .27, .7)))
album.sound("drop", lambda: effect(.2, (synth.drum(130, .14, 1), 0, .6), (synth.block(430, .06), 0, .3), level=-22))
