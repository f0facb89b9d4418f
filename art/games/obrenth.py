"""Obrenth: a domed bazaar in the evening, where a jerboa chases a thieving magpie and a camel lives in the lamp."""
from band import effect
from rig import *
from studio import *

look = Look(("#8a1a5c", "#30c8b8"), metal="enamel", ornament="meander", letters="script")
album = Album("obrenth", look)
PLUM, TEAL, SAND, SAFFRON = "#a02470", "#30c8b8", "#f0bc78", "#ffb028"


# --- the jerboa

def turban(b, colour=PLUM):
    b.real("M10 -34Q4 -66 24 -78Q34 -58 22 -34Z", TEAL, puff=.5), b.carve("M18 -38Q16 -58 23 -70", 1)
    for x, y, rx, ry, shade in ((0, -20, 44, 26, 0), (-20, -12, 30, 18, .14), (20, -12, 30, 18, .06)):
        b.fur(ellipse(x, y, rx, ry), lighter(colour, shade), puff=.6, line=.8, texture="cloth")
    b.fur("M-50 2Q-40 -22 0 -16Q40 -22 50 2Q26 14 0 12Q-26 14 -50 2Z", lighter(colour, .2), puff=.7, line=.9, texture="cloth")
    b.carve(stroke("M-40 -4Q-10 -16 30 -34M40 -4Q20 -14 4 -17M-34 -26Q-6 -38 18 -42", 1.6), 1)
    b.metal(circle(0, -8, 13)), b.jewel(circle(0, -8, 8.5), TEAL)


def jerboa(b, hat=True):
    for side in (-1, 1):
        ear = b.sub(side * 34, -22, turn=side * 34)
        ear.fur(ellipse(0, -44, 17, 44), SAND, puff=.5, line=.9), ear.tint(ellipse(0, -42, 10, 34), "#ff8c9c", 2)
    b.fur(even((0, -38), (34, -34), (54, -4), (48, 26), (24, 42), (0, 45)), SAND, puff=.6, line=.9)
    b.tint(both(ellipse(24, 24, 22, 15)) + ellipse(0, 30, 20, 14), "#fff6e4", 4), b.tint(both(ellipse(40, 18, 9, 6)), "#ff8a78", 3)
    b.eye(23, -2, 15, "#6a3410", pupil=.66)
    b.gloss(even((0, 12), (9, 13), (5, 21), (0, 22)), "#e05878", puff=.8), b.smile(27, 20)
    b.paint(both(stroke("M22 22Q44 18 66 24M22 26Q42 28 60 38", 1.6)), "#8a5028")
    if hat:
        b.draw(turban, 0, -34, .94)


# --- the thief

def magpie(b, mask=True):
    b.fur(both("".join(moved(leaf(40, 18), 30, -30, 1, t) for t in (28, 52))), "#2c3470", puff=.5)
    b.gloss(even((0, -50), (34, -42), (52, -6), (44, 30), (20, 48), (0, 50)), "#28305c", "#141830", puff=.6, line=.9)
    b.tint(both(ellipse(26, -32, 18, 8)), "#48e0d8", 4), b.fur(even((0, 22), (24, 22), (34, 36), (18, 50), (0, 51)), "#ffffff", puff=.4, line=0, lift=0)
    if mask:
        b.real(even((0, -18), (20, -28), (50, -24), (54, -6), (40, 10), (14, 8), (0, 2)), "#e84858", puff=.35, material="soft", texture="cloth"), b.real("M50 -18L78 -30L72 -14L80 0L52 -6Z", "#e84858", material="soft", texture="cloth")
    b.eye(23, -8, 12.5, "#ffd020", slant=10, pupil=.55)
    b.real("M-13 8Q0 -4 13 8Q10 24 0 44Q-10 24 -13 8Z", "#ffb430", puff=.8), b.carve(stroke("M-10 16Q0 22 10 16", 1.6), 1.2)


# --- the lamp and who lives in it

