"""Chinese poker: a stone table in a brick courtyard, in the afternoon, where a peacock fans a tail of cards."""
from scenery import land
from studio import *

TEAL, PEACH, BRICK, CREAM = "#2a8a8a", "#ffb8a0", "#b8583c", "#fff4e4"
look = Look((TEAL, PEACH), metal="sandstone", ornament="blocks", letters="carved", accent="gold")
album = Album("chinese_poker", look)


def feather(b, colour="#1c9c84"):
    b.gloss(moved(leaf(72, 30), 0, 0), colour, darker(colour, .3), puff=.3, line=.5)
    b.paint(ellipse(0, -52, 11, 14), "#f0b830"), b.paint(ellipse(0, -52, 8, 10.5), "#1c50b8"), b.paint(ellipse(0, -50, 4, 6), "#0c1c50")


def bird(b, colour="#1c6cd0"):
    """Neck and head; the breast ends at y = 60."""
    b.fur(taper([(0, 62), (0, 30), (0, -6)], [66, 48, 30]), lighter(colour, .1), darker(colour, .25), puff=.6)
    for turn in (-26, 0, 26):
        b.metal(moved(stroke("M0 0V-24", 2.4), 0, -34, 1, turn), line=.3), b.jewel(moved(circle(0, -27, 5.5), 0, -34, 1, turn), "#20c0a8")
    b.fur(even((0, -40), (20, -36), (29, -16), (22, 2), (0, 8)), colour, puff=.6)
    b.fur(both(ellipse(13, -14, 12, 12)), "#ffffff", puff=.3, line=0), b.eye(13, -14, 8, "#201830", pupil=.6)
    b.real("M-9 -2Q0 -12 9 -2Q4 12 0 15Q-4 12 -9 -2Z", "#ffb020")
    b.tint(both(ellipse(23, 2, 6, 4)), "#ff9098", 2.4)


def peacock(b):
    for turn in range(-84, 85, 14):
        b.sub(0, 26, 1.22, turn).draw(feather, 0, -32)
    hand = (("10", "spade"), ("J", "heart"), ("Q", "club"), ("K", "diamond"), ("A", "spade"))
    for i, (rank, kind) in enumerate(hand):
        b.sub(0, 40, 1, (i - 2) * 25).draw("playing_card", 0, -74, .56, rank=rank, kind=kind)
    b.sub(0, 26, .82).draw(bird)


def cage(b):
    """It hangs by its ring at the top; a finch sings in it."""
    b.sub(-2, 28, .34).draw("chick", 0, 0, colour="#ffd040")
    b.metal(stroke("M0 -64V-50", 3) + hoop(0, -70, 7, 3), line=.4)
    bars = "".join(f"M0 -50Q{x} -44 {x} -8V50" for x in (-42, -28, -14, 0, 14, 28, 42))
    b.fur(stroke(bars, 3), "#c88840", texture="wood", puff=.8, line=.5)
    b.fur(rect(-48, 46, 96, 12, 5) + rect(-44, -12, 88, 5, 2) + rect(-44, 18, 88, 4, 2), "#8a4a24", texture="wood"), b.metal(circle(0, -50, 6), line=.4)


def cork_gun(b):
    """Points to the right."""
    b.fur("M-52 -8H6L10 14H-18Q-22 40 -46 42Q-58 40 -54 22Z", "#c8703c", texture="wood", puff=.5)
    b.gloss(rect(-12, -16, 62, 24, 7), "#e83c50"), b.metal(hoop(50, -4, 11, 5) + rect(2, -16, 6, 24, 2) + circle(-36, 8, 4), line=.4)
    b.metal(stroke("M-14 16Q-2 34 8 14", 4), line=.4), b.fur(rect(50, -11, 16, 14, 4), "#e0b078", texture="cloth")


def star_gun(b):
    b.gloss("M-52 -10H6L10 14H-18Q-22 40 -46 42Q-58 40 -54 22Z", "#7038c8", puff=.5), b.metal(rect(-14, -20, 64, 30, 12) + path("M46 -20H66V10H46Z"), "gold")
    b.jewel(circle(0, -5, 8) + circle(22, -5, 8), "#20d0c0"), b.metal(stroke("M-14 16Q-2 34 8 14", 4), "gold", line=.4), b.gloss(star(-2, -34, 15, 7), "#ffe040")


