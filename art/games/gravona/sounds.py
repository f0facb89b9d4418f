"""A zither's band; the free games are played in a minor key, the eggs on bells."""
from band import effect
from games.gravona import album
from studio import *
from synth import block, crack, glide

MAIN = Band("D", "major", "pluck", 116, "4:.5 5:.5 7 5:.5 4:.5 2  4 5:.5 4:.5 2:2  3:.5 4:.5 5 4:.5 3:.5 2  1 2:.5 3:.5 2:2  "
                                        "7:1.5 8:.5 7 5  4:.5 5:.5 4:.5 2:.5 4:2  5:1.5 7:.5 5 4  2:.5 4:.5 2:.5 1:.5 0:2")
FREE = Band("E", "minor", "pluck", 132, "5:.5 5:.5 7:.5 5:.5 4 2  4:.5 5:.5 4:.5 2:.5 3:2  5:.5 5:.5 7:.5 8:.5 7 5  4:.5 3:.5 2:.5 3:.5 5:2  "
                                        "9 8:.5 7:.5 8 5  7:.5 8:.5 7:.5 5:.5 4:2  5 7:.5 5:.5 4:.5 3:.5 2  3:.5 2:.5 1:.5 2:.5 0:2", "war")


def knocks():
    return effect(.9, *[part for i, at in enumerate((0, .16, .3)) for part in ((block(520 + 90 * i, .14), at, .6), (crack(.08), at, .2))])


def hatching():
    return effect(1.1, *[(crack(.16, 1300), at, .7 - 3 * at) for at in (0, .03, .07, .12)], *[(glide(2700 + 200 * i, 4200, .1), .32 + i * .16, .3) for i in range(3)])


album.sounds(dict(MainGame="music", scatter="trigger", JP_GoldG_off="level_down", JP_GoldG_on="reveal", wild_coin3_bad="pick", wild_coin02="collect", Tree_lvup="level_up",
                  FreeAlarm="alarm", JP_BGM="music_bonus", Jackpot_bonus="win_large", JP_award="jackpot", JP_change="change", scatter_stop="scatter_2", Spin="spin",
                  ReelStop="reel_stop", InfoBtn="button", WinNor="win_small", LineBet="bet_up", FeatureWild="wild", Win1to3="win_medium", Win3="win_large", Listen="tension"), MAIN)
album.sounds(dict(FG_BGM="music", FG_begining="feature_start", FG_begining2="fanfare", Free_click="pick", Free_golden="music_calm", Free_up="level_up"), FREE)
album.sound("JP_choose", knocks), album.sound("JP_broken", hatching)
for name, seconds, coins in (("YouWin", 5.3, 14), ("BigWin", 8.9, 46), ("MegaWin", 14.6, 110)):
    album.sound(name, MAIN.party, seconds, coins)
