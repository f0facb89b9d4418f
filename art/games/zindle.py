"""Zindle: a street on new year's eve, red and gold, and the round bat that brings the luck."""
from band import effect
from families import fa
from families.fa import lamp
from studio import *

look = Look(("#c8141e", "#ffd24a"), metal="lacquer", ornament="studs", letters="slab", accent="gold")
album = Album("zindle", look)


def round_bat(b, wings=0):
    """A ball of gold with red wings, and fortune on its belly."""
    wing = "M16 -18Q50 -60 104 -34Q88 -22 94 2Q76 -10 68 14Q52 0 42 26Q32 14 16 22Z"
    b.fur(both(moved(path(wing), 0, 0, 1, wings)), "#f03028", "#8c0814", puff=.4, line=.9), b.carve(both("M24 -14Q52 -42 92 -30M30 -6Q56 -22 90 -4M30 2Q48 -6 64 8"), 1)
    b.metal(both(moved(leaf(40, 25), 26, -40, 1, 24)), puff=.6), b.real(both(moved(leaf(26, 13), 26, -42, 1, 24)), "#f04860", material="soft")
    b.metal(circle(0, 2, 50), puff=.95), b.eye(17, -14, 12.5, "#7a1c10", pupil=.76), b.tint(both(ellipse(30, 3, 8, 5)), "#ff5030", 2.5), b.smile(3, 18)
    b.real(both("M6 4L10 14L14 4Z"), "#ffffff", line=.3), b.real(circle(0, 33, 17), "#e02030", "#980818", puff=.3)
    b.metal(letters("福", 0, 33, 27, "han", 0), bevel=1, line=.3)


def sign_plate(b, letter="福"):
    """A wish as it hangs on doors: a red square on its corner, the sign upright."""
    b.metal(polygon([(0, -78), (78, 0), (0, 78), (-78, 0)]), bevel=6), b.real(polygon([(0, -67), (67, 0), (0, 67), (-67, 0)]), "#f42a30", "#a00c18", puff=.3)
    fa.sign(b, "gold", 74, letter=letter)


def street(g, sky="#ff7a30", night=True):
    """Houses on both sides, lanterns over the street, fireworks above the gate."""
    g.sky(430, .1)
    for x, y, r, colour in ((420, 110, 74, "#ffd860"), (1010, 90, 86, "#ff5a78"), (720, 150, 60, "#60e8ff"), (250, 190, 44, "#a8ff78"), (1190, 200, 48, "#ffa840")):
        g.firework(x, y, r, colour)
    wall = "#c84030" if night else "#e89050"
    g.put(Fig("pagoda", tiles="#8c1424", wall=wall, floors=3), 720, 500, 330, .35, glows="#ffb040")
    for x, h, far in ((480, 150, .4), (330, 210, .22), (150, 290, .06)):
        g.pair(Fig("house", tiles="#701428", wall=wall), x, 520 + (h - 150) * .55, h, far, glows="#ffa030")
    g.plain(515, "#8a3428", .15, 4)
    for x, y, h in ((90, 30, 150), (270, 0, 110), (440, -10, 84), (600, -16, 64)):
        g.pair("lantern", x, y, h, hangs=True, glows="#ff9a30")
    return g.glow(720, 600, 620, sky, .35).specks(50, "#ffe090")


album.ground("bg_main", street, "night")
album.ground("bg_free", lambda g: street(g, "#ffe060", False), "dawn")
album.reels(5, 3, cell=(150, 140), back="#5c0c1c", light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#7c4408", density=1)
album.symbols(fa.symbols("#f0a020"))
fa.figures(album, "#ffe0a8")
album.figure("hero", round_bat, 230, 150)
album.figure("lantern", "lantern", 90, 150)
for name, colour in (("off", "#3c1014"), ("normal", "#a81420"), ("lit", "#ffb020")):
    album.figure("lamp_" + name, Fig(lamp, colour=colour, metal="gold"), 50, 50)
album.word("name", "Zindle", 48, arch=4)
album.word("word_free", "FREE GAMES", 76)
for name, words, colour in (("you", "YOU WIN", "green"), ("big", "BIG WIN", "blue"), ("mega", "MEGA WIN", "purple")):
    album.word("word_" + name, words, 92, colour, arch=8)
for name, letter in (("gold", "金"), ("silver", "銀"), ("wealth", "財"), ("luck", "福"), ("joy", "喜"), ("large", "大"), ("jade", "玉"), ("whip", "鞭"), ("copper", "銅"),
                     ("rise", "發"), ("god", "神"), ("child", "娃"), ("drum", "鼓"), ("pendant", "珮"), ("cracker", "炮"), ("coin", "錢")):
    album.figure("sign_" + name, Fig(sign_plate, letter=letter), 112)
album.word("word_full", "FULL", 55, "red"), album.word("word_screen", "SCREEN", 55, "red")
album.digits(size=110)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("13_Zindle", "Zindle", round_bat, company=[fa.gold_fa, "firecracker"])
band = Band("D", "major", "pluck", 126)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["pick", "fly", "level_up", "change", "collect", "laser", "stop"], band)
fa.sounds(album, band)
album.sound("word", lambda: effect(.9, (synth.drum(58, .8, 1), 0, 1), (synth.gong(147, .8), 0, .4), (synth.block(320, .08), 0, .5)))
