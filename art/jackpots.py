"""The shared jackpot's two games: the god of wealth with his wheel, and the vault of treasures."""
from studio import *
from synth import bell, block, coin, cymbal, drum, glide, gong, hz, marimba, pluck, shaker, whoosh

look = Look(colours=("#8a1230", "#d8142a"))
album = Album("jackpots", look)
SKIN, ROBE, BEARD = "#ffcfa0", "#d8142a", "#2a1a22"


def canvas(w, h, x=None, y=None, density=1.5):
    """A picture whose (0, 0) lies in its middle, or at x, y; and a pen there."""
    p = Picture(w, h, density, 2 if w * h < 160000 else 1, (-(w / 2 if x is None else x), -(h / 2 if y is None else y)))
    return p, Pen(p)


# Props

def sycee(b):
    b.metal("M-46 -14Q0 -30 46 -14Q0 8 -46 -14Z", tone="#b08040", puff=.3)
    b.metal(ellipse(0, -14, 25, 22))
    b.metal("M-58 -26Q-34 -2 0 -2Q34 -2 58 -26Q56 6 34 24Q0 32 -34 24Q-56 6 -58 -26Z", puff=.7)
    b.jewel(circle(0, 13, 6), "red")


def cash(b):
    b.metal(circle(0, 0, 30), bevel=4)
    b.carve(hoop(0, 0, 23, 2.4))
    b.real(rect(-8, -8, 16, 16, 2), "#6a1408", material="matt", puff=0, lift=0)


def billow(b, top="#ffffff", foot="#ffc4d0"):
    b.fur("".join(circle(*c) for c in ((-62, 8, 17), (-40, 0, 22), (-10, -4, 25), (24, -3, 24), (52, 5, 19), (70, 12, 11))) + rect(-72, 6, 146, 19, 10), top, foot, puff=.42)
    curl = lambda x, y, r: f"M{x - r} {y + r * .4}A{r} {r} 0 1 1 {x + r * .7} {y + r * .5}A{r * .62} {r * .62} 0 1 1 {x - r * .2} {y - r * .35}"
    b.carve(stroke(curl(-10, 0, 13) + curl(-42, 5, 10) + curl(26, 2, 12) + curl(54, 9, 8), 1.8), .8)


def lantern(b):
    b.real(stroke("M0 -140V-30M0 30V74", 3), "#e0a020")
    b.real(ellipse(0, 0, 42, 34), "#ff8a4a", "#e01a20", "#9a0818", material="gem")
    b.carve("".join(ellipse(0, 0, rx, 34, "none", stroke="#000", stroke_width=1.4) for rx in (12, 28)), .6)
    b.metal(rect(-16, -40, 32, 10, 3) + rect(-16, 30, 32, 10, 3))
    b.real("M-5 52H5L9 86H-9Z", "#f0a013", material="soft")


# The god

def head(b, gaze="front"):
    dx, dy = {"front": (0, 0), "side": (11, 0), "up": (3, -9)}[gaze]
    b.metal(both(stroke("M50 -38L104 -46", 9)))
    b.metal(both(moved(ellipse(0, 0, 35, 22), 124, -50, 1, -10)), bevel=5)
    b.gloss(both(moved(ellipse(0, 0, 26, 14), 124, -50, 1, -10)), ROBE)
    b.jewel(both(circle(124, -50, 7)), "teal")
    b.fur(both(ellipse(68, 36, 13, 24)), SKIN)
    b.fur(even((0, -28), (50, -18), (66, 24), (70, 58), (46, 88), (0, 96)), "#ffe4c4", SKIN, "#f0a878", puff=.5)
    b.tint(ellipse(dx - 42, 50 + dy, 15, 11) + ellipse(dx + 42, 50 + dy, 15, 11), "#ff8878", 5)
    f = b.sub(dx, dy)
    if gaze == "front":
        f.paint(both(stroke("M14 31Q27 15 41 31", 5.5)), BEARD)
    else:
        for side in (-1, 1):
            f.real(ellipse(side * 27, 28, 12, 11), "#ffffff", "#ffffff", material="eye", lift=0)
            f.bead(side * 27 + dx * .35, 28 + dy * .3, 8, pair=False)
    f.gloss(both(taper([(12, 10), (28, 3), (48, 12)], [5, 10, 2])), BEARD)
    f.gloss(even((0, 84), (20, 84), (19, 106), (0, 133 - dy, 1)), BEARD)
    f.smile(60, 46, 25)
    f.gloss(both(taper([(3, 55), (22, 56), (38, 68), (43, 94)], [7, 12, 9, 2])), BEARD)
    f.fur(ellipse(0, 44, 12, 9), "#ffb890", puff=.8)
    b.gloss(even((0, -112), (36, -104), (48, -66), (44, -40), (0, -40)), ROBE)
    b.gloss(even((0, -72), (50, -62), (68, -26), (66, -4, 1), (0, -16)), ROBE)
    b.metal(stroke("M-66 -4Q0 -24 66 -4", 13))
    b.metal(both(stroke("M20 -40Q34 -60 46 -44Q50 -32 38 -32", 4)))
    b.draw(sycee, 0, -102, .5)
    b.metal(circle(0, -36, 18))
    b.jewel(circle(0, -36, 12), "teal")


