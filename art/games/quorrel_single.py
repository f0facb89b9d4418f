"""Quorrel for one player: the same rink at night, and the penguin is on skates."""
from games.animal_ring import *

album = Album("quorrel_single", Look(("#3a2a9a", PINK), metal="ice", ornament="gems", letters="round"))


def aurora(phase):
    """Northern lights that repeat sideways, and in time."""
    y, x = np.mgrid[0:64, 0:256] / np.array([64, 256 / math.tau])[:, None, None]
    hem = .62 + .12 * np.sin(2 * x + phase) + .06 * np.sin(5 * x - phase)
    light = np.exp(-((y - hem) / np.where(y < hem, .3, .08)) ** 2) * (.55 + .15 * np.sin(23 * x + phase))
    return np.dstack([1 - .9 * y, .35 + .65 * y, .8 - .1 * y, light])


for i in range(12):
    album.add(f"aurora_{i:02d}", aurora, math.tau * i / 12, density=1, quality=70)
animal_ring(album, "night", "#6a6ae0", Band("D", "isle", "keys", 108), skating=True)
album.entrance("34_QuorrelSP", "Quorrel Solo", Fig(hero, skating=True, turn=-12), company=[ANIMALS[name] for name in ("raccoon", "lion", "zebra")])
