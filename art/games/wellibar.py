"""Wellibar: a street feast in the afternoon, at which everybody gets wet."""
import synth
from band import effect
from rig import *
from studio import *

look = Look(("#ffd83a", "#18a0f0"), metal="chrome", ornament="waves", letters="block", accent="gold")
album = Album("wellibar", look)
BLUE, SUN, PINK, GREEN, CALF = "#18a0f0", "#ffd83a", "#ff5898", "#38c068", "#8cb8e8"


# --- the guests

def girl(b):
    b.draw("face", hair="buns", hair_colour="#7a3418"), b.real(both(circle(38, -52, 8)), PINK, puff=.8), b.tint(both(ellipse(27, 17, 8, 5)), "#ff7098", 2)


def boy(b):
    b.draw("face", hair="short", hair_colour="#30242c", hat="cap", hat_colour=GREEN)


def goddess(b):
    b.draw("face", hair="long", hair_colour="#e8a020", hat="tiara"), b.jewel(circle(0, -22, 5), "#40c0ff"), b.real("".join(moved(leaf(18, 12), 40, -34, 1, t) for t in range(0, 360, 60)), "#ff70b0", puff=.7), b.metal(circle(40, -34, 5))


def drops(b, places):
    for x, y, s in places:
        b.jewel(moved(even((0, -20), (6, -6), (11, 6), (8, 16), (0, 19)), x, y, s), "#70d8ff", puff=.9, line=.4)


def wet(b, who):
    b.draw(who, 0, -4)
    b.jewel("".join(taper([(x, 56), (x * 1.12, 44), (x * 1.3, 34 - abs(x) * .3)], [15, 10, 2]) for x in (-52, -34, -12, 14, 36, 52)), "#48c4f8", puff=.8, line=.4), b.gloss(ellipse(0, 57, 60, 10), "#28a8e8", puff=.7)
    drops(b, ((-44, -40, .8), (48, -28, .7), (-54, 0, .6), (26, -56, .6), (4, 30, .5)))


# --- their things

def glasses(b):
    b.gloss(stroke("M-62 -22L-50 -10M62 -22L50 -10", 8) + stroke("M-14 -8Q0 -18 14 -8", 8), "#e03878"), b.gloss(both("M6 -20Q36 -32 62 -20Q66 16 40 24Q12 26 6 -20Z"), "#ff5898", puff=.5, line=.9)
    b.jewel(both("M14 -14Q36 -22 55 -14Q56 10 38 16Q18 16 14 -14Z"), "#3048a8"), b.shine(both("M22 -12L34 -14L26 8L20 2Z"), .6)


def camera(b):
    b.gloss(rect(-22, -46, 44, 24, 6), "#d89020"), b.gloss(rect(-62, -32, 124, 76, 13), "#ffb830", puff=.35, line=.9), b.real(rect(-62, -4, 124, 22, 2), "#fff4d8")
    b.metal(circle(0, 8, 33), "silver"), b.jewel(circle(0, 8, 24), "#2858c0"), b.shine(ellipse(-8, -1, 8, 6), .7), b.jewel(circle(44, -18, 7), "#ff4848"), b.metal(rect(-52, -42, 20, 10, 3))


def water_gun(b):
    b = b.sub(0, 0, 1, -14)
    b.jewel(rect(-22, -52, 46, 34, 13), "#40c8ff"), b.gloss("M-56 -22H34Q40 -22 40 -16V2Q40 8 34 8H4L-4 20H-24L-18 8H-30L-42 48H-66L-56 6Q-62 -16 -56 -22Z", "#ff5030", puff=.45, line=.9)
    b.gloss(rect(38, -18, 26, 18, 5), SUN), b.gloss(circle(68, -9, 7), "#2898e8"), b.real(rect(-40, -14, 52, 8, 4), SUN, puff=.6), b.carve(stroke("M-14 10Q-10 22 -22 20", 3), 1)


