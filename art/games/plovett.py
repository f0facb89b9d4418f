"""Plovett: a street race through the wet city at night, on the dial of a rev counter."""
from band import effect
from families.lamp_ring import *
from rig import *

look = Look(("#20242c", "#ff2a3a"), metal="steel", ornament="studs", letters="block", accent="silver")
album = Album("plovett", look)
RED, CARBON, GLASS = "#e81c2c", "#242832", ("#c8f0ff", "#183858")
FEATHERS = "".join(moved(leaf(54 - 9 * i, 20), 0, 4 * i, 1, 48 + 20 * i) for i in range(4))


def wings(b):
    b.metal(both(moved(FEATHERS, 12, 4)), "silver", puff=.6), b.metal(circle(0, 8, 20)), b.jewel(circle(0, 8, 13), "#2c9cf0")


def bolt(b):
    b.real(circle(0, 0, 44), "#182848", puff=.2), b.metal(hoop(0, 0, 45, 7), "silver"), b.metal("M14 -58L-30 8H-4L-14 58L30 -12H4Z", chisel=6)


def blaze(b):
    b.metal("M0 -56L48 -38V8Q44 42 0 60Q-44 42 -48 8V-38Z", "silver", bevel=5), b.real("M0 -47L39 -32V7Q36 35 0 50Q-36 35 -39 7V-32Z", "#181420", puff=.1), b.draw("flame", 0, 0, .62)


def helmet(b):
    b.metal(both(moved(FEATHERS, 38, -16, .95, -14)), "silver", puff=.6)
    b.gloss(even((0, -52), (34, -42), (50, -6), (46, 30), (26, 48), (0, 52)), RED, puff=.6, line=1)
    b.paint(rect(-8, -52, 16, 36), "#ffffff")
    b.real("M-42 -14Q0 -24 42 -14Q44 14 30 18Q0 12 -30 18Q-44 14 -42 -14Z", *GLASS, material="gem", puff=.4), b.carve(stroke("M-10 32V42M0 32V44M10 32V42", 3))


def flag(b):
    cloth = path("M0 -90Q24 -100 44 -90T88 -90V-30Q66 -20 44 -30T0 -30Z")
    b.fur(cloth, "#ffffff", puff=.15), b.paint(clipped("".join(rect(x * 14.7, -105 + y * 15, 14.7, 15) for x in range(6) for y in range(6) if (x + y) % 2), cloth), "#181820")
    b.metal(rect(-3, -96, 6, 120, 3), "silver")


def globe(b):
    b.gloss(circle(0, 0, 58), "#2080e8", puff=.8)
    b.paint(clipped(blob([(-40, -40), (-8, -44), (-4, -20), (-24, -4), (-12, 20), (-24, 46), (-38, 10), (-56, -10)]) + blob([(14, -36), (50, -34), (56, 0), (36, 6), (28, 36), (14, 4)]), circle(0, 0, 58)), "#48c050")


CARS = [  # the body, its windows, and where the wheels are
    ("M-146 30L-150 -6L-120 -10L-128 -30H-92L-96 -12Q-50 -44 0 -40Q36 -36 62 -14Q130 -6 152 18L148 34Z", "M-62 -14Q-30 -36 2 -33Q28 -30 46 -14Z", (-92, 92)),
    ("M-150 32L-148 -10L-100 -16Q-76 -52 -40 -54H14Q40 -50 62 -18L138 -10Q152 -4 150 32Z", "M-84 -18Q-68 -45 -40 -46H-22V-18ZM-15 -18V-46H12Q32 -42 48 -18Z", (-94, 96)),
    ("M-142 32Q-152 -10 -112 -16Q-70 -52 -20 -48Q20 -46 48 -18Q128 -14 148 10L146 34Z", "M-88 -18Q-60 -40 -36 -41V-18ZM-29 -18V-41Q10 -42 33 -18Z", (-86, 90)),
    ("M-132 32L-134 -14L-118 -58H20Q44 -54 68 -20L126 -12Q140 -4 138 32Z", "M-116 -20L-106 -50H-52V-20ZM-44 -20V-50H18Q36 -46 53 -20Z", (-82, 86))]


