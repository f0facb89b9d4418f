"""The two lamp rings with doors: a pig with a rake rides a rock through the caves."""
from families.lamp_ring.quest import *

ROBE, SASH, SKIN = "#2c6c9c", "#ff9a2a", "#ffc0c8"
bent = lambda v: math.copysign(abs(v) ** (2 / 3.2), v)
RING = [(486 * bent(math.cos(t)), 186 * bent(math.sin(t))) for t in np.linspace(0, math.tau, 120, endpoint=False)]


def rake(b):
    b.fur(rect(-4, -70, 8, 160, 3), "#8c5424", puff=.8, texture="wood_up")
    b.metal("".join(taper([(x, -74), (x, -98)], [7, 2]) for x in range(-28, 29, 14)), "silver"), b.metal(rect(-35, -80, 70, 13, 4))


def pig(b, sleeps=False):
    b.draw("pig")
    if sleeps:
        b.fur(both(ellipse(20, -8, 14, 12)), "#f8a8b4", line=0, lift=0, puff=.3), b.paint(both(stroke("M10 -8Q20 1 30 -8", 3.4)), "#6a2430")
    b.gloss("M-30 -40Q-30 -72 0 -72Q30 -72 30 -40Q0 -50 -30 -40Z", ROBE, puff=.5), b.metal(stroke("M-30 -42Q0 -52 30 -42", 5)), b.jewel(circle(0, -58, 6), SASH)


def boulder(b):
    b.fur("M-62 -12Q0 -24 64 -12L52 10L24 20L4 40L-20 20L-50 10Z", "#9c8ca8", "#54406c", puff=.3, texture="stone")
    b.jewel("M-34 8L-26 34L-18 12ZM22 12L34 30L40 6Z", "#ff9a2a")


def torch(b, lit=True):
    b.fur(taper([(0, 0), (0, 150)], [16, 9]), "#6c4020", texture="wood_up")
    if lit:
        b.draw("flame", 0, -38, .6)
    b.metal("M-20 -6H20L11 14H-11Z", "bronze")


def door(b):
    b.gloss("M-44 54V-14Q-44 -54 0 -56Q44 -54 44 -14V54Z", "#c8242a", puff=.2), b.carve(stroke("M0 -55V54", 3))
    b.metal(both("".join(circle(x, y, 3.6) for x in (16, 32) for y in (-22, -6, 36)) + hoop(13, 15, 8, 3.4)))


def cave_mouth(b):
    b.fur("M-60 50L-50 -14L-22 -50L20 -54L50 -20L62 50Z", "#9c8ca8", "#54406c", puff=.4, texture="stone")
    b.real("M-32 50V0Q-30 -30 0 -32Q30 -30 32 0V50Z", "#a8f0ff", "#1878d8", puff=.1), b.paint("".join(stroke(f"M{x} {-16 + abs(x) / 2}V44", 3) for x in (-20, -7, 7, 20)), "#ffffff")


def god(b):
    doll(b, Fig("face", hair="knot", hair_colour="#f0f0f8", beard="#f0f0f8", skin="#88b8e8", fierce=True, third_eye=True), "#c8a020", "#b01830", "#88b8e8", (70, 80), "sword")


def caves(look, paint):
    """Three vaults, one after the other."""
    def one(seed):
        g = Ground(look, "noon", seed, (1352 + 160, 640))
        paint(g, seed)
        return g.shade(.1, .15).image

    parts = [one(seed) for seed in (1, 2, 3)]
    share = np.linspace(0, 1, 160, dtype=np.float32)[None, :, None]
    return np.hstack([np.hstack([part[:, :160] * share + before[:, 1352:] * (1 - share), part[:, 160:1352]]) for before, part in zip(parts[-1:] + parts, parts)])


def cave_game(album, paint, colours, board, princess):
    look = album.look
    album.first_ground = landscape, (look, "cave", "noon"), dict(colour=colours[0])
    album.add("land", caves, look, paint, density=1, quality=70)
    figures = ["monkeyling", "pig", Fig("face", hair=None, hat="straw", beard="#f0f0f8"), "buffalo"]
    enemies = [god, Fig("dragon", cast="ice"), Fig("princess", robe=princess, sash="#ffd040"), Fig("spider", colour="#1c7c68", mark="#ffd020")]
    quest(album, figures, enemies, lambda b: doll(b, pig, ROBE, SASH, SKIN, (60, 70), rake), rake, RING, (98, 86), "octagon", colours, board)
    album.symbols({"door": tile(door, "gold", "octagon"), "cave": tile(cave_mouth, "teal", "octagon")}, cell=(98, 86))
    rig = hero_rig(pig, ROBE, SASH, SKIN, rake, boulder, asleep=Fig(pig, sleeps=True))
    rig.state("sleep", 3.2, hold("head", "picture", "asleep") + breathe("body", by=2) + wave("head", "angles", 9, .2) + hold("left", "angles", 60) + wave("all", "at", (0, 4)))
    rig.add_to(album)
