"""Murrelin: the wreck of a galleon in the green deep, where a hermit crab lives in a treasure chest."""
import numpy as np

from band import effect
from rig import *
from studio import *

look = Look(("#0a4a4a", "#f0b048"), metal="brass", ornament="rope", letters="slab")
album = Album("murrelin", look)
SHELL = "#ff6a3c"


def claw(b, side=1):
    b = b.sub(side * 42, 26, turn=side * 16, flip=side < 0)
    b.gloss(taper([(-12, 12), (0, 4), (10, -6)], [11, 12, 13]), SHELL, puff=.8)
    b.gloss("M0 -6Q-8 -38 16 -48Q12 -30 22 -22Q34 -32 32 -50Q54 -26 34 2Q16 12 0 -6Z", SHELL, puff=.7, line=.9), b.tint(ellipse(12, -10, 9, 8), "#ffe0a0", 3)


def hermit(b):
    """The crab looks out from under the lid of its chest."""
    b.fur("M-58 -8Q-62 -58 -30 -62H30Q62 -58 58 -8Z", "#20889c", bevel=14, texture="wood"), b.metal(both(rect(30, -63, 12, 58, 3)) + rect(-60, -14, 120, 10, 4), bevel=4)
    b.metal("M-11 -16H11V2L0 10L-11 2Z", bevel=4), b.paint(circle(0, -7, 3.6) + path("M-2 -6H2L3 3H-3Z"), "#3a1404")
    b.real("M-52 -4H52L46 26H-46Z", "#20100c", puff=.1)
    b.gloss(both(stroke("M30 44Q46 48 50 62M18 48Q30 54 30 66", 7)), darker(SHELL, .12))
    b.gloss(even((0, -2), (30, 2), (44, 22), (32, 44), (0, 50)), SHELL, puff=.6, line=.9), b.tint(ellipse(0, 38, 24, 10), "#ffe0a0", 4)
    b.gloss(both(stroke("M15 8V-6", 6)), SHELL), b.eye(15, -6, 12, "#20a890", pupil=.6), b.smile(24, 20), b.tint(both(ellipse(29, 24, 6, 5)), "#ff3050", 2.5)
    claw(b, 1), claw(b, -1)


def bottle(b):
    b = b.sub(turn=24)
    b.fur(rect(-8, -68, 16, 18, 4), "#c89058", puff=.6, texture="wood")
    b.real("M-10 -54H10V-30Q32 -20 32 2V50Q32 62 20 62H-20Q-32 62 -32 50V2Q-32 -20 -10 -30Z", "#38b8f0", material="gem", puff=.7, line=.9)
    b.real(rect(-17, -2, 34, 50, 7), "#fff0c8", "#e8c890", puff=.3), b.carve(stroke("M-10 10H10M-10 20H8M-10 30H10", 2), 1.2), b.paint(circle(5, 39, 5), "#d81c28")
    b.metal(rect(-13, -56, 26, 7, 3)), b.shine(taper([(-24, 0), (-25, 24), (-22, 48)], [3, 6, 3]), .6)


def flat_shark(b):
    b.fur("M8 -26Q-6 -56 -26 -60Q-16 -38 -26 -22Z" + "M-58 -2Q-84 -40 -96 -38Q-84 -14 -86 0Q-88 22 -100 34Q-76 34 -58 6Z" + "M14 20Q-4 46 -24 50Q-14 32 -10 16Z", "#4c7098", puff=.4)
    b.gloss(blob([(92, -4), (64, -22), (18, -32), (-30, -20), (-72, -3), (-72, 4), (-28, 16), (24, 26), (66, 18), (84, 10)]), "#6890b8", puff=.65)
    b.tint(taper([(78, 8), (28, 16), (-30, 10)], [8, 16, 6]), "#f0f8ff", 3), b.carve(stroke("M34 -8Q28 2 32 12M26 -9Q20 2 24 13M18 -9Q12 2 16 13", 1.8), 1.2)
    b.eye(60, -10, 7.5, "#f0b010", slant=14, pair=False), b.real("M86 6Q70 22 48 14Q62 8 86 6Z", "#a01020", puff=.2)
    b.real("M82 7l-4 8l-5 -6zM72 8l-4 8l-5 -6zM62 10l-4 7l-4 -5z", "#ffffff", puff=.2, line=.3)


