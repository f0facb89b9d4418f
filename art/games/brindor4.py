"""Brindor 4: the sunken palace at night, where the mermaid doll lives."""
from games.brindor4_awards import *
from games.brindor4_eggs import add_eggs
from games.brindor4_events import add_events
from games.brindor4_figures import *
from games.brindor4_grounds import *
from games.brindor4_jackpots import add_jackpots
from games.brindor4_season import add_season
from kings import *
from paths import *
from families.fish.shooter import *

VIOLET, TEAL, ROSE, MOON = "#6a3ac8", "#50f0d0", "#ff70b0", "#fff0b0"
look = Look((VIOLET, TEAL), metal="pearl", ornament="waves", letters="round", accent="rose")
album = Album("brindor4", look)

CROCODILE = crocodile("crocodile", 1.9, "#3c8c88", "#a0ffb0")
CRAB = crab("crab", 2, "#d04890", TEAL, "pearl")
for side in ("left", "right"):
    CRAB.state("lose_" + side, 1, [move for part in ("arm_", "claw_", "pincer_") for move in keys(part + side, "alpha", (0, 1), (1, 0))], loops=False)
LANTERN = lantern("lantern", 2.3, "#5a3cb0", "#ff90d0", MOON)
TURTLE = turtle("turtle", 1.7, "#6cb0d8", "#8a48c8", "#ff9040", "pearl")
for each in (CROCODILE, CRAB, LANTERN, TURTLE):
    each.add_to(album, 1.25)
album.figure("tentacle", Fig(tentacle, colour="#8040d0", suckers="#ffb0e0"), 70, 330)


def hole(b):
    g = np.random.default_rng(4)
    b.fur(blob([polar(56 * g.uniform(.86, 1.08), t) for t in range(0, 360, 24)]), "#9880d0", puff=.5, texture="stone"), b.real(blob([polar(38 * g.uniform(.88, 1.1), t) for t in range(0, 360, 30)]), "#100828", "#28106c", puff=.1, lift=0)


album.figure("hole", hole, 130, 130), album.figure("flame", "flame", 84, 100)

# --- the fish: some have colours of these waters

winged = lambda name, colour, mane: SEA["dragon"]._replace(picture=name, figure=Fig("top_dragon", colour=colour, mane=mane))

LAMPFISH = animal("minnow", Fig("top_minnow", colour="#c0a0ff", fins=TEAL), 46, 66, folder="")
CLOWN = animal("clownfish", Fig("top_clownfish", colour="#ff70a8", stripes="#fff4e0"), 60, 76, folder="")
MOTH = animal("butterflyfish", Fig("top_butterflyfish", colour="#50e0d8", stripes="#5a28b0"), 64, 84, folder="")
ANIMALS = {**dict(enumerate(ORDINARY[:13])), 0: LAMPFISH, 1: CLOWN, 2: MOTH, 13: grander(CLOWN, "x", 2.4)._replace(picture="giant_clownfish"), 14: grander(MOTH, "x", 2.4)._replace(picture="giant_butterflyfish"),
           15: SEA["giant_puffer"], 16: SEA["golden_clownfish"], 17: SEA["golden_butterflyfish"], 18: SEA["golden_puffer"],
           19: animal("shark", Fig("top_shark", colour="#7050b8", stripes=TEAL), 168, 284, LONG, SLIM, ""), 20: SEA["orca"], 21: SEA["humpback"], **CARRIERS, 35: SEA["jellyfish"],
           28: winged("fire_dragon", "#f05030", "#ffd040"), 36: winged("thunder_dragon", "#5070f0", "#e8f4ff"), 44: winged("red_dragon", "#c01838", "#ffb030"),
           22: animal("mermaid", Fig(mermaid, turn=180), 220, 420, 'sway="0.05" waves="0.9" joints="12"', ((.33, .24), (.1, .18), (-.12, .16), (-.32, .14)), ""),
           29: animal("phoenix", phoenix_above, 420, 330, 'flap="0.34" sway="0.02"', ((.2, .13), (-.05, .17), (-.3, .1)), "")}
for each in ANIMALS.values():
    if not each.picture.startswith("fish/"):
        add_animal(album, each)
