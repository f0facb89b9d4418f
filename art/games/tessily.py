"""Tessily: ink-wash peaks at dawn, animals of jade, and a goat with curly horns who stands above the mist."""
import math

from relief import rgb
from rig import *
from studio import *

look = Look(("#1f8a66", "#e9e2cf"), metal="jade", ornament="meander", letters="serif", accent="gold")
album = Album("tessily", look)
WOOL, HORN, JADE = ("#ffffff", "#d8d0bc"), ("#7ce8b8", "#148060"), ("#70e0b0", "#127858")
MODES = {"red": "#e82838", "blue": "#2880f0", "green": "#28b848"}
LEVELS = {"grand": "#d81830", "major": "#8c38d0", "minor": "#2070e0", "mini": "#20a040"}


def goat_head(b):
    curl = [(44 + (30 - i * 1.5) * math.cos(a), -16 + (32 - i * 1.6) * math.sin(a)) for i in range(15) for a in [math.radians(205 + i * 33)]]
    b.fur(both(moved(leaf(36, 17), 24, -6, 1, 118)), *WOOL)
    b.gloss(both(taper(curl, [21 - i * 1.25 for i in range(15)])), *HORN, puff=.85)
    b.carve(both("".join(stroke(f"M{x + (44 - x) * .26} {y + (-16 - y) * .26}L{x - (44 - x) * .26} {y - (-16 - y) * .26}", 1.4) for x, y in curl[1:11])), 1)
    b.fur("M-12 42Q0 50 12 42Q12 62 0 76Q-12 62 -12 42Z", *WOOL, texture="fur")
    b.fur(even((0, -40), (20, -36), (30, -12), (25, 16), (17, 40), (0, 48)), "#fffaf0", "#e8d8c0", puff=.55, line=.9)
    b.fur("".join(circle(x, y, 10) for x, y in ((-14, -37), (14, -37), (0, -43), (0, -31))), *WOOL, puff=.8)
    b.tint(both(ellipse(19, 14, 7, 5)), "#ff9890", 2.5), b.eye(15, -6, 8, "#d89018", pupil=.6)
    b.real("M-8 24Q0 20 8 24Q4 32 0 32Q-4 32 -8 24Z", "#d87878"), b.paint(stroke("M0 32V37M-10 36Q-5 41 0 37Q5 41 10 36", 1.8), "#6c3830")


def goat_body(b):
    b.fur(both(taper([(30, 70), (34, 100), (32, 122)], [20, 13, 11])), "#d8ccb4", puff=.7), b.gloss(both(rect(25, 118, 15, 12, 4)), HORN[1])
    b.fur(both(taper([(13, 76), (14, 104), (13, 128)], [20, 14, 12])), "#fff4e0", puff=.7), b.gloss(both(rect(5, 124, 16, 13, 4)), *HORN)
    b.fur(ellipse(0, 62, 38, 34) + "".join(circle(*polar(34, t, 0, 62), 14) for t in range(0, 360, 36)), *WOOL, puff=.6, texture="fur")
    b.real(stroke("M-26 40Q0 76 26 40", 6), "#d8142a"), b.draw("bell", 0, 72, .24)


def goat(b):
    b.draw(goat_body), b.draw(goat_head, 0, -6, .9)


def pearl(b, colour="#a048e0"):
    b.metal(around(0, 0, 10, taper([(0, -38), (9, -52), (2, -66)], [20, 12, 1])), tone="#ffd890")
    b.jewel(circle(0, 0, 45), colour), b.paint(stroke("M-24 6Q-22 -24 4 -22Q26 -16 18 6Q8 18 -4 8Q-8 -2 2 -4", 5), lighter(colour, .65))


def plum(b):
    b.real(around(0, 0, 5, circle(0, -25, 21)), "#fff0f4", "#ff98b4", material="soft"), b.paint(around(0, 0, 10, stroke("M0 0V-19", 1.6) + circle(0, -20, 2.6)), "#d02858")
    b.real(circle(0, 0, 7), "#ffd030")


