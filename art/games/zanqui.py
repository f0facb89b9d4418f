"""Brindor 2 Zanqui: a jade river in its gorge at dusk, with the dragon turtle, three heroes and the monkey king."""
from paths import *
from families.fish.shooter import *
from synth import whoosh
from games.zanqui_figures import JADE, MONKEY_KING, MONSTER_RIG, PRINCE, PRINCESS, RED, TURTLE_RIG, WARRIOR, YELLOW, shell

look = Look(("#2a8a5a", "#123c30"), metal="bronze", ornament="meander", letters="carved", accent="gold")
album = Album("zanqui", look)
VENOM = "#70f020"


def dragon_turtle(b):
    b.draw(shell, 0, -14, 1.12), b.fur(both(taper([(34, 20), (52, 36), (50, 56)], [26, 24, 24])), YELLOW, texture="stone")
    b.real(both("".join(moved(leaf(16, 8), 50 + x, 58, 1, 180 - x * 3) for x in (-8, 0, 8))), "#fff6e0"), b.draw("dragon", 0, 18, .74)


def drill(b, twist=0):
    cone = path("M-19 24H19L0 82Z")
    b.sub(0, -14, .95).draw("top_butterflyfish", colour="#ff8818", stripes="#282838"), b.metal(cone, "silver")
    b.mark(clipped("".join(stroke(f"M-22 {y + twist * 4}L22 {y + 12 + twist * 4}", 3.4) for y in range(8, 80, 12)), cone), "#384058"), b.metal(rect(-22, 19, 44, 9, 4))


def bolt(b):
    b.real(polygon([(14, -60), (-34, 8), (-4, 10), (-16, 60), (36, -12), (6, -14)]), "#ffffff", "#ff50d0", material="gem", bevel=5)


def whirl(b):
    b.real(circle(0, 0, 50), "#4018a0", puff=.2), b.real(around(0, 0, 5, taper([polar(4 + i * 11, i * 38) for i in range(6)], [2, 7, 11, 13, 10, 1])), "#70e8ff", material="gem")


HEROES, MONKEY, MONSTER_FISH = [rig.still() for rig in (PRINCE, WARRIOR, PRINCESS)], MONKEY_KING.still(), MONSTER_RIG.still()
HERO_COLOURS = "#30a0ff", "#ff9020", "#ff60c8"
KOI, GOLDFISH = Fig("top_clownfish", colour="#fff4e8", stripes="#f03818"), Fig("top_butterflyfish", colour="#ff9018", stripes="#fff0c0")
PUFFER = Fig("top_puffer", colour="#8830d8", fins=VENOM)
OWN = {0: animal("minnow", Fig("top_minnow", colour="#ff5060", fins="#ffe8c0"), 46, 66, folder=""), 1: animal("koi", KOI, 60, 76, folder=""),
       2: animal("goldfish", GOLDFISH, 64, 84, folder=""), 13: animal("giant_koi", KOI, 144, 182, folder=""), 14: animal("giant_goldfish", GOLDFISH, 154, 202, folder=""),
       33: animal("poison", PUFFER, 124, 128, 'sway="0.04" pulse="0.08"', ROUND, ""),
       36: animal("drill", drill, 96, 170, 'sway="0.04"', ((0, .45),), "")}
ANIMALS = {**{kind: each for kind, each in enumerate(ORDINARY) if kind not in (18, 19, 20)}, **OWN, 31: SEA["jellyfish_king"], 35: SEA["jellyfish"]}
ANIMALS.update({128 + kind: ANIMALS[kind] for kind in range(13)})
for each in OWN.values():
    add_animal(album, each)
album.file("fish.xml", templates, ANIMALS, {33: "mark_poison", 36: "mark_drill", **{128 + kind: "mark_bomb" for kind in range(13)}}, "one_fish")
for each, density in ((PRINCE, 1.5), (WARRIOR, 1.5), (PRINCESS, 1.5), (MONKEY_KING, 2.25), (TURTLE_RIG, 2.5), (MONSTER_RIG, 1.25)):
    each.add_to(album, density)
for i in range(3):
    album.add(f"drill_{i}", drawn, Fig(drill, twist=i), 96, 170)
for i, zoom in enumerate((.8, 1)):
    album.add(f"poison_up_{i}", drawn, Fig(PUFFER, turn=180, zoom=zoom), 124, 128)


