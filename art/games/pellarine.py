"""Pellarine: fish, shrimp and crab at a stall of a river market, in the morning."""
from dealers import Pose
from families.dice import croupier, dish
from studio import *

look = Look(("#e8c890", "#d83a2a"), metal="wicker", ornament="rope", letters="round", accent="gold")
album = Album("pellarine", look)
RED, SKIN, CREAM = "#d83a2a", "#f8c898", "#fff6e0"
FACES = [Fig("carp", colour="#2888e0"), Fig("shrimp"), Fig("gourd", colour="#48b048"), Fig("cash"), Fig("crab", colour="#e02820"), Fig("rooster", colour="#c06828")]
TINTS = ["#2888e0", "#ff8850", "#48b048", "#f0b820", "#e02820", "#9a58c8"]
SINGLES = (2, 4, 0, 5, 1, 3)  # the faces in the order of their areas


def face(b, which=0):
    b.gloss(rect(-50, -50, 100, 100, 18), "#fffcf4", bevel=7)
    if which is not None:
        b.paint(edge(-44, -44, 88, 88, 13, 4), TINTS[which]), b.draw(FACES[which], 0, 0, .64)


def side(which):
    p = Picture(96, 96).flat(rect(0, 0, 96, 96, 14, "#fffcf4") + edge(6, 6, 84, 84, 10, 4, TINTS[which]))
    return stack(p.render(outline=0, shadow=0), fit(Picture(96, 96), FACES[which], 48, 48, 74, 74).render(shadow=.2))


def broken(b):
    for turn, x, which in ((-16, -32, 4), (14, 34, 0)):
        b.draw(Fig(face, which=which, turn=turn), x, 6, .58)
    b.real("M4 -58L-12 -8L2 -6L-6 52L16 -16L2 -18L14 -56Z", "#ffd820")


def hero(b):
    b.draw("shrimp", -14, -8, 1.05), b.draw(Fig(face, which=4, turn=14), 34, 32, .58)


def straw_hat(b, y=-120):
    b.fur(f"M-58 {y + 2}Q-26 {y - 16} 0 {y - 40}Q26 {y - 16} 58 {y + 2}Q0 {y - 6} -58 {y + 2}Z", "#e8c070", texture="cloth", puff=.35)
    b.carve(stroke(f"M-38 {y - 9}Q0 {y - 14} 38 {y - 9}M-21 {y - 21}Q0 {y - 24} 21 {y - 21}", 1.2))


def vendor(b):
    b.gloss(ellipse(0, -102, 34, 32) + taper([(26, -90), (34, -70), (30, -48)], [13, 11, 4]), "#2a1c24", puff=.6)
    b.fur(even((0, -130), (22, -124), (29, -105), (26, -86), (13, -74), (0, -71)), SKIN, puff=.45, line=.8)
    b.tint(both(ellipse(18, -90, 6.5, 4)), "#ff8078", 2.4), b.bump(ellipse(0, -92, 2.4, 2.2), 1, 1.2)
    b.gloss("M-30 -100Q-30 -130 0 -130Q30 -130 30 -100Q22 -114 4 -116Q-20 -112 -30 -100Z", "#2a1c24"), straw_hat(b)


def cheering(b, arms=(120, 120)):
    def head(b):
        b.draw("face", hair="long"), straw_hat(b.sub(0, 130, 1.35))
    b.draw("doll", head=head, robe=RED, sash="#f0d070", arms=arms)


def sampan(b, fruit="orange"):
    b.fur("M-44 -6Q-44 -40 -14 -40Q12 -40 12 -6Z", "#c89850", texture="cloth"), b.carve(stroke("M-30 -6V-35M-15 -6V-39M0 -6V-35", 1.4))
    for x, y in ((22, -10), (36, -11), (50, -13), (29, -21), (43, -22)):
        b.draw(fruit, x, y, .17)
    b.fur("M-84 -26Q-56 -6 0 -6Q56 -6 84 -26Q66 18 0 18Q-66 18 -84 -26Z", "#7a4420", texture="wood"), b.gloss(stroke("M-80 -20Q-54 -3 0 -3Q54 -3 80 -20", 4), RED)


def basket(b):
    for x, y, what in ((-32, -24, "lemon"), (30, -24, "watermelon"), (0, -30, "orange")):
        b.draw(what, x, y, .36)
    b.fur("M-60 -16H60Q58 40 0 40Q-58 40 -60 -16Z", "#d0a050", texture="cloth"), b.carve(stroke("M-56 2H56M-46 20H46M-30 -14V34M0 -14V38M30 -14V34", 1.6))
    b.fur(rect(-64, -22, 128, 11, 5), "#a87430")


def market(g):
    g.sky(120, .4, sun=(330, 70)).range("hills", 112, 60, "#5c9c84", .6).range("woods", 128, 34, "#3c8c50", .35)
    for x, high, wall in ((90, 84, "#d8a060"), (250, 66, "#e8c890"), (470, 60, "#c87850"), (960, 62, "#e8c890"), (1170, 72, "#d8a060"), (1340, 86, "#c87850")):
        g.put(Fig("house", tiles="#b8482c", wall=wall), x, 136, high, .2)
    g.water(132, "#38a098", .7)
    return lambda g: g.pair(Fig(sampan, fruit="lemon"), 60, 340, 80).pair("lotus", 50, 520, 64).pair("lily_pad", 95, 440, 34)


