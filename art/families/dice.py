"""What the dice tables draw alike: a dealer under any head, and the bowls and dishes that table::DiceThrow's dice lie in."""
import math

from colours import darker, lighter
from dealers import Dealer
from pen import fit
from relief import Picture
from svg import *

PITCH = math.sin(math.radians(43))  # how a circle on the floor of dice/three_dice is flattened
NUMBERS = ("one", "two", "three", "four", "five", "six")
PAIRS = [(a, b) for a in range(1, 7) for b in range(a + 1, 7)]
each = lambda kind, first=1, last=6: [(kind, a) for a in range(first, last + 1)]
MATCHES = [("Match", *pair) for pair in PAIRS]


def croupier(name, head, coat, trim, skin, eyes_at=(13, -101), mouth_at=-85, scale=1.0):
    """head: a figure round (0, -103), about 64 large, without eyes and mouth."""
    def body(b):
        b.fur(rect(-9, -80, 18, 22, 6), darker(skin, .08), puff=.6)
        b.fur(even((0, -66), (14, -66), (34, -60), (33, -38), (28, -14), (30, 6, 1), (0, 6)), coat, puff=.5, line=.9, texture="cloth")
        b.fur("M-13 -67H13L0 -36Z", "#fffaf0", puff=.2, lift=0), b.gloss(stroke("M-14 -67L0 -35L14 -67M0 -35V4", 4.4), trim, line=.3)
        b.gloss("M0 -61L-10 -66V-55ZM0 -61L10 -66V-55Z", trim, line=.3), b.metal("".join(circle(8, y, 2.4) for y in (-28, -16, -4)), line=.2)

    def eyes(b, mood=""):
        x, y = eyes_at
        if mood in ("shut", "glad"):
            return b.real(both(stroke(f"M{x - 6} {y + 1}Q{x} {y + (5 if mood == 'shut' else -6)} {x + 6} {y + 1}", 2.2)), "#2c1418", line=0, lift=0)
        b.eye(x, y, 6.2 if mood else 5.2, pupil=.72)

    def mouth(b, mood=""):
        if mood == "talk":
            return b.smile(mouth_at - 1, 15, 9)
        b.real(ellipse(0, mouth_at + 3, 3.6, 4.4) if mood else stroke(f"M-7 {mouth_at}Q0 {mouth_at + 7} 7 {mouth_at}", 2.2), "#8a1c24", line=0, lift=0)

    def upper_arm(b):
        b.fur(taper([(0, 0), (0, 20), (0, 42)], [18, 16, 15]), coat, puff=.7, texture="cloth")

    def forearm(b):
        b.fur(blob([(0, 34), (7, 42), (6, 55), (0, 60), (-6, 55), (-6.5, 43)]) + taper([(-4, 42), (-9, 46), (-10, 51)], [5, 4.2, 3]), skin, puff=.7)
        b.fur(taper([(0, 0), (0, 16), (0, 30)], [15, 14, 13]), coat, puff=.7, texture="cloth"), b.gloss(rect(-8, 30, 16, 6, 3), trim, line=.3)

    return Dealer(name, body, head, upper_arm, forearm, eyes, mouth, scale=scale)


def dish(radius, floor, wall, rim, depth=26, pattern=None, metal=None):
    """Seen from above and in front; the middle of its floor is the picture's. pattern: the colour of a band round the wall."""
    rx, ry, w, h = radius, radius * PITCH, 2 * radius + 30, round(2 * radius * PITCH + 2 * depth + 44)
    p, x, y = Picture(w, h, 1.5, 1), w / 2, h / 2
    top = y - depth * .5
    ring = lambda at, share, wide, **a: ellipse(x, at, rx * share, ry * share, "none", stroke="{fill}", stroke_width=wide, **a)
    p.form(filled(ellipse(x, y + depth * .9, rx * .95, ry * .98), wall, darker(wall, .45)), "gloss", bevel=depth * .7, spread=10)
    p.form(filled(ellipse(x, top, rx, ry), darker(wall, .22), lighter(wall, .25)), "soft", lift=0)
    if pattern:
        p.decal(ring(top + depth * .2, .88, 9, stroke_dasharray="22 9").replace("{fill}", pattern))
    p.decal(filled(ellipse(x, y, rx * .78, ry * .78), lighter(floor, .14), (.7, floor), darker(floor, .2), radial=(.5, .5, .5)))
    p.decal(group(ring(y, .7, 2).replace("{fill}", pattern or rim), opacity=.55))
    return p.form(ring(top, 1, 13).replace("{fill}", "#fff" if metal else rim), metal or "gloss", puff=.9, line=.5)