def tanker(b):
    b.gloss(rect(-66, 20, 132, 14, 4), "#48506c"), b.gloss(rect(-66, -36, 88, 58, 24), "#30b0f8", puff=.6, line=.9), b.metal(stroke("M-44 -36V22M0 -36V22", 5), "silver"), b.fur("M-46 -6Q-34 -26 -22 -6T2 -6V4H-46Z", "#f4feff", puff=.4, line=.3)
    b.gloss("M26 -24H48Q60 -22 66 2V24H26Z", SUN, puff=.45, line=.9), b.jewel("M34 -16H46Q54 -14 58 2H34Z", "#a8f0ff")
    for x in (-42, -8, 46):
        b.gloss(circle(x, 36, 16), "#2c2838"), b.metal(circle(x, 36, 7), "silver")
    b.jewel("".join(taper([(-60, -34), (-66 - i * 5, -58 + i * 4), (-74 + i * 4, -66 + i * 12)], [7, 5, 2]) for i in range(2)), "#70d8ff")


def calf(b):
    b.draw("elephant", colour=CALF)


def calf_head(b):
    """Its trunk is up."""
    ear = blob([(22, -30), (48, -52), (72, -38), (76, -2), (58, 24), (38, 28), (26, 10)])
    b.fur(both(ear), CALF, puff=.35, line=.9), b.tint(both(moved(ear, 13, -2, .72)), "#ffb0c0", 3), b.fur(even((0, -48), (24, -44), (38, -20), (38, 8), (24, 30), (0, 36)), CALF, puff=.6, line=.9)
    b.fur(taper([(0, 4), (2, 26), (22, 34), (42, 18), (46, -10)], [28, 24, 20, 17, 20]), lighter(CALF, .08), puff=.8), b.carve(stroke("M8 38Q14 32 14 24M24 42Q28 34 26 26M40 30Q36 22 30 20", 1.6), 1)
    b.eye(18, -12, 9, "#5a2a10", pupil=.66), b.tint(both(ellipse(27, 6, 7, 5)), "#ff8898", 2), b.smile(18, 12, x=-12)


def calf_body(b):
    b.fur(both(ellipse(20, 62, 18, 10)), darker(CALF, .1), puff=.7), b.fur(even((0, -14), (32, -6), (44, 26), (38, 54), (0, 62)), CALF, puff=.65, line=.9), b.tint(even((0, 10), (22, 16), (22, 44), (0, 50)), "#e4f2ff", 5), b.real(stroke("M-30 -6Q0 12 30 -6", 12), PINK, material="soft")


rig = Rig("calf", scale=1.3).part("root", at=(0, 70)).part("body", calf_body, at=(0, 62), on="root").part("head", lambda b: b.draw(calf_head, 0, -46, .94), at=(0, -8), on="body")
rig.state("Idle", 2, breathe("body", "head", (), 1.4) + wave("head", "angles", 5, .2))
rig.state("In", .7, keys("root", "at", (0, (0, -330)), (.6, (0, 30), "OutQuad"), (1, (0, 0), "InQuad")) + keys("body", "scale", (0, (1, 1)), (.6, (.94, 1.08)), (.85, (1.1, .88)), (1, (1, 1), "OutBack")), loops=False)
rig.state("Loop", .9, hop("root", 26) + wave("head", "angles", 9))
rig.state("Out", .7, keys("root", "at", (0, (0, 0)), (.25, (0, 34), "OutQuad"), (1, (0, -360), "InQuad")), loops=False)
rig.add_to(album)


# --- symbols

album.reels(5, 4, cell=(140, 104), back="#fffbe4", light=None)
for_tiles = ((girl, "#ff9ac8", "round"), (boy, "#78d878", "hexagon"), (goddess, "#b890ff", "arch"))
album.symbols([*(letter(t, c) for t, c in {"10": "#18a8b8", "J": "#4878f0", "Q": "#b050e0", "K": "#f07820", "A": "#e83848"}.items()), glasses, camera, *(tile(*each) for each in for_tiles), bare(water_gun, "#ffe860"), bare(tanker, "#60d0ff"),
               labelled(calf, "FREE", "red"), *(tile(Fig(wet, who=who), "#18a0f0", shape) for who, _, shape in for_tiles)])


# --- the street

def bunting(b):
    b.paint(stroke("M-240 -20Q0 50 240 -20", 3), "#fff8e0")
    for i, x in enumerate(range(-216, 217, 36)):
        y = 16 - (x / 240) ** 2 * 36
        b.fur(f"M{x - 14} {y}H{x + 14}L{x} {y + 32}Z", ("#ff5040", BLUE, "#ffd030", GREEN, PINK)[i % 5], puff=.3, line=.4, texture="cloth")


