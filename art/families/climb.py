"""What the monkey races share: the climbers, the eagle, the monkey king and the pieces of the board."""
import json

from band import effect
from rig import *
from studio import *

VESTS = ("#e82830", "#1c70e8", "#f8c010", "#20a838", "#9030e0", "#ff7410")
SIDES = (("banker", "#d8142a", "crown"), ("tie", "#1f9d2f", "clover"), ("player", "#1a74e0", "lucky_star"))
ARMS, LEGS = ("left_arm", "right_arm"), ("left_leg", "right_leg")


# --- the climbers

def monkey_arm(b, side, fur, skin):
    b.fur(taper([(16 * side, 0), (39 * side, -24), (33 * side, -58), (23 * side, -74)], [17, 14, 12, 11]), fur, puff=.8)
    b.fur(circle(20 * side, -78, 9) + ellipse(12 * side, -76, 6, 4), skin, puff=.7)


def monkey_leg(b, side, fur, skin):
    b.fur(taper([(10 * side, 36), (33 * side, 42), (24 * side, 62)], [20, 16, 11]), fur, puff=.8)
    b.fur(ellipse(18 * side, 66, 12, 7), skin, puff=.7)


def monkey_tail(b, fur):
    b.fur(taper([(4, 40), (18, 72), (42, 80), (52, 62), (41, 54), (37, 63)], [9, 8, 8, 7, 6, 5]), fur, puff=.8)


def monkey_body(b, fur, vest=VESTS[0], number="1"):
    b.fur(ellipse(0, 22, 23, 28), fur, puff=.6)
    b.gloss(even((0, -12), (20, -10), (27, 14), (26, 40), (0, 44)), vest, puff=.5)
    b.real(circle(0, 20, 17.5), "#ffffff", "#fff4dc", material="soft", puff=.15, line=.4, lift=.3)
    b.paint(letters(number, 0, 20, 32, "block"), "#201018")


def monkey_head(b, fur, skin, mood="keen"):
    b = b.sub(0, -36)
    b.fur(both(circle(32, -1, 11)), fur, puff=.5), b.mark(both(circle(33, -1, 6.5)), darker(skin, .12))
    b.fur(ellipse(0, -2, 31, 28) + taper([(-2, -26), (2, -36), (11, -39)], [11, 7, 1]) + taper([(-6, -26), (-8, -33), (-14, -35)], [8, 5, 1]), fur, puff=.55)
    b.fur(even((0, -11), (7, -18), (18, -16), (23, -5), (20, 4), (23, 13), (14, 23), (0, 26)), skin, puff=.4, line=.5)
    b.tint(both(circle(17, 9, 4.5)), "#ff7868", 2), b.bump(ellipse(0, 14, 15, 9), 1.3, 3), b.paint(both(ellipse(2.6, 6, 1.4, 1.8)), "#5a2810")
    ink = lambda d: b.real(stroke(d, 2.6), "#301410", line=0, lift=0)
    if mood == "joy":
        ink("M-16 -3Q-10 -11 -4 -3M16 -3Q10 -11 4 -3"), b.smile(9, 26, 14)
    elif mood == "scared":
        b.eye(10, -5, 8, "#301410", pupil=.3), b.real(ellipse(0, 17, 6, 7), "#5a0810", material="soft", puff=.1)
    elif mood == "sad":
        ink("M-16 -2Q-9 0 -4 -6M16 -2Q9 0 4 -6M-8 19Q0 11 8 19"), b.jewel(moved(leaf(13, 9), 17, 13), "#68c8ff")
    else:
        b.bead(10, -5, 5.2), b.smile(11, 20, 9)