def lamp(b):
    b.sub(-8, 8, 1.02, -6).draw("oil_lamp"), b.real(taper([(54, -4), (66, -22), (48, -38), (60, -56)], [4, 11, 13, 2]), "#68f0e0", material="gem", puff=.7)


def camel(b):
    """The head of the giant."""
    b.fur(both(moved(ellipse(0, -12, 9, 17), 34, -34, 1, 48)), "#28b4ac", puff=.6, line=.9)
    b.fur(even((0, -56), (28, -50), (36, -20), (27, 8), (29, 34), (27, 54), (14, 67), (0, 69)), "#34c8bc", puff=.6, line=.9)
    b.tint(even((0, 22), (20, 24), (26, 44), (16, 62), (0, 64)), "#c8fff4", 3)
    b.fur("M-20 -44Q-34 -62 -20 -74Q-20 -64 -12 -62Q-14 -80 2 -88Q0 -72 10 -66Q18 -72 18 -82Q34 -64 20 -44Q0 -36 -20 -44Z", "#177078", puff=.7), b.metal(stroke("M-24 -44Q0 -34 24 -44", 6)), b.jewel(circle(0, -39, 7), "#f02c78")
    b.eye(20, -14, 12, SAFFRON, slant=-8, pupil=.5)
    b.fur(both("M4 -28Q20 -40 40 -26L38 -17Q20 -26 6 -18Z"), "#177078", puff=.6)
    b.mark(both(stroke("M7 30Q15 24 17 32", 5)), "#0e5860"), b.smile(44, 36, 15), b.real(rect(-10, 45, 9.4, 8, 2) + rect(.6, 45, 9.4, 8, 2), "#fffdf0", puff=.3), b.carve(stroke("M0 34V45", 2), 1.4)
    b.metal(both(circle(46, -16, 8)) + both(hoop(46, -6, 9, 4)))


def smoke(b):
    b.real(taper([(0, -20), (10, 26), (-16, 60), (14, 92), (-4, 122)], [30, 29, 22, 12, 2]), "#48e4d4", "#2890b0", material="gem", puff=.7, line=.7)
    b.shine(stroke("M-14 -6Q-6 26 -22 56", 5), .35)


def chest(b):
    b.fur(even((0, -34), (30, -38), (58, -22), (52, 12), (32, 36), (0, 42)), "#34c8bc", puff=.6, line=.9), b.tint(even((0, -6), (26, -10), (24, 28), (0, 34)), "#b8fff0", 5)
    b.carve(stroke("M0 -14V26M-34 -2Q-16 12 0 2Q16 12 34 -2", 1.6), 1)
    b.real("M-44 24Q0 42 44 24L38 44Q0 58 -38 44Z", "#f02c78", material="soft", texture="cloth"), b.metal(even((0, 28), (12, 30), (12, 46), (0, 50))), b.jewel(circle(0, 39, 6), SAFFRON)
    b.metal(stroke("M-30 -32Q0 4 30 -32", 6)), b.jewel(circle(0, -10, 7), "#f02c78")


def giant_arm(b, side):
    b = b.sub(side * 50, -24, flip=side < 0)
    b.fur(taper([(0, 0), (4, 24), (0, 46)], [20, 19, 15]), "#34c8bc", puff=.7, line=.9), b.metal(stroke("M-16 42Q0 50 16 42", 9))
    b.fur(circle(0, 64, 20), "#4cd8cc", puff=.7, line=.9)
    b.carve(stroke("M-9 62V78M0 64V82M9 62V78", 2), 1.4)