def area(width, height, colour, shown):
    p = Picture(width, height).under(filled(rect(2, 2, width - 4, height - 4, 12), "#fffaec", mix("#f4dcb0", colour, .3)))
    p.flat(edge(3, 3, width - 6, height - 6, 11, 3.4, colour))
    for what, x, y, size in shown:
        fit(p, what, x, y, size, size)
    return p


def triple():
    p = area(130, 126, RED, [(Fig(face, which=None), x, y, 40) for x, y in ((44, 58), (86, 58), (65, 26))])
    for x, y in ((44, 58), (86, 58), (65, 26)):
        lettering(p, "?", x, y, 28, RED, None, "round")
    return p


def ground(colour):
    return Picture(290, 78).form(filled(rect(5, 5, 280, 68, 20), lighter(colour, .1), darker(colour, .25)), "soft", bevel=5)


def rainbow():
    p = Picture(760, 390, 1)
    return p.flat("".join(wedge(372 - 26 * (i + 1), 372 - 26 * i, -90, 90, colour, 380, 384) for i, colour in enumerate(("#f04040", "#ff9030", "#ffe040", "#50d060", "#40a8f0", "#9060e0")))).render(outline=0, shadow=0)


def thumb(b):
    b.fur(rect(-26, -8, 68, 58, 18) + taper([(-14, 4), (-4, -24), (0, -44)], [28, 24, 20]), "#ffc820"), b.carve(stroke("M12 8H42M12 22H42M12 36H40", 2.4))
    b.gloss(rect(-50, -6, 26, 58, 6), "#2878d8")


def broken_heart(b):
    b.draw("heart", colour="#9058a8"), b.paint(stroke("M0 -34L-10 -12L10 4L-6 24L0 48", 6), "#2c1030")


def tongue(b):
    b.draw("emoji", mood="wink"), b.real("M-12 26H14V44Q1 60 -12 44Z", "#ff5878")


def shout(b):
    b.gloss(taper([(0, -42), (0, -10), (0, 16)], [30, 22, 12]) + circle(0, 44, 12), RED)


def alike(b):
    for x, y in ((-28, 26), (28, 26), (0, -24)):
        b.draw(Fig(face, which=5), x, y, .5)


def all_six(b):
    for which in range(6):
        b.draw(Fig(face, which=which), (which % 3 - 1) * 38, 46 if which > 2 else 8, .36)
    b.draw("crown", 0, -36, .52)


def portrait_of(what, colour):
    c = Picture(72, 72).flat(filled(circle(36, 36, 32), lighter(colour, .5), colour))
    return stack(c.render(outline=0, shadow=0), fit(Picture(72, 72), what, 36, 36, 50, 50).render(shadow=.3))


def frame_of(colour):
    return Picture(76, 76).form(filled(hoop(38, 38, 33, 6), colour, colour).replace("{fill}", colour), "gloss", puff=.9, line=.5)


def medal(place):
    p = Picture(48, 48)
    Pen(p, 24, 24).gloss(star(0, 0, 21, 17, 10), ("#f0b020", "#b8c0cc", "#c87838", "#48a070", "#48a070")[place - 1], bevel=3)
    return lettering(p, str(place), 24, 24, 26, face="round")


album.ground("bg_main", market, "morning")
album.add("mat", tables.felt, look, 984, 440, "box", "#a03020", 18, density=1)
album.add("area_00", triple)
for i, which in enumerate(SINGLES):
    album.add(f"area_{i + 1:02}", area, 130, 126, TINTS[which], [(FACES[which], 65, 63, 98)])
for i, (a, b) in enumerate((a, b) for n, a in enumerate(SINGLES) for b in SINGLES[n + 1:]):
    album.add(f"area_{i + 7:02}", area, 183, 56, "#a86c34", [(FACES[a], 60, 28, 46), (FACES[b], 123, 28, 46)])
album.add("win_frame", frames.glow_frame, 80, 60, "#ffd020", .9, border=(44,) * 4)
album.figure("face_0", Fig(face, which=None), 104)
for which in range(6):
    album.figure(f"face_{which + 1}", Fig(face, which=which), 104, density=2), album.add(f"side_{which + 1}", side, which)
album.add("bowl", dish, 226, "#2c64b0", "#f4f8ff", RED, 34, "#1d4fb0")
for name, colour in (("plain", "#ffffff"), ("triple", "#28a838"), ("split", "#c82020"), ("allwin", "#f0b020")):
    album.add("ground_" + name, ground, colour)
album.add("rainbow", rainbow, density=1)
album.figure("hero", hero, 220), album.figure("basket", basket, 200, 150), album.figure("sampan", sampan, 170, 70), album.figure("sampan_2", Fig(sampan, fruit="apple", flip=True), 130, 56)
album.figure("cheering", cheering, 300, 340), album.figure("amazed", Fig(cheering, arms=(100, 20)), 260, 300)

