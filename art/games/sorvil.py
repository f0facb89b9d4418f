"""Sorvil: a wood of glowing mushrooms at night. Its queen is a moth, and its archers shoot foxfire."""
from studio import *
from symbols import Symbol, draw_letter

look = Look(("#12303a", "#c86af0"), metal="vine", ornament="leaves", letters="carved", accent="silver")
album = Album("sorvil", look)
VELVET, FOXFIRE, PALE, LEAF = ("#b45cf0", "#4c1890"), ("#fff08a", "#ff8a1c"), ("#fdf4ff", "#c8a4e4"), "#58c060"


# --- the moth queen

def wing(b, folded=False):
    """The right one, from its root at (0, 0)."""
    b.fur("M2 4Q30 14 46 44Q44 72 22 70Q2 44 0 14Z", "#f084d8", "#8c1c9c", puff=.35, line=.9)
    b.fur("M0 6Q10 -46 66 -62Q92 -60 88 -34Q80 10 40 24Q14 26 0 10Z", *VELVET, puff=.35, line=.9)
    b.mark("".join(stroke(f"M4 6Q{x * .5} {y * .2} {x} {y}", 1.6) for x, y in ((70, -48), (80, -22), (58, 10))), "#7c34c8", depth=.5)
    b.paint(circle(58, -28, 16), "#ffe070"), b.paint(circle(58, -28, 11), "#18b0b8"), b.paint(circle(58, -28, 5.5), "#1c0838"), b.shine(circle(54, -33, 2.6), .9)
    b.paint("".join(circle(x, y, 2.8) for x, y in ((80, -50), (86, -36), (82, -20), (72, -6), (34, 58), (40, 48))), "#fff4ff"), b.paint(circle(26, 46, 6), "#ffe070")


def wings(b):
    for flip in (False, True):
        wing(b.sub(6 if not flip else -6, 6, flip=flip))


def moth(b, crowned=True):
    """Her face: a ruff of down, feathered feelers, eyes like the night."""
    for flip in (False, True):
        feeler = b.sub(flip=flip)
        feeler.fur("".join(moved(leaf(17 - i * 1.5, 4.4), 9 + i * 5.4, -34 - i * 7 + i * i * .35, 1, t + i * 6) for i in range(7) for t in (20, 118)), "#7cf4e4", "#1c98a0", puff=.4, line=.5)
        feeler.real(taper([(7, -24), (22, -54), (46, -70)], [5, 4, 2]), "#0c5c68", line=.4)
    b.fur("".join(moved(leaf(33, 19), *polar(24, t, 0, 10), 1, t + 90) for t in range(-4, 190, 24)), *PALE, puff=.5, line=.6)
    b.fur(even((0, -36), (26, -30), (38, -6), (32, 18), (14, 32), (0, 34)), *PALE, puff=.6, line=.8)
    b.eye(17, -4, 13, "#7c20c8", slant=-8, pupil=.8), b.tint(both(ellipse(26, 13, 7, 4.5)), "#ff70b0", 2.5), b.smile(15, 14)
    b.real(both(stroke("M27 -13L35 -19M29 -8L38 -11", 2.2)), "#2c0c50", line=.3)
    if crowned:
        b.metal("M-22 -31L-26 -52L-12 -43L0 -60L12 -43L26 -52L22 -31Q0 -39 -22 -31Z", "gold", puff=.5), b.jewel(circle(0, -42, 5), "#20d0d0"), b.jewel(both(circle(14, -37, 2.8)), "#f040a0")


def queen(b):
    wings(b.sub(0, 6, 1.02)), moth(b.sub(0, -4, .86))


def queen_body(b):
    b.fur(even((0, 20), (18, 26), (20, 50), (10, 80), (0, 88)), *VELVET, puff=.7), b.paint("".join(stroke(f"M{-17 + i * 2} {44 + i * 13}Q0 {50 + i * 13} {17 - i * 2} {44 + i * 13}", 4.5) for i in range(3)), "#ffe070")
    moth(b.sub(0, -4, .9))


# --- her archers, three beetles

def beetle(b, shell, face, eyes):
    b.fur(even((0, -44), (34, -38), (54, -6), (48, 28), (24, 48), (0, 50)), *shell, material="gloss", puff=.75, line=.9)
    b.fur(even((0, -16), (28, -14), (36, 8), (28, 30), (0, 38)), *face, puff=.55, line=.7)
    b.eye(15, 4, 11.5, eyes, pupil=.72), b.smile(20, 15), b.tint(both(ellipse(26, 19, 6, 4)), "#ff6a60", 2.4)