def badge(figure, colour):
    """A ring with six of that figure on it."""
    p = canvas(160)
    for t in range(0, 360, 60):
        fit(p, Fig(figure, turn=t), *polar(60, t), 32, 32)
    return stack(light(160, 160, aura(0, 0, 78, colour, .8) + glowing(hoop(0, 0, 60, 3), colour, 3)), p.render(shadow=0))


def seal(colour, is_inner):
    bars = "".join(rect(-17, -168 + i * 11, 34, 5) if i % 2 else both(rect(3, -168 + i * 11, 14, 5)) for i in range(3))
    points = [polar(120, t * 135) for t in range(8)]
    lines = (stroke("M" + "L".join(f"{x:.0f} {y:.0f}" for x, y in points) + "Z", 3) + hoop(0, 0, 42, 3) + around(0, 0, 8, circle(0, -120, 7)) if is_inner
             else hoop(0, 0, 180, 5) + hoop(0, 0, 130, 3) + around(0, 0, 12, bars))
    return light(384, 384, glowing(lines, colour, 4, lighter(colour, .7)), 1)


def cracks():
    g = np.random.default_rng(6)
    ways = [[(8 + i * 19, t + g.uniform(-30, 30) / (1 + i * .6)) for i in range(9)] for t in range(0, 360, 33)]
    rifts = "".join(polygon([polar(r, t + side * (160 - r) / r * 1.7) for side in (1, -1) for r, t in way[::side]]) for way in ways)
    return light(340, 340, glowing(rifts + star(0, 0, 34, 20, 9), "#ff8010", 4, "#281008"), 1)


def beam(wide):
    return light(160, 320, blurred(rect(-wide, -150, 2 * wide, 340, 0, "#ff30c0"), 12) * 2 + blurred(rect(-wide * .5, -146, wide, 340, 0, "#ffffff"), 4), 1)[::-1]


def slot_frame():
    p = canvas(132)
    return look.trim(look.frame(p, hoop(0, 0, 54, 15), puff=.8), around(0, 0, 8, star(0, -54, 8, 4, 4)), puff=.9)


for name, figure, colour in (("bomb", "bomb", "#ff4010"), ("poison", Fig("gourd", colour="#8830d8"), VENOM), ("drill", Fig(drill, turn=180), "#40c0ff"), ("electric", bolt, "#4080ff")):
    album.add("mark_" + name, badge, Fig(figure), colour)
for i, colour in enumerate(HERO_COLOURS):
    album.figure(f"hero_{i}", HEROES[i], 440, 330)
    for inner in range(2):
        album.add(f"seal_{2 * i + inner}", seal, colour, inner, density=1)
for i, wide in enumerate((5, 14, 44, 34)):
    album.add(f"laser_{i}", beam, wide, density=1)
album.figure("icon_drill", Fig(drill, turn=-130), 96), album.add("cracks", cracks, density=1), album.add("slot_frame", slot_frame)
album.figure("staff", "staff", 70, 640), album.figure("bomb", "bomb", 70, density=3), album.figure("shell", Fig("ball", cast="iron"), 64), album.figure("portal", whirl, 240)
for i, figure in enumerate(("monkey", whirl, flake, bolt)):
    album.figure(f"item_{i + 1}", figure, 96)
for words in ("SUMMON", "FREEZE"):
    named(album, words, None, 54)

PADS, LOTUS, REEDS = (Fig("lily_pad", colour="#58b848"), 46, 22, .86), ("lotus", 70, 7, .86), (Fig("reeds", colour="#90b040"), 190, 16, .98)
for i, (sand, water, rock, props) in enumerate((
        ("#80a868", "#0c7858", "#607860", [REEDS, PADS, LOTUS]),
        ("#a8a060", "#287048", "#887858", [(Fig("bamboo", colour="#a0c040"), 260, 12, 1), PADS, ("cash", 26, 14, .5)]),
        ("#589888", "#086868", "#486868", [(Fig("pillar", cast="jade"), 200, 6), REEDS, (Fig("lotus", colour="#fff0c0"), 70, 9, .86)]),
        ("#507878", "#103858", "#304858", [(Fig("crystals", colour="#60ffc0"), 130, 16), (Fig("mushroom", cast="amethyst"), 60, 12)]),
        ("#907858", "#504830", "#584840", [(Fig("crystals", colour="#ff7030"), 110, 10), ("sword", 110, 5, .7), ("boat", 240, 1, .85), REEDS]),
        ("#78a878", "#107060", "#688878", [(Fig("pagoda", cast="bronze"), 220, 3, .9), ("ingot", 34, 16, .6), PADS, LOTUS]))):
    album.add(f"map_{i}", floor, look, i + 11, sand, water, props, rock, 2, density=1, quality=76)