def robe(b):
    b.gloss(both(ellipse(42, 98, 32, 13)), BEARD)
    b.fur(even((0, -100), (56, -88), (86, -30), (104, 40), (102, 88, 1), (0, 98)), "#ff5040", ROBE, "#8c0618", puff=.45)
    b.metal(stroke("M-100 84Q0 102 100 84", 12))
    b.mark("".join(hoop(x, y, 9, 2.5) for x, y in ((-72, 58), (-44, 68), (72, 58), (44, 68), (-62, -30), (62, -30))), "#ffc040")
    b.metal(stroke("M-46 -86Q0 -20 46 -86", 12))
    b.gloss("M-24 34H24L28 84Q0 98 -28 84Z", "#1a58c8")
    b.real(stroke("M-96 16Q0 48 96 16", 19), "#12a070", material="gem")
    b.draw(cash, 0, 32, .85)


def sleeve(b):
    """Points to the right from its shoulder."""
    b.fur(ellipse(90, -4, 19, 17) + moved(ellipse(0, 0, 7, 12), 86, -20, 1, -10), SKIN, puff=.7)
    b.carve(stroke("M96 -10H107M97 -3H108M96 4H106", 1.4), .7)
    b.fur(blob([(-10, -16), (30, -26), (70, -26, 1), (74, 38, 1), (30, 34), (-8, 18)]), "#ff5040", ROBE, "#8c0618")
    b.metal(stroke("M70 -24Q79 6 73 36", 11))


def holding(b):
    sleeve(b.sub(0, 0, .82, -18, flip=True))
    b.draw(sycee, -66, -18, .9)


def god(b):
    sleeve(b.sub(56, -14, turn=-28))
    robe(b.sub(0, 46))
    head(b.sub(0, -128))
    holding(b.sub(-66, 0))


def part(draw, w, h, x=None, y=None, scale=1, **choices):
    p, b = canvas(w, h, x, y)
    draw(b.sub(0, 0, scale), **choices)
    return p


for gaze in ("front", "side", "up"):
    album.add("god_" + gaze, part, head, 330, 270, gaze=gaze)
album.add("god_robe", part, robe, 250, 230)
album.add("god_arm", part, sleeve, 130, 100, 16)
album.add("god_ingot_arm", part, holding, 150, 150, 123, 90)
album.add("god_cloud", part, billow, 330, 110, 168, 58, 1.85)
album.figure("god_gold", Fig(god, cast="gold"), 380, 420)


# The wheel. Sector i lies 4 + 30 i degrees against the clock from the top.

SECTORS = {0: "grand", 2: "mini", 4: "major", 6: "minor", 8: "mini", 10: "minor"}


def wheel_face():
    p, b = canvas(510, 510)
    for i in range(12):
        light, colour, dark = shades(POOLS[SECTORS[i]]) if i in SECTORS else ("#ffd060", "#e8860c", "#8a3404")
        p.form(moved(filled(wedge(0, 253, -15, 15), light, (.3, colour), dark), turn=-4 - 30 * i), "soft", bevel=5, lift=0)
    b.metal(around(0, 0, 12, rect(-2.5, -252, 5, 252), 11) + hoop(0, 0, 251, 6), puff=.9, line=.4)
    b.metal(around(0, 0, 12, circle(0, -238, 8), 11), "silver", puff=1)
    for i, pool in SECTORS.items():
        y, size = -200, 52
        for c in pool.upper():
            at = lambda *more: moved(letters(c, 0, y, size, "block", *more), turn=-4 - 30 * i)
            p.flat(at(size * .09, darker(shades(POOLS[pool])[2], .5)) + at(0, "#fff3b0"))
            y, size = y + size * .72, size * .86
    return p.render(outline=0, shadow=0)


