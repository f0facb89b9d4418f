"""What both Quorrels show: an ice rink with its ring of animals, the props of the prizes, the board's symbols, and the sounds."""
from band import effect
from games.lamp_ring import flat
from studio import *
from words import DIGITS

PINK = "#ff4a9a"
HUES = {"red": "#f02838", "green": "#22c044", "yallow": "#ffc818"}
WHEEL = [2, 5, 10, 20, 2, 5, 1, -1, 2, 10, 1, 50, 2, 1, -1, 1, 2, 5, 10, 20, 2, 5, -1, 1]


def raccoon(b, colour="#9890a0"):
    b.fur(both(blob([(16, -36), (40, -60), (50, -22)])), colour), b.tint(both(ellipse(38, -40, 6, 10)), "#302838", 1.5)
    b.fur(even((0, -42), (34, -34), (52, -4), (62, 16, 1), (34, 36), (0, 46)), colour, puff=.6)
    b.mark(both(ellipse(24, -8, 24, 22)), "#ffffff"), b.mark(both(blob([(5, -10), (28, -18), (52, 10), (30, 16), (10, 8)])), "#282030")
    b.fur(ellipse(0, 24, 21, 17), "#ffffff", line=0), b.eye(22, -2, 9), b.real(ellipse(0, 16, 8, 6), "#201820"), b.smile(28, 14)


def skates(b, apart=18, y=62):
    b.metal(both(stroke(f"M{apart - 14} {y + 9}H{apart + 14}Q{apart + 21} {y + 8} {apart + 20} {y + 2}", 4)), "silver")


def beast(b, head, coat, belly, scarf, stripes=None, tail=False):
    if tail:
        brush = taper([(16, 46), (44, 38), (54, 10)], [12, 22, 10])
        b.fur(brush, coat), b.mark(clipped(stroke("M26 28L32 60M34 24L62 44M38 14H70", 6), brush), "#282030")
    arms, trunk = both(taper([(20, 14), (36, 24), (44, 12)], [15, 14, 13])), even((0, 0), (22, 6), (29, 34), (22, 54), (0, 58))
    b.fur(both(ellipse(16, 59, 14, 9)), stripes or coat), b.fur(arms, coat), b.fur(trunk, coat, puff=.6)
    if stripes:
        b.mark(clipped(both(stroke("M14 24L32 20M14 36H32M12 46L30 52", 5)), trunk), stripes)
    else:
        b.tint(ellipse(0, 36, 16, 17), belly)
    b.real(stroke("M-20 10Q0 22 20 10M10 16L14 32", 9), scarf), b.draw(head, 0, -28, .72)


def hero(b, skating=False):
    b.draw("penguin", 0, 0, 1, tie=PINK)
    if skating:
        skates(b, 18, 58)


def joker(b):
    for turn, colour in ((-52, "#8a3cf0"), (52, "#22b0f0"), (0, PINK)):
        b.gloss(moved(leaf(66, 34), 0, 8, 1, turn), colour), b.metal(circle(*polar(66, turn, 0, 8), 8))
    b.draw("emoji", 0, 26, .56), b.metal(rect(-34, -4, 68, 12, 6))


ANIMALS = {"lion": Fig(beast, head="lion", coat="#f4b040", belly="#ffe8b0", scarf="#2890f0"),
           "zebra": Fig(beast, head="zebra", coat="#fcf8f0", belly=None, scarf="#9a48f0", stripes="#241c28"), "penguin": Fig(hero),
           "raccoon": Fig(beast, head=raccoon, coat="#9890a0", belly="#f0ecf4", scarf="#ff8020", tail=True)}
HEADS = {"lion": "lion", "Horse": "zebra", "Penguin": hero, "Squirrel": raccoon}


def gilded(b, what):
    b.sub(cast="gold").draw(what)


def medal(look, hues, what=None, words=None):
    p = Picture(120, 120)
    p.form(circle(60, 60, 55, hues[0]), "gloss", puff=.25)
    p.decal("".join(wedge(0, 55, 120 * i, 120 * i + 120, hue, 60, 60) for i, hue in enumerate(hues) if i))
    look.trim(p, hoop(60, 60, 55, 5), puff=.9)
    if what:
        fit(p, what, 60, 60, 80, 82)
    return lettering(p, words, 60, 60, 44 if len(words) > 1 else 76, room=92) if words else p


def unlit(look, colour):
    p = Picture(96, 96).form(circle(48, 48, 27, darker(colour, .12)), "gloss", puff=.7)
    look.trim(p, hoop(48, 48, 28, 5), puff=.9)
    return p


