"""The symbols, by the game's own numbers. The three pieces of a long one join without a seam."""
from functools import cache

from families.bowl import *
from games.gravona import album, look
from pen import FIGURES
from studio import *

W, H = 150, 130
HOUSES = {  # the lacquer behind each golden animal, and the shape of its tile
    "dragon": (("#3fd07a", "#0a7a48", "#033a26"), "square"), "phoenix": (("#ff7ac0", "#b8126a", "#520434"), "flower"), "tiger": (("#ff7a4a", "#c8200e", "#5c0606"), "hexagon"),
    "horse": (("#6ac0ff", "#1a5ac8", "#0a1f66"), "shield"), "monkey": (("#c890ff", "#6a22b8", "#2c0860"), "round"),
}


def dragon_body(b):
    coil = [(92, 100), (116, 146), (98, 194), (54, 212), (35, 246), (66, 276), (106, 292), (112, 326), (80, 344), (54, 346), (38, 362)]
    wide = [44, 44, 42, 40, 38, 37, 35, 31, 25, 16, 4]
    flame = lambda x, y, t, n=18: moved(path(f"M-7 2Q-8 {-n * .6} 2 {-n}Q1 {-n * .5} 8 2Z"), x, y, 1, t)
    for x, y, t in ((120, 130, 60), (124, 158, 80), (112, 188, 110), (24, 226, -60), (19, 250, -85), (32, 274, -135), (118, 300, 70), (120, 326, 105)):
        b.real(flame(x, y, t), "#ff8a3a", "#c8140a", puff=.8, line=.5)
    shape = taper(coil, wide)
    b.fur(shape, "#fff", puff=.85, line=1.0, spread=5)
    b.carve(scales(shape), .75)
    b.real(flame(36, 358, -150, 26) + flame(40, 356, 170, 26) + flame(32, 354, -110, 22), "#ff8a3a", "#c8140a", puff=.8, line=.6)
    # claws and the pearl
    b.real(circle(56, 172, 19), "#ffffff", (.5, "#ff9ab0"), "#c0143a", material="gem", puff=.9, line=1)
    for points in ([(96, 160), (82, 150), (66, 154)], [(96, 168), (86, 166), (73, 170)], [(94, 178), (84, 184), (68, 187)]):
        b.fur(taper(points, [15, 11, 3]), "#fff", puff=.9)
    for points in ([(92, 296), (118, 268), (130, 274)], [(92, 296), (120, 282), (128, 292)]):
        b.fur(taper(points, [14, 10, 2]), "#fff", puff=.9)


def phoenix_body(b):
    for x1, x2, n in ((75, 26, 344), (75, 124, 344), (75, 46, 362), (75, 104, 362), (75, 75, 370)):
        b.fur(taper([(x1, 210), ((x1 + x2) / 2 + (x2 - 75) * .25, 270), (x2, n - 20), (x2, n)], [12, 20, 22, 12]), "#fff", puff=.7)
        b.carve(line(f"M{x1 + (x2 - x1) * .3} 240Q{(x1 + x2) / 2 + (x2 - 75) * .3} 275 {x2} {n - 34}", 1.6), .9)
        b.real(ellipse(x2, n - 18, 9.5, 12), "#ff7ac0", "#a80a5a", material="gem", puff=.8, line=.7)
        b.real(ellipse(x2, n - 17, 4.8, 6.5), "#8af5e0", "#0a8a9a", material="gem", puff=.9, line=.4)
    for k, (dx, dy, w) in enumerate(((62, 66, 20), (64, 46, 21), (64, 24, 21), (58, 2, 20), (46, -18, 18))):
        b.fur(mirrored(taper([(84, 186 - k * 6), (106, 190 + dy * .5 - k * 5), (75 + dx, 186 + dy)], [w * .8, w, 2]), 75), "#fff", puff=.8)
    for dx, dy in ((44, 44), (46, 26), (44, 6)):
        b.fur(mirrored(taper([(82, 180), (100, 180 + dy * .6), (75 + dx, 176 + dy)], [15, 17, 2]), 75), "#ffd8a0", gold="#ffd090", puff=.85)
    body = blob(half([(75, 120), (98, 140), (102, 172), (94, 206), (84, 232), (75, 246)], 75))
    b.fur(body, "#fff", puff=.6, line=1)
    b.carve(scales(body), .75)
    b.real(path("M75 150L90 168L75 190L60 168Z"), "#ff8ad0", "#a80a5a", material="gem", puff=.7, line=1)


