"""Ludmire: an arcade cabinet of blue plastic and yellow bulbs, from which a jack-in-the-box springs. It also dresses as a reef, and as a sweet shop."""
from band import effect, tone
from scenery import land
from studio import *
from synth import block, bubble as pop, whoosh

BLUE, YELLOW = "#1a1ab0", "#ffe820"
look = Look((BLUE, YELLOW), metal="enamel", ornament="bulbs", letters="slab", accent="silver")
album = Album("ludmire", look)


# --- the jester

def jester(b, colour="#e8205c", other="#18b8e8"):
    b.draw("face", hair=None)
    b.fur(both(ellipse(24, 14, 8, 6)), "#ff8c80", line=0, lift=0)
    for points, shade in (([(-20, -26), (-52, -58), (-62, -22)], colour), ([(20, -26), (52, -58), (62, -22)], other), ([(0, -28), (2, -66), (22, -92)], YELLOW)):
        b.fur(taper(points, [46, 28, 6]), shade, puff=.5), b.metal(circle(*points[-1], 9), "silver")
    b.gloss("M-43 -18Q0 -36 43 -18L41 -30Q0 -48 -41 -30Z", "#ffffff", line=.5)


def jack(b):
    """He sits on his spring, in the open box."""
    for k in range(7):
        b.metal(stroke(f"M{-17 + k % 2 * 3} {50 + k * 9}Q0 {62 + k * 9} {17 - k % 2 * 3} {52 + k * 9}", 6), "silver")
    b.fur("".join(moved(leaf(44, 24), 0, 44, 1, turn) for turn in range(100, 270, 28)), "#ffffff", "#c8d0ff", puff=.4)
    b.fur("M-60 70L-86 52L-84 108L-56 112Z", "#e8205c", puff=.3)
    b.gloss("M-56 104H56V176Q0 186 -56 176Z", "#2a3af0", puff=.2)
    b.metal("M-62 98H62V112H-62Z", "gold"), b.fur(star(0, 143, 24, 11), YELLOW, puff=.5)
    b.metal(stroke("M56 140H74V124", 6) + circle(74, 120, 8), "silver")
    jester(b.sub(0, 0, .98))


# --- the three dresses

@land
def cabinet(g):
    g.fill("#0a0a58", "#2424d0", "#0c0c60").rays(720, 330, 900, "#5a6aff", .34, 30)
    wall = g.canvas()
    bars = "".join(f"M{x} 0L{x + 40} 0L{720 + (x + 40 - 720) * .55:.0f} 640L{720 + (x - 720) * .55:.0f} 640Z" for x in range(-400, 1900, 160))
    wall.form(filled(path(bars), "#3434e4", "#14148c"), "gloss", lift=0, puff=.2)
    g.layer(wall, .3, 1)
    for x in (34, 1406):
        for y in range(90, 560, 44):
            g.glow(x, y, 44, "#ffe060", .5).glow(x, y, 13, "#fffbe0", 1.8)
    return lambda g: g.specks(46, "#ffe820", size=(1.5, 5))


@land
def sweets(g):
    g.fill("#ff9cd0", "#ffd4ec", "#ff8cc4").rays(720, 300, 950, "#ffffff", .3, 26).range("hills", 500, 150, "#ffb0dc", .3).range("hills", 590, 130, "#a8ecd8", .1, mist=.1).plain(600, "#fff0c8", 0, 12)

    def front(g):
        for x, y, h, colour in ((70, 600, 330, "#f0287c"), (200, 620, 220, "#28b8e8"), (1250, 620, 230, "#ffb020"), (1380, 600, 340, "#8a3ae8")):
            g.put(Fig(lollipop, colour=colour), x, y, h)
        g.pair("cloud", 330, 200, 70, .2).specks(60, "#ffffff", size=(1, 4))
    return front


def lollipop(b, colour="#f0287c"):
    b.real(stroke("M0 20V150", 9), "#ffffff", puff=.5)
    b.gloss(circle(0, -14, 46), colour, puff=.45)
    b.paint("".join(stroke(f"M0 -14Q{30 * math.cos(t):.1f} {-14 + 30 * math.sin(t):.1f} {42 * math.cos(t + .9):.1f} {-14 + 42 * math.sin(t + .9):.1f}", 9) for t in (k * math.pi / 3 for k in range(6))), "#fff4fa")


INK = {"club": "#188848", "diamond": "#f07818", "heart": "#e01840", "spade": "#2850c0"}
DRESSES = {
    "basic": dict(paper=("#ffffff", "#ece8ff"), rim="#2a2ae0", back="#1a1ab0", joker=jester, emblem=jester),
    "sea": dict(paper=("#f0ffff", "#a8ecf8"), rim="#10a0c0", back="#0c88a8", joker="octopus", emblem="shell"),
    "sweets": dict(paper=("#fffaf0", "#ffdcec"), rim="#ff5ca8", back="#f0489c", joker=lollipop, emblem="heart")}


def face(dress, suit):
    """A card without its number, which stands in the upper left corner."""
    d = DRESSES[dress]
    p = Picture(100, 140).form(filled(rect(1.5, 1.5, 97, 137, 10), *d["paper"]), "light", lift=0)
    p.decal(edge(5, 5, 90, 130, 7, 2.4, d["rim"]))
    if suit == "joker":
        p.decal("".join(letters(c, 15, 19 + 17 * i, 18, "slab", fill=d["rim"]) for i, c in enumerate("JOKER")))
        fit(p, Fig(d["joker"]), 59, 82, 70, 92)
    else:
        p.decal(cards.pip(suit, 58, 92, 64) + cards.pip(suit, 24, 62, 22))
    return cards.finished(p, 1.75)


