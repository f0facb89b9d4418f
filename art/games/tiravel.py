"""Tiravel: a valley of ferns at dawn, to which two explorers have driven through time. Its plump horned dinosaur makes the wilds."""
from band import effect
from rig import *
from studio import *

look = Look(("#5a8a6a", "#f09030"), metal="horn", ornament="bones", letters="slab", accent="bronze")
album = Album("tiravel", look)
HIDE, FRILL, BELLY, IVORY, MINT, LILAC = "#f08a3c", "#2aa89c", "#ffe4b0", "#fff4d8", "#78d878", "#a874e0"


# --- the dinosaur, from the front

def horn(b, x, y, length, turn):
    b = b.sub(x, y, turn=turn)
    b.gloss(taper([(0, 6), (0, -length * .5), (3, -length)], [10, 7.5, 1.5]), IVORY, puff=.8), b.carve(stroke(f"M-8 {-length * .2}Q0 {-length * .14} 8 {-length * .2}M-7 {-length * .42}Q0 {-length * .36} 7 {-length * .42}", 1.5), 1)


def dinosaur(b, hide=HIDE, frill=FRILL, rim="#ffc84c"):
    b.fur("".join(moved(ellipse(0, -62, 12, 13), 0, 2, 1, t) for t in range(-100, 101, 25)), rim, puff=.6)
    b.fur(even((0, -58), (36, -48), (58, -18), (54, 16), (28, 32), (0, 34)), frill, puff=.35, line=.9), b.mark(both(circle(40, -18, 7) + circle(24, -40, 6) + circle(46, 6, 5)) + circle(0, -47, 6), "#ffe070")
    b.fur(even((0, -30), (26, -26), (40, 2), (34, 30), (16, 50), (0, 54)), hide, puff=.65, line=.9), b.tint(both(ellipse(26, 20, 10, 7)), "#ff6a5c", 3)
    horn(b, -22, -18, 44, -22), horn(b, 22, -18, 44, 22)
    b.eye(18, 0, 12.5, "#4a2c8c", pupil=.62)
    b.gloss(even((0, 20), (16, 26), (14, 44), (0, 56)), "#e8c070", puff=.7), b.mark(both(ellipse(5.5, 30, 2.2, 3)), "#70401c"), horn(b, 0, 18, 20, 0)
    b.carve(stroke("M-20 38Q-8 47 0 44Q8 47 20 38", 2), 1.6)


# --- the explorers

def sun_helmet(b, colour="#f4e0b0", band="#d84838"):
    b.fur("M-36 0Q-36 -40 0 -42Q36 -40 36 0Z", colour, puff=.6, texture="cloth"), b.fur("M-62 6Q-40 -10 0 -10Q40 -10 62 6Q38 18 0 14Q-38 18 -62 6Z", lighter(colour, .2), puff=.6, line=.9, texture="cloth")
    b.real(stroke("M-35 -10Q0 -18 35 -10", 7), band, material="soft"), b.metal(circle(0, -43, 5))


def explorer(b):
    """She has a long neck and lashes."""
    b.fur(even((0, -40), (32, -36), (48, -6), (44, 22), (26, 42), (0, 46)), MINT, puff=.65, line=.9), b.tint(even((0, 12), (26, 14), (30, 30), (0, 42)), "#f4ffd8", 4), b.tint(both(ellipse(36, 16, 9, 6)), "#ff7c88", 3)
    b.mark(both(circle(38, -14, 4) + circle(32, -22, 3)), "#38a860"), b.eye(21, -4, 13, "#8a3c18", pupil=.62)
    b.paint(both(stroke("M32 -14L42 -22M35 -9L46 -14", 3)), "#28344c"), b.mark(both(ellipse(5, 14, 2.4, 2)), "#2c7c4c"), b.smile(22, 22)
    b.sub(0, -30, .86).draw(sun_helmet, band="#f04880")
    b.real(both("M0 48L30 36V60Z") + circle(0, 48, 7), "#f04880", material="soft")


