"""Shapes that every screen shares: buttons, plates, icons, bars, coins, digits."""
import math

import numpy as np

import motion
from common import album
from relief import Picture, noise
from svg import *
from words import DIGITS, digit, word

COLOURS = {  # light, middle, dark
    "red": ("#ff6a4d", "#d81f2a", "#7c0618"),
    "green": ("#7be04a", "#1f9d2f", "#065222"),
    "blue": ("#5cc4ff", "#1768d8", "#082a80"),
    "gold": ("#ffe27a", "#f0a013", "#9a4a04"),
    "purple": ("#c98bff", "#7a2bd0", "#38087c"),
}


def button(w, h, r, colour):
    light, middle, dark = COLOURS[colour]
    p = Picture(w, h)
    p.form(rect(3, 3, w - 6, h - 9, r, "#fff"), "gold" if colour != "gold" else "rose", bevel=4.5, soft=.4)
    p.form(filled(rect(8.5, 8.5, w - 17, h - 20, r - 5.5), light, (.5, middle), dark), "gloss", bevel=min(11, r * .6), soft=1.2, shade=.8, spread=2)
    p.flat(filled(rect(13, 11, w - 26, (h - 20) * .40, min(r - 9, (h - 20) * .2)), (0, "#ffffff", .62), (1, "#ffffff", .05)))
    p.flat(filled(rect(15, h - 19, w - 30, 4, 2), (0, "#ffffff", 0), (.5, "#ffffff", .35), (1, "#ffffff", 0), angle=0))
    return p


for name in COLOURS:
    album.add(f"button_round_{name}", button, 84, 88, 39, name)
    album.add(f"button_wide_{name}", button, 150, 72, 31, name, border=(38, 36, 38, 34))


def frame(p, w, h, r, width, material="gold", inset=3):
    """A raised rim: a ring with round edges."""
    outer = f"M{inset + r} {inset}H{w - inset - r}A{r} {r} 0 0 1 {w - inset} {inset + r}V{h - inset - r}A{r} {r} 0 0 1 {w - inset - r} {h - inset}H{inset + r}A{r} {r} 0 0 1 {inset} {h - inset - r}V{inset + r}A{r} {r} 0 0 1 {inset + r} {inset}Z"
    i, q = inset + width, max(1, r - width * .8)
    inner = f"M{i + q} {i}A{q} {q} 0 0 0 {i} {i + q}V{h - i - q}A{q} {q} 0 0 0 {i + q} {h - i}H{w - i - q}A{q} {q} 0 0 0 {w - i} {h - i - q}V{i + q}A{q} {q} 0 0 0 {w - i - q} {i}Z"
    return p.form(path(outer + inner, "#fff", fill_rule="evenodd"), material, puff=.9, soft=.3, shade=.9, spread=4)


def panel(w, h, r, fills, rim=7, material="gold", corners=True):
    p = Picture(w, h)
    p.form(filled(rect(5, 5, w - 10, h - 10, r), *fills), "matt", bevel=3)
    frame(p, w, h, r, rim, material)
    if corners:
        for x in (r * .62, w - r * .62):
            for y in (r * .62, h - r * .62):
                p.form(circle(x, y, rim * .95, "#fff"), "gold", puff=.7, spread=2)
                p.form(circle(x, y, rim * .48, "#d3122b"), "gem", puff=.9, spread=1)
    return p


album.add("panel", panel, 200, 200, 26, ("#8a1230", "#4a0820"), border=(50, 50, 50, 50))
album.add("panel_blue", panel, 200, 200, 26, ("#243a9a", "#0c1450"), border=(50, 50, 50, 50))
album.add("plate", panel, 100, 64, 18, ("#3a0a1c", "#1c040e"), 4, "gold", False, border=(28, 26, 28, 26))


def simple(w, h, r, fills, rim="#ffffff", strength=.25, bevel=0):
    """A quiet plate for rows and fields: no metal, a light upper edge."""
    p = Picture(w, h)
    p.flat(filled(rect(2, 2, w - 4, h - 4, r), *fills))
    p.flat(filled(rect(2.75, 2.75, w - 5.5, h - 5.5, r - .75, "none", stroke="{fill}", stroke_width=1.5), (0, rim, strength), (.5, rim, strength * .15), (1, rim, strength * .5)))
    return p


