"""Round dolls: one body, and any head on it. The parts are figures too, so that a cut-out figure can be made of them."""
from colours import darker, lighter
from pen import figure
from svg import *

SKIN = "#ffd4ac"


def wear(b, hat, colour):
    if hat == "crown":
        b.draw("crown", 0, -56, .55)
    elif hat == "cap":
        b.fur("M-42 -22Q-40 -60 0 -60Q40 -60 42 -22Q0 -34 -42 -22Z", colour), b.metal(stroke("M-42 -23Q0 -35 42 -23", 7) + circle(0, -62, 7)), b.jewel(circle(0, -30, 6), "#20c080")
    elif hat == "official":
        b.metal(both(stroke("M30 -42H50", 4) + circle(58, -42, 11))), b.gloss(rect(-22, -74, 44, 40, 16), colour), wear(b, "cap", colour)
    elif hat == "straw":
        b.fur("M0 -72L68 -24Q0 -12 -68 -24Z", "#e4bc68", puff=.3), b.carve(stroke("".join(f"M0 -70L{x} -20" for x in range(-54, 55, 18)), 1.2), .8)
    elif hat == "helmet":
        b.fur(taper([(0, -54), (6, -74), (30, -72), (40, -56)], [8, 18, 14, 1]), colour, texture="fur")
        b.metal("M-48 8Q-54 -58 0 -60Q54 -58 48 8L38 4V-20Q10 -30 0 -16Q-10 -30 -38 -20V4Z", puff=.55), b.jewel(circle(0, -38, 7), colour)
    elif hat == "turban":
        b.fur(ellipse(0, -44, 48, 26), colour), b.carve(stroke("M-44 -36Q-10 -36 20 -66M44 -36Q10 -36 -20 -66", 2), 1), b.metal(circle(0, -40, 10)), b.jewel(circle(0, -40, 6), "#e0142c")
    elif hat == "top":
        b.draw("top_hat", 0, -62, .72, band=colour)
    elif hat == "tiara":
        b.metal("".join(moved(leaf(30 - abs(t) / 6, 14), 0, -38, 1, t) for t in (-64, 64, -32, 32, 0)) + both(stroke("M44 -30V-4", 2) + circle(44, 0, 4))), b.jewel(circle(0, -42, 7) + both(circle(42, -32, 6)), colour)


@figure
def face(b, hair="short", hair_colour="#2c2030", hat=None, hat_colour="#d8142a", beard=None, skin=SKIN, fierce=False, third_eye=False):
    """hair: short, buns, long, knot or None. hat: crown, cap, official, straw, helmet, turban, top, tiara. beard: its colour."""
    behind = {"buns": both(circle(36, -42, 17)), "knot": ellipse(0, -56, 15, 15), "long": even((0, -52), (40, -40), (54, 4), (52, 48), (0, 40)) + both(ellipse(15, -56, 15, 17))}.get(hair)
    if behind:
        b.gloss(behind, hair_colour, puff=.6)
    b.fur(both(ellipse(44, 4, 8, 11)), skin), b.fur(even((0, -46), (32, -38), (44, -6), (42, 22), (24, 41), (0, 45)), skin, puff=.5, line=.9)
    b.tint(both(ellipse(28, 17, 9, 6)), "#ff8080", 3), b.bump(ellipse(0, 12, 4, 3), 1.2, 1.6)
    if hair:
        b.gloss("M-45 -2Q-52 -50 0 -51Q52 -50 45 -2Q36 -24 22 -24Q8 -24 0 -34Q-8 -24 -22 -24Q-36 -24 -45 -2Z", hair_colour, puff=.55)
    b.eye(18, 0, 8.5, "#5a2a10", slant=-12, pupil=.6) if fierce else b.bead(18, 2, 7.5)
    b.paint(both(stroke("M8 -8L29 -16", 4.4) if fierce else stroke("M11 -12Q19 -17 27 -12", 2.2)), beard or hair_colour)
    if beard:
        b.fur("M-20 32Q0 40 20 32Q16 58 0 72Q-16 58 -20 32Z", beard, texture="fur")
    b.smile(22, 20 if not fierce else 16)
    if beard:
        b.fur(both(taper([(2, 18), (16, 20), (28, 34)], [5, 7, 1])), beard, line=.3)
    if third_eye:
        b.real(moved(leaf(18, 12), 0, -10), "#fff8d0"), b.jewel(circle(0, -19, 3.2), "#e0142c", line=0)
    wear(b, hat, hat_colour)


