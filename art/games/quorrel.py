"""Quorrel: a ring of animals on an ice rink by day, with a penguin in a bow tie as its host."""
from games.animal_ring import *

album = Album("quorrel", Look(("#bfe8ff", PINK), metal="ice", ornament="gems", letters="round"))

animal_ring(album, "noon", "#78c4f4", Band("D", "isle", "keys", 122))
album.entrance("08_Quorrel", "Quorrel", hero, company=[ANIMALS[name] for name in ("lion", "zebra", "raccoon")], colour="#40a8f0")