album.add("plate_dark", simple, 64, 64, 16, ((0, "#100308", .72), (1, "#1c060e", .72)), border=(22, 22, 22, 22))
album.add("plate_light", simple, 64, 64, 16, ("#fff6de", "#f0d8a8"), "#ffffff", .9, border=(22, 22, 22, 22))
album.add("plate_row", simple, 64, 64, 10, ((0, "#ffffff", .12), (1, "#ffffff", .05)), border=(16, 16, 16, 16))


def field():
    """Sunk into the panel: dark above, light at the lower edge."""
    p = Picture(64, 56)
    p.flat(filled(rect(2, 2, 60, 52, 14), "#12030a", "#2c0a18"))
    p.flat(blurred(line("M14 5H50Q59 5 59 14V24M14 5Q5 5 5 14V24", 4, "#000000"), 1.6))
    p.flat(filled(rect(3, 3, 58, 50, 13, "none", stroke="{fill}", stroke_width=2), (0, "#6a2a10"), (1, "#f2b84a")))
    return p


album.add("field", field, border=(20, 20, 20, 20))


def ribbon(colour="red"):
    light, middle, dark = COLOURS[colour]
    w, h = 320, 84
    p = Picture(w, h)
    tails = "M44 26H6L20 49L6 74H62V40Z"
    p.form(filled(mirrored(path(tails), w / 2), middle, dark), "soft", bevel=3)
    p.form(mirrored(path("M44 66L62 74V58H44Z", dark), w / 2), "soft", bevel=1)
    band = "M36 8H284Q288 8 288 12V62Q288 66 284 66H36Q32 66 32 62V12Q32 8 36 8Z"
    p.form(path(band, "#fff"), "gold", bevel=4, spread=4)
    p.form(filled(rect(37, 14, 246, 46, 4), light, (.45, middle), dark), "soft", bevel=6, soft=1)
    p.flat(filled(rect(40, 16, 240, 18, 5), (0, "#ffffff", .45), (1, "#ffffff", .04)))
    return p


album.add("ribbon", ribbon, border=(76, 30, 76, 30))
album.add("ribbon_purple", ribbon, "purple", border=(76, 30, 76, 30))
album.add("ribbon_blue", ribbon, "blue", border=(76, 30, 76, 30))


def close():
    p = button(60, 62, 28, "red")
    return p.form(line("M21 20L39 38M39 20L21 38", 7.5, "#fff4dc"), "gloss", puff=.6, spread=1.5, line=.8)


album.add("close", close)

# Icons: one cream body with soft relief on a transparent ground, 56 units wide, readable at 28.
CREAM = ("#fffdf2", "#ffe9b8")


def icon(shape, material="soft", fills=CREAM, puff=.55, **how):
    p = Picture(56, 56)
    p.form(filled(shape, *fills), material, puff=puff, **how)
    return p


def gear():
    teeth = around(28, 28, 8, rect(-5, -23, 10, 12, 2.5))
    return teeth + '<path fill-rule="evenodd" fill="{fill}" d="M28 11A17 17 0 1 0 28 45A17 17 0 1 0 28 11ZM28 21A7 7 0 1 1 28 35A7 7 0 1 1 28 21Z"/>'


HOUSE_SHAPE = path("M28 7L51 27Q53 29 50 30H46V46Q46 49 43 49H33V36Q33 34 31 34H25Q23 34 23 36V49H13Q10 49 10 46V30H6Q3 29 5 27Z")
SPEAKER = path("M7 21H16L28 10Q31 8 31 12V44Q31 48 28 46L16 35H7Q5 35 5 33V23Q5 21 7 21Z")
WAVES = line("M37 20Q42 28 37 36M43 13Q52 28 43 43", 5, "{fill}")
BOLT = path("M32 4L10 31H25L20 52L46 22H30L36 4Z")
ARROW = path("M10 22H27V11Q27 7 30 9L50 26Q52 28 50 30L30 47Q27 49 27 45V34H10Q7 34 7 31V25Q7 22 10 22Z")


