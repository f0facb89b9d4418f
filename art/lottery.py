"""The two lotteries: their icons, the day's energy, and the badges of the prizes."""
from studio import *

album = Album("lottery", Look())


def ticket(b, colour="#e02838"):
    b.gloss(path("M-54 -32H54V-11A11 11 0 0 0 54 11V32H-54V11A11 11 0 0 0 -54 -11Z"), colour, bevel=4, puff=.15)
    b.paint(rect(-36, -22, 72, 44, 6), "#fff4d8")
    b.metal(star(0, 0, 19, 9), bevel=3)
    for x in (-27, 27):
        b.paint(circle(x, 0, 4.5), colour)


def tickets(b):
    b.draw(Fig(ticket, colour="#1fa03a", turn=-26), -2, -14, .9)
    b.draw(Fig(ticket, turn=-6), 2, 10, .98)


def winning_tickets(b):
    tickets(b)
    b.draw("coin", -32, 26, .42), b.draw("coin", 34, -28, .42)


def balls(b, colours=("#1a74e0", "#8a2ae0", "#f08a14")):
    for (x, y), colour in zip(((0, -24), (-27, 20), (27, 20)), colours):
        b.gloss(circle(x, y, 30), colour)
        b.paint(circle(x, y, 17), "#fffaf0")
        b.paint(stroke(f"M{x - 7} {y - 8}H{x + 7}L{x - 2} {y + 10}", 5), "#201028")


def battery(b, charge="#38e048"):
    b.metal(rect(-13, -58, 26, 16, 4), "silver", bevel=3)
    b.gloss(rect(-33, -46, 66, 102, 12), charge, bevel=8)
    b.metal(rect(-35, -48, 70, 16, 6) + rect(-35, 42, 70, 16, 6), "silver", bevel=3)
    b.gloss(path("M8 -28L-18 10H-2L-8 38L18 -2H2Z"), "#fff040", puff=.2)


def badge(words, colour):
    p = Picture(56, 34, 2)
    p.form(filled(rect(2, 2, 52, 29, 12), *shades(colour)), "gloss", bevel=5)
    return lettering(p, words, 28, 16, 19, room=44)


def greyed(what):
    return motion.greyed(portrait(Fig(what), 84).render())


album.figure("icon_tickets", tickets, 84)
album.figure("icon_prize", winning_tickets, 84)
album.figure("icon_balls", balls, 84)
album.add("icon_balls_off", greyed, balls)
album.figure("battery", battery, 170)
album.figure("battery_empty", Fig(battery, charge="#50505c"), 84)
BADGES = [("1", "red"), ("2", "purple"), ("3", "blue"), ("3", "blue"), ("4", "green"), ("5", "orange")]
BADGES += [(f"{kind} x{times}", colour) for times in (2, 3, 4) for kind, colour in BADGES[4:]]
for i, (words, colour) in enumerate(BADGES):
    album.add(f"badge_{i:02}", badge, words, colour, density=2)
album.sounds({"open": "reveal", "change_panel": "pick", "rules": "change", "take": "collect", "warning": "lose",
              "battery_in": "fly", "battery_work": "multiply", "energy": "level_up"}, Band(key="A", lead="marimba"))
