"""Brindor 4's jackpot event: three pearls of the palace's treasury."""
from families.fish.awards import orb
from families.fish.shooter import *

JACKPOTS = dict(grand=("#d01838", "red", "crown"), major=("#8030d8", "purple", "chest"), minor=("#2070e0", "blue", "shell"))


def ball(b, colour, sign):
    """A pearl in a claw of gold, with the jackpot's sign."""
    b.metal(around(0, 0, 6, even((0, -78), (11, -60), (0, -50), (-11, -60)))), b.metal(hoop(0, 0, 61, 10)), b.draw(Fig(orb, colour=colour, sign=Fig(sign), metal="gold"), 0, 0, 1)


def add_jackpots(album, band):
    album.pools("jackpot_{}", 212, 54, tuple(JACKPOTS))
    for name, (colour, back, sign) in JACKPOTS.items():
        album.figure("ball_" + name, Fig(ball, colour=colour, sign=sign), 190)
        album.word("title_" + name, name.upper(), 64, back)
    album.word("word_full", "FULL!", 22, "green")
    album.sounds(dict(se_jp_pre_hit_jp="alarm", se_jp_spot_fly="fly", se_jp_reward_begin="jackpot", se_jp_reward_end="win_big", se_jp_jpbg_end="fanfare", se_jp_num_count="count"), band)
    album.sound("se_jp_jpbg", lambda: band.varied(bpm=152, seed=9, tune=None).song(4))
