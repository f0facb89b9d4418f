"""Harrowind: a feast kitchen on a winter eve, all gingerbread and icing, and the oven that smiles at its guests."""
from band import block, effect, whoosh
from studio import *

look = Look(("#14583a", "#f04a3a"), metal="gingerbread", ornament="scroll", letters="round", accent="pearl")
album = Album("harrowind", look)
GREEN, RED, ICING, CRUST = "#14583a", "#f04a3a", "#fff8ee", "#b46a2c"


# --- the hero: a round oven whose door is its mouth

def fire(b, y=30, wide=34):
    for x, h in ((-.62, .7), (.62, .74), (-.2, 1), (.28, .92)):
        b.paint(moved(leaf(30 * h, 24), x * wide, y), "#ff8a18", "light")
    for x, h in ((-.4, .6), (.06, .72), (.46, .6)):
        b.paint(moved(leaf(24 * h, 15), x * wide, y), "#ffe878", "light")


def oven_body(b, hat=True):
    b.metal(both(taper([(34, 52), (40, 66)], [14, 10]) + ellipse(41, 68, 12, 6)), "rose")
    b.metal(rect(24, -84, 16, 30, 4) + ellipse(32, -85, 13, 6), "rose")
    b.gloss(even((0, -58), (42, -54), (58, -30), (60, 14), (54, 46), (36, 58), (0, 60)), "#ff7058", "#b81824", puff=.5, line=.9)
    b.metal(both(stroke("M6 -54Q40 -52 53 -28", 4)) + stroke("M-56 47Q0 66 56 47", 5), "pearl", line=.4)
    b.tint(both(ellipse(44, -4, 10, 7)), "#ffb0a0", 3)
    b.eye(21, -26, 13, "#3a7c28", pupil=.62)
    b.paint(both(stroke("M9 -44Q20 -51 32 -45", 3.4)), "#7c0c18")
    if hat:
        b.real("M-32 -56Q-36 -70 -26 -74Q-28 -98 -8 -94Q4 -108 18 -94Q36 -98 30 -76Q38 -70 32 -56Q0 -64 -32 -56Z", "#ffffff", "#d8d4e4", material="soft", puff=.6)
        b.real("M-32 -56Q0 -66 32 -56L30 -47Q0 -56 -30 -47Z", RED, puff=.4)


def oven(b, laughs=True):
    """laughs: the door is open, and the fire shows; else it is a shut smile of glass."""
    oven_body(b)
    mouth = "M-42 -4Q0 8 42 -4Q44 34 22 44Q0 50 -22 44Q-44 34 -42 -4Z"
    b.metal(mouth, "rose", bevel=4)
    inside = path(mouth, transform="translate(0 2.5) scale(.84)")
    b.real(inside, "#5c1004", "#1c0402", material="matt", puff=.1, lift=0)
    if laughs:
        b.paint(clipped(ellipse(0, 44, 40, 26, "#ff6a10"), inside), "#ff6a10", "light"), fire(b, 42, 26)
        b.real(both("M4 2Q16 1 28 0L25 9Q14 12 5 11Z"), ICING, puff=.5, line=.4)
    else:
        b.paint(clipped(ellipse(0, 40, 38, 22), inside), "#ff6a10", "light"), b.paint(clipped(ellipse(0, 43, 24, 12), inside), "#ffc850", "light")
        b.metal(clipped(stroke("M-44 8H44M-44 19H44M-44 30H44", 3), inside), "silver", line=.3)
        b.shine(clipped(moved(rect(-7, -44, 14, 100), -14, 18, 1, 26) + moved(rect(-2.5, -44, 5, 100), 3, 18, 1, 26), inside), .42)
        b.metal(stroke("M-24 -1Q0 4 24 -1", 6), "silver")


# --- the reels

def scarfed(head, colour, **choices):
    def draw(b):
        b.real("M18 44Q34 50 40 68L24 72Q14 60 10 48Z", colour, material="soft", texture="cloth")
        b.draw(head, 0, -6, .95, **choices)
        b.real(even((0, 42), (26, 38), (38, 44), (32, 56), (0, 62)), lighter(colour, .2), colour, material="soft", texture="cloth")
        b.paint(both(stroke("M12 43L16 59M26 41L30 55", 4)), ICING)
    return draw


