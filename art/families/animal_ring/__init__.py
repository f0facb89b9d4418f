"""What both Quorrels take as it is: the animals, the lamps, the board's symbols, the props of the prizes, and all sounds but a game's own tunes."""
from band import effect
from families.lamp_ring import flat
from relief import rgb
from families.animal_ring.skaters import *
from words import DIGITS

look = Look(("#bfe8ff", PINK), metal="ice", ornament="gems", letters="round")
album = Album("animal_ring", look)
band = Band("D", "isle", "keys", 122)

HUES = {"red": "#f02838", "green": "#22c044", "yallow": "#ffc818"}
HEADS = {"lion": lion, "Horse": zebra, "Penguin": penguin, "Squirrel": raccoon}
WHEEL = [2, 5, 10, 20, 2, 5, 1, -1, 2, 10, 1, 50, 2, 1, -1, 1, 2, 5, 10, 20, 2, 5, -1, 1]
GOLD = ("#fff8b0", "#ffb010")


# --- the board

def joker(b):
    for turn, colour in ((-52, "#8a3cf0"), (52, "#22b0f0"), (0, PINK)):
        b.gloss(moved(leaf(66, 34), 0, 8, 1, turn), colour), b.metal(circle(*polar(66, turn, 0, 8), 8))
    b.draw("emoji", 0, 26, .56), b.metal(rect(-34, -4, 68, 12, 6))


