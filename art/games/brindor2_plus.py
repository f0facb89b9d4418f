"""Brindor 2 Plus: a bright sea under the ice, where the lobster general holds court."""
from paths import *
from families.fish.shooter import *

look = Look(("#6ab8dc", "#12306a"), metal="steel", ornament="studs", letters="slab", accent="gold")
album = Album("brindor2_plus", look)
RED, STEEL = "#e03020", "#b8c8e0"


def general_above(b):
    b.draw("top_lobster", colour=RED)
    for y, w in ((-35, 9), (-26, 10.5), (-17, 12)):
        b.metal(ellipse(0, y, w, 4.4), "silver", tone=STEEL)
    b.real(even((0, -12), (11, -9), (14, 4), (11, 17), (0, 20)), "#1c3c98"), b.metal(star(0, 2, 7, 3))
    b.metal(both(ellipse(19, 17, 8, 6) + "".join(stroke(f"M{14 + i * 3.4} 13v-6", 1.8) for i in range(4)) + moved(rect(-7, -2.6, 14, 5.2, 2), 29, 28, 1, -12)))
    b.metal(both("".join(moved(path("M-2.4 0L0 -7L2.4 0Z"), x, y, 1, 90) for x, y in ((39, 36), (42, 44), (41, 52)))), "silver")
    b.real("M-17 21Q0 6 17 21Q0 26 -17 21Z", "#141c48"), b.metal(stroke("M-16 21Q0 25 16 21", 1.6) + circle(0, 18, 2.4))
    b.real(both(taper([(1, 35), (7, 38), (13, 35)], [3.4, 3, .6])), "#ffffff")


def general(b):
    b.fur(both(stroke("M10 -40Q34 -78 58 -66", 2.4) + stroke("M20 40L42 48L46 60M18 50L32 60", 5)), darker(RED, .15), line=.4)
    b.gloss(both(taper([(24, 18), (50, 22), (56, 4)], [13, 12, 13]) + path("M46 6Q26 -26 48 -48Q47 -28 56 -20Q64 -28 64 -44Q90 -10 62 12Z")), RED, puff=.75)
    b.metal(both(moved(rect(-11, -4, 22, 8, 3), 55, 9, 1, 14)))
    b.real(even((0, 4), (26, 10), (30, 36), (20, 60), (0, 66)), "#1c3c98", material="soft"), b.real(stroke("M-22 16L18 54", 8), "#f0f4ff", material="soft")
    b.metal(both(ellipse(29, 13, 13, 6) + "".join(stroke(f"M{22 + i * 5} 16v9", 2.6) for i in range(4))) + star(12, 30, 9, 4) + circle(-8, 46, 3) + circle(-4, 57, 3))
    b.gloss(even((0, -44), (22, -36), (28, -12), (20, 10), (0, 17)), RED, puff=.7), b.eye(12, -20, 9, "#3090e0", slant=-14, pupil=.66), b.smile(2, 18)
    b.real(both(taper([(1, -4), (13, 0), (26, -3), (30, -11)], [7, 8, 5, 1])), "#ffffff", material="soft")
    b.real("".join(moved(leaf(26, 11), 0, -54, 1, t) for t in (-30, 30, 0)), "#ffffff", material="soft")
    b.real("M-46 -32Q-28 -40 -20 -54Q0 -70 20 -54Q28 -40 46 -32Q0 -40 -46 -32Z", "#141c48"), b.metal(stroke("M-44 -32Q0 -41 44 -32", 3.4) + star(0, -49, 8, 3.6))


def torpedo(b):
    """Its nose is at the top."""
    b.gloss(both("M8 26L28 48V62L8 52Z"), "#f0b010"), b.metal(even((0, -62), (13, -48), (18, -20), (16, 28), (8, 56), (0, 58)), "silver", tone=STEEL)
    b.real("M-15 -38Q-12 -58 0 -63Q12 -58 15 -38Z", RED), b.real(rect(-18, 4, 36, 8, 2), RED), b.jewel(circle(0, -16, 7), "#40d0ff")


def launcher(b):
    b.draw("top_crab", colour="#30a878", turn=180), b.metal(both(rect(14, -34, 8, 62, 3)), "iron")


def floe(b, seed=1):
    g = np.random.default_rng(seed)
    corners = [polar(g.uniform(42, 60), i * 40 + g.uniform(-12, 12)) for i in range(9)]
    b.real(polygon(corners), "#78c8f0", material="gem", bevel=4, line=.2), b.real(moved(polygon(corners), -1, -2, .88), "#ffffff", "#d8ecff", material="soft", bevel=3, line=.1, texture="cloudy")
    b.carve(stroke("M-30 -8L-10 -2L2 -16M-10 -2L-4 18L12 24", .7), .7)


