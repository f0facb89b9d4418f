"""Quorrel for one player: the rink at night, under northern lights and lanterns, and a host in a bobble hat who skates."""
from families.animal_ring.editions import *

album = Album("quorrel_single", Look(("#3a2a9a", PINK), metal="ice", ornament="gems", letters="round"))


def aurora(phase):
    """Northern lights that repeat sideways, and in time."""
    y, x = np.mgrid[0:64, 0:256] / np.array([64, 256 / math.tau])[:, None, None]
    hem = .62 + .12 * np.sin(2 * x + phase) + .06 * np.sin(5 * x - phase)
    light = np.exp(-((y - hem) / np.where(y < hem, .3, .08)) ** 2) * (.55 + .15 * np.sin(23 * x + phase))
    return np.dstack([1 - .9 * y, .35 + .65 * y, .8 - .1 * y, light])


def cabin(b):
    b.fur(rect(22, -52, 13, 30), "#8c5040"), b.fur(rect(-46, -8, 92, 50, 2), "#b06c38", puff=.15), b.fur("M-46 -8L0 -44L46 -8Z", "#b06c38", puff=.15)
    b.carve(stroke("M-46 2H46M-46 12H46M-46 22H46M-46 32H46", 1.4)), b.fur(stroke("M-56 -2L0 -46L56 -2", 14), "#ffffff", puff=.7)
    b.real(rect(-34, 4, 24, 22, 2) + rect(10, 6, 22, 36, 2) + circle(0, -20, 7), "#ffd860", material="light")


def lamp_post(b):
    b.gloss(rect(-2.5, -30, 5, 100) + rect(-8, 62, 16, 10, 3), "#484070"), b.real("M-13 -56H13L9 -30H-9Z", "#ffe080", material="light")
    b.gloss("M-17 -55L0 -68L17 -55Z", "#484070"), b.fur(ellipse(0, -64, 11, 5), "#ffffff")


def props(g):
    g.put(cabin, 232, 385, 105, glows="#ffb050").put(lamp_post, 1240, 500, 170, glows="#ffd070").pair(lamp_post, 95, 560, 190, glows="#ffd070")
    g.firework(330, 105, 46, PINK).firework(1090, 100, 38, "#50f0d0")


for i in range(12):
    album.add(f"aurora_{i:02d}", aurora, math.tau * i / 12, density=1, quality=70)
animal_ring(album, "night", props, snow="#b8b4f8", ice="#8070ec", hub="#5030b8", hat=bobble_hat, band=Band("D", "isle", "keys", 108))
album.entrance("34_QuorrelSP", "Quorrel Solo", Fig(posed, who=host(bobble_hat), arms=(70, 60), legs=(0, 62), turn=-20),
               company=[SKATING[name] for name in ("raccoon", "lion", "zebra")])
