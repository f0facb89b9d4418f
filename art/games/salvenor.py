"""Salvenor: an island fort at sunset, where a parrot captain is after the treasure of a tomcat."""
import numpy as np

from band import effect
from rig import *
from studio import *

look = Look(("#ff8a6a", "#1a4a8a"), metal="wood", ornament="rope", letters="slab")
album = Album("salvenor", look)
NAVY, CORAL, CREAM, PLANK, PLUM = "#2458a8", "#ff5a48", "#fff2d8", "#a8683c", "#7c3c98"


# --- heads and hats

def skull(b):
    for t in (-58, 58):
        b.sub(0, 12, 1, t).real(rect(-5, -58, 10, 116, 5) + both(circle(6, -58, 9)) + both(circle(6, 58, 9)), CREAM, puff=.8)
    b.real(even((0, -48), (34, -38), (42, -6), (24, 18), (20, 36), (0, 38)), CREAM, "#e8cca0", puff=.5, line=.9)
    b.paint(both(ellipse(16, -5, 10, 12)) + path("M-5 15L0 6L5 15Z"), "#3a2030"), b.carve(both(stroke("M4 24V36M13 23V34", 2)), 1.2)


def captains_hat(b, colour="#30365c", feather=CORAL):
    b.real("M26 -36Q40 -84 78 -84Q66 -50 40 -26Z", feather, puff=.5), b.carve("M34 -32Q50 -60 72 -78", 1)
    b.fur("M-66 -4Q-54 -54 0 -58Q54 -54 66 -4Q34 -22 0 -22Q-34 -22 -66 -4Z", colour, puff=.5, line=.9, texture="cloth")
    b.metal(stroke("M-63 -6Q-34 -24 0 -24Q34 -24 63 -6", 5)), b.sub(0, -38, .3).draw(skull)


def parrot(b, hat=True):
    b.fur("".join(moved(leaf(34, 18), 0, 22, 1, t) for t in (-150, 150, -172, 172)), "#ffc830", puff=.5)
    b.fur(even((0, -48), (34, -40), (48, -8), (42, 26), (22, 44), (0, 47)), "#38b850", puff=.6, line=.9, texture="fur")
    b.mark(both(ellipse(25, -4, 18, 20)), "#fffaf0"), b.eye(23, -7, 11.5, "#ff9c20", slant=-3, pupil=.6), b.tint(both(ellipse(35, 18, 7, 5)), "#ffd840", 3)
    b.gloss("M-12 24Q0 44 12 24Z", "#5c4440"), b.gloss("M-20 6Q-17 -14 0 -14Q17 -14 20 6Q19 24 5 35Q0 39 -5 35Q-19 24 -20 6Z", "#ffb428", "#f07c18", puff=.7, line=.8), b.paint(both(circle(7, -5, 2)), "#7c4410")
    if hat:
        b.sub(0, -32, .84, -5).draw(captains_hat)


def tomcat(b):
    b.draw("cat", colour="#8c7ca0"), b.gloss(ellipse(-19, -8, 15, 14), "#2a2438", puff=.5), b.paint(stroke("M-50 -34L-30 -16M-8 -18L50 -42", 4), "#2a2438")
    b.sub(0, -34, .8, 6).draw(captains_hat, colour="#7c1c38", feather="#48c8d8")


# --- the symbols' things

def cannon(b):
    b.fur("M-52 16L40 6L54 36H-54Z", "#c07838", bevel=4, texture="wood", line=.9)
    barrel = b.sub(0, -14, 1, -18)
    barrel.gloss(path("M-50 -25Q-62 0 -50 25L54 17V-17Z") + circle(-60, 0, 9), "#50587c", puff=.8, line=.9), barrel.gloss(rect(48, -22, 15, 44, 6), "#6c74a0", puff=.6), barrel.metal(rect(-34, -25, 9, 50, 3) + rect(10, -21, 8, 42, 3))
    for x in (-30, 32):
        b.fur(circle(x, 36, 22), "#8c4c24", puff=.3, texture="wood", line=.9), b.metal(circle(x, 36, 9))


