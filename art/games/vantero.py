"""Vantero: snow monkeys race up the pines of a crag, in a storm, under the eagle."""
from band import tone
from families.climb import *

look = Look(("#4a5a6a", "#f8e840"), metal="iron", letters="block")
album = Album("vantero", look)
band = Band("E", "minor", "horns", 148)
SLATE, AMBER, NEEDLES = ("#34465e", "#141c2c"), ("#f04818", "#8c0c08"), "#2c8460"


def crags(g):
    g.sky(960, .75, sun=(1120, 170)).range("peaks", 930, 430, "#8494b4", .55, snow=.3).mist(900).range("peaks", 1060, 330, "#566884", .3).mist(1040, 50, .5)
    g.range("firs", 1170, 110, "#20504c", .15)
    return lambda g: g.pair("pine", 110, 1010, 330, .1).pair("rock", 90, 1230, 290)


def crag():
    p, chance = Picture(1136, 230), np.random.default_rng(3)
    b = Pen(p, 568, 0)
    for y, colour, reach in ((62, "#5c6880", 470), (110, "#6c7890", 490), (176, "#545e74", 500)):
        for x in chance.permutation(np.linspace(-reach, reach, 9)):
            b.draw("rock", x, y + chance.uniform(-8, 8), chance.uniform(1.15, 1.35), colour=colour)
    return p


