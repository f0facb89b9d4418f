"""Wobblin: a travelling theatre of puppets on rods, by lamplight. The heroes look out of paper lanterns."""
from band import effect
from families.lamp_ring.quest import endless
from games.wobblin_puppets import *
from relief import noise
from studio import *

look = Look(("#f0b860", "#3a1a10"), metal="paper", ornament="plain", letters="brush", accent="bronze")
album = Album("wobblin", look)
COLOURS = {"red": "#e8202c", "green": "#18a850", "yellow": "#ffb810"}
SIDES = {"banker": ("B", "#d82030"), "player": ("P", "#1860d8"), "tie": ("T", "#189848")}
WOOD, PAPER = "#8a4a20", "#f6e2b4"
VOICES = {
    **{f"lucky_cong{i}": f"congratulations to seat {i}" for i in range(1, 9)}, "lucky_congall": "congratulations to everybody", "voice_award_wu1": "here comes Wukon", "voice_award_wu2": "equal of heaven",
    "voice_cannon": "cannon", "voice_sting": "strike after strike", "voice_type": "three of a kind", "voice_jp": "jackpot", "voice_winning": "we have a winner", "voice_fight_win": "the monkey wins", "voice_please_bet": "place your bets",
    "voice_stop_bet": "no more bets", "voice_sprint_start": "off we go", "voice_color_red": "all red", "voice_color_green": "all green", "voice_color_yellow": "all yellow"}
STAGE = 900, 300  # what lies inside the ring


# --- the ring

def lantern_shape(i=0):
    return path(smooth([(-50 + i, 0), (-42 + i, -26 + i * .6), (-20, -37 + i), (20, -37 + i), (42 - i, -26 + i * .6), (50 - i, 0), (42 - i, 26 - i * .6), (20, 37 - i), (-20, 37 - i), (-42 + i, 26 - i * .6)]))


def lantern(colour):
    p = Picture(112, 92, origin=(-56, -46))
    Pen(p).metal(rect(-22, -43, 44, 9, 4) + rect(-22, 34, 44, 9, 4), "bronze")
    p.form(filled(lantern_shape(), lighter(colour, .62), (.55, middle(colour)), darker(colour, .35), radial=(.5, .5, .62)), "soft", puff=.35, line=.8)
    return p.decal(clipped("".join(ellipse(0, 0, rx, 37, "none", stroke=darker(colour, .4), stroke_width=1.6, opacity=.45) for rx in (44, 32, 17)), lantern_shape()))


def shade():
    """The dark that lies over a lantern."""
    return Picture(112, 92, origin=(-56, -46)).flat(group(lantern_shape(-1).replace("{fill}", "#1c0a06") + rect(-23, -44, 46, 11, 4, "#1c0a06") + rect(-23, 33, 46, 11, 4, "#1c0a06"), opacity=.72))


def side(letter, colour):
    """A folding fan of paper with the side's letter."""
    p = Picture(112, 112, origin=(-56, -56))
    b = Pen(p)
    b.fur(around(0, 0, 16, wedge(16, 52, -11.4, .4) + wedge(16, 49, .4, 11.4)), colour, chisel=4, line=.3)
    b.fur(circle(0, 0, 35), PAPER, puff=.12), b.metal(stroke("M0 -35A35 35 0 1 1 -.1 -35", 4.5), "bronze")
    return lettering(p, letter, 0, 0, 52, rim=darker(colour, .5), face="slab")


# --- painted paper

def aged(image, warm=.34):
    """As if it were painted on old paper."""
    image = image.copy()
    grey = image[..., :3].mean(-1, keepdims=True)
    paper = np.array([1, .87, .62], np.float32) * (.35 + .72 * grey)
    image[..., :3] = np.clip(image[..., :3] * (1 - warm) + paper * warm, 0, 1) * (1 + noise(*image.shape[:2], 1.2, 1.2, 5)[..., None] * .02)
    return image


