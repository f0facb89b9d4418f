"""Animals of fortune, as heads."""
from pen import figure
from svg import *


@figure
def tiger(b):
    orange, deep, cream = "#ff9d2a", "#d9540c", "#fff4dc"
    # ears
    b.fur(mirrored(blob([(30, -36), (33, -56), (46, -60), (56, -48), (52, -28)]), 0), "#ffab3c", deep, puff=.5)
    b.mark(mirrored(blob([(37, -40), (39, -51), (46, -53), (50, -45), (46, -34)]), 0), "#5a1a10")
    # ruff of cheek fur
    ruff = half([(0, -50), (22, -50), (42, -38), (52, -18), (54, -4), (66, 4, 1), (56, 12), (64, 24, 1), (50, 28), (54, 42, 1), (38, 42), (22, 50), (0, 54)], 0)
    b.fur(blob(ruff), orange, deep, puff=.42)
    b.tint(mirrored(ellipse(46, 22, 17, 17), 0), cream, 5)
    # brow, cheeks and muzzle swell out of it
    b.bump(mirrored(ellipse(18, -20, 17, 9), 0), 1.3, 3)
    b.bump(path("M-9 -26H9L12 10H-12Z"), 1.4, 3)
    b.tint(mirrored(ellipse(20, -24, 11, 7), 0), cream, 2)
    # stripes
    stripes = (taper([(27, -48), (30, -40), (28, -32)], [7, 5, 0]) + taper([(46, -34), (38, -28), (32, -27)], [7, 5, 0]) + taper([(55, -14), (46, -11), (39, -13)], [7.5, 5, 0])
               + taper([(60, 5), (49, 5), (41, 2)], [7, 5, 0]) + taper([(57, 23), (48, 20), (42, 14)], [7, 5, 0]))
    b.mark(mirrored(stripes, 0), "#2a0c08", "#000000")
    crown = taper([(-15, -43), (0, -46), (15, -43)], [1, 6, 1]) + taper([(-13, -34), (0, -36.5), (13, -34)], [1, 5.5, 1]) + taper([(-9, -26), (0, -28), (9, -26)], [1, 5, 1]) + taper([(0, -47), (0, -36), (0, -25)], [4, 5, 3])
    b.mark(crown, "#2a0c08", "#000000")
    # eyes under fierce brows
    b.eye(22, -9, 9.5, "#ffd21a" if not b.golden else "#7a1c08", slant=14)
    b.fur(mirrored(taper([(7, -9), (14, -17), (25, -20), (36, -18)], [3, 6, 6, 1]), 0), orange, deep, puff=.7, line=.4)
    # muzzle with open mouth
    b.real(blob(half([(0, 22), (16, 24), (25, 30), (20, 42), (0, 48)], 0)), "#7a0a14", "#34040a", material="soft", puff=.1)
    b.real(blob(half([(0, 38), (9, 37), (13, 41), (8, 46), (0, 47)], 0)), "#ff7a80", "#d8344a", material="gloss", puff=.5, line=0)
    b.real(mirrored(path("M11 25Q15 27 18 26L14.5 39Z"), 0), "#ffffff", "#ffe9c0", puff=.5, line=.5)
    b.real(mirrored(path("M9 46Q11 45 13 45L11 37Z"), 0), "#ffffff", "#ffe9c0", puff=.5, line=.4)
    b.fur(mirrored(blob([(0, 8), (12, 6), (25, 12), (29, 22), (22, 30), (10, 30), (0, 25)]), 0), "#fffaf0", "#f0cfa0", puff=.55, gold="#fff")
    b.mark(mirrored(circle(13, 17, 1.3) + circle(19, 15, 1.3) + circle(18, 21, 1.3), 0), "#5a2a18", depth=.6)
    b.fur(blob(half([(0, 3), (9, 2), (13, 6), (5, 13), (0, 15)], 0)), "#ff9a9c", "#c23050", puff=.7, material="gloss", gold="#d88a50")