def orchid(b):
    b.real(around(0, 0, 3, leaf(52, 24)), "#f8e0ff", "#d8a0f8", material="soft"), b.real(both(moved(leaf(50, 38), 0, 0, 1, 68)), "#ffffff", "#e8c0ff", material="soft")
    b.real("M-13 0Q0 -12 13 0Q16 26 0 32Q-16 26 -13 0Z", "#ffd040", "#d02080")


def bamboo(b):
    b.real("".join(moved(leaf(40, 14), x, y, 1, t) for x, y, t in ((8, -14, 50), (8, -14, 95), (-14, 10, -55), (-14, 10, -100))), "#c8f890", "#58c040")
    b.real("".join(rect(x, y, 14, 28, 4) for x, top in ((-18, -36), (1, -46)) for y in range(top, top + 87, 29)), "#d8ffa0", "#60b838")


def chrysanthemum(b):
    for count, long, colours in ((18, 48, ("#ffd030", "#f08c10")), (13, 35, ("#fff070", "#ffb020")), (9, 21, ("#fffac0", "#ffd040"))):
        b.real(around(0, 0, count, leaf(long, 12), long), *colours, material="soft", line=.4)


def flower_coin(b, flower, colour):
    b.metal(circle(0, 0, 60), puff=.4), b.real(circle(0, 0, 52), lighter(colour, .15), darker(colour, .35), puff=.15), b.draw(flower, 0, -6, .84)


def dragon_body(b):
    spine = [(x, 26 * math.sin(x / 62)) for x in range(-420, 1, 30)]
    b.real("".join(moved(leaf(22 + i * 2, 24), x, y - i, 1, -32) for i, (x, y) in enumerate(spine)), "#ffb030", "#e84818")
    b.fur("".join(taper([(x, y), (x - 18, y + 44), (x + 8, y + 62)], [24, 15, 12]) for x, y in (spine[5], spine[12])), *JADE)
    b.metal("".join(moved(leaf(20, 8), x + 8, y + 62, 1, t) for x, y in (spine[5], spine[12]) for t in (70, 110, 150)))
    body = taper(spine, [6 + 54 * min(1, i / 8) for i in range(len(spine))])
    b.gloss(body, *JADE, puff=.75), b.carve("".join(stroke(f"M{x + 6} {y - 2 * min(i, 10)}Q{x - 12} {y} {x + 6} {y + 2 * min(i, 10)}", 2) for i, (x, y) in enumerate(spine)))


def feather(b):
    b.real(moved(leaf(100, 34), 0, 44), "#ffd040", "#e82818"), b.paint(stroke("M0 56V-44", 2.4), "#fff4c0"), b.jewel(ellipse(0, -18, 7, 10), "#20b890")


def wing(b):
    b.metal("".join(moved(leaf(long, 17), -20, 0, 1, t) for long, t in ((40, 135), (40, 45), (46, 90))))


def ink(g, paper, tone, sun):
    g.fill(*paper, air=paper[1]).glow(1190, 170, 260, sun, .5)
    g.cover(rgb(sun), 58 - ((g.x - 1190) ** 2 + (g.y - 170) ** 2) ** .5)
    for base, high, far in ((400, 290, .72), (500, 320, .5), (690, 330, .12)):
        g.range("peaks", base, high, tone, far).mist(base - 30, 50, .7)
    return lambda g: g.put(Fig("pine", colour=darker(tone, .3)), 90, 640, 300).put(Fig("pine", colour=darker(tone, .3), flip=True), 1370, 640, 260)


def gilt():
    p = Picture(150, 140).flat(filled(rect(0, 0, 150, 140), "#e89810", (.5, "#ffd858"), "#e89810", angle=0))
    curls = "".join(moved(line("M-16 4Q-16 -10 -2 -10Q10 -10 10 0Q10 7 2 7Q-4 7 -4 1M-16 4Q-16 14 18 14", 2, "#fff0a8"), x, y) for x, y in ((36, 32), (112, 102), (112, 32), (36, 102)))
    return p.flat(group(curls, opacity=.55)).render(outline=0, shadow=0)


def paper(colour, edge_):
    p = Picture(750, 420, 1)
    for x in range(0, 750, 150):
        p.flat(filled(rect(x, 0, 150, 420), edge_, (.22, colour), (.78, colour), edge_))
    return p.render(outline=0, shadow=0)


