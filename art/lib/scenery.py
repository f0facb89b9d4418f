"""Backgrounds, painted from far to near at density 1: the far parts pale and soft, all of it in the light of one hour."""
import math

import numpy as np

from colours import darker, lighter, middle, mix
from kernel import blur
from motion import put, twinkle
from pen import Fig, fit
from relief import Picture, blend, noise, pixels, ramp, rgb, tinted
from svg import *

WIDE, HIGH = 1440, 640  # covers phones up to 20:9; at 16:9 the outer 150 on each side are cut off
HOURS = {  # the sky from above to the horizon; the sun's colour and place; what the light multiplies colours by
    "dawn": (("#3c48a0", "#ec8cae", "#ffdca8"), "#fff0d0", (300, 330), "#ffe4e4"), "morning": (("#2c84e4", "#8cd4fa", "#fff2cc"), "#fffbe0", (240, 130), "#fffcf0"),
    "noon": (("#1064dc", "#48b4fa", "#ccf2ff"), "#ffffff", (1180, 60), "#ffffff"), "afternoon": (("#2874cc", "#92cce8", "#ffe2a0"), "#fff4c8", (1210, 190), "#fff2d8"),
    "sunset": (("#561658", "#ea4c2c", "#ffc858"), "#fff0a8", (1210, 300), "#f8c0a0"), "dusk": (("#16124e", "#6c2a8c", "#f67c6c"), "#ffc8a0", (230, 400), "#c0a0d0"),
    "night": (("#040828", "#12246e", "#3a50b0"), "#dce6ff", (1200, 130), "#8090dc"), "rain": (("#34505c", "#688c94", "#c0d4cc"), "#e8f4e8", (300, 90), "#d0e0dc"),
    "storm": (("#10162a", "#38445e", "#8490a8"), "#d0dcff", (1100, 80), "#98a4c0"),
}


def soft(image, by):
    """Out of focus."""
    alpha = blur(image[..., 3], by)
    return np.dstack([blur(image[..., c] * image[..., 3], by) / np.maximum(alpha, 1e-4) for c in range(3)] + [alpha])


