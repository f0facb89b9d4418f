"""Wins, the choice of free games behind the gate, and the eggs."""
from families.bowl import *
from games.gravona import album, look
from games.gravona.symbols import HOUSES
from pen import FIGURES
from studio import *


def plain(words, size, colour="#fff2b0"):
    return motion.trimmed(lettering(Picture(size * (len(words) + 1), size * 2), words, size * (len(words) + 1) / 2, size, size, colour).render())


def card(name, stars):
    """The animal above, and how well it pays; room for the number of spins below."""
    w, h = 196, 316
    p = backing(look, w, h, HOUSES[name][0], rim=8)
    p.form(rect(16, 200, w - 32, 96, 14, "#fff"), "gold", bevel=4).form(filled(rect(21, 205, w - 42, 86, 10), "#5a1024", "#24040e"), "matt", lift=0)
    front = fit(Picture(w, h), Fig(name, cast="gold"), w / 2, 90, 156, 138)
    for i in range(5):
        Pen(front).draw("lucky_star", w / 2 + (i - 2) * 31, 178, .27, colour="#ffd020" if i < stars else "#4c3448")
    return stack(p.render(outline=2), front.render(outline=1.6, shadow=.8))


def door_leaf():
    """One leaf of the palace gate, 720 by 640: red lacquer, gold studs, a lion's ring."""
    w, h = 720, 640
    p = Picture(w, h, 1, 1)
    p.form(filled(rect(-10, -10, w + 20, h + 20), "#e0283a", (.5, "#a80a20"), "#5a0412"), "soft", bevel=6)
    for x in range(0, w, 130):
        p.carve(line(f"M{x} 0L{x + .1} {h}", 3, "#000"), .8)
    for y in (58, 548):
        p.form(rect(-10, y, w + 20, 30, 0, "#fff"), "gold", puff=.4, spread=8)
    studs = "".join(circle(x, y, 17, "#fff") for y in (130, 208, 286, 364, 442, 512) for x in range(92, w, 82) if not (x > 520 and 250 < y < 420))
    p.form(studs, "gold", puff=.85, spread=7)
    p.form(rect(w - 17, -10, 30, h + 20, 0, "#fff"), "gold", puff=.5, spread=6)
    x, y = 620, 316
    p.form(circle(x, y, 74, "#fff"), "gold", bevel=11, spread=12)
    p.form(filled(circle(x, y, 60), "#7a1020", "#3a040c"), "matt", lift=0)
    FIGURES["tiger"](Pen(p, x, y - 8, .95, True))
    p.form(f'<path fill="#fff" fill-rule="evenodd" d="M{x - 44} {y + 44}A44 44 0 1 0 {x + 44} {y + 44}A44 44 0 1 0 {x - 44} {y + 44}ZM{x - 31} {y + 44}A31 31 0 1 1 {x + 31} {y + 44}A31 31 0 1 1 {x - 31} {y + 44}Z"/>', "gold", puff=.9, line=1.2, spread=8)
    return p.render(outline=0, shadow=0)


def hall(g):
    """What lies behind the gate."""
    g.fill("#3a0620", "#a81a3a", "#e0602a", "#5a0c1c").glow(720, 300, 760, "#fff0b0", .9).rays(720, 300, 900).water(520, "#701428", 0)
    g.pair("pillar", 400, 540, 560, .35).pair("pillar", 240, 590, 620, .18).pair("pillar", 70, 660, 690).specks(140)


def glare(t):
    """The light between the gate's leaves, stretched over the screen."""
    x = np.linspace(-1, 1, 90)[None].repeat(4, 0)
    return np.dstack([np.broadcast_to(np.float32([1, .9, .6]), (4, 90, 3)), np.exp(-(x / (.04 + .9 * t)) ** 2) * math.sin(t * math.pi) * .7])


def hoard(b, large):
    """Above the word of a win."""
    for name, x, y, size in (("phoenix", -46, -26, .4), ("tiger", 46, -26, .4), ("dragon", 0, -36, .55)) if large else (("ingot", -26, -20, .3), ("ingot", 26, -20, .3), ("ingot", 0, -30, .42)):
        b.draw(name, x, y, size, cast="gold")
    b.draw("hoard", 0, 12, rows=6)