@figure
def monkey(b):
    """The king of the monkeys, with his gold band."""
    brown, deep = "#b5622a", "#6a2c10"
    b.fur(mirrored(blob([(44, -14), (54, -22), (64, -12), (62, 6), (50, 12), (42, 4)]), 0), brown, deep, puff=.5)
    b.fur(mirrored(blob([(49, -9), (56, -13), (59, -5), (56, 4), (50, 5)]), 0), "#ffc9a0", "#e08a60", puff=.4, line=.4, gold="#e0a060")
    head = half([(0, -56), (10, -60), (16, -54), (30, -50), (44, -34), (51, -12), (50, 8), (58, 18, 1), (48, 22), (50, 34, 1), (38, 35), (26, 46), (0, 52)], 0)
    b.mane(blob(head), brown, deep, enamel="#8a3c14", puff=.45)
    face = half([(0, -16), (10, -23), (25, -24), (36, -14), (37, 2), (30, 14), (34, 26), (26, 40), (0, 46)], 0)
    b.fur(blob(face), "#ffe0bc", "#f0a878", puff=.42, line=.8, gold="#fff0d0")
    b.tint(mirrored(ellipse(27, 10, 8, 7), 0), "#ff7a6a", 3)
    b.bump(ellipse(0, 26, 24, 13), 1.6, 4)
    b.bump(mirrored(ellipse(17, -18, 12, 5), 0), 1.2, 2.5)
    b.eye(15.5, -4, 9.5, "#8a4a14" if not b.golden else "#7a1c08", slant=-4, pupil=.6)
    b.fur(mirrored(taper([(5, -15), (14, -19), (27, -16)], [2, 5, 1]), 0), brown, deep, puff=.7, line=.3)
    b.fur(blob(half([(0, 6), (6, 8), (9, 13), (4, 15), (0, 14)], 0)), "#f0a070", "#b85a38", puff=.7, line=.3, gold="#f0c080")
    b.real(path("M-20 24Q0 33 20 24Q16 41 0 42Q-16 41 -20 24Z"), "#8a0e1a", "#4a0610", material="soft", puff=.1, line=.7)
    b.real(path("M-16 26.5Q0 33 16 26.5L14 31Q0 36 -14 31Z"), "#ffffff", "#ffe9c8", puff=.4, line=.3)
    # the band, its curls and a ruby
    band = taper([(-48, -27), (-30, -35), (0, -38), (30, -35), (48, -27)], [8, 9, 10, 9, 8])
    b.p.form(b.at(band.replace("{fill}", "#fff" if not b.golden else "#ffe0a0")), "gold", puff=.9, line=.8, spread=3)
    b.p.form(b.at(mirrored(line("M2 -42Q12 -58 22 -50Q26 -42 17 -43", 5.5), 0)), "gold", puff=.9, line=.7, spread=2)
    b.real(ellipse(0, -39, 7.5, 8.5), "#ff5a4a", "#b00a20", material="gem", puff=.8)