def scaled_to(image, width, height):
    return np.asarray(Image.fromarray((image.clip(0, 1) * 255).astype("uint8")).resize((width, height), Image.LANCZOS), np.float32) / 255


def scroll(land, hour, seed):
    """A tile of the scroll that passes behind the puppets."""
    def paint(width):
        return aged(scaled_to(landscape(look, land, hour, seed=seed, tint=.12)[170:640, :1440], width, STAGE[1]))
    return endless(paint, STAGE[0], 120)


def arena(land, hour, **choices):
    return aged(scaled_to(landscape(look, land, hour, tint=.15, **choices)[150:630], *STAGE), .2)


def hall():
    """The theatre round the stage: boards, a striped canopy and curtains."""
    g = Ground(look, "dusk", 4, tint=0).fill("#7a3c18", "#e0a050", "#a05c28")
    p = g.canvas()
    boards = "".join(rect(x, 0, 58, 640, 0) for x in range(0, 1440, 60))
    p.form(boards.replace("{fill}", "#d89448"), "matt", bevel=2, lift=0, texture="wood_up")
    p.form("".join(path(f"M{x} 0H{x + 72}V{58 + 16 * (i % 2)}Q{x + 36} {92 + 16 * (i % 2)} {x} {58 + 16 * (i % 2)}Z", "#d8402c" if i % 2 else "#f6dca0") for i, x in enumerate(range(0, 1440, 72))), "matt", puff=.2, texture="cloth")
    p.form(rect(0, 566, 1440, 80).replace("{fill}", "#a8602c"), "soft", bevel=6, texture="wood")
    g.layer(p, 0)
    for x, flip in ((60, False), (1380, True)):
        g.put(Fig("curtain", colour="#b01a2c", flip=flip), x, 620, 600)
    for x in (190, 1250):
        g.glow(x, 250, 330, "#ffb048", .55)
    return g.glow(720, 330, 620, "#ffd890", .4).shade(.2, .25, .25).image


def proscenium():
    """The wooden frame of the stage, with the cord on which the lanterns hang."""
    w, h = STAGE[0] + 56, STAGE[1] + 56
    p = Picture(w, h, 1.5, 1)
    p.form(edge(14, 14, w - 28, h - 28, 20, 26).replace("{fill}", WOOD), "gloss", bevel=8, spread=8, texture="wood")
    look.trim(p, edge(26, 26, w - 52, h - 52, 12, 4), puff=.9)
    corner = "".join(moved(circle(0, 0, 17) + star(0, 0, 13, 6, 8), x, y) for x in (18, w - 18) for y in (18, h - 18))
    return look.trim(p, corner, bevel=4)


def sheet(width, height):
    """Paper between two rods: what the bets lie on."""
    p = Picture(width, height, 1.5, 1)
    p.form(filled(rect(22, 18, width - 44, height - 36), "#fff2cc", (.5, PAPER), "#d8b878"), "matt", bevel=2, spread=6, texture="paper")
    p.decal(edge(36, 34, width - 72, height - 68, 10, 2.4, "#b05028", opacity=.55) + edge(42, 40, width - 84, height - 80, 7, 1.2, "#b05028", opacity=.45))
    for y in (14, height - 14):
        p.form(rect(10, y - 9, width - 20, 18, 9).replace("{fill}", "#7a2c18"), "gloss", puff=.8, spread=5, texture="wood")
    return look.trim(p, "".join(rect(x, y - 12, 14, 24, 5) for x in (2, width - 16) for y in (14, height - 14)), puff=.8)


def card(width, height, colour, bright):
    colour = colour if bright else mix(darker(colour, .3), "#6a4a38", .38)
    p = Picture(width, height)
    p.form(filled(rect(4, 3, width - 8, height - 9, 14), lighter(colour, .3), (.5, middle(colour)), darker(colour, .22)), "matt", bevel=4, texture="paper")
    p.decal(edge(11, 10, width - 22, height - 23, 9, 2, "#fff4d0", opacity=.6 if bright else .25))
    return p.decal(circle(46, height / 2 - 2, 35, "#fff2cc", opacity=.85 if bright else .3))