TIGER = Fig("top_shark", colour="#f89018", stripes="#281410")
ANIMALS = {**dict(enumerate(ORDINARY)), **{128 + kind: a for kind, a in enumerate(ORDINARY[:13])},
           29: animal("lobster_general", general_above, 290, 420, CRAWLS, ((0, .22), (-.24, .16), (.3, .3)), ""), 30: animal("tiger_shark", TIGER, 270, 460, LONG, SLIM, ""),
           31: SEA["jellyfish_king"], 33: SEA["bomb_crab"], 34: animal("torpedo_crab", Fig("top_crab", colour="#30a878", carries=Fig(torpedo, turn=180)), 124, 126, CRAWLS, ROUND, ""),
           35: SEA["jellyfish"]}
for kind in (29, 30, 34):
    add_animal(album, ANIMALS[kind])
album.file("fish.xml", templates, {kind: a for kind, a in ANIMALS.items() if kind != 30}, {kind: "fish/frost" for kind in ANIMALS if kind >= 128})

ICE, STARS, SHELLS = Fig("crystals", colour="#a8e4fa"), ("starfish", 34, 6, .5), (Fig("shell", pearl=False), 30, 6, .45)
for i, (sand, water, rock, props) in enumerate((
        ("#98cce8", "#1080d8", "#88b0d0", [(ICE, 120, 12), STARS, SHELLS]),
        ("#80c8c0", "#0878b0", "#587890", [(Fig("coral", colour="#ff80a8"), 130, 12), ("kelp", 190, 10), STARS]),
        ("#7880b8", "#203090", "#404880", [(Fig("crystals", colour="#c080ff"), 130, 16), (Fig("coral", colour="#40f0d0"), 100, 8)]),
        ("#88b8d0", "#0860c0", "#708098", [("anchor", 170, 2, .7), ("chest", 100, 2, .75), ("boat", 240, 1, .85), ("coin", 24, 22, .55), SHELLS]),
        ("#90b0e8", "#2050c8", "#8898c0", [(Fig("pillar", colour="#d8e8f8"), 220, 9), (ICE, 90, 8), STARS]),
        ("#a0e0f0", "#0898d0", "#b8e0f0", [(Fig(floe, seed=3), 190, 14, .92), (Fig("coral", colour="#ffb040"), 100, 8), SHELLS]))):
    album.add(f"map_{i}", floor, look, i + 1, sand, water, props, rock, density=1, quality=78)
for i in range(2):
    album.figure(f"floe_{i}", Fig(floe, seed=i + 5), 260, density=1)
album.ground("bg_rooms", "ice", "noon")

for name, colour, barrels, tip in (("common", "#30a050", 1, None), ("fast", "#2060d8", 2, None), ("targeted", "#8040d8", 1, Fig("gem", colour="#50d0ff")),
                                   ("targeted_local", "#8040d8", 1, Fig("gem", colour="#ffc030")), ("flame", RED, 3, None), ("flame_hot", "#ffb020", 3, None)):
    album.add("cannon_" + name, cannon, look, colour, barrels, tip)
album.add("mount", mount, look)
album.add("seat_local", seat_panel, look, "#e08818"), album.add("seat_remote", seat_panel, look, "#2858b0")
album.panel("sheet", 1120, 560)
album.figure("torpedo", torpedo, 70, 140, density=3), album.figure("launcher", launcher, 150, 130)
for seated in range(5):
    album.add(f"table_{seated}", table, look, seated, "penguin")

for name, figure, words, colour in (("bomb", "bomb", "CHAIN BOMB", "red"), ("electric", Fig("top_jellyfish", turn=180), "LIGHTNING", "blue"), ("frozen", flake, "FROZEN SEA", "blue"),
                                    ("torpido", Fig(torpedo, turn=40), "TORPEDO", "green"), ("flame", "flame", "FIRE STORM", "red")):
    award_sign(album, "sign_" + name, figure, words, colour)
for name, figure, words, colour in (("dragon", "dragon", "GOLD DRAGON", RED), ("lobster", general, "LOBSTER GENERAL", "#2060d8"), ("tigershark", Fig("shark", colour="#f89018"), "TIGER SHARK", "#108878"),
                                    ("jellyfish", Fig(SEA["jellyfish_king"].figure, turn=180), "JELLYFISH KING", "#402090")):
    album.add("medal_" + name, medal, look, Fig(figure), colour)
    named(album, words, "red")
    if name != "dragon":
        album.figure("boss_" + name, figure, 340, 300)


