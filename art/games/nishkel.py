"""Nishkel: a river of reeds under the stars, in lapis and sandstone, and a winged scarab."""
from studio import *
from families import remblo

look = Look(("#1434a0", "#e8c070"), metal="sandstone", ornament="zigzag", letters="serif", accent="gold")
album = Album("nishkel", look)
LAPIS, TURQUOISE, CARNELIAN = "#2050e0", "#28c8c0", "#e03820"


def wings(b, reach=1.0):
    for colour, length, width in ((LAPIS, 66, 15), (TURQUOISE, 48, 13), (CARNELIAN, 30, 11)):
        feathers = both("".join(moved(leaf(length * reach * (1 - i * .07), width), 14, 6, 1, 38 + i * 15) for i in range(6)))
        b.metal(both("".join(moved(leaf(length * reach * (1 - i * .07) + 4, width + 4), 14, 6, 1, 38 + i * 15) for i in range(6))), line=.4), b.real(feathers, colour, line=.4)


def scarab(b, winged=True):
    """The hero: it lifts the sun."""
    if winged:
        wings(b)
    b.metal(both(stroke("M12 -14L24 -28L15 -46M18 26L32 38L27 54", 4.5)))
    b.metal(circle(0, -52, 17)), b.jewel(circle(0, -52, 13), "#ff5020")
    b.metal(ellipse(0, 22, 25, 31) + ellipse(0, -6, 23, 15) + circle(0, -21, 15))
    b.jewel(both("M1.5 8H20Q27 38 1.5 50Z"), LAPIS, texture="cloudy"), b.jewel(ellipse(0, -5, 20, 11), "#3878f8"), b.jewel(circle(0, -22, 12), LAPIS)
    b.eye(6, -23, 4.6, "#102060", pupil=.8), b.paint(both(circle(11, 20, 1.3) + circle(8, 32, 1) + circle(15, 28, .9)), "#ffe070", "light")


def collar(b):
    for r, colour in ((66, TURQUOISE), (54, CARNELIAN), (43, LAPIS)):
        band = lambda r: f"M{-r} 14A{r} {r * .62} 0 0 0 {r} 14Z"
        b.metal(band(r + 2.5)), b.real(band(r), colour, puff=.2)


def headcloth(b, colour):
    cloth = even((0, -40), (26, -34), (42, -4), (42, 44), (24, 46), (18, 10), (0, 10))
    b.mane(cloth, colour, puff=.4), b.metal(clipped("".join(rect(-50, y, 100, 4) for y in range(-32, 46, 11)), cloth), line=.2)


def anubis(b):
    collar(b), headcloth(b, LAPIS)
    b.gloss(both(moved(leaf(52, 25), 15, -20, 1, 12)), "#484058"), b.real(both(moved(leaf(36, 11), 16, -27, 1, 12)), "#e89858", puff=.1)
    b.gloss(even((0, -34), (20, -28), (27, -6), (17, 16), (10, 36), (0, 40)), "#484058")
    b.gloss(even((0, -4), (9, 8), (10, 30), (0, 38)), "#686078", line=.2), b.real(ellipse(0, 31, 7.5, 5.5), "#181018")
    b.metal(both(stroke("M5 -14Q14 -21 26 -15", 2.2))), b.eye(13, -8, 7, "#f0a010", slant=-12)


def horus(b):
    collar(b)
    b.mane(even((0, -40), (28, -30), (38, 4), (34, 44), (18, 44), (0, 20)), "#18a0a0")
    b.metal(circle(0, -48, 16)), b.jewel(circle(0, -48, 12.5), CARNELIAN)
    b.fur(even((0, -36), (22, -29), (30, -4), (22, 22), (0, 32)), "#f4ecdc")
    b.mark("M-26 -16Q-20 -37 0 -37Q20 -37 26 -16Q10 -22 0 -6Q-10 -22 -26 -16Z", "#8c5428"), b.mark(both(taper([(15, 0), (16, 12), (23, 18)], [8, 6, 1])), "#20306c")
    b.eye(14, -8, 8, "#c87010", slant=-14), b.real("M-10 2Q0 -8 10 2Q9 18 0 29Q-9 18 -10 2Z", "#ffc020", "#e06010", puff=.9)


def isis(b):
    """A round mask under the horned sun."""
    collar(b)
    b.metal(both(taper([(4, -34), (20, -42), (23, -58), (17, -68)], [7, 7, 5, 1]))), b.jewel(circle(0, -52, 14), CARNELIAN)
    b.mane(even((0, -38), (27, -31), (38, 0), (39, 38), (20, 40), (0, 16)), "#30284c", enamel="#202058"), b.metal(both(rect(20, 33, 20, 7, 3)))
    b.fur(even((0, -26), (20, -20), (25, 2), (16, 24), (0, 31)), "#e8a870")
    b.mane("M-26 -12Q-26 -35 0 -35Q26 -35 26 -12Z", "#30284c", enamel="#202058"), b.metal(stroke("M-30 -17Q0 -27 30 -17", 5)), b.jewel(circle(0, -22, 4.5), TURQUOISE)
    b.paint(both(ellipse(11, -4, 9, 5)), TURQUOISE), b.paint(both(stroke("M16 0L24 -2", 2)), "#180c10"), b.eye(11, 0, 6, "#207858", pupil=.7)
    b.real("M-7 17Q0 14 7 17Q0 25 -7 17Z", "#d82038", line=.2)


