"""What makes one game's frames, plates and letters its own."""
from colours import brightness, darker, middle, shades
from pen import coloured
from relief import METALS

# What frames are made of: material, colour, texture. "first" and "second" are the look's own colours.
STUFFS = {
    **{metal: (metal, "#ffffff", None) for metal in METALS},
    "chrome": ("silver", "#ffffff", None), "steel": ("silver", "#b8c8e0", None), "tin": ("silver", "#d8d8d0", None), "brass": ("gold", "#dcd0a8", None),
    "copper": ("rose", "#ffffff", None), "wood": ("soft", "#a05c26", "wood"), "oak": ("soft", "#b8803c", "wood"), "teak": ("soft", "#94501c", "wood"),
    "walnut": ("gloss", "#5c3218", "wood"), "mahogany": ("gloss", "#742414", "wood"), "rosewood": ("gloss", "#58182a", "wood"), "ebony": ("gloss", "#26202c", "wood"),
    "bamboo": ("gloss", "#a8b83c", "wood"), "wicker": ("soft", "#d0a050", "cloth"), "horn": ("gloss", "#e4d4ac", "cloudy"), "leather": ("soft", "#5c3420", "stone"),
    "stone": ("matt", "#9a9c98", "stone"), "granite": ("matt", "#6c7c86", "stone"), "basalt": ("matt", "#3c3440", "stone"), "sandstone": ("matt", "#dcb068", "stone"),
    "marble": ("gloss", "#ecebe8", "cloudy"), "jade": ("gem", "#2aa872", "cloudy"), "ice": ("gem", "#9adcf8", "cloudy"), "china": ("gloss", "#f4f8ff", None),
    "glass": ("gem", "second", None), "lacquer": ("gloss", "first", None), "enamel": ("gloss", "second", None), "neon": ("light", "second", None),
    "gingerbread": ("soft", "#b46a2c", "stone"), "vine": ("soft", "#5c4a86", "wood"), "paper": ("matt", "#f8ecd0", "paper"), "cloth": ("matt", "second", "cloth"),
}


class Look:
    """colours: the one that fills the screen, and the one of letters and trim. metal: what frames are made of, one of STUFFS.
    accent: the metal of thin rims. ornament: one of frames.ORNAMENTS. letters: one of words.FACES."""

    def __init__(self, colours=("#8a1230", "#d8142a"), metal="gold", ornament="scroll", letters="block", accent=None):
        self.first, self.second = map(middle, colours)
        self.metal, self.ornament, self.letters = metal, ornament, letters
        material = STUFFS[metal][0]
        self.accent = accent or (material if material in METALS else "silver" if metal in ("ice", "glass", "neon") else "gold")

    @property
    def deep(self):
        """A dark colour of the game, on which light words and gold stand out."""
        colour = min(self.first, self.second, key=brightness)
        return darker(colour, max(0, min(.8, 1 - .13 / max(brightness(colour), .01))))

    @property
    def strong(self):
        """The shades of the more colourful of the two, for ribbons and the bodies of words."""
        return shades(min(self.first, self.second, key=lambda c: abs(brightness(c) - .36)))

    @property
    def bright(self):
        """The metal of words and digits: the dark metals don't read."""
        return "silver" if self.accent in ("silver", "iron", "pearl") else "gold"

    def frame(self, picture, shape, **how):
        """A body of the frames' stuff; how: as in Picture.form."""
        material, colour, texture = STUFFS[self.metal]
        colour = {"first": self.first, "second": self.second}.get(colour, colour)
        return picture.form(shape.replace("{fill}", colour) if material in METALS else coloured(shape, [colour]), material, texture=texture, **how)

    def trim(self, picture, shape, **how):
        """A body of the accent's metal."""
        return picture.form(shape.replace("{fill}", "#fff"), self.accent, **how)


HOUSE_LOOK = Look()
