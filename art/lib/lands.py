"""Ready places. Each paints the distance and gives back what stands in front unless the game has props of its own.
A game's board covers the middle: what matters stands between x = 150 and 330, and as far from the right."""
import numpy as np

from colours import darker, lighter, mix
from pen import Fig
from relief import rgb
from scenery import land
from svg import *


@land
def peaks(g, colour="#3c8c7c"):
    g.sky().range("peaks", 430, 300, colour, .62).range("peaks", 520, 300, colour, .36).range("peaks", 660, 290, darker(colour, .2), .1).mist(610)
    return lambda g: g.put("pagoda", 215, 600, 300).put("pine", 1230, 620, 250).pair("cloud", 150, 640, 110).put("branch", 170, -20, 230, hangs=True)


@land
def mountains(g, colour="#5a6ca0", land="#4c9c48", snow=.45):
    g.sky().range("mountains", 420, 300, colour, .4, snow).range("mountains", 470, 220, colour, .2, snow * .6).range("firs", 510, 80, "#1c5c48", .3).plain(505, land)
    fir = Fig("fir", snow=snow > .6)
    return lambda g: g.pair(fir, 300, 550, 150, .2).put(fir, 90, 640, 380).put(fir, 215, 620, 270).put(fir, 1240, 630, 320).put(fir, 1370, 640, 260)


@land
def hills(g, colour="#58b43c"):
    g.sky(clouds=.45).range("hills", 420, 150, colour, .55).range("woods", 450, 60, darker(colour, .3), .4).range("hills", 520, 130, colour, .2, mist=.2).plain(540, colour, 0, 16)
    return lambda g: g.put("tree", 330, 480, 110, .25).put("tree", 190, 600, 340).put("tree", 1260, 590, 280).grass(640, colour)


@land
def terraces(g, colour="#58a83c"):
    g.sky().range("peaks", 360, 210, "#4c8c84", .6).range("hills", 400, 120, colour, .42).terraces(385, colour)
    return lambda g: g.put("house", 235, 430, 100, .15).pair("bamboo", 110, 660, 560).grass(645, "#d8c040", 90)


@land
def savanna(g, colour="#d09c38"):
    g.sky().range("mesas", 440, 130, "#8c5048", .55).range("hills", 460, 44, "#7c6c30", .35).plain(455, colour)
    return lambda g: g.put("acacia", 400, 475, 70, .35).put("acacia", 1130, 480, 90, .3).put("acacia", 200, 570, 290).put("rock", 1250, 590, 100).grass(640, darker(colour, .15), 100)


@land
def desert(g, colour="#e8b058"):
    g.sky(clouds=.15).range("mesas", 430, 150, "#b8603c", .5).range("dunes", 500, 120, colour, .22, mist=.2).range("dunes", 640, 170, colour, 0, mist=0)
    return lambda g: g.put("palm", 200, 610, 380).put(Fig("palm", flip=True), 1260, 600, 300).put("rock", 1180, 620, 70)


@land
def sea(g, colour="#1090cc", beach="#f8dc9c"):
    g.sky(380, .45).range("hills", 392, 46, "#3c8c74", .55).water(380, colour, mirror=.4)
    if not beach:
        return None
    shore = 545 + g.wave((90, 12))
    g.cover(g.lit("#ffffff"), np.clip((g.y - shore + 22 + g.noise(2, 9) * 5) / 26, 0, .9)).plain(552, beach, 0, 10, .025)
    return lambda g: g.put("palm", 170, 630, 480).put(Fig("palm", flip=True), 1280, 620, 400).put("rock", 1180, 620, 60)


