"""Talquin: rice terraces at sunrise, a rooster who fans his tail, and the bowl with a lid."""
from band import effect
from families.bowl import *
from rig import *
from studio import *
from synth import glide

GREEN, SUN = "#3f9a4a", "#f7c04a"
look = Look((SUN, GREEN), metal="bamboo", ornament="nodes", letters="brush", accent="gold")
album = Album("talquin", look)
ROOSTER = Fig("rooster", colour="#e8601c", tail="#0c8c78")


def fan_tail(b):
    for reach, colours in ((78, ("#0c7c8c", "#1858b8")), (54, ("#f0a018", "#e04818"))):
        for i, turn in enumerate(range(-38, 92, 16)):
            feather = b.sub(20, 16, turn=turn)
            feather.gloss(leaf(reach, 13), colours[i % 2], puff=.5)
            if reach > 60:
                feather.jewel(ellipse(0, -reach * .8, 3.6, 5.4), "#ffd84c")


def hero(b):
    b.draw(fan_tail), b.draw(ROOSTER)


def rice(b):
    for lean in (-34, -18, -4, 12, 30):
        b.fur(taper([(lean * .1, 60), (lean * .5, 0), (lean * 1.3, -44)], [4, 4, 1]), "#8cc83c", GREEN, line=.4)
    for side, top in ((-1, -50), (1, -62), (1, -30)):
        b.fur(stroke(f"M0 60Q{side * 4} {top} {side * 22} {top}", 2), "#c8b03c", line=.3)
        b.fur("".join(moved(ellipse(0, 0, 3, 6), side * (15 + 4.5 * i), top + i * i * .9 + 4 * (i % 2), 1, -side * (70 - 9 * i)) for i in range(7)), "#ffe070", "#e8a828", line=.4)


def rising_sun(b):
    b.metal(around(0, 0, 12, path("M-9 -36L0 -62L9 -36Z"))), b.jewel(circle(0, 0, 38), "#ff5018")
    b.bead(13, -6, 4.6), b.smile(7, 24)


def lid(b):
    b.gloss("M-58 0Q-54 -36 0 -38Q54 -36 58 0Q0 12 -58 0Z", "#58c878", "#14783c", puff=.6)
    b.metal(stroke("M-58 0Q0 12 58 0", 5) + rect(-11, -48, 22, 12, 5)), b.metal("".join(moved(leaf(17, 6), x, -6 + abs(x) * -.06, 1, -x * .6) for x in range(-42, 43, 14)), lift=.2)


def bowl(b, full=0):
    b.real(ellipse(0, -4, 57, 11), "#0c4424", puff=.05)
    if full:
        b.draw("hoard", 0, -6 - 3.4 * full, .5 + .09 * full, rows=1 + full, jewels=full > 2)
    if full > 3:
        b.draw("ingot", 0, -46, .3)
    b.metal(rect(-26, 40, 52, 10, 4))
    b.gloss("M-58 -4Q0 14 58 -4Q56 36 24 44H-24Q-56 36 -58 -4Z", "#58c878", "#0c6434", puff=.6)
    b.metal(stroke("M-58 -4Q0 14 58 -4", 5)), b.draw("cash", 0, 25, .22), b.metal(both(moved(leaf(24, 7), 17, 27, 1, 72)), lift=.2)


def staged(what, y=0, squash=1, turn=0):
    """On the bowl's own sheet, so that all its pictures fit together."""
    p = Picture(440, 440, 1)
    Pen(p, 220, 222, 3.3).sub(0, y, turn=turn).draw(what)
    return motion.resized(p.render(outline=1.6, shadow=.4), (1, squash), about=(.5, .45))


def farm(g):
    return g.put("house", 1180, 420, 84, .2).put("house", 250, 410, 64, .3).pair("bamboo", 60, 660, 600)


def barn(g):
    g.fill("#3c2008", "#8c5418", "#54300c").rays(720, 100, 900, "#ffd070", .3).trunks("#8c9c34", 26, 34, .5, True).plain(500, "#c89838", .1, 6)
    g.grass(600, "#e8c050", 90).specks(70).shade(.3, .2, .4)


