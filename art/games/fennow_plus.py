"""Fennow Plus: a big top in the evening, and its magician, of whom nobody has ever seen more than hat, cape and gloves."""
from rig import *
from studio import *

look = Look(("#5a1488", "#ffe04a"), metal="lacquer", ornament="bulbs", letters="slab", accent="gold")
album = Album("fennow_plus", look)
SILK, LINING, FELT, YELLOW, KID = ("#9a3ce0", "#4c1090"), ("#ff4a86", "#a80c48"), "#4a1c80", "#ffd830", ("#ffffff", "#dcd4f4")


# --- the magician

def cape(b):
    b.fur("M-26 -6Q-54 24 -58 66Q-44 58 -32 67Q-16 57 0 67Q16 57 32 67Q44 58 58 66Q54 24 26 -6Z", *LINING, puff=.25, line=.9, texture="cloth")
    b.fur(both("M4 -2L26 -10Q56 22 60 67Q48 60 38 68Q26 34 4 14Z"), *SILK, puff=.5, line=.9, texture="cloth")
    b.mark(both(star(44, 44, 5, 2) + star(33, 18, 4, 1.6)), YELLOW)
    b.fur(both("M3 0Q10 -10 14 -38Q30 -36 40 -24Q36 -2 20 6Z"), *SILK, puff=.5), b.real(both("M5 -2Q13 -12 16 -33Q25 -30 31 -22Q26 -6 14 1Z"), *LINING, material="soft", puff=.3, line=.4)
    b.metal(star(0, 4, 13, 6)), b.jewel(circle(0, 4, 4.5), "#20c8f0")


def hat(b):
    b = b.sub(2, -58, .62, turn=8)
    b.draw("top_hat", colour=FELT, band=YELLOW)
    b.paint(star(-20, -16, 8, 3.4) + star(17, -8, 5, 2), YELLOW)


def glove(b):
    """It hangs from (0, 0)."""
    b.fur("".join(taper([(x * .6, 12), (x, 22), (x * 1.25, 31 - abs(x) * .25)], [6, 7, 6]) for x in (-9, -3, 3, 9)), *KID, puff=.8), b.fur(taper([(6, 8), (13, 13), (17, 18)], [7, 7, 6]), *KID, puff=.8)
    b.fur(ellipse(0, 11, 12, 11), *KID, puff=.8), b.fur(rect(-12, -5, 24, 11, 5), *LINING, puff=.7), b.metal(circle(0, 0, 3.4))


def wand(b):
    b.gloss(rect(-5, -58, 10, 116, 5), "#4a3c68", "#181024", puff=.8), b.real(rect(-5.6, -60, 11.2, 26, 5) + rect(-5.6, 34, 11.2, 26, 5), "#fffdf4", puff=.8)


def right(b):
    b.sub(50, 14, 1.05, turn=-32).draw(glove)


def left(b):
    b.sub(-72, -12, .62, turn=-24).draw(wand), b.sub(-52, 18, 1.05, turn=150).draw(glove, flip=True)


def magician(b):
    for part in (cape, hat, right, left):
        part(b)


