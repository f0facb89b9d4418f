"""What brings luck at the new year."""
from colours import darker, lighter
from pen import figure
from svg import *
from words import letters


def tassel(b, x, y, colour="#e0182c", length=26):
    b.real(f"M{x - 3} {y}h6l4 {length}h-14Z", colour, material="soft", texture="fur")
    b.metal(circle(x, y, 4.4))


@figure
def pot(b, colour=None, full=2, lid=False):
    """Of gold unless it has a colour; full: 0 to 3."""
    body = b.metal if colour is None else lambda shape, **how: b.gloss(shape, colour, **how)
    b.metal(both(hoop(52, 2, 10, 6)) + both("M20 42L26 60H40L38 36Z"), puff=.9)
    if full and not lid:
        b.draw("hoard", 0, -26 - 4 * full, (.9, .95, .85)[full - 1], rows=2 + full, jewels=full > 1)
        if full > 1:
            b.draw("ingot", 0, -36 - 8 * full, .3)
    body(even((0, -18), (36, -18), (54, 8), (46, 40), (0, 54)), puff=.62, line=.9)
    if lid:
        body(path("M-40 -20Q-34 -48 0 -50Q34 -48 40 -20Z"), puff=.6), b.metal(circle(0, -54, 9))
    b.metal(rect(-46, -25, 92, 13, 6.5))
    b.real(moved(rect(-16, -16, 32, 32, 4), 0, 19, 1, 45), "#d8142a", bevel=3)
    b.paint(letters("福", 0, 18, 22, "han"), "#ffe27a", "light")


EGG = "M0 -58C30 -58 43 -10 43 12C43 40 24 52 0 52C-24 52 -43 40 -43 12C-43 -10 -30 -58 0 -58Z"
SHELL = "M-43 12L-32 22L-22 10L-11 23L0 11L11 23L22 10L32 22L43 12C43 40 24 54 0 54C-24 54 -43 40 -43 12Z"


@figure
def egg(b, colour=None, band="#d8142a", cracked=False):
    """Of gold unless it has a colour."""
    b.gloss(EGG, colour, puff=.7) if colour else b.metal(EGG, puff=.66)
    b.paint(clipped(stroke("M-46 2Q0 18 46 2", 17), path(EGG)), band, "gloss")
    b.paint(clipped(stroke("M-46 -16L-34 -20L-23 -9L-11 -17L0 -6L11 -17L23 -9L34 -20L46 -16M-46 22Q0 38 46 22", 2.6), path(EGG)), band, "gloss")
    b.metal(both(circle(25, 7.5, 4)) + star(0, 10, 10, 5), line=.3)
    if cracked:
        b.paint(stroke("M4 -57L-6 -42L8 -32L-4 -18M8 -32L22 -34", 2.6), "#3a1404", "matt")


@figure
def chick(b, colour="#ffd21a", shell=None):
    """shell: the colour of the half egg that it sits in, or "gold"."""
    b.fur(both(taper([(26, 10), (44, 2), (54, -14)], [20, 16, 3])), colour, puff=.7)
    if not shell:
        b.real(both(stroke("M14 40V54M6 57L14 53L23 57", 4)), "#f08010")
    b.fur("".join(taper([(0, -42), (x / 2, -54), (x, -60 - (x == 0) * 4)], [8, 7, 2]) for x in (-14, 0, 14)), darker(colour, .1), puff=.8)
    b.fur(even((0, -48), (26, -40), (38, -12), (38, 22), (22, 44), (0, 48)), colour, puff=.62)
    b.tint(ellipse(0, 26, 20, 16), lighter(colour, .6), 6), b.tint(both(ellipse(25, -2, 7, 5)), "#ff7a5a", 2)
    b.bead(15, -16, 7.5)
    b.real("M-7 -2Q0 2 7 -2Q4 9 0 9Q-4 9 -7 -2Z", "#e06808"), b.real("M-10 -5Q0 -14 10 -5Q0 3 -10 -5Z", "#ffa020")
    if shell:
        b.metal(SHELL, puff=.55) if shell == "gold" else b.real(SHELL, shell)


@figure
def jade(b, colour="#28b074", cord="#e0182c"):
    """A carved disc on a cord."""
    b.real(stroke("M0 -40Q-14 -62 0 -62Q14 -62 0 -40", 4), cord)
    tassel(b, -9, 42, cord, 20), tassel(b, 9, 42, cord, 20)
    b.fur(hoop(0, -2, 29, 33), colour, material="gem", puff=.55, texture="cloudy")
    b.carve(hoop(0, -2, 40, 1.2) + around(0, -2, 8, stroke("M-7 -26Q-7 -36 1 -35Q7 -33 4 -27Q1 -25 0 -29", 1.7)), .9)
    b.real(stroke("M0 -46V-15M0 11V42", 4.5), cord), b.metal(circle(0, -47, 5.5))


