"""Lisbrook: clover hills after the rain, and a little green man who is all hat and beard."""
import synth
from band import effect
from rig import *
from studio import *

look = Look(("#3cc050", "#ffb830"), metal="copper", ornament="nodes", letters="slab", accent="gold")
album = Album("lisbrook", look)
GREEN, AMBER, GINGER, SKIN, COAT = "#3cc050", "#ffb830", "#f07818", "#ffcfa0", "#1c9a48"
RAINBOW = ("#ff4a4a", "#ff9a30", "#ffe040", "#50d860", "#40a8ff", "#9a60f0")


# --- the man

def hat(b, colour=COAT):
    b.gloss("M-34 -16Q-40 -60 -30 -74Q0 -84 30 -74Q40 -60 34 -16Z", colour, puff=.5), b.gloss(ellipse(0, -14, 62, 14), darker(colour, .05), puff=.5)
    b.real("M-36 -36Q0 -24 36 -36L35 -20Q0 -8 -35 -20Z", "#20283c", puff=.3), b.metal(edge(-11, -37, 22, 21, 3, 4.4)), b.draw("clover", 27, -52, .24, colour="#8cf060")


def man_head(b):
    b.fur(both(ellipse(38, 4, 9, 12)), SKIN, puff=.7)
    b.fur("".join(circle(*polar(r, t, 0, 32), 14) for t, r in ((72, 34), (95, 36), (118, 37), (140, 38), (160, 39), (180, 40), (200, 39), (220, 38), (242, 37), (265, 36), (288, 34))), darker(GINGER, .12), puff=.7, line=.9, texture="fur")
    b.fur(even((0, -14), (30, -12), (38, 6), (36, 40), (22, 62), (0, 70)), GINGER, puff=.55, line=.3, texture="fur")
    b.fur(even((0, -16), (28, -14), (33, 4), (22, 18), (0, 20)), SKIN, puff=.4, line=.5)
    b.bead(13, 2, 6.4), b.paint(both(taper([(6, -8), (14, -12), (24, -8)], [3, 6, 2])), darker(GINGER, .25)), b.tint(both(ellipse(22, 11, 6, 4)), "#ff7060", 2)
    b.fur(both(taper([(1, 18), (15, 16), (29, 24), (36, 16)], [9, 12, 8, 1])), lighter(GINGER, .12), puff=.8, line=.5), b.fur(ellipse(0, 11, 9, 7), "#ffa888", puff=.9), b.smile(28, 18, 9)
    b.sub(0, -6).draw(hat)


def coat(b):
    b.gloss(even((0, -8), (25, -4), (33, 22), (34, 50), (0, 54)), COAT, puff=.6, line=.9), b.paint("M-9 -6L0 20L9 -6Z", "#fffbe8"), b.real("M-11 -8L0 4L11 -8L14 2L0 9L-14 2Z", AMBER, puff=.4)
    b.real(stroke("M-34 34Q0 44 34 34", 10), "#5a3018", material="soft"), b.metal(edge(-10, 31, 20, 18, 3, 4)), b.metal("".join(circle(0, y, 3.2) for y in (16, 25)))
    b.carve(both(stroke("M14 0Q20 20 17 34", 1.8)), 1)


def leg(b, side=1):
    b = b.sub(side * 13, 50)
    b.real(taper([(0, 0), (0, 20)], [15, 14]), "#fffbe8", material="soft"), b.paint(clipped(stroke("M-12 5H12M-12 14H12", 4), taper([(0, 0), (0, 20)], [15, 14])), GREEN)
    b.gloss(moved("M-9 18H9Q24 20 25 32H-9Z", scale=1) if side > 0 else "M9 18H-9Q-24 20 -25 32H9Z", "#30242c", puff=.6), b.metal(edge(side * 4 - 5, 19, 10, 9, 2, 2.6), line=.3)


