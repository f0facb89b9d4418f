"""Ulvagen: ice floes under a low sun, and the white bear in ear muffs who walks across the reels."""
from rig import *
from studio import *

look = Look(("#5a3ab0", "#f8a8c0"), metal="marble", ornament="studs", letters="round", accent="silver")
album = Album("game88", look)
FUR, MUFF, DARK = ("#ffffff", "#e4e8fc", "#b0b4e8"), ("#ff8cb0", "#e02868"), "#241c44"


def bear_leg(b, side=1):
    b.fur(taper([(17 * side, 40), (19 * side, 82)], [36, 30]) + ellipse(21 * side, 90, 20, 11), *FUR, puff=.7)
    b.carve("".join(stroke(f"M{21 * side + x} 93v7", 1.4) for x in (-6, 6)))


def bear_arm(b, side=1):
    b.fur(taper([(32 * side, -12), (47 * side, 12), (50 * side, 34)], [26, 24, 23]), *FUR, puff=.7)


def bear_body(b):
    b.fur(even((0, -34), (30, -26), (42, 20), (36, 56), (0, 66)), *FUR, puff=.6)
    b.tint(ellipse(0, 26, 22, 26), "#fff4e4", 4)
    b.real(taper([(14, -18), (20, 6), (17, 26)], [15, 16, 18]), "#8c64f0", "#4a28a8", material="soft")
    b.real(stroke("M-28 -26Q0 -8 28 -26", 16), "#9c78ff", "#5a3ab0", material="soft")
    b.paint(stroke("M11 10H28M10 19H27", 3.4), "#ffd0e0")


def bear_head(b):
    b.fur(both(circle(29, -96, 12)), *FUR[:2], puff=.8)
    b.paint(both(circle(29, -96, 6)), "#f8b8cc")
    b.fur(even((0, -100), (30, -92), (43, -62), (34, -34), (0, -24)), *FUR, puff=.6)
    b.real(stroke("M-43 -68Q-40 -106 0 -106Q40 -106 43 -68", 5), "#8c64f0")
    b.real(both(ellipse(45, -62, 13, 18)), *MUFF, material="soft", puff=.9)
    b.fur(ellipse(0, -47, 20, 16), "#ffffff", "#f0e8e8", line=.3, puff=.7)
    b.tint(both(ellipse(26, -50, 7, 5)), "#ff98b4", 2)
    b.bead(17, -70, 5)
    b.smile(-44, 18, 9)
    b.real(blob([(-9, -58), (9, -58), (0, -48)]), DARK)


def bear(b):
    for part in (bear_leg, bear_arm):
        b.draw(part, side=-1), b.draw(part, side=1)
    b.draw(bear_body), b.draw(bear_head)


def bust(b):
    b.fur(even((0, -34), (34, -26), (46, 2), (0, 6)), *FUR)
    b.real(stroke("M-28 -24Q0 -8 28 -24", 16), "#9c78ff", "#5a3ab0", material="soft")
    b.draw(bear_head)


def seal(b):
    grey = "#d8e4f8", "#98a8d0", "#6874a8"
    b.fur(blob([(34, 34), (58, 8), (70, 16), (62, 34), (74, 46), (50, 52)]), *grey[1:])
    b.fur(blob([(-44, 0), (20, -4), (54, 36), (30, 56), (-40, 54)]), *grey, puff=.7)
    b.fur(ellipse(-46, 52, 18, 8) + ellipse(2, 54, 18, 8), *grey[1:])
    b = b.sub(-14, -14)
    b.fur(ellipse(0, 0, 42, 37), "#f4f8ff", *grey[:2], puff=.75)
    b.mark(circle(-8, -26, 2.6) + circle(6, -29, 2) + circle(14, -23, 2.4), grey[2])
    b.bead(17, -6, 7.5)
    b.fur(both(ellipse(9, 15, 11, 8.5)), "#ffffff", line=.3)
    b.real(ellipse(0, 8, 6.5, 4.6), DARK)
    b.paint(both(stroke("M15 13L36 9M15 17L35 21", 1.2)), DARK)


