"""Pommeral: a potter's yard in the morning, animals of china, and the golden pot that laughs."""
from band import effect
from families.bowl import *
from rig import *
from studio import *
from synth import block, crack, glide

BLUE, PALE, CHINA = "#1d4fb0", "#dcecf7", ("#ffffff", "#e4eefc", "#a8c0e8")
look = Look((PALE, BLUE), metal="china", ornament="waves", letters="serif", accent="gold")
album = Album("pommeral", look)
ANIMALS = dict(dragon=("#d8142a", "square"), phoenix=("#8a2cc8", "flower"), tiger=("#12945c", "octagon"), horse=("#f07818", "shield"), monkey=("#1c78e0", "round"))


def painted(b, body, y, wide):
    """Blue bands and a blossom on a piece of china."""
    b.paint(clipped(rect(-90, y - wide - 9, 180, 5) + rect(-90, y + wide + 4, 180, 5), body), BLUE)
    b.paint(clipped(around(0, y, 6, ellipse(0, -wide * .55, wide * .26, wide * .4)) + both(moved(leaf(wide * 1.1, wide * .34), wide, y, 1, 75)), body), BLUE)


def vase(b, gilt=False):
    body = even((0, -56), (17, -56), (13, -36), (40, -12), (38, 22), (20, 54), (0, 56))
    b.metal(both(hoop(27, -33, 11, 5)))
    b.gloss(body, *CHINA, puff=.7), painted(b, body, 4, 17)
    b.metal(rect(-23, -62, 46, 9, 4) + rect(-25, 50, 50, 9, 4))


def teapot(b, colour="#e0203c"):
    b.metal(hoop(-46, 2, 20, 8))
    b.gloss(taper([(30, 22), (54, 8), (58, -14), (70, -24)], [22, 15, 11, 9]), colour, puff=.8)
    b.gloss(ellipse(0, 10, 47, 38), colour, puff=.7), b.gloss("M-27 -22Q0 -48 27 -22Z", colour)
    b.metal(rect(-31, -26, 62, 8, 4) + circle(0, -41, 8) + rect(-26, 42, 52, 8, 4))
    b.metal(around(0, 10, 6, ellipse(0, -11, 5.5, 8)), lift=.2), b.jewel(circle(0, 10, 5), "#ffffff")


def belly(b):
    b.metal(both("M20 42L24 62H42L38 36Z"), puff=.9)
    b.metal(even((0, -20), (38, -20), (58, 10), (48, 44), (0, 56)), puff=.6, line=.9)
    b.tint(both(ellipse(35, 20, 10, 7)), "#ff5a3c", 2)
    b.smile(17, 40, 22)
    b.gloss(rect(-49, -30, 98, 15, 7.5), *CHINA), b.paint("".join(circle(x, -22.5, 3.4) for x in range(-39, 40, 13)), BLUE)


def eyes(b):
    b.eye(19, 3, 9.5, "#1d4fb0", pupil=.6)


def laughing(b):
    b.real(both(stroke("M10 6Q19 -6 28 6", 4.4)), "#5a2408", line=0)


def arm(b):
    b.metal(taper([(50, 8), (66, 4), (72, -10)], [12, 10, 10]) + circle(73, -15, 9), puff=.9)


def lid(b):
    b.gloss("M-42 -28Q-36 -58 0 -60Q36 -58 42 -28Z", *CHINA, puff=.6)
    b.paint(stroke("M-36 -37Q0 -47 36 -37", 5), BLUE), b.metal(circle(0, -64, 9))


def heap(b, full=2):
    b.draw("hoard", 0, -38 - 5 * full, .8, rows=2 + full, jewels=full > 1)
    if full > 2:
        b.draw("ingot", 0, -80, .36)


def pot(b):
    b.draw(arm), b.draw(Fig(arm, flip=True)), b.draw(heap, full=3), b.draw(belly), b.draw(laughing)


def lowered(what):
    """For the rig, which stands on its feet."""
    return Fig(lambda b, what=what: b.draw(what, 0, -62))


rig = Rig("pot", scale=1.55)
rig.part("root")
rig.part("right", lowered(arm), at=(50, -54), on="body").part("left", lowered(Fig(arm, flip=True)), at=(-50, -54), on="body")
rig.part("heap", lowered(Fig(heap, full=1)), at=(0, -84), on="body", more=lowered(heap), most=lowered(Fig(heap, full=3)))
rig.part("body", lowered(belly), on="root").part("eyes", lowered(eyes), at=(0, -59), on="body", shut=lowered(laughing))
rig.part("lid", lowered(lid), at=(-42, -90), on="body")


