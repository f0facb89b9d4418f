"""The figures that several games need. `tools/art catalogue` draws them all on one page."""
from . import animals, beasts, fortune, fruit, gaming, nature, people, pets, places, sea, swimmers, things, treasure