def rink(look, ice):
    c = 560
    chance = np.random.default_rng(2)
    tracks = "".join(hoop(c + chance.uniform(-60, 60), c + chance.uniform(-60, 60), chance.uniform(380, 470), 1.6, "#ffffff", opacity=.4) for _ in range(9))
    flake = around(c, c, 6, stroke("M0 0V-215M0 -90L-42 -128M0 -90L42 -128M0 -150L-28 -178M0 -150L28 -178", 11).replace("{fill}", "#ffffff"))
    p = Picture(1120, 1120, 1, 1).under(filled(circle(c, c, 548), (.55, lighter(ice, .5)), (1, ice), radial=(.5, .5, .5)) + tracks +
                                       around(c, c, 24, rect(-1.5, -540, 3, 200, 0, "#ffffff", opacity=.55), 7.5) + circle(c, c, 338, "#1c2466") +
                                       filled(circle(c, c, 244), "#7a5cf0", "#30288c", radial=(.5, .5, .5)) + group(flake, opacity=.4))
    p.form(hoop(c, c, 545, 24, PINK) + hoop(c, c, 338, 12, PINK), "gloss", puff=.8)
    look.trim(p, hoop(c, c, 244, 9) + around(c, c, 48, circle(0, -545, 7)), puff=.9)
    return p


def pointer(b):
    b.metal("M0 -250L52 -150L18 -160L24 50L0 78L-24 50L-18 -160L-52 -150Z", chisel=10), b.metal(circle(0, 0, 46)), b.jewel(circle(0, 0, 32), PINK)


def needle():
    p = Picture(120, 520, 1)
    pointer(Pen(p, 60, 260))
    return p


def music_box(b):
    b.gloss(rect(-42, -56, 84, 112, 10), "#ffffff", "#c0c0c8", puff=.25)
    for y, r in ((-28, 15), (18, 28)):
        b.metal(hoop(0, y, r, 5), "silver"), b.real(circle(0, y, r - 3), "#303040", puff=.3), b.metal(circle(0, y, r / 3), "silver")


def note(b):
    b.gloss(ellipse(-16, 34, 22, 16) + rect(-2, -50, 9, 86) + path("M4 -50Q14 -26 36 -18Q40 0 30 10Q30 -14 4 -20Z"), "#ffffff", "#e0e0e0")


def disco(b):
    ball = circle(0, 0, 56)
    chance = np.random.default_rng(4)
    b.gloss(ball, "#a8b8e8", puff=.9)
    for x in range(-56, 56, 14):
        for y in range(-56, 56, 14):
            b.paint(clipped(rect(x + 1, y + 1, 12, 12), ball), chance.choice(["#ffffff", "#d0e0ff", "#8898e0", "#ff9ad0"]))


def lucky_wheel(look):
    hues = {1: "blue", 2: "green", 5: "purple", 10: "orange", 20: "red", 50: "gold", -1: "#384058"}
    p = tables.wheel(look, 420, [None] * 24, [hues[value] for value in WHEEL])
    for i, value in enumerate(WHEEL):
        words = lettering(Picture(1, 1), {-1: "EXIT", 50: "NEXT"}.get(value, f"×{value}"), 0, 0, 27 if 0 < value < 50 else 22).layers[0]["svg"]
        p.flat(moved(moved(words, 0, -158, 1, -90), 210, 210, 1, 15 * i))
    return p


def snowfield(g, snow="#b4dcff"):
    g.sky(190).range("mountains", 195, 120, "#a8dcf4", .35, .8).plain(190, snow, 0, 10, .03)
    tree = Fig("fir", snow=True)
    return lambda g: g.pair(tree, 330, 215, 90).pair(tree, 215, 235, 130).pair(tree, 70, 300, 200).pair(Fig("crystals", colour="#a8dcf4"), 90, 570, 170)


