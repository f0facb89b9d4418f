"""The sounds of every screen. Each is a function that gives a finished mix; its text tells its use."""
import numpy as np

from band import ROLES, Band, coins, effect, note
from common import album
from synth import *

HOUSE = Band("D", "major", "bell", tune="5:.5 5:.5 7 5 8  7:.5 5:.5 4:.5 5:.5 7:2  5:.5 5:.5 7 8 10  9:.5 8:.5 7:.5 8:.5 10:2  10:.5 8:.5 7 8 5  7:.5 5:.5 4:.5 5:.5 3:2  5:.5 7:.5 8 10 12  10:4")


def sound(make):
    album.sound(make.__name__, make)
    return make


def run(m, instrument, key, degrees, at, step, gain):
    return HOUSE.varied(key=key).run(m, degrees, at, step, gain, instrument)


def chord(m, instrument, notes, at, seconds, gain, room=.35):
    for i, n in enumerate(notes):
        m.add(note(instrument, hz(n), seconds), at, gain, (i / (len(notes) - 1) - .5) * .9, room)


def party(seconds, bpm, key, crowd):
    return HOUSE.varied(key=key, bpm=bpm - 16, beat="war").party(seconds, crowd)


@sound
def click():
    """any button"""
    m = Mix(.2)
    m.add(block(1050, .08), 0, .6).add(marimba(hz("B5"), .16), .004, .3)
    return m.done(.25, -20)


@sound
def back():
    """closing, going back"""
    m = Mix(.28)
    m.add(marimba(hz("E5"), .2), 0, .5).add(marimba(hz("B4"), .22), .05, .5)
    return m.done(.3, -20)


@sound
def category():
    """another group of games in the lobby"""
    m = Mix(.3)
    m.add(block(1250, .06), 0, .35).add(marimba(hz("G5"), .2), .01, .35).add(marimba(hz("D6"), .2), .05, .3)
    return m.done(.3, -20)


def room(top):
    m = Mix(1.1)
    end = run(m, "marimba", 67, range(0, top), 0, .06, .45)
    run(m, "bell", 79, (top - 1, top + 1), end, .08, .35)
    return m.done(.9, -18)


@sound
def room_classic():
    """the room with the smallest bets is chosen"""
    return room(3)


@sound
def room_high():
    """the room with higher bets is chosen"""
    return room(5)


@sound
def room_super():
    """the room with the highest bets is chosen"""
    return room(7)


@sound
def message():
    """a message or a hint appears"""
    m = Mix(1.0)
    run(m, "bell", 76, (0, 3), 0, .11, .5)
    return m.done(1, -18)


@sound
def warning():
    """something could not be done"""
    m = Mix(.7)
    for at in (0, .16):
        m.add(marimba(hz("G4"), .4), at, .5).add(marimba(hz("Db5"), .4), at, .25)
    return m.done(.6, -18)


@sound
def coin_roll():
    """an amount counts up; a loop"""
    m = Mix(1.2, True)
    for i in range(15):
        m.add(coin((1, 1.122, 1.26, 1.122, 1.335)[i % 5], .25), i * .08, .3 if i % 2 else .45, (-.3, .3)[i % 2], .1)
    return m.done(.4, -20)


@sound
def coin_end():
    """the amount stands"""
    m = Mix(.9)
    m.add(coin(1, .6), 0, .5).add(bell(hz("D6"), .8), 0, .4).add(bell(hz("A6"), .7), .05, .3)
    return m.done(.8, -17)


@sound
def win_small():
    """a small win"""
    return ROLES["win_small"](HOUSE)


@sound
def win_medium():
    """a good win"""
    return ROLES["win_large"](HOUSE)


@sound
def win_large():
    """a large win"""
    return party(6.4, 140, 60, 30)


@sound
def gift():
    """a present, a bonus, a reward"""
    m = Mix(1.9)
    end = run(m, "pluck", 72, (0, 2, 3, 5, 7, 8, 10), 0, .06, .4)
    chord(m, "bell", ("C6", "E6", "G6"), end, 1.3, .28)
    return m.done(1.3, -17)


@sound
def tick():
    """a countdown's second"""
    m = Mix(.16)
    m.add(block(1500, .08), 0, .6)
    return m.done(.2, -21)


def rise(level):
    """Air, a run upwards and a hit: the word of a win punches in."""
    m = Mix(1.6 + .25 * level)
    m.add(whoosh(.5, 300, 3000, .8), 0, .5)
    end = run(m, "pluck", 62 + 2 * level, range(0, 5 + 2 * level), .05, .045, .26)
    m.add(drum(62, 1), end, .9).add(cymbal(1.5), end, .4).add(gong(110 - 8 * level, 2), end, .22 + .08 * level)
    chord(m, "horns", [62 + 2 * level + k for k in (0, 4, 7, 12)], end, .5 + .12 * level, .18, .5)
    chord(m, "bell", [74 + 2 * level + k for k in (0, 4, 7, 12)], end, 1.2, .22, .6)
    coins(m, 4 + 8 * level, end, .9, .18, 20 + level)
    return m.done(1.6, -16 + .4 * level)


