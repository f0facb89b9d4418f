"""Voskarn: a windy hill in the morning, where every symbol is a kite."""
from studio import *

look = Look(("#8fd0f0", "#e8482a"), metal="paper", ornament="zigzag", letters="brush", accent="gold")
album = Album("voskarn", look)
CANE, RED, INK = "#c89848", "#e8482a", "#1c3478"
MODES = (("ivory", "#7c94b0"), ("ruby", "#f0a020"), ("ebony", "#b070e0"), ("ice", "#1848c0"), ("gold", "#d81c28"), ("jade", "#f0c020"))
SAILS = {"diamond": [(0, -66), (70, -12), (0, 62), (-70, -12)], "hexagon": [(0, -66), (58, -40), (58, 34), (0, 60), (-58, 34), (-58, -40)],
         "delta": [(0, -68), (72, 44), (0, 56), (-72, 44)], "fan": [(-34, -60), (34, -60), (72, -22), (30, 56), (-30, 56), (-72, -22)],
         "star": [polar(70 if i % 2 == 0 else 53, i * 22.5) for i in range(16)]}


def sail(b, shape, colour, second="#fff6e0"):
    """Paper in two colours on spars of cane."""
    corners = SAILS[shape]
    b.real("".join(stroke(f"M0 0L{x * 1.06} {y * 1.06}", 4.4) for x, y in corners[::2 if shape == "star" else 1]), CANE, puff=.9)
    b.real(polygon(corners), colour, material="matt", puff=.22, texture="paper", line=1)
    b.paint("".join(polygon([(0, 0), corners[i], corners[(i + 1) % len(corners)]]) for i in range(0, len(corners), 2)), mix(colour, second, .45))
    b.bump("".join(stroke(f"M0 0L{x} {y}", 2) for x, y in corners), 1.2, 1)


def streamers(b, colour, y=44):
    b.real(both(taper([(14, y), (40, y + 8), (52, y + 22), (70, y + 20)], [9, 10, 8, 3])), colour, material="soft")


def kite(b, what="turtle", shape="hexagon", colour=RED, size=.74, tail=RED):
    streamers(b, tail)
    sail(b, shape, colour)
    b.draw(what, 0, 4 if shape == "delta" else -4, size)


def bird(b, tails=70):
    """The swallow kite: painted wings, a round face and two long tails."""
    for side, colour in ((1, RED), (-1, "#ffb818")):
        b.sub(flip=side < 0).real(taper([(10, 30), (26, 30 + tails * .35), (14, 30 + tails * .7), (40, 30 + tails)], [17, 16, 13, 3]), colour, material="soft")
    wing = path("M10 -22Q44 -52 84 -36Q86 -10 70 2Q62 -2 56 10Q46 4 40 17Q28 12 12 24Z")
    b.fur(both(wing), "#3c74e0", INK, material="matt", puff=.3, texture="paper", line=1)
    b.paint(both(clipped(stroke("M8 -22Q44 -50 86 -35", 13), wing)), "#fff6e0")
    b.paint(both(circle(52, -14, 12)), "#fff6e0"), b.paint(both(around(52, -14, 6, leaf(11, 7))), RED), b.paint(both(circle(52, -14, 3.4) + circle(29, 0, 4) + circle(72, -20, 3.4)), "#ffc828")
    b.fur(even((0, -20), (22, -8), (24, 20), (12, 42), (0, 48)), "#fffaf0", "#f4d8b0", puff=.6)
    b.paint("".join(stroke(f"M-15 {y}Q0 {y + 11} 15 {y}", 4.4) for y in (12, 23)), RED)
    b.fur("".join(moved(leaf(26, 11), 0, -46, 1, t) for t in (-34, 34, 0)), RED)
    b.fur(ellipse(0, -26, 29, 27), "#3c74e0", INK, puff=.7)
    b.paint(both(ellipse(12, -22, 15, 17)), "#fffaf0"), b.tint(both(ellipse(20, -13, 6, 4)), "#ff7a70", 2)
    b.eye(12, -27, 8.4, "#7a3c10", pupil=.66)
    b.real("M-8 -17Q0 -23 8 -17L0 -4Z", "#ffb018")


def pinwheel(b):
    for i, colour in enumerate((RED, "#28a858", "#2c78e8", "#ff8cb0") * 2):
        b.sub(turn=i * 45).real("M0 0L-6 -68L34 -40Z", colour, material="matt", puff=.25, line=1)
    b.draw("cash", 0, 0, .66)


def dragon_kite(b, mode=5):
    sail(b, "star", MODES[mode][1])
    b.draw(Fig("dragon", cast=MODES[mode][0]), 0, -2, .9)


