"""Words in gold: titles and cheers."""
from PIL import ImageFont

import os

from relief import Picture
from svg import *

FACE = os.path.dirname(os.path.dirname(os.path.abspath(__file__))) + "/assets/common/fonts/title.otf"


def width(t, size):
    return ImageFont.truetype(FACE, 100).getlength(t) * size / 100


def word(t, size, back=("#ff5a4a", "#b80a22", "#5a0414"), face="gold", fills=None, arch=0, pad=None, tilt=0):
    """Thick letters on a body of lacquer. arch: how far the middle letters rise; fills: enamel instead of gold."""
    pad = pad or size * .34
    w, h = width(t, size) + size * .06 * len(t) + 2 * pad, size * 1.0 + 2 * pad * .9 + abs(arch)
    p = Picture(round(w), round(h), 1.5, 2)
    letters, x = [], pad
    for c in t:
        k = width(c, size) + size * .06
        m = (x + k / 2 - w / 2) / (w / 2)
        letters.append((c, x + k / 2, pad * .9 + size * .84 + arch * m * m, -0 + m * arch * .32))
        x += k
    put = lambda **a: "".join(f'<g transform="translate({x:.1f} {y:.1f}) rotate({r:.1f})">{text(c, 0, 0, size, **a)}</g>' for c, x, y, r in letters)
    light, middle, dark = back
    p.form(filled(put(fill="{fill}", stroke="{fill}", stroke_width=size * .30, stroke_linejoin="round"), light, (.5, middle), dark), "gloss", bevel=size * .10, soft=.8, spread=size * .08)
    p.form(put(fill="#fff", stroke="#fff", stroke_width=size * .10, stroke_linejoin="round"), "gold", bevel=size * .04, soft=.4, spread=size * .04, shade=.8)
    if fills:
        p.form(filled(put(fill="{fill}"), *fills), "gloss", puff=.6, soft=.8, spread=size * .02)
    else:
        p.form(put(fill="#fff"), face, puff=.85, soft=.6, spread=size * .03, shade=.9)
    return p
