"""Zindle 2: a palace in the clouds at twilight, and the amethyst seal that bears the sign for fortune."""
from studio import *

look = Look(("#8a3ab8", "#d8dcf0"), metal="silver", ornament="gems", letters="serif", accent="gold")
album = Album("zindle2", look)


def sign(b, metal, size=78, y=0):
    b.real(letters("發", 0, y, size * 1.14, "han", 3), "#240830", material="matt", puff=.2)
    b.metal(letters("發", 0, y, size * 1.14, "han", 0), metal, bevel=1.4, line=.3)


def gold_fa(b):
    b.metal(around(0, 0, 12, circle(0, -54, 14)) + circle(0, 0, 58), bevel=5)
    b.real(circle(0, 0, 53), "#f02c30", "#980818", puff=.3)
    sign(b, "gold", 66)


def silver_fa(b):
    b.metal(star(0, 0, 70, 60, 8), "silver", bevel=5)
    b.real(polygon([polar(57, i * 45) for i in range(8)]), "#2c78e8", "#0c2478", puff=.3)
    sign(b, "silver", 64)


def seal(b):
    """A block of amethyst on a silver foot, with a cloud for a handle."""
    b.real(both(taper([(20, -50), (54, -56), (66, -34), (64, -6)], [5, 5, 5, 5]) + moved(leaf(34, 16), 64, 26)), "#f03868", material="soft")
    b.metal(both(circle(22, -54, 15)) + circle(0, -64, 19) + rect(-34, -54, 68, 16, 6), "silver")
    b.carve(stroke("M-8 -62Q-6 -74 4 -72Q12 -66 4 -60", 2.2))
    b.real(rect(-52, -44, 104, 100, 12), "#d088ff", "#8428e0", "#48109c", material="gem", chisel=11)
    b.metal(rect(-58, 50, 116, 14, 6), "silver")
    sign(b, "pearl", 62, 4)


def bat(b):
    wing = "M10 -10Q34 -46 78 -30Q66 -18 72 0Q56 -8 50 12Q36 2 28 22Q20 14 8 20Z"
    b.metal(both(path(wing)), puff=.5)
    b.paint(both(path("M22 -8Q38 -32 62 -26Q56 -18 58 -10Q46 -10 43 0Q32 -2 27 8Z")), "#e02838")
    b.metal(both(moved(leaf(26, 16), 11, -16, 1, 22))), b.metal(ellipse(0, 4, 23, 26))
    b.bead(9, -3, 4.6), b.smile(7, 13), b.jewel(circle(0, -15, 3.6), "#e02838")


def god_of_wealth(b):
    b.draw("face", 0, -8, hat="official", beard="#2c2030"), b.draw("ingot", 40, 42, .5)


def god_of_fortune(b):
    b.draw("face", 0, -8, hair=None, hat="crown", hat_colour="#18885c", beard="#f4f0e8"), b.draw("peach", -40, 42, .42)


SYMBOLS = [bare(gold_fa, "gold"), bare(silver_fa), tile(god_of_wealth, "gold", "arch"), tile(god_of_fortune, "green", "shield"),
           tile(Fig("face", hair="knot"), "teal", "round"), tile(Fig("face", hair="buns"), "pink", "flower"), "drum", "jade", "firecracker",
           Fig("cash", metal="bronze", ribbon="#2c78e8"), labelled(Fig("pagoda", tiles="#28b8c8", floors=2), "SCATTER", "green"), bare(seal, "purple")]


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


def lamp(b, colour):
    b.metal(rect(-22, -52, 44, 104, 6), "silver"), b.real(ellipse(0, 0, 56, 45), colour)


def light(w, h, shape, *stops):
    return Picture(w, h).flat(blurred(filled(shape, *stops), 5)).render(outline=0, shadow=0)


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
album.figure("bat", bat, 150, 84)
album.figure("ingot", "ingot", 140, 100)
album.figure("cloud", Fig("cloud", colour="#f0e4ff"), 320, 170, density=1)
for name, colour in (("off", "#302048"), ("normal", "#8a3ab8"), ("lit", "#ff3828")):
    album.figure("lamp_" + name, Fig(lamp, colour=colour), 50, 50)
album.figure("boy", Fig("doll", head=Fig("face", hair="knot"), robe="#18a0a8", arms=(120, 120)), 230, 280)
album.figure("girl", Fig("doll", head=Fig("face", hair="buns"), robe="#f05890", arms=(120, 120)), 230, 280)
album.figure("god_cai", "wealth_god", 280, 360)
album.figure("god_fu", Fig("doll", head=Fig("face", hair=None, hat="crown", hat_colour="#18885c", beard="#f4f0e8"), robe="#18885c", carries="peach"), 280, 360)
album.add("beam", light, 120, 200, rect(14, 8, 92, 184, 20), (0, "#ffffff", 1), (1, "#ffc030", .8))
album.add("blade", light, 60, 300, ellipse(30, 150, 12, 140), "#ffffff", "#ffffff")
album.word("name", "Zindle 2", 40, arch=4)
album.word("word_free", "FREE GAMES", 76)
for name, words, colour in (("you", "YOU WIN", "green"), ("big", "BIG WIN", "blue"), ("mega", "MEGA WIN", "purple"), ("same", "FULL SCREEN", "red")):
    album.word("word_" + name, words, 92 if name != "same" else 78, colour, arch=8)
album.digits(size=110)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("48_Zindle2", "Zindle 2", seal, company=[gold_fa, silver_fa])
band = Band("A", "isle", "pluck", 118)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["pick", "reveal", "fly", "level_up", "change", "collect", "laser", "stop"], band)
for line in range(9):
    album.sound(f"line_{line}", band.jingle, [line, line + 2], .08)
for i, words in enumerate(("golden fortune", "silver fortune", "god of wealth", "god of good luck", "happy boy", "lucky girl", "big drum", "green jade", "firecracker", "copper coin")):
    album.sound(f"says_{i}", band.call, words)
album.sound("says_purple", band.call, "fortune is divided")
album.sound("says_bat", band.call, "here come the bats")
