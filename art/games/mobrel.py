"""Mobrel: a jungle clearing in the morning. The machine is bound of cane and lianas; its king is a sloth."""
from studio import *

look = Look(("#146a3a", "#ffcc30"), metal="bamboo", ornament="leaves", letters="round", accent="gold")
album = Album("mobrel", look)
LEAF, FUR, MASK = "#3ca44c", "#a88458", "#f4dcb4"


# --- the animals that the library lacks

def sloth(b, crowned=True):
    """Mobrel, who has never hurried, and is king all the same."""
    b.fur(even((0, -40), (36, -34), (52, -2), (44, 32), (20, 48), (0, 50)), FUR, "#5c4228", puff=.55, texture="fur")
    b.fur(even((0, -24), (30, -24), (40, 2), (32, 28), (14, 40), (0, 41)), MASK, puff=.35, line=.7)
    b.fur(both(blob([(8, -8), (24, -14), (42, 2), (40, 14), (26, 10), (12, 6)])), "#6a4628", puff=.4, line=.4)
    b.eye(20, -1, 8.5, "#5a3010", slant=10, pupil=.7)
    b.fur(both(path("M10 -8Q20 -14 30 -6L30 -2Q20 -8 10 -3Z")), "#6a4628", puff=.5, line=.3)
    b.gloss(ellipse(0, 14, 9, 6.5), "#3c2418", line=.4), b.smile(24, 22), b.tint(both(ellipse(29, 20, 7, 5)), "#ff8c70", 3)
    b.fur(taper([(-12, -38), (0, -50), (14, -40)], [4, 8, 3]), FUR, "#5c4228")
    if crowned:
        b.metal("M-27 -36L-32 -66L-15 -52L0 -74L15 -52L32 -66L27 -36Q0 -44 -27 -36Z", "gold", puff=.4)
        b.jewel(both(circle(17, -46, 3.6)) + circle(0, -50, 5), "#e0142c", line=.4)


def hanging(b):
    """The whole king, on his liana."""
    b.fur(blob([(-26, 40), (-34, 80), (-24, 118), (4, 128), (30, 116), (36, 78), (26, 40)]), FUR, "#5c4228", puff=.5, texture="fur")
    b.fur(ellipse(2, 92, 19, 24), MASK, line=0, lift=0)
    for side in (-1, 1):
        b.fur(taper([(side * 26, 52), (side * 56, 8), (side * 40, -52), (side * 8, -92)], [15, 14, 12, 10]), FUR, "#5c4228", texture="fur")
        b.gloss("".join(stroke(f"M{side * 8 + k} -94Q{side * 4 + k} -106 {side * -4 + k} -100", 3.4) for k in (-5, 1, 7)), "#fff0d0", line=.3)
        b.fur(taper([(side * 18, 112), (side * 34, 138), (side * 20, 150)], [13, 12, 9]), FUR, "#5c4228", texture="fur")
    sloth(b.sub(0, 14))


def sheep(b):
    b.fur("".join(circle(x, y, r) for x, y, r in ((-34, -18, 20), (34, -18, 20), (-18, -38, 20), (18, -38, 20), (0, -44, 20), (-40, 8, 17), (40, 8, 17))), "#fffaf0", "#c8b8b0", puff=.6)
    b.fur(both(moved(leaf(34, 17), 34, 0, 1, 105)), "#3c3450")
    b.fur(even((0, -26), (24, -22), (27, 8), (18, 38), (0, 46)), "#4c4464", puff=.5)
    b.fur("".join(circle(x, y, 11) for x, y in ((-13, -28), (0, -33), (13, -28))), "#fffaf0", "#c8b8b0", puff=.6)
    b.eye(13, -3, 9, "#ffb020", pupil=.6), b.gloss(both(ellipse(5, 27, 3, 4)), "#1c1828", line=0), b.smile(33, 10)


