"""Skellum: the monkey king rides his cloud past the gates of the sky, at noon."""
from games.lamp_quest import *

look = Look(("#7ac0ff", "#fff4d0"), metal="jade", ornament="scroll", letters="brush", accent="gold")
album = Album("skellum", look)
RING = [(-448, 186), (448, 186), (448, -186), (-448, -186)]


def plumed(b):
    b.real(both(taper([(8, -44), (26, -84), (62, -88), (78, -54)], [4, 9, 8, 1])), "#ff5a3a", "#c8102a", material="soft")
    b.draw("monkey")


def gate(b):
    b.gloss(both(rect(22, -30, 11, 92) + rect(58, -8, 9, 70)), "#d8242a", puff=.7)
    b.gloss(rect(-70, -8, 140, 9) + rect(-36, -32, 72, 12), "#1c8c6c")
    roof = lambda x, y, w: path(f"M{x - w} {y - 8}Q{x - w * .6} {y - 4} {x - w * .5} {y - 20}H{x + w * .5}Q{x + w * .6} {y - 4} {x + w} {y - 8}Q{x + w * .9} {y + 2} {x} {y + 1}Q{x - w * .9} {y + 2} {x - w} {y - 8}Z")
    b.metal(roof(-54, -8, 32) + roof(54, -8, 32), puff=.4), b.metal(roof(0, -32, 56), puff=.4), b.metal(rect(-11, -22, 22, 16, 2))


def sky_way(width):
    g = Ground(look, "noon", 3, (width, 640), tint=.1).sky(620, .5, (700, 130))
    g.range("peaks", 560, 300, "#58a8b0", .62).mist(540, 80, .9).range("peaks", 700, 290, "#3c9c8c", .35).mist(640, 70, .95)
    for what, x, y, height, far in (("pagoda", 380, 450, 190, .3), (gate, 1180, 440, 210, .22), ("pagoda", 1750, 420, 130, .42), (gate, 2200, 470, 150, .35)):
        g.put(what, x, y, height, far).put(Fig("cloud", colour="#ffffff"), x, y + height * .3, height * .5, far)
    for x in range(330, width - 300, 390):
        g.put(Fig("cloud", colour="#ffffff", flip=x % 4 == 0), x, 670, 130, .1)
    return g.image


def god(b):
    doll(b, Fig("face", hat="helmet", hat_colour="#2858c8", fierce=True, third_eye=True), "#2858c8", "#f0f0f8", arms=(25, 80), holds="sword")


FIGURES = ["monkey", "pig", Fig("face", hair=None), "bull"]
king = lambda b: doll(b, plumed, "#f0a818", "#d8142a", "#f0b888", (60, 70), "staff")
album.first_ground = landscape, (look, "heaven", "noon"), {}
album.add("land", endless, sky_way, 2496, density=1, quality=76)
quest(album, FIGURES, [god, "dragon", "princess", "spider"], king, "staff", RING, (112, 93), "square", ("#0c4a58", "#3a2a9c", "#d8501c"), "#1c5c9c")
hero_rig(plumed, "#f0a818", "#d8142a", "#f0b888", "staff", Fig("cloud", colour="#fff0c0")).add_to(album)
album.entrance("04_Skellum", "Skellum", plumed, company=["pig", "bull", "princess", "monk"], colour="#2c90e8")
quest_sounds(album, Band("G", "hill", "pluck", 132))
