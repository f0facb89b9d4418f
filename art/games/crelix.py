"""Crelix: a glassworks in the evening, and the salamander who lives round its seven."""
from studio import *
import tables

look = Look(("#0c7f86", "#ff6a10"), metal="copper", ornament="studs", letters="slab", accent="gold")
album = Album("crelix", look)
SKIN = ("#ffb838", "#ff6a10", "#d02c10")


def flames(b):
    for x, y, size, turn in ((-34, -34, .62, -20), (34, -36, .66, 18), (0, -42, .8, 0), (-12, 22, .6, -34), (26, 14, .56, 34)):
        b.sub(x, y, size, turn).draw("flame")


def blazing_seven(b):
    flames(b), b.draw("seven", 0, 4, .92, colour="#ffd828")


def salamander(b):
    """His tail curls round the foot of a seven of glass; he looks over its bar."""
    b.gloss(taper([(30, -44), (56, -10), (44, 26), (4, 30)], [34, 32, 26, 22]), *SKIN, puff=.8)
    b.draw("seven", 0, 8, 1, colour="#18c8d0", metal="rose")
    b.gloss(taper([(44, 24), (10, 42), (-30, 44), (-54, 26), (-50, 4)], [26, 23, 18, 12, 5]), *SKIN, puff=.8)
    b.sub(-50, -6, .3, 10).draw("flame")
    b.gloss("".join(taper([(x, -48), (x - 4, -34)], [13, 10]) + "".join(circle(x - 4 + d, -28 - abs(d) / 3, 4) for d in (-7, 0, 7)) for x in (-26, 26)), *SKIN[:2], puff=.8)
    b.gloss(both(circle(20, -86, 14)) + ellipse(0, -66, 38, 26), *SKIN[:2], puff=.7)
    b.mark(circle(56, -12, 5) + circle(50, 10, 4) + circle(20, 38, 4.4) + circle(-6, 44, 4) + circle(-30, 43, 3) + circle(0, -82, 3.4), "#0c6870")
    b.eye(20, -86, 10, "#0c9098", pupil=.62), b.paint(both(circle(5, -70, 1.5)), "#701808"), b.smile(-63, 40, 15)


def times(b, count=2, colour="#2c78e8"):
    b.metal(star(0, 0, 66, 54, 12), bevel=4), b.jewel(circle(0, 0, 50), colour, puff=.4)
    b.metal(letters(f"x{count}", 0, 0, 62, "slab", 2), "pearl", bevel=2.4)


def small_wheel(b):
    b.metal(circle(0, 0, 62), bevel=5)
    for i, colour in enumerate(("#e02030", "#18b8c0", "#ffc820", "#8838d8") * 2):
        b.real(wedge(0, 53, i * 45, i * 45 + 45), colour, puff=.15)
    b.metal(circle(0, 0, 14))


RED_SEVEN, BARS = Fig("seven"), [Fig("bar", count=3, colour="#7a20c0"), Fig("bar", count=2, colour="#1858d0"), Fig("bar", colour="#18883c")]
RUBY = Fig("gem", colour="#f01848")
# Name, colour, emblem, the symbols 1, 6 and 7 of its reels, and its prize table from the top.
SLOTS = [("FIRE", "#f05810", Fig("flame"), [Fig("flame"), Fig("bell"), None], "111 222 333 444 555 bars any"),
         ("RUBY", "#c01050", RUBY, [RUBY, Fig("bell"), None], "111 222 666 333 444 555 11 bars 1 any"),
         ("DOUBLE", "#2060d8", Fig(times), [Fig("gem"), Fig(times), None], "666 111 222 333 444 555 bars any 6"),
         ("TRIPLE", "#189848", Fig(times, count=3, colour="#18a848"), [Fig("lucky_star"), Fig(times, count=3, colour="#18a848"), None], "666 111 222 333 444 555 bars any 6"),
         ("WILD", "#8030d0", Fig(small_wheel), [Fig(small_wheel), Fig("bell"), Fig(times, colour="#9038e0")], "777 222 666 333 444 555 bars any 7 wheel")]


def reel_figures(own):
    return [own[0], RED_SEVEN, *BARS, own[1], own[2]]


def cabinet(colour):
    p = Picture(456, 426, 1.5, 1)
    look.frame(p, rect(4, 4, 448, 416, 34), bevel=9)
    b = Pen(p)
    b.real(rect(18, 18, 420, 388, 24), lighter(colour, .15), darker(colour, .55), bevel=5)
    b.metal(rect(24, 90, 408, 258, 14), bevel=5)
    for x in (35, 165, 295):
        b.real(rect(x, 99, 126, 240, 4), "#8c8478", (.25, "#fffaf0"), (.75, "#fffaf0"), "#8c8478", material="matt", puff=.02, lift=0)
    b.real("".join(circle(x, 378, 7) for x in range(60, 400, 42)), "#fff0b0", material="light")
    return p


def prize_table(index):
    name, colour, _, own, rows = SLOTS[index]
    figures = reel_figures(own)
    p = Picture(340, 456)
    look.frame(p, rect(3, 3, 334, 448, 18), bevel=6)
    Pen(p).real(rect(12, 12, 316, 430, 12), darker(colour, .45), darker(colour, .8), material="soft", bevel=3)
    for row, needs in enumerate(rows.split()):
        y = 106 + row * 35
        Pen(p).paint(group(rect(20, y - 16, 300, 32, 6), opacity=.16), "#ffffff")
        if needs.isdigit() or needs == "wheel":
            for i, digit in enumerate(needs if needs.isdigit() else "1"):
                fit(p, figures[int(digit) - 1], 52 + i * 52, y, 46, 30)
    return p