def spin_arrows(r=17, width=8, size=11):
    """Two arrows that chase each other."""
    half = (f"M{28 - r * math.cos(.28):.1f} {28 - r * math.sin(.28):.1f}A{r} {r} 0 0 1 {28 + r * math.cos(.75):.1f} {28 - r * math.sin(.75):.1f}")
    tip = math.radians(-22)
    x, y = 28 + r * math.cos(tip), 28 + r * math.sin(tip)
    head = path(f"M{x - size:.1f} {y - size * .35:.1f}L{x + size:.1f} {y - size * .75:.1f}L{x + size * .2:.1f} {y + size * .95:.1f}Z")
    one = line(half, width, "{fill}") + head
    return one + f'<g transform="rotate(180 28 28)">{one}</g>'


album.add("icon_home", icon, HOUSE_SHAPE)
album.add("icon_settings", icon, gear())
album.add("icon_info", icon, circle(28, 12, 6.5) + path("M19 23H31Q34 23 34 26V42H38Q40 42 40 44V47Q40 49 38 49H18Q16 49 16 47V44Q16 42 18 42H22V30H19Q17 30 17 28V25Q17 23 19 23Z"))
album.add("icon_speaker_on", icon, SPEAKER + WAVES)
album.add("icon_speaker_off", icon, SPEAKER + line("M38 21L51 35M51 21L38 35", 5.5, "{fill}"))
album.add("icon_plus", icon, rect(22.5, 5, 11, 46, 5) + rect(5, 22.5, 46, 11, 5))
album.add("icon_minus", icon, rect(5, 22.5, 46, 11, 5))
album.add("icon_arrow", icon, ARROW)
album.add("icon_spin", icon, spin_arrows())
album.add("icon_auto", icon, spin_arrows(19, 6, 9) + path("M24 19L37 28L24 37Z"))
album.add("icon_turbo", icon, BOLT, "gloss", ("#fff3a0", "#ffb51e"))


def mail():
    p = Picture(56, 56)
    p.form(filled(rect(5, 12, 46, 33, 4), *CREAM), "soft", bevel=3)
    p.form(filled(path("M7 13H49L30 31Q28 33 26 31Z"), "#fffdf2", "#ffd890"), "soft", bevel=2, line=.8)
    return p.form(circle(28, 32, 6, "#d81f2a"), "gem", puff=.8, line=.6)


album.add("icon_mail", mail)


def gift():
    p = Picture(56, 56)
    p.form(filled(rect(8, 24, 40, 27, 3), "#ff5a55", "#a80d24"), "gloss", bevel=4)
    p.form(filled(rect(5, 16, 46, 11, 3), "#ff7a6a", "#c81a2c"), "gloss", bevel=3, line=.6)
    p.form(rect(23, 16, 10, 35, 1, "#fff"), "gold", bevel=2)
    return p.form(path("M28 16Q14 16 13 9Q13 3 19 4Q26 6 28 16Q30 6 37 4Q43 3 43 9Q42 16 28 16Z", "#fff"), "gold", puff=.8, line=.6)


def crown():
    p = Picture(56, 56)
    p.form(path("M8 42L4 17Q4 14 7 16L18 26L26 8Q28 5 30 8L38 26L49 16Q52 14 52 17L48 42Z", "#fff"), "gold", bevel=5)
    p.form(rect(7, 40, 42, 9, 3, "#fff"), "gold", bevel=3, line=.6)
    for x, y, r, c in ((28, 31, 4.6, "#e0142c"), (16, 33, 3.2, "#1f8bff"), (40, 33, 3.2, "#1f8bff"), (28, 8, 3.6, "#fff"), (5, 16, 3, "#fff"), (51, 16, 3, "#fff")):
        p.form(circle(x, y, r, c), "gem" if c != "#fff" else "gold", puff=.9, spread=1)
    return p


def gem():
    p = Picture(56, 56)
    p.form(filled(path("M15 9H41L52 23L28 50L4 23Z"), "#8ff2ff", "#1b7be0", "#0a3fae"), "gem", chisel=9, soft=.3)
    p.flat(path("M15 9H41L36 22H20Z", "#ffffff", opacity=.45) + path("M20 22H36L28 44Z", "#bff6ff", opacity=.30) + path("M4 23L15 9L20 22Z", "#ffffff", opacity=.22) + star(39, 15, 8, 1.6, 4, fill="#ffffff"))
    return p


