"""Turns flat SVG shapes into lit relief.

A picture is a stack of layers. Each layer is a piece of SVG, a material and a way of rising out of the plane; the light
comes from above, a little from the left, for every picture of the product.
"""
import math

import numpy as np

from kernel import blur, call, distance, floats, raster, unpack

OUTLINE = (0.16, 0.045, 0.03)
LIGHT = np.array([-0.30, -0.66, 0.69], np.float32)
LIGHT /= np.linalg.norm(LIGHT)
HALF = LIGHT + np.array([0, 0, 1], np.float32)
HALF /= np.linalg.norm(HALF)


def rgb(text):
    text = text.lstrip("#")
    text = "".join(c * 2 for c in text) if len(text) == 3 else text
    return np.array([int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)], np.float32)


def ramp(stops, t):
    """Colour at t from [(place, '#rrggbb')]; t is an array."""
    places = [p for p, _ in stops]
    colours = np.array([rgb(c) for _, c in stops])
    return np.stack([np.interp(t, places, colours[:, i]) for i in range(3)], -1).astype(np.float32)


METALS = {  # by how far the surface looks up: -1 down, 0 at the viewer, 1 up
    "gold": [(-1, "#ffb43a"), (-.86, "#c96f0c"), (-.62, "#6e2f02"), (-.34, "#a85a06"), (-.08, "#e8960f"), (.12, "#ffc32b"),
             (.36, "#ffe067"), (.56, "#fff7c4"), (.72, "#ffe88a"), (.88, "#f0a51c"), (1, "#c4770c")],
    "rose": [(-1, "#ffb08a"), (-.8, "#a83c22"), (-.5, "#6b1a0c"), (-.1, "#d8683c"), (.2, "#ffa070"), (.5, "#ffe6d0"), (.8, "#ffb890"), (1, "#b8502c")],
    "silver": [(-1, "#b9c8e6"), (-.8, "#5c6988"), (-.5, "#333c58"), (-.2, "#8492b2"), (.1, "#c4cfe4"), (.45, "#ffffff"), (.75, "#d5def0"), (1, "#7886a6")],
    "bronze": [(-1, "#e09a5a"), (-.8, "#7c3f16"), (-.5, "#3d1a08"), (-.1, "#a2602a"), (.2, "#d99550"), (.5, "#ffdfae"), (.8, "#c8803c"), (1, "#7a4518")],
    "iron": [(-1, "#7a86a0"), (-.8, "#343a4c"), (-.5, "#181b26"), (-.1, "#454d62"), (.2, "#6f7a94"), (.5, "#c4cee4"), (.8, "#707c98"), (1, "#3a4256")],
    "pearl": [(-1, "#c8f4f0"), (-.75, "#b89ad0"), (-.45, "#d8a8c4"), (-.1, "#f4dce0"), (.2, "#fff4ec"), (.5, "#ffffff"), (.75, "#dcf4f8"), (1, "#c4b8e8")],
}
# wrap: how far light creeps round; spec, power: highlight; rim: light at the upper edge; sss: glow at the far side
MATERIALS = {
    "matt": dict(wrap=.55, spec=.10, power=10, rim=.10, sss=.0),
    "soft": dict(wrap=.45, spec=.22, power=14, rim=.28, sss=.10),
    "gloss": dict(wrap=.35, spec=.75, power=38, rim=.30, sss=.12),
    "gem": dict(wrap=.25, spec=1.0, power=60, rim=.40, sss=.75),
    "eye": dict(wrap=.7, spec=1.0, power=90, rim=.0, sss=.2),
    "light": dict(wrap=.5, spec=0, power=20, rim=0, sss=0, own=1),  # shines by itself: a glint, a window
}


# The channels of a surface, as in kernel.c
COLOUR, NORMAL, LIT, COVER, MATERIAL, CHANNELS = slice(0, 3), slice(3, 6), 6, 7, slice(8, 20), 20
RAMPS = floats([ramp(stops, np.linspace(-1, 1, 256)) for stops in METALS.values()])
TEXTURES = {  # (blur downwards, blur across, strength) of each kind of noise, the blurs in units
    "wood": ((.4, 22, .085), (2.5, 60, .07)), "wood_up": ((22, .4, .085), (60, 2.5, .07)), "stone": ((.45, .45, .05), (2, 2, .05), (9, 9, .06)),
    "cloth": ((.3, 1.5, .035), (1.5, .3, .035)), "paper": ((.4, .4, .02), (6, 6, .025)), "cloudy": ((4, 7, .06), (12, 12, .08)), "fur": ((3, .35, .06),),
}


