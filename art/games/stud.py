"""Five-card stud: after midnight in a dock's back room, round a table of brown leather, where a bulldog in braces deals."""
from studio import *

LEATHER, MINT, LAMP, BRASS = "#3a2a20", "#7ad0b0", "#ffc878", "#d8a848"
look = Look((LEATHER, MINT), metal="leather", ornament="studs", letters="slab", accent="rose")
album = Album("stud", look)


# --- who plays here

def sailor_cap(b, colour="#f4f0e4", band="#20405c"):
    b.fur("M-36 -38Q-50 -66 0 -70Q50 -66 36 -38Z", colour, puff=.5, texture="cloth"), b.fur(rect(-35, -45, 70, 13, 6), band, puff=.6), b.metal(circle(0, -38, 6), "gold", line=.4)


def flat_cap(b, colour="#6c7c84"):
    b.fur("M-44 -34Q-46 -64 -4 -66Q40 -64 46 -36Q20 -46 -44 -34Z", colour, puff=.5, texture="cloth")
    b.fur("M-38 -33Q0 -48 52 -35Q30 -24 0 -29Q-24 -30 -38 -33Z", darker(colour, .25), puff=.6, texture="cloth"), b.fur(circle(2, -65, 4.5), darker(colour, .2))


def head_scarf(b, colour="#e0506c"):
    b.fur("M-43 -20Q-46 -64 0 -66Q46 -64 43 -20Q28 -42 0 -43Q-28 -42 -43 -20Z", colour, puff=.5, texture="cloth")
    b.paint("".join(circle(x, y, 3.2) for x, y in ((-30, -40), (-16, -54), (0, -50), (16, -57), (30, -42))), "#fff0e0")
    b.fur(path("M38 -24Q60 -34 62 -14Q48 -12 38 -18Z") + path("M38 -20Q58 -8 50 8Q38 0 36 -14Z"), colour, puff=.5)


def woolly_hat(b, colour="#2c8c74"):
    b.fur("M-38 -30Q-42 -70 0 -72Q42 -70 38 -30Z", colour, puff=.5, texture="cloth")
    b.carve("".join(stroke(f"M{x} -68V-34", 2) for x in range(-28, 29, 8)), .8), b.fur(rect(-41, -42, 82, 16, 8), lighter(colour, .3), puff=.6, texture="cloth"), b.fur(circle(0, -74, 10), "#f4ead0", puff=.8)


def bulldog(b):
    """The head."""
    b.fur(both("M22 -40Q44 -58 52 -38Q50 -18 38 -18Z"), "#b8804c", puff=.5)
    b.fur(even((0, -44), (28, -42), (46, -16), (48, 14), (34, 34), (0, 38)), "#f0d4ac", puff=.55, line=.9)
    b.tint(path("M6 -42Q40 -40 44 -8Q36 8 20 4Q6 -4 6 -42Z"), "#a86c3c", 2)
    b.eye(20, -12, 9.5, "#7c4418"), b.carve(stroke("M-12 -30Q0 -24 12 -30M-9 -22Q0 -17 9 -22", 2), .8)
    b.fur("M-26 24Q0 46 26 24Q22 46 0 48Q-22 46 -26 24Z", "#d8a884"), b.real(both("M11 28L15 18L20 28Z"), "#ffffff")
    b.fur(both(ellipse(18, 18, 22, 17)), "#fff4e4", puff=.7), b.paint("".join(circle(x, y, 1.6) for s in (-1, 1) for x, y in ((s * 14, 18), (s * 22, 14), (s * 23, 22))), "#a87c60")
    b.real(ellipse(0, 2, 13, 9), "#2c2024")


def bust(b, head, shirt, hat, braces=None):
    b.fur(even((0, 20), (30, 26), (52, 44), (56, 74), (0, 74)), shirt, puff=.45, texture="cloth")
    if braces:
        b.real(both(taper([(20, 28), (26, 50), (27, 74)], [9, 9, 9])), braces, material="soft"), b.metal(both(circle(26, 56, 4)), "gold", line=.4)
    else:
        b.carve("".join(stroke(f"M-54 {y}Q0 {y + 10} 54 {y}", 5) for y in (46, 60)), .7)
    b.sub(0, -8, .92).draw(head), hat(b.sub(0, -8, .92))


