"""Veltora: the top of a star tower at night, where a kirin keeps five orbs."""
import numpy as np

from band import effect
from relief import rgb
from rig import *
from studio import *

look = Look(("#3a1a40", "#58d8a8"), metal="bronze", ornament="nodes", letters="carved", accent="gold")
album = Album("veltora", look)
ELEMENTS = {"earth": "#c07830", "fire": "#f04020", "water": "#2890f0", "wood": "#40b848", "gold": "#f0c030"}
COAT, MANE = "#48cca0", "#ff7858"


def emblem(b, element):
    if element == "earth":
        b.fur("M-30 20L-8 -20L4 0L12 -10L30 20Z", "#ffe0a8", puff=.4), b.fur("M-14 -9L-8 -20L0 -7L-7 -3Z", "#ffffff", puff=.3, line=.3)
    elif element == "fire":
        b.fur("M0 -32Q24 -10 20 10Q16 28 0 28Q-18 28 -20 8Q-20 -4 -10 -12Q-8 0 0 2Q8 -12 0 -32Z", "#ffe070", puff=.5)
    elif element == "water":
        b.real(stroke("M-30 -4Q-20 -18 -10 -4T10 -4T30 -4M-26 14Q-16 2 -6 14T14 14T26 12", 7), "#e0f8ff")
    elif element == "wood":
        b.fur(both(moved(leaf(34, 22), 12, -4, 1, 42)) + leaf(44, 20), "#e0ffb0", puff=.5), b.real(stroke("M0 -4V28", 5), "#fff0c0")
    else:
        b.draw("ingot", 0, 2, .5)


def orb(b, element="fire"):
    colour = ELEMENTS[element]
    b.metal(circle(0, 0, 54), "bronze"), b.jewel(circle(0, 0, 45), colour), b.tint(circle(0, 10, 30), lighter(colour, .35), 8), emblem(b.sub(0, 2, 1.02), element)
    b.shine(path("M-30 -20Q-18 -38 4 -38Q-14 -30 -24 -14Z"), .75)


def kirin(b):
    b.fur("".join(moved(path("M-13 -28Q-20 -58 2 -78Q4 -52 13 -28Z"), 0, -2, 1, t) for t in (-104, -78, -52, -26, 26, 52, 78, 104)), MANE, puff=.5), b.fur("".join(moved(path("M-9 -30Q-12 -52 1 -64Q3 -46 9 -30Z"), 0, -2, 1, t) for t in (-90, -64, -38, 38, 64, 90)), "#ffd070", puff=.5)
    b.fur(both("M30 -30Q54 -58 62 -40Q60 -18 40 -12Z"), COAT, puff=.5), b.fur(both("M38 -28Q50 -44 55 -36Q53 -22 42 -18Z"), "#ffb0a8", line=.3)
    b.metal("M-8 -38Q-10 -66 6 -92Q10 -66 8 -38Z"), b.carve(stroke("M-7 -48L8 -54M-6 -60L8 -66M-3 -72L7 -77", 2), 1.4)
    b.fur(even((0, -44), (28, -38), (41, -10), (34, 16), (24, 42), (0, 50)), COAT, puff=.55, line=.9)
    b.carve(clipped("".join(stroke(f"M{x - 7} {y}Q{x} {y + 8} {x + 7} {y}", 1.6) for y in (-36, -28, -20) for x in range(-14 - (y % 3) * 3, 22, 14)), ellipse(0, -28, 22, 14)), 1)
    b.fur(ellipse(0, 28, 25, 19), "#fff4dc", puff=.5, line=.4), b.real(both(ellipse(9, 22, 4, 3)), "#8c4c50"), b.smile(36, 20), b.tint(both(ellipse(29, 12, 7, 6)), "#ff8890", 3)
    b.eye(18, -6, 10, "#f0b010", pupil=.62), b.metal(both(stroke("M24 30Q44 30 50 44Q54 52 46 54", 3.4)), line=.3)


