"""Brindor 4's grounds from above: the floors of a sunken palace at night, with light in their joints. They read upside down too."""
from relief import rgb
from families.fish.shooter import *

SIZE = 1340, 780
NIGHT = "#180c40"


def squares(x, y, size):
    """Two sizes of tiles, set on their corners: how near each place is to a joint, and which tile it is."""
    u, v = (x + y) / size, (x - y) / size
    return np.minimum(np.abs(u - np.round(u)), np.abs(v - np.round(v))) * size, np.round(u + .5) * 7 + np.round(v + .5) * 13


def scallops(x, y, size):
    row = np.floor(y / (size * .5))
    u, v = x / size + row % 2 * .5, y / (size * .5) - row
    r = np.hypot((u - np.floor(u) - .5) * size, (1 - v) * size * .5)
    return np.abs(r - size * .49) + 0 * x, np.floor(u) * 7 + row * 13 + (r > size * .49) * 5


def rays(x, y, size):
    r, t = np.hypot(x, y), np.arctan2(y, x)
    ring = np.floor(r / size)
    count = np.maximum(4, np.round(ring + .5) * 6)
    u = t / (2 * math.pi) * count
    return np.minimum(np.abs(r - np.round(r / size) * size), np.abs(u - np.round(u)) * 2 * math.pi * np.maximum(r, 1) / count), ring * 17 + np.floor(u)


def paved(g, pattern, size, stone, light, glow, shade=.2):
    """Polished tiles, worn and bevelled. glow: how much light each place has in its joints, 0 to 1."""
    x, y = g.x - g.w / 2 + g.noise(60, 60) * 1.5, g.y - g.h / 2 + g.noise(60, 60) * 1.5
    near, which = pattern(x, y, size)
    tone = .84 + .2 * np.modf(np.abs(np.sin(which * 12.9898) * 43758.5453))[0]
    bevel = np.clip(near / 6, 0, 1)
    slope = (np.gradient(bevel, axis=0) + np.gradient(bevel, axis=1) * .6) * 1.5
    veins = np.exp(-np.abs(g.noise(30, 50) + g.noise(9, 14) * .3) * 16) * .16
    g.cover(rgb(stone) * (tone * (.74 + .26 * bevel) + slope + veins + g.noise(2, 2) * .035 + g.noise(70, 70) * .07)[..., None], np.ones_like(near))
    g.cover(rgb(darker(stone, .74)), np.clip(1.5 - near / 1.5, 0, 1) * .9)
    return g.brighten(light, np.exp(-near / 2.2) * glow * .95 + np.exp(-near / 13) * glow * .3)


def scattered(g, what, size, count, near=.86, far=1.08, air=.12, rows=False):
    """Along all edges, or along the upper and the lower one."""
    for t in g.chance.uniform(0, 2 * math.pi, count):
        r, high = g.chance.uniform(near, far) / max(abs(math.cos(t)), abs(math.sin(t))) ** .7, size * g.chance.uniform(.7, 1.2)
        x, y = math.cos(t) * r * g.w * .48, math.sin(t) * r * g.h * .48
        if rows:
            x, y = math.cos(t) * (g.w / 2 - high), math.copysign(r, math.sin(t)) * g.h * .48
        g.put(Fig(what, turn=g.chance.uniform(0, 360)), g.w / 2 + x, g.h / 2 + y + high / 2, high, air)


def pillar(b, stone="#a898d8"):
    """A column's stump, seen into."""
    for r, shade in ((56, .25), (47, 0)):
        b.real(around(0, 0, 14, circle(0, -r + 5, 8)) + circle(0, 0, r - 4), lighter(stone, shade), material="soft", puff=.4)
    b.carve(around(0, 0, 3, stroke("M0 -6L4 -18L-2 -30", 2)), 1), b.metal(hoop(0, 0, 24, 5), "bronze")


def lamp(b, light="#50f0d0"):
    b.real(circle(0, 0, 54), darker(light, .55), material="light"), b.metal(around(0, 0, 6, path("M-5 -22L0 -52L5 -22Z")) + hoop(0, 0, 33, 7), "bronze"), b.real(circle(0, 0, 24), light, "#ffffff", material="light")


def weed(b, colour="#2a9a8c"):
    for i, t in enumerate(range(0, 360, 40)):
        b.fur(moved(taper([(0, 0), (6, -20), (-4, -38), (3, -56)], [10, 9, 7, 2]), turn=t + i * 7), lighter(colour, .12 * (i % 3)), puff=.6)


def finished(g, air=NIGHT, light="#9a80ff", scrolls=False):
    """Under deep water at night: the middle lies clear, so that fish stand out."""
    net = np.exp(-np.abs(g.noise(22, 30)) * 9) * .1 + np.exp(-np.abs(g.noise(40, 50)) * 9) * .08
    g.cover(rgb(air), .3 + g.noise(120, 160) * .05)
    g.brighten("#a8c8ff", net)
    if not scrolls:
        g.glow(g.w / 2, g.h * .48, g.w * .42, light, .2)
    return g.specks(46, "#c0fff0", size=(.8, 2.2)).shade(.24, .24, 0 if scrolls else .28).image


def field(look, seed, pattern, tile, stone, light, props, lit=.35, size=SIZE, scrolls=False):
    """scrolls: its sides meet their mirror images, so nothing there may show it. The tiles fit into its width."""
    g = Ground(look, "noon", seed, size)
    aside = 0 if scrolls else (g.x - g.w / 2) / (g.w * .52)
    paved(g, pattern, tile, stone, light, np.clip(lit * (.25 + np.hypot(aside, (g.y - g.h / 2) / (g.h * .56))) + g.noise(110, 110) * .25, 0, 1))
    for prop in props:
        scattered(g, *prop, rows=scrolls)
    return g


