"""What each Quorrel brings in its own light: snowfield, rink, the wall of ice with the board, host and tunes. The rest is art/families/animal_ring/'s."""
from relief import rgb
from families.animal_ring import HUES, tune
from scenery import soft
from families.animal_ring.skaters import *

SKATING = {name: Fig(posed, who=who, arms=(85, 40), legs=(0, 30)) for name, who in SKATERS.items()}


def snowfield(g, snow):
    g.sky(190).range("mountains", 195, 120, "#a8dcf4", .35, .8).range("firs", 205, 34, "#2c7c78", .35).plain(200, snow, 0, 8, .02)
    g.cover(g.lit(mix(snow, "#60a8ff", .3)), (g.y - 260) / 420)
    tree = Fig("fir", snow=True)
    g.pair(tree, 400, 222, 70, .2).pair(tree, 335, 240, 100, .1).pair(tree, 215, 330, 150).pair(tree, 110, 400, 240).pair(tree, 20, 520, 300)


def rink(ice, snow, hub):
    """Seen from above, and as much flatter as the camera sees it: so it is drawn from its own pixels, and its edges stay smooth."""
    chance = np.random.default_rng(2)
    tracks = "".join(hoop(chance.uniform(-50, 50), chance.uniform(-50, 50), chance.uniform(400, 480), 2.2, "#ffffff", opacity=.35) for _ in range(9))
    flake = around(0, 0, 6, stroke("M0 0V-215M0 -90L-42 -128M0 -90L42 -128M0 -150L-28 -178M0 -150L28 -178", 12).replace("{fill}", "#ffffff"))
    drift = "".join(circle(*polar(566 + chance.uniform(-4, 6), turn), chance.uniform(22, 32), snow) for turn in range(0, 360, 4))
    seen = lambda svg, raised=0: moved(svg, 620, 310 - raised, (1, .5))
    p = Picture(1240, 620, 1, 2)
    p.under(seen(blurred(circle(0, 10, 596, darker(ice, .3), opacity=.45), 7) + filled(circle(0, 0, 560), (.55, lighter(ice, .6)), (1, ice), radial=(.5, .5, .5)) + tracks +
                 around(0, 0, 24, rect(-2, -540, 4, 200, 0, "#ffffff", opacity=.4), 7.5) + circle(0, 0, 336, darker(hub, .45)) +
                 around(0, 0, 24, circle(0, -290, 28, darker(hub, .7))) + filled(circle(0, 0, 244), lighter(hub, .35), hub, radial=(.5, .5, .5)) + group(flake, opacity=.45)))
    p.form(seen(drift), "soft", puff=.5, shade=.3)
    p.form(seen(hoop(0, 0, 338, 18, PINK)), "gloss", puff=.8), p.form(seen(hoop(0, 0, 244, 13, "#f4faff")), "gloss", puff=.8)
    return soft(p.render(outline=0, shadow=0), .6)


def scarf(p, y, colour):
    """It lies behind a row of the board."""
    cloth = rect(26, y - 27, 852, 54, 6)
    p.form(line("".join(f"M{x} {y + dy}h20" for x in (14, 870) for dy in range(-22, 23, 9)), 5, colour), "soft", puff=.8)
    p.form(filled(cloth, lighter(colour, .15), darker(colour, .12)), "soft", bevel=6, texture="cloth")
    p.decal("".join(line(f"M{x} {y - 27}v54", 3.5, "#ffffff") for x in (33, 871)))


def ice_wall(ice, bulbs):
    """Blocks of ice with icicles; the last rounds stand on a ledge of snow."""
    chance, p = np.random.default_rng(5), Picture(1138, 400, 1, 2)
    icicles = "".join(taper([(x, 335), (x + 1, 352), (x, 356 + chance.uniform(4, 22) * (1 + abs(x - 569) / 620))], [20, 13, 1]) for x in np.arange(26, 1120, 23.6))
    p.form(filled(icicles, "#ffffff", lighter(ice, .2)), "gloss", puff=.7)
    p.form(filled(rect(6, -20, 1126, 364, 20), lighter(ice, .25), darker(ice, .1)), "gloss", bevel=6)
    for row, y in enumerate(range(-14, 330, 59)):
        for x in range(-63 * (row % 2), 1126, 126):
            left, right = max(x + 9, 11), min(x + 131, 1127)
            if right - left > 20:
                p.form(filled(rect(left, y, right - left, 55, 9), lighter(ice, chance.uniform(.45, .8)), lighter(ice, chance.uniform(.05, .3))), "gloss", bevel=5, lift=.3)
    for y, colour in zip((130, 212, 294), HUES.values()):
        scarf(p, y, colour)
    p.form(filled(rect(912, 84, 210, 254, 18), lighter(PINK, .25), PINK), "soft", bevel=6, texture="cloth")
    p.form(filled("".join(ellipse(x, 76 + chance.uniform(-2, 2), 24, chance.uniform(6, 9)) for x in range(26, 1120, 24)), "#ffffff", "#dcecfc"), "soft", puff=.6)
    if bulbs:
        lights = [circle(x, 348 + 5 * (i % 2), 6.5, ("#ffe060", "#ff70b0", "#50f0d0")[i % 3]) for i, x in enumerate(np.arange(38, 1110, 47.2))]
        p.form("".join(lights), "light", line=.6).flat(blurred("".join(lights), 5), add=True)
    return p.render(outline=1, shadow=.5, outline_colour=rgb(darker(ice, .6)))


def animal_ring(album, hour, props, snow, ice, hub, hat, band):
    album.ground("bg", snowfield, hour, props, snow=snow)
    album.add("rink", rink, ice, lighter(snow, .7 if hour == "noon" else .1), hub, density=1)
    album.add("wall", ice_wall, ice, hour == "night", density=1)
    host_rig(hat).add_to(album)
    album.figure("portrait", Fig(on_neck, head=host(hat).head, mood="joy"), 100)
    fast = dict(bpm=band.bpm + 26)
    for seed, (name, how) in enumerate({"music_1": (8, 1, {}), "music_2": (8, .8, dict(lead="bell")), "run_1": (4, 1.5, fast), "run_2": (4, 1.5, fast | dict(lead="marimba"))}.items()):
        album.sound(name, tune, band, seed, *how)
