"""All sounds, by folder. A sound is a function that returns a finished mix; the first line of its text tells its use."""
import functools
import os

import numpy as np

ROOT = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
SOUNDS = {}
MUSIC = -19.5  # loudness of music; effects stand 3 dB above it


def sound(folder, name=None):
    def keep(f):
        SOUNDS[folder, name or f.__name__] = f
        return f
    return keep


def table(folder):
    """The README's part on sounds."""
    rows = []
    for (where, name), f in SOUNDS.items():
        path = f"{ROOT}/assets/{folder}/{name}.ogg"
        if where == folder:
            length = float(os.popen(f"soxi -D {path}").read() or 0) if os.path.exists(path) else 0
            rows.append(f"| `{name}` | {length:.1f} s | {f.__doc__ or ''} |")
    return "\n| sound | length | use |\n|---|---|---|\n" + "\n".join(rows) + "\n" if rows else ""


try:
    from synth import *
except ImportError:  # the tables can be read without the synthesiser's packages
    pass

# Notes by degree of a five-tone scale: 0 is the key's note, 5 the same an octave higher.
MAJOR, MINOR = (0, 2, 4, 7, 9), (0, 3, 5, 7, 10)


def tone(key, scale, degree):
    return hz(key + scale[degree % 5] + 12 * (degree // 5))


@functools.lru_cache(None)
def note(instrument, f, seconds):
    return globals()[instrument](f, seconds)


def run(m, instrument, key, scale, degrees, at=0.0, step=.07, gain=.5, seconds=1.0, spread=.5, room=.35):
    """Notes one after the other, wandering from left to right."""
    for i, d in enumerate(degrees):
        m.add(note(instrument, tone(key, scale, d), seconds), at + i * step, gain, (i / max(1, len(degrees) - 1) - .5) * 2 * spread, room)
    return at + len(degrees) * step


def chord(m, instrument, notes, at, seconds, gain, room=.35):
    for i, n in enumerate(notes):
        m.add(note(instrument, hz(n), seconds), at, gain, (i / max(1, len(notes) - 1) - .5) * .9, room)


def coins(m, count, at=0.0, length=.6, gain=.35, seed=1):
    g = np.random.default_rng(seed)
    for i in range(count):
        m.add(coin(g.uniform(.82, 1.25), g.uniform(.25, .5)), at + length * (i / count) + g.uniform(0, .02), gain * g.uniform(.5, 1), g.uniform(-.7, .7), .2)


def song(bpm, bars, key, scale, chords, melody, beat, style, second="flute"):
    """A loop. chords: one a bar, as degrees of semitones (root, third, fifth); melody: (bar, beat, degree, length in beats)."""
    q = 60 / bpm
    m = Mix(bars * 4 * q, True)
    for bar in range(bars):
        t = bar * 4 * q
        root, *rest = chords[bar % len(chords)]
        full = [root] + rest
        for n in full:
            m.add(note("strings", hz(key - 12 + n), 4 * q), t, .10, (n % 5 - 2) * .22, .4)
        for b, o in ((0, 0), (1.5, 0), (2, 7 if bar % 2 else 0), (3, 0)):
            m.add(note("bass", hz(key - 24 + root + o if key + root - 24 > 32 else key - 12 + root), q * .95), t + b * q, .30, 0, .05)
        for i in range(8):  # broken chords on the zither
            n = (full + [12 + root])[[0, 2, 1, 3, 2, 1, 3, 2][i] % (len(full) + 1)]
            m.add(note("pluck", hz(key + n), 1.1), t + i * q / 2, .15 if i % 2 else .20, -.45 + .13 * (i % 4), .35)
        for b, what, gain in beat:
            s = {"t": lambda: drum(70, .7), "T": lambda: drum(98, .5, .8), "b": lambda: block(880), "B": lambda: block(1180), "s": shaker, "c": clap, "y": cymbal}[what]()
            m.add(s, t + b * q, gain * .8, {"b": .4, "B": -.4, "s": .3}.get(what, 0), .15)
    for i, (bar, b, degree, length) in enumerate(melody):
        t = (bar * 4 + b) * q
        f = tone(key + (12 if style == "bells" else 0), scale, degree)
        if style == "bells":
            m.add(note("bell", f, 1.3), t, .26, .12, .45)
            m.add(note("marimba", f, .6), t, .30, -.12, .3)
        elif bar % 16 >= 8 and second:
            m.add(note(second, f, round(length * q * .96, 3)), t, .34, .15, .5)
            m.add(note("pluck", f * 2, 1.2), t, .14, -.2, .4)
        else:
            m.add(note("pluck", f, 1.6), t, .42, .1, .45)
            m.add(note("bell", f * 2, .9), t, .05, .3, .5)
    return m.done(1.5, MUSIC)


def phrase(text, start=0):
    """'0:2 1 2:.5 -' : degrees with lengths in beats (1 if left out), - rests; from a bar on."""
    out, at = [], start * 4.0
    for word in text.split():
        d, _, n = word.partition(":")
        n = float(n or 1)
        if d != "-":
            out.append((int(at // 4), at % 4, int(d), n))
        at += n
    return out


@sound("gravona")
def MainGame():
    """music of the main game; a loop"""
    a = "4:.5 5:.5 7 5:.5 4:.5 2  4 5:.5 4:.5 2:2  3:.5 4:.5 5 4:.5 3:.5 2  1 2:.5 3:.5 2:2"
    b = "7:1.5 8:.5 7 5  4:.5 5:.5 4:.5 2:.5 4:2  5:1.5 7:.5 5 4  2:.5 4:.5 2:.5 1:.5 0:2"
    melody = phrase(a, 0) + phrase(b, 4) + phrase(a, 8) + phrase(b, 12)
    beat = [(0, "t", .42), (2, "t", .34), (2.5, "t", .22)] + [(i / 2, "s", .10 if i % 2 else .05) for i in range(8)] + [(1, "b", .13), (3, "b", .13), (3.5, "B", .10)]
    return song(116, 16, 62, MAJOR, [(0, 4, 7), (-3, 0, 4), (5, 9, 12), (7, 11, 14), (0, 4, 7), (-3, 0, 4), (5, 9, 12), (0, 4, 7)], melody, beat, "zither")


@sound("gravona")
def scatter():
    """a free game is won"""
    m = Mix(3.4)
    end = run(m, "pluck", 62, MAJOR, range(0, 15), 0, .045, .4, 1.2)
    run(m, "bell", 74, MAJOR, (5, 7, 9, 10), end, .09, .35, 1.6)
    chord(m, "horns", ("D4", "F#4", "A4", "D5"), end + .1, .9, .16)
    chord(m, "bell", ("D5", "A5", "D6"), end + .36, 2, .3)
    m.add(cymbal(2), end + .1, .3).add(drum(60, .9), end + .1, .6)
    return m.done(2)


@sound("gravona")
def JP_GoldG_off():
    """gold-symbol level lowered"""
    m = Mix(.9)
    run(m, "marimba", 74, MAJOR, (5, 3, 2, 0), 0, .075, .5, .5)
    return m.done(.8, -18)


@sound("gravona")
def JP_GoldG_on():
    """gold-symbol level raised"""
    m = Mix(1.3)
    end = run(m, "bell", 74, MAJOR, (0, 2, 3, 5), 0, .07, .45, .9)
    coins(m, 3, end, .15, .2)
    return m.done(1, -17)


@sound("gravona")
def wild_coin3_bad():
    """a wild lands"""
    m = Mix(1.0)
    m.add(drum(90, .3), 0, .5).add(bell(hz("A5"), .9), .01, .4)
    coins(m, 5, .03, .3, .3, 3)
    return m.done(.8, -17)


@sound("gravona")
def wild_coin02():
    """coins fall into the tree's bowl"""
    m = Mix(1.4)
    coins(m, 10, 0, .7, .4, 5)
    m.add(bell(hz("D6"), 1), .1, .3).add(bell(hz("A6"), .8), .35, .2)
    return m.done(1, -17)


@sound("gravona")
def Tree_lvup():
    """the tree grows a level"""
    m = Mix(2.8)
    m.add(whoosh(1.0, 300, 5000, .85), 0, .25)
    end = run(m, "pluck", 57, MAJOR, range(0, 16), 0, .05, .32, 1.2)
    chord(m, "bell", ("D5", "F#5", "A5", "D6", "F#6"), end, 1.9, .28, .5)
    chord(m, "strings", ("D4", "A4", "D5"), end - .1, 1.2, .25)
    m.add(drum(66, .8), end, .5)
    return m.done(2)


@sound("gravona")
def FreeAlarm():
    """entering the free game, more free games, start of the egg game"""
    m = Mix(3.2)
    m.add(gong(98, 3), 0, .7)
    for i in range(12):
        m.add(bell(hz("A5" if i % 2 else "D6"), .5), .15 + i * .105, .3 * (1 - abs(i - 6) / 14), (-.4, .4)[i % 2], .4)
    chord(m, "horns", ("D4", "A4", "D5"), 1.45, .7, .16)
    chord(m, "bell", ("D5", "A5", "D6"), 1.45, 1.6, .26)
    return m.done(2)


@sound("gravona")
def FG_BGM():
    """music of the free game; a loop"""
    a = "5:.5 5:.5 7:.5 5:.5 4 2  4:.5 5:.5 4:.5 2:.5 3:2  5:.5 5:.5 7:.5 8:.5 7 5  4:.5 3:.5 2:.5 3:.5 5:2"
    b = "9 8:.5 7:.5 8 5  7:.5 8:.5 7:.5 5:.5 4:2  5 7:.5 5:.5 4:.5 3:.5 2  3:.5 2:.5 1:.5 2:.5 0:2"
    beat = [(0, "t", .55), (.75, "t", .30), (1.5, "T", .30), (2, "t", .48), (2.75, "T", .26), (3.25, "T", .22), (3.5, "T", .28), (1, "c", .16), (3, "c", .16)] + [(i / 2, "s", .11 if i % 2 else .06) for i in range(8)]
    return song(132, 16, 64, MINOR, [(0, 3, 7), (-4, 0, 3), (-2, 2, 5), (0, 3, 7)], phrase(a, 0) + phrase(b, 4) + phrase(a, 8) + phrase(b, 12), beat, "zither")


def fanfare(m, at=0.0, key=62, q=.2, big=False):
    """ta-ta-ta-taa, with drums"""
    for i, (b, notes, n) in enumerate(((0, (0, 4, 7), .8), (1, (0, 4, 7), .4), (1.5, (0, 4, 7), .4), (2, (5, 9, 12), 1.6), (4, (7, 11, 14), 1.6), (6, (12, 16, 19), 4.5 if big else 3))):
        for k in notes:
            m.add(note("horns", hz(key + k), round(n * q, 3)), at + b * q, .17, (k % 5 - 2) * .25, .45)
        m.add(drum(70, .7), at + b * q, .5)
    m.add(cymbal(2.2), at + 6 * q, .35)
    for k in (12, 16, 19, 24):
        m.add(note("bell", hz(key + 12 + k), 2.0), at + 6 * q, .2, (k - 18) * .06, .6)
    return at + 6 * q


@sound("gravona")
def FG_begining():
    """opening of the free game"""
    m = Mix(5.2)
    m.add(gong(82, 4), 0, .5)
    run(m, "pluck", 52, MINOR, range(0, 18), .1, .05, .3, 1.2)
    fanfare(m, 1.15, 64, .24, True)
    return m.done(2.2)


@sound("gravona")
def FG_begining2():
    """a free-game mode is chosen"""
    m = Mix(3.0)
    fanfare(m, 0, 64, .15)
    return m.done(1.8)


@sound("gravona")
def Free_click():
    """a card of the free-game selection is pressed"""
    m = Mix(1.1)
    m.add(drum(110, .2), 0, .5)
    run(m, "bell", 76, MAJOR, (0, 3, 5), 0, .06, .4, .9)
    return m.done(1, -17)


@sound("gravona")
def JP_BGM():
    """music of the egg game; a loop"""
    a = "0:.5 2:.5 3:.5 2:.5 5 3  4:.5 3:.5 2:.5 3:.5 2:2  0:.5 2:.5 3:.5 5:.5 7 5  4:.5 3:.5 2:.5 1:.5 0:2"
    b = "5:.5 -:.5 5:.5 7:.5 8 7  5:.5 4:.5 3:.5 4:.5 5:2  7:.5 -:.5 7:.5 5:.5 4 3  2:.5 3:.5 4:.5 2:.5 0:2"
    beat = [(0, "t", .35), (2, "t", .30), (1, "b", .18), (1.5, "B", .12), (3, "b", .18), (3.5, "B", .14)] + [(i / 2, "s", .10 if i % 2 else .04) for i in range(8)]
    return song(124, 12, 67, MAJOR, [(0, 4, 7), (5, 9, 12), (7, 11, 14), (0, 4, 7)], phrase(a, 0) + phrase(b, 4) + phrase(a, 8), beat, "bells", None)


def crack(seconds=.12, low=1800):
    t = time(seconds)
    return fade(band(noise.normal(size=len(t)), low, 9000) * np.exp(-t * 70), .0005, .01)


@sound("gravona")
def JP_choose():
    """an egg is picked: three knocks from inside"""
    m = Mix(.9)
    for i, at in enumerate((0, .16, .30)):
        m.add(block(520 + 90 * i, .14), at, .6).add(crack(.08), at, .18 + .06 * i)
    m.add(marimba(hz("D6"), .4), .44, .35)
    return m.done(.7, -17)


@sound("gravona")
def JP_broken():
    """the shell breaks, a chick looks out"""
    m = Mix(1.3)
    for at, gain in ((0, .7), (.03, .5), (.07, .45), (.12, .3)):
        m.add(crack(.16, 1300), at, gain, at * 4 - .2)
    for i, at in enumerate((.32, .46, .66)):
        t = time(.10)
        f = 2700 + 1500 * np.sin(np.pi * t / .10) + 200 * i
        m.add(fade(np.sin(2 * np.pi * np.cumsum(f) / RATE), .012, .03), at, .30, .1, .2)
    run(m, "bell", 79, MAJOR, (0, 2, 5), .25, .06, .25, .8)
    return m.done(.9, -17)


@sound("gravona")
def Jackpot_bonus():
    """three ingots: the bonus"""
    m = Mix(3.0)
    end = run(m, "bell", 67, MAJOR, (0, 2, 3, 5, 7, 8, 10, 12, 13, 15), 0, .075, .35, 1.2)
    coins(m, 22, .2, 1.6, .3, 8)
    chord(m, "horns", ("G4", "B4", "D5", "G5"), end, .9, .16)
    m.add(cymbal(1.8), end, .3)
    return m.done(1.8)


@sound("gravona")
def JP_award():
    """the jackpot is shown"""
    m = Mix(7.5)
    at = fanfare(m, 0, 60, .26, True)
    at = fanfare(m, at + 1.5, 62, .22, True)
    coins(m, 60, 1.6, 4.8, .22, 9)
    run(m, "bell", 74, MAJOR, [0, 2, 3, 5, 7, 5, 8, 10, 7, 10, 12, 15], at + .2, .10, .22, 1.2)
    return m.done(2.4)


@sound("gravona")
def JP_change():
    """the egg game fades away"""
    m = Mix(2.2)
    m.add(whoosh(1.5, 4200, 350, .25), 0, .35)
    run(m, "bell", 62, MAJOR, range(14, -1, -1), 0, .075, .25, 1.0)
    return m.done(1.8, -18)


@sound("gravona")
def Free_golden():
    """music while a free game is chosen; a loop"""
    a = "5:2 7 5  4:3 2  3:2 4 3  2:4  5:2 7 8  7:3 5  4:2 3 2  0:4"
    beat = [(0, "t", .26), (2.5, "t", .16)] + [(i, "s", .06) for i in range(4)]
    return song(92, 8, 64, MINOR, [(0, 3, 7), (-4, 0, 3), (-2, 2, 5), (0, 3, 7)], phrase(a, 0), beat, "zither", None)


@sound("gravona")
def Free_up():
    """reels grow"""
    m = Mix(1.7)
    m.add(glide(140, 560, .95, lambda p: np.sin(p) + .4 * np.sin(2 * p)), 0, .2).add(whoosh(1.0, 300, 3600, .9), 0, .4)
    run(m, "marimba", 57, MAJOR, range(0, 12), 0, .078, .3, .4)
    m.add(drum(64, .7), .97, .8)
    chord(m, "bell", ("D5", "A5"), .97, .8, .3)
    return m.done(1.2)


@sound("gravona")
def scatter_stop():
    """a scatter or a wild lands"""
    m = Mix(1.4)
    m.add(gong(196, 1.3), 0, .5).add(bell(hz("D6"), 1.2), 0, .45).add(bell(hz("A6"), 1), .07, .3).add(drum(80, .3), 0, .5)
    return m.done(1.2, -16.5)


@sound("gravona")
def Spin():
    """spin, stop, start and take buttons"""
    m = Mix(.5)
    m.add(drum(150, .12, 1), 0, .5).add(whoosh(.42, 600, 3800, .4), .01, .45).add(marimba(hz("A4"), .25), 0, .3)
    return m.done(.5, -18)


@sound("gravona")
def ReelStop():
    """a reel comes to rest"""
    m = Mix(.32)
    m.add(drum(104, .25, 1.1), 0, .9).add(block(430, .08), .004, .4)
    return m.done(.3, -18)


@sound("gravona")
def InfoBtn():
    """bet buttons and the information button"""
    m = Mix(.22)
    m.add(block(1250, .08), 0, .5).add(marimba(hz("E6"), .18), .005, .4)
    return m.done(.3, -20)


@sound("gravona")
def WinNor():
    """a win below the bet"""
    m = Mix(1.2)
    run(m, "bell", 74, MAJOR, (0, 2, 3), 0, .09, .45, .9)
    return m.done(1, -18)


@sound("gravona")
def LineBet():
    """a line bet is changed"""
    m = Mix(.2)
    m.add(marimba(hz("A5"), .18), 0, .5)
    return m.done(.3, -20)


@sound("gravona")
def FeatureWild():
    """a feature wild lands"""
    m = Mix(1.7)
    m.add(gong(147, 1.5), 0, .45).add(whoosh(.5, 700, 6000, .6), 0, .2)
    run(m, "bell", 69, MINOR, (0, 2, 4, 5, 7, 9), .03, .06, .32, 1.1)
    coins(m, 6, .35, .4, .25, 12)
    return m.done(1.4, -16)


def party(seconds, bpm, key, melody, crowd, seed):
    """The music of a win: drums, horns, bells, coins; ends on a chord."""
    q = 60 / bpm
    m = Mix(seconds)
    beats = int((seconds - 1.9) / q)
    for b in range(beats):
        m.add(drum(70 if b % 2 == 0 else 92, .5), b * q, .42).add(shaker(), b * q + q / 2, .16, .3)
        if b % 2:
            m.add(clap(), b * q, .26)
        c = [(0, 4, 7), (5, 9, 12), (7, 11, 14), (0, 4, 7)][b // 4 % 4]
        if b % 4 in (0, 3):
            for k in c:
                m.add(note("horns", hz(key + k), round(q * .7, 3)), b * q, .10, (k % 5 - 2) * .25, .4)
        m.add(note("bass", hz(key - 24 + c[0]), round(q * .9, 3)), b * q, .42, 0, .05)
        for i in range(2):
            m.add(note("pluck", hz(key + 12 + c[(b * 2 + i) % 3]), .8), b * q + i * q / 2, .2, -.4, .3)
    for bar, b, d, n in phrase(melody):
        t = (bar * 4 + b) * q
        if t < beats * q - .05:
            m.add(note("bell", tone(key + 12, MAJOR, d), 1.2), t, .30, .1, .45).add(note("horns", tone(key, MAJOR, d), round(n * q * .85, 3)), t, .12, -.1, .4)
    end = beats * q
    chord(m, "horns", [key, key + 4, key + 7, key + 12], end, 1.0, .15, .5)
    chord(m, "bell", [key + 12, key + 16, key + 19, key + 24], end, 1.9, .25, .6)
    m.add(cymbal(1.9), end, .4).add(drum(60, 1), end, .7).add(gong(98, 1.8), end, .3)
    coins(m, crowd, .2, end, .20, seed)
    return m.done(1.8, -16.5)


TUNE = "5:.5 5:.5 7 5 8  7:.5 5:.5 4:.5 5:.5 7:2  5:.5 5:.5 7 8 10  9:.5 8:.5 7:.5 8:.5 10:2  10:.5 8:.5 7 8 5  7:.5 5:.5 4:.5 5:.5 3:2  5:.5 7:.5 8 10 12  10:4"


@sound("gravona")
def YouWin():
    """win display from 10 times the bet"""
    return party(5.3, 138, 62, TUNE, 14, 2)


@sound("gravona")
def BigWin():
    """win display from 20 times the bet"""
    return party(8.9, 138, 64, TUNE, 46, 3)


@sound("gravona")
def MegaWin():
    """win display from 30 times the bet"""
    return party(14.6, 146, 65, TUNE, 110, 4)


@sound("gravona")
def Win1to3():
    """a win from 1 to below 3 times the bet"""
    m = Mix(1.9)
    end = run(m, "bell", 74, MAJOR, (0, 2, 3, 5), 0, .10, .42, 1)
    chord(m, "pluck", ("D5", "F#5", "A5"), end, 1.2, .3)
    coins(m, 4, end, .3, .2)
    return m.done(1.2, -17)


@sound("gravona")
def Win3():
    """a win from 3 times the bet"""
    m = Mix(2.9)
    end = run(m, "bell", 74, MAJOR, (0, 2, 3, 5, 3, 5, 7, 8), 0, .105, .40, 1.1)
    chord(m, "horns", ("D4", "F#4", "A4", "D5"), end, .7, .15)
    chord(m, "bell", ("D5", "A5", "D6"), end, 1.5, .28)
    m.add(drum(70, .7), end, .5)
    coins(m, 14, .3, 1.3, .22, 6)
    return m.done(1.5, -16.5)


@sound("gravona")
def Listen():
    """a reel may still complete the scatters"""
    m = Mix(4.0)
    for i in range(46):
        t = i / 46
        m.add(drum(84 + 30 * t, .2, .9), 3.4 * (1 - (1 - t) ** 1.35), .16 + .34 * t, (-.25, .25)[i % 2], .1)
    for i in range(42):
        m.add(note("pluck", hz(62 + (0, 7, 12)[i % 3] + i // 9), .5), i * .082, .10 + .20 * i / 42, (-.4, .4)[i % 2], .3)
    m.add(glide(220, 880, 3.5, lambda p: np.sin(p) + .3 * np.sin(3 * p)) * np.linspace(.1, 1, int(3.5 * RATE)), 0, .10)
    return m.done(1, -17.5, .3)


@sound("common")
def click():
    """any button"""
    m = Mix(.2)
    m.add(block(1050, .08), 0, .6).add(marimba(hz("B5"), .16), .004, .3)
    return m.done(.25, -20)


@sound("common")
def back():
    """closing, going back"""
    m = Mix(.28)
    m.add(marimba(hz("E5"), .2), 0, .5).add(marimba(hz("B4"), .22), .05, .5)
    return m.done(.3, -20)


@sound("common")
def category():
    """another group of games in the lobby"""
    m = Mix(.3)
    m.add(block(1250, .06), 0, .35).add(marimba(hz("G5"), .2), .01, .35).add(marimba(hz("D6"), .2), .05, .3)
    return m.done(.3, -20)


def room(top):
    m = Mix(1.1)
    end = run(m, "marimba", 67, MAJOR, range(0, top), 0, .06, .45, .5)
    run(m, "bell", 79, MAJOR, (top - 1, top + 1), end, .08, .35, .9)
    return m.done(.9, -18)


@sound("common")
def room_classic():
    """the room with the smallest bets is chosen"""
    return room(3)


@sound("common")
def room_high():
    """the room with higher bets is chosen"""
    return room(5)


@sound("common")
def room_super():
    """the room with the highest bets is chosen"""
    return room(7)


@sound("common")
def message():
    """a message or a hint appears"""
    m = Mix(1.0)
    run(m, "bell", 76, MAJOR, (0, 3), 0, .11, .5, .9)
    return m.done(1, -18)


@sound("common")
def warning():
    """something could not be done"""
    m = Mix(.7)
    for at in (0, .16):
        m.add(marimba(hz("G4"), .4), at, .5).add(marimba(hz("Db5"), .4), at, .25)
    return m.done(.6, -18)


@sound("common")
def coin_roll():
    """an amount counts up; a loop"""
    m = Mix(1.2, True)
    for i in range(15):
        m.add(coin((1, 1.122, 1.26, 1.122, 1.335)[i % 5], .25), i * .08, .3 if i % 2 else .45, (-.3, .3)[i % 2], .1)
    return m.done(.4, -20)


@sound("common")
def coin_end():
    """the amount stands"""
    m = Mix(.9)
    m.add(coin(1, .6), 0, .5).add(bell(hz("D6"), .8), 0, .4).add(bell(hz("A6"), .7), .05, .3)
    return m.done(.8, -17)


@sound("common")
def win_small():
    """a small win"""
    return WinNor()


@sound("common")
def win_medium():
    """a good win"""
    return Win3()


@sound("common")
def win_large():
    """a large win"""
    return party(6.4, 140, 60, TUNE, 30, 7)


@sound("common")
def gift():
    """a present, a bonus, a reward"""
    m = Mix(1.9)
    end = run(m, "pluck", 72, MAJOR, (0, 2, 3, 5, 7, 8, 10), 0, .06, .4, 1)
    chord(m, "bell", ("C6", "E6", "G6"), end, 1.3, .28)
    return m.done(1.3, -17)


@sound("common")
def tick():
    """a countdown's second"""
    m = Mix(.16)
    m.add(block(1500, .08), 0, .6)
    return m.done(.2, -21)


def rise(level):
    """Air, a run upwards and a hit: the word of a win punches in."""
    m = Mix(1.6 + .25 * level)
    m.add(whoosh(.5, 300, 3000, .8), 0, .5)
    end = run(m, "pluck", 62 + 2 * level, MAJOR, range(0, 5 + 2 * level), .05, .045, .26, .8)
    m.add(drum(62, 1), end, .9).add(cymbal(1.5), end, .4).add(gong(110 - 8 * level, 2), end, .22 + .08 * level)
    chord(m, "horns", [62 + 2 * level + k for k in (0, 4, 7, 12)], end, .5 + .12 * level, .18, .5)
    chord(m, "bell", [74 + 2 * level + k for k in (0, 4, 7, 12)], end, 1.2, .22, .6)
    coins(m, 4 + 8 * level, end, .9, .18, 20 + level)
    return m.done(1.6, -16 + .4 * level)


for _i, (_name, _seconds, _bpm, _coins) in enumerate((("you", 4.4, 132, 10), ("big", 5.6, 138, 30), ("mega", 7.4, 144, 60), ("super", 9.4, 150, 110))):
    def _rise(level=_i):
        return rise(level)

    def _music(level=_i, seconds=_seconds, bpm=_bpm, crowd=_coins):
        return party(seconds, bpm, 60 + 2 * level, TUNE, crowd, 30 + level)
    _rise.__doc__, _music.__doc__ = f"the words {_name} win appear", f"music of a {_name} win"
    sound("common", f"win_rise_{_name}")(_rise)
    sound("common", f"win_music_{_name}")(_music)


@sound("common")
def win_leave():
    """the win show goes"""
    m = Mix(.9)
    m.add(whoosh(.5, 2600, 300, .25), 0, .5)
    run(m, "bell", 74, MAJOR, (8, 5, 3, 0), 0, .06, .28, .7)
    return m.done(1, -19)


@sound("common")
def pool_up():
    """the jackpots on show rise with the bet"""
    m = Mix(1.5)
    end = run(m, "bell", 72, MAJOR, (0, 2, 3, 5, 7, 8), 0, .06, .34, .9)
    chord(m, "pluck", ("C5", "E5", "G5", "C6"), end, 1, .26)
    coins(m, 5, end, .3, .2)
    return m.done(1.2, -18)


@sound("common")
def jackpot_alarm():
    """a jackpot was hit: the panel shakes"""
    m = Mix(3.5)
    for i in range(14):
        m.add(bell(hz("E6" if i % 2 else "A5"), .4), i * .24, .34, (-.4, .4)[i % 2], .3).add(drum(70 + 4 * i, .3), i * .24, .2 + .03 * i)
    m.add(glide(180, 900, 3.3), 0, .12)
    return m.done(1.2, -16.5)


@sound("common")
def jackpot_fire():
    """flames burst out"""
    m = Mix(2.2)
    m.add(whoosh(1.4, 160, 1400, .25), 0, .9).add(whoosh(1.6, 900, 240, .2), .3, .5).add(drum(48, 1.2), .05, .8)
    return m.done(1.2, -17.5)


@sound("common")
def jackpot_music():
    """music of a jackpot win"""
    return party(12.5, 152, 67, TUNE, 150, 41)


@sound("bgm", "NewLobbyBg")
def lobby():
    """music of the lobby; a loop"""
    a = "2:1.5 3:.5 5 3  4:.5 5:.5 4:.5 3:.5 2:2  3:1.5 4:.5 5 7  5:.5 4:.5 3:.5 4:.5 2:2"
    b = "7:1.5 5:.5 8 7  5:.5 7:.5 5:.5 4:.5 5:2  4:1.5 5:.5 4 3  2:.5 3:.5 2:.5 1:.5 0:2"
    beat = [(0, "t", .32), (1.5, "t", .18), (2, "t", .26), (1, "c", .07), (3, "c", .08)] + [(i / 2, "s", .11 if i % 2 else .05) for i in range(8)]
    return song(106, 16, 60, MAJOR, [(0, 4, 7), (-3, 0, 4), (5, 9, 12), (7, 11, 14)], phrase(a, 0) + phrase(b, 4) + phrase(a, 8) + phrase(b, 12), beat, "bells")