@land
def pond(g, colour="#148470"):
    g.sky(340).range("peaks", 330, 200, "#3c7c74", .6).range("woods", 352, 90, "#2c7c48", .35).water(345, colour, .6)

    def front(g):
        for x, y, h in ((330, 400, 20), (1120, 410, 22), (120, 450, 34), (1330, 470, 36), (250, 520, 50), (1190, 540, 52), (90, 610, 66), (1350, 620, 64), (520, 610, 50), (930, 620, 54)):
            g.put("lily_pad", x, y, h, max(0, (500 - y) / 400))
        g.pair("reeds", 60, 560, 330).put("lotus", 225, 505, 105).put("lotus", 1215, 525, 120).foliage("#3c9c48", 150, slim=.24, size=64)
    return front


@land
def ice(g, colour="#a8dcf4"):
    g.sky(400).range("mountains", 410, 190, colour, .35, .8).water(400, darker(colour, .4), .5).plain(540, "#e8f4ff", 0, 18, .03)
    return lambda g: g.put(Fig("rock", colour="#d8f0ff"), 330, 470, 50, .2).pair(Fig("crystals", colour=colour), 200, 600, 210).specks(160, "#ffffff")


@land
def city(g, colour="#343c68", wet=True):
    g.sky(clouds=.25).skyline(470, 330, colour, .55).skyline(490, 250, darker(colour, .3), .2).water(490, darker(colour, .4), .7 if wet else 0)
    return lambda g: g.specks(26, g.look.second, (380, 560), (6, 15))


@land
def heaven(g, colour="#ffffff"):
    g.sky(600, .5).rays(720, 300, 900, g.sun, .22).range("peaks", 560, 260, lighter(g.look.first, .2), .55).mist(560, 90, .9)
    cloud = Fig("cloud", colour=colour)
    return lambda g: g.pair("pagoda", 220, 500, 260, .12).pair(cloud, 230, 560, 110, .1).pair(cloud, 520, 650, 130).pair(cloud, 90, 660, 170).put(cloud, 720, 680, 130)


@land
def forest(g, colour="#3c9438", bark="#6c4428"):
    g.sky(560, 0).range("woods", 470, 200, colour, .6).trunks(bark, 22, 20, .65).plain(500, colour, .5).trunks(bark, 9, 40, .38).rays(300, -160, 1000, g.sun, .36, 44).plain(580, darker(colour, .2), 0, 12)
    return lambda g: g.foliage(colour, 190, .25).foliage(colour, 120).pair("fern", 190, 640, 190).put("mushroom", 1160, 620, 80).grass(645, colour).specks(50)


@land
def grove(g, colour="#74b83c"):
    g.sky(600, 0).trunks(colour, 40, 11, .7, True).mist(560, 120).trunks(colour, 20, 20, .42, True).rays(300, -160, 1000, g.sun, .3, 44).plain(575, darker(colour, .2), .2, 10)
    return lambda g: g.pair("bamboo", 170, 680, 720).foliage(colour, 120, slim=.2, size=70).grass(645, colour)


@land
def cave(g, colour=None, light=None):
    colour, light = colour or lighter(g.look.deep, .22), light or g.look.second
    g.fill(darker(colour, .4), mix(colour, light, .4), darker(colour, .3)).glow(720, 340, 600, light, .7).vault(colour, .5, .55).vault(colour, .72, .28).water(540, darker(colour, .2), .4).vault(colour, .98, 0)
    return lambda g: g.pair(Fig("crystals", colour=light), 205, 590, 220, glows=light).pair(Fig("crystals", colour=lighter(colour, .4)), 80, 640, 150).specks(70, lighter(light, .6))


@land
def underwater(g, colour="#109cd0", sand="#e4cc94"):
    g.fill(lighter(colour, .45), colour, darker(colour, .5)).rays(620, -260, 1050, "#e0ffff", .42, 50)
    g.range("peaks", 520, 220, darker(colour, .4), .62).range("hills", 570, 120, darker(colour, .45), .35).plain(545, mix(sand, colour, .3), .6, 12)
    g.brighten("#d8ffff", np.exp(-np.abs(g.noise(4, 15)) * 7) * (np.clip((g.y - 550) / 200, 0, .3) + np.clip(1 - g.y / 110, 0, 1) * .4))
    return lambda g: g.pair("kelp", 300, 590, 260, .4).pair("kelp", 90, 650, 460).put("coral", 215, 630, 190).put(Fig("coral", colour="#b060e8"), 1230, 630, 210).pair("rock", 330, 650, 70).specks(60, "#d8ffff", size=(1, 3.5))


