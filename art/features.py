"""The platform's lobby features: daily wheel, leaderboard, the two missions, the bag and the VIP page."""
from studio import *
from synth import Mix, block

look = Look()
album = Album("features", look)
RADIUS = 250
KINDS = (("copper", "bronze", "red"), ("silver", "silver", "blue"), ("gold", "gold", "purple"))


def rim(metal, stone):
    """What stands still over the wheel; its hub is a button of its own."""
    c = RADIUS + 40
    p = Picture(2 * c, 2 * c, 1.25, 1)
    p.form(hoop(c, c, RADIUS + 8, 36, shades(stone)[2]), "gloss", bevel=8, spread=6)
    p.form(hoop(c, c, RADIUS - 8, 8, "#fff") + hoop(c, c, RADIUS + 25, 10, "#fff"), metal, puff=.9, line=.6)
    lights = around(c, c, 24, circle(0, -RADIUS - 8, 7, "#fff8d0"), 7.5)
    p.form(lights, "light", lift=0, line=.9).flat(blurred(lights.replace("#fff8d0", "#ffb030"), 5), add=True)
    b = Pen(p, c, c)
    b.metal(path(f"M0 {-RADIUS + 26}L-26 {-RADIUS - 14}Q0 {-RADIUS - 52} 26 {-RADIUS - 14}Z") + circle(0, 0, 72), metal, bevel=7, line=1)
    b.jewel(circle(0, -RADIUS - 11, 12), stone)
    return p


def piece():
    """A slice, pointing up from the middle of its lower edge, to be tinted."""
    p = Picture(136, RADIUS + 4, 1.5, 2)
    p.flat(filled(wedge(40, RADIUS, -15, 15, x=68, y=RADIUS + 4), "#ffffff", (.35, "#f0f0f0"), "#707070"))
    return p.render(outline=0, shadow=0)


def spokes():
    c = RADIUS + 2
    p = Picture(2 * c, 2 * c, 1.25, 1)
    return p.form(around(c, c, 12, rect(-2.5, -RADIUS, 5, RADIUS - 50, 2, "#fff"), 15), "gold", puff=.9, line=.4, spread=2)


def spin_button():
    p = Picture(128, 128)
    return p.form(filled(circle(64, 63, 59), *shades("green")), "gloss", bevel=16)


def small_wheel(b):
    b.metal(circle(0, 0, 52), bevel=5)
    for i in range(8):
        b.gloss(wedge(0, 43, 45 * i - 22.5, 45 * i + 22.5), ("#e02838", "#fff0c8", "#1a74e0", "#fff0c8")[i % 4], puff=.1, lift=0)
    b.metal(circle(0, 0, 12) + path("M0 -32L-11 -54Q0 -64 11 -54Z"), bevel=3)


def checklist(b):
    b.gloss(rect(-42, -50, 84, 104, 10), "#1a74e0", bevel=4)
    b.fur(rect(-33, -40, 66, 85, 4), "#ffffff", "#f4ecdc", puff=.1, material="matt")
    b.metal(rect(-18, -58, 36, 20, 6), bevel=3)
    for y in (-20, 2, 24):
        b.paint(stroke(f"M-25 {y}l6 7l10 -14", 5), "#1fa03a")
        b.paint(stroke(f"M0 {y + 1}H24", 5), "#a89880")


def medal(place):
    p = Picture(48, 48, 2)
    p.form(star(24, 23, 21, 18, 12, fill="#fff", stroke="#fff", stroke_width=2, stroke_linejoin="round"), ("gold", "silver", "bronze")[place - 1], bevel=4)
    return lettering(p, str(place), 24, 23, 30)


def strip(top, bottom, rim=None):
    p = Picture(80, 44)
    p.form(filled(rect(2, 2, 76, 40, 8), top, bottom), "soft", bevel=2, lift=0)
    if rim:
        p.form(edge(3, 3, 74, 38, 8, 2.5, "#fff"), rim, puff=.9, line=.3)
    return p.render(outline=.6, shadow=0)


def column_ring():
    p = Picture(90, 90)
    return p.flat(blurred(edge(7, 7, 76, 76, 12, 6, "#30b0ff"), 3) + edge(7, 7, 76, 76, 12, 3.5, "#d8f4ff")).render(outline=0, shadow=0)


def pile(count):
    def draw(b):
        for x, y in (((0, 0),), ((-18, 8), (18, -6)), ((-28, 16), (28, 16), (0, -10)))[count - 1]:
            b.draw("coin", x, y, .6)
    return draw


def greyed(what):
    return motion.greyed(portrait(Fig(what), 130).render())


for (name, metal, stone), words in zip(KINDS, ("DAILY WHEEL", "FANCY WHEEL", "LUXURY WHEEL")):
    album.add(f"rim_{name}", rim, metal, stone, density=1.25)
    album.add(f"title_{name}", word, words, 56, stone, "silver" if metal == "silver" else "gold", arch=14)
album.add("slice", piece)
album.add("spokes", spokes, density=1.25)
album.add("spin", spin_button)
album.word("you_win", "YOU WIN", 84, arch=14)
for name, what in (("wheel", small_wheel), ("leaderboard", "trophy"), ("mission", checklist), ("lucky", "clover"), ("bag", "money_bag")):
    album.figure(f"icon_{name}", what, 84)
for place in (1, 2, 3):
    album.add(f"medal_{place}", medal, place, density=2)
for name, *colours in (("dark", "#421024", "#32081a"), ("light", "#642038", "#501428"), ("top", "#8a4a14", "#5a2608", "gold"), ("own", "#1a64c8", "#0a2a86", "silver")):
    album.add(f"strip_{name}", strip, *colours, border=(14,) * 4)
album.add("column_ring", column_ring, border=(26,) * 4)
for i, what in enumerate((pile(2), pile(3), "money_bag")):
    album.figure(f"coins_{i}", what, 130)
    album.add(f"coins_taken_{i}", greyed, what)
album.figure("chest", Fig("chest", open=False), 130)
album.figure("chest_open", "chest", 130)
album.figure("crown", "crown", 130)


def ratchet(secs=5, pegs=70):
    """A wheel that runs out."""
    mix = Mix(secs)
    for i in range(pegs):
        mix.add(block(900 - 3 * i), secs * (1 - (1 - i / pegs) ** (1 / 2.6)), .6, room=.1)
    return mix.done(level=-20)


album.sound("wheel_turns", ratchet)
album.sounds({"wheel_opens": "reveal", "wheel_wins": "win_medium", "pop": "pick", "you_won": "win_large", "jackpot": "jackpot",
              "claim": "collect", "level_up": "level_up"}, Band(key="G", lead="bell"))