def ground(look, *how, air=NIGHT, glow="#9a80ff", scrolls=False, **more):
    return finished(field(look, *how, scrolls=scrolls, **more), air, glow, scrolls)


def ocean(look, seed, size=(880, 361)):
    """Deep water with the light of its waves. Nothing in it shows where it meets its mirror image."""
    g = Ground(look, "noon", seed, size)
    depth = np.clip(.5 + g.noise(90, 120) * .35, 0, 1)[..., None]
    g.cover(rgb("#241a5c") * (1 - depth) + rgb("#4a3ea0") * depth, np.ones_like(g.x))
    inside = np.clip(np.minimum(g.y, g.h - g.y) / 50, 0, 1)
    for down, across, thin, strength in ((16, 24, 13, .34), (30, 44, 11, .26), (56, 80, 9, .2)):
        g.brighten("#b8a8ff", np.exp(-np.abs(g.noise(down, across)) * thin) * strength * inside)
    return g.specks(30, "#d8f8ff", size=(.6, 1.4)).image


def court(look, seed, stone, light, boss=False, size=780, pattern=rays, tile=62):
    """A round mosaic in a rim of pearl. For its king, all of its joints burn."""
    g = Ground(look, "noon", seed, (size, size))
    r, t = np.hypot(g.x - size / 2, g.y - size / 2), np.arctan2(g.y - size / 2, g.x - size / 2)
    paved(g, pattern, tile, stone, light, np.full_like(r, .95 if boss else .18))
    for ring, wide in ((size * .13, 5), (size * .3, 4), (size * .42, 5)):
        g.cover(rgb("#d8c8ff" if not boss else light), np.exp(-((r - ring) / wide) ** 4) * .75)
    wave = np.exp(-((r - size * .36 - 13 * np.sin(t * 16)) / 5) ** 2)
    g.cover(rgb(light), wave * (.95 if boss else .4))
    if boss:
        star = np.clip(np.cos(t * 4) * 2.6 - r / size * 6.5 + .4, 0, 1)
        g.cover(rgb(lighter(light, .4)), star * .7).brighten(light, np.clip(.5 - r / size, 0, 1) * .5)
    rim = canvas(size, size, 1)
    look.frame(rim, hoop(0, 0, size * .465, 28), bevel=6, line=.8), look.trim(rim, around(0, 0, 32, circle(0, -size * .465, 6)), puff=.9)
    for k in range(8):
        Pen(rim).real(moved(circle(0, 0, 17), *polar(size * .465, k * 45)), light if boss else "#e8e0ff", "#ffffff", material="light" if boss else "gem")
    image = g.image
    image[..., 3] = np.clip(size * .47 - r, 0, 1)
    return stack(image, rim.render(outline=1.5, shadow=.4))


def well(look, *how, radius=330, light="#40d8ff"):
    """With a round pool in its middle, lit from below."""
    g = field(look, *how)
    r = np.hypot(g.x - g.w / 2, g.y - g.h / 2)
    ripple = np.clip(np.sin(r / 11 + g.noise(40, 40) * 2) * .5 + .5, 0, 1)[..., None]
    g.cover(rgb("#e0d4ff"), np.clip((radius + 20 - r) / 2, 0, 1)), g.cover(rgb("#6050a0"), np.clip((radius + 6 - r) / 2, 0, 1))
    g.cover(rgb(darker(light, .75)) * (1 - ripple * .4) + rgb(light) * ripple * .3, np.clip((radius - r) / 3, 0, 1)).brighten(light, np.clip(1 - r / radius, 0, 1) * .6)
    return finished(g)


def shell(look, colour, light, size=720):
    """The scallop that lies over the pool."""
    p = canvas(size, size, 1)
    b = Pen(p)
    b.gloss(around(0, 0, 24, circle(0, -size * .4, size * .062)) + circle(0, 0, size * .41), darker(colour, .12), puff=.2)
    for i in range(24):
        b.gloss(moved(taper([(0, -size * .07), (0, -size * .26), (0, -size * .43)], [size * .02, size * .062, size * .098]), turn=i * 15), lighter(colour, .12 * (i % 2)), puff=.7, line=.3)
    look.frame(p, hoop(0, 0, size * .1, 20), bevel=5, line=.8), b.real(circle(0, 0, size * .085), light, "#ffffff", material="gem")
    return p


def gate(look, seed, stone, light, side):
    """One wing of the gate, its edge towards the middle."""
    g = field(look, seed, squares, 92, stone, light, [], .25, (700, 780))
    edge = 668
    over = edge - g.x
    for y in range(6):
        g.cover(rgb("#c8a860"), np.exp(-((g.y - 65 - y * 130) / 9) ** 6) * .8)
    for y in range(6):
        for x in range(5):
            g.cover(rgb("#f0dca0"), np.clip(9 - np.hypot(g.x - 70 - x * 140, g.y - 65 - y * 130), 0, 1))
    g.cover(rgb("#e8d090"), np.clip((26 - over) / 2, 0, 1)).brighten(light, np.clip(np.exp(-np.abs(over - 13) / 5), 0, 1) * .9)
    image = finished(g)
    image[..., 3] = np.clip(over / 1.5, 0, 1)
    return image if side < 0 else image[:, ::-1]