def cutlass(b, grip=CORAL):
    """The hand is at (0, 0), the blade goes up."""
    b.metal("M-8 -10L-10 -70Q-6 -108 24 -128Q18 -92 14 -66L9 -10Z", "silver", chisel=8), b.fur(rect(-6, -10, 12, 32, 5), grip, puff=.8)
    b.metal("M-20 -14H20V-5H-20Z", "gold"), b.metal(stroke("M-17 -8Q-30 16 -4 24", 6), "gold"), b.metal(circle(0, 26, 8))


def cutlasses(b):
    for t, grip, flip in ((-40, NAVY, True), (40, CORAL, False)):
        b.sub(-34 if t > 0 else 34, 40, .86, t, flip=flip).draw(cutlass, grip=grip)


def goblet(b):
    b.metal("M-36 -54H36Q38 6 8 14L8 36Q34 40 36 54H-36Q-34 40 -8 36L-8 14Q-38 6 -36 -54Z", "gold", puff=.6), b.real(ellipse(0, -53, 35, 9), "#a81c48", puff=.2)
    b.metal(hoop(0, -53, 36, 5)), b.jewel(circle(0, -24, 9), "#2c9cf0"), b.jewel(both(circle(23, -24, 6)), "#e81c48"), b.carve(stroke("M-30 -2Q0 10 30 -2", 2), 1)


def purse(b):
    b.fur("M-22 -24Q-64 14 -48 44Q-30 60 0 60Q30 60 48 44Q64 14 22 -24Z", "#9c48c8", puff=.6, texture="cloth", line=.9), b.fur("M-22 -26Q-44 -56 -26 -60Q-10 -50 0 -60Q10 -50 26 -60Q44 -56 22 -26Z", "#b868e0", puff=.5, texture="cloth")
    b.metal(stroke("M-25 -25Q0 -16 25 -25", 7)), b.metal(circle(0, 20, 20), "gold", bevel=4), b.sub(0, 20, .26).draw(skull)
    b.draw("coin", 46, 48, .34), b.draw("coin", -44, 52, .3)


def treasure_map(b, cross=CORAL):
    b.real("M-60 -46Q-40 -54 -20 -48Q10 -40 30 -50Q48 -54 60 -46Q54 -20 60 2Q64 28 58 48Q36 42 14 50Q-14 56 -34 48Q-50 44 -60 50Q-54 22 -60 0Q-64 -24 -60 -46Z", "#fce4ac", "#e4b468", puff=.15, texture="paper", line=.9)
    b.real("M-40 18Q-36 -8 -16 -14Q-4 -34 18 -28Q44 -22 38 0Q44 22 20 26Q0 36 -18 30Q-36 32 -40 18Z", "#8cc068", puff=.15), b.draw("palm", -20, 2, .3)
    b.paint(stroke("M-44 36Q-20 40 -8 18Q2 -2 16 6", 3.6).replace("<path", '<path stroke-dasharray="8 6"'), "#7c3c1c"), b.paint(stroke("M12 -4L30 14M30 -4L12 14", 6.4), cross)


def bomb(b):
    b.draw("bomb", 0, 2, 1.04, colour="#3c3458"), b.sub(-5, 15, .46).draw(skull)


def black_flag(b):
    b.fur(stroke("M-50 -64V64", 8), "#8c5430", puff=.8), b.fur("M-46 -58Q-18 -70 8 -56Q34 -44 62 -56Q54 -16 62 22Q34 34 8 22Q-18 8 -46 20Z", "#2c3054", puff=.3, texture="cloth", line=.9), b.sub(8, -18, .52, 3).draw(skull)


# --- the duel

def trousers(b, boots="#5c3420"):
    b.fur(both(rect(5, 40, 19, 22, 6)), CREAM, puff=.6, texture="cloth"), b.fur(both(path("M4 52H25V62Q38 64 36 72H4Z")), boots, puff=.6, line=.9)


def coat(b, colour=NAVY):
    b.draw(trousers), b.fur(even((0, -6), (24, -2), (32, 22), (40, 50), (20, 54), (0, 48)), colour, puff=.55, line=.9, texture="cloth")
    b.real(even((0, -4), (10, 0), (12, 26), (9, 47), (0, 47)), CREAM, puff=.3, texture="cloth"), b.metal(both(stroke("M12 -2Q16 24 14 50", 3.4))), b.real(stroke("M-33 27Q0 35 33 27", 9), "#5c3420"), b.metal(rect(-9, 25, 18, 14, 3))
    b.metal(both(circle(22, 8, 3.2) + circle(23, 18, 3.2)))


