"""An icon for every game of the lobby, named after the game's file name."""
import math

import beasts
import motion
from album import Album
from beasts import Beast
from common import COLOURS
from gravona import beams, cash, clipped, ingot, lantern, tree
from lobby import chip, die, fish, playing_card, seven
from pets import KINDS, pet
from relief import Picture, blend
from svg import *

album = Album("game_icons")
S = 172
GROUNDS = {
    "red": ("#ff8a5a", "#d8142a", "#5c0410"), "green": ("#7af0a0", "#0a9a50", "#033a26"), "blue": ("#7ad8ff", "#1a6ae0", "#0a1f66"), "purple": ("#d8a0ff", "#7a2ad0", "#2c0860"),
    "pink": ("#ffa0d8", "#d8207a", "#520434"), "gold": ("#fff0a0", "#f0900a", "#7a3004"), "teal": ("#8af8f0", "#0a98a8", "#04343e"), "night": ("#7a7af0", "#2a2aa0", "#0c0838"), "wine": ("#e05a8a", "#8a0c3a", "#30040e"),
}


def sea(p, s, kind):
    b = Beast(p, S / 2, S / 2, s)
    if kind == "crab":
        b.fur(mirrored(taper([(30, 14), (50, 10), (56, 26)], [9, 8, 4]) + taper([(28, 24), (46, 28), (48, 42)], [9, 8, 4]), 0), "#ff7a3a", "#c8200a", puff=.8)
        b.fur(mirrored(taper([(30, -4), (52, -18), (48, -36)], [12, 13, 10]) + path("M38 -34Q34 -60 56 -64Q50 -52 54 -44Q62 -52 68 -50Q66 -28 48 -26Z"), 0), "#ff8a3a", "#d82a0a", puff=.7)
        b.fur(blob(half([(0, -20), (26, -18), (42, 2), (34, 26), (0, 34)], 0)), "#ff8a3a", "#c8200a", puff=.6, line=.9)
        b.mark(mirrored(circle(22, -4, 3) + circle(28, 4, 2.4), 0), "#ffd08a")
        b.eye(13, -18, 9, "#3a1a0a", pupil=.7)
        b.carve(line("M-12 12Q0 22 12 12", 3), 1.3)
    elif kind == "kraken":
        for points in ([(20, 18), (48, 20), (56, -4), (44, -12)], [(14, 28), (38, 46), (62, 38), (58, 24)], [(8, 32), (16, 56), (38, 62), (42, 52)]):
            b.fur(mirrored(taper(points, [18, 15, 11, 5]), 0), "#c870ff", "#5a1a9a", puff=.85)
        b.fur(blob(half([(0, -62), (28, -52), (38, -22), (28, 10), (22, 32), (0, 38)], 0)), "#d080ff", "#5a1a9a", puff=.55, line=.9)
        b.mark(mirrored(circle(16, -42, 5) + circle(25, -30, 3.4), 0), "#f0c0ff")
        b.eye(15, -6, 11, "#ffd21a", slant=14, slit=True)
        b.carve(line("M-10 20Q0 14 10 20", 3), 1.3)
    elif kind == "shark":
        b.fur(path("M-10 -34Q0 -66 26 -70Q18 -48 24 -30Z"), "#8ab8e8", "#2a4a8a", puff=.5)
        b.fur(mirrored(path("M34 10Q58 14 68 34Q48 32 34 28Z"), 0), "#8ab8e8", "#2a4a8a", puff=.6)
        b.fur(blob(half([(0, -46), (24, -40), (42, -12), (42, 18), (24, 44), (0, 52)], 0)), "#9ac8f0", "#2a4a8a", puff=.55, line=.9)
        b.tint(ellipse(0, 36, 32, 20), "#f0f8ff", 4)
        b.eye(24, -12, 9, "#ffd21a", slant=18)
        b.real(path("M-32 10Q0 22 32 10Q28 42 0 44Q-28 42 -32 10Z"), "#a81a2a", "#4a0410", material="soft", puff=.1)
        b.real(mirrored("".join(path(f"M{x} {13 + (28 - x) * .16}L{x + 8} {13 + (20 - x) * .16}L{x + 4} {25 + (24 - x) * .1}Z") for x in (0, 8, 16, 23)), 0), "#ffffff", "#e0e8f0", puff=.3, line=.4)
    elif kind == "angler":
        b.p.form(b.at(line("M4 -38Q10 -66 34 -60", 5, "#5a8a9a")), "soft", puff=.8, line=.6)
        b.real(circle(38, -56, 9), "#ffffff", "#ffe04a", material="gem", puff=.9)
        fish(p, S / 2, S / 2 + 8, 1.55 * s, "#5ac8c0", "#0a4a6a")
    else:
        fish(p, S / 2, S / 2, 1.75 * s, *{"orange": ("#ffb43a", "#e04a0a"), "blue": ("#7ad0ff", "#1a4ac8"), "gold": ("#fff08a", "#f09a0a"), "pink": ("#ffa0d0", "#c81a7a"), "green": ("#b0f06a", "#1a8a3a")}[kind])


