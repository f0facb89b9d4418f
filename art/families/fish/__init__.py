"""What all fish shooters share: the animals, nets, lightning, fire and frost, and their sounds."""
from band import ROLES, coins, effect, tone
from families.fish.shooter import *
from synth import bubble, crack, drum, glide, whoosh

look = Look(("#1478b8", "#12306a"), metal="steel", ornament="studs")
album = Album("fish", look)
for each in SEA.values():
    add_animal(album, each)


def net(colour):
    web = around(0, 0, 12, stroke("M0 0V-88", 1.8)) + "".join(around(0, 0, 12, stroke(f"M0 {-r}Q{r * .22} {-r * .86} {r * .5} {-r * .866}", 1.8)) for r in (22, 44, 66, 86))
    return light(200, 200, glowing(web + around(0, 0, 12, circle(0, -88, 5)), colour, 3, lighter(colour, .7)))


def bullet(colour, size=1):
    tail = filled(path("M-9 -18Q0 70 9 -18Z"), (0, lighter(colour, .4), .9), (1, colour, 0))
    return light(44 * size, 92 * size, moved(tail + glowing(even((0, -38), (8, -26), (9, -12), (0, -4)), colour), scale=size))


def jagged(seed, length, wide, steps=12):
    """A bolt from (0, 0) upwards."""
    g = np.random.default_rng(seed)
    return "M0 0" + "".join(f"L{g.uniform(-wide, wide) * (i < steps):.1f} {-length * i / steps:.1f}" for i in range(1, steps + 1))


def bolt(seed, colour, length):
    return light(80, length, moved(glowing(stroke(jagged(seed, length, 13), 4.4) + stroke(jagged(seed + 9, length, 22, 9), 1.8), colour, 5), 0, length / 2), 1)


def sparks(seed, colour):
    arms = "".join(moved(stroke(jagged(seed * 20 + i, 66, 8, 5), 2.4), turn=i * 51 + seed * 23) for i in range(7))
    return light(160, 160, aura(0, 0, 62, colour, .7) + glowing(arms + circle(0, 0, 12), colour), 1)


def blast(t):
    """A ball of fire that tears open; t from 0 to 1."""
    g = Ground(look, seed=3, size=(256, 256), image=motion.empty(256, 256, 1))
    r = np.hypot(g.x - 128, g.y - 128) / 128 + g.noise(7, 7) * .05 + g.noise(2.5, 2.5) * .02
    heat = np.clip((.3 + .58 * t ** .5 - r) * 5, 0, 1) * np.clip((r - t * t * .9 + .25) * 3, 0, 1)
    for colour, above in (("#d02808", 0), ("#ff9018", .3), ("#ffe060", .55), ("#ffffff", .8)):
        g.cover(g.lit(colour), (heat * (1.15 - t * .7 + g.noise(6, 6) * .08) - above) * 3 * (1 - t ** 3))
    return g.image


def ice_block(t):
    p, g = canvas(190, 190, 1), np.random.default_rng(2)
    corners = [polar(g.uniform(52, 66), i * 45 + g.uniform(-12, 12)) for i in range(8)]
    for one, other in zip(corners, corners[1:] + corners[:1]):
        x, y = (one[0] + other[0]) * t * .24, (one[1] + other[1]) * t * .24
        Pen(p).real(moved(polygon([(4, -6), one, other]), x, y, 1 - t * .55, t * 30), "#c8f0ff", material="gem", bevel=5, line=.2)
    return p.render(outline=1, shadow=0, outline_colour=(1, 1, 1)) * (1, 1, 1, .72 * (1 - t * .6))


FLAKE = around(0, 0, 6, stroke("M0 0V-54M0 -22L-11 -32M0 -22L11 -32M0 -38L-9 -47M0 -38L9 -47", 4))


def vignette(colour, rough):
    g = Ground(look, seed=5, size=(640, 360), image=motion.empty(640, 360, 1))
    far = (np.abs((g.x - 320) / 320) ** 3 + np.abs((g.y - 180) / 180) ** 3) ** (1 / 3)
    ferns = np.exp(-np.abs(g.noise(5, 5)) * 6) * .5 + g.noise(14, 14) * .12 + .25
    return g.cover(g.lit(colour), np.clip(far * 1.9 - 1.05, 0, 1) + ferns * rough * (far + .2)).image


