"""Bexalt: noon over a step temple in the jungle. Masks of mosaic, and a sun with a face."""
from band import effect
from studio import *
from synth import crack, drum, glide, rumble, shaker, whoosh

look = Look(("#14907a", "#e8a020"), metal="sandstone", ornament="meander", letters="carved", accent="gold")
album = Album("bexalt", look)
JADE, OCHRE, STONE = "#18a88c", "#f0a028", "#c8a878"


def tesserae(seed=1, step=13, reach=78):
    """The joints of a mosaic: a net of crooked little squares."""
    g = np.random.default_rng(seed)
    n = 2 * reach // step + 1
    at = [[(-reach + i * step + g.uniform(-3.4, 3.4), -reach + j * step + g.uniform(-3.4, 3.4)) for i in range(n)] for j in range(n)]
    rows = "".join("M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in row) for row in at)
    return stroke(rows + "".join("M" + "L".join(f"{at[j][i][0]:.1f} {at[j][i][1]:.1f}" for j in range(n)) for i in range(n)), 1.5)


NET = tesserae()


def face(b, shape, colour):
    """A body of mosaic."""
    b.gloss(shape, colour, bevel=9)
    b.carve(clipped(NET, shape if shape.startswith("<") else path(shape)), 1.3)


def plugs(b, x=50, y=8, colour=JADE):
    """The discs in its ears."""
    b.metal(both(circle(x, y, 13)), bevel=4), b.jewel(both(circle(x, y, 7.5)), colour)


def crown(b, colours, y=-30, length=44, count=7, spread=64, wide=17):
    """Feathers over the brow."""
    for i in range(count):
        turn = (i - (count - 1) / 2) * spread * 2 / (count - 1)
        p = b.sub(0, y, turn=turn)
        p.gloss(moved(leaf(length * (1.12 - abs(turn) / 260), wide), 0, -16), colours[i % len(colours)], puff=.6), p.carve(stroke(f"M0 -20V{-8 - length}", 1.5), 1.2)


def frog(b):
    face(b, both(circle(29, -36, 21)) + even((0, -40), (40, -26), (60, 8), (46, 44), (0, 54)), "#3cc44c")
    b.metal(both(hoop(29, -38, 16, 5))), b.eye(29, -38, 14, "#e83810", pupil=.55)
    b.real("M-48 10Q0 34 48 10Q40 44 0 44Q-40 44 -48 10Z", "#7c1024", puff=.2), b.real("M-18 40Q0 22 18 40Q0 48 -18 40Z", "#ff7c90", puff=.4)
    b.metal(both(circle(9, 2, 3.4))), b.jewel("M0 -34L9 -22L0 -10L-9 -22Z", OCHRE)


def monkey(b):
    b.gloss(both(circle(50, -2, 20)), "#a84c1c"), plugs(b, 51, 0, "#30c8e0")
    face(b, even((0, -56), (32, -48), (48, -16), (42, 28), (24, 54), (0, 58)), "#c8601c")
    b.gloss(even((0, -28), (20, -36), (34, -22), (30, 4), (34, 26), (20, 46), (0, 50)), "#ffd8a0", puff=.4), b.carve(clipped(NET, even((0, -28), (20, -36), (34, -22), (30, 4), (34, 26), (20, 46), (0, 50))), .9)
    b.eye(15, -12, 12, "#401808", pupil=.6), b.bead(5, 10, 2.6), b.smile(20, 40, 18)
    b.gloss("M0 -50Q-16 -58 -12 -72Q-2 -70 0 -62Q2 -70 12 -72Q16 -58 0 -50Z", "#e83828", puff=.7)


def alligator(b):
    face(b, even((0, -44), (34, -40), (44, -14), (30, 8), (32, 40), (22, 60), (0, 64)), "#10a8a0")
    b.bump(both(ellipse(14, 50, 8, 6)), 5, 3), b.paint(both(ellipse(12, 51, 3.4, 2.6)), "#042420")
    b.real(both("".join(moved(leaf(17, 9), 31 + (i == 0) * 2, 10 + i * 13, 1, 158) for i in range(4))), "#fffbe8", puff=.5)
    b.gloss(both(circle(25, -36, 17)), "#10a8a0"), b.metal(both(hoop(25, -37, 14, 4))), b.eye(25, -37, 12.5, "#ffc818", slant=16, slit=True)
    b.gloss("".join(f"M-7 {y + 9}L0 {y - 6}L7 {y + 9}Z" for y in (-34, -16, 2, 20)), OCHRE, lift=1.5)


def leopard(b):
    b.gloss(both(circle(40, -38, 18)), "#f0a418"), b.real(both(circle(40, -37, 9)), "#ff9c8c")
    shape = even((0, -48), (34, -42), (56, -10), (50, 24), (28, 50), (0, 56))
    face(b, shape, "#ffb820")
    for x, y, r in ((14, -36, 6), (34, -26, 6.5), (46, 0, 6), (42, 20, 5), (28, 38, 4.6)):
        b.paint(both(hoop(x, y, r, 3.8)), "#5c2408")
    b.gloss(both(ellipse(13, 26, 16, 13)), "#fff4dc", puff=.6), b.real("M-9 10H9L0 21Z", "#e84868"), b.real(both("M12 34L16 50L21 33Z"), "#ffffff", puff=.3)
    b.eye(23, -8, 13, "#18b070", slant=14, slit=True), b.jewel("M0 -44L8 -32L0 -20L-8 -32Z", "#18c0a0")


def python(b):
    b.gloss(taper([(-30, 48), (-58, 26), (-54, -18), (-26, -34)], [24, 26, 24, 18]), "#8834c0"), b.gloss(taper([(30, 48), (58, 26), (54, -18), (26, -34)], [24, 26, 24, 18]), "#8834c0")
    b.carve(both(scales(taper([(30, 48), (58, 26), (54, -18), (26, -34)], [24, 26, 24, 18]), 9, 1.3)), 1)
    b.mark(both("".join(moved(path("M0 -9L7 0L0 9L-7 0Z"), x, y) for x, y in ((44, -26), (59, 4), (48, 36)))), "#ffc830")
    b.real("M-3 40V60L-14 74L-1 67L12 74L3 60V40Z", "#ff2848", puff=.4)
    face(b, even((0, -52), (26, -44), (40, -14), (30, 22), (18, 46), (0, 50)), "#b048e8")
    b.eye(20, -12, 12, "#ffd818", slant=20, slit=True), b.paint(both(ellipse(8, 26, 2.6, 4)), "#28043c"), b.metal("M0 -46L11 -30L0 -6L-11 -30Z", bevel=4), b.jewel(circle(0, -29, 5), "#30e0c0")


def eagle(b):
    crown(b, ("#2068e8", "#30b8f0", "#ffffff"), -6, 46, 9, 104, 19)
    face(b, even((0, -44), (30, -38), (46, -8), (36, 26), (18, 44), (0, 48)), "#f4f0e4")
    b.gloss(both("M4 -20Q26 -36 46 -18Q30 -22 8 -6Z"), "#2068e8"), b.eye(20, -6, 12, "#f09010", slant=20)
    b.metal("M-15 6Q0 -8 15 6Q16 28 4 46Q0 58 -4 46Q-16 28 -15 6Z", bevel=7), b.carve(stroke("M-13 20Q0 26 13 20", 2), 2), b.paint(both(ellipse(6, 10, 2.6, 1.7)), "#6c3408")


def wizard(b):
    """The shaman who stands for all of them."""
    crown(b, ("#e82848", "#ffc020", "#18b898", "#ff7818", "#2880e8"), -10, 52, 9, 88, 20)
    plugs(b, 43, 10)
    face(b, even((0, -32), (28, -30), (40, 0), (32, 34), (16, 54), (0, 58)), "#d8844c")
    b.metal(even((0, -38), (30, -34), (38, -16), (0, -12)), bevel=5), b.jewel(circle(0, -25, 8) + both(circle(21, -24, 5)), "#18c8a0")
    b.paint(both(rect(10, 15, 24, 4, 2) + rect(12, 22, 20, 4, 2)), "#ffffff"), b.eye(16, 3, 11, "#189878", slant=6), b.real("M0 0Q-10 18 -9 22H9Q10 18 0 0Z", "#c87440", puff=.7), b.smile(32, 32, 13)


def staff(b):
    """The shaman's mask on its pole."""
    b.fur("M-8 40H8L6 196H-6Z", "#9c5c2c", texture="wood_up"), b.metal("".join(rect(-11, y, 22, 8, 3) for y in (86, 130, 174))), b.jewel("".join(circle(0, y, 6) for y in (110, 154)), "#18c8a0")
    for turn, colour in ((150, "#e82848"), (-150, "#18b898"), (125, "#ffc020"), (-125, "#ff7818")):
        b.sub(0, 62, turn=turn).gloss(moved(leaf(46, 16), 0, -8), colour, puff=.6)
    b.draw(wizard)


def sun_face(b, rays=True):
    """It laughs."""
    if rays:
        b.metal(around(0, 0, 8, path("M-13 -46L0 -79L13 -46Z")), "gold", bevel=5), b.gloss(around(0, 0, 8, path("M-8 -44L0 -68L8 -44Z"), 22.5), "#ff6c18", bevel=4)
    b.metal(circle(0, 0, 53), "gold", bevel=7), b.gloss(circle(0, 0, 44), "#ffc428", bevel=10), b.carve(clipped(NET, circle(0, 0, 44)), .9)
    b.tint(both(circle(27, 14, 9)), "#ff4818", 4), b.eye(16, -8, 12, "#d84808", pupil=.5), b.metal("M0 -28L7 10Q0 17 -7 10Z", bevel=3), b.smile(18, 42, 18)


def idol(b, colour=JADE, kind=0, open_=False):
    """A guardian of the temple: 0 a totem of two heads, 1 a crouching jaguar, 2 a feathered king. What it keeps is in its mouth."""
    stone = STONE if kind != 1 else "#b89c88"
    b.fur(rect(-60, 82, 120, 24, 5), darker(stone, .15), bevel=6, texture="stone"), b.carve(stroke("M-48 94H-30V100M-18 94H0V100M12 94H30V100M42 94H52", 2.4), 1.5)
    if kind == 0:
        b.fur(rect(-46, 26, 92, 58, 10), stone, bevel=9, texture="stone"), b.jewel(both(rect(14, 40, 18, 12, 4)), colour), b.real(rect(-28, 60, 56, 13, 5), "#2c1c14", puff=.1)
        b.real("".join(rect(x, 60, 8, 7, 1.5) for x in (-24, -13, -2, 9, 19)), "#fff4dc", puff=.3)
        b.fur(both("M44 -40L82 -62V-20L44 0Z"), darker(stone, .1), bevel=6, texture="stone"), b.carve(both(stroke("M50 -30L76 -46M50 -18L76 -34", 2.6)), 1.6)
    elif kind == 1:
        b.fur(both("M26 84V30Q40 10 58 32L64 84Z"), stone, bevel=8, texture="stone"), b.carve(both(stroke("M40 84V70M52 84V70", 3)), 2), b.fur(both(circle(42, -70, 20)), stone, bevel=7, texture="stone"), b.jewel(both(circle(42, -70, 9)), colour)
        b.fur(rect(-30, 20, 60, 64, 12), stone, bevel=8, texture="stone"), b.metal(stroke("M-30 34Q0 54 30 34", 7)), b.jewel(circle(0, 46, 10), colour)
    else:
        crown(b, (colour, OCHRE, "#e84028"), -40, 62, 9, 84, 22)
        b.fur(both("M30 84V28Q54 20 60 44V84Z") + rect(-34, 20, 68, 64, 8), stone, bevel=8, texture="stone"), b.metal(both(rect(38, 56, 24, 8, 3)) + "<g>" + around(0, 46, 8, path("M-5 -14L0 -25L5 -14Z")) + "</g>" + circle(0, 46, 14)), b.jewel(circle(0, 46, 8), colour)
    head = "M-50 -66Q-50 -84 -32 -84H32Q50 -84 50 -66V10Q50 28 32 28H-32Q-50 28 -50 10Z"
    b.fur(head, lighter(stone, .1), bevel=11, texture="stone")
    b.metal(rect(-46, -78, 92, 14, 5), bevel=4), b.jewel("".join(circle(x, -71, 4.6) for x in (-30, -10, 10, 30)), colour)
    b.real(both(circle(23, -42, 15)), "#20120c", puff=.1), b.jewel(both(circle(23, -42, 11.5)), colour), b.metal(both(hoop(23, -42, 15, 4))), b.paint(both(circle(23, -42, 4)), "#0c1c18"), b.shine(both(circle(20, -46, 2.6)), .9)
    b.fur("M0 -44L10 -20H-10Z", lighter(stone, .2), puff=.7)
    if open_:
        b.real("M-36 -14H36V12Q36 24 24 24H-24Q-36 24 -36 12Z", "#180a0a", puff=.1), b.paint(ellipse(0, 10, 26, 11), "#ff9c20", "light"), b.paint(ellipse(0, 12, 16, 6), "#fff0a0", "light")
        b.real("M-32 -14h12l-6 13ZM32 -14h-12l6 13Z", "#fff4dc", puff=.4)
    else:
        b.real(rect(-36, -10, 72, 24, 7), "#2c1c14", puff=.1), b.real("".join(rect(x, -9, 13, 21, 3) for x in (-34, -20, -6.5, 7, 21)), "#fff4dc", puff=.35)


def pyramid(b):
    """Nine steps, stairs in the middle, and a small house on top."""
    for i in range(7):
        w, y = 178 - i * 21, 90 - i * 22
        b.fur(f"M{-w} {y}L{-w + 9} {y - 22}H{w - 9}L{w} {y}Z", lighter(STONE, .06 * (i % 2)), bevel=3, texture="stone", line=.5), b.mark(rect(-w + 8, y - 8, 2 * w - 16, 4), (JADE, OCHRE, "#d8482c")[i % 3])
    b.fur("M-36 90L-17 -64H17L36 90Z", lighter(STONE, .22), bevel=3, texture="stone", line=.5), b.carve(stroke("".join(f"M{-34 + i} {86 - i * 8}H{34 - i}" for i in range(18)), 2.4), 2)
    b.fur(rect(-36, -98, 72, 34, 2) + rect(-42, -108, 84, 12, 2), lighter(STONE, .1), bevel=3, texture="stone"), b.real("M-10 -64V-84Q0 -92 10 -84V-64Z", "#28140c", puff=.1)
    b.metal(circle(0, -120, 13), bevel=4), b.metal(around(0, -120, 10, path("M-3.4 -13L0 -24L3.4 -13Z")), lift=0)


def torch(b):
    b.real("M-22 -26Q-34 -60 -6 -92Q-4 -74 8 -70Q12 -82 8 -92Q36 -62 22 -26Z", "#fff090", "#ff6010", material="light", puff=.5)
    b.metal("M-26 -30H26L18 -8H-18Z", bevel=5), b.fur("M-12 -8H12L8 96H-8Z", "#8c5428", texture="wood_up"), b.metal(rect(-14, 6, 28, 8, 3) + rect(-13, 40, 26, 8, 3))


def jungle(sunset=False):
    def paint(g):
        g.sky(430, .3, sun=(720, 150 if sunset else 70)).rays(720, 130, 900, "#fff0b0", .3 if not sunset else .5, 30)
        g.range("woods", 420, 90, "#3c9c6c", .55).put(pyramid, 1165, 440, 240, .32).range("woods", 462, 60, "#2c8c48", .25).put(pyramid, 270, 520, 390, .1).plain(486, "#c8a45c", .1, 10)
        g.put("palm", 1010, 520, 250, .15).put(Fig("palm", flip=True), 1290, 560, 360, .04).put("palm", 62, 590, 400, .03).put("fern", 450, 560, 100, .1).pair(Fig(torch), 418, 600, 170, glows="#ff9020" if sunset else None)
        return g.foliage("#2c9444", 130, .04).pair("fern", 120, 650, 210).grass(650, "#3c9438", 46).specks(50, "#ffe890", size=(1, 3))
    return paint


def chamber(colour, light, treasure=False):
    """Inside: blocks of stone, pillars with bands of colour, and a doorway in the middle."""
    def paint(g):
        g.fill(darker(colour, .45), colour, darker(colour, .35))
        wall, chance = g.canvas(), np.random.default_rng(4)
        blocks = "".join(rect(x + (j % 2) * 60 - 60, j * 62 - 20, 117, 59, 5, lighter(colour, chance.uniform(0, .14)) if chance.random() < .6 else darker(colour, chance.uniform(0, .16))) for j in range(9) for x in range(0, 1560, 120))
        wall.form(blocks, "matt", bevel=5, lift=0, texture="stone", spread=3)
        wall.form(rect(540, 66, 360, 430, 10, "#fff").replace("#fff", lighter(colour, .3)), "matt", bevel=12, texture="stone", spread=8), wall.form(rect(580, 110, 280, 386, 6, "#1c100c"), "matt", bevel=4, lift=0)
        wall.form("".join(rect(548 + i * 44.6, 78, 34, 22, 4, (JADE, OCHRE, "#d8482c")[i % 3]) for i in range(8)), "gloss", bevel=4, spread=2)
        g.layer(wall, .05)
        g.glow(720, 330, 300, light, .9).plain(492, mix(colour, "#c8a878", .4), 0, 2)
        pillar = g.canvas()
        for x in (60, 360, 1080, 1380):
            pillar.form(rect(x - 40, -20, 80, 540, 6, lighter(colour, .2)), "matt", bevel=14, texture="stone", spread=10), pillar.form("".join(rect(x - 44, y, 88, 18, 5, c) for y, c in ((60, JADE), (84, OCHRE), (440, OCHRE), (464, JADE))), "gloss", bevel=5, spread=2)
        g.layer(pillar)
        for x in (210, 1230):
            g.put(torch, x, 330, 190, glows="#ff9c30").glow(x, 180, 330, "#ffa040", .55)
        if treasure:
            g.pair("hoard", 190, 640, 170).pair("hoard", 420, 660, 110).specks(70, "#ffe890", size=(1, 3))
        return g.shade(sides=.25, bottom=.15)
    return paint


PLACES = [(88, -150), (176, 0), (88, 150), (-88, 150), (-176, 0), (-88, -150), (0, 0)]


def rounded(points, r):
    """The polygon's path with round corners."""
    parts = []
    for i, (x, y) in enumerate(points):
        (ax, ay), (bx, by) = points[i - 1], points[(i + 1) % len(points)]
        da, db = np.hypot(ax - x, ay - y), np.hypot(bx - x, by - y)
        parts.append(f"{'L' if i else 'M'}{x + (ax - x) * r / da:.1f} {y + (ay - y) * r / da:.1f}Q{x:.1f} {y:.1f} {x + (bx - x) * r / db:.1f} {y + (by - y) * r / db:.1f}")
    return "".join(parts) + "Z"


def board():
    """The calendar stone, with seven round holes for the wheels."""
    w, h = 560, 494
    p, cx, cy = Picture(w, h, 1.5, 1), w / 2, h / 2
    rim = lambda reach: rounded([polar(reach, turn, cx, cy) for turn in range(30, 390, 60)], 52)
    holes = "".join(f"M{cx + x - 70} {cy + y}a70 70 0 1 0 140 0a70 70 0 1 0 -140 0Z" for x, y in PLACES)
    p.form(path(rim(283) + holes, "#d0a058", **{"fill-rule": "evenodd"}), "matt", bevel=13, texture="stone", spread=6)
    p.carve(path(rim(270), "none", stroke="#000", **{"stroke-width": 3}), 2)
    corners = [(88, -150), (176, 0), (88, 150), (-88, 150), (-176, 0), (-88, -150)]
    for i, (x, y) in enumerate(corners):
        nx, ny = corners[(i + 1) % 6]
        mx, my = (x + nx) / 2, (y + ny) / 2
        far = np.hypot(mx, my)
        turn = np.degrees(np.arctan2(mx, -my))
        ox, oy = cx + mx * (1 + 62 / far), cy + my * (1 + 62 / far)
        p.form(moved(path("M-34 14L-17 -14H17L34 14Z", JADE), ox, oy, 1, turn), "gloss", bevel=6, spread=2, line=.8), p.form(moved(circle(0, 3, 7, "#ffcc40"), ox, oy, 1, turn), "gold", puff=.8, spread=1)
        tx, ty = cx + (x + nx) / 3, cy + (y + ny) / 3
        p.form(moved(path("M0 -13L12 9H-12Z", (OCHRE, "#e0502c")[i % 2]), tx, ty, 1, turn + (180 if i % 2 else 0)), "gem", bevel=4, spread=1, line=.8)
    p.form("".join(hoop(cx + x, cy + y, 73, 9, "#fff") for x, y in PLACES), "gold", puff=.8, spread=3, line=.6)
    return p.render(outline=1.4, shadow=.8)


def board_back():
    """The dark behind the wheels."""
    p = Picture(560, 494, 1, 1)
    for i, (x, y) in enumerate(PLACES):
        p.flat(filled(circle(280 + x, 247 + y, 74), "#0c5c58" if i < 6 else "#b85c10", (.7, "#083c40" if i < 6 else "#7c3008"), "#04201c" if i < 6 else "#3c1404", radial=(.5, .5, .6)))
    return p


def sun_rays():
    """The wheel of flames behind the board."""
    p, r = Picture(690, 690, 1, 1), 345
    p.form(around(r, r, 24, path("M-27 -250L0 -338L27 -250Z", "#ffb828")), "gold", bevel=9, spread=3), p.form(around(r, r, 24, path("M-15 -250L0 -306L15 -250Z", "#ff6418"), 7.5), "gloss", bevel=6, spread=2)
    return p.render(outline=1.2)


def slab():
    """What brings the three wheels: windows for 150 x 150 each."""
    p = Picture(600, 236, 1.5, 1)
    holes = "".join(f"M{300 + x - 70} 118a70 70 0 1 0 140 0a70 70 0 1 0 -140 0Z" for x in (-176, 0, 176))
    p.form(path("M30 12H570L590 40V196L570 224H30L10 196V40Z" + holes, "#d8a858", **{"fill-rule": "evenodd"}), "matt", bevel=12, texture="stone", spread=6)
    p.form("".join(hoop(300 + x, 118, 73, 9, "#fff") for x in (-176, 0, 176)), "gold", puff=.8, spread=3, line=.6)
    p.form("".join(moved(path("M0 -15L13 0L0 15L-13 0Z", JADE), x, y) for x in (212, 388) for y in (32, 204)) + "".join(moved(path("M0 -15L13 0L0 15L-13 0Z", "#e0502c"), x, 118) for x in (26, 574)), "gem", bevel=4, line=.8)
    return p.render(outline=1.4, shadow=.8)


def door(lower=False):
    """One of two, which close from above and below on the face of a great sun."""
    w, h = 1440, 350
    x, y = w / 2, 0 if lower else h
    p = Picture(w, h, 1, 1)
    p.form(rect(-20, -20, w + 40, h + 40, 0, "#6a5034"), "matt", bevel=4)  # joints
    p.form("".join(rect(i - (j % 2) * 80, j * 100 - 25, 157, 97, 8, lighter(STONE, .06 * ((i // 160 + j) % 3))) for j in range(4) for i in range(0, 1600, 160)), "matt", bevel=8, texture="stone", spread=3)
    p.form(around(x, y, 16, path("M-34 -196L0 -318L34 -196Z", "#e8a030")), "matt", bevel=12, texture="stone", spread=8), p.form(hoop(x, y, 186, 26, JADE), "gloss", puff=.6, spread=5)
    p.form(circle(x, y, 164, "#f0b038"), "matt", bevel=22, texture="stone", spread=6)
    if lower:
        p.form(path(f"M{x - 92} 50Q{x - 60} 92 {x} 96Q{x + 60} 92 {x + 92} 50Q{x + 50} 66 {x} 66Q{x - 50} 66 {x - 92} 50Z", "#8c3410"), "matt", bevel=6)
    else:
        p.form("".join(circle(x + side * 62, y - 54, 30, "#fff4d0") for side in (-1, 1)), "gloss", bevel=8), p.form("".join(circle(x + side * 60, y - 52, 15, "#7c2c08") for side in (-1, 1)), "gem", puff=.8)
    p.form("".join(rect(31 + i * 82, h - 74 if lower else 28, 46, 46, 8, (JADE, OCHRE, "#d8482c")[i % 3]) for i in range(17)), "gloss", bevel=8, spread=4)
    return p.render(outline=0, shadow=0)


def gate():
    """Fills the doorway of a chamber."""
    p = Picture(284, 390, 1, 1)
    p.form(rect(2, 2, 280, 386, 6, "#b8925c"), "matt", bevel=10, texture="stone"), p.form(around(142, 170, 12, path("M-15 -72L0 -116L15 -72Z", OCHRE)), "gloss", bevel=6, spread=3)
    p.form(circle(142, 170, 66, "#e8b050"), "matt", bevel=12, texture="stone"), p.form(circle(142, 170, 22, JADE), "gem", puff=.8, line=1)
    p.form("".join(rect(18 + i * 42, 330, 34, 34, 6, (JADE, OCHRE, "#d8482c")[i % 3]) for i in range(6)), "gloss", bevel=6)
    return p.render(outline=0, shadow=0)


def ruby(b):
    b.draw("gem", colour="#f01848")


def sun_key(b):
    b.draw("key"), b.draw(Fig(sun_face, rays=False), -24, -28, .42)


def lines():
    """The nine lines, for the page of rules."""
    p = Picture(960, 108, 1.5, 1)
    ends = ((4, 1), (5, 2), (3, 0), (4, 5), (5, 0), (0, 1), (1, 2), (2, 3), (3, 4))
    for i, (a, b) in enumerate(ends):
        at = [(54 + i * 106.5 + x * .2, 54 + y * .2) for x, y in PLACES]
        p.form("".join(circle(x, y, 13.5, "#1c6c64") for x, y in at), "matt", bevel=3, spread=1)
        p.form(line(f"M{at[a][0]} {at[a][1]}L{at[6][0]} {at[6][1]}L{at[b][0]} {at[b][1]}", 7, OCHRE), "gloss", puff=.7, spread=1), p.form("".join(circle(*at[n], 11, "#ffd040") for n in (a, 6, b)), "gloss", puff=.8, spread=1)
    return p.render(outline=1, shadow=.3)


album.ground("bg_main", jungle(), "noon", tint=.08)
album.ground("bg_free", jungle(True), "sunset", tint=.2)
for floor, (stone, light) in enumerate((("#3c7c70", "#50ffc8"), ("#a06038", "#ffb040"), ("#b88a34", "#fff0a0"))):
    album.ground(f"bg_temple_{floor + 1}", chamber(stone, light, floor == 2), "noon", tint=0, seed=floor + 2)
album.cell = (134, 134)
album.symbols([frog, monkey, alligator, leopard, python, eagle, labelled(wizard, "WILD", "red"), bare(sun_face, "orange")])
album.symbols({"called_0": labelled(Fig(idol, open_=True), "BONUS", "green"), "called_1": labelled(sun_face, "FREE", "red")})
album.add("board", board, density=1.5), album.add("board_back", board_back, density=1), album.add("sun_rays", sun_rays, density=1), album.add("slab", slab, density=1.5)
album.add("lines", lines), album.add("door_up", door, density=1), album.add("door_down", door, True, density=1), album.add("gate", gate, density=1)
for kind, colour in enumerate(("#20e0b0", "#ff4830", "#40a8ff")):
    for open_ in (False, True) if kind else (False,):  # totems break
        album.figure(f"idol_{kind + 1}{'_open' if open_ else ''}", Fig(idol, colour=colour, kind=kind, open_=open_), 200, 230)
album.figure("sun", sun_face, 190), album.figure("hero", staff, 170, 290), album.figure("totem", Fig(idol, colour="#20e0b0", kind=2), 150, 210)
album.figure("ruby", ruby, 76), album.figure("key", sun_key, 110), album.figure("gold", "hoard", 560, 260)
album.plate("plate"), album.panel("sheet", 1120, 556)
album.word("name", "Bexalt", 62, arch=5), album.word("word_free", "FREE GAMES", 84), album.word("word_temple", "SUN TEMPLE", 84), album.word("word_pick", "OPEN A GUARDIAN", 38)
album.entrance("16_Bexalt", "Bexalt", sun_face, company=[Fig(leopard), Fig(frog)])
band = Band("D", "minor", "flute", 108)
album.sounds("slot", band, without=("spin", "count", "count_end", "scatter_1", "scatter_2", "scatter_3", "feature_start"))
album.sounds(["button", "pick", "reveal", "collect", "fly", "land", "lose", "gong"], band)
for floor in range(3):
    album.sound(f"music_temple_{floor + 1}", lambda floor=floor: band.varied(bpm=96 + 10 * floor, key=band.key - 5 + 2 * floor, lead=("marimba", "pan", "bell")[floor], seed=band.seed + 20 + floor, tune=None).song(8), stereo=True)
for high in range(3):
    album.sound(f"wheels_{high + 1}", lambda high=high: effect(.8, (rumble(.7, 500 + 120 * high), 0, .5), *[(drum(120 + 18 * high, .1, 1), i * .085, .35) for i in range(8)], level=-21))
album.sound("quake", lambda: effect(2.4, (rumble(2.3, 190), 0, 1), *[(crack(.15, 700), i * .28 + i % 3 * .06, .3) for i in range(8)], level=-16))
album.sound("doors", lambda: effect(1.7, (rumble(1.2, 330), 0, .8), (drum(44, .7), 1.02, 1), (crack(.2, 600), 1.02, .5), level=-15))
growl = lambda p: np.sin(p) + .6 * np.sin(2 * p) + .4 * np.sin(3.01 * p) * (1 + np.sin(p * .11))
album.sound("frog", lambda: effect(.7, *[(glide(210, 130, .12, growl), at, .3) for at in (0, .06, .3, .36)], level=-19))
album.sound("monkey", lambda: effect(.9, *[(glide(420 + 60 * i, 760 + 70 * i, .11), i * .17, .3) for i in range(5)], level=-20))
album.sound("alligator", lambda: effect(1, (glide(74, 52, .9, growl), 0, .4), (rumble(.8, 260), 0, .6), (crack(.1, 900), .86, .5), level=-18))
album.sound("leopard", lambda: effect(1.1, (glide(190, 82, .9, growl), 0, .35), (whoosh(.8, 1800, 600, .3), 0, .4), level=-18))
album.sound("python", lambda: effect(1.2, (whoosh(1.1, 6500, 8200, .4), 0, .7), *[(shaker(.06), .1 + i * .05, .25) for i in range(16)], level=-21))
album.sound("eagle", lambda: effect(1.1, (glide(2100, 1250, .8, growl), 0, .05), (glide(2140, 1290, .8), 0, .12), (whoosh(.9, 900, 2600, .6), 0, .25), level=-21))
album.sound("says_free", band.call, "free games"), album.sound("says_temple", band.call, "the sun temple")
album.sound("glow", lambda: band.jingle((0, 2), .12, "marimba", level=-27))