def thing(p, kind, c):
    """Emblems that are no animals, round the middle c."""
    if kind == "seven":
        seven(p, c, c, 1.75)
    elif kind == "sevens":
        for x, s, k in ((c - 40, 1.15, "blue"), (c + 40, 1.15, "green"), (c, 1.6, "red")):
            seven(p, x, c + (6 if x != c else 0), s, COLOURS[k])
    elif kind == "cherry":
        p.form(line(f"M{c - 26} {c + 10}Q{c - 16} {c - 36} {c + 20} {c - 52}Q{c + 26} {c - 20} {c + 28} {c + 4}", 6, "#3a9a2a"), "soft", puff=.8, line=.8)
        p.form(filled(path(f"M{c + 18} {c - 52}Q{c + 36} {c - 70} {c + 60} {c - 50}Q{c + 40} {c - 34} {c + 18} {c - 52}Z"), "#a8f06a", "#1a8a2a"), "gloss", puff=.5, line=.8)
        for x, y in ((c - 28, c + 30), (c + 30, c + 26)):
            p.form(filled(circle(x, y, 29), "#ff7a6a", "#e0142c", "#7a0418", radial=(.4, .32, .75)), "gem", puff=.8, line=1)
    elif kind == "bell":
        p.form(circle(c, c + 46, 13, "#fff"), "gold", puff=.9, line=.8)
        p.form(path(f"M{c} {c - 56}Q{c + 10} {c - 56} {c + 10} {c - 46}Q{c + 38} {c - 38} {c + 40} {c}Q{c + 42} {c + 22} {c + 56} {c + 34}Q{c + 58} {c + 44} {c + 46} {c + 44}H{c - 46}Q{c - 58} {c + 44} {c - 56} {c + 34}Q{c - 42} {c + 22} {c - 40} {c}Q{c - 38} {c - 38} {c - 10} {c - 46}Q{c - 10} {c - 56} {c} {c - 56}Z", "#fff"), "gold", puff=.6, line=1)
        p.form(line(f"M{c - 43} {c + 20}Q{c} {c + 30} {c + 43} {c + 20}", 7, "#e0182c"), "gloss", puff=.8, line=.8)
    elif kind == "gem":
        p.form(filled(path(f"M{c - 34} {c - 40}H{c + 34}L{c + 60} {c - 8}L{c} {c + 56}L{c - 60} {c - 8}Z"), "#a0f8ff", "#1b7be0", "#0a3fae"), "gem", chisel=24, soft=.3, line=1)
        p.decal(path(f"M{c - 34} {c - 40}H{c + 34}L{c + 20} {c - 10}H{c - 20}Z", "#ffffff", opacity=.5) + path(f"M{c - 20} {c - 10}H{c + 20}L{c} {c + 44}Z", "#c8f8ff", opacity=.35), "light")
    elif kind == "clover":
        p.form(line(f"M{c} {c}Q{c + 4} {c + 40} {c + 22} {c + 58}", 8, "#1a8a2a"), "soft", puff=.8, line=.8)
        p.form(filled(around(c, c - 6, 4, path("M0 0C-34 -14 -34 -52 -12 -52Q-2 -52 0 -42Q2 -52 12 -52C34 -52 34 -14 0 0Z"), 0), "#a8f06a", "#12803a"), "gloss", puff=.5, line=.9)
    elif kind == "chest":
        ingot(p, c - 22, c - 26, .9)
        ingot(p, c + 24, c - 26, .9)
        ingot(p, c, c - 34, 1.05)
        p.form(filled(rect(c - 58, c - 12, 116, 66, 8), "#b8602a", "#5a2008"), "soft", bevel=6, line=1)
        for x in (c - 52, c + 38):
            p.form(rect(x, c - 14, 14, 70, 3, "#fff"), "gold", bevel=4)
        p.form(rect(c - 62, c - 18, 124, 14, 4, "#fff"), "gold", bevel=5, line=.8)
        p.form(rect(c - 13, c - 10, 26, 30, 6, "#fff"), "gold", bevel=6, line=.8)
        p.decal(circle(c, c + 2, 4.4, "#3a1404") + path(f"M{c - 2} {c + 3}H{c + 2}L{c + 4} {c + 13}H{c - 4}Z", "#3a1404"))
    elif kind == "wheel":
        p.form(circle(c, c, 62, "#fff"), "gold", bevel=9)
        wedge = lambda i: f"M{c} {c}L{c + 52 * math.cos(i):.1f} {c + 52 * math.sin(i):.1f}A52 52 0 0 1 {c + 52 * math.cos(i + math.tau / 18):.1f} {c + 52 * math.sin(i + math.tau / 18):.1f}Z"
        p.form(circle(c, c, 52, "#1c1418"), "gloss", bevel=3, lift=0)
        p.decal("".join(path(wedge(math.tau * k / 18), "#d8142a" if k else "#1f9d2f") for k in range(0, 18, 2)))
        p.form(circle(c, c, 32, "#fff"), "gold", bevel=4, line=.8)
        p.form(filled(circle(c, c, 26), "#a85a2a", "#4a1a08"), "gloss", puff=.4, lift=0)
        p.form(around(c, c, 4, path("M-4 0L-3 -24H3L4 0Z", "#fff")) + circle(c, c, 9, "#fff"), "gold", puff=.8)
        p.form(circle(c + 30, c - 32, 6.5, "#ffffff"), "gloss", puff=.9, line=.7)
    elif kind == "cards":
        for x, y, t, m, col in ((c - 36, c + 4, -24, "spade", "#20141c"), (c, c - 6, 0, "heart", "#e0142c"), (c + 36, c + 4, 24, "club", "#20141c")):
            playing_card(p, x, y, 1.6, t, m, col)
        chip(p, c - 30, c + 48, 20, COLOURS["blue"])
        chip(p, c + 26, c + 50, 22)
    elif kind == "poker":
        for i, (m, col) in enumerate((("club", "#20141c"), ("diamond", "#e0142c"), ("spade", "#20141c"), ("heart", "#e0142c"))):
            playing_card(p, c + (i - 1.5) * 27, c - 4 + abs(i - 1.5) * 7, 1.5, (i - 1.5) * 15, m, col)
        for i in range(3):
            chip(p, c - 26 + i * 26, c + 50, 18, COLOURS[("green", "red", "purple")[i]])
    elif kind == "dice":
        die(p, c - 26, c - 18, 1.45, 5, -14)
        die(p, c + 28, c + 2, 1.35, 6, 16)
        die(p, c - 12, c + 42, 1.1, 1, 4)
    elif kind == "balls":
        for x, y, r, t, k in ((c - 34, c - 20, 30, "7", "blue"), (c + 32, c - 24, 28, "21", "green"), (c, c + 26, 36, "8", "red")):
            p.form(filled(circle(x, y, r), *COLOURS[k], radial=(.4, .32, .8)), "gloss", puff=.8, line=1)
            p.form(circle(x, y, r * .56, "#fffaf0"), "soft", puff=.3, lift=0)
            p.decal(text(t, x, y + r * .27, r * .76, "#20141c"))
    elif kind == "crown":
        at = lambda v: moved(v, c - 28 * 2.3, c - 28 * 2.3, 2.3)
        p.form(at(path("M8 42L4 17Q4 14 7 16L18 26L26 8Q28 5 30 8L38 26L49 16Q52 14 52 17L48 42Z", "#fff")), "gold", bevel=9, line=.8)
        p.form(at(rect(7, 38, 42, 10, 3, "#fff")), "gold", bevel=5, line=.8)
        for x, y, r, col in ((28, 29, 4.6, "#e0142c"), (16, 31, 3.2, "#1f8bff"), (40, 31, 3.2, "#1f8bff"), (28, 8, 3.4, "#12b070"), (5, 16, 2.8, "#12b070"), (51, 16, 2.8, "#12b070")):
            p.form(at(circle(x, y, r, col)), "gem", puff=.9, line=.6)
    elif kind == "lantern":
        lantern(p, c, c - 4, .95)
    elif kind == "coins":
        cash(p, c - 30, c + 16, 34)
        cash(p, c + 32, c + 14, 34)
        cash(p, c, c - 14, 42)
    elif kind == "rose":
        p.form(filled(mirrored(blob([(c + 14, c + 26), (c + 44, c + 20), (c + 62, c + 38), (c + 36, c + 46)]), c), "#8ae05a", "#12702a"), "gloss", puff=.5, line=.8)
        for r, n, k in ((46, 6, 0), (32, 5, 20), (18, 4, 50)):
            p.form(filled(around(c, c - 4, n, ellipse(0, -r * .52, r * .58, r * .56), k), "#ff8aa8", (.5, "#e0184a"), "#8a0428"), "gloss", puff=.5, line=.8, spread=4)
        p.form(filled(circle(c, c - 4, 9), "#ffa0b8", "#c00a38"), "gloss", puff=.7, line=.7)
    elif kind == "car":
        p.form(filled(path(f"M{c - 62} {c + 18}Q{c - 62} {c - 4} {c - 40} {c - 8}L{c - 22} {c - 34}H{c + 18}Q{c + 34} {c - 12} {c + 52} {c - 6}Q{c + 64} {c - 2} {c + 62} {c + 20}Z"), "#ff7a5a", (.5, "#e0142c"), "#7a0418"), "gloss", puff=.45, line=1)
        p.form(filled(path(f"M{c - 28} {c - 8}L{c - 16} {c - 28}H{c - 2}V{c - 8}ZM{c + 6} {c - 8}V{c - 28}H{c + 14}Q{c + 24} {c - 16} {c + 28} {c - 8}Z"), "#d8f8ff", "#4a9ad0"), "gem", puff=.3, line=.8)
        for x in (c - 34, c + 34):
            p.form(circle(x, c + 22, 19, "#2a2028"), "gloss", puff=.5, line=.9)
            p.form(circle(x, c + 22, 10, "#fff"), "gold", puff=.6)
        p.form(circle(c + 58, c + 4, 5, "#fff6a0"), "gem", puff=.8, line=.6)
    elif kind == "lamp":
        p.form(filled(blob([(c - 2, c - 66), (c + 22, c - 50), (c + 10, c - 32), (c - 14, c - 26), (c - 30, c - 38), (c - 18, c - 52)]), "#d8a0ff", "#7a2ad0"), "soft", puff=.7, line=.8)
        p.form(line(f"M{c + 40} {c + 6}Q{c + 72} {c + 2} {c + 56} {c + 24}Q{c + 46} {c + 34} {c + 30} {c + 30}", 9, "#fff"), "gold", puff=.9, line=.8)
        p.form(path(f"M{c - 66} {c - 6}Q{c - 48} {c + 2} {c - 36} {c - 2}Q{c} {c - 24} {c + 38} {c - 4}Q{c + 48} {c + 20} {c + 16} {c + 38}H{c - 12}Q{c - 44} {c + 34} {c - 66} {c - 6}Z", "#fff"), "gold", puff=.6, line=1)
        p.form(path(f"M{c - 20} {c + 36}H{c + 24}L{c + 34} {c + 54}H{c - 30}Z", "#fff"), "gold", puff=.6, line=.9)
        p.form(circle(c + 2, c - 18, 7, "#e0142c") + circle(c + 2, c + 12, 9, "#1a74e0"), "gem", puff=.9, line=.8)


