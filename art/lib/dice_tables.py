"""What the dice tables draw alike: a dealer under any head, and the bowls and dishes that table::DiceThrow's dice lie in."""
import math

from colours import darker, lighter
from dealers import Dealer
from relief import Picture
from svg import *

PITCH = math.sin(math.radians(43))  # how a circle on the floor of common/three_dice is flattened


def croupier(name, head, coat, trim, skin, eyes_at=(13, -101), mouth_at=-85, scale=1.0):
    """head: a figure round (0, -103), about 64 large, without eyes and mouth."""
    def body(b):
        b.fur(rect(-9, -80, 18, 22, 6), darker(skin, .08), puff=.6)
        b.fur(even((0, -66), (14, -66), (34, -60), (33, -38), (28, -14), (30, 6, 1), (0, 6)), coat, puff=.5, line=.9, texture="cloth")
        b.fur("M-13 -67H13L0 -36Z", "#fffaf0", puff=.2, lift=0), b.gloss(stroke("M-14 -67L0 -35L14 -67M0 -35V4", 4.4), trim, line=.3)
        b.gloss("M0 -61L-10 -66V-55ZM0 -61L10 -66V-55Z", trim, line=.3), b.metal("".join(circle(8, y, 2.4) for y in (-28, -16, -4)), line=.2)

    def eyes(b, mood=""):
        x, y = eyes_at
        if mood in ("shut", "glad"):
            return b.real(both(stroke(f"M{x - 6} {y + 1}Q{x} {y + (5 if mood == 'shut' else -6)} {x + 6} {y + 1}", 2.2)), "#2c1418", line=0, lift=0)
        b.eye(x, y, 6.2 if mood else 5.2, pupil=.72)

    def mouth(b, mood=""):
        if mood == "talk":
            return b.smile(mouth_at - 1, 15, 9)
        b.real(ellipse(0, mouth_at + 3, 3.6, 4.4) if mood else stroke(f"M-7 {mouth_at}Q0 {mouth_at + 7} 7 {mouth_at}", 2.2), "#8a1c24", line=0, lift=0)

    def upper_arm(b):
        b.fur(taper([(0, 0), (0, 20), (0, 42)], [18, 16, 15]), coat, puff=.7, texture="cloth")

    def forearm(b):
        b.fur(blob([(0, 34), (7, 42), (6, 55), (0, 60), (-6, 55), (-6.5, 43)]) + taper([(-4, 42), (-9, 46), (-10, 51)], [5, 4.2, 3]), skin, puff=.7)
        b.fur(taper([(0, 0), (0, 16), (0, 30)], [15, 14, 13]), coat, puff=.7, texture="cloth"), b.gloss(rect(-8, 30, 16, 6, 3), trim, line=.3)

    return Dealer(name, body, head, upper_arm, forearm, eyes, mouth, scale=scale)


def dish(radius, floor, wall, rim, depth=26, pattern=None, metal=None):
    """Seen from above and in front; the middle of its floor is the picture's. pattern: the colour of a band round the wall."""
    rx, ry, w, h = radius, radius * PITCH, 2 * radius + 30, round(2 * radius * PITCH + 2 * depth + 44)
    p, x, y = Picture(w, h, 1.5, 1), w / 2, h / 2
    top = y - depth * .5
    ring = lambda at, share, wide, **a: ellipse(x, at, rx * share, ry * share, "none", stroke="{fill}", stroke_width=wide, **a)
    p.form(filled(ellipse(x, y + depth * .9, rx * .95, ry * .98), wall, darker(wall, .45)), "gloss", bevel=depth * .7, spread=10)
    p.form(filled(ellipse(x, top, rx, ry), darker(wall, .22), lighter(wall, .25)), "soft", lift=0)
    if pattern:
        p.decal(ring(top + depth * .2, .88, 9, stroke_dasharray="22 9").replace("{fill}", pattern))
    p.decal(filled(ellipse(x, y, rx * .78, ry * .78), lighter(floor, .14), (.7, floor), darker(floor, .2), radial=(.5, .5, .5)))
    p.decal(group(ring(y, .7, 2).replace("{fill}", pattern or rim), opacity=.55))
    return p.form(ring(top, 1, 13).replace("{fill}", "#fff" if metal else rim), metal or "gloss", puff=.9, line=.5)