def streaks():
    g = np.random.default_rng(4)
    rays = "".join(moved(filled(path(f"M0 {-g.uniform(20, 90)}L-3 -250H3Z"), (0, "#ffffff", 0), (.3, "#fff4d0", .8), (1, "#ffffff", .3)), turn=g.uniform(0, 360)) for _ in range(110))
    return light(512, 512, blurred(rays, .8), 1)


def signal(bars, colour):
    p = canvas(44, 36)
    for i in range(3):
        Pen(p).real(rect(-18 + i * 13, 4 - i * 9, 10, 10 + i * 9, 2), colour if i < bars else "#606878", bevel=1.4)
    return p


def flame_wheel():
    p = canvas(96, 96, 3)
    b = Pen(p)
    b.real(around(0, 0, 9, path("M-9 -24Q-12 -38 6 -46Q2 -36 12 -24Z")), "#ffd030", "#f04010", material="light"), b.metal(hoop(0, 0, 25, 6)), b.real(circle(0, 0, 22), "#8a1008", puff=.3)
    return fit(p, "flame", 0, 0, 34, 36)


def sight(colour, size):
    marks = hoop(0, 0, 38, 4) + around(0, 0, 4, stroke("M0 -52V-24", 4)) + circle(0, 0, 4)
    return light(size, size, moved(glowing(marks, colour, 3, lighter(colour, .6)), scale=size / 124))


for name, colour in (("gold", "#ffb020"), ("blue", "#40b8ff")):
    album.add("net_" + name, net, colour)
    album.add("bullet_" + name, bullet, colour)
    for i in range(4):
        album.add(f"beam_{name}_{i}", bolt, i, colour, 320, density=1, pivot=(.5, 0))
        album.add(f"sparks_{name}_{i}", sparks, i, colour, density=1)
album.add("bullet_flame", bullet, "#ff4810", 1.7)
for i in range(10):
    album.add(f"blast_{i}", blast, (i + .5) / 10, density=1)
for i in range(6):
    album.add(f"ice_{i}", ice_block, i / 5, density=1)
album.add("frost", light, 140, 140, aura(0, 0, 68, "#30b0ff", .9) + glowing(FLAKE + hoop(0, 0, 60, 2), "#60d8ff", 3))
album.add("swirl", light, 300, 300, aura(0, 0, 140, "#083878", .8).replace("#fffbe0", "#020c28") + blurred(around(0, 0, 7, taper([polar(8 + i * 16, i * 32) for i in range(9)], [1, 4, 7, 10, 12, 12, 9, 5, 0], "#d0f8ff", opacity=.8)), 1.6), 1, density=1)
album.add("puff", light, 64, 64, aura(0, 0, 32, "#ffffff", 1), 1, density=1)
album.add("range", light, 256, 256, aura(0, 0, 126, "#ff3010", .15) + "".join(wedge(118, 124, t, t + 11, "#ff5030") for t in range(0, 360, 15)), 1, density=1)
album.add("alarm", vignette, "#ffffff", 0, density=1)
album.add("frozen", vignette, "#e0f6ff", .7, density=1)
album.add("streaks", streaks, density=1)
album.add("chevrons", light, 19, 24, polygon([(-9, -12), (0, -12), (9, 0), (0, 12), (-9, 12), (0, 0)], "#ffc020"), 2, density=2)
album.add("auto_ring", light, 110, 110, glowing("".join(wedge(44, 49, t, t + 70) for t in (0, 120, 240)), "#50ff70", 2))
album.add("sight", sight, "#ff3020", 190)
album.add("flame_wheel", flame_wheel, density=3)
for name, bars, colour in (("good", 3, "#48e040"), ("delay", 2, "#ffc020"), ("bad", 1, "#ff3828")):
    album.add("network_" + name, signal, bars, colour)
album.figure("silver_coin", Fig("coin", metal="silver"), 72)
album.word("word_warning", "WARNING", 50, "red")
album.word("word_ready", "READY", 110, "red")
album.word("word_go", "GO!", 140, "green")