def shop(b, wall="#ffc070", awning="#ff5040"):
    b.real(rect(-70, -90, 140, 160, 3), wall, material="matt", puff=.05), b.real(rect(-54, -72, 40, 44, 3) + rect(14, -72, 40, 44, 3), "#70c8e8", puff=.2), b.real(rect(-50, 14, 100, 56, 2), "#7a4828", puff=.1)
    for i in range(7):
        b.gloss(f"M{-77 + i * 22} -14H{-55 + i * 22}V10Q{-66 + i * 22} 24 {-77 + i * 22} 10Z", awning if i % 2 == 0 else "#fffaf0", puff=.3, line=.4)


def bucket(b):
    b.jewel(ellipse(0, -30, 40, 10), "#58d0ff"), b.gloss("M-42 -30Q0 -18 42 -30L32 44Q0 54 -32 44Z", "#ff7830", puff=.5, line=.9), b.metal(stroke("M-40 -20Q0 -8 40 -20", 5), "silver")


def street(g, road="#f4d090", sky=None, lit=None):
    g.sky(430, .35).skyline(450, 150, "#f0a878" if not lit else "#6878c8", .5, windows="#fff0b0")
    g.put(Fig(shop, wall="#ffc878", awning="#ff5040"), 120, 540, 300, .04).put(Fig(shop, wall="#a0e0c8", awning=BLUE), 330, 520, 230, .1).put(Fig(shop, wall="#ffb0b8", awning="#30b060"), 1320, 540, 300, .04).put(Fig(shop, wall="#c8c0ff", awning="#ff9020"), 1110, 520, 230, .1)
    g.plain(520, road, .02, 4, .02)
    for x, y, r in ((260, 585, 120), (1180, 600, 140), (720, 610, 200)):
        d = np.hypot((g.x - x) / r, (g.y - y) / (r * .16)) + g.noise(6, 20) * .05
        g.cover(g.lit("#58c8f0"), np.clip((1 - d) * 8, 0, .85))
    g.put(bucket, 372, 612, 74).put(Fig("fern", colour="#38a850"), 1070, 600, 70)
    return g.pair(bunting, 250, 150, 100).put(bunting, 720, 120, 100)


def afternoon(g):
    return street(g)


def evening(g):
    street(g, "#8890c8", lit=True)
    for x, y, h in ((170, 190, 90), (420, 160, 70), (1030, 160, 70), (1270, 190, 90)):
        g.put(Fig("lantern", colour="#ff9020"), x, y, h, hangs=True, glows="#ffb040")
    return g


album.ground("bg_main", afternoon, "afternoon", tint=.06)
album.ground("bg_free", evening, "dusk", tint=.12)
album.add("free_reel_back", frames.reel_back, look, 700, 416, 5, "#d4ecff", density=1)
album.figure("drop", lambda b: b.jewel(even((0, -20), (6, -6), (11, 6), (8, 16), (0, 19)), "#70d8ff", puff=.9), 20, 34, density=1)
album.figure("splash", lambda b: b.jewel(around(0, 0, 9, taper([(0, -10), (0, -34), (0, -56)], [16, 12, 3])) + circle(0, 0, 26), "#60d0ff", puff=.8, line=.4), 130, 110, density=1)
for i_, (who, colour_, shape_) in enumerate(for_tiles):
    album.symbols({f"guest_{i_ + 1}": tile(Fig(wet, who=who), "#18a0f0", shape_)}, cell=(84, 78))
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.add("board", frames.panel, look, 640, 330)
album.panel("sheet", 1120, 556)
album.word("name", "Wellibar", 56, arch=6)
album.word("word_free", "FREE GAMES", 88, arch=8)
album.entrance("72_Wellibar", "Wellibar", calf_head, company=[water_gun, girl])

band = Band("G", "isle", "marimba", 134)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds("level_up collect reveal bet_up bet_down music_calm".split(), band)
album.sound("spray", lambda: effect(.6, (synth.whoosh(.5, 900, 5200, .5), 0, .9), (synth.block(900, .05), .3, .2)))
album.sound("engine", lambda: effect(1.2, *[(synth.drum(70 + 10 * (i % 2), .1, 1), i * .09, .5) for i in range(9)], (synth.whoosh(.6, 600, 3600, .5), .5, .7)))
album.sound("trumpet", band.jingle, (0, 4, 7, 9), .1)
