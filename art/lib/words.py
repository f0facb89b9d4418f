"""Large words in relief: titles, cheers, digits. Below 30 units they turn to mud: take a Label, or `lettering`."""
import functools
from xml.sax.saxutils import escape

from PIL import ImageFont

from colours import darker, shades
from motion import trimmed
from relief import Picture
from svg import *

FACES = {  # family, weight, file, and how much the strokes are thickened
    "block": ("League Spartan", 900, "LeagueSpartan-Black.otf", 0), "slab": ("Roboto Slab", 700, "RobotoSlab-Bold.otf", .045),
    "serif": ("Noto Serif", 700, "NotoSerif-Bold.ttf", .04), "round": ("Cherry Bomb", 400, "CherryBomb-Regular.otf", .01),
    "script": ("Leckerli One", 400, "LeckerliOne-Regular.ttf", .025), "carved": ("Reggae One", 400, "ReggaeOne-Regular.ttf", .03),
    "brush": ("Kaushan Script", 400, "KaushanScript-Regular.otf", .05), "han": ("Noto Serif CJK TC", 700, "NotoSerifCJK-Bold.ttc", .03),
    "thai": ("Noto Sans Thai", 700, "NotoSansThai-Bold.ttf", .03), "khmer": ("Noto Sans Khmer", 700, "NotoSansKhmer-Bold.ttf", .03),
    "burmese": ("Noto Sans Myanmar", 700, "NotoSansMyanmar-Bold.ttf", .03),
}
JOINED = "thai", "khmer", "burmese"  # letters stand above, below and around each other: their words stay whole
POLISH = {"gold": ((.24, "#ffffff"), (.42, "#fff2a0"), (.52, "#ffd23a"), (.56, "#ffb414"), (.78, "#ffe070")),  # the faces of letters, from the top down
          "silver": ((.24, "#ffffff"), (.5, "#eef4ff"), (.56, "#bccdec"), (.78, "#f4f8ff"))}
CAPITAL = .66  # the height of capitals, as a share of a word's size, in every face


@functools.cache
def metrics(face):
    """The face at size 100, and the size that gives its capitals the common height."""
    font = ImageFont.truetype(FACES[face][2], 100)
    return font, CAPITAL * 100 / -font.getbbox("H", anchor="ls")[1]


def width(t, size, face="block"):
    font, k = metrics(face)
    return font.getlength(t) * size * k / 100 + len(t) * size * FACES[face][3]


def letters(t, x, y, size, face="block", swell=0, fill="{fill}"):
    """The shape of words with their capitals centred on x, y; swell widens it all round."""
    family, weight, _, bold = FACES[face]
    return text(escape(t), x, y + size * CAPITAL / 2, size * metrics(face)[1], fill, f'font-family="{family}" font-weight="{weight}"',
                stroke=fill, stroke_width=size * bold + 2 * swell, stroke_linejoin="round", letter_spacing=0 if face in JOINED else size * bold)


def lettering(picture, t, x, y, size, colour="#fffbe8", rim="#290b08", face="block", room=None):
    """Plain, crisp type with a rim on top of a picture, made smaller if it is wider than `room`."""
    size *= min(1, (room or 1e9) / width(t, size, face))
    return picture.flat((letters(t, x, y + size * .04, size, face, size * .085, rim) if rim else "") + letters(t, x, y, size, face, 0, colour))


def word(t, size, back="red", metal="gold", fills=None, arch=0, face="block"):
    """Thick letters on a body of lacquer. arch: how far the middle letters rise; fills: enamel instead of metal."""
    pad, gap = size * .5, size * (.06 if face == "block" else .02)
    w, h = width(t, size, face) + gap * len(t) + 2 * pad, size + 2 * pad + abs(arch)
    p = Picture(round(w), round(h), 1.5, 2)
    places, x = [], pad
    for c in [t] if face in JOINED else t:
        k = width(c, size, face) + gap
        m = (x + k / 2 - w / 2) / (w / 2)
        places.append((c, x + k / 2, pad + size * .45 + arch * m * m, m * arch * .32))
        x += k
    put = lambda swell, fill: "".join(moved(letters(c, 0, 0, size, face, size * swell, fill), x, y, 1, turn) for c, x, y, turn in places)
    light, middle, dark = shades(back)
    p.form(filled(put(.15, "{fill}"), light, (.5, middle), dark), "gloss", bevel=size * .10, soft=.8, spread=size * .08)
    p.form(put(.06, darker(dark, .5)), "matt", lift=0)
    p.form(put(.026, "#fff"), metal, bevel=size * .045, soft=.4, lift=0)
    p.form(filled(put(0, "{fill}").replace(' stroke="{fill}"', ' stroke="none"'), *(fills or POLISH[metal])), "light", lift=0)
    return trimmed(p.render())


def title(look, t, size, back=None, arch=0, fills=None):
    """A word in a game's look."""
    return word(t, size, back or look.strong, look.bright, fills, arch, look.letters)


DIGITS = {**{str(i): str(i) for i in range(10)}, "comma": ",", "dot": ".", "plus": "+", "minus": "-", "times": "x", "k": "K", "m": "M"}


def digit(letter, size, face="block", fills=None, metal="gold", rim="#290b08", density=1.5):
    """One letter of a font of pictures; all are equally high."""
    w, h = round(width(letter, size, face) + size * .24), round(size * 1.16)
    p = Picture(w, h, density)
    p.form(letters(letter, w / 2, h * .46, size, face, size * .07, rim), "matt", lift=0)
    p.form(letters(letter, w / 2, h * .46, size, face, size * .018, "#fff"), metal, bevel=size * .04, soft=.3, lift=0)
    p.form(filled(letters(letter, w / 2, h * .46, size, face).replace(' stroke="{fill}"', ' stroke="none"'), *(fills or POLISH[metal])), "light", lift=0)
    return p.render(outline=.6, shadow=.5)