def magician_rig():
    rig = Rig("fennow", scale=2.1).part("cape", cape, at=(0, 66), joints=4, along="y")
    rig.part("hat", hat, at=(0, -40), on="cape").part("right", right, at=(40, 6), on="cape").part("left", left, at=(-42, 8), on="cape")
    floats = wave("cape", "at", (0, 5)) + wave("hat", "at", (0, 5), .2) + wave("hat", "angles", 3, .3) + wave("cape", "bend", 5, .2)
    rig.state("idle", 2.4, floats + wave("right", "at", (2, 5), .35) + wave("left", "at", (2, 5), .6) + wave("left", "angles", 5, .1))
    # The spell: he takes aim, and the wand comes down.
    rig.state("trick", 1.6, keys("left", "angles", (0, 0), (.35, -34, "OutQuad"), (.52, -38), (.62, 30, "InCubic"), (.8, 24), (1, 0, "InOutSine")) +
              keys("left", "at", (0, (0, 0)), (.35, (6, 40), "OutQuad"), (.62, (-22, 6), "InCubic"), (1, (0, 0), "InOutSine")) +
              keys("right", "at", (0, (0, 0)), (.4, (14, 30), "OutBack"), (.8, (14, 30)), (1, (0, 0), "InOutSine")) +
              keys("hat", "at", (.5, (0, 0)), (.66, (0, 34), "OutQuad"), (.86, (0, 0), "InQuad")) + keys("cape", "angles", (0, 0), (.4, 7, "OutQuad"), (.62, -9, "InCubic"), (1, 0, "InOutSine")),
              loops=False, events={.62: "boom"})
    rig.state("call", .9, keys("right", "at", (0, (0, 0)), (.3, (6, 74), "OutBack"), (.55, (6, 74)), (.8, (10, -8), "InCubic"), (1, (0, 0), "InOutSine")) +
              keys("cape", "angles", (0, 0), (.3, -6, "OutQuad"), (.8, 5, "InCubic"), (1, 0, "InOutSine")), loops=False)
    rig.state("sad", 2.2, keys("hat", "angles", (0, 0), (.25, 26, "OutQuad"), (1, 22)) + keys("hat", "at", (0, (0, 0)), (.25, (10, -14), "OutBounce"), (1, (10, -14))) +
              keys("cape", "scale", (0, (1, 1)), (.3, (1.06, .86), "OutQuad"), (1, (1.06, .86))) + keys("right", "at", (0, (0, 0)), (.3, (-10, -22), "OutQuad"), (1, (-10, -22))) +
              keys("left", "angles", (0, 0), (.3, 48, "OutQuad"), (1, 44)) + wave("hat", "angles", 3, cycles=2), loops=False)
    rig.state("cheer", .8, hop("cape", 30) + wave("left", "angles", 16) + keys("right", "at", (0, (8, 46)), (.5, (12, 60)), (1, (8, 46))) + keys("hat", "at", (.2, (0, 0)), (.5, (0, 44), "OutQuad"), (.8, (0, 0), "InQuad")))
    rig.add_to(album)


# --- those who help him

def girl_head(b):
    b.draw("face", hair="long", hair_colour="#6c2410", hat="tiara", hat_colour="#ff4a86")


def girl(b):
    b.draw("doll", head=girl_head, robe="#ff5a90", sash=YELLOW, arms=(150, 30))


def snake(b):
    b.fur(taper([(-46, 50), (10, 58), (46, 46), (20, 34), (-26, 38), (-44, 24), (-8, 16), (26, 20), (34, 4), (10, -4), (-6, -18), (2, -36)], [4, 12, 16, 17, 17, 17, 17, 17, 16, 16, 16, 15]), "#9ce03c", "#38901c", puff=.85, line=.9)
    b.mark("".join(path(f"M{x} {y - 5}l6 5l-6 5l-6 -5Z") for x, y in ((34, 46), (10, 52), (-24, 36), (2, 35), (-10, 18), (14, 17), (10, -4), (-3, -17))), "#e0482c")
    b.real(stroke("M-22 -44L-40 -42M-38 -42l-9 -5M-38 -42l-8 5", 2.6), "#f01c48", line=.3)
    b.fur(blob([(-26, -44), (-14, -62), (12, -64), (20, -46), (8, -28), (-14, -32)]), "#b0ec50", "#4ca428", puff=.7, line=.9)
    b.eye(-2, -50, 8.5, "#f0a010", slit=True, pair=False), b.paint(stroke("M-24 -40Q-12 -34 2 -38", 2), "#285c10")


def dove(b):
    b.fur("M34 8L66 -10L64 4L72 12L60 18L66 28L30 24Z", "#ffffff", "#c4ccf0", puff=.5)
    b.fur(blob([(-50, -14), (-34, -28), (-14, -16), (20, 0), (40, 14), (16, 32), (-16, 28), (-34, 8)]), "#ffffff", "#c8d0f4", puff=.7, line=.9)
    b.fur("M-18 6Q-20 -40 14 -66Q16 -54 26 -58Q26 -46 38 -46Q34 -34 44 -30Q30 4 2 16Z", "#ffffff", "#b4bcec", puff=.5, line=.9), b.carve("M2 0L18 -44M10 4L30 -36M16 8L38 -26", 1)
    b.gloss("M-47 -18L-64 -8L-46 -8Z", "#ff9a20"), b.bead(-36, -17, 4, pair=False), b.tint(circle(-30, -8, 4), "#ff9ab0", 1.5)


def crystal_ball(b):
    b.metal("M-34 34H34L46 60H-46Z", bevel=5), b.metal(ellipse(0, 34, 38, 9)), b.jewel(circle(0, -10, 49), "#28b8f0", puff=.95)
    b.shine(blurred(stroke("M-24 0Q-6 -26 8 -6T30 -18", 7), 2), .5), b.shine(star(10, 10, 11, 3, 4) + star(-14, -24, 8, 2, 4), .9), b.jewel(circle(0, 49, 6), "#f02860")


