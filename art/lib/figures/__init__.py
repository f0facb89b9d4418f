"""The figures that several games need. `tools/art catalogue` draws them all on one page."""
from . import beasts, nature, pets, places, treasure