def voice(pitch, seed):
    """A few gurgled syllables."""
    g = np.random.default_rng(seed)
    throat = lambda p: np.sin(p + 1.3 * np.sin(2 * p)) * (1 + .4 * np.sin(p / 9))
    parts = [(glide(pitch * g.uniform(.8, 1.5), pitch * g.uniform(.6, 1.4), .18, throat) * np.hanning(len(glide(1, 1, .18))), i * .17, .4) for i in range(g.integers(2, 4))]
    return effect(.9, *parts, *[(bubble(pitch + 200 + 90 * i), .4 + i * .07, .25) for i in range(3)], level=-20)


def hum(low, seconds=1.0, crackles=0):
    m = Mix(seconds, True).add(glide(low, low, seconds, lambda p: np.sin(p + 2.4 * np.sin(p * 1.5))), 0, .3)
    for i in range(crackles):
        m.add(crack(.06, 2200 + i * 370 % 1500), seconds * i / crackles + i % 3 * .013, .35)
    return m.done(.2, -24)


def purse(count, level):
    return coins(Mix(count * .05 + .7), count, 0, count * .05, seed=count).done(.5, level)


def whistle(start, end, seconds):
    return effect(seconds + .2, (glide(start, end, seconds), 0, .16), (whoosh(seconds, start, end * 2, .7), 0, .5))


band = Band("A", "major", "marimba", 116)
album.sounds(dict(
    sfx_bet_switch="bet_up", sfx_guns_switch="pick", sfx_max_bet="multiply", sfx_auto="button", sfx_shoot_01="shot", sfx_recycle_coin="catch", sfx_bonus_bomb_title="trigger",
    sfx_bonus_bomb_move="spinning", sfx_bonus_bomb_burst="blast", sfx_bonus_electric_title="level_up", sfx_bonus_electric_link="laser", sfx_bonus_electric_end="thunder",
    sfx_catch_big_fish="win_large", sfx_moeny_rolling_break_1="scatter_1", sfx_money_rolling_break_2="scatter_3", sfx_money_rolling_break_3="scatter_5",
    sfx_money_rolling_end_1="win_medium", sfx_money_rolling_end_2="fanfare", sfx_boss_catch="jackpot", sfx_ele_jelly_catch="feature_start", sfx_bonus_frozen_title="reveal",
    sfx_bonus_frozen_begin="freeze", sfx_bonus_frozen_broken="crack", sfx_bonus_torpedo_title="wild", sfx_bonus_torpedo_ready="land", sfx_bonus_torpedo_explosion="blast",
    sfx_special_fish_notify="round_start", sfx_boss_notify="gong", scene_switch="wave", alarm="warning", jelly_king_move="bubbles", tiger_shark_out="wave", room_choose="pick",
    room_next="net", room_key="step", room_ok="stop", room_cancel="bet_down", flame_title="fanfare", flame_ready="hurry", flame_go="result", flame_bonus_get="collect"), band)
album.sound("sfx_shoot_02", hum, 110, 1, 9), album.sound("sfx_bonus_electric_ready_loop", hum, 60, 1, 4), album.sound("sfx_bonus_electric_loop", hum, 90, 1, 18)
album.sound("sfx_bonus_torpedo_up", whistle, 300, 1800, 1), album.sound("sfx_bonus_torpedo_down", whistle, 2000, 400, 1.5)
album.sound("flame_shoot", lambda: effect(.3, (whoosh(.26, 1400, 300, .2), 0, .7), (drum(90, .15), 0, .4), level=-22))
for i in range(3):
    album.sound(f"sfx_money_rolling_{i + 1}", band.varied(key=band.key + 2 * i).ticking, "bell", .06 - i * .008)
    album.sound(f"sfx_local_coin_jump_{i + 1}", purse, (3, 8, 16)[i], -20), album.sound(f"sfx_remote_coin_jump_{i + 1}", purse, (1, 2, 5)[i], -26)
for name, pitch in (("dragon", 110), ("lobster_king", 150), ("tiger_shark", 80)):
    album.sound(f"sfx_{name}_catch", roar, pitch)
for name, count, pitch in (("octopus", 3, 330), ("anglefish", 4, 240), ("seaturtle", 2, 180), ("sawtoothshark", 1, 200), ("seasnail", 2, 290), ("nemo", 4, 520),
                           ("butterfly", 4, 620), ("pufferfish", 3, 400), ("shark", 7, 130), ("killerwhale", 4, 760)):
    for i in range(count):
        album.sound(f"{name}_voice_{i + 1}", voice, pitch, pitch + i)
