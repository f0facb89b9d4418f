"""Fendlow: three fat gloves settle it in a boxing ring, under yellow lights, while the crowd takes photographs."""
from band import effect
from relief import ramp
from rig import *
from scenery import land
from studio import *
from synth import crack, drum, whoosh

YELLOW, BLUE, RED, NAVY, CREAM = "#ffe030", "#2a50e0", "#f0382c", "#101c5c", "#fff8dc"
look = Look((YELLOW, BLUE), metal="enamel", ornament="rope", letters="block", accent="gold")
album = Album("fendlow", look)


# --- the gloves: the palm lies round (0, 0), the fingers point to the right

def cuff(b, colour):
    b.gloss(rect(-104, -44, 44, 88, 16), "#fffdf4", "#d8d4e0", puff=.6), b.real(rect(-90, -45, 12, 90, 4), colour, puff=.5, line=.5)


def palm(b, colour):
    b.gloss(blob([(-70, -36), (-30, -54), (24, -52), (44, -20), (44, 22), (22, 52), (-32, 54), (-70, 38)]), colour, puff=.55)


def finger(b, colour, to, at=(20, 0), wide=44):
    middle = (at[0] + to[0]) / 2, (at[1] + to[1]) / 2
    b.gloss(taper([at, middle, to], [wide * .9, wide, wide * .94]) + circle(*to, wide * .47), colour, puff=.75)


def folded(b, colour, rows):
    for y in rows:
        b.gloss(rect(12, y - 16, 62, 32, 16), colour, puff=.75)


def rock(b, colour=BLUE):
    cuff(b, colour), palm(b, colour)
    folded(b, colour, (-42, -14, 14, 42))
    finger(b, lighter(colour, .06), (44, 6), (-26, -30), 38)
    b.shine(moved(ellipse(0, 0, 20, 7), -22, -38, 1, -10), .5)


def paper(b, colour=BLUE):
    cuff(b, colour)
    finger(b, colour, (20, -92), (-24, -30))
    palm(b, colour)
    for y, x in ((42, 88), (-42, 92), (15, 108), (-14, 110)):
        finger(b, colour, (x, y * 1.6), (22, y), 42)
    b.shine(moved(ellipse(0, 0, 22, 7), -24, -38, 1, -6), .5)


def scissors(b, colour=BLUE):
    cuff(b, colour), palm(b, colour)
    finger(b, colour, (112, 28), (16, -4)), finger(b, colour, (104, -72), (16, -36))
    folded(b, colour, (22, 44))
    finger(b, lighter(colour, .06), (42, 30), (-28, 2), 40)
    b.shine(moved(ellipse(0, 0, 20, 7), -24, -38, 1, -10), .5)


SHAPES = {"Rock": rock, "Paper": paper, "Scissors": scissors}


def sleeve(b, colour=BLUE):
    """A long arm in a satin sleeve, so that its end never shows."""
    b.fur(rect(-760, -36, 690, 72, 24), "#fff4e0", "#e8c8a0", puff=.7), b.real(rect(-760, -12, 660, 9, 3), colour, line=0, puff=.2), b.real(rect(-760, 6, 660, 5, 2), colour, line=0, puff=.2)


def gloves():
    """The fist of each side: how it idles as each shape, and every way from one shape into the next."""
    rig = Rig("fist", scale=1.42, skins={"red": dict(colour=RED)})
    rig.part("arm", sleeve, at=(-480, 0))
    rig.part("hand", rock, at=(-84, 0), on="arm", paper=paper, scissors=scissors)
    looks = {"Rock": "", "Paper": "paper", "Scissors": "scissors"}
    for name, shape in looks.items():
        rig.state("Idle" + name, 1.4, hold("hand", "picture", shape) + wave("arm", "at", (4, 7)) + wave("hand", "angles", 4, .2))
    rig.state("Random", 1.05, keys("hand", "picture", (0, ""), (.333, "paper"), (.667, "scissors")) + wave("arm", "at", (0, 9), cycles=3) + wave("hand", "angles", 7, .1, 3))
    # Three swings, a breath, and out with it; it stands for the rest.
    swings = [key for i in range(3) for key in ((.02 + i * .16, (0, 0), "InQuad"), (.09 + i * .16, (-26, 52), "OutQuad"), (.17 + i * .16, (6, -16), "InQuad"))]
    for before, first in looks.items():
        for after, last in looks.items():
            moves = keys("arm", "at", *swings, (.54, (-120, 10), "OutQuad"), (.62, (-130, 10)), (.67, (84, 0), "OutQuad"), (.74, (56, 0), "InOutSine"), (1, (56, 0)))
            moves += keys("arm", "angles", (0, 0), (.09, 8, "OutQuad"), (.17, -4, "InQuad"), (.25, 8, "OutQuad"), (.33, -4, "InQuad"), (.41, 8, "OutQuad"), (.49, -4, "InQuad"), (.56, 0))
            moves += keys("hand", "picture", (0, first), (.02, ""), (.64, last)) + keys("hand", "scale", (.62, 1), (.67, 1.22, "OutQuad"), (.76, 1.08, "OutBack"))
            rig.state(f"{before}_{after}", 3, moves, loops=False, events={.66: "hit"})
    return rig