def tree(b):
    b.draw("fir", 0, 4, 1, snow=True)
    for x, y, c in ((-10, -22, RED), (12, -8, "#ffd040"), (-20, 8, "#48b8ff"), (4, 14, RED), (26, 22, "#ff8ac8"), (-30, 34, "#ffd040"), (-4, 38, "#48b8ff")):
        b.jewel(circle(x, y, 5.4), c)
    b.metal(star(0, -62, 16, 7)), b.shine(star(0, -62, 7, 3), .5)


def feast_tree(b):
    b.draw("gift", -34, 46, .42, colour="#3878e8"), b.draw("gift", 36, 48, .38, colour=RED)
    b.draw(tree, 0, 0, 1.04)


def mask(b):
    b.real(both(moved(leaf(46, 18), 30, -20, 1, 38) + moved(leaf(52, 18), 16, -26, 1, 16)), "#38c8b0", "#0c7c78", material="soft")
    b.real(moved(leaf(58, 20), 0, -26), RED, material="soft")
    b.gloss("M0 -22Q30 -38 62 -20Q62 14 36 24Q14 26 0 6Q-14 26 -36 24Q-62 14 -62 -20Q-30 -38 0 -22Z", "#c060ff", "#5a14a8", puff=.45, line=.9)
    b.metal(both(stroke("M4 -18Q30 -32 56 -16Q56 10 35 18Q18 20 6 4", 3.6)), line=.4)
    b.real(both(moved(leaf(34, 19), 14, 2, 1, 74)), "#180424", material="matt", puff=.1, lift=0)
    b.jewel(circle(0, -12, 8), "#ffd040")
    b.real(stroke("M40 22Q52 44 44 64M-40 22Q-52 44 -44 64", 5), RED, material="soft")


def sweetheart(b):
    shape = "M0 58C-80 6 -62 -54 -26 -50Q-8 -48 0 -30Q8 -48 26 -50C62 -54 80 6 0 58Z"
    b.fur(shape, "#e09048", "#9c4c18", puff=.35, line=.9, texture="stone")
    b.real(path(shape, "none", stroke="{fill}", stroke_width=5, stroke_dasharray="1 9", stroke_linecap="round", transform="translate(0 1) scale(.82)"), ICING, puff=.9, line=.3)
    b.real(moved(path(shape), 0, 0, .5), RED, puff=.6)
    b.shine(moved(ellipse(0, 0, 10, 5), -12, -14, 1, -30), .6)


def lamp(b):
    b.metal(hoop(0, -62, 11, 4) + "".join(path(d) for d in ("M-26 -38Q0 -66 26 -38Z", "M-34 -38H34V-30H-34Z", "M-36 42H36L40 54H-40Z")), "bronze")
    b.real(rect(-28, -30, 56, 72, 5), "#fff0a0", "#ffb428", material="gem", puff=.4)
    b.real(rect(-9, 8, 18, 34, 3), ICING, material="soft"), b.paint(moved(leaf(30, 17), 0, 10), "#ff7a10", "light"), b.paint(moved(leaf(18, 9), 0, 9), "#fffbe0", "light")
    b.metal(both(rect(25, -30, 6, 72, 2)) + rect(-2, -30, 4, 14, 1), "bronze"), b.shine("M-22 -24H-12L-18 34H-22Z", .45)
    b.real(both(moved(leaf(26, 12), 4, -36, 1, 72)), "#2c9c48"), b.jewel(circle(-5, -35, 5) + circle(6, -34, 5), RED)


# --- the gift table

def pipe(b):
    b.fur(taper([(-62, -30), (-30, -16), (6, 22), (22, 34)], [9, 8, 11, 16]), "#38241c", "#140a08", puff=.9)
    b.gloss("M4 -20H52Q56 40 28 46Q2 42 4 -20Z", "#c86830", "#6a2410", puff=.6, line=.9), b.metal(ellipse(28, -20, 25, 8)), b.real(ellipse(28, -20, 18, 5), "#2c0c04", material="matt", lift=0)
    for x, y, r in ((32, -40, 11), (44, -56, 14), (24, -66, 9)):
        b.real(circle(x, y, r), "#ffffff", "#c8d0e0", material="soft", line=.4)


def brick(b):
    b.metal("M-50 -6L-28 -34H34L58 -6V30H-50Z", "silver", bevel=5, line=.9)
    b.metal("M-50 -6L-28 -34H34L58 -6Z", "silver", puff=.2), b.carve(rect(-36, 4, 80, 16, 4), 1), b.paint(star(4, 12, 8, 3.6), "#7890b8")


