"""The way in: splash, login, lobby, loading."""
import math

import numpy as np

import beasts
import motion
from album import Album
from beasts import Beast
from common import COLOURS, CREAM, button, frame
from gravona import JEWELS, ingot, lantern
from relief import Picture, blend
from scenery import *
from svg import *
from words import word

album = Album("lobby")


def curtain(side, w=330, h=640):
    """Velvet in heavy folds, gathered by a gold cord."""
    p = Picture(w + 60, h, 1.5, 1, (-30, 0))
    folds = 7
    for i in range(folds - 1, -1, -1):
        x = (i + .35) * w / folds
        tie = 18 + i * 12
        shape = taper([(x, -30), (x * .92, 190), (tie, 400), (tie * 1.05, 470), (x * .62 + 8, 700)], [74, 70, 26, 26, 66])
        p.form(filled(moved(shape, 0 if side > 0 else w, 0, (side, 1)), "#c8143a", (.55, "#8a0828"), "#4a0416"), "soft", puff=.62, spread=9, shade=.8)
    for y, s in ((436, 1),):
        cord = line(f"M-6 {y}Q50 {y + 26} 112 {y - 6}", 15, "#fff")
        p.form(moved(cord, 0 if side > 0 else w, 0, (side, 1)), "gold", puff=.9, line=1, spread=6)
        tassel = circle(20, y + 34, 11, "#fff") + path(f"M12 {y + 42}H28L34 {y + 96}H6Z", "#fff")
        p.form(moved(tassel, 0 if side > 0 else w, 0, (side, 1)), "gold", puff=.7, line=1, spread=5)
        p.carve(moved(line("".join(f"M{14 + k * 4} {y + 48}L{10 + k * 6} {y + 94}" for k in range(4)), 1.5, "#000"), 0 if side > 0 else w, 0, (side, 1)), .8)
    return p


def valance(w=1440):
    """The swags above the stage."""
    p = Picture(w, 150, 1.5, 1)
    n = 6
    for i in range(n):
        a, b = i * w / n - 14, (i + 1) * w / n + 14
        for k in range(4, -1, -1):
            d = 34 + k * 17
            p.form(filled(path(f"M{a} -20H{b}V{6}Q{(a + b) / 2} {d * 1.75} {a} 6Z"), "#d8183e", (.5, "#9a0a2a"), "#52061a"), "soft", bevel=9, soft=2.4, spread=6, shade=.7)
            if k == 4:
                p.form(line(f"M{a} 6Q{(a + b) / 2} {d * 1.75} {b} 6", 8, "#fff"), "gold", puff=.9, spread=4)
    for i in range(n + 1):
        x = i * w / n
        p.form(circle(x, 10, 19, "#fff") + path(f"M{x - 12} 20H{x + 12}L{x + 18} 78H{x - 18}Z", "#fff"), "gold", puff=.6, line=1, spread=5)
        p.form(circle(x, 10, 8, "#e0142c"), "gem", puff=.9, line=.8)
    return p


def lobby_ground():
    """A stage between velvet curtains; quiet where the games stand."""
    image = sky([(0, "#1c0430"), (.45, "#4a0c5a"), (.72, "#7a1450"), (.74, "#3a0628"), (1, "#14020e")], "#d860b0", (.5, .44), 32, strength=.34)
    H, W = image.shape[:2]
    g = np.random.default_rng(6)
    for _ in range(46):  # lights out of focus
        glow(image, g.uniform(120, 1320), g.uniform(60, 440), g.uniform(14, 46), ("#ffd070", "#ff70b0", "#b080ff", "#ffa050")[int(g.integers(0, 4))], g.uniform(.10, .34))
    for x in (340, 520, 920, 1100):
        pillar = Picture(110, 480, 1.5, 1, (-55, 0))
        pillar.form(filled(rect(-22, 0, 44, 470), "#b070e0", (.5, "#6a1a8a"), "#300848", angle=0), "gloss", puff=.5, spread=6)
        for y in (60, 430):
            pillar.form(rect(-30, y, 60, 26, 5, "#fff"), "gold", puff=.5, line=1)
        stamp(image, pillar, x, 0, ("#5a1050", .45), 2.2, outline=.6)
    y = np.linspace(0, 1, H)[:, None]
    shine_ = np.exp(-((y - .80) / .045) ** 2) * .30
    x = np.abs(np.linspace(-1, 1, W))[None]
    image[..., :3] = 1 - (1 - image[..., :3]) * (1 - (shine_ * np.clip(1 - x, 0, 1))[..., None] * np.array([1, .7, .6]))
    stamp(image, curtain(1), 0, 0, outline=0)
    stamp(image, curtain(-1), 1440 - 330, 0, outline=0)
    stamp(image, valance(), 0, 0, outline=0)
    image = sparkle(image, 70, 3, "#ffe0a0", (.2, .1, .8, .8), (.8, 2.2))
    return darken(image, .1, .35, .1)


