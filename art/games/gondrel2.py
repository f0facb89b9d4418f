"""Gondrel 2: a water hole at night, where the animals gather under a lion whose mane is the starry sky."""
from studio import *

look = Look(("#16345c", "#9fe8d0"), metal="horn", ornament="rope", letters="slab", accent="silver")
album = Album("gondrel2", look)
MINT = "#9fe8d0"


def star_lion(b):
    b.draw("lion", colour="#f8c050", mane="#3448c0")
    stars = [(*polar(55 + 7 * (i % 2), t), 6.5 - 2.5 * (i % 2)) for i, t in enumerate(range(8, 360, 22))]
    b.paint("".join(star(x, y, r, r * .32, 4) for x, y, r in stars) + star(0, -29, 7, 2.2, 4), "#f0fff8", "light")


def moon(b):
    b.real(circle(0, 0, 56), "#ffffff", "#b8ecdc", puff=.55, material="soft")
    b.tint(circle(-22, -18, 12) + circle(20, -28, 7) + circle(26, 6, 13) + circle(-8, 20, 8), "#78b8b8", 1.5)


ELEPHANT = Fig("elephant", colour="#b4c0e0")
ANIMALS = [("crane", "#18a0c8"), (Fig("buffalo", colour="#8c6450"), "#58b830"), (Fig("rhino", colour="#b0a8c0"), "#a038d8"), (ELEPHANT, "#e83868"), (star_lion, "#f09018")]


def big_wild():
    p = Picture(150, 420)
    Pen(p).draw(moon, 75, 62, .8)
    Pen(p).draw(ELEPHANT, 75, 336, 1.02)
    for i, t in enumerate("WILD"):
        lettering(p, t, 75, 96 + i * 50, 62, "#ffffff", "#0c2850", look.letters)
    return stack(backing(look, 150, 420, "#18a890").render(outline=1.4), p.render(outline=1.6, shadow=.7))


def socket():
    p = Picture(70, 70)
    pen = Pen(p, 35, 35, .5)
    pen.real(circle(0, 0, 64), "#040c20", "#102848", material="matt", puff=None), pen.metal(hoop(0, 0, 63, 6), "silver")
    pen.paint(ellipse(0, 14, 20, 16) + "".join(ellipse(x, y, 8, 11) for x, y in ((-28, -6), (-11, -22), (11, -22), (28, -6))), "#285078")
    return p.render(outline=0, shadow=0)


def water_hole(g, at=(1010, 70)):
    g.sky(400, .15, sun=at).range("mesas", 400, 90, "#485888", .55).range("hills", 425, 40, "#3c6460", .35).plain(420, "#587860").water(462, "#2890b0", .5, .7)


def bank(g):
    g.put("acacia", 400, 450, 70, .35).put("acacia", 130, 470, 200, .1).put(Fig("acacia", flip=True), 1350, 465, 240, .1)
    return g.pair("reeds", 70, 630, 240).put("rock", 260, 600, 70).specks(50, "#c8ff90", (360, 600), (1, 3))


album.ground("bg_main", water_hole, "night", bank)
album.ground("bg_free", lambda g: water_hole(g, (236, 190)), "night", lambda g: bank(g).glow(236, 190, 620, MINT, .55).rays(236, 190, 900, MINT, .25).glow(1240, 300, 420, "#8060ff", .5))
album.reels(5, 3, cell=(150, 140), back="#0e2444", light=None)
album.add("moon_reel_back", frames.reel_back, look, 750, 420, 5, "#30287c", density=1)
album.symbols(["9", "10", "J", "Q", "K", "A", *[tile(what, colour, shape) for (what, colour), shape in zip(ANIMALS, ("round", "hexagon", "octagon", "shield", "square"))],
               tile(moon, "#18a890", "square", "WILD")])
album.symbols([tile(what, colour, "round") for what, colour in ANIMALS], "icon_{}", cell=(76, 76))
for i in range(1, 5):
    album.figure(f"animal_{i}", ANIMALS[4 - i][0], 200, 200, density=2)
album.figure("hero", star_lion, 270, 270)
album.add("big_wild", big_wild)
album.add("socket", socket)
album.word("name", "Gondrel 2", 40, arch=4)
album.word("word_collect", "COLLECT", 24, "teal", fills=("#ffffff", "#e0fff4", MINT))
album.word("word_free", "FREE GAMES", 72)
album.word("word_respin", "RESPIN", 84, "teal", fills=("#ffffff", "#e0fff4", MINT))
album.plate("plate", "#0e2444")
album.panel("board", 760, 400, "#16345c")
album.panel("sheet", 1120, 556, "#122c50")
album.entrance("77_Gondrel2", "Gondrel 2", star_lion, company=[ELEPHANT, "crane"])
band = Band("A", "minor", "flute", 100)
album.sounds("slot", band, without=("count", "count_end", "tension", "feature_end", "win_big"))
album.sounds(["music_calm", "scatter_4", "scatter_5", "reveal", "change", "fly", "multiply", "thunder", "step", "land", "blast", "warning", "collect"], band)