def feelers(b, colour, tip):
    b.real(both(taper([(10, -38), (18, -58), (36, -64)], [5, 4, 3])), colour, line=.5), b.gloss(both(circle(38, -64, 7)), tip, puff=.9)


def red(b):
    feelers(b, "#2c1018", "#ffd030"), beetle(b, ("#ff4a3c", "#a80820"), ("#4c2430", "#241018"), "#e06a10")
    b.mark(both(circle(22, -29, 7) + circle(42, -6, 6) + circle(42, 18, 4.5)) + stroke("M0 -44V-17", 3), "#30101c")
    b.fur("M-22 -32Q-6 -58 30 -50Q18 -46 20 -34Q0 -44 -22 -32Z", LEAF, "#1c7038", puff=.5), b.fur(moved(leaf(32, 11), 14, -44, 1, 28), "#fff4e0", "#e0a860", puff=.4)


def green(b):
    b.fur(both(moved(leaf(50, 25), 30, -24, 1, 48)), "#b8f060", "#3c9c28", puff=.4), b.carve(both(stroke("M34 -28L58 -52", 2)), 1)
    beetle(b, ("#5cd850", "#106c38"), ("#dcf8a0", "#8cc858"), "#187838")
    b.fur("".join(moved(leaf(20, 13), -2, -36, 1, t) for t in range(0, 360, 60)), "#ffffff", "#ffc8f0", puff=.5), b.gloss(circle(-2, -36, 7), "#ffc020", puff=.9)


def purple(b):
    b.gloss("M-9 -30Q-12 -56 4 -76Q16 -72 12 -58Q22 -66 28 -58Q14 -46 10 -30Z", "#8c58f8", "#3c1490", puff=.8, line=.9)
    beetle(b, ("#9c5cff", "#38108c"), ("#e0d0ff", "#a080e0"), "#3040d0")
    b.mark(both(star(40, -12, 7, 3) + star(24, -28, 5, 2.2) + star(45, 14, 4.5, 2)), "#ffe878"), b.metal(both(circle(46, 2, 4)))


def moon_moth(b):
    """Wild: wings of light round a moonstone."""
    wings(b.sub(0, 2, .98)), b.metal(circle(0, 2, 25), "silver"), b.jewel(circle(0, 2, 19), "#50f0e8", puff=.9), b.shine(star(-4, -3, 12, 2.6, 4), .9)


def arrow(b):
    """It points to the right."""
    b.real(stroke("M-78 0H60", 6), "#a8703c", puff=.9), b.fur("M-62 0L-78 -15H-98L-84 0L-98 15H-78Z", "#c86af0", "#6a1cb0", puff=.5), b.carve(stroke("M-92 0H-64", 2), 1)
    b.gloss("M98 0L54 -19L63 0L54 19Z", *FOXFIRE, puff=.6, line=.9), b.shine(stroke("M64 -6L88 -1", 3), .7)


def vine_bow(b):
    b = b.sub(turn=-42)
    b.real(stroke("M6 -64L-22 0L6 64", 2.2), "#fffce0", line=.4), b.gloss(taper([(4, -70), (26, -44), (34, 0), (26, 44), (4, 70)], [5, 10, 12, 10, 5]), "#58c060", "#186840", puff=.8)
    b.fur(moved(leaf(26, 14), 24, -46, 1, 30) + moved(leaf(26, 14), 24, 46, 1, 60) + moved(leaf(20, 11), 34, -16, 1, 70), "#a8f070", "#48a838", puff=.4), arrow(b.sub(16, 0, .68))


# --- what lies round a symbol

def leafy(look, w, h, t):
    """A card's letter with a sprig on its shoulder, where no letter has anything to tell it by."""
    p = Picture(w, h)
    b = Pen(p, w * (.14 if t == "10" else .26), h * .2)
    b.fur("".join(moved(leaf(size, size * .44), 0, 0, 1, turn) for size, turn in ((40, 62), (36, 128), (27, 8), (25, 182))), "#8ce86c", "#288c48", puff=.45)
    b.carve("".join(moved(stroke(f"M0 -7V{-size * .8}", 1.5), 0, 0, 1, turn) for size, turn in ((40, 62), (36, 128))), 1), b.gloss(circle(0, 0, 7.5), "#ff5aa8", puff=.9)
    return stack(draw_letter(look, w, h, t, None), p.render(outline=1.4, shadow=.5))