def kirin_orbs(b):
    for i, element in enumerate(ELEMENTS):
        t = math.radians(72 * i - 126)
        b.draw(orb, 62 * math.cos(t), 62 * math.sin(t) + 2, .36, element=element)
    b.draw(kirin, 0, 6, .72)


def dog(b):
    b.draw("bear", colour="#e8a850"), b.fur(both("M24 -44Q56 -52 62 -6Q52 12 42 0Q38 -24 24 -44Z"), "#a8602c", puff=.6)


def child(b):
    b.draw("face", hair="buns", hair_colour="#3c2c5c"), b.real(both(circle(36, -28, 6)), "#ff5070")


def man(b):
    b.draw("face", hair="knot", hair_colour="#20283c", hat="helmet", hat_colour="#3060c0", fierce=True)


def woman(b):
    b.draw("face", hair="long", hair_colour="#58204c", hat="tiara", hat_colour="#ff78b0")


def sage(b):
    b.draw("face", hair="knot", hair_colour="#e8e8f4", beard="#ffffff")


def any_of(b, *figures):
    """Three that need not be alike."""
    for (x, y), what in zip(((-34, 22), (34, 22), (0, -26)), figures):
        b.draw(what, x, y, .62)


COINS = [Fig("cash", metal="bronze"), Fig("cash", metal="silver"), Fig("cash")]
SEVENS = [Fig("seven", colour="#30a850"), Fig("seven", colour="#3070e8"), Fig("seven")]
GODS = [tile(dog, "#3c9cd8", "square"), tile("crane", "#e85870", "round"), tile("phoenix", "#5040b8", "hexagon"), tile(kirin, "#f0a830", "shield"),
        tile(child, "#58c060", "flower"), tile(man, "#e88030", "octagon"), tile(woman, "#9858d0", "arch"), tile(sage, "#28a8a0", "diamond")]


def tower(g):
    g.fill("#0c0624", "#3a1a40", "#8c4470", air="#5c3060")
    for colour, much in (("#58d8a8", .2), ("#c060e0", .22)):
        g.brighten(colour, np.clip(g.noise(70, 130) + g.noise(18, 26) * .35, 0, 3) ** 1.6 * much * np.clip(1.2 - g.y / 420, 0, 1))
    g.specks(420, "#ffffff", (0, 430), (.5, 1.3)).specks(26, "#d0ffe8", (0, 380), (1.4, 2.6)).glow(300, 130, 300, "#fff0c0", .5)
    g.cover(rgb("#fff4d0"), np.minimum(50 - np.hypot(g.x - 300, g.y - 130), np.hypot(g.x - 322, g.y - 118) - 46) / 2)
    for x, high, far in ((200, 210, .55), (1240, 300, .4), (1060, 170, .62)):
        g.put(Fig("pagoda", floors=3, tiles="#2c7c74", wall="#70385c"), x, 520, high, far, glows="#ffb070")
    g.brighten("#e0a0d8", np.clip(g.noise(16, 90) + (g.y - 490) / 46, 0, 1.6) * .34 * (g.y > 380))
    return g.pair(Fig("pillar", colour="#4c2050", metal="bronze"), 60, 660, 560)


def dial(w, h):
    """The rings of an armillary sphere."""
    p = Picture(w, h, 1.5)
    b = Pen(p, w / 2, h / 2, w / 220)
    b.metal(hoop(0, 0, 100, 6), "bronze"), b.metal("".join(moved(rect(-2, -108, 4, 14, 1), 0, 0, 1, t) for t in range(0, 360, 15)), "gold", line=.3)
    b.metal(ellipse(0, 0, 92, 34, "none", stroke="{fill}", stroke_width=5) + moved(ellipse(0, 0, 92, 34, "none", stroke="{fill}", stroke_width=5), 0, 0, 1, 60) + moved(ellipse(0, 0, 92, 34, "none", stroke="{fill}", stroke_width=5), 0, 0, 1, 120), "bronze")
    return p