def star_prize(b):
    b.draw("starfish", colour="#ffc820")


def ship(b):
    """Broken in two, with a light left on board."""
    wood = "#5c4030"
    b.fur(stroke("M-40 10L-62 -150", 11) + stroke("M46 6L70 -112", 9), wood, texture="wood_up"), b.fur(stroke("M-96 -96L-16 -112", 6) + stroke("M24 -76L96 -62", 6), wood)
    b.fur("M-94 -94L-18 -108Q-30 -70 -22 -38L-40 -54L-54 -30L-66 -52L-86 -36Q-98 -60 -94 -94Z", "#8ca898", texture="cloth", puff=.2)
    b.fur("M-170 -46L-126 -40L-122 -12L-20 0L-8 14L14 2L34 16L120 6L172 -26Q164 60 96 82H-104Q-160 60 -170 -46Z", wood, bevel=14, texture="wood")
    b.carve(stroke("M-156 12L150 22M-146 34L136 42M-124 58L112 62", 2.4), 1.6), b.real("M-40 82Q-58 58 -34 40Q-20 46 -4 34Q18 50 6 82Z", "#0c2020", puff=.1)
    b.metal(both(hoop(92, 28, 9, 4)) + both(hoop(60, 30, 9, 4))), b.paint(both(circle(92, 28, 7)), "#ffd070", "light")
    b.metal(stroke("M-122 -14L-20 -2M34 12L120 2", 5))


def deep(g):
    g.fill("#2c9c80", "#0c5c58", "#042c34").rays(900, -300, 1100, "#d0ffe0", .42, 40)
    g.range("peaks", 500, 260, "#0a4c4c", .62).range("hills", 560, 130, "#0a5450", .4)
    g.put(ship, 1080, 520, 330, .42, glows="#e0a040").plain(520, "#7c8c5c", .5, 12)
    g.brighten("#d8ffe0", np.exp(-np.abs(g.noise(4, 15)) * 7) * np.clip((g.y - 530) / 200, 0, .28))
    g.put(Fig("coral", colour="#e85068"), 250, 610, 170, .1).put(Fig("coral", colour="#f0a038"), 1290, 640, 190).put(Fig("rock", colour="#48685c"), 90, 650, 150).put("anchor", 345, 610, 130, .15)
    return g.specks(70, "#d8ffe8", size=(1, 3.2))


def sea_bed(g):
    g.fill("#1c7c78", "#0c4c58", "#04242c").rays(480, -260, 1100, "#c8fff0", .5, 40)
    g.range("hills", 330, 170, "#0a4850", .55).plain(300, "#c8a868", .35, 10)
    g.brighten("#fff8d0", np.exp(-np.abs(g.noise(5, 20)) * 7) * np.clip((g.y - 320) / 260, 0, .32))
    g.pair(Fig("coral", colour="#e85088"), 96, 590, 200).pair(Fig("kelp", colour="#28886c"), 190, 330, 190, .35).pair(Fig("rock", colour="#58787c"), 300, 330, 60, .3)
    return g.specks(60, "#e8fff4", size=(1, 3))


def bubble(w, h):
    """A skin of light round a cell."""
    y, x = np.mgrid[0:h, 0:w]
    r = np.hypot((x - w / 2 + .5) / (w / 2 - 2), (y - h / 2 + .5) / (h / 2 - 2))
    rim = np.exp(-((r - .93) / .05) ** 2) + np.clip(r, 0, 1) ** 5 * .35
    for cx, cy, size, strength in ((-.5, -.52, .2, .95), (-.28, -.7, .08, .8), (.52, .56, .16, .45)):
        rim = np.maximum(rim, strength * np.exp(-(np.hypot((x / w - .5) * 2 - cx, (y / h - .5) * 2 - cy) / size) ** 2))
    alpha = np.clip(rim, 0, 1) * np.clip((1 - r) * w / 3, 0, 1)
    hue = np.stack([.72 + .25 * np.sin(y / h * 5), .95 + 0 * r, .9 + .1 * np.cos(x / w * 6)], -1)
    return np.concatenate([hue.clip(0, 1), alpha[..., None]], -1)


