"""Kolvastine: a tent camp on the savanna in the morning, where an ostrich takes photos of plush animals."""
import numpy as np

from band import effect
from rig import *
from studio import *

look = Look(("#d8cc8a", "#5a7a2a"), metal="cloth", ornament="zigzag", letters="round")
album = Album("kolvastine", look)
KHAKI, CANVAS, LEAF, CORAL = "#b8a060", "#f0e0b0", "#5a7a2a", "#ff7848"


# --- plush animals

def stitches(b, d, colour="#fff6d8"):
    b.paint(stroke(d, 2.6).replace("<path", '<path stroke-dasharray="6 5"'), colour)


def plush(b, animal, seam="M0 -36V-16", patch=(27, -33, 20)):
    """A head from the library, sewn."""
    b.draw(animal), stitches(b, seam)
    x, y, turn = patch
    b = b.sub(x, y, 1, turn)
    b.real(rect(-11, -9, 22, 18, 4), CORAL, material="soft", texture="cloth"), stitches(b, "M-8 -6H8V6H-8Z")


def ostrich_head(b):
    b.fur("".join(moved(leaf(58, 26), 0, 52, 1, t) for t in (-84, -52, -24, 24, 52, 84)), "#4a4458", puff=.6, texture="fur")
    b.fur(taper([(0, 64), (0, 30)], [44, 30]), "#f8b8a0", puff=.7), b.real(stroke("M-22 40Q0 52 22 40", 13), "#28a8b8", puff=.7, texture="cloth")
    b.fur("".join(moved(leaf(26, 11), x, -44, 1, t) for x, t in ((-11, -30), (0, 0), (11, 30))), "#6c6080")
    b.fur(even((0, -52), (38, -42), (46, -10), (30, 18), (0, 26)), "#ffc4ac", puff=.6, line=.9, texture="fur")
    b.eye(19, -17, 14, "#7c4420", slit=False, slant=-6, pupil=.66), b.tint(both(ellipse(34, 6, 9, 6)), "#ff7c70", 3)
    b.gloss(even((0, -8), (27, 3), (20, 20), (0, 28)), "#ffb030", puff=.6, line=.8), b.carve(stroke("M-22 9Q0 17 22 9", 2.4), 1.3), stitches(b, "M0 -44V-24")


def ostrich(b):
    """All of it, with the camera."""
    for x, s in ((14, 1), (-14, -1)):
        b.fur(taper([(x, 40), (x + 4 * s, 74), (x, 92)], [11, 8, 9]), "#f8a890", puff=.8), b.fur(ellipse(x + 7, 96, 16, 6), "#e08870")
    b.fur("".join(moved(leaf(40, 22), -34, 8, 1, t) for t in (-120, -90, -60)), "#fffaf2", puff=.6, texture="fur"), b.fur(ellipse(0, 18, 46, 34), "#4a4458", puff=.6, line=.9, texture="fur")
    b.sub(4, -50, .78).draw(ostrich_head), b.real(stroke("M-16 -14Q-6 20 12 22", 4) + stroke("M24 -14Q30 8 22 20", 4), "#8c5426"), b.sub(18, 32, .5).draw(camera_)


def camera_(b):
    b.real(stroke("M-34 -20Q-30 -62 4 -62Q36 -62 36 -20", 5), "#8c5426")
    b.gloss(rect(-46, -22, 92, 58, 9), "#30343c", bevel=5), b.gloss(rect(-18, -34, 36, 16, 5), "#444a54", bevel=3), b.metal(circle(0, 8, 25), "silver"), b.gloss(circle(0, 8, 17), "#3c88d8", puff=.8), b.shine("M-10 2Q-6 -6 2 -7Q-4 -1 -6 6Z", .9)
    b.real(rect(-40, -16, 16, 9, 3), "#fff2a0"), b.real(circle(34, -14, 5), "#ff4030")


# --- camp things

def binoculars(b):
    for s in (-1, 1):
        b.gloss(taper([(s * 14, -50), (s * 20, -10), (s * 27, 40)], [26, 34, 46]), "#3c6c48", puff=.7)
        b.metal(ellipse(s * 27, 45, 24, 11)), b.gloss(ellipse(s * 27, 46, 18, 7), "#58b8f0"), b.metal(ellipse(s * 14, -52, 14, 7))
    b.gloss(rect(-14, -18, 28, 26, 6), "#2c4c34", bevel=3), b.metal(circle(0, -5, 7)), b.real(stroke("M-24 -40Q-66 -20 -58 30", 5), "#8c5426")


