"""Quorrel for one player: the same rink at night, and the penguin is on skates."""
from games.animal_ring import *

album = Album("quorrel_single", Look(("#3a2a9a", PINK), metal="ice", ornament="gems", letters="round"))

animal_ring(album, "night", "#6a6ae0", Band("D", "isle", "keys", 108), skating=True)
album.entrance("34_QuorrelSP", "Quorrel Solo", Fig(hero, skating=True, turn=-12), company=[ANIMALS[name] for name in ("raccoon", "lion", "zebra")])