def wheel_rim():
    p, b = canvas(580, 580)
    b.gloss(hoop(0, 0, 266, 34), "#a80c22", puff=.5)
    b.metal(hoop(0, 0, 282, 8) + hoop(0, 0, 254, 6), puff=.9)
    b.metal(around(0, 0, 24, circle(0, -268, 9)), line=.3)
    b.real(around(0, 0, 24, circle(0, -268, 6)), "#ffe0a0", material="gem", line=0)
    return p


def wheel_lamps():
    return canvas(580, 580)[0].flat(around(0, 0, 12, aura(0, -268, 21, "#ffc040", 1) + circle(0, -268, 6, "#fff")))


def cover(colour):
    p, b = canvas(510, 510)
    light, middle_, dark = shades(colour)
    p.form(filled(circle(0, 0, 253), light, (.45, middle_), dark, radial=(.5, .5, .5)), "soft", bevel=8, lift=0)
    b.paint(around(0, 0, 8, path("M0 0Q110 -90 0 -252Q60 -250 100 -232Q160 -70 0 0Z", opacity=.3)), dark)
    b.metal(hoop(0, 0, 249, 8) + hoop(0, 0, 150, 5) + hoop(0, 0, 64, 5), puff=.9)
    for i in range(8):
        b.sub(turn=45 * i).draw(sycee, 0, -196, .72)
        b.sub(turn=45 * i + 22.5).draw(cash, 0, -106, .8)
    return p.render(outline=0, shadow=0)


def hub(b):
    b.metal(star(0, 0, 49, 43, 16), bevel=5)
    b.jewel(circle(0, 0, 37), "red", puff=.45)


def pointer(b):
    b.metal("M0 60L-23 8A25 25 0 1 1 23 8Z", bevel=5)
    b.jewel("M0 42L-14 5A16 16 0 1 1 14 5Z", "teal")


def sector_light(strength, t):
    p = canvas(170, 270, y=270)[0]
    shape = wedge(54, 250, -15, 15, "#ffe9a0")
    rim = shape.replace('fill="#ffe9a0"', 'fill="none" stroke="{c}" stroke-width="{w}" stroke-linejoin="round"')
    p.flat(group(shape, opacity=.5 * strength) + blurred(rim.format(c="#ffb020", w=8), 3.5) + rim.format(c="#fff", w=4))
    for k in range(6):
        x, y = polar(70 + (k / 3 + t) % 1 * 175, 15 if k < 3 else -15)
        p.flat(star(x, y, 17, 3, 4, fill="#fff"))
    return p


def disc(w, h, *stops):
    return canvas(w, h)[0].flat(filled(ellipse(0, 0, w / 2, h / 2), *stops, radial=(.5, .5, .5)))


def heaven(top, middle_, low, mist):
    p, b = canvas(1440, 640, 0, 0, 1)
    p.under(filled(rect(0, 0, 1440, 640), top, (.55, middle_), low) + aura(760, 380, 620, low, .55) + aura(335, 300, 260, "#ffd060", .5))
    chance = np.random.default_rng(4)
    p.under("".join(star(x, y, r, r / 4, 4, fill="#fff2c0", opacity=.7) for x, y, r in chance.uniform((0, 60, 2), (1440, 420, 8), (70, 3))))
    for x, y, s in ((90, 250, 1.2), (1330, 280, 1.3), (520, 130, .9), (1090, 170, .9)):
        billow(b.sub(x, y, s), mix(mist, middle_, .55), middle_)
    for row, y in enumerate((450, 505, 555)):
        for x in range(-40 + row * 110, 1560, 250):
            billow(b.sub(x, y + chance.uniform(-16, 16), 1.9, flip=x % 3 == 0), mix(mist, middle_, .6 - row * .2), mix(middle_, low, .3))
    for x, y, s in ((60, 150, .9), (185, 125, .7), (1170, 150, .8), (1275, 120, .62), (1385, 165, .9)):
        b.draw(lantern, x, y, s)
    return p.render(outline=0, shadow=.25)