def three_gloves(b):
    """The game's sign."""
    b.sub(-44, 16, .6, -118).draw(paper, colour="#20b060"), b.sub(44, 16, .6, -62).draw(scissors, colour=RED)
    b.sub(0, 34, .74, -90).draw(rock, colour=BLUE)


# --- the people

def boxer(b, kind, colour):
    """A head in a padded guard."""
    b.draw(kind)
    b.gloss("M-54 -14Q-52 -56 0 -58Q52 -56 54 -14L40 -22Q36 -40 0 -41Q-36 -40 -40 -22Z", colour, puff=.7)
    b.gloss(both(blob([(38, -22), (55, -16), (55, 14), (42, 26), (40, 4)])), colour, puff=.7)
    b.metal(star(0, -49, 8, 3.8), line=.4)


def head(kind, colour, ground):
    c = Picture(200, 200).flat(filled(circle(100, 100, 88), lighter(ground, .35), ground)).flat(clipped("".join(rect(x, 0, 16, 200, 0, "#fff", opacity=.14) for x in range(6, 200, 34)), circle(100, 100, 88)))
    rim = Picture(200, 200).form(filled(hoop(100, 100, 90, 11), CREAM, "#e0b040").replace("{fill}", CREAM), "gloss", puff=.9, line=.6)
    return stack(c.render(outline=0, shadow=0), fit(Picture(200, 200), Fig(boxer, kind=kind, colour=colour), 100, 104, 138, 138).render(shadow=.3), rim)


HEADS = [("bear", RED, "#58b8f0"), ("cat", BLUE, "#ffb040"), ("frog", "#f08020", "#f490b8"), ("panda", "#e82880", "#78d080"), ("fox", "#18a088", "#a088f0"),
         ("pig", "#7038d0", "#ffd840"), ("bull", "#2068e0", "#f08858"), ("lamb", "#f0a010", "#60c8c0")]


def dizzy(b):
    """Counted out."""
    b.sub(0, 8, 1, 12).draw(boxer, kind="bear", colour=RED)
    b.sub(0, 8, 1, 12).real(both(circle(20, -9, 15)), CREAM, puff=.3), b.sub(0, 8, 1, 12).paint(both(stroke("M11 -18L29 0M29 -18L11 0", 6)), "#30181c")
    for i in range(5):
        b.gloss(star(-56 + i * 28, -70 - 12 * (i % 2), 13, 6), "#ffd820")


def towel(b):
    """Thrown into the ring."""
    b.fur("M-70 -30Q-20 -60 20 -36Q52 -20 76 -40Q66 0 78 38Q40 60 4 40Q-36 22 -72 46Q-60 6 -70 -30Z", "#ffffff", "#c8d0ec", puff=.4, texture="cloth")
    b.paint(stroke("M-58 -30Q-50 6 -60 34M62 -28Q54 4 64 34", 6), BLUE), b.carve(stroke("M-30 -36Q-10 -6 -34 24M20 -32Q34 0 12 34", 2.5), 1)


def flat_glove(b):
    """All air has gone out of it."""
    b.sub(0, 10, (.9)).draw(rock, colour="#6878a8")
    b.fur(rect(-40, -58, 46, 17, 6) + rect(-26, -72, 17, 46, 6), "#ffd0a0", puff=.4)
    for x, y in ((70, -54), (86, -36), (58, -74)):
        b.real(circle(x, y, 9), "#ffffff", puff=.8)