@figure
def firecracker(b, colour="#e41c28"):
    b.real(stroke("M0 50V-40Q0 -52 12 -54", 3.4), "#c89040")
    for y, side in ((16, -1), (16, 1), (-10, -1), (-10, 1), (-34, -1), (-34, 1)):
        c = b.sub(side * 2, y, turn=-side * 52)
        c.gloss(rect(-10.5, 0, 21, 54, 4), colour, puff=.75)
        c.metal(rect(-11, 4, 22, 6, 2) + rect(-11, 44, 22, 6, 2) + star(0, 27, 7, 3.4, 4), line=.3)
    b.real(star(16, -55, 15, 5, 8), "#fff8b0", "#ff9a10", material="light")


@figure
def envelope(b, colour="#e41c28"):
    b = b.sub(turn=8)
    b.draw("cash", -14, -42, .34), b.draw("cash", 14, -46, .34)
    b.gloss(rect(-40, -42, 80, 102, 8), colour, bevel=5)
    b.gloss("M-40 -34Q-40 -42 -32 -42H32Q40 -42 40 -34V-18Q0 6 -40 -18Z", lighter(colour, .1), bevel=4)
    b.metal(stroke("M-39 -18Q0 6 39 -18", 3) + circle(0, -6, 9))
    b.metal(letters("福", 0, 29, 36, "han"), line=.3)


@figure
def money_bag(b, colour="#d82038"):
    b.fur("M-16 -26Q-40 -48 -30 -56Q-18 -50 -12 -58Q0 -50 12 -58Q18 -50 30 -56Q40 -48 16 -26Z", colour)
    b.fur(even((0, -32), (18, -28), (44, 0), (54, 32), (36, 55), (0, 58)), colour, puff=.65, texture="cloth")
    b.carve(both(stroke("M8 -24Q18 -14 20 -4M6 -34L14 -48", 1.8)), .9)
    b.metal(stroke("M-20 -28Q0 -22 20 -28M14 -26Q34 -26 40 -10", 6) + circle(41, -7, 5.5))
    b.draw("cash", 0, 22, .46)


@figure
def drum(b, colour="#d81c28"):
    b.fur(both(stroke("M14 -34L52 -60", 6)), "#c89050"), b.real(both(circle(14, -35, 7.5)), colour)
    b.gloss("M-46 -16Q-62 16 -44 44Q0 62 44 44Q62 16 46 -16Z", colour)
    b.fur(ellipse(0, -16, 47, 16), "#fce8bc", bevel=4)
    b.mark(ellipse(0, -16, 15, 5), colour)
    b.metal("".join(circle(x, y + 12 * (1 - (x / 48) ** 2), 3) for x in range(-42, 43, 12) for y in (-5, 37)) + hoop(0, 28, 9, 3.4) + circle(0, 20, 5), line=.4)


@figure
def gourd(b, colour="#f0a828", ribbon="#e0182c"):
    b = b.sub(turn=14)
    b.fur(rect(-6, -62, 12, 16, 3), "#7c4420")
    b.gloss(even((0, -52), (18, -46), (25, -28), (16, -10), (36, 6), (42, 32), (26, 55), (0, 60)), colour, puff=.8)
    b.real(stroke("M-16 -10Q0 -4 16 -10", 6) + taper([(8, -8), (32, -14), (48, 2)], [4, 9, 3]) + taper([(8, -8), (24, 8), (24, 28)], [4, 9, 3]), ribbon)


@figure
def fan(b, colour="#f05890"):
    b = b.sub(0, 40)
    b.fur(around(0, 0, 1, "".join(moved(rect(-2, -60, 4, 70, 2), 0, 0, 1, t) for t in range(-54, 55, 18))), "#a86030", line=.4)
    for i in range(9):
        b.fur(wedge(32, 84, -58 + i * 13, -45 + i * 13), lighter(colour, .25) if i % 2 else colour, chisel=7, line=.2, lift=0)
    b.mark("".join(around(*polar(r, t), 5, ellipse(0, -5, 3.4, 4.4)) for r, t in ((62, -30), (54, 4), (66, 32))), "#fff4f0")
    b.metal(wedge(81, 86, -58, 59) + circle(0, 0, 5), line=.4)


@figure
def carp(b, colour="#ff6418", belly="#fff0d8"):
    """It leaps."""
    fin = lighter(colour, .3)
    for shape, ribs in (("M22 30Q46 14 66 24Q52 34 48 44Q48 56 34 66Q24 52 16 44Z", "M26 36L56 26M26 39L44 44M24 42L34 58"), ("M-2 -44Q34 -56 50 -14L30 -6Z", "M14 -38L22 -46M22 -30L34 -37M28 -20L42 -24")):
        b.fur(shape, fin, puff=.35), b.carve(stroke(ribs, 1.3), .8)
    body = blob([(-58, -22), (-40, -42), (-8, -46), (24, -30), (38, 2), (32, 34), (18, 46), (12, 24), (-4, 8), (-34, 2), (-54, -8)])
    b.gloss(body, colour, puff=.7, line=.9)
    b.tint(taper([(-50, -6), (-20, 0), (4, 14), (14, 34)], [8, 14, 12, 4]), belly, 3)
    b.carve(clipped(moved(scales(rect(-90, -90, 180, 72), 11, 1.3), -40, -20, 1, 100), body), .8)
    b.carve(stroke("M-22 -42Q-10 -22 -24 0", 2), 1.1)
    b.fur("M-16 -4Q4 4 -6 30Q-22 20 -22 0Z", fin, puff=.4), b.carve(stroke("M-18 2L-12 20M-15 1L-6 14", 1.2), .8)
    b.gloss(ellipse(-57, -15, 5.5, 8.5), fin), b.paint(ellipse(-58, -15, 2, 4), "#5a0c10")
    b.fur(taper([(-50, -9), (-54, 6), (-44, 16)], [3, 2.6, .8]), belly, line=.4)
    b.eye(-36, -25, 7.5, "#e8a010", pupil=.65, pair=False)