def old_hand(b):
    b.draw("bear", colour="#a8a0a4"), b.fur(even((0, 12), (22, 10), (40, 22), (30, 44), (0, 56)), "#f4f2ee", puff=.6), b.real(ellipse(0, 8, 9, 6), "#2c2024"), b.smile(20, 16, 5)


def hero(b):
    bust(b, bulldog, "#fff8ea", flat_cap, "#d04830")


CHARACTERS = [Fig(lambda b: bust(b, Fig("fox"), "#58a0b0", head_scarf)), Fig(hero), Fig(lambda b: bust(b, old_hand, "#24506c", sailor_cap)), Fig(lambda b: bust(b, Fig("cat", colour="#e89c4c"), "#c8b08c", woolly_hat))]


def portrait_of(what, colour):
    c, s = Picture(96, 96), 96
    c.form(filled(circle(48, 48, 43), lighter(colour, .35), colour, darker(colour, .35)), "soft", bevel=4)
    inside = Picture(s, s)
    fit(inside, what, 48, 51, 84, 80)
    image, face = c.render(outline=1, shadow=.3), inside.render(outline=1, shadow=.2)
    yy, xx = np.mgrid[0:face.shape[0], 0:face.shape[1]]
    d = face.shape[0] / 96
    face[..., 3] *= np.clip((41 * d - np.hypot(xx - 48 * d, yy - 48 * d)) / 1.5, 0, 1)
    return stack(image, face)


def ring_light():
    return Picture(108, 108).form(hoop(54, 54, 47, 8, MINT), "light", puff=.8, lift=0)


def paw(b, fur, sleeve, trim, lace):
    """It reaches up from below, and holds a card by its lower edge."""
    b.fur("M-34 10L34 10L46 120H-46Z", sleeve, puff=.5, texture="cloth"), b.fur(rect(-40, 0, 80, 22, 8), trim, puff=.6)
    if lace:
        b.fur("".join(circle(x, 2, 8) for x in range(-36, 37, 12)), "#ffffff", puff=.7)
    b.fur(even((0, -46), (28, -44), (38, -20), (30, 6), (0, 10)), fur, puff=.6)
    b.fur("".join(ellipse(x, y, 11, 15) for x, y in ((-28, -46), (-10, -56), (10, -56), (28, -46))), lighter(fur, .15), puff=.7)


# --- the room

def dock_room(g):
    g.fill("#1c1410", "#3c2a1e", "#2a1c14")
    wall = g.canvas()
    planks = "".join(rect(x, -10, 88, 420, 2, lighter("#50382a", .06 * (i % 3))) for i, x in enumerate(range(-10, g.w, 90)))
    wall.form(planks, "matt", bevel=3, texture="wood_up")
    g.layer(wall, .06, .4)
    # the harbour at night, behind two wide windows
    night = Ground(look, "night", 5, (g.w, g.h)).sky(250, .2, sun=(1130, 90)).skyline(230, 90, "#24344c", .35).water(226, "#12304a", .8)
    panes = [(90, 70, 330, 190), (1020, 70, 330, 190)]
    hole = pixels(g.canvas().flat("".join(rect(x, y, w, h, 6, "#fff") for x, y, w, h in panes)))[..., 3]
    g.image[..., :3] += (night.image[..., :3] - g.image[..., :3]) * hole[..., None]
    frames_ = g.canvas()
    bars = "".join(edge(x - 6, y - 6, w + 12, h + 12, 6, 13) + rect(x + w / 2 - 3, y, 6, h) + rect(x, y + h / 2 - 3, w, 6) + rect(x - 20, y + h + 8, w + 40, 14, 4) for x, y, w, h in panes)
    frames_.form(bars.replace("{fill}", "#6c4830"), "soft", bevel=4, texture="wood")
    g.layer(frames_)
    floor = g.canvas()
    floor.form(filled(rect(-10, 392, g.w + 20, 260), "#4c3424", "#241610"), "matt", lift=0, line=0, texture="wood")
    floor.carve(stroke("".join(f"M{720 + x} 392L{720 + x * 2.4:.0f} 640" for x in range(-900, 901, 75)), 2.4).replace("{fill}", "#000"), 1)
    g.layer(floor)
    g.glow(720, 300, 640, LAMP, .5)

    def front(g):
        g.put("anchor", 500, 226, 110, .12).put(Fig("chest", open=False), 86, 520, 120).put(net_floats, 1372, 470, 150)
        return g.specks(36, LAMP, (60, 420), (1, 3)).shade(.25, .35, .45)
    return front


