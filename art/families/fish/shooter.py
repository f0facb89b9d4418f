"""What a fish shooter's file takes besides the sea's own folder: templates of its fish, sea floors, cannons and tables in its look."""
import re
from collections import namedtuple

from band import effect
from studio import *
from synth import drum, glide, rumble

# motion: how its SwimmingImage bends. areas: circles along its middle, (share of its length from the middle to the head, radius as a share of its width).
Animal = namedtuple("Animal", "picture figure width height motion areas")
FINS, LONG, CRAWLS = 'sway="0.11"', 'sway="0.075" waves="0.8" joints="8"', 'scuttle="0.03" sway="0.015"'
OVAL, SLIM, ROUND = ((.2, .4), (-.12, .3)), ((.26, .22), (.04, .26), (-.2, .18)), ((0, .42),)


def animal(name, figure, width, height, motion=FINS, areas=OVAL, folder="fish/"):
    return Animal(folder + name, figure, width, height, motion, areas)


def grander(small, name, by, **choices):
    return small._replace(picture="fish/" + name, figure=Fig(small.figure, **choices), width=round(small.width * by), height=round(small.height * by))


SEA = {a.picture[5:]: a for a in (
    animal("minnow", "top_minnow", 46, 66), animal("clownfish", "top_clownfish", 60, 76), animal("butterflyfish", "top_butterflyfish", 64, 84),
    animal("puffer", "top_puffer", 80, 82, 'sway="0.05" pulse="0.05"', ROUND), animal("snail", "top_snail", 66, 98, 'pulse="0.07"'),
    animal("flatfish", "top_flatfish", 80, 106, 'sway="0.05" flap="0.1"'), animal("lobster", "top_lobster", 88, 124, CRAWLS),
    animal("sailfish", "top_sailfish", 78, 178, LONG, SLIM), animal("octopus", "top_octopus", 110, 128, 'pulse="0.16"'),
    animal("angler", "top_angler", 112, 134), animal("turtle", "top_turtle", 142, 138, 'flap="0.24"', ((0, .32),)),
    animal("sawshark", Fig("top_shark", colour="#c89050", saw=True), 112, 226, LONG, SLIM), animal("ray", "top_ray", 190, 178, 'flap="0.3" sway="0.03"', ((.14, .3),)),
    animal("shark", "top_shark", 168, 284, LONG, SLIM), animal("orca", "top_whale", 196, 322, LONG, SLIM),
    animal("humpback", Fig("top_whale", colour="#3868c0", patches="#d8f0ff", humpback=True), 270, 380, 'sway="0.05" flap="0.12" joints="8"', SLIM),
    animal("jellyfish", "top_jellyfish", 104, 138, 'pulse="0.15"'), animal("dragon", "top_dragon", 220, 730, 'sway="0.045" waves="1.9" joints="28"', [(y / 10, .2) for y in range(4, -4, -1)]),
    animal("jellyfish_king", Fig("top_jellyfish", colour="#c058f8", core="#58f0ff", crown=True), 260, 370, 'pulse="0.13" joints="8"', ((.26, .4), (-.08, .32))),
    animal("bomb_crab", Fig("top_crab", carries="bomb"), 124, 120, CRAWLS, ROUND))}
SEA.update({"giant_" + name: grander(SEA[name], "giant_" + name, 2.4) for name in ("clownfish", "butterflyfish", "puffer")})
SEA.update({"golden_" + name: grander(SEA[name], "golden_" + name, by, cast="gold", colour="#e0e0e0")
            for name, by in (("clownfish", 2.7), ("butterflyfish", 2.6), ("puffer", 2.5), ("orca", 1.06), ("shark", 1.1))})
ORDINARY = [SEA[name] for name in """minnow clownfish butterflyfish puffer snail flatfish lobster sailfish octopus angler turtle sawshark ray giant_clownfish giant_butterflyfish
    giant_puffer shark orca golden_clownfish golden_butterflyfish golden_puffer golden_orca golden_shark humpback""".split()]