def wreath():
    """Two golden dragons round the tree of a mega win."""
    w, h = 820, 520
    p = Picture(w + 60, h, 1, 1, (-30, 0))
    one = [(410, 486), (250, 492), (120, 430), (64, 320), (104, 210), (70, 130)]
    tail = taper(one, [16, 40, 52, 52, 46, 34])
    tails = mirrored(tail, w / 2)
    p.form(tails.replace("{fill}", "#fff"), "gold", puff=.8, line=1.2, spread=8)
    p.carve(scales(tails, 20, 2.2), .8)
    flames = "".join(moved(path("M-12 4Q-14 -18 4 -34Q2 -14 14 4Z"), x, y, 1, t) for x, y, t in ((62, 236, -75), (42, 292, -88), (46, 350, -106), (76, 410, -128), (130, 454, -150), (196, 482, -166)))
    p.form(filled(mirrored(flames, w / 2), "#ff8a3a", "#c8140a"), "gloss", puff=.8, line=.9, spread=4)
    for side in (-1, 1):
        FIGURES["dragon"](Pen(p, w / 2 + side * 322, 112, 1.45, True))
    return p.render(outline=2.4)


def medal(b, colour, stars):
    b.metal(around(0, 0, 16, circle(0, -51, 8))), b.metal(circle(0, 0, 52), bevel=7), b.gloss(circle(0, 0, 41), colour, puff=.35)
    b.metal("".join(star((i - (stars - 1) / 2) * 16.5, 24, 8.5, 4) for i in range(stars)) + letters("8", 0, -8, 58))


def scroll(colour):
    """Silk on gold rods, for the jackpot that was won."""
    light, middle, dark = shades(colour)
    w, h = 860, 400
    p, silk = Picture(w, h, 1, 1), rect(44, 26, w - 88, h - 60, 6)
    p.form(filled(silk, middle, dark), "soft", bevel=3).decal(clipped(beams(w / 2, h / 2, 520, 26, light, .2), silk))
    b = Pen(p)
    b.metal(rect(60, 38, w - 120, 5, 2) + rect(60, h - 50, w - 120, 5, 2)), b.metal(mirrored(rect(25, 14, 30, h - 36, 12), w / 2), spread=7)
    b.jewel(mirrored(circle(40, 15, 13) + circle(40, h - 22, 13), w / 2), "#e0142c")
    return p


for i, name in enumerate(reversed(HOUSES)):
    album.add(f"card_{i}", card, name, i + 1)
album.add("card_flash", frames.veil, 196, 316, 24, density=.5)
album.add("card_glow", frames.glow_frame, 190, 310, r=24, density=1)
album.add("gate", door_leaf, density=1)
album.ground("hall", hall)
for i in range(14):
    album.add(f"glare_{i:02d}", glare, i / 13, quality=100)

album.word("word_free", "FREE", 76, "blue"), album.word("word_spins", "SPINS", 76, "blue")
album.add("word_of", plain, "of", 62), album.add("word_free_spins", plain, "FREE SPINS", 24), album.add("word_pick", plain, "PICK AN EGG", 40)
album.word("word_choose", "CHOOSE YOUR FREE SPINS", 52, "red")
for i, (words, size, colour) in enumerate((("YOU WIN", 74, "blue"), ("BIG WIN", 88, "red"), ("MEGA WIN", 92, "purple"))):
    album.word(f"win_word_{i}", words, size, colour, 18, pivot=(.44, .5) if i == 0 else None)  # the game places the first a little to the left
album.figure("win_picture_0", Fig(hoard, large=False), 340, 220)
album.figure("win_picture_1", Fig(hoard, large=True), 440, 300)
album.add("mega_win", wreath, density=1)

album.add("egg", nested, look, Fig("egg"))
album.add("egg_ingot", nested, look, Fig("ingot"), "BONUS", "orange")
for i, (level, colour) in enumerate(POOLS.items()):
    album.add(f"chick_{i}", nested, look, Fig("chick", colour=lighter(colour, .25), shell="gold"), level.upper(), colour)
    album.add(f"jp_scroll_{i}", scroll, colour, density=1)
    album.figure(f"jp_coin_{i}", Fig(medal, colour=colour, stars=4 - i), 120)
    album.word(f"jp_word_{i}", level.upper() + " JACKPOT", 70, colour)
album.add("jp_bonus_frame", frames.plate, look, 160, 78, "#8a4808", 34, border=(50, 34, 50, 34))