def wolf(b):
    grey, pale = "#6c88b0", "#f0f4fc"
    b.fur(both(path("M16 -30L30 -66Q52 -48 46 -16Z")), grey, puff=.5), b.fur(both(path("M25 -34L32 -54Q42 -42 39 -24Z")), "#e8a0a8", line=.3)
    b.fur("M0 -44Q34 -44 46 -14L58 12L46 14L50 28L36 28Q22 52 0 52Q-22 52 -36 28L-50 28L-46 14L-58 12L-46 -14Q-34 -44 0 -44Z", grey, puff=.5)
    b.fur("M0 2Q20 -6 36 10Q34 30 18 44Q8 52 0 52Q-8 52 -18 44Q-34 30 -36 10Q-20 -6 0 2Z", pale, puff=.4, line=.5)
    b.eye(19, -9, 8.5, "#ffc020", slant=-18, pupil=.5), b.paint(both(stroke("M8 -18L30 -28", 5)), darker(grey, .5))
    b.gloss(ellipse(0, 16, 9, 7), "#241c2c", line=.4), b.smile(30, 18), b.real(both("M9 31L13 41L17 30Z"), "#ffffff", line=.4)


def joker(b):
    """The girl of the woods, in a cap of leaves with bells. She can be any animal."""
    b.draw("face", hair="long", hair_colour="#c8481c")
    for side, colour in ((-1, "#8a30d0"), (1, "#f03870")):
        b.fur(path(f"M0 -62Q{side * 30} -66 {side * 46} -42Q{side * 66} -36 {side * 60} -10Q{side * 44} -30 {side * 34} -24Q{side * 20} -34 0 -34Z"), colour, puff=.5)
        b.metal(circle(side * 60, -6, 8), "gold")
    b.fur(path("M-15 -34Q-14 -66 0 -78Q14 -66 15 -34Z"), "#20b070", puff=.5), b.metal(circle(0, -80, 8) + rect(-40, -36, 80, 8, 4), "gold")


def fruit(words, colour):
    """It bursts, and sends out lights."""
    p = Picture(84, 84, origin=(-42, -42))
    b = Pen(p)
    b.fur(around(0, 0, 8, moved(leaf(26, 17), 0, -24, 1, 0)), LEAF), b.gloss(circle(0, 0, 29), colour, puff=.4)
    return lettering(p, words, 0, 0, 34, rim=darker(colour, .6), face="round")


# --- the machine

def lamp(colour, glow=0):
    """A cushion of the ring, which stretches."""
    p = Picture(72, 64)
    look.frame(p, rect(2, 1, 68, 60, 17), bevel=5, soft=.6)
    light, middle_, dark = shades(colour)
    p.form(filled(rect(8, 7, 56, 48, 12), lighter(light, glow), (.6, middle_), darker(dark, .1), radial=(.5, .4, .8)), "soft", bevel=4, lift=.4, line=.6)
    return p


def field(colour, bright):
    p = Picture(92, 100)
    look.frame(p, rect(2, 1, 88, 96, 14), bevel=4, soft=.6)
    return p.form(filled(rect(7, 6, 78, 86, 10), lighter(colour, .35 if bright else .05), darker(colour, 0 if bright else .4)), "matt", bevel=3, lift=.3, line=.5)


def ground(colour):
    """What lies inside the ring."""
    p = Picture(744, 336, 1.5, 1)
    look.frame(p, rect(2, 2, 740, 330, 28), bevel=7, soft=.8)
    p.form(filled(rect(13, 12, 718, 308, 20), lighter(colour, .12), (.55, colour), darker(colour, .35), radial=(.62, .35, .8)), "matt", bevel=3, lift=.3, line=.6)
    leaves_ = "".join(moved(leaf(64, 26), x, y, 1, turn).replace("{fill}", "#ffffff") for x, y, turn in ((40, 46, 130), (80, 34, 100), (704, 46, 230), (664, 34, 260), (40, 290, 50), (704, 290, 310)))
    return p.decal(clipped(group(leaves_, opacity=.12), rect(13, 12, 718, 308, 20)))


def liana(b):
    cord = [(0, -150), (7, -80), (-6, -10), (6, 70), (0, 150)]
    b.fur(taper(cord, [12, 13, 12, 12, 8]), "#7c9c3c", "#38501c"), b.mark(stroke(smooth(cord[:-1], False), 2), "#38501c")
    for k in range(10):
        side = 1 if k % 2 else -1
        b.fur(moved(leaf(52, 30), 15 * side, -130 + k * 30, 1, 180 - 112 * side), mix(LEAF, "#a0e04c", k / 12), line=.5)


def circled(size):
    p = Picture(size + 16, size + 16, 1.5, 1)
    for wide, colour, by in ((13, "#ff3c80", 4), (6, "#ffa0c8", 1), (2.4, "#ffffff", .4)):
        p.flat(blurred(f'<circle cx="{size / 2 + 8}" cy="{size / 2 + 8}" r="{size / 2 - 3}" fill="none" stroke="{colour}" stroke-width="{wide}"/>', by))
    return p


