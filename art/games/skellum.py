"""Skellum: the monkey king rides his cloud past the gates of the sky, at noon."""
from families.lamp_ring.quest import *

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


JADE, CREAM, WHITE_CLOUD = "#14a078", "#fff4d0", Fig("cloud", colour="#ffffff")


def sky_gate():
    g = board_ground(look, "noon", 5).sky(430, .45, (1148, 134)).rays(1148, 134, 700, "#fffbe0", .45)
    g.range("peaks", 480, 230, "#58b8b0", .5).put("pagoda", 1345, 420, 230, .2).put("pagoda", 70, 430, 170, .3).mist(440, 90, .95).glow(625, 290, 700, "#ffffff", .5)
    p = g.canvas()
    b = Pen(p, 625, 0)
    b.gloss(both(rect(428, 40, 40, 430, 6)), "#fffaf0", CREAM, puff=.8)
    b.metal(both(clipped("".join(stroke(f"M420 {y}q28 -4 56 -26", 7) for y in range(170, 440, 52)), rect(428, 40, 40, 430)) + rect(422, 116, 52, 14, 5) + rect(420, 424, 56, 18, 5)))
    roof = both("M-1 0H410Q452 34 512 10Q504 52 450 54H-1Z")
    b.gloss(roof, "#40d0a0", "#0c8060", puff=.25), b.carve("".join(stroke(f"M{x * .93} 0L{x} 52", 2.4) for x in range(-506, 507, 23)), 1.2)
    b.metal(both(stroke("M0 52H450Q502 50 512 10", 7) + circle(513, 8, 9)) + "".join(circle(x, 52, 6) for x in range(-437, 438, 23)))
    b.gloss(rect(-482, 435, 964, 33, 8), JADE, darker(JADE, .35), bevel=4), b.metal(rect(-490, 465, 980, 8, 4))
    g.layer(p, outline=1)
    for x in range(40, 1440, 150):
        g.put(Fig(WHITE_CLOUD, flip=x % 4 == 0), x, 560 - 26 * (x > 1100) - x % 7 * 2, 84 + 30 * (x > 1100), .04)
    return g.image


def lintel():
    p = centred(860, 70).form(filled(rect(-426, -31, 852, 62, 14), "#30c098", "#0c7860"), "gloss", bevel=5)
    return look.trim(p, edge(-425, -30, 850, 60, 14, 4), puff=.9)


def sun():
    p = look.trim(centred(150, 150), around(0, 0, 14, path("M-13 -52Q-4 -60 2 -73Q12 -62 13 -52Z")) + circle(0, 0, 58), puff=.5)
    return p.form(filled(circle(0, 0, 49), "#081c58", "#103c98"), "gloss", puff=.1, lift=0, line=.8)


def cloud_mount(colour):
    p = centred(176, 110)
    puffs = [(x, y * (36 - abs(x) / 22), 17 - i % 2 * 2) for y in (-1, 1) for i, x in enumerate(range(-63, 64, 21))] + [(x * 68, y, 17) for x in (-1, 1) for y in (-12, 12)]
    Pen(p).fur("".join(circle(*puff) for puff in puffs) + rect(-66, -34, 132, 68), "#ffffff", lighter(colour, .75), puff=.25, line=0)
    return p.render(outline=.8, shadow=.25, outline_colour=(.2, .45, .75))


BOARD = Board(sky_gate, lintel, sun, lambda colour: face(rect(-76, -42, 152, 84, 30), colour, bevel=7), cloud_mount, "#ff5a10")
FIGURES = ["monkey", "pig", Fig("face", hair=None), "bull"]
king = lambda b: doll(b, plumed, "#f0a818", "#d8142a", "#f0b888", (60, 70), "staff")
album.first_ground = landscape, (look, "heaven", "noon"), {}
album.add("land", endless, sky_way, 2496, density=1, quality=76)
quest(album, FIGURES, [god, "dragon", "princess", "spider"], king, "staff", RING, (112, 93), "square", ("#0c4a58", "#3a2a9c", "#d8501c"), BOARD)
hero_rig(plumed, "#f0a818", "#d8142a", "#f0b888", "staff", Fig("cloud", colour="#fff0c0")).add_to(album)
album.entrance("04_Skellum", "Skellum", plumed, company=["pig", "bull", "princess", "monk"], colour="#2c90e8")
quest_sounds(album, Band("G", "hill", "pluck", 132))
