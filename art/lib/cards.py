"""Playing cards, 100 x 140. assets/common has the usual ones; a game draws its own only for another look."""
from colours import darker, lighter
from figures.gaming import INKS, SUITS
from pen import Pen
from relief import Picture
from svg import *
from words import letters, width

RANKS = "A 2 3 4 5 6 7 8 9 10 J Q K".split()
COURT = {"J": dict(hat="cap"), "Q": dict(hair="long", hair_colour="#c8681c", hat="tiara"), "K": dict(hat="crown", beard="#f0ece8", hair_colour="#d8d0d0")}
SIDES = {4: (-1, 1), 5: (-1, 1), 6: (-1, 0, 1), 7: (-1, 0, 1), 8: (-1, 0, 1), 9: (-1, -1 / 3, 1 / 3, 1), 10: (-1, -1 / 3, 1 / 3, 1)}
MIDDLES = {1: (0,), 2: (-1, 1), 3: (-1, 0, 1), 5: (0,), 7: (-.5,), 8: (-.5, .5), 9: (0,), 10: (-2 / 3, 2 / 3)}


def blank():
    return Picture(100, 140).form(filled(rect(1.5, 1.5, 97, 137, 8), "#ffffff", "#f2ece2"), "light", lift=0)


def finished(p, density):
    p.density = density
    return p.render(outline=.8, shadow=0, outline_colour=(.42, .38, .42))


def pip(kind, x, y, size, turn=0):
    return moved(path(SUITS[kind], INKS[kind]), x, y, size / 100, turn)


def rank_mark(rank, x, y, size, ink):
    return moved(letters(rank, 0, 0, size, "slab", fill=ink), x, y, (min(1, size * .82 / width(rank, size, "slab")), 1))


def courtier(b, kind, rank):
    colour = {"spade": "#2850c0", "heart": "#d8142a", "club": "#188848", "diamond": "#f07818"}[kind]
    b.fur(even((0, 30), (34, 40), (48, 70), (0, 72)), colour)
    b.draw("face", hat_colour=colour, **COURT[rank])


def bold(kind, rank, density=1.5):
    """A large rank and one large sign: it reads at 50 units high."""
    p = blank().decal(rank_mark(rank, 29 if rank == "10" else 27, 27, 48, INKS[kind]) + pip(kind, 23, 61, 25))
    if rank in COURT:
        courtier(Pen(p, 63, 90, .58), kind, rank)
    else:
        p.decal(pip(kind, 62, 100, 58))
    return finished(p, density)


def with_pips(kind, rank, index=False, density=2):
    """The classic face, for cards that are squeezed: without an index unless it is asked for."""
    p, count = blank(), RANKS.index(rank) + 1
    if rank in COURT:
        p.decal(rect(19, 16, 62, 108, 4, "#fff0c4", stroke=INKS[kind], stroke_width=1.6) + pip(kind, 29, 27, 13) + pip(kind, 71, 113, 13, 180))
        courtier(Pen(p, 50, 68, .52), kind, rank)
    else:
        places = [(x, y) for y in SIDES.get(count, ()) for x in (-1, 1)] + [(0, y) for y in MIDDLES.get(count, ())]
        p.decal("".join(pip(kind, 50 + x * 19, 70 + y * 41, 56 if count == 1 else 23, 180 * (y > 0)) for x, y in places))
    if index:
        p.decal(around(50, 70, 2, rank_mark(rank, -39, -57, 19, INKS[kind])))
    return finished(p, density)


def rank_picture(rank, red):
    return Picture(40, 40).flat(rank_mark(rank, 20, 19, 44, INKS["heart" if red else "spade"]))


def joker(colour, density=1.5):
    p = blank().decal("".join(letters(c, 13, 16 + 17 * i, 20, "slab", fill=colour) for i, c in enumerate("JOKER")))
    b = Pen(p, 59, 88, .56)
    b.fur(around(0, 34, 7, leaf(30, 22)), colour), b.draw("face", hair=None)
    for points, shade in (([(-20, -30), (-44, -62), (-52, -30)], "#ffc020"), ([(20, -30), (44, -62), (56, -30)], "#ffc020"), ([(0, -30), (0, -70), (16, -96)], colour)):
        b.fur(taper(points, [44, 24, 4]), shade), b.metal(circle(*points[-1], 8))
    b.metal(stroke("M-42 -20Q0 -34 42 -20", 9))
    return finished(p, density)


def back(colour="#b81430", emblem=None, density=2):
    p, field = blank(), rect(7, 7, 86, 126, 4)
    lattice = "".join(f"M{x} 0l140 140M{x + 140} 0l-140 140" for x in range(-140, 100, 10))
    p.decal(filled(field, lighter(colour, .1), darker(colour, .3)) + clipped(line(lattice, .8, lighter(colour, .6), opacity=.55), field) + edge(11, 11, 78, 118, 2, 1.3, "#ffe0a0"))
    b = Pen(p, 50, 70)
    b.metal(star(0, 0, 30, 23, 12), bevel=2.5), b.gloss(circle(0, 0, 20), darker(colour, .2), puff=.3)
    b.draw(emblem or "crown", 0, 0, .27)
    return finished(p, density)
