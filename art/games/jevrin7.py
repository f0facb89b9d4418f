"""Jevrin 7: one row of gems in a crystal cave, under a 7 of raw crystal."""
from studio import *

look = Look(("#2a1050", "#35e0e0"), metal="glass", ornament="gems", letters="serif")
album = Album("jevrin7", look)


def raw_seven(b, colour="#38dcec"):
    for x, y, s, turn in ((-44, -46, .34, -50), (44, -50, .36, 38), (-30, 48, .36, -58), (24, 46, .42, 50), (8, -58, .26, 8), (38, -4, .26, 76)):
        b.draw("crystal", x, y, s, turn=turn, colour="#b060f8")
    b.fur("M-48 -52L-8 -56L50 -50L52 -30L26 8L14 58L-26 60L-14 14L12 -22L-22 -22L-30 -8L-52 -14Z", colour, material="gem", chisel=13)
    for d, strength in (("M-48 -52L-8 -56L-22 -40L-40 -28Z", .55), ("M-8 -56L50 -50L30 -39Z", .35), ("M12 -22L30 -39L6 12L-14 14Z", .3), ("M-14 14L6 12L-5 44L-26 60Z", .45)):
        b.shine(d, strength)
    b.paint(star(-30, -42, 19, 2.8, 4) + star(8, 26, 12, 2, 4), "#ffffff", "light")


def geode(b):
    b.real(blob([polar(62 + 5 * (i % 3), 30 * i) for i in range(12)]), "#7c6c94", "#342848", material="matt", texture="stone")
    b.fur(star(0, 0, 56, 44, 16), "#ff70e0", material="gem", chisel=6)
    b.real(circle(0, 0, 42), "#50107c", "#200440", material="matt", puff=None, lift=0)
    b.draw(raw_seven, 0, -4, .72)


def sevens(b, count=1):
    for i, (x, y) in enumerate(([(0, 0)], [(-26, -14), (26, 14)], [(-46, -24), (0, 0), (46, 24)])[count - 1]):
        b.draw("seven", x, y, metal="silver" if count == 1 else "gold")


def gem(colour, cut, zoom=.8):
    return bare(Fig("gem", colour=colour, cut=cut, zoom=zoom), colour)


def fire(g):
    g.pair(Fig("crystals", colour="#ff8a20"), 205, 590, 220, glows="#ff6a10").pair(Fig("crystals", colour="#ff3050"), 80, 640, 150).specks(90, "#ffc060")


album.ground("bg_main", "cave", "night", colour="#4c2490")
album.ground("bg_free", "cave", "night", fire, colour="#801840", light="#ff7a20")
album.reels(5, 1, cell=(170, 230), back="#24104c", light=None)
album.symbols([Fig("grapes", colour="#6c5c9c", zoom=.62), gem("#d8f0ff", "brilliant"), gem("#2070f0", "drop"), gem("#20c050", "square"), gem("#ffc818", "triangle"),
               gem("#a838f0", "hexagon"), gem("#f01838", "heart"), Fig("bar", count=1, colour="#1858c8", metal="silver"), Fig("bar", count=2, colour="#108848", metal="silver"),
               Fig("bar", count=3, colour="#b81070"), bare("bell", "gold"), bare(Fig("seven", colour="#1868f0", metal="silver"), "blue"),
               *[bare(Fig(sevens, count=n), "red") for n in (1, 2, 3)], labelled(geode, "BONUS", "pink")], cell=(164, 176))
album.figure("hero", raw_seven, 240, 260)
album.figure("shard", Fig("crystal", colour="#c8f8ff"), 40, 72)
album.figure("cluster", Fig("crystals", colour="#b060f8"), 190, 190)
album.word("name", "JEVRIN", 84)
album.word("word_free", "FREE GAMES", 66)
album.word("word_x3", "x3", 170, "red", fills=("#fff6b0", "#ffb020", "#f05010"))
album.plate("plate", "#1c0c40")
album.panel("board", 660, 400, "#2c1260")
album.panel("sheet", 1120, 556, "#24104c")
album.entrance("76_Jevrin7", "Jevrin 7", raw_seven, company=[Fig("gem", colour="#f01838", cut="heart"), "bell"])
band = Band("E", "minor", "square", 126)
album.sounds("slot", band, without=("count_end", "wild"))
album.sounds(["music_bonus", "collect", "multiply", "alarm"], band)