@figure
def arm(b, robe="#d8142a", skin=SKIN):
    """It hangs from (0, 0); the hand is at (0, 34)."""
    b.fur(circle(0, 34, 8.5), skin, puff=.8), b.fur(taper([(0, 0), (0, 12), (0, 22)], [15, 18, 20]), robe, puff=.7), b.metal(stroke("M-9 27Q0 31 9 27", 3.6), line=.4)


@figure
def torso(b, robe="#d8142a", sash="#ffc830", skin=SKIN):
    """From the neck at (0, 0) to the feet at (0, 66)."""
    b.fur(both(ellipse(15, 62, 13, 7)), darker(robe, .6), puff=.7)
    b.fur(even((0, -4), (20, 0), (30, 24), (35, 54), (18, 59), (0, 59)), robe, puff=.55, line=.9, texture="cloth")
    b.paint("M-12 -2L0 16L12 -2Z", skin), b.metal(stroke("M-14 0L4 24M14 0L0 17M-33 53Q0 62 33 53", 3.6), line=.4)
    b.real(stroke("M-29 30Q0 37 29 30", 8) + both(taper([(2, 35), (7, 44), (9, 53)], [5, 7, 8])), sash, material="soft"), b.jewel(circle(0, 34, 5.5), "#20b878")


@figure
def doll(b, head="face", robe="#d8142a", sash="#ffc830", skin=SKIN, arms=(25, 25), holds=None, carries=None):
    """head: any figure. arms: how far each is raised, in degrees. holds: a figure in the right hand; carries: one in both."""
    b.draw(torso, 0, 0, robe=robe, sash=sash, skin=skin)
    b.draw(head, 0, -30, .7)
    if carries:
        b.draw(carries, 0, 32, .46)
    for side, raised in zip((-1, 1), (-22, -22) if carries else arms):
        hand = b.sub(side * (30 if carries else 22), 9, turn=-side * raised)
        if holds and side > 0:
            hand.sub(0, 34, turn=raised).draw(holds, 2, -14, .62)
        hand.draw(arm, robe=robe, skin=skin)


@figure
def staff(b, colour="#d8142a"):
    b.gloss(rect(-4.5, -80, 9, 170, 3), colour, puff=.8), b.metal(rect(-7, -92, 14, 26, 4) + rect(-7, 76, 14, 26, 4))


@figure
def monkey_king(b, robe="#f0a818", sash="#d8142a"):
    b.real(both(taper([(4, -62), (20, -92), (50, -92), (62, -66)], [3, 6, 5, 1])), sash, material="soft")
    b.fur(taper([(-22, 48), (-48, 48), (-56, 26), (-44, 18)], [8, 7, 7, 6]), "#a85a26", puff=.8)
    doll(b, "monkey", robe, sash, "#f0b888", (30, 70), staff)


@figure
def princess(b, robe="#f868a8", sash="#58d8c8"):
    b.real(stroke("M-40 56Q-66 20 -44 -14Q0 -110 44 -14Q66 20 40 56", 6), lighter(sash, .4), material="soft")
    doll(b, lambda h: face(h, "long", hat="tiara", hat_colour=robe), robe, sash, arms=(20, 65), holds="fan")


@figure
def monk(b, robe="#f08c18", sash="#b81828"):
    doll(b, lambda h: (face(h, None), h.paint(both(circle(8, -32, 2) + circle(8, -25, 2)), "#c08058")), robe, sash, arms=(-30, -30))
    b.real("".join(circle(*polar(19, t, 0, 2), 3.6) for t in range(100, 261, 23)), "#6c3418", puff=.9, line=.3)


