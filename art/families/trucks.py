"""The slots with trucks: monster trucks that look at you, and what lies about in their garage."""
import numpy as np

from band import effect
from colours import darker, lighter
from pen import Fig
from svg import *
from symbols import labelled, tile
from synth import Mix, drum, glide, rumble, whoosh

GLASS = ("#e4fbff", "#4898d8")


def tyres(b, x=31, y=4, w=27, h=56):
    """A pair seen from the front."""
    b.fur(both(rect(x, y, w, h, 11)), "#35313c", bevel=8)
    b.carve(both("".join(rect(x + w * .2, y + 6 + i * (h - 10) / 5, w * .72, 3.4, 1.6) for i in range(5))), 2.2)


def monster(b, colour="#2a7de0", extra="horns", trim="#ffffff", huge=False, mud=None):
    """From the front: the windscreen has eyes, the grille a grin. extra: horns, lamps, plough or flames. huge: its tyres; mud: its colour."""
    dark = darker(colour, .35)
    b.metal(both(stroke("M8 36L44 24", 6)) + rect(-36, 26, 72, 8, 4), "silver")
    if extra == "flames":
        b.metal(both(path("M40 0V-44Q40 -50 46 -50T52 -44V0Z")), "silver")
        b.real(both("M46 -52Q32 -62 42 -80Q44 -70 50 -74Q60 -62 46 -52Z"), "#ffd030", "#ff5a10", material="light", puff=.4)
    if extra == "horns":
        b.real(both(taper([(22, -42), (48, -44), (58, -60), (52, -76)], [15, 13, 9, 1])), "#fff4d8", "#c89858", material="gloss")
    tyres(b, 30, -16, 38, 82) if huge else tyres(b)
    b.gloss("M-33 -8L-27 -46Q-24 -54 0 -54Q24 -54 27 -46L33 -8Z", colour, bevel=6)
    b.real("M-26 -9L-21 -40Q-19 -45 0 -45Q19 -45 21 -40L26 -9Z", *GLASS, puff=.25)
    b.eye(10.5, -23, 10, "#40281c", slant=12 if extra == "horns" else 0, pupil=.55)
    b.gloss("M-45 22Q-48 -8 -38 -12H38Q48 -8 45 22Q44 32 34 32H-34Q-44 32 -45 22Z", colour, bevel=8, line=1)
    b.mark("M-7 -11H7L5 6H-5Z", trim)
    b.real(rect(-25, 5, 50, 18, 8), "#241822", puff=.2), b.metal("".join(rect(x, 6.5, 7, 15, 2.4) for x in (-23, -14.5, -6, 2.5, 11, 16)), "silver", .5)
    b.jewel(both(circle(35, 7, 8)), "#fff2a0")
    if extra == "lamps":
        b.metal(rect(-27, -60, 54, 6, 3), "silver"), b.jewel("".join(circle(x, -62, 6.6) for x in (-20, -6.7, 6.7, 20)), "#fff8b8")
    if extra == "plough":
        b.jewel("M-8 -54V-62Q0 -72 8 -62V-54Z", "#ff9820")
        b.metal("M-64 20Q0 38 64 20L58 58Q0 70 -58 58Z", "silver", bevel=8)
        b.real("".join(f"M{x} {y}l10 1.4l-8 29l-10 -1Z" for x, y in ((-46, 27), (-24, 31), (-1, 32), (22, 31), (43, 27))), trim, puff=.15, line=.2, lift=0)


    if mud:
        b.real(both("M29 67V46Q33 32 38 44Q43 57 48 42Q53 26 58 41Q63 52 69 37V58Q67 67 60 67Z" if huge else "M30 60V44Q36 36 42 46Q50 52 59 42V52Q57 60 50 60Z"), mud, material="soft", puff=.25, line=.5)
        b.real("".join(ellipse(x, y, r * 1.3, r) for x, y, r in ((-33, 25, 3.6), (-20, 29, 2.6), (24, 28, 3.4), (38, 21, 2.6), (-41, 16, 2.2), (12, 31, 2), (53, 8, 3), (-50, -2, 3.4))), mud, material="soft", puff=.3, line=.4)


