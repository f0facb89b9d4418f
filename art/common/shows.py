"""Pictures of the shared win show and of the jackpot boards."""
import numpy as np

from common import album
from relief import Picture, ramp
from svg import *
from words import POLISH, width, word

POOLS = {"grand": ("#ff8a6a", "#e0142c", "#7a0418"), "major": ("#d8a0ff", "#8a2ae0", "#3a0880"), "minor": ("#8ad8ff", "#1a74e0", "#0a2a86"), "mini": ("#a8f07a", "#1fa03a", "#064a26")}  # light, middle, dark
TIERS = {"you": "mini", "big": "minor", "mega": "major", "super": "grand"}  # in the same order of worth


def letter(c, size, back):
    """One thick letter of a win word; they stand side by side and punch in one by one."""
    w, h = width(c, size) + size * .32, size * 1.12
    p = Picture(round(w), round(h), 1.5, 2)
    put = lambda **a: text(c, w / 2, size * .90, size, **a)
    light, middle, dark = back
    p.form(filled(put(fill="{fill}", stroke="{fill}", stroke_width=size * .23, stroke_linejoin="round"), light, (.5, middle), dark), "gloss", bevel=size * .09, soft=.8, spread=size * .08)
    p.form(put(fill="#fff", stroke="#fff", stroke_width=size * .06, stroke_linejoin="round"), "gold", bevel=size * .045, soft=.4, spread=size * .04, shade=.8, line=2)
    return p.form(filled(put(fill="{fill}"), *POLISH["gold"]), "light", lift=0)


def wings():
    """Golden wings behind the largest wins."""
    w, h = 940, 400
    p = Picture(w, h, 1.25, 1)
    for row, (n, length, wide, lift) in enumerate(((9, 330, 34, 0), (8, 240, 30, 14), (6, 150, 26, 26))):
        for i in range(n):
            t = i / (n - 1)
            turn = 4 - t * 60
            one = f"M0 0Q{length * .3:.0f} {-wide:.0f} {length * .8:.0f} {-wide * .8:.0f}Q{length:.0f} {-wide * .5:.0f} {length:.0f} {wide * .1:.0f}Q{length * .7:.0f} {wide * .55:.0f} 0 {wide * .35:.0f}Z"
            feather = moved(path(one, "#fff"), w / 2 + 96 - t * 30, 330 - lift - t * 40, (1 - .18 * t * t), turn)
            p.form(mirrored(feather, w / 2), "gold", puff=.5, line=1.1, spread=5)
    return p.render(outline=2.2)


def crown():
    """A jewelled crown over a super win."""
    w, h = 250, 168
    p = Picture(w, h, 1.5, 2)
    p.form(path("M36 132L14 48Q13 40 20 44L72 82L116 16Q125 6 134 16L178 82L230 44Q237 40 236 48L214 132Z", "#fff"), "gold", bevel=15, spread=6)
    p.carve(path("M52 122L38 72L78 100L125 34L172 100L212 72L198 122Z", "none", stroke="#000", stroke_width=2.5), .8)
    p.form(rect(32, 124, 186, 30, 11, "#fff"), "gold", puff=.7, line=1.2, spread=5)
    for x, y, r, c in ((125, 92, 17, "#e0142c"), (76, 108, 9, "#1a8bff"), (174, 108, 9, "#1a8bff"), (125, 12, 11, "#fff"), (16, 42, 9, "#fff"), (234, 42, 9, "#fff"), (125, 139, 9, "#1fb04a"), (88, 139, 7, "#e0142c"), (162, 139, 7, "#e0142c"), (56, 139, 6, "#1a8bff"), (194, 139, 6, "#1a8bff")):
        p.form(circle(x, y, r, c), "gem" if c != "#fff" else "gold", puff=.9, line=1, spread=2)
    return p


