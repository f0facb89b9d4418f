"""Mirrowen: snowy roofs at midnight, a white hen in her scarf, and the golden pot."""
from families.bowl import *
from rig import *
from studio import *

NIGHT, PINK = "#1a2160", "#ff7a9c"
look = Look((NIGHT, PINK), metal="silver", ornament="gems", letters="slab")
album = Album("mirrowen", look)
HEN = Fig("rooster", colour="#ffffff", tail="#dce4f8", comb="#f03858", hen=True)


def scarf(b):
    band = taper([(-46, -8), (-26, 0), (-2, -10)], [12, 15, 12])
    b.real(band, PINK, "#e03c70", material="soft", texture="cloth")
    b.paint("".join(moved(rect(-1.6, -6, 3.2, 12, 1), x, y) for x, y in ((-38, -4), (-26, 0), (-14, -4))), "#ffffff")


def scarf_end(b):
    b.real(taper([(-8, -8), (4, 6), (8, 30)], [11, 13, 14]), PINK, "#e03c70", material="soft", texture="cloth")
    b.real("".join(circle(x, 37, 3.6) for x in (2, 8, 14)), "#ffffff", material="soft")


def hero(b):
    b.draw(HEN), b.draw(scarf_end), b.draw(scarf)


def snowflake(b):
    arm = rect(-4, -58, 8, 58, 4) + "".join(moved(rect(-3, -size, 6, size, 3), 0, y, 1, turn) for y, size in ((-22, 22), (-40, 15)) for turn in (-50, 50))
    b.jewel(around(0, 0, 6, arm), "#b8ecff"), b.jewel(circle(0, 0, 13), PINK)


def snowy_house(b):
    b.draw("house", tiles="#eef4ff", wall="#5c4468")
    b.paint(both(rect(14, 18, 15, 17, 2)), "#ffc060", "light")


def roofs(g, lights=False):
    g.sky(430, .15, (1210, 170)).range("mountains", 420, 190, "#5868b0", .5, .7)
    if lights:
        for x, colour in ((200, "#40ffb0"), (520, PINK), (900, "#60c0ff"), (1260, "#40ffb0")):
            g.glow(x, 130, 380, colour, .5).beam(x, -40, 8, colour, .35, 14)
    g.plain(440, "#c8d4f8", .3)
    for y, size, far, step in ((455, 80, .4, 130), (520, 130, .2, 215), (640, 210, 0, 330)):
        for x in range(40 + y % 90, 1440, step):
            g.put(snowy_house, x, y, size, far, glows="#6c5c90")
    g.pair(Fig("fir", snow=True), 60, 620, 330).specks(130, "#ffffff")


def loft(g):
    g.fill("#140c38", "#54286c", "#241448").rays(720, 100, 900, PINK, .25).plain(510, "#d8dcf8", .1, 10, .03)
    g.pair(Fig("fir", snow=True), 110, 560, 340, .1).specks(120, "#ffffff").shade(.3, .2, .3)


album.ground("bg_main", roofs, "night"), album.ground("bg_free", roofs, "night", lights=True), album.ground("bg_jp", loft)
HIGH = [(HEN, "#e02860"), (Fig("jade"), "#109c8c"), (Fig("ingot"), "#7838d8"), (Fig("firecracker"), "#2070e8")]
WILD, SCATTER = labelled(hero, "WILD", "pink"), labelled(snowflake, "FREE", "blue")
album.symbols([*(tile(Fig(what, cast="gold"), colour, shape) for (what, colour), shape in zip(HIGH, ("flower", "diamond", "square", "arch"))), HEN, "jade", Fig("ingot", metal="silver"), "firecracker",
               Fig("cash", metal="rose"), *(letter(t, c) for t, c in zip((*"AKQJ", "10", "9"), ("#ff5878", "#b878ff", "#40d8b0", "#58b8ff", "#ffa848", "#c8d0e8"))), WILD, SCATTER])
