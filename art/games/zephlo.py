"""Zephlo: sic bo in a roof bar at night; and Marvosk II, the same table in teal, with a cat for a dealer."""
import synth
from band import effect
from dealers import Pose
from families.dice import MATCHES, cell, cover, croupier, dish, each, sic_bo_areas, sic_bo_voice
from figures.gaming import PIPS
from studio import *

VIOLET, LIME, TEAL, FUR = "#5a2ab0", "#c8ff60", "#0c7878", "#8c90a0"
look = Look((VIOLET, LIME), metal="glass", ornament="bulbs", letters="block", accent="silver")
salon = Look((TEAL, "#ffd880"), metal="gold", ornament="studs", letters="serif", accent="gold")
album = Album("zephlo", look)


def rocket(b):
    b.real(taper([(0, 36), (0, 56), (0, 78)], [26, 22, 2]), "#ff9020"), b.real(taper([(0, 36), (0, 48), (0, 62)], [14, 12, 2]), "#fff0a0")
    b.gloss(both(path("M14 8L38 44L14 34Z")), LIME), b.gloss("M0 -66Q28 -34 18 38H-18Q-28 -34 0 -66Z", "#f0ecff", puff=.7)
    b.gloss("M0 -66Q12 -54 17 -36H-17Q-12 -54 0 -66Z", "#e03890"), b.metal(hoop(0, -12, 10, 4)), b.jewel(circle(0, -12, 8), "#40c8ff")


def hero(b):
    b.draw(Fig(rocket, turn=52), 4, 22, 1.05), b.draw(Fig("die", turn=-10), -16, -24, .62)


def cat(b):
    b.fur(both(path("M10 -126L32 -148L33 -110Z")), FUR), b.paint(both(path("M18 -126L29 -139L29 -118Z")), "#f0a0b0")
    b.fur(even((0, -130), (24, -124), (34, -104), (33, -86), (16, -73), (0, -71)), FUR, puff=.45, line=.8)
    b.fur(ellipse(0, -85, 17, 12), "#f8f4f0", puff=.4, line=0, lift=0), b.gloss("M-4 -94H4L0 -88Z", "#e87890")
    b.paint(stroke("M0 -129V-117M-8 -128L-6 -119M8 -128L6 -119", 2.4), darker(FUR, .35)), b.real(both(stroke("M19 -89L42 -93M19 -85L41 -82", .9)), "#ffffff", line=0, lift=0)


def cat_with_die(b):
    b.draw(lambda b: (cat(b.sub(0, 104)), b.eye(13, 3, 5.4), b.eye(-13, 3, 5.4), b.smile(19, 13, 6)), -6, -16, 1.3), b.draw(Fig("die", turn=12), 34, 38, .5)


def roof(g):
    g.sky(300, .15).skyline(300, 230, "#3c2880", .55).skyline(330, 190, "#241458", .25).firework(250, 110, 70, LIME).firework(1210, 120, 84, "#ff58b8")
    g.water(330, "#1c1040", .2)
    return lambda g: g.specks(22, LIME, (340, 600), (5, 12))


def pip(count):
    dots = "".join(circle(24 + x * 11, 24 + y * 11.5, 8 if count == 1 else 4.7, "#fff") for x, y in PIPS[count])
    return Picture(48, 48).flat(rect(2, 2, 44, 44, 9, "#180c38") + edge(3, 3, 42, 42, 9, 2.8, "#fff") + dots).render(outline=0, shadow=0)


album.ground("bg_main", roof, "night")
album.ground("bg_salon", "hall", "night", colour=TEAL)
album.add("mat", tables.felt, look, 1112, 416, "box", "#24104c", 16, density=1)
album.add("mat_salon", tables.felt, salon, 1112, 416, "box", "#064848", 16, density=1)
album.add("counter", tables.felt, salon, 1000, 260, "far", TEAL, 22, density=1)
album.add("cell", cell, "#a0a0a0", "#606060", "#ffffff", border=(12,) * 4)
album.add("cell_lit", cell, "#ffb030", "#e06810", "#fff8d0", border=(12,) * 4)
for count in range(1, 7):
    album.add(f"pip_{count}", pip, count, density=2)
album.file("areas.xml", sic_bo_areas, "zephlo", [("Small",), *each("Triple", 1, 3), ("AnyTriple",), *each("Triple", 4, 6), ("Big",), *each("Sum", 4, 17), *MATCHES, *each("Double"), *each("Single")],
           'soundsEachMove="true"', "pip_")