def back(dress):
    d = DRESSES[dress]
    p = cards.blank().decal(filled(rect(7, 7, 86, 126, 6), lighter(d["back"], .25), darker(d["back"], .25)))
    p.decal(clipped("".join(circle(x + (y // 14 % 2) * 7, y, 2, lighter(d["back"], .5)) for y in range(14, 134, 14) for x in range(12, 96, 14)), rect(7, 7, 86, 126, 6)))
    fit(p, Fig(d["emblem"]), 50, 70, 60, 74)
    return cards.finished(p, 1.75)


def bubble(size=170):
    p, m = Picture(size, size), size / 2
    p.flat(f'<circle cx="{m}" cy="{m}" r="{m - 4}" fill="#c8f8ff" opacity=".34"/>')
    p.flat(blurred(f'<circle cx="{m}" cy="{m}" r="{m - 8}" fill="none" stroke="#ffffff" stroke-width="7" opacity=".8"/>', 2))
    return p.flat(blurred(f'<ellipse cx="{m * .62}" cy="{m * .5}" rx="{m * .26}" ry="{m * .15}" fill="#ffffff" transform="rotate(-36 {m * .62} {m * .5})"/>', 1.5))


album.ground("ground_basic", cabinet, "night")
album.ground("ground_sea", "underwater", "noon")
album.ground("ground_sweets", sweets, "morning")
for dress in DRESSES:
    for suit in ("club", "diamond", "heart", "spade", "joker"):
        album.add(f"{dress}_{suit}", face, dress, suit, density=1.75)
    album.add(f"{dress}_back", back, dress, density=1.75)
album.add("bubble", bubble)
for name, colour in (("basic", "#f02868"), ("sea", "#1098d8"), ("sweets", "#f0389c")):
    album.word("logo_" + name, "LUDMIRE", 120, colour, arch=14)

# --- the boards

album.panel("table", 640, 226, "#101070"), album.panel("board", 240, 196, "#101070")
album.plate("field", "#0c0c58", 44), album.plate("window", "#14147c", 120)
album.add("light", frames.glow_frame, 200, 100, "#ffe820", 1.2, border=(44,) * 4)
album.button("hold_basic", 104, 44, "red"), album.button("hold_sweets", 104, 44, "purple")
album.button("big", 168, 108, "red"), album.button("small", 168, 108, "blue")
album.word("word_win", "YOU WIN", 76, "#28c048"), album.word("word_lose", "YOU LOSE", 76, "#5c6480")
album.add("sheet", frames.panel, look, 1120, 556, "#101070", quality=70)
album.figure("jack", jack, 160, 240), album.figure("fan", Fig("hand_of_cards", ranks=("10", "J", "Q", "K", "A")), 200, 150)

# --- sounds

band = Band("G", "blues", "square", 110)
album.sound("SD_music", band.song, 12, stereo=True)
album.sounds({
    "SD_4ofakind": "win_large", "SD_05_time_10s": "tick", "SD_5BAR": "jackpot", "SD_5ofakind": "win_big", "SD_06_time_0s": "hurry", "SD_coin": "bet_up", "SD_E_HOLD": "pick", "SD_E_HOLDNO": "bet_down",
    "SD_E_OPENCARD": "button", "SD_E_WDI": "step", "SD_E_WDO": "tick", "SD_firealarm": "alarm", "SD_lose": "lose", "SD_Maybe3_2": "multiply", "SD_odds2_open": "level_up", "SD_royalflush": "win_big",
    "SD_SP122win": "win_medium", "SD_SP1211stwin": "win_small", "SD_SP135doubleupwin": "win_medium", "SD_SP120take_M_": "step", "SD_straightFlush": "win_large", "SD_V001_SP105doubleuplose": "lose", "SD_008": "level_down",
    "SD_BIGBtn": "reveal", "SD_SMALLBtn": "pick", "SD_COLLECT": "collect", "SD_doubleWinMove": "fly", "SD_HalfWupDoubleBtn": "multiply", "SD_YouWinWindow": "reveal", "SD_BubbleUp1": "bubbles", "SD_BubbleUp2": "bubbles",
    "SD_autoSpin_panelClickItem": "stop", "SD_autoSpin_panelClose": "bet_down", "SD_autoSpin_panelExpand": "bet_up"}, band)
album.sound("SD_deal", lambda b: effect(.2, (whoosh(.14, 1400, 4200, .3), 0, .5), (block(700, .05), .06, .3), level=-21), band)
for kind in (1, 2):
    for i in range(5):
        album.sound(f"SD_broken{kind}_{i + 1}", lambda b, i, kind: effect(.35, (pop(500 + 110 * i), 0, .6), (tone(b, 4 + i + 3 * (kind == 1), .3, "bell"), .03, .3), level=-19), band, i, kind)
for name, words in {
        "SP1017better": "sevens or better", "SP1022pairs": "two pairs", "SP1033ofakind": "three of a kind", "SP104straight": "straight", "SP105flush": "flush", "SP106fullhouse": "full house", "SP1074ofakind": "four of a kind",
        "SP108straightflush": "straight flush", "SP1095ofakind": "five of a kind", "SP110royalflash": "royal flush", "SP1115jokers": "five jokers", "SP112takebonus": "take the bonus", "SP114takedoubleupbonus": "take the double up bonus",
        "SP115takedoubleuppool": "take the double up pool", "SP116congratulation": "congratulation", "SP117thankyou": "thank you"}.items():
    album.sound("SD_" + name, band.call, words)

album.entrance("40_Ludmire", "Ludmire", jack, company=[Fig("playing_card", rank="A", kind="spade"), Fig("playing_card", rank="K", kind="heart"), Fig("playing_card", rank="Q", kind="club")])
