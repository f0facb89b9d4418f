"""Brindor 2: a coral garden at noon, and the four grounds of its kings."""
from games.brindor2_figures import *
from games.brindor2_grounds import *
from games.brindor2_stages import stages
from kings import crocodile as crocodile_rig
from kings import lantern as lantern_rig

look = Look((TEAL, "#0a3c58"), metal="brass", ornament="rope", letters="slab", accent="bronze")
album = Album("brindor2", look)
ORANGE, PINK, GREEN = "#f86830", "#f04898", "#48a848"

# --- the fish

ANIMALS = {**{kind: SEA[name] for kind, name in enumerate("- clownfish butterflyfish puffer - flatfish lobster sailfish octopus angler turtle sawshark ray giant_clownfish giant_butterflyfish giant_puffer shark orca".split()) if name != "-"},
           0: animal("flying_fish", flying_fish, 88, 74, 'sway="0.08" flap="0.2"', folder=""), 4: animal("lionfish", lionfish, 92, 88, folder=""),
           18: animal("whale_king", whale_king, 290, 400, 'sway="0.05" flap="0.12" joints="8"', SLIM, ""), 19: animal("octopus_king", octopus_above, 190, 190, 'pulse="0.06" scuttle="0.05"', ROUND, ""),
           20: animal("crab_king", crab_above, 330, 250, CRAWLS, ((.1, .26), (0, .18)), ""), 23: animal("dragon_head", dragon_head, 130, 130, 'flap="0.05"', ROUND, ""),
           24: SEA["bomb_crab"], 25: animal("laser_crab", LASER_CRAB, 126, 124, CRAWLS, ROUND, ""), 26: animal("drill_crab", DRILL_CRAB, 126, 128, CRAWLS, ROUND, "")}
for each in ANIMALS.values():
    if not each.picture.startswith("fish/"):
        add_animal(album, each)
album.file("fish.xml", templates, ANIMALS)
album.figure("crab_claw", claw, 130, 150)
for name, figure in (("body", dragon_body), ("legs", dragon_legs), ("tail", dragon_tail)):
    album.add("dragon_" + name, drawn, figure, 130, 130)
for king in (lantern_rig("lantern", 2.1, "#107888", CORAL, "#fff8a0"), crocodile_rig("crocodile", 1.6, GREEN, "#e0ff60")):
    king.add_to(album, 1.25)

# --- the grounds

STARS, SHELLS, COINS = ("starfish", 34, 8, .5), (Fig("shell", pearl=False), 32, 8, .45), ("coin", 24, 22, .55)
coral = lambda colour, size=120, count=11, near=.85: (Fig("coral", colour=colour), size, count, near)
for i, (sand, water, rock, props) in enumerate((
        ("#f0dcb0", "#10a8b8", "#b08878", [coral(CORAL, 130, 13), coral("#ffb040", 90, 9), STARS, SHELLS]),
        ("#c8d8a0", "#089070", "#607858", [("kelp", 190, 15), coral("#f0e060", 80, 8), STARS]),
        ("#f4e0b8", "#1890d0", "#a89078", [("boat", 250, 1, .85), ("chest", 100, 2, .75), ("anchor", 170, 2, .75), COINS, SHELLS]),
        ("#e0b8c8", "#6068c0", "#806890", [coral("#c060f0", 140, 12), coral("#ff80b0", 100, 10), STARS]),
        ("#d8dcc0", "#0c8c98", "#90988c", [(Fig("pillar", colour="#e8e4d0"), 220, 10), ("kelp", 130, 6), SHELLS]),
        ("#c0e0d8", "#0870c0", "#70909c", [coral("#40e8d0", 130, 12), (Fig("crystals", colour="#a0e8ff"), 100, 8), STARS, SHELLS]))):
    album.add(f"map_{i}", floor, look, i + 21, sand, water, props, rock, density=1, quality=78)
for name, make, *how in (("garden", floor, 31, "#f0d0b8", "#2080b0", [coral(PINK, 130, 14), coral("#8060e0", 90, 9)], "#9080a0"),
                         ("nest", floor, 32, "#f8d8a0", "#c87840", [("egg", 54, 9, .3), SHELLS], "#a87858"), ("rim", lair, 33, "#b87060", "#a03c28", [coral("#ff9040", 150, 16, .8), coral("#ffd060", 90, 10, .75)], "#803830"),
                         ("deep", floor, 34, "#6890a8", "#104878", [coral("#40f0d0", 140, 12), (Fig("crystals", colour="#60c0ff"), 120, 10, .8), coral("#d060f0", 100, 8)], "#406078"),
                         ("swamp", floor, 35, "#a8a868", "#406c30", [("pot", 70, 6, .5), ("kelp", 180, 12), ("chest", 90, 2, .7)], "#586848")):
    album.add("ground_" + name, make, look, *how, density=1, quality=78)