def template(kind, a, mark, base):
    """mark: the picture of a disc that turns below it."""
    areas = "".join(f'<object name="area_{i}" at="0 {round(-y * a.height)}"><Collider shape="Circle" radius="{round(r * a.width)}"/></object>' for i, (y, r) in enumerate(a.areas))
    disc = round(max(a.width, a.height) * 1.3)
    below = f'<object name="mark" use="fish/mark" size="{disc} {disc}"><Image picture="{mark}"/></object>' if mark else ""
    return (f'  <object name="fish_{kind}" use="{base}" size="{a.width} {a.height}"><fish.SwimmingImage picture="{a.picture}" {a.motion}/>{below}\n'
            f'    <object name="colliders">{areas}</object></object>\n')


def templates(animals, marks={}, base="fish/fish"):
    """The shapes of a fish pool, by kind; marks: {kind: picture}. base: what each is made of."""
    rows = "".join(template(kind, a, marks.get(kind), base) for kind, a in animals.items())
    return f'<!-- Made by tools/art, with the pictures: the hit areas fit them. -->\n<object name="Shapes" active="false">\n{rows}</object>\n'


def drawn(figure, width, height):
    """Without a shadow of its own: that lies on the sea floor."""
    return fit(Picture(width, height, 1.5, 2 if width * height < 60000 else 1), figure, width / 2, height / 2, width - 6, height - 6).render(outline=1.5, shadow=0)


def add_animal(album, a):
    album.add(a.picture.split("/")[-1], drawn, Fig(a.figure), a.width, a.height)


def canvas(width, height=None, density=1.5):
    """A picture whose (0, 0) lies in its middle."""
    height = height or width
    return Picture(width, height, density, 2 if width * height < 90000 else 1, (-width / 2, -height / 2))


def light(width, height, svg, density=1.5):
    return canvas(width, height, density).flat(svg).render(outline=0, shadow=0)


def glowing(shape, colour, by=4, core="#ffffff"):
    return blurred(shape.replace("{fill}", colour), by) * 2 + shape.replace("{fill}", core)


def flake(b):
    b.real(around(0, 0, 6, stroke("M0 0V-56M0 -24L-15 -37M0 -24L15 -37M0 -42L-9 -51M0 -42L9 -51", 8)) + star(0, 0, 20, 13, 6), "#b8ecff", material="gem")


def floor(look, seed, sand, water, props, rock="#587890", current=0):
    """A sea floor from above, which reads upside down too: sand with ripples, a net of light, and stones and props (figure, size, count) towards the edges."""
    g = Ground(look, "noon", seed, (1280, 720))
    g.fill(sand, sand, air=water)
    g.cover(g.lit(darker(sand, .35)), (np.sin((g.y + g.x * .35) / 9 + g.noise(40, 60) * 2.4) * .5 + .5) * np.clip(g.noise(90, 120) * .1 + .13, 0, 1) + g.noise(.7, .7) * .03)
    far = np.hypot((g.x - 640) / 700, (g.y - 360) / 430)
    g.cover(g.lit(darker(water, .45)), np.clip(far + g.noise(50, 60) * .09 - .62, 0, 1) * 1.1)

    def scatter(what, size, count, near=.8):
        for t in g.chance.uniform(0, 2 * math.pi, count):
            r, high = g.chance.uniform(near, 1.08) / max(abs(math.cos(t)), abs(math.sin(t))) ** .7, size * g.chance.uniform(.6, 1.25)
            g.put(Fig(what, turn=g.chance.uniform(0, 360)), 640 + math.cos(t) * r * 630, 360 + math.sin(t) * r * 370 + high / 2, high, .16)

    scatter(Fig("rock", colour=rock), 16, 22, .15), scatter(Fig("rock", colour=rock), 150, 26, .95)
    for prop in props:
        scatter(*prop)
    g.cover(g.lit(water), .3 + g.noise(120, 160) * .05)
    net = lambda size: np.exp(-np.abs(g.noise(size, size * (1 + current))) * 9)
    return g.brighten("#d8ffff", (net(17) * .16 + net(30) * .1) * np.clip(1.25 - far, 0, 1)).glow(640, 340, 620, lighter(water, .6), .2).specks(50, "#d8ffff", size=(.8, 2.2)).shade(.2, .2, .25).image


