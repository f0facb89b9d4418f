"""Pashwin: a lagoon at noon, whose pink dolphin leaps across the reels."""
import synth
from band import effect
from rig import *
from studio import *

look = Look(("#3ad8c8", "#fff0b0"), metal="wood", ornament="rope", letters="serif", accent="gold")
album = Album("pashwin", look)
PINK, FOAM, SEA, CORAL = "#ff84b8", "#f4feff", "#18b4d8", "#ff7048"
dolphin = Fig("dolphin", colour=PINK, flip=True)


# --- symbols

def splash(b, y=44, wide=62):
    b.jewel("".join(taper([(x * .5, y + 6), (x * .8, y - 14), (x, y - 30 - abs(x) * .12)], [13, 9, 2]) for x in (-wide, -wide * .55, 0, wide * .55, wide)), "#58d8f8", puff=.7, line=.4)
    b.gloss(ellipse(0, y + 8, wide, 13), "#28b8e8", puff=.7), b.fur("".join(circle(x, y + 4 + (i % 2) * 5, 9) for i, x in enumerate(range(-int(wide) + 10, int(wide) - 4, 17))), FOAM, puff=.9, line=.3)


def leaping(b):
    b.sub(2, -12, 1.06, 32).draw(dolphin), splash(b)


def pearl(b):
    b.draw("shell", 0, 4, 1.05, colour="#a86cf0")


def pillar_of_water(b):
    """The long wild: dolphins in a rising wave, over three rows."""
    b.jewel(blob([(-62, 180), (-66, 60), (-54, -60), (-62, -160), (0, -186), (62, -160), (54, -60), (66, 60), (62, 180)]), "#30b8f0", puff=.3, line=.7)
    for x, t in ((-34, 8), (0, -6), (34, 4)):
        b.tint(taper([(x, 170), (x + t, 40), (x - t, -70), (x, -160)], [5, 9, 7, 2]), "#c8f8ff", 3)
    b.sub(4, -96, 1.3, 44).draw(dolphin), b.sub(-2, 40, 1.3, -36).draw(Fig("dolphin", colour="#ffa8d0"))
    b.fur("".join(circle(x, 166 - (i % 2) * 9, 17) for i, x in enumerate(range(-54, 60, 18))) + "".join(circle(x, -168 + abs(x) * .3, 12) for x in range(-48, 54, 16)), FOAM, puff=.9, line=.4)


album.reels(5, 3, cell=(150, 140), back="#e8fbf4", light=None)
CARDS = {"9": "#38b8a0", "10": "#3890e8", "J": "#8a60e0", "Q": "#f06090", "K": "#f08030", "A": "#e83c48"}
album.symbols([*(letter(t, c) for t, c in CARDS.items()), tile("seahorse", "#8878f0", "round"), tile("starfish", "#30c8d0", "hexagon"), tile("turtle", "#ffc848", "octagon"), tile("clownfish", "#2878e8", "shield"),
               labelled(leaping, "WILD", "blue"), labelled(pearl, "SCATTER", "purple")])
album.symbols({"long_wild": tall(pillar_of_water, 3, "#1868c8", "WILD")})


# --- the dolphin

rig = Rig("dolphin", scale=1.5)
rig.part("body", dolphin, at=(34, -14), joints=9)
rig.state("Leap", .9, wave("body", "bend", 26, .25) + wave("body", "snake", 5) + wave("body", "angles", 4))
rig.add_to(album)


# --- the lagoon

def surfboard(b, colour=CORAL):
    b.gloss(even((0, -70), (16, -50), (20, 0), (15, 50), (0, 66)), colour, puff=.5, line=.9), b.paint(stroke("M0 -66V62", 4), "#fff0b0"), b.paint(clipped(rect(-30, -14, 60, 22), even((0, -70), (16, -50), (20, 0), (15, 50), (0, 66))), "#fff8e0")


def parasol(b):
    b.real(stroke("M0 -44V76", 6), "#e8c890")
    for i, c in enumerate(("#ff7048", "#fff4d8", "#ff7048", "#fff4d8", "#ff7048")):
        b.gloss(f"M0 -66Q{-66 + i * 26} -58 {-70 + i * 28} -24Q{-56 + i * 28} -32 {-42 + i * 28} -24Q{-40 + i * 26} -58 0 -66Z", c, puff=.4, line=.5)


def lagoon(g, sea=SEA, sand="#ffe8a8"):
    g.sky(350, .5, sun=(1090, 90)).range("hills", 360, 70, "#48b890", .5).water(350, sea, .8, .35)
    shore = 520 + g.wave((110, 16))
    g.cover(g.lit("#9af4e4"), np.clip((g.y - shore + 90) / 90, 0, .75)).cover(g.lit(FOAM), np.clip((g.y - shore + 14 + g.noise(2, 9) * 5) / 16, 0, .95)).plain(540, sand, 0, 12, .03)
    g.put("palm", 130, 640, 560).put(Fig("palm", flip=True), 1330, 636, 520).put(parasol, 1190, 610, 190).put(surfboard, 300, 606, 150).put(Fig("starfish", colour=CORAL), 1080, 620, 34)
    return g


def at_noon(g):
    return lagoon(g)


def at_dusk(g):
    return lagoon(g, "#7058d8", "#f0b0a0").specks(50, "#fff0c0", (0, 250), (.8, 1.8))


album.ground("bg_main", at_noon, "noon", tint=.05)
album.ground("bg_free", at_dusk, "sunset", tint=.1)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#e4dcfc", density=1)
album.figure("drop", lambda b: b.jewel(even((0, -20), (6, -6), (11, 6), (8, 16), (0, 19)), "#80e4ff", puff=.9), 20, 34, density=1)
album.figure("foam", lambda b: b.fur("".join(circle(x, -abs(x) * .12 + (i % 2) * 8, 20 + i % 3 * 4) for i, x in enumerate(range(-200, 201, 26))), FOAM, "#a8ecf4", puff=.8, line=.2), 440, 60, density=1)
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.add("board", frames.panel, look, 640, 330)
album.panel("sheet", 1120, 556)
album.word("name", "Pashwin", 58, arch=6)
album.word("word_free", "FREE GAMES", 88, arch=8)
album.entrance("60_Pashwin_new", "Pashwin", leaping, company=["clownfish", pearl])

band = Band("D", "major", "pan", 116)
album.sounds("slot", band, without=("count", "count_end", "tension"))
album.sounds("bet_up bet_down".split(), band)
for n_, degrees in enumerate(((0, 2), (2, 4), (4, 6), (5, 7), (7, 9))):
    album.sound(f"call_{n_ + 1}", band.jingle, degrees, .07)
album.sound("line", band.jingle, (4, 7), .06)
album.sound("line_fast", band.jingle, (7,), .05)
album.sound("jump", lambda: effect(.9, (synth.whoosh(.35, 500, 3200, .4), 0, .5), (synth.whoosh(.5, 3800, 700, .6), .34, .8)))
album.sound("spray", lambda: effect(1.5, (synth.whoosh(1.4, 700, 4200, .7), 0, .9), (synth.whoosh(.7, 4200, 900, .5), .7, .6)))
