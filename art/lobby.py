"""The way in: splash, login, lobby, loading."""
from studio import *

look = Look(("#5a1050", "#d8142a"))
album = Album("lobby", look)


def hall(g):
    """Dark and quiet where the games stand, festive round them."""
    g.fill("#14021e", "#3c0a4c", "#701450", "#20041c").glow(820, 420, 800, "#e04890", .42).rays(820, 620, 900, "#ffb0d8", .1)
    for colour in ("#ffd070", "#ff70b0", "#b080ff"):
        g.specks(16, colour, (70, 500), (9, 24))
    g.skyline(560, 170, "#38083c", .25).water(560, "#30062c", .3, .7).brighten("#ffb860", np.exp(-((g.y - 560) / 5) ** 2) * .4)
    garland = g.canvas()
    swags = [(x + t * 240, 62 + 120 * t * (1 - t)) for x in range(0, g.w, 240) for t in np.arange(12) / 12]
    bulbs = "".join(circle(x, y + 5, 4, "#fff4c8") for x, y in swags)
    garland.flat(line(smooth(swags, False), 1.5, "#8a5020") + blurred(bulbs.replace('r="4"', 'r="9"').replace("#fff4c8", "#ff9c30"), 5) + bulbs)
    g.layer(garland).pair("hoard", 150, 668, 130, .08).pair("ingot", 180, 570, 44, .08).specks(60)


def gate(g):
    """The golden palace under fireworks."""
    g.sky(520, .12, (720, 430)).rays(720, 330, 800, "#ffe0a0", .22)
    for firework in ((260, 130, 95, "#ffd070"), (1190, 150, 110, "#ff80c0"), (420, 220, 55, "#80c8ff"), (1030, 250, 55, "#a8ff90")):
        g.firework(*firework)
    g.range("peaks", 520, 200, "#6a1460", .35).pair("pagoda", 130, 540, 250, .25)
    g.light = (2 + g.light) / 3
    g.put(Fig("pagoda", tiles="#e89820"), 720, 640, 520).pair("cloud", 540, 660, 130).pair("cloud", 290, 665, 150).pair("cloud", 60, 660, 140).specks(80)


def logo(size=92):
    """The product's name under a crown."""
    name = word("DideduRorev", size, ("#ff5a6a", "#b80a3a", "#5a0420"), arch=size / 6)
    h, w = name.shape[0] / 1.5 + size * .62, name.shape[1] / 1.5 + 24
    image = fit(Picture(w, h), "crown", w / 2, size * .45, size * 1.2, size * .8).render(outline=2.2)
    motion.put(image, name, image.shape[1] / 2, image.shape[0] - name.shape[0] / 2)
    for x, y, r in ((.1, .58, .45), (.88, .54, .5), (.5, .12, .36)):
        motion.twinkle(image, x * image.shape[1], y * image.shape[0], r * size, .95)
    return image


def splash(g):
    """The first picture: the name in light."""
    g.fill("#1c0430", "#7a0c3a", "#1c0418").glow(720, 310, 700, "#ffd890", .8).rays(720, 310, 900, strength=.2).specks(160)
    motion.put(g.image, motion.scaled(logo(120), 1 / 1.5), 720, 300)


album.ground("lobby_back", hall)
album.ground("login_back", gate, "dusk")
album.ground("splash", splash)
album.add("logo", logo)
album.add("logo_small", logo, 46)
album.icon("default", "crown")
for name, host in dict(tiger=Fig("doll", head="tiger", robe="#1868d0", skin="#ff9d2a", arms=(25, 140)), dragon=Fig("doll", head="dragon", skin="#4fd05a", carries="ingot"),
                       god="wealth_god", monkey="monkey_king").items():
    album.figure(f"host_{name}", host, 250, 320, pivot=(.5, 0))


# Tabs
def tab(on):
    w, h = (288, 68) if on else (268, 64)
    p = Picture(w, h)
    if on:
        p.form(path(f"M-20 3H{w - 34}Q{w - 8} 3 {w - 5} {h / 2 - 2}Q{w - 8} {h - 8} {w - 34} {h - 8}H-20Z", "#fff"), "gold", bevel=5)
        p.form(filled(path(f"M-20 8.5H{w - 36}Q{w - 14} 8.5 {w - 11} {h / 2 - 2}Q{w - 14} {h - 13.5} {w - 36} {h - 13.5}H-20Z"), "#ff7a5a", (.5, "#d8142a"), "#7c0418"), "gloss", bevel=9, soft=1, lift=.5)
        p.flat(filled(rect(4, 11, w - 44, 17, 8), (0, "#ffffff", .45), (1, "#ffffff", .03)))
    else:
        p.form(filled(path(f"M-20 3H{w - 32}Q{w - 8} 3 {w - 5} {h / 2 - 2}Q{w - 8} {h - 8} {w - 32} {h - 8}H-20Z"), "#7a2a5a", (.5, "#4a1038"), "#260620"), "soft", bevel=5)
    return p


def squares(b):
    for x, y, colour in ((-1, -1, "red"), (1, -1, "blue"), (-1, 1, "green"), (1, 1, "purple")):
        b.gloss(rect(x * 27 - 25, y * 27 - 25, 50, 50, 13), colour, bevel=11)


def joystick(b):
    b.metal(rect(-8, -30, 16, 44), "silver"), b.gloss(rect(-50, 8, 100, 46, 16), "purple", bevel=13), b.jewel(circle(0, -34, 25), "red")
    b.jewel(circle(-28, 30, 9), "#ffd23a"), b.jewel(circle(28, 30, 9), "#3ae08a")