def giant_rig():
    rig = Rig("giant", scale=1.9).part("root", at=(0, 120))
    rig.part("smoke", smoke, at=(0, 112), on="root", joints=7, along="y").part("back", Fig(giant_arm, side=-1), at=(-50, -24), on="chest").part("chest", chest, at=(0, 30), on="root")
    rig.part("head", camel_up, at=(0, -34), on="chest").part("arm", Fig(giant_arm, side=1), at=(50, -24), on="chest")
    floats = wave("root", "at", (0, 7)) + wave("smoke", "bend", 26, .2) + wave("head", "angles", 4, .15)
    rig.state("Idle", 2.4, floats + wave("back", "angles", 6, .1) + wave("arm", "angles", -6, .1))
    rises = keys("root", "scale", (0, (.05, .05)), (.35, (.7, 1.15), "OutQuad"), (.6, (1.08, .94), "OutQuad"), (.75, (1, 1))) + keys("root", "angles", (0, -30), (.5, 8, "OutQuad"), (.75, 0))
    rig.state("Come", 1.2, rises + wave("smoke", "bend", 40, 0, 2) + keys("arm", "angles", (0, 0), (.7, 120, "OutBack"), (1, 20)) + keys("back", "angles", (0, 0), (.7, -120, "OutBack"), (1, -20)), loops=False)
    rig.state("Strike", .8, keys("arm", "angles", (0, 10), (.35, 150, "OutQuad"), (.5, -62, "InQuad"), (.75, -50), (1, 10, "InOutSine")) + keys("chest", "angles", (0, 0), (.35, 12, "OutQuad"), (.5, -12, "InQuad"), (1, 0)) +
              keys("head", "angles", (0, 0), (.35, 10), (.5, -12), (1, 0)) + wave("smoke", "bend", 20), loops=False)
    rig.state("Go", .9, keys("root", "scale", (0, (1, 1)), (.2, (1.14, .88), "OutQuad"), (.7, (.3, 1.3), "InQuad"), (1, (.02, .02))) + wave("smoke", "bend", 50, 0, 2) + wave("arm", "angles", 30, 0, 2), loops=False)
    rig.add_to(album)


def camel_up(b):
    b.draw(camel, 0, -88, .94)


# --- what they quarrel about

def carpet(b):
    b = b.sub(0, 0, 1, -12)
    wavy = "M-66 -14Q-40 -40 -10 -22Q24 -4 60 -30L66 14Q30 40 -6 22Q-34 8 -60 30Z"
    for x, y in ((-62, 4), (-60, 16), (-64, -6), (62, -22), (64, -8), (66, 4)):
        b.real(circle(x + (7 if x > 0 else -7), y, 5.5), SAFFRON)
    b.fur(wavy, "#e8384c", puff=.35, line=.9, texture="cloth")
    b.paint("M-54 -8Q-36 -26 -10 -10Q22 6 52 -16L56 8Q28 26 -6 10Q-32 -4 -50 16Z", TEAL), b.paint("M-44 -4Q-32 -14 -10 -2Q20 12 44 -6L46 4Q26 16 -6 3Q-30 -8 -42 6Z", "#5a1468")
    b.metal(star(2, 2, 13, 6, 8), "gold", puff=.5)


def knife(b):
    b = b.sub(6, 4, 1.02, 38)
    b.metal("M-12 -2Q-20 -44 20 -78Q14 -34 14 -2Z", "silver", chisel=9)
    b.metal(stroke("M-24 2H24", 10)), b.fur("M-8 6H8Q4 24 10 40Q0 50 -12 42Q-6 22 -8 6Z", "#7c28c8", puff=.8), b.metal(ellipse(-1, 46, 15, 8)), b.jewel(circle(0, 2, 6.5), "#f02c48"), b.carve(stroke("M-6 18H6M-5 28H7", 1.6), 1)


def draw_chosen(look_, w, h, what):
    return stack(backing(look_, w, h, "#ffd040", "octagon").render(outline=1.4), what(look_, w, h))


CARDS = [letter(each) for each in "10 J Q K A".split()]
album.symbols([None, *CARDS, bare(knife), bare(carpet), tile(magpie, "teal", "arch"), tile(jerboa, "purple", "arch"), labelled(lamp, "WILD", "blue")])
album.symbols({f"lit_{i + 1:02}": Symbol(draw_chosen, what) for i, what in enumerate([*CARDS, *(bare(Fig(each, zoom=.86)) for each in (knife, carpet, magpie, jerboa))])})


