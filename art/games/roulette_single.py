"""Roulette for one, in a study by firelight."""
from families.roulette_table.layout import *

look = Look(("#1a4a9a", "#d8dce8"), metal="ebony", ornament="plain", letters="serif", accent="silver")
album = Album("roulette_single", look)
SILVER = dict(skin="#c8d0e0", tie="#2060d8")


def study(g):
    g.fill("#2c160c", "#54280f", "#1c0e08")
    wall, chance = g.canvas(), np.random.default_rng(4)
    for shelf in range(130, 641, 104):
        x, books, bands = 0, "", ""
        while x < g.w:
            wide, high = chance.uniform(13, 26), chance.uniform(56, 84)
            if not 1040 < x + wide / 2 < 1270:
                books += rect(x, shelf - high, wide - 1.5, high, 2, str(chance.choice(("#7c2020", "#24486c", "#2c5434", "#8c6028", "#4c2c50"))))
                bands += rect(x + 2, shelf - high + 10, wide - 5.5, 3, 0, "#d8b060") + rect(x + 2, shelf - 16, wide - 5.5, 3, 0, "#d8b060")
            x += wide
        wall.form(books, "soft", bevel=4).decal(bands).form(rect(-10, shelf, g.w + 20, 14, 0, "#5c3018"), "soft", bevel=4, texture="wood")
    wall.form(rect(1030, 40, 250, 600, 0, "#8c7868") + rect(1014, 62, 282, 16, 4, "#a89480"), "soft", bevel=6).form(path("M1068 400V130Q1068 92 1155 92Q1242 92 1242 130V400Z", "#1c0804"), "matt", lift=0)
    g.layer(wall, .1, .8).glow(1155, 160, 420, "#ff8828", .55).shade(.1, .3, .3)


album.ground("bg_main", study, "afternoon")
furnish(album, "#1a4a9a", "#34303c", **SILVER)
album.word("word_name", "Roulette Solo", 52)
album.entrance("29_RouletteSP", "Roulette Solo", Fig(snail, **SILVER), company=[Fig("casino_chip", colour="#2060d8"), "book"], colour="#1a4a9a")
compose(album, Band("Bb", "major", "reed", 84, seed=3))
