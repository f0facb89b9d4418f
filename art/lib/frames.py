"""Frames, plates and buttons in a game's look. Sizes are units."""
import numpy as np

from colours import POOLS, brightness, darker, lighter, mix, shades
from pen import coloured
from relief import Picture, ramp, stack, tinted
from svg import *
from words import lettering

MARGIN = 44  # a frame's picture is that much larger than its window on every side


def along(x, y, w, h, step, clear=30):
    """Places (x, y, degrees) on the four sides of a box, evenly spaced, clear of its corners."""
    out = []
    for (ax, ay), (dx, dy), length, turn in (((x, y), (1, 0), w, 0), ((x + w, y), (0, 1), h, 90), ((x + w, y + h), (-1, 0), w, 180), ((x, y + h), (0, -1), h, 270)):
        count = max(1, round((length - 2 * clear) / step))
        out += [(ax + dx * t, ay + dy * t, turn) for t in clear + (np.arange(count) + .5) * (length - 2 * clear) / count]
    return out


def repeated(shape, places):
    return "".join(moved(shape, round(x, 2), round(y, 2), 1, turn) for x, y, turn in places)


def inlay(look):
    """The look's colour that shows best on its frames."""
    return look.first if look.metal in ("glass", "enamel", "neon", "cloth") else look.second if look.metal == "lacquer" else look.strong[1]


def groove(p, look, band, width=11):
    p.form(band(width).replace("{fill}", darker(inlay(look), .25)), "gloss", puff=.3, lift=0, line=.7)


def scroll(p, look, band, spaced):
    groove(p, look, band, 9)
    look.trim(p, repeated(path("M-9 0L0 -5L9 0L0 5Z") + circle(-15, 0, 2.2) + circle(15, 0, 2.2), spaced(74)), puff=.8, spread=1.5)


def studs(p, look, band, spaced):
    p.carve(band(1.4).replace("{fill}", "#000"), .6)
    look.trim(p, repeated(circle(0, 0, 5), spaced(40)), puff=.9, line=.6, spread=2)


def rope(p, look, band, spaced):
    strands = spaced(10)
    for half_ in (0, 1):
        p.form(repeated(moved(ellipse(0, 0, 9, 4.8, "#e0b868"), 0, 0, 1, -42), strands[half_::2]), "soft", puff=.8, line=.6, spread=1.5)


def bulbs(p, look, band, spaced):
    groove(p, look, band, 14)
    p.form(repeated(circle(0, 0, 5.4, "#fff8d0"), spaced(30)), "light", lift=0, line=.6)
    p.flat(blurred(repeated(circle(0, 0, 8, "#ffc040"), spaced(30)), 3), add=True)


def gems(p, look, band, spaced):
    look.trim(p, repeated(path("M-15 0L0 -10.5L15 0L0 10.5Z"), spaced(62)), bevel=2.5, line=.5)
    p.form(coloured(repeated(path("M-10 0L0 -7L10 0L0 7Z"), spaced(62)), [lighter(inlay(look), .2)]), "gem", chisel=4, lift=0, line=.5)


def leaves(p, look, band, spaced):
    for turn, colour in ((52, "#2a8a34"), (122, "#68c444")):
        p.form(coloured(repeated(moved(leaf(22, 12), -8, 0, 1, turn), spaced(27)), [colour]), "gloss", puff=.5, line=.6, spread=2)
    p.form(repeated(circle(0, 0, 4, look.second), spaced(108)), "gem", puff=.9, line=.6)


def painted(shape, step):
    def ornament(p, look, band, spaced):
        p.decal(repeated(shape.replace("{fill}", inlay(look)), spaced(step)), "gloss")
        p.carve(repeated(shape.replace("{fill}", "#000"), spaced(step)), .45)
    return ornament


def nodes(p, look, band, spaced):
    p.carve(repeated(line("M0 -12V12", 2, "#000"), spaced(96)), 1.2)
    look.frame(p, repeated(rect(-6.5, -14, 5.5, 28, 2.7) + rect(1, -14, 5.5, 28, 2.7), spaced(96)), puff=.8, line=.6, spread=2)


def blocks(p, look, band, spaced):
    p.carve(repeated(line("M0 -12V12M14 -11L19 -4L17 1", 2, "#000"), spaced(58)), 1.5)


ORNAMENTS = dict(scroll=scroll, studs=studs, rope=rope, bulbs=bulbs, gems=gems, leaves=leaves, nodes=nodes, blocks=blocks, plain=lambda *_: None,
                 meander=painted(stroke("M-11 6V-6H7V2H-2V-1M-11 6H11", 2.4), 22), zigzag=painted(path("M-10 7L0 -7L10 7Z") + circle(10.5, -4, 2.2), 21),
                 bones=painted(stroke("M-9 0H9", 4) + "".join(circle(x, y, 3.4) for x in (-10, 10) for y in (-3, 3)), 36),
                 waves=painted(stroke("M-13 6Q-6 6 -4 -1Q-1 -8 5 -5Q8 -1 3 0Q3 6 13 6", 2.6), 26))