def professor(b):
    """He has a dome, a moustache and an eyeglass."""
    b.fur(even((0, -62), (34, -52), (44, -24), (34, -10), (0, -8)), "#8c54c8", puff=.7, line=.9), b.fur(both("".join(circle(x, y, 5.5) for x, y in ((45, -12), (48, 0), (46, 11)))), "#ffd060", puff=.8)
    b.fur(even((0, -22), (40, -20), (46, 8), (36, 34), (0, 46)), LILAC, puff=.6, line=.9), b.tint(ellipse(0, 26, 28, 16), "#f4e4ff", 4)
    b.eye(20, -4, 12.5, "#2a7c3c", pupil=.6), b.metal(hoop(20, -4, 17, 4.4)), b.paint(stroke("M36 2Q48 24 40 50", 2), "#b07c20"), b.shine(stroke("M12 -14L24 -18", 3), .6)
    b.fur(both("M0 20Q14 10 26 20Q36 26 46 18Q42 38 22 35Q8 33 0 26Z"), "#5c3418", puff=.6), b.smile(32, 16, 9)


# --- their things

def jeep(b):
    b.metal(stroke("M-34 -14V-44H14L28 -14", 5), "silver"), b.gloss("M-40 -50H20V-40H-40Z", "#f0d8a0", puff=.5, texture="cloth")
    b.gloss("M-64 -14H24Q30 -14 36 -10L62 -4Q70 -2 70 8V26H-64Z", "#e85c28", puff=.5, line=.9), b.paint(rect(-60, 6, 126, 5), "#ffe4b0"), b.gloss(rect(-22, -16, 40, 16, 4), "#7c2c14", puff=.3)
    b.real(circle(-66, -2, 15), "#2c2a34"), b.metal(circle(-66, -2, 6), "silver"), b.real(circle(63, 6, 6.5), "#fff4a0"), b.metal(stroke("M-66 28H72", 7), "silver")
    for x in (-36, 42):
        b.real(circle(x, 32, 20), "#2c2a34", puff=.5), b.carve(around(x, 32, 12, rect(-1.6, -20, 3.2, 6)).replace("{fill}", "#000"), 1.4), b.metal(circle(x, 32, 10), "silver"), b.gloss(circle(x, 32, 4), "#e85c28")


def clock(b):
    """Its dial is a fossil snail."""
    b.metal(both(circle(30, -48, 14)) + stroke("M0 -58V-70", 9) + circle(0, -70, 7)), b.metal(both(stroke("M26 42L36 60", 9))), b.metal(circle(0, 0, 54), bevel=7), b.real(circle(0, 0, 42), "#fff2d0", puff=.15)
    spiral = "M" + "L".join(f"{(8 + t * 1.05) * math.cos(t * .42):.1f} {(8 + t * 1.05) * math.sin(t * .42):.1f}" for t in range(28))
    b.carve(stroke(spiral, 4), 1.6), b.paint(stroke(spiral, 3), "#c89c5c")
    b.paint("".join(moved(rect(-2, -40, 4, 8), 0, 0, 1, t) for t in range(0, 360, 30)), "#7c4820"), b.real(stroke("M0 0V-28M0 0L20 10", 6), "#d83828"), b.metal(circle(0, 0, 6))


def whip(b):
    for r, shade in ((48, 0), (35, .14), (22, .28)):
        b.gloss(f"M{-r} 6" + f"A{r} {r * .8:.0f} 0 1 1 {r} 6A{r} {r * .8:.0f} 0 1 1 {-r} 6Z" + f"M{-r + 9} 6A{r - 9} {r * .8 - 8:.0f} 0 1 0 {r - 9} 6A{r - 9} {r * .8 - 8:.0f} 0 1 0 {-r + 9} 6Z", lighter("#9c4c1c", shade), puff=.8, line=.8)
    b.gloss(taper([(-30, 52), (10, 0), (44, -46)], [11, 9, 8]), "#f0a030", puff=.8, line=.9), b.carve(stroke("M-22 30l16 12M-12 18l15 12M-2 4l15 12M8 -8l14 11M18 -22l13 10", 2.4), 1.6), b.metal(circle(48, -52, 10)), b.metal(circle(-32, 55, 8))


