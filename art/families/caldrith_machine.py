"""What the three Caldrith machines have alike: the ring, the bet panel, the rooms and the sounds, each in a machine's own look.
The names are those that src/games/arcade/common/caldrith_machine and assets/common/caldrith_*.xml ask for."""
from band import effect, tone
from studio import *

COLOURS = {"紅": "red", "藍": "blue", "黃": "gold"}
ANIMALS = "rabit", "monkey", "panda", "elephant", "lion", "dragon"
LIT_ANIMALS = "兔子_亮", "猴子_亮", "熊貓_亮", "大象_亮", "獅子_亮", "Caldrith_亮"
ANIMAL_VOICES = "Rabbit", "Monkey", "Panda", "Elephant", "Lion"
PORTRAITS = (["player男頭像_藍000", "player女頭像_00"] + [f"player男頭像_藍{n:02d}" for n in (1, 3, 5, 6, 7, 8, 9, 10, 11, 12, 14, 15, 16)]
             + [f"player女頭像_{n:02d}" for n in (1, 2, 3, 4, 5, 7, 8)])
BOARD, TRACK, BEND = (930, 570), (398, 218), 130  # the picture; half the way through the seats, and its corners


# --- the ring

def track(out):
    """x, y, width, height and radius of the line that runs so far outside the seats' middles."""
    return BOARD[0] / 2 - TRACK[0] - out, BOARD[1] / 2 - TRACK[1] - out, 2 * (TRACK[0] + out), 2 * (TRACK[1] + out), BEND + out


def round_track(out, count):
    """Places at even steps along that line."""
    x, y, w, h, r = track(out)
    corners = (x + w - r, y + r), (x + w - r, y + h - r), (x + r, y + h - r), (x + r, y + r)
    points = np.array([polar(r, 90 * i + t, *at) for i, at in enumerate(corners) for t in range(0, 91, 3)] + [polar(r, 0, *corners[0])])
    way = np.append(0, np.cumsum(np.hypot(*np.diff(points, axis=0).T)))
    return [tuple(float(np.interp(at, way, points[:, k])) for k in (0, 1)) for at in np.arange(count) / count * way[-1]]


def board(look, floor, lane):
    """floor(p, shape, x, y) paints the middle; the seats stand on a lane of that colour."""
    p = Picture(*BOARD, 1.5, 1)
    floor(p, rect(*track(-40)), BOARD[0] / 2, BOARD[1] / 2)
    p.form(edge(*track(0), 92, lane), "soft", bevel=10, shade=.8, spread=9)
    look.frame(p, edge(*track(52), 18), bevel=8, spread=5)
    look.trim(p, edge(*track(-45), 6), puff=.9, line=.6)
    p.form("".join(circle(x, y, 4.6, "#8a7c6c") for x, y in round_track(52, 72)), "gloss", puff=.8, line=.6)
    return p.render(outline=1.2, shadow=.7)


def bulbs(half, colour):
    lights = lambda r, c: "".join(circle(x, y, r, c) for x, y in round_track(52, 72)[half::2])
    return Picture(*BOARD, 1, 1).flat(blurred(lights(8, colour), 2.5) + lights(4.8, "#fffdf0")).render(outline=0, shadow=0)


def disc(look, size, colour, rim=.07):
    """The ground of a figure: pale in the middle, so that one of the same colour stands out."""
    light, middle, dark = shades(colour)
    c, p = size / 2, Picture(size, size)
    look.trim(p, circle(c, c, c - 2.5), bevel=size * rim * .6)
    return p.form(filled(circle(c, c, c - 2.5 - size * rim * .6), lighter(light, .45), (.5, light), (.72, middle), darker(middle, .25), radial=(.5, .48, .52)), "soft", bevel=3, lift=.3, line=.5)


def figure(what, size, light=None):
    """With a light it is the figure as it cheers."""
    image = portrait(Fig(what), size).render(outline=size / 70, shadow=.5)
    for x, y, r in ((.16, .2, .3), (.84, .3, .22), (.76, .84, .18)) if light else ():
        motion.twinkle(image, x * image.shape[1], y * image.shape[0], r * size, .9, light)
    return image


def badge(look, size, words, colour):
    """A star with a word or two on it."""
    light, middle, dark = shades(colour)
    c, p = size / 2, Picture(size, size)
    look.trim(p, star(c, c, c - 3, c * .8, 14), bevel=size * .03)
    p.form(filled(circle(c, c, c * .74), light, (.45, middle), dark), "gloss", puff=.4, line=.7)
    for i, t in enumerate(words):
        lettering(p, t, c, c + (i - (len(words) - 1) / 2) * size * .3, size * (.56 if len(words) == 1 else .4), rim=darker(dark, .6), room=size * .8)
    return p


