"""A folder below assets/: which pictures and sounds it has, how each is made, and what the engine must know of them."""
import fnmatch
import io
import os

import numpy as np
from PIL import Image

import entrance
import film
import frames
from band import ROLES, SETS, encoded
from colours import POOLS
from look import HOUSE_LOOK
from pen import Fig, portrait
from relief import Picture, pixels
from scenery import landscape
from symbols import symbol
from words import DIGITS, digit, title, width

ROOT = os.path.dirname(os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
PICTURES = (".webp", ".png", ".jpg")


def picture_file(draw, args, choices, density, quality, ending):
    image = draw(*args, **choices)
    if isinstance(image, Picture):
        image.density = density
    image = Image.fromarray((np.clip(pixels(image), 0, 1) * 255 + .5).astype(np.uint8))
    if image.mode == "RGBA" and image.getextrema()[3][0] == 255:
        image = image.convert("RGB")
    out = io.BytesIO()
    if ending == ".png":
        image.quantize(256, Image.Quantize.LIBIMAGEQUANT).save(out, "PNG", optimize=True)
    else:
        image.save(out, "WEBP", quality=quality, lossless=quality == 100, method=4)
    return out.getvalue()


class Album:
    """Nothing is drawn here: tools/art makes the files that were added. Sizes are units; the screen is 640 high."""

    def __init__(self, folder, look=HOUSE_LOOK, density=1.5):
        self.folder, self.look, self.density = folder, look, density
        self.files = {}  # by name with ending: a function that gives the contents, and its arguments
        self.notes = {}  # what pictures.xml tells
        self.cell, self.first_ground = (150, 130), None

    def stamped(self):
        return self.look, self.cell

    def file(self, name, make, *args):
        """Any file; make(*args) gives text or bytes."""
        self.files[name] = make, args

    def add(self, name, draw, *args, border=None, pivot=None, density=None, quality=86, ending=".webp", **choices):
        """A picture: draw(*args, **choices) gives a Picture, or RGBA pixels at the density. border: left, bottom, right, top, for one that
        stretches. quality 100 loses nothing."""
        self.file(name + ending, picture_file, draw, args, choices, density or self.density, quality, ending)
        self.notes[name] = dict(border=border, pivot=pivot, density=density)

    def figure(self, name, what, width, height=None, **notes):
        """A figure (a name of the library, a function or a Fig), as large as fits."""
        self.add(name, portrait, Fig(what), width, height, **notes)

    def ground(self, name, land, hour="noon", props=None, **choices):
        """A background, 1440 x 640: see scenery.landscape."""
        self.add(name, landscape, self.look, land, hour, props, density=1, quality=82, **choices)
        self.first_ground = self.first_ground or (landscape, (self.look, land, hour, props), choices)

    def reels(self, columns, rows, cell=(150, 130), back=None, light="#ffb020", prefix=""):
        """reel_back (the window's size), reel_frame (44 larger on each side), win_frame and listen_frame (24 larger than a cell or a reel;
        they stretch) and veil; without a light, the first two only. It also sets the size of the symbols."""
        self.cell = w, h = cell
        self.add(prefix + "reel_back", frames.reel_back, self.look, round(columns * w), round(rows * h), columns, back, density=1)
        self.add(prefix + "reel_frame", frames.frame, self.look, columns * w, rows * h, columns)
        if not light:
            return
        self.add(prefix + "win_frame", frames.glow_frame, w, h, light, .7, border=(44,) * 4)
        self.add(prefix + "listen_frame", frames.glow_frame, w, h, "#ff5a10", 1.4, border=(44,) * 4)
        self.add("veil", frames.veil, border=(14,) * 4)

    def symbols(self, all_, names="sym_{:02d}", cell=None):
        """A list (numbered from 0, None skips a number) or a dict by number or by name. Entries: see symbols.py."""
        for key, what in all_.items() if isinstance(all_, dict) else enumerate(all_):
            if what is not None:
                self.add(key if isinstance(key, str) else names.format(key), symbol(what), self.look, *(cell or self.cell))

    def word(self, name, words, size=72, colour=None, arch=0, fills=None, **notes):
        self.add(name, title, self.look, words, size, colour, arch, fills, **notes)

    def digits(self, name="digits", size=62, fills=None, rim="#290b08"):
        """A font of pictures, `0-9 , . + - x K M`, in the look's face: of its metal, or of enamel in `fills` from the top down."""
        for key, letter in DIGITS.items():
            self.add(f"{name}_{key}", digit, letter, size, self.look.letters, fills, self.look.bright, rim)
        wide = round(width("0", size, self.look.letters) + size * .24)
        self.file(name + ".font", str, f'<Font letters="{"".join(DIGITS.values())}" pictures="{" ".join(f"{name}_{key}" for key in DIGITS)}" '
                                       f'digits="{wide}" spacing="{-round(size * .17)}" space="{round(size / 3)}"/>\n')

    def plate(self, name, colour=None, height=64):
        """A field for words and amounts that stretches both ways."""
        self.add(name, frames.plate, self.look, 120, height, colour, border=(36, height / 2 - 2, 36, height / 2 - 2))

    def panel(self, name, width, height, colour=None):
        self.add(name, frames.panel, self.look, width, height, colour)

    def button(self, name, width, height, colour="green", words=None):
        self.add(name, frames.button, self.look, width, height, colour, words)

    def pools(self, names="jp_board_{}", width=236, height=54, levels=tuple(POOLS)):
        """The boards of the jackpots; an amount's middle lies 0.16 of the width to the right."""
        for level in levels:
            self.add(names.format(level), frames.pool_board, self.look, level, width, height)

    def icon(self, file, hero, colour=None):
        """A further icon, for a game that the lobby lists under several files."""
        self.add(f"../game_icons/{file}", entrance.icon, self.look, Fig(hero), colour, ending=".png")

    def entrance(self, file, name, hero, company=(), colour=None):
        """Icon, loading picture (on the first ground) and logo. file: as the lobby's catalogue has it, such as "56_Gravona"."""
        hero, company = Fig(hero), [Fig(what) for what in company]
        self.icon(file, hero, colour)
        self.add(f"../loading_pv_{file[0]}.quendar3d/{file}", entrance.poster, self.look, hero, company, self.first_ground, density=1, quality=72)
        self.word(f"../logo_{file[0]}.quendar3d/{file}", name, min(96, 720 / width(name, 1, self.look.letters)), arch=14)
        self.file(f"../logo_{file[0]}.quendar3d/pictures.xml", str, '<pictures density="1.5"/>\n')

    def sound(self, name, make, *args, stereo=False):
        """make(*args) gives a finished Mix."""
        self.file(name + ".ogg", encoded, make, args, stereo)

    def sounds(self, which, band, without=()):
        """which: one of band.SETS, a list of roles, or {file's name: role}."""
        which = SETS[which].split() if isinstance(which, str) else which
        for name, role in which.items() if isinstance(which, dict) else zip(which, which):
            if name not in without:
                self.sound(name, ROLES[role], band, stereo=role.startswith("music"))

    def film(self, name, make, seconds, quality=25):
        """One that the operator's servers give, as large as the screen: see film.py. quality: lower is better, and larger."""
        self.file(f"../films/{name}.mp4", film.encoded, make, seconds, quality)

    def picture_list(self):
        """pictures.xml: borders in pixels, from the left, bottom, right, top."""
        rows = []
        for name, n in self.notes.items():
            a = f' density="{n["density"]:g}"' if n["density"] else ""
            if n["border"]:
                a += ' border="' + " ".join(str(round(b * (n["density"] or self.density))) for b in n["border"]) + '"'
            if n["pivot"]:
                a += f' pivot="{n["pivot"][0]:g} {n["pivot"][1]:g}"'
            if a and not name.startswith("../"):
                rows.append(f'  <Picture name="{name}"{a}/>\n')
        return f'<pictures density="{self.density:g}">\n{"".join(rows)}</pictures>\n'

    def path(self, name):
        return os.path.normpath(f"{ROOT}/assets/{self.folder}/{name}")

    def size(self, name):
        """Of a picture that is there, in units."""
        file = next(filter(os.path.exists, (self.path(name + ending) for ending in PICTURES)), None)
        if not file:
            return 0, 0
        with Image.open(file) as image:
            return tuple(round(n / (self.notes[name]["density"] or self.density)) for n in image.size)

    def readme(self, head, uses):
        """A table of files, sizes and uses, for folders that others take from. uses: [(pattern, text)], the first that fits counts."""
        rows, told = [], set()
        for pattern, use in uses:
            names = [n for n in self.notes if fnmatch.fnmatch(n, pattern) and n not in told]
            told.update(names)
            assert names, f"{self.folder}: no picture is called {pattern}"
            w, h = map(max, zip(*map(self.size, names)))
            many = f"`{names[0]}`" + (f" to `{names[-1]}`" if len(names) > 1 else "")
            rows.append(f"| {many} | {w} x {h}{', stretches' if self.notes[names[0]]['border'] else ''} | {use} |\n")
        assert told == set(self.notes), f"{self.folder}: no use is told for {set(self.notes) - told}"
        sounds = [f"| `{name[:-4]}` | {args[0].__doc__ or ''} |\n" for name, (make, args) in self.files.items() if make is encoded]
        return (f"{head}\n| picture | size in units | use |\n|---|---|---|\n{''.join(rows)}" + (f"\n| sound | use |\n|---|---|\n{''.join(sounds)}" if sounds else ""))