def hatching(b):
    """An egg with a young dinosaur in it."""
    b.sub(0, -14, .78).draw(dinosaur, hide="#6cc8f0", frill="#f0609c", rim="#fff0f4")
    b.gloss("M-48 4L-34 16L-22 0L-8 16L6 0L20 16L34 2L48 6Q54 60 0 64Q-54 60 -48 4Z", "#fff4dc", "#e8c898", puff=.6, line=.9), b.mark(circle(-24, 36, 8) + circle(8, 44, 6) + circle(28, 28, 7) + circle(-4, 28, 4), "#58b890")


FIGURES_ = [explorer, professor, jeep, clock, whip]
album.symbols([None, tile(dinosaur, "orange", "hexagon", "x2 WILD"), tile(explorer, "pink", "octagon"), tile(professor, "blue", "octagon"), jeep, clock, whip, *"A K Q J 10 9".split(), labelled(hatching, "FREE", "green"),
               *(tile(what, "#ffc428", "flower", "JACKPOT") for what in FIGURES_)])


# --- he walks and runs

def tail(b):
    b.fur(taper([(-24, 8), (-54, 4), (-84, -14), (-104, -34)], [27, 20, 11, 4]), HIDE, puff=.65, line=.9), b.fur("".join(moved("M-8 6L0 -14L8 6Z", x, y, 1, t) for x, y, t in ((-44, -14, -10), (-64, -18, -22), (-84, -30, -38))), FRILL, puff=.6)


def trunk(b):
    b.fur("".join(moved("M-10 8L0 -16L10 8Z", x, y, 1, t) for x, y, t in ((-24, -34, -16), (-2, -40, 0), (20, -38, 10))), FRILL, puff=.6)
    b.fur(blob([(-46, 0), (-30, -32), (4, -40), (38, -28), (50, 4), (34, 34), (-6, 42), (-38, 30)]), HIDE, puff=.65, line=.9), b.tint(ellipse(2, 32, 36, 14), BELLY, 5), b.mark(circle(-18, -14, 6) + circle(-4, -24, 4.5) + circle(2, -8, 5), "#c85c20")


def leg(b, x, far=False):
    b.fur(taper([(x, 16), (x, 40), (x + 1, 60)], [19, 17, 16]), darker(HIDE, .25) if far else HIDE, puff=.7, line=.9), b.real("".join(circle(x + i * 9, 66, 5) for i in (-1, 0, 1)), IVORY, puff=.8)


def side_head(b):
    b = b.sub(50, -18)
    b.fur("".join(moved(ellipse(0, -44, 9, 10), -6, 0, 1, t) for t in range(-130, 61, 24)), "#ffc84c", puff=.6), b.fur(ellipse(-8, -2, 36, 42), FRILL, puff=.4, line=.9), b.mark(circle(-26, -20, 5) + circle(-30, 2, 6) + circle(-22, 22, 5) + circle(-8, -32, 5), "#ffe070")
    horn(b, 16, -22, 42, 44)
    b.fur(blob([(-16, -8), (2, -26), (30, -22), (48, 0), (52, 16), (34, 26), (2, 28), (-14, 14)]), HIDE, puff=.65, line=.9), b.tint(ellipse(8, 14, 10, 7), "#ff6a5c", 3)
    horn(b, 6, -20, 50, 26), horn(b, 42, -6, 18, 30)
    b.gloss("M40 -4Q62 0 62 18Q60 30 50 28Q42 20 36 20Z", "#e8c070", puff=.7), b.eye(16, -4, 12, "#4a2c8c", pair=False, pupil=.6)


def jaw(b):
    b = b.sub(50, -18)
    b.fur("M0 22Q26 28 54 24Q50 40 24 42Q2 40 0 22Z", darker(HIDE, .1), puff=.6, line=.9), b.real("M8 25Q28 30 48 26Q28 36 8 25Z", "#a01828", material="soft", puff=.1, lift=0)


