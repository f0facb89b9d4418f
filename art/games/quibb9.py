"""Quibb9: five seats on a teak veranda in the evening, where moths circle the lamp and a gecko keeps the bank."""
from band import effect
from rig import *
from scenery import land
from studio import *

CLAY, CREAM, TEAK, LEAF, PLUM = "#a85a2a", "#ffe8a0", "#6c3414", "#58b848", "#48183c"
look = Look((CLAY, CREAM), metal="teak", ornament="leaves", letters="round", accent="gold")
album = Album("quibb9", look)


# --- the gecko and the guests

def gecko_head(b, colour=LEAF, mood="smile"):
    b.fur(blob([(0, -44), (30, -42), (50, -22), (48, 4), (30, 30), (0, 42), (-30, 30), (-48, 4), (-50, -22), (-30, -42)]), colour, puff=.55, line=.9)
    b.tint(ellipse(0, 24, 26, 13), "#f0f8b0", 4), b.mark("".join(circle(x, y, r) for x, y, r in ((-14, -32, 4.5), (12, -34, 5.5), (0, -24, 4), (-34, 4, 4), (35, 6, 4.5))), "#f08830")
    b.fur(both(circle(29, -22, 17)), lighter(colour, .15), puff=.8)
    if mood == "sad":
        b.eye(29, -21, 12.5, "#f8b818", pupil=.8, slant=-14), b.real(stroke("M-15 24Q0 11 15 24", 4), "#6a2414", line=0), b.real(moved(leaf(18, 12), 30, 14) + moved(leaf(18, 12), -30, 14), "#70d0ff", puff=.8)
    elif mood == "angry":
        b.eye(29, -21, 12.5, "#f84818", slit=True, slant=16), b.real(rect(-17, 12, 34, 12, 5), "#fff8e8", puff=.3), b.carve(stroke("M-6 12V24M6 12V24", 1.6), 1)
    elif mood == "happy":
        b.real(both(stroke("M18 -20Q29 -34 40 -20", 5)), "#50200c", line=0), b.smile(9, 42, 22)
    else:
        b.eye(29, -21, 12.5, "#f8b818", slit=True), b.carve(stroke("M-34 7Q0 30 34 7", 3.2), 1.4)
    b.mark(both(circle(5, -4, 2)), "#2a6020"), b.tint(both(circle(38, 8, 7)), "#ff9878", 3)


BODY = taper([(26, -20), (18, -46), (-8, -54), (-33, -40), (-38, -14), (-24, 8), (4, 10), (28, -6), (34, -28), (36, 4), (28, 36), (6, 58), (-22, 62), (-40, 50)],
             [12, 21, 26, 29, 30, 29, 26, 24, 22, 26, 26, 22, 15, 4])


def nine(b, colour=LEAF):
    """A gecko that lies in the shape of a 9."""
    for x, y, turn in ((-44, -42, -54), (-40, 12, -122), (50, -38, 62), (50, 18, 100)):
        toes = "".join(moved(taper([(0, 0), (0, -17)], [6, 4]) + circle(0, -18, 4.5), 0, -13, 1, t) for t in (-42, 0, 42))
        b.fur(moved(taper([(0, 12), (0, -12)], [13, 10]) + toes, x * .92, y, .9, turn), darker(colour, .08), puff=.7)
    b.fur(BODY, colour, puff=.8, line=.9)
    b.mark("".join(circle(x, y, 4.6) for x, y in ((-8, -52), (-33, -36), (-36, -10), (-20, 9), (35, 6), (28, 32), (10, 52))), "#f08830")
    b.sub(12, -10, .46, -24).draw(gecko_head, colour=colour)


def banker(b):
    b.fur(even((0, 26), (30, 30), (56, 50), (62, 92), (0, 92)), "#fff4dc", puff=.45, texture="cloth"), b.fur(both(path("M6 30L30 32L62 92H20Z")), PLUM, puff=.4, texture="cloth")
    b.real(both(path("M0 38L20 28V50Z")), "#f0a020"), b.real(circle(0, 39, 6), "#ffd060")
    b.sub(0, -14, 1.02).draw(gecko_head), b.fur(ellipse(0, -54, 46, 9), "#e8c070", texture="cloth"), b.fur("M-29 -55Q-28 -84 0 -84Q28 -84 29 -55Q0 -48 -29 -55Z", "#f4d890", texture="cloth", puff=.5), b.real(path("M-29 -59Q0 -50 29 -59L28 -67Q0 -58 -28 -67Z"), PLUM)