def medal(b):
    b.real("M-30 -64H-6L8 -14L-10 -6Z", RED, material="soft"), b.real("M30 -64H6L-8 -14L10 -6Z", "#3878e8", material="soft")
    b.metal(circle(0, 22, 36), bevel=6, line=.9), b.metal(hoop(0, 22, 26, 3)), b.real(star(0, 22, 20, 9), RED)


def glove(b):
    b.fur("M-34 34Q-42 -34 -14 -56Q8 -66 20 -44Q26 -30 22 -14Q42 -34 52 -18Q56 -4 26 22L24 34Z", "#ff6a58", "#b8142c", puff=.55, line=.9, texture="cloth")
    b.real(rect(-40, 30, 72, 26, 12), ICING, "#c8ccdc", material="soft", texture="fur"), b.paint(star(-6, -10, 15, 6, 6), ICING)


def sock(b):
    b.fur("M-30 -42H16L14 8Q40 14 50 32Q52 54 24 54H-14Q-34 50 -32 22Z", "#48c878", "#0c6c3c", puff=.55, line=.9, texture="cloth")
    b.paint(clipped("".join(rect(-50, y, 110, 8, 0) for y in (-18, 2, 22)), path("M-30 -42H16L14 8Q40 14 50 32Q52 54 24 54H-14Q-34 50 -32 22Z")), RED)
    b.real(rect(-38, -62, 62, 24, 11), ICING, "#c8ccdc", material="soft", texture="fur")


def coal(b):
    """The exit: an empty plate with crumbs."""
    b.real(ellipse(0, 14, 60, 34), "#ffffff", "#b0b8d0", puff=.3, line=.9), b.real(ellipse(0, 12, 42, 22), "#e8ecf8", "#c0c8dc", puff=.1, lift=0)
    for x, y, r in ((-16, 8, 6), (4, 18, 4), (14, 6, 7), (-4, 2, 4), (24, 16, 3)):
        b.fur(circle(x, y, r), CRUST, puff=.7, line=.4)


GIFTS = ["ring", pipe, brick, "top_hat", medal, glove, sock, coal]


def gift_table(look, size):
    """The turning cloth, with a doily; its faces are laid on by the scene."""
    c, p = size / 2, Picture(size, size, 1.5, 1)
    look.frame(p, circle(c, c, c - 5), bevel=14, soft=1)
    look.trim(p, around(c, c, 28, circle(0, -c + 17, 6)), puff=.9, line=.5)
    p.form(filled(circle(c, c, c - 28), "#f8584a", (.6, "#c81c28"), "#6c0414", radial=(.5, .42, .6)), "soft", lift=0, puff=.05)
    p.decal("".join(wedge(c * .2, c - 30, 360 * (i - .5) / 7, 360 * (i + .5) / 7, "#ffffff" if i % 2 else "#000000", c, c).replace("/>", ' opacity=".07"/>') for i in range(7)))
    p.decal(around(c, c, 36, hoop(0, -c * .30, 9, 2.4, ICING))), p.form(filled(circle(c, c, c * .27), "#ffffff", "#d8dcf0"), "soft", puff=.1, lift=.5)
    return look.trim(p, around(c, c, 6, path("M-3 0V-44H3V0ZM-16 -40L0 -27L16 -40L16 -34L0 -20L-16 -34Z"), 0), puff=.8, line=.6)


def times(n, colour):
    def draw(look, w, h):
        return stack(backing(look, w, h, colour, "round").render(outline=1.4), lettering(Picture(w, h), f"x{n}", w / 2, h / 2 - 2, h * .5, "#fffbe8", "#4c0410", "round").render(outline=0, shadow=.5))
    return Symbol(draw)


def table_cover(look, size):
    """Closes over the table while its places change."""
    c, p = size / 2, Picture(size, size, 1.5, 1)
    p.form(filled(circle(c, c, c - 2), "#48b878", (.6, GREEN), "#082c1c", radial=(.5, .42, .6)), "soft", lift=0, puff=.08, texture="cloth")
    p.decal(group(around(c, c, 16, moved(star(0, 0, 20, 8, 6), 0, -c * .76) + moved(star(0, 0, 13, 5, 6), 0, -c * .46)).replace("{fill}", ICING), opacity=.8))
    return look.trim(p, hoop(c, c, c - 12, 6), puff=.9)