def nitro(b, colour="#1878e8"):
    b.metal(rect(-9, -66, 18, 18, 4) + rect(-17, -68, 34, 8, 4), "gold"), b.gloss(rect(-29, -50, 58, 112, 25), colour, puff=.7)
    b.metal(rect(-30, -24, 60, 7, 2) + rect(-30, 34, 60, 7, 2), "silver"), b.real(star(0, 8, 21, 11, 5), "#fff", material="gloss", puff=.3)
    b.shine("M-21 -34Q-16 -44 -10 -44V-28H-21Z", .5)


def gas(b, colour="#e82c28"):
    b.metal(stroke("M26 -46L46 -64L58 -58", 9), "silver")
    b.gloss("M-44 -34Q-44 -44 -34 -44H18L46 -18V52Q46 62 36 62H-34Q-44 62 -44 52Z", colour, bevel=9)
    b.real(stroke("M-30 -44V-58H8V-44", 8), darker(colour, .25), puff=.5)
    b.carve(stroke("M-30 -14L32 48M32 -14L-30 48", 5), 2.5), b.jewel("M1 -6Q20 16 16 28A15 15 0 0 1 -14 28Q-18 16 1 -6Z", "#ffc830")


def spark_plug(b, spark="#58d8ff"):
    b = b.sub(turn=28)
    b.real(star(0, 60, 30, 9, 7), "#ffffff", spark, material="light", puff=.3)
    b.metal(rect(-6, -72, 12, 20, 4), "silver"), b.real("M-13 -54H13L17 -6H-17Z", "#fffdf4", puff=.6), b.carve(stroke("M-14 -42H14M-15 -30H15M-16 -18H16", 2), 1.4)
    b.metal(polygon([(-25, -8), (25, -8), (29, 4), (25, 16), (-25, 16), (-29, 4)]), "gold", bevel=4), b.metal(rect(-14, 14, 28, 32, 3) + stroke("M12 44V56H-2", 5), "silver")
    b.carve(stroke("M-14 22H14M-14 29H14M-14 36H14", 2), 1.4)


def dice(b, colour="#e82038"):
    b.real(stroke("M-20 -26Q-8 -70 4 -74Q18 -60 26 -22", 4), "#fff4dc")
    for x, y, turn, spots in ((27, 14, 14, ((-12, -12), (12, 12), (-12, 12), (12, -12))), (-24, 20, -12, ((0, 0), (-14, -14), (14, 14), (-14, 14), (14, -14)))):
        p = b.sub(x, y, turn=turn)
        p.fur(rect(-30, -30, 60, 60, 13), colour, bevel=12, texture="cloth"), p.real("".join(circle(sx, sy, 6.4) for sx, sy in spots), "#fffaf0", puff=.3)


def piston(b):
    b = b.sub(turn=-24)
    b.metal(path("M-10 2H10L13 40H-13Z") + hoop(0, 50, 15, 10), "iron", bevel=4), b.metal(rect(-35, -60, 70, 62, 7), "silver", bevel=9)
    b.carve(stroke("M-35 -45H35M-35 -36H35M-35 -27H35", 3.4), 3), b.metal(circle(0, -8, 9), "gold")


def tyre(b, rim="gold"):
    b.fur(around(0, 0, 16, rect(-8, -65, 16, 16, 4)) + circle(0, 0, 57), "#3a3642", bevel=9), b.carve(hoop(0, 0, 46, 3), 1.5)
    b.metal(hoop(0, 0, 33, 8) + around(0, 0, 5, path("M-6 -8L-8 -31H8L6 -8Z")) + circle(0, 0, 13), rim, bevel=4), b.jewel(circle(0, 0, 6), "#e82c28")


def steering_wheel(b, colour="#8c3c1c", metal="silver"):
    b.metal(path("M-50 -10H50V2L14 10L10 52H-10L-14 10L-50 2Z"), metal, bevel=5), b.fur(hoop(0, 0, 54, 15), colour, puff=.9)
    b.carve(around(0, 0, 24, rect(-1, -62, 2, 16)), 1.2), b.metal(circle(0, 0, 18), metal, bevel=4), b.jewel(circle(0, 0, 10), "#e82c28")


