"""Zindle 2: a palace in the clouds at twilight, and the amethyst seal that bears the sign for fortune."""
from families import fa
from families.fa import lamp, light, sign
from studio import *

look = Look(("#8a3ab8", "#d8dcf0"), metal="silver", ornament="gems", letters="serif", accent="gold")
album = Album("zindle2", look)


def seal(b):
    """A block of amethyst on a silver foot, with a cloud for a handle."""
    b.real(both(taper([(20, -50), (54, -56), (66, -34), (64, -6)], [5, 5, 5, 5]) + moved(leaf(34, 16), 64, 26)), "#f03868", material="soft")
    b.metal(both(circle(22, -54, 15)) + circle(0, -64, 19) + rect(-34, -54, 68, 16, 6), "silver")
    b.carve(stroke("M-8 -62Q-6 -74 4 -72Q12 -66 4 -60", 2.2))
    b.real(rect(-52, -44, 104, 100, 12), "#d088ff", "#8428e0", "#48109c", material="gem", chisel=11)
    b.metal(rect(-58, 50, 116, 14, 6), "silver")
    sign(b, "pearl", 62, 4)


SYMBOLS = fa.symbols() + [bare(seal, "purple")]


def cover():
    p = Picture(156, 430)
    b = Pen(p)
    b.real(rect(2, 2, 152, 426, 8), "#a848e0", "#4c1490", material="soft", bevel=4, texture="cloth")
    b.metal(edge(12, 12, 132, 406, 6, 4), "silver")
    b.draw(Fig("cloud", cast="silver"), 78, 70, .8), b.draw(Fig("cloud", cast="silver", flip=True), 78, 360, .8)
    return p


def riddle(b):
    b.metal(circle(0, 0, 58), "silver", bevel=5), b.jewel(circle(0, 0, 50), "#d8286c", puff=.4)
    b.metal(letters("?", 0, 0, 84, "serif", 2), bevel=3)


def palace(g, colour="#e8d8f8", glows=None):
    cloud = Fig("cloud", colour=colour)
    g.pair(Fig("pagoda", tiles="#5c48c8", wall="#d84890", floors=4), 110, 520, 380, .1, glows=glows).pair(Fig("house", tiles="#5c48c8", wall="#e8c8e8"), 270, 520, 120, .2)
    return g.pair(cloud, 240, 590, 120, .1).pair(cloud, 520, 660, 130).pair(cloud, 70, 660, 190)


album.ground("bg_main", "heaven", "dusk", palace)
album.ground("bg_free", "heaven", "dawn", lambda g: palace(g, "#ffe8b0", "#ffc040"))
album.reels(5, 3, cell=(150, 140), light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#10305c", density=1)
album.symbols(SYMBOLS)
album.add("cover", cover)
album.figure("riddle", riddle, 130)
album.figure("seal", seal, 190)
for name, colour in (("off", "#302048"), ("normal", "#8a3ab8"), ("lit", "#ff3828")):
    album.figure("lamp_" + name, Fig(lamp, colour=colour), 50, 50)
fa.figures(album)
album.add("blade", light, 60, 300, ellipse(30, 150, 12, 140), "#ffffff", "#ffffff")
album.word("name", "Zindle 2", 40, arch=4)
album.word("word_free", "FREE GAMES", 76)
for name, words, colour in (("you", "YOU WIN", "green"), ("big", "BIG WIN", "blue"), ("mega", "MEGA WIN", "purple"), ("same", "FULL SCREEN", "red")):
    album.word("word_" + name, words, 92 if name != "same" else 78, colour, arch=8)
album.digits(size=110)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("48_Zindle2", "Zindle 2", seal, company=[fa.gold_fa, fa.silver_fa])
band = Band("A", "isle", "pluck", 118)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["pick", "reveal", "fly", "level_up", "change", "collect", "laser", "stop"], band)
fa.sounds(album, band)
album.sound("says_purple", band.call, "fortune is divided")
album.sound("says_bat", band.call, "here come the bats")
