"""Instruments, an echoing room and a mixer. Everything is computed: no samples."""
import numpy as np
from scipy import signal

RATE = 44100
noise = np.random.default_rng(7)


def hz(note):
    """'D4' or a MIDI number."""
    if isinstance(note, str):
        step = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}[note[0]] + note.count("#") - note.count("b")
        note = step + 12 * (int(note[-1]) + 1)
    return 440 * 2 ** ((note - 69) / 12)


def time(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def fade(x, into=.003, out=.02):
    x = x.copy()
    a, b = min(len(x), int(into * RATE)), min(len(x), int(out * RATE))
    if a:
        x[:a] *= np.linspace(0, 1, a)
    if b:
        x[-b:] *= np.linspace(1, 0, b)
    return x


def band(x, low=None, high=None, order=2):
    if low and high:
        return signal.sosfilt(signal.butter(order, [low, high], "band", fs=RATE, output="sos"), x)
    return signal.sosfilt(signal.butter(order, low or high, "high" if low else "low", fs=RATE, output="sos"), x)


def pluck(f, seconds=1.6, bright=.5, damp=.996):
    """A string that is plucked: zither, lute, harp."""
    n = max(2, int(RATE / f))
    total = int(seconds * RATE * 1.02) + n
    x = np.zeros(total)
    burst = noise.uniform(-1, 1, n)
    burst = signal.lfilter([bright], [1, -(1 - bright)], burst)
    x[:n] = burst - burst.mean()
    a = np.zeros(n + 2)
    a[0], a[n], a[n + 1] = 1, -damp * .5, -damp * .5
    y = signal.lfilter([1], a, x)
    k = f / (RATE / (n + .5))  # the loop's length is whole samples: bring it into tune
    y = np.interp(np.arange(int(seconds * RATE)) * k, np.arange(total), y)
    return fade(y / (np.abs(y).max() + 1e-9), .001, seconds * .3)


def bell(f, seconds=1.4, partials=((1, 1, 1), (2.0, .45, .7), (3.01, .22, .5), (4.2, .16, .32), (6.8, .08, .16))):
    t = time(seconds)
    y = sum(a * np.sin(2 * np.pi * f * p * t) * np.exp(-t / (seconds * .30 * d)) for p, a, d in partials if f * p < 18000)
    return fade(y / np.abs(y).max(), .001, .05)


def gong(f=110, seconds=3):
    t = time(seconds)
    y = sum(a * np.sin(2 * np.pi * f * p * t + .6 * np.sin(2 * np.pi * 2.1 * p * t)) * np.exp(-t / (seconds * d)) * (1 - np.exp(-t * (90 / p)))
            for p, a, d in ((1, 1, .4), (1.52, .6, .34), (2.03, .7, .3), (2.71, .5, .24), (3.4, .42, .2), (4.6, .34, .15), (6.1, .25, .1), (8.3, .16, .07)))
    return fade(y / np.abs(y).max(), .002, .2)


def marimba(f, seconds=.6):
    t = time(seconds)
    y = np.sin(2 * np.pi * f * t) * np.exp(-t * 8) + .35 * np.sin(2 * np.pi * f * 3.93 * t) * np.exp(-t * 26) + .1 * np.sin(2 * np.pi * f * 9.2 * t) * np.exp(-t * 60)
    return fade(y / np.abs(y).max(), .001, .05)


def flute(f, seconds=.6):
    t = time(seconds + .08)
    v = 1 + .0045 * np.sin(2 * np.pi * 5.4 * t) * np.clip((t - .18) * 5, 0, 1)
    phase = 2 * np.pi * np.cumsum(f * v) / RATE
    y = np.sin(phase) + .32 * np.sin(2 * phase) + .14 * np.sin(3 * phase) + .05 * np.sin(4 * phase)
    y += band(noise.normal(size=len(t)), f * .9, min(f * 5, 16000)) * .10
    e = np.minimum(1, t / .055) * np.minimum(1, (t[-1] - t) / .09)
    return y * e * (.86 + .14 * np.sin(2 * np.pi * 5.4 * t)) / 1.5


def horns(f, seconds=.5, soft=.03):
    """Brass for fanfares: the louder, the brighter."""
    t = time(seconds + .1)
    e = np.minimum(1, t / soft) * np.where(t < seconds, 1, np.exp(-(t - seconds) * 40)) * (.75 + .25 * np.exp(-t * 6))
    y = np.zeros(len(t))
    for d in (-.0022, 0, .0025):
        for k in range(1, 15):
            if f * k < 12000:
                y += np.sin(2 * np.pi * f * (1 + d) * k * t + k * d * 900) / k ** 1.05 * e ** (1 + k * .16)
    return fade(y / np.abs(y).max(), .002, .04)


def strings(f, seconds=2, attack=.25):
    t = time(seconds + .4)
    e = np.minimum(1, t / attack) * np.clip((t[-1] - t) / .4, 0, 1)
    y = np.zeros(len(t))
    for i, d in enumerate((-.004, -.0015, .0018, .0042)):
        for k in range(1, 9):
            if f * k < 9000:
                y += np.sin(2 * np.pi * f * (1 + d) * k * t + i * 1.7 + k) / k ** 1.5
    return y * e / 5


def bass(f, seconds=.4):
    t = time(seconds)
    y = np.tanh(1.6 * (np.sin(2 * np.pi * f * t) + .35 * np.sin(4 * np.pi * f * t) * np.exp(-t * 9))) * np.exp(-t * 2.4)
    return fade(y, .004, .05)


def drum(f=72, seconds=.6, hard=.5):
    t = time(seconds)
    y = np.sin(2 * np.pi * (f * t + f * .9 / 28 * (1 - np.exp(-28 * t)))) * np.exp(-t * 7)
    y += hard * band(noise.normal(size=len(t)), 150, 2400) * np.exp(-t * 55)
    return fade(y / np.abs(y).max(), .001, .05)


def block(f=900, seconds=.12):
    t = time(seconds)
    return fade((np.sin(2 * np.pi * f * t) + .5 * np.sin(2 * np.pi * f * 1.51 * t)) * np.exp(-t * 60), .0005, .01)


def shaker(seconds=.09, low=6000):
    t = time(seconds)
    return fade(band(noise.normal(size=len(t)), low) * np.minimum(1, t / .012) * np.exp(-t * 38) * .6, .001, .01)


def cymbal(seconds=1.6, low=4200):
    t = time(seconds)
    return fade(band(noise.normal(size=len(t)), low) * np.exp(-t * 3.2) * .5, .002, .1)


def clap(seconds=.25):
    t = time(seconds)
    e = sum(np.where(t >= d, np.exp(-(t - d) * 90), 0) for d in (0, .011, .021)) + np.where(t > .026, np.exp(-(t - .026) * 22), 0)
    return fade(band(noise.normal(size=len(t)), 900, 4200) * e * .5, .001, .02)


def coin(pitch=1.0, seconds=.5):
    t = time(seconds)
    y = sum(a * np.sin(2 * np.pi * f * pitch * t + f) * np.exp(-t * d) for f, a, d in ((2637, .7, 9), (3951, 1, 11), (5274, .5, 16), (6690, .45, 20), (8300, .3, 30)))
    return fade(y / np.abs(y).max(), .0005, .05)


def whoosh(seconds=.4, start=400, end=3200, peak=.5):
    """Air that rushes past; the band of noise moves from start to end."""
    n = int(seconds * RATE)
    x = noise.normal(size=n)
    out = np.zeros(n)
    step = 512
    w = np.hanning(step * 2)
    pad = np.concatenate([x, np.zeros(step * 2)])
    grown = np.zeros(n + step * 2)
    for i in range(0, n, step):
        c = start * (end / start) ** (i / n)
        grown[i:i + step * 2] += band(pad[i:i + step * 2] * 1.0, c * .6, min(c * 1.7, 18000), 1) * w
    t = np.linspace(0, 1, n)
    e = np.where(t < peak, (t / peak) ** 1.6, ((1 - t) / (1 - peak)) ** 1.4)
    out = grown[:n] * e
    return fade(out / np.abs(out).max(), .005, .02)


def glide(start, end, seconds, shape=np.sin):
    t = time(seconds)
    f = start * (end / start) ** (t / seconds)
    return fade(shape(2 * np.pi * np.cumsum(f) / RATE), .01, .06)


class Mix:
    """A stereo stretch of time. With loop, what sounds past the end goes on at the start, so it repeats without a seam."""

    def __init__(self, seconds, loop=False):
        self.n, self.loop = int(seconds * RATE), loop
        self.dry, self.wet = np.zeros((self.n, 2)), np.zeros((self.n, 2))

    def add(self, sound, at=0.0, gain=1.0, pan=0.0, room=.25):
        x = np.stack([sound * np.cos((pan + 1) * np.pi / 4), sound * np.sin((pan + 1) * np.pi / 4)], 1) * gain * 1.3
        i = int(at * RATE)
        while len(x):
            if i >= self.n:
                if not self.loop:
                    return self
                i %= self.n
            k = min(len(x), self.n - i)
            self.dry[i:i + k] += x[:k]
            self.wet[i:i + k] += x[:k] * room
            x, i = x[k:], i + k
        return self

    def done(self, room=1.6, level=-16.0, out=.05):
        """Echo, loudness (of the loudest parts, in dB) and a soft ceiling."""
        t = time(room)
        echo = np.stack([band(noise.normal(size=len(t)), 250, 6500, 1) * np.exp(-t * 6.2 / room) for _ in range(2)], 1)
        echo /= np.sqrt((echo ** 2).sum(0))
        source = np.concatenate([self.wet, self.wet]) if self.loop else self.wet
        wet = np.stack([signal.fftconvolve(source[:, c], echo[:, c])[:len(source)] for c in (0, 1)], 1)
        y = self.dry + (wet[-self.n:] if self.loop else wet) * 1.0
        heard = band(y.T, 90, None, 1).T
        size = int(.4 * RATE)
        power = signal.fftconvolve((heard ** 2).mean(1), np.ones(size) / size)[:len(y)]
        y *= 10 ** (level / 20) / (np.sqrt(max(np.quantile(power, .95), power.max() * .5)) + 1e-9)
        y = np.where(np.abs(y) > .6, np.sign(y) * (.6 + .32 * np.tanh((np.abs(y) - .6) / .32)), y)
        if not self.loop:
            k = int(out * RATE)
            y[-k:] *= np.linspace(1, 0, k)[:, None]
        return y


def sung(f, seconds, levels, attack, vibrato):
    """A held note with these levels of its overtones."""
    t = time(seconds + .06)
    phase = 2 * np.pi * np.cumsum(f * (1 + vibrato * np.sin(2 * np.pi * 5.6 * t) * np.clip((t - .15) * 5, 0, 1))) / RATE
    y = sum(a * np.sin(k * phase) for k, a in enumerate(levels, 1) if a and f * k < 11000)
    return fade(y / np.abs(y).max() * (.8 + .2 * np.exp(-t * 7)), attack, .07)


def reed(f, seconds=.6):
    return sung(f, seconds, (1, .5, .8, .3, .45, .16, .2, .07), .03, .005) * .8


def square(f, seconds=.4):
    return sung(f, seconds, (1, 0, .33, 0, .2, 0, .12, 0, .06), .004, .004) * .55


def keys(f, seconds=1.2):
    """An electric piano."""
    t = time(seconds)
    phase = 2 * np.pi * f * t
    y = np.sin(phase + 1.3 * np.exp(-t * 5) * np.sin(phase)) * np.exp(-t * 2.4) + .1 * np.sin(7 * phase) * np.exp(-t * 28) * (f < 2500)
    return fade(y * .9, .002, .12)


def pan(f, seconds=.9):
    """A steel drum: its overtones come a moment late."""
    t = time(seconds)
    y = sum(a * np.sin(2 * np.pi * f * p * t) * np.exp(-t * d) * (1 - np.exp(-t * rise)) for p, a, d, rise in ((1, 1, 4.5, 400), (2.005, .8, 6, 50), (3.01, .35, 8, 35), (4.03, .16, 12, 60)))
    return fade(y / np.abs(y).max(), .001, .08)


def crack(seconds=.12, low=1800):
    t = time(seconds)
    return fade(band(noise.normal(size=len(t)), low, 9000) * np.exp(-t * 70), .0005, .01)


def rumble(seconds=1.0, high=500):
    """A blast, or thunder."""
    t = time(seconds)
    y = band(noise.normal(size=len(t)), None, high) * np.exp(-t * 4.5 / seconds)
    return fade(y / np.abs(y).max(), .003, .1)


def bubble(f=500, seconds=.09):
    return glide(f, f * 2.4, seconds) * np.exp(-time(seconds) * 22)


def reseed():
    """Every sound begins with the same noise, so that making it again gives the same file."""
    noise.bit_generator.state = np.random.default_rng(7).bit_generator.state
