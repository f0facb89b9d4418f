"""Caldrith: a carousel at a summer fair, with a painted dragon's head in its middle."""
from families.caldrith_machine import *

look = Look(("#ffe6b0", "#e0405a"), metal="oak", ornament="bulbs", letters="slab", accent="gold")
album = Album("caldrith", look)
machine = Machine(album, "#0f5c66")
CREAM, RED = "#fff0cc", "#e0405a"


def tent(b, colour=RED):
    wall, roof = path("M-48 -6H48L54 56H-54Z"), path("M-60 -2Q-20 -22 0 -56Q20 -22 60 -2Z")
    b.fur(wall, CREAM, puff=.25), b.paint(clipped("".join(rect(x, -8, 11, 66) for x in range(-60, 60, 22)), wall), colour)
    b.real("M0 8Q6 40 20 56H-20Q-6 40 0 8Z", "#40182c", puff=.05)
    b.metal(stroke("M0 -54V-76", 2.4)), b.real("M1 -76L22 -70L1 -63Z", "#ffc838")
    b.fur(roof + "".join(circle(x, -3, 7.5) for x in range(-52, 53, 15)), CREAM, puff=.35)
    b.paint("".join(path(f"M0 -56Q{x / 3} -22 {x - 7.5} -3A7.5 7.5 0 0 0 {x + 7.5} -3Q{x / 3 + 3} -22 0 -56Z") for x in range(-52, 53, 30)), colour)


def big_wheel(b):
    b.real(stroke("M-26 74L0 0L26 74", 4), "#f4f0f8")
    b.real(around(0, 0, 12, rect(-.7, -56, 1.4, 56)) + hoop(0, 0, 56, 2.4) + hoop(0, 0, 40, 1.4), "#ffffff", line=.3)
    for i in range(12):
        x, y = polar(56, 30 * i + 15)
        b.real(rect(x - 6, y, 12, 11, 4), (RED, "#ffc838", "#28a8d8")[i % 3])
    b.metal(circle(0, 0, 6))


def fair(g, glows=None):
    g.put(big_wheel, 150, 500, 400, .12).put(Fig(tent, colour="#28a8d8"), 1370, 520, 190, .12).put(tent, 1260, 610, 270, glows=glows).put(tent, 60, 640, 200, glows=glows)
    flags = g.canvas()
    for i in range(37):
        x, y = i * 40, 74 + 46 * math.sin(i / 9 * math.pi) ** 2
        flags.form(path(f"M{x - 17} {y}H{x + 17}L{x} {y + 38}Z", (RED, "#ffc838", "#28a8d8", CREAM)[i % 4]), "soft", puff=.15)
    return g.layer(flags).grass(645, "#58b43c")


def night(g):
    for x, y, r, colour in ((130, 170, 110, "#ff6080"), (1300, 190, 130, "#ffd060"), (1160, 100, 70, "#70d0ff"), (330, 110, 70, "#c080ff")):
        g.firework(x, y, r, colour)
    return fair(g, "#ffb040")


def canopy(p, shape, x, y):
    """The carousel's striped roof, from above."""
    p.form(shape.replace("{fill}", "#f8d8a0"), "soft", puff=.1, lift=0)
    p.decal(clipped("".join(wedge(0, 460, t, t + 11.25, RED, x, y) for t in np.arange(0, 360, 22.5)), shape))
    p.decal(filled(shape, (.2, "#50101c", .45), (.6, "#50101c", 0), (1, "#50101c", .3), radial=(.5, .5, .6)))


def hub():
    p = Picture(250, 250)
    b = Pen(p, 125, 125)
    b.metal(around(0, 0, 20, circle(0, -100, 14)) + circle(0, 0, 102) + path("M-16 100L0 124L16 100Z"), bevel=6)
    b.real(circle(0, 0, 96), "#28b0b8", "#0a4a5c", puff=.2)
    b.paint(around(0, 0, 20, circle(0, -87, 3.4)), "#fff8d0", "light")
    return p


album.ground("bg_main", "hills", "noon", fair, tint=.05)
album.ground("bg_special", "hills", "night", night, tint=.05)
album.figure("drifter", Fig("balloon", colour="#ffb820"), 76)
album.figure("hero", dragon_head, 280)
album.add("head_seat", hub)
album.add("serpent", serpent, dragon_head, CREAM, ("#ffb02a", RED), density=1)
machine.ring(canopy, "#12687a", ("#ffb030", "#ffb030"), "#ffd020")
machine.figures(["rabbit", "monkey", "panda", "elephant", "lion", dragon_head], ANIMALS, LIT_ANIMALS)
machine.panel("Caldrith")
machine.room_pages()
album.entrance("55_Caldrith", "Caldrith", dragon_head, company=["lion", "panda", "elephant", "rabbit"], colour="#18a0b0")
band = Band("C", "major", "keys", 124)
machine.sounds(band, ANIMAL_VOICES)
machine.dragons(band)