def lock():
    p = Picture(56, 56)
    p.form(line("M17 27V18Q17 8 28 8Q39 8 39 18V27", 6.5, "#fff"), "silver", puff=.9)
    p.form(rect(9, 24, 38, 27, 6, "#fff"), "gold", bevel=5, line=.6)
    return p.form(circle(28, 35, 4.5, "#4a1804") + path("M26 36H30L32 45H24Z", "#4a1804"), "matt", lift=0)


def hand():
    """It presses something: the tip of its finger is where it points."""
    p = Picture(56, 56)
    p.form(filled(path("M21 33V8.500Q21 4 25 4Q29 4 29 8.500V24Q33 22 35.500 25.500Q40 23.500 42 27.500Q47 26.500 47.500 32V40Q47 52 36 52.500H30Q23.500 52.500 20 47.500L9.500 35Q7 31 10.500 29Q14 27.500 17 30.500Z"), *CREAM), "soft", puff=.5)
    return p.carve(line("M29 25V33M35.500 27V34M42 29V35", 1.6, "#000000"), .7)


album.add("icon_hand", hand)
album.add("icon_gift", gift)
album.add("icon_crown", crown)
album.add("icon_gem", gem)
album.add("icon_lock", lock)
album.add("icon_star", lambda: Picture(56, 56).form(star(28, 30, 25, 12.5, fill="#fff", stroke="#fff", stroke_width=3, stroke_linejoin="round"), "gold", puff=.75))
album.add("icon_star_off", lambda: Picture(56, 56).form(star(28, 30, 25, 12.5, fill="#6b5a66", stroke="#6b5a66", stroke_width=3, stroke_linejoin="round"), "soft", puff=.5))
album.add("icon_download", icon, rect(23, 4, 10, 26, 4) + path("M13 25H43Q46 25 44 28L30 41Q28 43 26 41L12 28Q10 25 13 25Z") + rect(8, 45, 40, 7, 3.5))
album.add("icon_history", icon, path("M28 6A22 22 0 1 1 7 34L14 32A14.5 14.5 0 1 0 17 19L22 24H5V7L11.5 13A22 22 0 0 1 28 6Z") + path("M25 17H31V27L39 32L36 37L25 31Z"))
album.add("icon_user", icon, circle(28, 18, 11) + path("M7 49Q7 32 28 32Q49 32 49 49Q49 51 47 51H9Q7 51 7 49Z"))
album.add("icon_chat", icon, path("M12 8H44Q50 8 50 14V33Q50 39 44 39H28L15 50V39H12Q6 39 6 33V14Q6 8 12 8Z"))
album.add("icon_bell", icon, path("M28 4Q32 4 32 9Q44 12 44 27Q44 37 50 41Q51 44 47 44H9Q5 44 6 41Q12 37 12 27Q12 12 24 9Q24 4 28 4Z") + path("M21 46H35Q34 53 28 53Q22 53 21 46Z"))
album.add("icon_search", icon, '<path fill-rule="evenodd" fill="{fill}" d="M23 5A18 18 0 1 0 23 41A18 18 0 1 0 23 5ZM23 13A10 10 0 1 1 23 33A10 10 0 1 1 23 13Z"/>' + line("M36 36L49 49", 9, "{fill}"))
eye = '<path fill-rule="evenodd" fill="{fill}" d="M3 28Q14 10 28 10Q42 10 53 28Q42 46 28 46Q14 46 3 28ZM28 17A11 11 0 1 0 28 39A11 11 0 1 0 28 17Z"/>' + circle(28, 28, 6)
album.add("icon_eye", icon, eye)
album.add("icon_eye_off", icon, eye + line("M9 49L47 7", 6, "{fill}"))
album.add("icon_check", icon, line("M10 30L23 43L47 14", 10, "{fill}"), "gloss", ("#b6ff7a", "#2bb52f"))
album.add("icon_menu", icon, "".join(rect(6, y, 44, 9, 4.5) for y in (9, 24, 39)))
album.add("icon_cross", icon, line("M12 12L44 44M44 12L12 44", 10, "{fill}"))
album.add("icon_exit", icon, path("M26 6H12Q6 6 6 12V44Q6 50 12 50H26V42H14V14H26Z") + path("M21 24H34V16Q34 13 37 15L50 26Q52 28 50 30L37 41Q34 43 34 40V32H21Z"))


