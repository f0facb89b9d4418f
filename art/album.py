"""A folder's pictures: which there are, how they are drawn and what the engine must know of them."""
import fnmatch
import os

import numpy as np
from PIL import Image

from relief import Picture, save

ROOT = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))


class Album:
    def __init__(self, folder, density=1.5):
        self.folder, self.density, self.pages = folder, density, {}

    def add(self, name, draw, *args, border=None, pivot=None, colours=0, jpg=0, density=None):
        """border: left, bottom, right, top in units, for pictures that stretch. draw(*args) gives a Picture or finished pixels.
        density: pixels for each unit, if other than the folder's."""
        self.pages[name] = dict(draw=draw, args=args, border=border, pivot=pivot, colours=colours, jpg=jpg, density=density)

    def render(self, name):
        page = self.pages[name]
        image = page["draw"](*page["args"])
        if isinstance(image, Picture):
            image = image.render()
        base = f"{ROOT}/assets/{self.folder}/{name}"
        if page["draw"].__name__ == "word":  # letters come with room to spare
            rows, columns = np.flatnonzero(image[..., 3].max(1) > .02), np.flatnonzero(image[..., 3].max(0) > .02)
            image = image[rows[0]:rows[-1] + 1, columns[0]:columns[-1] + 1]
        if page["jpg"]:
            Image.fromarray((np.clip(image[..., :3], 0, 1) * 255 + .5).astype(np.uint8)).save(base + ".jpg", quality=page["jpg"], optimize=True, subsampling=0)
        else:
            save(image, base + ".png", page["colours"])
        return base

    def write_list(self):
        """pictures.xml: borders in pixels, from the left, bottom, right, top."""
        rows = []
        for name, p in self.pages.items():
            a = ""
            if p["density"]:
                a += f' density="{p["density"]:g}"'
            if p["border"]:
                a += ' border="' + " ".join(str(round(b * (p["density"] or self.density))) for b in p["border"]) + '"'
            if p["pivot"]:
                a += f' pivot="{p["pivot"][0]:g} {p["pivot"][1]:g}"'
            if a:
                rows.append(f'  <Picture name="{name}"{a}/>')
        with open(f"{ROOT}/assets/{self.folder}/pictures.xml", "w") as f:
            f.write(f'<pictures density="{self.density:g}">\n' + "\n".join(rows) + ("\n" if rows else "") + "</pictures>\n")


    def write_readme(self, uses, head="", tail=""):
        """A table of files, sizes in units and uses; uses: [(pattern, text)], the first that fits counts."""
        rows, told = [], set()
        for pattern, use in uses:
            names = [n for n in self.pages if fnmatch.fnmatch(n, pattern) and n not in told]
            told.update(names)
            assert names, f"{self.folder}: no picture is called {pattern}"
            sizes = set()
            for n in names:
                f = next((f for e in (".png", ".jpg") if os.path.exists(f := f"{ROOT}/assets/{self.folder}/{n}{e}")), None)
                if f:
                    d = self.pages[n]["density"] or self.density
                    with Image.open(f) as i:
                        sizes.add((round(i.width / d), round(i.height / d)))
            size = f"{max(w for w, _ in sizes)} x {max(h for _, h in sizes)}" if sizes else "?"
            many = f"`{names[0]}`" + (f" to `{names[-1]}`" if len(names) > 1 else "")
            stretch = ", stretches" if self.pages[names[0]]["border"] else ""
            rows.append(f"| {many} | {size}{stretch} | {use} |")
        missing = [n for n in self.pages if n not in told]
        assert not missing, f"{self.folder}: no use is told for {missing}"
        with open(f"{ROOT}/assets/{self.folder}/README.md", "w") as f:
            f.write(head + "\n| picture | size in units | use |\n|---|---|---|\n" + "\n".join(rows) + "\n" + tail)


def sheet(files, out, width=1300, background="#4a1024", scale=1.0, labels=True):
    """All of them on one page, in rows, with their names."""
    from PIL import ImageDraw
    pictures = []
    for f in files:
        i = Image.open(f).convert("RGBA")
        pictures.append((os.path.splitext(os.path.basename(f))[0], i.resize((max(1, round(i.width * scale)), max(1, round(i.height * scale))), Image.LANCZOS)))
    x = y = row = 0
    places = []
    for name, i in pictures:
        if x and x + i.width + 8 > width:
            x, y, row = 0, y + row + (16 if labels else 6), 0
        places.append((x, y))
        x, row = x + i.width + 8, max(row, i.height)
    page = Image.new("RGBA", (width, y + row + 20), background)
    draw = ImageDraw.Draw(page)
    for (name, i), (x, y) in zip(pictures, places):
        page.alpha_composite(i, (x, y))
        if labels:
            draw.text((x, y + i.height), name[:max(3, i.width // 6)], fill="#ffd890")
    page.convert("RGB").save(out)
