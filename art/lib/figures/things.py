"""Vehicles, arms, and what else is found on reels."""
from colours import darker, lighter
from pen import figure
from svg import *
from words import letters

GLASS = ("#e0faff", "#3c8cd0")


def wheels(b, xs, y, r, rim="silver"):
    b.fur("".join(circle(x, y, r) for x in xs), "#2a2630", bevel=r * .3), b.carve("".join(around(x, y, 14, rect(-1, -r, 2, r * .2)) for x in xs), 1)
    b.metal("".join(circle(x, y, r * .58) for x in xs), rim, .5), b.carve("".join(around(x, y, 5, ellipse(0, -r * .34, r * .09, r * .14)) for x in xs), 1.8)


@figure
def car(b, colour="#e81c2c"):
    b.gloss("M-66 -12H-48L-52 0H-60Z", darker(colour, .3))
    b.gloss("M-64 18Q-68 -2 -46 -6Q-28 -30 2 -28Q18 -26 32 -10Q62 -6 68 10L66 22H-60Z", colour, puff=.5, line=1)
    b.real("M-34 -8Q-24 -22 -8 -23V-8ZM-3 -8V-23Q14 -22 24 -8Z", *GLASS, material="gem", puff=.3), b.mark(stroke("M-60 3H40", 3), "#ffffff")
    b.carve(stroke("M-6 -6V18M24 -6Q26 8 20 18", 1.1), 1), wheels(b, (-38, 40), 20, 15), b.jewel(moved(ellipse(0, 0, 7, 3.6), 58, 4, 1, 25), "#fff6a0")


@figure
def truck(b, colour="#2078e8"):
    b.metal(stroke("M-36 24L-20 4H20L38 24M-22 -20V-46H-30", 5), "silver")
    b.gloss("M-60 8V-22H-16V-46H18L32 -24L58 -20Q64 -16 62 8Z", colour, bevel=7, line=1), b.real("M-9 -25V-40H14L23 -25Z", *GLASS, material="gem", puff=.3)
    b.mark("M60 -10Q30 -20 10 -12L22 -9Q0 -10 -16 -2L20 -1L8 3H60Z", "#ffc020"), wheels(b, (-38, 38), 30, 27), b.jewel(circle(58, -13, 4.4) + circle(-4, -50, 4) + circle(8, -50, 4), "#fff090")


@figure
def boat(b, colour="#1858c0", sail="#ffffff"):
    b.metal(stroke("M2 26V-60", 4), "silver"), b.fur("M6 -56Q44 -20 48 16H6Q16 -20 6 -56Z", sail, puff=.3), b.fur("M-3 -48Q-14 -10 -3 16H-48Q-34 -24 -3 -48Z", "#f04838", puff=.3)
    b.gloss("M-60 22H62Q52 48 30 50H-40Q-54 42 -60 22Z", colour), b.mark(stroke("M-56 29H58", 4), "#ffffff")
    b.real(stroke("M-62 52Q-50 44 -40 52T-16 52T8 52T32 52T60 50", 9), "#60d8f8")


@figure
def watch(b, metal="gold", dial="#fffaf0", strap=None):
    """For the pocket, or with the colour of a strap."""
    b.fur(rect(-22, -64, 44, 128, 10), strap, bevel=5) if strap else b.metal(hoop(0, -56, 10, 4.4) + rect(-7, -52, 14, 12, 2), metal)
    b.metal(circle(0, 0, 46), metal, bevel=8), b.real(circle(0, 0, 36), dial, puff=.15, lift=0)
    b.paint(around(0, 0, 12, rect(-1.2, -33, 2.4, 7)) + stroke("M-15 -12L0 0L19 -19", 3.6), "#30202c"), b.metal(circle(0, 0, 4), metal), b.shine("M-30 -8A31 31 0 0 1 14 -28Q-14 -24 -30 -8Z", .6)


