"""Hollisk: a turf course on a spring day, with white rails, pennants, and six ponies whose jockeys wear the colours of their numbers."""
from band import MUSIC, effect, tone
from games.hollisk_ponies import *
from synth import Mix, block, crack, drum, whoosh

GREEN, PURPLE = "#78c048", "#7a2a8a"
look = Look((GREEN, PURPLE), metal="china", ornament="studs", letters="serif", accent="gold")
album = Album("hollisk", look)
chance = np.random.default_rng(7)


# --- the course; its places are those of the track, y upwards

def blades(w, h, count=420):
    """Tufts of grass, which go on at the other side."""
    tufts = ""
    for x, y, dark in zip(chance.uniform(0, w, count), chance.uniform(4, h - 4, count), chance.random(count) < .5):
        tuft = path(f"M{x:.0f} {y:.0f}q2 -9 5 -11q-2 5 -1 11Z", "#3c8c28" if dark else "#a8e070")
        tufts += tuft + (moved(tuft, w if x < w / 2 else -w))
    return f'<g opacity=".5">{tufts}</g>'


def turf(w=480, h=440):
    stripes = filled(rect(0, 0, w / 2, h), "#74c444", "#68b83c") + filled(rect(w / 2, 0, w / 2, h), "#8cd658", "#7ecb4e")
    return Picture(w, h, 1, 1).flat(stripes + blades(w, h)).render(outline=0, shadow=0)


def rail(w=240, h=46):
    p = Picture(w, h, 1.25)
    b = Pen(p)
    b.real(rect(30, 14, 8, 28, 2) + rect(150, 14, 8, 28, 2), "#ffffff"), b.real(rect(-20, 8, w + 40, 11, 5), "#ffffff", puff=.8, line=.4)
    return p


def curve(points, count):
    """As many points, evenly spaced on a smooth line through those."""
    points = np.float64(points)
    ends = np.vstack([2 * points[0] - points[1], points, 2 * points[-1] - points[-2]])
    t = np.linspace(0, 1, 24, endpoint=False)[:, None]
    fine = np.vstack([.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3)
                      for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:])] + [points[-1:]])
    way = np.concatenate([[0], np.cumsum(np.hypot(*np.diff(fine, axis=0).T))])
    return [(float(x), float(y)) for x, y in zip(*(np.interp(np.linspace(0, way[-1], count), way, axis) for axis in fine.T))]


LEFT, TOP, WIDE, HIGH = 7680, 260, 1480, 2080
OUTER = [(7680, 210), (8200, 205), (8640, 60), (8940, -240), (9070, -620), (9060, -1000), (8930, -1380), (8700, -1640), (8400, -1755), (7680, -1760)]
INNER = [(7680, -230), (8170, -235), (8430, -370), (8560, -600), (8590, -830), (8500, -1030), (8300, -1190), (8060, -1290), (7680, -1320)]


def turn():
    here = lambda points: [(round(x - LEFT, 1), round(TOP - y, 1)) for x, y in points]
    outer, inner = here(curve(OUTER, 161)), here(curve(INNER, 161))
    drawn = lambda points: "M" + "L".join(f"{x} {y}" for x, y in points)
    svg = path(drawn(outer + inner[::-1]) + "Z", "#70c040")
    for i in range(8, 160, 16):
        svg += path(drawn(outer[i:i + 9] + inner[i:i + 9][::-1]) + "Z", "#86d254")
    for points in (outer, inner):
        way = drawn(points)
        svg += blurred(line(way, 14, "#2c6c1c"), 5) + moved(line(way, 18, "#c8ccd8").replace("/>", ' stroke-dasharray="8 112"/>'), 0, 12)
        svg += line(way, 12, "#b4b8cc") + line(way, 8, "#ffffff")
    return Picture(WIDE, HIGH, .72, 1).flat(svg).render(outline=0, shadow=0)