album.file("fish.xml", templates, ANIMALS)
add_season(album), add_events(album, look, Band("C", "isle", "bell", 126))

# --- the grounds

PILLARS, LAMPS, WEED = (pillar, 150, 8), (lamp, 86, 7, .84), (weed, 130, 10, .92)
for name, make, *how in (("map_0", ground, 3, squares, 96, "#8a74c8", TEAL, [WEED, PILLARS, LAMPS]), ("arena", court, 5, "#a890e0", TEAL), ("arena_boss", lambda *a: court(*a, boss=True), 5, "#7058b0", TEAL),
                         ("map_1", well, 8, scallops, 110, "#7888d0", "#60c8ff", [WEED, LAMPS]), ("lid", shell, "#f0b8d8", TEAL),
                         ("map_2", lambda *a: ground(*a, scrolls=True), 12, squares, 134, "#58689c", "#80a0ff", [(weed, 170, 16, .84), ("chest", 90, 2, .85), WEED]),
                         ("lair", lambda *a: ground(*a, air="#0c2c30", glow="#60ffc0"), 15, scallops, 90, "#5c9880", "#70ffb0", [(weed, 160, 14, .86), PILLARS]),
                         ("gate_left", lambda *a: gate(*a, -1), 17, "#8a70c0", TEAL), ("gate_right", lambda *a: gate(*a, 1), 18, "#8a70c0", TEAL),
                         ("map_4", lambda *a: ground(*a, glow="#ff90c0"), 21, rays, 74, "#a86a9c", "#ffb060", [PILLARS, WEED]),
                         ("map_5", lambda *a: ground(*a, air="#280828", glow="#ff7090"), 24, squares, 84, "#a04868", "#ffb050", [PILLARS, (Fig(lamp, light="#ffb040"), 90, 7, .84)])):
    album.add(name, make, look, *how, density=1, quality=78)

# --- cannons, seats and boards

BOLT = Fig(lambda b: b.metal(path("M8 -62L-34 10H-6L-14 62L34 -16H4L22 -62Z")))
album.add("cannon_fast", cannon, look, "#e85898", 1, None)
for name, colour, tip in (("targeted", "#48b0e8", BOLT), ("targeted_local", "#e8a830", BOLT), ("focused", "#9050e0", Fig(lambda b: [b.metal(hoop(0, 0, 46, 12)), b.jewel(circle(0, 0, 24), "#ff5090")]))):
    album.add("cannon_" + name, cannon, look, colour, 1, tip)
album.figure("skill_lightning", BOLT, 44, 54)
album.add("mount", mount, look)
album.add("seat_local", seat_panel, look, "#d84890"), album.add("seat_remote", seat_panel, look, "#4a3a98")
album.add("ocean", ocean, look, 31, density=1, quality=78)
album.first_ground = ground, (look, 3, squares, 96, "#8a74c8", TEAL, [WEED, LAMPS]), dict(size=(1440, 640))
album.entrance("74_Brindor4_new", "Brindor 4", Fig(mermaid, throned=True), company=[Fig(phoenix_above, turn=180), "octopus", "clownfish", "puffer"])
album.panel("sheet", 1120, 560), album.word("logo", "BRINDOR 4", 130, "purple", arch=12)


def kraken(b):
    for x, y, turn in ((-46, 6, -38), (46, 6, 38), (-24, 6, -14), (24, 6, 14)):
        b.draw(Fig(tentacle, colour="#8040d0", suckers="#ffb0e0"), x, y, .46, turn=turn)
    b.draw("octopus", 0, 14, 1.05, colour="#9050e0")


seen = lambda rig, *parts: Fig(lambda b: [rig.parts[part].looks[""](b) for part in parts])
MAW = seen(CROCODILE, "jaw", "head")


def warning(look, figure):
    """The sign of the king that comes, without its words."""
    p = canvas(470, 420)
    look.frame(p, rect(-200, -120, 400, 300, 44), bevel=9), Pen(p).real(rect(-184, -104, 368, 268, 32), "#a82868", "#3a1048", material="soft", bevel=3)
    return fit(p, figure, 0, 12, 300, 210)


