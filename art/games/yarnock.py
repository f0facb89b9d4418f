"""Yarnock: a peach orchard by a waterfall in the morning, where a baby monkey fights the king of the bulls."""
import numpy as np

from band import effect
from figures.people import arm, face
from rig import *
from studio import *

look = Look(("#ffc9a8", "#2f9a6a"), metal="wood", ornament="leaves", letters="round", accent="gold")
album = Album("yarnock", look)
FUR, SKIN, VEST = "#c47838", "#ffe0bc", "#2f9a6a"


def baby_head(b):
    b.fur(both(circle(51, -2, 17)), FUR), b.fur(both(circle(52, -1, 10)), "#ffb0a0", line=.3)
    b.fur("".join(moved(leaf(26, 12), 0, -42, 1, t) for t in (-34, 34, 0)), FUR)
    b.fur(even((0, -50), (32, -44), (50, -12), (48, 20), (28, 42), (0, 47)), FUR, puff=.55, line=.9)
    b.fur(both(circle(17, -4, 21)) + ellipse(0, 19, 35, 23), SKIN, puff=.4, line=0, lift=.4)
    b.tint(both(ellipse(31, 16, 8, 6)), "#ff7a8c", 3), b.bead(17, -3, 10.5), b.bump(ellipse(0, 12, 5, 3), 1.4, 1.5)
    b.paint(both(ellipse(4, 12, 2, 1.6)), "#a85a3c"), b.smile(21, 30, 13)
    b.real(moved(leaf(34, 17), 0, -44, 1, -62) + moved(leaf(34, 17), 0, -44, 1, 62), "#48b848"), b.real(circle(0, -46, 8), "#ff7898")


def baby_tail(b):
    b.fur(taper([(14, 46), (42, 54), (60, 36), (52, 16), (38, 22)], [9, 8, 8, 7, 5]), FUR, puff=.8)


def baby_body(b):
    b.fur(both(taper([(13, 44), (19, 54), (20, 60)], [17, 16, 14])), FUR, puff=.7), b.fur(both(ellipse(22, 64, 13, 7)), SKIN, puff=.8)
    b.fur(even((0, -6), (21, 0), (28, 22), (27, 44), (0, 50)), FUR, puff=.6, line=.9), b.fur(ellipse(0, 26, 15, 18), SKIN, line=0, lift=.3)
    b.fur(both("M8 -4L23 0Q32 22 29 42L13 45Q19 20 8 -4Z"), VEST, puff=.45, texture="cloth"), b.metal(both(stroke("M9 -3Q19 20 14 44", 2.6)), line=.3)


def baby_arm(b, side=1):
    b = b.sub(side * 23, 8, turn=-side * 30)
    b.fur(taper([(0, 0), (0, 16), (0, 28)], [15, 13, 13]), FUR, puff=.8), b.fur(circle(0, 33, 9.5), SKIN, puff=.8)


def stick(b):
    b.gloss(rect(-5, -92, 10, 176, 3), "#e8301c", puff=.8), b.metal(rect(-8, -100, 16, 30, 5) + rect(-8, 62, 16, 30, 5))


def stick_arm(b):
    b.sub(-41, 36, turn=-12).draw(stick, 0, -8, .72), baby_arm(b, -1)


def small_head(b):
    b.draw(baby_head, 0, -34, .76)


def baby(b):
    for part in (baby_tail, baby_body, baby_arm, stick_arm, small_head):
        part(b)


def hero(b):
    b.sub(turn=40).draw(stick, 0, 6, .9), b.draw("peach", 0, 42, 1.12)
    for part in (baby_tail, baby_body, baby_arm):
        b.sub(0, 4, .74).draw(part)
    b.sub(0, 4, .74).draw(baby_arm, side=-1), b.draw(baby_head, 0, -30, 1.02)