def animal_ring(album, hour, ice, band, skating=False):
    look = album.look
    album.ground("bg", snowfield, hour)
    album.add("rink", rink, look, ice, density=1)
    album.add("pointer", needle, density=1)
    for name, what in ANIMALS.items():
        album.figure(name, what, 200, 210), album.figure("gold_" + name, Fig(gilded, what=what), 200, 210)
    album.figure("hero", Fig(hero, skating=skating), 170, 200)
    sprites = {"empty_all": (["#2858d8"],), "B": (["#8a3cf0"], None, "B"), "heart_blue": (["#e8f4ff"], "heart"), "black_blue": (["#e8f4ff"], "suit"),
               "joker_blue": (["#e8f4ff"], joker), "wheel_wild": ([PINK], None, "WILD")}
    for hue, colour in HUES.items():
        album.add("lamp_" + hue, tables.lamp, look, 96, colour), album.add("dark_" + hue, unlit, look, colour)
        sprites["all_" + hue] = [colour], None, "ALL"
        sprites |= {f"{name}_{hue}": ([colour], head) for name, head in HEADS.items()}
    sprites |= {name + "_all": (list(HUES.values()), head) for name, head in HEADS.items()}
    for name, how in sprites.items():
        album.add(name, medal, look, *how)
    plates = {"bet_gray": "#34487c", "bet_red": "#c01830", "bet_green": "#128434", "bet_yellow": "#c08400", "bet_blue": "#1868e0", "bonus_frame": "#40208c", "bonus_red": "#d01848"}
    for name, colour in plates.items():
        album.plate(name, colour)
    for times in (2, 3, 4):
        album.word(f"{times}x", f"×{times}", 110, fills=("#fff8b0", "#ffb010"))
    album.file("sprites.atlas", str, f'<Atlas pictures="{" ".join([*sprites, *plates, "2x", "3x", "4x"])}"/>\n')
    album.add("sheet", frames.panel, look, 1130, 490, "#182868", density=1)
    for name, what in {"music_box": music_box, "disco": disco, "drum": "drum"}.items():
        album.figure(name, what, 190)
    album.figure("note", note, 56)
    zigzag = "M44 8L24 70L52 84L26 150L50 162L38 232"
    album.add("bolt", flat, 80, 240, blurred(line(zigzag, 16, "#8a50ff"), 5) + line(zigzag, 5))
    album.add("wheel", lucky_wheel, look), album.add("wheel_rim", frames.button, look, 130, 130, PINK)
    album.figure("flapper", lambda b: (b.metal("M0 60L-24 -20Q0 -52 24 -20Z", chisel=6), b.jewel(circle(0, -16, 12), PINK)), 44, 70)
    gold = ("#fff8b0", "#ffb010")
    for name, words in {"luck": "GOOD LUCK", "result": "RESULT", "start": "GAME START", "name": "QUORREL"}.items():
        album.word("word_" + name, words, 80)
    for name, words in {"you": "YOU WIN", "big": "BIG WIN", "mega": "MEGA WIN"}.items():
        album.word("word_" + name, words, 46, fills=gold)
    album.digits(fills=gold)
    key = {letter: name for name, letter in DIGITS.items()}
    album.file("win.font", str, f'<Font letters="0123456789,*YBM" pictures="{" ".join("digits_" + key[c] for c in "0123456789,x")} word_you word_big word_mega" spacing="-10" space="24"/>\n')
    album.file("plain.font", str, '<Font face="title" digits="0.575" outline="0.09" outlineColor="0.03 0.04 0.16 1" top="1 1 1 1" bottom="1 1 1 1"/>\n')
    sounds(album, band)


def tune(band, seed, bars, drive, changes):
    return band.varied(seed=band.seed + seed, tune=None, **changes).song(bars, drive)


def sounds(album, band):
    fast = dict(bpm=band.bpm + 26)
    for seed, (name, (bars, drive, changes)) in enumerate({
            "music_1": (8, 1, {}), "music_2": (8, .8, dict(lead="bell")), "run_1": (4, 1.5, fast), "run_2": (4, 1.5, fast | dict(lead="marimba")),
            "colorGameBGM": (4, 1.6, fast | dict(lead="square")), "animalGameBGM": (4, 1.7, fast | dict(scale="minor", lead="horns")),
            "bonusGameBGM": (4, 1.2, dict(lead="bell")), "extraOddsGameBGM": (4, 1.6, fast | dict(scale="blues")), "freeGameBGM": (4, 1.6, fast | dict(beat="war", lead="flute")),
            "ResultBGM_NoWin": (4, .4, {}), "ResultBGM_YouWin": (4, 1.2, fast), "lionSolo": (4, 1.4, fast | dict(lead="horns")), "zebraSolo": (4, 1.4, fast | dict(lead="pan")),
            "penguinSolo": (4, 1.4, fast | dict(lead="bell")), "squirrelSolo": (4, 1.4, fast | dict(lead="reed"))}.items()):
        album.sound(name, tune, band, seed, bars, drive, changes)
    album.sounds(["button", "bet_up", "bet_down", "round_start", "bets_close", "tick", "hurry", "stop", "trigger", "multiply", "fly", "change", "reveal", "level_up", "laser",
                  "blast", "lose", "tension", "collect", "reel_stop", "count_end"], band)
    for i in range(9):
        album.sound(f"bet_{i + 1}", band.short_call, i, i + 2)
    for word in ("red green yellow lion zebra penguin squirrel heart spade joker wild lionlucky zebralucky penguinlucky squirrellucky colorSpeaker thunderLighting "
                 "partyBall drum luckyWheel nextStage").split():
        album.sound("say_" + word, band.call, word)
    for name, (low, high, secs) in {"lion": (150, 70, .7), "zebra": (900, 500, .5), "penguin": (420, 620, .25), "squirrel": (1500, 2300, .2)}.items():
        album.sound("cry_" + name, cry, low, high, secs)


def cry(low, high, secs):
    voice = synth.glide(low, high, secs, lambda p: np.sin(p + 2 * np.sin(p / 11)) + .4 * np.sin(2 * p))
    return effect(2 * secs + .1, *[(voice * np.hanning(len(voice)), at, .5) for at in (0, secs * .9)], level=-21)
