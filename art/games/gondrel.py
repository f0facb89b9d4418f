"""Gondrel: the savanna at sunset, with animals carved of wood, and a gnu with beads on his horns."""
from studio import *

look = Look(("#e8782a", "#4a2410"), metal="teak", ornament="zigzag", letters="slab")
album = Album("gondrel", look)
BEADS = ("#e82828", "#fff4dc", "#18a8c8", "#ffc818")


def beads(b, points, r):
    for i, colour in enumerate(BEADS):
        b.real("".join(circle(x, y, r) for x, y in points[i::len(BEADS)]), colour, puff=.9, line=.4)


def carved(b, shape, *fills, **how):
    b.fur(shape, *fills, texture="wood_up", **how)


def gnu_mask(b):
    carved(b, "".join(moved(leaf(46, 17), 0, 30, 1, t) for t in (128, 232, 154, 206, 180)), "#fff0d0", "#d8b078")
    carved(b, both(moved(leaf(40, 22), 26, -6, 1, 112)), "#a86030", "#6c3414")
    b.mark(both(moved(leaf(28, 10), 33, -3, 1, 112)), "#e82828")
    b.gloss(both(taper([(6, -34), (30, -28), (54, -28), (64, -48), (50, -72)], [19, 18, 16, 11, 1])), "#fff4dc", "#d0a868", puff=.85)
    for side in (-1, 1):
        beads(b, [(side * x, y) for x, y in ((35, -35), (35, -28), (35, -21), (44, -33), (45, -26), (46, -19), (55, -45), (61, -44), (67, -43))], 4)
        beads(b, [(side * 56, -16 + 7 * i) for i in range(5)], 3.6)
    carved(b, even((0, -44), (22, -40), (33, -14), (26, 16), (19, 40), (0, 46)), "#c8783c", "#743814", puff=.55, line=.9)
    b.mark(taper([(0, -40), (0, -6), (0, 22)], [20, 10, 17]), "#38180c")
    b.mark("".join(path(f"M-5 {y}L0 {y + 6}L5 {y}L0 {y + 2.5}Z") for y in (-24, -15, -6, 3)), "#fff4dc")
    b.mark(both(stroke("M15 8L24 10M14 15L22 17", 2.6)), "#18a8c8")
    carved(b, even((0, 21), (19, 23), (28, 39), (19, 55), (0, 58)), "#5c3420", "#2c140c", puff=.55)
    b.paint(both(moved(ellipse(0, 0, 4.4, 6), 12, 35, 1, 24)), "#100604"), b.paint(stroke("M-15 46Q0 55 15 46", 2.4), "#f0c890")
    b.eye(19, -10, 9, "#d88018", slant=-6, pupil=.62)
    carved(b, "".join(moved(leaf(28, 13), 0, -36, 1, t) for t in (-30, 30, 0)), "#48240c", "#24100c")


def totem(b):
    """The gnu on his pole, over a collar of beads."""
    carved(b, rect(-24, 30, 48, 170, 8), "#b8682c", "#6c3414", bevel=12)
    b.mark("".join(path(f"M-24 {y}L-12 {y - 12}L0 {y}L12 {y - 12}L24 {y}V{y + 8}L12 {y - 4}L0 {y + 8}L-12 {y - 4}L-24 {y + 8}Z") for y in (128, 176)), "#fff4dc")
    b.mark(rect(-24, 144, 48, 10), "#18a8c8")
    for r in (62, 72):
        beads(b, [polar(r, 180 + a, 0, 26) for a in range(-48, 49, 8)], 4.6)
    gnu_mask(b)


def sun_drum(b):
    b.real(around(0, 0, 12, path("M-13 -42L0 -68L13 -42Z")), "#ff4818", "#d01808")
    b.real(circle(0, 0, 46), "#fff080", "#ff9010", puff=.3)
    b.paint(taper([(0, 36), (-2, 12), (-16, -6)], [8, 5, 3]) + taper([(0, 20), (8, 4), (18, -8)], [5, 4, 2]) + ellipse(-14, -10, 21, 7) + ellipse(15, -13, 21, 7) + ellipse(0, -21, 24, 7)
            + path("M-36 29Q0 22 36 29A46 46 0 0 1 -36 29Z"), "#38140c")


def tuft(b):
    for i in range(11):
        x = (i - 5) * 7
        b.fur(taper([(x * .5, 60), (x, 10 - i * 7 % 20), (x * 1.9, -34 - i * 13 % 30)], [7, 5, .5]), "#f0c040" if i % 2 else "#c88420", "#6c3c10", puff=.4, line=.4)


def bird(b):
    b.real("M-60 -10Q-26 -30 0 2Q26 -30 60 -10Q26 -14 0 16Q-26 -14 -60 -10Z", "#401410", material="matt", puff=None, line=0)


def herd(g):
    g.put("acacia", 400, 475, 70, .35).put("acacia", 1260, 540, 250).put("acacia", 70, 520, 150, .2).put("rock", 1380, 600, 90).grass(640, "#a87428", 110)


album.ground("bg_main", "savanna", "sunset", herd)
album.ground("bg_free", "savanna", "dusk", herd)
album.reels(5, 3, cell=(150, 140), back="#f8dca8", light=None)
album.add("dusk_reel_back", frames.reel_back, look, 750, 420, 5, "#50204c", density=1)
album.symbols(["9", "10", "J", "Q", "K", "A", tile(gnu_mask, "teal", "arch"), tile("zebra", "green", "round"), tile("crane", "blue", "diamond"),
               tile(Fig("rhino", cast="wood"), "purple", "hexagon"), tile(Fig("elephant", cast="ebony", cloth="#e82828"), "gold", "shield"),
               tile(Fig("lion", cast="wood"), "red", "square", "WILD"), labelled(sun_drum, "SCATTER", "purple")])
album.figure("totem", totem, 190, 370)
album.figure("gnu", gnu_mask, 230, 240)
album.figure("lion", "lion", 280, 280)
album.figure("tuft", tuft, 150, 120)
album.figure("bird", bird, 50, 26)
album.figure("sun", sun_drum, 200, 200)
album.word("name", "Gondrel", 44, arch=4)
album.word("word_all", "ALL WINS x3", 62, "red")
album.word("word_x3", "x3", 150, "red")
album.word("word_again", "FREE AGAIN", 100, "red", arch=16)
album.plate("plate")
album.panel("board", 700, 400, "#5c2410")
album.panel("sheet", 1120, 556, "#4a2410")
album.entrance("70_Gondrel", "Gondrel", gnu_mask, company=[Fig("lion", cast="wood"), "zebra"])
band = Band("G", "major", "marimba", 112)
album.sounds("slot", band, without=("count", "count_end", "tension"))
album.sounds(["music_calm", "scatter_4", "scatter_5", "level_up"], band)
