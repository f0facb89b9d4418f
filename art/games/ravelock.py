"""Ravelock: sandy shallows at noon, seen from above. A greedy shark with a crown and a bib hunts eight dishes."""
from band import effect, tone
from rig import *
from studio import *
from synth import bubble, crack, drum, rumble, whoosh

SAND, SEA = "#e8d8a0", "#0a88a8"
look = Look((SAND, SEA), metal="pearl", ornament="waves", letters="round", accent="gold")
album = Album("ravelock", look)
chance = np.random.default_rng(25)


# --- dishes and hunters, from above, their heads downwards

def lionfish(b):
    for turn in (34, 58, 82, 106, 130):
        b.fur(both(taper([(10, 6), *[(10 + r * math.sin(math.radians(turn)), 6 - r * math.cos(math.radians(turn))) for r in (26, 52)]], [11, 8, 1])), "#fff0dc", line=.5)
        b.mark(both(stroke(f"M{10 + 30 * math.sin(math.radians(turn)):.1f} {6 - 30 * math.cos(math.radians(turn)):.1f}l5 6", 5)), "#c02c1c")
    b.draw("top_clownfish", colour="#d83c24", stripes="#fff4e4")


def ammonite(b):
    b.fur(both(taper([(5, 40), (16, 56), (10, 68)], [7, 6, 2])) + taper([(0, 42), (0, 60), (0, 70)], [7, 6, 2]), "#f8b4a0"), b.fur(ellipse(0, 38, 22, 16), "#f8a488"), b.eye(13, 40, 7, pupil=.7)
    b.gloss(circle(0, -6, 40), "#b868e0", puff=.8)
    for r in (30, 20, 11):
        b.carve(hoop(0, -6, r, 3), 1.2)
    b.mark("".join(moved(taper([(0, -38), (3, -26), (0, -14)], [6, 5, 2]), 0, -6, 1, turn) for turn in range(0, 360, 30)), "#f8d8ff")


FOODS = [Fig("top_clownfish"), Fig("top_butterflyfish"), Fig(lionfish), Fig("top_angler", colour="#5c7c34", fins="#c8e060"), Fig("top_crab"), Fig("top_lobster"), Fig(ammonite), Fig("top_turtle")]
NAMES = ["CLOWNFISH", "ANGELFISH", "LIONFISH", "MONKFISH", "CRAB", "LOBSTER", "AMMONITE", "TURTLE"]
HUNTERS = {"normal": "#5c88b8", "silver": "#dce8f8", "gold": "#ffc020", "king": "#9048d8"}


def hunter(b, colour, crown=False):
    b.draw("top_shark", colour=colour)
    if crown:
        b.draw("crown", 0, 16, .42)


def face(b, kind):
    """It comes straight at you."""
    b.draw("shark", colour=HUNTERS[kind])
    b.real(even((0, 44), (17, 44), (22, 60), (0, 78)), "#ffffff", material="soft", puff=.3), b.mark(stroke("M-14 50H14M-15 57H15M-12 64H12", 2.5), "#e83c3c")
    if kind == "king":
        b.draw("crown", 0, -56, .62)


for number, (figure_, scale, by) in enumerate(zip(FOODS, (.72, .74, .72, .74, .72, .74, .66, .8), (1, 1, .8, .8, .15, .3, .15, .3))):
    rig = Rig(f"food_{number}", scale).part("body", figure_, at=(0, 20), joints=8, along="y")
    rig.state("swim", .9, swim("body", by=by) + (wave("body", "angles", 6) if by < .5 else [])).add_to(album, density=1.25)
for kind, colour in HUNTERS.items():
    rig = Rig("shark_" + kind, 1.7 if kind == "normal" else 2.1).part("body", Fig(hunter, colour=colour, crown=kind == "king"), at=(0, 26), joints=8, along="y")
    rig.state("swim", 1, swim("body", by=.8))
    rig.state("eat", .6, swim("body", by=1.4) + keys("body", "scale", (0, (1, 1)), (.4, (1.12, .9), "OutQuad"), (.6, (.92, 1.16), "OutBack"), (1, (1, 1))))
    for state, sizes in {"emit": ((1, 1), (1.2, 1.1)), "emit_reverse": ((1.2, 1.1), (1, 1))}.items():
        rig.state(state, .6, keys("body", "scale", (0, sizes[0]), (1, sizes[1], "InOutSine")) + wave("body", "angles", 4, 0, 2), loops=False)
    rig.add_to(album, density=1.25)


# --- the place

