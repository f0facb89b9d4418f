"""What lies below Brindor 2's kings. All of it reads upside down too."""
from relief import noise
from families.fish.shooter import *


def ring(look, stone, inlay, is_open, size=640):
    """Stone round a piece of sea floor, with the four holes that the octopus looks out of; else shells lie on them."""
    p = canvas(size, size, 1)
    b = Pen(p)
    b.fur(hoop(0, 0, 205, 158), stone, texture="stone", puff=.12, lift=2)
    b.carve(around(0, 0, 28, stroke("M0 -128V-282", 3)) + hoop(0, 0, 168, 3) + hoop(0, 0, 242, 3), 1.6)
    b.jewel(around(0, 0, 28, moved(polygon([(-7, 0), (0, -11), (7, 0), (0, 11)]), *polar(262, 6.4), 1, 6.4)), inlay)
    for radius in (124, 288):
        look.frame(p, hoop(0, 0, radius, 14), bevel=4, line=.8)
    for t in range(0, 360, 90):
        x, y = polar(205, 45 + t)
        look.trim(p, hoop(x, y, 69, 13), puff=.9), look.trim(p, around(x, y, 12, circle(0, -69, 6)), puff=.9)
        if is_open:
            for r, shade in ((63, .45), (54, .62), (44, .76), (32, .88)):
                b.real(circle(x, y, r), darker(look.first, shade), material="matt", puff=0, lift=0, line=0)
        else:
            b.real(circle(x, y, 62), darker(stone, .25), material="matt", texture="stone"), b.draw(Fig("shell", pearl=False, turn=45 - t), x, y, .9)
    return p


def opening(image, seed, across=.34, down=.34):
    """A ground with an irregular hole in its middle, whose rim is lit."""
    h, w = image.shape[:2]
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    r = np.hypot((x - w / 2) / (w * across), (y - h / 2) / (h * down)) + noise(h, w, 30, 30, seed) * .06 + noise(h, w, 9, 9, seed + 1) * .018
    return edged(image, (r - 1) * w * across)


def half(image, seed, side):
    """One of the two that part over a lair, broken like a row of teeth."""
    h = image.shape[0]
    y, x = np.mgrid[0:h, 0:700].astype(np.float32)
    edge = 668 + 20 * np.abs((y / 60) % 2 - 1) + noise(h, 1, 12, 0, seed) * 5
    cut = edged(image[:, :700].copy(), edge - x)
    return cut if side < 0 else cut[::-1, ::-1]


def edged(image, inside):
    """inside: how far from its edge, in pixels."""
    image = image.copy()
    image[..., :3] *= 1 - np.exp(-np.clip(inside, 0, None) / 4)[..., None] * .55
    image[..., :3] += np.exp(-((inside - 9) / 5) ** 2)[..., None] * .16
    image[..., 3] = np.clip(inside / 1.5, 0, 1)
    return np.clip(image, 0, 1)


def lair(look, *how, seed=1):
    return opening(floor(look, *how), seed)


def door(look, *how, side=1):
    return half(floor(look, *how), 5 + side, side)


def wide(look, *how):
    """The size of a loading picture."""
    return floor(look, *how)[np.arange(640) * 8 // 9 + 75][:, np.arange(1440) * 8 // 9]
