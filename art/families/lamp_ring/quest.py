"""The lamp rings in which a hero travels and fights: his rig, the fight, and a land without end."""
from figures.people import doll
from families.lamp_ring import *
from rig import *


def endless(paint, width, overlap=160):
    """paint(width) gives pixels; their right end is blended into the left one."""
    image = paint(width + overlap)
    share = np.linspace(0, 1, overlap, dtype=np.float32)[None, :, None]
    image[:, :overlap] = image[:, :overlap] * share + image[:, width:] * (1 - share)
    return image[:, :width]


def outline_of(places, size):
    return polygon([(size[0] / 2 + x, size[1] / 2 - y) for x, y in places])


def track(look, places, wide, colour):
    size = 1138, 520
    band = lambda w: outline_of(places, size).replace('fill="{fill}"', f'fill="none" stroke="{{fill}}" stroke-width="{w}" stroke-linejoin="round"')
    p = look.frame(Picture(*size, 1.5, 1), band(wide + 22), bevel=7, spread=8)
    return look.trim(p, band(wide + 5), bevel=2).form(band(wide).replace("{fill}", colour), "matt", lift=0, line=.6)


def arena(places, left, right):
    size = 1000, 390
    shape = outline_of(places, size)
    bolt = "M540 0L484 130L526 170L470 260L500 290L462 390"
    light = beams(500, 195, 600, 22, "#ffffff", .1) + aura(500, 195, 260, "#ffb02a", .45) + blurred(line(bolt, 16, "#ffe9a0"), 7) + line(bolt, 4)
    ground = filled(shape, darker(left, .6), (.45, left), (.55, right), darker(right, .6), angle=0)
    return Picture(*size, 1).flat(ground + clipped(light, shape)).render(outline=0, shadow=0)


def hit():
    return flat(150, 150, aura(75, 75, 74, "#ff7a10") + star(75, 75, 70, 24, 9, fill="#ffb020") + star(75, 75, 52, 17, 9, -70, "#fff4b0") + circle(75, 75, 16, "#fff"))


def whirl():
    blade = taper([(4, -6), (26, -22), (20, -52), (-22, -66)], [2, 13, 11, 1], "#e4fff4")
    return flat(150, 150, blurred(circle(75, 75, 56, "#50e0b0", opacity=.5), 8) + around(75, 75, 4, blade))


def claws():
    marks = lambda wide, colour: "".join(taper([(170 + d, 22 + d * .5), (122 + d, 120 + d * .5), (52 + d, 186 + d * .5)], [1, wide, 1], colour) for d in (-36, 0, 36))
    return flat(220, 220, blurred(marks(26, "#ff3010"), 4) + marks(11, "#fff4d0"))


def poison(b):
    b.jewel(blob([polar(50 + 12 * (i % 2), i * 30 + 8 * (i % 3)) for i in range(12)]), "#68d820")
    b.jewel(circle(-16, -12, 13) + circle(20, 10, 9) + circle(-4, 26, 7), "#c8ff60")


def hero_rig(head, robe, sash, skin, weapon, ride, **heads):
    """A doll on what it rides, flying to the left."""
    r = Rig("hero", 1.3)
    r.part("all")
    r.part("scarf", lambda b: b.real(taper([(6, -2), (40, -12), (70, 0), (104, -14)], [12, 16, 13, 3]), sash, material="soft"), at=(6, -2), on="body", joints=6)
    r.part("body", Fig("torso", robe=robe, sash=sash, skin=skin), at=(0, 62), on="all")
    r.part("ride", lambda b: b.draw(ride, 0, 72, .86), at=(0, 70), on="all")
    r.part("head", lambda b: b.draw(head, 0, -30, .72), at=(0, 0), on="body", **{name: lambda b, h=h: b.draw(h, 0, -30, .72) for name, h in heads.items()})
    r.part("left", lambda b: b.sub(-22, 9, turn=75).draw("arm", robe=robe, skin=skin), at=(-22, 9), on="body")
    r.part("right", lambda b: (b.sub(48, 28, turn=18).draw(weapon, 0, -20, .72), b.sub(22, 9, turn=-50).draw("arm", robe=robe, skin=skin)), at=(22, 9), on="body")
    lean = lambda *angles: keys("body", "angles", *[(i / (len(angles) - 1), a, "InOutSine") for i, a in enumerate(angles)])
    flutter = lambda by, cycles: wave("scarf", "snake", by, 0, cycles) + wave("scarf", "bend", 2 * by, .2, cycles)
    r.state("fly", 2.2, wave("all", "at", (0, 7)) + breathe("body", "head", ("left", "right")) + flutter(9, 2) + wave("ride", "scale", (.03, -.03), .2))
    r.state("speed_up", .9, lean(0, -12, 20) + keys("all", "at", (0, (0, 0)), (.5, (26, 0), "OutQuad"), (1, (-16, 0), "InQuad")) + flutter(12, 2), loops=False)
    r.state("fast", .5, lean(20, 17, 20) + hold("all", "at", (-16, 0)) + wave("ride", "at", (0, 2), 0, 2) + hold("left", "angles", -20) + flutter(14, 2))
    r.state("speed_down", .8, lean(20, -10, 0) + keys("all", "at", (0, (-16, 0)), (1, (0, 0), "OutQuad")) + flutter(10, 2), loops=False)
    r.state("battle", 1, lean(20, -16, 30) + keys("right", "angles", (0, 0), (.4, 60, "OutBack")) + flutter(14, 3) +
            keys("all", "at", (0, (-16, 0)), (.45, (50, 10), "OutQuad"), (1, (-620, 0), "InCubic")) + keys("all", "scale", (.8, 1), (1, 0)), loops=False)
    return r


