"""Brindor 3: hot vents in the deep, where the lava crocodile breaks out of the rock."""
from games.brindor3_grounds import *
from kings import *
from paths import *
from families.fish.awards import *
from families.fish.shooter import *

look = Look(("#301828", "#ff7020"), metal="iron", ornament="studs", letters="slab", accent="bronze")
album = Album("brindor3", look)
HIDE, LAVA, CRYSTAL, VIOLET, BLOOD = "#8c5c50", "#ff7020", "#60f0ff", "#8040e0", "#c02848"

CROCODILE = crocodile("crocodile", 1.9, HIDE, LAVA)
CRAB = crab("crab", 2, "#c83020", "#ffc030", "iron")
LANTERN = lantern("lantern", 2.3, "#503878", CRYSTAL, "#a0fff0")
VOLCANO = turtle("turtle", 1.7, "#685060", "#3a2a38", LAVA, "iron")
for each in (CROCODILE, CRAB, LANTERN, VOLCANO):
    each.add_to(album, 1.25)
album.figure("tentacle", tentacle, 70, 330)


def hole(b):
    g = np.random.default_rng(4)
    b.fur(blob([polar(56 * g.uniform(.86, 1.08), t) for t in range(0, 360, 24)]), "#80606c", puff=.5, texture="stone"), b.real(blob([polar(38 * g.uniform(.88, 1.1), t) for t in range(0, 360, 30)]), "#140810", "#4a1c10", puff=.1, lift=0)


album.figure("hole", hole, 130, 130)


def kraken(b):
    for x, turn in ((-46, -38), (46, 38), (-24, -14), (24, 14)):
        b.draw(tentacle, x, 6, .46, turn=turn)
    b.draw("octopus", 0, 14, 1.05, colour=BLOOD)


# --- the fish: some have colours of these waters

EMBER = animal("minnow", Fig("top_minnow", colour="#ffb020", fins="#ff5030"), 46, 66, folder="")
CLOWN = animal("clownfish", Fig("top_clownfish", colour="#f03c28", stripes="#ffe8b0"), 60, 76, folder="")
MOTH = animal("butterflyfish", Fig("top_butterflyfish", colour="#a050f0", stripes="#ffe080"), 64, 84, folder="")
carrier = lambda name, colour, what: animal(name + "_crab", Fig("top_crab", colour=colour, carries=Fig(what, turn=180)), 132, 130, CRAWLS, ROUND, "")
winged = lambda name, colour, mane: SEA["dragon"]._replace(picture=name, figure=Fig("top_dragon", colour=colour, mane=mane))
ANIMALS = {**dict(enumerate(ORDINARY[:13])), 0: EMBER, 1: CLOWN, 2: MOTH, 13: grander(CLOWN, "x", 2.4)._replace(picture="giant_clownfish"), 14: grander(MOTH, "x", 2.4)._replace(picture="giant_butterflyfish"),
           15: SEA["giant_puffer"], 16: SEA["golden_clownfish"], 17: SEA["golden_butterflyfish"], 18: SEA["golden_puffer"],
           19: animal("shark", Fig("top_shark", colour="#904038", stripes="#ff9030"), 168, 284, LONG, SLIM, ""), 20: SEA["orca"], 21: SEA["humpback"],
           28: winged("fire_dragon", "#e84818", "#ffc020"), 36: winged("thunder_dragon", "#4868f0", "#e0f0ff"),
           29: carrier("bomb", "#d02820", "bomb"), 30: carrier("laser", "#3078e0", emitter), 31: carrier("drill", "#f0a020", borer), 33: carrier("wheel", VIOLET, fortune), 34: SEA["jellyfish"]}
for each in ANIMALS.values():
    if not each.picture.startswith("fish/"):
        add_animal(album, each)
album.file("fish.xml", templates, ANIMALS)

# --- the grounds

