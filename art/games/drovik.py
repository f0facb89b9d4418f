"""Drovik: sic bo in a tea house, in the afternoon."""
from families.dice import MATCHES, cell, cover, dish, each, sic_bo_areas, sic_bo_voice
from studio import *

look = Look(("#5a7a3a", "#f0e0c0"), metal="mahogany", ornament="meander", letters="brush", accent="gold")
album = Album("drovik", look)
CLAY, HIDE = "#a8502c", "#3c3844"


def tea_cup(b, colour=CLAY):
    b.gloss(rect(-20, 26, 40, 12, 4), darker(colour, .2)), b.gloss("M-46 -24H46Q44 32 0 32Q-44 32 -46 -24Z", colour, puff=.6)
    b.gloss(ellipse(0, -24, 46, 12), lighter(colour, .25), puff=.3), b.paint(ellipse(0, -23, 39, 8), "#b8b048")
    b.carve(stroke("M-38 2Q0 16 38 2", 2.4))


def tea_pot(b):
    b.gloss(hoop(-48, 4, 20, 9) + taper([(30, 20), (52, 8), (58, -10), (68, -18)], [22, 16, 12, 10]), CLAY, puff=.8)
    b.gloss(ellipse(0, 10, 48, 35), CLAY, puff=.7), b.gloss("M-28 -18Q0 -40 28 -18Z" , darker(CLAY, .1)), b.gloss(circle(0, -34, 7), CLAY)
    b.carve(stroke("M-44 8Q0 22 44 8", 2.2))


def tapir(b):
    b.fur(ellipse(0, 36, 46, 36), "#ece6dc", puff=.6), b.fur(both(ellipse(26, 66, 16, 9)) + ellipse(0, 22, 32, 26), HIDE, puff=.6)
    b.fur(both(ellipse(27, -56, 12, 15)), "#f4f0e8"), b.fur(both(ellipse(27, -53, 8.5, 11)), HIDE)
    b.fur(even((0, -56), (26, -48), (37, -22), (28, 2), (0, 10)), HIDE, puff=.55), b.tint(both(ellipse(25, -12, 7, 4.5)), "#e08088", 2.4)
    b.eye(17, -29, 7), b.eye(-17, -29, 7), b.smile(-2, 26, 7)
    b.fur(taper([(0, -26), (0, -10), (3, 3), (11, 10)], [21, 20, 15, 12]), lighter(HIDE, .16), puff=.8), b.carve(stroke("M-7 -16H7M-6 -9H7", 1.4))
    b.draw(tea_cup, 0, 42, .46), b.fur(both(taper([(40, 18), (36, 38), (22, 44)], [17, 15, 13])), HIDE, puff=.8)


def tea_house(g):
    g.sky(170, .3, sun=(980, 70)).range("peaks", 170, 110, "#6c9c7c", .6).range("hills", 186, 56, "#5a8c3a", .35).plain(186, "#6a3420", 0, 0, .03)
    wall = g.canvas()
    lattice = "".join(f"M{x} 60V190M{x + 22} 60V190M{x + 158} 60V190M{x} 100H{x + 22}M{x} 140H{x + 22}M{x + 158} 100H{x + 180}M{x + 158} 140H{x + 180}" for x in range(0, g.w, 180))
    look.frame(wall, stroke(lattice, 5) + "".join(rect(x - 8, 0, 16, 190) for x in range(0, g.w + 1, 180)) + rect(-20, 56, g.w + 40, 20) + rect(-20, 172, g.w + 40, 22), bevel=4, spread=5)
    g.layer(wall, .1).beam(980, 60, 30, strength=.18, wide=14)
    return lambda g: g.pair("bamboo", 70, 560, 400).pair(Fig("lantern", colour="#e8a030"), 160, 170, 90, glows="#ffc860")


album.ground("bg_main", tea_house, "noon")
album.add("mat", tables.felt, look, 1112, 416, "box", "#3c5c28", 18, density=1)
album.add("cell", cell, "#5f8440", "#3f6028", "#f0e0c0", border=(12,) * 4)
album.file("areas.xml", sic_bo_areas, "drovik", [("Big",), ("Small",), *each("Single"), *MATCHES, *each("Sum", 4, 17), *each("Double"), *each("Triple"), ("AnyTriple",)],
           'DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN="8" DEF_WAIT_MOVE_COIN_TIME_NO_WIN="3" DEF_WAIT_MOVE_WIN_COIN_TIME="9.5" DEF_COIN_MOVE_TIME="1"')
album.add("dish", dish, 226, "#4c7030", CLAY, "#f0e0c0", 30, "#f0e0c0")
album.add("glass", cover, 196, 230, "#e8fff0", "#e8c060", True)
album.figure("hero", tapir, 220), album.figure("tea_pot", tea_pot, 120, 84), album.figure("tea_cup", tea_cup, 56, 44)
for size in ("you", "big", "mega"):
    album.word("word_" + size, size.upper() + " WIN", 88)
album.panel("sheet", 1000, 480, "#2c4020")
album.entrance("24_Drovik", "Drovik", tapir, company=[tea_pot, "die", Fig("die", count=1), tea_cup])

band = Band("D", "hill", "flute", 86)
album.sounds({"music_1": "music", "music_2": "music_calm", "tick": "tick", "time_up": "gong", "double": "multiply", "undo": "bet_down", "unit_2": "button", "unit_3": "bet_up",
              "pick": "pick", "show_1": "fly", "show_2": "reveal", "show_3": "change", "win_you": "win_large", "win_big": "jackpot"}, band)
sic_bo_voice(album, band)
