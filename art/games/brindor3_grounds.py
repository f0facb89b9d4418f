"""Brindor 3's grounds from above: plates of basalt with the heat of the vents between them. They read upside down too."""
from relief import rgb
from families.fish.shooter import *

SIZE = 1340, 780
NIGHT = "#301828"


def plates(g, count, rock, lava, heat, gap=5.0):
    """Cooled rock in plates. heat: how much of the lava shows in each place, 0 to 1."""
    near, next_, tone = np.full((g.h, g.w), 1e9, np.float32), np.full((g.h, g.w), 1e9, np.float32), np.zeros((g.h, g.w), np.float32)
    x, y = g.x + g.noise(22, 22) * 9, g.y + g.noise(22, 22) * 9
    for _ in range(count):
        d = np.hypot(x - g.chance.uniform(-60, g.w + 60), y - g.chance.uniform(-60, g.h + 60))
        tone = np.where(d < near, g.chance.uniform(.72, 1.12), tone)
        next_, near = np.minimum(next_, np.maximum(near, d)), np.minimum(near, d)
    edge = next_ - near
    bevel = np.clip(edge / 16, 0, 1)
    slope = (np.gradient(bevel, axis=0) + np.gradient(bevel, axis=1) * .5) * 4.5 + g.noise(2.2, 2.2) * .04 + g.noise(9, 9) * .05
    g.cover(rgb(rock) * (tone * (.8 + .2 * bevel) + slope)[..., None], np.ones_like(edge))
    rift = np.clip((gap * (.4 + heat) + g.noise(14, 14) * 1.6 - edge) / 3, 0, 1)
    g.cover(rgb(darker(rock, .55)), rift)
    hot = rift * np.clip(heat * 2.2 + g.noise(60, 60) * .3 - .25, 0, 1)
    return g.cover(rgb(lava), hot).cover(rgb(lighter(lava, .65)), hot * np.clip(1.1 - edge / (gap * .7), 0, 1)).brighten(lava, np.clip(np.exp(-edge / 15) * heat * .62, 0, .6))


def scattered(g, what, size, count, near=.86, far=1.1, air=.12, rows=False):
    """Along all edges, or along the upper and the lower one."""
    for t in g.chance.uniform(0, 2 * math.pi, count):
        r, high = g.chance.uniform(near, far) / max(abs(math.cos(t)), abs(math.sin(t))) ** .7, size * g.chance.uniform(.65, 1.25)
        x, y = math.cos(t) * r * g.w * .48, math.sin(t) * r * g.h * .48
        if rows:
            x, y = math.cos(t) * (g.w / 2 - high), math.copysign(r, math.sin(t)) * g.h * .48
        g.put(Fig(what, turn=g.chance.uniform(0, 360)), g.w / 2 + x, g.h / 2 + y + high / 2, high, air)


def vent(b, lava="#ff7020", rock="#6a4454"):
    """A chimney, seen into."""
    g = np.random.default_rng(5)
    for r, shade in ((58, 0), (46, .14), (35, .26)):
        b.fur(blob([polar(r * g.uniform(.88, 1.1), t) for t in range(0, 360, 30)]), lighter(rock, shade), puff=.55, texture="stone")
    b.real(circle(0, 0, 20), darker(lava, .5), material="soft", puff=.1), b.real(circle(0, 0, 15), lava, "#fff0a0", material="light")


def field(look, seed, rock, lava, props, middle_heat=.15, size=SIZE, count=150, scrolls=False):
    """scrolls: its sides meet their mirror images, so nothing there may show it."""
    g = Ground(look, "noon", seed, size)
    aside, near_sides = (g.x - g.w / 2) / (g.w * .52), np.clip(1 - np.minimum(g.x, g.w - g.x) / 260, 0, 1)
    heat = middle_heat + np.hypot(aside * (not scrolls), (g.y - g.h / 2) / (g.h * .56)) ** 2 * .55 + g.noise(90, 90) * .16
    plates(g, count, rock, lava, np.clip(heat - near_sides * .5 * scrolls, 0, 1))
    for prop in props:
        scattered(g, *prop, rows=scrolls)
    return g