def filled_to(level):
    return [*hold("heap", "picture", ("", "more", "most")[level]), *hold("lid", "picture", "none")]


for level in range(3):
    name = f"GoldenPot_Lv0{level + 1}"
    rig.state(name, 2.6 - .6 * level, [*filled_to(level), *breathe("body", by=1 + level * .6), *in_turns(("left", "right"), 8 + 7 * level), *blink("eyes", share=.1 + .2 * level)])
    rig.state(name + "Bon", .7, [*filled_to(level), *hop("body", 16), *shake("left", 30), *shake("right", -30), *keys("eyes", "picture", (0, "shut"), (.95, ""))], loops=False)
rig.state("GoldenPot_Open", .6, [*hold("heap", "picture", "most"), *hold("eyes", "picture", "shut"), *hop("body", 22), *in_turns(("left", "right"), 34),
                                 *keys("lid", "angles", (0, 50), (.5, 72), (1, 50))])
rig.state("GoldenPot_Close", .5, [*keys("heap", "picture", (0, "most"), (.4, "none")), *hold("eyes", "picture", "shut"), *keys("lid", "angles", (0, 60), (.5, 0, "InQuad")), *pop("body", 1.14)], loops=False)
rig.state("GoldenPot_Org", 1.2, [*hold("heap", "picture", "none"), *shake("body", 9, 6), *shake("lid", 14, 8)], loops=False)
rig.add_to(album)


def stand(b):
    b.fur(both(rect(38, 4, 14, 26, 4)), "#7c3c1c"), b.fur(rect(-66, -8, 132, 16, 7), "#a85c2c", texture="wood")


def kiln(b):
    b.fur(rect(-12, -86, 24, 60, 3), "#b8603c", material="matt", texture="stone"), b.fur(rect(-16, -90, 32, 9, 3), "#8c4428")
    dome = path("M-62 56Q-68 -40 0 -44Q68 -40 62 56Z")
    b.fur(dome, "#e09058", "#a85430", material="matt", texture="stone", puff=.6)
    b.carve(clipped("".join(rect(-70, y, 140, 1.2) + "".join(rect(x + y % 24, y, 1.2, 12) for x in range(-84, 70, 24)) for y in range(-36, 56, 12)), dome))
    b.real("M-27 56V20Q0 -18 27 20V56Z", "#40140c", puff=.1), b.paint("M-21 56V22Q0 -8 21 22V56Z", "#ff7a18", "light"), b.draw("flame", 0, 36, .32)


def rack(b):
    b.fur(both(rect(56, -56, 6, 120, 2)), "#7c4420", texture="wood")
    for row, y in enumerate((-22, 18, 58)):
        for i, x in enumerate((-36, 0, 36)):
            b.draw(vase if (i + row) % 2 == 0 else Fig(teapot, colour=("#58b898", BLUE, "#e8b050")[row]), x, y - 17 + 3 * ((i + row) % 2), .28)
        b.fur(rect(-64, y, 128, 5, 2), "#a8642c", texture="wood")


def yard(g, fire="#ffa040"):
    g.sky(clouds=.5).range("peaks", 400, 240, "#6c9cc8", .62).range("hills", 430, 110, "#6cac7c", .4)
    for x in (340, 560, 880, 1110):
        g.put("house", x, 455, 120, .2)
    g.plain(450, "#d8bc90", .12, 0, .04).put(kiln, 192, 500, 310, .05, glows=fire if g.hour == "night" else None).put(kiln, 1276, 480, 250, .1)
    return g.put(rack, 1330, 560, 210).put(vase, 1200, 540, 84).put(vase, 90, 560, 130).put(Fig("branch", flip=True), 1330, 20, 190, hangs=True)


def store(g):
    g.fill("#081c58", "#1d4fb0", "#0c2468").rays(720, 260, 900, "#a8d0ff", .2).plain(520, "#28407c", 0, 0, .03)
    return g.pair(rack, 120, 540, 380, .15).specks(60, "#ffe9a0").shade(.3, .2, .3)


album.ground("bg_main", yard, "morning"), album.ground("bg_free", yard, "night"), album.ground("bg_jp", store)
album.figure("stand", stand, 220, 70)
album.add("puff", lambda: Picture(64, 64).flat(blurred(circle(26, 34, 15, "#fff") + circle(40, 29, 14, "#fff"), 5)).render(outline=0, shadow=0), density=1)