def treasure(s, seed=1):
    p = Picture(420 * s, 200 * s, 1.5, 1, (-210 * s, -170 * s))
    g = np.random.default_rng(seed)
    for row in range(6):
        n = 5 + row * 2
        for i in range(n):
            p.form(moved(ellipse(0, 0, 18 * s, 12 * s, "#fff"), (i - (n - 1) / 2) * 24 * s + g.normal() * 3, (-112 + row * 21) * s, 1, g.uniform(-24, 24)), "gold", bevel=3.4 * s, line=.8, spread=3)
    for dx, dy, c in ((-60, -52, "#e0142c"), (46, -74, "#1a9ae0"), (10, -30, "#1fa03a"), (104, -24, "#e0142c"), (-118, -22, "#c040ff")):
        p.form(circle(dx * s, dy * s, 13 * s, c), "gem", chisel=6 * s, line=.8)
    ingot(p, 0, -124 * s, 1.15 * s)
    ingot(p, -74 * s, -92 * s, .8 * s)
    ingot(p, 76 * s, -92 * s, .8 * s)
    return p


def login_ground(company=True):
    """The golden gate at night, fireworks, the animals on their hoard."""
    image = sky([(0, "#0c0430"), (.35, "#3a0c6a"), (.62, "#b01a5a"), (.8, "#ff8a3a"), (1, "#5a0c28")], "#ffe0a0", (.5, .50), 36, strength=.85)
    image = sparkle(image, 150, 5, "#ffffff", (0, 0, 1, .45), (.6, 1.5))
    for x, y, r, c in ((250, 130, 150, "#ffd070"), (1190, 110, 170, "#ff80c0"), (420, 70, 95, "#80c8ff"), (1010, 190, 100, "#a8ff90")):
        f = motion.burst(.62, r * 2, r * 2, int(x), 54, ("#ffffff", c, c), ring=False)
        motion.put(image, f, x * 1.5, y * 1.5)
        glow(image, x, y, r, c, .22)
    for i, (c, f) in enumerate((("#7a1a6a", "#e0506a"), ("#4a0c4a", "#b02a4a"))):
        image = blend(image, soft(hills(31 + i * 3, .66 + .07 * i, .26 - .06 * i, c, f), 2.5 - i))
    tiles = ("#2aa07a", "#06443c", "#c01a28")
    for x, w, n in ((330, 190, 4), (1110, 190, 4)):
        stamp(image, pagoda(w, n, tiles), x, 506, ("#c0405a", .28), 1.1, outline=.8)
    stamp(image, pagoda(460, 3, ("#ffb43a", "#b0500a", "#c01a28")), 720, 560, outline=1.2)
    clouds = ("#fff0e0", "#ff9a8a")
    for x, y, s, f in ((430, 560, 1.5, 1), (1010, 560, 1.5, -1), (720, 590, 1.9, 1), (560, 600, 1.6, -1), (880, 600, 1.6, 1)):
        stamp(image, cloud(s, clouds, flip=f), x, y)
    if company:
        for name, x, y, s in (("tiger", 292, 392, 1.35), ("horse", 1160, 398, 1.35), ("dragon", 214, 486, 1.9), ("phoenix", 1228, 486, 1.9)):
            p = Picture(160 * s, 150 * s, 1.5, 1, (-80 * s, -75 * s))
            beasts.BEASTS[name](Beast(p, 0, 0, s))
            stamp(image, p, x, y, outline=2)
        for x, s, k in ((214, 1.15, 1), (1228, 1.15, 2)):
            stamp(image, treasure(s, k), x, 668)
    for x in (166, 1274):
        stamp(image, branch(1.15, 1 if x < 720 else -1, ("#fff0f4", "#ff7a9a"), 3), x, 44)
    image = sparkle(image, 80, 8, "#ffe9a0", (0, .1, 1, 1), (1, 3))
    return darken(image, .15, .25, .1)