def climber(album, fur="#c4641c", skin="#ffdcb0"):
    rig = Rig("monkey", skins={str(i + 1): dict(vest=vest, number=str(i + 1)) for i, vest in enumerate(VESTS)})
    rig.part("root").part("tail", Fig(monkey_tail, fur=fur), at=(4, 40), on="root")
    for name, side in (("left", -1), ("right", 1)):
        rig.part(name + "_leg", Fig(monkey_leg, side=side, fur=fur, skin=skin), at=(10 * side, 36), on="root")
        rig.part(name + "_arm", Fig(monkey_arm, side=side, fur=fur, skin=skin), at=(16 * side, 0), on="root")
    rig.part("body", Fig(monkey_body, fur=fur), at=(0, 30), on="root")
    head = Fig(monkey_head, fur=fur, skin=skin)
    rig.part("head", head, at=(0, -10), on="body", **{mood: Fig(head, mood=mood) for mood in ("joy", "scared", "sad")})

    face = lambda mood: hold("head", "picture", mood)
    spread = lambda parts, by: hold(parts[0], "angles", by) + hold(parts[1], "angles", -by)
    reach = lambda parts, by, lag: wave(parts[0], "at", (0, by), lag) + wave(parts[1], "at", (0, -by), lag)
    tail = sway("tail", by=14)
    rig.state("Idle", 1.8, breathe("body", "head") + tail)
    rig.state("ReadyGo", .5, wave("root", "at", (0, 3)) + wave("body", "scale", (.03, -.04)) + sway("tail", by=24))
    rig.state("Climb", .5, reach(ARMS, 11, 0) + reach(LEGS, 10, .5) + wave(ARMS[0], "angles", -9) + wave(ARMS[1], "angles", -9) + wave("body", "angles", 5, .1) +
              wave("root", "at", (0, 4), 0, 2) + tail)
    rig.state("ClimbYa", .6, face("joy") + hold(ARMS[1], "angles", -38) + wave(ARMS[1], "angles", 20) + wave("head", "angles", 8) + wave("root", "at", (0, 5), 0, 2) + tail)
    rig.state("Yaya", .5, face("joy") + spread(ARMS, 34) + in_turns(ARMS, 16) + wave("root", "at", (0, 6)) + tail)
    rig.state("Scare", .16, face("scared") + wave("root", "at", (2.5, 0)) + wave("head", "angles", 3, .3))
    rig.state("Lose", 2, face("sad") + hold("head", "at", (0, -5)) + wave("head", "angles", 7) + sway("tail", by=4))
    rig.state("JumpDown", .7, keys("root", "at", (0, (0, 0)), (.4, (0, 44), "OutQuad"), (.8, (0, -6), "InQuad"), (1, (0, 0), "OutQuad")), loops=False)
    rig.state("Fall", 1.5, face("scared") + spread(ARMS, 50) + in_turns(ARMS, 22, 0, 6) + keys("root", "at", (0, (0, 0)), (.2, (14, 36), "OutQuad"), (1, (40, -1100), "InQuad")) +
              keys("root", "angles", (0, 0), (1, -500)), loops=False)
    rig.add_to(album)


def coconut_monkey(b, fur="#c4641c", skin="#ffdcb0", medal=False):
    """Drizzet's hero: it cheers from the top of a coconut."""
    b.fur(circle(0, 78, 44), "#7a4420", puff=.8, texture="wood_up"), b.mark(circle(-11, 88, 5) + circle(11, 88, 5) + circle(0, 104, 5), "#2c1408")
    monkey_tail(b.sub(22, -24, 1, -30), fur)
    for side in (-1, 1):
        monkey_leg(b.sub(side * 4, -6), side, fur, skin), monkey_arm(b.sub(side * 3, 8, .9, side * (48 if side > 0 else 30)), side, fur, skin)
    monkey_body(b, fur, VESTS[1] if medal else VESTS[0])
    if medal:
        b.real(both(stroke("M15 -8L2 12", 6)), "#e82830"), b.metal(circle(0, 22, 19)), b.carve(star(0, 22, 12, 5), 1.2)
    monkey_head(b.sub(0, 3, 1.3, -7), fur, skin, "joy" if medal else "keen")


# --- the eagle and the monkey king