def magic(b):
    b.sub(2, 6, 1.15, turn=38).draw(wand)
    b.real(star(34, -38, 26, 11), "#fff480", "#ffb010", puff=.5, line=.9), b.real(star(-30, -40, 13, 5.5) + star(50, 10, 11, 4.6) + star(-2, -56, 8, 3.4), "#7cf0ff", "#1890e8", puff=.5)


def hand(b):
    b.fur("".join(taper([(x * .55, 2), (x, -28), (x * 1.3, top)], [16, 17, 14]) for x, top in ((-24, -48), (-8, -60), (9, -58), (25, -42))), *KID, puff=.8, line=.9)
    b.fur(taper([(16, 22), (36, 10), (52, -8)], [18, 17, 14]), *KID, puff=.8, line=.9), b.fur(blob([(-28, -2), (0, -10), (30, 2), (26, 32), (0, 40), (-26, 32)]), *KID, puff=.75)
    b.carve(stroke("M-9 2V18M0 0V20M9 2V18", 2.4), 1), b.fur(rect(-32, 34, 64, 25, 11), *LINING, puff=.7, line=.9), b.metal("".join(circle(x, 47, 4.5) for x in (-17, 0, 17)))


def bonus_star(b):
    b.metal(star(0, 0, 64, 36, 10)), b.gloss(star(0, 0, 54, 30, 10), "#ff4a86", "#b0104c", puff=.5), b.draw(hat, 0, 46, .92)


# --- what balloons hide

def necklace(b):
    b.gloss("".join(circle(*polar(46, t, 0, -14), 8.5) for t in range(68, 300, 18)), "#fff8f0", "#d8c0e0", puff=.9), b.metal(hoop(0, 42, 9, 5)), b.jewel(moved(leaf(34, 26), 0, 64, 1, 180), "#f02860")


def vase(b):
    b.fur("M-16 -56H16Q10 -40 20 -30Q48 -6 40 22Q34 44 22 58H-22Q-34 44 -40 22Q-48 -6 -20 -30Q-10 -40 -16 -56Z", "#ffffff", "#c8d4f8", material="gloss", line=.9)
    b.paint("M-43 -4Q0 10 43 -4L42 4Q0 18 -42 4ZM-36 32Q0 44 36 32L33 39Q0 50 -33 39Z", "#2858d8"), b.paint(around(0, 19, 5, leaf(11, 8)), "#f02860"), b.metal(ellipse(0, -56, 18, 5))


def bouquet(b):
    b.fur(taper([(0, 10), (0, 62)], [7, 5]), "#48a838"), b.fur(both(moved(leaf(30, 16), 4, 44, 1, 62)), "#68c848", puff=.5)
    for x, y, colour in ((-26, -8, "#ff8a20"), (26, -8, "#a04cf0"), (0, -30, "#f02860")):
        b.fur(around(x, y, 7, moved(ellipse(0, -15, 9, 13))), colour, puff=.6), b.gloss(circle(x, y, 9), YELLOW, puff=.8)


GIFTS = dict(necklace=necklace, crystal_ball=crystal_ball, vase=vase, dove=dove, rabbit="rabbit", fan="fan", bouquet=bouquet)
BALLOONS = ("#f02848", "#ff8a10", "#ffd020", "#48c838", "#18b8e0", "#2c68f0", "#a838f0", "#ff58a8")


# --- the box, and what flies into it

def cabinet(b):
    b.fur(both(rect(118, 176, 34, 20, 6)), "#3c1408", puff=.5)
    b.gloss(rect(-160, -170, 320, 350, 12), *SILK, bevel=9, line=1), b.metal(edge(-150, -160, 300, 330, 9, 7) + edge(-122, -132, 244, 274, 6, 3))
    b.fur(rect(-116, -126, 232, 262, 4), "#2c0c54", "#4c1c88", bevel=3), b.paint("".join(star(x, y, 7, 3) for x in (-88, -30, 30, 88) for y in (-86, 96)), "#8044c0")
    b.metal("".join(circle(x, y, 8) for x in (-136, 136) for y in (-146, 0, 156)) + stroke("M-160 -180H160", 9))


def dart(b):
    """Seen from behind, on its way into the wood."""
    b.metal("M-3 4L-1 58H1L3 4Z", "silver"), b.gloss(rect(-7, -30, 14, 40, 6), "#40304c", puff=.8), b.metal(rect(-8, -8, 16, 6, 3) + rect(-8, -26, 16, 6, 3))
    b.gloss(both("M2 -30L28 -40V-66L2 -48Z"), "#ff4a86", "#b0104c", puff=.3), b.gloss("M-3 -28H3L5 -70H-5Z", YELLOW, puff=.4)


