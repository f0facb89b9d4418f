"""Zindle 2: a palace in the clouds at twilight, and the amethyst seal that bears the sign for fortune."""
from band import effect
from families import fa
from families.fa import lamp, light, sign
from film import Frame, cel, ease, swing
from studio import *

look = Look(("#8a3ab8", "#d8dcf0"), metal="silver", ornament="gems", letters="serif", accent="gold")
album = Album("zindle2", look)


def seal(b):
    """A block of amethyst on a silver foot, with a cloud for a handle."""
    b.real(both(taper([(20, -50), (54, -56), (66, -34), (64, -6)], [5, 5, 5, 5]) + moved(leaf(34, 16), 64, 26)), "#f03868", material="soft")
    b.metal(both(circle(22, -54, 15)) + circle(0, -64, 19) + rect(-34, -54, 68, 16, 6), "silver")
    b.carve(stroke("M-8 -62Q-6 -74 4 -72Q12 -66 4 -60", 2.2))
    b.real(rect(-52, -44, 104, 100, 12), "#d088ff", "#8428e0", "#48109c", material="gem", chisel=11)
    b.metal(rect(-58, 50, 116, 14, 6), "silver")
    sign(b, "pearl", 62, 4)


SYMBOLS = fa.symbols() + [bare(seal, "purple")]


def cover():
    p = Picture(156, 430)
    b = Pen(p)
    b.real(rect(2, 2, 152, 426, 8), "#a848e0", "#4c1490", material="soft", bevel=4, texture="cloth")
    b.metal(edge(12, 12, 132, 406, 6, 4), "silver")
    b.draw(Fig("cloud", cast="silver"), 78, 70, .8), b.draw(Fig("cloud", cast="silver", flip=True), 78, 360, .8)
    return p


def riddle(b):
    b.metal(circle(0, 0, 58), "silver", bevel=5), b.jewel(circle(0, 0, 50), "#d8286c", puff=.4)
    b.metal(letters("?", 0, 0, 84, "serif", 2), bevel=3)


def palace(g, colour="#e8d8f8", glows=None):
    cloud = Fig("cloud", colour=colour)
    g.pair(Fig("pagoda", tiles="#5c48c8", wall="#d84890", floors=4), 110, 520, 380, .1, glows=glows).pair(Fig("house", tiles="#5c48c8", wall="#e8c8e8"), 270, 520, 120, .2)
    return g.pair(cloud, 240, 590, 120, .1).pair(cloud, 520, 660, 130).pair(cloud, 70, 660, 190)


# --- the way into the free games: doors close, and the film opens them

def doors():
    """Shut, as large as the screen."""
    p = Picture(1440, 640, 1)
    b = Pen(p, 720, 320)
    b.real(rect(-720, -320, 1440, 640), "#9c40d8", "#4c1490", material="soft", puff=.02, texture="cloth")
    for side in (-1, 1):
        leaf_ = b.sub(side * 360, 0)
        leaf_.metal(edge(-346, -306, 692, 612, 14, 9), "silver"), leaf_.metal(edge(-312, -272, 624, 544, 10, 4), "gold")
        for x in range(-250, 251, 100):
            for y in range(-200, 201, 100):
                if math.hypot(x + side * 360, y) > 250:
                    leaf_.metal(circle(x, y, 21), "gold", bevel=7)
    b.metal(around(0, 0, 16, circle(0, -186, 17)) + circle(0, 0, 190), "silver", bevel=8), b.real(circle(0, 0, 170), "#f02c30", "#980818", puff=.2)
    sign(b, "gold", 210)
    b.paint(rect(-2, -320, 4, 640), "#1c0438")
    return pixels(p)


def door(left):
    return doors()[:, :720] if left else doors()[:, 720:]


