"""What the lobby shows of a game: its icon and its loading picture."""
from colours import brightness, lighter, mix, shades
from motion import put, twinkle
from pen import Fig, fit, portrait
from relief import Picture, stack
from scenery import Ground, landscape
from svg import *

ICON = 172


def icon(look, hero, colour=None):
    """The hero on the game's first colour; it reaches a little over the rim."""
    colour = colour or (look.first if brightness(look.first) > .16 else mix(lighter(look.first, .12), look.second, .15))
    light, middle, dark = shades(colour)
    inside = rect(15, 15, ICON - 30, ICON - 32, 22)
    back = look.frame(Picture(ICON, ICON), rect(6, 6, ICON - 12, ICON - 14, 30), bevel=6)
    back.form(filled(inside, lighter(light, .3), (.55, middle), dark, radial=(.5, .42, .74)), "soft", bevel=4, lift=.5, line=.8)
    back.decal(clipped(beams(ICON / 2, ICON * .46, 150, 16, "#ffffff", .17), inside))
    image = stack(back.render(outline=1.8), fit(Picture(ICON, ICON), hero, ICON / 2, ICON / 2 - 2, ICON - 30, ICON - 32).render(outline=2, shadow=.8))
    for x, y, r in ((.16, .16, 30), (.86, .30, 22)):
        twinkle(image, x * image.shape[1], y * image.shape[0], r, .9)
    return image


def poster(look, hero, company, ground):
    """The hero in a burst of light between its company, before the game's own ground; the name and the tips come above and below.
    An upright game's ground is higher than the screen, which turns while the picture is on show."""
    image = ground[0](*ground[1], **ground[2]) if ground else landscape(look, "stage")
    g, centre = Ground(look, image=image, size=image.shape[1::-1]), image.shape[0] // 2
    g.rays(720, centre, 520, lighter(look.second, .7), .5).glow(720, centre, 380, "#fff2c8", .8)
    places = ((-290, 50, 200), (290, 50, 200), (-470, 90, 150), (470, 90, 150))
    for what, (x, y, size) in reversed(list(zip(company, places))):
        put(g.image, portrait(Fig(what, turn=x / 50), size, size, 1).render(outline=2.2, shadow=.8), 720 + x, centre + y)
    put(g.image, portrait(hero, 420, 360, 1).render(outline=3, shadow=.8), 720, centre + 2)
    return g.specks(70).shade(bottom=.4).image