def tiger_body(b):
    b.fur(taper([(110, 320), (138, 300), (132, 262), (118, 250)], [14, 14, 13, 9]), "#fff", puff=.9)
    b.fur(mirrored(blob([(96, 262), (122, 270), (132, 304), (124, 340), (96, 346), (84, 310)]), 75), "#fff", puff=.6)
    chest = blob(half([(75, 108), (108, 122), (124, 160), (120, 212), (108, 258), (98, 300), (75, 312)], 75))
    b.fur(chest, "#fff", puff=.45)
    b.bump(mirrored(ellipse(96, 170, 19, 28), 75), 1.6, 5)
    b.fur(mirrored(blob([(82, 214), (104, 206), (114, 236), (110, 290), (112, 332), (100, 348), (82, 342), (80, 290)]), 75), "#fff", puff=.7)
    b.fur(mirrored(blob([(78, 338), (88, 326), (108, 326), (120, 340), (114, 356), (84, 358)]), 75), "#fff", puff=.75)
    b.carve(mirrored(line("M90 342V354M102 342V354", 2), 75), 1.2)
    marks = "".join(taper(p_, w) for p_, w in (([(125, 150), (112, 154), (100, 150)], [9, 7, 0]), ([(126, 176), (112, 178), (102, 172)], [9, 7, 0]), ([(122, 202), (112, 204), (104, 198)], [9, 7, 0]),
                                               ([(114, 248), (104, 252), (94, 248)], [8, 6, 0]), ([(113, 272), (103, 276), (94, 272)], [8, 6, 0]), ([(113, 296), (103, 300), (94, 296)], [8, 6, 0]), ([(131, 300), (122, 302), (116, 298)], [8, 6, 0])))
    b.mark(mirrored(marks, 75), "#2a0c08")
    b.p.form(b.at(mirrored(line("M75 152Q98 148 112 130", 7, "#e0182c"), 75)), "gloss", puff=.8, line=.8)
    Pen(b.p).draw("cash", 75, 174, 24 / 54)


def horse_body(b):
    for points, w in (([(120, 262), (136, 286), (128, 326), (136, 350)], [16, 22, 18, 2]), ([(118, 268), (128, 296), (118, 330), (122, 350)], [14, 18, 14, 2])):
        b.fur(taper(points, w), "#fff", puff=.8)
    b.fur(taper([(108, 270), (118, 312), (104, 338), (112, 364)], [40, 24, 14, 14]), "#fff", puff=.8)
    b.fur(taper([(74, 196), (40, 190), (22, 214), (26, 238)], [28, 19, 13, 13]), "#fff", puff=.8)
    torso = blob([(62, 96), (112, 96), (124, 140), (130, 200), (134, 256), (116, 292), (86, 290), (72, 250), (58, 206), (54, 150)])
    b.fur(torso, "#fff", puff=.5)
    b.bump(ellipse(74, 180, 14, 22), 1.4, 5)
    b.fur(taper([(78, 232), (50, 238), (36, 262), (44, 284)], [30, 20, 13, 13]), "#fff", puff=.8)
    b.fur(taper([(92, 268), (84, 308), (66, 332), (70, 362)], [42, 26, 14, 14]), "#fff", puff=.8)
    for x, y, t in ((27, 243, 0), (46, 288, -8), (71, 366, 0), (113, 368, 0)):
        b.real(moved(path("M-8 -5H8L11 8H-11Z"), x, y, 1, t), "#8a3a1a", "#3a1004", puff=.5, line=.7)
    # a saddle-cloth
    b.real(path("M104 166Q128 172 132 186Q138 226 128 246Q104 246 90 230Q94 192 104 166Z"), "#ff7a5a", (.5, "#d8142a"), "#7c0418", puff=.3, line=1)
    b.p.form(b.at(line("M104 166Q94 192 90 230Q104 246 128 246", 5, "#fff")), "gold", puff=.9, line=.6)
    b.p.form(b.at(star(112, 208, 13, 6, fill="#fff")), "gold", puff=.7, spread=2)


def horse_collar(b):
    b.p.form(b.at(line("M74 128Q104 142 134 126", 9, "#e0182c")), "gloss", puff=.8, line=.8)
    for x, y in ((82, 132), (104, 136), (126, 130)):
        b.p.form(b.at(circle(x, y, 6, "#fff")), "gold", puff=.8, line=.6)