def logo(size=92):
    """The product's name under a crown."""
    name = word("DideduRorev", size, ("#ff5a6a", "#b80a3a", "#5a0420"), "gold", None, 16)
    w, h = name.size
    p = Picture(w, h + 76, 1.5, 2)
    c = w / 2
    p.under(filled(ellipse(c, h * .62 + 40, w * .5, h * .62), (0, "#fff2b0", .75), (.55, "#ffa030", .28), (1, "#ff7a00", 0), radial=(.5, .5, .5)))
    at = lambda s: moved(s, c - 28 * 2.0, 0, 2.0)
    p.form(at(path("M8 42L4 17Q4 14 7 16L18 26L26 8Q28 5 30 8L38 26L49 16Q52 14 52 17L48 42Z", "#fff")), "gold", bevel=8)
    p.form(at(rect(7, 38, 42, 9, 3, "#fff")), "gold", bevel=5, line=.8)
    for x, y, r, col in ((28, 29, 4.6, "#e0142c"), (16, 31, 3.2, "#1f8bff"), (40, 31, 3.2, "#1f8bff"), (28, 8, 3.4, "#fff"), (5, 16, 2.8, "#fff"), (51, 16, 2.8, "#fff")):
        p.form(at(circle(x, y, r, col)), "gem" if col != "#fff" else "gold", puff=.9, spread=1, line=.6)
    top = name.render(outline=2.6, shadow=.6)
    back = p.render(outline=2.4)
    out = back.copy()
    y0 = round(50 * 1.5)
    k = min(top.shape[0], out.shape[0] - y0)
    out[y0:y0 + k, :top.shape[1]] = blend(out[y0:y0 + k, :top.shape[1]], top[:k])
    H, W = out.shape[:2]
    for x, y, r in ((.12, .52, 42), (.86, .46, 50), (.5, .12, 34), (.36, .84, 26), (.68, .80, 30)):
        motion.star(out, x * W, y * H, r, .95)
    rows = np.flatnonzero(out[..., 3].max(1) > .02)
    return out[:rows[-1] + 1]


def splash():
    """The first picture: the name in light."""
    image = sky([(0, "#1c0430"), (.5, "#7a0c3a"), (1, "#1c0418")], "#ffd890", (.5, .5), 44, strength=.95)
    image = sparkle(image, 160, 12, "#ffe9a0", (0, 0, 1, 1), (.8, 3.2))
    title = logo(120)
    motion.put(image, title, image.shape[1] / 2, image.shape[0] * .47)
    return darken(image, .2, .3, .3)


def loading_gravona():
    """While Gravona loads: its garden, its tree, its animals."""
    import gravona
    image = gravona.garden(False)
    glow(image, 720, 300, 420, "#ffe0a0", .55)
    tree_ = gravona.tree(2)
    motion.put(image, motion.resized(tree_, 1.12, to=(round(tree_.shape[1] * 1.12), round(tree_.shape[0] * 1.12))), 1080, 470)
    for name, x, y, s in (("horse", 470, 392, 1.35), ("monkey", 968, 398, 1.3), ("phoenix", 360, 486, 1.6), ("tiger", 1074, 492, 1.55)):
        p = Picture(160 * s, 150 * s, 1.5, 1, (-80 * s, -75 * s))
        beasts.BEASTS[name](Beast(p, 0, 0, s, name == "monkey"))
        stamp(image, p, x, y, outline=2.2)
    return darken(image, .1, .35, .15)


album.add("lobby_back", lobby_ground, jpg=88)
album.add("login_back", login_ground, jpg=88)
album.add("splash", splash, jpg=88)
album.add("logo", logo)
album.add("logo_small", logo, 46)
album.add("../loading_pv_5.quendar3d/56_Gravona", loading_gravona, jpg=88)
album.add("../logo_5.quendar3d/56_Gravona", word, "GRAVONA", 84, JEWELS["grand"], "gold", None, 16)