@figure
def ring(b, metal="gold", stone="#60d0ff"):
    b.metal(hoop(0, 22, 33, 12) + path("M-20 -22H20L12 -6H-12Z"), metal, .9), b.draw("gem", 0, -32, .56, colour=stone)


@figure
def crown(b, metal="gold", velvet="#c0142c"):
    b.real("M-44 20Q-50 -34 0 -34Q50 -34 44 20Z", velvet, material="soft")
    b.metal("M-46 32L-56 -26L-26 2L0 -44L26 2L56 -26L46 32Z", metal, bevel=8), b.metal(rect(-50, 26, 100, 20, 8) + circle(0, -46, 8) + both(circle(56, -29, 7)), metal)
    b.jewel(ellipse(0, 6, 8, 11) + both(circle(32, 36, 5)), velvet), b.jewel(circle(0, 36, 6) + both(circle(35, 14, 4.6)), "#1c8cf8")


@figure
def chest(b, colour="#a05424", open=True):
    if open:
        b.fur("M-48 -4L-54 -44Q0 -66 54 -44L48 -4Z", darker(colour, .45), bevel=4, texture="wood"), b.metal(stroke("M-48 -4L-54 -44Q0 -66 54 -44L48 -4", 7)), b.draw("hoard", 0, -14, .92, rows=4)
    else:
        b.fur("M-54 2Q-56 -42 -30 -42H30Q56 -42 54 2Z", colour, bevel=16, texture="wood"), b.metal(both(rect(30, -43, 12, 44, 3)), bevel=4)
    b.fur(rect(-52, 0, 104, 52, 6), colour, bevel=5, texture="wood"), b.carve(stroke("M-50 20H50M-50 35H50", 1.4), 1)
    b.metal(both(rect(30, 0, 12, 53, 3)) + rect(-56, -4, 112, 11, 4), bevel=4), b.metal("M-12 -6H12V18L0 27L-12 18Z", bevel=4), b.paint(circle(0, 6, 3.8) + path("M-2 7H2L3 16H-3Z"), "#3a1404", "matt")


@figure
def book(b, colour="#7a28b8"):
    b = b.sub(turn=-8)
    b.fur(rect(-38, -46, 84, 102, 5), "#f8ecc8", bevel=3), b.carve(stroke("M42 -40V50M-30 52H42", 1), .8), b.gloss(rect(-46, -54, 84, 102, 7), colour, bevel=5), b.carve(stroke("M-34 -53V47", 2), 1)
    b.metal("M38 -54V-32L16 -54ZM38 48V26L16 48Z" + "M28 -10H48V4H28Z", bevel=3), b.metal(star(0, -3, 25, 15, 8)), b.jewel(circle(0, -3, 10), "#20c8b0")


@figure
def sword(b, grip="#b81828"):
    b = b.sub(turn=40)
    b.metal("M0 -80L11 -62V30H-11V-62Z", "silver", chisel=11), b.fur(rect(-5.5, 32, 11, 32, 3), grip, puff=.8), b.carve(stroke("M-6 42l12 3M-6 49l12 3M-6 56l12 3", 1.2), 1)
    b.metal(both(taper([(0, 32), (18, 32), (30, 22)], [12, 9, 6])) + circle(0, 69, 8)), b.jewel(circle(0, 32, 5.5), grip)


@figure
def shield(b, colour="#2058c8", metal="gold"):
    d = path("M0 -58Q24 -44 50 -48V4Q48 42 0 60Q-48 42 -50 4V-48Q-24 -44 0 -58Z")
    b.metal(d, metal, bevel=6), b.gloss(moved(d, 0, 0, .83), colour, puff=.35), b.metal(star(0, 0, 28, 12), metal, chisel=10)


