"""The frame of the reels, which grows with them, and what lies round it."""
from families.bowl import *
from games.gravona import album, look
from studio import *


def reel_frame():
    """Gold round the window; it stretches, the corners keep their scrolls."""
    w = h = 220
    p = Picture(w, h, 1.5, 2)
    ring = lambda a, r: f"M{a + r} {a}H{w - a - r}A{r} {r} 0 0 1 {w - a} {a + r}V{h - a - r}A{r} {r} 0 0 1 {w - a - r} {h - a}H{a + r}A{r} {r} 0 0 1 {a} {h - a - r}V{a + r}A{r} {r} 0 0 1 {a + r} {a}Z"
    p.form(path(ring(7, 18) + ring(30, 4), "#8a0a20", fill_rule="evenodd"), "gloss", puff=.5, spread=6)
    p.form(path(ring(5, 20) + ring(13, 13), "#fff", fill_rule="evenodd"), "gold", puff=.95, spread=4)
    p.form(path(ring(22, 7) + ring(30, 3), "#fff", fill_rule="evenodd"), "gold", puff=.95, spread=4)
    for sx, sy in ((1, 1), (-1, 1), (1, -1), (-1, -1)):
        at = lambda v: moved(v, 0 if sx > 0 else w, 0 if sy > 0 else h, (sx, sy))
        curl = taper([(78, 18), (48, 12), (24, 22), (14, 48), (20, 76)], [2, 8, 11, 8, 2]) + taper([(40, 14), (52, 27), (44, 36), (36, 30)], [7, 6, 5, 3]) + taper([(16, 40), (29, 52), (38, 44), (32, 36)], [7, 6, 5, 3])
        p.form(at(curl.replace("{fill}", "#fff")), "gold", puff=.9, line=.7, spread=4)
        p.form(filled(at(circle(22, 22, 11)), "#ff8a7a", "#e0142c", "#7a0418", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
    return p


def frame_band(upright):
    """A straight piece of the frame, for the reels that grow out of it."""
    image = reel_frame().render()
    return image[156:174, 5:47] if upright else image[5:47, 156:174]


def frame_knob():
    p = Picture(44, 44, 1.5, 2)
    p.form(circle(22, 22, 18, "#fff"), "gold", puff=.9)
    p.form(filled(circle(22, 22, 12), "#ff8a7a", "#e0142c", "#7a0418", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
    return p


def reel_line():
    p = Picture(14, 60, 1.5, 2)
    p.form(rect(2, -20, 10, 100, 0, "#fff"), "gold", puff=.9)
    return p.render(outline=.8, shadow=.3)


album.add("reel_back", frames.reel_back, look, 150, 390, 1, "#52102c", density=1)
album.add("reel_frame", reel_frame, border=(84, 84, 84, 84))
album.add("frame_side", frame_band, True)
album.add("frame_top", frame_band, False)
album.add("frame_knob", frame_knob)
album.add("reel_line", reel_line, border=(0, 10, 0, 10))
reel_effects(album, "#20d8ff")
album.pools()
album.add("jp_lock", lock)