def ankh(b):
    b.metal("M0 -62C30 -62 28 -24 9 -10L42 -15V9L8 4L14 60H-14L-8 4L-42 9V-15L-9 -10C-28 -24 -30 -62 0 -62ZM0 -50C-13 -50 -11 -30 0 -20C11 -30 13 -50 0 -50Z", bevel=5)
    b.jewel(circle(0, -3, 7), TURQUOISE), b.jewel(both(circle(33, -3, 4)) + circle(0, 48, 5), CARNELIAN)


def tome(b, colour="#a84c20"):
    b = b.sub(turn=-8)
    b.real(rect(-36, -46, 80, 100, 5), "#f8ecc8", material="matt", bevel=3), b.gloss(rect(-44, -54, 82, 102, 6), colour, bevel=5)
    b.metal(rect(-46, -38, 12, 8, 3) + rect(-46, 24, 12, 8, 3) + rect(30, -10, 16, 14, 4))
    b.real("M-28 -8Q-2 -30 26 -8Q-2 8 -28 -8Z", "#fffbe8", puff=.2), b.jewel(circle(-1, -10, 8), LAPIS)
    b.real(stroke("M-28 -8Q-2 -30 26 -8Q-2 8 -28 -8M-26 -24Q-2 -40 24 -24M-6 2V26M2 2Q10 28 22 20", 3.4), "#142878")


def pyramid(b):
    b.fur("M0 -50L-70 40H24Z", "#e8c888", material="matt", puff=None, texture="stone"), b.fur("M0 -50L24 40H72Z", "#8c6c58", material="matt", puff=None)


def torch(b):
    b.fur(rect(-9, -40, 18, 120, 3) + rect(-20, 72, 40, 12, 3), "#dcb068", texture="stone", puff=.8)
    b.real(rect(-10, -22, 20, 7) + rect(-10, 52, 20, 7), LAPIS), b.metal("M-30 -62H30Q26 -36 0 -34Q-26 -36 -30 -62Z"), b.real(rect(-28, -58, 56, 5, 2), TURQUOISE)


def river(g):
    g.sky(400, .1).specks(260, "#ffffff", (0, 360), (.5, 1.5)).put(pyramid, 230, 400, 170, .25).put(pyramid, 1200, 400, 130, .3).put(pyramid, 1350, 400, 80, .4)
    g.range("dunes", 415, 40, "#c8a060", .3).water(412, "#1434a0", .7)
    return lambda g: g.pair("palm", 40, 560, 400).pair("reeds", 130, 660, 300).pair("reeds", 330, 660, 190).put("lotus", 1210, 560, 56)


def setting(b, colour):
    if colour == "golden":
        b.metal(star(0, 0, 65, 50, 18), bevel=3)
    else:
        b.metal(both("".join(moved(leaf(34 - i * 4, 15), 38, 4 + i * 4, 1, 48 + i * 26) for i in range(4))), "gold" if colour in ("red", "purple") else "silver")
    b.metal(circle(0, 0, 52), "silver" if colour in ("green", "blue") else "gold", bevel=4)
    if colour == "purple":
        b.jewel(around(0, 0, 4, star(0, -52, 9, 4, 4), 45), "#f0c8ff")


def door(width=720, height=640):
    """The left wing of a stone door."""
    p = Picture(width, height, 1, 1)
    p.form(filled(rect(-10, -10, width + 10, height + 20), "#b88848", "#7c5028"), "matt", texture="stone", bevel=8)
    signs = ["M0 -14Q10 -14 0 0Q-10 -14 0 -14M-9 2H9M0 0V16", "M-13 0Q0 -11 13 0Q0 9 -13 0M0 -2V1", "M-13 -4L-8 -9L-3 -4L2 -9L7 -4L12 -9M-13 8L-8 3L-3 8L2 3L7 8L12 3", "M-11 12L0 -12L11 12Z", "M-3 15V-14Q12 -8 -3 6", "M0 -10A10 10 0 1 0 .1 -10M0 -1V1"]
    p.carve("".join(moved(line(signs[(x * 7 + y * y // 46) % 6], 2.6, "#000"), 34 + x * 66, y) for x in range(10) for y in range(110, height - 90, 46)), 1.6)
    p.carve("".join(line(f"M{x * 66 + 1} 84V{height - 96}", 2, "#000") for x in range(11)), 1.2)
    p.form(filled(rect(width - 44, -10, 30, height + 20) + rect(-10, 54, width, 24), LAPIS, "#142878"), "gloss", bevel=3)
    return look.trim(p, rect(width - 14, -10, 14, height + 20) + rect(width - 50, -10, 6, height + 20), bevel=3).render(outline=0, shadow=0)


album.ground("bg_main", river, "night")
album.ground("bg_free", river, "dawn")
remblo.boards(album, "#10206c", "#0c4850", "#1c1428", "#0e1a58")
album.add("extra_reel_back", frames.reel_back, look, 700, 360, 5, "#48147c", density=1)
plain = [tome, anubis, horus, isis]
golden = [(Fig(what, cast="gold"), colour, shape) for what, colour, shape in zip(plain, ("green", "red", "purple", "teal"), ("octagon", "arch", "shield", "square"))]
remblo.symbols(album, plain, golden, bare(ankh, "blue"), setting, labelled(scarab, "WILD", "red"), purple=True)
album.figure("hero", scarab, 250, 220)
album.figure("emblem", Fig(scarab, winged=False), 56, 76)
album.figure("torch", torch, 84, 200)
album.add("door", door, density=1)
album.panel("tablet", 350, 400, "#12248c")
album.word("name", "NISHKEL", 56, arch=6)
album.entrance("86_Nishkel", "Nishkel", scarab, company=[anubis, ankh])
band = Band("D", "sand", "reed", 96)
remblo.sounds(album, band)
album.sounds(["thunder", "land"], band)
