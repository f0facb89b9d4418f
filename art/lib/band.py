"""A game's band, and the sounds that it plays by role."""
import functools
import subprocess
import zlib

import numpy as np

import synth
from synth import *

MUSIC = -19.5  # loudness of music; effects stand 3 dB above it
BRIGHT, DARK = [(0, 4, 7), (-3, 0, 4), (5, 9, 12), (7, 11, 14)], [(0, 3, 7), (-4, 0, 3), (-2, 2, 5), (0, 3, 7)]
SCALES = {  # five tones, in semitones, and four bars of chords that suit them
    "major": ((0, 2, 4, 7, 9), BRIGHT), "minor": ((0, 3, 5, 7, 10), DARK), "hill": ((0, 2, 5, 7, 10), [(0, 7, 12), (-2, 2, 5), (5, 10, 12), (0, 5, 7)]),
    "dusk": ((0, 2, 3, 7, 8), [(0, 3, 7), (-4, 0, 3), (5, 8, 12), (7, 12, 14)]), "isle": ((0, 4, 5, 7, 11), [(0, 4, 7), (5, 9, 12), (4, 7, 11), (7, 11, 14)]),
    "sand": ((0, 1, 4, 7, 8), [(0, 4, 7), (1, 5, 8), (5, 8, 12), (0, 4, 7)]), "blues": ((0, 3, 5, 6, 10), [(0, 3, 10), (5, 8, 15), (0, 3, 10), (7, 10, 17)]),
}
LEADS = {  # what answers it, what plays the chords, its drums, and how long it rings (None: as long as it is held)
    "pluck": ("flute", "pluck", "folk", 1.6), "bell": ("flute", "pluck", "folk", 1.3), "flute": ("pluck", "pluck", "folk", None), "marimba": ("flute", "marimba", "hand", .6),
    "pan": ("marimba", "marimba", "hand", .9), "horns": ("bell", "pluck", "war", None), "strings": ("flute", "pluck", "folk", None), "reed": ("pluck", "keys", "swing", None),
    "keys": ("reed", "keys", "swing", 1.2), "square": ("bell", "square", "dance", None),
}
BEATS = {  # a bar in sixteenths: low and high drum, two wood blocks, clap, shaker; and where bass and chords play
    "folk": ("t...b...t.t.b.B.", "..s...s...s...s.", (0, 1.5, 2, 3), None), "hand": ("t..T..b.t.T.b.T.", "s.sss.sss.sss.ss", (0, .75, 2, 2.75), (.5, 1.5, 2.5, 3.25)),
    "war": ("t..t..T.t..T.TT.", "..s.c.s...s.c.s.", (0, .75, 1.5, 2, 3), None), "swing": ("t.......t.....t.", "s...c..ss...c..s", (0, 1, 2, 3), (0, 1.67, 3)),
    "dance": ("t...t...t...t...", "..s.c.s...s.c.ss", (0, .5, 1, 1.5, 2, 2.5, 3, 3.5), None),
}
DRUMS = {"t": (lambda: drum(70, .6), .36, 0), "T": (lambda: drum(104, .4, .8), .22, -.2), "b": (lambda: block(880), .11, .4), "B": (lambda: block(1180), .09, -.4), "s": (shaker, .08, .3), "c": (clap, .11, 0)}
RHYTHMS = ((1, .5, .5, 1, 1), (1.5, .5, 1, 1), (.5, .5, 1, .5, .5, 1), (1, 1, .5, .5, 1), (.5, 1, .5, 1, 1), (.75, .75, .5, 1, 1))
ENDINGS = ((1, 1, 2), (.5, .5, 1, 2), (1.5, .5, 2), (1, 3))


@functools.cache
def note(instrument, f, seconds):
    return getattr(synth, instrument)(f, seconds)


def encoded(make, args, stereo):
    """The Vorbis file of a mix."""
    note.cache_clear()
    reseed()
    y = make(*args)
    y = y if stereo or y.ndim == 1 else y.mean(1)
    return subprocess.run(["oggenc", "-Q", "-r", "-C", str(y.ndim), "-R", str(RATE), "-q", "0", "--serial", "1", "-"], check=True, stdout=subprocess.PIPE,
                          input=(np.clip(y, -1, 1) * 32767).astype("<i2").tobytes()).stdout


def phrase(text):
    """'0:2 1 2:.5 -' gives (beat, degree, length): degrees with lengths in beats (1 if left out); - rests."""
    out, at = [], 0.0
    for word in text.split():
        d, _, n = word.partition(":")
        if d != "-":
            out.append((at, int(d), float(n or 1)))
        at += float(n or 1)
    return out


