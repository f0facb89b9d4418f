"""The palace garden at dusk and at night, the treasury, and the tree of fortune: sapling, tree, tree of gold."""
from games.gravona import album
from studio import *


def garden(g):
    colour = "#3a3ab0" if g.hour == "night" else "#b02850"
    g.sky(480, .25, (720, 300) if g.hour == "sunset" else None).rays(720, 300, 900, g.sun, .2)
    g.range("peaks", 440, 240, colour, .5).range("peaks", 520, 220, darker(colour, .3), .25).pair("pagoda", 330, 480, 210, .36).mist(520)
    g.light = (1 + g.light) / 2
    g.pair("cloud", 360, 510, 80, .15).pair("pagoda", 130, 570, 380).pair("cloud", 250, 620, 125).pair("cloud", 40, 630, 140).pair("cloud", 560, 650, 130)
    g.pair("branch", 165, -20, 240, hangs=True).specks(90)


def treasury(g):
    g.fill("#1c0638", "#5a1a9a", "#a83ac8", "#2a0840").glow(720, 260, 700, "#ffd890", .8).rays(720, 260, 900)
    pillar = Fig("pillar", colour="#6a22b8")
    g.pair(pillar, 300, 650, 660, .15).pair(pillar, 90, 660, 680).pair("hoard", 420, 620, 120).pair("hoard", 180, 600, 170).pair("ingot", 200, 460, 70).specks(160)


def emblem(b):
    b.draw("dragon", 0, -8, cast="gold"), b.draw("hoard", 0, 54, .9, rows=4)


album.ground("bg_main", garden, "sunset")
album.ground("bg_free", garden, "night", tint=0)
album.ground("bg_jp", treasury)
album.figure("lantern", Fig("lantern", cord=150), 90, 190, pivot=(.5, 1))
album.figure("cloud", "cloud", 260, 130, density=1)


def leaves(cluster, size, grow_, seed):
    """Leaves round (x, y, r), pointing outwards, in rings that don't touch each other."""
    x, y, r = cluster
    g = np.random.default_rng(seed)
    out = []
    ring = 0
    at = r
    while at > 0:
        count = max(1, int(math.tau * at / (size * .95)))
        for i in range(count):
            t = math.tau * (i + .5 * (ring % 2)) / count + g.normal() * .08
            out.append((ring, x + at * math.cos(t), y + at * .86 * math.sin(t), math.degrees(t) + 90 + g.normal() * 14, size * g.uniform(.85, 1.15) * grow_))
        at -= size * .72
        ring += 1
    return out


LEAF = "M0 4C-7 2 -9 -9 0 -20C9 -9 7 2 0 4Z"