def net_floats(b):
    b.fur(rect(-30, -10, 60, 66, 14), "#8a5a34", texture="wood_up", puff=.4), b.metal(rect(-33, 2, 66, 7, 3) + rect(-33, 36, 66, 7, 3), "iron")
    for x, y, c in ((-22, -24, "#2c9c84"), (6, -32, "#d8803c"), (26, -18, "#3c88a8")):
        b.jewel(circle(x, y, 15), c)


def blades(b):
    """A ceiling fan from straight below: the scene squashes and turns it."""
    b.fur(around(0, 0, 4, path("M-7 -12L-14 -62Q0 -72 14 -62L7 -12Z")), "#7a5236", texture="wood", puff=.3), b.metal(circle(0, 0, 15), "gold")


def lamp(b):
    """A green glass shade on its rod."""
    b.metal(rect(-2, -70, 4, 50) + rect(-10, -24, 20, 10, 3), "gold", line=.4)
    b.gloss("M-14 -18H14Q44 -8 62 22H-62Q-44 -8 -14 -18Z", "#1f8c68", puff=.5), b.paint(ellipse(0, 23, 58, 6), "#fff0b8", "light")


# --- what lies on the table

def stacks(b):
    """All of a player's chips."""
    for x, y, count, colour in ((-44, 10, 5, "#2878d8"), (40, 8, 6, "#28a050"), (-4, -6, 9, "#d8303c"), (-24, 34, 4, "#8a38c8"), (22, 36, 3, "#302c38")):
        for i in range(count):
            b.gloss(ellipse(x, y + 20 - i * 8, 27, 13), colour, puff=.4, line=.6), b.paint("".join(ellipse(x + dx, y + 20 - i * 8 + dy, 5, 3) for dx, dy in ((-20, 3), (0, 10), (20, 3))), "#fff6e0")


def lit_table():
    """A lamp hangs over its middle."""
    image = tables.felt(look, 1130, 474, "oval", "#6a4630", 32, Fig("anchor"))
    h, w = image.shape[:2]
    y, x = np.mgrid[0:h, 0:w]
    pool = np.exp(-(((x - w / 2) / (w * .34)) ** 2 + ((y - h * .46) / (h * .4)) ** 2))[..., None]
    image[..., :3] = np.clip(image[..., :3] * (.62 + pool * np.float32((.82, .68, .5))), 0, 1)
    return image


def level(colour, what):
    p = frames.panel(look, 270, 300, colour)
    top = Picture(270, 300, 1.5, 1)
    return stack(p, fit(top, what, 135, 152, 120, 90).render(shadow=.5))


album.ground("bg_main", dock_room, "night")
album.add("table", lit_table, density=1)
album.figure("fan", blades, 150, 150), album.figure("lamp", lamp, 170, 130)
for i, (what, colour) in enumerate(zip(CHARACTERS, ("#b86878", "#c88440", "#5488a8", "#6c9c54"))):
    album.add(f"avatar_{i}", portrait_of, what, colour)
album.add("time_ring", ring_light)
album.add("back", cards.back, "#1f7c64", "anchor", density=2)
album.figure("paw_man", Fig(paw, fur="#f0d4ac", sleeve="#fff8ea", trim="#d04830", lace=False), 200, 260)
album.figure("paw_woman", Fig(paw, fur="#ff9a3a", sleeve="#58a0b0", trim="#3c7c90", lace=True), 200, 260)
album.figure("all_in", stacks, 230, 200)
album.figure("chips", Fig(stacks), 120, 100)

# --- boards

album.plate("board", "#2a1c14", 64), album.plate("note", "#1c3c34", 44), album.add("sheet", frames.panel, look, 1120, 556, "#3c2a1e", quality=70)
album.add("panel", frames.panel, look, 260, 260, "#3c2a1e", border=(80,) * 4)
album.add("focus", frames.glow_frame, 120, 160, MINT, 1.2, border=(44,) * 4)
for name, colour, what in (("deck", "#2c5c50", lamp), ("mess", "#3c4c70", Fig("anchor")), ("bridge", "#7c3424", Fig("chest"))):
    album.add("level_" + name, level, colour, what)