# --- the hunt for the bag

def feet(b, colour=SAND):
    b.fur(both(ellipse(16, 64, 19, 7)), colour, puff=.8), b.fur(both(taper([(10, 42), (15, 60)], [10, 5])), colour, puff=.6)


def waistcoat(b):
    b.fur(even((0, -6), (22, 0), (30, 24), (28, 44), (12, 54), (0, 55)), SAND, puff=.6, line=.9), b.tint(ellipse(0, 30, 14, 20), "#fff6e4", 4)
    b.fur(both("M8 -4L24 2L32 26L29 44L14 46Q20 20 8 -4Z"), "#1c9c98", puff=.5, texture="cloth"), b.real(stroke("M-29 42Q0 52 29 42", 8), "#f02c78", material="soft"), b.metal(both(stroke("M11 2Q21 24 16 42", 3)))


def tail(b):
    b.fur(taper([(-16, 36), (-40, 44), (-64, 22), (-92, 26)], [5, 4, 4, 4]), SAND, puff=.8), b.fur(moved(leaf(38, 22), -84, 28, 1, -76), "#4c2c20", "#fff6e4", puff=.5)


def slipper(b):
    b.fur("M-34 8Q-30 -12 -8 -8Q18 -2 34 -18Q44 -26 36 -30Q52 -32 50 -14Q46 14 8 16H-28Q-36 16 -34 8Z", SAFFRON, puff=.6, line=.9), b.paint("M-28 2Q-18 -8 -4 0Q-12 8 -26 8Z", "#7c1c48"), b.jewel(circle(16, 4, 4), TEAL)


def paw(b, side, holds=None):
    b = b.sub(side * 22, 6, turn=-side * 16)
    if holds:
        b.sub(0, 42, .6, 80).draw(holds)
    b.draw("arm", robe="#1c9c98", skin=SAND)


def hero_head(b):
    b.draw(jerboa, 0, -32, .8)


def hero_rig():
    rig = Rig("jerboa", scale=1.7).part("root", at=(0, 66))
    rig.part("tail", tail, at=(-18, 38), on="body", joints=5).part("feet", feet, at=(0, 50), on="root").part("back", Fig(paw, side=-1), at=(-22, 6), on="body").part("body", waistcoat, at=(0, 54), on="root")
    rig.part("head", hero_head, at=(0, 0), on="body").part("arm", Fig(paw, side=1, holds=slipper), at=(22, 6), on="body")
    swishes = wave("tail", "bend", 22) + wave("tail", "angles", 8, .2)
    leaps = keys("root", "at", (0, (0, 0)), (.45, (0, 46), "OutQuad"), (.9, (0, 0), "InQuad"), (1, (0, 0))) + keys("feet", "angles", (0, 0), (.3, -30), (.8, 16), (1, 0))
    rig.state("Idle", 2, breathe("body", "head", ("back", "arm"), 1.3) + swishes)
    rig.state("Run", .42, leaps + wave("head", "angles", 5) + swishes + hold("arm", "angles", 40) + hold("back", "angles", -40) + hold("body", "angles", -10))
    rig.state("Throw", .7, keys("arm", "angles", (0, 30), (.35, 170, "OutQuad"), (.55, 50, "InQuad"), (1, 20)) + keys("body", "angles", (0, 0), (.35, 12, "OutQuad"), (.55, -16, "InQuad"), (1, 0)) + swishes, loops=False)
    rig.state("Cheer", .8, hop("root", 44) + wave("arm", "angles", 14) + wave("back", "angles", -14) + swishes)
    rig.add_to(album)


def thief_body(b):
    b.gloss(taper([(-14, 30), (-50, 44), (-92, 34)], [16, 13, 5]), "#28305c", puff=.5), b.gloss(taper([(-16, 34), (-56, 52), (-84, 52)], [12, 8, 3]), "#2888a8", puff=.5)
    b.gloss(even((0, -8), (22, -2), (32, 22), (24, 46), (0, 54)), "#28305c", "#141830", puff=.6, line=.9), b.fur(ellipse(8, 30, 17, 20), "#ffffff", puff=.4, line=0, lift=0)
    b.real(stroke("M-26 4Q0 16 26 4", 9), "#e84858", material="soft")


