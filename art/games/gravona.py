"""The Gravona slot: animals of fortune round a tree that bears gold."""
import math

import numpy as np
from PIL import Image

import beasts
import motion
from album import Album
from beasts import Beast
from relief import Picture, blend, rgb
from scenery import *
from svg import *
from words import word

album = Album("gravona")
W, H = 150, 130  # a reel cell; the pictures of long symbols join without a seam

HOUSES = {  # the lacquer behind each golden animal: light, middle, dark
    "dragon": ("#3fd07a", "#0a7a48", "#033a26"),
    "phoenix": ("#ff7ac0", "#b8126a", "#520434"),
    "tiger": ("#ff7a4a", "#c8200e", "#5c0606"),
    "horse": ("#6ac0ff", "#1a5ac8", "#0a1f66"),
    "monkey": ("#c890ff", "#6a22b8", "#2c0860"),
}


def lacquer(p, x, y, w, h, colours, r=14, rim=6):
    """A tile of polished lacquer in a gold frame."""
    light, middle, dark = colours
    p.form(rect(x, y, w, h, r, "#fff"), "gold", bevel=rim * .6, soft=.4)
    p.form(filled(rect(x + rim, y + rim, w - 2 * rim, h - 2 * rim, r - rim * .6), light, (.55, middle), dark, radial=(.5, .42, .72)), "soft", bevel=3, lift=.4)
    return p


def beams(x, y, r, count, colour="#fff2a0", opacity=.22):
    """Faint light from behind, for the ground of a tile."""
    out = ""
    for i in range(count):
        a, b = math.tau * i / count, math.tau * (i + .5) / count
        out += f"M{x} {y}L{x + r * math.cos(a):.1f} {y + r * math.sin(a):.1f}L{x + r * math.cos(b):.1f} {y + r * math.sin(b):.1f}Z"
    return path(out, colour, opacity=opacity)


FIT = {"dragon": (75, 66, .90), "phoenix": (75, 68, .92), "tiger": (75, 67, .93), "horse": (73, 69, .90), "monkey": (75, 69, .95)}


def clipped(svg, x, y, w, h, r):
    return f'<defs><clipPath id="c{x}_{y}_{w}_{h}"><rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}"/></clipPath></defs><g clip-path="url(#c{x}_{y}_{w}_{h})">{svg}</g>'


def golden(name):
    p = lacquer(Picture(W, H), 4, 3, W - 8, H - 8, HOUSES[name])
    p.decal(clipped(beams(75, 62, 110, 14), 11, 10, W - 22, H - 22, 9))
    x, y, s = FIT[name]
    figure = Picture(W, H)
    beasts.BEASTS[name](Beast(figure, x, y, s, True))
    return blend(p.render(outline=1.4), figure.render(outline=1.7, shadow=.8))


def plain(name):
    p = Picture(W, H)
    x, y, s = FIT[name]
    beasts.BEASTS[name](Beast(p, x, y, s * 1.03))
    return p.render(outline=1.8)


def letter(t, light, middle, dark, size=124, dy=0, ornament=True):
    """A card's letter: enamel in gold."""
    p = Picture(W, H)
    y = 65 + size * .335 + dy
    if ornament:
        curl = taper([(75, 112), (40, 116), (18, 104), (16, 90), (27, 88), (29, 96)], [3, 7, 7, 6, 5, 2])
        p.form(mirrored(curl.replace("{fill}", "#fff"), 75), "gold", puff=.8, line=.5)
    p.form(text(t, 75, y, size, "#fff", stroke="#fff", stroke_width=13, stroke_linejoin="round"), "gold", bevel=5.5, soft=.5, spread=4)
    p.form(filled(text(t, 75, y, size, stroke="{fill}", stroke_width=1), light, (.5, middle), dark), "gloss", puff=.62, soft=.8, shade=.7, spread=2)
    return p


def ingot(p, x, y, s=1.0, line_=.7):
    """A boat of gold."""
    at = lambda v: moved(v, x, y, s)
    p.form(at(path("M-34 -9Q-40 -16 -33 -17Q-20 -10 0 -10Q20 -10 33 -17Q40 -16 34 -9Q28 17 14 20H-14Q-28 17 -34 -9Z", "#fff")), "gold", puff=.62, line=line_)
    p.form(at(ellipse(0, -9, 20, 8.5, "#fff")), "gold", puff=.5, line=line_ * .6)
    p.form(at(ellipse(0, -14, 14, 10, "#fff")), "gold", puff=.8, line=line_ * .8, spread=2)
    return p


def banner(p, word, x, y, w, colours, size=24, h=30):
    """A curved ribbon with a word."""
    light, middle, dark = colours
    a, b = x - w / 2, x + w / 2
    p.form(filled(mirrored(path(f"M{a + 10} {y - 4}L{a - 9} {y - 2}L{a - 2} {y + h * .45}L{a - 9} {y + h * .9}L{a + 14} {y + h * .8}Z"), x), middle, dark), "soft", puff=.2, line=.7)
    body = f"M{a} {y - h * .42}Q{x} {y - h * .72} {b} {y - h * .42}V{y + h * .48}Q{x} {y + h * .18} {a} {y + h * .48}Z"
    p.form(path(body, "#fff"), "gold", bevel=3, line=.7, spread=4, shade=.8)
    inner = f"M{a + 4} {y - h * .42 + 2.6}Q{x} {y - h * .72 + 4} {b - 4} {y - h * .42 + 2.6}V{y + h * .48 - 4.4}Q{x} {y + h * .18 - 4} {a + 4} {y + h * .48 - 4.4}Z"
    p.form(filled(path(inner), light, (.5, middle), dark), "gloss", bevel=4, soft=1, lift=.5)
    p.form(filled(text(word, x, y + size * .27, size, stroke="{fill}", stroke_width=.6), "#ffffff", "#ffe9a0"), "soft", puff=.5, line=.9, spread=1.5)
    return p


RED, PURPLE, GREEN = ("#ff7a5a", "#d8142a", "#7c0418"), ("#d8a0ff", "#8a2ae0", "#3a0880"), ("#9af07a", "#1f9d2f", "#065222")


def cash(p, x, y, r, square=True):
    """An old coin with a square hole and a raised edge."""
    p.form(circle(x, y, r, "#fff"), "gold", bevel=r * .13, soft=.4)
    p.form(circle(x, y, r * .80, "#f2a838"), "gold", lift=0)
    p.carve(f'<circle cx="{x}" cy="{y}" r="{r * .79}" fill="none" stroke="#000" stroke-width="{r * .035}"/>', .9)
    marks = "".join(f'<g transform="rotate({45 + a} {x} {y})">{star(x, y - r * .55, r * .20, r * .085, 5, fill="#fff")}</g>' for a in (0, 90, 180, 270))
    p.form(marks, "gold", puff=.8, spread=1)
    if square:
        k = r * .27
        p.form(rect(x - k - 3, y - k - 3, 2 * k + 6, 2 * k + 6, 3, "#fff"), "gold", bevel=3, spread=1.5)
        p.form(rect(x - k, y - k, 2 * k, 2 * k, 1.5, "#5a1404"), "matt", lift=0)


def wild():
    p = Picture(W, H)
    cash(p, 75, 58, 54)
    p.form(filled(moved(path("M0 -15L15 0L0 15L-15 0Z"), 75, 58, 1), "#ff8a6a", "#d8102a", "#7a0418"), "gem", chisel=6, spread=1)
    banner(p, "WILD", 75, 92, 124, RED, 31, 36)
    return p.render(outline=1.8)


def feature_wild():
    """The bowl that never empties."""
    p = Picture(W, H)
    p.under(filled(circle(75, 56, 62), (0, "#fff2a0", .75), (.5, "#ffb02a", .35), (1, "#ff8a00", 0), radial=(.5, .5, .5)))
    for x, y, r in ((44, 34, 13), (106, 34, 13), (75, 18, 13), (58, 22, 12), (92, 22, 12)):
        p.form(circle(x, y, r, "#fff"), "gold", bevel=3, line=.6)
        p.form(star(x, y, r * .6, r * .28, fill="#fff"), "gold", puff=.7, spread=1)
    ingot(p, 48, 44, .66)
    ingot(p, 102, 44, .66)
    ingot(p, 75, 38, .82)
    p.form(filled(path("M22 52H128Q130 92 100 104Q75 110 50 104Q20 92 22 52Z"), "#b06aff", (.5, "#6a1ac8"), "#2a0668"), "gloss", puff=.5, line=.8, spread=5)
    p.form(line("M20 53H130", 11, "#fff"), "gold", puff=.8, line=.8)
    for x, c in ((40, "#ff3a4a"), (64, "#3ae08a"), (86, "#3aa0ff"), (110, "#ff3a4a")):
        p.form(circle(x, 53, 3.6, c), "gem", puff=.9, spread=1)
    banner(p, "WILD", 75, 93, 126, ("#ffe27a", "#f09010", "#a04004"), 31, 36)
    return p.render(outline=1.8)