egg_bowl(album, "#1c2070", "#ff70a8", WILD, SCATTER, Fig("egg", colour="#ffe4ee", band="#e03c70"), "#4850b8", "#ffe4ee")
album.add("free_reel_back", frames.reel_back, look, 750, 390, 5, "#64184c", density=1)
album.add("cloth", cloth, "#c03068", snowflake, density=1)
album.panel("free_panel", 480, 270, "#342078"), album.word("word_total", "TOTAL WIN", 40)
album.figure("lantern", Fig("lantern", colour="#f04878", cord=50), 100, 170)

hen = Rig("hen", scale=1.5)
hen.part("body", lambda b: b.draw(HEN, 0, -62)).part("end", lambda b: b.draw(scarf_end, 0, -62), at=(-8, -70), on="body", joints=4, along="y")
hen.part("scarf", lambda b: b.draw(scarf, 0, -62), at=(-26, -62), on="body")
hen.state("nods", 3, breathe("body", by=1.2) + keys("body", "angles", (.5, 0), (.6, 9, "InOutSine"), (.7, 0), (.8, 7), (.9, 0, "InOutSine")) + wave("end", "angles", 16, cycles=3))
hen.add_to(album)


def standing(**choices):
    return lambda b: b.draw("pot", 0, -60, **choices)


pot = Rig("pot", scale=1.75)
pot.part("body", standing(full=1), half=standing(full=2), full=standing(full=3), shut=standing(lid=True))
for level, filling in enumerate(("", "half", "full"), 1):
    name, filled_ = f"GoldenPot_Lv0{level}", hold("body", "picture", filling)
    pot.state(name, 2.4, filled_ + breathe("body", by=level))
    pot.state(name + "Bon", .3, filled_ + pop("body", 1.22), loops=False)
    pot.state(name + "_Close", 3.4, keys("body", "picture", (0, filling), (.06, "shut")) + shake("body", 10, 12), loops=False)
    if level > 1:
        pot.state(f"GoldenPot_Lv{level - 1}to{level}", .3, filled_ + hop("body", 14), loops=False)
pot.state("GoldenPot_Open", .3, keys("body", "picture", (0, "shut"), (.3, "full")) + pop("body", 1.4), loops=False)
pot.add_to(album)
album.entrance("82_Mirrowen", "Mirrowen", hero, [Fig("pot", full=3), snowflake], "#4838b8")

band = Band("A", "dusk", "bell", 96)
album.sounds(dict(MainGame="music", FG_BGM="music_free", wild_coin3_Fly="fly", wild_coin02_Bon="collect", JP_bowl_close="gong", JpBowlDown="land", scatter_stop="scatter_4", JP_06_close="bet_down",
                  ReelStop="reel_stop", Spin="spin", InfoBtn="button", InfoClose="step", JP_GoldG_off="level_down", JP_GoldG_on="level_up", CountDown="tick", Listen="tension", JP_open_2="scatter_1",
                  JP_open_3="scatter_2", JP_open_4="scatter_3", FreeAlarm="alarm", FG_begining="feature_start", JP_broken="crack", JP_choose="pick", JP_award="jackpot", JP_End="reveal",
                  JP_listen="tension", Coin_Loop="count", Jp_FinalPannelPopUp_Flip="change"), band)
album.sound("JP_BGM", band.varied(bpm=112, lead="marimba", seed=5).song, 4), album.sound("FG_Reward", band.varied(bpm=126, seed=8).song, 2)
for name, words in dict(King="king", How="how", Win="win", FG_FreeGame="free games", JP_howJp="jackpot game", JP_PannelYou="grand jackpot", JP_PannelBig="major jackpot",
                        JP_PannelMega="minor jackpot", JP_PannelSuper="mini jackpot").items():
    album.sound(name, band.call, words)
for i, name in enumerate("Win1to3 YouWin2 YouWin3 YouWin4 YouWin5 YouWin6 YouWin8 YouWin BigWin MegaWin SMegaWin SuperWin".split()):
    album.sound(name, band.jingle, [(2, 4, 3, 5, 7, 6)[n % 6] + n // 6 for n in range(3 + 2 * i)], .13)