album.word("word_warning", "WARNING", 62, "red")
for name, figure in (("taco", kraken), ("crab", CRAB.still()), ("crystal", LANTERN.still()), ("crocodile", MAW), ("phoenix", Fig(phoenix_above, turn=180)), ("dragon", Fig("dragon", cast="ruby"))):
    album.add("warning_" + name, warning, look, Fig(figure))
for name, figure in (("taco", kraken), ("crab", CRAB.still()), ("crystal", LANTERN.still()), ("crocodile", MAW), ("turtle", TURTLE.still())):
    album.figure("icon_" + name, figure, 96, 96)

# --- the levels. The backend's host has their order and lengths, and sends the kings along the paths of the AI_ files.

SMALL = {0: 7, 1: 6, 2: 5, 3: 5, 4: 4, 5: 4, 6: 4, 7: 4, 8: 4, 9: 3, 10: 3, 11: 3, 12: 2.5}
BONUSES = [*CARRIERS, 35]


def plain_level(i, big, show):
    level = Level(f"BD4_A{i}", 180)
    for begin, end in ((0, 84), (104, 174)):
        level.traffic({**SMALL, **dict.fromkeys(big, .85)}, begin, end, teams=False)
    level.visitors(BONUSES * 2, 9, 126), level.group(88), show(level)
    return level


def king_level(i, big):
    """Its king comes by itself."""
    level = Level(f"BD4_K{i}", 120)
    level.traffic({**SMALL, **dict.fromkeys(big, .6)}, every=1.1, teams=False), level.visitors(BONUSES[i:] + BONUSES[:i], 8, 62)
    return level


def ways(name, kind, seconds, *all_nodes):
    """Paths called Path_1, Path_2 ..."""
    level = Level(name, 0)
    for i, nodes in enumerate(all_nodes):
        level.lasting(kind, 0, nodes, seconds)
        level.groups[-1]["lines"][-1]["Name"] = f"Path_{i + 1}"
    return level