def bar_frame(w, h):
    p = Picture(w, h)
    p.form(filled(rect(4, 4, w - 8, h - 8, (h - 8) / 2), "#16040c", "#3a1020"), "matt", lift=0)
    return frame(p, w, h, (h - 6) / 2, 4)


def bar_fill(h, light, middle, dark):
    p = Picture(60, h)
    p.form(filled(rect(0, 0, 60, h, h / 2), light, middle, dark), "gloss", bevel=h * .45, soft=.6)
    p.flat(filled(rect(6, 2, 48, h * .34, h * .17), (0, "#ffffff", .7), (1, "#ffffff", .1)))
    return p.render(outline=0, shadow=0)


album.add("progress_frame", bar_frame, 90, 34, border=(24, 16, 24, 16))
album.add("progress_fill", bar_fill, 22, "#fff08a", "#ffae1a", "#d2550a", border=(14, 10, 14, 10))
album.add("slider_track", bar_frame, 70, 24, border=(16, 11, 16, 11))
album.add("slider_fill", bar_fill, 14, "#b8ff6a", "#3fbf2a", "#0f7a26", border=(8, 6, 8, 6))


def knob(size=46):
    c = size / 2
    p = Picture(size, size)
    p.form(circle(c, c, c - 4, "#fff"), "gold", bevel=5)
    return p.form(filled(circle(c, c, c - 11), "#fff6da", "#e8b870"), "gloss", puff=.35)


album.add("knob", knob)
album.add("red_dot", lambda: Picture(28, 28).form(circle(14, 14, 11.5, "#fff"), "gold", bevel=3).form(circle(14, 14, 8.5, "#f0142c"), "gloss", puff=.8, line=.6))


def toggle(on):
    p = Picture(96, 48)
    fills = ("#2a9a2a", "#7be04a") if on else ("#35202a", "#6a4a58")
    p.form(filled(rect(5, 5, 86, 38, 19), *fills), "matt", lift=0)
    frame(p, 96, 48, 21, 4.5)
    x = 70 if on else 26
    p.form(circle(x, 24, 16.5, "#fff"), "gold" if on else "silver", bevel=5, spread=3)
    return p.form(filled(circle(x, 24, 9), "#fff8e0", "#e8c080"), "gloss", puff=.4, lift=0)


album.add("toggle_on", toggle, True)
album.add("toggle_off", toggle, False)


# Light. White, so that a widget's colour tints it.
def light(w, h, f):
    """Pixels of white light: f(x, y) from -1 to 1 gives its strength."""
    W, H = round(w * 1.5), round(h * 1.5)
    y, x = np.mgrid[0:H, 0:W].astype(np.float32)
    a = np.clip(f((x + .5) / W * 2 - 1, (y + .5) / H * 2 - 1), 0, 1)
    return np.concatenate([np.ones((H, W, 3), np.float32), a[..., None]], -1)


def spark(x, y):
    r = np.hypot(x, y)
    return np.clip(1 - r, 0, 1) * (.035 / (np.abs(x * y) * 6 + .03) * np.clip(1 - r * 1.02, 0, 1) + np.exp(-r * r * 60) + .35 * np.exp(-r * r * 14))


def rays(count, seed=3):
    g = np.random.default_rng(seed)
    wide = g.uniform(.5, 1.2, count)
    far = g.uniform(.7, 1, count)

    def f(x, y):
        r, t = np.hypot(x, y), (np.arctan2(y, x) / (2 * math.pi) + .5) * count
        i = np.floor(t).astype(int) % count
        beam = np.clip(1 - np.abs(t % 1 - .5) * 2 / wide[i] * 1.25, 0, 1) ** .8
        return beam * np.clip(1 - r / far[i], 0, 1) ** 1.1 * .9 + np.exp(-r * r * 18) * .7
    return f