for name, side in (("left", -1), ("right", 1)):
    album.add("door_" + name, door, look, 36, "#c8c898", "#488858", [(Fig("pillar", colour="#d8d4a8"), 200, 11), ("kelp", 120, 9)], "#788868", density=1, quality=80, side=side)
album.add("ring", ring, look, "#d0b890", CORAL, False, density=1), album.add("ring_open", ring, look, "#e0a8b0", PINK, True, density=1)

# --- cannons, seats and boards

for name, colour, barrels, tip in (("normal", "#18a078", 1, None), ("speed", "#f07030", 2, None), ("targeted", "#7848d8", 1, Fig("gem", colour="#50e8ff")),
                                   ("targeted_local", "#7848d8", 1, Fig("gem", colour="#ffc030")), ("elec", "#7040e0", 1, Fig(emitter)), ("drill", "#18a878", 1, Fig(borer)), ("flame", "#d83018", 3, None), ("flame_hot", "#ffb020", 3, None)):
    album.add("cannon_" + name, cannon, look, colour, barrels, tip)
album.add("mount", mount, look)
album.add("seat_local", seat_panel, look, "#f07848"), album.add("seat_remote", seat_panel, look, "#108898")
album.panel("sheet", 1120, 560)
LANTERN, CROCODILE, DRAGON = lanternfish, crocodile, Fig("dragon", cast="jade")
KINGS = dict(whale=(Fig(whale_king, turn=180), "WHALE KING", "#1878a8"), octopus=(octopus, "OCTOPUS KING", "#882068"), crab=(crab, "CRAB KING", "#b04010"),
             lantern=(LANTERN, "LANTERN KING", "#0c5878"), crocodile=(CROCODILE, "CROCODILE KING", "#286838"), dragon=(DRAGON, "JADE DRAGON", "#108060"))
for name, (figure, words, colour) in KINGS.items():
    album.add("medal_" + name, medal, look, Fig(figure), colour)
    named(album, words, "red")
    if name not in ("whale", "dragon"):
        album.figure("warning_" + name, figure, 390, 250)
for name, figure, words, colour in (("flame", "flame", "FIRE STORM", "red"), ("bomb", "bomb", "CHAIN BOMB", "red"), ("electric", LASER_CRAB, "ELECTRIC CANNON", "purple"), ("drill", DRILL_CRAB, "SUPER DRILL", "green"),
                                    ("wind", whirl, "WHIRLWIND", "green"), ("chain", bolt, "CHAIN LIGHTNING", "blue")):
    award_sign(album, "sign_" + name, figure, words, colour)
album.figure("drill", borer, 70, 130), album.figure("bomb", "bomb", 84, 84)
album.word("logo", "BRINDOR 2", 110)
album.first_ground = wide, (look, 21, "#f0dcb0", "#10a8b8", [coral(CORAL, 130, 13), coral("#ffb040", 90, 9), STARS, SHELLS], "#b08878"), {}
album.entrance("06_Brindor2", "Brindor 2", LANTERN, company=[octopus, "puffer", "clownfish", crab])

# --- music: one for each sea, one for each king who is announced, and one for all of them

for i, (key, scale, lead, bpm) in enumerate((("C", "major", "marimba", 110), ("G", "isle", "marimba", 104), ("F", "major", "keys", 112), ("D", "dusk", "bell", 98), ("A", "isle", "strings", 106), ("E", "hill", "marimba", 116),
                                            ("C", "minor", "marimba", 120), ("F", "minor", "horns", 112), ("A", "dusk", "strings", 104), ("D", "minor", "pan", 126), ("C", "minor", "horns", 138))):
    album.sound(f"bgm_{i + 1:02d}", Band(key, scale, lead, bpm).song, 16 if i in (0, 10) else 8, stereo=True)

band = Band("C", "major", "marimba", 110)
album.sounds(dict(drill_fly="spinning", drill_alarm="count", drill_wall="land", wind_swirl="wave", chain_ready="crack", count_down="tick", count_over="hurry", result_1="win_small", result_2="win_medium", result_3="win_large", result_4="fanfare"), band)
album.sound("drill_ready", band.ticking, "marimba", .14)


def surf(seconds=14, waves=4):
    """Waves that come and go, without an end."""
    m = Mix(seconds, True)
    for i in range(waves):
        m.add(synth.whoosh(5.5, 260 + 60 * (i % 2), 1500 - 250 * (i % 3), .42), seconds * i / waves, .5, (-.4, .4, 0)[i % 3])
    return m.done(.3, -32)


album.sound("waves", surf)

TABLES = stages()
for name, make in (("LineTable", TABLES.line_table), ("ServerLineTable", TABLES.server_line_table), ("ServerGroupTable", TABLES.server_group_table)):
    album.file(f"stages/{name}.xml", make)