def sun_hat(b):
    b.fur("M-66 16Q-40 -2 0 -2Q40 -2 66 16Q50 42 0 42Q-50 42 -66 16Z", "#f0dc98", puff=.5, texture="cloth", line=.9), b.fur("M-38 12Q-38 -44 0 -46Q38 -44 38 12Q0 24 -38 12Z", "#f8e8b0", puff=.7, texture="cloth")
    b.real("M-39 2Q0 16 39 2V14Q0 28 -39 14Z", LEAF), b.carve(stroke("M0 -46V6", 1.6), .8), stitches(b, "M-54 24Q0 48 54 24", "#b08c40")


def flask(b):
    b.real(stroke("M-40 -6Q-56 -60 0 -62Q56 -60 40 -6", 7), "#8c5426")
    b.metal(rect(-11, -50, 22, 20, 4), "silver"), b.fur(circle(0, 12, 46), "#d8583c", puff=.5, texture="cloth", line=.9), b.metal(hoop(0, 12, 46, 5), "silver"), b.real(star(0, 12, 22, 9), "#fff0c0")


def boots(b):
    for x, s in ((14, 1), (-16, .96)):
        p = b.sub(x, 0, s)
        p.fur("M-22 -50H10L12 14Q44 16 42 44H-24Q-28 10 -22 -50Z", "#b87434", puff=.5, texture="cloth", line=.9), p.real(rect(-27, 40, 72, 12, 5), "#5c3418"), p.fur(rect(-26, -56, 40, 14, 6), "#e8c078")
        p.paint(stroke("M-4 -30H12M-4 -16H12M-4 -2H13", 4), "#fff0c8")


def tent(b):
    b.real("M0 -54L66 46H-66Z", "#f0d080", "#c89848", puff=.25, texture="cloth", line=.9), b.real("M0 -54L24 46H-24Z", "#5c3a20", puff=.1)
    b.real(both("M0 -54L26 46H13Q10 0 0 -54Z"), "#ff9c58", material="soft", texture="cloth"), b.real(stroke("M0 -54V-70", 4), "#8c5426"), b.real("M2 -72L28 -64L2 -56Z", "#e83828"), b.carve(both(stroke("M22 -20L52 40", 1.6)), .8)


def map_(b):
    b.real("M-58 -36L-20 -46L20 -34L58 -44V38L20 46L-20 34L-58 44Z", "#fbe8b4", "#dcb870", puff=.15, texture="cloth", line=.9)
    b.carve("M-20 -46V34M20 -34V46", 1.4), b.paint(stroke("M-44 26Q-30 -10 -6 10Q14 28 34 -12", 4).replace("<path", '<path stroke-dasharray="9 6"'), "#d83828"), b.paint(stroke("M28 -26L44 -10M44 -26L28 -10", 6), "#d83828"), b.real("".join(circle(x, y, 6) for x, y in ((-36, -18), (-4, -22), (2, 26))), LEAF)


def leaves(b):
    for t, c in ((-110, "#3c7c24"), (110, "#3c7c24"), (-70, "#58a030"), (70, "#58a030"), (-28, "#78c040"), (28, "#78c040")):
        b.real(moved(leaf(66, 30), 0, 26, 1, t), c, puff=.5), b.sub(0, 26, 1, t).carve("M0 -8V-58", 1)


def wild(b):
    leaves(b), b.sub(0, 4, .74).draw(camera_)


def jeep(b, colour="#f0c040"):
    b.gloss("M-62 18V-4Q-60 -12 -46 -12H-28L-18 -40H30L38 -12Q62 -10 64 6V18Z", colour, puff=.4, line=.9), b.gloss("M-20 -14L-12 -34H6V-14ZM12 -34H26L32 -14H12Z", "#a8e0f8", bevel=2)
    b.mark("M-54 -8L-46 16L-52 16L-60 -2ZM-36 -10L-30 18L-38 18L-44 -10ZM40 -10L46 16L38 16L34 -10Z", "#443424"), b.metal(stroke("M-24 -44H36", 5), "iron"), b.gloss(rect(-14, -58, 36, 13, 4), "#b87434")
    for x in (-34, 36):
        b.real(circle(x, 22, 19), "#2c2830", puff=.5), b.metal(circle(x, 22, 9), "silver")
    b.real(circle(60, -1, 5), "#fff8c0")


def film(b):
    b.gloss(rect(-26, -30, 44, 60, 7), "#f0b020", bevel=4), b.real(rect(-26, -8, 44, 24, 2), "#30343c"), b.metal(rect(-16, -42, 24, 13, 3), "silver"), b.real(rect(17, -24, 20, 48, 2), "#5c4030")


