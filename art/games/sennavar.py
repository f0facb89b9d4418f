"""Sennavar: a shaft in the reef at dawn, a heart of sea glass, and the bubbles that rise past it."""
from rig import *
from studio import *

look = Look(("#0c7c94", "#f08aa8"), metal="pearl", ornament="waves", letters="script", accent="gold")
album = Album("sennavar", look)
CELL = 110, 86


def heart(b):
    shape = lambda s: moved(path("M0 50C-30 28 -56 6 -56 -20C-56 -52 -14 -58 0 -26C14 -58 56 -52 56 -20C56 6 30 28 0 50Z"), scale=s)
    b.metal(shape(1.1))
    b.jewel(shape(.92), "#ff4f90")
    b.shine(ellipse(-28, -26, 13, 8), .6)
    b.real("".join(circle(x, y, r) for x, y, r in ((0, -30, 8), (-12, -40, 5), (12, -40, 5))), "#fff8f4")


def conch(b, colour="#f0a060"):
    b = b.sub(turn=-40)
    for y, w in ((-48, 8), (-36, 17), (-18, 28)):
        b.gloss(ellipse(0, y, w, 14), lighter(colour, .4), colour)
    b.gloss(blob([(-36, -8), (0, -16), (38, -6), (30, 30), (4, 62), (-22, 30)]), lighter(colour, .4), colour)
    b.gloss(blob([(6, 2), (28, 0), (24, 28), (6, 48)]), "#ffe8e0", "#e06870", puff=.1)


def nautilus(b, colour="#78a8f0"):
    b.gloss(circle(0, 0, 46) + rect(0, 8, 54, 38, 9), lighter(colour, .5), colour)
    b.mark(around(0, 0, 12, taper([(0, -20), (6, -44)], [1, 7])), darker(colour, .35))
    b.carve(stroke("M2 2A7 7 0 1 1 6 -9A17 17 0 0 1 -4 19A27 27 0 0 1 -14 -28A36 36 0 0 1 36 10", 3))


def anemone_arm(b, degrees=0, length=46):
    tip = polar(length, degrees)
    b.fur(taper([(0, 0), polar(length * .55, degrees * .7), tip], [11, 10, 8]), "#ffb8d0", "#e84888", puff=.9, line=.3)
    b.jewel(circle(*tip, 5.4), "#a0fff0")


def anemone_foot(b):
    b.fur(even((0, -8), (19, -6), (17, 8), (26, 20), (0, 22)), "#b060d8", "#58288c", puff=.7)


anemone = Rig("anemone")
ARMS = {f"arm{i}": (degrees, length) for i, (degrees, length) in enumerate(((-68, 42), (68, 42), (-44, 48), (44, 48), (-21, 52), (21, 52), (0, 46)))}
for name, (degrees, length) in ARMS.items():
    anemone.part(name, Fig(anemone_arm, degrees=degrees, length=length), on="foot")
anemone.part("foot", anemone_foot, at=(0, 20))
anemone.state("sway", 2.6, [m for name, (degrees, _) in ARMS.items() for m in wave(name, "angles", 9, degrees / 300)])
anemone.add_to(album)


def film(size):
    r = size / 2 - 3
    p, ball = Picture(size, size), circle(size / 2, size / 2, r)
    p.flat(filled(ball, (0, "#ffffff", .08), (.68, "#a0f0ff", .2), (.9, "#ffc0e8", .6), (1, "#ffffff", .95), radial=(.5, .5, .5)))
    p.flat(hoop(size / 2, size / 2, r, 2.4, "#ffe890"))
    p.flat(moved(ellipse(0, 0, r * .3, r * .14, "#ffffff", opacity=.85), size * .33, size * .25, turn=-35) + circle(size * .72, size * .76, r * .07, "#ffffff", opacity=.7))
    return p.render(outline=0, shadow=0)


album.add("film", film, 180)
album.file("bubble.xml", str, """<Skeleton>
  <bone name="film" picture="film"/>
  <state name="stay" length="0.7"><track of="film" field="scale" keys="0: 1 1; 0.15: 1.1 0.9; 0.4: 0.95 1.05; 0.7: 1 1"/></state>
</Skeleton>
""")