def reel_frame():
    """China round the window; it stretches, and its corners are painted."""
    p = Picture(220, 220, 1.5, 2)
    b = Pen(p)
    b.gloss(edge(18, 18, 184, 184, 14, 25), *CHINA[:2], bevel=8)
    b.paint(edge(18, 18, 184, 184, 14, 3) + edge(11, 11, 198, 198, 19, 1.6), BLUE), b.metal(edge(29, 29, 162, 162, 4, 4))
    for x, y in ((22, 22), (198, 22), (22, 198), (198, 198)):
        b.gloss(around(x, y, 6, ellipse(0, -11, 7.5, 10)), "#3c78e0", BLUE), b.metal(circle(x, y, 6.5))
    return p


def frame_band(upright):
    image = reel_frame().render()
    return image[156:174, 5:47] if upright else image[5:47, 156:174]


def blossom(b):
    b.gloss(around(0, 0, 6, ellipse(0, -30, 20, 27)), "#3c78e0", BLUE), b.metal(circle(0, 0, 18))


album.add("reel_back", frames.reel_back, look, 150, 390, 1, "#12307c", density=1)
album.add("reel_frame", reel_frame, border=(84,) * 4), album.add("frame_side", frame_band, True), album.add("frame_top", frame_band, False)
album.figure("frame_knob", blossom, 46)
album.add("reel_line", lambda: Picture(14, 60).form(rect(4.5, -20, 5, 100, 0, PALE), "gloss", puff=.9), border=(0, 10, 0, 10))
reel_effects(album, "#ffb020")


def statue(b, name="tiger"):
    """A golden head on a tall vase."""
    body = even((0, -70), (26, -70), (22, -40), (50, 0), (50, 70), (30, 150), (0, 156))
    b.gloss(body, *CHINA, puff=.7), painted(b, body, 48, 27), b.metal(rect(-38, 148, 76, 14, 6) + rect(-32, -58, 64, 12, 5))
    b.draw(Fig(name, cast="gold"), 0, -112, 1.02)


WILD, POT, SCATTER = labelled(vase, "WILD", "purple"), labelled(pot, "WILD ×3", "red"), labelled(teapot, "FREE", "green")
album.symbols([*(tile(Fig(name, cast="gold", zoom=.94), *tiled) for name, tiled in ANIMALS.items()), *(Fig(name, cast="china") for name in list(ANIMALS)[:4]),
               letter("A", "red"), letter("K", "pink"), letter("Q", "green"), letter("J", "#28c8e8"), letter("8", "orange"), SCATTER, WILD, POT])
album.symbols({17 + 3 * i + piece: tall(Fig(statue, name=name), 3, colour, piece=piece) for i, (name, (colour, _)) in enumerate(ANIMALS.items()) for piece in range(3)})
album.symbols({32: letter("8", "gold")})
animate(album, "wild", 12, gleaming, WILD, "#c070ff"), animate(album, "fwild", 15, gleaming, POT, "#ffc040"), animate(album, "scat", 15, swaying, SCATTER, "#60ff90", (.5, .7))


def card(name, stars):
    p = Picture(190, 310)
    fit(p, Fig(name, cast="gold"), 95, 86, 140, 136)
    Pen(p).metal("".join(star(95 + (i - (stars - 1) / 2) * 27, 180, 13, 6) for i in range(stars)))
    return stack(backing(look, 190, 310, ANIMALS[name][0], "arch", 9), p)


def shelves():
    p = Picture(780, 410, 1.5, 1)
    Pen(p).fur("".join(rect(34, y, 712, 11, 4) for y in (156, 260, 364)), "#c88040", texture="wood", bevel=3)
    return stack(frames.panel(look, 780, 410, "#12307c"), p)


def scroll():
    p = Picture(820, 390, 1, 1)
    b, paper = Pen(p), rect(44, 24, 732, 340, 6)
    b.fur(paper, "#3c78e0", "#12307c", bevel=3, puff=.1), p.decal(clipped(beams(410, 195, 520, 26, PALE, .18), paper))
    b.paint(rect(44, 36, 732, 5) + rect(44, 347, 732, 5), PALE)
    b.gloss(mirrored(rect(20, 14, 40, 360, 16), 410), *CHINA[:2], spread=7), b.metal(mirrored(circle(40, 16, 13) + circle(40, 372, 13), 410))
    return p


