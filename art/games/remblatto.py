"""Remblatto: a temple gate on an autumn day, in granite and maple red, and a stone lion cub with its ball."""
from studio import *
from families import remblo

look = Look(("#c8481a", "#35505c"), metal="granite", ornament="meander", letters="carved", accent="gold")
album = Album("remblatto", look)
STONE, CURL, RED = "#b4c0c4", "#56808c", "#d8241c"


def curls(b, places, r, colour=CURL, enamel="#e8481c"):
    b.mane("".join(circle(x, y, r) for x, y in places), colour, enamel=enamel, puff=.8)
    b.carve("".join(moved(stroke("M-6 2Q-6 -6 1 -6Q7 -5 6 1Q4 5 0 3Q-2 0 1 -1", 1.5), x, y, r / 10) for x, y in places), 1.1)


def guardian(b, stone=STONE):
    """The head of a stone lion."""
    curls(b, [polar(47, t, 0, 2) for t in range(0, 360, 30)], 14)
    b.fur(both(moved(leaf(30, 26), 30, -24, 1, 58)), stone)
    b.fur(even((0, -38), (26, -33), (41, -10), (41, 18), (26, 38), (0, 43)), stone, texture="stone", line=.9)
    curls(b, [(0, -37), (-15, -35), (15, -35)], 8)
    b.eye(19, -8, 10.5, "#c8601a", pupil=.7)
    b.fur(both(taper([(7, -19), (19, -24), (32, -18)], [5, 8, 3])), darker(stone, .2), puff=.8)
    b.smile(19, 44, 19), b.real(both("M11 21L19 20L15 30Z"), "#ffffff", line=.3)
    b.fur(both(ellipse(12, 13, 15, 9)), lighter(stone, .4), puff=.7), b.fur(ellipse(0, 5, 9, 6.5), darker(stone, .45), puff=.8)


def ball(b):
    b.real(circle(0, 0, 26), RED, puff=.9)
    b.metal(clipped(around(0, 0, 6, hoop(0, -17, 15, 1.8)), circle(0, 0, 25.5)), line=.2), b.jewel(circle(0, 0, 5), "#30c080")


def cub(b, stone=STONE):
    """The hero: it sits with one paw on its ball."""
    curls(b, [(-46, 40), (-53, 24), (-44, 12)], 11)
    b.fur(both(ellipse(30, 56, 19, 17)), darker(stone, .12), texture="stone")
    b.fur(even((0, -6), (26, 4), (33, 40), (24, 68), (0, 70)), stone, texture="stone")
    b.fur(taper([(-19, 24), (-20, 46), (-19, 62)], [22, 19, 20]) + ellipse(-19, 67, 15, 9), lighter(stone, .15)), b.carve(stroke("M-24 65V74M-15 65V74", 1.4))
    b.draw(ball, 32, 56, .86)
    b.fur(taper([(18, 18), (28, 26), (32, 34)], [21, 19, 20]) + ellipse(33, 36, 14, 9), lighter(stone, .15)), b.carve(stroke("M29 35V43M38 35V43", 1.4))
    b.real(stroke("M-27 12Q0 34 27 12", 8), RED), b.draw(guardian, 0, -24, .82, turn=-6, stone=stone), b.metal(circle(0, 31, 8)), b.carve(stroke("M0 32V38", 1.6))


def maple(b, colour="#e83818"):
    b.fur("".join(moved(leaf(size, size * .48), 0, 18, 1, turn) for turn, size in ((-105, 36), (105, 36), (-68, 54), (68, 54), (-34, 66), (34, 66), (0, 76))) + stroke("M0 18V48", 4), colour, puff=.2)


def gate(b):
    b.fur(rect(-64, 70, 128, 9, 1) + rect(-58, 63, 116, 8, 1), "#8c989c", texture="stone", bevel=2)
    b.gloss("".join(rect(x - 4.5, top, 9, 66 - top) for x, top in ((-48, -6), (-22, -40), (22, -40), (48, -6))), RED)
    b.gloss(rect(-54, 0, 108, 8) + rect(-28, -34, 56, 8), "#2c7c78", bevel=2)
    roof = "M-44 -2Q-30 -4 -24 -18H24Q30 -4 44 -2Q40 5 30 5H-30Q-40 5 -44 -2Z"
    for x, y, s in ((-42, -9, .66), (42, -9, .66), (0, -44, 1.1)):
        b.sub(x, y, s).gloss(roof, "#35505c"), b.sub(x, y, s).carve(stroke("".join(f"M{i * .75} -16L{i} 4" for i in range(-28, 29, 5)), .8)), b.sub(x, y, s).metal(rect(-27, -21, 54, 4, 2))
    b.metal(rect(-13, -25, 26, 20, 2)), b.real(rect(-10, -22, 20, 14, 1), "#20384c")