def lantern(p, x=75, y=58, s=1.0):
    at = lambda v: moved(v, x, y, s)
    p.form(at(line("M0 -56V-44", 4, "#fff")), "gold", puff=.9)
    p.form(at(circle(0, -54, 4, "#fff")), "gold", puff=.9, line=.5)
    for dx in (-9, 0, 9):
        p.form(at(taper([(dx * .6, 48), (dx, 60), (dx * 1.3, 74)], [7, 7, 5], "#ffb01a")), "gold", puff=.8, line=.4)
    p.form(filled(at(ellipse(0, 2, 62, 46)), "#ff8a4a", (.45, "#e8142a"), "#8a0420", radial=(.5, .42, .6)), "gloss", puff=.62, spread=4)
    for rx in (40, 18):
        p.carve(at(f'<ellipse cy="2" rx="{rx}" ry="46" fill="none" stroke="#000" stroke-width="1.6"/>'), .8)
        p.decal(at(f'<ellipse cy="2" rx="{rx}" ry="45.5" fill="none" stroke="#ffb43a" stroke-width="1.8" opacity=".85"/>'))
    for top in (-50, 43):
        p.form(at(rect(-24, top, 48, 10, 4, "#fff")), "gold", bevel=3.5, line=.7)


def scatter():
    p = Picture(W, H)
    p.under(filled(circle(75, 56, 68), (0, "#fff2a0", 1), (.5, "#ff9a2a", .5), (1, "#ff5a00", 0), radial=(.5, .5, .5)))
    lantern(p, 75, 54, .98)
    banner(p, "FREE", 75, 88, 122, GREEN, 30, 35)
    return p.render(outline=1.8)


EIGHT = "M75 62C56 62 53 50 53 42C53 28 62 20 75 20C88 20 97 28 97 42C97 50 94 62 75 62C54 62 48 74 48 85C48 100 60 109 75 109C90 109 102 100 102 85C102 74 96 62 75 62Z"


def eight():
    p = Picture(W, H)
    curl = taper([(75, 112), (40, 116), (18, 104), (16, 90), (27, 88), (29, 96)], [3, 7, 7, 6, 5, 2])
    p.form(mirrored(curl.replace("{fill}", "#fff"), 75), "gold", puff=.8, line=.5)
    p.form(line(EIGHT, 30), "gold", bevel=5.5, soft=.5, spread=4)
    p.form(filled(line(EIGHT, 19, "{fill}"), "#ffc28a", (.5, "#f0600a"), "#8a2204"), "gloss", puff=.8, soft=.8, shade=.7, spread=2)
    return p


def special_eight():
    """The lucky number in solid gold; it also stands above and below long symbols."""
    p = Picture(W, H)
    p.under(filled(circle(75, 62, 62), (0, "#fff2a0", .6), (1, "#ff8a00", 0), radial=(.5, .5, .5)))
    curl = taper([(75, 112), (40, 116), (18, 104), (16, 90), (27, 88), (29, 96)], [3, 7, 7, 6, 5, 2])
    p.form(filled(mirrored(curl, 75), "#ff7a5a", "#b80a22"), "gloss", puff=.8, line=.5)
    p.form(line(EIGHT, 32, "#e8202c"), "gloss", bevel=5.5, soft=.5, spread=4)
    p.form(line(EIGHT, 22), "gold", puff=.95, soft=.5, shade=.8, spread=2)
    for x, y, c in ((75, 20, "#e0142c"), (75, 109, "#e0142c"), (53, 41, "#12b070"), (97, 41, "#12b070"), (48, 85, "#2a7af0"), (102, 85, "#2a7af0")):
        p.form(circle(x, y, 4.6, c), "gem", puff=.9, line=.6)
    return p


def scales(shape, size=13, width=1.7):
    """The shape filled with fish scales as grooves."""
    n = f"s{size}"
    h = size * .5
    arcs = f"M{-h} 0Q{-h} {h} 0 {h}Q{h} {h} {h} 0M{h} 0Q{h} {h} {size} {h}Q{size + h} {h} {size + h} 0M0 {h}Q0 {size} {h} {size}Q{size} {size} {size} {h}"
    return (f'<defs><pattern id="{n}" width="{size}" height="{size}" patternUnits="userSpaceOnUse"><path d="{arcs}" fill="none" stroke="#000" stroke-width="{width}"/></pattern></defs>'
            + shape.replace("{fill}", f"url(#{n})"))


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
    cash(b.p, 75, 174, 24)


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
whole = {}


def long(name, piece):
    """A third of an animal that fills a whole reel."""
    if name not in whole:
        light, middle, dark = HOUSES[name]
        p = lacquer(Picture(W, 3 * H), 4, 3, W - 8, 3 * H - 8, (light, middle, dark))
        p.decal(clipped(beams(75, 150, 330, 22), 11, 10, W - 22, 3 * H - 22, 9))
        figure = Picture(W, 3 * H)
        BODIES[name](Beast(figure, 0, 0, 1, True))
        head = Picture(W, 3 * H)
        x, y, s = FIT[name]
        beasts.BEASTS[name](Beast(head, x, y + 4, s * 1.08, True))
        whole[name] = blend(blend(p.render(outline=1.4), figure.render(outline=1.7, shadow=.8)), head.render(outline=1.7, shadow=.8))
        if name == "horse":
            collar = Picture(W, 3 * H)
            horse_collar(Beast(collar, 0, 0))
            whole[name] = blend(whole[name], collar.render(outline=1.2))
    h = round(H * 1.5)
    return whole[name][piece * h:(piece + 1) * h]


ORDER = ["dragon", "phoenix", "tiger", "horse", "monkey"]
for i, n in enumerate(ORDER):
    album.add(f"sym_{i:02d}", golden, n)
for i, n in enumerate(ORDER[:4]):
    album.add(f"sym_{i + 5:02d}", plain, n)
album.add("sym_09", letter, "A", "#ff9a7a", "#e0182c", "#7c0418")
album.add("sym_10", letter, "K", "#d8a0ff", "#8a2ae0", "#3a0880")
album.add("sym_11", letter, "Q", "#a8f07a", "#1fa03a", "#064a26", 114)
album.add("sym_12", letter, "J", "#8ad8ff", "#1a74e0", "#0a2a86", 122, -4)
album.add("sym_13", eight)
album.add("sym_14", scatter)
album.add("sym_15", wild)
album.add("sym_16", feature_wild)
album.add("sym_32", special_eight)
for i, n in enumerate(ORDER):
    for piece in range(3):
        album.add(f"sym_{17 + 3 * i + piece:02d}", long, n, piece)