@land
def space(g, colour=None):
    colour = colour or g.look.second
    g.fill("#04041c", darker(g.look.first, .2), "#04041c")
    for c in (colour, "#3060f0"):
        g.brighten(c, np.clip(g.noise(60, 90) + g.noise(16, 20) * .35 + g.noise(4, 5) * .12, 0, 3) ** 1.5 * .17)
    g.specks(500, "#ffffff", size=(.4, 1.2)).specks(30, "#c8e0ff", size=(1.4, 2.2))
    return lambda g: g.put("planet", 220, 290, 150).put(Fig("planet", colour=colour, ring=False), 1230, 520, 110)


@land
def volcano(g, colour="#3c2430", lava="#ff5a10"):
    g.sky(clouds=.7).glow(720, 470, 900, lava, .6).range("mountains", 470, 330, colour, .25, mist=.3).range("mountains", 540, 170, colour, .05, mist=.1).plain(530, colour, 0, 12)
    veins = np.exp(-np.abs(g.noise(6, 34)) * 6) * np.clip((g.y - 535) / 30, 0, 1)
    g.brighten(lava, veins * 1.4).brighten("#ffe060", veins ** 3)
    return lambda g: g.pair(Fig("rock", colour=colour), 190, 630, 170).specks(110, "#ffa030")


@land
def hall(g, colour=None, floor=None):
    """A panelled room with a polished floor."""
    colour = colour or g.look.first
    g.fill(darker(colour, .6), colour, darker(colour, .3))
    wall = g.canvas()
    arches = "".join(f"M{x - 62} 400V170Q{x - 62} 96 {x} 78Q{x + 62} 96 {x + 62} 170V400Z" for x in range(0, g.w + 1, 180))
    wall.form(filled(path(arches), darker(colour, .55), lighter(colour, .12)), "matt", lift=0, texture="cloth")
    g.look.trim(wall, stroke(arches, 6), puff=.9)
    g.look.frame(wall, rect(-20, 424, g.w + 40, 50) + rect(-20, 20, g.w + 40, 26), bevel=7, spread=8)
    g.layer(wall, .22, 1.2)
    for x in range(90, g.w, 180):
        g.glow(x, 210, 130, "#ffc870", .55).glow(x, 210, 22, "#ffffff", 1.6)
    g.water(474, floor or darker(colour, .35), 0, .55)
    return lambda g: g.pair(Fig("pillar", colour=lighter(colour, .1), metal=g.look.accent), 200, 600, 640).specks(26, size=(5, 14))


@land
def stage(g, colour=None, floor="#7c4420"):
    """Boards before a curtain, under spotlights."""
    colour = colour or g.look.first
    g.fill(darker(colour, .65), darker(colour, .2), darker(colour, .45))
    g.image[..., :3] *= (1 + .26 * np.sin(g.x / 9 + g.wave((22, 1.6)) + g.noise(120, 30) * .5))[..., None]
    g.water(490, floor, 0, .35)
    g.cover(rgb(darker(floor, .7)), (np.abs((g.x - 720) / (g.y - 200).clip(1) * 5 % 1 - .5) < .02) * (g.y > 490) * .4)
    for x, turn in ((150, 30), (470, 10), (970, -10), (1290, -30)):
        g.beam(x, -40, turn, lighter(g.look.second, .7), .42)
    return lambda g: g.glow(720, 560, 420, "#ffe0a0", .4).pair(Fig("curtain", colour=g.look.strong[1]), 130, 670, 720).specks(50)