def eagle_wing(b, colour):
    spine = lambda t: (-6 - 46 * t * (1 - t) + 6 * t, -4 - 96 * t)
    for shade, length, count in ((darker(colour, .25), 60, 13), (colour, 36, 11)):
        for t in np.linspace(0, 1, count):
            b.fur(moved(leaf(length * (.85 + .4 * t * t), 18), *spine(t), 1, 92 - 84 * t ** 2.2), shade, line=.45, puff=.3)
    b.fur(taper([spine(0), spine(.5), spine(1.04)], [30, 22, 9]), lighter(colour, .15), puff=.5, line=.4)


def eagle_body(b, colour):
    """It flies to the left."""
    b.fur("".join(moved(leaf(62, 22), 40, 8, 1, t) for t in (78, 114, 96)), "#fff8ec", line=.5)
    b.real("".join(stroke(f"M{x} 24L{x - 10} 48M{x - 10} 48l-13 3M{x - 10} 48l-7 12M{x - 10} 48l6 11", 5.5) for x in (2, 24)), "#ffc428")
    b.fur(blob([(-50, -10), (-14, -20), (30, -10), (56, 8), (26, 28), (-16, 30), (-48, 14)]), colour, puff=.6)
    b.fur("".join(moved(leaf(40, 20), -56, -4, 1, t) for t in (70, 150, 96, 124)) + ellipse(-62, -8, 26, 21), "#ffffff", puff=.5, line=.5)
    b.real("M-80 -18Q-108 -20 -110 4Q-110 10 -106 12Q-102 2 -92 3L-72 6Q-82 -4 -80 -18Z", "#ffc428")
    b.eye(-68, -12, 6.5, "#f0b010", slant=-16, pair=False), b.fur(taper([(-80, -15), (-68, -20), (-52, -25)], [3, 6, 1]), "#e8e4f0", line=.5)


def diving_eagle(b, colour="#6c4020"):
    b = b.sub(turn=-28)
    eagle_wing(b.sub(-18, -6, .92, -14), darker(colour, .25)), eagle_body(b, colour), eagle_wing(b.sub(0, 2, 1, 40), colour)


def eagle(album, colour="#6c4020"):
    rig = Rig("eagle", 1.15)
    rig.part("far", lambda b: eagle_wing(b.sub(-12, -4, .88, -18), darker(colour, .25)), at=(-12, -4), on="body")
    rig.part("body", Fig(eagle_body, colour=colour)).part("near", Fig(eagle_wing, colour=colour), at=(0, -4), on="body")
    beat = lambda wing: keys(wing, "scale", (0, (1, 1)), (.45, (1, -.7), "InOutSine"), (1, (1, 1), "InOutSine"))
    rig.state("fly", .5, beat("far") + beat("near") + wave("body", "at", (0, 7), .1))
    rig.state("dive", .3, hold("body", "angles", 16) + hold("near", "angles", -24) + hold("far", "angles", -20) + in_turns(("near", "far"), 5))
    rig.add_to(album)
    album.figure("eagle_large", Fig(diving_eagle, colour=colour), 400, 340, density=1)


def king_on_cloud(b, cloud="#ffe9a0"):
    b.draw("monkey_king", 0, 0), b.draw("cloud", -6, 70, .95, colour=cloud)


# --- the board

def slab(look, width, height, colours, rim=None, r=12):
    """A polished tile, in a rim of the look's stuff or of a metal."""
    p, box = Picture(width, height), (2, 1.5, width - 4, height - 5, r)
    p.form(rect(*box, "#fff"), rim, bevel=3) if rim else look.frame(p, rect(*box), bevel=3)
    inner = rect(6.5, 6, width - 13, height - 14, r - 4)
    p.form(filled(inner, *colours), "gloss", bevel=2.5, lift=0)
    return p.flat(clipped(filled(rect(6, 6, width, height * .36), (0, "#ffffff", .16), (1, "#ffffff", .02)), inner)).render(outline=1, shadow=.2)


def monkey_light(number, fur, skin, is_lit=False):
    p = Picture(96, 76)
    if is_lit:
        p.under(filled(ellipse(48, 38, 48, 38), (0, "#ffffff", 1), (.7, "#fff060", .95), (1, "#ffc020", 0), radial=(.5, .5, .5)))
    monkey_head(Pen(p, 37, 62, .68), fur, skin, "joy" if is_lit else "keen")
    b = Pen(p, 68, 48)
    b.metal(circle(0, 0, 21), "gold" if is_lit else "silver"), b.gloss(circle(0, 0, 17.5), VESTS[number - 1], puff=.4)
    return lettering(p, str(number), 68, 48, 29)


