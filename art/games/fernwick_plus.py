"""Fernwick Plus: a canyon by day and at dusk, chrome, and a yellow truck that leaps."""
from families import trucks
from families.trucks import monster
from band import ROLES
from studio import *

look = Look(("#e0603a", "#40c8e0"), metal="chrome", ornament="bulbs", letters="brush", accent="gold")
album = Album("fernwick_plus", look)
purple, blue = Fig(monster, colour="#9038d8", extra="flames", trim="#ffc020"), Fig(monster, colour="#1c9ce8", extra="horns", trim="#ffffff")
yellow = Fig(monster, colour="#ffc01c", extra="lamps", trim="#f04828", huge=True)


def cactus(b, colour="#3c9c58"):
    b.fur(stroke("M-2 60V-62", 26) + stroke("M-2 24H-36V-14", 17) + stroke("M-2 4H34V-34", 17), colour, puff=.85)
    b.carve(stroke("M-8 56V-60M4 56V-60M-36 -12V16M34 -30V-4", 1.6), 1.4)
    b.real(star(-2, -68, 13, 6, 6) + star(34, -42, 9, 4, 6), "#ff5c90", puff=.5)


def ramp(b):
    b.fur("M-70 44L58 -34H70V44Z", "#b86c34", bevel=5, texture="wood"), b.carve(stroke("M-40 44V27M-10 44V9M20 44V-9M48 44V-26", 2), 1.4)
    b.real("M-70 44L58 -34L66 -25L-58 50Z", "#fff4dc", "#f0c060", puff=.2), b.paint("".join(f"M{x} {y}l9 -5.5l6 6l-9 5.5Z" for x, y in ((-50, 34), (-22, 17), (6, 0), (34, -17))), "#26222c")


def canyon(g):
    g.sky(430, .25, sun=(-300, 60)).range("mesas", 430, 250, "#d8784c", .5, mist=.3).range("mesas", 480, 300, "#c4552c", .24, mist=.25)
    strata = np.sin((g.y + g.noise(26, 90) * 9) / 9) * np.clip((g.y - 180) / 60, 0, 1) * np.clip((490 - g.y) / 40, 0, 1)
    land = np.abs(g.image[..., 0] - g.image[..., 2]) > .16
    g.image[..., :3] *= 1 + (strata * land * .05)[..., None]
    g.plain(468, "#d88a50", .14, 8, .1)
    road = g.canvas().flat(polygon([(690, 470), (750, 470), (1180, 660), (260, 660)], "#8c4c2c", opacity=.5))
    g.layer(road, .05)
    return g.put(cactus, 352, 500, 74, .2).put(Fig(cactus, flip=True), 1096, 505, 90, .16).put(cactus, 212, 590, 190).put(Fig("rock", colour="#c05c34"), 118, 620, 90).put(Fig("rock", colour="#c05c34"), 1330, 630, 110)


def dust():
    """A cloud that is kicked up."""
    p = Picture(200, 120)
    return p.flat(blurred("".join(circle(x, y, r, "#fff", opacity=.5) for x, y, r in ((60, 70, 30), (100, 54, 38), (142, 72, 30), (84, 84, 28), (120, 86, 28))), 10)).render(outline=0, shadow=0)


album.ground("bg_day", canyon, "noon", tint=.1)
album.ground("bg_dusk", canyon, "dusk", tint=.3)
album.reels(5, 3, cell=(150, 140), back="#0c4a5c", light=None)
album.add("reel_back_dusk", frames.reel_back, look, 750, 420, 5, "#4a1450", density=1)
album.symbols(trucks.symbols([(purple, "orange", "arch"), (blue, "teal", "arch"), (yellow, "purple", "arch")], "#ff7a10", bottle="#18b4a8", can="#e0402c", leather="#1c6c9c"))
for name, truck in (("hero", yellow), ("truck_purple", purple), ("truck_blue", blue)):
    album.figure(name, truck, 176, 176)
album.figure("ramp", ramp, 190, 120)
album.figure("sun", lambda b: b.real(circle(0, 0, 56), "#fffbe0", "#ffd860", material="light", puff=.2), 84)
album.figure("lamp", trucks.headlight, 44)
album.add("dust", dust, density=1)
album.word("name", "Fernwick Plus", 24, arch=3)
for times in (2, 3, 4):
    album.word(f"times_{times}", f"x{times}", 70, ("blue", "purple", "red")[times - 2])
album.panel("sheet", 1120, 556)
album.entrance("83_FernwickPlus", "Fernwick Plus", yellow, company=[trucks.wheel_of_fire, cactus])
band = Band("G", "blues", "square", 144)
album.sounds("slot", band, without=("music_free", "count", "count_end", "spin", "reel_stop", "scatter_1", "scatter_2", "scatter_3", "tension", "trigger", "feature_start", "feature_end"))
album.sound("music_dusk", ROLES["music"], band.varied(bpm=128, key=band.key - 3, scale="dusk", seed=band.seed + 7, tune=None), stereo=True)
album.sounds(["button"], band)
trucks.sounds(album, 1.5)
trucks.race(album)
album.sound("exhaust", lambda: trucks.effect(2.8, (trucks.rumble(2.7, 320), 0, .9), (trucks.glide(48, 92, 2.6, trucks.roar), 0, .3), *[(trucks.drum(70, .3), .3 + i * .42, .7) for i in range(6)], level=-16))
for name, words in (("come_on", "come on baby"), ("great", "congratulations"), ("oh_yes", "oh yes")):
    album.sound("says_" + name, band.call, words)
