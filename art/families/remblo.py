"""What the slots with a Remblo pool share: how their scatters are put together, their boards and their sounds."""
import frames
from pen import Fig, fit
from relief import Picture, stack
from svg import *
from symbols import Symbol, bare, tile
from words import lettering

CELL = 140, 120
ORBS = {"red": ("#ff7058", "#e01424", "#700410"), "green": ("#70f080", "#12a040", "#04481c"), "golden": ("#fff090", "#f0980c", "#884400"),
        "purple": ("#e090ff", "#8c28e0", "#380870"), "blue": ("#80d8ff", "#1878e8", "#082868")}


def scatter(setting, colour, words=None, badge=None):
    """An orb in the game's setting, with room for its value. words: a ribbon below; badge: large words in its middle."""
    def figure(b):
        setting(b, colour)
        b.real(circle(0, 0, 45), *ORBS[colour], material="gloss", puff=.4)

    def draw(look, w, h):
        p = fit(Picture(w, h), Fig(figure), w / 2, h / 2 - 1, w - 8, h - 8).under(aura(w / 2, h / 2, h / 2, ORBS[colour][0]))
        over = Picture(w, h)
        if words:
            frames.ribbon(look, over, words, w / 2, h - 24, w - 38, ORBS["blue" if "+" in words else "red"][1], 27)
        if badge:
            lettering(over, badge, w / 2, h / 2 - 5, 56, rim=ORBS[colour][2])
        return stack(p.render(outline=1.6), over) if words or badge else p.render(outline=1.6)
    return Symbol(draw)


def symbols(album, plain, golden, gold_only, setting, wild, purple=False):
    """plain: four figures; golden: (figure, colour, tile) for each of them."""
    orb = lambda *a, **k: scatter(setting, *a, **k)
    album.symbols(["Q", "K", "A", *(bare(each, "#90b8d8") for each in plain), gold_only, *(tile(*each) for each in golden), orb("red"), *([orb("purple")] if purple else []),
                   orb("green"), orb("golden"), orb("green", "+1 SPIN"), orb("blue", "SPIN", badge="+1"), wild, orb("green", "WILD")])
    # For the shared templates, which can't know the games' numbers
    album.symbols({"orb_green": orb("green"), "orb_golden": orb("golden"), "orb_add": orb("blue", "SPIN", badge="+1"), "wild": wild})


def boards(album, back, free_back, step_back, field):
    album.reels(5, 3, cell=CELL, back=back, light=None)
    for name, colour in (("free", free_back), ("step", step_back)):
        album.add(f"{name}_reel_back", frames.reel_back, album.look, 5 * CELL[0], 3 * CELL[1], 5, colour, density=1)
    album.plate("plate", field)
    album.panel("board", 860, 400, field)
    album.panel("sheet", 1120, 556, field)
    album.word("word_pool", "REMBLO POOL", 96, "red", arch=14)
    album.word("word_choose", "CHOOSE YOUR GAME", 46)


def sounds(album, band):
    album.sounds(["music", "music_free", "music_bonus", "music_calm", "spin", "reel_stop", "scatter_1", "scatter_3", "trigger", "alarm", "jackpot", "button",
                  "level_up", "change", "pick", "fly", "collect", "reveal", "multiply", "count", "feature_start", "feature_end", "win_small", "win_medium", "win_large"], band)
