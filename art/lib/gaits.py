"""What a rig's states are made of: waves and keys, and ready motions from them. Each gives a list of moves; add them up with +.

Fields are the engine's (src/engine/motion/bones.h): at, angles, scale, color, alpha, picture, bend, snake. Here up is positive and turns
are counter-clockwise. Light is painted on the parts, so keep turns below about 35 degrees.
"""
from collections import namedtuple

Wave = namedtuple("Wave", "of field by lag cycles")
Keys = namedtuple("Keys", "of field keys")


def wave(of, field, by, lag=0, cycles=1):
    """Swings by so much to either side, `lag` of a cycle late."""
    return [Wave(of, field, by, lag, cycles)]


def keys(of, field, *keys_):
    """Each key: (share of the state's length, value) or (share, value, "OutBack")."""
    return [Keys(of, field, [(*key, "Linear")[:3] for key in keys_])]


def hold(of, field, value):
    return keys(of, field, (0, value))


def in_turns(parts, by, lag=0, cycles=1):
    """Pairs that mirror each other: every second one swings the other way."""
    return [Wave(part, "angles", -by if i % 2 else by, lag, cycles) for i, part in enumerate(parts)]


def sway(*chain, by=6, lag=.12, cycles=1):
    """Each follows the one before it: a tail's pieces, ears, sleeves, weed."""
    return [Wave(part, "angles", by, lag * (i + 1), cycles) for i, part in enumerate(chain)]


def breathe(body, head=None, arms=(), by=1):
    """The body's joint is at its feet."""
    return wave(body, "scale", (-.012 * by, .025 * by)) + (wave(head, "angles", 2.5 * by, .2) if head else []) + in_turns(arms, 4 * by, .12)


def swim(body, tail=None, fins=(), by=1, cycles=1):
    """A wave runs down a body with joints that looks to the right; its joint is near the head."""
    moves = wave(body, "bend", 24 * by, .25, cycles) + wave(body, "snake", 9 * by, 0, cycles) + wave(body, "angles", 3 * by, 0, cycles)
    if tail:
        moves += wave(tail, "angles", -14 * by, .42, cycles) + wave(tail, "bend", 24 * by, .55, cycles)
    return moves + in_turns(fins, 16 * by, .1, cycles)


def flap(wings, body=None, by=28, cycles=1):
    """Wings with joints bend as they beat, and the body rides on them."""
    bends = [Wave(wing, "bend", by * (-1 if i % 2 else 1), .2, cycles) for i, wing in enumerate(wings)]
    return in_turns(wings, by, 0, cycles) + bends + (wave(body, "at", (0, by / 7), .3, cycles) if body else [])


def walk(legs, arms=(), body=None, by=22):
    """Two steps, on the spot."""
    return in_turns(legs, by) + in_turns(arms, -by * .8) + (wave(body, "at", (0, by / 10), -.25, 2) + wave(body, "angles", by / 12) if body else [])


def hop(body, height=24):
    """Crouches, leaps and lands. The body's joint is at its feet."""
    return (keys(body, "at", (.18, (0, 0)), (.48, (0, height), "OutQuad"), (.76, (0, 0), "InQuad")) +
            keys(body, "scale", (0, (1, 1)), (.16, (1.1, .86), "OutQuad"), (.3, (.94, 1.09), "OutQuad"), (.72, (1, 1)), (.84, (1.09, .89), "OutQuad"),
                 (1, (1, 1), "OutBack")))


def pop(body, to=1.25):
    """Swells and settles, as a symbol that wins."""
    return keys(body, "scale", (0, 1), (.3, to, "OutBack"), (.6, to), (1, 1, "InOutSine"))


def shake(body, by=8, times=4):
    """Dies away: a hit, a bell."""
    swings = [((i + .5) / (2 * times), by * (-1) ** i * (1 - i / (2 * times)), "InOutSine") for i in range(2 * times)]
    return keys(body, "angles", (0, 0), *swings, (1, 0, "InOutSine"))


def blink(eyes, shut="shut", at=.6, share=.06):
    """`shut` is another look of that part."""
    return keys(eyes, "picture", (0, ""), (at, shut), (at + share, ""))
