"""What both roulettes take as it is: the spots, the ball's paths, chips, the racetrack, the numbers, the noises of the wheel."""
from band import effect
from families.roulette_table.layout import *

look = Look(("#0c5a38", "#d8b060"), metal="gold", letters="serif")
album = Album("roulette_table", look)
CHIPS = {10: "#2060d8", 50: "#18b0c8", 100: "#34343c", 500: "#8838c8", 1000: "#e8b818", 5000: "#f060a8", 10000: "#f07818"}


def spots_scene():
    all_ = spots()
    placed = lambda name, spot, rest: f'    <object name="{name}" at="{spot[0]:g} {spot[1]:g}" size="{spot[2]:g} {spot[3]:g}"{rest}</object>\n'
    block = ' active="false"><Image picture="block"/>'
    return ('<!-- Made by art/families/roulette_table/. The lines between the cells come last, so that they get the finger. -->\n<object name="Cloth">\n  <object name="Blocks">\n' +
            "".join(placed(f"Number {n}", all_[n], block) for n in range(37)) + "".join(placed(f"Area {i}", all_[145 + i], block) for i in range(12)) +
            '  </object>\n  <object name="Spots">\n' + "".join(placed(f"Button_{i}", all_[i], "><Button/>") for i in [*range(145, 157), *range(145)]) + "  </object>\n</object>\n")


def path_file(points):
    """points: degrees counter-clockwise from the top, radius, jump, sound."""
    rows = []
    for degrees, radius, jump, sound in points:
        x, y = polar(radius, -degrees, 466, 466)
        rows.append(f'<node x="{round(x)}" y="{round(y)}"' + (f' jump="{jump:.1f}"' if jump > .05 else "") + (f' sound="{sound}"' if sound else "") + "/>\n")
    return f"<path>\n{''.join(rows)}</path>\n"


def circling():
    return path_file((6 * i, 430, 0, 0) for i in range(60))


def falling(seed):
    """A point each 0.04 s: the ball slows on the rim, leaves it, hops over the frets in ever smaller leaps, and ends in the pocket at the top."""
    g = np.random.default_rng(seed)
    steps = [(speed, 430, 0, 0) for speed in np.linspace(12, 6.5, g.integers(34, 46))]
    slope = g.integers(11, 16)
    steps += [(6.5 - 1.2 * i / slope, 430 - 62 * ((i + 1) / slope) ** 2, 0, 0) for i in range(slope)]
    radius, speed, leaps = 368, g.uniform(3.6, 5.4), g.integers(4, 7)
    for leap in range(leaps):
        left = 1 - leap / leaps
        count, lands = round(3 + 6 * left + g.uniform(0, 1.5)), 235 if leap == leaps - 1 else g.uniform(226, 246 + 44 * left * (leap % 2 == 0))
        for i in range(count):
            t = (i + 1) / count
            arc = 4 * t * (1 - t)
            steps.append((speed, radius + (lands - radius) * t + 20 * left * arc, 64 * left * arc, (1 if leap == 0 else 2 if left > .45 else 3) * (i == 0)))
        radius, speed = lands, abs(speed) * g.uniform(.55, .85) * (-1 if leap and g.random() < .35 else 1)
    steps[-1] = (*steps[-1][:3], 3)
    turned = np.cumsum([step[0] for step in steps])
    return path_file((degrees - turned[-1], *step[1:]) for degrees, step in zip(turned, steps))


def chip(value):
    colour, p = CHIPS[value], Picture(46, 46, 2)
    p.flat(ellipse(23, 26, 20, 17.5, darker(colour, .45)) + ellipse(23, 26, 19, 16.5, "none", stroke="#d8d4cc", stroke_width=2, stroke_dasharray="6 8"))
    p.flat(filled(ellipse(23, 21, 20, 17.5), lighter(colour, .25), colour) + ellipse(23, 21, 18, 15.5, "none", stroke="#fff", stroke_width=3.6, stroke_dasharray="6 7.17") +
           ellipse(23, 21, 14.5, 12, "#fffcf0"))
    return lettering(p, f"{value // 1000}K" if value >= 1000 else str(value), 23, 21, 17, darker(colour, .6), None, room=26).render(outline=.8, shadow=.3)


def disc(colour, size, number=None):
    c, p = size / 2, Picture(size, size)
    p.form(filled(circle(c, c, c * .88), lighter(colour, .2), darker(colour, .2)), "soft", puff=.25)
    look.trim(p, hoop(c, c, c * .86, size * .045), puff=.9, line=.4)
    return p if number is None else lettering(p, str(number), c, c, size * .52, CREAM, None, "serif")