def hoard():
    """A heap of coins and gems below the amount."""
    w, h = 860, 150
    p = Picture(w, h, 1.25, 1)
    g = np.random.default_rng(11)
    for row in range(6):
        n = 9 + row * 4
        for i in range(n):
            k = (i - (n - 1) / 2)
            x, y = w / 2 + k * 27 + g.normal() * 3, 26 + row * 19 + abs(k) * 1.2 + g.normal() * 2
            p.form(moved(ellipse(0, 0, 20, 13, "#fff"), x, y, 1, g.uniform(-22, 22)), "gold", bevel=4, line=.9, spread=4)
            p.form(ellipse(x, y, 10, 6.4, "#fff"), "gold", puff=.4, lift=0)
    for x, y, r, c in ((320, 66, 15, "#e0142c"), (538, 62, 15, "#1a74e0"), (430, 38, 17, "#1fb04a"), (240, 98, 13, "#c040ff"), (622, 100, 13, "#e0142c"), (386, 96, 12, "#1ac8e0"), (482, 100, 12, "#ff9a20")):
        p.form(circle(x, y, r, c), "gem", chisel=6, line=1, spread=4)
    return p.render(outline=2)


def amount_plate():
    """The ground of the amount that counts up: stretches sideways."""
    w, h = 260, 128
    p = Picture(w, h)
    p.form(rect(8, 8, w - 16, h - 18, 52, "#fff"), "gold", bevel=8, spread=5)
    p.form(filled(rect(17, 17, w - 34, h - 36, 43), "#4a0a20", "#12030a"), "matt", lift=0)
    p.flat(blurred(line(f"M58 22H{w - 58}", 7, "#000000", opacity=.8), 3))
    p.flat(filled(rect(30, 22, w - 60, 26, 13), (0, "#ffffff", .20), (1, "#ffffff", .02)))
    return p


def pool(name):
    """One pool of the jackpot board: its colour above, a dark field for the amount below."""
    light, middle, dark = POOLS[name]
    w, h = 140, 78
    p = Picture(w, h)
    p.form(rect(3, 3, w - 6, h - 9, 17, "#fff"), "gold", bevel=4.5, soft=.4)
    p.form(filled(rect(8, 8, w - 16, h - 19, 12.5), light, (.4, middle), dark), "gloss", bevel=7, soft=1, shade=.8, spread=2)
    p.flat(filled(rect(12, 10, w - 24, 11, 5.5), (0, "#ffffff", .55), (1, "#ffffff", .04)))
    p.flat(filled(rect(12, 30, w - 24, 34, 9), "#16040c", "#320c1c"))
    p.flat(filled(rect(12.7, 30.7, w - 25.4, 32.6, 8.5, "none", stroke="{fill}", stroke_width=1.5), (0, "#000000", .7), (1, "#ffd070", .8)))
    return p


def must_hit():
    """Frame of the must-hit jackpot: a shield with a heading and two fields."""
    w, h = 330, 144
    p = Picture(w, h)
    shield = f"M24 6H{w - 24}Q{w - 6} 6 {w - 6} 24V84Q{w - 6} 102 {w - 24} 106L{w - 60} 130Q{w - 68} 136 {w - 78} 136H78Q68 136 60 130L24 106Q6 102 6 84V24Q6 6 24 6Z"
    p.form(path(shield, "#fff"), "gold", bevel=7, spread=5)
    inner = moved(path(shield), w / 2 * .052, h / 2 * .12, (.948, .878))
    p.form(filled(inner, "#ff6a3a", (.45, "#b40a1c"), "#4a0210"), "gloss", bevel=6, soft=1, spread=2)
    p.flat(filled(rect(22, 45, w - 44, 37, 11), "#14040a", "#360c18"))
    p.flat(filled(rect(22.7, 45.7, w - 45.4, 35.6, 10.5, "none", stroke="{fill}", stroke_width=1.5), (0, "#000000", .7), (1, "#ffd070", .8)))
    for x in (15, w - 15):
        p.form(circle(x, 63, 9, "#fff"), "gold", puff=.8, spread=2)
        p.form(circle(x, 63, 5.2, "#ffb020"), "gem", puff=.9, spread=1)
    return p