# Tabs
def tab(on):
    w, h = (288, 68) if on else (268, 64)
    p = Picture(w, h)
    if on:
        p.form(path(f"M-20 3H{w - 34}Q{w - 8} 3 {w - 5} {h / 2 - 2}Q{w - 8} {h - 8} {w - 34} {h - 8}H-20Z", "#fff"), "gold", bevel=5)
        p.form(filled(path(f"M-20 8.5H{w - 36}Q{w - 14} 8.5 {w - 11} {h / 2 - 2}Q{w - 14} {h - 13.5} {w - 36} {h - 13.5}H-20Z"), "#ff7a5a", (.5, "#d8142a"), "#7c0418"), "gloss", bevel=9, soft=1, lift=.5)
        p.flat(filled(rect(4, 11, w - 44, 17, 8), (0, "#ffffff", .45), (1, "#ffffff", .03)))
    else:
        p.form(filled(path(f"M-20 3H{w - 32}Q{w - 8} 3 {w - 5} {h / 2 - 2}Q{w - 8} {h - 8} {w - 32} {h - 8}H-20Z"), "#7a2a5a", (.5, "#4a1038"), "#260620"), "soft", bevel=5)
    return p


def fish(p, x, y, s, light="#ffb43a", dark="#e04a0a"):
    b = Beast(p, x, y, s)
    b.fur(path("M22 0Q40 -20 46 -16Q40 0 46 16Q40 20 22 0Z"), light, dark, puff=.5)
    b.fur(path("M-6 -16Q4 -34 20 -26Q14 -18 16 -10Z"), light, dark, puff=.6)
    b.fur(ellipse(0, 0, 32, 21), light, dark, puff=.6)
    b.tint(ellipse(-2, 10, 24, 8), "#fff0c0", 3)
    b.mark(taper([(-4, -20), (2, 0), (-4, 20)], [2, 7, 2]) + taper([(12, -17), (17, 0), (12, 17)], [2, 6, 2]), "#fff6e0")
    b.fur(path("M2 4Q16 6 14 18Q4 16 -2 10Z"), light, dark, puff=.7)
    p.form(b.at(circle(-18, -4, 7, "#fffbe8")), "eye", puff=.5, line=.8)
    p.decal(b.at(circle(-19, -4, 3.8, "#160404")))
    p.decal(b.at(circle(-20.5, -6, 1.5, "#fff")), "light")
    b.carve(line("M-30 7Q-24 11 -20 8", 1.6), 1)


def seven(p, x, y, s, colours=("#ff8a6a", "#e0142c", "#7a0418")):
    at = lambda v: moved(v, x, y, s)
    d = "M-24 -30H26V-16Q6 6 2 32H-16Q-12 6 4 -14H-24Z"
    p.form(at(path(d, "#fff", stroke="#fff", stroke_width=9, stroke_linejoin="round")), "gold", bevel=4 * s, spread=3)
    p.form(filled(at(path(d)), colours[0], (.5, colours[1]), colours[2]), "gloss", puff=.6, spread=1.5)


def die(p, x, y, s, dots=5, turn=-12):
    at = lambda v: moved(v, x, y, s, turn)
    p.form(filled(at(rect(-22, -22, 44, 44, 9)), "#ffffff", "#e8d0c8"), "gloss", bevel=7 * s, line=.8, spread=4)
    spots = {1: ((0, 0),), 3: ((-11, -11), (0, 0), (11, 11)), 5: ((-11, -11), (11, -11), (0, 0), (-11, 11), (11, 11)), 6: ((-10, -12), (10, -12), (-10, 0), (10, 0), (-10, 12), (10, 12))}[dots]
    p.form("".join(at(circle(a, b, 4.6 if dots > 1 else 8, "#d8142a")) for a, b in spots), "gem", puff=.7, lift=0)


