"""The cashier with the emblems of the banks, and the icons of the live casinos and of the backend's web game."""
from studio import *

look = Look()
album = Album("cashier", look)
BANKS = (("#1c9a48", "clover"), ("#1a3ca8", "lotus"), ("#18a0d8", "anchor"), ("#c89818", "pagoda"),
         ("#6a30b8", "crown"), ("#e05818", "key"), ("#108878", "gem"), ("#d83888", "shell"))


def bank_house(b):
    b.gloss(rect(-44, -18, 88, 60, 2), "#1a3ca8", bevel=2)
    for x in (-36, -12, 12, 36):
        b.gloss(rect(x - 7, -20, 14, 60, 3), "#fff0d0", bevel=5)
    b.metal(path("M-56 -18L0 -56L56 -18Z") + rect(-54, 38, 108, 14, 3), bevel=4)
    b.draw("coin", 28, 28, .5)


def emblem(colour, sign):
    def draw(b):
        b.gloss(rect(-56, -56, 112, 112, 24), colour, bevel=6)
        b.draw(sign, 0, 0, .68)
    return draw


album.figure("icon_cashier", bank_house, 84)
album.figure("house", bank_house, 200)
for number, bank in enumerate(BANKS, 1):
    album.figure(f"bank_{number}", emblem(*bank), 64)
album.icon("Ev", "roulette", "#0f7a48")
album.icon("Vivo", "hand_of_cards", "#5a28b0")
album.icon("Web_PearlDive", "shell", "#1478c8")
