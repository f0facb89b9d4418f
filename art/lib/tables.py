"""Felts and their spots, rings of lamps, prize wheels and road marks. Sizes are units."""
import numpy as np

from colours import darker, lighter, shades
from frames import MARGIN, frame
from pen import Pen, fit
from relief import Picture, stack
from svg import *
from words import lettering, letters


def felt(look, width=1240, height=440, shape="bow", colour=None, rail=30, emblem=None, words=None):
    """A table from above, for density 1. shape: bow (the dealer's straight side above), far (it runs off the screen's foot), oval or box.
    emblem (a figure) and words are printed faintly in its middle."""
    colour, w, h, i = shades(colour or look.first)[1], width, height, rail / 2 + 8

    def outline(i):
        return {"bow": path(f"M{i + 30} {i}H{w - i - 30}Q{w - i} {i} {w - i} {i + 40}C{w - i} {h * .8} {w * .8} {h - i} {w / 2} {h - i}C{w * .2} {h - i} {i} {h * .8} {i} {i + 40}Q{i} {i} {i + 30} {i}Z"),
                "far": path(f"M{w * .2 + i} {i}H{w * .8 - i}Q{w * .92 - i} {i} {w * .945 - i} {h * .3}L{w - i} {h + 60}H{i}L{w * .055 + i} {h * .3}Q{w * .08 + i} {i} {w * .2 + i} {i}Z"),
                "oval": rect(i, i, w - 2 * i, h - 2 * i, h / 2 - i), "box": rect(i, i, w - 2 * i, h - 2 * i, 46)}[shape]
    rim = lambda i, wide: outline(i).replace('fill="{fill}"', f'fill="none" stroke="{{fill}}" stroke-width="{wide}" stroke-linejoin="round"')
    p = Picture(w, h, 1, 1)
    p.form(filled(outline(i), lighter(colour, .2), (.55, colour), darker(colour, .5), radial=(.5, .42, .68)), "matt", lift=0, texture="cloth")
    p.decal(group(rim(i + rail, 1.6).replace("{fill}", look.second), opacity=.55))
    if emblem:
        ghost = fit(Picture(w, h), emblem, w / 2, h * .48, h * .6, h * .6)
        p.decal(group("".join(l["svg"] for l in ghost.layers if l["kind"] == "form"), opacity=.1))
    if words:
        p.decal(group(letters(words, w / 2, h * .2, 40, look.letters, fill=look.second), opacity=.3))
    look.frame(p, rim(i, rail), bevel=rail * .48, soft=1.2, spread=14, shade=.8)
    look.trim(p, rim(i + rail / 2, 5), puff=.9, line=.5)
    return p.render(outline=1.2, shadow=.7)


def spot(look, width, height, colour, words=None, odds=None, r=16, lit=False, what=None):
    """Where a bet is laid: tinted cloth in a printed line, with a name, odds and a figure if wanted. lit: as it is when it has won."""
    light, middle, dark = shades(colour)
    p = Picture(width, height)
    p.under(filled(rect(3, 3, width - 6, height - 6, r), (0, light if lit else middle, .9 if lit else .62), (1, middle if lit else dark, .9 if lit else .72)))
    p.flat(edge(3, 3, width - 6, height - 6, r, 5 if lit else 2.4, "#fffbe0" if lit else lighter(look.second, .4)) + edge(9, 9, width - 18, height - 18, max(2, r - 6), 1, light, opacity=.4))
    size = min(height * .3, 46)
    if what:
        fit(p, what, width / 2, height * (.36 if words or odds else .5), width * .7, height * (.5 if words or odds else .74))
        size *= .6
    y = height * (.7 if what else .42 if odds else .5)
    if words:
        lettering(p, words, width / 2, y, size, "#fffbe8", darker(dark, .4), look.letters if size > 30 else "block", width - 26)
    if odds:
        lettering(p, odds, width / 2, y + (size * .5 + 13 if words else 6), max(18, size * .52), lighter(light, .5), darker(dark, .4), room=width - 20)
    return p


def lamp(look, size, colour, on=True):
    """A bulb in its socket; its light needs the outer quarter of the picture."""
    light, middle, dark = shades(colour)
    c, p = size / 2, Picture(size, size)
    look.trim(p, circle(c, c, size * .3), bevel=size * .05)
    if not on:
        return p.form(filled(circle(c, c, size * .23), darker(middle, .4), darker(dark, .4)), "gloss", puff=.8, line=.5)
    p.under(aura(c, c, c, middle, 1)).form(filled(circle(c, c, size * .24), "#ffffff", (.5, light), middle, radial=(.5, .45, .55)), "light", lift=0)
    return p.render(outline=0, shadow=0)


def ring_places(count, width, height, shape="round"):
    """Middles of a ring's cells, equally far apart, round (0, 0), y upwards as in a scene, clockwise from the top (round) or the upper left corner (box)."""
    if shape == "round":
        turn = np.linspace(0, math.tau, 1441)
        x, y = width / 2 * np.sin(turn), height / 2 * np.cos(turn)
        way = np.append(0, np.cumsum(np.hypot(np.diff(x), np.diff(y))))
        return [(float(np.interp(at, way, x)), float(np.interp(at, way, y))) for at in np.arange(count) / count * way[-1]]
    across = round(count / 2 * width / (width + height))
    down = count // 2 - across
    half_ = [(width * (i / across - .5), height / 2) for i in range(across)] + [(width / 2, height * (.5 - i / down)) for i in range(down)]
    return half_ + [(-x, -y) for x, y in half_]


