"""The mini games: a tea tray and a night sky for the two sic bo, a pocket machine for poker, a ticket kiosk for lotto."""
from studio import *
import frames

album = Album("minigames", Look())
TEA = Look(("#7a1c1c", "#c83030"), metal="bamboo", ornament="nodes", letters="brush")
NIGHT = Look(("#101838", "#30e0ff"), metal="iron", ornament="bulbs", letters="block", accent="silver")
POCKET = Look(("#d02a78", "#fff0d0"), metal="enamel", ornament="bulbs", letters="slab")
KIOSK = Look(("#1a8a5a", "#ffb020"), metal="silver", ornament="studs", letters="block")
PIPS = {1: [(0, 0)], 3: [(-1, 1), (0, 0), (1, -1)], 5: [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)]}


def die(b, x, y, size, pips, colour="#fffaf0", ink="#c83030"):
    b.gloss(rect(x - size / 2, y - size / 2, size, size, size / 5), colour, bevel=4)
    for dx, dy in PIPS[pips]:
        b.paint(circle(x + dx * size * .26, y + dy * size * .26, size * .095), ink)


def die_under_lid(b):
    b.gloss(ellipse(0, 40, 58, 16), "#f4e8d0")
    die(b, 0, 18, 52, 5)
    b.sub(-4, -14, turn=-14).gloss(path("M-54 0Q-50 -42 0 -42Q50 -42 54 0Z") + circle(0, -46, 9), "#c83030")


def two_dice(b):
    die(b, -14, -10, 76, 5, "#30c8ff", "#101838")
    die(b, 32, 30, 48, 1, "#ff50b0", "#ffffff")


def ace_with_lever(b):
    b.metal(rect(26, 8, 24, 12, 4) + rect(42, -30, 8, 48, 4), "silver", bevel=2)
    b.gloss(circle(46, -36, 12), "#e02030")
    b.gloss(rect(-48, -52, 82, 106, 14), "#d02a78", bevel=5)
    b.gloss(rect(-37, -41, 60, 84, 7), "#fff8e8", puff=.1)
    b.paint(path("M-7 -26C6 -8 16 -4 16 7C16 19 1 20 -4 12L1 27H-15L-10 12C-15 20 -30 19 -30 7C-30 -4 -20 -8 -7 -26Z"), "#201828")


def globe(b):
    b.gloss(path("M-36 56L-22 28H22L36 56Z"), "#1a8a5a", bevel=4)
    b.gloss(circle(0, -10, 47), "#c8f0ff")
    for x, y, colour in ((-22, 6, "#e03040"), (4, 17, "#ffb020"), (26, 0, "#1a8a5a"), (0, -12, "#2a70e0"), (-16, -34, "#ffb020")):
        b.gloss(circle(x, y, 14), colour)
        b.paint(circle(x, y, 6), "#ffffff")


def all_games(b):
    ace_with_lever(b.sub(2, -8, .85, turn=10))
    die(b, -28, 28, 50, 3)
    b.gloss(circle(32, 34, 22), "#ffb020")
    b.paint(circle(32, 34, 10), "#ffffff")


def ball():
    """White, for the scene to colour."""
    return Picture(44, 44, 2).form(filled(circle(22, 22, 20), "#ffffff", "#d0d0d0"), "gloss", bevel=8, lift=0)


def dish(rim, middle, stuff):
    p = Picture(240, 240)
    p.form(filled(circle(120, 119, 112), *middle), "soft", bevel=4)
    return p.form(hoop(120, 119, 106, 12, rim), stuff, puff=.9, line=.5)


def lid():
    p = Picture(224, 224)
    p.form(filled(circle(112, 111, 106), "#e85048", "#a01820"), "gloss", bevel=40)
    p.flat(hoop(112, 111, 92, 4, "#f4e8d0") + around(112, 111, 12, ellipse(0, -66, 9, 19, "#f4e8d0")))
    return p.form(circle(112, 111, 26, "#fff"), "gold", bevel=12)


def rolling_digit(n):
    return lettering(Picture(60, 76), str(n), 30, 38, 60, "#1a3a2a", "#fff6da", "round")


def flap(digit, is_upper):
    """Half a card of the lotto's clock."""
    middle = 22 if is_upper else 0
    card = Picture(32, 22, 3).flat(rect(0, middle - 22, 32, 44, 5, "#34343c" if is_upper else "#202026"))
    return lettering(card, str(digit), 16, middle, 34, "#ffd23c", None, "round").flat(rect(0, middle - .6, 32, 1.2, 0, "#000000"))


for name, look in (("tea", TEA), ("night", NIGHT), ("pocket", POCKET), ("kiosk", KIOSK)):
    album.add(name, frames.panel, look, 780, 490 if look == NIGHT else 440, density=1.25, border=(70, 70, 70, 70))
    album.add(name + "_plate", frames.plate, look, 120, 64, border=(30, 30, 30, 30))
for name, hero in (("sicbo", die_under_lid), ("sicbo_new", two_dice), ("poker", ace_with_lever), ("lotto", globe), ("all", all_games)):
    album.figure("icon_" + name, hero, 84, 84, density=2)
for side, colour in (("small", "blue"), ("big", "red")):
    album.add("tea_" + side, title, TEA, side.upper(), 52, colour)
    album.add("night_" + side, title, NIGHT, side.upper(), 52, colour)
album.add("poker_title", title, POCKET, "MINI POKER", 44)
album.add("lotto_title", title, KIOSK, "MINI LOTTO", 42)
album.add("ball", ball)
album.add("tea_dish", dish, "#c83030", ("#fff8e8", "#e0d0b0"), "gloss")
album.add("night_dish", dish, "#2090e8", ("#101838", "#28408a"), "gem")
album.add("lid", lid)
album.figure("chest", "chest", 150)
for digit in (0, 3, 5, 8):
    album.add(f"roll_{digit}", rolling_digit, digit)
for place in range(1, 11):
    for half in ("up", "down"):
        album.add(f"flap_{half}_{place:02}", flap, place % 10, half == "up", density=3)
album.sounds({"firework": "firework", "rolling": "spinning", "digit": "reel_stop", "chest_moves": "fly", "chest_opens": "reveal",
              "win": "win_medium"}, Band(key="C", lead="square", bpm=104))