def step(n):
    def draw(look, w, h):
        return stack(backing(look, w, h, ("green", "blue", "purple", "orange", "red")[(n - 1) % 5], "square").render(outline=1.2),
                     lettering(Picture(w, h), str(n), w / 2, h / 2 - 2, h * .74, "#fffbe8", "#4c0410", "round").render(outline=0, shadow=.5))
    return Symbol(draw)


def pointer(b):
    b.metal("M-30 -40Q0 -58 30 -40L0 44Z", "gold", bevel=6), b.jewel("M-14 -30Q0 -38 14 -30L0 14Z", RED)


# --- the board walk

def cub(b):
    """The lion who walks, from the side."""
    b.fur(taper([(-26, 44), (-52, 40), (-58, 18)], [7, 6, 5]), "#f4b040", puff=.9), b.fur(circle(-58, 14, 9), "#a84414", texture="fur")
    b.fur(both(taper([(13, 44), (15, 64)], [17, 15])), "#f4b040", puff=.8), b.fur(both(ellipse(17, 67, 13, 7)), "#ffd890", puff=.8)
    b.real(even((0, 8), (25, 14), (31, 36), (23, 53), (0, 56)), "#38a860", GREEN, material="soft", puff=.6, line=.9)
    b.real(both(rect(22, 18, 14, 26, 7)), "#38a860", GREEN, material="soft"), b.fur(both(circle(29, 46, 8)), "#ffd890", puff=.8)
    b.draw("lion", 2, -24, .74)
    b.real(even((0, 8), (20, 6), (28, 11), (20, 20), (0, 22)), RED, material="soft", texture="cloth")
    b.real("M-24 -54Q-16 -92 26 -88Q44 -84 48 -64Q36 -72 26 -56Z", RED, "#a80c20", material="soft", puff=.5), b.real(circle(48, -61, 9), ICING, material="soft", texture="fur")
    b.real(moved(rect(-29, -7, 60, 15, 8), 1, -55, 1, -3), ICING, "#c8ccdc", material="soft", texture="fur")


def taichi(b):
    b.metal(circle(0, 0, 58), bevel=6, line=.9)
    b.real(circle(0, 0, 47), "#ffffff", "#d0d8ec", puff=.2, lift=.3)
    b.real("M0 -47A47 47 0 0 1 0 47A23.5 23.5 0 0 1 0 0A23.5 23.5 0 0 0 0 -47Z", "#2c5c48", "#082c1c", puff=.2, lift=0, line=.3)
    b.real(circle(0, -23.5, 7.5), "#184030", lift=0, line=0), b.real(circle(0, 23.5, 7.5), ICING, lift=0, line=0)


def sweet(b):
    b.real(both("M40 -6L74 -30L70 -4L80 18L42 10Z"), "#ffb0c8", "#e03878", material="gem", puff=.5)
    b.jewel(ellipse(0, 0, 48, 38), "#ff5a8c", line=.9)
    b.paint(clipped("".join(moved(rect(-7, -60, 14, 120), x, 0, 1, 24) for x in (-34, -4, 26)), ellipse(0, 0, 46, 36)), ICING), b.shine(moved(ellipse(0, 0, 16, 7), -16, -18, 1, -24), .7)


def marked(sign, colour):
    def draw(b):
        b.draw("gift", 0, 0, 1, colour=colour)
        b.real(circle(0, 16, 26), ICING, puff=.3)
        b.p.form(b.at(letters(sign, 0, 15, 44, "round").replace("{fill}", colour)), "gloss", puff=.5, line=.6)
    return draw


def square(look, w, h, colour):
    """A biscuit that the lion steps on."""
    p = Picture(w, h)
    p.form(filled(ellipse(w / 2, h / 2 + 2, w / 2 - 4, h / 2 - 6), "#d88c48", "#8c4818"), "soft", bevel=7, texture="stone")
    p.form(ellipse(w / 2, h / 2 - 3, w / 2 - 12, h / 2 - 13, colour), "gloss", puff=.25, lift=.6, line=.6)
    return p


def arrow(b):
    b.metal("M-18 -50H18V-8H42L0 46L-42 -8H-18Z", "gold", bevel=6, line=.9), b.real("M-10 -42H10V0H24L0 32L-24 0H-10Z", RED)


# --- the oven's food

def dish(b):
    b.metal(ellipse(0, 44, 64, 13), "silver", line=.9)