def tile(ground):
    """Rays in a gold frame."""
    light, middle, dark = GROUNDS[ground]
    p = Picture(S, S)
    p.form(rect(6, 6, S - 12, S - 14, 30, "#fff"), "gold", bevel=6)
    p.form(filled(rect(14, 14, S - 28, S - 30, 23), light, (.55, middle), dark, radial=(.5, .42, .74)), "soft", bevel=4, lift=.5)
    p.decal(clipped(beams(S / 2, S * .46, 150, 16, "#ffffff", .17), 15, 15, S - 30, S - 32, 22))
    return p.render(outline=1.8)


def icon(emblem, ground, scale=1.0):
    """An emblem on its tile; it may reach a little over the edge."""
    f = Picture(S, S)
    c = S / 2
    if emblem in beasts.BEASTS or emblem[:-5] in beasts.BEASTS and emblem.endswith("_gold"):
        name = emblem.removesuffix("_gold")
        beasts.BEASTS[name](Beast(f, c, c, 1.12 * scale, emblem.endswith("_gold") or name == "monkey"))
    elif emblem in KINDS:
        pet(Beast(f, c, c + 4, 1.12 * scale), emblem)
    elif emblem.startswith("sea_"):
        sea(f, scale * 1.05, emblem[4:])
    elif emblem == "versus":
        beasts.dragon(Beast(f, c - 28, c - 16, .82))
        beasts.tiger(Beast(f, c + 28, c + 20, .82))
    else:
        thing(f, emblem, c)
    image = blend(tile(ground), f.render(outline=2, shadow=.8))
    h, w = image.shape[:2]
    for x, y, r in ((.16, .16, 30), (.86, .30, 22)):
        motion.star(image, x * w, y * h, r, .9)
    return image