def magnifier(b):
    b.fur(taper([(30, 32), (74, 78)], [22, 26]), "#a84c20", texture="wood", puff=.8), b.metal(hoop(-8, -8, 46, 12), line=.7)
    b.shine(circle(-8, -8, 40), .22), b.shine(moved(ellipse(0, 0, 20, 7), -22, -26, 1, -42), .7)


def question(b):
    b.gloss(circle(0, 0, 54), "#7a30d0", puff=.5), b.real(letters("?", 0, 30, 84, "block", 1), CREAM, line=.8)


def button(colour, what, size=(132, 124)):
    w, h = size
    p = frames.button(look, w, h, colour, r=26)
    return stack(p, fit(Picture(w, h), what, w / 2, h / 2 - 4, w * .68, h * .68).render(shadow=.4))


def ticket(width, height, colour):
    """A stake's button: a ring-side ticket."""
    p = Picture(width, height)
    notches = "".join(circle(x, height / 2 - 3, 11, "#000") for x in (3, width - 3))
    body = f'<mask id="t"><rect width="{width}" height="{height}" fill="#fff"/>{notches}</mask>' + group(rect(4, 4, width - 8, height - 12, 14), mask="url(#t)")
    p.form(filled(body, lighter(colour, .25), colour), "gloss", bevel=6, line=.9)
    return p.decal(line(f"M30 14V{height - 20}M{width - 30} 14V{height - 20}", 2.4, CREAM, stroke_dasharray="2 8"))


def board(width, height):
    """A poster's ground in navy, with ropes round it."""
    return frames.panel(look, width, height, NAVY)


def light(size, colour):
    return Picture(size, size).form(filled(circle(size / 2, size / 2 - 2, size / 2 - 5), lighter(colour, .4), colour), "gloss", puff=.9, line=.9)


def answer(colour, sign):
    return frames.button(look, 70, 74, colour).flat(line(sign, 15, "#3c1410") + line(sign, 9, "#fffbe8"))


def belt(b):
    """What flies to the winner's lights."""
    b.fur(rect(-70, -17, 140, 34, 12), RED, puff=.6, texture="stone"), b.metal(star(0, 0, 50, 38, 12), line=.8), b.real(circle(0, 0, 29), BLUE, puff=.5), b.metal(star(0, 0, 21, 9), line=.5)


@land
def ring(g):
    """The far ropes and the canvas, seen from the near ones. The hall is dark yellow smoke with a crowd in it."""
    g.fill("#8a4c08", "#f0a010", "#ffe040", "#ffe030", "#f8c418", air="#ffc020")
    w, floor = g.w, 372
    for far, top, r, colour in ((.34, 150, 17, "#a05c10"), (.2, 188, 22, "#7c400c"), (.06, 236, 28, "#54280c")):
        crowd = g.canvas()
        heads = "".join(circle(round(x), round(top + g.chance.uniform(-5, 7)), r, colour) + rect(round(x - r * 1.25), round(top + r * .9), r * 2.5, 230, r, colour) for x in np.arange(-10, w + 20, r * 2.7) + g.chance.uniform(-4, 4, len(np.arange(-10, w + 20, r * 2.7))))
        g.layer(crowd.flat(heads), far, far * 3)
    for x, turn in ((w * .16, 24), (w * .38, 10), (w * .62, -10), (w * .84, -24)):
        g.beam(x, -30, turn, "#fff6b0", .62, 7)
    g.cover(g.lit(ramp([(0, "#fff08a"), (.3, "#ffe030"), (1, "#f0ac10")], np.clip((g.y - floor) / (g.h - floor), 0, 1))), (g.y - floor) / 2)
    mat = g.canvas()
    mat.flat(rect(0, floor, w, 26, 0, BLUE) + rect(0, floor + 26, w, 4, 0, "#1c2c90"))
    mat.flat(ellipse(w / 2, 500, 300, 78, "none", stroke=BLUE, stroke_width=11, opacity=.5) + ellipse(w / 2, 500, 268, 66, "none", stroke=BLUE, stroke_width=4, opacity=.4))
    g.layer(mat)
    ropes = g.canvas()
    for y, colour in ((218, BLUE), (268, CREAM), (318, BLUE)):
        ropes.form(filled(rect(-20, y, w + 40, 13, 6), lighter(colour, .25), darker(colour, .25)), "gloss", puff=.9, line=.7, spread=5)
    for x in (66, w - 66):
        ropes.form(filled(rect(x - 22, 178, 44, 206, 12), "#f4f4ff", "#98a0c0"), "gloss", puff=.8, line=.9)
        for y in (206, 256, 306):
            ropes.form(filled(rect(x - 31, y, 62, 38, 12), lighter(RED, .15), darker(RED, .2)), "gloss", puff=.6, line=.8)
    g.layer(ropes)
    g.glow(w / 2, 470, 430, "#fffbd0", .5)


