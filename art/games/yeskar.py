"""Yeskar: a ship's deck in a stormy night. An otter in oilskins sails it, a mink blows it up, and an octopus climbs aboard."""
import numpy as np

from band import effect
from film import Frame, cel, ease, swing
from relief import rgb, tinted
from rig import *
from scenery import Ground
from studio import *

look = Look(("#2a3a48", "#f0d070"), metal="teak", ornament="rope", letters="slab")
album = Album("yeskar", look)
OIL, NAVY, TEAL, BLOOD, PLANK = "#ffc828", "#24406c", "#18a8a0", "#c82838", "#9c5c2c"


# --- who is aboard: one family of heads

def mustelid(b, fur, muzzle, iris="#4a2410", brow=0):
    b.fur(both(circle(43, -25, 12)), fur, puff=.6), b.mark(both(circle(44, -24, 6)), darker(fur, .35))
    b.fur(even((0, -47), (32, -42), (54, -12), (55, 16), (34, 41), (0, 46)), fur, puff=.55, line=.9)
    b.fur(even((0, 0), (23, 2), (38, 18), (27, 37), (0, 42)), muzzle, puff=.5, line=.3)
    b.eye(23, -8, 10.5, iris, slant=brow, pupil=.64)
    b.gloss(even((0, 1), (13, 2), (13, 11), (5, 17), (0, 18)), "#34242c", puff=.8), b.smile(16, 30)
    b.paint(both(circle(21, 19, 1.6) + circle(28, 16, 1.6) + circle(27, 24, 1.6)), "#6c4830"), b.paint(both(stroke("M36 17L64 11M37 23L66 24", 1.5)), "#fff6e0")


def souwester(b, colour=OIL):
    b.gloss("M-78 24Q-70 -20 0 -30Q70 -20 78 24Q62 12 40 2Q0 -12 -40 2Q-62 12 -78 24Z", darker(colour, .1), puff=.45, line=.9), b.carve("M-68 12Q-40 -14 0 -18Q40 -14 68 12", 1)
    b.gloss("M-40 -14Q-40 -54 0 -58Q40 -54 40 -14Q20 -22 0 -22Q-20 -22 -40 -14Z", colour, puff=.75, line=.9), b.carve("M-20 -52Q-27 -34 -24 -20M20 -52Q27 -34 24 -20", 1)
    b.metal(circle(0, -37, 12), "gold"), b.sub(0, -37, .16).draw("anchor")


def captain(b, hat=True):
    mustelid(b, "#a86c3c", "#ffe8c4")
    if hat:
        b.sub(0, -26, 1.04).draw(souwester)


def bad_guy(b):
    mustelid(b, "#4c3c50", "#d8ccd8", "#e83020", -16)
    b.paint(stroke("M-52 -26L46 8", 4), "#18101c"), b.gloss(ellipse(23, -8, 15, 14), "#241a2c", puff=.5)
    b.sub(0, -32).fur("M-70 10Q-44 -14 -34 -16Q-20 -58 0 -42Q20 -58 34 -16Q44 -14 70 10Q34 -4 0 -4Q-34 -4 -70 10Z", BLOOD, puff=.5, line=.9, texture="cloth")
    b.metal("M-68 -23Q-34 -37 0 -37Q34 -37 68 -23L66 -18Q34 -31 0 -31Q-34 -31 -66 -18Z"), b.paint(stroke("M-9 -62L9 -46M9 -62L-9 -46", 5), "#fff6e0")


def woman(b):
    mustelid(b, "#fff4ec", "#ffffff", "#1890b0")
    b.paint(both(stroke("M30 -18L40 -24M33 -12L44 -15", 3)), "#34242c"), b.tint(both(ellipse(38, 14, 8, 5)), "#ff8c98", 3)
    b.fur("M44 -30Q74 -34 76 -10Q62 -8 46 -18ZM44 -26Q70 -10 62 10Q48 4 42 -14Z", TEAL, puff=.5, texture="cloth")
    b.fur("M-52 -18Q-46 -62 0 -63Q46 -62 52 -18Q26 -36 0 -36Q-26 -36 -52 -18Z", TEAL, puff=.6, line=.9, texture="cloth")
    b.paint("".join(circle(x, y, 4) for x, y in ((-32, -40), (-12, -50), (12, -50), (32, -40))), "#fff6e0"), b.metal(hoop(-54, 12, 8, 4))


