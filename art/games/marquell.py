"""Marquell: the open sea at noon, where sunbeams stand in the water and a hammerhead grins."""
import synth
from band import effect
from rig import *
from studio import *

look = Look(("#1060d0", "#ff9a6a"), metal="enamel", ornament="waves", letters="round", accent="gold")
album = Album("marquell", look)
BLUE, CORAL = "#1060d0", "#ff9a6a"


# --- animals

def hammerhead(b, colour="#4c8ce0"):
    """From the front, all grin."""
    b.fur("M-10 -26Q-2 -62 20 -68Q12 -44 18 -24Z", darker(colour, .2))
    b.fur(both("M28 14Q60 18 72 44Q48 42 28 34Z"), darker(colour, .15), puff=.5)
    b.gloss(even((0, -30), (28, -24), (40, 6), (36, 34), (18, 54), (0, 58)), colour, puff=.6, line=.9)
    b.tint(ellipse(0, 40, 30, 20), "#f4fbff", 4)
    b.gloss(even((0, -34), (34, -44), (62, -48), (76, -40), (76, -20), (62, -12), (32, -8), (0, -2)), lighter(colour, .08), puff=.75, line=.9)
    b.tint(both(ellipse(40, -36, 22, 6)), "#d8ecff", 3)
    b.eye(64, -30, 10.5, "#ffb020", pupil=.62)
    b.carve(both(circle(11, -16, 2.2)), 1.6)
    b.smile(4, 66, 36)
    b.real(both("".join(path(f"M{x} {9 - x * x / 190}l9 {-x / 15}l-4.5 12Z") for x in (0, 9, 18))), "#ffffff", puff=.3, line=.4)


def helmet(b, metal="gold"):
    """A diver's."""
    b.metal(both(rect(34, -14, 16, 26, 6)), metal), b.metal("M-44 28Q0 44 44 28L54 52Q0 68 -54 52Z", metal)
    b.metal(circle(0, -8, 46), metal, tone="#ffe2b0"), b.carve(stroke("M-40 -28Q0 -50 40 -28M0 -54V-42", 2), 1.2)
    b.metal(hoop(0, -4, 31, 8), metal), b.jewel(circle(0, -4, 25), "#28b8f0"), b.shine("M-16 -10Q-12 -24 4 -24Q-6 -16 -8 -4Q-14 -2 -16 -10Z", .7)
    b.real("".join(circle(*polar(31, t, 0, -4), 3) for t in range(0, 360, 45)), "#8a4a10", puff=.8, line=.3)
    b.real("".join(circle(x, 45 - abs(x) / 12, 4) for x in (-34, -12, 12, 34)), "#8a4a10", puff=.8, line=.3), b.metal(circle(0, -56, 7), metal)


def whale(b, colour="#2a70c8"):
    b.fur(blob([(-66, 4), (-50, -16), (-10, -24), (30, -12), (54, -6), (54, 2), (30, 12), (-10, 22), (-50, 20)]), colour)
    b.fur("M50 -2Q62 -22 76 -22Q70 -8 62 0Q70 12 74 20Q58 18 50 2Z" + "M-20 14Q-8 34 6 38Q4 24 -4 12Z", darker(colour, .15))


def fish(b, colour="#ffd040", fins="#ff8040"):
    """Small, and looking to the right."""
    b.fur("M-24 0L-52 -20Q-46 0 -52 20Z" + "M-10 -14Q4 -30 18 -14Z", fins, puff=.4)
    b.gloss(blob([(44, 2), (26, -13), (0, -17), (-28, 0), (0, 17), (26, 14)]), colour, puff=.7), b.paint(clipped(stroke("M8 -20Q14 0 8 20", 7), blob([(44, 2), (26, -13), (0, -17), (-28, 0), (0, 17), (26, 14)])), "#ffffff")
    b.eye(27, -3, 5.5, pupil=.7, pair=False)


# --- shells, closed and open

