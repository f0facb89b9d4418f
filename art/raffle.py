"""The raffle: its drum, its words, its lamps and its music."""
from studio import *

album = Album("raffle", Look())


def drum(b):
    b.metal(path("M-14 20H14L38 56H-38Z"), bevel=4)
    b.gloss(circle(0, -8, 48), "#58b8f0")
    for x, y, colour in ((-24, 8, "#e02838"), (0, 20, "#f0c020"), (24, 8, "#1fa03a"), (-10, -14, "#8a2ae0"), (16, -22, "#f08a14")):
        b.gloss(circle(x, y, 14), colour)
    b.metal(hoop(0, -8, 49, 7), bevel=3)


def lamp():
    p = Picture(30, 30, 2)
    return p.form(filled(circle(15, 15, 12), "#ffffff", "#d0d0d0"), "gloss", bevel=6)


LABEL = 268, 74  # a winner's place on the board, with room for light round its plate


def cover(t):
    """What hides a name: it gleams, then tips over in sparks."""
    p = Picture(*LABEL)
    p.form(filled(rect(64, 15, 186, 44, 9), "#b87020", "#6a3008"), "soft", bevel=2, lift=0)
    p.form(edge(65, 16, 184, 42, 9, 2.5, "#fff"), "gold", puff=.9, line=.3)
    lettering(p, "? ? ?", 157, 37, 24)
    image = motion.sweep(p.render(outline=.6, shadow=0), t * 2.2, .75 if t else 0)
    if t <= .4:
        return image
    gone = (t - .4) / .6
    return stack(motion.resized(image, (1, max(math.cos(gone * math.pi / 2), .02))),
                 motion.resized(motion.burst(gone * .9, 74, 74, ring=False), (2.6, 1), about=(.56, .5), to=image.shape[1::-1]))


def red_frame():
    p = Picture(*LABEL)
    p.under(blurred(edge(11, 11, 246, 52, 10, 8, "#ff2020"), 3))
    return p.form(edge(11, 11, 246, 52, 10, 6, "#f02028"), "gloss", puff=.9).render(outline=.6, shadow=0)


def own_plate():
    p = Picture(*LABEL)
    p.under(blurred(rect(8, 8, 252, 58, 14, "#ffc030"), 3))
    p.form(filled(rect(11, 11, 246, 52, 10), "#f03838", "#980818"), "soft", bevel=2, lift=0)
    return p.form(edge(11, 11, 246, 52, 10, 4.5, "#fff"), "gold", puff=.9, line=.3).render(outline=0, shadow=0)


def win(t):
    """The player's own plate flares up from its middle."""
    return motion.sweep(motion.resized(own_plate(), (min(1, .15 + t * 2), 1)), .5, .9 * (1 - t), wide=.6)


def shine(t):
    image = motion.sweep(own_plate(), t, .55)
    for i, (x, y) in enumerate(((40, 18), (330, 94), (200, 16), (110, 95), (372, 22))):
        motion.twinkle(image, x, y, 18, max(0, math.sin((t + i * .37) * math.tau)))
    return image


for i in range(12):
    album.add(f"label_draw_{i:02}", cover, i / 12)
for i in range(10):
    album.add(f"label_win_{i:02}", win, i / 9)
    album.add(f"label_shine_{i:02}", shine, i / 10)
album.add("label_red", red_frame)
album.figure("drum", drum, 170)
album.add("lamp", lamp, density=2)
album.word("title", "DAILY PRIZE", 42, "purple", arch=8)
album.sounds({"BGM_Standby": "music_calm", "BGM_Draw": "music_bonus", "BGM_DrawBigwin": "win_big", "SE_DrawFull": "level_up",
              "SE_DrawNotice": "trigger", "SE_DrawStart": "pick", "SE_DrawWin": "win_medium", "SE_ColorFilm": "firework",
              "SE_BtnClick": "button"}, Band(key="F", lead="keys"))
