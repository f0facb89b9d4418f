"""Brindor 2: a coral garden at noon, and the four grounds of its kings."""
from games.brindor2_figures import *
from games.brindor2_stages import stages
from shooter import *

look = Look((TEAL, "#0a3c58"), metal="brass", ornament="rope", letters="slab", accent=CORAL)
album = Album("brindor2", look)

ANIMALS = {**{kind: SEA[name] for kind, name in enumerate("- clownfish butterflyfish puffer - flatfish lobster sailfish octopus angler turtle sawshark ray giant_clownfish giant_butterflyfish giant_puffer shark orca".split()) if name != "-"},
           0: animal("flying_fish", flying_fish, 88, 74, 'sway="0.08" flap="0.2"', folder=""), 4: animal("lionfish", lionfish, 92, 88, folder=""),
           18: animal("whale_king", whale_king, 290, 400, 'sway="0.05" flap="0.12" joints="8"', SLIM, ""), 24: SEA["bomb_crab"],
           25: animal("laser_crab", LASER_CRAB, 126, 124, CRAWLS, ROUND, ""), 26: animal("drill_crab", DRILL_CRAB, 126, 128, CRAWLS, ROUND, "")}
for kind in (0, 4, 18, 25, 26):
    add_animal(album, ANIMALS[kind])
album.file("fish.xml", templates, ANIMALS)
TABLES = stages()
for name, make in (("LineTable", TABLES.line_table), ("ServerLineTable", TABLES.server_line_table), ("ServerGroupTable", TABLES.server_group_table)):
    album.file(f"stages/{name}.xml", make)

for name, figure in (("octopus_above", octopus_above), ("crab_above", crab_above), ("lantern_above", lantern_above), ("crocodile_above", crocodile_above), ("octopus", octopus), ("crab", crab), ("lanternfish", lanternfish), ("crocodile", crocodile)):
    album.figure("try_" + name, figure, 300, 300)
