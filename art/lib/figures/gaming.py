"""Cards, dice and chips."""
from colours import darker, lighter
from pen import figure
from svg import *
from words import letters

SUITS = {  # about 100 high
    "spade": "M0 -50C14 -26 46 -12 46 12C46 34 16 40 5 22Q6 40 17 50H-17Q-6 40 -5 22C-16 40 -46 34 -46 12C-46 -12 -14 -26 0 -50Z",
    "heart": "M0 48C-14 24 -48 4 -48 -22C-48 -52 -8 -54 0 -24C8 -54 48 -52 48 -22C48 4 14 24 0 48Z",
    "club": "M-17 50Q-6 40 -5 18C-16 40 -48 32 -48 9C-48 -12 -26 -18 -14 -10C-34 -30 -18 -50 0 -50C18 -50 34 -30 14 -10C26 -18 48 -12 48 9C48 32 16 40 5 18Q6 40 17 50Z",
    "diamond": "M0 -52Q18 -22 40 0Q18 22 0 52Q-18 22 -40 0Q-18 -22 0 -52Z",
}
INKS = {"spade": "#1c1828", "club": "#1c1828", "heart": "#d8102c", "diamond": "#d8102c"}
PIPS = {1: ((0, 0),), 2: ((-1, 1), (1, -1)), 3: ((-1, 1), (0, 0), (1, -1)), 4: ((-1, -1), (1, -1), (-1, 1), (1, 1)), 5: ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)),
        6: ((-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1))}


def pips(count):
    """On a face from -50 to 50; one and four are red."""
    return "".join(circle(x * 24, y * 26, 20 if count == 1 else 10.5, "#d8102c" if count in (1, 4) else "#1c2450") for x, y in PIPS[count])


@figure
def suit(b, kind="spade", colour=None):
    b.gloss(SUITS[kind], colour or lighter(INKS[kind], .1), puff=.65)


@figure
def playing_card(b, rank="A", kind="spade"):
    b.real(rect(-40, -56, 80, 112, 8), "#ffffff", "#f0e8e0", material="matt", bevel=2.5, line=.9)
    b.paint(letters(rank, -23, -38, 30, "slab") + moved(path(SUITS[kind]), 4, 14, .56), INKS[kind])


@figure
def hand_of_cards(b, ranks="QKA"):
    for i, rank in enumerate(ranks):
        b.sub(0, 70, turn=(i - (len(ranks) - 1) / 2) * 19).draw(playing_card, 0, -70, .85, rank=rank, kind=("spade", "heart", "club", "diamond")[(len(ranks) - 1 - i) % 4])


@figure
def die_face(b, count=5, colour="#fffcf4"):
    b.gloss(rect(-50, -50, 100, 100, 20), colour, bevel=13), b.carve(pips(count), .7), b.paint(pips(count), "#000")


@figure
def die(b, count=5, colour="#fffcf4"):
    """Seen over a corner, `count` on top."""
    left, right = {1: (2, 3), 2: (3, 1), 3: (1, 2), 4: (2, 1), 5: (1, 3), 6: (3, 2)}[count]
    b.gloss(polygon([polar(52, 60 * i) for i in range(6)], stroke="{fill}", stroke_width=14, stroke_linejoin="round"), darker(colour, .06), bevel=6)
    for n, matrix, shade in ((left, ".47 .27 0 .54 -25 14.5", .1), (right, ".47 -.27 0 .54 25 14.5", .22), (count, ".47 .27 -.47 .27 0 -28.5", 0)):
        side = lambda shape: f'<g transform="matrix({matrix})">{shape}</g>'
        b.paint(blurred(side(rect(-50, -50, 100, 100, 16)), .8), darker(colour, shade), "light"), b.paint(side(pips(n)), "#000", "light")


@figure
def dice_cup(b, colour="#8c2c1c", metal="gold"):
    """Upside down, as it stands on the table."""
    b.gloss("M-30 -48Q0 -60 30 -48Q44 -10 48 42Q0 62 -48 42Q-44 -10 -30 -48Z", colour, puff=.6)
    b.metal(stroke("M-48 42Q0 62 48 42", 8) + stroke("M-35 -32Q0 -20 35 -32", 4) + star(0, 12, 17, 8, 4) + ellipse(0, -55, 11, 7), metal)


@figure
def casino_chip(b, colour="#d8142a"):
    b.gloss(circle(0, 0, 56), colour, bevel=8), b.mark(around(0, 0, 8, rect(-7, -56, 14, 14)), "#fff6e0")
    b.metal(circle(0, 0, 37), bevel=4), b.gloss(circle(0, 0, 31), colour, puff=.3, lift=0), b.metal(star(0, 1, 21, 10))


@figure
def roulette(b):
    b.gloss(circle(0, 0, 62), "#742414", bevel=8, texture="wood"), b.metal(circle(0, 0, 53), bevel=2), b.real(circle(0, 0, 50), "#1c1418", bevel=3, lift=0)
    b.paint("".join(wedge(0, 50, 20 * k, 20 * k + 20, "#d8142a" if k else "#1f9d2f") for k in range(0, 18, 2)), "#000")
    b.metal(circle(0, 0, 32), bevel=4), b.gloss(circle(0, 0, 27), "#8c4420", puff=.4, lift=0), b.metal(around(0, 0, 4, path("M-3 0L-2 -20H2L3 0Z") + circle(0, -21, 4), 45) + circle(0, 0, 8)), b.real(circle(28, -30, 6.5), "#ffffff", puff=.9)