def gong():
    """The clock: it hangs from its cord."""
    p = Picture(150, 164, origin=(-75, -89))
    b = Pen(p)
    b.real(both(stroke("M40 -46L8 -84", 4)), "#c02030", line=0), b.metal(circle(0, 0, 66), "bronze", puff=.3), b.metal(stroke("M0 -58A58 58 0 1 1 -.1 -58", 5))
    return p.form(filled(circle(0, 0, 48), "#5c2412", "#2a0e08"), "gloss", puff=.12, lift=0, line=.6)


album.add("hall", hall, density=1, quality=80)
album.add("proscenium", proscenium)
album.add("bets", sheet, 880, 348, density=1, quality=80)
album.add("sheet", frames.panel, look, 1120, 556, quality=70)
album.add("tag", card, 78, 78, "#b8793c", False)
album.plate("plate", "#4a2010")
album.add("clock", gong)
album.add("halo", frames.glow_frame, 152, 92, "#ffe060", 1.1, border=(44,) * 4)
for name, colour in (*COLOURS.items(), ("side", "#8a48c8")):
    album.add("field_" + name, card, 158, 98, colour, True), album.add("field_" + name + "_dark", card, 158, 98, colour, False)
for name, colour in COLOURS.items():
    album.add("lamp_" + name, lantern, colour)
album.add("lamp_dark", shade)
for name, (letter, colour) in SIDES.items():
    album.add("side_" + name, side, letter, colour)
for name, what in zip(("boy", "sand", "bull", "monkey"), (red_boy, sand, bull_king, monkey)):
    album.figure("hero_" + name, what, 92)
for i, what in enumerate((fan_lady, horned_king, crab_general, bone_lady, dragon_king, wolf_god)):
    album.figure(f"enemy_{i + 1}", what, 150)
for i, (land, hour) in enumerate((("peaks", "dawn"), ("terraces", "afternoon"), ("savanna", "sunset"), ("grove", "morning"), ("heaven", "dusk"))):
    album.add(f"scroll_{i + 1}", scroll, land, hour, i + 1, density=1, quality=72)
for i, (land, hour) in enumerate((("volcano", "sunset"), ("cave", "noon"), ("sea", "afternoon"), ("desert", "night"), ("underwater", "noon"), ("heaven", "night"))):
    album.add(f"arena_{i + 1}", arena, land, hour, density=1, quality=74)
album.add("ball", lambda: portrait(lambda b: (b.gloss(circle(0, 0, 20), "#fff4d8"), b.paint(stroke("M-14 -12Q-4 0 -14 12M14 -12Q4 0 14 12", 2), "#d8202c")), 42))
album.figure("wukon_face", monkey, 420, density=1)
album.word("word_vs", "VS", 120, "red"), album.word("word_win", "WIN", 56, "red")
for i, word in enumerate(("WUKON", "GREAT SAGE", "EQUAL OF HEAVEN")):
    album.word(f"word_wukon_{i + 1}", word, (118, 70, 62)[i], "red")
for rig in (wukon_rig(), *enemy_rigs()):
    rig.add_to(album)

# --- sounds

band = Band("E", "hill", "reed", 136)
battle = band.varied(lead="horns", scale="minor", beat="war")


def tune(base, number, bars, drive=1.0, faster=0):
    return base.varied(seed=base.seed + number, bpm=base.bpm + faster, key=base.key + (0, 2, -2, 3, 5, -3)[number % 6]).song(bars, drive)


def crowd(*blows):
    """Blows one after the other, as (frequency, time)."""
    return effect(blows[-1][1] + .6, *[(part, at, .6) for f, at in blows for part in (synth.drum(f, .22), synth.crack(.08, 10 * f))])


for i in range(5):
    album.sound(f"bg0{i + 2}", tune, band, i, 8, stereo=True)
for i in range(4):
    album.sound(f"BG{i + 1}", tune, band.varied(lead="bell"), i + 10, 4, 1.3, 10, stereo=True)