# --- what lies about

def helm(b):
    b.real(around(0, 0, 8, rect(-5, -72, 10, 40, 5)), "#c88040", puff=.8), b.real(hoop(0, 0, 38, 15), PLANK, texture="wood"), b.metal(hoop(0, 0, 38, 4))
    b.real(around(0, 0, 8, rect(-4, -32, 8, 24)), "#c88040"), b.metal(circle(0, 0, 15), bevel=4), b.jewel(circle(0, 0, 7), BLOOD)


def spyglass(b):
    b = b.sub(0, 0, 1.08, -34)
    b.metal(rect(-68, -11, 34, 22, 3), puff=.9), b.gloss(rect(-36, -15, 40, 30, 4), "#1a7c84", puff=.9), b.gloss(rect(2, -20, 54, 40, 4), "#8c3c24", puff=.9)
    b.metal(rect(-39, -17, 8, 34, 3) + rect(-2, -22, 9, 44, 3) + rect(50, -26, 14, 52, 5), puff=.9), b.jewel(ellipse(64, 0, 6, 22), "#8cecff")


def ship_lantern(b, cord=0):
    if cord:
        b.real(stroke(f"M0 -64v{-cord}", 4), "#c8a060", line=.4)
    b.metal(hoop(0, -58, 10, 5) + path("M-16 -50H16L28 -36H-28ZM-30 38H30L22 54H-22Z") + rect(-32, -38, 64, 8, 3) + rect(-32, 32, 64, 8, 3))
    b.gloss(rect(-26, -31, 52, 64, 12), "#ffe070", "#ff9c18", puff=.6), b.draw("flame", 0, 6, .42), b.metal(both(rect(22, -32, 6, 66)) + rect(-3, -32, 4, 66), puff=.8)


def keg(b, fuse=True):
    if fuse:
        b.real(stroke("M4 -44Q8 -66 30 -62", 6), "#e8d0a0"), b.real(star(36, -62, 19, 7, 8), "#fff8b0", "#ff8a10", material="light")
    b.real("M-36 -42Q0 -52 36 -42Q54 0 36 46Q0 58 -36 46Q-54 0 -36 -42Z", "#b8642c", puff=.75, line=.9, texture="wood_up"), b.carve("M-18 -46Q-26 0 -18 51M0 -48V54M18 -46Q26 0 18 51", 1.2)
    b.metal("M-43 -25Q0 -35 43 -25L45 -14Q0 -24 -45 -14ZM-45 18Q0 28 45 18L43 29Q0 39 -43 29Z", "iron"), b.paint(circle(0, 1, 17), "#fff0c8"), b.sub(0, 1, .24).draw("flame")


def galleon(b, at_sea=True):
    """Before the wind, on a crest."""
    b.real(stroke("M-4 22V-66M26 20V-50M-34 20V-44", 5), PLANK)
    for x, y, w, h in ((-4, -62, 24, 34), (-4, -24, 28, 34), (27, -46, 17, 50), (-34, -40, 16, 46)):
        b.fur(f"M{x - w} {y}H{x + w * .8}Q{x + w * 1.5} {y + h / 2} {x + w} {y + h}H{x - w}Q{x - w * .4} {y + h / 2} {x - w} {y}Z", "#fff6dc", puff=.5, texture="cloth")
    b.real("M-62 8L-44 22H40L64 6Q60 44 38 50H-38Q-56 36 -62 8Z", "#a85428", puff=.6, line=.9, texture="wood"), b.metal("M-52 23H52L50 29H-50Z"), b.paint("".join(circle(x, 37, 4) for x in (-26, -8, 10, 28)), "#34181c")
    if at_sea:
        b.gloss("M-74 44Q-54 34 -38 46Q-18 58 0 46Q18 34 38 46Q56 56 74 42V66H-74Z", "#28b8d0", puff=.4), b.paint(stroke("M-70 47Q-54 38 -38 50Q-18 62 0 50Q18 38 38 50Q56 59 70 47", 4), "#f0ffff")