def target(b, lit=False):
    b.metal(circle(0, 0, 58)), b.gloss(circle(0, 0, 49), "#fff070" if lit else "#f4ecff", puff=.2), b.paint(hoop(0, 0, 33, 11), "#ff3878" if lit else "#8c40c8"), b.paint(circle(0, 0, 12), "#ff3878" if lit else "#8c40c8")


# --- cloths and grounds

def folds(w, h, colours, hem=0, seed=3, stars=False, density=1):
    """A cloth that hangs down over the whole picture."""
    p = Picture(w, h, density)
    step = 46 if w > 400 else 34
    body = "".join(taper([(x, -20), (x + 5 * (i % 3 - 1), h * .5), (x, h - hem - 4)], [step * .62] * 3) for i, x in enumerate(range(step // 2, w + step // 2, step)))
    p.form(filled(rect(0, -10, w, h - hem + 4), *colours), "soft", bevel=1, line=0), p.form(filled(body, *colours), "soft", puff=.75, line=0, texture="cloth", spread=3)
    if stars:
        p.decal("".join(star(x, y, 11, 4.6, fill=YELLOW) for x, y in ((40, 50), (150, 34), (96, 120), (210, 120), (40, 200), (160, 214), (228, 250), (84, 280))))
    if hem:
        p.form(rect(0, h - hem - 8, w, 12, 5, "#fff"), "gold", puff=.8), p.form("".join(taper([(x, h - hem + 2), (x, h - 4)], [4, 5], "#fff") for x in range(6, w, 11)), "gold", puff=.8, line=.4)
    return p


def big_top(g, roof=("#7c28b8", "#f0c840"), lamps="#ffd060"):
    """The roof's stripes run together above the ring; below it sit the people."""
    g.fill(darker(g.look.first, .5), g.look.first, darker(g.look.first, .55))
    turn = np.degrees(np.arctan2(g.x - 720, g.y + 190))
    stripe = np.clip(np.sin(turn * .52 + .8) * 9, -1, 1) * .5 + .5
    far = np.clip(1.25 - g.y / 460, 0, 1)
    canvas = (rgb(roof[0]) * (1 - stripe[..., None]) + rgb(roof[1]) * stripe[..., None]) * (.42 + .5 * np.abs(np.cos(np.radians(turn) * 5.6)))[..., None] * (.55 + .55 * far)[..., None]
    rim = 372 + ((g.x - 720) / 720) ** 2 * 50
    g.cover(g.lit(canvas), rim - g.y)
    p = g.canvas()
    for row in range(5):
        y = 408 + row * 23
        heads = "".join(circle(x + row % 2 * 15 + g.chance.uniform(-4, 4), y + ((x - 720) / 720) ** 2 * 50 + g.chance.uniform(-3, 3), 9.5 + row) for x in range(-20, 1470, 31 + row))
        p.form(filled(heads, lighter(g.look.first, .06 + row * .01), darker(g.look.first, .4)), "matt", puff=.6, line=0)
    g.layer(p, .15, 1.4)
    drop = ((g.x - 720) / 720) ** 2 * 26
    g.cover(g.lit(darker("#e0a050", .1)) * (1 + g.noise(3, 30)[..., None] * .05), g.y - 520 - drop)
    wall = g.canvas()
    wall.form(stroke("M-40 566Q720 490 1480 566", 40).replace("{fill}", lighter(g.look.first, .1)), "gloss", puff=.6, line=.5), wall.form(stroke("M-40 545Q720 469 1480 545", 7).replace("{fill}", "#fff"), "gold", puff=.9)
    g.layer(wall, .05)
    for i in range(25):
        x = -20 + i * 62
        g.glow(x, rim[0, min(max(x, 0), 1439)] + 8 * np.sin(i * 1.57) + 6, 34, lamps, .9).glow(x, rim[0, min(max(x, 0), 1439)] + 8 * np.sin(i * 1.57) + 6, 8, "#ffffff", 1.6)
    for x, t in ((240, 24), (1200, -24)):
        g.beam(x, -60, t, lighter(lamps, .5), .34)
    return g


def fair(g):
    """Outside: where the balloons fly."""
    g.sky(470, .3).range("hills", 470, 70, "#4c2c80", .5)
    tent = lambda b: (b.fur("M-60 -6L0 -52L60 -6Z", "#ffd830", "#e08a10", puff=.4), b.fur("M-60 -6L-52 60H52L60 -6Z", "#f8ecff", "#c8a8e8", puff=.3),
                      b.paint("M-36 -6L-32 60H-14L-16 -6ZM16 -6L14 60H32L36 -6ZM-30 -29L0 -52L-8 -6H-34ZM30 -29L0 -52L8 -6H34Z", "#8a2cc8"), b.real("M0 -52V-76L24 -68L0 -60Z", "#ff3878"))
    arms = "".join(f"M0 0L{x:.0f} {y:.0f}" for x, y in (polar(52, t) for t in range(0, 360, 30)))
    wheel = lambda b: (b.fur("M-4 0L-30 66H-22L0 8L22 66H30L4 0Z", "#c8a0e8"), b.metal(hoop(0, 0, 52, 3) + hoop(0, 0, 38, 2) + stroke(arms, 1.6), line=.3),
                       b.gloss("".join(circle(*polar(52, t), 6.5) for t in range(0, 360, 60)), "#ff4a86"), b.gloss("".join(circle(*polar(52, t), 6.5) for t in range(30, 360, 60)), YELLOW), b.jewel(circle(0, 0, 7), "#20c8f0"))
    g.put(wheel, 600, 500, 330, .22, glows="#ffb060").put(tent, 420, 492, 130, .35).put(tent, 1010, 488, 110, .4).plain(480, "#5c9c48", .15, 8)
    return g.put(tent, 150, 580, 290, .05, glows="#ffc060").put(tent, 1310, 585, 260, .08, glows="#ffc060").grass(640, "#4c9c40", 50)


album.ground("bg_main", big_top, "dusk")
album.ground("bg_free", lambda g: big_top(g, ("#1c5cc0", "#f4f0ff"), "#80e8ff"), "night")
album.ground("bg_fair", fair, "dusk")
album.ground("bg_stage", "stage", "dusk")
album.reels(5, 3, cell=(150, 140), light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#12408c", density=1)
SYMBOLS = [None, tile(magician, "gold", "arch"), bare(magic), bare(snake), bare(dove, "blue"), bare(crystal_ball), bare(Fig("top_hat", colour="#d01c4c", band="#ffe8a0")), "sword", bare(hand, "pink"),
           labelled(bonus_star, "BONUS", "pink"), tile(girl_head, "pink", "round"), tile("tiger", "orange", "octagon"), tile("monkey", "green", "shield")]
album.symbols(SYMBOLS)
magician_rig()
album.figure("girl", girl, 230, 290)
for name, what in GIFTS.items():
    album.figure("gift_" + name, what, 130)
for i, colour in enumerate(BALLOONS):
    album.figure(f"balloon_{i}", Fig("balloon", colour=colour), 124, 196)
album.figure("secret_fennow", magician, 210)
album.figure("secret_girl", girl_head, 200)
album.figure("secret_tiger", "tiger", 200)
album.figure("secret_monkey", "monkey", 200)
album.figure("secret_snake", snake, 200)
album.figure("wand", Fig(wand, turn=28), 70, 96)
album.figure("cabinet", cabinet, 340, 390)
album.figure("dart", Fig(dart, turn=16), 64, 110)
album.figure("target", target, 58)
album.figure("target_lit", Fig(target, lit=True), 58)
album.add("curtain", folds, 740, 660, ("#c83ce8", "#7414a8", "#3c0868"), 26, density=1, quality=80)
album.add("cloth", folds, 260, 330, ("#3c7cf8", "#1c3cb8", "#101c70"), 22, stars=True)
album.word("name", "Fennow Plus", 30, arch=3)
album.word("word_bonus", "BONUS GAME", 84)
album.word("word_free", "FREE GAMES", 84)
album.plate("plate")
album.plate("plate_lit", "#ff3878")
album.panel("board", 300, 420)
album.panel("sheet", 1120, 556)
album.button("take", 250, 96, "green")
album.button("retry", 250, 96, "blue")
for name, what in (("girl", girl_head), ("tiger", "tiger"), ("monkey", "monkey")):
    album.figure("jackpot_" + name, what, 62)
album.entrance("14_FennoPlus", "Fennow Plus", magician, company=["balloon", "tiger"])
band = Band("A", "dusk", "keys", 120)
album.sounds("slot", band, without=("count", "count_end"))
album.sounds(["music_bonus", "music_calm", "music_boss", "pick", "step", "crack", "reveal", "lose", "fly", "change", "stop", "land", "collect", "alarm"], band)
for i in range(7):
    album.sound(f"line_{i}", band.jingle, [i, i + 2, i + 4], .07)
