"""Brindor 4's egg hunt: eggs that break open on the sea, and three puzzles of nine pieces."""
from families.fish.awards import *
from families.fish.shooter import *

VIOLET, TEAL, ROSE = "#6a3ac8", "#50f0d0", "#ff70b0"
CELL, KNOB = 140, 30  # the side of a piece in the window, and how far its knobs reach
METALS = dict(copper="#e08848", silver="#a8c0e0", golden="#ffc030")
LOOKS = dict(normal=("#b89af0", VIOLET), rare=("#60d8e8", "#f4fcff"), legend=(None, ROSE))
CRACK = "L32 22L22 10L11 23L0 11L-11 23L-22 10L-32 22"
HALVES = dict(lid="M0 -58C30 -58 43 -10 43 12" + CRACK + "L-43 12C-43 -10 -30 -58 0 -58Z", shell="M43 12" + CRACK + "L-43 12C-43 40 -24 52 0 52C24 52 43 40 43 12Z")


def jigsaw(side, reach, knobs):
    """The outline of a piece round 0 0; knobs: top, right, bottom, left as 1 (out), -1 (in) or 0 (straight)."""
    half, neck, bulb, parts = side / 2, side * .08, side * .17, []
    for turn, knob in enumerate(knobs):
        c, s = ((1, 0), (0, 1), (-1, 0), (0, -1))[turn]
        at = lambda x, y: f"{x * c + (half + reach * knob * y) * s:.1f} {x * s - (half + reach * knob * y) * c:.1f}"
        bump = f"L{at(-neck * 1.6, 0)}Q{at(-neck * .4, .08)} {at(-neck, .3)}Q{at(-bulb * 1.1, .5)} {at(-bulb * .8, .78)}Q{at(-bulb * .5, 1)} {at(0, 1)}Q{at(bulb * .5, 1)} {at(bulb * .8, .78)}Q{at(bulb * 1.1, .5)} {at(neck, .3)}Q{at(neck * .4, .08)} {at(neck * 1.6, 0)}"
        parts.append(f"L{at(-half, 0)}{bump if knob else ''}L{at(half, 0)}")
    return "M" + "".join(parts)[1:] + "Z"


def knobs(i):
    """Of the piece i of 9: neighbours fit."""
    row, column = divmod(i, 3)
    down, right = lambda r, c: 1 if (r + c) % 2 else -1, lambda r, c: -1 if (r + c) % 2 else 1
    return 0 if row == 0 else -down(row - 1, column), 0 if column == 2 else right(row, column), 0 if row == 2 else down(row, column), 0 if column == 0 else -right(row, column - 1)


def cover(i):
    """Pale: the scene colours it, or makes it shine."""
    side = CELL + 2 * KNOB + 8
    p = Picture(side, side, 1)
    Pen(p, side / 2, side / 2).real(path(jigsaw(CELL, KNOB, knobs(i))), "#f0e8ff", "#c8b8f0", material="soft", bevel=4, line=1.4)
    return p


def piece(b, colour):
    b.real(path(jigsaw(84, 18, (1, -1, -1, 1))), colour, material="gloss", bevel=7), b.carve(circle(0, 0, 17), 1)


def half_egg(b, part, colour, band):
    shape = HALVES[part]
    b.gloss(shape, colour, puff=.6) if colour else b.metal(shape, puff=.6)
    b.paint(clipped(stroke("M-46 -8Q0 8 46 -8M-46 30Q0 46 46 30", 9) + "".join(circle(x, y, 5) for x, y in ((-18, -26), (18, -26), (0, -36))), path(shape)), band, "gloss")


def water():
    """Pale: what a puzzle's figure stands before, in its colour."""
    side = 3 * CELL
    p = Picture(side, side, 1, 1)
    p.under(filled(rect(0, 0, side, side), (0, "#ffffff"), (1, "#786890"), radial=(.5, .5, .75))), p.under(beams(side / 2, side / 2, side * .75, 14, "#ffffff", .3))
    for x, y, r in ((52, 70, 15), (84, 36, 9), (352, 88, 18), (384, 48, 8), (40, 236, 10), (388, 230, 13)):
        p.under(circle(x, y, r, "#ffffff", opacity=.4)), p.under(circle(x - r * .3, y - r * .3, r * .3, "#ffffff", opacity=.8))
    return p


def guarded(b):
    for x, turn in ((-44, -30), (44, 30)):
        b.draw(Fig("egg", colour="#ffb060", band="#a8401c"), x, 34, .5, turn=turn)
    b.draw("octopus", 0, -14, 1, colour="#e07038")


def add_eggs(album, band):
    for look, (colour, stripe) in LOOKS.items():
        album.figure(f"egg_{look}_lid", Fig(half_egg, part="lid", colour=colour, band=stripe), 92, 88), album.figure(f"egg_{look}_shell", Fig(half_egg, part="shell", colour=colour, band=stripe), 92, 50)
    for name, colour in METALS.items():
        album.figure("piece_" + name, Fig(piece, colour=colour), 66, 66)
    for i in range(9):
        album.add(f"cover_{i}", cover, i, density=1)
    album.add("puzzle_water", water, density=1, quality=80)
    for name, figure in dict(copper=guarded, silver=Fig("chick", colour="#e8f0ff", shell="#80a8f0"), golden=Fig("pot", full=3)).items():
        album.figure("puzzle_" + name, figure, 370, density=1)
    album.word("word_puzzle_copper", "COPPER PUZZLE", 40, "red"), album.word("word_puzzle_silver", "SILVER PUZZLE", 40, "blue"), album.word("word_puzzle_golden", "GOLDEN PUZZLE", 40, "gold"), album.word("word_puzzle_complete", "PUZZLE COMPLETE", 84, "gold", arch=12)
    album.sounds(dict(se_egg_open_coin_1="tick", se_egg_open_coin_2="crack", se_egg_open_coin_3="collect", se_egg_open_puzzle_1="step", se_egg_open_puzzle_2="reveal", se_egg_open_puzzle_3="fly",
                      se_puzzle_new_get="multiply", se_puzzle_round_frame="pick", se_puzzle_get_reward="fanfare"), band)