def titled(upper, lower, colour, face="block"):
    words = word(upper, 96, colour, arch=12, face=face), word(lower, 150, colour, face=face)
    h, w = sum(i.shape[0] for i in words) - 30, max(i.shape[1] for i in words)
    image = motion.put(np.zeros((h, w, 4), np.float32), words[0], w / 2, words[0].shape[0] / 2)
    return motion.put(image, words[1], w / 2, h - words[1].shape[0] / 2)


album.add("wheel_face", wheel_face)
album.add("wheel_rim", wheel_rim)
album.add("wheel_lamps", wheel_lamps, density=.75)
album.add("wheel_cover", cover, "red", density=1.5)
album.add("mega_cover", cover, "purple", density=1.5)
album.add("wheel_hub", part, hub, 104, 104)
album.add("wheel_pointer", part, pointer, 64, 92, 32, 28)
album.add("wheel_flash", disc, 560, 560, (0, "#ffffff"), (.9, "#ffe860", 1), (1, "#ffd020", 0), density=.4)
album.add("big_light", disc, 620, 420, (0, "#fffbe0"), (.45, "#ffd060"), (.92, "#f08a18", 1), (1, "#f08a18", 0), density=.5)
for i in range(8):
    album.add(f"JP_Win_Start_{i}", sector_light, 1 - i % 2 * .9, i / 8, density=1)
    album.add(f"JP_Win_Loop_{i}", sector_light, 0, i / 8, density=1)
album.add("wheel_ground", heaven, "#3a0618", "#a01428", "#ff8a30", "#ffd8a0", density=1, quality=80)
album.add("mega_ground", heaven, "#0a0830", "#3a1480", "#c040b0", "#e0c0ff", density=1, quality=80)
album.add("wheel_title", titled, "FORTUNE", "JACKPOT", "red")
album.add("mega_title", titled, "MEGA", "JACKPOT", "purple")


# Awards

def award_word(pool):
    p, b = canvas(520, 220)
    image = p.flat(rect(0, 0, 1, 1, 0, "none")).render()
    motion.put(image, word("JACKPOT", 58, POOLS[pool]), 390, 262)
    return motion.put(image, word(pool.upper(), 122, POOLS[pool], arch=10), 390, 122)


def gold_star(b):
    b.metal(star(0, 4, 56, 27), chisel=30)


def fan(b):
    for i in range(11):
        b.gloss(wedge(60, 258, -82.5 + 15 * i, -67.5 + 15 * i), ("#2a8af0", "#1558c8")[i % 2], bevel=6)
    b.metal(wedge(250, 262, -83, 83) + wedge(200, 204, -82, 82), puff=.9)
    for i in range(11):
        b.sub(turn=-75 + 15 * i).draw(cash, 0, -227, .55)


def ball(b):
    b.jewel(circle(0, 0, 140), "purple", puff=1)
    b.metal(hoop(0, 0, 138, 9), puff=.9)
    b.shine(moved(ellipse(0, 0, 60, 26), -40, -88, 1, -24), .45)


def arrow(b):
    b.real("M0 -19L22 4H10V18H-10V4H-22Z", "green", bevel=4)


for i, pool in enumerate(("mini", "minor", "major", "grand")):
    album.add(f"JpAwardWord_0{i}", award_word, pool)
album.word("word_you_win", "YOU WIN", 110, arch=12)
album.add("award_star", part, gold_star, 120, 120)
album.add("award_fan", part, fan, 540, 272, 270, 268)
album.add("award_ball", part, ball, 300, 300, density=1)
album.add("arrow_up", part, arrow, 52, 44)


# The pick game: a treasure for each level, richer from one to the next

def purse(b):
    b.fur("M-16 -24L-30 -48Q-14 -42 -8 -50Q2 -42 10 -50Q18 -42 30 -48L16 -24Z", ROBE)
    b.fur(even((0, -28), (18, -26), (44, 4), (46, 34), (26, 48), (0, 49)), "#ff6a50", ROBE, "#8c0618", puff=.7)
    b.metal(stroke("M-19 -25Q0 -19 19 -25", 7) + stroke("M14 -23Q30 -22 34 -8", 3.5))
    b.draw(cash, 0, 16, .66)