def good_fortune():
    """The doors open on the palace at dawn; out of its light rises the sign for fortune, and bats carry it away."""
    leaves, sky = [cel(door(left)) for left in (True, False)], cel(landscape(look, "heaven", "dawn", free_palace))
    rays = cel(Picture(1700, 1700, .6).flat(beams(850, 850, 840, 18, "#fff0a0", .5)).render(outline=0, shadow=0), .6)
    glow = cel(Picture(900, 900, .6).flat(aura(450, 450, 450, "#ffe890", 1)).render(outline=0, shadow=0), .6)
    sign_, flyer, ingot, cloud = (cel(portrait(what, size, density=1)) for what, size in ((fa.gold_fa, 420), (fa.bat, 240), ("ingot", 150), (Fig("cloud", colour="#ffe8b0"), 560)))
    chance = np.random.default_rng(4)
    falls = [(chance.uniform(120, 1320), chance.uniform(1.5, 3.4), chance.uniform(.5, 1), chance.uniform(-200, 200)) for _ in range(26)]

    def paint(t):
        opened, risen, white = ease(t, .35, 1.7), ease(t, 1.3, 2.3), ease(t, 3.8, 4.5)
        f = Frame().put(sky, 720, 320 + 10 * t, 1 + .07 * t)
        f.put(rays, 720, 330, 1, 14 * t, .3 + .5 * risen).put(glow, 720, 330, .8 + .4 * risen, alpha=.9)
        for x, begin, size, spin in falls:
            if t > begin:
                f.put(ingot, x, -80 + 620 * (t - begin) ** 1.5, size, spin * (t - begin))
        for i, (x, y, size) in enumerate(((250, 560, 1), (1190, 570, 1.1), (560, 640, .9), (930, 640, .8))):
            f.put(cloud, x + (x - 720) * .5 * ease(t, .6, 4.4), y + 50 * ease(t, .6, 4.4), size * (1 + .1 * t))
        for i in range(5):
            flown = ease(t, 2.2 + .12 * i, 4.2)
            a = math.radians(-90 + 62 * (i - 2))
            f.put(flyer, 720 + 640 * flown * math.cos(a), 320 + 330 * flown * math.sin(a) - 30 * math.sin(flown * math.pi), .3 + flown * (.75 + .25 * swing(t, .3, i * .2)), 14 * swing(t, .6, i * .3), min(1, flown * 6))
        f.put(sign_, 720, 620 - 310 * risen, (.2 + .9 * risen + .08 * swing(t, 1.2)) * (1 + white), 8 * swing(t, 1.6), min(1, risen * 5))
        for side, leaf_ in zip((-1, 1), leaves):
            f.put(leaf_, 720 + side * (360 + 730 * opened), 320)
        f.put(glow, 720, 320, .2 + 2.2 * ease(t, .1, .9), alpha=ease(t, .1, .5) * (1 - ease(t, .9, 1.8)))
        return f.shade("#ffffff", white)
    return paint


def free_palace(g):
    return palace(g, "#ffe8b0", "#ffc040")


album.ground("bg_main", "heaven", "dusk", palace)
album.ground("bg_free", "heaven", "dawn", free_palace)
album.reels(5, 3, cell=(150, 140), light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#10305c", density=1)
album.symbols(SYMBOLS)
album.add("cover", cover)
album.figure("riddle", riddle, 130)
album.figure("seal", seal, 190)
for name, colour in (("off", "#302048"), ("normal", "#8a3ab8"), ("lit", "#ff3828")):
    album.figure("lamp_" + name, Fig(lamp, colour=colour), 50, 50)
fa.figures(album)
album.add("blade", light, 60, 300, ellipse(30, 150, 12, 140), "#ffffff", "#ffffff")
album.word("name", "Zindle 2", 40, arch=4)
album.word("word_free", "FREE GAMES", 76)
for name, words, colour in (("you", "YOU WIN", "green"), ("big", "BIG WIN", "blue"), ("mega", "MEGA WIN", "purple"), ("same", "FULL SCREEN", "red")):
    album.word("word_" + name, words, 92 if name != "same" else 78, colour, arch=8)
album.digits(size=110)
album.add("door_left", door, True, density=1), album.add("door_right", door, False, density=1)
album.film("48_FreeGame_show_cn", good_fortune, 4.5)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("48_Zindle2", "Zindle 2", seal, company=[fa.gold_fa, fa.silver_fa])
band = Band("A", "isle", "pluck", 118)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["pick", "reveal", "fly", "level_up", "change", "collect", "laser", "stop"], band)
fa.sounds(album, band)
album.sound("says_purple", band.call, "fortune is divided")
album.sound("says_bat", band.call, "here come the bats")
album.sound("doors", lambda: effect(1.2, (synth.rumble(.9, 420), 0, .8), (synth.whoosh(.8, 300, 900, .7), .05, .5), *[(synth.block(260, .05), i * .09, .2) for i in range(9)]))
album.sound("doors_shut", lambda: effect(1.6, (synth.drum(52, .9, 1), 0, 1), (synth.gong(98, 1.5), .02, .5), (synth.block(180, .12), 0, .7)))
album.sound("doors_open", lambda: effect(4.6, (synth.whoosh(1.6, 300, 3600, .8), .3, .6), (synth.gong(131, 3), 1.3, .5), *[(synth.bell(synth.hz(n), 1.6), 1.3 + i * .16, .4) for i, n in enumerate(("D5", "E5", "G5", "A5", "D6", "E6", "G6", "A6"))],
                                         (synth.whoosh(1.6, 700, 6000, .9), 2.9, .6)))