def sleeve(b, side, colour=NAVY, skin="#38b850", holds=None):
    b = b.sub(side * 24, 6, turn=-side * 20)
    if holds:
        b.sub(0, 40, .8, turn=side * 80).draw(holds)
    b.draw("arm", robe=lighter(colour, .12), skin=skin), b.metal(stroke("M-9 27H9", 5))


def tail(b):
    for t, c in ((-150, "#2878d8"), (-166, "#ff5040"), (178, "#ffc830")):
        b.real(moved(leaf(62, 18), -4, 30, 1, t), c, puff=.5)


def pilot(b, head, size=.84):
    b.draw(head, 0, -36, size)


def fighter(name, head, colour, skin, side, tail_=None):
    """side: 1 looks to the right."""
    rig = Rig(name, scale=1.9).part("root", at=(0, 70))
    if tail_:
        rig.part("tail", tail_, at=(-4, 34), on="body")
    rig.part("back", Fig(sleeve, side=-side, colour=colour, skin=skin), at=(-24 * side, 6), on="body").part("body", Fig(coat, colour=colour), at=(0, 70), on="root")
    rig.part("head", Fig(pilot, head=head), at=(0, 0), on="body").part("sword", Fig(sleeve, side=side, colour=colour, skin=skin, holds=cutlass), at=(24 * side, 6), on="body")
    turn = lambda part, *places: keys(part, "angles", *((share, by * side, *ease) for share, by, *ease in places))
    step = lambda *places: keys("root", "at", *((share, (x * side, y), *ease) for share, x, y, *ease in places))
    idle = breathe("body", "head", ("back", "sword"), 1.4) + (wave("tail", "angles", 7) if tail_ else [])
    rig.state("Idle", 1.6, idle)
    rig.state("Atk", 1, step((0, 0, 0), (.22, -46, 0, "OutQuad"), (.42, 310, 34, "InQuad"), (.5, 360, 0), (.72, 350, 0), (1, 0, 0, "InOutSine")) +
              turn("sword", (0, 0), (.24, 92, "OutQuad"), (.4, 100), (.52, -34, "OutCubic"), (.7, -20), (1, 0)) + turn("body", (0, 0), (.22, 10), (.5, -14, "OutQuad"), (1, 0)), loops=False)
    rig.state("BeHit", .6, step((0, 0, 0), (.2, -60, 22, "OutQuad"), (.5, -74, 0, "InQuad"), (1, -40, 0)) + turn("body", (0, 0), (.2, 22, "OutQuad"), (1, 6)) + shake("head", 14, 3), loops=False)
    rig.state("Win", .9, hop("root", 40) + turn("sword", (0, 54), (.5, 74, "InOutSine"), (1, 54, "InOutSine")) + wave("back", "angles", 18) + wave("head", "angles", 7, 0, 2))
    rig.state("Lose", 1.8, hold("root", "at", (-40 * side, 0)) + hold("body", "scale", (1.05, .9)) + wave("head", "angles", 9) + keys("head", "at", (0, (0, -6)), (.5, (0, -14), "InOutSine"), (1, (0, -6), "InOutSine")) +
              turn("sword", (0, -24), (1, -24)) + turn("back", (0, 20), (1, 20)))
    return rig


# --- forts, ships and the rigging

def fort(b, flag=CORAL):
    b.real(stroke("M0 -44V-90", 5), "#5c3420"), b.real("M2 -88Q20 -94 36 -84Q28 -74 36 -64Q18 -72 2 -64Z", flag, puff=.3)
    b.fur("M-42 62L-36 -34H36L42 62Z", "#d8a888", "#a8785c", puff=.3, texture="stone", line=.9)
    b.fur("".join(rect(x, -50, 18, 24, 3) for x in (-45, -21, 3, 27)) + rect(-45, -34, 90, 16, 3), "#e8bc9c", bevel=4, texture="stone")
    b.real("M-15 62V34Q0 16 15 34V62Z", "#4c2c20"), b.metal(circle(0, -4, 17), "iron"), b.real(circle(0, -4, 10), "#180c10", puff=.1), b.carve(both(stroke("M22 14H38M20 32H40M24 48H41", 2)), 1.2)