album.ground("bg_main", "terraces", "dawn", farm), album.ground("bg_free", "terraces", "night", lambda g: farm(g).specks(90, "#e8ff80", (260, 600)).firework(200, 190, 90, "#ff7040").firework(1250, 220, 76, SUN))
album.ground("bg_jp", barn)
HIGH = [("rooster", "#d8142a", "shield"), ("jade", "#7c2cc0", "round"), ("ingot", "#1868d0", "octagon"), ("firecracker", "#b8186c", "hexagon")]
WILD, SCATTER = labelled(hero, "WILD", "red"), labelled(rising_sun, "FREE", "blue")
album.symbols([*(tile(Fig(name, cast="gold"), *tiled) for name, *tiled in HIGH), "rooster", Fig("jade", colour="#50e0a0"), Fig("ingot", metal="silver"), "firecracker", Fig("cash", metal="bronze", ribbon="#e0204c"),
               "A", "K", letter("Q", "#b8e830"), "J", "10", "9", WILD, SCATTER])
egg_bowl(album, "#14502c", "#ffd040", WILD, SCATTER, Fig("egg", colour="#f8dcb0", band=GREEN), "#b8803c", "#f8dcb0")
album.add("cloth", cloth, "#2c9444", Fig("rooster", cast="gold"), density=1), album.add("jp_lock", lock)
for i in range(6):
    album.add(f"bowl_{i}", staged, Fig(bowl, full=max(0, i - 1)), density=1, quality=80)
for i in range(4):
    album.add(f"lid_behind_{i}", staged, lid, -12 - 2 * i, 1 - .04 * i, 14 - 4 * i, density=1, quality=80)
for i, (y, turn) in enumerate(((-17, 0), (-12, 0), (-6, 0), (-4, 0), (-9, 4), (-4, 0), (-7, -3), (-4, 0), (-5, 1), (-4, 0))):
    album.add(f"lid_front_{i}", staged, lid, y, 1, turn, density=1, quality=80)
for i, (words, size, colour) in enumerate((("YOU WIN", 96, "green"), ("BIG WIN", 116, "red"), ("MEGA WIN", 122, "purple"))):
    album.word(f"win_word_{i}", words, size, colour, 14), album.figure(f"win_rooster_{i}", hero, 170 + 50 * i, pivot=(.5, 0))
album.figure("rice", rice, 130, 150)

rig = Rig("rooster", scale=1.3)
rig.part("tail", lambda b: b.sub(0, -62, flip=True).draw(fan_tail), at=(-20, -46), on="body").part("body", lambda b: b.draw(Fig(ROOSTER, flip=True), 0, -62))
rig.state("struts", 3.2, breathe("body", by=1.4) + wave("body", "angles", 2, .2) + wave("tail", "angles", 7, cycles=2) + wave("tail", "scale", (.08, .08), .3))
rig.add_to(album)
album.entrance("39_Talquin", "Talquin", hero, [Fig(bowl, full=4), "firecracker", "jade"], GREEN)


def chirps():
    return effect(.7, *[(glide(2500 + 300 * i, 4000, .1), i * .15, .3) for i in range(3)])


band = Band("G", "major", "flute", 120)
album.sounds(dict(MainGame="music", FG_BGM="music_free", wild_coin3_bad="fly", wild_coin02="collect", scatter="trigger", scatter_stop="scatter_2", JP_06_open="bet_up", JP_06_close="bet_down",
                  JP_bowl_close="gong", JP_broken="crack", JP_listen="tension", JP_award="jackpot", JP_End="reveal", ReelStop="reel_stop", FireWork="firework", Spin="spin", InfoBtn="button",
                  WinNorOnce="win_small", WinNorLoop="count", JP_GoldG_off="level_down", JP_GoldG_on="level_up", CountDown="tick", YouWin3="win_large", Listen="tension", JpBowlDown="land",
                  Win1to3="win_medium", FreeAlarm="alarm"), band)
album.sound("JP_BGM", band.varied(bpm=128, lead="marimba", seed=5).song, 4), album.sound("JP_choose", chirps)
for i, name in enumerate(("FG_begining", "YouWin", "BigWin", "MegaWin")):
    album.sound(name, band.varied(bpm=124 + 10 * i, seed=30 + i).song, 2)
