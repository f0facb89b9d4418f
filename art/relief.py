"""Turns flat SVG shapes into lit relief.

A picture is a stack of layers. Each layer is a piece of SVG, a material and a way of rising out of the plane; the light
comes from above, a little from the left, for every picture of the product. One picture costs one call of rsvg-convert.
"""
import math
import os
import subprocess
import tempfile

import numpy as np
from PIL import Image
from scipy import ndimage as nd

OUTLINE = (0.16, 0.045, 0.03)
LIGHT = np.array([-0.30, -0.66, 0.69], np.float32)
LIGHT /= np.linalg.norm(LIGHT)
HALF = LIGHT + np.array([0, 0, 1], np.float32)
HALF /= np.linalg.norm(HALF)


def rgb(text):
    text = text.lstrip("#")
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


def inflate(mask):
    """Solves the soap-film equation inside the mask: a disc becomes a half ball, a stroke half a tube."""
    levels = [mask]
    while min(levels[-1].shape) > 24:
        m = levels[-1]
        m = m[:m.shape[0] // 2 * 2, :m.shape[1] // 2 * 2]
        levels.append(m.reshape(m.shape[0] // 2, 2, m.shape[1] // 2, 2).mean((1, 3)))
    u = np.zeros_like(levels[-1])
    for i, m in enumerate(reversed(levels)):
        if i:
            u = np.repeat(np.repeat(u, 2, 0), 2, 1) * 4
            u = np.pad(u, ((0, m.shape[0] - u.shape[0]), (0, m.shape[1] - u.shape[1])))
        inside = m > .5
        for _ in range(60 if i == 0 else 26):
            p = np.pad(u, 1)
            u = np.where(inside, (p[:-2, 1:-1] + p[2:, 1:-1] + p[1:-1, :-2] + p[1:-1, 2:]) * .25 + 1, 0)
    return np.sqrt(np.maximum(u, 0))


class Picture:
    """width and height in canvas units (the screen is 640 high); one unit becomes `density` pixels."""

    def __init__(self, width, height, density=1.5, oversample=2, origin=(0, 0)):
        self.size = width, height
        self.density = density
        self.scale = density * oversample
        self.oversample = oversample
        self.origin = origin
        self.layers = []

    def form(self, svg, material="gloss", puff=None, bevel=None, chisel=None, soft=.5, lift=1.0, line=0, shade=.55, spread=3.0,
             opacity=1):
        """A body. puff: organic, 1 is a half ball; bevel, chisel: a rounded or straight edge of that many units, flat inside.
        lift: how much shadow it throws; line: width of its own dark outline."""
        self.layers.append(dict(kind="form", svg=svg, material=material, puff=puff, bevel=bevel, chisel=chisel, soft=soft, lift=lift, line=line,
                                shade=shade, spread=spread, opacity=opacity))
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

    def _raster(self):
        w, h = self.size
        W, H = round(w * self.scale), round(h * self.scale)
        out = []
        batch = max(1, 30000 // H)
        for at in range(0, len(self.layers), batch):
            part = self.layers[at:at + batch]
            body = "".join(
                f'<svg x="0" y="{i * H}" width="{W}" height="{H}" viewBox="{self.origin[0]} {self.origin[1]} {w} {h}" preserveAspectRatio="none">{l["svg"]}</svg>'
                for i, l in enumerate(part))
            text = (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{W}" height="{H * len(part)}">{body}</svg>')
            with tempfile.NamedTemporaryFile("w", suffix=".svg", delete=False) as f:
                f.write(text)
            png = f.name + ".png"
            subprocess.run(["rsvg-convert", "--unlimited", f.name, "-o", png], check=True)
            a = np.asarray(Image.open(png).convert("RGBA"), np.float32) / 255
            os.unlink(f.name)
            os.unlink(png)
            out += [a[i * H:(i + 1) * H] for i in range(len(part))]
        return out

    def render(self, outline=1.6, shadow=.45, outline_colour=OUTLINE, glow=None):
        """RGBA array. outline in units round the whole; glow: ('#rrggbb', width, strength)."""
        rasters = self._raster()
        s = self.scale
        H, W = rasters[0].shape[:2]
        colour = np.zeros((H, W, 3), np.float32)
        normal = np.zeros((H, W, 3), np.float32)
        normal[..., 2] = 1
        cover = np.zeros((H, W), np.float32)
        occluded = np.ones((H, W), np.float32)
        metal = {k: np.zeros((H, W), np.float32) for k in METALS}
        params = {k: np.zeros((H, W), np.float32) for k in ("wrap", "spec", "power", "rim", "sss", "own")}
        params["power"] += 20
        under = flats = lights = None

        def over(dst, src, a):
            """Paints src onto dst where a says so."""
            dst += (src - dst) * (a if dst.ndim == 2 else a[..., None])

        def use(material, box, a):
            for k in metal:
                over(metal[k][box], np.float32(k == material), a)
            p = MATERIALS.get(material, MATERIALS["gloss"])
            for k in params:
                over(params[k][box], np.float32(p.get(k, 0)), a)

        for l, r in zip(self.layers, rasters):
            if l["kind"] in ("under", "flat", "add"):
                if l["kind"] == "under":
                    under = r if under is None else blend(under, r)
                elif l["kind"] == "flat":
                    flats = r if flats is None else blend(flats, r)
                else:
                    p = r[..., :3] * r[..., 3:]
                    lights = p if lights is None else lights + p
                continue
            rows, columns = np.flatnonzero(r[..., 3].any(1)), np.flatnonzero(r[..., 3].any(0))
            if not len(rows):
                continue
            reach = math.ceil(s * (4 + 4 * l.get("spread", 0) * (l.get("lift", 0) > 0) + 4 * l.get("soft", 0) + l.get("line", 0)))
            box = slice(max(0, rows[0] - reach), rows[-1] + reach + 1), slice(max(0, columns[0] - reach), columns[-1] + reach + 1)
            r = r[box]
            a = r[..., 3]
            here = normal[box]
            if l["kind"] == "decal":
                over(colour[box], r[..., :3], a)
                if l["material"]:
                    use(l["material"], box, a)
            elif l["kind"] in ("bump", "carve"):
                if l["kind"] == "bump":
                    h = nd.gaussian_filter(a, l["soft"] * s) * l["height"] * s * 3
                else:
                    h = -nd.gaussian_filter(a * l["depth"] * s, .35 * s)
                    occluded[box] *= 1 - .35 * np.clip(a * l["depth"], 0, 1)
                gy, gx = np.gradient(h)
                n = here + np.stack([-gx, -gy, 0 * gx], -1)
                here[...] = n / np.linalg.norm(n, axis=-1, keepdims=True)
            else:
                a = a * l["opacity"]
                solid = a / max(a.max(), 1e-3)
                if l["puff"] is not None:
                    pad = 2
                    h = inflate(np.pad(solid, pad))[pad:-pad, pad:-pad] * l["puff"]
                elif l["bevel"] is not None or l["chisel"] is not None:
                    r_ = (l["bevel"] or l["chisel"]) * s
                    d = np.clip(depth(solid), 0, r_)
                    h = np.sqrt(np.maximum(r_ ** 2 - (r_ - d) ** 2, 0)) if l["bevel"] else d * .9
                else:
                    h = np.zeros_like(a)
                if l["soft"] and h.any():
                    w = nd.gaussian_filter(solid, l["soft"] * s) + 1e-3
                    h = nd.gaussian_filter(h, l["soft"] * s) / w * np.minimum(solid, 1)
                gy, gx = np.gradient(h)
                n = np.stack([-gx, -gy, np.ones_like(gx)], -1)
                n /= np.linalg.norm(n, axis=-1, keepdims=True)
                if l["lift"]:
                    drop = nd.shift(solid, (l["spread"] * .55 * s, l["spread"] * .12 * s), order=1)
                    occluded[box] *= 1 - l["shade"] * l["lift"] * np.clip(nd.gaussian_filter(drop, l["spread"] * .6 * s), 0, 1)
                if l["line"]:
                    ring = np.clip(grow(solid, l["line"] * s), 0, 1) * np.maximum(cover[box], a)
                    dark = r[..., :3][solid > .9].mean(0) * .22 if (solid > .9).any() else np.array(OUTLINE)
                    over(colour[box], (dark * .5 + np.array(OUTLINE) * .5).astype(np.float32), ring)
                    use("matt", box, ring)
                    over(here, np.array([0, 0, 1], np.float32), ring)
                over(colour[box], r[..., :3], a)
                over(here, n, a)
                over(occluded[box], np.float32(1), a)
                use(l["material"], box, a)
                cover[box] += a * (1 - cover[box])

        normal /= np.maximum(np.linalg.norm(normal, axis=-1, keepdims=True), 1e-4)
        lit = shade(colour, normal, metal, params) * (0.28 + 0.72 * occluded)[..., None]
        lit = lit + (colour - lit) * params["own"][..., None]
        image = np.concatenate([lit, cover[..., None]], -1)
        if outline and cover.any():
            ring = grow(cover, outline * s)
            base = np.concatenate([np.broadcast_to(np.array(outline_colour, np.float32), colour.shape), ring[..., None]], -1)
            image = blend(base, image)
        if flats is not None:
            image = blend(image, flats)
        if lights is not None:
            lum = lights.max(-1)
            image[..., :3] = 1 - (1 - np.clip(image[..., :3], 0, 1)) * (1 - np.clip(lights, 0, 1))
            image[..., 3] = np.maximum(image[..., 3], np.clip(lum, 0, 1) * (image[..., 3] > 0) + image[..., 3] * 0)
        if shadow and cover.any():
            drop = nd.gaussian_filter(nd.shift(image[..., 3], (2.2 * s, 0), order=1), 1.7 * s) * shadow
            image = blend(np.concatenate([np.zeros_like(lit), drop[..., None]], -1), image)
        if glow:
            g = np.clip(nd.gaussian_filter(grow(image[..., 3], glow[1] * .5 * s), glow[1] * .55 * s) * glow[2], 0, 1)
            image = blend(np.concatenate([np.broadcast_to(rgb(glow[0]), lit.shape), g[..., None]], -1), image)
        if under is not None:
            image = blend(under, image)
        return shrink(np.clip(image, 0, 1), self.oversample)


def depth(mask):
    """Distance to the edge in pixels, exact to a part of a pixel because the edge's own softness counts."""
    m = np.pad(mask, 1)
    d, at = nd.distance_transform_edt(m > .5, return_indices=True)
    d = np.where(d > 0, d - .5 + m[at[0], at[1]], 0)
    return d[1:-1, 1:-1].astype(np.float32)


def grow(mask, by):
    """Widens a soft mask by a number of pixels, keeping the edge smooth."""
    d = nd.distance_transform_edt(mask < .5)
    return np.maximum(np.clip(by + .5 - d, 0, 1), mask).astype(np.float32)


def blend(below, above):
    a, b = above[..., 3:], below[..., 3:]
    out = a + b * (1 - a)
    return np.concatenate([(above[..., :3] * a + below[..., :3] * b * (1 - a)) / np.maximum(out, 1e-5), out], -1)


def shrink(image, by):
    if by == 1:
        return image
    h, w = image.shape[0] // by * by, image.shape[1] // by * by
    p = image[:h, :w].copy()
    p[..., :3] *= p[..., 3:]
    p = p.reshape(h // by, by, w // by, by, 4).mean((1, 3))
    p[..., :3] /= np.maximum(p[..., 3:], 1e-5)
    return p


def shade(colour, n, metal, p):
    up = -n[..., 1]
    facing = np.clip(n @ LIGHT, -1, 1)
    diffuse = np.clip((facing + p["wrap"]) / (1 + p["wrap"]), 0, 1)
    level = .42 + .80 * diffuse
    warm = np.stack([level * 1.02, level * .99, level * .93 + .03], -1)
    shadow_tint = np.array([.50, .30, .42], np.float32)  # shadows stay rich instead of grey
    k = np.clip(1 - diffuse * 1.15, 0, 1)[..., None] * .5
    out = colour * warm * (1 - k) + colour * (colour * .5 + shadow_tint * .5) * k
    below = np.clip(-(n @ LIGHT) + .55, 0, 1) * np.clip(1 - n[..., 2], 0, 1)
    out += colour * (p["sss"] * below * 1.7)[..., None]
    spec = np.clip(n @ HALF, 0, 1) ** p["power"] * p["spec"]
    rim = np.clip(1 - n[..., 2], 0, 1) ** 1.6 * np.clip(up + .25, 0, 1) * p["rim"]
    out += (spec * .95)[..., None] * np.array([1, .98, .92], np.float32) + rim[..., None] * (colour * .6 + .4)
    for kind, weight in metal.items():
        if not weight.any():
            continue
        t = up * .92 - n[..., 0] * .30
        m = ramp(METALS[kind], np.clip(t, -1, 1))
        lum = colour.max(-1, keepdims=True)
        tinted = m * (.30 + .70 * np.clip(lum, 0, 1)) * (1 - .35 * (1 - colour / np.maximum(lum, 1e-3)))
        s = np.clip(n @ HALF, 0, 1) ** 70
        tinted = tinted + s[..., None] * np.array([.5, .46, .32], np.float32)
        out = out * (1 - weight[..., None]) + tinted * weight[..., None]
    return np.clip(out, 0, 1)


def save(image, path, colours=0):
    """Writes a PNG; with `colours` as a palette picture, which is a third of the size."""
    os.makedirs(os.path.dirname(path), exist_ok=True)
    Image.fromarray((np.clip(image, 0, 1) * 255 + .5).astype(np.uint8), "RGBA").save(path, optimize=True)
    if colours:
        subprocess.run(["pngquant", "--force", "--speed", "1", "--strip", "--output", path, str(colours), path], check=False)
