"""Caldrith WC: a floodlit stadium, five teams' shirts, and a ball in a cup with two handles."""
from families.caldrith_machine import *

look = Look(("#1a9a3a", "#ffffff"), metal="chrome", ornament="studs", letters="block")
album = Album("caldrith_wc", look)
machine = Machine(album, "#0c4424")
SHIRT = path("M-16 -50Q0 -38 16 -50L40 -42L64 -12L46 4L36 -8V54Q0 60 -36 54V-8L-46 4L-64 -12L-40 -42Z")
upright = lambda *bands: [(rect(x, -60, 140, 120), colour) for x, colour in bands]
level = lambda *bands: [(rect(-70, y, 140, 120), colour) for y, colour in bands]
FLAGS = {
    "france": upright((-70, "#1838b8"), (-13, "#ffffff"), (13, "#e82030")),
    "spain": level((-60, "#d01020"), (-20, "#ffc810"), (28, "#d01020")) + [(path("M-24 -8H-6V8Q-15 20 -24 8Z"), "#d01020")],
    "argentina": level((-60, "#68b8f0"), (-14, "#ffffff"), (22, "#68b8f0")) + [(star(0, 4, 15, 9, 12), "#f8b020")],
    "brazil": level((-60, "#10a040")) + [(path("M0 -26L34 8L0 42L-34 8Z"), "#ffe010"), (circle(0, 8, 15), "#1838a8"), (stroke("M-14 4Q2 2 14 12", 3), "#ffffff")],
    "germany": level((-60, "#24242c"), (-12, "#e01820"), (22, "#ffcc10")),
}


def shirt(b, team):
    b.fur(SHIRT, "#ffffff", puff=.3, line=.9)
    for shape, colour in FLAGS[team]:
        b.paint(clipped(shape, SHIRT), colour)
    b.carve(both(stroke("M36 -8L39 -40", 1.4)), .6)
    b.real(stroke("M-17 -49Q0 -26 17 -49", 6) + both(stroke("M62 -12L46 2", 5)), "#ffffff")


def football(b):
    skin = circle(0, 0, 56)
    b.real(skin, "#ffffff", "#dfe4ee", puff=.9)
    patch = polygon([polar(19, 72 * i) for i in range(5)])
    b.paint(clipped(patch + around(0, 0, 5, moved(patch, 0, -49, (1, -.72)) + stroke("M0 -19V-36M-18 -53L-35 -36M18 -53L35 -36", 1.8)), skin), "#20242c")


def cup(b):
    b.metal(both(stroke("M36 -22Q66 -30 62 -4Q58 16 24 22", 8)))
    b.draw(football, 0, -36, .56)
    b.metal("M-42 -28H42Q42 18 9 32V46Q24 48 26 58H-26Q-24 48 -9 46V32Q-42 18 -42 -28Z", puff=.6), b.metal(rect(-46, -32, 92, 9, 4))
    b.real(star(0, -2, 15, 6.5), "#10a040"), b.real(rect(-32, 56, 64, 14, 4), "#14642c")


def cup_from_above():
    """Its spout is the pointer; the ball lies in it."""
    p = Picture(250, 250)
    b = Pen(p, 125, 125)
    b.metal(both(stroke("M66 -30Q116 -44 116 0Q116 44 66 30", 13)))
    b.metal(circle(0, 0, 80) + path("M-34 68L0 122L34 68Z"), bevel=9)
    b.real(circle(0, 0, 64), "#7a4408", "#e0a028", puff=.1), b.jewel(path("M-12 82H12L0 104Z"), "#e82030")
    return p