def moth(b):
    b.fur(both("M3 -4Q24 -40 48 -26Q48 -2 22 6Q40 18 26 34Q8 28 3 10Z"), "#f8d898", "#c88848", puff=.4), b.mark(both(circle(27, -13, 7)), "#a85020"), b.mark(both(circle(27, -13, 3)), "#fff0c0")
    b.fur(ellipse(0, 2, 6, 20), "#7a4a28", puff=.8), b.carve(both(stroke("M2 -18Q8 -30 15 -33", 2)), .6)


def lamp(b):
    """Hangs by its ring."""
    b.metal(stroke("M0 -92V-58", 3) + hoop(0, -94, 7, 3), "bronze"), b.fur("M-46 -36Q0 -76 46 -36Z", TEAK, texture="wood", puff=.6)
    b.real(even((0, -38), (32, -36), (40, 0), (30, 36), (0, 38)), "#fff4b0", "#ffa020", material="light")
    b.fur("".join(taper([(x * .8, -38), (x * 1.08, 0), (x * .76, 38)], [4, 4, 4]) for x in (-36, -19, 0, 19, 36)) + rect(-33, 33, 66, 11, 5), TEAK, texture="wood", puff=.8)


def seat(colour):
    """A wicker chair's back, before which a guest's head is seen."""
    p = Picture(118, 118)
    p.form(filled(circle(59, 57, 52), "#f0c888", "#b47838"), "soft", bevel=7, texture="cloth", line=.9)
    p.carve(around(59, 57, 20, line("M0 -42V-50", 3, "#000")), 1.2)
    return p.form(filled(circle(59, 57, 40), lighter(colour, .15), darker(colour, .25)), "matt", bevel=3, lift=0, line=.7)


GUESTS = ("pig", "cat", "monkeyling", "panda", "fox")


def felt():
    """A low round table of teak with a woven cloth."""
    w, h = 1120, 430
    p = Picture(w, h, 1, 1)
    p.form(filled(ellipse(w / 2, h / 2 - 4, w / 2 - 8, h / 2 - 14), "#9c5424", "#5c2c10"), "gloss", bevel=20, texture="wood", line=1)
    p.form(filled(ellipse(w / 2, h / 2 - 9, w / 2 - 42, h / 2 - 42), "#d07840", "#a85a2a", radial=(.5, .4, .7)), "matt", lift=0, line=1, texture="cloth")
    for i, (inset, wide) in enumerate(((62, 4), (100, 2.5))):
        p.decal(ellipse(w / 2, h / 2 - 9, w / 2 - inset, h / 2 - inset * .92, "none", stroke=CREAM, stroke_width=wide, opacity=.7))
    petals = "".join(moved(leaf(26, 15, CREAM), w / 2 + (w / 2 - 81) * math.cos(t), h / 2 - 9 + (h / 2 - 76) * math.sin(t), .62, math.degrees(t) + 90 + k) for t in np.arange(0, 2 * math.pi, math.pi / 28) for k in (-28, 28))
    return p.decal(group(petals, opacity=.6)).decal(group(moved(BODY, w / 2, h / 2 - 50, (1.5, 1.02)).replace("{fill}", CREAM), opacity=.32))


@land
def veranda(g):
    """A garden in the dusk beyond carved posts, lamps above, boards below."""
    g.sky(300, .3, sun=(1060, 190)).range("woods", 300, 120, "#6a3850", .35).range("woods", 330, 80, "#4a2444", .12)
    g.pair("palm", 330, 330, 250, .2).specks(46, "#ffe070", (170, 320), (.8, 2.6))
    wood = g.canvas()
    wood.form(filled(rect(0, 316, g.w, 330), "#7c3c1c", "#3c180a"), "soft", lift=0, line=0, texture="wood")
    wood.carve(line("".join(f"M0 {y}H{g.w}" for y in (338, 366, 402, 448, 506, 580)) + "".join(f"M{x} {y}V{y + h}" for x, y, h in ((240, 338, 28), (760, 366, 36), (1180, 402, 46), (420, 448, 58), (980, 506, 74))), 2.6, "#000"), 1.4)
    wood.form(filled(rect(-10, 262, g.w + 20, 16, 6), "#a85a28", "#6c3414") + filled(rect(-10, 310, g.w + 20, 14, 4), "#8c4820", "#54240c"), "gloss", puff=.7, texture="wood", line=.8)
    wood.form("".join(filled(taper([(x, 276), (x, 293), (x, 312)], [8, 15, 8]), "#c07438", "#7a3c18") for x in range(20, g.w, 42)), "gloss", puff=.8, line=.6)
    for x in (196, g.w - 196):
        wood.form(filled(rect(x - 22, -10, 44, 340, 6), "#a85a28", "#6c3414") + filled(rect(x - 32, 292, 64, 38, 8) + rect(x - 30, 60, 60, 16, 5), "#c07438", "#7a3c18"), "gloss", bevel=7, texture="wood", line=.9)
    wood.form(filled(rect(-10, -10, g.w + 20, 78, 4), "#8c4820", "#54240c"), "gloss", bevel=6, texture="wood", line=.9)
    wood.decal(line("".join(f"M{x} 46q18 -26 36 0q-18 14 -36 0" for x in range(0, g.w, 54)), 2.6, "#e8a858"))
    g.layer(wood)
    return lambda g: g.pair("fern", 86, 410, 130).glow(g.w / 2, 340, 620, "#ffb050", .5)