for _i, (_name, _seconds, _bpm, _coins) in enumerate((("you", 4.4, 132, 10), ("big", 5.6, 138, 30), ("mega", 7.4, 144, 60), ("super", 9.4, 150, 110))):
    def _rise(level=_i):
        return rise(level)

    def _music(level=_i, seconds=_seconds, bpm=_bpm, crowd=_coins):
        return party(seconds, bpm, 60 + 2 * level, crowd)
    _rise.__doc__, _music.__doc__ = f"the words {_name} win appear", f"music of a {_name} win"
    album.sound(f"win_rise_{_name}", _rise)
    album.sound(f"win_music_{_name}", _music)


@sound
def win_leave():
    """the win show goes"""
    m = Mix(.9)
    m.add(whoosh(.5, 2600, 300, .25), 0, .5)
    run(m, "bell", 74, (8, 5, 3, 0), 0, .06, .28)
    return m.done(1, -19)


@sound
def pool_up():
    """the jackpots on show rise with the bet"""
    m = Mix(1.5)
    end = run(m, "bell", 72, (0, 2, 3, 5, 7, 8), 0, .06, .34)
    chord(m, "pluck", ("C5", "E5", "G5", "C6"), end, 1, .26)
    coins(m, 5, end, .3, .2)
    return m.done(1.2, -18)


@sound
def jackpot_alarm():
    """a jackpot was hit: the panel shakes"""
    m = Mix(3.5)
    for i in range(14):
        m.add(bell(hz("E6" if i % 2 else "A5"), .4), i * .24, .34, (-.4, .4)[i % 2], .3).add(drum(70 + 4 * i, .3), i * .24, .2 + .03 * i)
    m.add(glide(180, 900, 3.3), 0, .12)
    return m.done(1.2, -16.5)


@sound
def jackpot_fire():
    """flames burst out"""
    m = Mix(2.2)
    m.add(whoosh(1.4, 160, 1400, .25), 0, .9).add(whoosh(1.6, 900, 240, .2), .3, .5).add(drum(48, 1.2), .05, .8)
    return m.done(1.2, -17.5)


@sound
def jackpot_music():
    """music of a jackpot win"""
    return party(12.5, 152, 67, 150)


def clacks(count, seconds, low, high, gain=.5, slowing=1.0):
    """Hard things that knock against each other."""
    g = np.random.default_rng(count)
    times = seconds * (np.arange(count) / count) ** slowing + g.uniform(0, .012, count)
    return [part for at in times for part in ((block(g.uniform(low, high), .05), at, gain * g.uniform(.5, 1)), (crack(.03, 3000), at, gain * .4))]


@sound
def chip_place():
    """a chip is laid"""
    return effect(.22, *clacks(2, .09, 2300, 3100), level=-22, room=.2)


@sound
def chips_move():
    """chips are paid out or swept away"""
    return effect(.9, *clacks(17, .7, 2100, 3600), (whoosh(.6, 900, 2200), 0, .12), level=-21, room=.3)


@sound
def card_deal():
    """a card slides over the cloth"""
    return effect(.25, (whoosh(.16, 2200, 6000, .3), 0, .5), (crack(.03, 1500), .13, .25), level=-23, room=.2)


@sound
def card_flip():
    """a card is turned"""
    return effect(.25, (whoosh(.08, 1500, 5000, .7), 0, .3), (crack(.06, 900), .07, .8), (drum(190, .08), .07, .2), level=-22, room=.2)


@sound
def card_shuffle():
    """cards are shuffled"""
    return effect(1.4, *[(crack(.03, 1400), .8 * (i / 44) ** .85, .3 + i % 3 * .08) for i in range(44)], (whoosh(.3, 3000, 1200), .9, .25), level=-23, room=.2)


@sound
def dice_shake():
    """dice rattle in the cup"""
    return effect(1.4, *[(sound_, at + i * .2, gain) for i in range(6) for sound_, at, gain in clacks(4 + i % 2, .11, 700, 1700)], level=-19, room=.3)


@sound
def dice_roll():
    """dice fall and come to rest"""
    return effect(.8, (drum(140, .12), 0, .4), *clacks(9, .6, 900, 2000, slowing=.7), level=-20, room=.3)


@sound
def coins_fall():
    """a handful of coins"""
    return coins(Mix(1.4), 14, 0, .9, .4).done(.8, -19)


@sound
def crackers():
    """a string of fire crackers, seven seconds"""
    return effect(7, *[(crack(.14, 700 + i * 331 % 900), i * .2 + i * 7 % 5 * .012, .7) for i in range(34)])