# --- the place

album.ground("bg_ring", ring, "noon", size=(1120, 640))
gloves().add_to(album, density=1.25)
album.figure("hero", three_gloves, 240)
for i, (kind, colour, ground) in enumerate(HEADS):
    album.add(f"head_{i}", head, kind, colour, ground)
for i, what in enumerate([Fig("emoji", mood=m) for m in ("laugh", "cool", "wow", "cry", "angry", "love")] + [Fig(rock, colour=RED, turn=-90), Fig(dizzy)]):
    album.figure(f"emoji_{i}", what, 84)

# --- the fists on buttons

for i, (what, colour) in enumerate(((question, "purple"), (Fig(rock, colour=BLUE), "gold"), (Fig(paper, colour="#18a858"), "gold"), (Fig(scissors, colour=RED), "gold"))):
    album.add(f"punch_{i}", portrait, Fig(what), 96, 88)
    album.add(f"slot_{i}", frames.button, look, 132, 124, ("purple", "blue", "green", "red")[i], r=26)
album.add("choose", frames.glow_frame, 124, 114, "#ffffff", 1.3, r=30)
album.button("confirm", 196, 108, "green")

# --- boards

album.add("ticket", ticket, 184, 108, BLUE), album.add("length", ticket, 176, 116, RED), album.add("ticket_light", frames.glow_frame, 168, 90, "#ffffff", 1.2, r=20)
album.button("start", 300, 104, "green"), album.add("board", board, 760, 440), album.plate("plate", NAVY)
album.add("lamp_off", light, 42, "#38406c"), album.add("lamp_on", light, 42, "#ffb010"), album.add("lamp_ready", light, 40, "#30d050")
album.figure("belt", belt, 190, 130), album.figure("magnifier", magnifier, 230)
for i, what in enumerate((dizzy, towel, flat_glove)):
    album.figure(f"lose_{i}", what, 280, 250)
album.add("answer_0", answer, "red", "M23 21L47 45M47 21L23 45"), album.add("answer_1", answer, "green", "M20 34L31 45L51 22")
album.word("word_vs", "VS", 190, "red", arch=0), album.word("word_win", "YOU WIN!", 112, "blue", arch=12), album.word("word_lose", "COUNTED OUT", 84, "red", arch=8)
album.word("word_round", "ROUND", 92, "blue"), album.word("word_found", "FOUND!", 110, "green", arch=8)
album.word("best_1", "ONE ROUND", 54, "blue"), album.word("best_2", "BEST OF THREE", 54, "blue")
album.digits("digits", 84)

album.entrance("80_Fendlow", "Fendlow", three_gloves, company=[Fig(boxer, kind="bear", colour=RED), belt, Fig(boxer, kind="cat", colour=BLUE)])

# --- sounds

band = Band("A", "blues", "horns", 144)
album.sounds({"music_room": "music_calm", "music_fight": "music", "music_more": "music_bonus", "choose": "pick", "confirm": "stop", "search": "tension", "found": "trigger", "round": "gong", "tick": "tick",
              "late": "bets_close", "tag": "land", "tag_flies": "fly", "win": "win_large", "lose": "lose", "versus": "fanfare", "passes": "fly"}, band)
album.sound("punch", lambda b: effect(3, *[(drum(92, .3, 1.1), .27 + i * .48 + .24, .7) for i in range(3)], (whoosh(.3, 700, 4200, .5), 1.78, .6), (drum(52, .8), 2.0, 1), (crack(.2, 900), 2.0, .6), level=-15), band)