def hull(b, sail, broken=False):
    for x, tall_ in ((-40, 66), (4, 88), (44, 60)):
        b.fur(stroke(f"M{x} 22V{-tall_}", 6), "#7c4828")
        if broken:
            b.real(f"M{x - 24} {-tall_ + 12}H{x + 6}L{x - 4} {-tall_ + 26}L{x + 12} {-tall_ + 34}Q{x} 0 {x - 20} -6Q{x - 14} {-tall_ / 2} {x - 24} {-tall_ + 12}Z", darker(sail, .25), puff=.3, texture="cloth")
        else:
            b.real(f"M{x - 26} {-tall_ + 10}H{x + 22}Q{x + 36} {-tall_ / 2} {x + 22} -4H{x - 26}Q{x - 12} {-tall_ / 2} {x - 26} {-tall_ + 10}Z", sail, puff=.4, texture="cloth", line=.8)
    b.fur("M-84 -2Q-70 6 -52 8H56Q72 6 92 -10Q84 44 58 52H-50Q-78 42 -84 -2Z", "#8c4c2c", puff=.4, texture="wood", line=.9), b.metal(stroke("M-80 10Q0 24 84 4", 5)), b.real("".join(circle(x, 31, 6) for x in (-46, -20, 6, 32)), "#2c1814", puff=.1)
    if broken:
        b.real("M-16 14L0 22L14 12L10 34L20 48L-2 44L-18 50L-12 32Z", "#180c10", puff=.1)
    else:
        b.sub(4, -48, .36).draw(skull)


def galleon(b):
    b.draw(hull, sail="#5c2c58")


def wreck(b):
    b.sub(0, 6, 1, 9).draw(hull, sail="#5c2c58", broken=True)


def nest(b):
    """A crow's nest on its mast, which goes down into the sea."""
    b.fur(rect(-7, -20, 14, 250, 4), "#8c5430", puff=.8, texture="wood"), b.fur("M-44 -18H44L34 26H-34Z", "#c07c44", bevel=4, texture="wood", line=.9), b.metal(stroke("M-45 -16H45M-37 16H37", 6)), b.carve("M-20 -14L-16 22M0 -14V22M20 -14L16 22", 1.6)


def knife(b):
    """It flies upwards."""
    b.metal("M-11 20L-13 -34Q-8 -62 8 -78Q13 -48 11 20Z", "silver", chisel=8), b.metal(rect(-18, 18, 36, 9, 4)), b.fur(rect(-8, 27, 16, 44, 6), CORAL, puff=.8), b.carve(stroke("M-8 38H8M-8 48H8M-8 58H8", 2), 1)


def round_button(b, what, colour, size=.6, turn=0):
    b.metal(circle(0, 0, 62), "gold", bevel=6), b.gloss(circle(0, 0, 52), colour, puff=.35), b.sub(0, 0, size, turn).draw(what)


def pistol(b):
    b.metal(rect(-20, -20, 76, 17, 6), "iron"), b.fur("M-58 38Q-54 -4 -20 -22H24V-2Q-12 2 -26 40Q-42 52 -58 38Z", "#b06c38", puff=.6, texture="wood", line=.9), b.metal("M-14 -24Q-24 -44 -8 -48L-4 -22Z"), b.metal(stroke("M-8 2Q4 20 16 0", 4)), b.metal(rect(48, -24, 10, 24, 3))


def sabre(b):
    b.sub(0, 44, .92).draw(cutlass)


def hook(b):
    b.metal(stroke("M0 10V-14Q2 -52 34 -40Q54 -24 34 -2", 12), "silver", puff=.8), b.fur("M-24 52L-16 6H16L24 52Z", "#5c3420", puff=.6, line=.9), b.metal(rect(-21, 0, 42, 12, 4))


def won(b):
    b.gloss(circle(0, 0, 54), "#38b848", puff=.4, line=.9), b.sub(0, 0, .62).draw(cutlasses)