def corners(p, look, left, top, right, bottom):
    four = lambda shape: "".join(moved(shape, x, y, (sx, sy)) for x, sx in ((left, 1), (right, -1)) for y, sy in ((top, 1), (bottom, -1)))
    if look.ornament in ("scroll", "gems", "waves", "leaves"):
        curl = taper([(62, -9), (34, -15), (8, -6)], [1, 9, 12]) + taper([(26, -10), (36, 2), (28, 9), (22, 3)], [7, 6, 5, 3])
        look.trim(p, four(curl + f'<g transform="matrix(0 1 1 0 0 0)">{curl}</g>' + moved(leaf(30, 20), 0, 0, 1, -45)), puff=.9, line=.7, spread=3)
        look.trim(p, four(circle(0, 0, 16)), bevel=4, line=.7)
    elif look.ornament in ("rope", "nodes", "bulbs"):
        look.frame(p, four(circle(0, 0, 22)), bevel=6, line=.8, spread=4)
        look.trim(p, four(circle(0, 0, 15)), bevel=3, line=.6)
    else:
        look.trim(p, four(path("M-17 -17H38L46 -2L38 13H13V38L-2 46L-17 38Z")), bevel=4, line=.8, spread=4)
        look.trim(p, four(circle(31, -2, 3.6) + circle(-2, 31, 3.6)), puff=.9, line=.5, spread=1.5)
    p.form(coloured(four(circle(0, 0, 10.5)), [lighter(inlay(look), .1)]), "gem", puff=.9, line=.9, spread=2)


def frame(look, width, height, columns=1, rim=24):
    """The frame round a window of that size, with thin posts between its columns."""
    w, h = width + 2 * MARGIN, height + 2 * MARGIN
    p = Picture(w, h, 1.5, 2 if w * h < 250000 else 1)
    box = MARGIN - rim / 2, MARGIN - rim / 2, width + rim, height + rim
    band = lambda wide: edge(*box, 14, wide)
    if columns > 1:
        look.trim(p, "".join(rect(MARGIN + width * i / columns - 1.6, MARGIN - 4, 3.2, height + 8) for i in range(1, columns)), puff=.8, lift=0)
    look.frame(p, band(rim), bevel=rim * .36, soft=.8, spread=5)
    ORNAMENTS[look.ornament](p, look, band, lambda step: along(*box, step, 20))
    look.trim(p, edge(MARGIN - 1, MARGIN - 1, width + 2, height + 2, 4, 4), puff=.9, line=.5, spread=2)
    corners(p, look, box[0], box[1], box[0] + box[2], box[1] + box[3])
    return p.render(outline=1.2, shadow=.7)


def reel_back(look, width, height, columns=1, colour=None):
    """Drums behind the symbols, at density 1: of the look's deep colour unless another is given."""
    colour = colour or mix(look.deep, look.strong[1], .22)
    pale = brightness(colour) > .6
    y, x = np.linspace(-1, 1, height)[:, None], np.abs((np.arange(width) + .5) / width * columns % 1 * 2 - 1)[None]
    c = ramp([(0, lighter(colour, .10)), (.45, colour), (1, darker(colour, .30 if pale else .62))], np.clip(y * y * .85 + x ** 4 * .35, 0, 1))
    p = Picture(width, height, 1, 1)
    weave = "M16 0L32 16L16 32L0 16ZM16 13L19 16L16 19L13 16Z"
    p.flat(f'<defs><pattern id="weave" width="32" height="32" patternUnits="userSpaceOnUse">{line(weave, 1, look.second)}</pattern></defs>' + rect(0, 0, width, height, 0, "url(#weave)", opacity=.07))
    return stack(tinted(c, np.ones((height, width), np.float32)), p)


def glow_frame(width, height, colour="#ffb020", strength=1.0, r=12):
    """Light round a box of that size; the picture is 24 larger on every side."""
    p = Picture(width + 48, height + 48, 1.5, 1)
    for wide, c, by, opacity in ((20, colour, 6, .75), (10, lighter(colour, .5), 2, 1), (4, "#ffffff", .5, 1)):
        p.flat(blurred(edge(24, 24, width, height, r, wide * strength, c, opacity=opacity), by * min(1.2, strength)))
    return p


def veil(width=64, height=64, r=10):
    """White, for the scene to colour."""
    return Picture(width, height).flat(rect(1, 1, width - 2, height - 2, r, "#fff"))