def cover(radius, height, colour, trim, glass=False, emblem=None):
    """What is put over the dice in a dish: a cup, or a glass. The middle of its foot is the picture's."""
    rx, ry = radius, radius * PITCH
    w, h = 2 * radius + 30, round(2 * (height + ry * .6) + 40)
    p, x, y = Picture(w, h, 1.2, 1), w / 2, h / 2
    foot = f"M{x - rx} {y}A{rx} {ry} 0 0 0 {x + rx} {y}"
    if glass:
        outline = f"{foot}C{x + rx * 1.04} {y - height * 1.45} {x - rx * 1.04} {y - height * 1.45} {x - rx} {y}Z"
        p.flat(group(path(outline, colour), opacity=.13) + group(line(outline, 4, "#ffffff"), opacity=.55) + line(foot, 7, trim) +
               group(line(f"M{x - rx * .82} {y - height * .36}Q{x - rx * .7} {y - height * .78} {x - rx * .36} {y - height * .93}", 15, "#ffffff"), opacity=.55))
        return p.render(outline=0, shadow=0)
    top = y - height
    p.form(filled(path(f"{foot}L{x + rx * .78} {top}H{x - rx * .78}Z"), lighter(colour, .1), darker(colour, .3)), "gloss", bevel=radius * .55)
    p.form(filled(ellipse(x, top, rx * .78, ry * .6), lighter(colour, .25), colour), "gloss", bevel=12, lift=.3)
    p.form(line(foot, 14, trim) + ellipse(x, top, rx * .76, ry * .58, "none", stroke=trim, stroke_width=9), "gloss", puff=.9, line=.5)
    return fit(p, emblem, x, y - height * .1, radius * .95, radius * .95) if emblem else p


def cell(top, bottom, rim):
    """The ground of a sic bo's area, to be stretched."""
    return Picture(48, 48).flat(filled(rect(1.5, 1.5, 45, 45, 7), top, bottom) + edge(2, 2, 44, 44, 7, 1.8, rim)).render(outline=0, shadow=0)


def sic_bo_areas(folder, order, board, die="common/die_top_"):
    """The scene of table::SicBoBoard, 1036 by 352, from the folder's area.xml. order: the bets by their ids, as ("Sum", 4)."""
    def place(kind, a=0, b=0):  # the middle, the size, the dice, the words with their size, height and text's name, the place of the odds
        side = -1 if a <= 3 else 1
        if kind in ("Small", "Big"):
            return (-444 if kind == "Small" else 444, 119), (148, 114), [], ("SMALL\n4 - 10", 29, 12, "small_4_10") if kind == "Small" else ("BIG\n11 - 17", 29, 12, "big_11_17"), (0, -40)
        if kind == "Double":
            return (-341 + 58 * (a - 1) if a <= 3 else 225 + 58 * (a - 4), 119), (58, 114), [(a, 0, y, 36) for y in (30, -8)], None, (0, -40)
        if kind == "Triple":
            return (131 * side, 157 - 38 * ((a - 1) % 3)), (130, 38), [(a, x, 0, 24) for x in (-48, -25, -2)], None, (36, 0)
        if kind == "AnyTriple":
            return (0, 119), (132, 114), [], ("ANY\nTRIPLE", 29, 12, "any_triple_3"), (0, -40)
        if kind == "Sum":
            return (74 * (a - 10.5), 22), (74, 80), [], (str(a), 42, 10, ""), (0, -25)
        if kind == "Match":
            return (69.07 * (PAIRS.index((a, b)) - 7), -64), (69, 92), [(a, -11, 24, 33), (b, 11, -6, 33)], None, (0, -33)
        return (172.67 * (a - 3.5), -143), (172.6, 66), [(a, -48, 0, 50)], (NUMBERS[a - 1].upper(), 24, 11, NUMBERS[a - 1]), (30, -16)

    rows = ""
    for i, spot in enumerate(order):
        (x, y), (w, h), dice, words, (ox, oy) = place(*spot)
        rows += f'  <object name="Area {i:02}" use="{folder}/area" at="{x:.0f} {y}" size="{w:.0f} {h}"><object name="Odds" at="{ox} {oy}" size="{46 if spot[0] == "Triple" else min(w - 8, 96):.0f} 20"/>'
        rows += '<object name="Sign">' + "".join(f'<object name="{n}" at="{dx} {dy}" size="{s} {s}"><Image picture="{die}{face}"/></object>' for n, (face, dx, dy, s) in enumerate(dice))
        if words:
            text = words[0].replace("\n", "&#10;")
            spoken = f'<TextLocalizerUI localizedString="id_rule_{words[3]}"/>' if words[3] else ""
            rows += f'<object name="Word" at="{ox} {words[2]}" size="{w - 8 - 2 * ox:.0f} {h - 26}"><Label text="{text}" font="common/title" fontSize="{words[1]}"/>{spoken}</object>'
        rows += "</object></object>\n"
    return f'''<!-- Made by tools/art. -->
<object name="Areas"><table::SicBoBoard m_vecBetBtn="Area *" m_CoinLoseMoveTarget="Bank" m_CoinWinMoveTarget="Purse" m_GiveCoinMoveTarget="Edge" m_WinBetCoinRoot="Paid" {board}/>
{rows}  <object name="{{Bank|Purse|Edge}}" repeat="3" at="0 {{420|-520|-150}}"/>
  <object name="Paid" at="0 420"><Panel depth="1"/><betting::ChipStack chip="../Area 00/Chip" step="0 5 0"/></object>
</object>
'''


def sic_bo_voice(album, band, prefix="says_"):
    for line in ("place your bets", "no more bets", *NUMBERS, *("triple " + number for number in NUMBERS)):
        album.sound(prefix + line.replace(" ", "_"), band.call, line)
