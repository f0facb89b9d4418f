"""What crabs carry and kings leave behind in the shooters whose levels end with a king."""
from studio import *


def emitter(b, metal="iron", colour="#3078e0", light="#60f0ff"):
    b.metal(rect(-22, -34, 44, 62, 8), metal), b.gloss(rect(-13, -52, 26, 46, 6), colour), b.jewel(circle(0, -48, 15), light), b.metal(both(rect(16, -20, 10, 34, 3)))


def borer(b, metal="iron"):
    cone = path("M-26 -6H26L0 -66Z")
    b.metal(rect(-30, -8, 60, 34, 8), metal), b.metal(cone, "silver"), b.mark(clipped("".join(stroke(f"M-30 {y}L30 {y + 11}", 4) for y in range(-64, 0, 13)), cone), "#404860")


def fortune(b, colours=("#e03030", "#ffc030", "#30a0ff", "#40c050"), light="#ff7020"):
    """A small prize wheel."""
    b.metal(circle(0, 0, 60))
    for i in range(8):
        b.real(wedge(0, 51, i * 45, i * 45 + 45), colours[i % 4], material="soft", puff=.1, line=.3)
    b.carve(around(0, 0, 8, stroke("M0 0V-50", 2)), .6), b.jewel(circle(0, 0, 13), light)


def ring(b, inner, outer, count, colours):
    """One ring of the large wheel."""
    b.metal(circle(0, 0, outer + 7))
    for i in range(count):
        b.real(wedge(inner, outer, (i - .5) * 360 / count, (i + .5) * 360 / count), colours[i % len(colours)], material="soft", puff=.08, line=.3)


RINGS = (("ring_0", 138, 200, 8, 424), ("ring_1", 82, 138, 6, 300), ("ring_2", 0, 82, 3, 188))


def orb(b, colour, sign, metal="iron"):
    b.jewel(circle(0, 0, 56), colour), b.metal(even((0, -62), (8, -52), (0, -46)) + even((0, 62), (8, 52), (0, 46)), metal), b.draw(sign, 0, 2, .56)


def bolt(b):
    b.metal(path("M8 -62L-34 10H-6L-14 62L34 -16H4L22 -62Z"))
