"""Baccarat: a swan deals in a salon in the evening, under chandeliers. The two speed rooms have their own colours."""
import synth
from common.gaming import chip
from studio import *

from .swans import BLACK, WHITE, dealer

look = Look(("#7a1438", "#e8d0a0"), metal="walnut", ornament="scroll", letters="serif", accent="gold")
album = Album("baccarat", look)
RED, BLUE, GREEN = "#d0182c", "#1858d0", "#12904c"


def chandelier(b):
    b.metal(stroke("M0 -80V26", 2.6) + ellipse(0, -22, 7, 4) + ellipse(0, 22, 10, 7), line=.3)
    for x, y in ((20, -24), (28, 6), (54, 2)):
        b.metal(both(stroke(f"M0 {y + 12}Q{x * .8} {y + 34} {x} {y + 4}", 2.2) + ellipse(x, y + 3, 7, 2.2)), line=.3)
        b.real(both(rect(x - 2, y - 13, 4, 15, 1)), "#fff6e0", line=.2), b.real(both(moved(leaf(12, 6), x, y - 13)), "#ffd860", material="light", line=0)
        b.jewel(both("".join(polygon([(x + dx, y + 9), (x + dx + 2.6, y + 18), (x + dx, y + 23), (x + dx - 2.6, y + 18)]) for dx in (-5, 5))), "#e0f0ff", line=.15)
    b.jewel(both("".join(circle(54 * t, 44 - 26 * t * t, 1.9) for t in np.linspace(.1, .9, 9))) + polygon([(0, 30), (6, 46), (0, 58), (-6, 46)]), "#e0f0ff", line=.15)


def crest(b, colour="#7a1438"):
    """A swan on the water, in a medallion."""
    b.metal(circle(0, 0, 62), bevel=5), b.gloss(circle(0, 0, 53), colour, puff=.15, lift=0)
    b.metal(stroke("M-38 33Q-28 27 -19 33T0 33T19 33T38 33", 2.4), line=.2)
    b.fur(taper([(-20, 18), (-25, 4), (-14, -14), (-13, -29), (-23, -32)], [18, 12, 8, 8, 11]) + "M-28 12Q0 4 42 -2Q36 28 4 29H-14Q-30 27 -28 12Z", "#ffffff", puff=.6)
    for turn, length in ((38, 40), (54, 44), (70, 42)):
        b.fur(moved(leaf(length, 15), -6, 16, 1, turn), "#ffffff", puff=.4, line=.5)
    b.real("M-27 -35L-39 -24L-24 -27Z", "#ff7c1c"), b.bead(-22, -33, 1.8, False)