album.ground("bg_rooms", "peaks", "dusk")

for name, colour, barrels, tip in (("fast", JADE, 1, None), ("machinegun", "#e07010", 2, None), ("howitzer", "#404868", 1, Fig("ball", cast="iron")), ("howitzer_hot", "#c06030", 1, None),
                                   ("targeted", "#8040d8", 1, Fig("gem", colour="#50d0ff")), ("targeted_local", "#8040d8", 1, Fig("gem", colour="#ffc030")),
                                   ("laser", "#e030b0", 2, Fig(bolt)), ("flame", RED, 3, None), ("flame_hot", "#ffb020", 3, None)):
    shrunk = dict(machinegun=.6, howitzer=.85, howitzer_hot=.85, laser=.75).get(name, 1)  # by the fort
    album.add("cannon_" + name, lambda *how: pixels(cannon(*how)), look, colour, barrels, tip, density=1.5 * shrunk)
album.add("mount", mount, look)
album.add("seat_local", seat_panel, look, "#d8a018"), album.add("seat_remote", seat_panel, look, "#1c7050")
album.panel("sheet", 1120, 560)
for seated in range(5):
    album.add(f"table_{seated}", table, look, seated, "monkey")

for name, figure, words, colour in (("bomb", "bomb", "BOMB FISH", "red"), ("electric", Fig("top_jellyfish", turn=180), "LIGHTNING", "blue"), ("poison", PUFFER, "POISON FISH", "green"),
                                    ("drill", Fig(drill, turn=-120), "DRILL FISH", "blue"), ("flame", "flame", "FIRE STORM", "red"), ("laser", bolt, "LASER", "purple"),
                                    ("zanqui", MONKEY, "MONKEY KING", "red"), ("hero_18", HEROES[0], "DRAGON PRINCE", "blue"), ("hero_19", HEROES[1], "WARRIOR", "red"), ("hero_20", HEROES[2], "PRINCESS", "purple")):
    award_sign(album, "sign_" + name, figure, words, colour)
for name, figure, words, colour in (("dragon", "dragon", "GOLD DRAGON", RED), ("dragon_turtle", dragon_turtle, "DRAGON TURTLE", "#2060d8"), ("monster", MONSTER_FISH, "RIVER MONSTER", "#108878"),
                                    ("jellyfish", Fig(SEA["jellyfish_king"].figure, turn=180), "JELLYFISH KING", "#402090"), ("zanqui", MONKEY, "MONKEY KING", JADE)):
    album.add("medal_" + name, medal, look, Fig(figure), colour)
    if name != "zanqui":
        named(album, words, "red")
    if name != "dragon":
        album.figure("boss_" + name, figure, 340, 300)
album.entrance("49_BD2Zanqui", "Brindor 2 Zanqui", dragon_turtle, company=["monkey_king", "carp", "princess", "lotus"])

band = Band("D", "dusk", "pluck", 130)
for i, each in enumerate((band, Band("G", "hill", "flute", 122), Band("A", "dusk", "pan", 126), Band("C", "dusk", "horns", 138), Band("E", "minor", "strings", 142),
                          Band("D", "minor", "bell", 104), Band("F", "hill", "reed", 150), Band("G", "dusk", "pluck", 108))):
    album.sound(f"bgm_{i + 1:02d}", each.song, 16 if i == 0 else 8, stereo=True)
