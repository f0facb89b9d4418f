"""Chips, cards and dice of the table games, and the disc that counts free games."""
import cards
from common import album
from figures.gaming import SUITS, pips
from pen import Fig
from relief import Picture
from svg import *

CHIPS = {  # in the order in which the games number them: light, middle, dark of the body, and its spots
    "blue": ("#4a9bff", "#1552c4", "#0a2a78", "#fff6da"),
    "green": ("#5fd04a", "#178a2c", "#064a1c", "#fff6da"),
    "orange": ("#ffb14a", "#e8700c", "#8a3402", "#fff6da"),
    "purple": ("#b777ff", "#6a22b8", "#320a70", "#fff6da"),
    "red": ("#ff6a58", "#c8182a", "#6c0616", "#fff6da"),
    "water": ("#7aeaf0", "#12a0b4", "#045466", "#fff6da"),
    "black": ("#6a6470", "#2c2833", "#0c0a12", "#ffd76a"),
    "yellow": ("#fff08a", "#f0bc14", "#946204", "#a81428"),
    "pink": ("#ffa6d4", "#e8488e", "#88144c", "#fff6da"),
}


def chip(light, middle, dark, spots):
    c, r = 42, 38
    p = Picture(84, 84)
    p.form(filled(circle(c, c, r), light, (.5, middle), dark), "soft", bevel=5)
    p.decal(around(c, c, 6, f'<path d="M-8 {-r}L8 {-r}L5.6 {-r + 11}L-5.6 {-r + 11}Z" fill="{spots}"/>'))
    p.form(circle(c, c, 28, "#fff"), "gold", bevel=2.5, spread=2)
    p.form(filled(circle(c, c, 25.5), middle, dark), "matt", lift=0)
    p.flat(filled(ellipse(c, 27, 17, 8), (0, "#ffffff", .35), (1, "#ffffff", 0)))
    return p


def coin():
    c = 42
    p = Picture(84, 84)
    p.form(circle(c, c, 38, "#fff"), "gold", bevel=6)
    p.form(filled(circle(c, c, 29), "#b4640c", "#6a2c04"), "matt", lift=0)
    p.flat(filled(ellipse(c, 25, 20, 9), (0, "#ffffff", .35), (1, "#ffffff", 0)))
    return p


def free_disc():
    """As large as the spin button, but plainly no button: dark and flat."""
    p = Picture(124, 128, 2)
    p.form(circle(62, 62, 57, "#fff"), "gold", bevel=7)
    p.form(filled(circle(62, 62, 47), "#1c2f9a", "#080c38"), "matt", lift=0)
    p.flat(filled(ellipse(62, 32, 34, 14), (0, "#8fb4ff", .4), (1, "#8fb4ff", 0)))
    return p


def cube_side(count):
    """Fills its square, for a die that is built of six."""
    return Picture(64, 64, origin=(-32, -32)).flat(filled(rect(-32, -32, 64, 64, 6), (.6, "#fffcf4"), (1, "#d8ccc0"), radial=(.5, .5, .7)) + moved(pips(count), 0, 0, .64))


for name, look in CHIPS.items():
    album.add(f"chip_{name}", chip, *look)
album.add("chip_coin", coin)
album.add("slot_free", free_disc, density=2)
for number, rank in enumerate(cards.RANKS, 1):
    for kind in SUITS:
        album.add(f"card_{kind}_{number:02d}", cards.bold, kind, rank)
        album.add(f"pips_{kind}_{number:02d}", cards.with_pips, kind, rank, density=2)
    album.add(f"rank_red_{number:02d}", cards.rank_picture, rank, True)
    album.add(f"rank_black_{number:02d}", cards.rank_picture, rank, False)
album.add("card_joker_red", cards.joker, "#d8102c")
album.add("card_joker_black", cards.joker, "#303050")
album.add("card_back", cards.back, density=2)
album.add("card_back_blue", cards.back, "#1c48b0", density=2)
for kind in SUITS:
    album.figure(f"suit_{kind}", Fig("suit", kind=kind), 56)
for count in range(1, 7):
    album.figure(f"die_{count}", Fig("die", count=count), 100)
    album.figure(f"die_top_{count}", Fig("die_face", count=count), 72)
    album.add(f"die_side_{count}", cube_side, count)
album.figure("dice_cup", "dice_cup", 220)

USES = [
    ("chip_coin", "a coin that carries an amount"), ("chip_*", "chips of the table games; the amount stands in the middle"), ("card_back*", "a card from behind"), ("card_joker_*", "jokers"),
    ("card_*", "`card_<spade, heart, club, diamond>_<01 to 13>`, the ace first: large rank, readable when small"), ("pips_*", "the same with classic pips and no rank, to be squeezed"),
    ("rank_*", "ranks, red and black, to lay on those"), ("suit_*", "the four suits"), ("die_?", "a die over its corner, that number on top"), ("die_top_*", "a die from above"),
    ("die_side_*", "sides of a die that is built of six"), ("dice_cup", "covers the dice"),
]