album.add("glow", light, 128, 128, lambda x, y: np.clip(1 - np.hypot(x, y), 0, 1) ** 2.1)
album.add("spark", light, 64, 64, spark)
album.add("ray", light, 48, 240, lambda x, y: np.clip(1 - np.abs(x) / (.25 + .7 * (1 - y) / 2 + 1e-3), 0, 1) ** 1.5 * np.clip((1 - y) / 2, 0, 1) ** .3 * np.clip((1 + y) / 2, 0, 1) ** 1.2, pivot=(.5, 0))
album.add("rays", light, 420, 420, rays(26))
album.add("shine", light, 60, 160, lambda x, y: np.exp(-((x * 1.0 + y * .25) * 3.0) ** 2) * .9 * np.clip(1.2 - np.abs(y), 0, 1) ** .4)
album.add("ring", light, 160, 160, lambda x, y: np.exp(-((np.hypot(x, y) - .8) * 14) ** 2) + .4 * np.exp(-((np.hypot(x, y) - .76) * 5) ** 2))
album.add("disc", light, 96, 96, lambda x, y: np.clip((.97 - np.hypot(x, y)) * 60, 0, 1))
album.add("hoop", light, 96, 96, lambda x, y: np.clip((.07 - np.abs(np.hypot(x, y) - .9)) * 60, 0, 1))
album.add("band", light, 240, 24, lambda x, y: np.clip((1 - np.abs(x)) * 2.6, 0, 1) + 0 * y)
album.add("cell_frame", lambda: Picture(96, 96).flat(blurred(edge(15, 15, 66, 66, 12, 13, "#fff", opacity=.8), 4.5)).flat(edge(15, 15, 66, 66, 12, 8, "#606060"))
          .flat(edge(15, 15, 66, 66, 12, 5.5, "#fff")).render(outline=0, shadow=0), border=(34, 34, 34, 34))
album.add("pay_line", lambda: Picture(36, 11).flat(rect(.5, .5, 35, 10, 5, "#303030") + rect(2, 2, 32, 7, 3.5, "#fff")).render(outline=0, shadow=0), border=(7, 0, 7, 0))
album.add("pay_lamp", lambda: Picture(34, 28).form(rect(2, 2, 30, 23, 10, "#fff"), "gloss", puff=.6).render(outline=1.4, shadow=.3))
album.add("shadow", lambda: np.dstack([np.zeros((48, 48, 3), np.float32), np.clip(1.15 - np.hypot(*np.meshgrid(np.linspace(-1, 1, 48), np.linspace(-1, 1, 48))) * 1.15, 0, 1) ** 1.3 * .75]), border=(15, 15, 15, 15))


album.add("petal", lambda: Picture(28, 28).flat(filled(moved(leaf(24, 20), 14, 26), "#ffffff", "#c8c8c8")))
album.add("confetti", lambda: Picture(20, 20).flat(filled(rect(2, 6, 16, 8, 1), "#ffffff", "#c8c8c8", angle=0)))
album.add("bubble", light, 40, 40, lambda x, y: np.exp(-((np.hypot(x, y) - .84) * 11) ** 2) * .7 + np.exp(-((x + .35) ** 2 + (y + .4) ** 2) * 30) + (np.hypot(x, y) < .84) * .1)


# Coins
def coin(turn, size=64, mark="$"):
    """A gold coin turned round its upright axis; turn 0 to 1 is half a round."""
    c, r = size / 2, size / 2 - 5
    a = turn * math.pi
    k = abs(math.cos(a))
    wide = max(k, .05)
    thick = 6.5 * math.sin(a)
    p = Picture(size, size)
    side = math.copysign(1, math.cos(a))
    face = c + thick / 2 * side * -1
    back = c + thick / 2 * side
    edge = f'<g fill="#fff">{ellipse(back, c, r * wide, r, "#fff")}{ellipse(face, c, r * wide, r, "#fff")}{rect(min(face, back), c - r, abs(face - back), 2 * r, 0, "#fff")}</g>'
    p.form(edge, "bronze", bevel=3, soft=.4)
    if k > .12:
        put = lambda s: f'<g transform="translate({face} {c}) scale({wide} 1)">{s}</g>'
        p.form(put(circle(0, 0, r, "#fff")), "gold", bevel=4.5 * wide + .5, lift=0, soft=.35)
        p.form(put(circle(0, 0, r - 6, "#f0b040")), "gold", lift=0)
        p.carve(put(f'<circle r="{r - 6.5}" fill="none" stroke="#000" stroke-width="1.6"/>'), .9)
        p.form(put(star(0, .5, r * .62, r * .32, fill="#fff", stroke="#fff", stroke_width=2, stroke_linejoin="round")), "gold", puff=.7 * wide + .2, spread=1.2, shade=.7)
    return p.render(outline=1.3, shadow=0)