# Backgrounds: the palace garden at dusk, at night for the free games, and the treasury for the eggs
def garden(night):
    if night:
        image = sky([(0, "#070a3a"), (.4, "#1a2a8a"), (.7, "#5a3ab0"), (1, "#2a1250")], "#a0b8ff", (.5, .42), 28, strength=.7)
        ranges = (("#3a4ab8", "#7a6ad8"), ("#2a2f92", "#5a4ac0"), ("#1c1c6a", "#3c2a90"))
        tiles, air, clouds, bloom = ("#3a6ae0", "#0c1f6a", "#7a1a4a"), "#3a3ab0", ("#e8ecff", "#8a90e8"), ("#ffe0f4", "#ff6ab8")
    else:
        image = sky([(0, "#4a0a3a"), (.35, "#a81a3a"), (.62, "#f0602a"), (.8, "#ffa84a"), (1, "#6a1420")], "#ffe9a0", (.5, .48), 28, strength=.8)
        ranges = (("#d8506a", "#ffb070"), ("#a82a50", "#f07a50"), ("#6a1238", "#c83a3a"))
        tiles, air, clouds, bloom = ("#2aa07a", "#06443c", "#c01a28"), "#e0504a", ("#fff0d8", "#ff9a6a"), ("#fff0f4", "#ff7a9a")
    if night:
        moon = Picture(260, 260, origin=(-130, -130))
        moon.flat(blurred(circle(0, 0, 84, "#c8d4ff", opacity=.5), 22) + filled(circle(0, 0, 50), "#ffffff", "#dfe6ff", radial=(.4, .35, .7)) + circle(-14, -10, 9, "#c4cdf0", opacity=.6) + circle(18, 10, 13, "#c4cdf0", opacity=.5) + circle(-4, 24, 6, "#c4cdf0", opacity=.6))
        image = sparkle(stamp(image, moon, 950, 108, outline=0, shadow=0), 160, 5, "#ffffff", (0, 0, 1, .5), (.7, 1.6))
    for i, (c, f) in enumerate(ranges):
        image = blend(image, soft(hills(11 + i * 4 + 7 * night, .62 + .07 * i, .34 - .06 * i, c, f), 3 - i))
    for x, w, n in ((250, 150, 4), (1210, 160, 4), (520, 96, 3), (930, 90, 3)):
        stamp(image, pagoda(w, n, tiles), x, 474, (air, .36), 1.5, outline=.8)
    for x, y, s, f in ((360, 474, 1.1, 1), (1080, 478, 1.1, -1), (720, 486, 1.3, 1), (560, 492, .9, -1), (900, 492, .9, 1)):
        stamp(image, cloud(s, clouds, flip=f), x, y, (air, .14), .6, .5, outline=.8)
    for x in (118, 1322):
        stamp(image, pagoda(270, 3, tiles), x, 560)
    for x, y, s, f in ((260, 566, 1.5, -1), (1180, 566, 1.5, 1), (60, 560, 1.7, 1), (1390, 560, 1.7, -1), (470, 592, 1.6, 1), (970, 592, 1.6, -1), (720, 604, 1.8, 1)):
        stamp(image, cloud(s, clouds, flip=f), x, y)
    stamp(image, branch(1.15, 1, bloom, 3), 166, 44)
    stamp(image, branch(1.15, -1, bloom, 4), 1274, 44)
    for x, y, s in ((246, 222, .62), (322, 178, .46), (1194, 222, .62), (1118, 178, .46)):
        lamp = Picture(140 * s, y + 80 * s, origin=(-70 * s, -y))
        lamp.form(line(f"M0 {-y}L.1 {-50 * s}", 2, "#6a2a10"), "matt", lift=0)
        lantern(lamp, 0, 0, s)
        glow(stamp(image, lamp, x, y), x, y, 110 * s, "#ffb040", .5)
    image = sparkle(image, 90, 8, "#ffe9a0" if not night else "#ffd8f8", (0, .1, 1, 1), (1, 3))
    return darken(image, .25, .35, .12)


album.add("bg_main", garden, False, jpg=88)
album.add("bg_free", garden, True, jpg=88)


# The tree of fortune: sapling, tree, tree of gold
def leaves(cluster, size, grow_, seed):
    """Leaves round (x, y, r), pointing outwards, in rings that don't touch each other."""
    x, y, r = cluster
    g = np.random.default_rng(seed)
    out = []
    ring = 0
    at = r
    while at > 0:
        count = max(1, int(math.tau * at / (size * .95)))
        for i in range(count):
            t = math.tau * (i + .5 * (ring % 2)) / count + g.normal() * .08
            out.append((ring, x + at * math.cos(t), y + at * .86 * math.sin(t), math.degrees(t) + 90 + g.normal() * 14, size * g.uniform(.85, 1.15) * grow_))
        at -= size * .72
        ring += 1
    return out


LEAF = "M0 4C-7 2 -9 -9 0 -20C9 -9 7 2 0 4Z"


