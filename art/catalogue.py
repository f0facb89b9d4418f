"""All that the library has, to look at: tools/art catalogue ['fig_*'] --sheet /tmp/all.png. Its files stay out of assets/."""
from pen import CASTS, FIGURES
from scenery import HOURS, LANDS
from studio import *
from symbols import TILES
from words import FACES

album = Album("../.cache/catalogue", density=1.5)
for name in FIGURES:
    album.figure(f"fig_{name}", name, 124)
for mood in "smile love cool wink wow sad cry angry sleep".split():
    album.figure(f"emoji_{mood}", Fig("emoji", mood=mood), 124)
for cast in ("gold", "silver", "bronze", "iron", "pearl", *CASTS):
    album.figure(f"cast_{cast}", Fig("lion", cast=cast), 124)
for shape, colour in zip(TILES, SHADES):
    album.symbols({f"tile_{shape}": tile("carp", colour, shape)})
for ornament, metal in zip(frames.ORNAMENTS, ("gold", "iron", "teak", "lacquer", "silver", "oak", "bamboo", "sandstone", "jade", "wood", "china", "glass")):
    album.add(f"frame_{ornament}_{metal}", frames.frame, Look(("#1d4fb0", "#35c0e0"), metal, ornament), 150, 70)
for face, colour in zip(FACES, SHADES):
    album.add(f"face_{face}", word, face.title() + " 10", 60, colour, face=face)

salon = Look(("#0c6a44", "#e8d0a0"), "mahogany", letters="serif")
album.add("table_felt", tables.felt, salon, emblem="dragon", words="HARBOUR", density=.4)
album.add("table_spot", tables.spot, salon, 220, 130, "blue", "PLAYER", "1 : 1")
album.add("table_lamp", tables.lamp, salon, 60, "red")
album.add("table_avatar", tables.avatar, salon, 90, "panda", "teal")
album.add("table_ring_board", tables.ring_board, album.look, 24, 700, 400, density=.6)
album.add("table_ring_board_box", tables.ring_board, album.look, 24, 560, 400, shape="box", density=.6)
album.add("table_wheel", tables.wheel, album.look, 300, ["100", Fig("bell"), "GRAND", "50", Fig("gem"), "x2"] * 2)
album.add("table_wheel_rim", tables.wheel_rim, album.look, 300)
for i, name in enumerate(LANDS):
    album.add(f"land_{name}", lambda *how: motion.scaled(landscape(*how), .38), Look(("#2c68c8", "#35e0e0")), name, list(HOURS)[i % 6])