album.ground("bg_main", veranda, "sunset"), album.add("table", felt, density=1)
album.figure("banker", banker, 150, 170), album.figure("lamp", lamp, 96, 170), album.figure("moth", moth, 40), album.figure("hero", nine, 170)
for i, kind in enumerate(GUESTS):
    album.figure(f"guest_{i}", kind, 84)
album.add("seat", seat, "#7a3c5c"), album.add("seat_own", seat, "#e0982c")
for i, mood in enumerate(("smile", "angry", "sad", "happy")):
    album.figure(f"face_{i}", Fig(gecko_head, mood=mood), 78)

# --- chips by the ladder: standing, lying, and small ones on the table

CHIPS = ("#8a8a98", "#2a88e0", "#d8382c", "#2c9c50", "#7a3cc0", "#e88820", "#18a0a8", "#e04890", "#38343c", "#c89a20")


def chip(size, colour, stands):
    p = Picture(size, size + (10 if stands else 0))
    r, y = size / 2 - 4, size / 2 - 1
    if stands:
        p.form(filled(circle(size / 2, y + 9, r), darker(colour, .3), darker(colour, .5)), "gloss", puff=.6, line=.9)
    p.form(filled(circle(size / 2, y, r), lighter(colour, .2), darker(colour, .12)), "gloss", bevel=size * .06, line=.9)
    p.decal(around(size / 2, y, 8, wedge(r * .74, r * .97, -9, 9, CREAM))), p.form(filled(circle(size / 2, y, r * .66), "#fff8e4", "#e8d4a4"), "matt", bevel=2, lift=0, line=.7)
    return p.decal(circle(size / 2, y, r * .56, "none", stroke=colour, stroke_width=2))


for i, colour in enumerate(CHIPS):
    album.add(f"stand_{i:02}", chip, 96, colour, True), album.add(f"lie_{i:02}", chip, 84, colour, False), album.add(f"small_{i:02}", chip, 40, colour, False, density=2)

# --- what a hand is called

for i, (words, colour) in enumerate((("FLUSH x3", "blue"), ("COURT x3", "purple"), ("STRAIGHT x3", "green"), ("STRAIGHT FLUSH x5", "red"), ("TRIPLE x5", "red"), ("EIGHT!", "blue"), ("EIGHT x2", "purple"), ("NINE!", "green"), ("NINE x2", "red"))):
    album.word(f"tag_{i}", words, 34, colour)
album.add("circle_yellow", frames.glow_frame, 90, 30, "#ffc030", .8, r=20), album.add("circle_blue", frames.glow_frame, 90, 30, "#40b0ff", .8, r=20)
album.word("word_win", "WIN", 46, "green"), album.word("word_flat", "EVEN", 40, "blue"), album.word("word_all", "EVERYBODY WINS!", 96, "red", arch=10)

# --- buttons and boards

album.button("bet", 104, 104, "green"), album.button("bet_off", 104, 104, "#7c6450"), album.button("auto_left", 104, 104, "purple")
album.button("call", 150, 62, "gold"), album.button("fold", 150, 62, "blue")
album.add("bar", frames.plate, look, 200, 112, "#5c2810", border=(40, 40, 40, 40)), album.plate("plate", "#4c2010"), album.panel("board", 860, 500, "#5c2810"), album.panel("sheet", 1070, 580, "#5c2810")

album.entrance("66_Quibb9", "Quibb9", nine, company=[Fig(banker), Fig("hand_of_cards"), moth])

# --- sounds

band = Band("F", "isle", "marimba", 90)
album.sounds({"music": "music", "turn_2": "stop", "choose": "bet_up", "squeeze": "tension", "squeezed": "reveal", "seat": "change", "win": "win_medium", "glad": "win_large",
              "all_win": "win_big", "auto_on": "level_up", "auto_off": "level_down"}, band)
album.sound("clock", lambda: effect(12, *[(synth.block(1250 - 250 * (i % 2), .07), i / 2, .4) for i in range(23)], level=-25))  # as long as a countdown; the game stops it
for spoken in ("place your bets", "third card or stay", "straight", "straight flush", "triple", "court cards", "eight", "eight double", "nine", "nine double", *(f"{n} points{more}" for n in ("zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine") for more in ("", " double", " triple"))):
    album.sound("says_" + spoken.replace(" ", "_"), band.call, spoken)