both_ways = lambda *all_nodes: [way for nodes in all_nodes for way in (nodes, [(-x, y) for x, y in nodes])]
for made in (plain_level(0, (13, 14, 16, 19, 21), lambda l: l.parade(0, 1, (19, 21, 20, 19))), plain_level(1, (14, 15, 17, 20), lambda l: [l.parade(at, at // 8, (13, 14, 15), 1 - at // 4) for at in (0, 8)]),
             plain_level(2, (13, 15, 18, 19, 21), lambda l: l.parade(0, 2, (16, 17, 18, 21), -1)), plain_level(3, (13, 14, 15, 20, 21), lambda l: l.parade(0, 3, (20, 19, 20, 19))),
             plain_level(4, (14, 16, 17, 19, 20), lambda l: l.parade(0, 2, (13, 20, 14, 21))), plain_level(5, (13, 15, 16, 18, 21), lambda l: l.parade(0, 0, (17, 21, 18, 20), -1)),
             *(king_level(i, (13 + i % 3, 16 + i % 3)) for i in range(6)),
             ways("AI_24", 24, 26, *both_ways([(-1000, 170), (-300, 60), (250, 190), (1000, 60)], [(-1000, -60), (-240, -190), (300, -40), (1000, -150)])),
             ways("AI_25", 25, 40, *both_ways([(-1050, 0), (-400, 170), (200, -120), (1050, 60)], [(-1050, 120), (-300, -140), (260, -60), (60, 160), (-260, 60), (1050, -120)])),
             ways("AI_41", 41, 24, *both_ways([(-900, 150), (-200, 40), (300, 160), (900, 60)], [(-900, -120), (-200, 60), (260, -90), (900, -30)])),
             ways("AI_DEALS", 10, 30, [(-200, 40), (560, -60)])):
    album.file(f"levels/{made.name}.json", nested_json, made)

# --- sounds

band = Band("A", "isle", "bell", 118)
for i, each in enumerate((band, Band("D", "isle", "flute", 110), Band("F", "dusk", "bell", 104), Band("E", "isle", "strings", 124), Band("G", "isle", "marimba", 116), Band("C", "dusk", "strings", 128), Band("A", "dusk", "horns", 144))):
    album.sound(f"bgm_{i + 1:02d}", each.song, 16 if i == 0 else 8, stereo=True)
album.sounds(dict(se_scene_switch="wave", se_crocodile_bg_open="spinning", se_crocodile_bite="crack", se_drgn_turtle_in="fly", se_drgn_turtle_bound="land", se_drgn_turtle_walk="blast",
                  se_coin_small="collect", se_coin_middle="win_medium", se_coin_big="win_large", se_coin_king="jackpot", se_whale_win="win_big", se_shoot="shot", se_gun_switch_on="pick", se_gun_switch_off="bet_down",
                  se_target_crosshair="trigger", **{f"se_odds_win_{i + 1}": f"scatter_{i + 1}" for i in range(3)}, **{f"se_odds_win_dot_{i + 1}": ("win_small", "win_medium", "win_large")[i] for i in range(3)},
                  se_odds_win_end="win_big", se_odds_win_end_big="fanfare", se_mermaid_kiss="collect", se_phoenix_fly="wave"), band)
for name, pitch in (("lantern_bark", 150), ("crab_bark", 200), ("crocodile_bark", 80), ("taco_bark", 100), ("dragon_bark", 115), ("drgn_turtle_fire", 130), ("whale_bark", 240)):
    album.sound("se_" + name, roar, pitch)
for name, pitch in (("mermaid_bark", 420), ("phoenix_bark", 330), ("red_drgn_bark", 90), ("red_drgn_in", 70)):
    album.sound("se_" + name, roar, pitch)
album.sound("se_red_drgn_out_fire", lambda: Mix(3, loop=True).add(rumble(3, 420), 0, .8).add(rumble(1.5, 1400), .7, .3).done(.2, -25))
album.sound("se_target_shoot", lambda: Mix(.8, loop=True).add(glide(110, 110, .8, lambda p: np.sign(np.sin(p)) * .4 + np.sin(3.02 * p)), 0, .25).add(rumble(.8, 4200), 0, .4).done(.1, -27))

# --- what the awards show

VOLCANO = seen(TURTLE, "fore_left", "fore_right", "hind_left", "hind_right", "head", "shell")
add_awards(album, look, band, dict(
    taco=(kraken, "#8040d0", "KRAKEN", "KRAKEN'S GRIP"), crab=(CRAB.still(), "#d04890", "PEARL CRAB", "PEARL CLAWS"), crystal=(LANTERN.still(), "#30a0d0", "ROSE LANTERN", "ROSE CRYSTAL"),
    crocodile=(MAW, "#3c8c88", "JADE CROCODILE", "JADE BITE"), turtle=(VOLCANO, "#6cb0d8", "FLAME TURTLE", "FLAME BURST"), dragon=(Fig("dragon", cast="gold"), "#f05030", "FIRE DRAGON", "DRAGON FIRE"), thunder=(bolt, "#5070f0", "THUNDER DRAGON", "DRAGON STORM"),
    mermaid=(Fig("heart"), "#ff70b0", "MERMAID", "MERMAID'S KISS"), phoenix=(Fig(phoenix_above, turn=180), "#ff8030", "PHOENIX", "PHOENIX FLIGHT"), red_dragon=(Fig("dragon", cast="ruby"), "#c01838", "RED DRAGON", "DRAGON'S WRATH")))
for i, each in enumerate((Band("E", "isle", "strings", 150), Band("B", "dusk", "horns", 148), Band("G", "minor", "horns", 140), Band("D", "isle", "bell", 144), Band("C", "minor", "horns", 152), Band("A", "isle", "marimba", 120))):
    album.sound(f"bgm_{i + 8:02d}", each.song, 8, stereo=True)
add_jackpots(album, band)
add_eggs(album, band)

# --- sounds that are alike stand there once; this stays at the end

same, sounds = [], {name[:-4]: made for name, made in album.files.items() if name.endswith(".ogg")}
for name, made in sounds.items():
    first = next(other for other in sounds if sounds[other] == made)
    if first != name:
        same.append(f'  <m_vecSame name="{name}" as="{first}"/>\n')
        del album.files[name + ".ogg"]
album.file("same_sounds.xml", str, f'<fish.SameSounds>\n{"".join(same)}</fish.SameSounds>\n')