def scale(b):
    b.real(stroke("M0 -84V84", 4), CANE)
    b.fur(both(moved(leaf(34, 16), 0, -62)) + moved(leaf(34, 16), 0, 62, 1, 180), "#ffc828")
    sail(b, "star", RED)
    b.metal(circle(0, 0, 24))


def card(colour):
    p = Picture(204, 400)
    b = Pen(p)
    b.real(rect(12, 14, 180, 372, 6), "#fffaf0", "#f4dcb0", material="matt", puff=.08, texture="paper")
    b.paint(rect(12, 14, 180, 190) + rect(12, 362, 180, 24), colour)
    b.paint(clipped(beams(102, 120, 200, 14, "#ffffff", .25), rect(12, 14, 180, 190)), "#ffffff")
    b.real(rect(3, 6, 198, 14, 7) + rect(3, 380, 198, 14, 7), CANE, puff=.9)
    return p


def cloth(width):
    p = Picture(width, 330)
    b = Pen(p)
    b.real(rect(2, 10, width - 4, 310), "#f0583a", "#b81818", material="matt", puff=.05, texture="cloth")
    b.paint(rect(2, 20, width - 4, 9) + rect(2, 301, width - 4, 9), "#ffd860")
    b.paint("".join(polygon([(x, 29), (x + 26, 29), (x + 13, 44)]) + polygon([(x, 301), (x + 26, 301), (x + 13, 286)]) for x in range(4, width - 20, 26)), "#fff6e0")
    return p


def rod():
    p = Picture(44, 400)
    Pen(p).real(rect(10, 20, 24, 360, 8), CANE, puff=.9), Pen(p).metal(circle(22, 22, 18) + circle(22, 378, 18))
    return p


def hill(g):
    for x, y, h, colour, shape in ((90, 150, 44, RED, "diamond"), (330, 250, 26, "#ffb818", "delta"), (1370, 260, 40, "#a050e0", "diamond"), (1130, 130, 24, RED, "hexagon")):
        g.put(Fig(lambda b, c=colour, s=shape: (streamers(b, c), sail(b, s, c)), turn=18), x, y, h, .2)
    return g.put("tree", 60, 560, 190, .1).put("tree", 1390, 570, 170, .1).grass(640, "#68c040", 110)


album.ground("bg_main", "hills", "morning", hill)
album.ground("bg_free", "hills", "sunset", hill)
album.reels(5, 3, cell=(150, 140), back="#bfe4f8", light=None)
album.add("dusk_reel_back", frames.reel_back, look, 750, 420, 5, "#ffd8a8", density=1)
album.symbols(["9", "10", "J", "Q", "K", "A", bare(Fig(kite, what="money_bag", shape="diamond", colour="#ffc020", size=.66)),
               bare(Fig(kite, what="turtle", colour="#8848d8", tail="#ffc020", size=.8)), bare(Fig(kite, what="carp", shape="fan", colour="#1868d8", tail="#28b8c8")),
               bare(Fig(kite, what="festival_lion", shape="delta", colour="#18a060", size=.72)), bare(Fig(bird, tails=44), "gold"), None, labelled(pinwheel, "SCATTER", "purple")])
album.symbols({f"wild_{mode}": labelled(Fig(dragon_kite, mode=mode), "WILD", "red") for mode in range(6)})
for mode, (_, colour) in enumerate(MODES[:5]):
    album.figure(f"head_{mode}", Fig(dragon_kite, mode=mode), 176)
    album.add(f"card_{mode}", card, ("#b8d8ec", RED, "#383050", "#58b8f0", "#ffc020")[mode])
album.figure("bird", Fig(bird, tails=20), 190, 140)
album.figure("hero", Fig(bird, tails=110), 280, 340)
album.figure("tail", lambda b: b.real(taper([(0, 0), (10, 40), (-8, 80), (6, 120)], [14, 15, 12, 3]), "#ffffff", material="soft"), 40, 130)
album.figure("pinwheel", pinwheel, 130)
album.figure("scale", scale, 220, 280, density=1)
album.figure("cloud", Fig("cloud", colour="#ffffff"), 220, 120, density=1)
album.add("cloth", cloth, 760, density=1)
album.add("rod", rod)
album.word("name", "Voskarn", 44, RED, arch=4)
album.word("word_choose", "CHOOSE YOUR KITE", 54, RED)
for name in ("you", "big", "mega"):
    album.word("word_" + name, name.upper() + " WIN", 104, {"you": "green", "big": "blue", "mega": "purple"}[name], arch=8)
album.digits(size=120)
album.plate("plate", INK)
album.panel("sheet", 1120, 556, INK)
album.entrance("51_VKarn", "Voskarn", Fig(bird, tails=60), company=[pinwheel, dragon_kite])
band = Band("G", "major", "flute", 100)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["music_calm", "pick", "reveal", "fly", "level_up", "multiply", "blast", "collect"], band)
