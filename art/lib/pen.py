"""Figures, and the pen that draws them.

A figure is a function `draw(b, colour=..., ...)` that paints round (0, 0) with the pen `b`, about 120 units large. Shapes are
the SVG of svg.py with their fill left open, or bare path data ("M0 0L...").
"""
import inspect

import numpy as np

from colours import brightness, darker, hexed, lighter, middle
from kernel import raster
from relief import METALS, Picture, ramp
from svg import *

# What a whole figure can be made of, besides the metals: material, texture, and its colours from dark to light
CASTS = {
    "jade": ("gem", "cloudy", ("#064a34", "#12885c", "#4cc48c", "#c8f8d8")), "china": ("gloss", None, ("#0c2470", "#1d4fb0", "#eef4ff", "#ffffff")),
    "wood": ("soft", "wood_up", ("#3a1808", "#7a3c16", "#c07c3a", "#f0c888")), "stone": ("matt", "stone", ("#38404a", "#66727c", "#a0aab0", "#dfe2dc")),
    "sandstone": ("matt", "stone", ("#6a4018", "#b07c3c", "#e0b468", "#fbe8b4")), "ice": ("gem", None, ("#1a56a8", "#4aa8e8", "#a8e4fa", "#f4feff")),
    "ivory": ("gloss", None, ("#8a6438", "#d0b080", "#f4e4c0", "#fffcf0")), "ebony": ("gloss", None, ("#0a080e", "#201c28", "#3c3648", "#6c6480")),
    "ruby": ("gem", None, ("#52020e", "#b00a24", "#f03a44", "#ffb0a0")), "amethyst": ("gem", None, ("#280660", "#641cb8", "#a860f0", "#ecd0ff")),
}


class Catalogue(dict):
    """The library's figures by name."""

    def __missing__(self, name):
        raise KeyError(f"no figure is called {name!r}; there are: {' '.join(sorted(self))}")


FIGURES = Catalogue()


def figure(draw):
    """Puts a figure into the library."""
    FIGURES[draw.__name__] = draw
    return draw


class Fig:
    """A figure with its choices: Fig("carp", colour="#f40", cast="gold", flip=True, turn=10, zoom=1.1)."""

    def __init__(self, draw, cast=None, flip=False, turn=0, zoom=1, **choices):
        if isinstance(draw, Fig):
            cast, flip, turn, zoom, choices, draw = cast or draw.cast, flip != draw.flip, turn + draw.turn, zoom * draw.zoom, {**draw.choices, **choices}, draw.draw
        self.draw = FIGURES[draw] if isinstance(draw, str) else draw
        self.cast, self.flip, self.turn, self.zoom, self.choices = cast, flip, turn, zoom, choices
        inspect.signature(self.draw).bind(None, **choices)

    def __call__(self, b):
        self.draw(b.sub(turn=self.turn, flip=self.flip, cast=self.cast), **self.choices)

    def bounds(self):
        """Left, top, right, bottom of its bodies."""
        p = Picture(1, 1)
        self(Pen(p))
        bodies = "".join(l["svg"] for l in p.layers if l["kind"] == "form")
        for far in (160, 800):
            ink = raster(bodies, (-far, -far, 2 * far, 2 * far), 320, 320)
            rows, columns = np.flatnonzero(ink.max(1)), np.flatnonzero(ink.max(0))
            if len(rows) and min(rows[0], columns[0]) > 0 and max(rows[-1], columns[-1]) < 319:
                break
        return [float(v) * far / 160 - far for v in (columns[0], rows[0], columns[-1] + 1, rows[-1] + 1)]


def fit(picture, what, x, y, width, height):
    """Draws a figure (a name, a function or a Fig) as large as fits into a box round x, y."""
    what = Fig(what)
    left, top, right, bottom = what.bounds()
    s = min(width / (right - left), height / (bottom - top)) * what.zoom
    what(Pen(picture, x - (left + right) / 2 * s, y - (top + bottom) / 2 * s, s))
    return picture