@figure
def horse(b):
    """In profile, a bridle of red leather and gold, mane in the wind."""
    white, shade_, blue, navy = "#ffffff", "#b4c4ea", "#4aa8ff", "#123a9e"
    strands = [([(14, -50), (36, -58), (58, -44)], 15), ([(24, -42), (48, -42), (66, -24)], 17), ([(32, -28), (54, -22), (68, 0)], 18), ([(36, -12), (56, 0), (66, 24)], 18),
               ([(38, 6), (54, 22), (58, 48)], 18), ([(34, 24), (46, 40), (44, 60)], 16)]
    for points, w in strands[::-1]:
        b.mane(taper(points, [w, w * .95, 0]), blue, navy, puff=.75, line=.7)
    neck = [(10, -46), (26, -38), (42, -10), (50, 24), (50, 56), (8, 58), (6, 40), (10, 20), (-4, 0)]
    b.fur(blob(neck), white, shade_, puff=.4)
    b.fur(blob([(12, -40), (10, -56), (18, -66, 1), (26, -52), (24, -38)]), white, shade_, puff=.6)
    head = [(6, -48), (18, -40), (24, -22), (24, -2), (16, 14), (2, 22), (-14, 30), (-24, 42), (-36, 48), (-47, 44), (-52, 32), (-48, 18), (-36, 2), (-24, -20), (-12, -40)]
    b.fur(blob(head), white, shade_, puff=.45, line=.9)
    b.fur(blob([(-2, -42), (-4, -56), (4, -67, 1), (12, -54), (11, -40)]), white, shade_, puff=.6)
    b.mark(blob([(1, -44), (1, -53), (4, -60), (8, -52), (7, -43)]), "#e89aa8", gold="#c07818")
    b.bump(ellipse(10, -4, 15, 18), 1.5, 3.5)
    b.bump(line("M-22 -10L-38 14", 7), 1.2, 2.5)
    b.tint(ellipse(-42, 34, 13, 15), "#e8b8c4", 4)
    b.carve(line("M-28 41Q-38 40 -45 35", 1.8), 1.0)
    b.mark(blob([(-45, 19), (-40, 21), (-39, 27), (-44, 28)]), "#6a3040", gold="#7a3a08")
    for points, w in (([(4, -50), (-10, -44), (-18, -26)], 11), ([(8, -50), (2, -38), (-8, -22)], 11)):
        b.mane(taper(points, [w, w * .9, 0]), blue, navy, puff=.75, line=.6)
    # eye
    b.p.form(b.at(moved(ellipse(0, 0, 9, 7.2, "#1a0604"), -8, -14, 1, 24)), "matt", lift=.6, spread=1.5)
    b.p.form(b.at(moved(ellipse(0, .4, 7.4, 5.8, "#fffbe8"), -8, -14, 1, 24)), "eye", puff=.4, lift=0)
    b.p.form(b.at(circle(-9, -13, 5.4, "#2a7ae8" if not b.golden else "#7a1c08")), "gem", puff=.5, lift=0)
    b.p.decal(b.at(circle(-9, -13, 2.8, "#120303")))
    b.p.decal(b.at(circle(-11, -15.4, 1.9, "#fff") + circle(-7, -10.6, .9, "#fff")), "light")
    # bridle
    strap = line("M-41 9Q-32 20 -17 30M-24 19Q-2 10 20 -16M12 -45Q22 -28 25 -14", 5.5, "{fill}")
    b.p.form(b.at(strap.replace("{fill}", "#e0182c")), "gloss", puff=.8, line=.7, spread=2)
    for x, y, r in ((-26, 22, 5.2), (21, -17, 6)):
        b.p.form(b.at(circle(x, y, r, "#fff")), "gold", puff=.8, line=.7, spread=1.5)