@figure
def toad(b, colour="#58b040", coin=True):
    """It sits, with a coin in its mouth."""
    b.fur(both(ellipse(44, 28, 19, 24) + ellipse(52, 52, 15, 6)), darker(colour, .12), puff=.7)
    b.fur(ellipse(0, 20, 43, 36), colour, puff=.6), b.tint(ellipse(0, 32, 26, 22), "#f8f0b0", 4)
    b.fur(both(taper([(32, 16), (30, 36), (24, 50)], [16, 13, 10]) + "".join(circle(24 + dx, 54, 4.8) for dx in (-9, 0, 9))), colour, puff=.8)
    b.fur(even((0, -38), (30, -36), (52, -14), (44, 8), (0, 18)) + both(circle(27, -38, 17)), colour, puff=.55, line=.9)
    b.gloss(both(circle(44, -18, 3) + circle(52, 20, 3.4) + circle(44, 14, 2.4) + circle(6, -32, 2.4)), lighter(colour, .4), line=.2, puff=.9)
    b.eye(27, -39, 11, "#f0a010", pupil=.62)
    b.tint(both(ellipse(38, -4, 7, 5)), "#ff8a7a", 3), b.carve(stroke("M-40 -12Q0 12 40 -12", 3) + both(circle(6, -19, 1.7)), 1.4)
    if coin:
        b.draw("cash", 0, 11, .3)


@figure
def turtle(b, colour="#78c050", shell="#1c8870"):
    b.fur(ellipse(-4, 34, 10, 14) + ellipse(34, 32, 9, 13) + path("M50 18L68 24L50 28Z"), darker(colour, .2), puff=.7)
    b.fur(moved(ellipse(0, 0, 12, 16), -20, 36, 1, 20) + moved(ellipse(0, 0, 12, 16), 42, 36, 1, -14) + taper([(-20, 16), (-40, 8), (-46, -10)], [24, 22, 22]), colour, puff=.7)
    b.gloss("M-32 18Q-30 -40 14 -40Q56 -38 58 18Z", shell, puff=.65, line=.9)
    plates = stroke("M2 -22L24 -22L33 -4L24 12H2L-7 -4ZM2 -22L-4 -35M24 -22L32 -35M33 -4H54M-7 -4H-28", 2.6)
    b.carve(plates, 1.2), b.paint(plates, lighter(shell, .6))
    b.gloss(stroke("M-32 18Q12 28 58 18", 10), "#f0c860", puff=.8)
    b.fur(ellipse(-48, -16, 22, 20), colour, puff=.7)
    b.sub(-50).bead(9, -19, 5), b.carve(stroke("M-60 -8Q-50 0 -39 -8", 2), 1.3)


@figure
def festival_lion(b, colour="#e42428", fringe="#fff4e0"):
    """The mask of the lion dance."""
    fluff = lambda points, r: b.fur("".join(circle(x, y, r) for x, y in points), fringe, puff=.6, line=.5, texture="fur")
    fluff([polar(52, t, 0, 2) for t in range(60, 301, 17)], 12)
    b.gloss(both(moved(leaf(34, 30), 36, -30, 1, 42)), colour), b.metal("M-8 -42Q-4 -66 6 -68Q4 -54 9 -42Z")
    b.gloss(even((0, -48), (32, -42), (50, -14), (50, 22), (30, 46), (0, 50)), colour, line=.9)
    b.mark(both(stroke("M36 10Q48 6 44 -2M14 -38Q22 -44 28 -36", 2.6)), "#ffc830")
    b.smile(20, 66, 26), b.real("".join(rect(x, 22, 9, 9, 2) for x in range(-24, 20, 10)), "#ffffff", line=.4)
    fluff([(x, 19 + 3 * math.cos(x / 7) - abs(x) / 12) for x in range(-36, 37, 8)], 5.6), fluff([(x, 54 - x * x / 90) for x in range(-27, 28, 9)], 7.5)
    b.metal(both(circle(23, -10, 17)), bevel=3), b.eye(23, -10, 12, "#18a060", pupil=.65)
    fluff([polar(18, t * side, 23 * side, -10) for t in range(-60, 91, 22) for side in (-1, 1)], 6)
    b.gloss(ellipse(0, 7, 11, 8) + both(circle(10, 9, 5.5)), "#20b070", puff=.8), b.metal(circle(0, -34, 9), "silver"), b.jewel(circle(0, -34, 5), "#20a0f0")