def cork(b):
    b.fur(rect(-16, -14, 34, 28, 8), "#e0b078", texture="cloth"), b.carve(stroke("M-4 -10V10M8 -10V10", 1.4))


def pow_(b, words="POW!", colour="#ff5040"):
    b.real(star(0, 0, 62, 38, 11), "#fff0a0", "#ffb020"), b.real(star(0, 0, 46, 32, 11), colour, puff=.3)
    b.real(letters(words, 0, 9, 27, "block", 1), "#ffffff", line=.8)


def bolt(b):
    b.real("M10 -62L-30 8H-4L-14 62L34 -14H6L26 -62Z", "#fffbd0", "#ffc820", material="light")


def target_star(b, colour="#ffc820"):
    b.gloss(star(0, 0, 54, 26), colour, puff=.6)


def avatar(what, colour):
    c = Picture(84, 84).flat(filled(circle(42, 42, 36), lighter(colour, .5), colour))
    return stack(c.render(outline=0, shadow=0), fit(Picture(84, 84), what, 42, 43, 60, 60).render(shadow=.3))


def frame_of(colour):
    return Picture(88, 88).form(filled(hoop(44, 44, 37, 7), colour, colour).replace("{fill}", colour), "gloss", puff=.9, line=.5)


@land
def courtyard(g):
    """A wall of bricks with a round gate, and flagstones before it."""
    g.sky(200, .35, sun=(1130, 60)).range("woods", 190, 90, "#58a868", .4)
    wall = g.canvas()
    wall.form(filled(path("M0 92H1440V330H0ZM720 130A96 96 0 1 0 720.1 130Z").replace("<path", '<path fill-rule="evenodd"'), lighter(BRICK, .14), BRICK), "matt", lift=0, line=0)
    joints = "".join(f"M0 {y}H1440" for y in range(112, 330, 18)) + "".join(f"M{x + (y // 18 % 2) * 24} {y}v18" for y in range(112, 320, 18) for x in range(0, 1440, 48) if abs(x + 12 - 720) > 130)
    wall.carve(stroke(joints, 2.2).replace("{fill}", "#000"), 1.2)
    wall.form(hoop(720, 226, 100, 17, "#e8dcc8"), "matt", bevel=5, texture="stone")
    roof = "".join(path(f"M{x} 62Q{x + 13} 56 {x + 26} 62V96Q{x + 13} 104 {x} 96Z") for x in range(-6, 1440, 26))
    wall.form(filled(roof, "#4aa49c", "#1c5c60"), "gloss", puff=.6, line=.6, spread=6)
    wall.form(filled(rect(-10, 50, 1460, 15, 6), "#3c8c88", "#184c50"), "gloss", puff=.8)
    g.layer(wall, .04, .5)
    floor = g.canvas()
    floor.form(filled(rect(0, 318, 1440, 322), "#e8b890", "#b07858"), "matt", lift=0, line=0, texture="stone")
    lines = "".join(f"M0 {y}H1440" for y in (330, 350, 378, 416, 466, 534, 620)) + "".join(f"M{720 + x} 318L{720 + x * 2.6:.0f} 640" for x in range(-900, 901, 90))
    floor.carve(stroke(lines, 2.2).replace("{fill}", "#000"), 1)
    g.layer(floor)
    g.rays(1300, -100, 900, "#ffe0b0", .28, 26)

    def front(g):
        g.pair(Fig("bamboo"), 250, 345, 240, .1)
        for x in (70, 1370):
            g.put(Fig("tree", flip=x > 700), x, 400, 330)
        return g.pair("lotus", 330, 350, 54).foliage("#e89ac8", 70, slim=.4, size=40).specks(30, "#ffe4c0")
    return front


def hall(width, height, colour, what):
    p = frames.panel(look, width, height, colour)
    top = Picture(width, height, 1.5, 1)
    fit(top, what, *((70, 64, 84, 84) if width > 350 else (58, 46, 62, 62)))
    return stack(p, top.render(shadow=.5))


# --- the place

