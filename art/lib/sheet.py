"""Many pictures on one page, to look at: sheet.py PAGE.png PICTURE..."""
import os
import sys

from PIL import Image, ImageDraw


def sheet(pictures, out, width=1500, background="#3a3048", scale=1.0):
    """pictures: (name, PIL image). None gets wider than half the page."""
    places, x, y, row = [], 0, 0, 0
    for name, image in pictures:
        k = min(scale, (width / 2 - 8) / image.width)
        image = image.convert("RGBA").resize((max(1, round(image.width * k)), max(1, round(image.height * k))), Image.LANCZOS)
        if x and x + image.width > width:
            x, y, row = 0, y + row + 16, 0
        places.append((name, image, x, y))
        x, row = x + max(image.width, 40) + 8, max(row, image.height)
    page = Image.new("RGBA", (width, y + row + 16), background)
    for name, image, x, y in places:
        page.alpha_composite(image, (x, y))
        ImageDraw.Draw(page).text((x, y + image.height), name[:max(7, image.width // 6)].encode("ascii", "replace").decode(), fill="#ffd890")
    page.convert("RGB").save(out)


if __name__ == "__main__":
    if not sys.argv[2:]:
        sys.exit("there are no pictures yet")
    sheet([(os.path.splitext(os.path.basename(name))[0], Image.open(name)) for name in sys.argv[2:]], sys.argv[1], 2500, scale=.375)