def blast(b):
    b.real(star(0, 0, 74, 46, 12), "#ff6a10", "#c81c08", puff=.4), b.real(star(0, 0, 60, 38, 12, -75), "#ffc828", "#ff8a10", puff=.5), b.real(star(0, 0, 44, 28, 10), "#fff8c0", "#ffe050", puff=.5)
    b.gloss(circle(0, -4, 25), "#343044", puff=.9), b.sub(0, -3, .36).draw("flame")


def kraken(b):
    b.draw("octopus", 0, 0, 1.06, colour="#f05890"), b.gloss("M-30 -44Q0 -66 30 -44L24 -34Q0 -48 -24 -34Z", NAVY, puff=.5), b.metal(circle(0, -49, 7))


album.reels(5, 3, cell=(150, 140), back="#1c2c3c", light=None)
album.symbols([labelled(kraken, "WILD", "blue"), tile(captain, "#2878c8", "round"), tile(bad_guy, "#e88c28", "hexagon"), tile(woman, "#9c50d0", "arch"), helm, spyglass, ship_lantern,
               "A", "K", "Q", "J", bare(keg, "#ff7a18"), labelled(galleon, "FREE", "purple"), labelled(blast, "WILD", "red")])


# --- the captain on his deck

def boots(b):
    b.fur(both(path("M5 44H24V62Q36 64 35 73H5Z")), "#34404c", puff=.7, line=.9)


def oilskin(b):
    boots(b), b.gloss(even((0, -6), (24, -2), (34, 24), (44, 54), (22, 60), (0, 61)), OIL, puff=.6, line=.9), b.carve("M0 0V60M-34 28Q0 38 34 28", 1.3)
    b.metal("".join(circle(7, y, 3.4) for y in (8, 20, 44, 54))), b.fur("M-24 -6Q0 12 24 -6L20 8Q0 20 -20 8Z", BLOOD, puff=.6, texture="cloth")


def sleeve(b, side, holds=None):
    b = b.sub(side * 25, 6, turn=-side * 18)
    if holds:
        b.sub(0, 46, .66).draw(holds, 0, 58)
    b.draw("arm", robe=OIL, skin="#8c5830")


def captain_rig():
    rig = Rig("captain", scale=1.9).part("root", at=(0, 70))
    rig.part("tail", lambda b: b.fur(taper([(-14, 46), (-52, 62), (-78, 40)], [24, 20, 8]), "#8c5830", puff=.7), at=(-16, 48), on="body")
    rig.part("left", Fig(sleeve, side=-1), at=(-25, 6), on="body").part("body", oilskin, at=(0, 70), on="root").part("head", lambda b: b.draw(captain, 0, -38, .84), at=(0, 0), on="body")
    rig.part("right", Fig(sleeve, side=1, holds=ship_lantern), at=(25, 6), on="body")
    rig.state("Idle", 3.2, breathe("body", "head", ("left",), 1.4) + wave("root", "angles", 3.5) + wave("right", "angles", 9, .2) + wave("tail", "angles", 8, .3, 2))
    rig.state("Cheer", .9, hop("root", 44) + hold("left", "angles", -150) + wave("left", "angles", 14) + wave("right", "angles", 16) + wave("tail", "angles", 16))
    rig.add_to(album)


# --- the sea