ranks = lambda what, *casts: [(Fig(what, cast=cast) if cast else Fig(what)) for cast in casts]
scholar = lambda colour: Fig("face", hat="official", hat_colour=colour)
AVATARS = ([Fig("face")] + ranks("wealth_god", None, "gold") + ranks("monk", None, "jade", "amethyst", "gold") + ranks(scholar("#b06830"), None, "bronze", "jade") +
           ranks(scholar("#5878b0"), None, "silver", "china") + ranks(scholar(RED), None, "ruby", "gold") + ranks(Fig("face", hat="straw"), None, "wood", "silver", "gold") +
           [figure for which in (0, 1, 4, 5, 3, 2) for figure in (ranks(FACES[which], None, "ice", "amethyst", "gold") if which != 3 else
                                                                     [Fig("cash", metal=metal) for metal in ("iron", "bronze", "silver", "gold")])])
for i, what in enumerate(AVATARS):
    album.add(f"avatar_{i:02}", portrait_of, what, ("#58b0c8", "#e89858", "#78b868", "#c878a0")[(i * 7 // 5) % 4])
album.add("seat_empty", portrait_of, Fig("face", cast="stone"), "#708088")
for i, colour in enumerate(("#a8b0b8", "#38b848", "#3080e8", "#a048e0", "#ffc820")):
    album.add(f"frame_{i}", frame_of, colour)
EMOJIS = [FACES[0], FACES[1], FACES[4], FACES[2], FACES[5], FACES[3], alike, Fig("emoji", mood="angry"), "emoji", Fig("emoji", mood="wow"), thumb,
          Fig(thumb, turn=180), "heart", broken_heart, tongue, shout, Fig(face, which=1, turn=-12), all_six]
for i, what in enumerate(EMOJIS):
    album.figure(f"emoji_{i:02}", what, 76)
album.figure("split_die", broken, 76)
for place, metal in enumerate(("gold", "silver", "bronze"), 1):
    album.figure(f"crown_{place}", Fig("crown", metal=metal), 44, 40)
for place in range(1, 6):
    album.add(f"medal_{place}", medal, place)
for size in ("you", "big", "mega", "super"):
    album.word("word_" + size, size.upper() + " WIN", 88)
album.word("word_allwin", "ALL WIN", 130, arch=16), album.word("watermark", "Pellarine", 44)
album.panel("sheet", 1000, 480, "#5c2c18")

dealer = croupier("dealer", vendor, "#2c8c9c", RED, SKIN).idle("idle")
offering, shaking = Pose((-40, -20), (100, -14), -6, -5, mouth="talk"), lambda y: Pose((26, y), (50, y), -3, eyes="shut")
dealer.gesture("BringDiceIn", 1.3, {.6: offering, .9: offering}, {.02: "BowlIn", .1: "CloseLowerDealer", .6: "HandIn"})
for name, after in (("ThrowNormal", Pose(eyes="glad", mouth="talk")), ("ThrowCrack", Pose((-14, -68), (14, -68), eyes="wide", mouth="round")),
                    ("ThrowOut", Pose((-70, -110), (70, -110), eyes="wide", mouth="round"))):
    dealer.gesture(name, 5, {.35: offering, .55: shaking(-70), .7: shaking(-44), .85: shaking(-76), 1.1: Pose(right=(112, -40), lean=-10, head=-8, mouth="talk"),
                             2.2: Pose(lean=-5, head=-8), 3.2: after, 4.4: after}, {.05: "Prepare", .42: "CloseDice", 1.05: "ShowDice"})
dealer.gesture("Shrink", .6, {}, {.2: "ShowLowerDealer"})
inviting = Pose((-90, -28), (90, -28), head=4, mouth="talk")
dealer.gesture("LittleDealer_take dice", 2.4, {.5: Pose(right=(108, -6), lean=-9, head=-7), 1.1: inviting, 1.8: inviting._replace(mouth="", eyes="glad")}, {.55: "CloseDice", 1: "PlaceYourBet"})
dealer.add_to(album, 3)
album.entrance("78_Pellarine", "Pellarine", hero, company=[FACES[4], FACES[0], FACES[2], FACES[5]], colour="#38a8a0")

band = Band("G", "major", "pluck", 112)
album.sounds({"music_waiting": "music_calm", "music_betting_1": "music", "music_listen_1": "music_bonus", "tick": "tick", "time_up": "gong", "double": "multiply",
              "undo": "bet_down", "unit_2": "button", "unit_3": "bet_up", "count": "collect", "win_big": "win_large", "win_mega": "feature_end", "win_super": "jackpot",
              "bowl_in": "fly", "hand_in": "land", "turn_die": "step", "crack": "crack", "out": "change", "pop": "reveal", "pop_hard": "stop", "pop_last": "blast",
              "dealer_in": "level_up", "all_win": "fanfare", "all_lit": "trigger", "pick": "pick"}, band)
album.sounds({"music_betting_2": "music", "music_listen_2": "music_bonus"}, band.varied(key=band.key + 2, seed=5))
for line in ("place your bets", "no more bets"):
    album.sound("says_" + line.replace(" ", "_"), band.call, line)