def light(w, h, shape, *stops, by=0, **how):
    return Picture(w, h, 1.5, 1).flat(blurred(filled(shape, *stops, **how), by)).render(outline=0, shadow=0)


def beam(colour):
    """From the top down."""
    ray = lambda wide, c, by: light(84, 400, path(f"M{42 - wide * .35} 4H{42 + wide * .35}L{42 + wide} 396H{42 - wide}Z"), (0, c, 1), (.8, c, .8), (1, c, 0), by=by)
    return stack(ray(30, colour, 5), ray(9, "#ffffff", 2))


def prize_glow(colour):
    bright, middle, _ = shades(colour)
    rays = Picture(290, 290, 1.5, 1).flat(filled(star(145, 145, 142, 104, 18), "#ffffff", (.45, bright), middle, radial=(.5, .5, .5)))
    return rays.flat(hoop(145, 145, 100, 3, "#ffffff", opacity=.6)).render(outline=0, shadow=0)


def dragon_head(b, hide="#fff0cc", paint="#e0304a", mane=("#ffb02a", "#e0480c"), eyes="#20b890", metal=None):
    """From above, its snout downwards: it is the pointer. With a metal its hide is of that, and the paint shines."""
    body = b.sub(cast=metal)
    lines = lambda shape: b.paint(shape, paint, "light" if metal else None)
    for turn, length in ((0, 58), (32, 64), (62, 62), (90, 56), (116, 46)):
        b.real(both(moved(taper([(0, 0), (5, -length * .55), (-3, -length)], [26, 22, 0]), 0, -14, 1, turn)), *mane, puff=.7)
    horn = taper([(13, -34), (24, -54), (36, -62), (40, -78)], [12, 10, 7, 1]) + taper([(26, -55), (22, -72)], [7, 1])
    b.metal(both(horn), metal or "gold")
    body.gloss(both(moved(leaf(28, 17), 28, -24, 1, 62)), hide, puff=.6)
    b.real(path("M-5 56H5L8 74L0 69L-8 74Z"), paint)
    b.real(both(path("M12 52L22 48L19 68Z") + path("M20 20L28 17L27 33Z")), "#ffffff")
    body.gloss(even((0, -46), (24, -41), (37, -20), (35, 2), (23, 16), (20, 32), (26, 46), (17, 58), (0, 60)), hide, darker(hide, .16), puff=.5, line=.9)
    b.bump(even((0, -8), (9, 0), (11, 30), (16, 46), (0, 54)), 1.6, 3), b.bump(both(circle(13, 46, 8)), 1.6, 2)
    lines("".join(stroke(f"M-9 {y}Q0 {y + 7} 9 {y}", 3) for y in (6, 16, 26)) + both(stroke("M33 -2Q24 2 26 9", 2.6)))
    b.paint(both(moved(ellipse(0, 0, 4.6, 3), 13, 48, 1, -35)), "#30101c")
    b.eye(19, -10, 9.5, eyes, slant=-24, slit=True)
    b.real(both(taper([(5, -10), (14, -22), (30, -27), (44, -38)], [4, 10, 8, 0])), paint, puff=.8)
    b.metal(path("M0 -46L10 -33L0 -18L-10 -33Z"), metal or "gold"), b.jewel(ellipse(0, -33, 5, 7), eyes)
    b.metal(both(taper([(22, 40), (40, 34), (54, 42), (52, 58), (42, 60)], [5, 4.6, 4, 3, 1])), metal or "gold")


def serpent(head, hide, spikes):
    """A dragon bent round the picture's middle, flying against the clock."""
    p, turns = Picture(480, 480, 1, 1), np.linspace(135, 310, 16)
    b = Pen(p, 240, 240)
    spine = [polar(176 + 13 * math.sin(i * 1.15), t) for i, t in enumerate(turns)]
    widths = [50 - 46 * (i / 15) ** 2.2 for i in range(16)]
    b.real("".join(moved(leaf(w * .6 + 20, 22), x, y, 1, t + 30) for (x, y), t, w in zip(spine, turns, widths)), *spikes)
    b.gloss(taper(spine, widths), hide, puff=.8)
    b.paint("".join(moved(stroke(f"M0 {-w * .36}Q8 0 0 {w * .36}", 4), x, y, 1, t) for (x, y), t, w in zip(spine, turns, widths)), spikes[-1])
    b.sub(*polar(172, 126), 1.0, 218).draw(head)
    return p


# --- the panel and the rooms

def slot_back(colour, lit):
    light_, middle, dark = shades(colour)
    fills = (lighter(light_, .15), (.55, middle), middle) if lit else (middle, (.6, darker(middle, .3)), dark)
    return Picture(138, 122).form(filled(rect(6, 5, 126, 111, 15), *fills), "gloss", bevel=7, soft=1.2).render(outline=0)


