"""Roulette for many, on a terrace above the sea at dusk."""
from families.roulette_table.layout import *

look = Look(("#0c5a38", "#d8b060"), metal="mahogany", ornament="plain", letters="serif", accent="gold")
album = Album("roulette", look)


def terrace(g):
    g.sky(150, .4, sun=(930, 120)).range("hills", 140, 50, "#50507c", .5).water(138, "#2870a8", .8)
    rail = g.canvas()
    posts = "".join(ellipse(x, 262, 12, 30) + rect(x - 5, 205, 10, 110) for x in range(10, g.w, 44))
    rail.form((posts + rect(-10, 192, g.w + 20, 18, 4) + rect(-10, 308, g.w + 20, 16)).replace("{fill}", "#f0dcc8"), "soft", bevel=6)
    g.plain(318, "#b07858", 0, 0).layer(rail, .1)
    return lambda g: g.pair("palm", 90, 470, 460).pair("fern", 70, 620, 170)


album.ground("bg_main", terrace, "dusk")
furnish(album, "#0e6c42", "#7c3018")
album.entrance("07_Roulette", "Roulette", snail, company=["casino_chip", Fig("casino_chip", colour="#2060d8")], colour="#14804c")
for room, colour in (("MiniA", "#2c9cc8"), ("MiniB", "#58a838"), ("GrandA", "#b02838"), ("GrandB", "#7030a8")):
    hero = Fig(snail, tie=colour, flip=room[-1] == "B", skin="#f0c060" if "Mini" in room else "#ffe0a8")
    album.entrance("07_Roulette" + room, f"{room[:-1]} Roulette {room[-1]}", hero, company=[Fig("casino_chip", colour=colour)] * 2, colour=colour)
band = Band("F", "major", "reed", 96)
compose(album, band)
album.sounds({"tick": "tick", "time_up": "bets_close"}, band), album.sound("says_no_more_bets", band.call, "no more bets")
for name, top, bottom in (("blue", "0.85 0.97 1", "0.25 0.7 1"), ("red", "1 0.7 0.5", "1 0.15 0.1")):
    album.file(f"seconds_{name}.font", str, f'<Font face="house" outline="0.06" outlineColor="0 0 0 0.9" top="{top} 1" bottom="{bottom} 1"/>\n')