def side_sign(colour, emblem):
    """A label stands on its lower part."""
    p = Picture(120, 120)
    b = Pen(p, 60, 58)
    b.metal(circle(0, 0, 54)), b.gloss(circle(0, 0, 47), colour, puff=.35)
    return fit(p, emblem, 60, 51, 64, 56)


def rounded(draw, tile, width):
    """One tile of what `draw` paints three tiles high, so that it repeats without a seam."""
    p = Picture(width, 3 * tile)
    draw(Pen(p, width / 2, 0))
    return p.render(outline=1.2, shadow=0)[round(tile * 1.5):round(tile * 3)]


def shared(album, fur="#c4641c", skin="#ffdcb0", feathers="#6c4020", cloud="#ffe9a0"):
    climber(album, fur, skin), eagle(album, feathers)
    album.figure("king", Fig(king_on_cloud, cloud=cloud), 260, 300)
    for number in range(1, 7):
        album.add(f"Light0{number}_Nor", monkey_light, number, fur, skin)
        album.add(f"Light0{number}_Win", monkey_light, number, fur, skin, True)
    for name, *sign in SIDES:
        album.add("side_" + name, side_sign, *sign)
    album.plate("plate"), album.digits()
    album.word("word_go", "GO!", 150)
    album.word("word_free", "FREE MONKEY", 48), album.word("word_bonus", "BONUS ODDS", 48)


def shared_sounds(album, band):
    album.sounds({"BtnRebet": "bet_up", "BtnClear": "bet_down", "BtnInfoAndOther": "button", "Go": "round_start", "RaceFinishWin": "fanfare", "BTP_Run": "step",
                  "BTP_Stop": "stop"}, band)
    album.sound("EagleWander", cry)
    for words in ("Bank", "Tie", "Player"):
        album.sound("Reel_" + words, band.call, words + " wins")


def cry():
    screech = lambda f, seconds: synth.fade(synth.glide(f, f * .62, seconds, lambda p: np.sin(p + 1.6 * np.sin(p * .07))), .03, seconds * .6)
    return effect(1.6, (screech(2900, .25), 0, .2), (screech(3100, .9), .28, .25), (synth.whoosh(1.2, 400, 2400), .2, .4), room=1.4)


def falling():
    return effect(1.3, (synth.crack(.16, 1300), 0, .7), (synth.fade(synth.glide(1500, 260, 1.1), .02, .3), .08, .25))


# --- Drizzet's two

def motion_table(seed):
    """Paths to the height 9600, in segments of 40 ticks. Each rises evenly but for a swell that is over at the finish: 1 to 10 get there first, 11 to 20 next, the
    others later. A path goes on beyond the top, since its last segment is never played out."""
    chance, paths = np.random.default_rng(seed), {}
    for number in [*range(1, 21), *range(31, 148)]:
        arrival = chance.uniform(*((1430, 1435) if number <= 10 else (1440, 1445) if number <= 20 else (1455, 1478)))
        t = np.arange(0, 1561, 40) / arrival
        swell = sum(chance.uniform(20, 46) * np.sin(2 * np.pi * (chance.uniform(.8, 1.6) * k * t + chance.random())) for k in (1, 2, 3))
        heights = 9600 * t + swell * np.clip(t * 9, 0, 1) * np.clip((.955 - t) * 8, 0, 1)
        paths[f"number{number}"] = [[round(step / 40, 3), 40] for step in np.diff(heights)]
    return json.dumps(paths, separators=(",", ":")) + "\n"


def palm_trunk(b):
    for i in range(-1, 14):
        y = 32 * (12 - i)
        b.fur(path(f"M-17 {y + 40}L-22 {y + 2}Q0 {y + 11} 22 {y + 2}L17 {y + 40}Z"), ("#8c8058", "#786c48")[i % 2], puff=.7, line=.5)