def failed(b):
    b.gloss(circle(0, 0, 54), "#d8283c", puff=.4, line=.9), b.sub(0, 0, .62).draw(skull)


def open_chest(b):
    b.draw("chest")


def closed_chest(b):
    b.draw("chest", open=False)


def gold_bars(b):
    for x, y in ((-33, 24), (33, 24), (0, -14)):
        b.sub(x, y).metal("M-24 -16H24L36 16H-36Z", "gold", bevel=5)


def ships_lamp(b):
    b.metal(hoop(0, -62, 9, 4) + "M-24 -42L0 -58L24 -42Z" + rect(-26, -42, 52, 8, 3) + rect(-26, 34, 52, 10, 3), "gold"), b.real(rect(-20, -34, 40, 68, 8), "#ffe8a0", "#ffa030", puff=.3), b.draw("flame", 0, 6, .34, colour="#ff8a18")
    b.metal(both(rect(17, -36, 5, 72, 2)) + rect(-2, -36, 4, 72, 2), "gold", line=.3)


# --- places

def planks(g, top, colour=PLANK, tall=46, grows=0.0, long=330):
    """Boards: a wall, or with `grows` a deck that comes nearer."""
    down = np.clip(g.y - top, 0, None)
    row = np.floor(down / tall if not grows else np.log1p(down * grows / tall) / np.log1p(grows))
    rows = row * tall if not grows else (np.exp(row * np.log1p(grows)) - 1) * tall / grows
    shift = (row * 197) % long
    board = np.floor((g.x + shift) / long)
    tone = np.abs(np.sin(row * 12.9 + board * 78.2) * 43758) % 1
    grain = g.noise(1.3, 70)
    seam = np.minimum(down - rows, ((g.x + shift) % long) * 1.2)
    shade = (.8 + .3 * tone + .05 * grain) * (1 - .55 * np.exp(-(seam / 2.4) ** 2))
    g.cover(g.lit(colour)[None, None, :] * shade[..., None], g.y - top)
    return g


def horizon(g, y=392, sun=(980, 330)):
    g.sky(y + 6, .5, sun=sun).range("hills", y + 3, 34, "#7c4c70", .45).water(y, "#1488f0", mirror=.34)
    return g.glow(sun[0], y + 40, 260, "#ffb060", .35)


def harbour(g):
    horizon(g, 402, (240, 330)).put(galleon, 232, 452, 120, .22)
    g.put("rock", 1160, 500, 70, .1).put("rock", 1260, 508, 90, .1).put(fort, 1180, 470, 250, .08).put(fort, 1290, 490, 200, .02)
    g.put(Fig("palm"), 176, 650, 420).put(Fig("palm", flip=True), 1272, 650, 260)
    return planks(g, 560, "#b87444", 22, .35, 240).put(Fig("money_bag", colour="#9c48c8"), 1120, 610, 46).shade(bottom=.2)


def cabin(g):
    g.fill("#7c4028", "#a85c34", "#7c3c24", air="#a85c34")
    planks(g, 0, "#b8703c", 80, 0, 520)
    for x in (262, 1178):
        g.put(ships_lamp, x, 24, 150, hangs=True, glows="#ffb040")
    return planks(g, 560, "#8c5030", 24, .3, 240).glow(720, 260, 700, "#ffb860", .25).shade(top=.35, bottom=.3, sides=.3)


def bay(g):
    horizon(g, 250, (1010, 190))
    g.cover(g.lit("#ffe0b8"), np.clip((g.y - 470 + g.wave((120, 12)) + g.noise(2, 9) * 4) / 18, 0, .8)).plain(486, "#e8b478", 0, 12, .03)
    return g.put(Fig("palm"), 176, 560, 240, .1).put(Fig("palm", flip=True), 1276, 560, 260, .1).shade(bottom=.15)


def rigging(g):
    horizon(g, 400, (1100, 330))
    b = Pen(p := g.canvas())
    b.fur(rect(318, -20, 26, 620, 6), "#8c5430", puff=.8, texture="wood"), b.fur(rect(120, 92, 420, 16, 7), "#a8683c", puff=.8, texture="wood")
    b.real("M140 108H520Q548 240 516 330Q330 296 150 330Q116 220 140 108Z", "#fff0d8", "#f0c8a0", puff=.12, texture="cloth", line=.8), b.sub(330, 208, 1.1).draw(skull)
    g.layer(p, .12)
    return planks(g, 560, "#b87444", 22, .35, 240).shade(bottom=.2)


