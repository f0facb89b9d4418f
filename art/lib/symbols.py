"""The symbols of reels and rings. Each function gives a Symbol, which the album draws in its look and at its cell's size."""
from colours import darker, lighter, shades
from frames import ribbon
from pen import Fig, fit
from relief import Picture, stack
from svg import *
from words import letters, width

LETTER_COLOURS = {"A": "red", "K": "purple", "Q": "green", "J": "blue", "10": "orange", "9": "teal", "8": "pink", "7": "red"}
TILES = {  # outlines in a box from -1 to 1
    "square": "M-.8 -1H.8Q1 -1 1 -.78V.78Q1 1 .8 1H-.8Q-1 1 -1 .78V-.78Q-1 -1 -.8 -1Z", "round": "M0 -1A1 1 0 0 1 0 1A1 1 0 0 1 0 -1Z",
    "octagon": "M-.6 -1H.6L1 -.55V.55L.6 1H-.6L-1 .55V-.55Z", "hexagon": "M-.55 -1H.55L1 0L.55 1H-.55L-1 0Z", "diamond": "M0 -1Q.35 -.45 1 0Q.35 .45 0 1Q-.35 .45 -1 0Q-.35 -.45 0 -1Z",
    "shield": "M0 -1Q.5 -.78 .94 -.88V.1Q.9 .7 0 1Q-.9 .7 -.94 .1V-.88Q-.5 -.78 0 -1Z", "arch": "M-.94 1V-.2Q-.94 -.8 0 -1Q.94 -.8 .94 -.2V1Z",
    "flower": "M-.52 -.52C-.6 -1.16 .6 -1.16 .52 -.52C1.16 -.6 1.16 .6 .52 .52C.6 1.16 -.6 1.16 -.52 .52C-1.16 .6 -1.16 -.6 -.52 -.52Z",
}


class Symbol:
    def __init__(self, draw, *args):
        self.draw, self.args = draw, args

    def __call__(self, look, w, h):
        return self.draw(look, w, h, *self.args)


def symbol(what):
    """Card letters are letters; any other name, function or Fig stands bare."""
    return what if isinstance(what, Symbol) else letter(what) if what in LETTER_COLOURS else bare(what)


def backing(look, w, h, colour, shape="square", rim=6.5):
    """Rays on lacquer in a rim of the look's stuff."""
    light, middle, dark = shades(colour)
    rx, ry = (min(w, h) / 2 - 4,) * 2 if shape == "round" else (w / 2 - 4, h / 2 - 4)
    if shape == "square":
        outline = lambda i: rect(4 + i, 3 + i, w - 8 - 2 * i, h - 8 - 2 * i, min(w, h) * .13 - i * .6)
    else:
        outline = lambda i: path(TILES[shape], transform=f"translate({w / 2} {h / 2 - 1}) scale({rx - i} {ry - i})")
    p = look.frame(Picture(w, h), outline(0), bevel=rim * .6, soft=.4)
    p.form(filled(outline(rim), light, (.55, middle), dark, radial=(.5, .42, .72)), "soft", bevel=3, lift=.4, line=.6)
    return p.decal(clipped(beams(w / 2, h * .46, max(w, h), 14, "#ffffff", .15), outline(rim + 1)))


def draw_bare(look, w, h, what, light):
    p = fit(Picture(w, h), what, w / 2, h / 2 - 1, w - 14, h - 12)
    return (p.under(aura(w / 2, h / 2, min(w, h) / 2, shades(light)[1])) if light else p).render(outline=1.8, shadow=.6)


def draw_tile(look, w, h, what, colour, shape, words):
    p = fit(Picture(w, h), what, w / 2, h / 2 - (7 if words else 1), w - 24, h - (28 if words else 20))
    out = stack(backing(look, w, h, colour or look.strong, shape).render(outline=1.4), p.render(outline=1.7, shadow=.8))
    return stack(out, ribbon(look, Picture(w, h), words, w / 2, h - 29, w - 26, colour, 32)) if words else out


def draw_labelled(look, w, h, what, words, colour):
    p = fit(Picture(w, h), what, w / 2, h * .43, w - 20, h * .82).under(aura(w / 2, h * .46, min(w, h) * .5, shades(colour)[0], 1))
    return stack(p.render(outline=1.8), ribbon(look, Picture(w, h), words, w / 2, h - 31, w - 26, colour, 35))


def draw_letter(look, w, h, t, colour):
    light, middle, dark = shades(colour or LETTER_COLOURS.get(t, "red"))
    size = min(h * (.94 if t not in "QJ" else .84), (w - 34) / width(t, 1, look.letters))
    shape = lambda swell: letters(t, w / 2, h * (.48 if t not in "QJ" else .44), size, look.letters, swell)
    p = Picture(w, h).form(shape(size * .05).replace("{fill}", "#fff"), look.bright, bevel=size * .04, soft=.5, spread=4)
    p.form(filled(shape(size * .008), (.15, lighter(light, .2)), (.5, middle), (.95, darker(middle, .35))), "gloss", puff=.55, soft=.8, shade=.7, spread=2, line=.7)
    return p.render(outline=1.7, shadow=.6)


def draw_tall(look, w, h, what, rows, colour, words, piece):
    whole = draw_tile(look, w, h * rows, what, colour, "square", words)
    high = whole.shape[0] // rows
    return whole if piece is None else whole[piece * high:(piece + 1) * high]


def bare(what, light=None):
    """The figure alone; light: the colour of a glow behind it."""
    return Symbol(draw_bare, Fig(what), light)


def tile(what, colour=None, shape="square", words=None):
    """The figure on one of TILES: for the symbols that pay most."""
    return Symbol(draw_tile, Fig(what), colour, shape, words)


def labelled(what, words, colour="red"):
    """The figure in a glow, above a ribbon: WILD, FREE, BONUS."""
    return Symbol(draw_labelled, Fig(what), words, colour)


def letter(t, colour=None):
    """A card's letter, or any short word, in the look's face."""
    return Symbol(draw_letter, t, colour)


def tall(what, rows=3, colour=None, words=None, piece=None):
    """A symbol over several rows; piece: only that cell of it, from the top."""
    return Symbol(draw_tall, Fig(what), rows, colour, words, piece)
