"""A dealer of Kordane, as the bundle that the game fetches."""
from games.kordane.ladies import bundle, foreign

album = bundle("kordane_foreign", foreign())
