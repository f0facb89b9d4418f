"""The whole library under one name: a game's file begins with `from studio import *`."""
import math

import numpy as np

import cards
import figures
import frames
import lands
import motion
import synth
import tables
from album import Album
from band import Band
from colours import *
from look import Look
from pen import Fig, Pen, fit, portrait
from relief import Picture, blend, pixels, stack
from scenery import Ground, landscape
from svg import *
from symbols import Symbol, backing, bare, labelled, letter, tall, tile
from synth import Mix
from words import lettering, letters, title, width, word
