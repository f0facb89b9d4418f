"""Aubrith: a castle town on a winter evening, where a hedgehog carries the sword."""
import numpy as np

from band import effect
from rig import *
from studio import *

look = Look(("#5a6488", "#e83a3a"), metal="enamel", ornament="meander", letters="brush", accent="gold")
album = Album("aubrith", look)
FUR, FACE, ROBE, RED = "#7c5a44", "#f8dcb8", "#38508c", "#e83a3a"


def spines(b):
    for r, high, colour in ((48, 17, FUR), (38, 14, lighter(FUR, .25))):
        b.fur("".join(moved(path(f"M-14 {12 - r}L0 {-r - high}L14 {12 - r}Z"), 0, 2, 1, t + r % 7) for t in range(-126, 127, 18)), colour, puff=.4)


def hog_head(b):
    spines(b), b.fur(both(circle(37, -22, 11)), FUR), b.fur(both(circle(37, -21, 6)), "#ffb0a0", line=.3)
    b.fur(even((0, -42), (30, -34), (45, -4), (38, 26), (0, 42)), FACE, puff=.55, line=.9)
    b.real("M-45 -16Q0 -34 45 -16L43 -3Q0 -20 -43 -3Z", RED, texture="cloth", material="soft"), b.metal(circle(0, -20, 8))
    b.tint(both(ellipse(27, 16, 8, 6)), "#ff7a80", 3), b.bead(16, 4, 8.5)
    b.fur(ellipse(0, 17, 15, 12), lighter(FACE, .4), line=.3), b.real(ellipse(0, 10, 8, 6.5), "#2a1c20"), b.smile(22, 14)


def katana(b):
    b.metal("M-4 -96Q8 -60 5 22H-6Q-4 -50 -4 -96Z", "silver", chisel=5), b.metal(ellipse(0, 24, 15, 5))
    b.real(rect(-6, 28, 12, 42, 4), "#24283c"), b.carve(stroke("M-6 34l12 6M-6 44l12 6M-6 54l12 6", 1.6), 1.2), b.metal(rect(-7, 68, 14, 6, 2))


def hog_body(b):
    b.fur(both(ellipse(15, 66, 14, 7)), "#e0b070", puff=.7), b.fur(both("M2 30H26L30 62H4Z"), "#283456", puff=.5, texture="cloth")
    b.fur(even((0, -8), (24, -2), (31, 22), (29, 44), (0, 48)), ROBE, puff=.6, line=.9, texture="cloth")
    b.fur("M-8 -6L0 20L8 -6Z", FACE, puff=.2), b.fur(both(stroke("M10 -8L0 22", 5)), "#ffffff", line=.3), b.real(rect(-31, 26, 62, 11, 4), RED, material="soft", texture="cloth")


def hog_arm(b, side=1):
    b = b.sub(side * 25, 4, turn=-side * 30)
    b.fur("M-10 0Q0 -10 10 0L16 30H-14Z", ROBE, puff=.6, texture="cloth"), b.fur(circle(1, 34, 9.5), FACE, puff=.8)


def sword_arm(b):
    b.sub(-45, 32, turn=-24).draw(katana, 0, -40, .95), hog_arm(b, -1)


def small_head(b):
    b.draw(hog_head, 0, -36, .84)


def master(b):
    for part in (hog_body, hog_arm, sword_arm, small_head):
        part(b)


def crossed(b):
    b.sub(turn=46).draw(katana, 0, 12, .78), b.sub(turn=-46).draw(katana, 0, 12, .78), b.draw(hog_head, 0, -2, .94)


def kabuto(b):
    b.metal(both("M4 -34Q26 -74 50 -70Q30 -54 20 -24Z")), b.metal(circle(0, -34, 10))
    b.gloss(both("M30 0Q62 8 66 42L44 48Q44 20 28 14Z"), "#a01828", puff=.5), b.carve(both(stroke("M36 12Q52 18 56 42M44 8Q60 20 62 40", 2)), 1.4)
    b.gloss("M-46 8Q-46 -40 0 -42Q46 -40 46 8Z", "#c82030", puff=.6, line=.9), b.carve(stroke("M0 -40V6M-18 -38L-24 6M18 -38L24 6", 2), 1.4)
    b.metal("M-52 4Q0 -12 52 4L46 18Q0 4 -46 18Z"), b.real("M-30 18H30Q30 50 0 58Q-30 50 -30 18Z", "#24283c"), b.eye(14, 28, 7, "#f0b010", slant=-14), b.smile(42, 16)


def war_fan(b):
    b.draw("fan", colour=RED), b.metal(circle(0, -20, 15)), b.metal(circle(0, -20, 15), tone="#ffd8a0")