def window(width, height):
    """The rim of the reels' window."""
    p = Picture(width + 28, height + 28)
    look.frame(p, edge(8, 7, width + 12, height + 12, 14, 13), puff=.8, line=.7, spread=4)
    return look.trim(p, "".join(rect(14 + width * k / 4 - 2, 13, 4, height, 1) for k in (1, 2, 3)), puff=.8)


album.ground("jungle", "forest", "morning", [("palm", 150, 560, 430), ("palm", 1290, 560, 450), ("fern", 60, 630, 190), ("fern", 1380, 630, 210), ("mushroom", 240, 626, 70), ("rock", 1200, 628, 80)])
ANIMALS = {"owl": Fig("owl", colour="#c07838"), "monkey": "monkey", "sheep": sheep, "wolf": wolf, "tiger": "tiger", "elephant": "elephant", "mobrel": sloth, "joker": joker}
for name, what in ANIMALS.items():
    album.figure(name + "_000", what, 84)
album.add("Symbolx4", fruit, "x4", "#f0801c"), album.add("Symbolx6", fruit, "x6", "#e02c50")
for name, colour, glow in (("lamp", "#1c7c50", 0), ("lamp_focus", "#ffc828", .3), ("lamp_free", "#ff6ca0", .2)):
    album.add(name, lamp, colour, glow, border=(24, 24, 24, 24))
album.add("lamp_frame", frames.glow_frame, 48, 40, "#ffffff", .8, border=(44,) * 4)
for name, colour in (("first", "#14603c"), ("second", "#1c4c8c"), ("free", "#9c5410")):
    album.add("ground_" + name, ground, colour, density=1, quality=80)
album.add("reel_back", frames.reel_back, look, 432, 124, 4, "#fff4d8", density=1), album.add("reel_frame", window, 432, 124)
album.add("win_frame", frames.glow_frame, 100, 80, "#ffb020", .8), album.add("win_circle", circled, 84)
album.add("field", field, "#1c8050", False), album.add("field_lit", field, "#ffb020", True)
album.figure("bonusBigMonkey", "monkey", 80), album.figure("bonusSmallMonkey", Fig("monkey", cast="wood"), 56)
album.plate("plate", "#0c3c24"), album.plate("board", "#6c2c10", 84)
album.add("sheet", frames.panel, look, 1120, 556, quality=70)
album.figure("liana", liana, 110, 330), album.figure("hero", hanging, 150, 300)
album.word("word_bo", "BO", 130, "#ffb020"), album.word("word_nus", "NUS", 130, "#ffb020")
for name, words in (("you", "YOU WIN"), ("big", "BIG WIN"), ("mega", "MEGA WIN")):
    album.word("word_" + name, words, 120, arch=12)

# --- sounds

band = Band("A", "minor", "marimba", 120)
album.sound("SD_Jungle_BG", band.song, 8, stereo=True)
album.sounds({
    "SD_001": "tick", "SD_002": "level_up", "SD_005": "reveal", "SD_007": "collect", "SD_008": "lose", "SD_011": "reel_stop", "SD_018": "level_down", "SD_019": "feature_start", "SD_020": "win_large", "SD_021": "win_small",
    "SD_022": "trigger", "SD_023": "collect", "SD_028": "win_medium", "SD_029": "stop", "SD_038": "fly", "SD_040": "firework", "SD_BigWin": "win_large", "SD_NEWBD": "reveal", "SD_NEWFEVE1": "tension",
    "SD_NEWSD1": "gong", "SD_NEWX4X6": "alarm", "SD_WOO": "win_medium", "SD_SeleM": "pick", "SD_Taisloop": "tension", "SD_YouWin_Cheer": "feature_end", "SD_runStop": "stop", "SD_Bet1": "multiply", "SD_Bet2": "bet_up"}, band)
for i in range(6):
    album.sound(f"SD_0{12 + i}", band.jingle, (i, i + 2, i + 4, i + 7 - i % 2), .09, None, 0, 70)
for i in range(7):
    album.sound(f"SD_0{30 + i + (i == 6)}", band.short_call, 9 - i, 7 - i, 10 - i)
album.sound("SD_mb56_girloeoeo", band.call, "oh eh oh eh oh")

album.entrance("33_Mobrel", "Mobrel", sloth, company=["monkey", "tiger", Fig("owl"), wolf])