album.ground("bg_main", courtyard, "afternoon")
album.add("table", tables.felt, look, 1120, 480, "oval", "#1f7c7a", 30, Fig(peacock), density=1)
album.figure("peacock", peacock, 250), album.figure("cage", cage, 130, 170)
for name, colour, emblem in (("normal", "#1c7c80", peacock), ("high", "#7a2890", peacock)):
    album.add("back_" + name, cards.back, colour, Fig(emblem), 2, density=2)

# --- the players

HEADS = [("cat", "#f0a060"), ("panda", "#78c088"), ("pig", "#78b8e8"), ("rabbit", "#c890e0"), ("fox", "#58b0a8"), ("bear", "#e8c060"), ("frog", "#f0a8b8"), ("wolf", "#e89068"), ("monkeyling", "#90c858"), ("lamb", "#7898d8")]
for i, (kind, colour) in enumerate(HEADS):
    album.add(f"avatar_{i + 1:02}", avatar, kind, colour)
album.add("frame_own", frame_of, "#2090f0"), album.add("frame_other", frame_of, "#a8a4a0")
for i, what in enumerate([Fig("emoji", mood=m) for m in ("laugh", "love", "cool", "wink", "wow", "cry", "angry", "sleep")] + ["heart", "firecracker", bird, "clover"]):
    album.figure(f"emoji_{i:02}", what, 76)

# --- what they do to each other

album.figure("gun_normal", cork_gun, 110, 84), album.figure("gun_high", star_gun, 110, 84), album.figure("ball_normal", cork, 34), album.figure("ball_high", target_star, 40)
album.figure("pow", pow_, 130), album.figure("bolt", bolt, 90, 150), album.figure("dragon", "dragon", 300), album.figure("bomb", Fig("bomb", colour="#e04868"), 130)
album.figure("star", target_star, 46), album.figure("mark", target_star, 27, density=2)
for size in ("you", "big", "mega", "super"):
    album.word("word_" + size, size.upper() + " WIN", 54)
album.word("word_homerun", "HOME RUN", 120, "red", arch=10)

# --- boards

album.add("board", frames.panel, look, 260, 260, "#125456", border=(80,) * 4), album.panel("sheet", 1000, 480, "#125456")
album.plate("plate"), album.add("slot_normal", frames.plate, look, 120, 108, "#17686a", border=(36, 40, 36, 40)), album.add("slot_error", frames.plate, look, 120, 108, "#b02830", border=(36, 40, 36, 40))
album.add("hall_low", hall, 380, 376, "#17686a", Fig(bird)), album.add("hall_high", hall, 380, 376, "#6a2480", Fig("crown"))
album.add("hall_free", hall, 300, 184, "#c05c3c", Fig("gift")), album.add("practice", hall, 300, 184, "#3c7c34", Fig("hand_of_cards"))
album.add("type_plate", frames.plate, look, 120, 48, "#7a3018", border=(34, 20, 34, 20)), album.add("dragon_plate", frames.plate, look, 140, 64, "#a0141c", border=(40, 28, 40, 28))

album.entrance("79_ChinesePoker", "Chinese Poker", peacock, company=[cage, Fig("playing_card", rank="A", kind="heart"), cork_gun])

# --- sounds

band = Band("A", "major", "pluck", 98)
album.sounds({"music_waiting": "music_calm", "music_betting_1": "music_free", "music_betting_2": "music", "music_listen_1": "music_boss", "music_listen_2": "music_bonus",
              "window": "reveal", "put_in": "pick", "a_dragon": "fanfare", "odds": "result", "gun_1": "shot", "gun_2": "shot",
              "salvo": "firework", "bomb_flies": "fly", "bomb": "blast", "dragon_roars": "feature_start", "thunder": "thunder", "monster": "trigger", "win": "win_medium", "big_win": "win_large",
              "super_win": "win_big", "count": "collect", "count_back": "count_end", "start": "round_start", "sort": "level_up", "battle": "gong", "tick": "hurry", "time_up": "bets_close"}, band)
for i, notes in enumerate(((8, 5, 1), (7, 4, 0), (6, 3, -1))):
    album.sound(f"hit_{i + 1}", lambda b, notes: b.jingle(notes, .07, "marimba", thump=90, level=-18), band, notes)
for line in ("high card", "a pair", "two pairs", "three of a kind", "straight", "flush", "full house", "four of a kind", "straight flush", "dragon"):
    album.sound("says_" + line.replace(" ", "_"), band.call, line)