rig = Rig("dinosaur", scale=2.2).part("root", at=(0, 68))
rig.part("leg1", Fig(leg, x=-18, far=True), at=(-18, 20), on="body").part("leg2", Fig(leg, x=34, far=True), at=(34, 20), on="body").part("tail", tail, at=(-30, 4), on="body", joints=5)
rig.part("body", trunk, at=(0, 30), on="root").part("leg3", Fig(leg, x=-30), at=(-30, 20), on="body").part("leg4", Fig(leg, x=22), at=(22, 20), on="body").part("jaw", jaw, at=(50, 4), on="head").part("head", side_head, at=(38, -8), on="body")
wags = wave("tail", "bend", 20, .1) + wave("tail", "angles", 6)
gallops = lambda by: wave("leg1", "angles", by) + wave("leg2", "angles", -by) + wave("leg3", "angles", -by) + wave("leg4", "angles", by)
rig.state("Idle", 2.2, breathe("body", "head", by=1.2) + wags)
rig.state("Walk", .8, gallops(20) + wave("root", "at", (0, 5), 0, 2) + wave("head", "angles", 4, .2) + wags)
rig.state("Run", .36, gallops(34) + wave("root", "at", (0, 13), 0, 2) + wave("body", "angles", 4) + hold("head", "angles", -12) + wags)
rig.state("Stomp", .8, keys("body", "angles", (0, 0), (.35, 24, "OutQuad"), (.5, -8, "InQuad"), (.7, 0, "OutBack")) + keys("root", "at", (0, (0, 0)), (.35, (0, 40), "OutQuad"), (.5, (0, 0), "InQuad")) + keys("leg4", "angles", (0, 0), (.35, 40), (.5, 0)) + keys("leg2", "angles", (0, 0), (.35, 50), (.5, 0)) + wags, loops=False)
rig.state("Roar", .5, keys("head", "angles", (0, 0), (.3, 20, "OutBack"), (.8, 18), (1, 0)) + keys("jaw", "angles", (0, 0), (.25, -26, "OutQuad"), (.8, -24), (1, 0)) + wags, loops=False)
rig.state("Tail", 1, keys("tail", "angles", (0, 0), (.3, -26, "OutQuad"), (.5, 40, "InQuad"), (.8, 30), (1, 0)) + keys("tail", "bend", (0, 0), (.3, -30), (.5, 50), (1, 0)) + keys("body", "angles", (0, 0), (.3, -6), (.5, 8), (1, 0)), loops=False)
rig.add_to(album)


# --- the valley

def tree_fern(b):
    b.fur(taper([(0, 200), (4, 90), (0, 0)], [20, 15, 12]), "#8a5c3c", puff=.7, texture="stone")
    for t, length in ((-104, 84), (104, 84), (-72, 96), (72, 96), (-40, 92), (40, 92), (-12, 80), (14, 80)):
        frond = b.sub(0, 0, turn=t)
        frond.fur("".join(moved(leaf(34 - i * 2.2, 10), side * 2, -length * i / 10, 1, side * 62) for i in range(1, 10) for side in (-1, 1)) + taper([(0, 0), (0, -length)], [5, 2]), "#58a850", puff=.4, line=.5)


def frond(b):
    """It grows up from (0, 60)."""
    b.fur("".join(moved(leaf(44 - i * 3, 15), 0, 56 - i * 13, 1, side * 58) for i in range(1, 12) for side in (-1, 1)), "#3c9c5c", puff=.4, line=.6), b.fur(taper([(0, 64), (2, 0), (0, -92)], [6, 5, 2]), "#8cc860", puff=.7)


def valley(g, hot=False):
    g.sky(430, .35, sun=(980, 300))
    if hot:
        g.glow(980, 250, 560, "#ff5a20", .8)
    g.range("mountains", 440, 260, "#7c6c98" if not hot else "#5c3048", .5, mist=.5).range("hills", 480, 130, "#5ca070", .42).mist(470, 60, .7)
    if hot:
        g.brighten("#ff8030", np.exp(-np.abs(g.noise(7, 26)) * 8) * np.clip((g.y - 300) / 60, 0, 1) * np.clip((430 - g.y) / 60, 0, 1))
    g.put(tree_fern, 430, 520, 250, .42).put(tree_fern, 1010, 520, 290, .38).put(tree_fern, 1150, 540, 210, .45).plain(505, "#6cb070", .2, 10).mist(520, 30, .4)
    g.put(tree_fern, 120, 640, 600, .05).put(tree_fern, 1340, 640, 560, .05).plain(590, "#3c8050", 0, 12).put("fern", 330, 640, 120).put("fern", 1230, 640, 130).put("rock", 1120, 634, 50)
    return g.grass(644, "#3c9458", 50).specks(90 if hot else 24, "#ffb060" if hot else "#fff4c0", (120, 620), (1, 3))