def deck(g):
    horizon(g, 300, (720, 236))
    b = Pen(p := g.canvas())
    b.fur(rect(-10, 330, 1460, 18, 4), "#c88048", bevel=4, texture="wood"), b.fur("".join(rect(x, 344, 14, 72, 5) for x in range(20, 1440, 64)), "#a8683c", puff=.6, texture="wood")
    for x, s in ((190, 1), (1250, -1)):
        b.fur(rect(x - 16, -20, 32, 450, 6), "#8c5430", puff=.8, texture="wood"), b.carve("".join(stroke(f"M{x + s * 20} {60 + i * 44}L{x + s * (70 + i * 8)} {60 + i * 44}", 3) for i in range(8)), .5)
        b.paint(stroke(f"M{x + s * 16} 0L{x + s * 130} 400M{x + s * 16} 60L{x + s * 76} 400", 3.4), "#7c5438")
    g.layer(p)
    return planks(g, 412, "#c07c48", 20, .3, 300).glow(720, 330, 600, "#ffb060", .25)


album.ground("bg_main", harbour, "sunset", tint=.15)
album.ground("bg_1", cabin, "dusk", tint=.1)
album.ground("bg_2", bay, "sunset", tint=.15)
album.ground("bg_3", rigging, "sunset", tint=.15)
album.ground("bg_4", deck, "sunset", tint=.15)
album.reels(5, 3, cell=(150, 140), back="#e0ecf8", light=None)
album.symbols([None, letter("10", "#4890e8"), letter("J", "#38a860"), letter("Q", "#d8488c"), letter("K", "#8c58d8"), letter("A", "#f07030"), purse, "key", goblet, cutlasses, tile(cannon, "#58b8e8", "round"),
               labelled(black_flag, "WILD", "blue"), tile(bomb, CORAL, "octagon"), labelled(treasure_map, "BONUS", "orange")])
captain = fighter("captain", parrot, NAVY, "#38b850", 1, tail)
captain.state("Swing", .5, hold("sword", "angles", 40) + hold("back", "angles", -150) + wave("body", "angles", 7))
captain.state("Fall", .5, hold("sword", "angles", 66) + hold("back", "angles", -130) + wave("body", "angles", 24) + wave("head", "angles", 12, .2))
captain.add_to(album)
fighter("rival", tomcat, PLUM, "#8c7ca0", -1).add_to(album)
album.figure("map", treasure_map, 190, 160)
album.figure("knife", knife, 46, 150)
album.figure("fort", fort, 126, 200)
album.figure("ship", galleon, 260, 210)
album.figure("wreck", wreck, 260, 210)
album.figure("ball", lambda b: b.metal(circle(0, 0, 40), "iron", puff=.9), 34, 34, density=1)
album.figure("nest", nest, 110, 300)
album.figure("rope", lambda b: (b.fur(rect(-6, -50, 12, 100, 2), "#e0b878", puff=.8), b.carve("".join(stroke(f"M-6 {y}L6 {y - 4}", 1.6) for y in range(-46, 52, 6)), 1.2)), 32, 120, density=1)
album.figure("skull", skull, 84, 84)
album.figure("heart", "heart", 50, 50)
for i_, (what_, colour_, turn_) in enumerate(((sabre, "#2c80e0", 20), (pistol, "#e8a020", 0), (hook, "#a04cd0", 0))):
    album.figure(f"fight_{i_}", Fig(round_button, what=what_, colour=colour_, turn=turn_), 128, 128)
