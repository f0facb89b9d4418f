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


album.figure("drum", drum, 170)
album.add("lamp", lamp, density=2)
album.word("title", "DAILY PRIZE", 42, "purple", arch=8)
album.sounds({"BGM_Standby": "music_calm", "BGM_Draw": "music_bonus", "BGM_DrawBigwin": "win_big", "SE_DrawFull": "level_up",
              "SE_DrawNotice": "trigger", "SE_DrawStart": "pick", "SE_DrawWin": "win_medium", "SE_ColorFilm": "firework",
              "SE_BtnClick": "button"}, Band(key="F", lead="keys"))