def together(b):
    for i, head in enumerate(HEADS.values()):
        b.draw(head, (-34, 34)[i % 2], (-32, 36)[i // 2], .8)


def medal(hues, what=None, words=None):
    p = Picture(120, 120)
    p.form(circle(60, 60, 55, hues[0]), "gloss", puff=.25)
    p.decal("".join(wedge(0, 55, 120 * i, 120 * i + 120, hue, 60, 60) for i, hue in enumerate(hues) if i))
    look.trim(p, hoop(60, 60, 55, 5), puff=.9)
    if what:
        fit(p, what, 60, 60, 84, 84)
    return lettering(p, words, 60, 60, 44 if len(words) > 1 else 76, room=92) if words else p


def ice_cube(colour):
    """A field: it stretches."""
    p, inner = Picture(96, 78), rect(7, 6, 82, 63, 11)
    p.form(filled(rect(2, 1, 92, 74, 16), "#ffffff", lighter(colour, .55)), "gloss", bevel=4)
    p.form(filled(inner, lighter(colour, .22), colour, darker(colour, .18)), "gloss", bevel=3, lift=0)
    p.flat(clipped(filled(rect(0, 7, 96, 22), (0, "#ffffff", .3), (1, "#ffffff", .04)), inner))
    return p.render(outline=1, shadow=.3, outline_colour=rgb("#1c4488"))


# --- the stage

def unlit(colour):
    p = Picture(96, 96).form(circle(48, 48, 27, darker(colour, .12)), "gloss", puff=.7)
    return look.trim(p, hoop(48, 48, 28, 5), puff=.9)


def pointer():
    p = Picture(120, 520, 1)
    b = Pen(p, 60, 260)
    b.metal("M0 -250L52 -150L18 -160L24 50L0 78L-24 50L-18 -160L-52 -150Z", chisel=10), b.metal(circle(0, 0, 46)), b.jewel(circle(0, 0, 32), PINK)
    return p


def halo():
    """White light that rises from a ring on the ice."""
    column = filled(path("M6 10L18 160H142L154 10Z"), (0, "#ffffff", 0), (1, "#ffffff", .8))
    return flat(160, 200, blurred(column + ellipse(80, 160, 64, 28, "#ffffff", opacity=.75), 3) + ellipse(80, 160, 66, 29, "none", stroke="#ffffff", stroke_width=7))


def podium():
    p = Picture(380, 200)
    look.frame(p, ellipse(190, 116, 182, 76) + rect(8, 82, 364, 34), bevel=10)
    p.form(filled(ellipse(190, 82, 182, 74), "#ffffff", "#d8ecff"), "gloss", bevel=6)
    bulbs = "".join(circle(190 + 176 * math.sin(t), 101 + 74 * math.cos(t), 6.5, "#fff4b0") for t in np.linspace(-1.3, 1.3, 13))
    return p.form(bulbs, "light", line=.7)


def podium_top():
    """White, for the scene to colour."""
    return flat(330, 130, filled(ellipse(165, 65, 162, 62), "#ffffff", "#b0b0b0", radial=(.5, .5, .55)) + moved(star(0, 0, 130, 62, 8, fill="#ffffff"), 165, 65, (1, .4)))


def searchlights():
    """White, for the scene to colour."""
    y, x = np.mgrid[0:160, 0:360].astype(np.float32)
    beams = np.clip(np.sin(np.arctan2(x - 180, 150 - y) * 15 + 1.57) * 3, 0, 1)
    return np.dstack([np.ones((160, 360, 3)), beams * np.clip(2.2 - y / 55, 0, 1)])


# --- the prizes

def music_box():
    """White, for the scene to colour."""
    return Picture(130, 130).form(filled(rect(20, 4, 90, 120, 12), "#ffffff", "#d8d8d8"), "gloss", bevel=8)


def music_cones():
    p = Picture(130, 130)
    b = Pen(p, 65, 64)
    for y, r in ((-32, 15), (20, 28)):
        b.metal(hoop(0, y, r, 6), "silver"), b.real(circle(0, y, r - 3), "#484868", puff=.3), b.metal(circle(0, y, r / 3), "silver")
    return p


def note(b):
    b.gloss(ellipse(-16, 34, 22, 16) + rect(-2, -50, 9, 86) + path("M4 -50Q14 -26 36 -18Q40 0 30 10Q30 -14 4 -20Z"), "#ffffff", "#e0e0e0")


def disco(b):
    ball = circle(0, 0, 56)
    chance = np.random.default_rng(4)
    b.gloss(ball, "#a8b8e8", puff=.9)
    for x in range(-56, 56, 14):
        for y in range(-56, 56, 14):
            b.paint(clipped(rect(x + 1, y + 1, 12, 12), ball), chance.choice(["#ffffff", "#d0e0ff", "#8898e0", "#ff9ad0"]))


def drum(b):
    b.gloss("M-52 -18Q-64 10 -50 34Q0 54 50 34Q64 10 52 -18Z", "#e02048"), b.fur(ellipse(0, -18, 53, 15), "#fff0d0", bevel=4)
    b.metal("".join(circle(x, y + 11 * (1 - (x / 54) ** 2), 2.8) for x in range(-48, 49, 12) for y in (-9, 28)), line=.4)


def lucky_wheel():
    hues = {1: "blue", 2: "green", 5: "purple", 10: "orange", 20: "red", 50: "gold", -1: "#384058"}
    p = tables.wheel(look, 420, [None] * 24, [hues[value] for value in WHEEL])
    for i, value in enumerate(WHEEL):
        if 0 < value < 50:  # the others are for labels
            p.flat(moved(moved(lettering(Picture(1, 1), f"×{value}", 0, 0, 27).layers[0]["svg"], 0, -158, 1, -90), 210, 210, 1, 15 * i))
    return p


def wheel_frame():
    p = Picture(470, 470, 1.5, 1)
    look.frame(p, hoop(235, 235, 213, 30), bevel=10)
    return p.form(around(235, 235, 24, circle(0, -215, 6.5, "#fff4b0"), 7.5), "light", line=.8)


# --- sounds

def tune(band, seed, bars, drive, changes):
    return band.varied(seed=band.seed + seed, tune=None, **changes).song(bars, drive)


def cry(low, high, secs):
    voice = synth.glide(low, high, secs, lambda p: np.sin(p + 2 * np.sin(p / 11)) + .4 * np.sin(2 * p))
    return effect(2 * secs + .1, *[(voice * np.hanning(len(voice)), at, .5) for at in (0, secs * .9)], level=-21)


for name in SKATERS:
    ring_rig(name).add_to(album, density=1.6)

sprites = {"empty_all": (["#2858d8"],), "B": (["#8a3cf0"], None, "B"), "heart_blue": (["#e8f4ff"], "heart"), "black_blue": (["#e8f4ff"], "suit"),
           "joker_blue": (["#e8f4ff"], joker), "wheel_wild": ([PINK], None, "WILD")}
for hue, colour in HUES.items():
    album.add("lamp_" + hue, tables.lamp, look, 96, colour), album.add("dark_" + hue, unlit, colour, density=1.2)
    sprites["all_" + hue] = [colour], together
    sprites |= {f"{name}_{hue}": ([colour], head) for name, head in HEADS.items()}
sprites |= {name + "_all": (list(HUES.values()), head) for name, head in HEADS.items()}
for name, how in sprites.items():
    album.add(name, medal, *how, density=1.2)
cubes = {"bet_gray": "#3c88d0", "bet_red": "#e02038", "bet_green": "#18a040", "bet_yellow": "#e09c00", "bet_blue": "#4040e8", "bonus_frame": "#6030c0", "bonus_red": "#d01848"}
for name, colour in cubes.items():
    album.add(name, ice_cube, colour, border=(22, 24, 22, 30))
for times in (2, 3, 4):
    album.word(f"{times}x", f"×{times}", 110, fills=GOLD)
album.file("sprites.atlas", str, f'<Atlas pictures="{" ".join([*sprites, *cubes, "2x", "3x", "4x"])}"/>\n')

album.add("pointer", pointer, density=.8), album.add("halo", halo, density=1), album.add("searchlights", searchlights, density=.25)
album.add("podium", podium), album.add("podium_top", podium_top, density=1)
album.add("music_box", music_box), album.add("music_cones", music_cones)
album.figure("disco", disco, 190), album.figure("drum", drum, 220, 160), album.figure("note", note, 56)
zigzag = "M44 8L24 70L52 84L26 150L50 162L38 232"
album.add("bolt", flat, 80, 240, blurred(line(zigzag, 16, "#8a50ff"), 5) + line(zigzag, 5))
album.add("wheel", lucky_wheel), album.add("wheel_frame", wheel_frame), album.add("wheel_hub", frames.button, look, 130, 130, PINK)
album.figure("flapper", lambda b: (b.metal("M0 60L-24 -20Q0 -52 24 -20Z", chisel=6), b.jewel(circle(0, -16, 12), PINK)), 44, 70)

for name, words in {"luck": "GOOD LUCK", "result": "RESULT", "start": "GAME START", "name": "QUORREL"}.items():
    album.word("word_" + name, words, 80)
album.digits(fills=GOLD)
key = {letter: name for name, letter in DIGITS.items()}
album.file("win.font", str, f'<Font letters="0123456789,*" pictures="{" ".join("digits_" + key[c] for c in "0123456789,x")}" spacing="-10" space="24"/>\n')
for name, (top, bottom) in {"plain": ("1 1 1", "1 1 1"), "count_blue": ("0.85 0.97 1", "0.3 0.7 1"), "count_red": ("1 0.6 0.55", "1 0.1 0.15")}.items():
    album.file(name + ".font", str, f'<Font face="title" digits="0.575" outline="0.09" outlineColor="0.03 0.04 0.16 1" top="{top} 1" bottom="{bottom} 1"/>\n')

fast = dict(bpm=band.bpm + 26)
for seed, (name, (drive, changes)) in enumerate({
        "colorGameBGM": (1.6, fast | dict(lead="square")), "animalGameBGM": (1.7, fast | dict(scale="minor", lead="horns")), "bonusGameBGM": (1.2, dict(lead="bell")),
        "extraOddsGameBGM": (1.6, fast | dict(scale="blues")), "freeGameBGM": (1.6, fast | dict(beat="war", lead="flute")), "ResultBGM_NoWin": (.4, {}),
        "ResultBGM_YouWin": (1.2, fast), "lionSolo": (1.4, fast | dict(lead="horns")), "zebraSolo": (1.4, fast | dict(lead="pan")),
        "penguinSolo": (1.4, fast | dict(lead="bell")), "squirrelSolo": (1.4, fast | dict(lead="reed"))}.items(), 4):
    album.sound(name, tune, band, seed, 4, drive, changes)
album.sounds(["button", "bet_up", "bet_down", "round_start", "bets_close", "tick", "hurry", "stop", "trigger", "multiply", "fly", "change", "reveal", "level_up", "laser",
              "blast", "lose", "tension", "collect", "reel_stop", "count_end"], band)
for i in range(9):
    album.sound(f"bet_{i + 1}", band.short_call, i, i + 2)
for words in ("red green yellow lion zebra penguin squirrel heart spade joker wild lionlucky zebralucky penguinlucky squirrellucky colorSpeaker thunderLighting "
              "partyBall drum luckyWheel nextStage").split():
    album.sound("say_" + words, band.call, words)
for name, (low, high, secs) in {"lion": (150, 70, .7), "zebra": (900, 500, .5), "penguin": (420, 620, .25), "squirrel": (1500, 2300, .2)}.items():
    album.sound("cry_" + name, cry, low, high, secs)