def noise(height, width, down, across, seed=1):
    """Soft noise with a deviation of 1 that repeats in both directions; the blurs in pixels."""
    y, x = np.fft.fftfreq(height)[:, None], np.fft.rfftfreq(width)[None]
    white = np.random.default_rng(seed).standard_normal((height, width), np.float32)
    n = np.fft.irfft2(np.fft.rfft2(white) * np.exp(-2 * math.pi ** 2 * ((y * down) ** 2 + (x * across) ** 2)), (height, width))
    return floats((n - n.mean()) / (n.std() + 1e-9))


def textured(kind, height, width, scale):
    """What a texture multiplies the colours by."""
    tile = sum(noise(384, 384, down * scale, across * scale, i) * strength for i, (down, across, strength) in enumerate(TEXTURES[kind]))
    return 1 + np.tile(tile, (height // 384 + 1, width // 384 + 1))[:height, :width, None]


def inflate(mask):
    """Solves the soap-film equation inside the mask: a disc becomes a half ball, a stroke half a tube."""
    levels = [mask]
    while min(levels[-1].shape) > 24:
        m = levels[-1]
        m = m[:m.shape[0] // 2 * 2, :m.shape[1] // 2 * 2]
        levels.append((m[::2, ::2] + m[1::2, ::2] + m[::2, 1::2] + m[1::2, 1::2]) / 4)
    u = None
    for m in reversed(levels):
        h, w = m.shape
        finer, inside = np.zeros((h + 2, w + 2), np.float32), np.zeros((h + 2, w + 2), np.float32)
        inside[1:-1, 1:-1] = m
        if u is not None:
            finer[1:1 + 2 * u.shape[0], 1:1 + 2 * u.shape[1]] = u.repeat(2, 0).repeat(2, 1) * 4
        call("relax", finer, inside, w + 2, h + 2, 60 if u is None else 40)
        u = finer[1:-1, 1:-1]
    return np.sqrt(u)


class Picture:
    """width and height in canvas units (the screen is 640 high); one unit becomes `density` pixels."""

    def __init__(self, width, height, density=1.5, oversample=2, origin=(0, 0)):
        self.size = width, height
        self.density = density
        self.oversample = oversample
        self.origin = origin
        self.layers = []

    @property
    def scale(self):
        return self.density * self.oversample

    def form(self, svg, material="gloss", puff=None, bevel=None, chisel=None, soft=.5, lift=1.0, line=0, shade=.55, spread=3.0,
             opacity=1, texture=None):
        """A body. puff: organic, 1 is a half ball; bevel, chisel: a rounded or straight edge of that many units, flat inside.
        lift: how much shadow it throws; line: width of its own dark outline; texture: one of TEXTURES."""
        self.layers.append(dict(kind="form", svg=svg, material=material, puff=puff, bevel=bevel, chisel=chisel, soft=soft, lift=lift, line=line,
                                shade=shade, spread=spread, opacity=opacity, texture=texture))
        return self

    def decal(self, svg, material=None):
        """Colour on the surfaces that are there already (stripes, patterns); it may change their material."""
        self.layers.append(dict(kind="decal", svg=svg, material=material))
        return self

    def carve(self, svg, depth=1.0):
        """Grooves in the surfaces that are there already: black is deep."""
        self.layers.append(dict(kind="carve", svg=svg, depth=depth))
        return self

    def bump(self, svg, height=1.0, soft=2.0):
        """Swells the surfaces that are there already, without an edge: a cheek, a brow, a muscle. Below 0 it hollows them."""
        self.layers.append(dict(kind="bump", svg=svg, height=height, soft=soft))
        return self

    def flat(self, svg, add=False):
        """Unlit paint on top, or light (add) over everything."""
        self.layers.append(dict(kind="add" if add else "flat", svg=svg))
        return self

    def under(self, svg):
        """Unlit paint below all forms."""
        self.layers.append(dict(kind="under", svg=svg))
        return self

    def render(self, outline=1.6, shadow=.45, outline_colour=OUTLINE, glow=None):
        """RGBA array. outline in units round the whole; glow: ('#rrggbb', width, strength)."""
        s = self.scale
        W, H = (max(1, round(n * self.density)) * self.oversample for n in self.size)
        surface = Surface(W, H, s)
        plain = dict(under=None, flat=None, add=None)
        for layer in self.layers:
            kind, pixels = layer["kind"], raster(layer["svg"], (*self.origin, *self.size), W, H)
            if kind in plain:
                paint = np.dstack(unpack(pixels))
                if kind == "add":
                    plain[kind] = paint[..., :3] * paint[..., 3:] + (0 if plain[kind] is None else plain[kind])
                else:
                    plain[kind] = paint if plain[kind] is None else blend(plain[kind], paint)
                continue
            rows, columns = np.flatnonzero(pixels.max(1)), np.flatnonzero(pixels.max(0))
            if len(rows):
                reach = math.ceil(s * (2 + 2.4 * layer.get("spread", 0) * (layer.get("lift", 0) > 0) + 3 * layer.get("soft", 0) + layer.get("line", 0)))
                box = slice(max(0, rows[0] - reach), rows[-1] + reach + 1), slice(max(0, columns[0] - reach), columns[-1] + reach + 1)
                getattr(surface, kind)(box, *unpack(pixels[box]), layer)

        image = surface.lit()
        solid = image[..., 3].any()
        if outline and solid:
            image = blend(tinted(outline_colour, grow(image[..., 3], outline * s)), image)
        if plain["flat"] is not None:
            image = blend(image, plain["flat"])
        if plain["add"] is not None:
            lights = np.clip(plain["add"], 0, 1)
            image[..., :3] = 1 - (1 - image[..., :3]) * (1 - lights)
            image[..., 3] = np.maximum(image[..., 3], lights.max(-1) * (image[..., 3] > 0))
        image, s = shrink(image, self.oversample), self.density
        if shadow and solid:
            image = blend(tinted((0, 0, 0), blur(shifted(image[..., 3], 2.2 * s, 0), 1.7 * s) * shadow), image)
        if glow:
            image = blend(tinted(rgb(glow[0]), np.clip(blur(grow(image[..., 3], glow[1] * .5 * s), glow[1] * .55 * s) * glow[2], 0, 1)), image)
        if plain["under"] is not None:
            image = blend(shrink(plain["under"], self.oversample), image)
        return image


class Surface:
    """Colour, slope and material of every pixel, before the light falls on them. It has a method for each kind of layer."""

    def __init__(self, width, height, scale):
        self.s = scale
        self.pixels = np.zeros((height, width, CHANNELS), np.float32)
        self.pixels[..., NORMAL.stop - 1:LIT + 1] = 1

    def paint(self, box, alpha, material=None, colour=None, heights=None, solid=False):
        """colour: one, or one for each pixel. Only a solid coat covers what was empty and takes the shadows away."""
        values, which = np.zeros(CHANNELS, np.float32), np.zeros(CHANNELS, np.float32)
        which[COLOUR] = 1
        values[NORMAL.stop - 1:COVER + 1] = 1
        which[NORMAL] = heights is not None or solid or colour.ndim == 1
        which[LIT] = which[COVER] = solid
        if colour.ndim == 1:
            values[COLOUR] = colour
        if material:
            p = MATERIALS["gloss" if material in METALS else material]
            values[MATERIAL] = [p.get(k, 0) for k in ("wrap", "spec", "power", "rim", "sss", "own")] + [material == m for m in METALS]
            which[MATERIAL] = 1
        call("paint", self.pixels[box], self.pixels.shape[1], alpha.shape[1], alpha.shape[0], floats(alpha), values, which,
             floats(colour) if colour.ndim > 1 else None, None if heights is None else floats(heights))

    def form(self, box, colours, alpha, l):
        s, here = self.s, self.pixels[box]
        solid = alpha / max(alpha.max(), 1e-3)
        h = None
        if l["puff"] is not None:
            h = inflate(np.pad(solid, 2))[2:-2, 2:-2] * l["puff"]
        elif l["bevel"] or l["chisel"]:
            r = (l["bevel"] or l["chisel"]) * s
            d = np.minimum(depth(solid, r), r)
            h = np.sqrt(np.maximum(r ** 2 - (r - d) ** 2, 0)) if l["bevel"] else d * .9
        if h is not None and l["soft"]:
            h = blur(h, l["soft"] * s) / (blur(solid, l["soft"] * s) + 1e-3) * solid
        if l["lift"]:
            drop = blur(shifted(solid, l["spread"] * .55 * s, l["spread"] * .12 * s), l["spread"] * .6 * s)
            here[..., LIT] *= 1 - l["shade"] * l["lift"] * drop
        if l["texture"]:
            colours = np.clip(colours * textured(l["texture"], *alpha.shape, s), 0, 1)
        if l["line"]:
            dark = colours[::2, ::2][solid[::2, ::2] > .9]
            dark = dark.mean(0) * .22 if len(dark) else floats(OUTLINE)
            self.paint(box, grow(solid, l["line"] * s) * np.maximum(here[..., COVER], alpha), "matt", (dark + OUTLINE) / 2)
        self.paint(box, alpha * l["opacity"], l["material"], colours, h, True)

    def decal(self, box, colours, alpha, l):
        self.paint(box, alpha, l["material"], colours)

    def bump(self, box, colours, alpha, l):
        self.tilt(box, blur(alpha, l["soft"] * self.s) * l["height"] * self.s * 3)

    def carve(self, box, colours, alpha, l):
        self.pixels[box][..., LIT] *= 1 - .35 * np.clip(alpha * l["depth"], 0, 1)
        self.tilt(box, -blur(alpha * l["depth"] * self.s, .35 * self.s))

    def tilt(self, box, heights):
        normal = self.pixels[box][..., NORMAL]
        down, across = np.gradient(heights)
        x, y, z = normal[..., 0] - across, normal[..., 1] - down, normal[..., 2]
        normal[...] = np.dstack([x, y, z]) / np.sqrt(x * x + y * y + z * z + 1e-9)[..., None]

    def lit(self):
        image = np.zeros(self.pixels.shape[:2] + (4,), np.float32)
        call("shade", self.pixels, image, image.shape[0] * image.shape[1], LIGHT, HALF, RAMPS)
        return image


def depth(mask, reach):
    """Distance to the edge in pixels, exact to a part of a pixel because the edge's own softness counts."""
    d, met = distance(np.pad(mask, 1), True, reach)
    return np.where(d > 0, d - .5 + met, 0)[1:-1, 1:-1]


def grow(mask, by):
    """Widens a soft mask by a number of pixels, keeping the edge smooth."""
    return np.maximum(np.clip(by + .5 - distance(mask, False, by)[0], 0, 1), mask)


def shifted(plane, down, right):
    down, right = min(round(down), plane.shape[0]), min(round(right), plane.shape[1])
    out = np.zeros_like(plane)
    out[down:, right:] = plane[:plane.shape[0] - down, :plane.shape[1] - right]
    return out


def tinted(colour, alpha):
    """RGBA of one colour."""
    out = np.empty(alpha.shape + (4,), np.float32)
    out[..., :3], out[..., 3] = colour, alpha
    return out


def blend(below, above):
    below, above = map(floats, np.broadcast_arrays(below, above))
    out = np.empty_like(below)
    call("blend", below, above, out, out.size // 4)
    return out


def shrink(image, by):
    image = floats(image)
    out = np.empty((image.shape[0] // by, image.shape[1] // by, 4), np.float32)
    call("shrink", image, image.shape[1], out, out.shape[1], out.shape[0], by)
    return out


def pixels(image):
    """RGBA of a Picture, or of what is RGBA already."""
    return image.render() if isinstance(image, Picture) else image


def stack(*images):
    """Pictures of one size over each other, the first one lowest: each keeps its own outline and shadow."""
    out = pixels(images[0])
    for image in images[1:]:
        out = blend(out, pixels(image))
    return out