def racetrack():
    """Sixteen numbers along the top and fifteen along the foot, three round each end; zero lies at the left."""
    p, x0, x1, y, inner, outer = Picture(920, 220), 110, 810, 110, 52, 98
    p.form(rect(x0 - outer - 5, y - outer - 5, x1 - x0 + 2 * outer + 10, 2 * outer + 10, outer + 5, "#2c1810"), "soft", bevel=4)
    ring, cells = ORDER[-1:] + ORDER[:-1], []
    for x, start in ((x0, 180), (x1, 0)):
        cells.append([(wedge(inner, outer, start + 60 * i, start + 60 * i + 60, "{fill}", x, y), polar(75, start + 60 * i + 30, x, y)) for i in range(3)])
    row = lambda count, top: [(rect(x0 + 700 * i / count, top, 700 / count, 46), (x0 + 700 * (i + .5) / count, top + 23)) for i in range(count)]
    cells = cells[0] + row(15, y - outer) + cells[1] + row(16, y + inner)[::-1]
    for number, (shape, (cx, cy)) in zip(ring, cells):
        lettering(p.flat(group(shape.replace("{fill}", colour_of(number)), stroke=look.second, stroke_width=1.6)), str(number), cx, cy, 26, CREAM, None, "serif")
    for shape, colour in (("M110 58A52 52 0 0 0 110 162H460L390 58Z", "#14603c"), ("M390 58L460 162H679L530 58Z", "#1c4c7c"), ("M530 58L679 162H810A52 52 0 0 0 810 58Z", "#64305c")):
        p.flat(path(shape, colour, stroke=look.second, stroke_width=2))
    for words, chips, x in (("Voisins du Zero", 9, 245), ("Orphelins", 5, 506), ("Tiers", 6, 735)):
        lettering(p, words, x, 98, 30, CREAM, None, "serif"), lettering(p, str(chips), x - 12, 136, 24, "#f0d890", None, "serif")
        p.flat(circle(x + 12, 135, 8.5, "none", stroke="#f0d890", stroke_width=4, stroke_dasharray="4.4 2.27") + circle(x + 12, 135, 4.6, "#f0d890"))
    return p


def printed(words):
    return lettering(Picture(130, 36), words, 65, 18, 28, "#ffffff", None, "serif").render(outline=0, shadow=0)


def ball(b):
    b.real(circle(0, 0, 40), "#ffffff", "#f4f0e4", puff=1)


def marker(b):
    b.metal(ellipse(0, 40, 34, 15)), b.jewel("M-17 38Q-8 6 -12 -16H12Q8 6 17 38Q0 46 -17 38Z", "#70d8ff"), b.metal(ellipse(0, -18, 20, 7)), b.jewel(circle(0, -38, 19), "#70d8ff")


def rolling(seconds, loop):
    t = synth.time(seconds)
    hum = synth.band(np.random.default_rng(3).normal(size=len(t)), 500, 2600) * (.6 + .25 * np.sin(math.tau * t / 1.2) + .15 * np.sin(math.tau * t * 15))
    mix = Mix(seconds, loop)
    mix.add(hum * (1 if loop else np.minimum(1, t * 6)), 0, .4)
    return mix.done(.3, -25)


def knock(pitch, level):
    return effect(.2, (synth.block(pitch, .07), 0, .7), (synth.crack(.03, 2600), 0, .4), (synth.block(pitch * 1.3, .04), .05, .25), level=level, room=.3)


def swish(start, end):
    return effect(.7, (synth.whoosh(.6, start, end), 0, .5), level=-24)


album.file("cloth.xml", spots_scene)
album.file("Xml/ballpath000.xml", circling)
for i in range(1, 30):
    album.file(f"Xml/ballpath0{i:02}.xml", falling, i)
for value in CHIPS:
    album.add(f"bet_chip_{value}", chip, value, density=2)
for name, colour in (("red", RED), ("black", BLACK), ("green", GREEN)):
    album.add("disc_" + name, disc, colour, 52)
band = Band("F", "major", "reed", 96)
for number in range(37):
    album.add(f"resultView_{number}", disc, colour_of(number), 200, number, quality=78)
    album.sound(f"says_{number}", band.short_call, 3 + number // 6, 3 + number % 6)
album.add("block", lambda: Picture(32, 32).flat(rect(1, 1, 30, 30, 3, "#ffe020", opacity=.5) + edge(2, 2, 28, 28, 3, 3.6, "#fff680")).render(outline=0, shadow=0), border=(8,) * 4)
album.add("pocket_light", lambda: Picture(60, 136).flat(path("M4 3H56L46 133H14Z", "none", stroke="#fff060", stroke_width=6) + aura(30, 100, 24, "#fff8a0", 1)).render(outline=0, shadow=0))
album.add("racetrack", racetrack), album.add("word_odd", printed, "ODD"), album.add("word_even", printed, "EVEN"), album.add("dial", disc, "#10202c", 100)
album.figure("ball", ball, 38, density=2), album.figure("marker", marker, 44, 64, density=2, pivot=(.5, .2))
for name in ("track", "history"):
    album.button(f"topBar_{name}_no", 132, 56, "blue"), album.button(f"topBar_{name}_do", 132, 56, "gold")
album.sound("ball_start", rolling, .6, False), album.sound("ball_around", rolling, 2.4, True)
for i, (pitch, level) in enumerate(((1500, -17), (2200, -20), (2800, -24)), 1):
    album.sound(f"ball_hit_{i}", knock, pitch, level)
album.sound("wheel_in", swish, 400, 2600), album.sound("wheel_out", swish, 2600, 400)