def specials(figures):
    beaded = lambda count, colour: tile(Fig(beads, count=count, colour=colour), "purple", "flower")
    return [labelled("lucky_star", "× 72", "red"), tile(lambda b: [b.draw("gem", x, y, .55, colour=c) for x, y, c in ((-32, 20, "#e0204c"), (32, 20, "#28b050"), (0, -26, "#ffc820"))], "blue", "flower"),
            beaded(2, "#40d8f0"), beaded(3, "#ff70b0"), beaded(4, "#ffb020"), tile("lotus", "teal", "flower"), tile(compass, "blue", "flower"), tile("crown", "red", "flower"),
            *all_of(figures), tile("chest", "red", "round")]


def quest(album, figures, enemies, fighter, weapon, places, lamp, shape, colours, board):
    """places: the line through the lamps. colours: of the track, and of the enemy's and the hero's side of a fight."""
    look = album.look
    table(album, figures, specials(figures), lamp, shape, board)
    album.add("win_frame", frames.glow_frame, 150, 90, "#ffb020", .7, border=(44,) * 4)
    album.add("lamp_dark", silhouette, look, lamp, shape)
    album.add("lamp_gloss", gloss, look, lamp, shape)
    album.add("track", track, look, places, lamp[1], colours[0], density=1, quality=80)
    album.reels(2, 1, (130, 140), "#fff0d0", None)
    for i, what in enumerate(enemies):
        album.figure(f"enemy_{i + 1}", what, 250)
    album.figure("fighter", fighter, 250)
    album.figure("weapon", Fig(weapon, turn=-90), 290, 90)
    album.add("arena", arena, places, *colours[1:], density=1, quality=74)
    for draw in (hit, whirl, claws):
        album.add(draw.__name__, draw, quality=70)
    album.figure("flame", "flame", 170, 200, density=1)
    album.figure("ice", Fig("crystals", colour="#a8e8ff"), 240, density=1)
    album.figure("poison", poison, 130, density=1)
    album.figure("cloud", "cloud", 460, 270, density=1)
    album.add("ball", flat, 120, 120, aura(60, 60, 59, "#60c8ff", 1) + blurred(circle(60, 60, 24, "#fff"), 5))
    album.add("card", frames.plate, look, 204, 220)
    album.word("word_vs", "VS", 110, "red")
    album.word("word_victory", "VICTORY", 66, "red", 8)


def blows(count, apart):
    return effect(count * apart + .4, *[(part, i * apart + .1, .6) for i in range(count) for part in (synth.drum(90 + 9 * (i % 3), .2), synth.crack(.08, 1400))])


def quest_sounds(album, band):
    table_sounds(album, band)
    for i in range(4):
        for k, name in enumerate(COLOURS):
            album.sound(f"say_{i + 1}_{name}", band.short_call, 8 - k, 10 - 2 * i, 9 - i)
    album.sounds(["music_boss", "alarm", "fly", "result", "wild", "fanfare", "gong", "freeze", "blast", "bubbles", "land", "level_down", "lose", "crack"], band)
    album.sounds({"light_run": "tension"}, band)
    album.sound("award", band.party, 5, 30)
    album.sound("blows", blows, 6, .11), album.sound("beating", blows, 7, .4)
    for i, degrees in enumerate(((8, 10, 8, 11), (3, 1, 3), (5, 5, 7), (-2, -3))):
        album.sound(f"call_{i + 1}", band.jingle, degrees, .1)
    for i in range(9):
        album.sound(f"cry_{i + 1}", lambda i=i: band.varied(lead="horns" if i > 2 else band.lead).jingle((7 - i, 9 - i, 6 - i % 4), .14, thump=70))
