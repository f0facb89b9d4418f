"""Kestrane: a marina at noon, a walrus in a blazer, and a lifebuoy that holds the multiplier."""
from families.bowl import animate, gleaming, swaying
from rig import *
from studio import *

SEA, NAVY, CREAM = "#18b4d8", "#123c80", "#fff8ec"
look = Look((SEA, NAVY), metal="silver", accent="gold")
album = Album("kestrane", look)
HIDE = "#b07850"


def walrus_head(b):
    b.fur(ellipse(0, 4, 47, 45), "#c89068", "#98603c", puff=.7)
    b.gloss(both(taper([(15, 28), (19, 50), (15, 72)], [12, 9, 2])), CREAM, puff=.7)
    b.fur(both(ellipse(18, 21, 22, 17)), "#f0d4ac", "#d8b080", puff=.7), b.gloss(ellipse(0, 8, 11, 7.5), "#3c2420")
    b.paint(both(circle(14, 22, 1.5) + circle(22, 18, 1.5) + circle(23, 27, 1.5) + circle(31, 22, 1.5)), "#7c5030"), b.bead(19, -7, 6.4)
    b.fur("M-50 -36Q-44 -66 0 -66Q44 -66 50 -36L38 -26H-38Z", "#ffffff", puff=.5), b.gloss(rect(-40, -36, 80, 12, 3) + path("M-42 -25H42Q0 -8 -42 -25Z"), NAVY)
    b.metal(stroke("M-38 -27H38", 3)), b.draw("anchor", 0, -49, .19, metal="gold")


def blazer(b):
    b.fur(even((0, -8), (30, 0), (50, 34), (44, 76), (0, 80)), "#2058b0", NAVY, puff=.55), b.fur("M-19 -2H19L0 50Z", "#ffffff", puff=.2)
    b.gloss("M-6 14H6L8 34L0 46L-8 34Z", "#e02838"), b.fur(both("M19 -2L33 10L24 18L28 26L0 52Z"), "#3070d0", puff=.2), b.metal(both(circle(10, 58, 3.2) + circle(10, 69, 3.2)))


def flipper(b):
    b.fur(moved(leaf(30, 11), 15, 30, 1, 150), HIDE, puff=.6), b.fur(taper([(0, 0), (13, 16), (17, 32)], [21, 19, 18]), "#2058b0", NAVY, puff=.7), b.metal(stroke("M9 29L25 26", 3))


def hero(b):
    body = b.sub(0, 2, .78)
    body.sub(36, 14).draw(flipper), body.sub(-36, 14, flip=True).draw(flipper), body.draw(blazer), b.draw(walrus_head, 0, -20, .68)


def helm(b):
    b.gloss(around(0, 0, 8, taper([(0, -8), (0, -46), (0, -56), (0, -63)], [6, 6, 11, 7])), "#b86428", puff=.7)
    b.gloss(hoop(0, 0, 39, 13), "#c87430", puff=.6), b.metal(hoop(0, 0, 39, 3.4) + circle(0, 0, 16)), b.jewel(circle(0, 0, 10), "#ff3048")


def buoy(b, colour, metal):
    b.metal(hoop(0, 0, 60, 4), metal), b.real(circle(0, 0, 42), "#0c2858", "#1868b8", puff=.05), b.gloss(hoop(0, 0, 48, 21), "#ffffff" if metal == "silver" else "#ffd860", puff=.8)
    b.gloss(around(0, 0, 4, path("M-12 -36L-17 -57Q0 -62 17 -57L12 -36Q0 -40 -12 -36Z"), 45), colour, puff=.6)


def gull(b):
    b.fur(both("M0 6Q18 -26 62 -8Q26 -10 0 16Z"), "#ffffff", puff=.4)


def marina(g):
    for x, y, height, far, colour in ((330, 420, 54, .4, "#e02838"), (1010, 415, 46, .45, NAVY), (1370, 470, 130, .1, "#0c8c78"), (60, 480, 140, .1, NAVY)):
        g.put(Fig("boat", colour=colour), x, y, height, far)
    return g.plain(560, "#c89860", 0, 0)


album.ground("bg_main", "sea", "noon", marina, beach=None)
album.ground("bg_free", "sea", "night", lambda g: marina(g).firework(220, 170, 96, "#ff70b0").firework(1230, 120, 80, "#ffd860").firework(1380, 250, 56, SEA), beach=None)
album.reels(5, 3, back="#0c3870", light="#ffd040")
album.add("reel_back_free", frames.reel_back, look, 750, 390, 5, "#481468", density=1)
WILD, SCATTER = labelled(hero, "WILD", "red"), labelled(helm, "FREE", "green")
album.symbols([WILD, tile("boat", SEA, "round"), tile("car", "#f8b820", "shield"), tile("ring", "#b8186c", "octagon"), Fig("watch", strap="#7c3818"), "ingot", "A", "K", "Q", letter("J", "#58e0ff"), "10", SCATTER])
animate(album, "wild", 13, gleaming, WILD, "#ffd040"), animate(album, "scat", 12, swaying, SCATTER, "#80ffb0", (.5, .5)), animate(album, "land", 10, gleaming, SCATTER, "#80ffb0")
for i, (colour, metal) in enumerate((("#e82838", "silver"), ("#9838e0", "silver"), ("#e82838", "gold"))):
    album.figure(f"buoy_{i + 1}", Fig(buoy, colour=colour, metal=metal), 164)
album.figure("yacht", "boat", 150), album.figure("gull", gull, 60, 24), album.figure("helm", helm, 190)
album.word("word_free", "FREE GAMES", 76), album.word("word_more", "MORE FREE GAMES", 62), album.word("word_ways", "243 WAYS", 30)
album.plate("plate"), album.panel("sheet", 1120, 556), album.panel("board", 660, 340)

rig = Rig("walrus", scale=1.45)
rig.part("arm", lambda b: b.sub(-36, -62, flip=True).draw(flipper), at=(-36, -62), on="body").part("hand", lambda b: b.sub(36, -62).draw(flipper), at=(36, -62), on="body")
rig.part("body", lambda b: b.draw(blazer, 0, -78)).part("head", lambda b: b.draw(walrus_head, 0, -106, .86), at=(0, -80), on="body")
rig.state("greets", 3.6, breathe("body", by=1.2) + wave("head", "angles", 4, .2) + wave("hand", "angles", 16, cycles=2) + wave("arm", "angles", 5))
rig.add_to(album)
album.entrance("84_Kestrane", "Kestrane", hero, ["boat", "car", "ring"], SEA)

band = Band("F", "major", "marimba", 104)
album.sounds(dict(MainGame="music", FG_BGM="music_free", WinNorOnce="wild", Scatter_trigger="trigger", Listen="tension", ReelStop="reel_stop", Spin="spin", InfoBtn="button", InfoClose="bet_down",
                  FreeAlarm="alarm", FreeGame_in="feature_start", Smallsound01="win_small", Smallsound02="win_medium", Add_odds="level_up", Use_odds="multiply", Frame_in="reveal",
                  Frame_out="change", odds_in="pick", odds_check="land", odds_move="collect", times_move="fly", **{f"Scatter_Stop0{i}": f"scatter_{i}" for i in range(1, 6)}), band)
for i in range(5):
    album.sound(f"Line_Win0{i + 1}", band.jingle, (i, 2 + i, 4 + i), .05)
for name, bpm, bars in (("Transfer_Bgm", 112, 2), ("FG_BGM_10", 132, 4), ("FG_BGM_20", 148, 4)):
    album.sound(name, band.varied(bpm=bpm, seed=bpm).song, bars)