def photo(b, what=None, ground="#a8e0f8"):
    b.real(rect(-56, -62, 112, 124, 5), "#fffdf4", "#ece4d0", puff=.06, line=.9), b.real(rect(-46, -52, 92, 86, 3), ground, "#f0dc98", puff=.04, line=.4)
    if what:
        b.sub(0, -9, .68).draw(what)
    else:
        b.draw("acacia", 16, 6, .34), b.paint(stroke("M-34 -2Q-20 -12 -8 -2M-26 12H-4", 3.4), "#b08c50")


animals = (Fig(plush, animal="lion", seam="M0 -30V-14", patch=(30, -40, 30)), Fig(plush, animal="elephant", seam="M0 -46V-24"), Fig(plush, animal="rhino", seam="M14 -40Q26 -34 30 -20", patch=(34, 20, -20)),
           Fig(plush, animal="zebra", seam="M0 -20V0", patch=(20, -26, 30)), ostrich_head)
tiles = (("#ff9c38", "round"), ("#58b8e8", "octagon"), ("#f06c8c", "hexagon"), ("#78c048", "arch"), ("#a878e0", "flower"))
album.symbols({i + 1: tile(what, *how) for i, (what, how) in enumerate(zip(animals, tiles))})
album.symbols({0: map_, 6: binoculars, 7: sun_hat, 8: flask, 9: boots, 10: tent, 11: labelled(wild, "WILD", "green"), 13: labelled(Fig(photo, what=ostrich_head), "BONUS", "orange")})
album.symbols({f"photo_{i}": bare(Fig(photo, what=what)) for i, what in enumerate(animals)}, cell=(104, 112))
album.symbols({"photo_6": bare(photo)}, cell=(104, 112))


# --- places

def camp(g):
    g.sky(400, .3, sun=(1130, 190)).range("mesas", 410, 120, "#c89868", .55).range("hills", 420, 40, "#a8a050", .4).plain(412, "#d8c070")
    g.put("acacia", 400, 440, 90, .3).put("acacia", 1050, 446, 80, .3).put("elephant", 1010, 452, 30, .35)
    g.put(Fig(tent), 150, 560, 300).put(Fig("acacia"), 1330, 600, 420).put(Fig(tent, flip=True), 1190, 610, 210).put("rock", 330, 610, 60)
    return g.grass(642, "#a8a040", 70)


GROUNDS = ("#d8bc68", "#78b04c", "#8cc4a0", "#e8b470", "#b8c0c8")


def trail(g, map_=0):
    """A map of the drive: seen from a hill, with the road that winds through it."""
    colour, horizon = GROUNDS[map_], 150
    g.sky(horizon + 10, .2, sun=(1100, 60)).range(("mesas", "woods", "hills", "dunes", "mountains")[map_], horizon + 14, 70, ("#b88058", "#3c8c3c", "#58a070", "#d89050", "#6c7ca8")[map_], .35, .5 if map_ == 4 else 0).plain(horizon + 8, colour, .1, 26)
    if map_ == 2:
        bed = 470 + 40 * np.sin(g.x / 170 + 1)
        g.cover(g.lit("#48b0e0"), np.clip((34 - np.abs(g.y - bed)) / 4, 0, 1)).cover(g.lit("#c8f0ff"), np.clip((3 - np.abs(g.y - bed + 22 + g.noise(3, 12) * 4)) / 2, 0, .7))
    for y, shift in ((300, 0), (425, 2.2), (545, 4.1)):
        road = y + 16 * np.sin(g.x / 120 + shift + map_) + 7 * np.sin(g.x / 47 + map_)
        away = np.abs(g.y - road) + g.noise(3, 6) * 2
        g.cover(g.lit(darker(colour, .28)), np.clip((25 - away) / 3, 0, .75)).cover(g.lit(mix(colour, "#fff0c8", .62)), np.clip((21 - away) / 3, 0, .95))
        for wheel in (-8, 8):
            g.cover(g.lit(darker(colour, .15)), np.clip((2.6 - np.abs(g.y - road - wheel)) / 2, 0, .35))
    return g


def cactus(b):
    b.fur(taper([(0, 56), (0, -44)], [30, 30]) + taper([(0, 14), (38, 10), (40, -22)], [17, 18, 17]) + taper([(0, 28), (-36, 26), (-38, -4)], [16, 17, 16]), "#48a058", puff=.7, line=.9)
    b.carve("M-7 -48V52M7 -48V52M40 -26V6M-38 -8V20", 1.3), b.real(around(0, -58, 5, ellipse(0, -8, 5, 8)), "#ff6c9c")


def hideout(b, tree, bush="#78a838", y=-16):
    """A tree and a bush: there is room for somebody behind them."""
    b.sub(0, y, 1.05).draw(tree)
    for t, shade in ((-74, -.25), (74, -.25), (-44, 0), (44, 0), (-16, .25), (16, .25)):
        b.real(moved(leaf(54, 30), 0, 62, 1, t), darker(bush, -shade) if shade < 0 else lighter(bush, shade), puff=.55)