def swell(g, y, height, colour, far, foam=.5):
    """Waves as high as hills, with white caps."""
    x = np.arange(g.w)
    top = y - height * (.5 + .5 * np.abs(np.sin(x / (g.w / 9.5) + g.chance.uniform(0, 6)))) ** 1.4 + g.wave((60, height * .18), (14, height * .05))
    below = g.y - top
    t = np.clip(below / (height * 2.2), 0, 1)[..., None]
    g.cover(g.lit(rgb(lighter(colour, .3)) * (1 - t) + rgb(darker(colour, .55)) * t, far) * (1 + g.noise(1.6, 16)[..., None] * .09), below)
    caps = np.clip(1.2 - below / ((10 + 12 * (1 - far)) * (.6 + np.clip(g.noise(4, 12), 0, 1))), 0, 1) * np.clip(g.noise(3, 26) + foam, 0, 1) * (below > 0)
    return g.cover(g.lit("#e8fcff", far * .6), caps).cover(g.lit("#c8f0f4", far), np.clip(g.noise(1.5, 9) - 1.5, 0, 1) * (below > 6) * .5)


def at_sea(g, colour="#2090ac"):
    g.sky(450, .62)
    for y, height, far in ((400, 50, .5), (455, 76, .34), (530, 110, .16), (640, 150, 0)):
        swell(g, y, height, colour, far)
    return None


def tempest(g):
    g.sky(430, 0)
    for x in (210, 1225):
        bolt, y = [(x, -10)], -10
        while y < 330:
            y += g.chance.uniform(26, 52)
            bolt.append((bolt[-1][0] + g.chance.uniform(-42, 42), y))
        p = g.canvas()
        p.flat(path("M" + "L".join(f"{a:.0f} {b:.0f}" for a, b in bolt), "none", stroke="#f4fff0", stroke_width=5))
        g.layer(p).glow(bolt[4][0], bolt[4][1], 330, "#a8ffd0", .75)
    for y, height, far in ((400, 90, .5), (460, 130, .34), (550, 170, .16), (660, 190, 0)):
        swell(g, y, height, "#148c7c", far, .9)
    return None


def rail(b):
    """Deck, planks and the ship's side, from the left edge to the reels."""
    b.real(rect(-170, 62, 340, 90), "#8c5428", puff=.1, texture="wood"), b.carve("M-170 84H170M-170 106H170M-170 128H170", 1.5)
    b.real("".join(path(f"M{x - 8} 62Q{x - 15} 34 {x - 6} 18Q{x - 12} 4 {x - 7} -8H{x + 7}Q{x + 12} 4 {x + 6} 18Q{x + 15} 34 {x + 8} 62Z") for x in range(-150, 171, 50)), "#b87438", puff=.8)
    b.real(rect(-170, -24, 340, 19, 6) + rect(-170, 55, 340, 12, 4), "#6c3818", puff=.7, texture="wood"), b.metal("".join(circle(x, -15, 4.5) for x in range(-150, 171, 100)))


def shrouds(b):
    """Ropes that run up to a mast far above."""
    ropes = [(-60 + 40 * i, 300, 20 + 12 * i, -300) for i in range(4)]
    rungs = "".join(f"M{-60 + 80 * t:.0f} {300 - 600 * t:.0f}L{60 - 4 * t:.0f} {300 - 600 * t:.0f}" for t in np.linspace(.06, .96, 14))
    b.real(stroke(rungs, 5), "#a87c48", puff=.8), b.real(stroke("".join(f"M{x} {y}L{u} {v}" for x, y, u, v in ropes), 8), "#c89858", puff=.8)