def gravona():
    """The tree of fortune and its dragon."""
    image = tile("red")
    t = tree(1)
    small = motion.resized(t, .42, to=(round(t.shape[1] * .42), round(t.shape[0] * .42)))
    motion.put(image, small, image.shape[1] / 2, image.shape[0] * .455)
    d = Picture(S, S)
    beasts.dragon(Beast(d, S / 2, S * .64, .86, True))
    return blend(image, d.render(outline=2, shadow=.8))


GAMES = {
    "02_Murrelin": "lion gold", "03_Aubriths": "crown purple", "04_Skellum": "car blue", "05_Veltora": "rose wine", "08_Quorrel": "horse green", "07_Roulette": "wheel green", "10_Harrowind": "wolf night", "11_Tiravel": "chest teal",
    "12_Obrenth": "gem purple", "06_Brindor2": "sea_orange blue", "17_Kolvastine": "bell red", "15_Salvenor": "lamp night", "16_Bexalt": "seven blue", "14_FennoPlus": "cherry green", "13_Zindle": "monkeyling green", "23_Jallow": "balls purple",
    "22_Drizzet": "cards teal", "20_Pelmora": "rabbit pink", "25_Ravelock": "poker red", "21_Tovarin": "bull red", "24_Drovik": "dice red", "29_RouletteSP": "wheel red", "30_JallowSP": "balls blue", "28_Plovett": "dice green",
    "26_Fernwick": "fox green", "32_DrizzetSP": "cards wine", "27_Wobblin": "frog teal", "34_QuorrelSP": "horse red", "06_Brindor2_Sarcosuchus": "sea_green teal", "06_Brindor2_Kraken": "sea_kraken night", "35_Yarnock": "bear gold",
    "31_Ombrisk": "cat night", "33_Mobrel": "car purple", "39_Talquin": "tiger red", "38_Brindor2Plus": "sea_blue teal", "43_Torvane": "phoenix_gold wine", "40_Ludmire": "poker green", "38_Brindor2Plus_Rookie": "sea_gold teal",
    "38_Brindor2Plus_Normal": "sea_pink blue", "38_Brindor2Plus_Club": "sea_shark night", "45_Elvarra": "clover green", "47_Dunmoss": "lamb green", "44_Yeskar": "lantern red", "48_Zindle2": "monkey purple", "49_BD2Zanqui": "sea_crab blue",
    "36_ZezuRaru": "balls red", "50_Marquell": "coins purple", "51_VKarn": "dragon red", "54_Brindor3": "sea_shark blue", "46_Baccarat": "cards green", "53_Dromwell": "chest wine", "55_Caldrith": "lion red", "46_BaccaratSpeedA": "cards red",
    "46_BaccaratSpeedB": "cards blue", "55_CaldrithClub": "lion purple", "57_CaldrithWC": "lion blue", "07_RouletteMiniA": "wheel blue", "07_RouletteMiniB": "wheel teal", "07_RouletteGrandA": "wheel purple", "07_RouletteGrandB": "wheel gold",
    "58_VanteroPLUS": "car red", "59_Crlx7": "sevens night", "60_Pashwin_new": "pig pink", "60_Pashwin": "pig gold", "61_Zephlo": "cards night", "61_Zephlo_A": "cards purple", "61_Zephlo_B": "cards pink", "65_Yarnock2": "panda green",
    "63_Brindor3D": "sea_angler night", "64_Sorv": "cat red", "67_Tessily": "rose purple", "66_Quibb9": "poker blue", "61_Marvosk2": "cards gold", "61_Marvosk2_A": "cards teal", "61_Marvosk2_B": "cards wine", "68_Remblatto": "cherry purple",
    "70_Gondrel": "phoenix blue", "72_Wellibar": "bell green", "69_DragonTiger": "versus purple", "71_RaduDovev": "versus wine", "75_Haldrune": "wolf purple", "73_CaldrithPlus": "lion green", "76_Jevrin7": "seven purple", "69_DragonTigerSpeed": "versus blue",
    "74_Brindor4_new": "sea_kraken teal", "74_Brindor4": "sea_kraken blue", "62_Hollis1988": "sevens red", "77_Gondrel2": "phoenix_gold night", "78_Pellarine": "poker purple", "80_Fendlow": "dice blue", "79_ChinesePoker": "poker teal",
    "81_Pommeral": "bear red", "82_Mirrowen": "gem pink", "83_FernwickPlus": "fox purple", "84_Kestrane": "crown red", "85_Lisbrook": "rabbit green", "86_Nishkel": "coins red", "87_Gorrowin": "bull purple", "Vyrn_Sennavar": "tiger_gold purple", "Ulvagen": "wolf red",
}
album.add("56_Gravona", gravona)
for name, look in GAMES.items():
    album.add(name, icon, *look.split(), colours=256)
album.add("default", icon, "crown", "wine", colours=256)


def readme():
    album.write_readme([("56_Gravona", "Gravona"), ("default", "shown until a game's own icon is there"), ("*", "the other games, each under its file name")],
                       "# The games' icons\n\nMade by `tools/art game_icons` from `art/game_icons.py`; a new game needs one word there for its emblem and one for its ground.\n")