def swimmers():
    dolphin = Rig("dolphin", scale=1.5).part("body", Fig("dolphin", flip=True), at=(10, -10), joints=8)
    dolphin.state("Swim", 1.6, swim("body", by=.4) + wave("body", "at", (0, 8), .2))
    dolphin.state("Happy", 1.2, keys("body", "at", (0, (0, 0)), (.4, (0, 70), "OutQuad"), (.8, (0, 0), "InQuad"), (1, (0, 0))) + keys("body", "angles", (0, 0), (.15, 24, "OutQuad"), (.7, 360, "InOutSine"), (1, 360)) + wave("body", "bend", 12), loops=False)
    dolphin.add_to(album, density=1.5)
    shark = Rig("shark", scale=1.5).part("body", flat_shark, at=(20, 0), joints=8)
    shark.state("Swim", .7, swim("body", by=.55)).add_to(album, density=1.5)


album.ground("bg_main", deep, "noon", tint=.3)
album.ground("bg_bonus", sea_bed, "noon", tint=.3)
album.reels(5, 3, cell=(150, 140), back="#083a3c", light=None)
album.symbols({1: tile("octopus", "#f0a838", "square"), 2: tile("puffer", "#2868d8", "round"), 3: tile("jellyfish", "#28a078", "shield"), 4: Fig("seahorse", colour="#a8d830"), 5: "starfish",
               6: "anchor", 7: bottle, 8: labelled("chest", "BONUS", "purple"), 9: labelled(hermit, "WILD", "red")})
album.figure("kelp", Fig("kelp", colour="#1c8c6c"), 130, 330, pivot=(.5, .02), density=1)
album.figure("hermit", hermit, 210, 210)
album.figure("chest_shut", Fig("chest", open=False), 170, 150)
album.figure("chest_open", Fig("chest", open=True), 170, 176)
for i, what in enumerate((Fig("coin", metal="rose"), Fig("coin", metal="silver"), "coin", Fig("coral", colour="#ff5888"), "shell", star_prize)):
    album.figure(f"prize_{i + 1}", what, 110, 110)
album.figure("life", Fig("heart", colour="#ff5070"), 50, 46, density=2)
album.add("bubble", bubble, 150, 140, density=1)
album.word("name", "Murrelin", 56, arch=6)
album.word("word_fever", "FEVER", 130, arch=8)
album.word("word_treasure", "TREASURE DIVE", 110, arch=10)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.button("start", 220, 84, "green")
swimmers()
album.entrance("02_Murrelin", "Murrelin", hermit, company=["octopus", "chest"])
band = Band("E", "minor", "bell", 92)
album.sounds("slot", band, without=("count", "count_end", "wild", "scatter_1", "scatter_2", "win_big", "reel_stop", "tension"))
album.sounds("music_bonus pick reveal level_up level_down fly change lose collect".split(), band)
album.sound("music_deep", lambda: band.varied(bpm=120, key=band.key + 3, seed=band.seed + 7).song(8, 1.4), stereo=True)
album.sound("music_turbo", lambda: band.varied(bpm=132, beat="dance", seed=band.seed + 5).song(8, 1.3), stereo=True)
for i in range(3):  # while the cells turn
    album.sound(f"wheel_{i + 1}", lambda i=i: band.varied(bpm=126, key=band.key + 2 * i, beat="hand", seed=band.seed + 11 + i).song(4, 1.2), stereo=True)
album.sound("pattern", lambda: band.tension(7))
for i in range(5):  # columns, like bubbles that rise
    album.sound(f"stop_{i + 1}", lambda i=i: effect(.3, (synth.drum(92 + 10 * i, .2, 1), 0, .8), (synth.glide(260 + 70 * i, 620 + 110 * i, .09), .02, .22)))
album.sound("bubbles", lambda: effect(1.6, *[(synth.glide(180 + 37 * (i * 7 % 11), 420 + 61 * (i * 5 % 13), .1), i * .055, .3) for i in range(24)]))