def wave_wall(look, wide=1040, high=340):
    """It rolls to the left: a curling edge of foam, and a torn one behind."""
    g = Ground(look, "storm", 5, (wide, high), tint=0).fill("#a8f4ec", "#1c9ca4", "#0c4460")
    g.brighten("#e8ffff", np.exp(-np.abs(g.noise(14, 40)) * 5) * .5).cover(rgb("#0c5068"), np.clip(g.noise(9, 60) - .6, 0, 1) * .5)
    edge = 90 + 46 * np.sin(g.y / high * 5 - .6) + g.noise(7, 3) * 9
    back = wide - 70 - 30 * np.sin(g.y / high * 7) + g.noise(9, 4) * 18
    foam = np.clip(1.5 - np.minimum(g.x - edge, back - g.x) / (46 + g.noise(4, 6) * 26), 0, 1)
    g.cover(rgb("#f4ffff") * (1 - .1 * np.clip(g.noise(3, 4), 0, 1)[..., None]), foam)
    alpha = np.clip(np.minimum(g.x - edge, back - g.x) / 3, 0, 1)
    drops = np.clip(g.noise(2, 2) - 1.1, 0, 1) * 3 * np.clip(1 - np.minimum(np.abs(g.x - edge), np.abs(back - g.x)) / 70, 0, 1)
    return np.dstack([np.where(alpha[..., None] > 0, g.image[..., :3], 1), np.clip(np.maximum(alpha, drops), 0, 1)])


# --- the films: how the storm comes, and the storm

def water(seed, height, colour, far, hour="storm"):
    """One row of waves, to be moved: they begin at the upper edge."""
    g = Ground(look, hour, seed, (1900, 500), tint=.15)
    g.image = np.zeros_like(g.image)
    return cel(swell(g, height * 1.3, height, colour, far, .9).image)


def arm(bend):
    """A kraken's, out of the water; bend: how far it is curled."""
    points, x, y, turn = [(0, 34 * i) for i in (4, 3, 2, 1)], 0, 0, -90
    for i in range(18):
        points.append((x, y))
        turn += bend * (.8 + i * .95)
        x, y = x + 17 * math.cos(math.radians(turn)), y + 17 * math.sin(math.radians(turn))
    widths = [52] * 4 + list(np.linspace(52, 9, 18))
    p = Picture(520, 500, 1)
    b = Pen(p, 260, 350)
    b.gloss(taper(points, widths), "#f05890", puff=.8, line=.9)
    b.paint("".join(circle(x, y, w * .17) for (x, y), w in list(zip(points, widths))[1:19:2]), "#ffd0dc")
    return cel(p)


def arms():
    """Poses between -1 and 1, from one side to the other."""
    poses = [arm(b) for b in np.linspace(-3, 3, 41)]
    return lambda bend: poses[round((min(max(bend, -1), 1) + 1) * 20)]