def noise(g, w, h, cells_x, cells_y):
    """Soft noise that repeats in both directions."""
    grid = g.random((cells_y, cells_x)).astype(np.float32)
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    u, v = x / w * cells_x, y / h * cells_y
    i, j = u.astype(int), v.astype(int)
    s = lambda t: t * t * (3 - 2 * t)
    a, b = s(u - i), s(v - j)
    at = lambda dx, dy: grid[(j + dy) % cells_y, (i + dx) % cells_x]
    return (at(0, 0) * (1 - a) + at(1, 0) * a) * (1 - b) + (at(0, 1) * (1 - a) + at(1, 1) * a) * b


FIRE_FRAMES = 16


def fire(frame):
    """A row of flames, one frame of a loop: noise that rises faster the finer it is."""
    w, h = 420, 150
    g = np.random.default_rng(5)
    tall = 2 * h
    rough, middle, fine = noise(g, w, tall, 7, 5), noise(g, w, tall, 15, 9), noise(g, w, tall, 30, 18)
    up = lambda layer, turns: np.roll(layer, -round(frame / FIRE_FRAMES * tall * turns), 0)[:h]
    y = np.linspace(1, 0, h)[:, None]
    x = np.abs(np.linspace(-1, 1, w))[None, :]
    n = up(rough, 1) * .55 + up(middle, 1) * .30 + up(fine, 2) * .15
    heat = n * 1.6 + .34 - y * 1.3 - np.clip(x - .45, 0, 1) ** 2 * 7 - np.clip(.16 - y, 0, 1) * 3 * np.clip(x - .3, 0, 1)
    heat = np.clip(heat, 0, 1)
    colour = ramp([(0, "#7a0400"), (.18, "#c81400"), (.38, "#ff4a00"), (.6, "#ff9a10"), (.8, "#ffe060"), (1, "#fffbe0")], heat)
    return np.concatenate([colour, np.clip(heat * 2.6, 0, 1)[..., None]], -1).astype(np.float32)


for tier, rank in TIERS.items():
    for c in dict.fromkeys(tier + "win"):
        album.add(f"win_{tier}_{c}", letter, c.upper(), 118, POOLS[rank])
album.add("win_wings", wings, density=1.25)
album.add("win_crown", crown)
album.add("win_hoard", hoard, density=1.25)
album.add("win_plate", amount_plate, border=(66, 60, 66, 60))
for name in POOLS:
    album.add(f"pool_{name}", pool, name, border=(24, 30, 24, 30))
album.add("must_hit", must_hit)
album.add("must_hit_word", word, "MUST HIT BY", 34, ("#ff8a4a", "#c00a1c", "#4a0210"), "gold", None, 0)
album.add("must_hit_current", word, "CURRENT", 22, ("#5a1a10", "#3a0a10", "#1c0408"), "gold", ("#ffffff", (.5, "#fff0c0"), "#ffd070"), 0)
album.add("word_jackpot", word, "JACKPOT", 128, ("#ff8a6a", "#e0142c", "#7a0418"), "gold", None, 22)
album.add("word_free_games", word, "FREE GAMES", 66, ("#8ad8ff", "#1a74e0", "#0a2a86"), "gold", None, 12)
for i in range(FIRE_FRAMES):
    album.add(f"fire_{i:02d}", fire, i, density=1)


USES = [
    ("win_[ybms]*_?", "letters of the win words: you, big, mega, super; they punch in one by one"), ("win_wings", "behind a mega and a super win"), ("win_crown", "over a super win"), ("win_hoard", "coins and gems below an amount"), ("win_plate", "ground of an amount that counts up; stretches sideways"),
    ("pool_*", "plates of the jackpot board"), ("must_hit", "frame of the must-hit jackpot"), ("must_hit_*", "its words"), ("word_*", "titles"), ("fire_*", "a row of flames, white-hot below; 16 a second"),
]