def pot(b, lit=False):
    dish(b)
    b.metal("M-54 40Q-56 -26 0 -32Q56 -26 54 40Q0 52 -54 40Z", "gold" if lit else "silver", bevel=10, line=.9), b.metal(circle(0, -39, 11), "gold")
    b.real("M-54 30Q0 42 54 30L54 40Q0 52 -54 40Z", RED, puff=.4)
    b.shine("M-40 14Q-38 -14 -16 -22Q-28 -4 -28 18Z", .8 if lit else .5)


def chicken(b, colours=("#f0a040", "#a04c10")):
    dish(b), b.real(both(moved(leaf(30, 18), 40, 42, 1, 66)), "#58b840")
    b.fur(both(taper([(30, 14), (50, -10), (58, -30)], [28, 14, 7])), *colours, puff=.8), b.real(both(circle(61, -37, 6) + circle(54, -40, 6)), ICING, material="soft")
    b.gloss(even((0, -26), (34, -18), (46, 12), (34, 36), (0, 42)), *colours, puff=.7, line=.9), b.shine(moved(ellipse(0, 0, 14, 6), -14, -8, 1, -24), .4)


def burnt(b):
    chicken(b, ("#4c4450", "#141018"))
    for x, y, r in ((-20, -44, 10), (-4, -58, 13), (18, -50, 9)):
        b.real(circle(x, y, r), "#a098a8", "#5c5464", material="soft", line=.4)


def steak(b):
    dish(b)
    b.fur(blob([(-52, 10), (-34, -24), (6, -32), (48, -16), (54, 14), (20, 36), (-30, 36)]), "#ffe0c0", "#e0a078", puff=.3, line=.9)
    b.gloss(blob([(-40, 10), (-26, -14), (6, -22), (36, -10), (40, 12), (14, 26), (-24, 26)]), "#c84c30", "#742014", puff=.4, lift=.4)
    b.mark(stroke("M-28 16L-8 -16M-8 22L14 -18M14 22L34 -8", 4), "#4c1008"), b.fur(circle(-20, -2, 8), "#fff0d8", lift=0)


def pizza(b):
    b.fur("M-56 -26Q0 -58 56 -26L48 -14Q0 -42 -48 -14Z", "#e8a850", "#a85c1c", puff=.8, line=.9)
    b.gloss("M-48 -16Q0 -44 48 -16L0 62Z", "#ffe070", "#f0a020", puff=.25, line=.7)
    b.real(circle(-14, -12, 10) + circle(18, -8, 10) + circle(0, 18, 9), "#e83820", puff=.4), b.real(moved(leaf(16, 10), 2, 0, 1, 30) + moved(leaf(15, 9), -18, 12, 1, -60), "#2c9c38")


def cake(b):
    dish(b)
    b.fur("M-44 40V2H44V40Q0 52 -44 40Z", "#f0b078", "#a85c30", puff=.3, line=.9), b.real("M-44 24Q0 36 44 24V30Q0 42 -44 30Z", "#ff6a90", puff=.5, line=.3)
    b.real("M-46 4Q-46 -18 0 -18Q46 -18 46 4Q46 18 34 12Q28 26 18 14Q6 28 -4 15Q-16 28 -24 13Q-40 22 -46 4Z", "#ffffff", "#e0d0e8", material="soft", puff=.5)
    b.draw("cherry", 2, -34, .42), b.jewel(both(circle(26, -8, 5)), RED)


def bread(b):
    dish(b)
    b.gloss(blob([(-58, 18), (-44, -12), (0, -26), (44, -12), (58, 18), (30, 34), (-30, 34)]), "#f0b458", "#a0541c", puff=.7, line=.9)
    b.real("".join(moved(leaf(34, 13), x, 12, 1, 24) for x in (-34, -8, 18)), "#ffeab8", material="soft", puff=.4, line=.3)


# --- places