album.add("dish", dish, 226, "#301470", "#7848d8", LIME, 30, LIME)
album.add("cup", cover, 178, 170, VIOLET, LIME, emblem=hero, density=1.2)
album.add("dish_salon", dish, 226, "#a01c30", "#f4f0e4", "#f0c040", 30, TEAL, "gold")
album.add("cup_salon", cover, 178, 170, "#18908c", "#f0c040", emblem="crown", density=1.2)
album.figure("hero", hero, 220), album.figure("hero_salon", cat_with_die, 220), album.figure("rocket", rocket, 44, 76)
for size in ("you", "big", "mega", "super"):
    album.word("word_" + size, size.upper() + " WIN", 88)
album.word("word_lucky", "LUCKY NUMBERS", 76), album.word("word_x2", "x2", 30, "#ffd020")
album.word("watermark", "Zephlo", 44), album.word("watermark_salon", "Marvosk II", 44, "#40d8c8")
album.panel("sheet", 1000, 480, "#201044")

dealer = croupier("dealer", cat, "#1c2430", "#d02840", "#f8f4f0").idle("idle")
holding = lambda y, **face: Pose((-42, y), (42, y), **face)
shaking = {at + step: holding(y, eyes="shut") for at in (.6, 1.3, 2) for step, y in ((0, 14), (.22, -8), (.45, 14))}
inviting = Pose((-90, -24), (90, -24), head=4, mouth="talk")
dealer.gesture("Shake", 4, {.35: holding(14), **shaking, 3: inviting, 3.5: inviting._replace(mouth="", eyes="glad")},
               {.1: "_CloseLid", .6: "_diceShake", 1.3: "_diceShake", 2: "_diceShake", 2.5: "_PlaceCup", 2.8: "_placeYourBet"})
dealer.gesture("StopBet", 2.6, {.4: Pose((24, -16), (-24, -16), mouth="talk"), 1: Pose((-96, -4), (96, -4), mouth="talk"), 1.9: Pose(head=6, eyes="glad", mouth="talk")},
               {.2: "_noMoreBet", 1.8: "_GoodLuck"})
dealer.gesture("ShowResult", 4.4, {.8: Pose(right=(30, -8), lean=-4, head=-6), 2.1: Pose(right=(30, -8), lean=-4, head=-6, eyes="wide"), 2.8: Pose(right=(72, -92), eyes="wide", mouth="round"),
                                   3.6: inviting}, {2.2: "_OpenLid", 3.2: "_PlaceLid"})
dealer.add_to(album, 3)
album.entrance("61_Zephlo", "Zephlo", hero, company=["die", rocket, Fig("die", count=1), "lucky_star"])
album.entrance("61_Marvosk2", "Marvosk II", cat_with_die, company=["die", "crown", Fig("die", count=1)], colour=TEAL)


def shake(n):
    """The dice strike the cup twice: going up, and coming down."""
    strikes = [(at + i * (.017 + .003 * n), 760 + (n * 310 + i * 437) % 900) for at in (0, .21) for i in range(3 + n % 3)]
    return effect(.55, *[part for at, pitch in strikes for part in ((synth.block(pitch, .05), at, .45), (synth.crack(.03, 3000), at, .2))], level=-19, room=.3)


def knock(pitch, weight, gap):
    """China that touches with one edge, and then with the other."""
    return effect(.4, (synth.block(pitch, .06), 0, .3), (synth.block(pitch * .8, .09), gap, .5), (synth.drum(130, .14), gap, weight), level=-22, room=.25)


for n in range(1, 6):
    album.sound(f"shake_{n}", shake, n)
for name, count, pitch, weight in (("place_cup", 2, 420, .6), ("place_lid", 4, 620, .35), ("close_lid", 4, 980, .2), ("open_lid", 4, 1400, 0)):
    for n in range(1, count + 1):
        album.sound(f"{name}_{n}", knock, pitch * (1 + .07 * n), weight, .03 + .015 * n)
band, lounge = Band("A", "minor", "keys", 108), Band("F", "dusk", "bell", 96)
album.sounds({"music_waiting": "music_calm", "music_betting": "music", "music_listen": "music_bonus", "tick": "tick", "time_up": "gong", "double": "multiply", "undo": "bet_down",
              "unit_2": "button", "unit_3": "bet_up", "pick": "pick", "count": "collect", "win_big": "win_large", "win_mega": "feature_end", "win_super": "jackpot",
              "lucky": "trigger", "rocket": "fly", "firework": "firework", "blast": "blast", "show": "reveal"}, band)
album.sounds({"salon_betting": "music", "salon_listen": "music_calm"}, lounge)
for prefix, voice in (("says_", band), ("dealer_says_", lounge)):
    sic_bo_voice(album, voice, prefix), album.sound(prefix + "the_dice_are", voice.call, "the dice are")
for line in ("welcome", "good evening", "have a seat", "good luck"):
    album.sound("dealer_says_" + line.replace(" ", "_"), lounge.call, line)