def slot_frame(look, colour, lit):
    p, shape = Picture(138, 122), edge(6, 5, 126, 111, 15, 5.5 if lit else 4)
    if lit:
        p.flat(blurred(edge(6, 5, 126, 111, 15, 8, shades(colour)[0]), 1.6) + shape.replace("{fill}", "#fffbe0"))
    return (p if lit else look.trim(p, shape, puff=.9, line=.5)).render(outline=0, shadow=0)


def chip(colour, chosen):
    """Pale in the middle, for a dark number."""
    light_, middle, dark = shades(colour)
    p = Picture(84, 84).form(filled(circle(42, 42, 36), light_, (.5, middle), dark), "soft", bevel=4)
    p.decal(around(42, 42, 8, path("M-5.5 -36H5.5L4.2 -28H-4.2Z", "#fffaf0")))
    p.form(filled(circle(42, 42, 26), "#ffffff", lighter(light_, .55)), "matt", lift=.3, line=.6)
    return p.flat(hoop(42, 42, 38.5, 5, "#fff070")) if chosen else p


def player(look, index):
    """0 and 1 are the plain ones; from 15 on they are women."""
    woman = index == 1 or index >= 15
    pick = lambda step, *choices: choices[index * step % len(choices)]
    head = Fig("face", hair=pick(1, "buns", "long", "knot") if woman else "short", hair_colour=pick(1, "#2c2030", "#8a4418", "#e8b040", "#2c2030", "#c04818"),
               hat=pick(1, None, "tiara", None, "straw") if woman else pick(1, None, "cap", None, "top", "straw", None, "crown"),
               hat_colour=pick(1, "#d8142a", "#1a74e0", "#1f9d2f"), beard="#4a3020" if index % 6 == 4 and not woman else None,
               skin=pick(3, "#ffd4b0", "#e0a070", "#ffdcc4", "#a86c44"))
    return tables.avatar(look, 76, head, pick(1, "teal", "purple", "orange", "green", "blue", "pink"))


def window(look, w, h, colour):
    """A panel whose frame takes little room."""
    return frames.panel(look, w + 30, h + 30, colour)[22:-23, 22:-23]


def clock(look, colour):
    light_, middle, dark = shades(colour)
    p = look.trim(Picture(100, 112), circle(50, 58, 45) + rect(41, 2, 18, 14, 4), bevel=5)
    p.form(filled(circle(50, 58, 38), light_, (.4, middle), dark), "gloss", bevel=8, line=.7)
    return p.decal(around(50, 58, 12, rect(-1, -36, 2, 5, 1, "#ffffff")))


def tag(words):
    return lettering(Picture(58, 24).form(filled(rect(2, 1, 54, 20, 10), "#ff6a4a", "#c80c24"), "gloss", bevel=3), words, 29, 11, 18, rim=None)


def page_dot(colour):
    return Picture(44, 44).form(filled(circle(22, 22, 11), *shades(colour)), "gloss", puff=.8)