def thief_feet(b):
    b.real(stroke("M-10 44L-13 62M-24 65L-13 61L-2 65M10 44L13 62M2 65L13 61L26 65", 5), "#ffb430")


def thief_head(b):
    b.draw(magpie, 0, -30, .72)


def thief_wing(b):
    b = b.sub(-14, 8)
    b.gloss(taper([(0, 0), (6, 20), (0, 44)], [13, 15, 5]), "#2c3470", puff=.6, line=.9), b.tint(taper([(0, 6), (6, 22), (0, 40)], [5, 7, 2]), "#48e0d8", 3)


def thief_rig():
    rig = Rig("magpie", scale=1.6).part("root", at=(0, 66))
    rig.part("feet", thief_feet, at=(0, 46), on="root").part("body", thief_body, at=(0, 54), on="root").part("head", thief_head, at=(0, 0), on="body").part("wing", thief_wing, at=(-14, 8), on="body")
    runs = wave("root", "at", (0, 9), 0, 2) + wave("feet", "angles", 26) + wave("body", "angles", 5, .2) + wave("wing", "angles", 40, 0, 2) + wave("head", "angles", 6, .3)
    rig.state("Run", .5, runs)
    rig.add_to(album)


hero_rig(), thief_rig(), giant_rig()


# --- the bazaar

def dome(b, colour=TEAL):
    b.fur(rect(-58, 0, 116, 120), "#f0c090", puff=.1, lift=0), b.fur("M-60 4C-84 -60 -24 -78 0 -120C24 -78 84 -60 60 4Z", colour, puff=.6), b.metal(taper([(0, -112), (0, -150)], [4, 2]) + circle(0, -128, 7))
    b.carve(stroke("M-34 2Q-44 -50 -2 -108M34 2Q44 -50 2 -108M0 2V-106", 2), 1.2), b.metal(rect(-64, 0, 128, 9, 3))
    b.paint("".join(f"M{x - 11} 92V48Q{x - 11} 34 {x} 24Q{x + 11} 34 {x + 11} 48V92Z" for x in (-34, 0, 34)), "#ffd070", "light")


def tower(b, colour="#f078a8"):
    b.fur(rect(-17, -60, 34, 300), "#f4c898", puff=.5), b.fur(rect(-27, -66, 54, 14, 4) + rect(-24, 60, 48, 12, 4), "#d89060", puff=.5)
    b.fur("M-20 -66C-30 -96 -8 -106 0 -130C8 -106 30 -96 20 -66Z", colour, puff=.6), b.metal(taper([(0, -124), (0, -152)], [3, 2])), b.paint("M-8 -14V-34Q-8 -42 0 -48Q8 -42 8 -34V-14Z", "#ffd070", "light")


def stall(b, colour="#e8384c", goods=SAFFRON):
    b.fur(rect(-92, -30, 9, 130) + rect(83, -30, 9, 130), "#8c5028", puff=.6), b.fur(rect(-100, 46, 200, 56, 5), "#a05c30", puff=.2, texture="wood")
    for x in range(-3, 4):
        b.fur(f"M{x * 28 - 14} -60H{x * 28 + 14}L{x * 32 + 16} -14Q{x * 32} 2 {x * 32 - 16} -14Z", colour if x % 2 else "#fff4dc", puff=.35, texture="cloth")
    for i, shade in enumerate((goods, "#30b8a8", "#f05090", "#8c48d0")):
        b.fur(f"M{i * 46 - 90} 46L{i * 46 - 69} {12 - i % 2 * 8}L{i * 46 - 48} 46Z", shade, puff=.5, texture="stone")