def cup(b):
    """The trophy between two chequered flags."""
    for flip in (False, True):
        p = b.sub(24 if flip else -24, 6, turn=30 if flip else -30, flip=flip)
        p.metal(rect(-43, -66, 5, 122, 2), "silver"), p.real("M-38 -64Q-20 -74 2 -62V-22Q-18 -34 -38 -24Z", "#ffffff", puff=.2)
        p.paint("M-38 -64Q-30 -69 -24 -69V-55Q-30 -55 -38 -51ZM-10 -68L2 -62V-49L-10 -55ZM-24 -55Q-18 -56 -10 -54V-40Q-17 -42 -24 -42ZM-38 -38Q-32 -41 -24 -42V-28Q-31 -27 -38 -24ZM-10 -40L2 -35V-22L-10 -27Z", "#241c28")
    b.draw("trophy", 0, 2, .92)


def wheel_of_fire(b, flame="#ff5a10"):
    b.real("M-52 26Q-74 -22 -40 -66Q-38 -44 -22 -40Q-20 -66 6 -80Q2 -58 20 -46Q28 -56 26 -70Q62 -40 56 4Q54 40 20 50H-24Z", "#fff08a", flame, material="light", puff=.5)
    b.draw(tyre, 0, 8, .82)


def symbols(trucks, flame="#ff5a10", bottle="#1878e8", can="#e82c28", leather="#8c3c1c"):
    """0 to 11, as their servers number them; trucks: three Figs."""
    return [labelled(Fig(wheel_of_fire, flame=flame), "WILD", "red"), *[tile(truck, colour, shape) for truck, colour, shape in trucks],
            Fig(nitro, colour=bottle), Fig(gas, colour=can), spark_plug, dice, piston, tyre, Fig(steering_wheel, colour=leather), labelled(cup, "SCATTER", "purple")]


def headlight(b):
    """Pale, for the lamps of lines: each takes its line's colour."""
    b.metal(circle(0, 0, 58), "silver", bevel=8), b.jewel(circle(0, 0, 46), "#ffffff"), b.carve(both(stroke("M14 -42V42", 2)) + stroke("M0 -45V45", 2), .8)


def roar(p):
    return sum(np.sin(n * p) / n ** .7 for n in (1, 2, 3, 4, 5, 7))


def horn(*notes, seconds=.34):
    """A lorry's horn: two tubes a third apart."""
    return [part for i, f in enumerate(notes) for part in ((glide(f, f * .99, seconds, roar), i * (seconds + .05), .16), (glide(f * 1.26, f * 1.25, seconds, roar), i * (seconds + .05), .13))]


def sounds(album, pitch=1.0):
    """Engine, horns and brakes; pitch: of a larger or a smaller lorry."""
    album.sound("rev", lambda: effect(.9, (glide(52 * pitch, 128 * pitch, .5, roar), 0, .3), (glide(128 * pitch, 84 * pitch, .4, roar), .46, .26), (rumble(.8, 400), 0, .4), level=-19))
    album.sound("drive", lambda: Mix(1, loop=True).add(glide(72 * pitch, 72 * pitch, 1.07, roar), 0, .2).add(glide(36 * pitch, 36 * pitch, 1.07, roar), 0, .12).done(.2, -26))
    album.sound("reel_stop", lambda: effect(.3, (drum(92 * pitch, .2, 1.1), 0, .9), (whoosh(.18, 5200, 1800, .2), .03, .3)))
    album.sound("horn", lambda: effect(1, *horn(220 * pitch, 220 * pitch), level=-19))
    album.sound("horns", lambda: effect(1.7, *horn(196 * pitch, 220 * pitch, 262 * pitch, seconds=.3), level=-18))


def race(album):
    """What the two by the track have besides: brakes, a siren, and points that are counted."""
    album.sound("squeal", lambda: effect(.8, (glide(1150, 760, .7, roar), 0, .05), (whoosh(.7, 4200, 2400, .2), 0, .5), level=-21))
    album.sound("siren", lambda: Mix(2, loop=True).add(glide(520, 840, 1), 0, .12).add(glide(840, 520, 1), 1, .12).done(.4, -29))
    album.sound("score", lambda: Mix(.4, loop=True).add(glide(880, 1760, .08), 0, .2).add(glide(1100, 2200, .08), .13, .2).add(glide(880, 1760, .08), .26, .2).done(.3, -28))