def straw_hat(b):
    b.real(both(stroke("M26 18Q20 44 4 56", 5)), RED, material="soft"), b.fur("M0 -46Q22 -30 66 18Q0 42 -66 18Q-22 -30 0 -46Z", "#e8b850", puff=.4, line=.9, texture="cloth")
    b.carve(stroke("M0 -44V34M-8 -40L-30 28M8 -40L30 28M-14 -34L-52 22M14 -34L52 22M-34 -8Q0 6 34 -8M-50 8Q0 24 50 8", 1.8), 1.3), b.metal(circle(0, -46, 5))


def scroll(b):
    b = b.sub(turn=-14)
    b.real(rect(-34, -44, 68, 88, 3), "#fff4d8", "#ecd8a8", puff=.2), b.carve(stroke("M-18 -28V28M0 -28V20M18 -28V28", 3.4), 1.6), b.paint(rect(-8, 24, 16, 14, 3), RED)
    for y in (-50, 50):
        b.gloss(rect(-38, y - 9, 76, 18, 8), "#2c7c58", puff=.9), b.metal(both(rect(38, y - 6, 9, 12, 4)))


def sake(b):
    b.gloss("M-10 -60H10L8 -36Q36 -22 34 18Q32 56 20 58H-20Q-32 56 -34 18Q-36 -22 -8 -36Z", "#f4f4ff", puff=.7, line=.9), b.mark("M-33 10Q0 24 33 10L31 38Q0 50 -31 38Z", "#2858c0")
    b.gloss(ellipse(0, -60, 13, 5), "#dce0f4"), b.real(stroke("M-13 -34Q0 -26 13 -34M0 -28Q-14 -12 -20 -18M0 -28Q14 -12 20 -18", 4), RED, material="soft")


def onigiri(b):
    b.fur(blob([(0, -54), (26, -34), (54, 26), (40, 46), (-40, 46), (-54, 26), (-26, -34)]), "#ffffff", "#e4e4f0", puff=.6, line=.9, texture="cloth")
    b.real("M-20 10H20V46H-20Z", "#1c3c2c", material="soft", texture="cloth"), b.bead(13, -14, 5), b.smile(-2, 12), b.tint(both(ellipse(24, -4, 6, 4)), "#ff8090", 2.5)


def sandals(b):
    for x, turn in ((-24, -8), (24, 10)):
        s = b.sub(x, 0, 1, turn)
        s.fur(even((0, -52), (19, -44), (20, 0), (19, 40), (0, 50)), "#a8502c", puff=.4, line=.9, texture="wood_up"), s.carve(stroke("M-18 -24H18M-18 -8H18M-18 8H18M-18 24H18", 1.4), 1)
        s.real(stroke("M-17 6Q-12 -26 0 -34Q12 -26 17 6", 7), "#fff0d8", material="soft"), s.real(circle(0, -34, 5), "#fff0d8")


def oni(b):
    b.metal(both("M14 -36Q20 -62 34 -66Q36 -46 30 -28Z"), tone="#fff0c0"), b.gloss(even((0, -44), (34, -38), (46, -6), (34, 30), (0, 48)), "#3858c8", puff=.6, line=.9)
    b.eye(18, -8, 10, "#f0b010", slant=-20), b.gloss(ellipse(0, 8, 10, 7), "#5878e0"), b.real("M-24 20Q0 14 24 20Q16 38 0 38Q-16 38 -24 20Z", "#601018"), b.real(both("M16 20L12 6L6 19Z"), "#ffffff", puff=.3)


def torii(b):
    b.gloss(both(taper([(30, -30), (36, 58)], [11, 13])) + rect(-46, -22, 92, 10, 2), RED, puff=.7), b.gloss("M-62 -52Q0 -38 62 -52L56 -34Q0 -26 -56 -34Z", "#c02030"), b.real("M-64 -58Q0 -44 64 -58L62 -48Q0 -36 -62 -48Z", "#24283c")


def keep(b, floors=3, wall="#fffaf0", tiles="#3c5478"):
    """The castle's tower, with snow on its roofs."""
    b.fur("M-62 62L-48 26H48L62 62Z", "#78808c", texture="stone")
    for i in range(floors):
        w, y = 46 - i * 11, 26 - i * 30
        b.fur(rect(-w + 6, y - 24, 2 * w - 12, 24, 1), wall, puff=.2), b.paint("".join(rect(x, y - 17, 6, 10) for x in range(int(-w + 13), int(w - 14), 13)), "#ffc860", "light")
        b.fur(f"M{-w - 8} {y - 20}Q{-w + 4} {y - 24} {-w + 12} {y - 34}H{w - 12}Q{w - 4} {y - 24} {w + 8} {y - 20}Z", tiles, puff=.4), b.fur(f"M{-w + 4} {y - 27}L{-w + 12} {y - 35}H{w - 12}L{w - 4} {y - 27}Q0 {y - 31} {-w + 4} {y - 27}Z", "#f4f8ff", puff=.4, line=.2)
    b.metal(both(taper([(10, 26 - floors * 30 + 2), (16, 22 - floors * 30), (15, 14 - floors * 30)], [6, 5, 2])))