def chart(w, h):
    """A map of the stars, which the elements colour."""
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    x, y = x - w / 2 + .5, y - h * .3
    r, turn = np.hypot(x, y), np.arctan2(y, x) / (2 * np.pi) * 24
    light = .3 + .5 * np.exp(-(r / (w * .36)) ** 2)
    light += .09 * np.clip(1.6 - abs((r + 30) % 62 - 31), 0, 1) + .06 * np.clip(1.4 - abs((turn + .5) % 1 - .5) * r / 3.8, 0, 1) * (r > 120)
    chance = np.random.default_rng(5)
    for at_x, at_y, size in zip(chance.uniform(-w / 2, w / 2, 90), chance.uniform(-h * .3, h * .7, 90), chance.uniform(.8, 2.6, 90)):
        light += .5 * np.exp(-((x - at_x) ** 2 + (y - at_y) ** 2) / size ** 2)
    return np.dstack([np.clip(light, 0, 1)] * 3 + [np.ones_like(light)])


album.ground("bg_main", tower, "night", tint=.3)
album.reels(3, 1, cell=(150, 140), back="#20283c", light=None, prefix="panel_")
album.reels(5, 3, cell=(150, 140), back="#241430", light=None)
album.symbols({i + 1: god for i, god in enumerate(GODS)})
album.symbols({9 + i: bare(Fig(orb, element=element), ELEMENTS[element]) for i, element in enumerate(ELEMENTS)})
album.symbols({14: labelled(kirin_orbs, "WILD", "red")})
for i, what in enumerate(("peach", *COINS, *SEVENS)):
    album.add(f"listen_{i + 1}", portrait, Fig(what), 132, 122)
album.figure("any_coins", lambda b: any_of(b, *COINS), 66, 62), album.figure("any_sevens", lambda b: any_of(b, *SEVENS), 66, 62)
for i, element in enumerate(ELEMENTS):
    album.figure(f"ball_{i + 1}", Fig(orb, element=element), 46, 46, density=2)
album.figure("kirin", kirin_orbs, 220, 220)
album.add("board", chart, 750, 420, density=1)
album.add("dial", dial, 300, 300, density=1.5)
album.word("name", "Veltora", 58, arch=6)
album.word("word_listen", "FIVE ELEMENTS", 112, arch=8)
for i, word in enumerate("HERE WE GO AGAIN".split()):  # they drop one by one
    album.word(f"word_again_{i + 1}", word, 92)
album.word("word_same", "ALL FIFTEEN", 118, arch=8)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("05_Veltora", "Veltora", kirin_orbs, company=["phoenix", "crane"])
band = Band("A", "hill", "bell", 90)
album.sounds("slot", band, without=("count", "count_end", "wild", "win_medium", "music"))
album.sounds("pick reveal level_up change stop lose gong fly fanfare".split(), band)
album.sound("stars", lambda: band.varied(bpm=104, seed=band.seed + 5).song(8, .8), stereo=True)  # while the cells turn
album.sound("turning", lambda: band.varied(bpm=138, lead="pluck", seed=band.seed + 8).song(4, 1.3), stereo=True)
for i in range(9):
    album.sound(f"line_{i + 1}", band.jingle, (i, i + 2), .07)
for i in range(3):
    album.sound(f"god_{i + 1}", band.jingle, (3 + 2 * i, 5 + 2 * i, 8 + 2 * i), .06)
album.sound("chime", lambda: effect(.9, (synth.bell(880, .9), 0, .4), (synth.bell(1320, .9), .07, .35), (synth.bell(1760, .9), .14, .3)))
for name, words in (("says_listen", "five elements"), ("says_again", "here we go again"), ("says_same", "all fifteen")):
    album.sound(name, band.call, words)