album.add("arrow", lambda: Picture(54, 54).form(path("M27 48L6 20H18V6H36V20H48Z", MINT), "gloss", puff=.5))

HANDS = ("High Card", "Pair", "Two Pairs", "3 of a Kind", "Straight", "Flush", "Full House", "4 of a Kind", "Straight Flush", "Royal Flush")
for i, words in enumerate(HANDS):
    album.word(f"hand_{i}", words, 44 if i < 4 else 50, ("#4c6c74", "#2c8070", "#2c8070", "#2870c0", "#2870c0", "#7838c0", "#7838c0", "#c82c50", "#c82c50", "#e08a10")[i])
album.word("word_show_hand", "SHOW HAND", 58, "#c82c50"), album.word("word_won", "WINS", 58, "#2c8070")
album.word("word_winner", "WINNER!", 84, "#e08a10", arch=10), album.word("word_congratulations", "WELL PLAYED!", 68, "#2c8070", arch=10)

album.entrance("36_ZezuRaru", "Five-Card Stud", hero, company=[Fig("playing_card", rank="A", kind="spade"), Fig("playing_card", rank="K", kind="heart"), lamp, stacks])

# --- sounds

band = Band("F", "blues", "keys", 78)
album.sound("SD_Lobby", band.varied(bpm=66, seed=9, tune=None).song, 8, .5, stereo=True)
for i, (lead, higher, bpm) in enumerate((("keys", 0, 78), ("reed", -5, 74), ("keys", 3, 84), ("marimba", 0, 80), ("reed", 2, 70), ("bell", -3, 76))):
    album.sound(f"SD_bgm{i + 1}", band.varied(lead=lead, key=band.key + higher, bpm=bpm, seed=20 + i, tune=None).song, 8, stereo=True)
album.sounds({"SD_05344_cheer_edit": "win_large", "SD_08402_SFX": "round_start", "SD_S0_addMoney": "collect", "SD_S2_lastPlayerOpenCard": "reveal", "SD_S2_timeCountdown": "hurry",
              "SD_S2_waitPlayerAck": "spinning", "SD_S3_Chip_2": "multiply", "SD_S3_FOLD": "bet_down", "SD_S3_Other": "button", "SD_S3_Other2": "bet_up", "SD_SelectACardToShow": "music_bonus", "SD_run_money_big": "count"}, band)

LINES = {  # a girl's, a man's, an old man's and a young one's lines: the numbers of their clips, and the words
    "a35": ("flute", 12, {"I call": (1, 2, 3, 4), "I bet": (5, 6, 7), "I raise you": (8, 9, 10), "Check": (11, 12, 13), "I fold": (14, 16, 17), "Show hand": (28, 29), "I win": (25, 26, 27), "Oh no": (18, 21)}),
    "a37": ("reed", 0, {"I call": (1, 2, 3, 4), "I bet": (5, 6, 7), "I raise you": (8, 9, 10), "Check": (11, 12, 13), "I fold": (14, 15, 16), "Show hand": (26, 28), "I win": (22, 24), "Oh no": (17, 18, 19)}),
    "31": ("horns", -5, {"I call": (1, 2, 3, 4), "I bet": (5, 6), "I raise you": (7, 8, 9, 10, 11), "Check": (12, 13, 14), "I fold": (17, 18, 19, 20), "Show hand": (25, 28), "I win": (26, 24), "Oh no": (21, 22)}),
    "32": ("marimba", 7, {"I call": (1, 2, 3, 4), "I bet": (5, 6, 7), "I raise you": (8, 9, 10, 11), "Check": (12, 13, 14), "I fold": (15, 16, 17, 18, 19, 20, 21), "Show hand": (27, 28), "I win": (24, 26), "Oh no": (22,)}),
}
for who, (lead, higher, lines) in LINES.items():
    voice = band.varied(lead=lead, key=band.key + higher)
    for words, clips in lines.items():
        for clip in clips:
            album.sound(f"SD_{who}_{clip:02}", voice.call, f"{words} {clip}")