@figure
def bow(b, colour="#a86028"):
    b = b.sub(turn=-40)
    b.real(stroke("M8 -66L-30 0L8 66", 1.8), "#fff4dc", line=.4), b.gloss(taper([(10, -70), (10, -52), (30, -24), (30, 0), (30, 24), (10, 52), (10, 70)], [4, 7, 10, 11, 10, 7, 4]), colour, puff=.8)
    b.fur(stroke("M-40 0H56", 4), "#e8c890"), b.real("M-30 0L-42 -10H-56L-46 0L-56 10H-42Z", "#e02838"), b.metal("M76 0L52 -10L56 0L52 10Z", chisel=5)


@figure
def top_hat(b, colour="#2c2838", band="#d8142a"):
    b.gloss(ellipse(0, 34, 60, 16), colour, puff=.3), b.gloss("M-38 -40H38L33 30Q0 42 -33 30Z", colour), b.gloss(ellipse(0, -40, 38, 10), lighter(colour, .12), bevel=3)
    b.real("M-34 10Q0 22 34 10L33 28Q0 40 -33 28Z", band, puff=.3), b.metal(edge(-8, 17, 16, 16, 3, 3.4))


@figure
def bomb(b, colour="#343044"):
    b.real(stroke("M20 -32Q30 -56 46 -46", 5), "#d8b070"), b.metal(moved(rect(-13, -10, 26, 20, 4), 18, -28, 1, 30)), b.gloss(circle(-4, 12, 46), colour, puff=.9)
    b.real(star(49, -46, 17, 6, 8), "#fff8b0", "#ff8a10", material="light")


@figure
def key(b, metal="gold"):
    b = b.sub(turn=40)
    b.metal(around(0, -42, 3, hoop(0, -13, 12, 8)) + rect(-5, -28, 10, 96, 4) + rect(-11, -14, 22, 7, 3) + path("M4 38H26V47H17V54H26V63H4Z"), metal, .9), b.jewel(circle(0, -42, 7), "#e0142c")


@figure
def trophy(b, metal="gold"):
    b.metal(both(stroke("M32 -40Q62 -46 56 -20Q50 0 24 4", 7)), metal), b.metal("M-6 10H6L10 36L24 44H-24L-10 36Z", metal), b.metal("M-38 -50H38Q40 12 0 20Q-40 12 -38 -50Z", metal, .6)
    b.metal(rect(-42, -56, 84, 9, 4) + star(0, -20, 17, 8), metal), b.gloss(rect(-32, 43, 64, 17, 4), "#4c2414", bevel=4)


@figure
def oil_lamp(b, metal="gold"):
    b.metal(stroke("M40 0Q72 -12 60 14Q50 28 30 26", 8) + path("M-18 30H22L32 48H-28Z"), metal), b.metal("M-68 -18Q-48 -2 -34 -6Q0 -24 38 -8Q48 18 16 34H-12Q-48 28 -68 -18Z", metal, .65)
    b.metal("M-16 -14Q2 -38 20 -14Z" + "M2 -40l6 7l-6 8l-6 -8Z", metal), b.jewel(circle(2, 10, 9), "#1a74e0")


@figure
def ball(b, colour="#d8142a", number="8"):
    b.gloss(circle(0, 0, 56), colour, puff=.9), b.paint(circle(0, 0, 31), "#fffaf0"), b.paint(letters(number, 0, 0, 54 if len(number) < 2 else 40), "#20141c")


@figure
def balloon(b, colour="#f03058"):
    b.real(stroke("M0 34Q-8 46 0 54T0 72", 1.6), "#fff4dc", line=.3), b.fur(even((0, -60), (30, -48), (38, -16), (20, 18), (4, 30), (7, 38), (0, 38)), colour, material="gem", puff=.8)


@figure
def gift(b, colour="#e02838"):
    b.gloss(rect(-42, -8, 84, 62, 5), colour, bevel=7), b.gloss(rect(-50, -26, 100, 24, 5), lighter(colour, .1), bevel=6)
    b.metal(rect(-9, -26, 18, 80, 1), bevel=3), b.metal(both(stroke("M2 -28Q14 -62 32 -52Q42 -32 2 -28", 9)) + circle(0, -29, 9))
