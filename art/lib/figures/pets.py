"""Animal heads, all from one face: ears, mask, muzzle and trimmings differ."""
from functools import partial

from colours import darker, lighter
from pen import FIGURES
from svg import *

KINDS = {  # fur light, fur dark, muzzle, ears, iris, extras
    "cat": ("#ffffff", "#d8c8c0", "#ffffff", "point", "#ffc21a", "whiskers bell"),
    "panda": ("#ffffff", "#d0d0e0", "#ffffff", "round_dark", "#5a2a14", "patches"),
    "pig": ("#ffc0c8", "#e8707a", "#ffd8dc", "flop", "#5a2a14", "snout"),
    "rabbit": ("#f4f0ff", "#b8a8d8", "#ffffff", "long", "#e0305a", "teeth"),
    "fox": ("#ff9a3a", "#d04a0a", "#fff4e4", "point", "#ffd21a", "mask"),
    "bear": ("#b8743a", "#6a3410", "#f0cfa0", "round", "#3a1a0a", ""),
    "frog": ("#8ae04a", "#2a8a1a", "#d8f8a0", "none", "#ffd21a", "frog"),
    "bull": ("#a8482a", "#5a1a0a", "#f0c8a0", "side", "#ff4a1a", "horns ring"),
    "lion": ("#ffc84a", "#d8800a", "#fff0d0", "round", "#8a4a0a", "mane"),
    "wolf": ("#9ab0d0", "#3a4a78", "#f0f4ff", "point", "#5af0ff", "mask fangs"),
    "monkeyling": ("#8a5a3a", "#4a2410", "#ffd8b0", "side_round", "#3a1a0a", "hat"),
    "lamb": ("#fff6e8", "#e0c8a8", "#ffe0c8", "side", "#3a1a0a", "wool"),
}