album.sounds(dict(
    sfx_target_click="pick", machine_gun_shoot="shot", howitzer_explosion="crack", laser_shoot="laser", slot_bar_progress="collect", slot_bar_flash="level_up", slot_wheel_stop="reel_stop",
    slot_item_click="button", slot_summon="change", slot_frozen="freeze", slot_laser="wild", zanqui_title="fanfare", zanqui_stick_show="tension", zanqui_stick_atk_1="land",
    zanqui_stick_atk_2="thunder", hero_dragon_catch="win_large", hero_warrior_catch="feature_start", hero_princess_catch="trigger", fish_monster_move="wave", dragon_turtle_enter="fly",
    dragon_turtle_bound="crack", dragon_turtle_move="land", sfx_drill_title="multiply", sfx_drill_bound="reel_stop", sfx_drill_death="blast", sfx_poison_title="reveal",
    sfx_poison_fire="bubbles", sfx_poison_death="feature_end"), band)
for name, words in (("slot_zanqui_voice", "here comes the monkey king"), ("hero_dragon_summon", "the river obeys me"), ("hero_warrior_summon", "stand and fight"), ("hero_princess_summon", "catch me if you can")):
    album.sound(name, band.call, words)
for name, pitch in (("sfx_dragon_turtle_catch", 95), ("fish_monster_catch", 70), ("dragon_turtle_fire", 125)):
    album.sound(name, roar, pitch)
album.sound("howitzer_shoot", lambda: effect(.5, (drum(70, .3), 0, .9), (whoosh(.4, 500, 1800, .3), 0, .4), level=-21))

# The levels. The backend's host has their order and lengths; no bonus fish comes in the last half minute.
DRAGON, DRAGON_TURTLE, MONSTER, KING, POISON, ELECTRIC, DRILL, BOMB = 28, 29, 30, 31, 33, 35, 36, 128
SMALL = {kind: 7 - kind * .38 for kind in range(13)}
OWN_WAYS = {4: (SINE, STEADY), 8: (LINEAR, JELLYFISH), 10: (LINEAR, TURTLE)}


def bonus_fish(level, kinds, begin, end):
    """The poison fish and the drill fish swim straight on by themselves, from the start of a law."""
    for i, kind in enumerate(kinds):
        at, side = begin + (end - begin) * i / len(kinds), (-1) ** i
        if kind in (POISON, DRILL):
            level.law(kind, at, (side * 880, level.chance.randint(-200, 200)), (0, level.chance.randint(-90, 90)))
        else:
            level.crossing(kind, at, .65, 190)


def hero_level(name, hero, big, bombs, is_late=False):
    """A late hero has the field to itself and its guard."""
    level = Level(name, 185 if is_late else 150)
    level.traffic({**SMALL, **dict.fromkeys(big, .85)}, 0, 104 if is_late else 144, laws=OWN_WAYS)
    bonus_fish(level, [BOMB + bombs[0], DRILL, ELECTRIC, POISON, BOMB + bombs[1], DRILL, ELECTRIC, POISON], 9, 100 if is_late else 120)
    level.lasting(DRAGON, 70, [(-1250, 170), (0, 0), (1250, -170)], 26)
    level.group(121 if is_late else 13)
    for i in range(4):
        level.crossing(hero, i * 9, .8, 170, 60)
    if is_late:
        level.rings(0, (0, 1, 2, 3, 1, 0, 4, 2), 6.5)
    return level


def boss_level(name, boss, entries, visitors):
    level = Level(name, 90)
    level.traffic({**SMALL, 16: 1, 21: .5}, every=1.1, laws=OWN_WAYS), bonus_fish(level, visitors, 14, 60)
    for entry in entries:
        level.law(boss, *entry)
    return level


for made in (hero_level("M001", 18, (13, 14, 16, 17, 22), (1, 10)), hero_level("M002", 19, (14, 15, 17, 21, 23), (2, 8), True), hero_level("M003", 20, (13, 15, 16, 22, 23), (5, 12)),
             boss_level("MBKT01", DRAGON_TURTLE, [(10, (-880, 380), (0, -120)), (50, (880, -380), (0, 120))], [BOMB + 6, DRILL, POISON]),
             boss_level("MBKM01", MONSTER, [(10 + i * 26, (side * 900, 0), (0, 0), i % 2) for i, side in enumerate((-1, 1, -1))], [POISON, BOMB + 7, ELECTRIC]),
             boss_level("MBKJ01", KING, [(at, (side * 930, -side * 60), (0, 0), LINEAR, JELLY_KING) for at, side in ((10, 1), (48, -1))], [ELECTRIC] * 5)):
    album.file(f"levels/{made.name}.json", nested_json, made)