@figure
def wealth_god(b, robe="#d8142a"):
    doll(b, lambda h: face(h, hat="official", hat_colour=robe, beard="#2c2030"), robe, carries="ingot")


@figure
def bird_head(b, colour="#ffffff", beak="#ff8c20", crest=None):
    b.fur("".join(moved(leaf(34, 15), 0, -34, 1, t) for t in (-30, 30, 0)), crest or colour)
    b.fur(even((0, -46), (30, -38), (43, -4), (36, 28), (16, 44), (0, 46)), colour, puff=.6, line=.9)
    b.tint(both(ellipse(28, 14, 8, 5)), "#ff9098", 3), b.eye(18, -6, 9.5, "#3870c8", pupil=.62), b.paint(both(stroke("M27 -13L35 -18M29 -9L37 -12", 1.8)), "#1a0604")
    b.real("M-11 16Q0 34 11 16Z", darker(beak, .2)), b.real("M-15 14Q0 -4 15 14Q6 24 0 25Q-6 24 -15 14Z", beak)


@figure
def dealer(b, head="bird_head", vest="#7a1438", tie="#20141c", skin="#ffffff", arms=True):
    """From the waist up; the table's edge is at y = 62."""
    b.fur(even((0, -2), (26, 2), (36, 16), (30, 62), (0, 62)), "#fcf8f4", puff=.45)
    b.fur(both("M13 0L29 5Q26 26 31 62H0V38Z"), vest, puff=.4, texture="cloth"), b.metal(circle(0, 44, 2.4) + circle(0, 54, 2.4) + rect(13, 26, 12, 4, 1), line=.3)
    b.draw(head, 0, -30, .72), b.real(both("M0 8L13 2V15Z") + circle(0, 8, 3.4), tie)
    if arms:
        b.fur(both(taper([(33, 14), (46, 40), (30, 57)], [16, 15, 13])), "#fcf8f4", puff=.75), b.fur(both(ellipse(21, 60, 11, 7)), skin, puff=.7)


@figure
def emoji(b, mood="laugh", colour="#ffc820"):
    """mood: smile, laugh, love, cool, wink, wow, sad, cry, angry or sleep."""
    ink = "#4a1c08"
    b.gloss(circle(0, 0, 56), "#f8602c" if mood == "angry" else colour, puff=.6), b.tint(both(ellipse(34, 10, 10, 7)), "#ff7858", 3)
    if mood == "love":
        b.draw("heart", -21, -12, .3), b.draw("heart", 21, -12, .3)
    elif mood == "cool":
        b.real(both("M0 -22H48Q48 6 26 6Q8 6 5 -14H0Z"), "#201c30")
    elif mood in ("laugh", "cry", "sleep"):
        b.paint(both(stroke("M11 -8Q21 -24 31 -8" if mood == "laugh" else "M11 -12Q21 -2 31 -12", 5)), ink)
    elif mood == "wink":
        b.bead(-20, -12, 9, False), b.paint(stroke("M11 -10Q21 -20 31 -10", 5), ink)
    else:
        b.bead(20, -10, 9)
    if mood in ("angry", "sad", "wow"):
        b.paint(both(stroke({"angry": "M8 -18L34 -30", "sad": "M10 -32L32 -22", "wow": "M11 -29Q21 -37 31 -29"}[mood], 5)), ink)
    if mood in ("laugh", "love", "wink"):
        b.smile(12, 54)
    elif mood in ("wow", "sleep", "cry"):
        b.paint(ellipse(0, 26, *{"wow": (11, 14), "sleep": (7, 6), "cry": (16, 11)}[mood]), "#6a0c14")
    else:
        b.paint(stroke("M-22 18Q0 40 22 18" if mood in ("smile", "cool") else "M-18 32Q0 16 18 32", 5), ink)
    if mood == "cry":
        b.jewel(both(taper([(28, -4), (32, 16), (32, 38)], [6, 12, 15])), "#58c0ff")