def plate(look, width, height, colour=None, r=None):
    """A dark field for words or an amount, in a rim of the look's stuff."""
    r, rim = r or min(height / 2 - 4, 22), min(8, 3 + height / 28)
    colour = colour or look.deep
    p = Picture(width, height)
    p.form(filled(rect(5, 4, width - 10, height - 11, r), darker(shades(colour)[1], .35), shades(colour)[1]), "matt", lift=0)
    p.decal(filled(rect(rim + 7, rim + 4, width - 2 * rim - 14, min(22, height * .26), min(r, 10)), (0, "#ffffff", .16), (1, "#ffffff", .01)), "light")
    return look.frame(p, edge(3 + rim / 2, 2 + rim / 2, width - 6 - rim, height - 7 - rim, r, rim), puff=.9, line=.6, spread=3, shade=.9)


def panel(look, width, height, colour=None):
    """A window for rules and results: a whole frame with a ground. Width and height are those of the picture."""
    colour = shades(colour or look.deep)[1]
    ground = Picture(width, height, 1.5, 1).flat(filled(rect(MARGIN - 6, MARGIN - 6, width - 2 * MARGIN + 12, height - 2 * MARGIN + 12), lighter(colour, .12), (.6, colour), darker(colour, .4), radial=(.5, .35, .8)))
    return stack(ground, frame(look, width - 2 * MARGIN, height - 2 * MARGIN))


def button(look, width, height, colour="green", words=None, r=None):
    """Lacquer in a rim of the look's metal; round where it is as wide as high."""
    light, middle, dark = shades(colour)
    r = r or min(width - 6, height - 9) / 2
    p = Picture(width, height)
    look.trim(p, rect(3, 3, width - 6, height - 9, r), bevel=4.5, soft=.4)
    inside = rect(8.5, 8.5, width - 17, height - 20, r - 5.5)
    p.form(filled(inside, light, (.5, middle), dark), "gloss", bevel=min(11, r * .6), soft=1.2, shade=.8, spread=2)
    p.flat(clipped(filled(rect(12, 11, width - 24, (height - 20) * .40, min(r, height * .2)), (0, "#ffffff", .55), (1, "#ffffff", .05)), inside))
    if words:
        lettering(p, words, width / 2, height / 2 - 2, min(height * .42, 34), rim=darker(dark, .5), room=width - 32)
    return p


def ribbon(look, p, words, x, y, width, colour=None, height=36):
    """Draws a curved ribbon with plain words into a picture."""
    light, middle, dark = shades(colour or look.strong)
    a, b, h = x - width / 2, x + width / 2, height
    p.form(filled(mirrored(path(f"M{a + 10} {y - 4}L{a - 9} {y - 2}L{a - 2} {y + h * .35}L{a - 9} {y + h * .72}L{a + 14} {y + h * .66}Z"), x), middle, dark), "soft", puff=.2, line=.7)
    band = lambda i: path(f"M{a + i} {y - h * .42 + i * .7}Q{x} {y - h * .66 + i} {b - i} {y - h * .42 + i * .7}V{y + h * .54 - i}Q{x} {y + h * .36 - i} {a + i} {y + h * .54 - i}Z")
    look.trim(p, band(0), bevel=3, line=.7, spread=4, shade=.8)
    p.form(filled(band(3.4), light, (.4, middle), dark), "soft", bevel=3, soft=1, lift=.5)
    return lettering(p, words, x, y - h * .04, h * .84, rim=darker(dark, .5), room=width - 16) if words else p


def heading(look, words, width, height=64, colour=None):
    """A ribbon as a picture of its own; without words, for a Label."""
    return ribbon(look, Picture(width, height), words, width / 2, height * .42, width - 26, colour, height * .66)


def pool_board(look, level, width=236, height=54, words=None):
    """A jackpot's name on the left, a dark field for its amount on the right. level: grand, major, minor, mini, or a colour."""
    light, middle, dark = shades(POOLS.get(level, level))
    name, r = width * .37, height / 2 - 7
    p = Picture(width, height)
    look.frame(p, rect(3, 3, width - 6, height - 9, r), bevel=4.5)
    p.form(filled(rect(8, 8, width - 16, height - 19, r - 4), light, (.4, middle), dark), "gloss", bevel=5, soft=.8, lift=.5, line=.6)
    p.form(filled(rect(name, 11, width - name - 11, height - 25, r - 7), "#0e030a", darker(dark, .5)), "matt", lift=0, line=.8)
    return lettering(p, words or level.upper(), name / 2 + 5, height / 2 - 1.5, height * .4, rim=darker(dark, .5), room=name - 18)