def urn(b):
    for x, y in ((-17, -36), (16, -37), (0, -42)):
        b.draw(cash, x, y, .42)
    b.gloss(even((0, -28), (24, -28, 1), (46, -4), (40, 30), (24, 48, 1), (0, 49)), "#ffffff", "#dce8fa", "#90a8d8", puff=.7)
    b.paint(stroke("M-44 -8Q0 4 44 -8M-33 36Q0 46 33 36", 5) + around(0, 18, 6, ellipse(0, -9, 4.5, 7)) + both(hoop(29, 14, 5, 3)), "#1d4fb0")
    b.gloss(rect(-31, -34, 62, 11, 5), "#1d4fb0")


def casket(b):
    b.gloss(rect(-48, -4, 96, 48, 5), "#7a24c8", bevel=5)
    b.gloss("M-50 -2V-16Q-48 -42 -20 -42H20Q48 -42 50 -16V-2Z", "#a850f8", puff=.5)
    b.metal(both(rect(26, -42, 11, 86, 3)) + rect(-52, -6, 104, 9, 4) + rect(-51, 38, 102, 8, 4))
    b.metal("M-14 -12H14V10L0 24L-14 10Z", bevel=3)
    b.jewel(circle(0, 3, 8), "teal")


def cauldron(b):
    b.metal(both(hoop(45, 4, 9, 5) + rect(16, 34, 14, 15, 5)))
    b.draw(sycee, 0, -32, .52)
    for x, y, colour in ((-28, -22, "red"), (28, -22, "blue"), (-10, -17, "green"), (11, -17, "pink")):
        b.jewel(star(x, y, 12, 10.5, 3), colour, chisel=5)
    b.metal("M-42 -12H42Q50 38 0 42Q-50 38 -42 -12Z")
    b.metal(rect(-47, -16, 94, 10, 5))
    b.jewel(star(0, 14, 15, 10, 4), "red", chisel=6)


def vault():
    p, b = canvas(1440, 640, 0, 0, 1)
    p.under(filled(rect(0, 0, 1440, 640), "#031c24", (.6, "#0a5054"), "#06303a") + aura(1000, 340, 420, "#20c8b0", .4))
    bricks = "".join(edge(x + row % 2 * 60, row * 54, 120, 54, 4, 3, "#021418") for row in range(12) for x in range(-120, 1440, 120))
    p.under(group(bricks, opacity=.35))
    for x in (70, 1370):
        b.gloss(rect(x - 44, -20, 88, 680), "#0e7a62", bevel=34, texture="cloudy")
        b.metal(rect(x - 54, 96, 108, 22, 8) + rect(x - 54, 420, 108, 22, 8))
        b.draw(cash, x, 270, 1.1)
    chance = np.random.default_rng(2)
    for x, top in ((60, 470), (1330, 450), (850, 500)):
        b.metal(f"M{x - 230} 600Q{x - 60} {top - 30} {x} {top}Q{x + 70} {top - 20} {x + 230} 600Z", tone="#a07848", puff=.3)
        for layer in range(3):
            places = [(x + dx, top + 12 + abs(dx) * .42 + dy) for dx, dy in chance.uniform((-190, 0), (190, 60), (16, 2))]
            b.metal("".join(ellipse(*at, 17, 8) for at in places), bevel=2.5, tone="#e0c8a0")
    return p.render(outline=0, shadow=.3)


def shelves():
    p, b = canvas(600, 410)
    b.fur(rect(-290, -194, 580, 390, 16), "#062a30", "#041a22", material="matt", puff=0)
    for row in range(3):
        y = -118 + 120 * row
        for column in range(4):
            b.paint(aura(-207 + 138 * column, y + 4, 68, "#18b8a0", .42), "#fff", "light")
        b.gloss(rect(-284, y + 48, 568, 13, 3), "#9a3a18", bevel=3, texture="wood")
    b.gloss(edge(-286, -191, 572, 384, 16, 15), "#0e8a6a", puff=.8, texture="cloudy")
    b.metal(edge(-294, -199, 588, 399, 22, 4), puff=.9)
    return p