def sleeve(b, side=1, snaps=False):
    b = b.sub(side * 25, 6)
    b.fur(circle(0, 38, 9), SKIN, puff=.8), b.fur(taper([(0, 0), (0, 14), (0, 28)], [16, 18, 20]), COAT, material="gloss", puff=.7), b.metal(stroke("M-9 29Q0 33 9 29", 4), line=.4)
    if snaps:
        b.fur(taper([(2, 42), (6, 50), (4, 58)], [6, 5, 4]) + taper([(-4, 42), (-6, 49), (0, 54)], [6, 5, 4]), SKIN, puff=.8, line=.4)


def green_man(b):
    """Whole, for symbols and the icon."""
    b.draw(man_head, 0, 0)


man = Rig("man", scale=1.45)
man.part("left_leg", Fig(leg, side=-1), at=(-13, 50), on="body").part("right_leg", leg, at=(13, 50), on="body")
man.part("left", Fig(sleeve, side=-1), at=(-25, 6), on="body").part("body", coat, at=(0, 50)).part("right", sleeve, at=(25, 6), on="body", snap=Fig(sleeve, snaps=True)).part("head", lambda b: b.draw(man_head, 0, -44, .78), at=(0, -2), on="body")
REST = keys("left", "angles", (0, -14), (.5, -20, "InOutSine"), (1, -14, "InOutSine"))
man.state("Breath", 2.2, breathe("body", "head") + REST + keys("right", "angles", (0, 14), (.5, 20, "InOutSine"), (1, 14, "InOutSine")))
man.state("Snap", 1, keys("right", "angles", (0, 14), (.25, 150, "OutBack"), (.7, 146), (1, 14, "InOutSine")) + keys("right", "picture", (0, ""), (.2, "snap"), (.8, "")) + keys("body", "scale", (0, (1, 1)), (.3, (.95, 1.07), "OutQuad"), (.42, (1.07, .94), "InQuad"), (.7, (1, 1), "OutBack")) +
          keys("head", "angles", (0, 0), (.3, -9, "OutQuad"), (.45, 7, "InQuad"), (1, 0, "InOutSine")) + REST, loops=False)
man.state("Wave", 1.8, keys("right", "angles", (0, 14), (.15, 160, "OutBack"), (.3, 130, "InOutSine"), (.45, 165, "InOutSine"), (.6, 130, "InOutSine"), (.75, 165, "InOutSine"), (1, 14, "InOutSine")) + wave("head", "angles", 7, 0, 2) + wave("body", "angles", 4, 0, 2) + REST, loops=False)
man.state("Walk", .8, walk(("left_leg", "right_leg"), ("left", "right"), "body", 26) + wave("head", "angles", 5, .1))
man.state("Dance", .9, in_turns(("left_leg", "right_leg"), 34) + keys("body", "at", (0, (0, 0)), (.25, (0, 13), "OutQuad"), (.5, (0, 0), "InQuad"), (.75, (0, 13), "OutQuad"), (1, (0, 0), "InQuad")) + wave("head", "angles", 9) +
          keys("left", "angles", (0, -60), (.5, -130, "InOutSine"), (1, -60, "InOutSine")) + keys("right", "angles", (0, 130), (.5, 60, "InOutSine"), (1, 130, "InOutSine")))
man.state("Bonus", 2, keys("body", "at", (0, (0, 0)), (.14, (0, -6), "OutQuad"), (.4, (0, 70), "OutQuad"), (.64, (0, 0), "InQuad"), (.78, (0, 18), "OutQuad"), (.9, (0, 0), "InQuad")) + keys("body", "angles", (.14, 0), (.64, 360, "InOutSine")) +
          keys("left", "angles", (0, -14), (.3, -160, "OutBack"), (.7, -160), (1, -20, "InOutSine")) + keys("right", "angles", (0, 14), (.3, 160, "OutBack"), (.7, 160), (1, 20, "InOutSine")), loops=False)
man.add_to(album)


# --- his things

