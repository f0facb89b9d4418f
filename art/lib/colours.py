"""Colours are '#rrggbb'. Shades are three of them: light, middle, dark."""
import colorsys

from relief import rgb

SHADES = {
    "red": ("#ff7a5a", "#d8142a", "#7c0418"), "orange": ("#ffc28a", "#f0600a", "#8a2204"), "gold": ("#ffe27a", "#f0a013", "#9a4a04"),
    "green": ("#9af07a", "#1f9d2f", "#065222"), "teal": ("#8af8f0", "#0a98a8", "#04444e"), "blue": ("#8ad8ff", "#1a74e0", "#0a2a86"),
    "purple": ("#d8a0ff", "#8a2ae0", "#3a0880"), "pink": ("#ffa0d8", "#e0308a", "#6a0640"), "brown": ("#d89858", "#96501e", "#4a200a"),
    "white": ("#ffffff", "#f0ecf4", "#b8b0cc"), "black": ("#6a6478", "#2c2836", "#0e0c14"),
}
POOLS = {"grand": "red", "major": "purple", "minor": "blue", "mini": "green"}  # the jackpots' colours, in every game


def hexed(values):
    return "#" + "".join(f"{round(min(1, max(0, float(v))) * 255):02x}" for v in values)


def middle(colour):
    """One '#rrggbb' for a name, shades or a colour."""
    return colour if isinstance(colour, str) and colour.startswith("#") else shades(colour)[1]


def mix(a, b, share=.5):
    return hexed(rgb(middle(a)) * (1 - share) + rgb(middle(b)) * share)


def brightness(colour):
    return float(rgb(middle(colour)) @ (.30, .55, .15))


def towards(hue, goal, by):
    return (hue + max(-by, min(by, (goal - hue + .5) % 1 - .5))) % 1


def lighter(colour, by=.4):
    """Towards the sun, not towards grey."""
    h, s, v = colorsys.rgb_to_hsv(*rgb(middle(colour)))
    return hexed(colorsys.hsv_to_rgb(towards(h, .15, .05 * by), s * (1 - by * .8), v + (1 - v) * min(1, by * (.5 + 1.3 * s))))


def darker(colour, by=.4):
    """Richer and a little cooler."""
    h, s, v = colorsys.rgb_to_hsv(*rgb(middle(colour)))
    return hexed(colorsys.hsv_to_rgb(towards(h if s > .02 else .7, .72, .05 * by), min(1, s + by * .32), v * (1 - by)))


def shades(colour):
    """Light, middle and dark of a name in SHADES or of any colour."""
    if not isinstance(colour, str):
        return tuple(colour)
    return (lighter(colour, .5), colour, darker(colour, .5)) if colour.startswith("#") else SHADES[colour]