@figure
def phoenix(b):
    """Head in profile, wings open, before a fan of plumes."""
    plumes = [(-64, 62, "#ff9a1a", "#d81f2a"), (64, 62, "#ff9a1a", "#d81f2a"), (-40, 70, "#ff5a6a", "#a80a4a"), (40, 70, "#ff5a6a", "#a80a4a"), (-14, 72, "#ff9a1a", "#d81f2a"), (14, 72, "#ff9a1a", "#d81f2a")]
    for turn, length, light, dark in plumes:
        place = lambda s: moved(s, 0, 8, 1, turn)
        w = 17
        shape = f"M0 0C{-w * .3} {-length * .35} {-w} {-length * .60} {-w * .78} {-length * .84}Q{-w * .4} {-length * 1.04} 0 {-length * 1.06}Q{w * .4} {-length * 1.04} {w * .78} {-length * .84}C{w} {-length * .60} {w * .3} {-length * .35} 0 0Z"
        b.mane(place(path(shape)), light, dark, puff=.45)
        b.carve(place(line(f"M0 -6V{-length * .6}", 1.4)), .9)
        b.p.form(b.at(place(ellipse(0, -length * .80, 8.2, 9.4, "#fff"))), "gold", puff=.6, line=.5, spread=1.5)
        b.real(place(ellipse(0, -length * .80, 5.2, 6.4)), "#7af5e0", "#0a8a9a", material="gem", puff=.8, line=.3)
    # wings: long feathers from below, then the short ones over them
    for points, w in (([(12, 44), (40, 52), (66, 44)], 16), ([(12, 36), (44, 40), (71, 26)], 17), ([(12, 28), (42, 28), (70, 8)], 17), ([(12, 20), (36, 16), (60, -6)], 16)):
        b.fur(mirrored(taper(points, [w, w, 1]), 0), "#ff8a1a", "#c81a2a", puff=.7)
    for points, w in (([(8, 46), (26, 50), (44, 46)], 13), ([(8, 36), (28, 38), (46, 32)], 14), ([(8, 26), (26, 26), (44, 16)], 14)):
        b.fur(mirrored(taper(points, [w, w, 2]), 0), "#ffd23a", "#f0860a", puff=.75)
    body = half([(0, 4), (16, 8), (22, 24), (20, 42), (10, 54), (0, 60, 1)], 0)
    b.fur(blob(body), "#ff4a5a", "#8a0838", puff=.5, line=.9)
    scales = "".join(line(f"M{x - 5} {y}Q{x} {y + 6} {x + 5} {y}", 1.6, "{fill}") for y, xs in ((28, (-10, 0, 10)), (36, (-5, 5)), (43, (-9, 0, 9)), (50, (-4, 4))) for x in xs)
    b.mark(scales, "#ffc43a", gold="#b87010", depth=.8)
    h = b.sub(-2, -6, 1.22)
    for points in ([(18, 2), (28, 10), (32, 22)], [(10, 8), (16, 18), (14, 30)], [(-6, 8), (-10, 18), (-16, 26)], [(2, 8), (2, 20), (-2, 31)]):
        h.fur(taper(points, [12, 10, 0]), "#ffd23a", "#e8700a", puff=.7)
    for points, tip in (([(2, -26), (-3, -37), (-14, -41)], (-15, -42)), ([(10, -26), (10, -40), (2, -47)], (2, -47)), ([(17, -23), (24, -36), (21, -46)], (21, -46))):
        h.fur(taper(points, [8, 6, 3]), "#ffd23a", "#f0760a", puff=.8)
        h.real(circle(*tip, 4.6), "#7af5e0", "#0a8a9a", material="gem", puff=.9, line=.6)
    head = [(-20, -14), (-12, -26), (2, -30), (18, -25), (27, -12), (25, 2), (12, 11), (-4, 11), (-17, 4)]
    h.fur(blob(head), "#ff5a6a", "#b00a40", puff=.5, line=.9)
    h.real(path("M-16 -14Q-33 -16 -41 -2Q-44 8 -40 13Q-36 5 -28 4L-15 4Z"), "#ffe27a", "#f08a0a", puff=.55, line=.8)
    h.real(path("M-28 4Q-29 10 -23 12Q-17 12 -13 6L-15 3Z"), "#f0a01a", "#b8500a", puff=.5, line=.6)
    h.carve(circle(-25, -6, 1.5), 1.2)
    h.tint(ellipse(11, 0, 8, 5), "#ffb03a", 3)
    h.p.form(h.at(path("M-10 -12Q0 -23 14 -14Q8 -2 -3 -4Q-8 -6 -10 -12Z", "#1a0604")), "matt", lift=.6, spread=1.5)
    h.p.form(h.at(path("M-7.5 -12Q1 -20 11.5 -13.5Q7 -4.5 -2 -6Q-6 -8 -7.5 -12Z", "#fffbe8")), "eye", puff=.4, lift=0)
    h.p.form(h.at(circle(1, -12, 5, "#12b8a8" if not b.golden else "#7a1c08")), "gem", puff=.5, lift=0)
    h.p.decal(h.at(circle(1, -12, 2.6, "#120303")))
    h.p.decal(h.at(circle(-1, -14.2, 1.8, "#fff")), "light")
    h.fur(taper([(-13, -15), (0, -22), (18, -18), (26, -24)], [2, 5, 4, 0]), "#ffd23a", "#f0760a", puff=.8, line=.5)