def shaft(g, water=("#ffc8c8", "#28c8d0", "#0c6898", "#0c2c60"), light="#fff0e0"):
    g.fill(*water).rays(420, -240, 1300, light, .45, 44).range("hills", 1400, 150, darker(water[2], .3), .3)
    for i, y in enumerate(range(330, 1400, 150)):
        g.pair(Fig("rock", colour="#386890"), 30 + i % 2 * 30, y + 90, 190, .3)
        g.pair(Fig(("coral", "kelp")[i % 2], colour=("#f08aa8", "#28b088", "#ffa860", "#28b088")[i % 4]), 100 + i % 3 * 14, y, 170, .15)
    return g.put("angelfish", 170, 215, 44, .3).put(Fig("clownfish", flip=True), 690, 190, 38, .3).specks(160, "#e0ffff")


def reef_wall(g):
    """Behind the loading screen, which shows a wide band of it and then a high one: both through its middle."""
    g.fill("#ffc8c8", "#28c8d0", "#1490b0", "#0c6898", "#0c2c60").rays(720, -300, 1700, "#fff0e0", .45, 44).range("hills", 1780, 240, darker("#0c6898", .3), .3)
    for i, y in enumerate(range(640, 1400, 150)):
        g.pair(Fig("rock", colour="#386890"), 30 + i % 2 * 30, y + 90, 220, .3)
        g.pair(Fig(("coral", "kelp")[i % 2], colour=("#f08aa8", "#28b088", "#ffa860", "#28b088")[i % 4]), 90 + i % 3 * 14, y, 190, .15)
    for x, y, what, colour, size in ((400, 1640, "kelp", "#28b088", 400), (360, 1760, "coral", "#f08aa8", 320), (560, 1790, "coral", "#ffa860", 220)):
        g.pair(Fig(what, colour=colour), x, y, size, .15)
    g.put("angelfish", 470, 520, 90, .2).put(Fig("clownfish", flip=True), 970, 450, 70, .2).put("clownfish", 620, 1330, 60, .3)
    return g.specks(260, "#e0ffff")


TALL = dict(size=(860, 1400))
album.ground("bg_main", shaft, "noon", **TALL)
album.ground("bg_free", lambda g: shaft(g, ("#c070e0", "#5030a8", "#201868", "#100830"), "#ffb0f0"), "noon", **TALL)
album.first_ground = landscape, (look, reef_wall, "noon", None), dict(size=(1440, 1780))
album.reels(5, 8, cell=CELL, back="#083c60")
album.add("free_reel_back", frames.reel_back, look, 550, 688, 5, "#2c1460", density=1)
album.symbols({1: tile("dolphin", "#20c8c8", "square", "WILD"), 21: tile(Fig("dolphin", cast="gold"), "#d82868", "square", "WILD"),
               2: labelled(Fig("shell", colour="#b878f0"), "FREE", "#e02868"), 10: bare(heart, "#ffb0d0"),
               11: Fig("gem", colour="#ffb820"), 12: Fig("gem", colour="#30d070", cut="square"), 13: Fig("gem", colour="#b058f8", cut="hexagon"), 14: Fig("gem", colour="#38a8ff", cut="drop"),
               15: Fig("starfish", colour="#f07860"), 16: Fig(conch, colour="#e0b880"), 17: nautilus, 18: Fig("shell", colour="#78d0c0", pearl=False)})
album.figure("dolphin", Fig("dolphin", flip=True), 360, 280)
album.figure("heart", heart, 190, 170)
album.word("name", "Sennavar", 62, arch=5)
album.word("word_free", "Free Games", 70)
album.word("word_win", "You Win", 80)
album.digits(size=84, fills=("#fff8d0", "#ffc040", "#f07818"), rim="#083050")
album.panel("board", 580, 420)
album.panel("sheet", 628, 900)
album.entrance("Vyrn_Sennavar", "Sennavar", heart, company=["dolphin", Fig("shell", colour="#b878f0")])
album.sounds({"mg_music": "music", "fg_music": "music_free", "normal_stop": "reel_stop", **{f"special_stop_{i}": f"scatter_{i}" for i in range(1, 6)},
              "prewin": "tension", "prewin_show": "change", "bingo_alarm": "alarm", "normal_win01": "win_small", "ChangeBet": "bet_up", "close_ui": "button",
              "actinia_open": "level_up", "actinia_close": "level_down", "heart_string": "reveal", "bouble_fly": "bubbles", "bouble_glow": "wild",
              "bouble_diffusion": "fly", "bouble_boom": "collect", "bouble_disappear": "pick", "Free_BoardAppear": "music_bonus", "YouwinAppear": "fanfare",
              "Youwin": "count", "YouwinDisappear": "count_end", "scatter_win": "trigger"}, Band("E", "isle", "bell", 84))