def fan(b, colour, foot=40, reach=1.0):
    for t in (-66, 66, -44, 44, -22, 22, 0):
        b.gloss(moved(taper([(0, 0), (0, -40 * reach), (0, -66 * reach)], [9, 21, 28]), 0, foot, 1, t), lighter(colour, (66 - abs(t)) / 180), puff=.65)


def clam(b, colour="#ff7ca0"):
    fan(b, colour), b.gloss("M-30 34Q0 44 30 34L22 58Q0 64 -22 58Z", darker(colour, .12)), b.bead(13, 2, 6), b.carve(stroke("M-9 16Q0 22 9 16", 2.4), 1.6), b.tint(both(ellipse(24, 13, 6, 4)), "#ff5070", 2)


def clam_open(b, colour="#ff7ca0"):
    """Wide, with a pearl that has room for a number."""
    fan(b, colour, 24, 1.15), b.real("M-52 12Q-44 -34 0 -38Q44 -34 52 12Q0 26 -52 12Z", "#fff0f4", "#f8b8d0", puff=.2)
    b.gloss("M-62 20Q0 40 62 20Q54 58 0 62Q-54 58 -62 20Z", darker(colour, .05), puff=.6), b.carve(stroke("M0 34V58M-20 32L-16 57M20 32L16 57M-40 27L-32 50M40 27L32 50", 2), 1.2)
    b.metal(circle(0, 4, 33), "pearl", .95)


# --- places

def sea(g, top="#c8f8ff", colour="#1878e0", deep="#04206c", beams="#e8ffff", far="#1c64c0"):
    g.fill(top, colour, deep).rays(560, -300, 1250, beams, .62, 44)
    g.brighten(beams, np.exp(-np.abs(g.noise(4, 22)) * 7) * np.clip(1 - g.y / 130, 0, 1) * .6)
    g.put(Fig(whale, colour=far), 1010, 250, 88, .72).put(Fig(whale, colour=far, flip=True), 420, 330, 44, .82)
    for x, y in ((180, 300), (214, 282), (226, 322), (262, 300), (160, 330), (1290, 400), (1322, 384), (1330, 420), (1362, 402)):
        g.put(Fig("angelfish", colour=far, stripes=far), x, y, 20, .74)
    g.range("hills", 640, 110, darker(colour, .45), .3)
    return g


def day(g):
    sea(g)
    return g.put(Fig("coral", colour=CORAL), 96, 652, 190).put(Fig("coral", colour="#c060e8"), 228, 660, 120).put(Fig("coral", colour="#ff6c8c"), 1350, 652, 200).put(Fig("coral", colour="#ffc048"), 1214, 662, 120).pair("kelp", 20, 660, 330).specks(60, "#e8ffff", size=(1, 3.5))


def sunset(g):
    sea(g, "#ffe0a0", "#d8508c", "#2c1064", "#fff0b0", "#8c3c94")
    return g.put(Fig("coral", colour="#ff7048"), 96, 652, 190).put(Fig("coral", colour="#8c48e0"), 228, 660, 120).put(Fig("coral", colour="#ff4888"), 1350, 652, 200).put(Fig("coral", colour="#ffb040"), 1214, 662, 120).pair("kelp", 20, 660, 330).specks(90, "#ffe8b0", size=(1, 4))


def garden(g):
    """The sand where the shells lie."""
    g.fill("#1c90d8", "#0c58b4", "#063080").rays(720, -260, 1150, "#d8ffff", .5, 34).range("hills", 400, 130, "#0c4898", .45)
    g.plain(345, "#ffe09c", .08, 9).brighten("#ffffff", np.exp(-np.abs(g.noise(5, 17)) * 8) * np.clip((g.y - 370) / 200, 0, .32))
    for x, y, h, c in ((250, 388, 120, "#ff7c8c"), (1180, 386, 130, "#a868f0"), (400, 368, 70, CORAL), (1040, 370, 76, "#ffc048"), (640, 362, 50, "#ff6cb0")):
        g.put(Fig("coral", colour=c), x, y, h, .22)
    return g.put("starfish", 180, 606, 62).put(Fig("starfish", colour="#ffb030"), 1270, 590, 54).pair("kelp", 60, 660, 420).put("rock", 110, 650, 90).put("rock", 1360, 652, 100).specks(50, "#ffffff", size=(1, 3.5))