def frond(b, colour="#34a040", length=100):
    at = lambda t: (length * t, -length * (.62 * t - .7 * t * t))
    b.fur(taper([at(0), at(.5), at(1)], [3, 4, 0]) +
          "".join(moved(leaf(length * .3 * (1.15 - t * .7), length * .085), *at(t), 1, 62 + 70 * t + side * 50) for t in np.linspace(.12, .97, 12) for side in (-1, 1)), colour, line=.3)


def palm_crown(b):
    for colour, turns in (("#1c7434", (-58, 38)), ("#3cb040", (-30, 6))):
        for turn in turns:
            frond(b.sub(turn=turn), colour), frond(b.sub(turn=-turn, flip=True), colour)
    b.gloss(circle(-12, 10, 11) + circle(12, 10, 11), "#7c4c20", puff=.9)


def palm_shore(g, sea):
    g.sky(400, .4).range("hills", 412, 50, "#3c8c74", .55).water(400, sea, mirror=.4).plain(540, "#f8dc9c", 0, 10, .025)
    return lambda g: g.put("palm", 90, 640, 600).put(Fig("palm", flip=True), 1370, 640, 560).put("palm", 1190, 570, 300, .2)


def high_sky(g, sea):
    g.sky(900, .3, sun=(1130, 700)).range("mountains", 905, 150, "#3c8c74", .6).range("hills", 912, 60, "#2c8454", .4).water(900, sea, mirror=.4)


def beach(look, hour):
    g = Ground(look, hour, size=(1440, 520), image=np.zeros((520, 1440, 4), np.float32))
    g.plain(230, "#f8dc9c", 0, 8, .03).put("palm", 110, 262, 250).put(Fig("palm", flip=True), 1350, 270, 230)
    for what, x, y, height in (("fern", 250, 262, 70), ("rock", 1230, 290, 54), ("starfish", 700, 380, 40), ("shell", 1010, 350, 34), ("crab", 480, 340, 44), ("fern", 1180, 256, 56)):
        g.put(what, x, y, height)
    return g.image


def cloud_bank():
    """One half of the curtain; its clouds thin out to the right."""
    p, chance = Picture(1000, 760, .75, 1), np.random.default_rng(4)
    p.under(rect(0, 0, 700, 760, 0, "#c8dcf4"))
    b = Pen(p)
    for depth, colour in enumerate(("#b8d0f0", "#d4e4f8", "#ecf4fe", "#ffffff")):
        for y in range(40 + 50 * (depth % 2), 860, 150):
            for x in range(60 + 90 * (depth % 2), 860 - 60 * depth, 230):
                b.sub(x + chance.uniform(-24, 24), y + chance.uniform(-18, 18), chance.uniform(1.7, 2.2)).draw("cloud", colour=colour)
    return p.render(outline=0, shadow=0)


def bunting():
    p = Picture(840, 50)
    p.form(line("M4 6H836", 4, "#fff4dc"), "soft", puff=.8)
    return p.form("".join(polygon([(x, 7), (x + 34, 7), (x + 17, 42)], ("#ffffff", "#282030")[i % 2]) for i, x in enumerate(range(6, 810, 36))), "matt", bevel=1.5)


def numbered_balloon(b, number):
    b.draw("balloon", 0, 0, colour=VESTS[number - 1]), b.paint(letters(str(number), 0, -18, 52, "block"), "#ffffff")


def speed_lines():
    chance = np.random.default_rng(2)
    lines = "".join(taper([(x, y), (x + 150, y), (x + 330, y)], [0, chance.uniform(2, 7), 0], "#fff") for x, y in zip(chance.uniform(0, 390, 26), chance.uniform(6, 294, 26)))
    return Picture(720, 300, 1, 1).flat(lines).render(outline=0, shadow=0)


def dot(colour, size):
    p = Picture(size, size)
    b = Pen(p, size / 2, size / 2 - 1)
    b.metal(circle(0, 0, size / 2 - 4)), b.gloss(circle(0, 0, size * .4 - 4), colour, puff=.3)
    return p