def playing_card(p, x, y, s, turn, mark, colour):
    at = lambda v: moved(v, x, y, s, turn)
    p.form(filled(at(rect(-19, -27, 38, 54, 5)), "#ffffff", "#f0e0d8"), "soft", bevel=2, line=.9, spread=4)
    suits = {"heart": "M0 14Q-15 3 -13 -5Q-10 -13 0 -5Q10 -13 13 -5Q15 3 0 14Z", "spade": "M0 -14Q15 -2 12 5Q8 11 2 6L5 14H-5L-2 6Q-8 11 -12 5Q-15 -2 0 -14Z", "diamond": "M0 -14L11 0L0 14L-11 0Z", "club": "M-4 14L-2 5Q-12 10 -12 1Q-11 -6 -5 -4Q-8 -13 0 -13Q8 -13 5 -4Q11 -6 12 1Q12 10 2 5L4 14Z"}
    p.form(at(moved(path(suits[mark], colour), 0, 2, 1.05)), "gloss", puff=.6, lift=.4)


def chip(p, x, y, r, colours=("#ff7a5a", "#d8142a", "#7c0418")):
    p.form(filled(circle(x, y, r), *colours), "gloss", bevel=r * .16, line=.8)
    p.decal(around(x, y, 8, rect(-r * .13, -r, r * .26, r * .26, 0, "#fff6e0")))
    p.form(circle(x, y, r * .66, "#fff"), "gold", bevel=r * .08, spread=1.5)
    p.form(filled(circle(x, y, r * .55), *colours), "gloss", puff=.3, lift=0)
    p.form(star(x, y, r * .36, r * .17, fill="#fff"), "gold", puff=.8, spread=1)


def tab_icon(kind, on):
    p = Picture(60, 60)
    if kind == "all":
        for x, y, c in ((18, 18, "red"), (42, 18, "blue"), (18, 42, "green"), (42, 42, "purple")):
            p.form(filled(rect(x - 11, y - 11, 22, 22, 6), *COLOURS[c]), "gloss", bevel=5)
    elif kind == "fishing":
        fish(p, 27, 30, .62)
    elif kind == "slot":
        seven(p, 30, 30, .72)
    elif kind == "arcade":
        p.form(line("M30 34L30.1 18", 8, "#fff"), "silver", puff=.9)
        p.form(filled(rect(8, 34, 44, 20, 7), *COLOURS["purple"]), "gloss", bevel=6, line=.8)
        p.form(filled(circle(30, 15, 11), *COLOURS["red"], radial=(.4, .3, .8)), "gem", puff=.9, line=.8)
        for x, c in ((17, "#ffd23a"), (43, "#3ae08a")):
            p.form(circle(x, 43, 4, c), "gem", puff=.8, line=.6)
    elif kind == "casino":
        chip(p, 30, 30, 24)
    elif kind == "minigame":
        die(p, 23, 25, .74, 5, -14)
        die(p, 40, 39, .6, 3, 16)
    elif kind == "live":
        playing_card(p, 20, 31, .74, -16, "spade", "#20141c")
        playing_card(p, 39, 30, .80, 12, "heart", "#e0142c")
    else:  # against others
        for flip in (1, -1):
            at = lambda v: moved(v, 30, 30, (flip, 1), 0)
            p.form(at(taper([(-18, -20), (10, 14)], [5, 9], "#fff")), "silver", puff=.7, line=.8)
            p.form(at(line("M4 16L16 6", 6, "#fff") + line("M12 14L20 22", 6, "#fff")), "gold", puff=.9, line=.8)
    image = p.render()
    if not on:
        grey = image[..., :3].mean(-1, keepdims=True)
        image[..., :3] = (image[..., :3] * .62 + grey * .38) * .86
    return image


KINDS = ["all", "fishing", "slot", "arcade", "casino", "minigame", "live", "pvp"]
album.add("tab_on", tab, True)
album.add("tab_off", tab, False)
for k in KINDS:
    album.add(f"tab_{k}_on", tab_icon, k, True)
    album.add(f"tab_{k}_off", tab_icon, k, False)


# Badges on the games
def badge(t, colours, w=92):
    p = Picture(w, 40)
    light, middle, dark = colours
    p.form(filled(path(f"M6 5H{w - 14}L{w - 5} 18L{w - 14} 31H6Q3 31 3 28V8Q3 5 6 5Z"), light, (.5, middle), dark), "gloss", bevel=5, soft=.8)
    p.form(filled(text(t, w / 2 - 3, 25, 19), "#ffffff", "#fff0c0"), "soft", puff=.5, line=.9, spread=1)
    return p