def pine_trunk(b):
    b.fur(rect(-19, -6000, 38, 12000), "#84502c", puff=.9, line=.5)
    for y in range(-32, 416, 32):
        x = (-9, 6, -3, 9)[y // 32 % 4]
        b.mark(taper([(x, y), (x + 2, y + 22), (x, y + 46)], [0, 3.6, 0]), "#4c2814")


def needles(b, x, y, size, colour=NEEDLES):
    b.fur("".join(moved(leaf(size, size * .2), x, y, 1, turn) for turn in range(-96, 97, 16)), colour, line=.35, puff=.3)


def bough(b):
    b.fur(taper([(0, 0), (26, -4), (50, -16)], [10, 7, 4]), "#6c4020", puff=.8)
    needles(b, 30, -6, 22, darker(NEEDLES, .2)), needles(b, 50, -16, 27)


def pine_crown(b):
    for y, count, size in ((40, 3, 46), (8, 2, 46), (-24, 1, 48)):
        for i in range(count):
            needles(b, (i - (count - 1) / 2) * 42, y, size, lighter(NEEDLES, (40 - y) / 400))


def stones(b):
    b.draw("rock", -26, 0, .5, colour="#7c88a0"), b.draw("rock", 26, 4, .44, colour="#68748c")


def bolt():
    points = [(130, 6), (96, 110), (140, 150), (84, 270), (124, 300), (70, 440)]
    zigzag = lambda wide, colour: "".join(line("M" + "L".join(f"{x} {y}" for x, y in way), wide * share, colour)
                                          for way, share in ((points, 1), ([points[2], (186, 210), (168, 250), (204, 320)], .5)))
    p = Picture(240, 460, 1, 1).flat(zigzag(15, "#f8e840") + zigzag(7, "#ffffff"))
    return p.render(outline=0, shadow=0)


def rain():
    chance = np.random.default_rng(6)
    drops = "".join(taper([(x, y), (x, y + 40), (x, y + 56)], [0, 1.5, 0], "#c8dcf8") for x, y in zip(chance.uniform(4, 396, 34), chance.uniform(0, 344, 34)))
    return Picture(400, 400, 1, 1).flat(f'<g opacity=".45">{drops}</g>').render(outline=0, shadow=0)


def seat(colour, metal, size=96):
    p = Picture(size, size)
    b = Pen(p, size / 2, size / 2 - 1)
    b.metal(circle(0, 0, size / 2 - 3), metal), b.gloss(circle(0, 0, size / 2 - 8), colour, puff=.2)
    return p


def eraser(b):
    b = b.sub(turn=-35)
    b.gloss(rect(-40, -19, 80, 38, 8), "#ff8ca0", bevel=4), b.gloss(rect(-8, -21, 50, 42, 4), "#2c78e0", bevel=3)


def speed(is_on):
    """Below its bolt is room for a label."""
    p = seat("#1858c8" if is_on else "#202838", "gold" if is_on else "iron", 88)
    Pen(p, 44, 33).gloss(polygon([(8, -25), (-15, 4), (-2, 4), (-7, 23), (15, -6), (3, -6)]), "#f8e840" if is_on else "#a8b4c8", bevel=2)
    return p


def thunder():
    return effect(2.4, (synth.whoosh(.5, 300, 3000), 0, .4), (synth.crack(.3, 700), .5, 1), (synth.rumble(1.8, 320), .52, 1), room=1.6)


shared(album, "#e8ecf4", "#ffb8a4", "#7c4c24", "#c8d4f0")
album.add("bg_main", landscape, look, crags, "storm", size=(1440, 1220), tint=.08, density=1, quality=80)
album.add("crag", crag, density=1), album.add("trunk", rounded, pine_trunk, 128, 60), album.add("bunting", bunting)
album.add("bolt", bolt, density=1), album.add("rain", rain, density=1)
album.figure("bough", bough, 84, 54), album.figure("crown", pine_crown, 170, 130), album.figure("stones", stones, 104, 50)
album.figure("cloud", Fig("cloud", colour="#9ca8c4"), 200, 90), album.figure("eraser", eraser, 74)
for name, size, colours, rim in (("pair", (148, 76), SLATE, None), ("pair_won", (148, 76), AMBER, "gold"), ("side", (188, 88), ("#283c8c", "#101840"), None),
                                 ("tie", (188, 88), ("#1c6448", "#082418"), None), ("side_won", (188, 88), AMBER, "gold"), ("history_row", (200, 64), SLATE, None),
                                 ("result", (470, 108), AMBER, "gold"), ("ledge", (1136, 120), ("#28344a", "#0c101c"), None)):
    album.add(name, slab, look, *size, colours, rim)
album.add("well", lambda: Picture(120, 26).flat(rect(0, 0, 120, 26, 9, "#060a14")).render(outline=0, shadow=0))
album.add("heading", frames.heading, look, None, 230, 54)
album.add("seat", seat, "#141c2c", "iron"), album.add("seat_chosen", seat, "#fff060", "gold"), album.add("socket", seat, "#141c2c", "iron", 136)
album.add("speed_off", speed, False), album.add("speed_on", speed, True)
album.word("word_ready", "READY", 120), album.word("word_result", "RESULT", 76)
for number in range(1, 7):
    album.word(f"number_{number}", str(number), 54, fills=(lighter(VESTS[number - 1], .6), VESTS[number - 1]))
for odds in (3, 4, 5):
    album.word(f"times_{odds}", f"x{odds}", 54)
album.entrance("58_VanteroPLUS", "Vantero Plus", Fig(diving_eagle, colour="#7c4c24"), company=["pine", "cloud"])

shared_sounds(album, band)
album.sound("BGM_0", band.varied(bpm=108, lead="flute", beat="folk").song, 16, stereo=True)
for number, changes in enumerate((dict(), dict(scale="dusk", seed=2), dict(scale="major", seed=3)), 1):
    album.sound(f"BGM_{number}", band.varied(**changes).song, 8, 1.6)
album.sound("BGM_4", band.varied(scale="major", lead="bell", bpm=132, seed=4).song, 4)
album.sounds({"Start": "round_start", "Change": "fly", "Zanqui_in": "trigger", "Jackpot": "multiply", "Add": "level_up", "GoFx": "laser"}, band)
album.sound("Monkey_Drop", falling), album.sound("Zanqui_WhirlAndShoot", thunder)
for i in range(15):
    album.sound(f"BetSound_{i + 1:02d}", tone, band, i - 5, .4)