def kitchen(g, wall=GREEN, sky=("#142a5c", "#5a78b8")):
    p = g.canvas()
    p.form(filled(rect(0, 0, 1440, 640), lighter(wall, .12), (.6, wall), darker(wall, .35)), "matt", lift=0)
    p.decal(group("".join(moved(star(0, 0, 13, 5, 6), x, y) for i, y in enumerate(range(90, 470, 62)) for x in range(30 + 40 * (i % 2), 1440, 80)).replace("{fill}", lighter(wall, .5)), opacity=.10))
    p.form("".join(filled(rect(x, -10, 26, 480), "#c07c40", "#7c4418", angle=0) for x in (318, 1096)), "soft", puff=.4, texture="wood_up")
    for x in (70, 1150):
        view = rect(x, 96, 220, 250, 14)
        p.form(filled(view, sky[0], sky[1]), "matt", lift=0)
        hills = ellipse(x + 50, 356, 130, 60, "#e8f0ff") + ellipse(x + 190, 352, 110, 44, "#c8d8f4")
        firs = "".join(path(f"M{x + dx} {336 - h}l{h * .3} {h}h{-h * .6}Z", "#1c4c50") for dx, h in ((40, 90), (84, 64), (178, 100), (140, 50)))
        p.decal(clipped(circle(x + 164, 142, 20, "#fff4d0") + firs + hills, view))
        p.decal(clipped("".join(circle(x + (i * 53) % 214, 100 + (i * 71) % 240, 1.4 + i % 3, "#ffffff") for i in range(46)), view), "light")
        p.form(filled(edge(x, 96, 220, 250, 14, 17), "#c87c3c", "#8c4c1c") + filled(rect(x + 105, 96, 10, 250) + rect(x, 214, 220, 10), "#c87c3c"), "soft", puff=.6, texture="stone")
        p.form("".join(filled(f'{taper([(x + dx, 88), (x + dx + 1, 88 + h)], [13, 3])}', "#ffffff", "#d0e0f8") for dx, h in ((14, 26), (46, 18), (80, 34), (126, 20), (160, 30), (200, 22))) + filled(rect(x - 14, 78, 248, 20, 10), "#ffffff", "#d8e4f8"), "soft", puff=.6)
        p.form(filled(rect(x - 18, 344, 256, 22, 8), "#d89450", "#8c4c1c"), "soft", puff=.5, texture="wood")
    p.form(filled(rect(-10, 470, 1460, 30, 6), "#e0a460", "#a05c28"), "soft", puff=.5, texture="wood")
    p.form(filled(rect(-10, 498, 1460, 160), "#a05c28", "#54280c"), "soft", lift=0, texture="wood")
    p.form(filled(rect(-10, -14, 1460, 74, 6), "#a0602c", "#5c3010"), "soft", puff=.4, texture="wood")
    g.layer(p)
    g.put(lamp, 100, 344, 66).put(lamp, 1336, 344, 66).put(sweetheart, 306, 470, 70).put(cake, 120, 474, 92).put(tree, 28, 476, 170).put(bread, 1216, 474, 66).put(chicken, 1330, 476, 92).put("gift", 1420, 476, 90)
    for x in (180, 1260):
        g.glow(x, 230, 260, "#ffb050", .16)
    return g.glow(720, 300, 700, "#ff9a48", .22)


def snow_garden(g):
    """A frozen pond by moonlight, and the trodden way round it on which the lion walks."""
    g.layer(g.canvas().flat(filled(rect(0, 0, 1440, 640), "#101c50", (.3, "#4868b8"), "#4868b8")))
    g.range("firs", 112, 62, "#1c4458", 0).plain(100, "#cfe0fc", 0, wavy=5, patches=.02)
    p = g.canvas()
    p.flat(blurred(edge(280, 170, 880, 300, 60, 116, "#9cb4e0"), 7)).flat(blurred(edge(280, 173, 880, 300, 60, 92, "#b8ccf0"), 4))
    p.flat(blurred(rect(366, 238, 708, 166, 60, "#f4faff"), 3)).flat(filled(rect(372, 246, 696, 152, 56), "#a4dcf8", "#5ca8e0"))
    p.flat(line("M420 280L500 264L540 300M700 376L790 352L860 380M960 262L1010 292L1040 284", 2.4, "#ffffff", opacity=.7))
    g.layer(p)
    for x, y, h in ((86, 250, 120), (1354, 250, 120), (40, 430, 170), (1410, 430, 170), (120, 612, 150), (1330, 612, 150)):
        g.put(Fig("fir", snow=True), x, y, h)
    return g.specks(130, "#ffffff", size=(1, 3)).shade(.0, .25, .1)