def bolt(seed):
    chance, p = np.random.default_rng(seed), Picture(420, 400, 1)
    for branch in range(3):
        points, (x, y) = [], (210, 0) if not branch else fork
        while y < (400 if not branch else y + 1) and len(points) < (30 if not branch else 6):
            points.append((x, y))
            x, y = x + chance.uniform(-34, 34) + (branch and (branch * 2 - 3) * 22), y + chance.uniform(14, 34)
        fork = points[len(points) // 3 + branch]
        d = "M" + "L".join(f"{a:.0f} {b:.0f}" for a, b in points)
        p.flat(blurred(path(d, "none", stroke="#90ffe0", stroke_width=14 - 4 * branch), 6)), p.flat(path(d, "none", stroke="#fbffff", stroke_width=5 - 1.5 * branch))
    return cel(p)


def the_storm():
    """Behind the free games, again and again: whatever moves does so in whole turns. The reels hide the middle."""
    length = 12
    sky = cel(Ground(look, "storm", 8, tint=.15).sky(470, 0).image)
    seas = [water(3, 100, "#148c7c", .5), water(5, 150, "#148c7c", .32), water(7, 190, "#148c7c", .12)]
    limb, bolts = arms(), [bolt(1), bolt(4)]
    strikes = ((1.4, 235, 0), (5.1, 1210, 1), (9.6, 190, 1))

    def paint(t):
        f = Frame().put(sky, 720 + 40 * swing(t, length), 320, 1.08)
        light = 0
        for at, x, which in strikes:
            strength = max(0, 1 - (t - at) / .5) * (.55 + .45 * math.cos((t - at) * 40)) if t >= at else 0
            light = max(light, strength)
            f.put(bolts[which], x, 190, 1, 0, min(1, strength * 1.6))
        for i, sea in enumerate(seas):
            f.put(sea, 720 + (90 + 40 * i) * swing(t, length / 3, i * .31), 560 + 55 * i + (14 + 7 * i) * swing(t, length / 3, i * .31 + .25))
            if i < 2:
                for x, lag in ((225 - 80 * i, .1 + i * .3), (1215 + 80 * i, .55 + i * .3)):
                    up = min(1, .35 + swing(t, length / 2, lag))
                    f.put(limb((.6 + .4 * swing(t, length / 4, lag)) * (1 if x < 720 else -1)), x, 470 + 60 * i - 150 * up, 1.1 + .2 * i)
        return f.shade("#d8fff0", light * .3)
    return paint


def into_the_storm():
    """A quiet night at sea; then clouds, lightning, and behind the ship the kraken."""
    calm, wild = [cel(Ground(look, hour, 8, tint=.15 + .15 * (hour == "night")).sky(470, clouds, sun=(1010, 150)).image) for hour, clouds in (("night", .3), ("storm", 0))]
    seas = [(water(3, 60, "#2090ac", .4, "night"), water(3, 110, "#148c7c", .45)), (water(5, 80, "#2090ac", .22, "night"), water(5, 160, "#148c7c", .28)),
            (water(7, 90, "#2090ac", .05, "night"), water(7, 200, "#148c7c", .1))]
    ship, beast, limb, bolts = cel(portrait(Fig(galleon, at_sea=False), 330, density=1.3)), cel(portrait(kraken, 640, density=1)), arms(), [bolt(1), bolt(4)]

    def paint(t):
        storm, rage = ease(t, .8, 2), ease(t, 1.2, 3)
        f = Frame().put(calm, 720 - 8 * t, 320, 1.06).put(wild, 760 - 16 * t, 320, 1.12, alpha=storm)
        light = 0
        for at, x, which in ((1.7, 380, 0), (2.5, 1080, 1), (3.3, 330, 1)):
            strength = max(0, 1 - (t - at) / .45) * (.6 + .4 * math.cos((t - at) * 44)) if t >= at else 0
            light = max(light, strength)
            f.put(bolts[which], x, 190, alpha=min(1, strength * 1.6))
        rise = ease(t, 2.2, 3.6)
        for i, (quiet, rough) in enumerate(seas):
            x, y = 720 + (60 + 40 * i) * swing(t, 4.2 - rage, i * .31), 585 + 50 * i + (8 + 16 * rage) * swing(t, 2.1, i * .31) - 14 * rage
            f.put(quiet, x, y, alpha=1 - storm if storm == 1 else 1).put(rough, x, y - 20, alpha=storm)
            if i == 0:
                f.put(beast, 850 + 8 * swing(t, .9), 880 - 505 * rise, 1 + .1 * ease(t, 3.4, 5), 4 * swing(t, 1.8))
            if i == 1:
                f.put(ship, 430 + 36 * t, 335 + (6 + 22 * rage) * swing(t, 2.1, .2) - 10 * rage, 1, (3 + 11 * rage) * swing(t, 2.1, .05))
            for side in (-1, 1) if i < 2 else ():
                up = ease(t, 2.5 + .35 * i, 3.5 + .3 * i)
                f.put(limb(-side * (.55 + .45 * swing(t, 1.7, .3 * i + .2 * side))), 760 + side * (380 + 150 * i), 880 - 440 * up, 1.35 + .25 * i)
        f.shade("#d8fff0", light * .35)
        return f.shaken(0, 7 * swing(t, .13) * (3.4 < t < 4.2))
    return paint


album.ground("bg_main", at_sea, "night", tint=.3)
album.ground("bg_free", tempest, "storm", tint=.15)
album.figure("rail", rail, 300, 150)
album.figure("shrouds", shrouds, 130, 560, density=1)
album.figure("lamp", Fig(ship_lantern, cord=70), 70, 170)
album.add("wave", wave_wall, look, density=.5, quality=80)
album.figure("rain", lambda b: b.real(taper([(8, -60), (-8, 60)], [2, 6]), "#d8f0ff", puff=.1, line=0), 12, 70, density=1)
album.figure("wild", kraken, 134, 126)
album.figure("keg", keg, 110, 130)
album.film("44_ChangeStage", into_the_storm, 5)
album.film("44_FreeGameBG", the_storm, 12)
captain_rig()
album.word("name", "Yeskar", 62, arch=6)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.add("msg_frame", frames.plate, look, 600, 48)
album.entrance("44_Yeskar", "Yeskar", captain, company=[keg, kraken])
band = Band("A", "minor", "reed", 126)
album.sounds("slot", band, without=("feature_start", "count", "count_end", "win_medium", "win_large", "music"))
for i_, (lead, scale) in enumerate((("reed", "minor"), ("pluck", "minor"), ("flute", "hill"), ("marimba", "minor"), ("horns", "hill"))):
    album.sound(f"tune_{i_ + 1}", lambda lead=lead, scale=scale, i_=i_: band.varied(lead=lead, scale=scale, seed=60 + i_, tune=None).song(4), stereo=True)
album.sound("tune_turbo", lambda: band.varied(bpm=150, seed=70, tune=None).song(8), stereo=True)
album.sound("feature", lambda: band.varied(bpm=152, lead="horns", seed=71, tune=None).song(8), stereo=True)
for i_, degrees in enumerate(((0, 2), (2, 4), (4, 7))):
    album.sound(f"line_{i_ + 1}", band.jingle, degrees, .07)
for i_, degrees in enumerate(((0, 2, 4), (0, 2, 4, 7), (0, 4, 2, 4, 7, 9), (0, 2, 4, 7, 4, 7, 9, 11, 14))):
    album.sound(f"ring_{i_ + 1}", band.jingle, degrees, .09)
album.sound("fuse", lambda: effect(.45, (synth.whoosh(.4, 4200, 7600, .3), 0, .7), *[(synth.crack(.03, 4200), t * .04, .35) for t in range(6)]))
album.sound("keg_lands", lambda: effect(.6, (synth.block(180, .14), 0, 1), (synth.drum(88, .25, 1), 0, .8), (synth.whoosh(.5, 5200, 7000, .4), .08, .3)))
album.sound("blast", lambda: effect(1.4, (synth.rumble(1.3, 460), 0, 1), (synth.drum(46, .9, 1), 0, 1), (synth.crack(.25, 800), 0, .7), *[(synth.block(f, .08), t, .35) for f, t in ((420, .2), (310, .3), (520, .38))]))
album.sound("surge", lambda: effect(2.4, (synth.whoosh(2.2, 500, 4200, .5), 0, 1), (synth.rumble(2, 700), .1, .6), *[(synth.bubble(f, .1), 1.3 + i * .1, .4) for i, f in enumerate((420, 560, 380, 640, 500, 720))]))
album.sound("slide", lambda: effect(.9, (synth.whoosh(.7, 1800, 500, .3), 0, .6), *[(synth.bubble(f, .08), .1 + i * .14, .5) for i, f in enumerate((620, 520, 430, 350))]))
album.sound("splat", lambda: effect(.5, (synth.drum(120, .16, 1), 0, .7), (synth.bubble(300, .12), .02, .8), (synth.whoosh(.4, 4200, 1400, .1), 0, .4)))
album.sound("thunder", lambda: effect(4.6, (synth.whoosh(4.2, 260, 900, .8), 0, .5), *[(part, at, gain) for at, gain in ((1.7, .8), (2.5, .9), (3.3, 1)) for part in (synth.crack(.2, 1200), synth.rumble(1.2, 300))],
                                      (synth.horns(73, 1.4, .3), 2.3, .6), (synth.horns(69, 1.5, .3), 3.1, .7)))