TREES = [Fig(hideout, tree=tree, bush=bush) for tree, bush in (("acacia", "#a8a838"), ("tree", "#58a838"), ("palm", "#38a880"), (cactus, "#b8a048"), (Fig("fir", snow=True), "#88b0a8"))]
album.ground("bg_main", camp, "morning", tint=.2)
for i_ in range(5):
    album.ground(f"map_{i_}", lambda g, i=i_: trail(g, i), "morning", tint=.1)
    album.figure(f"tree_{i_}", TREES[i_], 124, 122)
album.reels(5, 3, cell=(150, 140), back="#fbf2d4", light=None)
album.figure("jeep", jeep, 112, 84)
album.figure("film", film, 42, 46)
album.figure("film_large", film, 84, 92)
album.figure("big_leaf", lambda b: (b.real("M0 -120Q96 -90 92 20Q70 96 0 130Q-70 96 -92 20Q-96 -90 0 -120Z", "#4c9430", puff=.2, line=.9), b.carve(stroke("M0 -110V126", 4) + both(stroke("M0 -70Q30 -60 66 -74M0 -30Q40 -18 84 -34M0 14Q40 26 84 8M0 56Q30 66 62 54", 3)), 2)), 420, 520, density=.7)
album.figure("camera", camera_, 132, 118)
album.figure("vine", leaves, 150, 96)
album.figure("hero", ostrich, 170, 260)
album.add("tall_back", frames.plate, look, 150, 420, "#78b04c", border=(40, 40, 40, 40))
album.word("word_wild", "WILD", 46)
album.word("word_safari", "PHOTO SAFARI", 84, arch=8)
album.word("name", "Kolvastine", 50, arch=6)
album.plate("plate", "#5c4424")
album.add("board", frames.panel, look, 660, 330, "#6c4c28")
album.panel("sheet", 1120, 556, "#5c4424")
album.entrance("17_Kolvastine", "Kolvastine", ostrich, company=[animals[0], jeep])
band = Band("F", "major", "reed", 124)
album.sounds("slot", band, without=("music_free", "count", "count_end", "feature_start", "scatter_1", "scatter_3", "win_medium", "win_large"))
album.sounds("collect bet_up bet_down".split(), band)
album.sound("music_b", lambda: band.varied(seed=9, tune=None, lead="marimba").song(8), stereo=True)
album.sound("music_wait", lambda: band.varied(bpm=152, scale="minor", seed=11, tune=None, lead="marimba").song(4), stereo=True)
for i_, (beats, lead, scale) in enumerate(((116, "marimba", "major"), (122, "reed", "major"), (128, "flute", "hill"), (132, "pluck", "major"), (124, "pan", "major"), (136, "reed", "hill"), (140, "marimba", "minor"), (144, "horns", "hill"), (150, "horns", "major"))):
    album.sound(f"drive_{i_ + 1}", lambda beats=beats, lead=lead, scale=scale, i_=i_: band.varied(bpm=beats, lead=lead, scale=scale, seed=20 + i_, tune=None).song(8), stereo=True)
album.sound("lion", lambda: effect(1.1, (synth.horns(82, .8), 0, .6), (synth.rumble(.9, 300), .02, .8)))
album.sound("elephant", lambda: effect(1, (synth.horns(330, .25), 0, .6), (synth.horns(494, .6), .2, .7)))
album.sound("rhino", lambda: effect(.8, (synth.horns(65, .4), 0, .8), (synth.drum(60, .4), .25, .7), (synth.drum(60, .4), .45, .7)))
album.sound("zebra", lambda: effect(.9, *[(synth.horns(f, .14), i * .12, .5) for i, f in enumerate((523, 587, 523, 440, 392))]))
album.sound("ostrich", lambda: effect(.7, *[(synth.block(f, .1), i * .11, .6) for i, f in enumerate((520, 640, 520, 760))]))
album.sound("rustle", lambda: effect(1.1, *[(synth.whoosh(.16, 1800, 5200, .3), i * .2, .4) for i in range(5)]))
album.sound("leaves", lambda: effect(1, (synth.whoosh(.9, 700, 5200, .4), 0, .7), (synth.whoosh(.5, 2000, 6000, .2), .3, .4)))
album.sound("shutter", lambda: effect(.3, (synth.block(1700, .04), 0, .6), (synth.block(900, .06), .09, .6)))
album.sound("horn", lambda: effect(.7, (synth.horns(415, .16), 0, .7), (synth.horns(415, .3), .22, .8)))