def tall_wild(colour):
    p = Picture(150, 420)
    Pen(p).draw(Fig("dragon", cast="gold"), 75, 84, 1.0), Pen(p).draw(pearl, 75, 226, 1.1, colour=colour)
    frames.ribbon(look, p, "WILD", 75, 350, 140, darker(colour, .2))
    return stack(backing(look, 150, 420, colour).render(outline=1.4), p.render(outline=1.6, shadow=.7))


album.ground("bg_main", lambda g: ink(g, ("#f4d8c0", "#efe8d4", "#e9e2cf"), "#2c4c48", "#e84830"), "morning")
album.ground("bg_free", lambda g: ink(g, ("#0c2038", "#2c5c70", "#183c48"), "#0c2c30", "#fff4d0"), "morning")
album.reels(5, 3, cell=(150, 140), light=None)
album.add("reel_back", paper, "#f4eedc", "#b8b49c", density=1)
album.add("night_reel_back", paper, "#1c4c54", "#0a2028", density=1)
album.add("gilt", gilt)
album.symbols(["9", "10", "J", "Q", "K", "A", tile(Fig("carp", cast="jade"), "#183c98", "round"), tile(Fig("turtle", cast="jade"), "#682890", "hexagon"),
               tile(goat_head, "#d85878", "flower"), tile(Fig("phoenix", cast="ruby"), "#184c50", "arch"), tile(Fig("dragon", cast="jade"), "#a81020", "square"),
               labelled(pearl, "WILD", "purple"), labelled(Fig("jade", zoom=1.1), "SCATTER", "red")])
for mode, colour in MODES.items():
    album.symbols({f"wild_{mode}": labelled(Fig(pearl, colour=colour), "WILD", mode)})
    album.add(f"tall_{mode}", tall_wild, colour)
    album.figure(f"ball_{mode}", Fig(pearl, colour=colour), 170)
    album.panel(f"offer_{mode}", 270, 400, darker(colour, .45))
for (level, colour), flower, name in zip(LEVELS.items(), (plum, orchid, bamboo, chrysanthemum), ("PLUM", "ORCHID", "BAMBOO", "ASTER")):
    album.figure(f"coin_{level}", Fig(flower_coin, flower=flower, colour=colour), 170)
    album.plate(f"board_{level}", darker(colour, .3))
    album.word(f"word_{level}", f"{name} JACKPOT", 64, colour)
album.figure("coin", "cash", 120)
album.figure("feather", feather, 40, 90)
album.figure("wing", wing, 44, 60)
album.figure("phoenix", "phoenix", 280)
album.figure("rock", Fig("rock", colour="#546c68"), 190, 110)
album.figure("hoard", "hoard", 220, 110)
hero = Rig("goat", scale=1.15).part("body", goat_body, at=(0, 136)).part("head", lambda b: b.draw(goat_head, 0, -6, .9), at=(0, 30), on="body")
hero.state("idle", 2.6, breathe("body", "head", by=1.6)).state("cheer", .8, hop("body", 30) + wave("head", "angles", 9)).add_to(album)
swimmer = Rig("dragon", scale=1.7).part("body", dragon_body, at=(0, 0), joints=12).part("head", lambda b: b.draw(Fig("dragon", cast="jade"), 20, -14, 1.2), at=(0, 0), on="body")
swimmer.state("Swim", .9, swim("body", by=1.3) + wave("head", "angles", 8)).add_to(album, density=1)
album.word("name", "Tessily", 46, arch=4)
album.word("word_choose", "CHOOSE YOUR FREE GAMES", 48)
album.word("word_golden", "GOLDEN WIN", 56)
album.digits(size=96)
album.plate("plate")
album.plate("board_closed", "#485450")
album.plate("pool", "#7c1410", 90)
album.panel("table", 750, 456)
album.panel("sheet", 1120, 556)
album.entrance("67_Tessily", "Tessily", goat, company=[Fig("carp", cast="jade"), Fig("turtle", cast="jade")])
band = Band("G", "hill", "pluck", 76)
album.sounds("slot", band, without=("count", "count_end", "scatter_2"))
album.sounds("bonus", band)
album.sounds(["music_calm", "alarm", "level_down", "gong", "land", "multiply", "fanfare", "win_mega", "bubbles"], band)
