"""Chips of the table games, a blank coin, and the disc that counts free games."""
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


def add(album):
    for name, look in CHIPS.items():
        album.add(f"chip_{name}", chip, *look)
    album.add("chip_coin", coin)
    album.add("slot_free", free_disc, density=2)
