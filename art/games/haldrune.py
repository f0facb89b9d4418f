"""Haldrune: a lotus pond on a rainy day, and the toad who waits under a leaf."""
from studio import *

look = Look(("#0f6b5c", "#f59ab8"), metal="bronze", ornament="waves", letters="carved", accent="gold")
album = Album("haldrune", look)
SKIN, BELLY, LEAF = ("#c4e04c", "#78b428", "#34701c"), ("#fff8d0", "#f0d080"), "#2c9c58"


def toad(b):
    b.fur(both(blob([(26, 8), (52, 6), (66, 28), (58, 50), (30, 52)])), *SKIN, puff=.7)
    b.fur(both(path("M34 46Q56 42 74 54Q76 60 66 59Q64 65 56 60Q50 65 44 60Q32 60 34 46Z")), *SKIN[:2])
    b.fur(even((0, -16), (34, -10), (47, 20), (38, 50), (0, 58)), *SKIN, puff=.6)
    b.fur(ellipse(0, 30, 28, 26), *BELLY, line=.3, lift=.3)
    b.fur(both(circle(25, -42, 19)), *SKIN[:2], puff=.8)
    b.fur(even((0, -42), (30, -38), (52, -18), (50, 2), (28, 14), (0, 17)), *SKIN, puff=.55)
    b.tint(ellipse(0, 9, 40, 11), BELLY[0], 2)
    b.mark(both(circle(41, -24, 2.6) + circle(46, -17, 1.8) + circle(54, 20, 3.6) + circle(58, 31, 2.6) + circle(49, 30, 2)) + circle(0, -33, 3) + circle(-6, -28, 1.8) + circle(6, -28, 1.8), "#3c7c1c")
    b.tint(both(ellipse(39, -6, 9, 6)), "#ff7a9c", 2)
    b.eye(25, -43, 13.5, "#f0a013", pupil=.62)
    b.paint(both(ellipse(5, -19, 1.5, 2)), "#24480c")
    b.smile(-11, 62, 20)
    b.real(stroke("M-26 14Q0 34 26 14", 3.4), "#e0204c")
    b.draw("cash", 0, 35, .27)
    b.fur(both(taper([(38, 16), (36, 36), (24, 52)], [15, 12, 11]) + "".join(circle(x, y, 5) for x, y in ((14, 56), (23, 60), (32, 57)))), *SKIN[:2], puff=.8)


def leaf_roof(b):
    """A lotus leaf on its stalk, whose foot is at the lower right."""
    b.fur(taper([(46, 120), (54, 60), (38, 0), (2, -36)], [6, 6, 6, 7]), "#6cb848", "#3c8434", puff=.9)
    b.fur(ellipse(0, -14, 76, 15), "#14603c", "#1c7c48", puff=.1)
    b.gloss("M-80 -12Q-66 -58 0 -62Q66 -58 80 -12Q68 -24 54 -16Q42 -30 26 -20Q12 -32 0 -22Q-12 -32 -26 -20Q-42 -30 -54 -16Q-68 -24 -80 -12Z", "#7cdc78", LEAF, puff=.45)
    b.mark("".join(stroke(f"M0 -60Q{x * .7} -52 {x} {y}", 1.6) for x, y in ((-76, -16), (-53, -19), (-26, -22), (0, -24), (26, -22), (53, -19), (76, -16))), "#c4f4a0")
    b.jewel("".join(moved(path("M0 -7Q6 2 4 5A4.6 4.6 0 0 1 -4 5Q-6 2 0 -7Z"), x, y) for x, y in ((-79, -2), (79, 0), (-34, -42))), "#a8ecff")


def hero(b):
    b.draw(leaf_roof, 0, -56, .92)
    b.draw(toad, 0, 8)


def bust(b):
    b.draw(leaf_roof, 0, -36, .74)
    b.draw(toad, 0, 8, .9)