def pet(b, kind, colour=None):
    light, dark, muzzle, ears, iris, extras = KINDS[kind]
    if colour:
        light, dark = lighter(colour, .25), darker(colour, .3)
    if "mane" in extras:
        for k in (1, 0):
            b.fur(around(0, -2, 18, path(f"M-11 -38Q-12 -58 0 -70Q12 -58 11 -38Z"), k * 10), "#e8703a" if k else "#c8480a", "#8a2404", puff=.6)
    if "wool" in extras:
        b.fur(around(0, -4, 14, circle(0, -44, 15)), "#fffaf0", "#d8c0a0", puff=.6)
    if ears == "point":
        b.fur(mirrored(path("M20 -34Q34 -66 48 -66Q54 -44 46 -16Z"), 0), light, dark, puff=.5)
        b.mark(mirrored(path("M31 -36Q38 -54 45 -56Q48 -42 43 -28Z"), 0), "#ff9aa0" if kind == "cat" else "#3a1a24")
    elif ears.startswith("round"):
        b.fur(mirrored(circle(36, -42, 18), 0), *(("#3a3444", "#140c18") if "dark" in ears else (light, dark)), puff=.6)
        if "dark" not in ears:
            b.mark(mirrored(circle(36, -41, 9), 0), "#e08a70")
    elif ears == "long":
        b.fur(mirrored(blob([(14, -34), (8, -60), (18, -78), (32, -70), (34, -46), (28, -28)]), 0), light, dark, puff=.6)
        b.mark(mirrored(blob([(18, -42), (15, -60), (20, -70), (27, -62), (26, -44)]), 0), "#ff9ab0")
    elif ears == "flop":
        b.fur(mirrored(path("M18 -38Q34 -62 52 -50Q60 -30 46 -20Q32 -26 18 -38Z"), 0), light, dark, puff=.5)
    elif ears == "side":
        b.fur(mirrored(blob([(40, -18), (58, -30), (70, -20), (60, -6), (44, -4)]), 0), light, dark, puff=.6)
    elif ears == "side_round":
        b.fur(mirrored(circle(50, -4, 15), 0), light, dark, puff=.6)
        b.mark(mirrored(circle(51, -4, 8), 0), "#ffc09a")
    elif ears == "none":
        b.fur(mirrored(circle(25, -34, 19), 0), light, dark, puff=.8)
    if "horns" in extras:
        b.real(mirrored(taper([(24, -38), (48, -46), (56, -68)], [17, 12, 1]), 0), "#fff6e0", "#c8a070", puff=.85)
    face = half([(0, -50), (22, -48), (42, -32), (51, -8), (48, 18), (32, 40), (0, 50)], 0)
    b.fur(blob(face), light, dark, puff=.5, line=.9)
    if "patches" in extras:
        b.mark(mirrored(moved(ellipse(0, 0, 12, 16), 20, -7, 1, 24), 0), "#241c2c")
    if "mask" in extras:
        b.tint(mirrored(blob([(4, 6), (26, 2), (47, -2), (46, 20), (30, 38), (2, 46)]), 0), muzzle, 2)
    if "frog" in extras:
        b.eye(25, -35, 12, iris, slit=False)
        b.carve(line("M-36 10Q0 40 36 10", 3), 1.3)
        b.tint(ellipse(0, 34, 28, 12), muzzle, 4)
        b.mark(mirrored(circle(5, 0, 1.8), 0), "#1a5a10")
        b.tint(mirrored(circle(36, 6, 7), 0), "#ff8a7a", 3)
        return
    b.eye(20, -8, 11, iris, slant=10 if kind in ("wolf", "fox", "bull", "lion") else -4, pupil=.62)
    if "snout" in extras:
        b.fur(ellipse(0, 17, 19, 14), "#ffa8b4", "#d85a6a", puff=.6)
        b.mark(mirrored(ellipse(7, 17, 3.4, 5), 0), "#8a2a3a", depth=1.2)
        b.carve(line("M-10 35Q0 42 10 35", 2.4), 1.2)
    else:
        b.fur(mirrored(blob([(0, 10), (12, 8), (24, 14), (25, 26), (14, 33), (0, 29)]), 0), muzzle, "#e0c0a0", puff=.5)
        b.real(path("M-17 31Q0 36 17 31Q12 46 0 46Q-12 46 -17 31Z"), "#a81a2a", "#5a0614", material="soft", puff=.1)
        b.real(path("M-8 40Q0 36 8 40Q5 46 0 46Q-5 46 -8 40Z"), "#ff9a9a", "#e0505a", puff=.5, line=0)
        if "teeth" in extras:
            b.real(rect(-6, 31, 12, 9, 2), "#ffffff", "#f0e0d0", puff=.4, line=.5)
        if "fangs" in extras or kind == "lion":
            b.real(mirrored(path("M8 32H14L11 41Z"), 0), "#ffffff", "#ffe9c0", puff=.4, line=.4)
        b.fur(blob(half([(0, 4), (8, 4), (10, 8), (4, 14), (0, 15)], 0)), "#5a3a3a" if kind not in ("cat", "rabbit", "lamb") else "#ff8a9a", "#1c0a10" if kind not in ("cat", "rabbit", "lamb") else "#d83a5a", puff=.8, material="gloss")
    if "whiskers" in extras:
        b.real(mirrored(taper([(28, 18), (60, 12)], [2.4, .8]) + taper([(28, 24), (60, 27)], [2.4, .8]), 0), "#fff6e8", "#fff6e8", puff=.5, line=.4)
    if "ring" in extras:
        b.p.form(b.at(line("M-8 20Q-12 34 0 34Q12 34 8 20", 5, "#fff")), "gold", puff=.9, line=.7)
    if "bell" in extras:
        b.real(taper([(-34, 42), (0, 52), (34, 42)], [9, 10, 9]), "#ff5a4a", "#b80a22", puff=.7)
        b.p.form(b.at(circle(0, 55, 10, "#fff")), "gold", puff=.85, line=.8)
        b.carve(line("M-7 56H7M0 57L.1 63", 2), 1.2)
    if "hat" in extras:
        b.real(path("M-34 -40Q-30 -66 0 -68Q30 -66 34 -40Q0 -50 -34 -40Z"), "#ff5a4a", "#a80a22", puff=.5)
        b.p.form(b.at(line("M-36 -40Q0 -51 36 -40", 8, "#fff")), "gold", puff=.9, line=.7)


for name in KINDS:
    FIGURES.setdefault(name, partial(pet, kind=name))
