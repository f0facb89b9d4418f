"""Dromwell: an ice road in the polar night. The sky shines green, and so does the snow plough."""
from families import trucks
from families.trucks import monster
from studio import *

look = Look(("#0c3440", "#6af0a0"), metal="ice", ornament="gems", letters="block", accent="silver")
album = Album("dromwell", look)
blue, yellow = Fig(monster, colour="#2a7de0"), Fig(monster, colour="#ffb81c", extra="lamps", trim="#e8442c")
plough = Fig(monster, colour="#28b858", extra="plough", trim="#ff8c18")


def curtain(g, x0, wide, top, colour, strength):
    """A band of northern light with its rays."""
    edge = top + 34 * np.sin((g.x - x0) / wide * 5) + 16 * np.sin((g.x - x0) / wide * 13 + 1)
    rays = .65 + .35 * np.sin(g.x / 7 + 3 * np.sin(g.x / 41))
    return g.brighten(colour, np.exp(-((g.x - x0) / wide) ** 4) * np.where(g.y > edge, np.exp(-((g.y - edge) / 16) ** 2), np.exp((g.y - edge) / 120)) * rays * strength)


def ice_road(g):
    g.sky(430, 0)
    curtain(curtain(curtain(g, 460, 420, 250, "#40ffa0", .8), 1010, 380, 190, "#38f0d0", .6), 760, 300, 130, "#a060ff", .45)
    g.range("mountains", 420, 190, "#2c5a78", .35, .8).range("firs", 452, 56, "#14404c", .3).water(440, "#1c6a80", .15, .75)
    lane = g.canvas().flat(polygon([(690, 440), (750, 440), (1250, 660), (190, 660)], "#c8f4ff", opacity=.26))
    for t in (.05, .14, .28, .5, .8):
        y, w = 440 + 220 * t, 2 + 15 * t
        lane.flat(polygon([(720 - w, y), (720 + w, y), (720 + w * 1.5, y + 8 + 36 * t), (720 - w * 1.5, y + 8 + 36 * t)], "#eaffff", opacity=.6))
    g.layer(lane)
    fir = Fig("fir", snow=True)
    g.pair(fir, 330, 470, 90, .25).pair(fir, 235, 520, 190, .1).pair(fir, 110, 610, 330).pair(Fig("crystals", colour="#60f0d0"), 290, 600, 84)
    return g.specks(140, "#ffffff").glow(720, 450, 300, "#8affd0", .25)


def northern_light():
    """One fold of it, which the scene lets drift."""
    y, x = np.mgrid[0:300, 0:700].astype(np.float32)
    edge = 225 + 40 * np.sin(x / 95) + 14 * np.sin(x / 31)
    light = np.where(y > edge, np.exp(-((y - edge) / 11) ** 2), np.exp((y - edge) / 75)) * (.6 + .4 * np.sin(x / 6 + 3 * np.sin(x / 37))) * np.sin(np.pi * x / 700) ** 1.3
    top = np.clip((edge - y) / 200, 0, 1)[..., None]
    return np.dstack([np.float32((.3, 1, .62)) * (1 - top) + np.float32((.55, .4, 1)) * top, np.clip(light, 0, 1) * np.clip(y / 30, 0, 1)])


album.ground("bg_main", ice_road, "night")
album.add("aurora", northern_light, density=1)
album.reels(5, 3, cell=(150, 140), back="#0a2a3c", light=None)
album.symbols(trucks.symbols([(blue, "blue", "octagon"), (yellow, "orange", "round"), (plough, "green", "shield")], "#30d8ff"))
for name, truck in (("hero", plough), ("truck_blue", blue), ("truck_yellow", yellow)):
    album.figure(name, truck, 168, 190)
album.figure("coins", "hoard", 210, 110)
album.figure("lamp", trucks.headlight, 44)
album.word("name", "Dromwell", 28, arch=4)
album.panel("sheet", 1120, 556)
album.entrance("53_Dromwell", "Dromwell", plough, company=[trucks.tyre, "crystals"])
band = Band("E", "minor", "keys", 124)
album.sounds("slot", band, without=("music_free", "count", "count_end", "spin", "reel_stop", "scatter_1", "scatter_2", "scatter_3", "tension", "trigger", "feature_start", "feature_end"))
album.sounds(["button"], band)
trucks.sounds(album)
for name, words in (("come_on", "come on baby"), ("great", "congratulations"), ("oh_yes", "oh yes")):
    album.sound("says_" + name, band.call, words)