album.add("icon_coin", coin, 0, 56)
for i in range(12):
    album.add(f"coin_{i:02d}", coin, i / 12, 64)


# Gold digits, one picture for each letter, cut to its width: see gold_digits.font
for name, letter in DIGITS.items():
    album.add(f"gold_{name}", digit, letter, 62, "block", None, "gold", "#290b08", 3.5, density=3.5)


# Bars of a slot: polished dark wood, velvet and a gold edge. They stretch sideways only.
def bar(h, below):
    """The gold edge faces the reels: at the lower side of the top bar, at the upper side of the slot bar."""
    w = 400
    p = Picture(w, h)
    body = (0, h - 10) if not below else (10, h - 10)
    p.form(filled(rect(-20, body[0] - (0 if below else 20), w + 40, body[1] + (20 if not below else 20)), "#5e1a12", "#3a0c0a", "#1c0406"), "soft", bevel=5)
    edge = h - 13 if not below else 3
    p.form(rect(-20, edge, w + 40, 9, 0, "#fff"), "gold", puff=.9, spread=4, shade=.8)
    p.form(rect(-20, edge + (-9 if not below else 14), w + 40, 3.4, 0, "#fff"), "gold", puff=.9, spread=1.5)
    image = p.render(outline=0, shadow=0)
    H, W = image.shape[:2]
    g = (noise(H, W, .8, 60) * .16 + noise(H, W, 5, 200, 2) * .2)[..., None]
    wood = (image[..., 0] < .62)[..., None]
    image[..., :3] = np.where(wood, np.clip(image[..., :3] * (1 + .28 * g) + .012, 0, 1), image[..., :3])
    y = np.linspace(0, 1, H)[:, None, None]
    sheen = np.exp(-((y - (.22 if not below else .3)) * 7) ** 2) * .10
    image[..., :3] = np.where(wood, image[..., :3] + sheen * np.array([1, .7, .5]), image[..., :3])
    return image


album.add("top_bar", bar, 64, False, border=(20, 0, 20, 0))
album.add("slot_bar", bar, 104, True, border=(20, 0, 20, 0))


# Sparks that fly apart, for every hit, prize and opened chest
for i in range(12):
    album.add(f"burst_{i:02d}", motion.burst, (i + .5) / 12, 240, 240, 2)

# Cheers for a good spin: eight for a win below five times the bet, which may be less than the bet, and eight with a
# ground for more
CHEERS = ["Good start!", "Keep going!", "Not bad!", "Here we go!", "On we go!", "Good luck!", "Go on!", "More to come!", "Great!", "Super!", "Wow!", "Perfect!", "Amazing!", "Fantastic!", "Awesome!", "Excellent!"]
BACKS = [COLOURS[c] for c in ("red", "blue", "purple", "green")]
for i, t in enumerate(CHEERS):
    album.add(f"cheer_{i:02d}", word, t, 50 if i < 8 else 74, BACKS[i % 4], arch=10)


def cheer_back():
    """Rays and stars behind the larger cheers."""
    p = Picture(560, 220, 1.5, 1)
    p.under(filled(ellipse(280, 110, 280, 108), (0, "#fff2a0", .95), (.45, "#ff9a20", .6), (1, "#ff5a00", 0), radial=(.5, .5, .5)))
    for x, y, r, t in ((70, 120, 20, -20), (110, 56, 15, 10), (490, 120, 20, 20), (450, 56, 15, -10), (96, 172, 13, 0), (464, 172, 13, 0)):
        p.form(moved(star(0, 0, r, r * .5, fill="#fff", stroke="#fff", stroke_width=3, stroke_linejoin="round"), x, y, 1, t), "gold", puff=.8)
    return p


