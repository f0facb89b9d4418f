"""Drizzet: palms that grow to the sky, on a bright morning."""
from families.climb import *

look = Look(("#58c8f8", "#8a5a2a"), metal="oak", ornament="leaves", letters="block")
album = Album("drizzet", look)
band = Band("F", "major", "pan", 140)

drizzet(album, "morning", "#10a8d8", ("#14683c", "#06301c"), band)
album.sounds({"CountDownAlarm1": "tick", "CountDownAlarm2": "bets_close"}, band)
album.entrance("22_Drizzet", "Drizzet", coconut_monkey, company=["palm", Fig(diving_eagle, flip=True)])