def drizzet(album, hour, sea, tiles, band, medal=False):
    look = album.look
    shared(album)
    album.ground("bg_main", palm_shore, hour, sea=sea)
    album.add("bg_race", landscape, look, high_sky, hour, size=(1440, 1220), sea=sea, density=1, quality=80)
    album.add("beach", beach, look, hour, density=1)
    album.add("trunk", rounded, palm_trunk, 128, 52)
    album.add("curtain", cloud_bank, density=.75), album.add("bunting", bunting), album.add("speed_lines", speed_lines, density=1)
    album.figure("crown", palm_crown, 230, 150), album.figure("frond", frond, 260, 130), album.figure("cloud", Fig("cloud", colour="#ffffff"), 220, 100)
    album.figure("hero", Fig(coconut_monkey, medal=medal), 190, 210)
    album.figure("sweat", lambda b: b.jewel(leaf(30, 22), "#68c8ff"), 24, 30)
    album.figure("pointer", lambda b: b.gloss(polygon([(-20, -12), (20, -12), (0, 16)]), "#ff3030", bevel=4), 50, 42)
    album.figure("marker", Fig(monkey_head, fur="#c4641c", skin="#ffdcb0"), 58, 52), album.figure("trophy", "trophy", 56)
    for number in range(1, 7):
        album.figure(f"balloon_{number}", Fig(numbered_balloon, number=number), 64, 104)
    for name, size, colours, rim in (("BetPanel_Nor", (152, 78), tiles, None), ("BetPanel_Chose", (152, 78), ("#e0281c", "#7c0410"), "gold"),
                                     ("BetPanel_Side", (152, 78), ("#3c2478", "#1c0c40"), "silver"), ("FBet_bg_01", (75, 64), ("#e0281c", "#7c0410"), "gold"),
                                     ("FBet_bg_02", (75, 64), tiles, None), ("BetWin_Frame", (220, 110), ("#e0281c", "#7c0410"), "gold"), ("history_row", (204, 75), tiles, None)):
        album.add(name, slab, look, *size, colours, rim)
    album.add("out_frame", frames.glow_frame, 146, 72, "#fff040", 1.2)
    album.add("heading", frames.heading, look, None, 230, 54)
    album.add("CountDown_G_Bottom", dot, "#0c6428", 104), album.add("CountDown_R_Bottom", dot, "#48040c", 104)
    album.add("info_Page_Nor", dot, "#483828", 28), album.add("info_Page_Light", dot, "#50e040", 28)
    album.panel("sheet", 980, 480)
    album.word("word_ready", "READY", 120), album.word("word_win", "WIN", 30)
    for name, colour in (("you", "blue"), ("big", "red"), ("mega", "purple")):
        album.word(f"word_{name}_win", name.upper() + " WIN", 104, colour, arch=16)
    for table in range(4):
        album.file(f"motion_{table}.json", motion_table, table)

    shared_sounds(album, band)
    album.sound("BGM_0", band.varied(bpm=band.bpm - 20).song, 16, stereo=True)
    album.sound("BGM_1", band.varied(bpm=band.bpm + 16, seed=band.seed + 1).song, 8, 1.6, stereo=True)
    album.sounds({"BigWin": "feature_end", "MegaWin": "win_big", "BtnPanelBet": "pick", "OtherBetMoney": "catch", "TakeMoney": "collect", "TakeMoneyDindin": "win_medium",
                  "Ready": "hurry", "CloudIn": "fly", "CloudOut": "spin", "MonkeyTrigger": "trigger", "EagleTrigger": "alarm", "MonkeyWander": "wild", "BalloomBoom": "crack",
                  "Zanqui_Shoot": "laser", "Zanqui_Leave": "fly", "SpecialNumRandom": "tick", "SpecialNumResult": "multiply", "SpecialPanelNarrow": "level_down",
                  "MonkeyUp": "level_up", "Zanqui_WhirlAndShoot": "change"}, band)
    album.sound("EagleAtkMonkey", falling)
    album.sound("PressYourBet", band.call, "place your bets"), album.sound("NoMoreBet", band.call, "no more bets")