def pipe(b):
    b.gloss(taper([(-10, 40), (14, 32), (30, 2), (52, -22)], [13, 12, 9, 8]), "#4a2814", puff=.8), b.real(taper([(46, -16), (60, -30)], [9, 11]), "#20181c"), b.metal(stroke("M22 8L36 16", 5), line=.4)
    c = b.sub(-24, 2)
    c.gloss(even((0, -22), (25, -20), (26, 12), (17, 42), (0, 48)), "#b4602a", puff=.65)
    c.gloss(ellipse(0, -20, 26, 9), "#7c3c16", bevel=3), c.paint(ellipse(0, -20, 18, 5.4), "#ff8a20"), c.paint(ellipse(0, -21, 9, 2.6), "#ffe070", "light"), c.draw("clover", 0, 18, .3, colour="#58d850")
    c.real("".join(circle(x, y, r) for x, y, r in ((2, -38, 9), (10, -52, 7), (0, -62, 5))), "#f4f8ff", puff=.9, line=.3)


def boot(b):
    b.gloss("M-28 -52H22L20 6Q30 14 50 20Q64 26 62 44H-32Q-38 20 -28 -52Z", COAT, puff=.55), b.real("M-36 42H64V52Q62 58 54 58H-30Q-36 56 -36 42Z", "#5a3018", puff=.5), b.real(rect(-36, 50, 30, 12, 3), "#3c2010")
    b.real("M-34 -58H26L24 -38H-32Z", "#fff4d8", material="soft", puff=.7, texture="fur"), b.real(stroke("M-30 -2Q0 8 24 2", 12), "#30242c", material="soft"), b.metal(edge(-14, -10, 24, 22, 3, 5))


def beer(b):
    b.gloss(stroke("M32 -14Q64 -18 60 10Q58 34 30 32", 11), "#fff0c8"), b.gloss("M-36 -28H36L32 50Q0 60 -32 50Z", "#ffb020", "#d86c08", puff=.5), b.carve(stroke("M-18 -18L-16 46M0 -18V48M18 -18L16 46", 3), 1.6), b.shine("M-28 -16L-20 -16L-18 38L-25 36Z", .5)
    b.metal(stroke("M-34 40Q0 52 34 40", 7), "rose")
    b.real("".join(circle(x, y, r) for x, y, r in ((-30, -28, 13), (-12, -36, 17), (10, -38, 18), (30, -28, 13), (-20, -22, 11), (20, -22, 11), (0, -24, 13), (38, -12, 7))), "#fffdf2", material="soft", puff=.8, line=.5)


def urn(b, colour="#c8743c", ribbon=GREEN):
    """A jug of clay, with a clover on its belly."""
    b.gloss(both(stroke("M20 -40Q56 -46 44 -12", 10)), darker(colour, .1), puff=.8)
    b.gloss(even((0, -50), (15, -48), (17, -32), (44, -4), (42, 30), (24, 54), (0, 58)), colour, puff=.7, line=.9), b.gloss(rect(-24, -58, 48, 13, 6), lighter(colour, .15)), b.real(even((0, -74), (13, -72), (13, -58), (0, -56)), "#e8c890", puff=.6)
    b.metal(stroke("M-43 -3Q0 8 43 -3M-39 34Q0 46 39 34", 4.4), "rose"), b.draw("clover", 0, 18, .44, colour="#58e050"), b.real(both("M0 -38Q18 -54 26 -40Q22 -30 0 -36Z"), ribbon, puff=.6)


def cottage(b):
    b.real(rect(-48, -6, 96, 50, 3), "#fffaf0", material="matt", puff=.1), b.real(rect(24, -52, 15, 30, 2), "#b08070", material="matt")
    b.real("M-60 0Q-40 -34 -30 -40H30Q40 -34 60 0Q0 8 -60 0Z", "#e0b050", puff=.4, texture="fur"), b.real(even((0, 8), (11, 9), (11, 44), (0, 44)), "#d83830", puff=.3), b.real(both(rect(24, 10, 16, 16, 2)), "#ffe890", puff=.2), b.carve(both(stroke("M32 10V26M24 18H40", 1.6)), 1)