def rim():
    p = Picture(480, 480, 1.5, 1)
    look.frame(p, hoop(240, 240, 218, 30), bevel=10, spread=6)
    p.form(around(240, 240, 24, circle(0, -219, 6, "#fff8d0"), 7.5), "light", lift=0, line=.9)
    Pen(p).metal(circle(240, 240, 50), bevel=7), Pen(p).jewel(circle(240, 240, 42), "#0c7f86", puff=.4), Pen(p).draw("seven", 240, 240, .5)
    return p


def pointer(b):
    b.metal("M0 70L-24 4A25 25 0 1 1 24 4Z", bevel=6), b.jewel(circle(0, -3, 13), "#f02030")


def vase(b, colour="#18c8d0", belly=38):
    b.jewel(even((0, -60), (17, -60), (11, -36), (belly, 6), (belly * .8, 44), (16, 60), (0, 60)), colour, puff=.7)
    b.shine(ellipse(-belly * .45, 8, 4, 20), .6)


def furnace(b):
    b.fur("M-70 90V-10Q-70 -70 -20 -82V-190H20V-82Q70 -70 70 -10V90Z", "#98482c", material="matt", texture="stone", puff=.2)
    b.carve("".join(stroke(f"M-70 {y}H70", 1.4) for y in range(-70, 90, 16)))
    b.metal("M-46 56V0A46 46 0 0 1 46 0V56Z", "rose", bevel=4)
    b.real("M-37 48V0A37 37 0 0 1 37 0V48Z", "#ff5a10", "#fff070", material="light")


def works(g):
    g.fill("#04262c", "#0c6068", "#06343a")
    wall = g.canvas()
    wall.form(filled(path("".join(f"M{x - 60} 330V150A60 60 0 0 1 {x + 60} 150V330Z" for x in (90, 420, 720, 1020, 1230))), "#302868", "#ff8848"), "light", lift=0)
    g.look.frame(wall, "".join(stroke(f"M{x - 60} 330V150A60 60 0 0 1 {x + 60} 150V330ZM{x} 90V330M{x - 60} 200H{x + 60}", 7) for x in (90, 420, 720, 1020, 1230)) + rect(1120, 420, 340, 14) + rect(-20, 56, 1480, 16), bevel=3)
    g.layer(wall, .1, .6).water(520, "#10383c", 0, .4)

    def front(g):
        g.put(furnace, 225, 570, 520, glows="#ff6a10").glow(225, 450, 200, "#ff7a20", .5)
        for x, y, h, colour, belly in ((1170, 422, 70, "#ff8020", 44), (1235, 422, 84, "#18c8d0", 30), (1300, 422, 64, "#e03878", 46), (1380, 422, 100, "#58d858", 34), (60, 590, 150, "#18c8d0", 40)):
            g.put(Fig(vase, colour=colour, belly=belly), x, y, h)
    return front


album.ground("bg_main", works, "dusk")
album.reels(5, 3, cell=(150, 140), light=None)
album.symbols([bare(blazing_seven, "orange"), RED_SEVEN, *BARS[:2], "bell", Fig("gem", colour="#78e0ff"), BARS[2], *[tile(emblem, colour, "square", name) for name, colour, emblem, *_ in SLOTS]])
for index, (name, colour, _, own, rows) in enumerate(SLOTS):
    album.add(f"cabinet_{index}", cabinet, colour)
    album.add(f"table_{index}", prize_table, index)
    album.word(f"logo_{index}", name, 62, colour)
    album.symbols({f"small_{index}_{number}": what for number, what in zip((1, 6, 7), own) if what}, cell=(124, 108))
album.symbols({f"small_{number}": what for number, what in enumerate([RED_SEVEN, *BARS], 2)}, cell=(124, 108))
album.add("blank", lambda: Picture(4, 4).render())
album.add("wheel", tables.wheel, look, 430, [None] * 12, ("red", "teal", "blue", "green", "purple", "blue", "orange", "blue", "purple", "green", "blue", "teal"))
album.add("rim", rim)
album.figure("pointer", pointer, 56, 92)
album.figure("small_wheel", small_wheel, 240)
album.figure("salamander", salamander, 250, 300)
album.figure("flame", "flame", 110, 130)
album.word("name", "Crelix", 48, arch=4)
for name, colour in (("you", "green"), ("big", "blue"), ("mega", "red")):
    album.word("word_" + name, name.upper() + " WIN", 92, colour)
album.digits(size=110)
album.plate("plate")
album.panel("board", 800, 380)
album.panel("sheet", 1120, 556)
album.entrance("59_Crlx7", "Crelix", salamander, company=[BARS[0], "bell"])
band = Band("E", "blues", "keys", 132)
album.sounds("slot", band, without=("scatter_1", "scatter_3", "music_free"))
album.sounds(["music_bonus", "music_calm", "fly", "multiply", "jackpot", "tick", "level_up", "pick"], band)
for index, words in enumerate(("fire is burning bright", "ruby is shining red", "double up your money", "triple up your money now", "wilder than the wild wheel")):
    album.sound(f"says_{index}", band.call, words)
for index in range(3):
    album.sound(f"pin_{index}", band.jingle, [index * 2], .05)