def hanging_lamp(b, colour=TEAL):
    b.metal(stroke("M0 -90V-34", 3) + "M-16 -26Q0 -48 16 -26Z"), b.jewel("M-18 -26H18Q38 6 0 40Q-38 6 -18 -26Z", colour), b.metal(stroke("M-18 -26H18M-26 0Q0 12 26 0M0 -26V38", 3) + circle(0, 44, 6))


def bazaar(g, free=False):
    g.sky(470, .2, sun=(1010, 150))
    g.put(tower, 330, 530, 290, .5).put(Fig(dome, colour="#a04890"), 480, 540, 230, .5).put(Fig(dome, colour="#8c5cc8"), 900, 540, 260, .5).put(tower, 1060, 530, 330, .45).put(Fig(dome, colour="#c85890"), 1190, 540, 230, .5).mist(505, 60, .5)
    g.put(Fig(dome, colour="#f078a8"), 1260, 520, 330, .2).put(Fig(tower, colour=TEAL), 1130, 520, 400, .22).put(dome, 190, 520, 370, .18).put(tower, 345, 520, 420, .22)
    g.plain(510, "#c87858", .12, 6)
    g.put(Fig(stall, colour="#1c9c98", goods="#f05090"), 1230, 604, 190, 0, "#5c2c10").put(stall, 210, 604, 190, 0, "#5c2c10")
    g.glow(170, 566, 230, "#ff9030", .4).glow(1270, 566, 230, "#ff9030", .4)
    return g.specks(60 if free else 26, "#ffd890", (80, 600), (1, 3))


def moonlit(g):
    return bazaar(g, free=True)


def medallion(is_front):
    """What the giant's wheel carries."""
    p = backing(look, 168, 168, "purple" if is_front else "teal", "round", 9)
    return p if is_front else fit(p, hanging_lamp, 84, 82, 110, 110)


album.ground("bg_main", bazaar, "dusk", tint=.35)
album.ground("bg_free", moonlit, "night", tint=.2)
album.reels(5, 3, cell=(150, 140), light=None)
album.add("free_reel_back", frames.reel_back, look, 750, 420, 5, "#0c4a60", density=1)
for name_, colour_ in (("lamp_teal", TEAL), ("lamp_pink", "#f03c88"), ("lamp_gold", SAFFRON)):
    album.figure(name_, Fig(hanging_lamp, colour=colour_), 62, 150)
album.figure("slipper", slipper, 76, 50)
album.figure("bag", Fig("money_bag", colour="#f02c78"), 110, 120)
album.add("medallion", medallion, True)
album.add("medallion_back", medallion, False)
album.word("name", "Obrenth", 58, arch=6)
album.word("word_free", "FREE GAMES", 92, arch=8)
album.plate("plate")
album.panel("sheet", 1120, 556)
album.entrance("12_Obrenth", "Obrenth", jerboa, company=[lamp, magpie])
band = Band("E", "sand", "pluck", 114)
album.sounds("slot", band, without=("count", "count_end", "win_medium", "win_large"))
album.sounds("scatter_4 scatter_5 level_up collect music_bonus".split(), band)
album.sound("line", band.jingle, (5, 8), .05)
for name_, words_ in (("says_hero", "hop hop hooray"), ("says_thief", "kra kra"), ("says_giant", "ho ho ho ho")):
    album.sound(name_, band.call, words_)
album.sound("strike", lambda: effect(.9, (synth.whoosh(.3, 300, 2400, .6), 0, .6), (synth.drum(52, .7), .26, 1), (synth.rumble(.5), .26, .5)))
album.sound("spark", lambda: effect(.5, (synth.whoosh(.3, 900, 6000, .5), 0, .6), (synth.glide(700, 2400, .25), 0, .08)))
album.sound("vanish", lambda: effect(1.2, (synth.whoosh(1, 4200, 350, .4), 0, .6), (synth.glide(1600, 200, .9), 0, .08)))
album.sound("chase", lambda: effect(1.3, *[(synth.drum(150 + 40 * (i % 2), .1, 1), i * .105, .6) for i in range(11)], level=-20))
