"""What the lamp rings' templates (assets/common/lamp_*.xml) ask of each game's folder."""
from collections import namedtuple

from band import ROLES, effect, tone
from studio import *

COLOURS = {"red": "red", "green": "green", "yellow": "#f4b810"}
SIDES = {"banker": ("B", "red"), "tie": ("T", "green"), "player": ("P", "blue")}
FIELDS = {"red": "#f03038", "green": "#20b850", "yellow": "#ffc818", "side": "#7868e8"}
# How a game's betting board is drawn. face and mount are a field's, and take its colour; the mount stays bright. light: of a field that has won.
Board = namedtuple("Board", "ground history clock face mount light")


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


def side(look, letter, colour, shape):
    """Its ribbon is for a label."""
    p = backing(look, 112, 112, colour, shape)
    lettering(p, letter, 56, 45, 62, rim=darker(colour, .7), face=look.letters)
    return frames.ribbon(look, p, "", 56, 84, 90, colour, 28)


def together(b, figures):
    """Four figures as one sign."""
    for i, what in enumerate(figures):
        b.draw(what, (-34, 34)[i % 2], (-34, 34)[i // 2], .54)


def in_all_colours(b, what):
    b.metal(circle(0, 0, 74)), b.gloss(circle(0, 0, 68), "white", puff=.1)
    for i, colour in enumerate(COLOURS.values()):
        b.paint(wedge(0, 68, 120 * i, 120 * i + 120), colour)
    b.draw(what, 0, 0, .82)


def all_of(figures):
    """The signs of all lamps of one figure, of one colour, and of the whole ring."""
    return [*[tile(Fig(in_all_colours, what=what), "purple", "round") for what in reversed(figures)],
            *[tile(Fig(together, figures=figures), colour, "round") for colour in COLOURS.values()], tile(Fig(in_all_colours, what=Fig(together, figures=figures)), "purple", "round")]


def centred(width, height):
    return Picture(width, height, origin=(-width / 2, -height / 2))


def face(outline, colour, material="gloss", disc=None, **how):
    """What goes dark when a field is locked: its colour, and a disc for its figure, pale unless it is given."""
    p = centred(168, 102).form(filled(outline, lighter(colour, .34), (.5, colour), darker(colour, .12)), material, lift=0, line=.7, **how)
    return p.decal(circle(-37, -1, 36, disc or lighter(colour, .82)))


def board_ground(look, hour, seed=1, tint=.1):
    """The fields lie from x = 200 to 1050 and y = 120 to 430, the history above them at y = 84, a line of small words below at 451, and on their
    right the clock (1148, 134) and the hero (1160, 370)."""
    return Ground(look, hour, seed, (1440, 520), tint=tint)


def beads(b, count, colour):
    for i in range(count):
        x = (i - (count - 1) / 2) * 34
        b.metal(circle(x, -x * .4, 23)), b.jewel(circle(x, -x * .4, 17), colour)


def compass(b):
    b.metal(star(0, 0, 44, 16, 4, -45), chisel=8), b.metal(star(0, 0, 62, 18, 4), "silver", chisel=10), b.jewel(circle(0, 0, 11), "#e0204c")


def table(album, figures, specials, lamp, shape, board):
    """figures: the four of the lamps. specials: the seventeen prizes, as symbols. lamp: its size; shape: one of symbols.TILES."""
    look = album.look
    for i, what in enumerate(figures):
        album.figure(f"figure_{i + 1}", what, 118)
    for name, colour in COLOURS.items():
        album.add("lamp_" + name, backing, look, *lamp, colour, shape)
    for name, colour in FIELDS.items():
        album.add("field_" + name, lambda colour: board.face(colour).render(outline=0, shadow=0), colour)
        album.add("mount_" + name, board.mount, colour)
    album.add("field_light", frames.glow_frame, 150, 90, board.light, 1.1, border=(44,) * 4)
    for name, (letter, colour) in SIDES.items():
        album.add("side_" + name, side, look, letter, colour, "round")
    album.symbols({f"special_{i + 1:02d}": what for i, what in enumerate(specials)}, cell=(120, 120))
    album.add("clock", board.clock), album.add("history", board.history)
    album.add("board", board.ground, density=1, quality=82)
    album.add("sheet", frames.panel, look, 1120, 556, quality=70)
    album.plate("plate")
    album.word("word_win", "WIN", 54)
    album.file("odds.font", str, '<Font face="title" digits="0.575" outline="0.09" outlineColor="0.02 0.02 0.06 1" top="1 1 1 1" bottom="1 1 1 1"/>\n')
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