@figure
def dragon(b):
    """From the front: antlers, burning brows, whiskers and a beard."""
    green, deep, fire, ember = "#4fd05a", "#06683a", "#ffc02a", "#e2480c"
    # antlers
    horn = taper([(16, -36), (26, -50), (42, -56), (50, -66)], [11, 9, 7, 1]) + taper([(32, -53), (36, -64)], [7, 1]) + taper([(42, -55), (58, -54)], [6.5, 1])
    b.fur(mirrored(horn, 0), "#ffe9a0", "#d08a2a", puff=.85, material="gloss", gold="#fff")
    # mane of flames
    flames = [([(30, -30), (50, -40), (62, -38)], 18), ([(38, -16), (58, -20), (70, -10)], 20), ([(40, 2), (58, 4), (68, 18)], 20), ([(36, 18), (52, 26), (58, 42)], 19), ([(26, 30), (38, 44), (36, 60)], 17), ([(12, 38), (18, 52), (10, 64)], 15)]
    for points, w in flames:
        b.mane(mirrored(taper(points, [w, w * .9, 0]), 0), fire, ember, enamel="#20c070", puff=.75)
    head = half([(0, -46), (16, -46), (32, -38), (42, -22), (42, -4), (34, 8), (34, 24), (26, 38), (0, 44)], 0)
    b.fur(blob(head), green, deep, puff=.45, line=.9)
    b.tint(ellipse(0, 36, 22, 10), "#0a4a2a", 4)
    # plates on the forehead
    b.bump(mirrored(ellipse(19, -26, 15, 8), 0), 1.4, 2.5)
    b.mark(line("M-9 -38Q0 -32 9 -38M-8 -30Q0 -24 8 -30M-7 -22Q0 -16 7 -22", 1.8, "{fill}"), "#0a5a30", gold="#b87010", depth=.9)
    b.mark(mirrored(line("M36 -14Q32 -10 36 -6M38 -4Q33 0 36 5M30 -33Q28 -28 33 -26", 1.6, "{fill}"), 0), "#0a5a30", gold="#b87010", depth=.8)
    # mouth
    b.real(path("M-27 18Q0 26 27 18Q27 40 0 44Q-27 40 -27 18Z"), "#8a0a18", "#3a040a", material="soft", puff=.1)
    b.real(blob(half([(0, 33), (10, 32), (15, 37), (8, 42), (0, 43)], 0)), "#ff7a70", "#d02a3a", puff=.6, line=0)
    b.real(mirrored(path("M17 21Q21 23 25 20L22 36Z") + path("M9 23H14L12 30Z"), 0), "#ffffff", "#ffe9c0", puff=.5, line=.5)
    b.real(mirrored(path("M12 42Q15 42 18 40L15 32Z"), 0), "#ffffff", "#ffe9c0", puff=.5, line=.4)
    # snout
    b.fur(blob(half([(0, -14), (10, -12), (16, 0), (30, 4), (36, 14), (28, 24), (12, 24), (0, 21)], 0)), "#7aec70", "#0c8a48", puff=.55, line=.8)
    b.bump(mirrored(circle(18, 10, 8), 0), 1.5, 2)
    b.mark(mirrored(moved(ellipse(0, 0, 4.6, 3), 19, 12, 1, -24), 0), "#052a18", gold="#5a2404", depth=1.2)
    b.mark(line("M-9 -4Q0 1 9 -4M-11 4Q0 9 11 4", 1.7, "{fill}"), "#0a6a38", gold="#b87010", depth=.9)
    b.eye(24, -12, 10, "#ffcf1a" if not b.golden else "#7a1c08", slant=16, slit=True)
    for points, w in (([(8, -10), (18, -24), (38, -28), (52, -40)], [5, 10, 8, 0]), ([(30, -27), (46, -26), (60, -28)], [6, 7, 0])):
        b.fur(mirrored(taper(points, w), 0), fire, ember, puff=.8, line=.6)
    # whiskers
    b.fur(mirrored(taper([(30, 14), (48, 12), (60, 26), (66, 44), (58, 52)], [6, 5, 4.5, 4, 1]), 0), "#ffe27a", "#f0900a", puff=.9, line=.6)
    b.fur(blob(half([(0, 40), (7, 42), (6, 52), (0, 64, 1)], 0)), fire, ember, puff=.7, line=.6)
