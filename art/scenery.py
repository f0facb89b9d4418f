"""Backgrounds: palace gardens, mountains, clouds, lanterns. Painted from far to near, the far parts soft."""
import math

import numpy as np
from scipy import ndimage as nd

from relief import Picture, blend, ramp, rgb
from svg import *

WIDE, HIGH = 1440, 640  # covers phones up to 20:9


def stamp(image, thing, x, y, fog=None, focus=0, fade=0, outline=1.2, shadow=.35):
    """Puts a picture into the image, its (0, 0) at x, y. fog: (colour, share); focus: blur in pixels; fade: its lower share that
    dissolves into mist."""
    a = thing.render(outline=outline, shadow=shadow)
    if focus:
        a = soft(a, focus)
    if fog:
        a = dim(a, *fog)
    if fade:
        a[..., 3] *= np.clip((1 - np.linspace(0, 1, a.shape[0])) / fade, 0, 1)[:, None]
    left, top = round((x + thing.origin[0]) * 1.5), round((y + thing.origin[1]) * 1.5)
    H, W = image.shape[:2]
    y0, y1, x0, x1 = max(0, top), min(H, top + a.shape[0]), max(0, left), min(W, left + a.shape[1])
    if y0 < y1 and x0 < x1:
        image[y0:y1, x0:x1] = blend(image[y0:y1, x0:x1], a[y0 - top:y1 - top, x0 - left:x1 - left])
    return image


def glow(image, x, y, r, colour, strength):
    """A round light over everything."""
    H, W = image.shape[:2]
    R = round(r * 1.5)
    cx, cy = round(x * 1.5), round(y * 1.5)
    y0, y1, x0, x1 = max(0, cy - R), min(H, cy + R), max(0, cx - R), min(W, cx + R)
    yy, xx = np.mgrid[y0:y1, x0:x1]
    k = (np.clip(1 - np.hypot(xx - cx, yy - cy) / R, 0, 1) ** 2 * strength)[..., None]
    image[y0:y1, x0:x1, :3] = 1 - (1 - image[y0:y1, x0:x1, :3]) * (1 - k * rgb(colour))
    return image


def sky(stops, glow, at=(.5, .55), rays=0, w=WIDE, h=HIGH, strength=.8):
    """Pixels: a gradient with a light in it and, if wanted, beams from the light."""
    H, W = round(h * 1.5), round(w * 1.5)
    y, x = np.mgrid[0:H, 0:W].astype(np.float32)
    image = ramp(stops, y / H)
    dx, dy = (x / W - at[0]) * w / h, y / H - at[1]
    r = np.hypot(dx, dy * 1.25)
    light = np.exp(-(r * 2.1) ** 2) * strength + np.exp(-(r * 1.05) ** 2) * strength * .45
    if rays:
        t = np.arctan2(dy, dx) / math.tau * rays
        beam = nd.gaussian_filter1d(np.abs((t % 1) * 2 - 1), 1) ** 1.5
        light += beam * np.clip(1.35 - r, 0, 1) * np.clip(r * 4, 0, 1) * .16 * strength
    image = image + (rgb(glow) - image * .6) * np.clip(light, 0, 1)[..., None]
    return np.concatenate([np.clip(image, 0, 1), np.ones((H, W, 1), np.float32)], -1)


def hills(seed, base, height, colour, fog, w=WIDE, h=HIGH, peaks=9):
    """One range of karst peaks, fading into the mist below."""
    g = np.random.default_rng(seed)
    W, H = round(w * 1.5), round(h * 1.5)
    x = np.linspace(0, 1, W)
    top = np.zeros(W)
    for _ in range(peaks):
        c, wide, tall = g.uniform(-.05, 1.05), g.uniform(.035, .10), g.uniform(.45, 1)
        top = np.maximum(top, tall * np.exp(-np.abs((x - c) / wide) ** 2.6))
    top += .06 * np.sin(x * 40 + seed) + nd.gaussian_filter1d(g.normal(size=W), 5) * .05
    line_ = (base - height * top) * H
    y = np.arange(H)[:, None]
    a = np.clip(y - line_[None] + .5, 0, 1)
    t = np.clip((y - line_[None]) / (height * H * 1.1), 0, 1)
    c = rgb(colour) * (1 - t[..., None]) + rgb(fog) * t[..., None]
    c = c * (1 + .25 * np.clip(1 - (y - line_[None]) / 26, 0, 1)[..., None])
    return np.concatenate([np.clip(c, 0, 1), (a * (1 - t ** 2.2))[..., None]], -1).astype(np.float32)


