"""What the lamp rings' templates (assets/common/lamp_*.xml) ask of each game's folder."""
from band import ROLES, effect, tone
from studio import *

COLOURS = {"red": "red", "green": "green", "yellow": "#f4b810"}
SIDES = {"banker": ("BANKER", "red"), "tie": ("TIE", "green"), "player": ("PLAYER", "blue")}


def flat(width, height, svg):
    return Picture(width, height).flat(svg).render(outline=0, shadow=0)


def silhouette(look, size, shape):
    """The dark that lies over a lamp."""
    image = pixels(backing(look, *size, "red", shape)).copy()
    image[..., :3], image[..., 3] = (.03, .01, .08), image[..., 3] * .66
    return image


def gloss(look, size, shape):
    image = silhouette(look, size, shape)
    image[..., :3] = 1
    image[..., 3] *= np.clip(.42 - np.linspace(0, 1, len(image)), 0, 1)[:, None]
    return image


def side(look, words, colour, shape):
    p = backing(look, 112, 112, colour, shape)
    lettering(p, words[0], 56, 45, 62, rim=darker(colour, .7), face=look.letters)
    return frames.ribbon(look, p, words, 56, 84, 90, colour, 28)


def clock(look):
    p = look.frame(Picture(150, 150), circle(75, 74, 68), bevel=7)
    p.form(filled(circle(75, 74, 56), darker(look.deep, .6), look.deep), "gloss", puff=.1, lift=0, line=.8)
    return look.trim(p, around(75, 74, 12, circle(0, -62, 3.2)), puff=.9)


def beads(b, count, colour):
    for i in range(count):
        x = (i - (count - 1) / 2) * 34
        b.metal(circle(x, -x * .4, 23)), b.jewel(circle(x, -x * .4, 17), colour)


def compass(b):
    b.metal(star(0, 0, 44, 16, 4, -45), chisel=8), b.metal(star(0, 0, 62, 18, 4), "silver", chisel=10), b.jewel(circle(0, 0, 11), "#e0204c")


def table(album, figures, specials, lamp, shape, board=None):
    """figures: the four of the lamps. specials: the seventeen prizes, as symbols. lamp: its size; shape: one of symbols.TILES."""
    look = album.look
    for i, what in enumerate(figures):
        album.figure(f"figure_{i + 1}", what, 118)
    for name, colour in COLOURS.items():
        album.add("lamp_" + name, backing, look, *lamp, colour, shape)
        album.add("field_" + name, backing, look, 168, 102, colour)
    album.add("field_side", backing, look, 168, 102, "#5a4a8c")
    for name, (words, colour) in SIDES.items():
        album.add("side_" + name, side, look, words, colour, "round")
    album.symbols({f"special_{i + 1:02d}": what for i, what in enumerate(specials)}, cell=(120, 120))
    album.add("win_frame", frames.glow_frame, 150, 90, "#ffb020", .7, border=(44,) * 4)
    album.add("clock", clock, look)
    album.add("board", frames.panel, look, 1138, 510, board, quality=78)
    album.add("sheet", frames.panel, look, 1120, 556, quality=70)
    album.plate("plate")
    album.word("word_win", "WIN", 54)
    for name, top, bottom in (("early", "0.85 0.97 1", "0.25 0.65 1"), ("late", "1 0.8 0.6", "1 0.15 0.1")):
        album.file(name + ".font", str, f'<Font face="title" digits="0.575" outline="0.06" outlineColor="0.05 0 0.08 1" top="{top} 1" bottom="{bottom} 1"/>\n')


def table_sounds(album, band):
    album.sound("music", lambda: band.song(8), stereo=True)
    album.sound("music_2", lambda: band.varied(bpm=band.bpm + 10, seed=band.seed + 1).song(8, 1.3), stereo=True)
    album.sounds(["button", "bet_up", "bet_down", "tick", "hurry", "step", "stop", "round_start", "bets_close"], band)
    album.sounds({"confirm": "pick", "take": "catch", "light_start": "spin"}, band)
    for i, name in enumerate(SIDES):
        album.sound(f"bet_{i + 1}", lambda i=i: effect(.25, (tone(band, 5 + 2 * i), 0, .5), (synth.coin(1 + i / 8, .2), 0, .3), level=-20))
        album.sound("say_" + name, band.short_call, *((7, 4), (5, 5), (4, 7))[i])
    for i in range(4):
        for k, name in enumerate(COLOURS):
            album.sound(f"say_{i + 1}_{name}", band.short_call, 8 - k, 10 - 2 * i, 9 - i)