def finished(g, air=NIGHT, scrolls=False):
    """Under deep water: the middle lies clear, so that fish stand out."""
    g.cover(rgb(air), .3 + g.noise(120, 160) * .05)
    if not scrolls:
        g.glow(g.w / 2, g.h * .46, g.w * .42, "#ff9a60", .1)
    return g.specks(46, "#ffc890", size=(.8, 2.2)).shade(.24, .24, 0 if scrolls else .28).image


def ground(look, *how, scrolls=False, **more):
    return finished(field(look, *how, scrolls=scrolls, **more), scrolls=scrolls)


def crater(look, seed, rock, lava, props, radius=330):
    """With a lake of lava in its middle."""
    g = field(look, seed, rock, lava, props)
    r = np.hypot(g.x - g.w / 2, g.y - g.h / 2) + g.noise(26, 26) * 6
    flow = np.clip(g.noise(34, 60) * .5 + g.noise(12, 20) * .25 + .5, 0, 1)[..., None]
    g.cover(rgb(darker(lava, .7)), (radius + 16 - r) / 8), g.cover(rgb(darker(lava, .45)) * (1 - flow) + rgb(lighter(lava, .12)) * flow, (radius - r) / 6)
    return finished(g.brighten(lava, np.exp(-np.abs(r - radius) / 40) * .45))


def disc(look, seed, rock, lava, heat, size=780, boss=False):
    """The arena: rings of plates in an iron rim. In its boss's form the fire breaks through."""
    g = Ground(look, "noon", seed, (size, size))
    r, t = np.hypot(g.x - size / 2, g.y - size / 2), np.arctan2(g.y - size / 2, g.x - size / 2)
    plates(g, 60, rock, lava, np.clip(heat + .25 * np.cos(t * 4 + r / 70), 0, 1) if boss else np.full_like(r, heat))
    for ring in (size * .17, size * .3, size * .42):
        groove = np.exp(-((r - ring) / 4) ** 2)
        g.cover(rgb(darker(rock, .7)), groove * .9)
        if boss:
            g.brighten(lava, np.exp(-((r - ring) / 13) ** 2) * .9)
    if boss:
        swirl = np.clip(np.cos(t * 3 - np.log(np.maximum(r, 8)) * 4.2) * 3 - 1.9, 0, 1) * np.clip((size * .4 - r) / 60, 0, 1)
        g.cover(rgb(lava), swirl * .8), g.brighten("#ffe080", swirl * .5)
    g.cover(rgb(NIGHT), np.full_like(r, .24))
    rim = canvas(size, size, 1)
    look.frame(rim, hoop(0, 0, size * .465, 30), bevel=6, line=.8), look.trim(rim, around(0, 0, 24, circle(0, -size * .465, 6)), puff=.9)
    for k in range(4):
        Pen(rim).real(moved(polygon([(-22, 0), (0, -34), (22, 0), (0, 14)]), *polar(size * .455, k * 90), 1, k * 90), lava if boss else "#806070", material="light" if boss else "gem")
    image = g.image
    image[..., 3] = np.clip(size * .47 - r, 0, 1)
    return stack(image, rim.render(outline=1.5, shadow=.4))


def lid(look, seed, rock, lava, size=700):
    """The slab that closes the crater."""
    return disc(look, seed, rock, lava, .1, size)


def slab(look, seed, rock, lava, side):
    """Half of the gate over the lair, its broken edge towards the middle."""
    g = field(look, seed, rock, lava, [], .05, (700, 780), 60)
    edge = 660 + g.noise(30, 30)[:, :1] * 12 + 16 * np.abs((g.y[:, :1] / 52) % 2 - 1)
    over = edge - g.x
    g.brighten(lava, np.clip(np.exp(-np.abs(over - 4) / 9), 0, 1) * .8)
    image = finished(g)
    image[..., 3] = np.clip(over / 1.5, 0, 1)
    return image if side < 0 else image[:, ::-1]