def bakery(g):
    """Close to the brick hearth."""
    p = g.canvas()
    p.form(filled(rect(0, 0, 1440, 640), "#7c3420", "#4c1c14"), "matt", lift=0)
    p.form("".join(filled(rect(x + (i % 2) * 46 - 46, i * 44 + 3, 86, 38, 6), lighter(CRUST, .06 * ((x + i) % 3)), darker(CRUST, .3)) for i in range(11) for x in range(0, 1500, 92)), "matt", puff=.3, lift=.4, texture="stone")
    p.form(filled(rect(-10, 456, 1460, 26, 6), "#fff8f0", "#c8b8b0") + filled(rect(-10, 480, 1460, 170), "#2c7c54", "#0c3824"), "soft", puff=.3, lift=.5)
    p.decal("".join(edge(x, 498, 150, 120, 10, 3, "#58b888", opacity=.5) for x in range(10, 1440, 178)))
    g.layer(p)
    return g.glow(720, 330, 620, "#ff8a30", .4)


def steps(b):
    """The lion's feet in the snow."""
    return effect(.4, (block(900, .05), 0, .35), (whoosh(.1, 900, 2400, .3), .01, .3), (block(760, .05), .2, .35), (whoosh(.1, 900, 2200, .3), .21, .3), level=-23, room=.2)


album.ground("bg_main", kitchen, "dusk", tint=0)
album.ground("bg_walk", snow_garden, "noon", tint=0)
album.ground("bg_oven", bakery, "dusk", tint=0)
album.reels(5, 3, cell=(150, 140), back="#17503a", light="#ffb020")
album.symbols([None, tile(scarfed("lion", "#2c9c58"), "red", "round"), bare(feast_tree), bare(scarfed("bull", "#2878e0")), bare(scarfed("rooster", "#f0a018")), bare(mask), bare(sweetheart), bare(lamp),
               labelled("gift", "BONUS", "green"), None, labelled(oven, "WILD", "red")])
album.figure("hero", oven, 300, 330)
album.figure("oven_shut", Fig(oven, laughs=False), 300, 330)
for i, gift in enumerate(GIFTS):
    album.figure(f"gift_{i + 1}", gift, 104)
album.add("gift_table", gift_table, look, 470, density=1)
album.symbols({f"times_{n}": times(n, c) for n, c in ((1, "blue"), (2, "green"), (3, "purple"))}, cell=(112, 112))
album.add("table_cover", table_cover, look, 420, density=1)
album.figure("pointer", pointer, 70, 90)
album.symbols({f"step_{n}": step(n) for n in range(1, 10)}, cell=(116, 116))
album.figure("fir", tree, 190, 240)
album.figure("cub", cub, 84, 108, density=2)
for i, prize in enumerate(["chest", "ingot", "jade", "coin", "envelope", "money_bag"]):
    album.figure(f"prize_{i + 1}", prize, 96)
album.figure("taichi", taichi, 120)
album.figure("sweet", sweet, 150, 90)
album.figure("question", marked("?", "#3070e0"), 84)
album.figure("surprise", marked("!", "#e02838"), 84)
album.add("square_red", square, look, 74, 56, "#f0584a")
album.add("square_green", square, look, 74, 56, "#48b070")
album.figure("arrow", arrow, 72, 84)
for name, food in {"pot": pot, "pot_focus": Fig(pot, lit=True), "food_1": chicken, "food_2": steak, "food_3": pizza, "food_4": cake, "food_5": bread, "food_6": burnt}.items():
    album.figure(name, food, 136, 118)
album.word("name", "Harrowind", 44, arch=5)
album.word("word_bonus", "BONUS GAME", 84, "green", arch=8)
album.word("word_fever", "FEVER", 130, "red", arch=12)
album.word("word_gifts", "Gift Table", 92, "red")
album.word("word_walk", "Lion's Walk", 92, "blue")
album.word("word_oven", "Happy Oven", 92, "orange")
album.word("word_big", "BONUS", 110, "red")
album.word("word_you", "YOU", 110, "red")
album.word("word_win", "WIN", 110, "green")
album.plate("plate", "#0c3824")
album.panel("sheet", 1120, 556, "#10432c")
album.entrance("10_Harrowind", "Harrowind", oven, company=[scarfed("lion", "#2c9c58"), "gift"])
band = Band("G", "major", "bell", 130)
album.sounds(["music", "music_free", "music_bonus", "music_calm", "spinning", "tension", "spin", "reel_stop", *(f"scatter_{i}" for i in range(1, 6)), "lose", "collect", "trigger", "button", "feature_start",
              "feature_end", "fly", "fanfare", "tick", "stop", "multiply", "level_up", "win_small", "win_medium", "win_large", "pick", "change", "reveal", "firework", "result"], band)
album.sound("steps", steps, band)