album.figure("won", won, 110, 110)
album.figure("failed", failed, 110, 110)
album.figure("chest_open", open_chest, 190, 170)
album.figure("chest_closed", closed_chest, 170, 150)
album.figure("gift_0", Fig("gem", colour="#58d8f8"), 120, 110)
album.figure("gift_1", Fig("gem", colour="#f02850"), 120, 110)
album.figure("gift_2", gold_bars, 130, 110)
album.figure("key", "key", 60, 110)
album.figure("gull", lambda b: (b.fur(both("M0 6Q24 -26 62 -10Q30 -10 6 14Z"), "#fffaf4", puff=.4), b.fur(ellipse(0, 8, 9, 14), "#fffaf4")), 54, 22, density=1)
album.word("name", "Salvenor", 54, arch=6)
album.word("word_hunt", "TREASURE HUNT", 80, arch=8)
album.plate("plate", "#1a4a8a")
album.add("board", frames.panel, look, 700, 340, "#1a4a8a")
album.panel("sheet", 1120, 556, "#1a4a8a")
album.entrance("15_Salvenor", "Salvenor", parrot, company=[bomb, goblet])
band = Band("A", "major", "reed", 132)
album.sounds("slot", band, without=("music_free", "count", "count_end", "feature_start", "scatter_1", "scatter_3", "win_medium", "win_large"))
album.sounds("collect level_up bet_up bet_down".split(), band)
for i_, (beats, lead, scale) in enumerate(((138, "flute", "hill"), (126, "reed", "major"))):
    album.sound(("music_b", "music_c")[i_], lambda beats=beats, lead=lead, scale=scale, i_=i_: band.varied(bpm=beats, lead=lead, scale=scale, seed=30 + i_, tune=None).song(8), stereo=True)
album.sound("hunt", lambda: band.varied(bpm=116, scale="minor", lead="pluck", seed=33, tune=None).song(8), stereo=True)
album.sound("duel", lambda: band.varied(bpm=152, scale="minor", lead="horns", seed=34, tune=None).song(8), stereo=True)
album.sound("bomb", lambda: effect(1.3, (synth.rumble(1.2, 420), 0, 1), (synth.drum(52, .8, 1), 0, 1), (synth.crack(.2, 900), 0, .6)))
album.sound("turn_wild", lambda: effect(.8, (synth.drum(90, .3, 1), 0, .8), (synth.bell(880, .7), .06, .4), (synth.bell(1320, .6), .14, .35)))
album.sound("thunk", lambda: effect(.5, (synth.whoosh(.34, 900, 4200, .8), 0, .5), (synth.block(210, .12), .33, 1), (synth.drum(140, .15, 1), .33, .6)))
album.sound("cannon", lambda: effect(1.1, (synth.drum(48, .9, 1), 0, 1), (synth.rumble(1, 300), 0, .8), (synth.whoosh(.8, 2600, 700, .2), .12, .4)))
album.sound("crash", lambda: effect(1, (synth.crack(.3, 600), 0, .8), (synth.rumble(.9, 700), 0, .7), *[(synth.block(f, .09), t, .5) for f, t in ((420, .1), (300, .19), (520, .27), (240, .4))]))
album.sound("splash", lambda: effect(1, (synth.whoosh(.8, 4800, 900, .12), 0, .8), *[(synth.bubble(f, .1), .25 + i * .1, .5) for i, f in enumerate((420, 560, 380, 640, 500))]))
album.sound("swing", lambda: effect(1.1, (synth.whoosh(.9, 400, 2400, .55), 0, .9), (synth.block(330, .1), .9, .7)))
album.sound("clash", lambda: effect(.9, *[(synth.bell(f, .4), t, .5) for f, t in ((2100, .32), (2790, .34), (1880, .5), (2430, .52))], (synth.whoosh(.3, 900, 4800, .7), 0, .6), (synth.crack(.08, 3000), .32, .5)))
album.sound("ouch", lambda: effect(.9, (synth.whoosh(.3, 900, 4800, .7), 0, .6), (synth.bell(1700, .3), .32, .5), (synth.drum(110, .25, 1), .36, .9), (synth.glide(520, 210, .4), .42, .5)))
album.sound("purse", lambda: effect(.6, *[(synth.coin(p, .4), t, .5) for p, t in ((1, 0), (1.2, .07), (.9, .13), (1.35, .2))]))
album.sound("hurray", band.jingle, (0, 2, 4, 7, 4, 7, 9), .11)
album.sound("beaten", band.jingle, (4, 3, 2, 0, -2), .2)
album.sound("lock", lambda: effect(.5, (synth.block(1300, .05), 0, .5), (synth.block(800, .07), .12, .6), (synth.bell(1500, .3), .2, .25)))