def crowd(w=960, h=150):
    """The front rows of the stand."""
    p = Picture(w, h, 1, 1)
    p.form(filled(rect(0, 0, w, h), "#6a4a8c", "#4c3468"), "matt", lift=0)
    b, coats = Pen(p), ("#ff6c88", "#ffd040", "#58b8ff", "#ffffff", "#ff9a40", "#b478f0", "#68d890")
    for row in range(4):
        for i in range(24):
            x, y = i * 40 + row % 2 * 20, 18 + row * 34
            for at in (x, x + w) if x < 20 else (x,):
                coat = coats[(i * 3 + row * 5) % len(coats)]
                b.fur(ellipse(at, y + 20, 17, 15), coat, line=.3), b.fur(circle(at, y, 12), ("#ffd8b0", "#e8a878", "#b87848")[(i + row) % 3], line=.3)
                if (i + row) % 3 == 0:
                    b.fur(ellipse(at, y - 8, 16, 4) + ellipse(at, y - 12, 9, 7), coats[(i + 2) % len(coats)], line=.3)
    return p.render(outline=0, shadow=0)


def pennants(w=480, h=64):
    p = Picture(w, h)
    b = Pen(p)
    b.real(stroke(f"M0 6Q{w / 4} 20 {w / 2} 6Q{w * .75} 20 {w} 6", 3), "#ffffff", line=.3)
    for i in range(12):
        x = 20 + i * 40
        y = 6 + 7 * math.sin(math.pi * (x % 240) / 240)
        b.fur(f"M{x - 14} {y}H{x + 14}L{x} {y + 40}Z", (PURPLE, "#ffffff", "#ffc828")[i % 3], puff=.2, line=.4)
    return p


def pond(b):
    b.gloss(blob([(-150, 0), (-90, -52), (10, -60), (110, -44), (160, 4), (90, 50), (-20, 58), (-110, 44)]), "#58b8f0", "#2a7cd0", puff=.15)
    b.shine(ellipse(-40, -24, 60, 8) + ellipse(50, 10, 40, 6), .35)
    b.draw("lily_pad", 90, 22, .3), b.draw("lily_pad", -96, 14, .34), b.draw("lotus", 62, 30, .3)


def bed(b):
    b.fur(ellipse(0, 12, 74, 26), "#3c8c34", puff=.5)
    for i, colour in enumerate(("#ff6c9c", "#ffd83c", "#ffffff", "#c070f0", "#ff6c9c", "#ffd83c", "#ffffff")):
        b.fur(around(-56 + i * 19, 2 + (i * 11) % 17, 5, moved(circle(0, 0, 5), 0, -6)), colour, line=.3), b.real(circle(-56 + i * 19, 2 + (i * 11) % 17, 3.4), "#ffa820", line=0)


def gate(is_open):
    """One box of the starting gate, seen from the side."""
    p = Picture(150, 200)
    b = Pen(p, 75, 100)
    b.real(rect(30, -84, 12, 172, 3), "#ffffff"), b.gloss(rect(-66, -92, 132, 26, 8), PURPLE, puff=.4), b.metal(rect(-66, -69, 132, 5, 2))
    if is_open:
        b.gloss("M42 -50L68 -36V52L42 40Z", "#d060e0", puff=.2)
    else:
        b.gloss(rect(26, -54, 20, 100, 5), "#d060e0", puff=.3), b.carve(stroke("M31 -30H41M31 -10H41M31 10H41M31 30H41", 2), 1)
    return p


def finish_line():
    p = Picture(60, 520, 1, 1)
    squares = "".join(rect(x * 20, y * 20, 20, 20, 0, "#ffffff" if (x + y) % 2 else "#282430") for x in range(3) for y in range(26))
    return p.flat(f'<g opacity=".85">{squares}</g>').render(outline=0, shadow=0)


