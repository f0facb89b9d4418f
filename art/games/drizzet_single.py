"""Drizzet for one player: the same palms at sunset, and the hero has won a medal."""
from families.climb import *

look = Look(("#ff9a58", "#8a2a5a"), metal="teak", ornament="rope", letters="block")
album = Album("drizzet_single", look)

drizzet(album, "sunset", "#a04888", ("#64184c", "#2c0826"), Band("D", "major", "pan", 126, seed=5), medal=True)
album.entrance("32_DrizzetSP", "Drizzet Solo", Fig(coconut_monkey, medal=True), company=["palm", "trophy"])
