"""Fernwick: a mud track on a grey day, blue flags, and the truck with the hugest tyres."""
from families import trucks
from families.trucks import monster
from studio import *

look = Look(("#8a6a44", "#2a7de0"), metal="iron", ornament="studs", letters="slab", accent="gold")
album = Album("fernwick", look)
MUD = "#8c6236"
blue, yellow, green = (Fig(monster, colour=colour, extra=extra, trim=trim, huge=True, mud=MUD) for colour, extra, trim in (("#2a7de0", "horns", "#ffffff"), ("#f8b418", "lamps", "#24242c"), ("#3ca848", "none", "#ffe048")))


def stack_of_tyres(b, count=5):
    for i in range(count):
        y = 60 - i * 24
        b.fur(rect(-38, y - 24, 76, 25, 11), ("#35313c", "#35313c", "#e8e4dc", "#35313c", "#d83028")[i % 5], bevel=9)
        b.carve("".join(stroke(f"M{x} {y - 21}V{y - 3}", 2) for x in range(-28, 29, 11)), 1.6)


def chequered(b):
    """A flag for the pole, which the scene lets wave."""
    b.real("M-58 -38Q-20 -50 10 -40T60 -42V36Q30 26 4 36T-58 38Z", "#fffaf0", puff=.25)
    for i in range(5):
        for k in range(4):
            if (i + k) % 2 == 0:
                x, y = -58 + i * 23.6, -38 + k * 19 - 3 * np.sin(i * 1.4)
                b.paint(polygon([(x, y), (x + 23.6, y - 1), (x + 23.6, y + 18), (x, y + 19)]), "#26222c")


def pennant(b):
    b.fur("M-58 -40Q-10 -50 58 -30L34 0L58 34Q0 20 -58 40Z", "#2a7de0", puff=.35), b.real(star(-14, -2, 24, 11, 5), "#ffffff", puff=.3)


def track(g):
    g.sky(400, .9).range("hills", 400, 90, "#5c6a50", .5).range("woods", 410, 50, "#48583c", .4)
    stand = g.canvas()  # people behind a fence
    stand.flat("".join(circle(round(x), round(y), 5, colour) for x, y, colour in zip(g.chance.uniform(0, g.w, 620), g.chance.uniform(372, 412, 620), g.chance.choice(("#d84838", "#2a7de0", "#f0c040", "#e8e0d0", "#4a4858", "#3ca060"), 620))))
    stand.flat(rect(0, 408, g.w, 16, 0, "#e8e0d0")).flat("".join(rect(x, 408, 34, 16, 0, "#2a7de0") for x in range(0, g.w, 68)))
    g.layer(stand, .25).plain(424, "#8a6038", .12, 10, .16)
    ruts = g.canvas()
    for x0, x1, w in ((640, 330, 26), (690, 560, 24), (752, 890, 24), (800, 1120, 26)):
        ruts.flat(polygon([(x0 - 3, 430), (x0 + 3, 430), (x1 + w, 660), (x1 - w, 660)], "#4c3018", opacity=.55))
        for i in range(16):
            t = (i / 16) ** 1.6
            x, y, s = x0 + (x1 - x0) * t, 430 + 230 * t, 3 + w * .85 * t
            ruts.flat(polygon([(x - s, y), (x + s, y), (x + s * .7, y + 2 + 5 * t), (x - s * .7, y + 2 + 5 * t)], "#a87c4c", opacity=.7))
    for x, y, rx in ((470, 560, 70), (960, 590, 84), (240, 500, 46), (1200, 520, 50)):  # puddles
        ruts.flat(ellipse(x, y, rx, rx * .17, "#3c2c20")).flat(ellipse(x, y + 2, rx * .93, rx * .14, "#a8b0b4"))
    g.layer(ruts)
    return g.pair(stack_of_tyres, 330, 470, 84, .15).pair(Fig(stack_of_tyres, count=4), 226, 560, 120, .05).pair(stack_of_tyres, 96, 620, 200)


def firework():
    """White, for the scene to colour: two rings of streaks with a spark at each end."""
    p = Picture(300, 300)
    for count, inner, outer, wide, start in ((20, 52, 132, 5, 0), (14, 20, 84, 4.4, 8)):
        p.flat(around(150, 150, count, taper([(0, -inner), (0, -outer)], [.4, wide], "#fff") + circle(0, -outer - 5, wide * .8, "#fff"), start))
    return p.flat(blurred(circle(150, 150, 26, "#fff", opacity=.55), 9)).render(outline=0, shadow=0)


album.ground("bg_main", track, "rain", tint=.1)
album.reels(5, 3, cell=(150, 140), back="#3c3028", light=None)
album.symbols(trucks.symbols([(blue, "blue", "hexagon"), (yellow, "red", "hexagon"), (green, "purple", "hexagon")], bottle="#f07018", can="#3c8c48", leather="#35313c"))
album.figure("hero", blue, 190, 176)
album.figure("truck_yellow", yellow, 190, 176)
album.figure("truck_green", green, 190, 176)
album.figure("lamp", trucks.headlight, 44)
album.add("firework", firework, density=1)
album.figure("flag", chequered, 110, 76)
album.figure("pennant", pennant, 96, 66)
album.figure("beacon", lambda b: (b.metal(rect(-44, 22, 88, 20, 5), "iron"), b.jewel("M-36 24V-8Q-34 -44 0 -44Q34 -44 36 -8V24Z", "#ff9018"), b.shine("M-24 14V-8Q-22 -30 -8 -34V14Z", .5)), 84, 84)
album.word("name", "Fernwick", 31, arch=4)
for name, words, colour in (("you", "YOU WIN", "green"), ("big", "BIG WIN", "blue"), ("mega", "MEGA WIN", "red")):
    album.word("word_" + name, words, 96, colour, arch=8)
album.digits(size=110)
album.plate("plate")
album.add("msg_frame", frames.plate, look, 120, 48, None, border=(30, 20, 30, 20))
album.panel("sheet", 1120, 556)
album.entrance("26_Fernwick", "Fernwick", blue, company=[trucks.tyre, chequered])
band = Band("A", "blues", "horns", 136)
album.sounds("slot", band, without=("music_free", "count", "count_end", "spin", "reel_stop", "scatter_1", "scatter_2", "scatter_3", "tension", "trigger", "feature_start", "feature_end"))
album.sounds(["button", "firework"], band)
trucks.sounds(album, 1.25)
trucks.race(album)
for name, words in (("come_on", "come on baby"), ("great", "congratulations"), ("oh_yes", "oh yes")):
    album.sound("says_" + name, band.call, words)