def erupting(g):
    return valley(g, hot=True)


def double(b):
    b.real(even((0, -20), (22, -18), (26, 0), (22, 18), (0, 20)), "#e83828", puff=.5, line=.9), b.gloss(letters("x2", 0, 11, 32, "slab"), "#fff2b0", puff=.5)


def fossils(w, h, colour):
    """A slab with snails and bones in it."""
    p = Picture(w, h, 1, 1).form(rect(0, 0, w, h, 0, colour), "matt", puff=.01, lift=0, line=0, texture="stone")
    spiral = "M" + "L".join(f"{t * 1.3 * math.cos(t * .4):.1f} {t * 1.3 * math.sin(t * .4):.1f}" for t in range(2, 34))
    bone = stroke("M-26 0H26", 9) + "".join(circle(x, y, 8) for x in (-30, 30) for y in (-7, 7))
    for i, (x, y) in enumerate(((75, 80), (225, 330), (375, 110), (525, 300), (675, 90), (75, 340), (675, 350), (375, 350), (225, 60), (525, 70))):
        p.carve(moved((bone if i % 2 else stroke(spiral, 4)).replace("{fill}", "#000"), x, y, .95, i * 47), 1.2)
    return p


album.ground("bg_main", valley, "dawn", tint=.25)
album.ground("bg_free", erupting, "sunset", tint=.1)
album.reels(5, 3, cell=(150, 140), light=None)
album.add("reel_back", fossils, 750, 420, "#1c4434", density=1)
album.add("free_reel_back", fossils, 750, 420, "#6c2c20", density=1)
album.figure("frond", frond, 150, 260, pivot=(.5, .03))
album.figure("egg", hatching, 190, 190)
album.figure("x2", double, 46, 38, density=2)
album.word("name", "Tiravel", 62, arch=8)
album.word("word_free", "FREE GAMES", 92, arch=8)
album.word("word_jackpot", "JACKPOT", 100, arch=10)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("11_Tiravel", "Tiravel", dinosaur, company=[explorer, professor])
band = Band("C", "hill", "horns", 104)
album.sounds("slot", band, without=("count", "count_end", "win_medium", "win_large"))
album.sounds("scatter_4 scatter_5 level_up collect bet_up tick jackpot change".split(), band)
album.sound("music_spin", lambda: band.varied(bpm=band.bpm + 24, seed=band.seed + 5, tune=None).song(8, 1.2), stereo=True)
album.sound("line", band.jingle, (3, 7), .05)
for step_, degrees in enumerate(((5, 7), (3, 5, 7), (3, 5, 8, 10), (0, 5, 7, 12))):
    album.sound(f"win_x{step_ + 1}", band.jingle, degrees, .08)
album.sound("ready", lambda: effect(1.5, *[(synth.drum(44, .5, 1), i * .36, .5 + i * .15) for i in range(4)], (synth.rumble(1.4, 120), 0, .5)))
album.sound("stamp", lambda: effect(.5, (synth.drum(58, .4, 1), 0, 1), (synth.rumble(.35, 260), 0, .4), level=-19))
album.sound("hit", lambda: effect(1.1, (synth.drum(42, .9, 1), 0, 1), (synth.rumble(1, 500), 0, .8), (synth.crack(.2, 900), .02, .4), level=-15))
album.sound("roar", lambda: effect(1.4, (synth.glide(190, 90, 1.2, lambda p: np.sin(p) + .6 * np.sin(2.01 * p) + .5 * np.sin(p * .51)), 0, .6), (synth.rumble(1.2, 700), 0, .5), level=-16))
album.sound("tail", lambda: effect(.8, (synth.whoosh(.6, 300, 2600, .7), 0, .8)))
