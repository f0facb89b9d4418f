"""The Gravona slot: animals of fortune round a tree that bears gold."""
from studio import *

look = Look(("#8a1230", "#d8142a"))
album = Album("gravona", look)

from games.gravona import garden, reels, shows, sounds, symbols  # noqa: E402

album.entrance("56_Gravona", "GRAVONA", garden.emblem, [Fig(name, cast="gold") for name in ("phoenix", "tiger", "horse", "monkey")], "red")