def crowned_bull(b):
    b.draw("bull", 0, 6, colour="#5c6ca8"), b.draw("crown", 0, -42, .56, velvet="#e85020")


def bull_axe(b):
    b.fur(rect(-5, -84, 10, 150, 4), "#6c3c1c", puff=.8), b.metal("M0 -78L-44 -96Q-58 -60 -44 -26L0 -44Z", "silver", puff=.4)


def bull_body(b):
    b.fur("M-30 2H30Q58 30 62 68Q30 58 0 64Q-30 58 -62 68Q-58 30 -30 2Z", "#c02828", puff=.3, texture="cloth")
    b.fur(both(ellipse(20, 63, 17, 8)), "#5c3018", puff=.7)
    b.fur(even((0, -6), (28, 0), (44, 22), (44, 50), (24, 60), (0, 60)), "#e88018", puff=.6, line=.9, texture="cloth"), b.fur(ellipse(0, 22, 24, 20), "#8494cc", line=.4)
    b.fur(stroke("M-42 40Q0 52 42 40", 12), "#5c3018"), b.metal(circle(0, 46, 11)), b.metal(both(stroke("M8 0Q30 10 32 30", 5)), line=.4)


def bull_arm(b, side=1, holds=None):
    b = b.sub(side * 31, 12, turn=-side * 34)
    if holds:
        b.sub(0, 34, turn=20).draw(holds, 0, -8, .66)
    b.sub(0, 0, 1.2).draw(arm, robe="#e88018", skin="#8494cc")


def bull_head(b):
    b.draw(crowned_bull, 0, -36, .86)


def skull(b):
    b.fur(even((0, -56), (44, -44), (58, 0), (50, 40), (0, 54)), "#8c58d8", puff=.5, texture="cloth"), b.metal(both(stroke("M0 -50Q38 -42 49 0Q50 24 44 38", 3)))
    b.fur(even((0, -38), (28, -33), (39, -8), (34, 12), (22, 18), (20, 34), (0, 38)), "#fff8e4", puff=.5, line=.9)
    b.real(both(ellipse(16, -4, 11, 12)), "#3a2048"), b.paint(both(circle(17, -5, 4.5)), "#60f0d0", "light"), b.real("M0 8L6 16H-6Z", "#3a2048")
    b.carve(stroke("M-18 24H18M-9 19V31M0 19V32M9 19V31", 2), 1.4), b.tint(both(ellipse(27, 12, 7, 5)), "#ff8cb0", 2.5)
    b.real(around(-30, -40, 5, circle(0, -9, 7)), "#ff88b4"), b.metal(circle(-30, -40, 5), line=.3)


def lady(b):
    face(b, "buns", "#3c2048", hat="tiara", hat_colour="#ff78a8")


def leaf_fan(b):
    b.fur(stroke("M0 20V74", 12), "#8c5424", puff=.8), b.metal(circle(0, 78, 9)), b.real(taper([(0, 84), (3, 96), (0, 108)], [9, 13, 15]), "#e8301c")
    b.gloss(blob([(0, -78, 1), (36, -52), (54, -12), (42, 20), (0, 42), (-42, 20), (-54, -12), (-36, -52)]), "#2cb85c", (.6, "#58d86c"), "#c8f090", puff=.35, line=.9)
    b.carve(both(stroke("M0 -70V36M0 26Q26 10 44 -20M0 4Q24 -14 38 -42M0 -20Q16 -36 24 -56", 2.2)), 1.4), b.metal(stroke("M-20 38Q0 50 20 38", 7))


def head_band(b):
    b.metal(ellipse(0, 18, 58, 24, "none", stroke="{fill}", stroke_width=15)), b.carve(both(stroke("M30 33L36 42M14 37L17 47M45 24L54 31", 2)), 1)
    b.metal(both(stroke("M3 30Q5 -4 24 -28Q42 -44 48 -26Q48 -12 36 -16", 9))), b.jewel(circle(0, 33, 11), "#ff3050")


