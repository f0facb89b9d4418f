"""Dunmoss: a juice stall at noon, kept by a mango who winks at whoever is thirsty."""
import re
from pathlib import Path

from rig import *
from studio import *
from tables import wheel, wheel_rim

look = Look(("#ff5a7a", "#b8f060"), metal="enamel", ornament="leaves", letters="round", accent="gold")
album = Album("dunmoss", look)
PINK, LIME, CREAM, WOOD, STRAW = "#ff5a7a", "#b8f060", "#fff6da", "#d8924c", "#f4c85c"


# --- the hero

def body(b):
    b.gloss(blob([(6, -62), (44, -46), (58, 4), (38, 52), (-8, 66), (-48, 50), (-52, 8), (-32, -44)]), "#ff6a3c", (.45, "#ffb428"), "#b4dc3c", puff=.7, line=.9)
    b.tint(ellipse(-30, 16, 10, 6), "#ff5a5a", 3), b.tint(ellipse(34, 14, 10, 6), "#ff3c4c", 3)
    b.fur("M-20 16Q4 22 30 12Q30 44 6 44Q-16 44 -20 16Z", "#7c1c20", puff=.1, lift=0), b.paint(clipped(ellipse(8, 44, 17, 14), path("M-20 16Q4 22 30 12Q30 44 6 44Q-16 44 -20 16Z")), "#ff7a8c")
    b.paint("M-17 18Q4 24 27 15L25 23Q4 30 -15 24Z", "#ffffff")


def eyes(b):
    b.eye(24, -10, 14, "#38a03c", pupil=.6, pair=False), b.eye(-18, -8, 14, "#38a03c", pupil=.6, pair=False)
    b.real(stroke("M12 -34Q24 -42 38 -32M-34 -30Q-22 -40 -8 -32", 4.5), "#a83414", line=.2)


def wink(b):
    b.eye(-18, -8, 14, "#38a03c", pupil=.6, pair=False)
    b.real(stroke("M8 -6Q24 -20 40 -8", 6), "#7c1c10", line=.2), b.real(stroke("M12 -28Q24 -32 38 -24M-34 -34Q-22 -46 -8 -36", 4.5), "#a83414", line=.2)


def hat(b):
    b.real(ellipse(2, -50, 62, 17), STRAW, "#c0862c", material="soft", texture="cloth", line=.9)
    b.real("M-30 -54Q-28 -94 4 -94Q36 -94 36 -54Q4 -42 -30 -54Z", "#ffdc80", "#d89c38", material="soft", texture="cloth"), b.real("M-30 -56Q4 -44 36 -56L36 -67Q4 -55 -30 -67Z", PINK, puff=.4)
    b.real(moved(leaf(40, 18), 34, -66, 1, 52), "#58c040")


def juice(b, colour="#ff9a1c"):
    b.real(stroke("M10 -20L26 -62L44 -66", 6), PINK, puff=.8)
    b.real("M-30 -34H30L22 52Q0 60 -22 52Z", "#ffffff", "#d0f0ff", material="gem", puff=.3, line=.9), b.real("M-26 -18H26L20 47Q0 54 -20 47Z", lighter(colour, .3), colour, material="gem", puff=.4)
    b.shine("M-22 -28H-12L-12 44H-16Z", .7), b.gloss(circle(-28, -36, 17), "#ffb020"), b.paint(circle(-28, -36, 12), "#ffe070"), b.paint(around(-28, -36, 8, rect(-.8, -12, 1.6, 12)), "#ffb020")


def arm(b):
    b.fur(taper([(44, 16), (62, 20), (70, 2)], [9, 9, 8]), "#ffb428", puff=.8, line=.9), b.sub(76, -22, .62, turn=8).draw(juice), b.fur(circle(73, 2, 12), "#ffc850", puff=.8)


def left_arm(b):
    b.fur(taper([(-44, 14), (-62, 26), (-58, 42)], [9, 9, 8]), "#ffb428", puff=.8, line=.9), b.fur(circle(-56, 44, 11), "#ffc850", puff=.8)


def mango_man(b):
    for part in (left_arm, body, eyes, hat, arm):
        part(b)


def hero_rig():
    rig = Rig("mango", scale=1.7).part("left", left_arm, at=(-44, 14), on="body").part("body", body, at=(0, 64))
    rig.part("eyes", eyes, at=(2, -10), on="body", wink=wink).part("hat", hat, at=(2, -48), on="body").part("arm", arm, at=(44, 16), on="body")
    rests = breathe("body", "hat", by=1.4) + wave("arm", "angles", 5, .2) + wave("left", "angles", 6, .4)
    rig.state("idle", 4, rests + keys("eyes", "picture", (0, ""), (.62, "wink"), (.74, "")) + keys("hat", "at", (.58, (0, 0)), (.64, (0, 9), "OutQuad"), (.76, (0, 0), "OutBounce")))
    rig.state("cheer", .9, hop("body", 26) + wave("arm", "angles", 14) + wave("left", "angles", 22, .2) + keys("hat", "at", (.2, (0, 0)), (.5, (0, 34), "OutQuad"), (.8, (0, 0), "InQuad")))
    rig.add_to(album)