TOWNS = [Fig("house", tiles="#b86848"), torii, Fig("pagoda", floors=1, tiles="#1c8c6c"), Fig("house", tiles="#3868c0", wall="#f0e0c0"), Fig("pagoda", floors=2, tiles="#a83838"),
         Fig("lantern"), Fig("pine"), Fig("pagoda", floors=3, tiles="#6848b0"), Fig(keep, floors=2, tiles="#a05020"), keep]


def stone_lamp(b):
    """With snow on its roof."""
    b.fur("M-9 0H9L12 52H24V64H-24V52H-12ZM-20 -8H20V1H-20Z", "#8c90a4", puff=.4, texture="stone"), b.fur(rect(-16, -36, 32, 29, 2), "#747890", texture="stone"), b.paint(rect(-10, -31, 20, 20, 2), "#ffd070", "light")
    b.fur("M-36 -34Q-14 -40 0 -60Q14 -40 36 -34Z", "#8c90a4", puff=.4, texture="stone"), b.fur("M-33 -37Q-14 -42 0 -64Q14 -42 33 -37Q0 -44 -33 -37Z", "#f8faff", puff=.6)


def rooftops(g, y, far, seed):
    for i, x in enumerate(range(-20, 1480, 118)):
        g.put(Fig("house", tiles=("#485880", "#58608c", "#3c4a70")[(i + seed) % 3], wall="#c8a080"), x + 30 * ((i * 7 + seed) % 3), y + 8 * ((i + seed) % 2), 104 + 16 * ((i * 5 + seed) % 3), far)
    return g


def town(g):
    g.sky(470, .3, sun=(330, 250)).range("mountains", 470, 300, "#8088b8", .5, snow=.75).range("firs", 480, 90, "#4c5884", .45)
    g.put(keep, 1130, 480, 400, .22, glows="#ffb060")
    rooftops(g, 500, .35, 1), rooftops(g, 590, .12, 2)
    return g.plain(590, "#dce4f8", .1, 6).pair(Fig("pine", colour="#3c6474"), 60, 640, 250)