def gate(b, is_open=False):
    b.fur(circle(0, 0, 58), "#a86430", puff=.5, texture="wood"), b.metal(hoop(0, 0, 52, 4))
    if is_open:
        b.real(circle(0, 0, 44), "#280c38", puff=.1), b.tint(circle(0, 6, 30), "#ff5020", 6), b.paint(both("M8 -6L26 -14Q24 4 14 5Z"), "#ffd030", "light")
    else:
        b.fur(both("M1 -44Q44 -40 44 0Q44 40 1 44Z"), "#e02c28", puff=.25, texture="wood")
        b.metal("".join(both(circle(x, y, 3.6)) for x, y in ((16, -26), (30, -12), (16, 26), (30, 12)))), b.metal(both(hoop(9, 0, 7, 3)))


def wild_peach(b):
    b.sub(0, 0, 1, 52).draw(stick, 0, 2, .8), b.sub(0, 0, 1, -52).draw(stick, 0, 2, .8), b.draw("peach", 0, 2, .98)


def fist(b):
    b.fur(rect(-18, 20, 36, 34, 8), VEST, texture="cloth"), b.metal(rect(-22, 18, 44, 11, 5))
    b.fur(blob([(-36, -16), (-22, -38), (22, -38), (38, -14), (30, 20), (-28, 20)]), SKIN, puff=.6, line=.9)
    b.carve(stroke("M-17 -36V-8M1 -38V-8M19 -36V-8", 3), 1.6), b.fur(taper([(-34, 2), (-6, 8), (10, 2)], [18, 19, 15]), SKIN, puff=.7)


def sticks(b):
    for turn in (-42, 42, 0):
        b.sub(0, 10, 1, turn).draw(stick, 0, -2, .66)


def quake(b):
    b.draw("rock", -26, -8, .66, colour="#b87848"), b.draw("rock", 28, -2, .6, colour="#a06440")
    b.real("M-6 -60L14 -22L0 -12L22 22L6 24L16 62L-14 18L0 12L-20 -20L-4 -24Z", "#ffd030")


def skill(b):
    b.draw("flame", 0, -6, 1.15, colour="#ff7018"), b.draw("peach", 0, 16, .6)


def stick_only(b):
    b.sub(turn=45).draw(stick, 0, 4, .9)


def orchard(g):
    g.stops = ["#ffab84", "#ffc9a8", "#fff0dc"]
    g.sky(420, .3).range("mountains", 430, 210, "#b0a8c0", .5).range("hills", 440, 90, "#88b868", .35)
    g.plain(424, "#8ccc68", .2)
    for x, y, size in ((450, 440, 110), (580, 436, 90), (720, 438, 100), (860, 436, 90), (980, 442, 120)):
        g.put(Fig("tree", colour="#ff7c9c", fruit="#fff0e8"), x, y, size, .3)
    g.put(Fig("rock", colour="#b08c78"), 1200, 540, 460, .08).put(Fig("rock", colour="#c49c80"), 1370, 570, 330)
    g.put(Fig("tree", colour="#ff7494", fruit="#fff4ec"), 100, 580, 480).put(Fig("tree", colour="#ff84a0", fruit="#fff4ec"), 330, 520, 280, .08)
    return g.grass(604, "#58b054", 46)