def cloud(s, fills, material="soft", flip=1):
    """A cloud of good fortune: round heads with a curl in each."""
    p = Picture(180 * s, 90 * s, 1.5, 1 if s > .9 else 2, (-90 * s, -56 * s))
    x = y = 0
    at = lambda v: moved(v, x, y, (s * flip, s))
    body = "".join(circle(cx, cy, r) for cx, cy, r in ((-46, 4, 20), (-20, -10, 25), (14, -18, 30), (44, -2, 23), (66, 8, 15))) + rect(-64, 4, 146, 22, 11)
    p.form(filled(group(at(body), fill="{fill}").replace("{fill}", "{fill}"), *fills), material, puff=.42, line=.8, spread=4 * s)
    curl = lambda cx, cy, r: f"M{cx - r} {cy + r * .4}A{r} {r} 0 1 1 {cx + r * .7} {cy + r * .5}A{r * .62} {r * .62} 0 1 1 {cx - r * .2} {cy - r * .35}"
    p.carve(at(line(curl(14, -16, 17) + curl(-22, -7, 13) + curl(45, 0, 12), 2.4, "#000")), .8)
    return p


def roof(p, x, y, w, h, tiles, dark):
    """Tiles with eaves that turn up."""
    a = w / 2
    shape = f"M{x - a * .46} {y - h}Q{x} {y - h * 1.08} {x + a * .46} {y - h}Q{x + a * .66} {y - h * .30} {x + a} {y - h * .34}Q{x + a * 1.02} {y - h * .1} {x + a * .92} {y}Q{x} {y - h * .12} {x - a * .92} {y}Q{x - a * 1.02} {y - h * .1} {x - a} {y - h * .34}Q{x - a * .66} {y - h * .30} {x - a * .46} {y - h}Z"
    p.form(filled(path(shape), tiles, dark), "soft", bevel=4, spread=8, shade=.8)
    ribs = "".join(f"M{x + a * .46 * t:.1f} {y - h}Q{x + a * .62 * t:.1f} {y - h * .35:.1f} {x + a * .9 * t:.1f} {y - 2}" for t in np.linspace(-.94, .94, max(7, int(w / 13))))
    p.carve(line(ribs, 1.7, "#000"), .8)
    edge = f"M{x - a} {y - h * .34}Q{x - a * .98} {y - h * .06} {x - a * .92} {y}Q{x} {y - h * .12} {x + a * .92} {y}Q{x + a * .98} {y - h * .06} {x + a} {y - h * .34}"
    p.form(line(edge, 4.5, "#fff"), "gold", puff=.9)
    p.form(line(f"M{x - a * .48} {y - h}Q{x} {y - h * 1.08} {x + a * .48} {y - h}", 6, "#fff"), "gold", puff=.9)
    for side in (-1, 1):
        p.form(circle(x + side * a * .49, y - h * 1.02, 4.6, "#fff"), "gold", puff=.9)


def pagoda(w, floors, colours, lit="#ffd880"):
    """Floors from below: each a red hall with glowing windows under a roof."""
    tiles, dark, wall = colours
    h = w * (.42 * sum(.84 ** f for f in range(floors)) + .3)
    p = Picture(w * 1.2, h, 1.5, 1 if w > 200 else 2, (-w * .6, -h + 2))
    x = y = 0
    for f in range(floors):
        k = .84 ** f
        ww, hh = w * .66 * k, w * .27 * k
        p.form(filled(rect(x - ww / 2, y - hh, ww, hh, 0), wall, "#3a0410"), "soft", bevel=2, lift=0)
        n = 5 if f < 2 else 3
        for i in range(n):
            wx = x - ww / 2 + ww * (i + .5) / n
            p.flat(blurred(rect(wx - ww * .075, y - hh * .74, ww * .15, hh * .6, 2, lit, opacity=.9), .8) + line(f"M{wx} {y - hh * .74}V{y - hh * .14}M{wx - ww * .075} {y - hh * .44}H{wx + ww * .075}", 1.6 * k, "#6a1408"))
        for i in range(n + 1):
            px = x - ww / 2 + ww * i / n
            p.form(rect(px - 3.2 * k, y - hh, 6.4 * k, hh, 1, "#c81a20"), "gloss", puff=.6, lift=.5)
        y -= hh * .86
        roof(p, x, y, w * k * 1.08, w * .21 * k, tiles, dark)
        y -= w * .17 * k
    p.form(line(f"M{x} {y + 6}V{y - w * .14}", 5, "#fff"), "gold", puff=.9)
    p.form(circle(x, y - w * .1, w * .026, "#fff") + circle(x, y - w * .03, w * .036, "#fff"), "gold", puff=.9)
    return p