class Machine:
    """Adds all that to an album; `sprite` also puts a picture into the atlas from which the code picks."""

    def __init__(self, album, ground):
        self.album, self.look, self.ground, self.names = album, album.look, ground, []

    def sprite(self, name, draw, *args, **notes):
        self.album.add(name, draw, *args, **notes)
        self.names.append(name)
        self.album.file("sprites.atlas", str, f'<Atlas pictures="{" ".join(self.names)}"/>\n')

    def ring(self, floor, lane, bulb, ray):
        add, look = self.album.add, self.look
        add("board", board, look, floor, lane)
        add("beam", beam, ray)
        add("shade", light, 140, 66, rect(4, 4, 132, 58, 18), (0, "#100418", .82), (1, "#100418", .82), by=1.6)
        for i in (0, 1):
            add(f"bulbs_{i}", bulbs, i, bulb[i], density=1)
            add(f"prize_glow_{i}", prize_glow, ("red", "blue")[i])
        for sign, colour in COLOURS.items():
            plain = sign.replace("藍", "綠")
            self.sprite(f"漂浮_{sign}", disc, look, 78, colour)
            self.sprite(f"new_history_{plain}", disc, look, 90, colour)
            self.sprite(f"{plain}圈", disc, look, 52, colour)
            for name, lit in ((plain + "{}", False), (sign + "{}_亮", True)):
                self.sprite(name.format("鈕"), slot_back, colour, lit, border=(26,) * 4)
                self.sprite(name.format("框"), slot_frame, look, colour, lit, border=(26,) * 4)

    def figures(self, figures, names, lit_names):
        """By animal index; those beyond `names` are not on the ring."""
        for i, what in enumerate(figures):
            self.sprite(f"icon_{i}", figure, what, 130 if i == 5 else 90)
            self.sprite(lit_names[i], figure, what, 130 if i == 5 else 90, "#ffffff")
        for name, what in zip(names, figures):
            self.sprite(f"run_ready_{name}", figure, what, 72)
            self.sprite(f"run_win_{name}", figure, what, 180, "#fff6c8")
        self.sprite("run_win_bonus", badge, self.look, 180, ["BONUS"], "purple")

    def panel(self, name, digits=None):
        album, look = self.album, self.look
        for picture, size in dict(panel=(952, 544), pad=(500, 570), sheet=(1060, 570)).items():
            album.add(picture, window, look, *size, self.ground)
        album.plate("plate", self.ground, 48)
        album.digits(size=100, fills=digits)
        album.word("word_win", "YOU WIN", 44)
        album.word("logo", name, 104, arch=12)
        album.add("new", tag, "NEW")
        for i, colour in enumerate(("blue", "red")):
            album.add(f"clock_{i}", clock, look, colour)
        for key in "red", "blue", "green", "purple", "gold", "off":
            album.add(f"key_{key}", frames.button, look, 110, 74, "#5c5868" if key == "off" else key, None, 20, border=(28,) * 4)
        for sign, colour in {"咖啡": "brown", "藍": "blue", "綠": "green", "紫": "purple", "紅": "red"}.items():
            self.sprite(f"{sign}籌碼_一般", chip, colour, False)
            self.sprite(f"{sign}籌碼_按下", chip, colour, True)
        for i, picture in enumerate(PORTRAITS):
            self.sprite(picture, player, look, i)

    def room_pages(self):
        for name, colour in {"空桌": "#1f8d4f", "未滿桌": "#1a64c8", "未滿桌按下": "#f0a013", "滿桌": "#6a5c6c"}.items():
            self.sprite(name, frames.plate, self.look, 228, 214, colour)
        self.sprite("頁數_亮", page_dot, "gold")
        self.sprite("頁數_暗", page_dot, "black")

    def sounds(self, band, voices):
        album = self.album
        album.sounds({"Bet_Music": "music", "RESULTS_Music03": "music_calm", "Alert": "level_down", "Animal_Win": "win_medium", "Chips": "button", "Info": "button",
                      "Clear": "bet_down", "Select": "bet_up", "selectRoom": "pick", "buttonChoice": "bet_down", "pleaseBet": "round_start", "Pointer_Stop": "stop",
                      "Dragon_Pointer": "laser", "Lights02": "change", "Lottery": "level_up", "SuperWin": "trigger", "GameResults_In": "fly", "RESULTS_Music01": "win_big",
                      "RESULTS_Music02": "feature_end", "Take02": "count_end", "password_ok": "reveal", "password_error": "lose", "password_return": "bet_down",
                      "password_close_dlg": "button"}, band)
        for i in range(5):
            album.sound(f"Game_Music{i + 1:02d}", race, band, i, stereo=True)
            album.sound(("One", "Two", "Three", "Four", "Five")[i], band.jingle, (10 - i,), .1, "bell", 0, 70 + 10 * i)
        for i in range(9):
            album.sound(f"BetSound_{i + 1:02d}", key_note, band, 2 + i)
        for i in range(10):
            album.sound(f"password_{i}", key_note, band, 6)  # all alike, or whoever listens would know the password
        for name in voices:
            album.sound(name, band.call, name)
            album.sound(name + "_Win", band.call, name + " wins")
        for name, degrees in dict(Red=(8, 5), Blue=(5, 8), Locked=(4, 0), Unlocked=(0, 4)).items():
            album.sound(name, band.jingle, degrees, .09, "marimba")
        for name, make, *args in (("Chips_Move", clatter, 6), ("Chips_Move_single", clatter, 2), ("Panel_down", slide, 400, 2600), ("Panel_Up", slide, 2600, 400), ("Take01", clink)):
            album.sound(name, make, *args)

    def dragons(self, band):
        self.album.sounds({"Dragon_Music": "music_boss", "Fireworks": "firework", "Dragom_Win01": "thunder", "Dragom_Win02": "fanfare", "Dragon": "gong"}, band)


def race(band, i):
    """One of the tunes to which the light runs."""
    return band.varied(bpm=band.bpm + 14 + 3 * i, key=band.key + (0, 2, -2, 5, 3)[i], seed=band.seed + 10 + i, tune=None).song(8, 1.4)


def key_note(band, degree):
    return effect(.3, (synth.block(1400, .05), 0, .3), (tone(band, degree, .28), 0, .6), level=-20)


def clatter(count):
    return effect(.15 + count * .045, *[(synth.block(2100 + i * 370 % 900, .04), i * .045, .5) for i in range(count)], level=-23, room=.2)


def slide(start, end):
    return effect(.45, (synth.whoosh(.38, start, end), 0, .5), level=-22)


def clink():
    return effect(.1, (synth.coin(1.1, .1), 0, .5), level=-23, room=.1)
