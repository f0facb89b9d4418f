"""Jallow: deep in the caves, by torchlight."""
from families.lamp_ring.cave import *

look = Look(("#4a2458", "#ff9a2a"), metal="basalt", ornament="blocks", letters="carved", accent="gold")
album = Album("jallow", look)


def torchlit(g, seed):
    lands.cave(g, "#5c3470", "#ff8a2a")
    g.put(torch, 420, 560, 280, .1, glows="#ff9a2a").put(torch, 1120, 560, 280, .1, glows="#ff9a2a")
    g.put(Fig("crystals", colour=("#40d8f0", "#c060ff", "#ff5080")[seed - 1]), 760, 500, 120, .35).specks(60, "#ffc060")


def torch_hall():
    g = board_ground(look, "noon", 4).fill("#ff9a2a", "#ffd060", "#ff8a2a", air="#ffb050").glow(1160, 330, 360, "#fff4c0", .9).glow(625, 280, 620, "#ffe890", .6)
    g.vault("#c060a0", .8, .4).vault("#9848c0", .97, .05).glow(172, 190, 190, "#ff9a2a", .9).glow(1360, 190, 190, "#ff9a2a", .8)
    p = g.canvas()
    b = Pen(p)
    b.fur("".join(taper([(x, -20), (x + 2, 14 + x % 31), (x, 34 + x % 43)], [54, 26, 2]) for x in range(20, 1440, 67)), "#8038b0", "#c880e0", puff=.6, texture="stone")
    b.fur(blob([(-40, 470), (150, 436), (400, 433), (700, 436), (1040, 432), (1200, 452), (1480, 440), (1480, 580), (-40, 580)]), "#8840b0", "#4a2458", bevel=10, texture="stone")
    g.layer(p, outline=1).put("hoard", 1170, 500, 90).put(Fig(torch, lit=False), 172, 360, 140).put(Fig(torch, lit=False), 1360, 360, 140)
    for x, height, colour in ((70, 150, "#40d8f0"), (165, 96, "#ff70c0"), (1400, 150, "#ff70c0"), (1275, 90, "#40d8f0"), *((x, 44, ("#ffb030", "#40d8f0", "#ff70c0")[x % 3]) for x in range(290, 1060, 124))):
        g.put(Fig("crystals", colour=colour), x, 516, height, glows=colour)
    return g.specks(70, "#fff0b0").image


def pit_prop():
    p = centred(860, 70)
    b = Pen(p)
    b.fur("M-426 -28L-300 -31L60 -29L426 -31L422 0L427 30L120 32L-240 29L-425 31L-421 4Z", "#c07030", "#80401c", bevel=5, texture="wood")
    b.metal(both(rect(416, -33, 12, 66, 3)), "bronze")
    return p


def geode():
    p = centred(150, 150)
    b = Pen(p)
    b.fur(polygon([polar(71 - i % 3 * 3, i * 33) for i in range(11)]), "#d8a8f0", "#9050c0", chisel=9, texture="stone")
    b.jewel(star(0, 0, 60, 49, 16), "#ff9a2a", chisel=5), b.real(circle(0, 0, 47), "#38104c", "#6a2888", puff=.1, lift=0)
    return p


def rock_mount(colour):
    p = centred(176, 110)
    corners = [(-84, -26), (-66, -50), (-20, -48), (14, -51), (64, -49), (84, -30), (82, 4), (85, 30), (66, 50), (10, 48), (-30, 51), (-66, 49), (-85, 28), (-82, 0)]
    Pen(p).fur(polygon(corners), "#f0d0ff", "#b070d8", chisel=7, texture="stone")
    return p


def cut_stone(colour):
    return face(polygon([(-60, -43), (62, -43), (77, -27), (77, 28), (62, 43), (-60, 43), (-77, 24), (-77, -24)]), colour, chisel=8)


BOARD = Board(torch_hall, pit_prop, geode, cut_stone, rock_mount, "#20e8ff")
cave_game(album, torchlit, ("#3c1c48", "#104c68", "#c84810"), BOARD, "#8a2ae0")
album.entrance("23_Jallow", "Jallow", pig, company=["monkeyling", "buffalo", torch, "spider"], colour="#7a34a0")
quest_sounds(album, Band("A", "minor", "flute", 122))
