"""What the slots with eggs and a bowl draw alike, each in its own look."""
import math

import numpy as np

import frames
import motion
from colours import POOLS, darker, lighter
from pen import Fig, Pen, fit
from relief import Picture, pixels, stack
from svg import aura, filled, path, rect, stroke
from words import title


def twinkles(image, t, seed, count=5):
    g = np.random.default_rng(seed)
    h, w = image.shape[:2]
    for _ in range(count):
        x, y, at, r = g.uniform(.12, .88) * w, g.uniform(.08, .8) * h, g.uniform(.1, .9), g.uniform(18, 34)
        motion.twinkle(image, x, y, r, max(0, 1 - abs(t - at) * 6))
    return image


def gleaming(image, t, light):
    """A wild as it lands; t from 0 to 1."""
    pulse = math.sin(min(1, t * 2.6) * math.pi) * .07 + math.sin(max(0, t - .4) / .6 * math.pi) * .03
    return twinkles(motion.halo(motion.resized(motion.sweep(image, t), 1 + pulse), math.sin(t * math.pi), light), t, 3)


def swaying(image, t, light, about=(.5, .02)):
    """The last frame runs into the first."""
    image = motion.resized(motion.sweep(image, t, .55), 1 + .035 * math.sin(t * math.tau), 5 * math.sin(t * math.tau), about)
    return twinkles(motion.halo(image, .55 + .45 * math.sin(t * math.tau), light), t, 6, 6)


def moved_symbol(move, symbol, look, cell, t, *how):
    return move(pixels(symbol(look, *cell)), t, *how)


def animate(album, name, count, move, symbol, *how, **notes):
    """NAME_00 ...: a symbol that is `gleaming` or `swaying`."""
    for i in range(count):
        album.add(f"{name}_{i:02d}", moved_symbol, move, symbol, album.look, album.cell, i / (count - (move is gleaming)), *how, quality=75, **notes)


def nested(look, what, words=None, colour="gold", nest="#d8142a"):
    """An egg, or what came out of it with its name."""
    p = fit(Picture(120, 138), what, 60, 60, 106, 112)
    if words:
        return stack(p.under(aura(60, 60, 58)), frames.ribbon(look, Picture(120, 138), words, 60, 113, 100, colour, 30))
    b = Pen(p)
    b.gloss("M12 103Q60 126 108 103Q106 126 84 130H36Q14 126 12 103Z", nest), b.metal(stroke("M12 103Q60 126 108 103", 7))
    return p


def message():
    """The message bar; white, because the game tints it."""
    p = Picture(200, 48)
    p.form(path("M22 4H178L196 24L178 44H22L4 24Z", "#fff"), "silver", bevel=3)
    p.form(filled(path("M24 8H176L190 24L176 40H24L10 24Z"), "#ffffff", (.5, "#e4dcd4"), "#b8aca8"), "gloss", bevel=6, soft=1, lift=.4)
    return p


def flash():
    return motion.twinkle(motion.burst(.02, 190, 190, 4, 0), 142, 142, 140, 1, "#ffffff")


def reel_effects(album, light):
    """What the templates bowl_result and message_bar ask for."""
    album.add("msg_frame", message, border=(40, 22, 40, 22))
    album.add("win_frame", frames.glow_frame, 150, 130, light, .7, border=(44,) * 4)
    album.add("listen_frame", frames.glow_frame, 150, 130, "#ff5a10", 1.4, border=(44,) * 4)
    album.add("veil", frames.veil, border=(14,) * 4)
    album.add("flash", flash)


def lock():
    """Over a jackpot's board."""
    return Picture(236, 54).flat(rect(3, 3, 230, 45, 20, "#000"))


def cloth(colour, motif):
    """Folds that join side by side, with a hem."""
    p = Picture(240, 436, 1, 1)
    b = Pen(p)
    for x in range(-60, 300, 60):
        b.fur(rect(x - 1, -40, 62, 470, 18), colour, darker(colour, .3), puff=.8, line=.3, texture="cloth")
    b.metal(rect(-20, 384, 280, 9)), b.metal("".join(rect(x, 398, 6, 32, 3) for x in range(-9, 250, 12)))
    for x, y in ((60, 110), (180, 270)):
        b.draw(motif, x, y, .62)
    return p.render(outline=0, shadow=0)


def egg_bowl(album, back, light, wild, scatter, egg, nest, shell):
    """What the template egg_bowl/game asks for, but for grounds, symbols and cloth."""
    look, lifted = album.look, (.5 - 1 / 150, .5 - 14 / 130)  # the game moves the animations down by so much
    album.reels(5, 3, back=back, light=None), reel_effects(album, light)
    animate(album, "wild", 13, gleaming, wild, light, pivot=lifted), animate(album, "scat", 12, swaying, scatter, light, (.5, .6), pivot=lifted)
    album.add("egg", nested, look, egg, nest=nest)
    for i, (level, colour) in enumerate(POOLS.items()):
        album.add(f"chick_{i}", nested, look, Fig("chick", colour=lighter(colour, .25), shell=shell), level.upper(), colour)
        album.add(f"jp_panel_{i}", frames.panel, look, 760, 340, darker(colour, .35), quality=78), album.word(f"jp_word_{i}", level.upper() + " JACKPOT", 62, colour)
    for word, size in (("jackpot", 104), ("game", 104), ("free", 76), ("spins", 76)):
        album.word("word_" + word, word.upper(), size)
    album.word("word_of", "of", 60), album.digits(size=96), album.plate("plate"), album.panel("sheet", 1120, 556), album.pools()