def cauldron(b):
    b.draw("hoard", 0, -30, .95, rows=4), b.real(both("M24 42L30 60H42L38 38Z"), "#20242c"), b.gloss(even((0, -18), (36, -18), (52, 10), (42, 42), (0, 54)), "#3a404c", puff=.65, line=.9), b.gloss(rect(-46, -26, 92, 14, 7), "#4c5462")
    b.draw("clover", 0, 16, .42, colour="#60e050")


def rainbow(b):
    for i, colour in enumerate(RAINBOW):
        b.jewel(stroke(f"M{-56 + i * 7} 34A{56 - i * 7} {56 - i * 7} 0 0 1 {56 - i * 7} 34", 8), colour, puff=.6, line=.3)
    for x in (-42, 42):
        b.real("".join(circle(x + dx, 34 + dy, r) for dx, dy, r in ((-14, 4, 11), (0, -4, 14), (14, 4, 11))), "#ffffff", puff=.8, line=.5)


def sheep(b):
    b.real(both(taper([(16, 22), (16, 46)], [9, 8])) + taper([(6, 24), (5, 48)], [8, 7]), "#40303c")
    b.fur("".join(circle(x, y, r) for x, y, r in ((-30, -4, 20), (-12, -18, 22), (14, -18, 22), (32, -2, 20), (16, 14, 20), (-10, 16, 21), (0, 0, 26))), "#fffaf0", "#e0d0c0", puff=.7, line=.5)


def sheep_head(b):
    b.gloss(blob([(34, -16), (54, -20), (66, -4), (60, 12), (46, 10), (34, 0)]), "#40303c", puff=.7), b.gloss(taper([(38, -14), (26, -20), (20, -12)], [7, 9, 4]), "#40303c"), b.bead(54, -6, 4, False), b.fur(circle(42, -20, 10) + circle(34, -14, 9), "#fffaf0", puff=.8, line=.4)


flock = Rig("sheep", scale=.9)
flock.part("body", sheep, at=(0, 48)).part("head", sheep_head, at=(36, -8), on="body")
flock.state("Graze", 5, keys("head", "angles", (0, 0), (.1, -52, "InOutSine"), (.2, -44), (.3, -54), (.4, -45), (.5, -52), (.62, 0, "InOutSine"), (.8, 8, "InOutSine"), (1, 0, "InOutSine")) + wave("body", "scale", (-.01, .02), 0, 3))
flock.add_to(album)


# --- the hills

def arch_of_light(g, x, y, r, strength=.85, width=10):
    d = np.hypot(g.x - x, (g.y - y) * 1.05)
    for i, colour in enumerate(RAINBOW):
        g.brighten(colour, np.exp(-((d - r + i * width) / (width * .62)) ** 2) * strength * np.clip((y - g.y) / 120 + .35, 0, 1))
    return g


def hills(g, far="#78c088", near=GREEN, ground="#58c84c"):
    g.sky(400, .5)
    arch_of_light(g, 880, 520, 470)
    g.range("mountains", 400, 130, mix(far, "#8090c8", .5), .62).range("hills", 430, 110, far, .4).range("hills", 492, 90, near, .16)
    g.put(cottage, 1148, 462, 70, .12).put(Fig("tree", colour="#3ca848"), 1214, 468, 90, .16).put(Fig("tree", colour="#58b838"), 250, 462, 96, .16).put(Fig("tree", colour="#3c9c40"), 320, 470, 64, .2)
    g.plain(520, ground, .02, 12).grass(560, darker(near, .1), 34, 500)
    return g


def after_rain(g):
    hills(g)
    for x, y, h in ((70, 628, 70), (170, 640, 54), (1290, 632, 66), (1390, 640, 80), (1210, 644, 46)):
        g.put(Fig("clover", colour="#50d048"), x, y, h)
    return g.put("mushroom", 120, 600, 44).put("rock", 1340, 590, 50).specks(50, "#ffffff", (300, 640), (1, 3))


