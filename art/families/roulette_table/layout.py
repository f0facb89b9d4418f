"""What both roulettes are made of, each in its own look: the cloth's layout, the wheel, the snail. Places are a scene's, y upwards."""
from studio import *

ORDER = [0, 32, 15, 19, 4, 21, 2, 25, 17, 34, 6, 27, 13, 36, 11, 30, 8, 23, 10, 5, 24, 16, 33, 1, 20, 14, 31, 9, 22, 18, 29, 7, 28, 12, 35, 3, 26]
RED, BLACK, GREEN, CREAM, POCKET = "#d01826", "#1c1a22", "#14983c", "#fff6da", 360 / 37
WIDE, HIGH, LOW, LEFT, FOOT = 72, 80, 52, -452, -92  # a number's cell, an outside row's height, the lower left corner of 1
GRIP = 30  # of a line between two cells, for a finger
OUTSIDE = ["2:1"] * 3 + ["1-12", "13-24", "25-36", "1-18", "19-36", "", "", RED, BLACK]  # odd and even stand there in the player's language


def colour_of(number):
    return GREEN if number == 0 else RED if ORDER.index(number) % 2 else BLACK


def box(street, row, streets=1, rows=1):
    return LEFT + (street + streets / 2) * WIDE, FOOT + (row + rows / 2) * HIGH, streets * WIDE, rows * HIGH


def spots():
    """Middle and size of each spot, by its number."""
    on = lambda street, row, wide=GRIP, high=GRIP: (LEFT + street * WIDE, FOOT + row * HIGH, wide, high)
    side, level = lambda street, row: on(street, row + .5, high=HIGH - GRIP), lambda street, row: on(street + .5, row, WIDE - GRIP)
    below = lambda street, streets, row: (LEFT + (street + streets / 2) * WIDE, FOOT - (row + .5) * LOW, streets * WIDE, LOW)
    return ([box(-1, 0, 1, 3)] + [box(*divmod(n, 3)) for n in range(36)] + [side(*divmod(n, 3)) for n in range(36)] +
            [level(street, row) for street in range(12) for row in (1, 2)] + [level(street, 0) for street in range(12)] +
            [on(street, row) for street in range(12) for row in (1, 2)] + [on(street, 0) for street in range(12)] +
            [box(12, row) for row in range(3)] + [below(4 * i, 4, 0) for i in range(3)] + [below(2 * i, 2, 1) for i in (0, 5, 4, 1, 2, 3)])


def layout(look):
    """To lie at (-20, -24)."""
    p, all_ = Picture(1016, 352, 1.5, 2), spots()
    for spot, what in [*zip(all_, range(37)), *zip(all_[145:], OUTSIDE)]:
        x, y, w, h = spot[0] + 528, 152 - spot[1], *spot[2:]
        if isinstance(what, int):
            p.flat(filled(rect(x - w / 2, y - h / 2, w, h), lighter(colour_of(what), .12), darker(colour_of(what), .22)))
            lettering(p, str(what), x, y, 40, CREAM, None, "serif", w - 20)
        elif what[:1] == "#":
            p.flat(rect(x - w / 2, y - h / 2, w, h, 0, "#000", opacity=.16) + polygon([(x - 48, y), (x, y - 19), (x + 48, y), (x, y + 19)], what, stroke=look.second, stroke_width=1.6))
        else:
            p.flat(rect(x - w / 2, y - h / 2, w, h, 0, "#000", opacity=.16))
            lettering(p, what, x, y, 28, CREAM, None, "serif", w - 14) if what else None
    return p.flat("".join(edge(x + 528 - w / 2, 152 - y - h / 2, w, h, 0, 2.4, look.second) for x, y, w, h in all_[:37] + all_[145:])).render(outline=0, shadow=0)


def bowl(look, wood):
    """The part of the wheel that stands still: the ball runs at a radius of 432."""
    c, p = 480, Picture(960, 960, 1, 1)
    p.form(filled(circle(c, c, 452), (.7, darker(wood, .5)), (.87, lighter(wood, .12)), (.885, darker(wood, .35)), (.95, lighter(wood, .4)), (1, darker(wood, .2)),
                  radial=(.5, .5, .5)), "gloss", bevel=2, lift=0, texture="wood")
    look.frame(p, hoop(c, c, 460, 26), bevel=12, spread=6)
    look.trim(p, hoop(c, c, 447, 4) + hoop(c, c, 402, 3) + hoop(c, c, 336, 6), puff=.9, line=.4)
    look.trim(p, around(c, c, 4, path("M0 -394L9 -370L0 -346L-9 -370Z"), 22.5) + around(c, c, 4, path("M-24 -370L0 -379L24 -370L0 -361Z"), 67.5), bevel=5)
    return p