def body(car):
    p = Picture(330, 150)
    b = Pen(p, 165, 78)
    b.gloss(car[0], "#ffffff", "#b8b8c0", puff=.45, line=1), b.carve(stroke("M-26 -14V26M52 -12Q58 8 50 26M-120 6H120", 1.6))
    return p


def trim(car):
    p = Picture(330, 150)
    b = Pen(p, 165, 78)
    b.real(car[1], *GLASS, material="gem", puff=.3), b.jewel(moved(ellipse(0, 0, 13, 5), 124, 4, 1, 22), "#fff6c0")
    for x in car[2]:
        b.real(circle(x, 30, 30), "#1c1c24", material="soft"), b.metal(hoop(x, 30, 19, 4) + star(x, 30, 19, 5, 6), "silver")
    return p


def dial():
    c = 260
    p = Picture(520, 520, 1.5, 1).form(hoop(c, c, 216, 66, "#10121a"), "matt", lift=0, texture="cloth")
    look.frame(p, hoop(c, c, 250, 9) + hoop(c, c, 185, 7), puff=.9, line=.6, spread=4)
    return p


def gate(upper):
    """Half of a rev counter's face."""
    c = 188
    p = Picture(376, 376).form(filled(circle(c, c, 187), "#3c424e", "#14161c"), "soft", puff=.08, lift=0, texture="cloth")
    p.decal("".join(wedge(150, 174, t - .7, t + .7, "#f0f4ff", c, c) for t in range(-120, 121, 30)) + "".join(wedge(163, 174, t - .3, t + .3, "#a0a8b8", c, c) for t in range(-120, 121, 6)) +
            wedge(160, 174, 60, 120, RED, c, c), "light")
    for i in range(9):
        lettering(p, str(i), *polar(130, i * 30 - 120, c, c), 26, "#ff5060" if i > 5 else "#f0f4ff", None)
    look.trim(p, rect(0, c - 3, 376, 6), puff=.9)
    image = pixels(fit(p, helmet, c, c, 190, 130))
    return image[:len(image) // 2] if upper else image[len(image) // 2:]


def road():
    street = landscape(look, "city", "night", [], size=(640, 640))[190:562, 134:506].copy()
    y, x = np.mgrid[0:372, 0:372]
    street[..., :3] += np.exp(-((x - 186) / 190) ** 2 - ((y - 190) / 90) ** 2)[..., None] * .45
    street[..., 3] = np.clip(186 - np.hypot(x - 186, y - 186), 0, 1)
    return street


def windows(count):
    chance = np.random.default_rng(3)
    dots = [circle(chance.uniform(0, 720), chance.uniform(90, 240), chance.uniform(1.2, 2.4), ("#ff4050", "#60c8ff", "#ffe0a0")[i % 3]) for i in range(120)]
    return Picture(720, 320, 1).flat(blurred("".join(dots[count * 15:count * 15 + 70]), .7)).render(outline=0, shadow=0)


def suit(b):
    b.fur(both(taper([(12, 30), (14, 58)], [24, 19])), RED, puff=.7), b.gloss(both(ellipse(17, 63, 14, 7)), CARBON, puff=.7)
    b.fur(even((0, -4), (20, 0), (27, 18), (25, 38), (0, 42)), RED, puff=.55, line=.9)
    b.paint(rect(-5, -2, 10, 34), "#ffffff"), b.real(stroke("M-24 33Q0 39 24 33", 6), CARBON), b.metal(rect(-6, 31, 12, 10, 2), "silver")


def racer():
    r = Rig("hero", 1.25)
    r.part("body", suit, at=(0, 62))
    r.part("left", lambda b: b.sub(-22, 9, turn=40).draw("arm", robe=RED, skin="#ffffff"), at=(-22, 9), on="body")
    r.part("head", lambda b: b.draw(helmet, 0, -32, .7), at=(0, 0), on="body")
    r.part("right", lambda b: (b.draw(flag, 54, 14, .62), b.sub(22, 9, turn=-80).draw("arm", robe=RED, skin="#ffffff")), at=(22, 9), on="body")
    r.state("idle", 1.6, breathe("body", "head", ("left", "right"), 1.6))
    r.state("flag", 2.2, keys("right", "angles", (0, 0), (.2, 40, "OutBack"), (.62, 46), (.74, -55, "InQuad"), (.86, -20), (1, -55)) +
            keys("body", "angles", (0, 0), (.62, 6), (.76, -9, "InQuad"), (1, -6)), loops=False)
    return r


def engine(seconds, low, high):
    return effect(seconds + .1, (synth.glide(low, high, seconds, lambda p: np.sin(p + 1.6 * np.sin(p / 2)) + .4 * np.sin(3 * p)) * np.hanning(int(seconds * synth.RATE)), 0, .5), level=-21)


def chequers(x, y, columns, rows, size):
    return "".join(rect(x + i * size, y + k * size, size, size, 0, ("#ffffff", "#181820")[(i + k) % 2]) for i in range(columns) for k in range(rows))


def starting_grid():
    g = board_ground(look, "noon", 3).fill("#2830a0", "#e04878", "#ffd0d0", "#ffffff", air="#a070d0")
    g.skyline(250, 250, "#4850b0", .3).skyline(260, 150, "#303878", .05, "#fff0b0").water(262, "#c8dcf4", .5, .3).glow(1160, 400, 300, "#ffffff", .8).glow(625, 300, 640, "#ffffff", .7)
    kerb = lambda y, high: "".join(polygon([(x + 8, y), (x + 48, y), (x + 40, y + high), (x, y + high)], ("#ffffff", RED)[x // 40 % 2]) for x in range(-40, 1440, 40))
    p = g.canvas().form(kerb(244, 22) + kerb(472, 48), "gloss", bevel=3, lift=.5)
    b = Pen(p, 625, 0)
    p.form(filled(rect(190, 110, 870, 330, 8), "#ff4858", (.5, RED), "#b80c20"), "gloss", bevel=5)
    p.decal(clipped("".join(polygon([(x + 60, 110), (x + 100, 110), (x + 40, 440), (x, 440)], "#ffffff", opacity=.25) for x in range(130, 1060, 85)), rect(190, 110, 870, 330)))
    b.metal(both(edge(436, 20, 28, 450, 2, 5) + stroke("M438 20" + "".join(f"L{(462, 438)[i % 2]} {50 + i * 30}" for i in range(15)), 3.4)), "silver")
    p.form(chequers(157, 8, 52, 3, 18), "gloss", bevel=2)
    b.gloss(rect(-468, 435, 936, 33, 5) + rect(-124, 4, 248, 48, 14), "#404858", CARBON, bevel=4, texture="cloth")
    b.metal("".join(circle(x, 29, 19) for x in range(-92, 93, 46)), "silver"), b.jewel("".join(circle(x, 29, 15) for x in range(-92, 93, 46)), "#c01020")
    return g.layer(p, outline=1).beam(1290, -30, -22, "#ffffff", .5).beam(20, -30, 14, "#ffffff", .4).put("car", 1385, 420, 70).put(Fig("car", colour="#ffc020"), 40, 400, 64).image


def slanted(half, high, lean):
    return path(f"M{lean - half} {-high}H{half - 4}Q{half + 1} {-high} {half} {5 - high}L{half - lean} {high}H{4 - half}Q{-half - 1} {high} {-half} {high - 5}Z")


def timing_screen():
    p = centred(860, 70).form(filled(rect(-426, -31, 852, 62, 6), "#505a70", CARBON), "gloss", bevel=4, texture="cloth")
    return look.trim(p, edge(-426, -31, 852, 62, 6, 4), puff=.9)


def tyre():
    p = centred(150, 150)
    b = Pen(p)
    b.fur(circle(0, 0, 71), "#484c58", "#20242c", puff=.4), b.carve(around(0, 0, 28, stroke("M-2 -71L2 -64", 2.4)), 1.2)
    b.paint("".join(wedge(56, 61, t, t + 70) for t in (10, 100, 190, 280)), "#ff2a3a", "light"), b.metal(circle(0, 0, 53), "silver"), b.real(circle(0, 0, 46), "#101420", "#303850", puff=.1, lift=0)
    return p


def number_plate(colour):
    p = centred(176, 110).form(filled(slanted(86, 49, 14), "#ffffff", "#dce4f0"), "gloss", bevel=3)
    return p.decal(polygon([(-84, 41), (73, 41), (72, 48), (-85, 48)], colour), "light")


BOARD = Board(starting_grid, timing_screen, tyre, lambda colour: face(moved(slanted(79, 41, 11), 0, -3), lighter(colour, .08), disc="#3c4458", bevel=3), number_plate, "#20e8ff")
BADGES = [wings, "crown", bolt, blaze]
link = tile(Fig(beads, count=3, colour="#40d8f0"), "purple", "round")
table(album, BADGES, [labelled(Fig("car", colour="#30c848"), "× 72", "green"), tile("sword", "pink", "round"), link, link, link, tile("flame", "blue", "round"), tile(globe, "teal", "round"),
                      tile(flag, "orange", "round"), *all_of(BADGES), tile("hoard", "red", "round")], (84, 84), "round", BOARD)
album.ground("city", "city", "night", colour="#38406c")
album.reels(1, 1, (150, 110), CARBON, None)
for i, car in enumerate(CARS):
    album.add(f"body_{i + 1}", body, car), album.add(f"trim_{i + 1}", trim, car)
    album.add(f"windows_{i + 1}", windows, i, density=1, quality=60)
album.add("dial", dial)
album.add("gate_up", gate, True), album.add("gate_down", gate, False)
album.add("road", road, density=1)
album.add("burst", flat, 248, 248, filled(circle(124, 124, 124), "#ffffff", "#585858", radial=(.5, .5, .5)) + beams(124, 124, 124, 14, "#ffffff", .25), quality=70)
album.add("arcs", flat, 200, 200, blurred("".join(wedge(84, 92, t, t + 70, "#fff", 100, 100) for t in (0, 120, 240)), 2), quality=70)
album.add("bulb", tables.lamp, look, 60, "#ffc040")
album.add("saber", flat, 40, 260, blurred(rect(10, 14, 20, 232, 10, "#ff2040"), 4) + taper([(20, 14), (21, 130), (20, 246)], [3, 9, 6], "#ffffff"))
album.add("trail", flat, 150, 150, blurred(filled(rect(73, 4, 4, 142, 2), (0, "#ffffff", 1), (1, "#ffffff", 0)), .8))
album.figure("globe", globe, 250, density=1)
album.figure("truck", "truck", 250, 180)
album.figure("hoard", "hoard", 210, 130)
album.word("word_jackpot", "JACKPOT", 40)
album.word("word_name", "PLOVETT", 52)
album.file("bright.material", str, '<Material brightness="2.5"/>\n')
racer().add_to(album)
album.entrance("28_Plovett", "Plovett", helmet, company=["car", Fig("car", colour="#ffc020", flip=True), "trophy", flag], colour="#38406c")

band = Band("F", "minor", "square", 146)
table_sounds(album, band)
album.sounds(["music_boss", "music_bonus", "multiply", "fly", "laser"], band)
for i, name in enumerate(COLOURS):
    album.sound("say_" + name, band.short_call, 8 - i, 6 - i)
for i in range(4):
    album.sound(f"say_{i + 1}", band.short_call, 10 - 2 * i, 9 - i)
for i in range(12):
    album.sound(f"say_prize_{i + 1:02}", band.short_call, 5 + i % 3, 6 + i // 3, 10 + i % 2)
album.sound("music_race", lambda: band.varied(bpm=168, key=band.key + 2, seed=band.seed + 5).song(4, 1.6), stereo=True)
album.sound("ready", lambda: effect(1.3, *[(synth.square(440 * (1 + i // 2), .22), i * .45, .4) for i in range(3)]))
album.sound("siren", lambda: effect(.6, (synth.glide(420, 760, .55), 0, .4), level=-20))
for name, how in {"rev": (.7, 70, 260), "lap": (.5, 330, 150), "lap_2": (.5, 480, 200), "brakes": (1.6, 260, 60)}.items():
    album.sound(name, engine, *how)