album.add("cheer_back", cheer_back)


# The large buttons of a slot, each with its look while it is locked: the same without colour and light
def big(colour, icon_=None):
    light, middle, dark = COLOURS[colour]
    p = Picture(124, 128, 2)
    p.form(circle(62, 62, 57, "#fff"), "gold", bevel=7)
    p.form(circle(62, 62, 47, "#5a2004"), "matt", lift=0)
    p.form(filled(circle(62, 62, 45.5), light, (.5, middle), dark), "gloss", bevel=17, soft=1.2, spread=2)
    p.flat(filled(ellipse(62, 38, 33, 17), (0, "#ffffff", .6), (1, "#ffffff", .03)))
    if icon_:
        p.form(filled(moved(icon_, 62 - 28 * 1.45, 62 - 28 * 1.45, 1.45), *CREAM), "soft", puff=.55, line=1, spread=3)
    return p


def bet_button(colour, shape):
    return button(84, 88, 39, colour).form(filled(moved(shape, 42 - 28 * .8, 41 - 28 * .8, .8), *CREAM), "soft", puff=.55, line=.9, spread=2)


def locked(draw, *args):
    return motion.greyed(draw(*args))


for name, *how in (("spin", "green", spin_arrows(19, 7.5, 11)), ("stop", "red", rect(14, 14, 28, 28, 5)), *((colour, colour) for colour in ("gold", "blue", "green", "purple"))):
    album.add(f"slot_{name}", big, *how, density=2)
    album.add(f"slot_{name}_off", locked, big, *how, density=2)
for name, colour, shape in (("minus", "red", rect(9, 23, 38, 10, 4.5)), ("plus", "green", rect(9, 23, 38, 10, 4.5) + rect(23, 9, 10, 38, 4.5))):
    album.add(f"bet_{name}", bet_button, colour, shape)
    album.add(f"bet_{name}_off", locked, bet_button, colour, shape)

USES = [
    ("button_round_*", "round buttons: an icon stands in the middle, 2 units above it"), ("button_wide_*", "wide buttons for words"), ("panel", "window of a dialog"), ("panel_blue", "the same, quieter"), ("plate", "small plate with a gold edge"),
    ("plate_dark", "dark ground of rows and hints"), ("plate_light", "light ground for dark words"), ("plate_row", "every second row of a list"), ("field", "sunken field for amounts and typing"), ("ribbon", "heading of a dialog; stretches sideways"), ("ribbon_*", "the same in other colours"), ("close", "closes a dialog"),
    ("icon_*", "icons"), ("progress_frame", "bar of progress"), ("progress_fill", "its filling, 6 units inside"), ("slider_track", "track of a slider"), ("slider_fill", "its filling"), ("knob", "handle of a slider"), ("red_dot", "something new waits there"), ("toggle_on", "switch"), ("toggle_off", "switch"),
    ("cell_frame", "round a cell or a reel, 22 larger; white, colour it"), ("pay_line", "a piece of a pay line; white"), ("pay_lamp", "a pay line's number stands on it; white"),
    ("glow", "round light; white, colour it"), ("spark", "twinkle; for particles"), ("petal", "petal or leaf for particles; white, colour it"), ("confetti", "the same"), ("bubble", "the same"), ("ray", "one beam, rising from its pivot"), ("rays", "many beams; turn it slowly"), ("shine", "band of light that crosses something"), ("ring", "ring of light"), ("disc", "white; colour it"), ("hoop", "white; colour it"), ("band", "ground of words across a table; white"), ("shadow", "soft shadow"),
    ("coin_*", "a coin turns; 15 a second"), ("gold_*", "letters of `gold_digits`"), ("top_bar", "top of every game; stretches sideways"), ("slot_bar", "bottom of every slot; stretches sideways"), ("burst_*", "sparks fly apart; 20 a second"),
    ("cheer_0[0-7]", "cheers for a win below five times the bet"), ("cheer_[01][0-9]", "cheers for a larger one"), ("cheer_back", "ground behind those"), ("slot_free", "counts free games in the place of the spin button"), ("slot_*", "large buttons of the bars, those of a colour for a word; `_off`: while they are locked"), ("bet_*", "the slot bar's buttons beside the bet"),
]
