"""Fireworks, and a string of crackers."""
from common import album
from relief import Picture
from svg import *
from words import letters


def firework(t):
    reach = 26 + 66 * (1 - (1 - t) ** 2)
    rays = around(100, 98 + 8 * t, 18, taper([(0, -reach * (.2 + .65 * t)), (0, -reach)], [0, 6 - 4 * t], "#fff")) + around(100, 98 + 8 * t, 12, circle(0, -reach * .6, 3.4 - 2.4 * t, "#fff"), 10)
    return Picture(200, 200, 1).flat(blurred(rays, 3) + rays).render(outline=0, shadow=0) * [1, 1, 1, min(1, 2.4 * (1.05 - t))]


def cracker(b):
    b.gloss(rect(-30, -9, 60, 18, 4), "#e41c28", puff=.8), b.metal(both(rect(19, -9.5, 5, 19, 2)))


def top(b):
    b.metal(moved(rect(-38, -38, 76, 76, 8), 0, 0, 1, 45), bevel=4), b.gloss(moved(rect(-31, -31, 62, 62, 5), 0, 0, 1, 45), "#d8142a", puff=.3), b.metal(letters("福", 0, 0, 48, "han"))


def bang(b):
    b.real(around(0, 0, 9, path("M-16 -16L0 -60L16 -16Z")), "#ff7a18", material="light", line=0), b.real(around(0, 0, 9, path("M-12 0L0 -40L12 0Z"), 20), "#fff6b0", material="light", line=0)


for i in range(10):
    album.add(f"firework_{i}", firework, i / 9, density=1, quality=70)
album.figure("cracker", cracker, 66, 26), album.figure("cracker_top", top, 110), album.figure("cracker_bang", bang, 130)

USES = [("firework_*", "a firework opens; white, colour it; 10 a second"), ("cracker*", "a string of crackers: `bowl/crackers` has it whole")]
