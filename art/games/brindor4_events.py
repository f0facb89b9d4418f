"""Brindor 4's timed events: their fish from the side, to the right, and what these bring."""
from families.fish.shooter import *

ROBES = ("#d8142a", "#e87818", "#28a050", "#2878e0", "#9038d0", "#f0b020")
TAXIS = (("#20b8a0", "#ffd040"), ("#e83880", "#60e0ff"), ("#f0a818", "#ff4030"))


def christmas(b):
    """A fat red fish with a cap, who carries a present."""
    tail = blob([(-36, 2), (-66, -34), (-92, -30), (-78, 4), (-92, 38), (-68, 40)])
    b.fur(tail, "#28a850", "#0c6430", puff=.6), b.fur(blob([(-34, -30), (-44, -58), (-6, -54), (8, -36)]), "#28a850", puff=.6)
    b.gloss(ellipse(0, 4, 54, 44), "#e8283c", "#a00c28", puff=.8), b.fur(blob([(-34, 26), (0, 18), (44, 22), (24, 46), (-14, 46)]), "#fff4e8", puff=.6)
    b.mark("".join(stroke(f"M{x} -26Q{x - 12} 2 {x} 24", 6) for x in (-28, -8)), "#ffffff")
    b.eye(30, -6, 12), b.smile(16, 12)
    b.fur(path("M-2 -36Q18 -78 -22 -92Q46 -94 48 -26Q24 -24 -2 -36Z"), "#e02030", texture="cloth"), b.fur(taper([(-6, -34), (22, -30), (52, -20)], [15, 16, 14]), "#ffffff", texture="fur"), b.fur(circle(-24, -90, 11), "#ffffff", texture="fur")
    b.draw("gift", 12, 46, .42, colour="#3080e8", turn=8)


def god(b, robe=ROBES[0], level=0):
    """On his cloud, with more gold from level to level."""
    b.draw("cloud", 0, 50, .95), b.draw("wealth_god", 0, -8, 1, robe=robe)
    for x, y in ((-44, 46), (44, 46), (-24, 56), (24, 56), (0, 60))[:level]:
        b.draw("ingot", x, y, .34)


def taxi(b, colour=TAXIS[0][0], trim=TAXIS[0][1]):
    for x in (-38, 46):
        b.gloss(circle(x, 40, 17), "#2c2838"), b.metal(circle(x, 40, 8), "silver")
    b.gloss("M-64 34V2Q-62 -8 -50 -8H6L20 6H56Q72 10 70 34Z", colour, darker(colour, .25), puff=.5, line=1), b.mark(stroke("M-62 18H68", 6), trim)
    for x in (-56, -14, 22):
        b.metal(stroke(f"M{x} -4L{x + 4} -46", 5), "silver")
    b.draw("monkey", -32, -20, .38), b.draw("tiger", 6, -18, .36)
    b.fur("M-70 -42Q-66 -64 -10 -66Q34 -64 42 -44L36 -38H-64Z", trim, puff=.5, texture="cloth"), b.mark("".join(path(f"M{x} -41l8 10l8 -10Z") for x in range(-66, 34, 16)), colour)
    b.metal(circle(64, 16, 8)), b.real(circle(64, 16, 5), "#fff8c0", material="light")


def longboat(b, colour="#18a088"):
    for x in (-44, -16, 12):
        b.fur(stroke(f"M{x} 2L{x - 26} 48", 5), "#b07030", texture="cloth")
    b.gloss("M-96 -18Q-90 14 -60 20H50Q76 18 84 -8Q66 2 44 2H-58Q-82 0 -96 -18Z", colour, darker(colour, .3), puff=.5, line=1), b.carve(scales("M-84 2H70L50 18H-58Z", 9, .9), .8), b.mark(stroke("M-80 2Q-60 8 44 6", 4), "#ffd040")
    for x, head in ((-46, "penguin"), (-18, "monkey"), (10, "tiger")):
        b.draw(head, x, -16, .36)
    b.draw("drum", 38, -12, .3), b.draw(Fig("dragon", flip=False), 76, -34, .62), b.fur(blob([(-96, -16), (-112, -44), (-98, -52), (-84, -30)]), "#ffb020", puff=.6)


def parcel(b):
    """Rice in leaves."""
    b.fur(blob([(0, -54), (24, -18), (54, 36), (40, 52), (-40, 52), (-54, 36), (-24, -18)]), "#58a838", "#28681c", puff=.7), b.carve(stroke("M-6 -46Q-26 6 -44 46M6 -46Q22 6 44 46M0 -50V50", 2.6), 1)
    b.metal(stroke("M-36 12Q0 26 36 12M-46 34Q0 48 46 34M-14 -24Q0 -16 14 -24", 5)), b.eye(13, 8, 9), b.smile(26, 10)


def add_events(album, look, band):
    upright = lambda name, figure, w, h: album.figure(name, Fig(figure, turn=90), h, w)  # a fish's head is below
    upright("xmas_fish", christmas, 170, 160), upright("dragon_boat", longboat, 270, 150)
    for i, robe in enumerate(ROBES):
        album.figure(f"god_{i}", Fig(god, robe=robe, level=i), 150, 176)
    for i, (colour, trim) in enumerate(TAXIS):
        upright(f"taxi_{i}", Fig(taxi, colour=colour, trim=trim), 176, 150)
        award_sign(album, f"sign_tuk_{i}", Fig(taxi, colour=colour, trim=trim), ("TUK-TUK", "TUK-TUK STAR", "TUK-TUK KING")[i], "purple", (230, 176))
        named(album, ("SPLASH", "BIG SPLASH", "MEGA SPLASH")[i], "red", (52, 34, 31)[i])
    for name, figure, words in (("xmas_middle", "gift", "PRESENT"), ("xmas_large", christmas, "MERRY GIFTS"), ("boat", longboat, "DRAGON BOAT"), ("power_boat", parcel, "RICE FEAST")):
        award_sign(album, "sign_" + name, figure, words, "red", (230, 176))
    album.figure("parcel", parcel, 130, 124), album.figure("present", "gift", 44, 46)
    album.sounds(dict(voice_xmas_appear="fanfare", se_xmas_swim="bubbles", se_xmas_award_s="collect", se_xmas_award_m="win_medium", se_xmas_award_l="win_big", se_xmas_coin="tick",
                      se_quaxel_swim_1="bubbles", se_quaxel_swim_2="spinning", se_quaxel_lv_up="multiply", se_quaxel_getton="reveal", se_quaxel_award_open="win_large", se_quaxel_award_end="collect",
                      se_tuk_lv_up="multiply", se_tuk_to_angry="hurry", se_tuk_power_up="trigger", se_tuk_odds_board_mov="fly", se_tuk_odds_add="win_small", se_tuk_sprinter="spin", se_tuk_splash="wave",
                      voice_drgnboat_appear="fanfare", se_drgnboat_swim="bubbles", se_drgnboat_hit="win_small", se_drgnboat_award_win="win_medium", se_drgnboat_zongzi_appear="reveal", se_drgnboat_zongzi_explo="blast"), band)