def coins(m, count, at=0.0, length=.6, gain=.3, seed=1):
    g = np.random.default_rng(seed)
    for i in range(count):
        m.add(coin(g.uniform(.82, 1.25), g.uniform(.25, .5)), at + length * (i / count) + g.uniform(0, .02), gain * g.uniform(.5, 1), g.uniform(-.7, .7), .2)
    return m


class Band:
    """key: "C" to "B". scale: one of SCALES; its degree 0 is the key's note, 5 the same an octave higher. lead: one of LEADS.
    tune: eight bars as `phrase` reads them; without one it makes up its own, another for every seed. beat: one of BEATS."""

    def __init__(self, key="D", scale="major", lead="pluck", bpm=112, tune=None, beat=None, seed=0):
        self.key = 57 + (round(12 * np.log2(hz(key + "4") / 440)) % 12)
        self.scale, self.lead, self.bpm, self.tune, self.beat = scale, lead, bpm, tune, beat or LEADS[lead][2]
        self.seed = zlib.crc32(f"{key}{scale}{lead}{bpm}{seed}".encode())

    def varied(self, **changes):
        other = Band.__new__(Band)
        vars(other).update(vars(self), **changes)
        return other

    def pitch(self, degree):
        return self.key + SCALES[self.scale][0][degree % 5] + 12 * (degree // 5)

    def play(self, m, degree, at, length=.3, gain=.4, instrument=None, pan=0.0):
        instrument = instrument or self.lead
        rings = LEADS[instrument][3]
        m.add(note(instrument, hz(self.pitch(degree)), rings or round(length, 2)), at, gain * (1 if rings else .72), pan, .4)

    def run(self, m, degrees, at=0.0, step=.07, gain=.4, instrument=None):
        """Notes one after the other, from left to right. Gives the time after the last."""
        degrees = list(degrees)
        for i, d in enumerate(degrees):
            self.play(m, d, at + i * step, step * (1.2 if i < len(degrees) - 1 else 4), gain, instrument, i / len(degrees) - .5)
        return at + len(degrees) * step

    def chord(self, m, at, seconds, gain=.16, instrument="horns", bar=0, up=0):
        notes = SCALES[self.scale][1][bar % 4]
        for i, n in enumerate(notes + (notes[0] + 12,)):
            m.add(note(instrument, hz(self.key + up + n), round(seconds, 2)), at, gain, i * .3 - .45, .4)

    def hit(self, m, at, size=1.0):
        """Everybody at once: how a fanfare ends."""
        self.chord(m, at, .9 * size)
        self.chord(m, at, 1.6, .22, "bell", up=12)
        m.add(cymbal(1.7), at, .32 * size).add(drum(60, .9), at, .65)

    def melody(self):
        """Eight bars: a call, its answer, the call again and a close. Notes on the first and third beat belong to the chord."""
        if self.tune:
            return phrase(self.tune)
        g, chords = np.random.default_rng(self.seed), SCALES[self.scale][1]
        rhythms, degree, bars = [RHYTHMS[i] for i in g.permutation(len(RHYTHMS))], 5, []
        for bar in range(8):
            if bar in (4, 5):
                bars.append(bars[bar - 4])
                continue
            notes, at, way = [], 0, (1, -1, 1, -1, 0, 0, 1, -1)[bar]
            fitting = [d for d in range(2, 11) if (self.pitch(d) - self.key) % 12 in [n % 12 for n in chords[bar % 4]]]
            for length in ENDINGS[g.integers(len(ENDINGS))] if bar % 2 else rhythms[bar // 6]:
                last, degree = degree, int(np.clip(degree + way * g.choice((1, 1, 1, 2, -1, -1)), 2, 10))
                if at % 2 == 0:
                    degree = min(fitting, key=lambda d: abs(d - degree) + 1.5 * (d == last))
                notes.append((at, degree, length))
                at += length
            bars.append(notes)
        bars[7][-1] = (bars[7][-1][0], 5, bars[7][-1][2])
        return [(4 * bar + at, d, length) for bar, notes in enumerate(bars) for at, d, length in notes]

    def perform(self, m, beats, drive=1.0):
        """Drums, bass, chords and the tune; the second time round another voice takes it."""
        q, (answer, backing, _, _) = 60 / self.bpm, LEADS[self.lead]
        low, high, bass_at, chords_at = BEATS[self.beat]
        drums = {letter: (make(), gain, pan) for letter, (make, gain, pan) in DRUMS.items()}
        swung = lambda b: b + (.16 if self.beat == "swing" and b % 1 == .5 else 0)
        for bar in range(-(-beats // 4)):
            add = lambda sound, b, *how: 4 * bar + b < beats and m.add(sound, (4 * bar + b) * q, *how)
            notes = SCALES[self.scale][1][bar % 4]
            for n in notes:
                add(note("strings", hz(self.key - 12 + n), round(4 * q, 2)), 0, .085, (n % 5 - 2) * .22, .4)
            for i, b in enumerate(bass_at):
                add(note("bass", hz(33 + (self.key + notes[(0, 0, 2, 0)[i % 4]] - 33) % 12), round(q * 3.6 / len(bass_at), 2)), b, .28, 0, .05)
            for b, n in [(b, n) for b in chords_at for n in notes] if chords_at else [(i / 2, (notes + (notes[0] + 12,))[k]) for i, k in enumerate((0, 2, 1, 3, 2, 1, 3, 2))]:
                add(note(backing, hz(self.key + n), .14 if backing == "square" else .7), b, .09 if chords_at else .15, -.4 + n % 4 * .1, .35)
            for i, letter in list(enumerate(low)) + list(enumerate(high)):
                if letter != ".":
                    add(drums[letter][0], i / 4, drums[letter][1] * drive, drums[letter][2], .15)
        tune = self.melody()
        span = -(-(tune[-1][0] + tune[-1][2]) // 4) * 4
        for turn in range(int(-(-beats // span))):
            for b, degree, length in tune:
                at = turn * span + swung(b)
                if at < beats:
                    self.play(m, degree, at * q, length * q * .92, .2 if turn % 2 else .4, pan=.1)
                    if turn % 2:
                        self.play(m, degree, at * q, length * q * .92, .34, answer, -.15)

    def song(self, bars=16, drive=1.0):
        """A loop."""
        m = Mix(bars * 4 * 60 / self.bpm, True)
        self.perform(m, bars * 4, drive)
        return m.done(1.5, MUSIC)

    def party(self, seconds, crowd=30):
        """The tune in a hurry, with horns and coins; it ends on a chord."""
        fast, m = self.varied(bpm=max(138, self.bpm + 16)), Mix(seconds)
        q = 60 / fast.bpm
        beats = int((seconds - 1.7) / q)
        fast.perform(m, beats, 1.5)
        for b in range(beats):
            if b % 4 in (0, 3):
                self.chord(m, b * q, q * .7, .09, bar=b // 4)
        self.hit(m, beats * q)
        return coins(m, crowd, .2, beats * q, .2).done(1.8, -16.5)

    def fanfare(self, q=.18, before=0.0, crowd=0):
        """Ta-ta-ta-taa; before: seconds of a run that leads to it."""
        m = Mix(before + 6 * q + 2)
        if before:
            self.run(m.add(gong(88, 3), 0, .45), range(-3, 11), 0, before / 14, .3)
        for b, bar, length in ((0, 0, .8), (1, 0, .4), (1.5, 0, .4), (2, 2, 1.6), (4, 3, 1.6)):
            self.chord(m.add(drum(70, .6), before + b * q, .5), before + b * q, length * q, bar=bar)
        self.hit(m, before + 6 * q, 1.2)
        return coins(m, crowd, before, 6 * q + 1, .2).done(2)

    def jingle(self, degrees, step=.08, instrument=None, crowd=0, thump=0, hit=False, level=-17):
        """A few notes; thump: a drum before them; crowd: coins; hit: everybody at the end."""
        degrees = list(degrees)
        m = Mix(len(degrees) * step + (1.7 if hit else .8))
        end = self.run(m, degrees, 0, step, .42, instrument)
        self.run(m, [d + 5 for d in degrees], 0, step, .12, "bell")
        if thump:
            m.add(drum(thump, .4), 0, .6)
        if hit:
            self.hit(m, end, .8)
        return coins(m, crowd, end / 2, end / 2 + .3, .22).done(1.1, level)

    def call(self, words):
        """In the place of a spoken line: a note for each syllable, the same for the same words."""
        g = np.random.default_rng(zlib.crc32(words.encode()))
        count = max(2, min(6, sum(a in "aeiouy" and b not in "aeiouy" for a, b in zip(words.lower(), words.lower()[1:] + " "))))
        return self.jingle([int(d) for d in 4 + np.cumsum(g.choice((-2, -1, 1, 2, 3), count))], .15)

    def short_call(self, *degrees):
        """The same, for a word that another follows at once, as a side and its number."""
        return effect(.55, *[(tone(self, d, .4, self.lead), i * .14, .5) for i, d in enumerate(degrees)])

    def tension(self, seconds=3.5):
        """A roll that rises."""
        m, count = Mix(seconds + .4), int(seconds * 12)
        for i in range(count):
            t = i / count
            m.add(drum(84 + 30 * t, .2, .9), seconds * t, .14 + .32 * t, (-.25, .25)[i % 2], .1)
            self.play(m, (0, 3, 5)[i % 3] + int(t * 5), seconds * t, .08, .1 + .2 * t, LEADS[self.lead][1])
        return m.add(glide(220, 880, seconds) * np.linspace(.1, 1, int(seconds * RATE)), 0, .08).done(1, -17.5, .3)

    def ticking(self, instrument, step=.075):
        """A loop for what spins or counts."""
        m = Mix(16 * step, True)
        for i in range(16):
            self.play(m, (5, 7, 6, 8, 7, 9, 8, 10)[i % 8], i * step, step, .3 if i % 2 else .42, instrument)
        return m.done(.4, -22)


def effect(seconds, *parts, level=-18, room=.5):
    """A noise of parts (sound, time, gain)."""
    m = Mix(seconds)
    for part in parts:
        m.add(*part)
    return m.done(room, level)


def tone(b, degree, seconds=.2, instrument="marimba"):
    return note(instrument, hz(b.pitch(degree)), seconds)


ROLES = {  # each gives a finished mix for a band; those called music* are stereo loops
    "music": lambda b: b.song(), "music_free": lambda b: b.varied(bpm=b.bpm + 18, key=b.key + 2, seed=b.seed + 1, tune=None).song(16, 1.5),
    "music_bonus": lambda b: b.varied(bpm=b.bpm + 8, lead="marimba" if b.lead == "bell" else "bell", seed=b.seed + 2, tune=None).song(8),
    "music_calm": lambda b: b.varied(bpm=b.bpm * .8, seed=b.seed + 3, tune=None).song(8, .5),
    "music_boss": lambda b: b.varied(bpm=max(140, b.bpm), scale="minor", lead="horns", beat="war", seed=b.seed + 4, tune=None).song(8, 1.7),
    "button": lambda b: effect(.22, (block(1250, .08), 0, .5), (tone(b, 10), .005, .4), level=-20),
    "bet_up": lambda b: b.jingle((5, 7), .06, "marimba", level=-20), "bet_down": lambda b: b.jingle((5, 3), .06, "marimba", level=-20),
    "spin": lambda b: effect(.5, (drum(150, .12, 1), 0, .5), (whoosh(.42, 600, 3800, .4), .01, .45), (tone(b, 3), 0, .3)),
    "spinning": lambda b: b.ticking("marimba"), "count": lambda b: b.ticking("bell", .06), "count_end": lambda b: b.jingle((5, 10), .05, "bell", 2),
    "reel_stop": lambda b: effect(.32, (drum(104, .25, 1.1), 0, .9), (block(430, .08), .004, .4), (tone(b, -2), 0, .2)),
    **{f"scatter_{i + 1}": lambda b, i=i: b.jingle((3 + i, 5 + i, 8 + i), .05, thump=80, level=-16.5) for i in range(5)},
    "wild": lambda b: b.jingle((0, 2, 4, 5, 7, 9), .05, crowd=5, thump=90), "tension": lambda b: b.tension(),
    "win_small": lambda b: b.jingle((3, 4, 5), .09, level=-18), "win_medium": lambda b: b.jingle((2, 3, 5, 7, 8), .1, crowd=6),
    "win_large": lambda b: b.jingle((0, 2, 3, 5, 3, 5, 7, 8), .105, crowd=14, hit=True), "win_big": lambda b: b.party(7, 40), "win_mega": lambda b: b.party(12, 100),
    "trigger": lambda b: b.jingle(range(-2, 12), .05, thump=60, hit=True, level=-16), "alarm": lambda b: b.jingle((8, 10) * 8, .1, "bell", thump=60),
    "feature_start": lambda b: b.fanfare(.2, .9), "feature_end": lambda b: b.party(4.6, 16), "fanfare": lambda b: b.fanfare(.15), "jackpot": lambda b: b.fanfare(.28, 1.4, 70),
    "pick": lambda b: b.jingle((5, 8), .06, thump=110), "reveal": lambda b: b.jingle((3, 5, 7, 10), .055, "bell", 2), "collect": lambda b: b.jingle((7, 10), .07, "bell", 8),
    "level_up": lambda b: b.jingle(range(0, 11), .055, hit=True), "level_down": lambda b: b.jingle((5, 3, 2, 0), .075, "marimba", level=-18),
    "multiply": lambda b: b.jingle((5, 5, 10), .09, thump=64, level=-16), "lose": lambda b: b.jingle((4, 3, 1, 0), .17, level=-20),
    "fly": lambda b: effect(.7, (whoosh(.6, 500, 5000, .7), 0, .5), (glide(500, 1600, .55), 0, .06), level=-20),
    "change": lambda b: effect(1.8, (whoosh(1.3, 350, 4200, .5), 0, .5), *[(tone(b, d, .9, "bell"), .3 + d * .06, .2) for d in range(3, 13)], room=1.5),
    "land": lambda b: effect(.8, (drum(58, .7), 0, .9), (rumble(.5), 0, .4), (crack(), 0, .3), level=-16), "gong": lambda b: effect(2.8, (gong(hz(b.key - 12), 2.7), 0, .7), level=-16),
    "crack": lambda b: effect(.5, *[(crack(.16, 1300), at, .7 - 3 * at) for at in (0, .03, .07, .12)]),
    "firework": lambda b: effect(1.7, (glide(900, 2400, .45), 0, .08), (rumble(.8, 900), .48, .9), *[(crack(.05, 3000), .7 + i * .047 + i % 3 * .015, .3) for i in range(16)]),
    "thunder": lambda b: effect(2.6, (crack(.3, 600), 0, .8), (rumble(2.5, 260), .03, 1), (rumble(1.5, 160), .6, .8), level=-15),
    "round_start": lambda b: b.jingle((3, 5, 8), .13), "bets_close": lambda b: b.jingle((8, 5, 5), .13, thump=70), "result": lambda b: b.jingle((5, 7, 8, 10), .1, thump=70),
    "tick": lambda b: effect(.2, (block(1500, .08), 0, .6), (tone(b, 10), 0, .2), level=-21), "hurry": lambda b: b.jingle((10, 10), .11, "bell", level=-19),
    "step": lambda b: effect(.14, (tone(b, 8, .13), 0, .5), (block(1700, .04), 0, .2), level=-21, room=.2), "stop": lambda b: b.jingle((5, 10), .04, thump=80, level=-16),
    "shot": lambda b: effect(.22, (glide(900, 220, .13), 0, .4), (drum(130, .15, 1), 0, .6), level=-22, room=.2), "net": lambda b: effect(.3, (whoosh(.22, 2600, 700, .15), 0, .5), (bubble(420), .02, .3), level=-24),
    "laser": lambda b: effect(1.3, (glide(2200, 180, 1.1, lambda p: np.sin(p + 2 * np.sin(p * .51))), 0, .4), (rumble(1.2, 900), 0, .4)),
    "blast": lambda b: effect(1.6, (rumble(1.5, 700), 0, 1), (drum(46, 1), 0, .9), (crack(.2, 900), 0, .6), level=-14.5),
    "freeze": lambda b: effect(1.6, (whoosh(1, 7000, 2500, .2), 0, .4), *[(tone(b, 19 - i, .6, "bell"), i * .07, .2) for i in range(9)], room=1.4),
    "bubbles": lambda b: effect(.9, *[(bubble(300 + i * 137 % 500), i * .075, .4) for i in range(9)], level=-21),
    "wave": lambda b: effect(3, (whoosh(2.8, 200, 1500, .45), 0, .7), (rumble(2.5, 200), .4, .4)), "catch": lambda b: b.jingle((8, 10), .05, "bell", 4, level=-20),
    "warning": lambda b: effect(2.6, *[(glide(380, 700, .62, lambda p: np.sin(p) + .4 * np.sin(3 * p)), i * .8, .4) for i in range(3)], *[(drum(56, .7), i * .8, .7) for i in range(3)]),
}
WINS = " button win_small win_medium win_large win_big"
SETS = {
    "slot": "music music_free spin reel_stop scatter_1 scatter_2 scatter_3 wild tension count count_end trigger feature_start feature_end" + WINS,
    "bonus": "music_bonus pick reveal collect level_up fly change jackpot",
    "table": "music round_start bets_close tick hurry result lose" + WINS,
    "machine": "music music_bonus round_start bets_close tick hurry step stop tension trigger multiply lose jackpot" + WINS,
    "fish": "music music_calm music_boss shot net catch laser blast freeze bubbles wave warning level_up" + WINS,
}