def swords(b):
    b.draw("sword"), b.draw("sword", flip=True)


def clock(b):
    b.metal(circle(0, 0, 56), "gold"), b.gloss(circle(0, 0, 44), "#1a8ae8", bevel=11)
    b.metal(rect(-5.5, -36, 11, 42, 5.5), "silver"), b.metal(rect(-5.5, -5.5, 34, 11, 5.5), "silver")


album.add("tab_on", tab, True)
album.add("tab_off", tab, False)
for kind, sign in dict(all=squares, fishing="carp", slot="seven", arcade=joystick, casino="casino_chip", minigame="die", live="hand_of_cards", pvp=swords, recent=clock).items():
    album.figure(f"tab_{kind}_on", sign, 60)
    album.add(f"tab_{kind}_off", lambda sign: portrait(sign, 60).render() * np.float32([.8, .76, .8, 1]), sign)


# Badges on the games
def badge(colours, w):
    p = Picture(w, 40)
    light, middle, dark = colours
    return p.form(filled(path(f"M6 5H{w - 14}L{w - 5} 18L{w - 14} 31H6Q3 31 3 28V8Q3 5 6 5Z"), light, (.5, middle), dark), "gloss", bevel=5, soft=.8)


for name, colour, w in (("new", "green", 84), ("hot", "red", 84), ("jackpot", "purple", 124), ("extra", "blue", 140)):
    album.add("badge_" + name, badge, SHADES[colour], w)


def chilli():
    p = Picture(34, 34)
    p.form(filled(taper([(24, 8), (20, 20), (6, 29)], [12, 11, 1]), "#ff6a4a", "#c00a1c"), "gloss", puff=.8)
    p.form(line("M24 9Q23 4 28 3", 4, "#2a9a2a"), "soft", puff=.8, line=.6)
    return p


album.add("chilli", chilli)


def vip(level):
    """Badges of rank: more points, richer stones."""
    metals = ["bronze", "bronze", "silver", "silver", "gold", "gold", "gold", "gold"]
    stone = ["#8a5a3a", "#c86a2a", "#5a8ab0", "#3a9ae0", "#1fa03a", "#e0142c", "#8a2ae0", "#ffffff"][level]
    p = Picture(72, 72)
    if level > 3:
        p.form(mirrored("".join(taper([(36, 58), (14, 48), (10 - i, 30 - i * 9)], [5, 9, 1], "#fff") for i in range(2)), 36), "gold", puff=.8, line=.6)
    p.form(star(36, 36, 31, 25, 8 + level, fill="#fff", stroke="#fff", stroke_width=3, stroke_linejoin="round"), metals[level], bevel=5)
    p.form(filled(circle(36, 36, 19), stone, "#1c0410", radial=(.42, .34, .95)), "gem", puff=.4, line=.8)
    p.form(text(str(level) if level < 7 else "R", 36, 47, 31, "#fff"), "gold", puff=.8, line=.9, spread=2)
    return p


for i in range(8):
    album.add(f"vip_{i}", vip, i)


def busy(i, count=12):
    """Golden beads that chase each other while something loads."""
    image = motion.empty(120, 120)
    for k in range(count):
        a = math.tau * (k / count) - math.pi / 2
        age = ((i - k) % count) / count
        r = 8.5 * (1 - .55 * age)
        p = Picture(30, 30)
        p.form(circle(15, 15, r, "#fff"), "gold", puff=.9)
        bead = p.render(outline=.9, shadow=.2)
        bead[..., 3] *= 1 - .75 * age
        motion.put(image, bead, (60 + 42 * math.cos(a)) * 1.5, (60 + 42 * math.sin(a)) * 1.5)
    return image


for i in range(12):
    album.add(f"busy_{i:02d}", busy, i)

album.sound("../bgm/NewLobbyBg", Band("C", "major", "bell", 106, "2:1.5 3:.5 5 3  4:.5 5:.5 4:.5 3:.5 2:2  3:1.5 4:.5 5 7  5:.5 4:.5 3:.5 4:.5 2:2  "
                                      "7:1.5 5:.5 8 7  5:.5 7:.5 5:.5 4:.5 5:2  4:1.5 5:.5 4 3  2:.5 3:.5 2:.5 1:.5 0:2").song, stereo=True)

HEAD = """# Pictures of splash, login, lobby and loading

Made by `tools/art lobby` from `art/lobby.py`; this page too. The games' icons are in
`assets/game_icons`, the lobby's music in `assets/bgm`. Looks and rules: `art/looks.md`.
"""
USES = [
    ("splash", "first picture of all"), ("login_back", "ground of the login; the middle is free for the panel"), ("lobby_back", "ground of the lobby"), ("logo", "the product's name"), ("logo_small", "the same for bars"),
    ("../game_icons/default", "shown until a game's own icon is there"), ("host_*", "they greet at the login"), ("tab_on", "ground of the chosen tab, at the left edge"), ("tab_off", "ground of the other tabs"),
    ("tab_*_on", "icons of the tabs: all, fishing, slot, arcade, casino, minigame, live, pvp, recent"), ("tab_*_off", "the same, not chosen"), ("badge_*", "marks on a game's icon"), ("chilli", "how wild a game is"),
    ("vip_*", "badges by rank; the last is the royal one"), ("busy_*", "something loads; 12 a second"),
]