def waterfall():
    """Falls through itself: its upper edge meets its lower one."""
    w, h, g = 150, 320, np.random.default_rng(5)
    y, x = np.mgrid[0:h, 0:w]
    streaks = sum(np.sin(2 * np.pi * (k * y / h + np.interp(x, np.arange(0, w + 12, 12), g.uniform(0, 2, w // 12 + 2)))) / k ** .6 for k in (1, 2, 3, 5, 7))
    lines = np.interp(x, np.arange(0, w + 5, 5), g.uniform(-1, 1, w // 5 + 1))
    light = np.clip(.62 + streaks * .1 + lines * .16, 0, 1)[..., None]
    side = np.clip(np.minimum(x, w - 1 - x) / 16, 0, 1)[..., None]
    return np.concatenate([np.array([.34, .7, .94]) + light * np.array([.66, .3, .06]), side * .95], -1).clip(0, 1)


def arena(g):
    g.sky(330, .3).range("hills", 350, 80, "#c88850", .35).plain(330, "#d8a060", .1)
    return g.pair(Fig("tree", colour="#d88848", fruit="#ff6868"), 250, 420, 210, .2).glow(720, 420, 460, "#fff0b0", .35)


def drawn(what, w, h, x, y, scale=1):
    p = Picture(w, h)
    Pen(p).sub(x, y, scale).draw(what)
    return p


def beam(b):
    b.gloss(rect(-60, -13, 120, 26, 5), "#f04828", "#b81414", puff=.8), b.metal(rect(-68, -19, 34, 38, 8) + rect(34, -19, 34, 38, 8))


def ring(look):
    """The track of the 26 lamps; its middle is open."""
    w, h, p = 1000, 480, Picture(1000, 480, 1.5, 1)
    track = lambda out, wide: rect(w / 2 - 433 - out, h / 2 - 178 - out, 866 + 2 * out, 356 + 2 * out, max(54 + out, 8), "none", stroke="{fill}", stroke_width=wide)
    p.form(filled(track(0, 98), "#2f9a6a", "#145c40"), "matt", lift=0)
    p.decal(track(0, 84).replace("{fill}", "#0c4430"))
    look.frame(p, track(50, 15) + track(-50, 13), bevel=6, spread=5)
    lights = "".join(circle(w / 2 + x, h / 2 + y, 4, "#fff4c0") for x in range(-390, 391, 60) for y in (-228, 228)) + "".join(circle(w / 2 + x, h / 2 + y, 4, "#fff4c0") for x in (-483, 483) for y in range(-120, 121, 60))
    return p.form(lights, "light", lift=0, line=.8).flat(blurred(lights.replace("#fff4c0", "#ffb030"), 4), add=True)


def crack_in_ground(b):
    b.real("M-150 6L-96 -12L-60 4L-20 -14L20 6L64 -10L104 4L150 -6L110 18L66 8L24 22L-18 6L-58 20L-98 4Z", "#5c2c18", puff=.1)
    b.paint("M-110 4L-60 10L-20 0L22 13L64 2L106 9L66 4L24 17L-18 3L-58 14Z", "#ffb030", "light")


def baby_rig():
    rig = Rig("hero", scale=1.5).part("root", at=(0, 66))
    rig.part("tail", baby_tail, at=(14, 46), on="body").part("body", baby_body, at=(0, 66), on="root").part("fist", baby_arm, at=(23, 8), on="body")
    rig.part("stick", stick_arm, at=(-23, 8), on="body").part("head", small_head, at=(0, 0), on="body")
    tail, jump = sway("tail", by=9), lambda *places: keys("root", "at", *places)
    rig.state("Idle", 1.5, breathe("body", "head", ("fist", "stick"), 1.6) + tail)
    rig.state("Cheer", .8, hop("root", 34) + hold("fist", "angles", 100) + wave("stick", "angles", 16) + tail)
    rig.state("Fist", .9, jump((0, (0, 0)), (.16, (14, 0), "OutQuad"), (.36, (-190, 26), "InQuad"), (.6, (-190, 10)), (1, (0, 0), "InOutSine")) +
              keys("body", "angles", (0, 0), (.16, -12), (.36, 22, "InCubic"), (.62, 18), (1, 0)) + keys("stick", "angles", (0, 0), (.3, -70), (.36, -104, "InCubic"), (.62, -100), (1, 0)) + tail, loops=False)
    rig.state("Stick", .8, jump((0, (0, 0)), (.3, (-60, 120), "OutQuad"), (.5, (-150, 0), "InQuad"), (.7, (-150, 0)), (1, (0, 0), "InOutSine")) +
              keys("stick", "angles", (0, 0), (.3, -80, "OutQuad"), (.5, 76, "InCubic"), (.7, 72), (1, 0)) + keys("body", "angles", (0, 0), (.3, -18), (.5, 20, "InCubic"), (1, 0)) + tail, loops=False)
    rig.state("Multi_Stick", 1, jump((0, (0, 0)), (.2, (-130, 20), "OutQuad"), (.8, (-150, 20)), (1, (0, 0), "InOutSine")) +
              keys("stick", "angles", (0, 0), (.2, -60), (.3, 60), (.4, -50), (.5, 70), (.6, -50), (.72, 80), (1, 0)) + wave("body", "angles", 10, 0, 4) + tail, loops=False)
    rig.state("WaZa", 1, jump((0, (0, 0)), (.25, (0, -4)), (.6, (0, 70), "OutQuad"), (1, (0, 60))) + keys("body", "scale", (0, (1, 1)), (.25, (1.14, .84), "OutQuad"), (.5, (.94, 1.1)), (1, (1, 1))) +
              keys("stick", "angles", (0, 0), (.25, 30), (.6, -110, "OutBack"), (1, -118)) + keys("fist", "angles", (0, 0), (.6, 110, "OutBack"), (1, 118)) + tail, loops=False)
    rig.state("WaZa_end", .4, jump((0, (0, 60)), (.5, (-30, 0), "InQuad"), (1, (0, 0))) + keys("stick", "angles", (0, -118), (.5, 60, "InCubic"), (1, 0)) + keys("fist", "angles", (0, 118), (.5, 20), (1, 0)) + tail, loops=False)
    rig.add_to(album, density=1.5)


def bull_rig():
    rig = Rig("bull", scale=1.8).part("root", at=(0, 66))
    rig.part("axe", Fig(bull_arm, side=-1, holds=bull_axe), at=(-31, 12), on="body").part("body", bull_body, at=(0, 66), on="root")
    rig.part("arm", bull_arm, at=(31, 12), on="body").part("head", bull_head, at=(0, 0), on="body")
    guard = (("body", "angles", -8), ("arm", "angles", 96), ("axe", "angles", -30), ("head", "angles", 10))
    rig.state("Idle", 1.9, breathe("body", "head", ("arm", "axe"), 1.5))
    rig.state("Def", .3, [k for part, field, to in guard for k in keys(part, field, (0, 0), (1, to, "OutBack"))], loops=False)
    rig.state("Def_To_Idle", .3, [k for part, field, to in guard for k in keys(part, field, (0, to), (1, 0, "InOutSine"))], loops=False)
    rig.state("GetHurt", .4, keys("root", "at", (0, (0, 0)), (.25, (-34, 10), "OutQuad"), (1, (0, 0))) + keys("body", "angles", (0, 0), (.25, 16, "OutQuad"), (1, 0)) + shake("head", 20, 3) + hold("arm", "angles", 50), loops=False)
    rig.state("Reborn_fall", .67, keys("root", "angles", (0, 0), (.2, -10), (.85, 82, "InQuad"), (1, 76)) + keys("root", "at", (0, (0, 0)), (.3, (0, 24), "OutQuad"), (.85, (20, -10), "InQuad"), (1, (20, -10))) + hold("arm", "angles", 60), loops=False)
    rig.state("Reborn_up", .92, keys("root", "angles", (0, 76), (.6, -6, "OutQuad"), (1, 0)) + keys("root", "at", (0, (20, -10)), (.5, (0, 44), "OutQuad"), (.8, (0, 0), "InQuad")) + keys("arm", "angles", (0, 60), (.6, 120), (1, 0)), loops=False)
    rig.add_to(album, density=1.5)


album.ground("bg_main", orchard, "morning", tint=.5)
album.ground("bg_bonus", arena, "sunset", tint=.4)
album.reels(5, 3, cell=(150, 140), back="#fff0dc", light=None)
album.symbols([labelled(wild_peach, "WILD", "orange"), tile(baby_head, "#ffd060", "square"), tile(crowned_bull, "#ff9838", "shield"), tile(lady, "#58c8b0", "flower"), tile(skull, "#d8c8f8", "hexagon"),
               leaf_fan, Fig("gourd", colour="#a848e0", ribbon="#2f9a6a"), head_band, Fig("book", colour="#2878e0"), labelled(gate, "BONUS", "green")])
album.symbols({"gate_open": labelled(Fig(gate, is_open=True), "BONUS", "green")})
for i, what in enumerate((baby, crowned_bull, lady, skull, leaf_fan, Fig("gourd", colour="#a848e0", ribbon="#2f9a6a"), head_band, Fig("book", colour="#2878e0"))):
    album.figure(f"same_{i + 1}", what, 250, 250, density=1.2)
album.symbols({"lamp_fist": tile(fist, "#58a8f0", "octagon"), "lamp_stick": tile(stick_only, "#38b878", "octagon"), "lamp_multi": tile(sticks, "#9868e0", "octagon"),
               "lamp_quake": tile(quake, "#f0b030", "octagon"), "lamp_exit": tile("bull", "#b82848", "octagon")}, cell=(82, 82))
album.symbols({"lamp_skill": tile(skill, "#ffe0c0", "flower")}, cell=(100, 100))
baby_rig()
bull_rig()
album.figure("baby", hero, 200, 260)
album.figure("ghost", baby, 210, 240, density=1)
album.figure("life", baby_head, 44, 40, density=2)
album.figure("cloud", Fig("cloud", colour="#ffe8d8"), 340, 170, density=1)
album.figure("tall_stick", stick, 60, 420, density=1)
album.add("beam", drawn, beam, 148, 44, 74, 22, border=(40, 0, 40, 0))
album.add("crack", drawn, crack_in_ground, 320, 50, 160, 25)
album.add("fall", waterfall, density=1)
album.word("name", "Yarnock", 58, arch=6)
album.word("word_fever", "FEVER", 130, arch=8)
album.word("word_monkey", "MONKEY", 110)
album.word("word_fight", "FIGHT", 120)
for letter in "WILD":
    album.word("letter_" + letter.lower(), letter, 96)
album.add("bar", frames.plate, look, 200, 134, "#ff8c3c", border=(40, 40, 40, 40))
album.add("ring", ring, look, density=1)
album.figure("peach", "peach", 64, 64, density=1)
album.digits(size=72)
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.panel("sheet", 1120, 556)
album.entrance("35_Yarnock", "Yarnock", hero, company=[crowned_bull, "peach"])
band = Band("G", "major", "pluck", 128)
album.sounds("slot", band, without=("count", "count_end", "wild", "win_medium", "win_large", "win_big"))
album.sounds("music_bonus pick reveal level_up level_down fly change step stop lose land crack thunder blast fanfare gong".split(), band)
for line_ in range(9):
    album.sound(f"line_{line_ + 1}", band.jingle, (line_, line_ + 2), .07)
album.sound("wild_bar", band.party, 5.8, 10)
album.sound("sticks", lambda: effect(.6, *[(synth.crack(.14, 1500), at, .7) for at in (0, .1, .2, .3)]))
for i, low in enumerate((98, 82, 66)):
    album.sound(f"moo_{i + 1}", lambda low=low: effect(.9, (synth.horns(low, .7), 0, .8), (synth.rumble(.6, 220), .02, .35)))
for name, words in (("cry_1", "hiya"), ("cry_2", "take that one"), ("cry_3", "here comes the wild one"), ("says_fever", "fever time"), ("says_fight", "fight the bull")):
    album.sound(name, band.call, words)
