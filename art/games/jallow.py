"""Jallow: deep in the caves, by torchlight."""
from games.lamp_cave import *

look = Look(("#4a2458", "#ff9a2a"), metal="basalt", ornament="blocks", letters="carved", accent="gold")
album = Album("jallow", look)


def torchlit(g, seed):
    lands.cave(g, "#5c3470", "#ff8a2a")
    g.put(torch, 420, 560, 280, .1, glows="#ff9a2a").put(torch, 1120, 560, 280, .1, glows="#ff9a2a")
    g.put(Fig("crystals", colour=("#40d8f0", "#c060ff", "#ff5080")[seed - 1]), 760, 500, 120, .35).specks(60, "#ffc060")


cave_game(album, torchlit, ("#3c1c48", "#104c68", "#c84810"), "#3c1a4c", "#8a2ae0")
album.entrance("23_Jallow", "Jallow", pig, company=["monkeyling", "buffalo", torch, "spider"], colour="#7a34a0")
quest_sounds(album, Band("A", "minor", "flute", 122))