def cannon(look, colour, barrels=1, tip=None):
    """96 x 140; it turns about a point 35 below its middle. tip: a figure in the place of the muzzles."""
    p = canvas(96, 140)
    b, places = Pen(p), [(i - (barrels - 1) / 2) * 21 for i in range(barrels)]
    wide = 30 if barrels == 1 else 19
    b.gloss(both("M14 52Q48 46 44 -6Q34 14 14 12Z"), darker(colour, .2), bevel=4)
    for x in places:
        look.frame(p, rect(x - wide / 2, -52, wide, 80, 5), puff=.9, line=.7)
        b.gloss(rect(x - wide / 2 - 1, -32, wide + 2, 9, 3), colour, puff=.8), b.metal(rect(x - wide / 2 - 2, -60, wide + 4, 13, 4))
    if tip:
        b.draw(tip, 0, -46, .36)
    b.gloss(even((0, -16), (22, -8), (31, 22), (28, 52), (0, 64)), colour, puff=.7)
    look.trim(p, hoop(0, 28, 18, 6), puff=.9, line=.5), b.jewel(circle(0, 28, 14), lighter(colour, .45))
    return p


def mount(look):
    """What a cannon stands on; its upper 60 units show."""
    p = canvas(170, 170)
    look.frame(p, circle(0, 0, 72), bevel=8, line=.8), Pen(p).gloss(circle(0, 0, 59), look.deep, bevel=3)
    return look.trim(p, around(0, 0, 16, circle(0, -65.5, 3.4)), puff=.9)


def seat_panel(look, colour):
    p = canvas(200, 100)
    look.frame(p, rect(-96, -40, 180, 82, 16), bevel=4), Pen(p).real(rect(-91, -35, 170, 72, 12), colour, darker(colour, .45), material="soft", bevel=2)
    Pen(p).real(rect(-85, -2, 158, 34, 15), darker(look.deep, .5), material="matt", puff=.05, lift=0)
    return p


def table(look, seated, guest):
    """A pool with four stools, so many of them taken by that figure."""
    p = canvas(250, 190)
    b = Pen(p)
    look.frame(p, rect(-104, -56, 208, 116, 40), bevel=7, line=.8), b.real(rect(-92, -45, 184, 94, 30), lighter(look.first, .2), darker(look.first, .45), material="gem", bevel=3)
    b.draw("top_clownfish", -62, 8, .3, turn=-110), b.draw("top_turtle", 62, 0, .34, turn=70)
    for i, (x, y) in enumerate(((-52, 64), (52, 64), (52, -62), (-52, -62))):
        look.trim(p, circle(x, y, 21), bevel=3), b.gloss(circle(x, y, 17), look.deep)
        if i < seated:
            b.draw(guest, x, y - 2, .44)
    return p


def named(album, words, colour, size=36):
    """The name of a king or an award, "word_iron_crab", at its size in a banner; the notice that announces a boss shows it larger."""
    drawn = 56
    album.word("word_" + re.sub("[^a-z]+", "_", words.lower().replace("'", "")), words, drawn, colour, density=round(album.density * drawn / size, 3))


def emblem(figure, w, h):
    return fit(Picture(w, h), figure, w / 2, h * .41, w * .7, h * .76).render(outline=2.4, shadow=.7)


def award_sign(album, name, figure, words, colour, size=(300, 230)):
    """A banner's sign: a figure, with room at its foot for its name."""
    album.add(name, emblem, Fig(figure), *size)
    named(album, words, colour, min(54, 560 / (len(words) + 1.5) * size[0] / 330))


def medal(look, figure, colour):
    p = canvas(150, 150)
    b = Pen(p)
    b.metal(star(0, 0, 72, 62, 16), bevel=5), b.real(circle(0, 0, 55), lighter(colour, .3), darker(colour, .4), bevel=3)
    return fit(p, figure, 0, 0, 104, 104)


def roar(pitch):
    growl = glide(pitch * 1.5, pitch * .7, 1.4, lambda p: np.sin(p + 3 * np.sin(p * .49)))
    return effect(1.9, (growl * np.hanning(len(growl)), 0, .6), (rumble(1.7, pitch * 4), 0, .8), (drum(50, .8), 0, .7), level=-15)
