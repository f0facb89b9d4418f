"""A rig's poses as pixels, worked out as the engine does (src/engine/motion/pose.cpp). Places are complex numbers, y upwards."""
import cmath
import math

import numpy as np

from gaits import Wave

AT_REST = dict(at=(0, 0), angles=(0,), scale=(1, 1), color=(1, 1, 1, 1), alpha=(1,), bend=(0,), snake=(0,))
EASES_IN = dict(Quad=lambda t: t ** 2, Cubic=lambda t: t ** 3, Quart=lambda t: t ** 4, Quint=lambda t: t ** 5, Sine=lambda t: 1 - math.cos(t * math.pi / 2),
                Back=lambda t: t * t * (2.70158 * t - 1.70158), Elastic=lambda t: 2 ** (10 * t - 10) * math.cos((1 - t) * 2 * math.pi / .3))


class Drawn:
    parts = {}  # each process draws a part once for all its frames


def eased(name, t):
    if name == "Linear":
        return t
    if name.startswith("InOut"):
        return eased("In" + name[5:], 2 * t) / 2 if t < .5 else 1 - eased("In" + name[5:], 2 - 2 * t) / 2
    return EASES_IN[name[2:]](t) if name.startswith("In") else 1 - EASES_IN[name[3:]](1 - t)


def keyed(move, share):
    reached = [key for key in move.keys if key[0] <= share]
    at, value, _ = reached[-1] if reached else move.keys[0]
    if move.field == "picture" or len(reached) in (0, len(move.keys)):
        return value
    end, to, ease = move.keys[len(reached)]
    return np.add(value, np.subtract(to, value) * eased(ease, (share - at) / (end - at)))


def values_at(rig, state, share):
    values = {name: {"picture": "", **{field: np.array(v, float) for field, v in AT_REST.items()}} for name in rig.parts}
    for move in rig.states[state].moves:
        own = values[move.of]
        if isinstance(move, Wave):
            own[move.field] += np.multiply(move.by, math.sin(2 * math.pi * (move.cycles * share - move.lag)))
        elif move.field == "picture":
            own["picture"] = keyed(move, share)
        else:
            own[move.field][:] = keyed(move, share)
    return values


def corners_of(part):
    """Lower left and upper right, from its joint."""
    left, top, right, bottom = part.box
    return complex(left - part.at[0], part.at[1] - bottom), complex(right - part.at[0], part.at[1] - top)


def bent(part, own, at):
    """Where a place of the part has come to, and its turn there."""
    if part.joints < 2 or not part.looks:
        return at, 1
    axis = 1j if part.along == "y" else 1
    low, high = (corner / axis for corner in corners_of(part))
    length, way = high.real - low.real, (at / axis).real
    middle = (low.real + high.real) / 2 / length
    turn = lambda u: cmath.exp(1j * math.radians(own["bend"][0] * u + own["snake"][0] * 4 * u * (u - 2 * middle)))
    spine = sum(turn(way / length * (i + .5) / 4) for i in range(4)) * axis * way / 4
    return spine + turn(way / length) * (at - axis * way), turn(way / length)


def strips(rig, state, share):
    """For each part that shows, the lowest first: the part, its look, its colour, and its corners as (place, u, v), two for each joint."""
    values = values_at(rig, state, share)

    def placed(part, point):
        own = values[part.name]
        point = complex(point.real * own["scale"][0], point.imag * own["scale"][1]) * cmath.exp(1j * math.radians(own["angles"][0]))
        joint = complex(*np.add(rig.offset(part), own["at"]))
        if not part.on:
            return joint + point
        joint, turn = bent(rig.parts[part.on], values[part.on], joint)
        return placed(rig.parts[part.on], joint + turn * point)

    def colour(part):
        own = values[part.name]
        return own["color"] * (1, 1, 1, own["alpha"][0]) * (colour(rig.parts[part.on]) if part.on else 1)

    for part in rig.parts.values():
        own = values[part.name]
        if own["picture"] in part.looks:
            low, high = corners_of(part)
            shares = [(side, i / part.joints) if part.along == "y" else (i / part.joints, side) for i in range(part.joints + 1) for side in (0, 1)]
            spots = [low + complex(u * (high - low).real, v * (high - low).imag) for u, v in shares]
            yield part, own["picture"], colour(part), [(placed(part, bent(part, own, spot)[0]), u, 1 - v) for spot, (u, v) in zip(spots, shares)]


def box_around(rig, state, moments):
    """Left, top, right, bottom in even units, y downwards."""
    places = np.array([corner[0] for share in moments for *_, corners in strips(rig, state, share) for corner in corners])
    return (2 * math.floor(places.real.min() / 2), 2 * math.floor(-places.imag.max() / 2),
            2 * math.ceil(places.real.max() / 2), 2 * math.ceil(-places.imag.min() / 2))


def sampled(image, u, v):
    h, w = image.shape[:2]
    x, y = np.clip(u * w - .5, 0, w - 1.001), np.clip(v * h - .5, 0, h - 1.001)
    i, j = x.astype(int), y.astype(int)
    right, down = (x - i)[:, None], (y - j)[:, None]
    return (image[j, i] * (1 - right) + image[j, i + 1] * right) * (1 - down) + (image[j + 1, i] * (1 - right) + image[j + 1, i + 1] * right) * down


def covered(corners, height, width):
    """The place in the picture for each pixel under a strip, as u + v j; NaN beside it."""
    inside = np.full((height, width), np.nan, np.complex64)
    cross = lambda a, b: (np.conj(a) * b).imag
    for three in zip(corners, corners[1:], corners[2:]):
        (a, in_a), (b, in_b), (c, in_c) = three
        xs, ys, area = [p.real for p in (a, b, c)], [p.imag for p in (a, b, c)], cross(b - a, c - a)
        rows, columns = (np.arange(max(0, int(min(v))), min(most, int(max(v)) + 1)) for v, most in ((ys, height), (xs, width)))
        if area and len(rows) and len(columns):
            pixel = columns[None] + .5 + 1j * (rows[:, None] + .5) - a
            s, t = cross(pixel, c - a) / area, cross(b - a, pixel) / area
            np.copyto(inside[rows[0]:rows[-1] + 1, columns[0]:columns[-1] + 1], in_a + (in_b - in_a) * s + (in_c - in_a) * t,
                      casting="unsafe", where=(s > -1e-6) & (t > -1e-6) & (s + t < 1 + 1e-6))
    return inside


def frame(rig, state, share, box, density, pixels_of):
    """RGBA; it is drawn twice as large first."""
    left, top, right, bottom = box
    height, width = round((bottom - top) * density), round((right - left) * density)
    out = np.zeros((2 * height, 2 * width, 4), np.float32)  # the colours times their alpha
    for part, look, colour, corners in strips(rig, state, share):
        inside = covered([((place.conjugate() - complex(left, top)) * 2 * density, complex(u, v)) for place, u, v in corners], *out.shape[:2])
        image, here = np.clip(pixels_of(part, look) * colour, 0, 1), ~np.isnan(inside)
        image[..., :3] *= image[..., 3:]
        paint = sampled(image, inside[here].real, inside[here].imag)
        out[here] = np.minimum(out[here] + paint, 1) if part.adds else paint + out[here] * (1 - paint[:, 3:])
    out = out.reshape(height, 2, width, 2, 4).mean((1, 3))
    out[..., :3] /= np.maximum(out[..., 3:], 1e-4)
    return out
