"""Gorrowin: a stage of drums at night, in black lacquer and lime, and the mask of the dancing lion."""
from studio import *

look = Look(("#17171c", "#b6f02a"), metal="lacquer", ornament="meander", letters="brush", accent="gold")
album = Album("gorrowin", look)
LIME, RED = "#b6f02a", "#e81c2c"


def tassel(b, colour=RED):
    b.real(stroke("M0 -150V-30", 4), "#ffc838", puff=.9)
    b.jewel(circle(0, -92, 9), LIME)
    b.real(moved(rect(-15, -15, 30, 30, 5), 0, -48, 1, 45), colour), b.carve(moved(stroke("M-15 -5H15M-15 5H15M-5 -15V15M5 -15V15", 1.6), 0, -48, 1, 45), 1.2)
    b.real("M-9 -16H9Q20 30 22 84Q0 92 -22 84Q-20 30 -9 -16Z", colour, material="soft", puff=.6)
    b.carve("".join(stroke(f"M{x * .4} -6L{x} 86", 1.2) for x in range(-18, 19, 6)), 1)
    b.metal(rect(-12, -26, 24, 17, 6))


def dancer(b):
    """The hero: black lacquer, lime fur, and pompoms on springs."""
    for side in (-1, 1):
        b.metal(stroke(f"M{side * 18} -42Q{side * 22} -62 {side * 34} -68", 3))
        b.real(circle(side * 36, -70, 10), RED, material="soft", texture="fur")
    b.fur("".join(moved(leaf(30, 20), *polar(52, t, 0, 2), 1, t) for t in range(50, 311, 20)), RED, "#a00c18", puff=.5)
    b.draw("festival_lion", colour="#34343f", fringe=LIME)


def lion(colour, fringe):
    return Fig("festival_lion", colour=colour, fringe=fringe)


def times(n, colour, shape):
    def draw(look, w, h):
        return stack(backing(look, w, h, colour, shape).render(outline=1.4),
                     lettering(Picture(w, h), f"x{n}", w / 2, h / 2 - 2, 72, "#fffbe8", "#17171c", "block", w * .66).render(outline=0, shadow=.5))
    return Symbol(draw)


def turning(b):
    arrow = stroke("M-46 -8A47 47 0 0 1 30 -37", 15) + path("M16 -20L56 -14L46 -56Z")
    b.gloss(arrow + moved(arrow, 0, 0, 1, 180), "#8cf0ff", "#1880f0")


def drum_face(b):
    b.gloss(circle(0, 0, 60), RED, bevel=9)
    b.metal(around(0, 0, 18, circle(0, -54, 3)), line=.4)
    b.real(circle(0, 0, 47), "#143c8c", "#0a1640", material="soft", puff=.15)


def pointer(b):
    b.metal("M-34 -44L40 0L-34 44Q-20 0 -34 -44Z", bevel=6), b.jewel("M-16 -22L20 0L-16 22Z", RED)


def curve():
    """The shade of a drum's upper and lower edge."""
    shade = filled(rect(0, 0, 8, 256), (0, "#000000", .85), (.2, "#000000", .12), (.32, "#000000", 0), (.68, "#000000", 0), (.8, "#000000", .12), (1, "#000000", .85))
    return Picture(8, 256).flat(shade).render(outline=0, shadow=0)


def drums(g):
    g.glow(720, 560, 560, LIME, .22).specks(70, "#d8ff80")
    for x, y, r, colour in ((330, 120, 90, LIME), (1130, 100, 110, "#ff5040"), (720, 70, 70, "#ffd040")):
        g.firework(x, y, r, colour)
    g.pair(Fig("drum", colour=RED), 78, 470, 150, .15).pair(Fig("drum", colour="#2c2c36"), 60, 580, 170).put(Fig("drum", colour=RED), 420, 560, 110)


album.ground("bg_main", "stage", "night", drums, colour="#2a3028", floor="#3c2418")
album.reels(4, 1, cell=(180, 256), back="#f4f0dc", light=None)
for name, colour, columns in (("last", "#2c3420", 1), ("gold", "#ffc830", 1), ("blue", "#58b8ff", 4)):
    album.add(f"{name}_reel_back", frames.reel_back, look, 180 * columns, 256, columns, colour, density=1)
album.add("curve", curve, density=1)
album.symbols([Fig("bar", count=1, colour="#7c28c8", metal="silver"), Fig("bar", count=2, colour="#d01428", metal="silver"), Fig("bar", count=3, colour="#17171c"),
               bare(lion("#18a838", "#f0ffe0")), bare(lion("#1868e8", "#a8e8ff"), "blue"), bare(lion("#ffb810", "#ff4820"), "gold"),
               times(2, "green", "round"), times(5, "blue", "hexagon"), times(10, "purple", "octagon"), times(12, "#f06010", "flower"), times(15, "red", "shield"),
               labelled(turning, "RESPIN", "blue")], cell=(168, 128))
album.symbols({"wild_face": labelled(dancer, "WILD", "red")}, cell=(150, 146))
album.add("wild_back", backing, look, 184, 264, "#f0a010")
album.figure("hero", dancer, 230, 230)
album.figure("tassel", tassel, 52, 220)
album.figure("drum_face", drum_face, 140, 140)
album.figure("pointer", pointer, 48, 56)
album.word("word_wild", "WILD", 54, "red")
album.word("word_respin", "RESPIN", 124, "blue", arch=12, fills=("#ffffff", "#b0f0ff", "#38a8ff"))
album.plate("plate", "#14141a")
album.panel("sheet", 1120, 556, "#1c2018")
album.entrance("87_Gorrowin", "Gorrowin", dancer, company=["drum", "firecracker"], colour="#4c7c10")
band = Band("A", "hill", "horns", 138)
album.sounds(["music", "music_free", "spin", "reel_stop", "wild", "tension", "trigger", "button", "win_small", "win_large", "level_up", "multiply", "firework"], band)
