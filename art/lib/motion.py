"""Pictures that move: a finished picture plus light, sparks and coins, frame by frame."""
import math

import numpy as np
from PIL import Image

from kernel import blur
from relief import blend, pixels, rgb


def resized(image, scale, turn=0, about=(.5, .5), to=None):
    """Scaled and turned round a place given as shares; the size stays. scale: a number or (x, y)."""
    h, w = image.shape[:2]
    W, H = to or (w, h)
    sx, sy = scale if isinstance(scale, tuple) else (scale, scale)
    p = image.copy()
    p[..., :3] *= p[..., 3:]
    a = math.radians(turn)
    cx, cy = about[0] * w, about[1] * h
    ox, oy = about[0] * W, about[1] * H
    c, s = math.cos(a), math.sin(a)
    m = (c / sx, s / sx, cx - (c * ox + s * oy) / sx, -s / sy, c / sy, cy - (-s * ox + c * oy) / sy)
    planes = [np.asarray(Image.fromarray(p[..., i]).transform((W, H), Image.AFFINE, m, Image.BICUBIC)) for i in range(4)]
    out = np.clip(np.stack(planes, -1), 0, 1)
    out[..., :3] = np.clip(out[..., :3] / np.maximum(out[..., 3:], 1e-4), 0, 1)
    return out


def sweep(image, t, strength=.75, wide=.16):
    """A band of light that crosses the picture while t goes from 0 to 1."""
    h, w = image.shape[:2]
    y, x = np.mgrid[0:h, 0:w].astype(np.float32)
    at = (x / w + (1 - y / h) * .35) / 1.35
    k = np.exp(-((at - (t * 1.5 - .25)) / wide) ** 2) * strength
    out = image.copy()
    out[..., :3] = 1 - (1 - out[..., :3]) * (1 - k[..., None] * np.array([1, .96, .8], np.float32))
    return out


def twinkle(image, x, y, r, strength, colour="#fff6c8"):
    """A twinkle with four points, over everything; x, y in pixels."""
    h, w = image.shape[:2]
    if strength <= 0 or r <= 0:
        return image
    n = math.ceil(r)
    y0, y1, x0, x1 = max(0, int(y) - n), min(h, int(y) + n + 1), max(0, int(x) - n), min(w, int(x) + n + 1)
    if y0 >= y1 or x0 >= x1:
        return image
    yy, xx = np.mgrid[y0:y1, x0:x1]
    dx, dy = np.abs(xx - x) / r, np.abs(yy - y) / r
    d = np.hypot(dx, dy)
    k = np.clip(1 - d, 0, 1) * np.clip(.02 / (dx * dy + .012) * .6 + np.exp(-d * d * 40), 0, 1) * strength
    light = np.concatenate([np.broadcast_to(rgb(colour), k.shape + (3,)), np.clip(k, 0, 1)[..., None]], -1)
    image[y0:y1, x0:x1] = blend(image[y0:y1, x0:x1], light)
    return image


def halo(image, strength, colour="#ffc040"):
    """Light from behind."""
    a = np.clip(blur(image[..., 3], 9) * 1.5, 0, 1) * strength
    back = np.concatenate([np.broadcast_to(rgb(colour), image.shape[:2] + (3,)), a[..., None]], -1)
    return blend(back, image)


def put(image, thing, x, y):
    """Pastes a small picture, its middle at x, y in pixels."""
    h, w = thing.shape[:2]
    H, W = image.shape[:2]
    left, top = round(x - w / 2), round(y - h / 2)
    y0, y1, x0, x1 = max(0, top), min(H, top + h), max(0, left), min(W, left + w)
    if y0 < y1 and x0 < x1:
        image[y0:y1, x0:x1] = blend(image[y0:y1, x0:x1], thing[y0 - top:y1 - top, x0 - left:x1 - left])
    return image


def empty(w, h, density=1.5):
    return np.zeros((round(h * density), round(w * density), 4), np.float32)


def burst(t, w, h, seed=1, count=26, colours=("#fff6c8", "#ffd040", "#ff9a20"), density=1.5, ring=True):
    """Sparks that fly out of the middle; t from 0 to 1."""
    g = np.random.default_rng(seed)
    image = empty(w, h, density)
    H, W = image.shape[:2]
    R = min(W, H) / 2
    if ring:
        y, x = np.mgrid[0:H, 0:W].astype(np.float32)
        d = np.hypot(x - W / 2, y - H / 2) / R
        k = np.exp(-((d - (.15 + t * .75)) * (9 + 8 * t)) ** 2) * (1 - t) ** 1.3 + np.exp(-(d * (3 + 6 * t)) ** 2) * max(0, 1 - t * 2.2)
        image = np.concatenate([np.broadcast_to(rgb(colours[1]) * .5 + .5, (H, W, 3)), np.clip(k, 0, 1)[..., None]], -1).astype(np.float32)
    for i in range(count):
        a, far, r = g.uniform(0, math.tau), g.uniform(.35, .95), g.uniform(.07, .17) * R
        d = (1 - (1 - t) ** 2.4) * far * R
        twinkle(image, W / 2 + math.cos(a) * d, H / 2 + math.sin(a) * d * .95 + t * t * R * .12, r * (1.2 - t * .6), min(1, (1 - t) * 1.8), colours[i % len(colours)])
    return image


def trimmed(image):
    """Without the empty rows and columns round it."""
    rows, columns = np.flatnonzero(image[..., 3].max(1) > .02), np.flatnonzero(image[..., 3].max(0) > .02)
    return image[rows[0]:rows[-1] + 1, columns[0]:columns[-1] + 1]


def scaled(image, by):
    """Larger or smaller as a whole."""
    size = max(1, round(image.shape[1] * by)), max(1, round(image.shape[0] * by))
    whole = Image.fromarray((np.clip(image, 0, 1) * 255 + .5).astype(np.uint8)).resize(size, Image.LANCZOS)
    return np.asarray(whole, np.float32) / 255


def greyed(image, light=.62):
    """As a button looks while it is locked."""
    out = pixels(image).copy()
    out[..., :3] = (out[..., :3] * .22 + (out[..., :3] @ np.float32([.3, .55, .15]))[..., None] * .78) * np.float32([1, .9, .87]) * light
    return out


def smeared(image, by=14):
    """As a symbol looks on a reel that spins; by: pixels."""
    out = pixels(image).copy()
    out[..., :3] *= out[..., 3:]
    out = sum(np.roll(np.pad(out, ((by, by), (0, 0), (0, 0))), k, 0) for k in range(-by, by + 1))[by:-by] / (2 * by + 1)
    out[..., :3] /= np.maximum(out[..., 3:], 1e-4)
    return out
