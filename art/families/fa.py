"""The slots of fa symbols: the signs for fortune in gold and silver, the gods, children and gifts that come with them."""
from colours import *
from pen import Fig
from relief import Picture
from svg import *
from symbols import bare, labelled, tile
from words import letters


def sign(b, metal, size=78, y=0, letter="發"):
    b.real(letters(letter, 0, y, size * 1.14, "han", 3), "#240830", material="matt", puff=.2)
    b.metal(letters(letter, 0, y, size * 1.14, "han", 0), metal, bevel=1.4, line=.3)


def gold_fa(b):
    b.metal(around(0, 0, 12, circle(0, -54, 14)) + circle(0, 0, 58), bevel=5)
    b.real(circle(0, 0, 53), "#f02c30", "#980818", puff=.3)
    sign(b, "gold", 66)


def silver_fa(b):
    b.metal(star(0, 0, 70, 60, 8), "silver", bevel=5)
    b.real(polygon([polar(57, i * 45) for i in range(8)]), "#2c78e8", "#0c2478", puff=.3)
    sign(b, "silver", 64)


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


def symbols(scatter="#28b8c8"):
    """0 to 10, as their servers number them; scatter: the colour of its tiles."""
    return [bare(gold_fa, "gold"), bare(silver_fa), tile(god_of_wealth, "gold", "arch"), tile(god_of_fortune, "green", "shield"),
            tile(Fig("face", hair="knot"), "teal", "round"), tile(Fig("face", hair="buns"), "pink", "flower"), "drum", "jade", "firecracker",
            Fig("cash", metal="bronze", ribbon="#2c78e8"), labelled(Fig("pagoda", tiles=scatter, floors=2), "SCATTER", "green")]


def lamp(b, colour, metal="silver"):
    b.metal(rect(-22, -52, 44, 104, 6), metal), b.real(ellipse(0, 0, 56, 45), colour)


def light(w, h, shape, *stops):
    return Picture(w, h).flat(blurred(filled(shape, *stops), 5)).render(outline=0, shadow=0)


def figures(album, cloud="#f0e4ff"):
    """Those of the banners, and what falls and flies."""
    album.figure("bat", bat, 150, 84)
    album.figure("cloud", Fig("cloud", colour=cloud), 320, 170, density=1)
    album.figure("ingot", "ingot", 140, 100)
    album.figure("boy", Fig("doll", head=Fig("face", hair="knot"), robe="#18a0a8", arms=(120, 120)), 230, 280)
    album.figure("girl", Fig("doll", head=Fig("face", hair="buns"), robe="#f05890", arms=(120, 120)), 230, 280)
    album.figure("god_cai", "wealth_god", 280, 360)
    album.figure("god_fu", Fig("doll", head=Fig("face", hair=None, hat="crown", hat_colour="#18885c", beard="#f4f0e8"), robe="#18885c", carries="peach"), 280, 360)
    album.add("beam", light, 120, 200, rect(14, 8, 92, 184, 20), (0, "#ffffff", 1), (1, "#ffc030", .8))


def sounds(album, band):
    for line in range(9):
        album.sound(f"line_{line}", band.jingle, [line, line + 2], .08)
    for i, words in enumerate(("golden fortune", "silver fortune", "god of wealth", "god of good luck", "happy boy", "lucky girl", "big drum", "green jade", "firecracker", "copper coin")):
        album.sound(f"says_{i}", band.call, words)