# --- the reels

def small_wheel(b):
    b.metal(circle(0, 0, 56), bevel=7, line=.9)
    for i in range(8):
        b.real(wedge(0, 47, 45 * i, 45 * i + 45), (PINK, "#ffd040", "#48b8f0", "#88d840")[i % 4], puff=.1, line=.4, lift=0)
    b.metal(circle(0, 0, 15)), b.jewel(circle(0, 0, 9), "#e0143c"), b.metal("M-12 -66H12L0 -40Z")


def chilli_fire(b):
    b.draw("flame", 0, -2, 1.08)
    b.eye(13, 6, 10, "#a01808", slant=12), b.smile(24, 26)


def mixed(b):
    """Nine different ones."""
    b.metal(rect(-58, -58, 116, 116, 14), bevel=6)
    for i, (what, colour) in enumerate((("seven", "#2c7cf0"), ("cherry", None), ("bell", None), ("watermelon", None), ("gem", None), ("orange", None), ("mango", None), ("seven", "#e0142c"), ("bar", None))):
        x, y = (i % 3 - 1) * 35, (i // 3 - 1) * 35
        b.real(rect(x - 16, y - 16, 32, 32, 5), CREAM, "#ffe0a0", puff=.1, lift=0), b.draw(Fig(what, colour=colour) if colour else what, x, y, .25)


def tongue(b):
    """It hangs on the wheel's rim, and the pegs flick it."""
    b.real("M-13 -30Q0 -40 13 -30L3 34Q0 40 -3 34Z", "#ff4a5e", "#a80c2c", puff=.5, line=.9), b.metal(circle(0, -24, 8))


# --- places

def posts(g, light="#fff0c0"):
    """The stall's front: two posts, and a counter full of fruit."""
    p = g.canvas()
    for x in (52, 1388):
        p.form(filled(rect(x - 17, -20, 34, 700), lighter(WOOD, .2), WOOD, darker(WOOD, .35)), "matt", puff=.7, texture="wood")
        p.form(stroke(f"M{x} 96V640", 5).replace("{fill}", PINK), "gloss", puff=.8)
    p.form(filled(rect(-40, 528, 1520, 140), lighter(WOOD, .25), darker(WOOD, .3)), "matt", puff=.05, texture="wood"), p.form(filled(rect(-40, 516, 1520, 24, 6), "#fff8e8", "#f0c890"), "gloss", puff=.7)
    g.layer(p)
    for i, what in enumerate((Fig(juice, colour="#ff5a7a"), "orange", "orange", "lemon", Fig(juice, colour="#8cd83c"))):
        g.put(what, 110 + i * 54, 526, 92 if i in (0, 4) else 58).put(what, 1330 - i * 54, 526, 92 if i in (0, 4) else 58)
    return g


def noon(g):
    g.sky(430, .4).range("hills", 440, 90, "#48a884", .5).water(420, "#18b0d8", .5).plain(476, "#fbe4ac", .1, 8, .03)
    g.put("palm", 330, 500, 210, .2).put(Fig("palm", flip=True), 1120, 500, 240, .18).put(Fig("boat", colour=PINK), 980, 446, 46, .25)
    return posts(g)


def evening(g):
    g.sky(430, .3).range("hills", 440, 90, "#6c3c84", .45).water(420, "#e0507c", .6).plain(476, "#c88474", .1, 8, .03).put("palm", 330, 500, 210, .15).put(Fig("palm", flip=True), 1120, 500, 240, .12)
    posts(g)
    for i in range(23):
        x = 40 + i * 62
        y = 128 + 20 * math.sin(i * math.pi / 3.5) ** 2
        g.glow(x, y, 42, ("#ffd060", "#ff7a9c", "#a8f060")[i % 3], .9).glow(x, y, 9, "#ffffff", 1.5)
    return g


def pantry(g):
    """Behind the counter, where one plays for more: shelves of bottled juice."""
    g.fill(darker("#3c8c50", .45), "#3c8c50", darker("#2c6c40", .4))
    p = g.canvas()
    p.decal("".join(rect(x, 0, 2, 640, 0, darker("#2c6c40", .5)) for x in range(0, 1440, 90)))
    for y in (190, 356, 522):
        p.form(filled(rect(-20, y, 1480, 17, 4), lighter(WOOD, .3), darker(WOOD, .2)), "matt", puff=.6, texture="wood")
    g.layer(p, .1)
    colours = ("#ff5a7a", "#ffb020", "#8cd83c", "#f0e040", "#c050e0", "#ff7a28")
    for row, y in enumerate((190, 356, 522)):
        for i in range(24):
            g.put(Fig(bottle, colour=colours[(i * 5 + row * 2) % 6]), 30 + i * 60, y + 2, 92 + (i * 7 + row) % 3 * 12, .22)
    return g.glow(720, 300, 760, "#fff0b0", .35).shade(.1, .2, .3)


def bottle(b, colour="#ff5a7a"):
    b.real("M-9 -60H9V-34Q24 -26 24 -8V52Q24 60 14 60H-14Q-24 60 -24 52V-8Q-24 -26 -9 -34Z", lighter(colour, .25), colour, material="gem", puff=.5)
    b.real(rect(-11, -68, 22, 12, 3), WOOD, puff=.6), b.real(rect(-24, 4, 48, 30, 3), CREAM, puff=.1, lift=0), b.shine(rect(-17, -20, 6, 70, 3), .4)


def awning(look, w, h):
    """It hangs over the stall's front, and the wind plays with its hem."""
    p, step = Picture(w, h, 1), 60
    for i, x in enumerate(range(0, w, step)):
        colours = (lighter(PINK, .12), PINK, darker(PINK, .25)) if i % 2 else ("#ffffff", "#fff4e0", "#e0ccb8")
        p.form(filled(path(f"M{x} -10H{x + step}V{h - 40}Q{x + step} {h - 8} {x + step / 2} {h - 8}Q{x} {h - 8} {x} {h - 40}Z"), *colours), "soft", puff=.12, line=.3, texture="cloth")
    return p.form(rect(-10, h - 52, w + 20, 5, 2, "#fff"), "gold", puff=.8, line=.4)


def cover(look, size):
    """Over the wheel as long as it sleeps."""
    c, p = size / 2, Picture(size, size, 1.5, 1)
    look.frame(p, circle(c, c, c - 5), bevel=12, soft=1)
    p.form(filled(circle(c, c, c - 20), lighter(PINK, .3), (.6, PINK), darker(PINK, .4), radial=(.5, .42, .6)), "soft", lift=0, puff=.1)
    return p.decal("".join(wedge(0, c - 21, 30 * i, 30 * i + 15, "#ffffff", c, c).replace("/>", ' opacity=".28"/>') for i in range(12)))


def wheel_fields(name):
    """One of the wheel's faces, as the game's rules have it."""
    rules = (Path(__file__).parents[2] / "src/games/slots/dunmoss/rules/grid.h").read_text()
    return re.search(name + "{(.*?)}", rules, re.DOTALL)[1].replace(",", " ").split()


album.ground("bg_main", noon, "noon")
album.ground("bg_free", evening, "dusk")
album.ground("bg_double", pantry, "noon")
album.add("awning", awning, look, 1440, 150, density=1)
album.reels(3, 3, cell=(150, 140), back="#0c6878", light=None)
SYMBOLS = [Fig("seven", colour="#2c7cf0"), Fig("seven"), "bar", "gem", "bell", "watermelon", "mango", "orange", "cherry",
           labelled(small_wheel, "FREE", "blue"), tile(chilli_fire, "purple", "round"), labelled(juice, "WILD", "green")]
album.symbols(SYMBOLS)
hero_rig()
two = lambda what: lambda b: (b.draw(what, -22, -12, .72), b.draw(what, 22, 14, .72))
PRIZES = {"WILD_1": juice, "WILD_2": two(juice), "FEATURE_1": chilli_fire, "FEATURE_2": two(chilli_fire)}
album.add("wheel_times", wheel, look, 270, wheel_fields("kFreeTimes"))
album.add("wheel_prizes", wheel, look, 270, [PRIZES.get(prize, prize) for prize in wheel_fields("kFreePrizes")])
album.add("wheel_rim", wheel_rim, look, 270)
album.add("cover", cover, look, 300)
album.figure("tongue", tongue, 34, 80, pivot=(.5, .8))
album.figure("different", mixed, 96)
album.plate("plate")
album.plate("plate_lit", "#58b830")
album.panel("sheet", 1120, 556)
album.word("name", "Dunmoss", 44, arch=4)
album.word("word_same", "ALL THE SAME", 92, arch=8)
album.word("word_different", "ALL DIFFERENT", 92, arch=8)
album.button("pick", 136, 70, "green")
album.button("double", 150, 70, "purple")
album.button("double_off", 150, 70, "#8c8494")
album.entrance("47_Dunmoss", "Dunmoss", mango_man, company=["watermelon", "seven"])
band = Band("G", "major", "pan", 128)
album.sounds("slot", band, without=("music", "scatter_2", "count", "count_end"))
album.sounds(["music_bonus", "music_calm", "pick", "step", "reveal", "lose", "fly", "land", "collect", "stop", "tick", "blast", "change"], band)
for i in range(3):
    album.sound(f"reel_{i}", band.jingle, [degree + i for degree in (0, 2, 4, 2, 5, 4, 2, 4) * 4], .1)