def tree(level):
    """480 by 430; the roots stand on the rim of a bowl."""
    p = Picture(480, 430, 1.25, 2)
    metal = level == 2
    bark = ("#c8783a", "#5a2408")
    if level == 2:
        p.under(filled(circle(240, 180, 230), (0, "#fff6c0", .95), (.45, "#ffb83a", .45), (1, "#ff8a00", 0), radial=(.5, .5, .5)))
    top = (250, 170, 120)[level]
    # trunk: strands that wind round each other
    wide = (26, 40, 46)[level]
    limbs = {0: [([(240, 350), (232, 300), (246, 250), (238, 214)], [wide, 20, 15, 9]), ([(242, 290), (278, 262), (300, 238)], [13, 10, 5]), ([(238, 270), (204, 246), (188, 226)], [12, 9, 5])],
             1: [([(240, 352), (228, 290), (250, 220), (236, 130)], [wide, 34, 27, 10]), ([(240, 270), (300, 232), (346, 190)], [25, 17, 7]), ([(236, 262), (176, 226), (134, 190)], [24, 17, 7]), ([(246, 214), (286, 166), (306, 120)], [17, 12, 6]), ([(240, 220), (196, 168), (180, 124)], [17, 12, 6])],
             2: [([(240, 352), (226, 286), (252, 210), (238, 100)], [wide, 40, 32, 12]), ([(240, 274), (318, 236), (386, 196)], [29, 20, 8]), ([(236, 268), (160, 232), (94, 198)], [29, 20, 8]), ([(246, 210), (310, 154), (344, 96)], [21, 14, 7]), ([(240, 216), (174, 158), (138, 98)], [21, 14, 7])]}[level]
    for points, w in limbs[1:] + limbs[:1]:
        shape = taper(points, w)
        p.form(shape.replace("{fill}", "#fff") if metal else filled(shape, *bark), "gold" if metal else "soft", puff=.8, line=.8, spread=4)
    s = wide / 46
    p.carve(line(f"M{240 - 8 * s} 346Q{226 - 6 * s} 300 {240 - 4 * s} 250M{240 + 10 * s} 346Q{234 + 8 * s} 296 {250 + 3 * s} 236", 2.2, "#000"), .8)
    clusters = {0: [(238, 206, 34), (304, 226, 26), (184, 214, 26)],
                1: [(130, 180, 46), (350, 180, 46), (178, 112, 48), (306, 108, 48), (240, 82, 54), (240, 150, 46)],
                2: [(88, 200, 46), (392, 198, 46), (126, 130, 52), (354, 128, 52), (190, 84, 52), (290, 82, 52), (196, 154, 52), (288, 154, 52), (240, 112, 50)]}[level]
    tones = [("#0a5a34", "#064022"), ("#128a48", "#0a5a30"), ("#3ac05a", "#12803a"), ("#a8f07a", "#3ab04a")]
    if metal:
        tones = [("#a8600e", "#a8600e"), ("#d0800e", "#d0800e"), ("#f0b040", "#f0b040"), ("#ffffff", "#ffffff")]
    size = (19, 22, 24)[level]
    back = "".join(ellipse(x, y, r * 1.02, r * .88) for x, y, r in clusters)
    p.form(back.replace("{fill}", "#a06a20") if metal else filled(group(back, fill="{fill}"), "#0c5a34", "#04301c"), "bronze" if metal else "soft", puff=.5, line=.8, spread=5)
    for ring in range(4):
        for odd in (0, 1):
            body = ""
            for i, c in enumerate(clusters):
                for r, x, y, t, k in leaves(c, size, 1.42, i * 7 + level):
                    if min(r, 3) == ring and (int(x * 3 + y) % 2 == odd):
                        body += f'<path d="{LEAF}" transform="translate({x:.1f} {y:.1f}) rotate({t:.0f}) scale({k / 20:.2f})"/>'
            if body:
                p.form(filled(f'<g fill="{{fill}}">{body}</g>', *tones[ring]), "gold" if metal else "gloss", puff=.55, line=.5, spread=3, shade=.6)
    # fruit
    fruit = {0: [(238, 222, 11), (300, 238, 9), (186, 228, 9)], 1: [(128, 214, 14), (352, 212, 14), (180, 146, 14), (304, 144, 14), (240, 118, 15), (240, 186, 14)],
             2: [(84, 226, 17), (396, 224, 17), (132, 148, 17), (350, 146, 17), (196, 96, 16), (286, 96, 16), (170, 196, 17), (312, 196, 17), (240, 138, 18)]}[level]
    for i, (x, y, r) in enumerate(fruit):
        p.form(line(f"M{x} {y - r - 8}L{x + .1} {y - r + 3}", 2.4, "#e0182c"), "gloss", puff=.8, lift=.5)
        if level == 2 and i % 2:
            p.form(filled(circle(x, y, r), "#ff8a7a", "#e0142c", "#8a0420", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
            p.form(line(f"M{x - r * .5} {y - r * .9}H{x + r * .5}", 4, "#fff"), "gold", puff=.9)
        else:
            cash(p, x, y, r)
    # the bowl
    w = (84, 104, 120)[level]
    p.form(filled(path(f"M{240 - w} 350H{240 + w}Q{240 + w * .98} 398 {240 + w * .5} 412H{240 - w * .5}Q{240 - w * .98} 398 {240 - w} 350Z"), "#ff6a4a", (.5, "#c8102a"), "#5a0414"), "gloss", puff=.45, line=1, spread=6)
    p.form(line(f"M{240 - w} 350H{240 + w}", 15, "#fff"), "gold", puff=.85, line=1, spread=4)
    p.form(line(f"M{240 - w * .5} 414H{240 + w * .5}", 11, "#fff"), "gold", puff=.85, line=1)
    p.form(text("8", 240, 397, 42, "#fff", stroke="#fff", stroke_width=1) if level == 2 else star(240, 383, 19, 9, fill="#fff"), "gold", puff=.8, spread=2)
    g = np.random.default_rng(level)
    for i in range((5, 11, 18)[level]):
        x = 240 + g.uniform(-.82, .82) * w
        if abs(x - 240) < wide * .5:
            continue
        y = 338 - (1 - abs(x - 240) / w) * (5, 9, 15)[level] + g.normal() * 2
        p.form(moved(ellipse(0, 0, 11, 7.5, "#fff"), x, y, 1, g.uniform(-25, 25)), "gold", bevel=3, line=.6, spread=2)
    return p.render(outline=2.2)


for i in range(3):
    album.add(f"tree_{i}", tree, i, pivot=(.5, .04), density=1.25, colours=256)


# Wilds and scatters in motion
drawn = {}


def base(draw):
    """One drawing for all its frames."""
    if draw.__name__ not in drawn:
        image = draw()
        drawn[draw.__name__] = image.render() if isinstance(image, Picture) else image
    return drawn[draw.__name__]


def twinkles(image, t, seed, count=5):
    g = np.random.default_rng(seed)
    h, w = image.shape[:2]
    for _ in range(count):
        x, y, at, r = g.uniform(.12, .88) * w, g.uniform(.08, .8) * h, g.uniform(.1, .9), g.uniform(18, 34)
        motion.star(image, x, y, r, max(0, 1 - abs(t - at) * 6))
    return image


def wild_frame(i, count=23):
    t = i / (count - 1)
    pulse = math.sin(min(1, t * 2.6) * math.pi) * .09 + math.sin(max(0, t - .4) / .6 * math.pi) * .03
    image = motion.resized(motion.sweep(base(wild), t), 1 + pulse)
    return twinkles(motion.halo(image, math.sin(t * math.pi)), t, 3)


def feature_frame(i, count=23):
    """Coins leap out of the bowl."""
    t = i / (count - 1)
    image = motion.resized(motion.sweep(base(feature_wild), t, .5), (1 + .07 * math.sin(t * math.pi * 3) * (1 - t), 1 + .07 * math.sin(t * math.pi * 3 + 1.2) * math.sin(t * math.pi)))
    image = motion.halo(image, math.sin(t * math.pi), "#c070ff")
    g = np.random.default_rng(5)
    h, w = image.shape[:2]
    for _ in range(12):
        start, side, up, turn = g.uniform(0, .5), g.uniform(-1, 1), g.uniform(.75, 1.15), g.integers(0, 12)
        k = (t - start) / .5
        if 0 < k < 1:
            coin_ = coin_small(int(turn + i) % 12)
            motion.put(image, coin_, w * (.5 + side * .42 * k), h * (.34 - up * .62 * (k - k * k) * 1.9 + .2 * k))
    return twinkles(image, t, 4)


def coin_small(i):
    if i not in drawn:
        from common import coin
        drawn[i] = coin(i / 12, 26)
    return drawn[i]


def scatter_frame(i, count=15):
    """The lantern sways; the last frame runs into the first."""
    t = i / count
    image = motion.resized(motion.sweep(base(scatter), t, .55), 1 + .035 * math.sin(t * math.tau), 5 * math.sin(t * math.tau), (.5, .02))
    return twinkles(motion.halo(image, .55 + .45 * math.sin(t * math.tau), "#ff9a30"), t, 6, 6)


for i in range(23):
    album.add(f"wild_{i:02d}", wild_frame, i, colours=256)
    album.add(f"fwild_{i:02d}", feature_frame, i, colours=256)
for i in range(15):
    album.add(f"scat_{i:02d}", scatter_frame, i, colours=256)


# The reels
def reel_back():
    """One reel: a drum in the dark, a lattice in its lacquer."""
    w, h = 160, 390
    H_, W_ = round(h * 1.5), round(w * 1.5)
    y, x = np.linspace(-1, 1, H_)[:, None], np.linspace(-1, 1, W_)[None]
    c = ramp([(0, "#2a0618"), (.5, "#5a1030"), (1, "#2a0618")], (y + 1) / 2 + 0 * x)
    c = c * (1 - .38 * np.abs(x) ** 3)[..., None] * (1 - .5 * np.abs(y) ** 5)[..., None]
    p = Picture(w, h, 1.5, 2)
    n = 32
    cell = f'<path d="M{n / 2} 0L{n} {n / 2}L{n / 2} {n}L0 {n / 2}Z" fill="none" stroke="#ffb060" stroke-width="1"/><circle cx="{n / 2}" cy="{n / 2}" r="3" fill="#ffb060"/>'
    p.under(f'<defs><pattern id="lattice" width="{n}" height="{n}" patternUnits="userSpaceOnUse">{cell}</pattern></defs><rect width="{w}" height="{h}" fill="url(#lattice)" opacity=".10"/>')
    p.form(rect(-9, -9, 1, 1), "matt")
    return blend(np.concatenate([c, np.ones((H_, W_, 1))], -1).astype(np.float32), p.render(outline=0, shadow=0))


def reel_frame():
    """Gold round the window; it stretches, the corners keep their scrolls."""
    w = h = 220
    p = Picture(w, h, 1.5, 2)
    ring = lambda a, r: f"M{a + r} {a}H{w - a - r}A{r} {r} 0 0 1 {w - a} {a + r}V{h - a - r}A{r} {r} 0 0 1 {w - a - r} {h - a}H{a + r}A{r} {r} 0 0 1 {a} {h - a - r}V{a + r}A{r} {r} 0 0 1 {a + r} {a}Z"
    p.form(path(ring(7, 18) + ring(30, 4), "#8a0a20", fill_rule="evenodd"), "gloss", puff=.5, spread=6)
    p.form(path(ring(5, 20) + ring(13, 13), "#fff", fill_rule="evenodd"), "gold", puff=.95, spread=4)
    p.form(path(ring(22, 7) + ring(30, 3), "#fff", fill_rule="evenodd"), "gold", puff=.95, spread=4)
    for sx, sy in ((1, 1), (-1, 1), (1, -1), (-1, -1)):
        at = lambda v: moved(v, 0 if sx > 0 else w, 0 if sy > 0 else h, (sx, sy))
        curl = taper([(78, 18), (48, 12), (24, 22), (14, 48), (20, 76)], [2, 8, 11, 8, 2]) + taper([(40, 14), (52, 27), (44, 36), (36, 30)], [7, 6, 5, 3]) + taper([(16, 40), (29, 52), (38, 44), (32, 36)], [7, 6, 5, 3])
        p.form(at(curl.replace("{fill}", "#fff")), "gold", puff=.9, line=.7, spread=4)
        p.form(filled(at(circle(22, 22, 11)), "#ff8a7a", "#e0142c", "#7a0418", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
    return p


def frame_band(upright):
    """A straight piece of the frame, for the reels that grow out of it."""
    image = reel_frame().render()
    return image[156:174, 5:47] if upright else image[5:47, 156:174]


def frame_knob():
    p = Picture(44, 44, 1.5, 2)
    p.form(circle(22, 22, 18, "#fff"), "gold", puff=.9)
    p.form(filled(circle(22, 22, 12), "#ff8a7a", "#e0142c", "#7a0418", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
    return p


def reel_line():
    p = Picture(14, 60, 1.5, 2)
    p.form(rect(2, -20, 10, 100, 0, "#fff"), "gold", puff=.9)
    return p.render(outline=.8, shadow=.3)


def win_frame():
    """Light round a winning cell."""
    p = Picture(176, 146, 1.5, 2)
    p.under(blurred(rect(11, 11, 154, 124, 14, "none", stroke="#ffd040", stroke_width=13), 4))
    ring = lambda a, r: f"M{a + r} {a}H{176 - a - r}A{r} {r} 0 0 1 {176 - a} {a + r}V{146 - a - r}A{r} {r} 0 0 1 {176 - a - r} {146 - a}H{a + r}A{r} {r} 0 0 1 {a} {146 - a - r}V{a + r}A{r} {r} 0 0 1 {a + r} {a}Z"
    p.form(path(ring(8, 15) + ring(15, 9), "#fff", fill_rule="evenodd"), "gold", puff=1, soft=.3)
    p.flat(rect(11.5, 11.5, 153, 123, 12, "none", stroke="#fffbe0", stroke_width=1.6))
    return p.render(outline=.8, shadow=0)


def listen_frame():
    """Fire round a whole reel."""
    p = Picture(210, 210, 1.5, 1)
    for width_, colour, by, o in ((30, "#ff4a0a", 9, .75), (17, "#ffae20", 4, .95), (7, "#fff6b0", 1.2, 1)):
        p.under(blurred(rect(25, 25, 160, 160, 14, "none", stroke=colour, stroke_width=width_, opacity=o), by))
    p.form(rect(-9, -9, 1, 1), "matt")
    return p.render(outline=0, shadow=0)


def white(w, h, r):
    return Picture(w, h).flat(rect(1, 1, w - 2, h - 2, r, "#fff")).form(rect(-9, -9, 1, 1), "matt")


album.add("reel_back", reel_back, colours=128)
album.add("reel_frame", reel_frame, border=(84, 84, 84, 84))
album.add("frame_side", frame_band, True)
album.add("frame_top", frame_band, False)
album.add("frame_knob", frame_knob)
album.add("reel_line", reel_line, border=(0, 10, 0, 10))
album.add("win_frame", win_frame, border=(30, 30, 30, 30))
album.add("listen_frame", listen_frame, border=(50, 50, 50, 50))
album.add("veil", white, 64, 64, 10, border=(14, 14, 14, 14))


def flash():
    """A scatter that counts lights up."""
    image = motion.burst(.02, 190, 190, 4, 0)
    return motion.star(image, 142, 142, 140, 1, "#ffffff")


album.add("flash", flash)

# Jackpots
LEVELS = ["grand", "major", "minor", "mini"]
JEWELS = {"grand": ("#ff8a6a", "#e0142c", "#7a0418"), "major": ("#d8a0ff", "#8a2ae0", "#3a0880"), "minor": ("#8ad8ff", "#1a74e0", "#0a2a86"), "mini": ("#a8f07a", "#1fa03a", "#064a26")}


def jp_board(name):
    """Name on the left, a dark field for the amount on the right."""
    light, middle, dark = JEWELS[name]
    w, h = 236, 54
    p = Picture(w, h)
    p.form(rect(3, 4, w - 6, h - 10, 20, "#fff"), "gold", bevel=4.5)
    p.form(filled(rect(8, 9, w - 16, h - 20, 15), light, (.5, middle), dark), "gloss", bevel=5, soft=.8, lift=.5)
    p.form(filled(rect(88, 12, w - 100, h - 26, 12), "#12030a", "#3a1024"), "matt", lift=0)
    p.flat(rect(88.7, 12.7, w - 101.4, h - 27.4, 11.5, "none", stroke="#ffd070", stroke_width=1.3))
    p.form(filled(text(name.upper(), 48, 32.6, 19 if name != "minor" else 19), "#ffffff", "#ffe9a0"), "soft", puff=.5, line=1, spread=1.5)
    return p


def jp_lock():
    """Laid over a board whose level the bet does not reach."""
    w, h = 236, 54
    p = Picture(w, h)
    p.flat(rect(3, 4, w - 6, h - 10, 20, "#000"))
    p.form(rect(-9, -9, 1, 1), "matt")
    return p


def medal(name, r=52):
    """The coin of a jackpot level."""
    light, middle, dark = JEWELS[name]
    p = Picture(120, 120)
    p.form(around(60, 60, 16, circle(0, -r + 1, 8, "#fff")), "gold", puff=.9)
    p.form(circle(60, 60, r, "#fff"), "gold", bevel=7)
    p.form(filled(circle(60, 60, r - 11), light, (.55, middle), dark, radial=(.45, .35, .75)), "gloss", puff=.35, spread=3)
    k = LEVELS.index(name)
    for i in range(4 - k):
        x = 60 + (i - (3 - k) / 2) * 16.5
        p.form(star(x, 86 - abs(i - (3 - k) / 2) * 3, 8.5, 4, fill="#fff"), "gold", puff=.8, spread=1.5, line=.5)
    p.form(text("8", 60, 74, 50, "#fff", stroke="#fff", stroke_width=1), "gold", puff=.85, line=.9, spread=3)
    return p


for i, n in enumerate(LEVELS):
    album.add(f"jp_board_{n}", jp_board, n)
    album.add(f"jp_coin_{i}", medal, n)
    album.add(f"jp_word_{i}", word, n.upper(), 74, JEWELS[n])
album.add("jp_lock", jp_lock)


# Eggs
def egg_shape(x, y, w, h):
    return f"M{x} {y - h * .56}C{x + w * .36} {y - h * .56} {x + w * .5} {y - h * .08} {x + w * .5} {y + h * .12}C{x + w * .5} {y + h * .36} {x + w * .28} {y + h * .46} {x} {y + h * .46}C{x - w * .28} {y + h * .46} {x - w * .5} {y + h * .36} {x - w * .5} {y + h * .12}C{x - w * .5} {y - h * .08} {x - w * .36} {y - h * .56} {x} {y - h * .56}Z"


def nest(p, front):
    if not front:
        p.form(ellipse(60, 106, 50, 15, "#fff"), "bronze", puff=.5, spread=4)
    else:
        p.form(filled(path("M9 103Q60 126 111 103Q108 126 84 130H36Q12 126 9 103Z"), "#ff6a4a", "#8a0a1c"), "gloss", puff=.5, line=.8, spread=3)
        p.form(line("M10 103Q60 126 110 103", 7, "#fff"), "gold", puff=.9, line=.7)


def egg():
    p = Picture(120, 138)
    nest(p, False)
    p.form(path(egg_shape(60, 66, 84, 108), "#fff"), "gold", puff=.62, spread=4)
    band = f'<defs><clipPath id="egg"><path d="{egg_shape(60, 66, 84, 108)}"/></clipPath></defs>'
    wave = line("M10 58L22 48L34 58L46 48L58 58L70 48L82 58L94 48L106 58M10 82Q22 92 34 82T58 82T82 82T106 82", 3, "#000")
    p.carve(band + group(wave, clip_path="url(#egg)"), .8)
    p.form(filled(star(60, 70, 12, 5.5), "#ff8a7a", "#c00a28"), "gem", puff=.8, line=.6, spread=1.5)
    for x in (36, 84):
        p.form(circle(x, 70, 4, "#12a0d0"), "gem", puff=.9, line=.5)
    nest(p, True)
    return p


def chick(name):
    """A chick in the colour of its jackpot, sitting in the open egg."""
    light, middle, dark = JEWELS[name]
    p = Picture(120, 138)
    p.under(filled(circle(60, 62, 58), (0, "#fff6c0", .9), (.6, "#ffc040", .35), (1, "#ff9a00", 0), radial=(.5, .5, .5)))
    nest(p, False)
    p.form(mirrored(taper([(78, 74), (96, 70), (104, 58)], [16, 14, 2], "#ffe05a"), 60), "soft", puff=.7, line=.7)
    p.form(filled(blob(half([(60, 24), (80, 30), (91, 52), (90, 80), (78, 104), (60, 108)], 60)), "#fff6a0", (.45, "#ffd21a"), "#f08a0a"), "soft", puff=.6)
    for points in ([(60, 28), (58, 16), (50, 8)], [(60, 28), (62, 14), (66, 4)], [(60, 28), (68, 18), (78, 14)]):
        p.form(taper(points, [8, 6, 2], "#ff8a1a"), "soft", puff=.8, line=.6)
    b = Beast(p, 60, 58)
    b.eye(13, -6, 8, "#3a1a0a", pupil=.7)
    b.tint(mirrored(ellipse(23, 6, 6, 4.5), 0), "#ff7a4a", 2)
    b.real(path("M-8 2Q0 -5 8 2Q0 7 -8 2Z"), "#ffb02a", "#f0700a", puff=.7)
    b.real(path("M-6 4Q0 8 6 4Q3 12 0 12Q-3 12 -6 4Z"), "#f0800a", "#c04a04", puff=.6, line=.4)
    # the broken shell with its name on a plate
    shell = "M18 82L28 90L38 80L48 91L60 81L72 91L82 80L92 90L102 82Q104 116 76 126H44Q16 116 18 82Z"
    p.form(path(shell, "#fff"), "gold", puff=.5, line=.9, spread=4)
    p.form(filled(rect(12, 98, 96, 28, 12), light, (.5, middle), dark), "gloss", bevel=5, line=.9, spread=3)
    p.form(filled(text(name.upper(), 60, 118.2, 19.5), "#ffffff", "#ffe9a0"), "soft", puff=.5, line=.9, spread=1)
    return p


def egg_ingot():
    p = Picture(120, 138)
    p.under(filled(circle(60, 62, 58), (0, "#fff6c0", .9), (.6, "#ffc040", .35), (1, "#ff9a00", 0), radial=(.5, .5, .5)))
    nest(p, False)
    ingot(p, 60, 62, 1.35)
    p.form(path("M18 82L28 90L38 80L48 91L60 81L72 91L82 80L92 90L102 82Q104 116 76 126H44Q16 116 18 82Z", "#fff"), "gold", puff=.5, line=.9, spread=4)
    p.form(filled(rect(12, 98, 96, 28, 12), "#ffe9a0", (.5, "#f0a01a"), "#a04a04"), "gloss", bevel=5, line=.9, spread=3)
    p.form(filled(text("BONUS", 60, 118, 19), "#ffffff", "#fff0c0"), "soft", puff=.5, line=1, spread=1)
    return p


album.add("egg", egg)
for i, n in enumerate(LEVELS):
    album.add(f"chick_{i}", chick, n)
album.add("egg_ingot", egg_ingot)


# The bar that shows what the bet unlocks: horse, tiger, phoenix, dragon
def active(name, gold):
    p = Picture(104, 92)
    light, middle, dark = HOUSES[name] if gold else ("#6a5a66", "#3a2c38", "#1c141c")
    lacquer(p, 3, 3, 98, 84, (light, middle, dark), 12, 5)
    if gold:
        p.decal(clipped(beams(52, 44, 90, 14), 8, 8, 88, 74, 8))
    x, y, s = FIT[name]
    figure = Picture(104, 92)
    beasts.BEASTS[name](Beast(figure, 52 + (x - 75) * .64, 45 + (y - 66) * .64, s * .66, gold))
    return blend(p.render(outline=1.3), figure.render(outline=1.2, shadow=.7))


for i, n in enumerate(["horse", "tiger", "phoenix", "dragon"]):
    album.add(f"active_{i}", active, n, False)
    album.add(f"active_gold_{i}", active, n, True)


# Choosing a free game
def card(name):
    """A tall card: the animal above, room for the number and its caption below."""
    w, h = 196, 316
    p = lacquer(Picture(w, h), 5, 4, w - 10, h - 12, HOUSES[name], 22, 8)
    p.decal(clipped(beams(w / 2, 104, 240, 18), 14, 13, w - 28, h - 30, 14))
    p.form(path(f"M20 206Q{w / 2} 178 {w - 20} 206V{h - 30}Q{w - 20} {h - 22} {w - 28} {h - 22}H28Q20 {h - 22} 20 {h - 30}Z", "#fff"), "gold", bevel=4)
    p.form(filled(path(f"M26 211Q{w / 2} 185 {w - 26} 211V{h - 33}Q{w - 26} {h - 28} {w - 31} {h - 28}H31Q26 {h - 28} 26 {h - 33}Z"), "#5a1024", "#24040e"), "matt", lift=.4)
    figure = Picture(w, h)
    x, y, s = FIT[name]
    beasts.BEASTS[name](Beast(figure, w / 2 + (x - 75) * 1.3, 106 + (y - 66) * 1.3, s * 1.34, True))
    return blend(p.render(outline=2), figure.render(outline=2, shadow=.8))


for i, n in enumerate(ORDER[::-1]):
    album.add(f"card_{i}", card, n)
album.add("card_flash", white, 196, 316, 24)


def card_glow():
    p = Picture(240, 360, 1.5, 1)
    for width_, colour, by, o in ((26, "#ff9a0a", 9, .8), (12, "#ffe27a", 3, 1), (5, "#ffffff", 1, 1)):
        p.under(blurred(rect(24, 23, 192, 312, 24, "none", stroke=colour, stroke_width=width_, opacity=o), by))
    return p.form(rect(-9, -9, 1, 1), "matt").render(outline=0, shadow=0)


album.add("card_glow", card_glow)
for i in range(16):
    album.add(f"chosen_{i:02d}", motion.burst, (i + .5) / 16, 300, 380, 8, 44, ("#ffffff", "#ffd040", "#ff7ac0"), colours=256)


def door_leaf():
    """One leaf of the palace gate, 520 by 640: red lacquer, gold studs, a lion's ring."""
    w, h = 520, 640
    p = Picture(w, h, .75, 2)
    p.form(filled(rect(-10, -10, w + 20, h + 20), "#e0283a", (.5, "#a80a20"), "#5a0412"), "soft", bevel=6)
    for x in range(0, w, 130):
        p.carve(line(f"M{x} 0L{x + .1} {h}", 3, "#000"), .8)
    for y in (58, 548):
        p.form(rect(-10, y, w + 20, 30, 0, "#fff"), "gold", puff=.4, spread=8)
    studs = "".join(circle(x, y, 17, "#fff") for y in (130, 208, 286, 364, 442, 512) for x in range(56, w, 82) if not (x > 330 and 250 < y < 420))
    p.form(studs, "gold", puff=.85, spread=7)
    p.form(rect(w - 17, -10, 30, h + 20, 0, "#fff"), "gold", puff=.5, spread=6)
    x, y = 424, 316
    p.form(circle(x, y, 74, "#fff"), "gold", bevel=11, spread=12)
    p.form(filled(circle(x, y, 60), "#7a1020", "#3a040c"), "matt", lift=0)
    beasts.BEASTS["tiger"](Beast(p, x, y - 8, .95, True))
    p.form(f'<path fill="#fff" fill-rule="evenodd" d="M{x - 44} {y + 44}A44 44 0 1 0 {x + 44} {y + 44}A44 44 0 1 0 {x - 44} {y + 44}ZM{x - 31} {y + 44}A31 31 0 1 1 {x + 31} {y + 44}A31 31 0 1 1 {x - 31} {y + 44}Z"/>', "gold", puff=.9, line=1.2, spread=8)
    return p.render(outline=0, shadow=0)


def hall():
    """What lies behind the gate: a hall full of light."""
    image = sky([(0, "#3a0620"), (.5, "#a81a3a"), (.8, "#e0602a"), (1, "#5a0c1c")], "#fff0b0", (.5, .46), 34, strength=1.0)
    for x in (70, 236, 402, 1038, 1204, 1370):
        far = abs(x - 720)
        k = .62 + far / 1400
        pillar = Picture(120 * k, 660, 1.5, 1, (-60 * k, 0))
        pillar.form(filled(rect(-30 * k, 0, 60 * k, 660), "#ff5a4a", (.5, "#c8142a"), "#7a0418", angle=0), "gloss", puff=.5, spread=8)
        for y in (80, 540):
            pillar.form(rect(-36 * k, y, 72 * k, 34 * k, 6, "#fff"), "gold", puff=.5, line=1)
        pillar.form(taper([(-34 * k, 500), (30 * k, 430), (-32 * k, 350), (30 * k, 270), (-30 * k, 190), (10, 130)], [8, 24 * k, 26 * k, 26 * k, 22 * k, 6], "#fff"), "gold", puff=.8, line=1, spread=5)
        stamp(image, pillar, x, 0, ("#ffb060", max(0, .34 - far / 2400)), 0)
    return darken(sparkle(image, 140, 9, "#ffe9a0", (0, 0, 1, 1), (1, 3.4)), .3, .4, .2)


def coarse(image, w=1080, h=480):
    return np.asarray(Image.fromarray((np.clip(image, 0, 1) * 255).astype(np.uint8)).resize((w, h), Image.LANCZOS), np.float32) / 255


def gate(opened):
    """The gate as seen from the garden, from shut (0) to wide open (1); the leaves turn on their hinges."""
    if "hall" not in drawn:
        drawn["hall"], drawn["leaf"] = coarse(hall()), door_leaf()
    W_, H_, half_ = 1080, 480, 540
    image = drawn["hall"].copy()
    image[..., :3] *= .25 + .75 * min(1, opened * 1.6)
    leaf = Image.fromarray((drawn["leaf"] * 255).astype(np.uint8)).resize((half_, H_), Image.LANCZOS)
    a = opened * math.radians(86)
    wide, deep = math.cos(a) * half_, math.sin(a) * .34
    if wide > 2:
        n = int(wide)
        x = np.arange(n) / wide
        u = x / (math.cos(a) + x * 0 + 1e-6) * math.cos(a)
        grow_ = 1 + deep * x  # the free edge comes towards the viewer
        source = np.asarray(leaf, np.float32) / 255
        column = np.clip((u * half_).astype(int), 0, half_ - 1)
        y = np.arange(H_)[:, None]
        row = np.clip(((y - H_ / 2) / grow_[None] + H_ / 2), 0, H_ - 1).astype(int)
        part = source[row, column[None]]
        part[..., :3] *= (1 - .45 * opened * (1 - x))[None, :, None]
        image[:, :n] = part
        image[:, W_ - n:] = part[:, ::-1]
    light = math.exp(-((opened - .25) / .2) ** 2) * .55
    xx = np.abs(np.linspace(-1, 1, W_))[None]
    image[..., :3] = 1 - (1 - np.clip(image[..., :3], 0, 1)) * (1 - (light * np.exp(-(xx * 3) ** 2))[..., None] * np.array([1, .9, .6]))
    image[..., 3] = 1
    return image


ease = lambda t: t * t * (3 - 2 * t)
for i in range(14):
    album.add(f"door_open_{i:02d}", gate, ease(i / 13), jpg=80, density=.75)
for i in range(10):
    album.add(f"door_close_{i:02d}", gate, 1 - ease(i / 9), jpg=80, density=.75)
for i in range(14):
    album.add(f"door_spark_{i:02d}", motion.burst, (i + .5) / 14, 720, 400, 12, 60, ("#ffffff", "#ffd040", "#ff9a20"), .75, colours=256, density=.75)

# Words
FREE = ("#8ad8ff", "#1a5ac8", "#0a1f66")
album.add("word_free", word, "FREE", 76, FREE)
album.add("word_spins", word, "SPINS", 76, FREE)
album.add("word_of", word, "of", 62, FREE)
album.add("word_free_spins", word, "FREE SPINS", 22, ("#c8142a", "#8a0a1c", "#4a0410"))
album.add("word_choose", word, "CHOOSE YOUR FREE SPINS", 42, JEWELS["grand"])
album.add("word_pick", word, "PICK AN EGG", 42, JEWELS["major"])
for i, (t, size, back) in enumerate((("YOU WIN", 74, JEWELS["minor"]), ("BIG WIN", 88, JEWELS["grand"]), ("MEGA WIN", 92, JEWELS["major"]))):
    # the game places the first one a little to the left
    album.add(f"win_word_{i}", word, t, size, back, "gold", None, 18, colours=256, pivot=(.44, .5) if i == 0 else None)


def heap(level):
    """The picture above the win word: a handful of gold, or an animal on its hoard."""
    w, h = (360, 220) if not level else (460, 300)
    p = Picture(w, h)
    c = w / 2
    g = np.random.default_rng(3 + level)
    p.under(filled(ellipse(c, h * .55, w * .5, h * .5), (0, "#fff6c0", .9), (.5, "#ffb02a", .4), (1, "#ff8a00", 0), radial=(.5, .5, .5)))
    if level:
        for side, n in ((-1, "phoenix"), (1, "tiger")):
            beasts.BEASTS[n](Beast(p, c + side * 112, 138, 1.0, True))
        beasts.BEASTS["dragon"](Beast(p, c, 112, 1.42, True))
    r = w * .05
    for row in range(6):
        n = 5 + row * 2 - (row > 3)
        for i in range(n):
            x, y = c + (i - (n - 1) / 2) * r * 1.36 + g.normal() * 2, h * (.52 if not level else .60) + row * r * .80 + g.normal() * 2
            p.form(moved(ellipse(0, 0, r, r * .68, "#fff"), x, y, 1, g.uniform(-20, 20)), "gold", bevel=r * .18, line=.9, spread=3)
            p.form(ellipse(x, y, r * .5, r * .32, "#fff"), "gold", puff=.4, lift=0)
    if not level:
        for x, s in ((c - 70, .9), (c + 70, .9), (c, 1.35)):
            ingot(p, x, h * (.36 if x == c else .48), s)
        for x, y, r, c_ in ((c - 40, 142, 11, "#e0142c"), (c + 44, 146, 11, "#1a74e0"), (c - 90, 172, 10, "#1fa03a"), (c + 98, 176, 10, "#c040ff")):
            p.form(circle(x, y, r, c_), "gem", chisel=5, line=.8)
    return p


album.add("win_picture_0", heap, 0, colours=256)
album.add("win_picture_1", heap, 1, colours=256)


def wreath():
    """Two golden dragons round the tree of a mega win."""
    w, h = 820, 520
    p = Picture(w + 60, h, 1.25, 1, (-30, 0))
    one = [(410, 486), (250, 492), (120, 430), (64, 320), (104, 210), (70, 130)]
    tail = taper(one, [16, 40, 52, 52, 46, 34])
    for s in (tail,):
        both = mirrored(s, w / 2)
        p.form(both.replace("{fill}", "#fff"), "gold", puff=.8, line=1.2, spread=8)
        p.carve(scales(both, 20, 2.2), .8)
    flames = "".join(moved(path("M-12 4Q-14 -18 4 -34Q2 -14 14 4Z"), x, y, 1, t) for x, y, t in ((62, 236, -75), (42, 292, -88), (46, 350, -106), (76, 410, -128), (130, 454, -150), (196, 482, -166)))
    p.form(filled(mirrored(flames, w / 2), "#ff8a3a", "#c8140a"), "gloss", puff=.8, line=.9, spread=4)
    for side in (-1, 1):
        beasts.BEASTS["dragon"](Beast(p, w / 2 + side * 322, 112, 1.45, True))
    return p.render(outline=2.4)


album.add("mega_win", wreath, density=1.25, colours=256)


def twinkle_ring(w, h):
    image = motion.empty(w, h)
    g = np.random.default_rng(2)
    for i in range(14):
        a = math.tau * i / 14
        motion.star(image, (w / 2 + math.cos(a) * w * .40) * 1.5, (h / 2 + math.sin(a) * h * .38) * 1.5, g.uniform(14, 34), 1, ("#ffffff", "#ffe27a")[i % 2])
    return image


album.add("tree_star", twinkle_ring, 240, 170)


# The jackpot game
def treasury():
    image = sky([(0, "#1c0638"), (.45, "#5a1a9a"), (.75, "#a83ac8"), (1, "#2a0840")], "#ffd890", (.5, .40), 40, strength=.8)
    for x in (90, 300, 1140, 1350):
        pillar = Picture(140, 660, 1.5, 1, (-70, 0))
        pillar.form(filled(rect(-34, 0, 68, 660), "#c890ff", (.5, "#6a22b8"), "#2c0860", angle=0), "gloss", puff=.5, spread=8)
        for y in (70, 500):
            pillar.form(rect(-42, y, 84, 40, 7, "#fff"), "gold", puff=.5, line=1)
        stamp(image, pillar, x, 0)
    for x, s in ((180, 1.5), (1260, 1.5), (420, 1.1), (1020, 1.1), (720, 1.0)):
        pile = Picture(320 * s, 180 * s, 1.5, 1, (-160 * s, -150 * s))
        g = np.random.default_rng(int(x))
        for row in range(6):
            n = 3 + row * 2
            for i in range(n):
                pile.form(moved(ellipse(0, 0, 17 * s, 11 * s, "#fff"), (i - (n - 1) / 2) * 24 * s + g.normal() * 3, (-104 + row * 20) * s, 1, g.uniform(-24, 24)), "gold", bevel=3.4 * s, line=.8, spread=3)
        for dx, dy, c_ in ((-40, -40, "#e0142c"), (36, -62, "#1a9ae0"), (4, -18, "#1fa03a"), (80, -16, "#e0142c"), (-86, -12, "#c040ff")):
            pile.form(circle(dx * s, dy * s, 12 * s, c_), "gem", chisel=6 * s, line=.8)
        ingot(pile, 0, -112 * s, 1.1 * s)
        stamp(image, pile, x, 640 - 40 * s)
    return darken(sparkle(image, 160, 4, "#ffe9a0", (0, 0, 1, 1), (1, 3.6)), .25, .3, .15)


album.add("bg_jp", treasury, jpg=88)


def scroll(name):
    """A silk scroll with gold rods, for the jackpot that was won."""
    light, middle, dark = JEWELS[name]
    w, h = 720, 330
    p = Picture(w, h)
    p.form(filled(rect(44, 26, w - 88, h - 60, 6), light, (.45, middle), dark), "soft", bevel=3)
    p.decal(clipped(beams(w / 2, h / 2 - 10, 420, 26, "#ffffff", .12), 46, 28, w - 92, h - 64, 4))
    for y in (38, h - 50):
        p.form(rect(60, y, w - 120, 5, 2, "#fff"), "gold", puff=.9)
    for x in (40, w - 40):
        p.form(rect(x - 15, 14, 30, h - 36, 12, "#fff"), "gold", puff=.8, spread=7)
        for y in (12, h - 22):
            p.form(filled(circle(x, y, 13), "#ff8a7a", "#c00a28", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
    return p


for i, n in enumerate(LEVELS):
    album.add(f"jp_scroll_{i}", scroll, n)


def amount(w, h, colours):
    """A field for an amount, with gold round it."""
    p = Picture(w, h)
    p.form(rect(4, 4, w - 8, h - 12, (h - 12) / 2, "#fff"), "gold", bevel=7)
    p.form(filled(rect(13, 13, w - 26, h - 30, (h - 30) / 2), *colours), "matt", lift=0)
    p.flat(filled(rect(24, 15, w - 48, (h - 30) * .35, (h - 30) * .17), (0, "#ffffff", .22), (1, "#ffffff", .02)))
    return p


album.add("jp_win_frame", amount, 460, 92, ("#1c040e", "#4a1024"), border=(60, 40, 60, 40))
album.add("jp_bonus_frame", amount, 380, 78, ("#5a2a04", "#a8600a"), border=(50, 34, 50, 34))


def fall(t):
    """A column of coins that rains through its height; t from 0 to 1."""
    image = motion.empty(240, 640, .75)
    g = np.random.default_rng(11)
    for _ in range(34):
        x, y, turn, speed = g.uniform(.08, .92), g.uniform(-1.2, 0), g.integers(0, 12), g.uniform(2.0, 2.6)
        k = y + t * speed
        if -.1 < k < 1.1:
            motion.put(image, coin_small(int(turn + t * 30) % 12), x * image.shape[1], k * image.shape[0])
    return image


for i in range(20):
    album.add(f"coin_fall_{i:02d}", fall, i / 19, colours=128, density=.75)


def message():
    """The message bar; white, because the game tints it."""
    p = Picture(200, 48)
    p.form(path("M22 4H178L196 24L178 44H22L4 24Z", "#fff"), "silver", bevel=3)
    p.form(filled(path("M24 8H176L190 24L176 40H24L10 24Z"), "#ffffff", (.5, "#e4dcd4"), "#b8aca8"), "gloss", bevel=6, soft=1, lift=.4)
    return p


album.add("msg_frame", message, border=(40, 22, 40, 22))


HEAD = """# Pictures and sounds of the Gravona slot

Made by `tools/art gravona` from `art/gravona.py` and by `tools/sounds gravona`; this page too. How to add one: `art/looks.md`.

Cells are 160 x 130 units, symbols 150 x 130: three pieces of a long symbol join without a seam. Symbol numbers are the
game's own. The list of long symbols (monkey, horse, tiger, phoenix, dragon) takes the same pictures:
`sym_29|sym_30|sym_31|sym_26|sym_27|sym_28|sym_23|sym_24|sym_25|sym_20|sym_21|sym_22|sym_17|sym_18|sym_19`.
Sparks, rays, glows, coins, digits and bursts are in `assets/common`.
"""
USES = [
    ("sym_0[0-4]", "golden dragon, phoenix, tiger, horse, monkey"), ("sym_0[5-8]", "plain dragon, phoenix, tiger, horse"), ("sym_09", "ace"), ("sym_10", "king"), ("sym_11", "queen"),
    ("sym_12", "jack"), ("sym_13", "eight"), ("sym_14", "scatter"), ("sym_15", "wild"), ("sym_16", "feature wild"), ("sym_32", "golden eight: the free game's eight, and what stands round a long symbol"),
    ("sym_1[789]", "long dragon: top, middle, bottom"), ("sym_2[012]", "long phoenix"), ("sym_2[345]", "long tiger"), ("sym_2[678]", "long horse"), ("sym_[23][901]", "long monkey"),
    ("wild_*", "the wild lands; 15 a second"), ("fwild_*", "the feature wild: 0 to 2 as it lands, all when it wins"), ("scat_*", "the scatter sways; a loop"),
    ("reel_back", "ground of one reel"), ("reel_frame", "gold round all reels: 26 units wider than the window on each side"), ("frame_side", "post of a reel that has grown out of the frame"), ("frame_top", "beam above it"), ("frame_knob", "where the two meet"),
    ("reel_line", "between two reels"),
    ("win_frame", "bright frame of a winning cell"), ("veil", "dark veil of the others: white, the game colours it"), ("flash", "flash of a scatter that counts"), ("listen_frame", "fire round a reel that may complete a line: 25 units wider than the reel on each side"),
    ("bg_main", "garden at dusk: main game"), ("bg_free", "garden at night: free game"), ("bg_jp", "treasury: the egg game"),
    ("tree_[012]", "the tree's levels; also the growing tree of a mega win. About 0.4 of this size above the reels"), ("tree_star", "sparkle round the tree"),
    ("active_[0-3]", "what the bet unlocks, still plain: horse, tiger, phoenix, dragon"), ("active_gold_*", "the same in gold, laid over it"),
    ("jp_board_*", "a jackpot's board; its amount is centred 39 units right of the middle"), ("jp_lock", "dark cover of a board that is still locked"),
    ("card_[0-4]", "buttons of the free modes: monkey, horse, tiger, phoenix, dragon. Number and caption in the lower field, 90 units below the middle"), ("card_flash", "white flash over a card"), ("card_glow", "glow of a card that can be chosen"), ("chosen_*", "the chosen card's effect; 15 a second"),
    ("door_open_*", "the gate opens, full screen; the last picture stays as ground of the cards"), ("door_close_*", "the gate closes"), ("door_spark_*", "sparks of the opening gate"),
    ("word_free", "free"), ("word_spins", "spins"), ("word_of", "of"), ("word_free_spins", "caption on a card"), ("word_choose", "heading above the cards"), ("word_pick", "heading above the eggs"),
    ("win_word_*", "you win, big win, mega win"), ("win_picture_*", "above the word: you win, big win"), ("mega_win", "dragons round the tree of a mega win"),
    ("egg", "closed egg"), ("chick_*", "an egg's content: Grand, Major, Minor, Mini"), ("egg_ingot", "an egg's content: ingot"), ("coin_fall_*", "a column of raining coins, 240 x 640; 15 a second"),
    ("jp_scroll_*", "ground of the jackpot's win panel, by level"), ("jp_coin_*", "the level's medal"), ("jp_word_*", "the level's name"), ("jp_win_frame", "field of the jackpot's amount"), ("jp_bonus_frame", "field of the bonus"),
    ("msg_frame", "message bar; white, the game colours it"),
]


def readme():
    import sounds
    album.write_readme(USES, HEAD, sounds.table("gravona"))