COLUMNS = Fig("crystals", colour="#806070")
for name, make, *how in (("map_0", ground, 3, "#584a6c", LAVA, [(vent, 150, 9, .9), (COLUMNS, 120, 8)]),
                         ("arena", disc, 5, "#66587a", LAVA, .12), ("arena_boss", lambda *a: disc(*a, boss=True), 5, "#6c4450", LAVA, .75),
                         ("map_1", crater, 8, "#665070", LAVA, [(vent, 130, 7, .92), ("anchor", 150, 2, .85), (COLUMNS, 100, 9)]), ("lid", lid, 9, "#8a6c78", LAVA),
                         ("map_2", lambda *a: ground(*a, scrolls=True), 12, "#4c4478", "#b050f0", [(Fig("crystals", colour=CRYSTAL), 150, 14, .88), (Fig("crystals", colour="#d070ff"), 90, 12, .8)]),
                         ("lair", lambda *a: ground(*a, middle_heat=.55), 15, "#5c3838", "#ff5010", [("chest", 90, 3, .85), (vent, 130, 8, .9)]),
                         ("slab_left", lambda *a: slab(*a, -1), 17, "#785e60", LAVA), ("slab_right", lambda *a: slab(*a, 1), 18, "#785e60", LAVA)):
    album.add(name, make, look, *how, density=1, quality=78)


def idol(b, eyes=False):
    """The head that circles over the arena. Its eyes are a picture of their own, which glows up."""
    if eyes:
        b.real(both(moved(ellipse(0, 0, 12, 6), 20, -6, 1, 16)), LAVA, "#fff0a0", material="light")
        return
    b.fur(even((0, -54), (34, -44), (46, -8), (34, 34), (16, 54), (0, 56)), "#6a5868", texture="stone", puff=.6), b.carve(both(moved(ellipse(0, 0, 16, 9), 20, -6, 1, 16)), 1)
    b.carve(stroke("M-22 30Q0 20 22 30M-14 36V28M0 34V25M14 36V28", 3.4), 1), b.metal(path("M-40 -34L-30 -62L-14 -48L0 -70L14 -48L30 -62L40 -34Q0 -48 -40 -34Z"), "iron")


album.figure("idol", idol, 130, 150), album.figure("idol_eyes", Fig(idol, eyes=True), 74, 34)

def torpedo(b):
    b.metal(both(path("M8 34L26 52V30L12 14Z")), "iron"), b.gloss(even((0, -52), (17, -26), (17, 22), (11, 40), (0, 42)), "#d03820"), b.metal(rect(-17, -12, 34, 8, 3)), b.jewel(circle(0, -26, 7), LAVA)


# --- cannons, seats and boards

for name, colour, barrels, tip in (("fast", "#d03820", 1, None), ("machinegun", "#d03820", 2, None), ("targeted", VIOLET, 1, Fig("gem", colour=CRYSTAL)),
                                   ("targeted_local", VIOLET, 1, Fig("gem", colour="#ffc030")), ("flame", "#a01810", 3, None), ("flame_hot", "#ffb020", 3, None),
                                   ("laser", "#3078e0", 1, Fig("gem", colour=CRYSTAL)), ("drill", "#f0a020", 1, Fig(borer))):
    album.add("cannon_" + name, cannon, look, colour, barrels, tip)
album.add("mount", mount, look)
album.add("seat_local", seat_panel, look, "#d85818"), album.add("seat_remote", seat_panel, look, "#604070")
album.panel("sheet", 1120, 560), album.panel("sign", 460, 420, "#801c10"), album.word("logo", "BRINDOR 3", 130, "red", arch=12)
seen = lambda rig, *parts: Fig(lambda b: [rig.parts[part].looks[""](b) for part in parts])
MAW = seen(CROCODILE, "jaw", "head")
KINGS = dict(taco=(kraken, "KRAKEN", "#402060"), crab=(CRAB.still(), "IRON CRAB", "#1c4c80"), crystal=(LANTERN.still(), "CRYSTAL LANTERN", "#302050"),
             crocodile=(MAW, "LAVA CROCODILE", "#602818"), turtle=(seen(VOLCANO, "fore_left", "fore_right", "hind_left", "hind_right", "head", "shell"), "VOLCANO TURTLE", "#186858"), dragon=(Fig("dragon", cast="ruby"), "FIRE DRAGON", "#801830"))
for name, (figure, words, colour) in KINGS.items():
    album.add("medal_" + name, medal, look, Fig(figure), colour)
    named(album, words, "red"), album.figure("boss_" + name, figure, 340, 300)
album.add("medal_thunder", medal, look, Fig("dragon", cast="ice"), "#203c88")

# --- bonus weapons, and the jackpot event


for name, colour, sign, words in (("taco", "#e04070", kraken, "KRAKEN'S GRIP"), ("crab", "#e05020", CRAB.still(), "IRON CLAWS"), ("crystal", "#30d8e8", Fig("crystals", colour="#ffffff"), "CRYSTAL BURST"), ("crocodile", "#e08020", MAW, "LAVA BITE"),
                                  ("turtle", None, None, "ERUPTION"), ("dragon", "#ff3010", Fig("dragon", cast="gold"), "DRAGON FIRE"), ("thunder", "#5890ff", bolt, "DRAGON STORM")):
    named(album, words, "purple")
    if colour:
        album.figure("orb_" + name, Fig(orb, colour=colour, sign=Fig(sign)), 130)