def parasol(b):
    b = b.sub(turn=14)
    b.fur(stroke("M0 -30V58", 6), "#c88840", puff=.9)
    b.real(taper([(0, 56), (8, 62), (10, 76)], [3, 6, 9]), "#ffc838")
    dome = "M-66 6Q-50 -38 0 -46Q50 -38 66 6Q55 2 44 12Q33 5 22 16Q11 8 0 17Q-11 8 -22 16Q-33 5 -44 12Q-55 2 -66 6Z"
    b.gloss(dome, "#ff6c48", "#d8142a", puff=.45)
    b.paint(clipped(stroke("M-60 -10Q0 12 60 -10", 9), path(dome)), "#fff0c8")
    b.carve("".join(stroke(f"M0 -45Q{x * .7} -30 {x} {17 - abs(x) / 9}", 1.6) for x in (-44, -22, 0, 22, 44)))
    b.metal(ellipse(0, -47, 9, 6) + rect(-3, -58, 6, 12, 3))


def tall_wild():
    p = Picture(150, 420)
    Pen(p).draw("lotus", 75, 66, 1.0)
    Pen(p).draw("lily_pad", 75, 390, 1.05)
    Pen(p).draw(toad, 75, 346, .8)
    for i, t in enumerate("WILD"):
        shape = lambda swell, t=t, i=i: letters(t, 75, 138 + i * 44, 52, look.letters, swell)
        p.form(filled(shape(4), "#8c0c44", "#4c0424"), "gloss", bevel=2).form(shape(0).replace("{fill}", "#fff"), "gold", bevel=2.4)
    return stack(backing(look, 150, 420, "#e0408c").render(outline=1.4), p.render(outline=1.6, shadow=.7))


def sheen(w, h, shape, *stops, by=0):
    return Picture(w, h).flat(blurred(filled(shape, *stops), by) if by else filled(shape, *stops)).render(outline=0, shadow=0)


def bank(g, glows=None):
    for x, y, h in ((330, 400, 20), (1120, 410, 22), (120, 450, 34), (1330, 470, 36), (1190, 540, 52), (90, 610, 66), (1350, 620, 64)):
        g.put("lily_pad", x, y, h, max(0, (500 - y) / 400))
    g.pair("reeds", 60, 560, 330).put("lotus", 1215, 525, 120, glows=glows).put("lotus", 1320, 462, 60, glows=glows)
    return g.foliage("#3c9c48", 150, slim=.24, size=64)


album.ground("bg_main", "pond", "rain", bank)
album.ground("bg_free", "pond", "night", lambda g: bank(g, "#ff9ac8").put("lantern", 235, 70, 130, hangs=True, glows="#ffb040"))
album.reels(5, 3, cell=(150, 140), light=None)
album.add("night_reel_back", frames.reel_back, look, 750, 420, 5, "#241858", density=1)
album.symbols(["10", "J", "Q", "K", "A", Fig("cash", metal="rose", ribbon="#e0204c"), Fig("ingot", metal="silver"), bare("ingot", "gold"),
               tile("carp", "blue", "round"), tile(bust, "#f0709c", "square"), labelled("lotus", "WILD", "purple"), labelled(parasol, "SCATTER", "gold")])
album.add("tall_wild", tall_wild)
album.figure("toad", toad, 164, 140)
album.figure("leaf", leaf_roof, 180, 204)
album.figure("hero", hero, 250, 290)
album.figure("pad", "lily_pad", 196, 76)
album.figure("lotus", "lotus", 160, 150)
album.figure("cloud", Fig("cloud", colour="#b8dcdc"), 380, 230, density=1)
album.figure("carp_red", "carp", 240, 240)
album.figure("carp_gold", Fig("carp", cast="gold"), 240, 240)
album.add("drop", sheen, 40, 40, rect(19, 1, 1.8, 38, 1), (0, "#ffffff", 1), (1, "#ffffff", 0))
album.add("spout", sheen, 100, 200, rect(10, 6, 80, 200, 30), (0, "#ffffff", .95), (.4, "#8cf0f0", .85), (1, "#20a8c0", .8), by=4)
album.word("name", "Haldrune", 40, arch=4)
album.word("word_free", "FREE GAMES", 66)
album.digits(size=96)
album.plate("plate")
album.panel("board", 680, 400)
album.panel("sheet", 1120, 556)
album.entrance("75_Haldrune", "Haldrune", hero, company=["lotus", "carp"])
band = Band("D", "hill", "pluck", 88)
album.sounds("slot", band, without=("count", "count_end", "feature_start"))
album.sounds(["music_calm", "change"], band)