def finish_post():
    p = Picture(190, 250)
    b = Pen(p, 95, 0)
    b.real(rect(-6, 20, 12, 226, 5), "#ffffff"), b.gloss(rect(-86, 14, 172, 52, 12), PURPLE, puff=.3), b.metal(circle(0, 12, 9))
    for odd, colour in enumerate(("#ffffff", "#282430")):
        b.paint("".join(rect(-70 + 14 * x, 20 + 13 * y, 14, 13, 0) for x in range(10) for y in range(3) if (x + y) % 2 == odd), colour)
    return p


def rain(width=1.6, count=34, opacity=.5):
    drops = "".join(taper([(x, y), (x - 8, y + 42), (x - 11, y + 58)], [0, width, 0], "#e0f0ff") for x, y in zip(chance.uniform(14, 396, count), chance.uniform(0, 342, count)))
    return Picture(400, 400, 1, 1).flat(f'<g opacity="{opacity}">{drops}</g>').render(outline=0, shadow=0)


# --- the boards

def badge(number, size=64):
    colour, ink = SILKS[number - 1]
    p = Picture(size, size)
    b = Pen(p, size / 2, size / 2 - 1)
    b.metal(circle(0, 0, size / 2 - 3)), b.gloss(circle(0, 0, size / 2 - 7), colour, puff=.3)
    b.real(letters(str(number), 0, 1, size * .62, "serif"), ink, puff=.2, line=0, lift=.4)
    return p


def slab(width, height, colour, rim="gold", r=14):
    p = Picture(width, height)
    p.form(rect(2, 1.5, width - 4, height - 5, r, "#fff"), rim, bevel=3)
    inner = rect(6, 5.5, width - 12, height - 13, r - 4)
    p.form(filled(inner, lighter(colour, .12), darker(colour, .16)), "gloss", bevel=2.5, lift=0)
    return p.flat(clipped(filled(rect(6, 6, width, height * .36), (0, "#ffffff", .18), (1, "#ffffff", .02)), inner)).render(outline=1, shadow=.2)


def eraser(b):
    b = b.sub(turn=-35)
    b.gloss(rect(-40, -19, 80, 38, 8), "#ffffff", bevel=4), b.gloss(rect(-8, -21, 50, 42, 4), PURPLE, bevel=3)


def storm_cloud(b):
    b.draw("cloud", 0, -14, .8, colour="#7c88a8")
    b.jewel(moved(leaf(20, 12), -30, 40, 1, 12) + moved(leaf(20, 12), 34, 40, 1, 12), "#58b8ff"), b.gloss(polygon([(6, 8), (-12, 38), (0, 38), (-8, 64), (20, 28), (6, 28), (16, 8)]), "#ffe040", puff=.3)


album.add("turf", turf, density=1, quality=80), album.add("rail", rail, density=1.25), album.add("turn", turn, density=.72, quality=80), album.add("crowd", crowd, density=1, quality=78)
album.add("pennants", pennants), album.add("finish_line", finish_line, density=1), album.add("finish_post", finish_post)
album.add("gate_shut", gate, False), album.add("gate_open", gate, True)
album.add("rain", rain, density=1), album.add("rain_heavy", rain, 2.6, 60, .6, density=1)
album.figure("pond", pond, 520, 200, density=1), album.figure("bed", bed, 170, 70, density=1)
album.figure("tree", Fig("tree", colour="#48a83c"), 190, 220, density=1), album.figure("blossom", Fig("tree", colour="#f8a0c8"), 180, 210, density=1)
for number in range(1, 7):
    album.add(f"number_{number}", badge, number)