def golden(g):
    hills(g, "#5878b0", "#38a858", "#48b850")
    for x, y, h in ((70, 628, 70), (170, 640, 54), (1290, 632, 66), (1390, 640, 80)):
        g.put(Fig("clover", colour="#70e050"), x, y, h)
    return g.put(cauldron, 130, 606, 90, glows="#ffd040").put(cauldron, 1310, 600, 90, glows="#ffd040").specks(130, "#fff0a0", (60, 640), (1, 4))


def rainbows_end(g):
    g.sky(380, .3, sun=(300, 120))
    arch_of_light(g, 1450, 470, 900, .8, 22)
    g.range("hills", 400, 130, "#68b878", .42).range("woods", 430, 70, "#3c9850", .25).plain(410, "#6cd050", .05, 10).grass(452, "#48b83c", 30, 380, .1)
    for x, y, h in ((60, 640, 90), (1400, 640, 96), (190, 650, 56), (1280, 650, 60)):
        g.put(Fig("clover", colour="#50d048"), x, y, h)
    return g.glow(640, 420, 420, "#ffe880", .34).specks(120, "#fff4b0", (120, 640), (1, 4))


album.ground("bg_main", after_rain, "morning")
album.ground("bg_free", golden, "dusk", tint=.1)
album.ground("bg_bonus", rainbows_end, "noon")
album.reels(5, 3, cell=(150, 140), back="#fff3d2", light=None)
album.add("reel_back_free", frames.reel_back, look, 750, 420, 5, "#1c6c38", density=1)
album.symbols(["9", "10", "J", "Q", "K", "A", pipe, boot, tile(beer, "#2c78c8", "shield"), tile(hat, "#f0a020", "hexagon"), tile(green_man, "#28b048", "square"),
               labelled(rainbow, "WILD", "blue"), labelled(urn, "FREE", "orange")])
album.figure("urn", urn, 160, 190)
album.figure("hero", green_man, 220, 250)
album.word("name", "Lisbrook", 56, arch=6)
album.word("word_free", "FREE SPINS", 84, arch=8)
album.word("word_pick", "PICK 2 JUGS", 58)
album.word("word_jackpot", "JACKPOT!", 96, arch=8)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.panel("box", 560, 340, "#146c34")
album.button("go", 250, 76, "gold")
album.entrance("85_Lisbrook", "Lisbrook", green_man, company=[urn, beer])

JIG = ("5:.5 7:.5 8:.5 7:.5 5:.5 7:.5 8:1 9:.5 8:.5 7:.5 8:.5 5:1 4:1 5:.5 7:.5 8:.5 7:.5 5:.5 7:.5 8:1 9:.5 7:.5 8:.5 6:.5 5:2 "
       "10:.5 9:.5 8:.5 9:.5 10:.5 9:.5 8:1 9:.5 8:.5 7:.5 8:.5 9:.5 8:.5 7:1 10:.5 9:.5 8:.5 9:.5 10:.5 12:.5 10:1 9:.5 8:.5 7:.5 6:.5 5:2")
band = Band("D", "major", "strings", 140, JIG)
album.sounds("slot", band, without=("count", "count_end", "win_big", "wild"))
album.sounds({"music_bonus": "music_bonus", "pick": "pick", "jug": "crack", "fly": "fly", "reveal": "reveal", "go": "level_up", "come": "fanfare", "line": "collect", "alarm": "alarm", "more": "level_up", "max_bet": "bet_up"}, band)
album.sound("snap", lambda: effect(.3, (synth.block(2100, .05), 0, .9), (synth.clap(), 0, .5), level=-17))
for i, lick in enumerate(((5, 7, 8, 10, 8, 7, 8, 10, 12, 10), (10, 8, 7, 5, 7, 8, 7, 5, 4, 5), (5, 5, 7, 8, 8, 10, 9, 8, 7, 10))):
    album.sound(f"lick_{i + 1}", band.jingle, lick, .107, "strings")