def puffin(b):
    b.real(ellipse(-10, 58, 14, 5) + ellipse(14, 58, 14, 5), "#ff8018")
    b.fur(blob([(-20, -20), (22, -16), (34, 26), (14, 54), (-24, 52), (-48, 40), (-34, 16)]), "#48446c", DARK, puff=.7)
    b.fur(blob([(2, -2), (26, 0), (32, 28), (12, 52), (-8, 44), (-8, 18)]), "#ffffff", "#dce0f4", line=.3)
    b.fur(circle(0, -30, 31), "#48446c", DARK, puff=.8)
    b.fur(ellipse(6, -27, 21, 20), "#ffffff", line=.3)
    beak = "M22 -46Q52 -44 60 -24Q48 -6 22 -10Q17 -28 22 -46Z"
    b.real(beak, "#ff8c20", "#e82818")
    b.paint(clipped(stroke("M27 -48Q22 -28 27 -8", 6), path(beak)), "#ffe040")
    b.carve(stroke("M22 -25L58 -24", 1.5))
    b.bead(6, -32, 5, pair=False)


def sledge(b):
    b = b.sub(turn=-10)
    b.metal(stroke("M-34 10V38M22 10V38", 7), "silver")
    b.metal(stroke("M-60 40H40Q66 38 64 12Q60 0 50 6", 8))
    b.gloss("M-58 -40Q-36 -44 -30 -18Q-24 -6 14 -8Q30 -10 34 -26Q50 -26 46 -4Q42 20 14 20H-36Q-56 16 -58 -40Z", "#ff5058", "#b80c2c")
    b.metal(stroke("M-57 -38Q-36 -42 -30 -18Q-24 -6 14 -8Q30 -10 35 -25", 4) + star(-8, 7, 9, 4))


def flake(size, width):
    return around(0, 0, 6, stroke(f"M0 0V{-size}M{-size * .24} {-size * .8}L0 {-size * .56}L{size * .24} {-size * .8}", width))


def mitten(b):
    b = b.sub(turn=16)
    b.fur(taper([(-18, 14), (-42, -10)], [26, 22]), "#38d0c0", "#108c90")
    b.fur(blob([(-24, 36), (-30, -26), (-4, -58), (28, -44), (34, 0), (26, 36)]), "#48e0d0", "#108c90", puff=.6)
    b.paint(moved(flake(20, 3.4), 2, -10), "#ffffff")
    b.fur(rect(-33, 28, 68, 28, 13), *FUR[:2], puff=.8)


def snowflake(b):
    b.jewel(flake(56, 11) + star(0, 0, 24, 15, 6), "#78e0ff")
    b.jewel(circle(0, 0, 9), "#ff78b0")


def floe(b):
    b.gloss(polygon([(-70, 0), (70, 0), (62, 16), (10, 22), (-58, 17)]), "#a8c8f8", "#6870c8", line=.2)
    b.fur(polygon([(-70, 0), (-40, -11), (24, -13), (70, 0), (40, 8), (-34, 9)]), "#ffffff", "#ffe0e8", puff=.2, line=.2)


def lit(width, height):
    """A lamp that burns, with room for its light."""
    shape = lambda less, fill: rect(12 + less, 12 + less, width - 2 * less, height - 2 * less, height / 2 - less, fill)
    lamp = Picture(width + 24, height + 24).form(shape(0, "#ffe890"), "light", lift=0).form(shape(2, "#ff8c18"), "gloss", puff=.6, lift=0)
    return lamp.render(outline=0, shadow=0, glow=("#ffb030", 5, 1.2))


def sheet(b, reels=1):
    """What the bear stands before, as large as its reels."""
    half = 75 * reels - 3
    b.real(rect(-half, -202, 2 * half, 384, 14), "#ffffff", "#c8d0f8", puff=.05)
    b.real(rect(6 - half, -196, 2 * half - 12, 372, 10), "#38208c", "#a058c8", "#ffb0b8", material="matt", puff=0, line=.2)
    b.paint("".join(moved(flake(9 + i % 3 * 3, 1.6), (i * .618 % 1 - .5) * (2 * half - 44), -172 + i * 44 / reels) for i in range(5 * reels)), "#e0d8ff")
    b.real(rect(6 - half, 84, 2 * half - 12, 92, 10), "#ffffff", "#b8c0f0", material="soft", puff=.15, line=.2)
    word = lambda swell: letters("WILD", 0, 144, min(64, 22 + 20 * reels), look.letters, swell)
    b.real(word(4), "#8c0c44", puff=.1)
    b.metal(word(0), bevel=2.4)


walker = Rig("bear")
walker.part("sheet", sheet, two=Fig(sheet, reels=2), three=Fig(sheet, reels=3), box=(-226, -206, 226, 186))
walker.part("feet", at=(0, 100))
LEGS, ARMS = ("left_leg", "right_leg"), ("left_arm", "right_arm")
for name, side in zip(LEGS + ARMS, (-1, 1, -1, 1)):
    is_leg = name in LEGS
    walker.part(name, Fig(bear_leg if is_leg else bear_arm, side=side), at=(17 * side, 44) if is_leg else (32 * side, -12), on="feet" if is_leg else "body")