def street(g):
    g.sky(420, .3, sun=(720, 200)).range("mountains", 400, 250, "#8088b8", .45, snow=.7)
    g.put(keep, 720, 420, 330, .12, glows="#ffb060")
    for x, high, tiles in ((470, 170, "#485880"), (330, 200, "#7c4450"), (150, 230, "#3c4a70"), (-10, 250, "#486858")):
        g.pair(Fig("house", tiles=tiles, wall="#e8b070"), x, 436 + (high - 170) // 6, high, .12 - high / 2500, glows="#ff9c48")
    g.plain(440, "#eef2ff", .05, 4, .03).glow(720, 500, 420, "#ffd090", .5)
    for x, y, high in ((560, 452, 66), (480, 476, 84), (370, 510, 108)):
        g.pair(stone_lamp, x, y, high, glows="#ffa040")
    return g.specks(320, "#ffffff", size=(.8, 2.4))


def banner(b):
    b.fur(rect(-40, -150, 7, 310, 3), "#6c4428", puff=.8), b.metal(circle(-36, -154, 7)), b.fur(rect(-38, -146, 76, 6, 2), "#6c4428")
    b.real("M-32 -140H36L34 130Q0 118 -30 128Z", "#ffffff", "#e0e4f4", material="soft", texture="cloth", puff=.2), b.paint("M-32 -140H36V-96H-32Z", RED), b.paint(circle(2, -30, 24), RED), b.paint(circle(2, -30, 12), "#ffffff"), b.paint(stroke("M2 14V92M-16 40H20M-16 68H20", 9), "#28304c")


def brushed(w, h):
    """A circle from one stroke of a wide brush."""
    y, x = np.mgrid[0:h, 0:w]
    dx, dy = (x - w / 2 + .5) / (w / 2), (y - h / 2 + .5) / (h / 2)
    r, turn = np.hypot(dx, dy), (np.arctan2(dy, dx) / (2 * np.pi) + .18) % 1
    wide = .045 + .075 * np.sin(np.pi * np.clip(turn * 1.04, 0, 1)) ** .7
    hairs = np.sin(r * 150 + np.sin(turn * 9) * 2) * .5 + .5
    body = np.clip((wide - np.abs(r - .86 + .03 * np.sin(turn * 6))) * w / 5, 0, 1)
    alpha = body * np.clip(1.25 - hairs * np.clip(turn * 1.6 - .5, 0, 1), 0, 1) * np.clip((.97 - turn) * 20, 0, 1)
    return np.dstack([np.full_like(r, .93), .12 + .1 * hairs, .13 + .05 * hairs, alpha])


def swordsman():
    rig = Rig("master", scale=1.5).part("root", at=(0, 68))
    rig.part("sword", sword_arm, at=(-25, 4), on="body").part("body", hog_body, at=(0, 68), on="root").part("arm", hog_arm, at=(25, 4), on="body").part("head", small_head, at=(0, -4), on="body")
    jump = lambda *places: keys("root", "at", *places)
    rig.state("Running", .5, wave("body", "at", (0, 5), 0, 2) + wave("body", "angles", 4) + in_turns(("arm", "sword"), 14) + wave("head", "angles", 3, .2))
    rig.state("HitNormal", .9, jump((0, (0, 0)), (.3, (0, 46), "OutQuad"), (.6, (0, 0), "InQuad")) + keys("sword", "angles", (0, 0), (.3, -120, "OutBack"), (.7, -120), (1, 0)) + keys("arm", "angles", (0, 0), (.3, 110, "OutBack"), (.7, 110), (1, 0)), loops=False)
    rig.state("HitStage", 1.2, keys("body", "scale", (0, (1, 1)), (.2, (1.12, .86), "OutQuad"), (.36, (.95, 1.08)), (.5, (1, 1))) + jump((0, (0, 0)), (.2, (-20, 0)), (.42, (90, 26), "OutQuad"), (.7, (90, 0)), (1, (0, 0), "InOutSine")) +
              keys("sword", "angles", (0, 0), (.2, 40), (.42, -150, "OutCubic"), (.55, 30, "InCubic"), (.8, 30), (1, 0)) + keys("body", "angles", (0, 0), (.2, 14), (.42, -18, "OutQuad"), (.8, -12), (1, 0)), loops=False)
    rig.add_to(album, density=1.5)


album.ground("bg_main", town, "dusk", tint=.35)
album.ground("bg_bonus", street, "dusk", tint=.35)
album.reels(5, 3, cell=(150, 140), back="#262c48", light=None)
album.symbols({1: tile(kabuto, "#f0b040", "shield"), 2: tile(Fig(katana, turn=38), "#38a0a0", "diamond"), 3: tile(war_fan, "#6070c0", "round"), 4: straw_hat, 5: scroll, 6: sake, 7: onigiri, 8: sandals,
               9: labelled(Fig("lantern", colour="#ff5030"), "BONUS", "purple"), 10: labelled(crossed, "WILD", "red")})
for i, what in enumerate((onigiri, sake, war_fan, "coin", "money_bag", oni)):
    album.figure(f"lamp_{i}" if i == 9 else f"lamp_{(i + 1) % 6}", what, 54, 52, density=2)
for i, what in enumerate(TOWNS):
    album.figure(f"town_{i + 1:02d}", what, 64, 58, density=2)
album.figure("banner", banner, 110, 330, pivot=(.17, .02), density=1)
album.figure("life", hog_head, 54, 48, density=2)
album.add("circle", brushed, 160, 150, density=1)
album.word("name", "Aubrith", 60, arch=6)
album.word("word_fever", "FEVER", 130, arch=8)
album.word("word_ten", "TEN TOWNS", 120, arch=8)
album.plate("plate")
for name, colour in (("paper", "#ffd888"), ("paper_town", "#58b8e8"), ("paper_oni", "#e84038")):
    album.plate(name, colour)
album.panel("sheet", 1120, 556)
swordsman()
album.entrance("03_Aubriths", "Aubrith", master, company=[kabuto, "lantern"])
band = Band("D", "dusk", "flute", 110)
album.sounds("slot", band, without=("count", "count_end", "wild", "scatter_1", "scatter_2", "reel_stop", "tension", "win_medium", "music"))
album.sounds("music_bonus pick reveal level_up step stop lose gong blast fanfare".split(), band)
album.sound("roll", lambda: band.varied(bpm=150, lead="pluck", beat="war", seed=band.seed + 9).song(4, 1.9), stereo=True)  # while the cells turn
for i in range(9):
    album.sound(f"line_{i + 1}", band.jingle, (i, i + 2), .07)
album.sound("slash", lambda: effect(.7, (synth.whoosh(.3, 900, 6000, .6), 0, .7), (synth.crack(.16, 2600), .2, .5), (synth.bell(1900, .6), .22, .25)))
for name, words in (("shout", "hiya"), ("says_fever", "fever time"), ("says_towns", "off to the ten towns")):
    album.sound(name, band.call, words)