def court(g):
    g.sky().range("peaks", 420, 260, "#a86048", .6).range("woods", 470, 130, "#e88420", .35).range("woods", 520, 120, "#c8381a", .18).plain(530, "#98908c", .1, 0)
    tree = Fig("tree", colour="#e04818", bark="#4c2c20")
    return lambda g: g.pair(tree, 60, 590, 470).put(gate, 720, 600, 560, .15).pair(gate, 250, 560, 260, .1).foliage("#d83414", 130, size=38).foliage("#f09020", 70, size=30)


def setting(b, colour):
    if colour == "golden":
        b.metal(star(0, 0, 64, 50, 14), bevel=4)
    elif colour == "green":
        b.metal(around(0, 0, 8, circle(0, -45, 14)), "silver", bevel=4)
    b.metal(circle(0, 0, 53), "silver" if colour in ("green", "blue") else "gold", bevel=4)
    if colour == "red":
        b.metal(both(taper([(44, 26), (60, 14), (62, -6), (54, -10)], [9, 11, 8, 4])))


def drape(width=720, height=640):
    """Half of a curtain, with its border on the right."""
    p = Picture(width, height, 1, 1)
    for i, x in enumerate(range(-20, width, 58)):
        p.form(filled(rect(x, -60, 64 + i % 3 * 5, height + 120, 26), "#e03820", "#a81414", "#680810"), "soft", puff=.55, line=0)
    p.decal("".join(moved(around(0, 0, 5, leaf(17, 11, "#ffb040")), x + y // 90 % 2 * 58, y) for x in range(12, width, 116) for y in range(45, height, 90)).join(('<g opacity=".4">', "</g>")))
    look.trim(p, rect(width - 22, -10, 22, height + 20) + rect(-10, height - 116, width + 10, 14), bevel=5)
    return p.render(outline=0, shadow=0)


def rod(b):
    b.gloss(rect(-13, -200, 26, 400, 6), "#7c1c14", puff=.9), b.metal(rect(-18, -214, 36, 22, 7) + rect(-18, 192, 36, 22, 7)), b.jewel(circle(0, -222, 12) + circle(0, 222, 12), "#30b078")


def paper(width=1000, height=392):
    p = Picture(width, height, 1, 1).form(filled(rect(0, 0, width, height), "#2c5460", "#1c3844"), "matt", texture="cloth", lift=0)
    p.form(filled(rect(0, 22, width, height - 44), "#fff4d8", "#ecd09c"), "matt", texture="paper", lift=.3)
    return look.trim(p, rect(0, 18, width, 4) + rect(0, height - 22, width, 4), puff=.9).render(outline=0, shadow=0)


album.ground("bg_main", court, "afternoon")
album.ground("bg_free", court, "dusk")
remblo.boards(album, "#24404c", "#58140c", "#141c30", "#1c3038")
plain = [Fig("firecracker"), Fig("ingot", metal="silver"), Fig("jade"), Fig(guardian)]
golden = [(Fig("firecracker", cast="gold"), "red", "octagon"), (Fig("ingot"), "blue", "hexagon"), (Fig("jade", cast="gold"), "green", "shield"), (Fig(guardian, cast="gold"), "purple", "square")]
remblo.symbols(album, plain, golden, bare(Fig("envelope", cast="gold"), "red"), setting, labelled(Fig(cub, zoom=1.08), "WILD", "red"))
album.figure("hero", cub, 230, 260)
album.figure("leaf", maple, 44, 44)
album.figure("emblem", ball, 64, 64)
album.figure("rod", rod, 50, 480)
album.add("drape", drape, density=1)
album.add("paper", paper, density=1)
album.word("name", "REMBLATTO", 44, arch=6)
album.entrance("68_Remblatto", "Remblatto", cub, company=["ingot", "firecracker"])
band = Band("G", "major", "horns", 116)
remblo.sounds(album, band)
album.sounds(["win_big"], band)