def monkey_body(b):
    b.p.form(filled(blob([(18, 362), (20, 344), (38, 336), (52, 344), (75, 334), (98, 344), (114, 336), (130, 344), (132, 362), (112, 374), (75, 376), (38, 374)]), "#ffffff", "#b8a0e8"), "soft", puff=.5, line=.9)
    b.fur(mirrored(blob([(75, 300), (104, 288), (130, 304), (128, 332), (100, 344), (75, 336)]), 75), "#fff", puff=.6)
    b.fur(mirrored(blob([(78, 336), (96, 326), (110, 336), (104, 350), (84, 350)]), 75), "#fff", puff=.7)
    torso = blob(half([(75, 112), (104, 120), (116, 150), (108, 210), (104, 262), (112, 300), (75, 314)], 75))
    b.real(torso, "#ff8a5a", (.5, "#d0182a"), "#6a0418", puff=.45, line=1)
    plate = blob(half([(75, 128), (98, 134), (104, 160), (94, 204), (75, 214)], 75))
    b.fur(plate, "#fff", puff=.5)
    b.carve(scales(plate, 15), .8)
    b.p.form(b.at(line("M40 268Q75 280 110 268", 15, "#fff")), "gold", puff=.8, line=.8)
    b.real(circle(75, 274, 9), "#6aff9a", "#0a7a3a", material="gem", puff=.9, line=.8)
    b.real(mirrored(taper([(78, 284), (86, 304), (94, 322)], [9, 13, 15]), 75), "#ffe27a", "#f0900a", puff=.5)
    # arms round a peach
    b.fur(mirrored(taper([(102, 136), (130, 168), (126, 212), (100, 232)], [28, 26, 22, 18]), 75), "#fff", puff=.85)
    b.real(blob([(75, 190), (92, 178), (108, 194), (104, 222), (75, 248, 1), (46, 222), (42, 194), (58, 178)]), "#fff0b0", (.4, "#ff9a8a"), "#e0305a", puff=.6, line=1)
    b.carve(line("M75 190Q66 214 75 244", 2), 1)
    b.real(mirrored(blob([(75, 186), (92, 168), (112, 172), (98, 186)]), 75), "#a8f06a", "#1a8a2a", puff=.5)
    b.fur(mirrored(blob([(92, 222), (108, 212), (118, 224), (112, 240), (96, 242)]), 75), "#fff", puff=.8)
    b.carve(mirrored(line("M95 228L104 226M96 235L105 234", 1.8), 75), 1.1)


BODIES = dict(dragon=dragon_body, phoenix=phoenix_body, tiger=tiger_body, horse=horse_body, monkey=monkey_body)


@cache
def whole(name):
    body, head = Picture(W, 3 * H), Picture(W, 3 * H)
    BODIES[name](Pen(body, cast="gold"))
    FIGURES[name](Pen(head, 75, 72, .98, "gold"))
    if name == "horse":
        horse_collar(Pen(head))
    return stack(backing(look, W, 3 * H, HOUSES[name][0]), body.render(outline=1.7, shadow=.8), head.render(outline=1.7, shadow=.8))


def long(name, piece):
    """A third of an animal that fills a whole reel."""
    return np.split(whole(name), 3)[piece]


def bowl(b):
    """It never empties."""
    b.draw("pot", colour="#7a2ad0", full=3)


def golden_eight(b):
    b.real(letters("8", 0, 0, 150, swell=9), "#e8202c", bevel=5), b.metal(letters("8", 0, 0, 150, swell=1), puff=.95)
    b.jewel(circle(0, -41, 5) + circle(0, 41, 5), "#12b070")


WILD, BOWL, SCATTER = labelled("cash", "WILD"), labelled(bowl, "WILD", "purple"), labelled("lantern", "FREE", "green")


album.symbols([*(tile(Fig(name, cast="gold", zoom=.94), *house) for name, house in HOUSES.items()), *list(HOUSES)[:4], *"AKQJ", letter("8", "orange"), SCATTER, WILD, BOWL])
for i, name in enumerate(HOUSES):
    for piece in range(3):
        album.add(f"sym_{17 + 3 * i + piece:02d}", long, name, piece)
album.symbols({32: bare(golden_eight, "gold")})
animate(album, "wild", 23, gleaming, WILD, "#ffc040"), animate(album, "fwild", 23, gleaming, BOWL, "#c070ff"), animate(album, "scat", 15, swaying, SCATTER, "#ff9a30")
for i, name in enumerate(("horse", "tiger", "phoenix", "dragon")):  # the bar that shows what the bet unlocks
    album.symbols({f"active_{i}": tile(name, "black"), f"active_gold_{i}": tile(Fig(name, cast="gold"), HOUSES[name][0])}, cell=(104, 92))