for state in (False, True):
    album.figure("chest_open" if state else "chest_closed", Fig("chest", open=state), 150, 132)
album.word("word_jackpot", "JACKPOT EVENT", 84, "red", arch=14)
for name, words, figure in (("bomb", "BOMB", "bomb"), ("laser", "LASER", emitter), ("drill", "DRILL", borer), ("electric", "LIGHTNING", Fig("top_jellyfish")), ("wheel", "LUCKY WHEEL", fortune)):
    award_sign(album, "sign_" + name, figure, words, "red", (230, 176))
for name, figure, *size in (("bomb", "bomb", 92, 92), ("emitter", emitter, 84, 104), ("borer", borer, 84, 104), ("torpedo", torpedo, 40, 72), ("splinter", Fig("gem", colour=CRYSTAL), 44, 44),
                            *((name, Fig(ring, inner=inner, outer=outer, count=count, colours=colours), size, size) for (name, inner, outer, count, size), colours in zip(RINGS, (("#802018", "#e86020"), ("#402878", "#9048d0"), ("#18485c", "#20a0b0", "#e0a020"))))):
    album.figure(name, figure, *size)
album.word("word_fire_storm", "FIRE STORM", 110, "red", arch=14), album.word("item_odds", "+1 x", 44, "red"), album.word("item_time", "+1 s", 44, "green")
album.first_ground = ground, (look, 3, "#705064", LAVA, [(vent, 150, 9, .9)]), dict(size=(1440, 640))
album.entrance("54_Brindor3", "Brindor 3", MAW, company=[kraken, "puffer", "clownfish", "crab"])

# --- sounds

band = Band("E", "minor", "horns", 126)
for i, each in enumerate((band, Band("C", "dusk", "reed", 118), Band("A", "minor", "bell", 104), Band("D", "dusk", "strings", 132), Band("E", "minor", "horns", 152), Band("G", "minor", "horns", 140),
                          Band("B", "dusk", "horns", 148), Band("C", "isle", "bell", 120))):
    album.sound(f"bgm_{i + 1:02d}", each.song, 16 if i == 0 else 8, stereo=True)
album.sounds(dict(se_scene_switch="wave", se_crocodile_bg_open="spinning", se_crocodile_bite="crack", se_drgn_turtle_in="fly", se_drgn_turtle_bound="land", se_drgn_turtle_walk="blast",
                  se_coin_small="collect", se_coin_middle="win_medium", se_coin_big="win_large", se_coin_king="jackpot", se_whale_win="win_big", se_result_small="win_small", se_result_middle="win_medium", se_result_big="win_large", se_result_mega="fanfare",
                  se_bomb_prepare="hurry", se_bomb_explo="blast", se_jellyfish_atk="laser", se_jellyfish_be_heart="thunder", se_drill_add_gun="fly", se_drill_ready="spinning", se_drill_shoot="spin", se_drill_bound="step",
                  se_drill_uncon="tension", se_drill_elplo="blast", se_drill_catch="catch", se_laser_title="reveal", se_laser_fuel="count", se_laser_shoot="laser", se_wheel_tip="pick", se_wheel_roll="spinning",
                  se_wheel_roll_stop="stop", se_wheel_pointer="level_up", se_wheel_score="win_medium", se_wheel_ingots="fanfare", se_fire_title="trigger", se_fire_add_gun="change", se_fire_shoot="shot", se_fire_add_item="multiply",
                  se_fire_get_item="collect", se_fire_result="win_large", se_fire_cd="tick", se_fire_time_up="gong", **{f"se_powerup_hit_count_{i + 1}": f"scatter_{i + 1}" for i in range(5)}, se_drill_fly="fly", se_drill_hit="crack", se_powerup_hit_thunder="crack", se_powerup_explo="blast",
                  se_thndr_drgn_expl="thunder", se_thndr_drgn_expl_end="firework", se_crocodile_atk="wave"), band)