def shallows(tint, deep):
    def paint(g):
        g.fill(lighter(tint, .2), tint, darker(tint, .08)).plain(0, tint, 0, 3, .12)
        for x, y, r in ((720, 300, 620), (300, 200, 300), (1150, 420, 340)):
            g.glow(x, y, r, "#e8fff4", .3)
        ripples = "".join(blurred(line(smooth([(x, y + 16 * math.sin(x / 70 + y)) for x in range(-40, 1500, 60)], False), 3.5, "#ffffff", opacity=".34"), 1.2) for y in range(20, 640, 46))
        g.layer(Picture(1440, 640, 1, 1).flat(ripples))

        def edge_(g):
            for i, (x, y, h) in enumerate(((30, 130, 150), (70, 610, 190), (190, 640, 110), (1410, 140, 150), (1370, 620, 200), (1250, 645, 110), (250, 60, 80), (1190, 66, 84))):
                g.put(Fig(("coral", "rock", "kelp")[i % 3], colour=(deep, "#a89c88", "#38a068")[i % 3]), x, y, h)
            return g
        return edge_
    return paint


album.ground("ground_0", shallows("#68dcd8", "#ff7c6c"), "noon"), album.ground("ground_1", shallows("#f4e0a4", "#f878b8"), "noon"), album.ground("ground_2", shallows("#5cacf4", "#ffa040"), "noon")


# --- the board

def slab(width, height, colour, rim="gold", r=14):
    p = Picture(width, height)
    p.form(rect(2, 1.5, width - 4, height - 5, r, "#fff"), rim, bevel=3)
    inner = rect(6, 5.5, width - 12, height - 13, r - 4)
    p.form(filled(inner, lighter(colour, .16), darker(colour, .2)), "gloss", bevel=2.5, lift=0)
    return p


def group(b, first):
    for i, x in enumerate((-54, -18, 18, 54)):
        FOODS[first + i](b.sub(x, 0, .5))


PICTURES = FOODS + [Fig(group, first=0), Fig(group, first=4)] + [Fig(face, kind=kind) for kind in ("silver", "gold", "king")]


def item(number, state):
    wide, high = (112, 104) if number < 8 else (160, 70) if number < 10 else (118, 112)
    colour = ("#0c9ab8", "#e88c28", "#8a2a8a")[0 if number in (0, 1, 2, 3, 8) else 1 if number < 10 else 2]
    p = slab(wide, high, "#ffd83c" if state == "bet" else colour, "gold" if state == "bet" else "pearl")
    fit(p, PICTURES[number], wide / 2, high / 2 - 9, wide - 26, high - 34)
    return motion.greyed(pixels(p), 1) if state == "die" else p


def gate(shut):
    p = Picture(118, 112)
    b = Pen(p, 59, 54)
    for x in range(-42, 43, 21):
        b.metal(rect(x - 4 + (0 if shut else 3), -44, 8, 92, 4), "silver")
    b.metal(rect(-50, -30, 100, 9, 4) + rect(-50, 24, 100, 9, 4), "silver")
    return p


def ring(colour, first):
    size = 74 if first else 60
    p = Picture(size, size)
    b = Pen(p, size / 2, size / 2 - 1)
    b.metal(circle(0, 0, size / 2 - 3)), b.gloss(circle(0, 0, size / 2 - (8 if first else 6)), colour, puff=.3)
    return p


def cracked():
    p = Picture(1000, 620, 1, 1)
    lines = "".join(line("M500 310L" + "L".join(f"{500 + r * math.cos(a + chance.uniform(-.12, .12)) * 1.5:.0f} {310 + r * math.sin(a + chance.uniform(-.12, .12)):.0f}" for r in (60, 130, 210, 300)), 4, "#ffffff") for a in np.linspace(0, 6, 14))
    rings = "".join(f'<polygon points="{" ".join(f"{500 + r * 1.5 * math.cos(a):.0f},{310 + r * math.sin(a):.0f}" for a in np.linspace(0, 6, 12) + chance.uniform(0, .3, 12))}" fill="none" stroke="#ffffff" stroke-width="3" opacity=".8"/>' for r in (80, 170, 260))
    return p.flat(lines + rings).render(outline=1.5, shadow=.4)


def plaque(colour):
    p = Picture(300, 300)
    b = Pen(p, 150, 148)
    b.metal(star(0, 0, 144, 118, 16)), b.gloss(star(0, 0, 130, 106, 16), colour, puff=.3)
    return p


for number in range(13):
    for state in ("usual", "bet", "die"):
        album.add(f"{state}_{number}", item, number, state)
    if not 8 <= number <= 9:
        album.figure(f"icon_{number:02d}", PICTURES[number], 150)
album.add("gate_close", gate, True), album.add("gate_try", gate, False), album.add("prize", frames.glow_frame, 112, 104, "#fff060", .7, border=(44,) * 4)
for name, colour in (("shark", "#f08020"), ("shell", "#1c78d8"), ("fish", "#28a050")):
    album.add("board_" + name, ring, colour, False), album.add("first_" + name, ring, colour, True), album.add("result_" + name, plaque, colour, density=1)
album.add("bite", lambda: Picture(112, 104).flat(blurred(circle(56, 50, 38, "#e02838", opacity=".8"), 4)).render(outline=0, shadow=0))
album.figure("jaws", lambda b: b.real("".join(f"M{x - 7} {-40 * side}L{x} {-8 * side}L{x + 7} {-40 * side}Z" for side in (1, -1) for x in range(-36, 37, 14)), "#ffffff", "#d8e4ec"), 104)


