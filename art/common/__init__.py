"""What every screen shares: assets/common."""
from album import Album

album = Album("common")

from common import festive, gaming, shows, sounds, widgets  # noqa: E402

HEAD = """# Pictures, typefaces and sounds for every screen

Made by `tools/art common` from `art/common/`; this page too. Looks and rules: `art/looks.md`.

Fonts: `common/title` (headings), `common/title_gold` (amounts), `common/label` (words on pictures), `common/gold_digits`
(amounts as pictures); `common/house` is the plain one that labels take by themselves. `common/word_red`, `_orange`,
`_gold`, `_green`, `_teal`, `_blue`, `_purple` and `_pink` have the looks of a picture of words on that colour, and stand
for one in other languages.

Templates (`*.xml`) are bars, windows and shows, each taken with one line: `src/framework/game/README.md` has them with
their classes.
"""
USES = widgets.USES + shows.USES + festive.USES + gaming.USES