def flame_frame(w, h):
    """Foxfire all round a cell."""
    p = Picture(w, h, 1.5, 2)
    tongues = []
    for x0, y0, x1, y1, turn in ((10, 14, w - 10, 14, 0), (w - 10, h - 12, 10, h - 12, 180), (12, h - 14, 12, 14, -90), (w - 12, 14, w - 12, h - 14, 90)):
        n = round((abs(x1 - x0) + abs(y1 - y0)) / 13)
        tongues += [moved(path("M-8 6Q-9 -4 0 -15Q-1 -7 6 -9Q9 0 8 6Z"), x0 + (x1 - x0) * i / n, y0 + (y1 - y0) * i / n, (.62, .8, .7)[i % 3], turn + (-12, 9, 2)[i % 3]) for i in range(n + 1)]
    shape = "".join(tongues)
    p.flat(blurred(edge(11, 11, w - 22, h - 22, 14, 16, "#ff5a10", opacity=.7), 5))
    p.flat(shape.replace("{fill}", "#ff6a18")), p.flat(edge(12, 12, w - 24, h - 24, 13, 6, "#ffb028")), p.flat(edge(12, 12, w - 24, h - 24, 13, 2.4, "#fff8c0"))
    return p


def halves(w, h):
    """The ground of a cell that an arrow has split."""
    p = Picture(w, h, 1.5, 1)
    p.form(rect(5, 5, w - 10, h - 10, 13, "#2c1a60"), "soft", bevel=3)
    p.decal(clipped(f'<path d="M0 {h}L{w} 0V{h}Z" fill="#0c6870"/>', rect(8, 8, w - 16, h - 16, 11)))
    return p


def wood(g, moon="#8fdcf0", cap="#c86af0", other="#28d8c8"):
    """Old trunks, and mushrooms as tall as trees, each a lamp."""
    shroom = lambda colour: Fig("mushroom", colour=colour)
    g.fill(darker(g.look.first, .35), mix(g.look.first, moon, .45), darker(g.look.first, .2)).glow(720, 190, 420, moon, .55).glow(720, 150, 62, "#ffffff", .9).trunks("#28485c", 26, 16, .6)
    for x, y, h, c in ((330, 500, 150, other), (1090, 505, 130, cap), (560, 500, 84, cap), (905, 498, 96, other)):
        g.put(shroom(c), x, y, h, .45, glows=c)
    g.mist(500, 70, .5).plain(500, "#1c5450", .35, 10).trunks("#1c2c48", 8, 44, .28)
    for x, y, h, c in ((118, 606, 300, cap), (1322, 612, 270, other), (236, 622, 120, other), (1216, 626, 140, cap)):
        g.put(shroom(c), x, y, h, .08, glows=c)
    return g.plain(600, "#123c3c", .05, 8).foliage("#1c5848", 90, .1).grass(645, "#1c6450", 50).specks(70, moon)


album.ground("bg_main", wood, "night")
album.ground("bg_free", lambda g: wood(g, "#ffb0e0", "#ff7a50", "#ffd048"), "dusk")
album.reels(5, 3, cell=(150, 140), back="#14384a", light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#48205c", density=1)
album.symbols([Symbol(leafy, t) for t in ("9", "10", "J", "Q", "K", "A")] + [tile(purple, "purple", "hexagon"), tile(green, "green", "flower"), tile(queen, "gold", "arch"), tile(red, "red", "shield")])
album.symbols({"sym_20": labelled(moon_moth, "WILD", "teal"), "sym_21": labelled(vine_bow, "SCATTER", "purple")})
album.add("flames", flame_frame, 150, 140)
album.add("split", halves, 150, 140)
album.figure("arrow", arrow, 210, 50)
album.figure("wing", wing, 150, 190)
album.figure("queen", queen_body, 130, 190)
for archer in (green, purple, red):
    album.figure(archer.__name__, archer, 180)
album.word("name", "Sorvil", 50, "purple", arch=4)
album.word("word_free", "FREE GAMES", 78, "purple")
album.word("word_won", "YOU HAVE WON", 52, "teal")
album.plate("plate")
album.panel("board", 660, 400)
album.panel("sheet", 1120, 556)
album.entrance("64_Sorv", "Sorvil", queen, company=[red, green])
band = Band("E", "dusk", "strings", 84)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["music_calm", "fly", "change", "collect", "alarm", "pick"], band)