def bones(b, bone="#fffaf0", shade="#d8d0bc"):
    b.real("M-30 0L-52 -17L-45 0L-52 17Z", bone, shade), b.real(stroke("M-34 0H26M-20 -16L-12 0L-20 16M-4 -18L4 0L-4 18M12 -14L18 0L12 14", 6), bone, shade)
    b.real(circle(36, 0, 16), bone, shade), b.paint(circle(40, -4, 4), "#302820")


album.figure("bones", bones, 104)
for kind in ("silver", "gold", "king"):
    album.figure("rush_" + kind, Fig(face, kind=kind), 560, 600, density=1)
album.add("crack", cracked, density=1)
for number, name in enumerate(NAMES + ["", "", "SILVER SHARK", "GOLDEN SHARK", "KING SHARK"]):
    if name:
        album.word(f"word_{number:02d}", name, 42, "#e87c18" if number > 9 else SEA)
album.word("word_ready", "READY", 130, SEA), album.word("word_go", "GO!", 150, "#f0602c")
album.word("you_win", "YOU WIN", 100, "#28a050"), album.word("big_win", "BIG WIN", 120, "#e8541c"), album.word("crazy_win", "CRAZY WIN", 130, "#b028c8")
album.add("field", slab, 140, 52, "#063c50", "pearl", 20, border=(30, 20, 30, 20)), album.add("sign", slab, 420, 84, "#0a6480"), album.add("clock", ring, "#0a6480", True)
album.add("sheet", frames.panel, look, 1120, 556, "#084c64", quality=70)
album.entrance("25_Ravelock", "Ravelock", Fig(face, kind="king"), company=[FOODS[0], FOODS[4], FOODS[7]])


# --- the loops on which the dishes swim

def loop(kind, points=150):
    """Through the 960 x 640 around the middle."""
    for i in range(points):
        t = 2 * math.pi * i / points
        if kind == 0:
            yield 330 * math.cos(t), 85 + 140 * math.sin(t) + 25 * math.sin(3 * t)
        elif kind == 1:
            yield 320 * math.sin(t), 85 + 140 * math.sin(2 * t)
        else:
            yield 250 * math.cos(t) + 90 * math.cos(2 * t), 85 + 115 * math.sin(t) - 70 * math.sin(2 * t)


def paths():
    rows = ["<Waypoints>"]
    for food in range(8):
        for number in range(3):
            name = f"fishPath{food + 1}0{number}"
            nodes = "".join(f"<Node><X>{x:.2f}</X><Y>{y:.2f}</Y></Node>" for x, y in loop(number))
            rows.append(f"<{name}>{nodes}</{name}>")
    return "\n".join(rows + ["</Waypoints>"]) + "\n"


album.file("Ravelock_PathForAll.xml", paths)

# --- sounds

band = Band("A", "blues", "marimba", 106)
for i in range(3):
    album.sound(f"BGM_Bet_{i}", band.varied(seed=i).song, 8, stereo=True)
    album.sound(f"BGM_Play_{i}", band.varied(bpm=132, seed=(5, 9, 10)[i]).song, 8, 1.4, stereo=True)
album.sound("BGM_Wait", band.varied(bpm=92, lead="flute", seed=4).song, 4, .6, stereo=True), album.sound("BGM_SharkPlay", band.varied(bpm=146, lead="horns", beat="war", seed=6).song, 8, 1.7, stereo=True)
album.sound("BGM_WinNormal", band.varied(scale="major", seed=7).song, 4), album.sound("BGM_WinShark", band.varied(scale="major", lead="horns", bpm=126, seed=8).song, 4)
album.sounds({"BetClick": "pick", "BetRangeClick": "bet_up", "ClearBtnClick": "button", "TimePre": "tick", "TimeUp": "hurry", "Ready": "round_start", "Go": "fanfare", "MoneyRolling": "step", "BigWin": "win_big", "CrazyWin": "win_mega", "Emit": "blast"}, band)
album.sound("Swim", lambda b: effect(.7, (whoosh(.6, 200, 1800, .6), 0, .7)), band)
album.sound("Eat", lambda b: effect(.6, (crack(.15, 900), 0, .9), (drum(70, .3), .02, 1), (bubble(300), .2, .4)), band)
for i in range(8):
    album.sound(f"Die_{i}", lambda b, i: effect(.6, (bubble(360 + 60 * i), 0, .6), (bubble(500 + 50 * i), .1, .5), (tone(b, 6 - i, .3, "marimba"), .05, .4), level=-20), band, i)
for i, words in enumerate(["clownfish", "angelfish", "lionfish", "monkfish", "crab", "lobster", "ammonite", "turtle", "silver shark", "golden shark", "king shark", "here comes the shark"]):
    album.sound(f"Word_{i:02d}", band.call, words)