def blossoms(p, points, size, colours, seed=1):
    """Five petals each, in two layers so that neighbours overlap."""
    g = np.random.default_rng(seed)
    for half_ in (0, 1):
        petals = dots = ""
        for i, (x, y) in enumerate(points):
            if i % 2 != half_:
                continue
            s, t = size * g.uniform(.75, 1.2), g.uniform(0, 72)
            petals += around(x, y, 5, ellipse(0, -s * .58, s * .36, s * .46, "{fill}"), t)
            dots += circle(x, y, s * .2, "#ffd23a")
        if petals:
            p.form(filled(group(petals, fill="{fill}"), *colours), "soft", puff=.5, line=.4, spread=2)
            p.form(dots, "gold", puff=.8, lift=0)


def branch(s, flip, colours, seed):
    """A blossoming branch that reaches in from above, its root outside the picture."""
    p = Picture(300 * s, 200 * s, 1.5, 2, (-60 * s if flip > 0 else -240 * s, -70 * s))
    x = y = 0
    at = lambda v: moved(v, x, y, (s * flip, s))
    twigs = (taper([(-70, -110), (-10, -30), (60, 10), (130, 22), (210, 60)], [26, 20, 14, 9, 2], "#5a2a1c") + taper([(60, 8), (110, -20), (170, -16)], [9, 6, 1], "#5a2a1c") + taper([(110, 20), (140, 60), (150, 100)], [8, 6, 1], "#5a2a1c"))
    p.form(at(twigs), "soft", puff=.8, spread=4)
    g = np.random.default_rng(seed)
    spots = [(40, -2), (62, 22), (78, 4), (96, -14), (104, 34), (120, 12), (128, -22), (134, 48), (146, 30), (150, -10), (148, 78), (156, 96), (164, 46), (172, -18), (184, 52), (206, 60), (140, 92), (90, 22)]
    points = [(x + flip * s * (a + g.normal() * 4), y + s * (b + g.normal() * 4)) for a, b in spots]
    blossoms(p, points, 15 * s, colours, seed)
    return p


def soft(image, by):
    """Out of focus."""
    pre = image.copy()
    pre[..., :3] *= pre[..., 3:]
    pre = nd.gaussian_filter(pre, (by, by, 0))
    pre[..., :3] /= np.maximum(pre[..., 3:], 1e-4)
    return pre


def dim(image, colour, by):
    """Air between the viewer and what is far away."""
    out = image.copy()
    out[..., :3] = image[..., :3] * (1 - by) + rgb(colour) * by
    return out


def sparkle(image, count, seed, colour="#ffe9a0", area=(0, 0, 1, 1), size=(1, 3.2)):
    """Specks of light in the air."""
    g = np.random.default_rng(seed)
    H, W = image.shape[:2]
    lights = np.zeros((H, W), np.float32)
    for _ in range(count):
        r = g.uniform(*size)
        x, y = int(g.uniform(area[0], area[2]) * (W - 1)), int(g.uniform(area[1], area[3]) * (H - 1))
        n = int(r * 5)
        yy, xx = np.mgrid[-n:n + 1, -n:n + 1]
        spot = np.exp(-(xx ** 2 + yy ** 2) / (r * r * 1.6)) * g.uniform(.3, 1)
        y0, y1, x0, x1 = max(0, y - n), min(H, y + n + 1), max(0, x - n), min(W, x + n + 1)
        lights[y0:y1, x0:x1] += spot[y0 - y + n:y1 - y + n, x0 - x + n:x1 - x + n]
    out = image.copy()
    k = np.clip(lights, 0, 1)[..., None]
    out[..., :3] = 1 - (1 - out[..., :3]) * (1 - k * rgb(colour))
    return out


def darken(image, top=.0, bottom=.0, sides=.0):
    """Quieter edges, so that what lies over them reads well."""
    H, W = image.shape[:2]
    y, x = np.linspace(0, 1, H)[:, None], np.linspace(-1, 1, W)[None]
    k = 1 - top * np.clip(1 - y / .25, 0, 1) - bottom * np.clip((y - .72) / .28, 0, 1) - sides * np.abs(x) ** 4
    out = image.copy()
    out[..., :3] *= np.clip(k, 0, 1)[..., None]
    return out