album.ground("bg_main", day)
album.ground("bg_free", sunset)
album.ground("bg_bonus", garden)
album.reels(5, 3, cell=(150, 140), back="#0a3a94", light=None)
album.add("reel_back_free", frames.reel_back, look, 750, 420, 5, "#701878", density=1)
album.symbols(["9", "10", "J", "Q", "K", "A", Fig("starfish", colour="#ff5468"), Fig("seahorse", colour="#ffb02c"), Fig("angelfish", colour="#b04cf0", stripes="#ffe040"),
               tile("turtle", "#28b078", "round"), tile(hammerhead, "#f06a48", "octagon"), labelled(helmet, "WILD", "blue"), labelled(Fig("shell", colour="#ff90b8"), "FREE", "pink")])
SHELLS = ("#ff7c9c", "#ffb03c", "#38c8a8", "#a070f0", "#ff7048")
for i, colour in enumerate(SHELLS):
    album.figure(f"clam_{i}", Fig(clam, colour=colour), 150, 150)
    album.figure(f"open_{i}", Fig(clam_open, colour=colour), 176, 176)
album.figure("hero", hammerhead, 250, 216)
album.figure("minnow", fish, 60, 34)
album.figure("minnow_blue", Fig(fish, colour="#68e0ff", fins="#3070f0"), 60, 34)
album.word("name", "Marquell", 56, arch=6)
album.word("word_free", "FREE SPINS", 84, arch=8)
album.word("word_pick", "PICK 2 SHELLS", 58)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.panel("box", 560, 340, "#1458b8")
album.button("go", 250, 76, "green")
album.entrance("50_Marquell", "Marquell", hammerhead, company=["turtle", Fig("angelfish", colour="#b04cf0", stripes="#ffe040")])


# --- sounds

def bubbles(seconds=9):
    """A loop: water that breathes, and bubbles now and then."""
    m, g = Mix(seconds, True), np.random.default_rng(5)
    m.add(synth.whoosh(seconds * .6, 140, 620, .5), 0, .16).add(synth.whoosh(seconds * .6, 160, 540, .5), seconds * .5, .16)
    for at in np.cumsum(g.uniform(.25, 1, 15)):
        for i in range(int(g.integers(2, 6))):
            m.add(synth.bubble(float(g.uniform(280, 760))), float(at) + i * .07, float(g.uniform(.1, .3)), float(g.uniform(-.6, .6)), .3)
    return m.done(.8, -27)


band = Band("F", "isle", "keys", 94)
album.sounds("slot", band, without=("music", "count", "count_end", "win_big", "wild"))
album.sounds({"music_bonus": "music_calm", "pick": "pick", "reveal": "reveal", "go": "level_up", "shells": "change", "line": "collect", "max_bet": "bet_up", "more": "fanfare"}, band)
album.sound("bubbles", bubbles, stereo=True)
for i, seed in enumerate((3, 8, 21)):
    album.sound(f"tune_{i + 1}", band.varied(bpm=132 + 6 * i, seed=seed, tune=None).song, 2)
for name, notes, instrument in (("starfish", (5, 7, 9, 10), "bell"), ("seahorse", (3, 5, 3, 7, 8), "flute"), ("fish", (5, 8, 6, 9, 7, 10), "marimba"), ("turtle", (0, 2, 3, 5, 3, 5, 7), "pan"),
                                ("shark", (0, 0, 1, 0, 3, 2, 5, 7, 8, 10), "horns")):
    album.sound("wins_" + name, band.jingle, notes, .12, instrument, 6, 70, name == "shark")