def frosted(figure):
    return stack(light(96, 96, aura(0, 0, 48, "#30b0ff", 1)), portrait(Fig(flake), 96).render(outline=0, shadow=0) * (1, 1, 1, .7), portrait(Fig(figure, turn=70), 96).render())


for kind, a in enumerate(ORDINARY[:13]):
    album.add(f"frozen_{kind}", frosted, a.figure)
album.entrance("38_Brindor2Plus", "Brindor 2 Plus", general, company=["shark", "puffer", "clownfish", "jellyfish"])
for room, hero, colour in (("Rookie", "clownfish", "#30b068"), ("Normal", Fig("shark", colour="#f89018"), "#2060d8"), ("Club", "dragon", "#7030c0")):
    album.entrance("38_Brindor2Plus_" + room, "Brindor 2 Plus " + room, hero, [general, "puffer"], colour)
for i, (key, scale, lead, bpm) in enumerate((("E", "hill", "keys", 114), ("G", "hill", "bell", 108), ("D", "minor", "bell", 96), ("A", "major", "keys", 120), ("C", "dusk", "strings", 126), ("F", "isle", "marimba", 114))):
    album.sound(f"bgm_{i + 1:02d}", Band(key, scale, lead, bpm).song, 16 if i < 2 else 8, stereo=True)

# The levels. The backend's host has their order and lengths; no bonus fish comes in the last half minute.
DRAGON, GENERAL, TIGER_SHARK, KING, BOMB, TORPEDO, ELECTRIC, FROZEN = 28, 29, 30, 31, 33, 34, 35, 128
SMALL = {0: 7, 1: 6, 2: 5, 3: 5, 4: 4, 5: 4, 6: 4, 7: 4, 8: 4, 9: 3, 10: 3, 11: 3, 12: 2.5}
OWN_WAYS = {8: (LINEAR, JELLYFISH), 10: (LINEAR, TURTLE)}


def plain_level(name, big, frozen, tide):
    level = Level(name, 180)
    for begin, end in ((0, 84), (104, 174)):
        level.traffic({**SMALL, **dict.fromkeys(big, .85)}, begin, end, laws=OWN_WAYS)
    level.visitors([FROZEN + frozen[0], BOMB, ELECTRIC, FROZEN + frozen[1], TORPEDO, FROZEN + frozen[2], ELECTRIC, BOMB, TORPEDO, FROZEN + frozen[3]], 9, 140)
    level.group(88), tide(level), level.group()
    for at, side in ((45, 1), (135, -1)):
        level.lasting(DRAGON, at, [(-side * 1250, -side * 170), (0, 0), (side * 1250, side * 170)], 26)
    return level


def boss_level(name, entries):
    level = Level(name, 100)
    level.traffic({**SMALL, 16: 1, 18: .5}, every=1.1, laws=OWN_WAYS)
    entries(level)
    return level


def generals(level):
    level.visitors([BOMB, FROZEN + 6, TORPEDO], 16, 64)
    for at, side in ((10, 1), (52, -1)):
        level.law(GENERAL, at, (side * 930, side * 90), (0, 0), LINEAR, LOBSTER_KING)


def tigers(level):
    level.visitors([TORPEDO, FROZEN + 7, ELECTRIC], 16, 64)
    for at, side in ((12, 1), (41, -1), (70, 1)):
        level.lasting(TIGER_SHARK, at, [(side * 420, -120), (side * 100, 110), (-side * 300, 120), (-side * 400, -60), (-side * 120, -140), (side * 200, 0)], 24, 40)


def jellies(level):
    for at, side in ((10, 1), (52, -1)):
        level.law(KING, at, (side * 930, -side * 60), (0, 0), LINEAR, JELLY_KING)
    for i in range(8):
        level.law(ELECTRIC, 4 + i * 8, ((i * 370) % 900 - 450, (i * 230) % 400 - 200), (0, 0), WAITING, JELLYFISH)


for made in (plain_level("M001", (13, 14, 16, 17, 18, 22), (1, 0, 3, 10), lambda l: l.rings(0, (0, 1, 2, 3), 4)),
             plain_level("M002", (14, 15, 17, 19, 21, 23), (2, 4, 8, 12), lambda l: l.parade(-4, 1, (16, 22, 17, 21))),
             plain_level("M003", (13, 15, 16, 20, 22, 23), (0, 5, 9, 11), lambda l: (l.rings(0, (0, 2), 7, (-320, 0)), l.rings(3, (1, 4), 7, (320, 0)))),
             boss_level("MBKL01", generals), boss_level("MBKT01", tigers), boss_level("MBKJ01", jellies)):
    album.file(f"levels/{made.name}.json", nested_json, made)
