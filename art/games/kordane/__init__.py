"""Kordane: dragon and tiger at a table on a mountain terrace, with incense in the evening air."""
from studio import *

from .ladies import foreign

look = Look(("#22304a", "#f0a020"), metal="bronze", ornament="meander", letters="carved", accent="gold")
album = Album("kordane", look)
RED, AMBER, GREEN = "#d01c28", "#e89410", "#12904c"


def seal(b):
    b.metal(circle(0, 0, 66), "bronze", bevel=5), b.metal(around(0, 0, 24, circle(0, -61, 2.2)), line=.2)
    b.gloss(circle(0, 0, 56), AMBER, puff=.15, lift=0)
    b.gloss("M0 -56A56 56 0 0 0 0 56C-30 30 30 -30 0 -56Z", RED, puff=.15, lift=0)
    b.metal(stroke("M0 56C-30 30 30 -30 0 -56", 3.4) + hoop(0, 0, 56, 3), line=.3)
    b.draw("dragon", -29, -13, .5, turn=-10), b.draw("tiger", 29, 16, .48, turn=10)


def censer(b):
    b.metal(both(taper([(16, 26), (24, 42), (28, 50)], [10, 7, 9]) + stroke("M30 -4Q46 -8 40 -24", 5)), "bronze")
    b.fur(stroke("M0 -8V-52M-7 -8L-14 -46M7 -8L14 -46", 2.2), "#a83c20", line=.2), b.jewel(circle(0, -53, 2.2) + both(circle(14, -47, 2.2)), "#ffa030", line=0)
    b.metal(ellipse(0, 12, 35, 24), "bronze"), b.metal(rect(-32, -12, 64, 8, 4)), b.carve(stroke("M-26 14H-16V6H-6V18H6V6H16V14H26", 2))


def terrace(g):
    g.sky(270, .45, sun=(500, 135)).range("peaks", 235, 150, "#5c5c94", .66).range("peaks", 300, 170, "#3c4c78", .4).mist(270, 50, .6)
    g.put("pagoda", 1010, 215, 120, .3).put("pine", 420, 235, 130, .12).range("peaks", 470, 170, "#2c3858", .2).water(330, "#3c3448", 0, .3)
    fence = g.canvas()
    fence.form(filled(rect(-10, 172, 1460, 11, 4) + rect(-10, 322, 1460, 16) + "".join(rect(x, 180, 9, 146) for x in range(11, 1440, 30)), "#c8b098", "#6c5c60"), "matt", bevel=3, texture="stone")
    fence.form(filled("".join(rect(x - 10, 160, 20, 178, 3) + circle(x, 154, 10) for x in range(90, 1440, 180)), "#d8c0a4", "#6c5c60"), "matt", bevel=4, texture="stone")
    g.layer(fence, .08, 0, .8)
    return lambda g: g.pair(Fig("pillar", colour="#a81c20"), 60, 420, 520).put("branch", 215, 30, 130, hangs=True)


def area(width, height, colour, beast=None, sign=None):
    p = tables.spot(look, width, height, colour)
    p.under(filled(rect(4, 4, width - 8, height - 8, 15), colour, darker(colour, .4)))
    if not beast:
        return p
    image = stack(p, portrait(Fig(beast, zoom=.86), width, height).render() * np.float32((1, 1, 1, .34)))
    return stack(image, lettering(Picture(width, height), sign, 34 if beast == "dragon" else width - 34, 32, 36, "#ffe08a", darker(colour, .7), "han"))


def shoe(b):
    b.gloss("M-60 -14L58 -26V20L-66 26Z", "#5c1420", puff=.15), b.metal(stroke("M-60 -14L58 -26V20L-66 26Z", 3.4), line=.3), b.draw(seal, 4, 2, .24)


def medal(place):
    p = Picture(48, 48)
    Pen(p, 24, 24).metal(star(0, 0, 21, 17, 12), ("gold", "silver", "bronze", "iron", "iron")[place - 1], bevel=3)
    return lettering(p, str(place), 24, 24, 28)


album.ground("bg_taiwan", terrace, "sunset")
album.ground("bg_foreign", terrace, "dusk")
album.add("felt", tables.felt, look, 1440, 440, "far", "#28487c", 24, density=1)
album.add("area_dragon", area, 340, 164, RED, "dragon", "龙"), album.add("area_tiger", area, 340, 164, AMBER, "tiger", "虎")
album.add("area_tie", area, 230, 82, GREEN), album.add("area_suited", area, 230, 82, "#0c7480")
album.add("win_frame", frames.glow_frame, 80, 60, "#fff0a0", .9, border=(44,) * 4)
album.figure("seal", seal, 230), album.figure("censer", censer, 84, 100), album.figure("shoe", shoe, 104, 56)
album.figure("lantern", Fig("lantern", colour="#f07818", cord=20), 60, 100)
album.add("card_back", cards.back, "#22406c", Fig(seal), 2, density=2)
for place in range(1, 6):
    album.add(f"medal_{place}", medal, place)
for side, colour in enumerate(("#ff3030", "#ffe020", "#00d500")):
    album.add(f"bead_{side}", tables.road_mark, "dot", colour, None, 34)
    for kind in ("ring", "slash") if side < 2 else ("slash",):
        album.add(f"{kind}_{side}", tables.road_mark, kind, colour)
for size in ("you", "big", "mega", "super"):
    album.word("word_" + size, size.upper() + " WIN", 88, "red")
album.word("word_win", "WIN", 40, "red")
album.plate("plate"), album.panel("sheet", 1000, 500)
foreign().add_to(album, 2)
album.entrance("69_DragonTiger", "Kordane", seal, company=["dragon", "tiger"])
album.entrance("69_DragonTigerSpeed", "Kordane Speed", Fig(seal, turn=-24), company=["tiger", "dragon"], colour="teal")

band = Band("A", "dusk", "pluck", 92)
album.sounds({"music_waiting": "music_calm", "music_betting": "music", "music_listen": "music_bonus", "tick": "tick", "time_up": "gong", "panel_up": "round_start",
              "panel_down": "level_down", "confirm": "pick", "double": "multiply", "undo": "bet_down", "unit_1": "bet_down", "unit_2": "button", "unit_3": "bet_up",
              "count": "collect", "win_big": "win_large", "win_mega": "feature_end", "win_super": "jackpot"}, band)
for line in ("welcome", "good luck", "place your bets", "no more bets", "squeeze please", "squeeze ends", "new shoe", "for dragon", "for tiger", "a tie", "dragon wins",
             "tiger wins"):
    album.sound("says_" + line.replace(" ", "_"), band.call, line)
album.sound("says_dragon_has", band.short_call, 5, 3), album.sound("says_tiger_has", band.short_call, 3, 5)
for number in range(1, 14):
    album.sound(f"says_{number}", band.short_call, number)