def salon(g, colour, drapes):
    g.fill(darker(colour, .5), colour, darker(colour, .5), darker(colour, .7))
    xs = range(0, 1441, 240)
    windows = "".join(f"M{x - 66} 330V170Q{x - 66} 96 {x} 90Q{x + 66} 96 {x + 66} 170V330Z" for x in xs)
    wall = g.canvas()
    wall.form(filled(path(windows), "#241c58", (.5, "#8c4880"), "#ffa860"), "light", lift=0)
    wall.decal("".join(rect(x + dx, 232 - (x // 24 + dx * 7) % 37, 17, 130, "#301c40") for x in xs for dx in range(-62, 50, 18)))
    look.trim(wall, stroke(windows, 7) + stroke("".join(f"M{x} 90V330M{x - 66} 170H{x + 66}" for x in xs), 2.4), puff=.9)
    look.frame(wall, rect(-20, 300, 1480, 110) + rect(-20, 52, 1480, 26), bevel=7, spread=8)
    g.layer(wall, .05, .8)
    for x in range(120, 1440, 240):
        g.put(Fig("pillar", colour="#e8d0a0"), x, 330, 270, .1).glow(x, 170, 110, "#ffc870", .3)
    return lambda g: g.pair(Fig("curtain", colour=drapes), 70, 640, 640).specks(22, size=(4, 11), rows=(60, 260))


def area(width, height, colour):
    return tables.spot(look, width, height, colour, r=12).under(filled(rect(4, 4, width - 8, height - 8, 11), colour, darker(colour, .45)))


def printed(words):
    return lettering(Picture(190, 26), words, 95, 13, 22, "#ffffff", None, "serif").render(outline=0, shadow=0)


def place():
    return Picture(190, 76).flat(edge(3, 3, 184, 70, 10, 1.6, "#ffffff")).render(outline=0, shadow=0)


def shoe(b):
    b.gloss("M-60 -14L58 -26V20L-66 26Z", "#4c2814", puff=.15), b.metal(stroke("M-60 -14L58 -26V20L-66 26Z", 3.4), line=.3), b.draw(crest, 4, 2, .26)


def pair_mark(banker, player):
    dot = lambda at, colour: circle(at, at, 5.6, "#ffffff") + circle(at, at, 4.2, colour)
    return Picture(34, 34).flat(banker * dot(6, RED) + player * dot(28, BLUE)).render(outline=0, shadow=0)


def murmur():
    """A room full of quiet talk, as a loop."""
    seconds, rate = 6, len(synth.time(1))
    noise = np.random.default_rng(3).standard_normal(seconds * rate)
    turn = np.linspace(0, math.tau, len(noise))
    return synth.fade(synth.band(noise, 180, 700) * (1 + .3 * np.sin(5 * turn) + .2 * np.sin(13 * turn)) * .03, .05, .05)


for room, wall, drapes, cloth in (("main", "#7a1438", "#a01038", "#70102e"), ("a", "#1c3068", "#2848a8", "#163e78"), ("b", "#14503c", "#c89030", "#0e5c3e")):
    album.ground("bg_" + room, salon, "noon", colour=wall, drapes=drapes, tint=0)
    album.add("felt_" + room, tables.felt, look, 1440, 420, "far", cloth, 26, Fig(crest), density=1)
album.add("place", place), album.add("word_player", printed, "PLAYER"), album.add("word_banker", printed, "BANKER")

for name, colour in (("banker", RED), ("player", BLUE)):
    album.add("area_" + name, area, 250, 222, colour), album.add(f"area_{name}_pair", area, 166, 111, darker(colour, .25))
album.add("area_tie", area, 186, 90, GREEN), album.add("area_any_pair", area, 186, 66, "#7030a0"), album.add("area_size", area, 166, 111, "#a86414")
album.figure("crest", crest, 230), album.figure("chandelier", chandelier, 170, 190), album.figure("shoe", shoe, 104, 56)
album.add("card_back", cards.back, "#7a1438", Fig(crest), 2, density=2)
for name, colour in (("red", "#e81c2c"), ("blue", "#1c60e8"), ("green", "#10a040")):
    for kind in ("bead", "ring", "slash") if name != "green" else ("bead", "slash"):
        album.add(f"{kind}_{name}", tables.road_mark, kind, colour, None, 40)
for name, flags in (("banker", (1, 0)), ("player", (0, 1)), ("either", (1, 1))):
    album.add("pair_" + name, pair_mark, *flags)
for size in ("you", "big", "mega", "super"):
    album.word("word_" + size, size.upper() + " WIN", 88, "red")
album.plate("plate"), album.panel("sheet", 1060, 520)
dealer("taiwan", WHITE, 0).add_to(album, 2), dealer("foreign", BLACK, 1).add_to(album, 2)


def white_swan(b):
    WHITE.portrait(b)


def black_swan(b):
    BLACK.portrait(b)


album.entrance("46_Baccarat", "Baccarat", white_swan, company=[crest, chandelier])
album.entrance("46_BaccaratSpeedA", "Speed Baccarat A", black_swan, company=[crest, chandelier], colour="blue")
album.entrance("46_BaccaratSpeedB", "Speed Baccarat B", Fig(black_swan, flip=True), company=[chandelier, crest], colour="green")

band = Band("F", "isle", "keys", 84)
album.sounds({"music_waiting": "music_calm", "music_betting": "music", "music_cards": "music_bonus", "tick": "tick", "time_up": "bets_close", "panel_up": "round_start",
              "panel_down": "level_down", "double": "multiply", "on": "bet_up", "off": "bet_down", "hint": "pick", "count": "count", "win_big": "win_large",
              "win_mega": "feature_end", "win_super": "jackpot"}, band)
album.sounds({"music_betting_foreign": "music", "music_cards_foreign": "music_bonus"}, Band("D", "blues", "keys", 104))
album.sound("murmur", murmur)
for line in ("welcome", "good evening", "take a seat", "good luck", "place your bets", "no more bets", "squeeze please", "time is up", "natural eight", "natural nine",
             "a card for both", "player draws", "banker draws", "banker wins", "player wins", "a tie", "you win", "congratulations", "a new shoe"):
    album.sound("says_" + line.replace(" ", "_"), band.call, line)
album.sound("says_banker_has", band.short_call, 5, 3), album.sound("says_player_has", band.short_call, 3, 5)
for number in range(10):
    album.sound(f"says_{number}", band.short_call, number + 1)