album.sound("se_fire_word", band.call, "fire storm")
album.sounds(dict(se_event_open="reveal", se_event_energy="collect", se_event_small="win_small", se_event_big="win_large", se_event_mega="fanfare"), band)
for name, pitch in (("lantern_bark", 140), ("crab_bark", 190), ("crocodile_bark", 75), ("taco_bark", 95), ("dragon_bark", 110), ("drgn_turtle_fire", 125), ("whale_bark", 230)):
    album.sound("se_" + name, roar, pitch)

# --- the levels. The backend's host has their order and lengths, and sends the kings and more fish along the paths of the AI_ and GA_ files.

CRAB_KING, CRYSTAL_KING, WHEEL = 24, 25, 33
SMALL = {0: 7, 1: 6, 2: 5, 3: 5, 4: 4, 5: 4, 6: 4, 7: 4, 8: 4, 9: 3, 10: 3, 11: 3, 12: 2.5}
OWN_WAYS = {4: (SINE, STEADY), 10: (LINEAR, TURTLE)}


def plain_level(name, big, bonuses, show):
    level = Level(name, 180)
    for begin, end in ((0, 84), (104, 174)):
        level.traffic({**SMALL, **dict.fromkeys(big, .85)}, begin, end, laws=OWN_WAYS, teams=False)
    level.visitors(bonuses, 9, 126)
    level.group(88), show(level)
    return level


def king_level(name, big, bonuses):
    """Its king comes by itself."""
    level = Level(name, 120)
    level.traffic({**SMALL, **dict.fromkeys(big, .6)}, every=1.1, laws=OWN_WAYS, teams=False), level.visitors(bonuses, 8, 62)
    return level


def ways(name, kind, seconds, *all_nodes):
    """Paths called 01, 02 ... and, mirrored, 01x, 02x ..."""
    level = Level(name, 0)
    for i, nodes in enumerate(all_nodes):
        for mark, side in (("", 1), ("x", -1)):
            level.lasting(kind, 0, [(side * x, y) for x, y in nodes], seconds)
            level.groups[-1]["lines"][-1]["Name"] = f"{i + 1:02d}{mark}"
    return level


def schools(name, *rows):
    """Groups called 01, 02 ...: files of one small kind, side by side."""
    level = Level(name, 0)
    for i, (kind, count) in enumerate(rows):
        level.group()
        level.groups[-1]["Name"] = f"{i + 1:02d}"
        way = level.way(150)
        for gap in (-40, 0, 40):
            level.line(kind, abs(gap) / 80, [(x, y + gap) for x, y in way], 1, count=count, apart=.8)
    return level


CARRIERS = [29, 31, 30, WHEEL, 34]
for made in (plain_level("M001", (13, 14, 16, 19, 21), CARRIERS * 2, lambda l: l.parade(0, 1, (19, 21, 20, 19))),
             plain_level("M002", (14, 15, 17, 20), CARRIERS * 2, lambda l: [l.parade(at, at // 8, (13, 14, 15), 1 - at // 4) for at in (0, 8)]),
             plain_level("M003", (13, 15, 18, 19, 21), CARRIERS * 2, lambda l: l.parade(0, 2, (16, 17, 18, 21), -1)),
             plain_level("M004", (13, 14, 15, 20, 21), CARRIERS * 2, lambda l: l.parade(0, 3, (20, 19, 20, 19))),
             *(king_level(f"MB{i:02d}", (13 + i % 3, 16 + i % 3), CARRIERS[i % 5:] + CARRIERS[:i % 5]) for i in range(6)),
             ways("AI_24_24", CRAB_KING, 26, [(-1000, 170), (-300, 60), (250, 190), (1000, 60)], [(-1000, -60), (-240, -190), (300, -40), (1000, -150)], [(-1000, 40), (0, -40), (1000, 40)]),
             ways("AI_25_25", CRYSTAL_KING, 40, [(-1050, 0), (-400, 170), (200, -120), (1050, 60)], [(0, 780), (-160, 200), (180, -160), (0, -780)], [(-1050, -200), (0, 0), (1050, 200)],
                  [(-1050, 120), (-300, -140), (260, -60), (60, 160), (-260, 60), (1050, -120)]),
             ways("AI_33_33", WHEEL, 22, [(-900, 100), (0, -60), (900, 100)], [(-900, -140), (-200, 120), (900, -60)], [(-300, 520), (-60, 0), (300, -520)]),
             ways("AI_DEALS", 10, 30, [(-200, 40), (560, -60)]), schools("GA_SCHOOLS", (1, 6), (2, 6), (3, 5), (0, 9))):
    album.file(f"levels/{made.name}.json", nested_json, made)
