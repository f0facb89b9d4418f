"""Brindor 4's seasonal fish, from the side: dancing lions for the New Year, and masked ones for Halloween."""
from studio import *


def dancer(b, colour="#e42428", fringe="#fff4e0"):
    """A carp in a lion's mask, to the right."""
    b.draw(Fig("carp", colour=colour, belly=fringe, flip=True, turn=-18), -22, 6, 1.05), b.draw(Fig("festival_lion", colour=colour, fringe=fringe), 38, -4, .74)


def masked(b, colour="#f08020", fins="#58288c"):
    """A grinning pumpkin with fins and a hat, to the right."""
    tail = blob([(-40, 4), (-72, -36), (-94, -30), (-80, 4), (-94, 38), (-72, 42)])
    b.fur(tail, fins, darker(fins, .3), puff=.6), b.fur(blob([(-44, -30), (-52, -62), (-20, -58), (-6, -44)]), fins, puff=.6)
    for x, wide in ((-30, 30), (30, 30), (0, 34)):
        b.gloss(ellipse(x, 4, wide, 50), lighter(colour, .08 if x == 0 else 0), darker(colour, .25), puff=.6, line=.4)
    b.real(polygon([(6, -14), (24, -14), (15, -32)]) + polygon([(36, -14), (52, -14), (44, -32)]) + blob([(0, 6), (28, 20), (58, 4), (48, 30), (26, 37), (8, 28)]), "#ffe060", "#ff9020", material="light")
    b.fur(moved(leaf(34, 14), -22, 22, 1, -100), fins, puff=.5), b.draw(Fig("top_hat", colour="#2c2040", band=fins), 4, -62, .62, turn=-8)


SEASON = {"lion_red": dancer, "lion_blue": Fig(dancer, colour="#2880e8", fringe="#e8f8ff"), "lion_yellow": Fig(dancer, colour="#f0b020", fringe="#fff0d0"),
          "halloween_red": Fig(masked, colour="#e85028", fins="#701828"), "halloween_blue": Fig(masked, colour="#f09028", fins="#2050a0"), "halloween_purple": Fig(masked, colour="#a858e0", fins="#402070")}


def add_season(album):
    for name, figure in SEASON.items():
        album.figure(name, Fig(figure, turn=90), 150, 186)