class Ground:
    """x from the left, y from the top. `far` from 0 to 1 says how much air lies before a thing. Every method gives the ground back."""

    def __init__(self, look, hour="noon", seed=1, size=(WIDE, HIGH), image=None, tint=.25):
        self.look, self.hour, (self.w, self.h), self.chance = look, hour, size, np.random.default_rng(seed)
        stops, self.sun, self.sun_at, light = HOURS[hour]
        self.stops = [mix(c, shade, tint * k) for c, shade, k in zip(stops, (darker(look.first, .3), look.first, lighter(look.first, .6)), (.4, .6, 1.4))]
        self.light, self.air = rgb(light), rgb(mix(self.stops[2], self.stops[1], .4))
        self.y, self.x = np.mgrid[0:self.h, 0:self.w].astype(np.float32)
        self.image = tinted(self.air, np.ones_like(self.x)) if image is None else image

    def noise(self, down, across):
        return noise(self.h, self.w, down, across, int(self.chance.integers(1 << 30)))

    def wave(self, *sizes):
        """A wavy line across the picture; sizes: (length of the waves, their height)."""
        return sum(noise(1, self.w, 0, length, int(self.chance.integers(1 << 30)))[0] * height for length, height in sizes)

    def lit(self, colour, far=0):
        colour = rgb(middle(colour)) if isinstance(colour, str) else colour
        return np.clip(colour * self.light * (1 - far) + self.air * far, 0, 1)

    def cover(self, colour, alpha):
        self.image = blend(self.image, tinted(colour, np.clip(alpha, 0, 1)))
        return self

    def brighten(self, colour, strength):
        self.image[..., :3] = 1 - (1 - self.image[..., :3]) * (1 - np.clip(strength, 0, 1)[..., None] * rgb(middle(colour)))
        return self

    def fill(self, *colours, air=None):
        """A gradient from the top down, in the place of a sky: indoors and under water, where the hour's light counts half."""
        self.light = (1 + self.light) / 2
        self.image[..., :3] = ramp([(i / (len(colours) - 1), middle(c)) for i, c in enumerate(colours)], self.y[:, :1] / self.h) * self.light
        self.air = rgb(middle(air or colours[len(colours) // 2])) * self.light
        return self

    def sky(self, horizon=440, clouds=.35, sun=None):
        """With sun or moon (sun: its place), stars and clouds (0 to 1)."""
        self.image[..., :3] = ramp(list(zip((0, .55, 1), self.stops)), self.y[:, :1] / horizon)
        x, y = self.sun_at = sun or self.sun_at
        if self.hour in ("night", "dusk"):
            self.specks(260 if self.hour == "night" else 70, "#ffffff", (0, horizon * .75), (.5, 1.2))
        self.glow(x, y, 620, self.sun, .28 if self.hour in ("night", "storm") else .62)
        if self.hour in ("rain", "storm"):
            return self.clouds(.9, horizon)
        r = 62 if self.hour in ("sunset", "dawn") else 46
        self.glow(x, y, r * 3.2, self.sun, .75)
        face = 1 - (np.clip(self.noise(6, 6), 0, 1)[..., None] * .12 if self.hour == "night" else 0)
        self.cover(rgb(mix(self.sun, "#ffffff")) * face, (r - np.hypot(self.x - x, self.y - y)) / 2)
        return self.clouds(clouds, horizon) if clouds else self

    def clouds(self, amount=.4, horizon=440):
        body = self.noise(17, 66) + .42 * self.noise(7, 17) + .2 * self.noise(3, 6) + .07 * self.noise(1.3, 2) + (amount - .62) * 3
        body -= np.clip((self.y - horizon * .7) / (horizon * .2), 0, 3)
        top = np.clip(.62 + (np.roll(body, -5, 0) - np.roll(body, 5, 0)) * .5 - np.clip(body, 0, 3) * .1, 0, 1)
        bright = mix(self.sun, self.stops[1], .62 if self.hour in ("night", "storm", "dusk", "rain") else .05)
        return self.cover(ramp([(0, mix(self.stops[1], self.stops[0], .3)), (.45, mix(self.stops[1], bright)), (1, bright)], top), np.clip(body * 1.5, 0, 1) * .9)

    def outline(self, kind, height):
        """How high a range stands at every x."""
        x, g = self.x[0], self.chance
        if kind == "hills":
            return height * (.55 + self.wave((80, .24), (22, .025)))
        if kind == "woods":
            crowns = [np.sqrt(np.clip(r * r - (x - c) ** 2, 0, None)) + g.uniform(0, height * .3) * (abs(x - c) < r) for c, r in zip(g.uniform(0, self.w, 150), g.uniform(.2, .45, 150) * height)]
            return np.max(crowns, 0) + height * (.3 + self.wave((90, .1), (2, .015)))
        if kind == "firs":
            return np.max([g.uniform(.5, 1) * height - abs(x - c) * 3.2 for c in g.uniform(0, self.w, 130)], 0).clip(0) + self.wave((90, height * .1), (.8, 2))
        count = {"peaks": 11, "mountains": 8, "mesas": 5, "dunes": 6}[kind]
        tops = []
        for i in range(count):
            c = (i + g.uniform(.1, .9)) / count * self.w
            d, tall_ = abs(x - c), g.uniform(.55, 1) * (.7 + .3 * abs(c / self.w * 2 - 1))
            tops.append(tall_ * {"peaks": np.exp(-(d / g.uniform(42, 86)) ** 2.8), "mountains": 1 - d / g.uniform(190, 300), "dunes": 1 / (1 + (d / 170) ** 1.6),
                                 "mesas": np.minimum(1, .1 + 1 / (1 + (d / g.uniform(50, 110)) ** 7))}[kind])
        return height * np.max(tops, 0).clip(0) + (self.wave((14, height * .014), (4, height * .006)) if kind != "dunes" else 0)

    def range(self, kind, base, height, colour, far=.3, snow=0, mist=.6):
        """peaks, mountains, mesas, dunes, hills, woods or firs, standing on `base` and covering all below. snow: its share of the height."""
        top = base - self.outline(kind, height).astype(np.float32)
        below = self.y - top
        rough = dict(hills=.15, dunes=.1, woods=.6, firs=0).get(kind, 1)
        slope = np.gradient(blur(top[None], 3 if rough else 30)[0])
        at = self.x + (self.noise(16, 16) * .16 * max(rough, .3) + self.noise(5, 4) * .05 * rough + .22) * below.clip(0, 160)
        side = np.tanh(slope[at.astype(int).clip(0, self.w - 1)] * 3) * (1 if self.sun_at[0] > self.w / 2 else -1) * np.exp(-below.clip(0) / (height * 1.1))
        if kind == "woods":
            side = np.gradient(np.abs(self.noise(height / 12, height / 9)), axis=0) * height / 16 + self.noise(1.2, 1.5) * .16
        c = ramp([(-1, darker(colour, .36)), (0, middle(colour)), (1, mix(lighter(colour, .3), self.sun, .22))], side * .9 + np.exp(-below.clip(0) / 7) * .4)
        if snow:
            cap = np.clip((base - height * (1 - snow) - self.y + self.noise(12, 4) * 13) / 3, 0, 1)[..., None]
            c += (ramp([(-1, "#8ca4dc"), (.4, "#ffffff")], side) - c) * cap
        haze = np.clip((self.y - base + height * .62) / (height * .9), 0, 1)[..., None] * mist
        return self.cover(self.lit(c, far + (1 - far) * haze), below / (1 + far * 2))

    def plain(self, y, colour, far=.25, wavy=5, patches=.07):
        """Level land from y down."""
        below = self.y - y - self.wave((110, wavy))
        t = np.clip(below / (self.h - y), 0, 1)
        c = ramp([(0, lighter(colour, .28)), (.4, middle(colour)), (1, darker(colour, .34))], t) * (1 + (self.noise(3, 46) + self.noise(.9, 5) * .4 * t)[..., None] * patches)
        return self.cover(self.lit(c, far * (1 - t[..., None]) ** 2), below)

    def terraces(self, y, colour, steps=7):
        """Flooded fields, one below the other."""
        bend = self.wave((120, 1))
        for i in range(steps):
            t = i / steps
            below = self.y - (y + (self.h - y) * t ** 1.3 + bend * (14 + 10 * t) + self.wave((60, 4 + 5 * t)))
            wall = ramp([(0, lighter(colour, .45)), (.2, middle(colour)), (1, darker(colour, .42))], below / (12 + 24 * t)) * (1 + self.noise(3, .7)[..., None] * .05)
            self.cover(self.lit(wall, .4 * (1 - t)), below)
            self.cover(rgb(mix(self.stops[2], self.stops[1], t * .6)) * (1 + self.noise(.8, 20)[..., None] * .04) if i % 2 else self.lit(lighter(colour, .25), .3 * (1 - t)), below - 12 - 22 * t)
        return self

    def water(self, y, colour="#1478b8", ripples=1.0, mirror=.6):
        """From y down, with what stands above mirrored in it. Without ripples it is a polished floor, or ice."""
        t = np.clip((self.y - y) / (self.h - y), 0, 1)
        waves = self.noise(.9, 13) * (1 - t) + self.noise(2.4, 30) * t
        rows = (2 * y - self.y - 1 + waves * (2 + 9 * t) * ripples).astype(int).clip(0, y - 1)
        seen = soft(self.image[rows, (self.x + waves * 7 * t * ripples).astype(int).clip(0, self.w - 1)], 1 if ripples else 3)[..., :3]
        own = self.lit(ramp([(0, lighter(colour, .2)), (.4, middle(colour)), (1, darker(colour, .45))], t))
        self.cover((own + (seen - own) * (mirror * (1 - .65 * t))[..., None]) * (1 + waves[..., None] * .045 * ripples), self.y - y + 1)
        return self.brighten(self.sun, np.clip(waves - 1.1, 0, 1) * (self.y > y) * ripples * (.12 + np.exp(-((self.x - self.sun_at[0]) / (50 + 150 * t)) ** 2)))

    def layer(self, picture, far=0, focus=0, outline=0):
        """A Picture as large as the ground, in the hour's light."""
        image = self.aired(picture.render(outline=outline, shadow=0), far, focus)
        self.image = blend(self.image, image)
        return self

    def canvas(self):
        """An empty Picture for `layer`."""
        return Picture(self.w, self.h, 1, 1)

    def aired(self, image, far, focus, glows=False):
        image = soft(image, focus) if focus else image
        image[..., :3] = self.lit(image[..., :3] / (self.light if glows else 1), far)
        return image

    def put(self, what, x, y, height, far=0, glows=None, hangs=False):
        """A figure that stands on x, y, or hangs from there. glows: the colour of its own light."""
        what = Fig(what)
        left, top, right, bottom = what.bounds()
        wide = height * (right - left) / (bottom - top)
        p = fit(Picture(wide + 20, height + 20, 1, 2 if wide * height < 70000 else 1), what, wide / 2 + 10, height / 2 + 10, wide, height)
        middle_ = y + (height / 2 if hangs else -height / 2)
        put(self.image, self.aired(p.render(outline=1.1 * (1 - far) if far < .4 else 0, shadow=.3 * (1 - far)), far, far * 2, glows), x, middle_)
        return self.glow(x, middle_, height * 1.1, glows, .5) if glows else self

    def pair(self, what, x, y, height, far=0, **how):
        """The figure, and its mirror image on the other side."""
        return self.put(what, x, y, height, far, **how).put(Fig(what, flip=True), self.w - x, y, height, far, **how)

    def grass(self, y, colour, height=60, count=420, far=0):
        """Blades that are higher at the sides."""
        p, g = self.canvas(), self.chance
        for shade in (lighter(colour, .25), middle(colour), darker(colour, .35)):
            blades = ""
            for x in g.uniform(0, self.w, count // 3):
                h, lean, foot = height * g.uniform(.4, 1) * (.5 + abs(x / self.w * 2 - 1)), g.normal() * height * .25, y + g.uniform(0, height * .3)
                blades += f"M{x - 3.5:.0f} {foot:.0f}Q{x - 2:.0f} {foot - h * .6:.0f} {x + lean:.0f} {foot - h:.0f}Q{x + 3:.0f} {foot - h * .5:.0f} {x + 3.5:.0f} {foot:.0f}Z"
            p.flat(path(blades, shade))
        return self.layer(p, far)

    def trunks(self, colour, count, wide, far, nodes=False):
        """Stems through the whole height; bamboo has nodes."""
        p, g = self.canvas(), self.chance
        stems = [((i + g.uniform(.1, .9)) * self.w / count, g.normal() * 22, wide * g.uniform(.65, 1.2)) for i in range(count)]
        p.form("".join(taper([(x + lean, -40), (x + lean * .3, self.h / 2), (x, self.h + 40)], [w * .8, w * .9, w * (1 if nodes else 1.5)], middle(colour)) for x, lean, w in stems),
               "gloss" if nodes else "matt", puff=.8, lift=0, texture="wood_up")
        if nodes:
            p.carve(line("".join(f"M{x - w - 12:.0f} {y:.0f}h{2 * w + 24:.0f}" for x, _, w in stems for y in np.arange(g.uniform(0, 90), self.h, wide * 4.5)), 3, "#000"), 1.6)
        return self.layer(p, far, far * 3)

    def foliage(self, colour, depth=110, far=0, size=46, slim=.5):
        """Leaves that hang in from above, deepest in the corners."""
        p, g = self.canvas(), self.chance
        for shade in (darker(colour, .45), darker(colour, .2), middle(colour), lighter(colour, .25)):
            spots = [(x, g.uniform(-.4, 1) * depth * (.25 + abs(x / self.w * 2 - 1) ** 2 * 1.3) - 20) for x in g.uniform(0, self.w, 110)]
            p.form("".join(moved(leaf(size, size * slim, shade), round(x), round(y), round(g.uniform(.7, 1.2), 2), round(180 + g.normal() * 42)) for x, y in spots), "soft", puff=.45, spread=4)
        return self.layer(p, far, far * 3)

    def skyline(self, base, height, colour, far=.3, windows="#ffd880"):
        p, lights, g, x = self.canvas(), "", self.chance, -20
        houses = ""
        while x < self.w:
            w, h = g.uniform(40, 90), height * g.uniform(.35, 1)
            houses += filled(rect(x, base - h, w, h + self.h), lighter(colour, g.uniform(0, .2)), (.3, darker(colour, .3)))
            houses += rect(x + w * .3, base - h - 12, w * .4, 13, 0, middle(colour)) + rect(x + w / 2, base - h - 12 - g.uniform(0, 30), 2, 40, 0, middle(colour))
            lights += "".join(rect(round(a), round(b), 5, 7, 0, windows, opacity=round(g.uniform(.3, 1), 1)) for a in np.arange(x + 7, x + w - 9, 11) for b in np.arange(base - h + 9, base, 15) if g.random() < .45)
            x += w + g.uniform(0, 8)
        self.layer(p.flat(houses), far, far * 2)
        return self.brighten(windows, blur(pixels(self.canvas().flat(lights))[..., 3], .5 + far) * (1 - far) * (1.25 - float(self.light.mean())))

    def vault(self, colour, opening, far):
        """Rock all round an opening (a share of the picture), with teeth from above and below."""
        teeth = lambda count: np.max([self.chance.uniform(.25, 1) * 130 - abs(self.x[0] - c) * self.chance.uniform(2.5, 5) for c in self.chance.uniform(0, self.w, count)], 0).clip(0)
        dy = self.y - self.h / 2
        d = np.hypot((self.x - self.w / 2) / (self.w / 2), (abs(dy) + np.where(dy < 0, teeth(34), teeth(12) * .6) * .8) / (self.h * .62))
        inside = (d - opening + self.noise(20, 16) * .025) * 300
        rock = blur(np.sqrt(inside.clip(0, 60)), 2) * 5 + np.abs(self.noise(20, 11)) * 12 + self.noise(3, 3) * .6
        c = ramp([(-1, darker(colour, .6)), (0, darker(colour, .2)), (1, lighter(colour, .2))], np.gradient(rock, axis=0) * .5 + np.gradient(rock, axis=1) * .3 + np.exp(-inside.clip(0) / 14) * .7 - inside.clip(0) / 220)
        return self.cover(self.lit(c, far), inside / (1 + far * 3))

    def glow(self, x, y, r, colour, strength=.6):
        return self.brighten(colour, np.clip(1 - np.hypot(self.x - x, self.y - y) / r, 0, 1) ** 2 * strength)

    def rays(self, x, y, r, colour="#fff2c0", strength=.3, count=26):
        turn = np.arctan2(self.y - y, self.x - x)
        beam = np.clip(np.sin(turn * count) * .6 + np.sin(turn * (count // 2 + 4) + 1) * .4 + .25, 0, 1)
        return self.brighten(colour, beam * np.clip(1 - np.hypot(self.x - x, self.y - y) / r, 0, 1) * strength)

    def beam(self, x, y, degrees, colour="#fff2c0", strength=.4, wide=8):
        """A spotlight from x, y; 0 degrees is straight down."""
        off = np.degrees(np.arctan2(self.x - x, self.y - y)) - degrees
        return self.brighten(colour, np.exp(-(off / wide) ** 4) * np.exp(-np.hypot(self.x - x, self.y - y) / 620) * strength)

    def mist(self, y, height=60, strength=.6):
        return self.cover(np.minimum(self.air * 1.15, 1), np.exp(-((self.y - y + self.noise(14, 70) * height * .3) / height) ** 2) * strength)

    def specks(self, count, colour="#ffe9a0", rows=None, size=(.8, 2.2)):
        """Stars, snow, fireflies; large ones are lights out of focus."""
        g, (top, bottom) = self.chance, rows or (0, self.h)
        dots = "".join(circle(round(g.uniform(0, self.w)), round(g.uniform(top, bottom)), round(g.uniform(*size) * 1.2, 1), "#fff", opacity=round(g.uniform(.3, 1) / max(1, size[1] / 7), 2)) for _ in range(count))
        return self.brighten(colour, blur(pixels(self.canvas().flat(dots))[..., 3], .3 + size[0] * .25))

    def rain(self, strength=.25):
        return self.brighten("#e0f0ff", np.clip(self.noise(16, .5) - 1.9, 0, 1) * strength * 2)

    def firework(self, x, y, r, colour):
        streaks = around(x, y, 22, taper([(0, -r * .3), (0, -r)], [0, 3], "#fff")) + around(x, y, 14, taper([(0, -r * .15), (0, -r * .62)], [0, 2.6], "#fff"), 7)
        self.brighten(lighter(colour, .3), pixels(self.canvas().flat(streaks))[..., 3]).glow(x, y, r * 1.6, colour, .5)
        for i in range(22):
            twinkle(self.image, *polar(r, i * 360 / 22, x, y), 9, 1)
        return self

    def shade(self, top=.0, bottom=.0, sides=.0):
        """Quieter edges, so that what lies over them reads well."""
        y, x = self.y / self.h, abs(self.x / self.w * 2 - 1)
        self.image[..., :3] *= np.clip(1 - top * np.clip(1 - y / .25, 0, 1) - bottom * np.clip((y - .72) / .28, 0, 1) - sides * x ** 4, 0, 1)[..., None]
        return self


LANDS = {}


def land(paint):
    LANDS[paint.__name__] = paint
    return paint


def landscape(look, where, hour="noon", props=None, seed=1, size=(WIDE, HIGH), tint=.25, **choices):
    """where: one of LANDS, with its choices, or a function that paints a Ground. props: a function that paints on, or a list of
    (figure, x, y, height[, far]); without them a land brings its own. tint: how much of the look's first colour the sky takes."""
    g = Ground(look, hour, seed, size, tint=tint)
    own = (LANDS[where] if isinstance(where, str) else where)(g, **choices)
    props = own if props is None else props
    if callable(props):
        props(g)
    for prop in props if isinstance(props, (list, tuple)) else ():
        g.put(*prop)
    if hour in ("rain", "storm"):
        g.rain()
    return g.shade(.12, .2, .12).image