for i in range(6):
    album.sound(f"bg_m{i + 1}", tune, battle, i + 20, 6, 1.6, 8, stereo=True)
album.sound("e05", tune, band.varied(bpm=104), 30, 8, .6, stereo=True)
album.sounds({
    "e01": "bets_close", "e02": "tick", "e03": "step", "e04": "collect", "e06": "gong", "e07": "tick", "e08": "tension", "runHit": "stop", "run_extra": "reveal", "01Coin": "pick", "02Out": "catch",
    "Bet1": "button", "Bet2": "bet_up", "Bet3": "bet_up", "BetClear": "bet_down", "sound_bet_error": "lose", "03_VS": "alarm", "award_swing": "feature_start", "win_small": "win_large",
    "110_wukonPrize_02": "trigger", "swing_circle": "fly", "swing_hit": "crack", "swing_hit_after": "firework", "fan_died": "level_down", "corner_died": "lose",
    "14_type_windAtk": "wave", "25_jp_thundarAtk": "thunder", "26_jp_waveAtk": "wave", "09_sting_waveAtk": "wave", "36_monkey_bigBanAtk2": "blast", "30_lucky_giantAtk2": "land", "38_monkey_cloudAtk": "fly",
    "37_monkey_birdAtk": "fly", "12_type_swordAtk": "crack", "20_color_floorAtk2": "land", "21_color_huluAtk": "gong", "21_color_huluAtk2": "bubbles", "21_color_huluAtk2b": "collect", "04_canon_headAtk2": "crack"}, band)
for name, blows in {
        "34_monkey_kick": ((90, 0), (120, .12)), "34_monkey_kick2": ((120, 0),), "33_monkey_littleMonkeyAtk": ((180, 0), (220, .07)), "35_monkey_multi_atk": ((110, 0), (130, .2), (150, .4)), "36_monkey_bigBanAtk": ((70, 0),),
        "12_type_kick2": ((140, 0),), "20_color_floorAtk": ((80, 0), (80, .18)), "05_canon_multiAtk": ((240, 0), (260, .1), (280, .2)), "monkey_beHit": ((150, 0), (100, .05)), "67_type_beHit": ((190, 0), (130, .05)),
        "68_color_beHit": ((110, 0), (70, .05)), "51_sting_beHit2": ((210, 0), (170, .04)), "43_canon_beHit2": ((260, 0), (220, .04)), "75_jp_beHit2": ((85, 0), (60, .06)), "82_lucky_beHit2": ((130, 0), (90, .05))}.items():
    album.sound(name, crowd, *blows)
for i, name in enumerate(("08_sting_sumonAtk", "08_sting_sumonAtk2", "04_canon_headAtk", "24_jp_sumonAtk", "24_jp_sumonAtk2", "30_lucky_giantAtk", "28_lucky_wolfAtk", "52_sting_beHit", "45_canon_beHit", "76_jp_beHit", "83_lukcy_beHit")):
    album.sound(name, battle.jingle, ((3, 5, 8), (8, 10, 7), (7, 6, 3), (0, 3, 5), (5, 8, 5), (-2, 0, 3), (8, 9, 8, 5), (4, 2, 0), (6, 3, 1), (2, 0, -3), (5, 1, -1))[i], .12, None, 0, 70)
for i, hero in enumerate(("boy", "sand", "cow", "monkey")):
    for k, colour in enumerate(COLOURS):
        album.sound(f"voice_{colour}_{hero}", band.short_call, 8 - k, 10 - 2 * i, 9 - i)
for name, degrees in {"bank": (7, 4), "tie": (5, 5), "player": (4, 7)}.items():
    album.sound("voice_" + name, band.short_call, *degrees)
for name, words in VOICES.items():
    album.sound(name, band.call, words)

album.first_ground = lambda: hall(), (), {}
album.entrance("27_Wobblin", "Wobblin", red_boy, company=[monkey, bull_king, sand, fan_lady], colour="#f0b860")