def tree(level):
    """480 by 430; the roots stand on the rim of a bowl."""
    p = Picture(480, 430, 1.25, 2)
    metal = level == 2
    bark = ("#c8783a", "#5a2408")
    if level == 2:
        p.under(filled(circle(240, 180, 230), (0, "#fff6c0", .95), (.45, "#ffb83a", .45), (1, "#ff8a00", 0), radial=(.5, .5, .5)))
    top = (250, 170, 120)[level]
    # trunk: strands that wind round each other
    wide = (26, 40, 46)[level]
    limbs = {0: [([(240, 350), (232, 300), (246, 250), (238, 214)], [wide, 20, 15, 9]), ([(242, 290), (278, 262), (300, 238)], [13, 10, 5]), ([(238, 270), (204, 246), (188, 226)], [12, 9, 5])],
             1: [([(240, 352), (228, 290), (250, 220), (236, 130)], [wide, 34, 27, 10]), ([(240, 270), (300, 232), (346, 190)], [25, 17, 7]), ([(236, 262), (176, 226), (134, 190)], [24, 17, 7]), ([(246, 214), (286, 166), (306, 120)], [17, 12, 6]), ([(240, 220), (196, 168), (180, 124)], [17, 12, 6])],
             2: [([(240, 352), (226, 286), (252, 210), (238, 100)], [wide, 40, 32, 12]), ([(240, 274), (318, 236), (386, 196)], [29, 20, 8]), ([(236, 268), (160, 232), (94, 198)], [29, 20, 8]), ([(246, 210), (310, 154), (344, 96)], [21, 14, 7]), ([(240, 216), (174, 158), (138, 98)], [21, 14, 7])]}[level]
    for points, w in limbs[1:] + limbs[:1]:
        shape = taper(points, w)
        p.form(shape.replace("{fill}", "#fff") if metal else filled(shape, *bark), "gold" if metal else "soft", puff=.8, line=.8, spread=4)
    s = wide / 46
    p.carve(line(f"M{240 - 8 * s} 346Q{226 - 6 * s} 300 {240 - 4 * s} 250M{240 + 10 * s} 346Q{234 + 8 * s} 296 {250 + 3 * s} 236", 2.2, "#000"), .8)
    clusters = {0: [(238, 206, 34), (304, 226, 26), (184, 214, 26)],
                1: [(130, 180, 46), (350, 180, 46), (178, 112, 48), (306, 108, 48), (240, 82, 54), (240, 150, 46)],
                2: [(88, 200, 46), (392, 198, 46), (126, 130, 52), (354, 128, 52), (190, 84, 52), (290, 82, 52), (196, 154, 52), (288, 154, 52), (240, 112, 50)]}[level]
    tones = [("#0a5a34", "#064022"), ("#128a48", "#0a5a30"), ("#3ac05a", "#12803a"), ("#a8f07a", "#3ab04a")]
    if metal:
        tones = [("#a8600e", "#a8600e"), ("#d0800e", "#d0800e"), ("#f0b040", "#f0b040"), ("#ffffff", "#ffffff")]
    size = (19, 22, 24)[level]
    back = "".join(ellipse(x, y, r * 1.02, r * .88) for x, y, r in clusters)
    p.form(back.replace("{fill}", "#a06a20") if metal else filled(group(back, fill="{fill}"), "#0c5a34", "#04301c"), "bronze" if metal else "soft", puff=.5, line=.8, spread=5)
    for ring in range(4):
        for odd in (0, 1):
            body = ""
            for i, c in enumerate(clusters):
                for r, x, y, t, k in leaves(c, size, 1.42, i * 7 + level):
                    if min(r, 3) == ring and (int(x * 3 + y) % 2 == odd):
                        body += f'<path d="{LEAF}" transform="translate({x:.1f} {y:.1f}) rotate({t:.0f}) scale({k / 20:.2f})"/>'
            if body:
                p.form(filled(f'<g fill="{{fill}}">{body}</g>', *tones[ring]), "gold" if metal else "gloss", puff=.55, line=.5, spread=3, shade=.6)
    # fruit
    fruit = {0: [(238, 222, 11), (300, 238, 9), (186, 228, 9)], 1: [(128, 214, 14), (352, 212, 14), (180, 146, 14), (304, 144, 14), (240, 118, 15), (240, 186, 14)],
             2: [(84, 226, 17), (396, 224, 17), (132, 148, 17), (350, 146, 17), (196, 96, 16), (286, 96, 16), (170, 196, 17), (312, 196, 17), (240, 138, 18)]}[level]
    for i, (x, y, r) in enumerate(fruit):
        p.form(line(f"M{x} {y - r - 8}L{x + .1} {y - r + 3}", 2.4, "#e0182c"), "gloss", puff=.8, lift=.5)
        if level == 2 and i % 2:
            p.form(filled(circle(x, y, r), "#ff8a7a", "#e0142c", "#8a0420", radial=(.4, .3, .8)), "gem", puff=.9, line=1)
            p.form(line(f"M{x - r * .5} {y - r * .9}H{x + r * .5}", 4, "#fff"), "gold", puff=.9)
        else:
            Pen(p).draw("cash", x, y, r / 54)
    # the bowl
    w = (84, 104, 120)[level]
    p.form(filled(path(f"M{240 - w} 350H{240 + w}Q{240 + w * .98} 398 {240 + w * .5} 412H{240 - w * .5}Q{240 - w * .98} 398 {240 - w} 350Z"), "#ff6a4a", (.5, "#c8102a"), "#5a0414"), "gloss", puff=.45, line=1, spread=6)
    p.form(line(f"M{240 - w} 350H{240 + w}", 15, "#fff"), "gold", puff=.85, line=1, spread=4)
    p.form(line(f"M{240 - w * .5} 414H{240 + w * .5}", 11, "#fff"), "gold", puff=.85, line=1)
    p.form(text("8", 240, 397, 42, "#fff", stroke="#fff", stroke_width=1) if level == 2 else star(240, 383, 19, 9, fill="#fff"), "gold", puff=.8, spread=2)
    g = np.random.default_rng(level)
    for i in range((5, 11, 18)[level]):
        x = 240 + g.uniform(-.82, .82) * w
        if abs(x - 240) < wide * .5:
            continue
        y = 338 - (1 - abs(x - 240) / w) * (5, 9, 15)[level] + g.normal() * 2
        p.form(moved(ellipse(0, 0, 11, 7.5, "#fff"), x, y, 1, g.uniform(-25, 25)), "gold", bevel=3, line=.6, spread=2)
    return p.render(outline=2.2)


for i in range(3):
    album.add(f"tree_{i}", tree, i, pivot=(.5, .04), density=1.25)


def twinkle_ring(w, h):
    image = motion.empty(w, h)
    g = np.random.default_rng(2)
    for i in range(14):
        a = math.tau * i / 14
        motion.twinkle(image, (w / 2 + math.cos(a) * w * .40) * 1.5, (h / 2 + math.sin(a) * h * .38) * 1.5, g.uniform(14, 34), 1, ("#ffffff", "#ffe27a")[i % 2])
    return image


album.add("tree_star", twinkle_ring, 240, 170)