def stadium(g, floodlit=False):
    g.fill(*(("#040818", "#10204c", "#183060") if floodlit else ("#28306c", "#c86c78", "#ffb070")))
    stands = g.canvas()
    bend = lambda x: -90 * ((x - 720) / 720) ** 2
    for row in range(22):
        y = 235 + row * (7 + row * .2)
        stands.flat(path(f"M0 {y - 90}Q720 {y + 90} 1440 {y - 90}V640H0Z", "#aab4c8" if row % 8 == 0 else "#1c2444"))
        fans = () if row % 8 == 0 else np.arange(0, 1440, 7 + row * .25) + g.chance.uniform(0, 6)
        colours = ("#e84048", "#f8f8f8", "#ffd030", "#4890f0", "#30b858", "#e8a880", "#40486c")
        stands.flat("".join(circle(round(x, 1), round(y + bend(x) + g.chance.uniform(2, 6), 1), 2.4 + row * .1, g.chance.choice(colours)) for x in fans))
    stands.flat(path("M0 400Q720 580 1440 400V640H0Z", "#e8f0f8"))
    lawn = path("M0 418Q720 598 1440 418V640H0Z")
    stands.flat(lawn.replace("{fill}", "#1c9038") + clipped("".join(path(f"M{720 + i * 80} 380h40L{720 + i * 150 + 75} 640h-75Z", "#28a848") for i in range(-10, 10)), lawn))
    for x in (110, 1330):
        stands.flat(rect(x - 4, 120, 8, 70, 0, "#485068") + rect(x - 50, 76, 100, 52, 6, "#303850"))
        stands.flat("".join(circle(x - 36 + i % 4 * 24, 90 + i // 4 * 24, 9, "#ffffff" if floodlit else "#c8c8b8") for i in range(8)))
    g.layer(stands).shade(bottom=.15 if floodlit else .4, sides=0 if floodlit else .3)
    for x in (110, 1330) if floodlit else ():
        g.glow(x, 100, 260, "#e8f4ff", 1).rays(x, 100, 620, "#e8f4ff", .35)


def pitch(p, shape, x, y):
    p.form(shape.replace("{fill}", "#1c9838"), "matt", lift=0, texture="cloth")
    p.decal(clipped("".join(rect(x + i * 100, 0, 50, 570, 0, "#30b04c") for i in range(-4, 4)), shape))
    box = mirrored(edge(x + 250, y - 96, 130, 192, 0, 4, "#fff") + edge(x + 316, y - 46, 60, 92, 0, 4, "#fff") + line(f"M{x + 250} {y - 42}Q{x + 216} {y} {x + 250} {y + 42}", 4), x)
    p.decal(clipped(group(box + hoop(x, y, 134, 4, "#fff") + line(f"M{x} 0V570", 4), opacity=.85), shape))


def card():
    """A room: a small pitch on its end."""
    p = frames.plate(look, 330, 450, "#0c4424")
    p.flat("".join(rect(24, 96 + i * 48, 282, 48, 0, ("#1c9838", "#28a848")[i % 2]) for i in range(6)))
    return p.flat(group(edge(30, 100, 270, 280, 0, 3, "#fff") + hoop(165, 246, 44, 3, "#fff") + line("M30 246H300", 3), opacity=.5))


def ribbon(colour):
    return Picture(30, 30).flat(line("M5 26Q4 14 15 15T25 4", 5, colour)).render(outline=0, shadow=0)


def whistle():
    blow = lambda seconds: synth.fade(synth.glide(2900, 2850, seconds) * (1 + .7 * np.sin(synth.time(seconds) * 240)), .01, .05)
    return effect(1.4, (blow(.18), 0, .3), (blow(.9), .28, .3), level=-20)


def kick():
    return effect(.6, (synth.drum(95, .2, 1), 0, .9), (synth.whoosh(.5, 2400, 500, .15), .03, .4))


teams = [Fig(shirt, team=team) for team in FLAGS]
album.ground("bg_special", stadium, "noon", floodlit=True)
album.ground("bg_main", stadium, "noon")
album.figure("hero", cup, 280)
album.figure("ball", football, 150)
album.add("head_seat", cup_from_above)
album.add("spot", light, 190, 450, path("M88 0H102L180 450H10Z"), (0, "#ffffff", .9), (.6, "#d8ecff", .35), (1, "#d8ecff", 0), by=4)
for i, colour in enumerate(("#ffd030", "#ffffff", "#ff4050", "#40a0ff", "#50e070")):
    album.add(f"ribbon_{i}", ribbon, colour)
machine.ring(pitch, "#142850", ("#a0e0ff", "#a0ffb0"), "#c8f0ff")
machine.figures(teams + [cup], list(FLAGS) + ["champion"], ("小法國_亮", "小西班牙_亮", "小阿根廷_亮", "小巴西_亮", "小德國_亮", "金杯01_亮"))
machine.panel("Caldrith WC", digits=((.2, "#ffffff"), (.5, "#fff2a0"), (.8, "#ffc030")))
album.add("card", card)
machine.sprite("按鈕_一般", frames.button, look, 290, 72, "blue", None, 18)
machine.sprite("按鈕_按下", frames.button, look, 290, 72, "gold", None, 18)
album.word("word_full", "FULL", 90, "red")
album.add("word_champion", word, "CHAMPION", 96, "green", arch=12)
album.entrance("57_CaldrithWC", "Caldrith WC", cup, company=[teams[3], teams[2], teams[4], teams[0]])
band = Band("F", "major", "horns", 132)
machine.sounds(band, [team.title() for team in FLAGS])
album.sounds({"GoldCup_Music": "music_free", "GoldCupWin": "fanfare", "SoccerFly": "fly"}, band)
album.sound("Champion", band.call, "the champion")
album.sound("WhistleLong", whistle)
album.sound("SoccerFire", kick)
