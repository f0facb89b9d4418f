"""Caldrith Plus: a ring in orbit, robot animals, and a dragon's head of chrome."""
import re

from families.caldrith_machine import *
from relief import rgb


class Neon(Look):
    """Its frames are dark, and a tube of light runs along them."""

    def frame(self, picture, shape, **how):
        picture.form(shape.replace("{fill}", "#4a1868"), "gloss", **how)
        if 'fill="{fill}"' in shape:  # a plate, not a band
            return picture
        tube = lambda share, colour: re.sub(r'stroke-width="([\d.]+)"', lambda m: f'stroke-width="{float(m[1]) * share}"', shape).replace("{fill}", colour)
        return picture.flat(blurred(tube(.6, self.second), 1.6) + tube(.2, "#fff0fc"))


look = Neon(("#0a0a30", "#ff3ad0"), metal="neon", ornament="plain", letters="block", accent="silver")
album = Album("caldrith_plus", look)
machine = Machine(album, "#1c1454")
PINK, CYAN = "#ff3ad0", "#40e8ff"
chrome_head = Fig(dragon_head, metal="silver", paint=PINK, mane=("#ff8ae8", "#8a1cd8"), eyes=CYAN)


def visor(b, plate, eyes=CYAN, wide=40, mouth=True):
    """What all robots have: a skull of that colour, bolts for ears and eyes of light."""
    b.metal(both(rect(wide - 4, -12, 13, 28, 5)), "silver")
    b.real(rect(-wide, -36, 2 * wide, 80, 30), plate, puff=.45, line=.9)
    b.real(rect(8 - wide, -16, 2 * wide - 16, 28, 14), "#2a2850", "#08081c", puff=.2)
    b.paint(both(ellipse(15, -2, 7, 8.5)), eyes, "light"), b.paint(both(circle(13, -5, 2.6)), "#ffffff", "light")
    if mouth:
        b.metal(rect(-17, 19, 34, 17, 8), "silver"), b.carve("".join(stroke(f"M{x} 23V32", 2) for x in (-8, 0, 8)))


def rabbit(b):
    b.real(both(moved(rect(-11, -58, 22, 62, 11), 17, -28, 1, 12)), "#ffc4ec"), b.paint(both(moved(rect(-3.5, -50, 7, 38, 3.5), 17, -28, 1, 12)), PINK, "light")
    visor(b, "#ffd8f4", PINK, 38, False)
    b.real(both(rect(.6, 24, 9, 15, 2)), "#ffffff"), b.jewel(ellipse(0, 20, 6, 4.4), PINK)


def monkey(b):
    b.real(both(circle(50, -2, 19)), "#c86820"), b.paint(both(hoop(52, -2, 9, 4)), "#ffe060", "light")
    b.metal(stroke("M0 -34V-52", 4), "silver"), b.jewel(circle(0, -56, 7), "#60f060")
    visor(b, "#d87028", "#80ff70", 37)


def panda(b):
    b.real(both(circle(33, -34, 18)), "#34344c"), b.paint(both(hoop(34, -35, 8, 3.4)), CYAN, "light")
    visor(b, "#f8f8ff", CYAN, 44, False)
    b.real(ellipse(0, 21, 9, 6), "#24243c"), b.paint(both(stroke("M0 26Q4 36 13 31", 2.6)), "#24243c")


def elephant(b):
    b.real(both(path("M28 -26L52 -42L72 -24L68 18L48 32L30 12Z")), "#28b8b0", puff=.3), b.paint(both(stroke("M48 -28L60 -18L58 12L48 19", 3)), "#c0fff0", "light")
    visor(b, "#48d8c8", "#fff070", 35, False)
    b.real(both(taper([(18, 28), (28, 46), (42, 48)], [9, 8, 1])), "#ffffff")
    for i in range(4, -1, -1):
        b.metal(rect(-12 + i * .9 + i * i * .5, 14 + i * 10, 24 - i * 1.8, 13, 5), "silver")


def lion(b):
    b.real(star(0, 2, 70, 50, 12), "#ff9a20", "#d0340c", chisel=8), b.paint(around(0, 2, 12, rect(-1.6, -60, 3.2, 12, 1.6)), "#fff070", "light")
    b.real(both(circle(28, -33, 11)), "#ffc830")
    visor(b, "#ffc830", "#ff6040", 37)
    b.real("M-9 13H9L0 23Z", "#50200c")


def orb(b, colour):
    b.jewel(circle(0, 0, 50), colour), b.metal(hoop(0, 0, 52, 8), "silver"), b.shine(ellipse(-14, -22, 20, 11), .6)


