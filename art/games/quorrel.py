"""Quorrel: a ring of animals on an ice rink by day, with a penguin in top hat and bow tie as its host."""
from families.animal_ring.editions import *

album = Album("quorrel", Look(("#bfe8ff", PINK), metal="ice", ornament="gems", letters="round"))


def snowman(b):
    b.fur(both(stroke("M20 -6L50 -26M40 -19L42 -32", 3.6)), "#7c4c20")
    b.fur(circle(0, 34, 36), "#f4faff", puff=.8), b.fur(circle(0, -4, 26), "#f4faff", puff=.8), b.fur(circle(0, -40, 20), "#f4faff", puff=.8)
    b.real(stroke("M-16 -24Q0 -16 16 -24M10 -20L14 -2", 8), PINK, material="soft"), b.real(circle(0, 0, 3) + circle(0, 14, 3) + circle(0, 30, 3), INK)
    b.bead(7, -44, 3), b.real(taper([(0, -37), (-18, -34)], [7, 1]), "#ff8020"), b.gloss("M-13 -54L-10 -76H10L13 -54Z", "#2890f0")


def igloo(b):
    dome = path("M-64 30Q-64 -40 0 -40Q64 -40 64 30Q0 42 -64 30Z")
    b.fur(dome, "#e4f4ff", puff=.7)
    b.mark(clipped(stroke("M-64 8Q0 20 64 8M-60 -14Q0 -4 60 -14M-30 -36L-34 -10M14 -38L16 -8M-10 -8V14M40 -10L44 12M-46 12V34M50 12V34", 1.6), dome), "#88b8e0")
    b.fur("M-8 38Q-8 0 16 0Q40 0 40 38Z", "#f4faff", puff=.5), b.real("M2 38Q2 11 16 11Q30 11 30 38Z", "#2858a8", puff=.1)


def props(g):
    g.put(igloo, 235, 375, 80).put(snowman, 1235, 500, 140).pair(Fig("crystals", colour="#a8dcf4"), 95, 560, 120)


animal_ring(album, "noon", props, snow="#d4ecff", ice="#78c4f4", hub="#3c78e8", hat=top_hat, band=Band("D", "isle", "keys", 122))
album.entrance("08_Quorrel", "Quorrel", Fig(posed, who=host(top_hat), arms=(20, 80)), company=[SKATING[name] for name in ("lion", "zebra", "raccoon")], colour="#40a8f0")