def tube(b):
    b.real(rect(-22, -174, 44, 348, 14), "#02141a", "#062a30", material="matt", puff=0)
    b.metal(edge(-23, -174, 46, 348, 15, 8), puff=.9)


def filling(b):
    b.real(rect(-16, -166, 32, 332, 9), "#ff4a30", "#ffb020", "#ffe860", "#50e060", material="gem", line=0, puff=.7)


def goal_arrow(b):
    b.gloss("M-52 -20H30L52 0L30 20H-52Z", ROBE, bevel=4)
    b.metal(stroke("M-52 -20H30L52 0L30 20H-52Z", 4))


for level, treasure in enumerate((purse, urn, casket, cauldron)):
    album.add(f"JpSymbol_{level}", part, treasure, 116, 110, density=2)
album.add("vault", vault, density=1, quality=80)
album.add("shelves", shelves)
album.add("goal_tube", part, tube, 64, 368)
album.add("goal_fill", part, filling, 34, 334)
album.add("goal_mark", part, lambda b: b.metal(rect(-35, -3, 70, 5, 2.5)), 76, 12)
album.add("goal_arrow", part, goal_arrow, 116, 52)
album.add("award_frame", frames.glow_frame, 232, 74, "#ffb020", .6)
album.add("pick_title", titled, "TREASURE", "JACKPOT", "teal")


# Sounds

SCALE = [62 + 12 * octave + step for octave in range(3) for step in (0, 2, 4, 7, 9)]


def run(m, voice, steps, at, every, gain=.5):
    for i, step in enumerate(steps):
        m.add(voice(hz(SCALE[step])), at + i * every, gain, (i % 3 - 1) * .4)
    return m


def god_arrives():
    m = run(Mix(5.2).add(whoosh(2.6, 300, 4200, .9), 0, .6), pluck, [*range(10), *range(4, 15)], .2, .115)
    return run(m.add(gong(98), 2.6, 1).add(cymbal(), 2.6, .4).add(drum(), 2.6), bell, (5, 7, 8, 10), 2.7, .1).done(level=-15)


def cover_turns():
    m = Mix(1, loop=True)
    for i in range(16):
        m.add(drum(110, .2), i / 16, .3 + .1 * (i % 4 == 0)).add(shaker(), i / 16, .12)
    return m.done(level=-22)


album.sound("god_arrives", god_arrives)
album.sound("cover_turns", cover_turns)
album.sound("cover_goes", lambda: run(Mix(2.4).add(whoosh(1, 500, 5000, .95), 0, .6).add(cymbal(), 1, .4), bell, (7, 8, 10, 12), 1, .07).done())
album.sound("wheel_starts", lambda: Mix(1.8).add(drum(), .3).add(whoosh(1.4, 250, 2600, .5), .3, .8).done())
album.sound("god_magic", lambda: run(Mix(3.4).add(glide(300, 1800, 2), 0, .12), bell, [*range(3, 15), *range(8, 15)], 0, .1, .35).done())
album.sound("wheel_wins", lambda: run(Mix(2.2).add(gong(147, 2), 0, .6), bell, (10, 12) * 4, 0, .09).done(level=-15))
for i in range(6):
    album.sound(f"pin_{i}", lambda i: Mix(.16).add(block(760 * 1.122 ** i)).done(.3, -25 if i == 0 else -20), i)
album.sound("goal_rises", lambda: run(Mix(1.6), marimba, range(3, 12), 0, .09).done())
album.sound("treasure_picked", lambda: run(Mix(1.9).add(block(420), 0).add(coin(), 1.15, .6).add(coin(1.26), 1.25, .5), marimba, (0, 1, 2, 3, 4, 5), .15, .16).done())
album.sound("score_flies", lambda: Mix(.7).add(whoosh(.5, 900, 5000, .8), 0, .7).add(glide(700, 2100, .5), 0, .12).done(level=-19))
album.sounds({"wheel_music": "music"}, Band(key="D", scale="major", lead="flute", bpm=104))
album.sounds({"wheel_spin_music": "music_boss"}, Band(key="D", bpm=148))
for level, key in enumerate("DEFG"):
    album.sounds({f"pick_music_{level}": "music_bonus"}, Band(key=key, scale="hill", lead="marimba", bpm=108 + 10 * level))
