"""Jallow Solo: the mouth of the cave at dawn, where the pig is still asleep."""
from games.lamp_cave import *

look = Look(("#d87a5a", "#4a2458"), metal="sandstone", ornament="blocks", letters="carved", accent="gold")
album = Album("jallow_single", look)


def daybreak(g, seed):
    dawn = Ground(look, "dawn", seed, (g.w, g.h), tint=.15).sky(470, .4, (760 if seed == 1 else -400, 360))
    g.image, g.air = dawn.range("peaks", 520, 230, "#8c5c90", .5).range("peaks", 620, 200, "#6c4478", .25).image, dawn.air
    g.vault("#b0604c", .74, .2).vault("#7c3c48", .96, 0).put("fern", 380, 640, 170).put("mushroom", 1150, 620, 90).specks(30)


def logo():
    p = fit(backing(look, 150, 150, "#d87a5a", "round"), Fig(pig, sleeps=True), 75, 62, 100, 96)
    return frames.ribbon(look, p, "SOLO", 75, 120, 116, "purple", 32)


cave_game(album, daybreak, ("#6c3038", "#3c2c8c", "#e07020"), "#70303c", "#18a088")
album.add("logo", logo)
album.word("word_name", "Jallow", 120, arch=10)
album.word("word_solo", "SOLO", 56, "purple")
album.entrance("30_JallowSP", "Jallow Solo", Fig(pig, sleeps=True), company=["monkeyling", "buffalo", "fern", "mushroom"])
quest_sounds(album, Band("E", "minor", "flute", 112))