walker.part("body", bear_body, at=(0, 50), on="feet")
walker.part("head", bear_head, at=(0, -28), on="body")
for reels, (picture, size) in enumerate((("", 1.08), ("two", 1.32), ("three", 1.38)), 1):
    stroll = wave("feet", "at", (50 * (reels - 1), 0)) if reels > 1 else []
    steps = in_turns(ARMS, 9, cycles=4) + sway("body", "head", by=3, cycles=4) + [m for i, leg in enumerate(LEGS) for m in wave(leg, "at", (0, 5), i / 2, 4)]
    walker.state(f"3x{reels}", 3.6, hold("sheet", "picture", picture) + hold("feet", "scale", size) + stroll + steps)
walker.add_to(album)


def polar_sea(g, sun=(1190, 330)):
    g.sky(410, sun=sun).range("mountains", 412, 150, "#c8c0f0", .4, .85).water(405, "#5a58c0", .6)
    for x, y, h in ((300, 440, 16), (1110, 445, 18), (150, 500, 30), (1300, 510, 34)):
        g.put(floe, x, y, h, .2)
    return g.plain(585, "#f8eef8", 0, 16, .03).pair(Fig("crystals", colour="#b8d8ff"), 150, 640, 170).specks(120, "#ffffff")


def northern_lights(g):
    for x, colour in ((140, "#40ffb0"), (420, "#50e0ff"), (1020, "#ff70d0"), (1290, "#40ffb0")):
        g.glow(x, 130, 330, colour, .75).beam(x, -160, (720 - x) / 40, colour, .35, 12)
    return g


album.ground("bg_main", polar_sea, "dawn")
album.ground("bg_free", polar_sea, "night", northern_lights)
album.reels(5, 3, cell=(150, 130), back="#2c1c68")
album.symbols({1: tile(bust, "purple", "square", "WILD"), 2: labelled(snowflake, "FREE", "#e02868"), 3: tile(seal, "#2890e0", "round"),
               4: tile(puffin, "#f8b830", "octagon"), 5: tile(Fig("owl", colour="#f4f4ff"), "#e0508c", "arch"), 6: sledge, 7: mitten,
               8: "A", 9: "K", 10: "Q", 11: "J", 12: "10"})
album.figure("floe", floe, 170, 50)
album.add("bulb", lit, 15, 15)
album.add("lamp", lit, 44, 32)
album.figure("hero", bear, 190, 300)
album.figure("flake", snowflake, 48, 48)
album.word("name", "Ulvagen", 44, arch=4)
for name, words in (("free", "FREE GAMES"), ("more", "MORE GAMES"), ("bonus", "BONUS")):
    album.add(f"word_{name}", word, words, 60, "#8c0c44", "silver", ("#ffffff", "#ffc8e0", "#ff70b0"))
album.digits(size=96, fills=("#fff8d0", "#ffc040", "#f07818"), rim="#2c1458")
album.panel("board", 680, 400)
album.panel("sheet", 1120, 556)
album.entrance("Ulvagen", "Ulvagen", bear, company=[seal, puffin])
album.sounds({"mg_music": "music", "fg_music": "music_free", "normal_stop": "reel_stop", **{f"special_stop_{i}": f"scatter_{i}" for i in range(1, 6)},
              "prewin": "tension", "bingo_alarm": "alarm", "normal_win01": "win_small", "ChangeBet": "bet_up", "ExtraBetOpen": "level_up", "close_ui": "button",
              "wild_snowopen": "freeze", "wild_walk": "wild", "fg_broad_popup": "fly", "Free_BoardAppear": "feature_start", "scatter_win": "trigger"},
             Band("F", "hill", "marimba", 98))


def line_chart(rows):
    cells = "".join(rect(2 + 25 * x, 2 + 23 * y, 22, 20, 4, "#ffc838" if y == int(row) else "#4c3ca0") for x, row in enumerate(rows) for y in range(3))
    return Picture(126, 72).flat(cells).render(outline=0, shadow=0)


LINES = "11111 00000 22222 01210 21012 00122 22100 10121 12101 01110 21112 10001 12221 01010 21212 11011 11211 00100 22122 02020"
for i, rows in enumerate(LINES.split()):
    album.add(f"line_{i:02d}", line_chart, rows)