def ring_board(look, count, width, height, cell=70, shape="round", colour=None):
    """The track under a ring of cells at `ring_places`, with a socket for each; its middle is open if it is round."""
    colour, pad = shades(colour or look.deep)[1], cell / 2 + 8
    w, h = width + 2 * (pad + MARGIN), height + 2 * (pad + MARGIN)
    p, places = Picture(w, h, 1.5, 1), [(w / 2 + x, h / 2 - y) for x, y in ring_places(count, width, height, shape)]
    if shape == "box":
        p.form(filled(rect(MARGIN - 4, MARGIN - 4, w - 2 * MARGIN + 8, h - 2 * MARGIN + 8), lighter(colour, .15), darker(colour, .3)), "matt", lift=0)
        look.trim(p, "".join(edge(x - cell / 2, y - cell / 2, cell, cell, 10, 2.4) for x, y in places) + edge(MARGIN + 2 * pad, MARGIN + 2 * pad, width - 2 * pad, height - 2 * pad, 12, 6), puff=.9)
        return stack(p, frame(look, w - 2 * MARGIN, h - 2 * MARGIN))
    oval = lambda out, wide: ellipse(w / 2, h / 2, width / 2 + out, height / 2 + out, "none", stroke="{fill}", stroke_width=wide)
    p.form(filled(oval(0, 2 * pad), darker(colour, .2), lighter(colour, .15)), "soft", lift=0)
    p.decal("".join(circle(x, y, cell * .46, darker(colour, .5)) for x, y in places))
    look.trim(p, "".join(hoop(x, y, cell * .46, 2.4) for x, y in places), puff=.9)
    look.frame(p, oval(pad + 9, 22) + oval(-pad - 4, 12), bevel=8, spread=6)
    bulbs = "".join(circle(w / 2 + x, h / 2 + y, 4.6, "#fff8d0") for x, y in ring_places(2 * count, width + 2 * pad + 18, height + 2 * pad + 18))
    return p.form(bulbs, "light", lift=0, line=.8).flat(blurred(bulbs.replace("#fff8d0", "#ffb030"), 4), add=True)


def wheel(look, size, fields, colours=("red", "gold", "blue", "green", "purple", "orange")):
    """The turning disc. fields: words, a figure's function or Fig, or None, clockwise; the first one's middle is at the top."""
    c, r, step = size / 2, size / 2 - 8, 360 / len(fields)
    p = Picture(size, size, 1.5, 1 if size > 400 else 2)
    p.form(circle(c, c, r, "#000"), "soft", puff=.12)
    p.decal("".join(wedge(0, r, step * (i - .5), step * (i + .5), shades(colours[i % len(colours)])[1], c, c) for i in range(len(fields))))
    p.decal(filled(circle(c, c, r), (.1, "#000000", .5), (.6, "#ffffff", .12), (.9, "#ffffff", 0), (1, "#000000", .35), radial=(.5, .5, .5)))
    look.trim(p, around(c, c, len(fields), rect(-1.8, -r, 3.6, r) + circle(0, -r + 9, 5), step / 2) + hoop(c, c, r, 6), puff=.9, line=.4, spread=2)
    room = 2 * r * .68 * math.sin(math.radians(min(step, 70) / 2))
    for i, field in enumerate(fields):
        if isinstance(field, str):
            words = lettering(Picture(1, 1), field, 0, 0, min(room * .62, r * .2), room=r * .56).layers[0]["svg"]
            p.flat(moved(moved(words, 0, -r * .62, 1, -90), c, c, 1, step * i))
        elif field:
            Pen(p, c, c).sub(turn=step * i).draw(field, 0, -r * .7, min(room, r * .42) / 135)
    return p


def wheel_rim(look, size, bulbs=24):
    """What stands still over a wheel of that size: rim, hub and the pointer at the top. The picture is 70 larger."""
    c, r = size / 2 + 35, size / 2
    p = Picture(size + 70, size + 70, 1.5, 1 if size > 400 else 2)
    look.frame(p, hoop(c, c, r + 3, 26), bevel=10, spread=6)
    lights = around(c, c, bulbs, circle(0, -r - 3, 6, "#fff8d0"), 180 / bulbs)
    p.form(lights, "light", lift=0, line=.9).flat(blurred(lights.replace("#fff8d0", "#ffb030"), 4), add=True)
    b = Pen(p, c, c)
    b.metal(circle(0, 0, r * .19) + path(f"M0 {-r + 38}L-24 {-r - 12}Q0 {-r - 46} 24 {-r - 12}Z"), look.bright, bevel=7, line=1)
    b.jewel(circle(0, 0, r * .13) + circle(0, -r - 8, 11), look.strong[1])
    return p


def road_mark(kind, colour, words=None, size=28):
    """bead (with a letter), ring, dot or slash."""
    light, middle, dark = shades(colour)
    c, p = size / 2, Picture(size, size)
    p.flat({"bead": filled(circle(c, c, c - 1), light, (.4, middle), dark), "ring": hoop(c, c, c - 3.6, size * .17, middle), "dot": circle(c, c, c - 3, middle),
            "slash": line(f"M5 {size - 5}L{size - 5} 5", size * .18, middle)}[kind])
    return lettering(p, words, c, c, size * .72, "#ffffff", None) if words else p


def avatar(look, size, what, colour):
    """A head in a round frame."""
    light, middle, dark = shades(colour)
    c = size / 2
    back = Picture(size, size).flat(filled(circle(c, c, c - 5), light, middle, dark))
    head = fit(Picture(size, size), what, c, c + size * .03, size * .8, size * .8).render()
    y, x = np.mgrid[0:head.shape[0], 0:head.shape[1]] / 1.5
    head[..., 3] *= np.hypot(x - c, y - c) < c - 6
    return stack(back, head, look.trim(Picture(size, size), hoop(c, c, c - 6, 5), puff=.9).render(shadow=.3))