def company(b, names=()):
    for i, name in reversed(list(enumerate(names))):
        for side in (-1, 1):
            b.draw(Fig(name, cast="gold" if name in ANIMALS else None, flip=side > 0, turn=8 * i), side * (150 + 108 * i), 16 * i, 1 - .1 * i)


for i, name in enumerate(reversed(ANIMALS)):
    album.add(f"card_{i}", card, name, i + 1)
album.add("card_back", backing, look, 202, 322, "#12307c", "arch", 9, density=1)
album.add("card_flash", frames.veil, 190, 310, 24, density=.5), album.add("card_glow", frames.glow_frame, 190, 310, r=24, density=1)
album.add("shelves", shelves), album.add("jp_scroll", scroll, density=1)
album.add("egg", nested, look, Fig("egg", colour="#eef4ff", band=BLUE), nest=BLUE), album.add("egg_ingot", nested, look, Fig("ingot"), "BONUS", "orange")
for i, (level, colour) in enumerate(POOLS.items()):
    album.add(f"chick_{i}", nested, look, Fig("chick", colour=lighter(colour, .25)), level.upper(), colour)
    album.word(f"jp_word_{i}", level.upper() + " JACKPOT", 66, colour)
for i, (words, colour, names) in enumerate((("YOU WIN", "blue", [teapot]), ("BIG WIN", "green", ["horse", vase]), ("MEGA WIN", "purple", ["tiger", "horse", vase]), ("SUPER WIN", "red", ["dragon", "phoenix", "tiger"]))):
    album.word(f"win_word_{i}", words, 80 + 7 * i, colour, 12)
    album.figure(f"win_company_{i}", Fig(company, names=names), 260 + 220 * len(names), 200, density=1)
album.word("word_free", "FREE", 76), album.word("word_spins", "SPINS", 76), album.word("word_of", "of", 76), album.word("word_pick", "PICK AN EGG", 40)
album.word("word_free_spins", "FREE SPINS", 22), album.word("word_choose", "CHOOSE YOUR ANIMAL", 52)
album.digits(size=96), album.plate("plate"), album.panel("sheet", 1120, 556), album.pools()
album.entrance("81_Pommeral", "Pommeral", pot, [Fig("dragon", cast="china"), vase, teapot, Fig("tiger", cast="china")], BLUE)


def taps():
    """A spoon on a cup."""
    return effect(.7, *[(block(1900 + 240 * i, .12), .15 * i, .5) for i in range(3)])


def shards():
    return effect(1, *[(crack(.12, 2600), at, .6 - 3 * at) for at in (0, .04, .1)], *[(glide(2900 + 250 * i, 4300, .09), .3 + i * .15, .3) for i in range(2)])


band = Band("F", "major", "bell", 108)
album.sounds(dict(MainGame="music", FG_BGM="music_free", JP_BGM="music_bonus", scatter="scatter_3", scatter_stop="scatter_1", JP_GoldG_off="level_down",
                  JP_GoldG_on="reveal", wild_coin3_bad="pick", wild_coin02="collect", Tree_lvup="step", FreeAlarm="alarm", FG_begining="feature_start", FG_begining2="change",
                  Free_click="pick", Jackpot_bonus="win_large", JP_award="jackpot", JP_change="change", Free_up="level_up", Spin="spin", ReelStop="reel_stop", InfoBtn="button",
                  WinNor="win_small", Win1to3="win_medium", Listen="tension", JP_TimeCountDown="tick", JP_TimeOut="bets_close", JP_Close="land", FreeGamePannelPopUp="fly",
                  FgRing="trigger", YouWinIn="multiply", BigWinUp_="level_up", MegaWinUp_="trigger", SuperWinUp_="fanfare", JpWinMusic="fanfare"), band)
album.sound("Free_golden", band.varied(bpm=86, seed=3).song, 4, .5)
album.sound("JP_choose", taps), album.sound("JP_broken", shards), album.sound("Coinx8_Loop", band.party, 5, 70)
for word in ("king", "how", "win"):
    album.sound(word, band.call, word)
for i, times in enumerate((2, 3, 4, 6, 8, 10, 15, 20, 30, 50)):
    album.sound(f"Win{times}", band.jingle, [(0, 2, 4, 5, 7, 4, 7, 9)[n % 8] + n // 8 * 2 for n in range(5 + 2 * i)], .11)
for i, name in enumerate(("WinMusic", "YouWin", "BigWin", "MegaWin", "SuperWin_")):
    album.sound(name, band.varied(bpm=128 + 8 * i, seed=20 + i).song, 2)
