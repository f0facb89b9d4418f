"""A dealer of Kordane, as the bundle that the game fetches."""
from games.kordane.ladies import bundle, taiwan

album = bundle("kordane_taiwan", taiwan())