def portrait(what, width, height=None, density=1.5):
    """A picture of just that figure."""
    height = height or width
    return fit(Picture(width, height, density, 2 if width * height < 160000 else 1), what, width / 2, height / 2 - 1.5, width - 10, height - 12)


def shaped(shape):
    return path(shape) if shape.startswith("M") else shape


def coloured(shape, fills):
    """One colour gets a lighter top and a darker foot by itself; several are a gradient from the top down."""
    shape = shaped(shape)
    if len(fills) > 1:
        return filled(shape, *fills)
    colour = middle(fills[0])
    if 'stroke="{fill}"' in shape:  # a level line has no height for a gradient
        return shape.replace("{fill}", colour)
    return filled(shape, lighter(colour, .28), (.45, colour), darker(colour, .26))


class Pen:
    """Puts layers into a picture at a place and a size. With a cast ("gold", "jade") all fur is of that stuff, and marks become grooves."""

    def __init__(self, picture, x=0, y=0, scale=1.0, cast=None):
        self.p, self.s, self.cast = picture, scale, "gold" if cast is True else cast or None
        self.place = f"translate({x} {y}) scale({scale})"

    @property
    def golden(self):
        return self.cast == "gold"

    def sub(self, x=0, y=0, scale=1.0, turn=0, flip=False, cast=None):
        """A pen for a part that has its own middle, size and angle."""
        b = Pen(self.p, 0, 0, self.s * scale, cast or self.cast)
        b.place = f"{self.place} translate({x} {y}) rotate({turn}) scale({-scale if flip else scale} {scale})"
        return b

    def draw(self, what, x=0, y=0, scale=1.0, **choices):
        """Another figure as a part of this one."""
        Fig(what, **choices)(self.sub(x, y, scale))

    def at(self, svg):
        return f'<g transform="{self.place}">{svg}</g>'

    def form(self, svg, material, puff, how):
        for key in ("bevel", "chisel"):
            if key in how:
                how[key], puff = how[key] * self.s, None
        how.setdefault("spread", min(3 * self.s, 7))
        how.setdefault("soft", .5 * max(1, self.s))
        self.p.form(self.at(svg), material, puff=puff, **how)

    def recast(self, fill):
        if not isinstance(fill, str):
            return (fill[0], self.recast(fill[1]))
        return hexed(ramp(list(zip((.05, .36, .62, .95), CASTS[self.cast][2])), np.float32(brightness(fill))))

    def fur(self, shape, *fills, puff=.5, material="soft", line=.7, gold=None, **how):
        """A body of the figure's own stuff. how: as in Picture.form (bevel, chisel, lift, texture)."""
        if self.cast in METALS:
            how.pop("texture", None)
            level = min(1, .62 + .7 * brightness(fills[0])) if fills and isinstance(fills[0], str) else 1
            self.form(shaped(shape).replace("{fill}", gold or hexed((level,) * 3)), self.cast, puff * 1.25, dict(how, line=line * .8))
            return
        if self.cast:
            material, how["texture"] = CASTS[self.cast][:2]
            fills = [self.recast(f) for f in fills]
        self.form(coloured(shape, fills), material, puff, dict(how, line=line))

    def mane(self, shape, *fills, enamel=None, **how):
        """Fur that stays coloured in a figure of metal (in `enamel`, if that is given), so that golden animals can be told apart."""
        if self.cast in METALS:
            self.real(shape, *([enamel] if enamel else fills), **how)
        else:
            self.fur(shape, *fills, **how)

    def gloss(self, shape, *fills, **how):
        """The same, polished."""
        self.fur(shape, *fills, material="gloss", **how)

    def real(self, shape, *fills, material="gloss", puff=.6, line=.6, **how):
        """The same in every cast: eyes, teeth, ribbons."""
        self.form(coloured(shape, fills), material, puff, dict(how, line=line))

    def jewel(self, shape, colour, **how):
        self.real(shape, colour, material="gem", **{"puff": .85, **how})

    def metal(self, shape, kind="gold", puff=.8, line=.6, tone="#fff", **how):
        self.form(shaped(shape).replace("{fill}", tone), kind, puff, dict(how, line=line))

    def mark(self, shape, colour, gold="#b06a10", depth=.9):
        """Stripes and spots on what is there."""
        if self.cast:
            colour = gold if self.golden else "#808080" if self.cast in METALS else self.recast(colour)
            self.carve(shape, depth if self.cast in METALS else depth / 2)
        self.paint(shape, colour)

    def paint(self, shape, colour, material=None):
        """Colour on what is there, in every cast. With "light" it shines by itself."""
        self.p.decal(self.at(shaped(shape).replace("{fill}", middle(colour))), material)

    def tint(self, shape, colour, by=2.5):
        """Soft colour on the fur: a pale muzzle, a rosy cheek."""
        if not self.cast:
            self.p.decal(self.at(blurred(shaped(shape).replace("{fill}", middle(colour)), by)))

    def shine(self, shape, opacity=.5):
        """A reflection on glass or lacquer."""
        self.paint(group(shaped(shape), opacity=opacity), "#ffffff", "light")

    def bump(self, shape, height=1.0, soft=2.0):
        self.p.bump(self.at(shaped(shape).replace("{fill}", "#fff")), height * self.s, soft * self.s)

    def carve(self, shape, depth=1.0):
        self.p.carve(self.at(shaped(shape).replace("{fill}", "#000")), depth)

    def eye(self, x, y, r, iris="#5a2a10", slant=0, pupil=.5, white="#fffbe8", slit=False, pair=True):
        """Bright eyes, mirrored at x = 0 unless there is no pair; slant in degrees makes them fierce."""
        sides = (-1, 1) if pair else (1,)
        lids = lambda shape: "".join(moved(shape, side * x, y, 1, side * slant) for side in sides)
        balls = lambda shape: self.at("".join(moved(shape, side * (x - r * .12), y + r * .08) for side in sides))
        self.p.form(self.at(lids(ellipse(0, 0, r * 1.25, r, "#1a0604"))), "matt", lift=.6, spread=1.5)
        self.p.form(self.at(lids(ellipse(0, .3, r * 1.06, r * .80, white))), "eye", puff=.4, lift=0)
        self.p.form(balls(circle(0, 0, r * .74, iris)), "gem", puff=.5, lift=0)
        self.p.decal(balls(ellipse(0, 0, r * (.18 if slit else pupil * .8), r * (.62 if slit else pupil * .8), "#120303")))
        self.p.decal(balls(circle(-r * .26, -r * .34, r * .25, "#fff") + circle(r * .25, r * .26, r * .11, "#fff", opacity=.8)), "light")

    def bead(self, x, y, r, pair=True):
        """Small dark eyes with a glint, as dolls and birds have them."""
        places = (-x, x) if pair else (x,)
        self.p.form(self.at("".join(ellipse(at, y, r * .88, r, "#1c0a0c") for at in places)), "eye", puff=.6, lift=.4, spread=1)
        self.p.decal(self.at("".join(circle(at - r * .28, y - r * .36, r * .36, "#fff") + circle(at + r * .3, y + r * .4, r * .15, "#fff") for at in places)), "light")

    def smile(self, y, width, deep=None, x=0):
        """An open, laughing mouth."""
        w, d = width / 2, deep or width * .45
        mouth = path(f"M{x - w} {y}Q{x} {y + d * .3} {x + w} {y}Q{x + w * .8} {y + d} {x} {y + d}Q{x - w * .8} {y + d} {x - w} {y}Z")
        self.real(mouth, "#8a0e1a", "#4a0610", material="soft", puff=.1, lift=0)
        self.paint(clipped(ellipse(x, y + d, w * .6, d * .42), mouth), "#ff7a84")