def rotor(look, wood):
    """The part that turns, with 0 at the top; the pockets' middles lie at a radius of 235."""
    c, p = 340, Picture(680, 680, 1.25, 1)
    p.form(circle(c, c, 332, "#000"), "soft", bevel=2, lift=0)
    for i, number in enumerate(ORDER):
        span = POCKET * (i - .5), POCKET * (i + .5)
        p.decal(wedge(266, 332, *span, colour_of(number), c, c) + wedge(200, 266, *span, darker(colour_of(number), .3), c, c))
    p.decal("".join(moved(letters(str(number), 0, -299, 33, "serif", fill=CREAM), c, c, 1, POCKET * i) for i, number in enumerate(ORDER)))
    look.trim(p, around(c, c, 37, rect(-1.6, -332, 3.2, 132), POCKET / 2) + hoop(c, c, 267, 5) + hoop(c, c, 331, 4), puff=.9, line=.3, spread=2)
    p.form(filled(circle(c, c, 202), lighter(wood, .3), darker(wood, .2), radial=(.5, .5, .5)), "gloss", puff=.1, texture="wood")
    look.trim(p, hoop(c, c, 202, 7) + around(c, c, 8, rect(-1.2, -200, 2.4, 140), 22.5), puff=.9, line=.3)
    b = Pen(p, c, c)
    b.metal(circle(0, 0, 58), look.bright, puff=.5), b.metal(around(0, 0, 4, path("M-11 0L-6 -128H6L11 0Z") + circle(0, -134, 17), 45), look.bright), b.metal(circle(0, 0, 27), look.bright)
    return p


def snail_body(b, skin="#f0c060", tie=RED):
    b.fur(taper([(40, -34), (33, -52), (31, -68)], [7, 5, 4]) + taper([(56, -34), (62, -52), (66, -66)], [7, 5, 4]), skin)
    b.fur("M-84 52Q-56 36 -30 34L20 26Q28 8 26 -14Q26 -42 50 -42Q76 -40 73 -12Q68 20 66 34Q64 56 36 56H-76Z", skin, puff=.55)
    for x, y in ((30, -70), (66, -68)):
        b.real(circle(x, y, 11), "#fffdf4"), b.bead(x + 3, y + 1, 5.4, pair=False)
    b.tint(ellipse(37, -16, 7, 5), "#ff7868"), b.smile(-22, 22, x=54)
    b.real("M47 12L30 2V23ZM47 12L66 2V23Z", tie), b.real(circle(47, 12, 4.6), tie)


def snail(b, **body):
    b.draw(Fig(snail_body, **body)), b.draw("roulette", -22, -4, .8)


def furnish(album, cloth, wood, **body):
    """All that the shared templates ask of a game."""
    look = album.look
    album.add("felt", tables.felt, look, 1136, 440, "box", cloth, 22, density=1)
    album.add("layout", layout, look), album.add("bowl", bowl, look, wood, density=1), album.add("rotor", rotor, look, wood, density=1.25)
    album.figure("snail", Fig(snail_body, **body), 150, 130, density=2), album.figure("hero", Fig(snail, **body), 240, 210)
    album.panel("sheet", 1000, 470, darker(cloth, .45)), album.panel("history", 750, 470, darker(cloth, .45))
    album.word("word_you", "YOU WIN", 88), album.word("word_big", "BIG WIN", 116, arch=14)


def compose(album, band):
    album.sounds({"music_bet": "music", "music_ball": "music_bonus", "you_win": "win_medium", "big_win": "win_big", "result": "result", "number": "reveal",
                  "confirm": "pick", "double": "multiply", "undo": "bet_down", "unit_2": "button", "unit_3": "bet_up"}, band)
    for line in ("place your bets", "you win"):
        album.sound("says_" + line.replace(" ", "_"), band.call, line)