album.add("board", slab, 1136, 396, "#5c1c6c", "silver", 22), album.add("result", slab, 540, 124, "#5c1c6c", "gold", 20)
album.add("cell", slab, 128, 84, "#fdf6e4", "silver"), album.add("row", slab, 222, 44, "#3c1048", "silver", 10), album.add("hint", slab, 72, 62, "#3c1048", "silver", 10)
album.add("hint_bet", slab, 72, 62, "#c83cb0", "gold", 10), album.add("lamp", slab, 106, 50, "#b01c48"), album.add("lamp_free", slab, 218, 50, "#1c68c0"), album.add("sign", slab, 200, 62, "#384868", "silver")
album.add("banner", slab, 290, 70, "#c01c58"), album.add("banner_free", slab, 290, 70, "#1c68c0"), album.add("light", frames.glow_frame, 128, 84, "#ffe040", 1.3, border=(44,) * 4)
album.add("hint_light", frames.glow_frame, 70, 60, "#ffe040", 1.3)
album.plate("field", "#3c1048", 52), album.figure("eraser", eraser, 62), album.figure("storm", storm_cloud, 84, 80)
album.add("sheet", frames.panel, look, 1120, 556, "#5c1c6c", quality=70)
album.word("word_bet_now", "BET NOW", 54, "#e83c9c"), album.word("word_result", "RESULT", 50)
ponies(album)
album.first_ground = landscape, (look, "hills", "morning", None), {}
album.entrance("62_Hollis1988", "Hollisk", hero, company=[Fig("horseshoe"), Fig("trophy"), Fig("clover")])
album.icon("62_Hollisk", hero)


# --- sounds

def gallop(b, secs=6.0, way=.21):
    """Six horses on turf."""
    beats = [(drum(70 + 9 * (i % 5), .12, .8), i * way / 3 + .02 * (i * 7 % 5), .35 + .1 * (i % 3)) for i in range(int(secs * 3 / way))]
    return effect(secs, *beats, level=-19, room=.3)


def thunder(b):
    return effect(2.6, (crack(.3, 600), 0, 1), (synth.rumble(2.3, 280), .05, 1), room=1.6)


def gate_bell(b):
    return effect(1, *[(tone(b, 12, .25, "bell"), i * .07, .4) for i in range(8)], (block(300, .2), .5, .9), (whoosh(.4, 500, 2500), .5, .5))


def race(b, drive):
    """The race from the gate to the last turn, once."""
    return b.song(16, drive)


def opening(b):
    """The horns call, and the tune goes on until its loop begins, after 7.5 seconds."""
    beat, m = 60 / b.bpm, Mix(7.5)
    b.perform(m, int(7.5 / beat), .8)
    for at, length in ((0, .8), (1, .4), (1.5, .4), (2, 1.6)):
        b.chord(m, at * beat, length * beat)
    return m.done(1.5, MUSIC - 1.5)


band = Band("G", "major", "horns", 150)
trot = band.varied(bpm=118, lead="flute", beat="folk", seed=2)
album.sound("BetMusic", opening, trot.varied(bpm=120), stereo=True), album.sound("BetMusic_Loop", trot.song, 12, .8, stereo=True), album.sound("ResultMusic", band.varied(bpm=108, lead="pluck", seed=3).song, 8, .7, stereo=True)
album.sound("RaceMusic", race, band, 1.6, stereo=True), album.sound("RainMusic", race, band.varied(scale="minor", seed=4), 1.8, stereo=True), album.sound("HorseSprint", gallop, band)
album.sound("OpenGate", gate_bell, band), album.sound("Thunder", thunder, band)
album.sounds({"StartBtn": "spin", "StartSound": "fanfare", "BetBtn": "pick", "RebetBtn": "collect", "Jackpot": "trigger", "InfoBtn": "button", "NormalBtn": "button", "ClearBtn": "bet_down",
              "EndMusic10": "win_small", "EndMusic100": "win_medium", "EndMusic1000": "win_large", "RollWinSlow": "count", "RollWinEnd": "count_end", "BigWin": "feature_end", "MegaWin": "win_big", "SuperWin": "win_mega"}, band)
for i in range(5):
    album.sound(f"Bet{i + 1:02d}", tone, band, i + 4, .35, "marimba")