def double_ball():
    p = Picture(220, 220)
    Pen(p, 110, 108, 1.8).draw(orb, colour="#e020c0")
    return lettering(p, "x2", 110, 108, 130, rim="#40063c")


def orbit(g, glow="#3090ff"):
    """A planet's limb below, with its air."""
    height = np.hypot(g.x - 720, g.y - 2150) - 1700
    g.cover(rgb("#0c2c78"), np.clip(-height / 2, 0, 1))
    g.brighten("#b0e0ff", np.clip(-height / 4, 0, 1) * np.clip(g.noise(8, 60), 0, 2) * .3).brighten(glow, np.exp(-np.abs(height) / 22) * .9)
    return g.put("planet", 110, 190, 120).put(Fig("planet", colour=PINK, ring=False), 1340, 330, 90)


def deck(p, shape, x, y):
    p.form(filled(shape, "#3a1c88", "#0a0a30", radial=(.5, .5, .6)), "matt", lift=0)
    lines = "".join(hoop(x, y, r, 1.6, CYAN) for r in range(140, 420, 46)) + around(x, y, 24, rect(-.6, -420, 1.2, 300, 0, CYAN))
    p.decal(clipped(group(lines, opacity=.4), shape), "light")


def hub(colour):
    p = Picture(250, 250)
    b = Pen(p, 125, 125)
    b.metal(star(0, 0, 112, 102, 16) + path("M-16 100L0 124L16 100Z"), "silver", bevel=5)
    b.real(circle(0, 0, 96), darker(colour, .45), darker(colour, .8), puff=.2)
    b.paint("".join(wedge(82, 90, t, t + 22) for t in range(4, 360, 30)), colour, "light")
    return p


def run_again(b):
    """The sign of a free run."""
    for turn in (0, 180):
        b.metal(moved(stroke("M-33 12A36 36 0 0 1 22 -28", 13) + polygon([(10, -52), (48, -26), (14, -2)]), 0, 0, 1, turn))


def free_badge(words=""):
    p = badge(look, 72, [], "purple")
    Pen(p, 36, 36, .46).draw(run_again)
    return lettering(p, words, 36, 36, 36, rim="#2c0848") if words else p


album.ground("bg_main", "space", "night", orbit)
album.ground("bg_special", "space", "night", lambda g: orbit(g.rays(720, 320, 900, PINK, .5), "#ffa030"), colour="#ff7020")
album.add("drifter", light, 76, 76, star(38, 38, 16, 3, 4), "#ffffff", CYAN, by=.6)
album.figure("hero", chrome_head, 280)
album.add("head_seat", hub, PINK)
album.add("serpent", serpent, chrome_head, "#c8d4ec", ("#ff8ae8", "#8a1cd8"), density=1)
machine.ring(deck, "#181848", (PINK, CYAN), PINK)
machine.figures([rabbit, monkey, panda, elephant, lion, chrome_head, Fig(orb, colour="#f02030"), Fig(orb, colour="#2070f0")], ANIMALS, LIT_ANIMALS + ("紅球_亮", "藍球_亮"))
for sign, name, colour in (("紅", "red", "#ff3020"), ("藍", "blue", "#2080ff")):
    album.add(f"beam_{name}", beam, colour)
    machine.sprite(f"{sign}龍頭_01", hub, colour)
    machine.sprite(f"{sign}龍頭_02", portrait, Fig(dragon_head, hide=colour, paint="#ffffff", mane=shades(colour)[:2], eyes="#ffe040"), 210)
machine.sprite("icon_free", free_badge), machine.sprite("icon_x2", badge, look, 72, ["x2"], "purple"), machine.sprite("icon_free_x2", free_badge, "x2")
album.add("double_ball", double_ball)
album.word("word_double", "DOUBLE ODDS", 72)
machine.panel("Caldrith Plus", digits=((.2, "#ffffff"), (.5, "#fff2a0"), (.8, "#ffc030")))
machine.room_pages()
album.entrance("73_CaldrithPlus", "Caldrith Plus", chrome_head, company=[lion, panda, elephant, rabbit], colour="#4a1cb0")
band = Band("A", "minor", "square", 128)
machine.sounds(band, ANIMAL_VOICES)
machine.dragons(band)
album.sounds({"NewTransformMusic": "music_free", "DoubleBallMusic": "music_bonus", "NewTransform": "freeze", "NewLightsprize": "alarm", "NewLights02": "level_up",
              "NewDoubleBall": "wild", "NewDoubleBall_in": "reveal", "NewDoubleBall_move": "fly", "NewDoubleBall_hit": "multiply"}, band)
