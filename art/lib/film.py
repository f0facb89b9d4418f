"""Films as large as the screen, 1440 x 640 units. They are played as in a puppet theatre: a few pictures are drawn once and move for every
frame.

    def dawn():
        sky, bird = cel(Ground(look, "dawn").sky().image), cel(portrait("crane", 200))
        return lambda t: Frame().put(sky).put(bird, 200 + 260 * t, 300, turn=4 * swing(t))

    album.film("48_Dawn", dawn, 4)
"""
import math
import os
import subprocess
import tempfile

import numpy as np
from PIL import Image

from relief import pixels

WIDE, HIGH, DENSITY, RATE = 1440, 640, .75, 24
SIZE = round(WIDE * DENSITY), round(HIGH * DENSITY)


def cel(picture, density=1.0):
    """A picture that moves; density: of finished pixels. One that grows on the way is drawn as large as it gets."""
    image = Image.fromarray((np.clip(pixels(picture), 0, 1) * 255 + .5).astype(np.uint8), "RGBA")
    image.units = getattr(picture, "density", density)
    return image


def swing(t, length=1.0, lag=0.0):
    """From -1 to 1 and back, in `length` seconds."""
    return math.sin((t / length - lag) * math.tau)


def ease(t, begin, end):
    """0 before, 1 after, and softly up between."""
    k = min(max((t - begin) / (end - begin), 0), 1)
    return k * k * (3 - 2 * k)


class Frame:
    """x from the left, y from the top. Every method gives the frame back."""

    def __init__(self):
        self.image = Image.new("RGBA", SIZE, "black")

    def put(self, what, x=WIDE / 2, y=HIGH / 2, scale=1.0, turn=0.0, alpha=1.0):
        """Its middle at x, y; turn: degrees clockwise."""
        if alpha <= 0 or scale <= 0:
            return self
        k, a = DENSITY * scale / what.units, math.radians(turn)
        c, s, (w, h) = math.cos(a), math.sin(a), what.size
        x, y = x * DENSITY, y * DENSITY
        across, down = (abs(c) * w + abs(s) * h) * k / 2 + 1, (abs(s) * w + abs(c) * h) * k / 2 + 1
        left, top = max(0, math.floor(x - across)), max(0, math.floor(y - down))
        right, bottom = min(SIZE[0], math.ceil(x + across)), min(SIZE[1], math.ceil(y + down))
        if left >= right or top >= bottom:
            return self
        dx, dy = left - x, top - y
        data = c / k, s / k, w / 2 + (c * dx + s * dy) / k, -s / k, c / k, h / 2 + (c * dy - s * dx) / k
        part = what.transform((right - left, bottom - top), Image.Transform.AFFINE, data, Image.Resampling.BILINEAR)
        if alpha < 1:
            part.putalpha(part.getchannel("A").point(lambda v: v * alpha))
        self.image.alpha_composite(part, (left, top))
        return self

    def shade(self, colour, amount):
        """All of it turns towards a colour."""
        if amount > 0:
            self.image = Image.blend(self.image, Image.new("RGBA", SIZE, colour), min(amount, 1))
        return self

    def shaken(self, x, y):
        """Moved as a whole; the edge repeats."""
        self.image = Image.fromarray(np.roll(np.asarray(self.image), (round(y * DENSITY), round(x * DENSITY)), (0, 1)))
        return self


def encoded(make, seconds, quality):
    """make() draws the cels and gives the function that paints the frame of a moment."""
    paint = make()
    with tempfile.TemporaryDirectory() as folder:
        path = os.path.join(folder, "film.mp4")
        encoder = subprocess.Popen(
            ["ffmpeg", "-v", "error", "-f", "rawvideo", "-pix_fmt", "rgb24", "-s", "{}x{}".format(*SIZE), "-r", str(RATE), "-i", "-",
             "-c:v", "libx264", "-preset", "slower", "-tune", "animation", "-crf", str(quality), "-pix_fmt", "yuv420p", "-threads", "1",
             "-fflags", "+bitexact", "-flags:v", "+bitexact", "-movflags", "+faststart", path], stdin=subprocess.PIPE)
        for i in range(round(seconds * RATE)):
            encoder.stdin.write(paint(i / RATE).image.convert("RGB").tobytes())
        encoder.stdin.close()
        if encoder.wait():
            raise RuntimeError("the film can't be encoded")
        with open(path, "rb") as f:
            return f.read()
