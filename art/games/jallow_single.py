"""Jallow Solo: the mouth of the cave at dawn, where the pig is still asleep."""
from families.lamp_ring.cave import *

look = Look(("#d87a5a", "#4a2458"), metal="sandstone", ornament="blocks", letters="carved", accent="gold")
album = Album("jallow_single", look)


def daybreak(g, seed):
    dawn = Ground(look, "dawn", seed, (g.w, g.h), tint=.15).sky(470, .4, (760 if seed == 1 else -400, 360))
    g.image, g.air = dawn.range("peaks", 520, 230, "#8c5c90", .5).range("peaks", 620, 200, "#6c4478", .25).image, dawn.air
    g.vault("#b0604c", .74, .2).vault("#7c3c48", .96, 0).put("fern", 380, 640, 170).put("mushroom", 1150, 620, 90).specks(30)


def logo():
    p = fit(backing(look, 150, 150, "#d87a5a", "round"), Fig(pig, sleeps=True), 75, 62, 100, 96)
    return frames.ribbon(look, p, "SOLO", 75, 120, 116, "purple", 32)


def cane(b, x, y, length, turn=0, wide=14):
    """Of bamboo, round its middle."""
    b = b.sub(x, y, turn=turn)
    b.gloss(rect(-length / 2, -wide / 2, length, wide, wide / 3), "#c8d860", "#78a030", puff=.8)
    b.gloss("".join(rect(at - 2, -wide / 2 - 1, 4, wide + 2, 2) for at in np.arange(30 - length / 2, length / 2, 85)), "#e8e890", line=.4)


def morning_camp():
    g = board_ground(look, "dawn", 2, .15)
    g.stops = ["#f890a0", "#ffc098", "#fff4c8"]
    g.sky(400, .3, (1185, 300)).rays(1185, 300, 900, "#fff8d8", .4).range("peaks", 450, 200, "#d87aa0", .5).range("hills", 480, 90, "#b86890", .25).plain(452, "#88c050", .1)
    p = g.canvas()
    b = Pen(p)
    b.fur(blob([(-60, -40), (170, -40), (130, 60), (70, 160), (90, 330), (140, 470), (-60, 520)]), "#e89870", "#b0604c", puff=.3, texture="stone")
    cane(b, 184, 280, 440, 90, 20), cane(b, 1066, 280, 440, 90, 20)
    b.fur(rect(172, 436, 906, 31, 6), "#8c4880", "#5c2c64", bevel=4, texture="wood")
    g.layer(p, outline=1).grass(515, "#78b840", 40).put("fern", 120, 520, 130).put("mushroom", 1300, 505, 60).put("peach", 1085, 506, 40)
    for x in (250, 560, 870, 1330):
        g.put(Fig("branch", flip=x > 700), x, -46, 112, hangs=True)
    return g.image


def awning():
    p = centred(860, 70)
    b = Pen(p)
    b.fur("M-424 -28H424V24" + "q-13.25 16 -26.5 0" * 32 + "Z", "#a04888", "#6c3070", puff=.1, texture="cloth"), cane(b, 0, -29, 856, wide=9)
    return p


def pennant(half, top, foot):
    """A cloth with three points below."""
    return polygon([(-half, top), (half, top), (half, foot), (half / 2, foot - 7), (0, foot), (-half / 2, foot - 7), (-half, foot)])


def cloth_mount(colour):
    p = centred(176, 110)
    b = Pen(p)
    b.fur(pennant(80, -46, 52), "#fffaf0", "#ffe8c8", puff=.08, texture="cloth"), cane(b, 0, -46, 172, wide=9)
    b.real(both(rect(60, -53, 8, 14, 3)), colour, material="soft")
    return p


BOARD = Board(morning_camp, awning, logo, lambda colour: face(pennant(74, -40, 45), colour, "soft", puff=.08, texture="cloth"), cloth_mount, "#b020ff")
cave_game(album, daybreak, ("#6c3038", "#3c2c8c", "#e07020"), BOARD, "#18a088")
album.word("word_name", "Jallow", 120, arch=10)
album.word("word_solo", "SOLO", 56, "purple")
album.entrance("30_JallowSP", "Jallow Solo", Fig(pig, sleeps=True), company=["monkeyling", "buffalo", "fern", "mushroom"])
quest_sounds(album, Band("E", "minor", "flute", 112))