album.add("badge_new", badge, "NEW", COLOURS["green"], 76)
album.add("badge_hot", badge, "HOT", COLOURS["red"], 76)
album.add("badge_jackpot", badge, "JACKPOT", COLOURS["purple"], 124)
album.add("badge_extra", badge, "EXTRA BET", COLOURS["blue"], 140)
album.add("badge_event", badge, "EVENT", COLOURS["gold"], 96)


def chilli():
    p = Picture(34, 34)
    p.form(filled(taper([(24, 8), (20, 20), (6, 29)], [12, 11, 1]), "#ff6a4a", "#c00a1c"), "gloss", puff=.8)
    p.form(line("M24 9Q23 4 28 3", 4, "#2a9a2a"), "soft", puff=.8, line=.6)
    return p


album.add("chilli", chilli)


def vip(level):
    """Badges of rank: more points, richer stones."""
    metals = ["bronze", "bronze", "silver", "silver", "gold", "gold", "gold", "gold"]
    stone = ["#8a5a3a", "#c86a2a", "#5a8ab0", "#3a9ae0", "#1fa03a", "#e0142c", "#8a2ae0", "#ffffff"][level]
    p = Picture(72, 72)
    if level > 3:
        p.form(mirrored("".join(taper([(36, 58), (14, 48), (10 - i, 30 - i * 9)], [5, 9, 1], "#fff") for i in range(2)), 36), "gold", puff=.8, line=.6)
    p.form(star(36, 36, 31, 25, 8 + level, fill="#fff", stroke="#fff", stroke_width=3, stroke_linejoin="round"), metals[level], bevel=5)
    p.form(filled(circle(36, 36, 19), stone, "#1c0410", radial=(.42, .34, .95)), "gem", puff=.4, line=.8)
    p.form(text(str(level) if level < 7 else "R", 36, 47, 31, "#fff"), "gold", puff=.8, line=.9, spread=2)
    return p


for i in range(8):
    album.add(f"vip_{i}", vip, i)


def busy(i, count=12):
    """Golden beads that chase each other while something loads."""
    image = motion.empty(120, 120)
    for k in range(count):
        a = math.tau * (k / count) - math.pi / 2
        age = ((i - k) % count) / count
        r = 8.5 * (1 - .55 * age)
        p = Picture(30, 30)
        p.form(circle(15, 15, r, "#fff"), "gold", puff=.9)
        bead = p.render(outline=.9, shadow=.2)
        bead[..., 3] *= 1 - .75 * age
        motion.put(image, bead, (60 + 42 * math.cos(a)) * 1.5, (60 + 42 * math.sin(a)) * 1.5)
    return image


for i in range(12):
    album.add(f"busy_{i:02d}", busy, i, colours=128)

HEAD = """# Pictures of splash, login, lobby and loading

Made by `tools/art lobby` from `art/lobby.py`; this page too. The games' icons are in
`assets/game_icons`, the lobby's music in `assets/bgm`. Looks and rules: `art/looks.md`.
"""
USES = [
    ("splash", "first picture of all"), ("login_back", "ground of the login; the middle is free for the panel"), ("lobby_back", "ground of the lobby"), ("logo", "the product's name"), ("logo_small", "the same for bars"),
    ("../loading_pv_*", "loading picture of a game, by its file name; the folder by its first digit"), ("../logo_*", "a game's name on its loading picture"), ("tab_on", "ground of the chosen tab, at the left edge"), ("tab_off", "ground of the other tabs"),
    ("tab_*_on", "icons of the tabs: all, fishing, slot, arcade, casino, minigame, live, pvp"), ("tab_*_off", "the same, not chosen"), ("badge_*", "marks on a game's icon"), ("chilli", "how wild a game is"),
    ("vip_*", "badges by rank; the last is the royal one"), ("busy_*", "something loads; 12 a second"),
]


def readme():
    import sounds
    album.write_readme(USES, HEAD, sounds.table("lobby"))
