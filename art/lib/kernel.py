"""What Python is too slow for: SVG to pixels through librsvg, and the loops of kernel.c."""
import ctypes
import hashlib
import os
import subprocess
import tempfile
from ctypes import c_char_p, c_double, c_float, c_int, c_size_t, c_void_p

import numpy as np


def compiled():
    source = os.path.splitext(os.path.abspath(__file__))[0] + ".c"
    with open(source, "rb") as f:
        library = f"{tempfile.gettempdir()}/client-art-{os.getuid()}-{hashlib.md5(f.read()).hexdigest()[:12]}.so"
    if not os.path.exists(library):
        fresh = f"{library}.{os.getpid()}"
        subprocess.run(["clang-19", "-O3", "-march=native", "-fno-math-errno", "-shared", "-fPIC", source, "-lm", "-o", fresh], check=True)
        os.rename(fresh, library)
    return ctypes.CDLL(library)


loops, rsvg, cairo, gobject = compiled(), ctypes.CDLL("librsvg-2.so.2"), ctypes.CDLL("libcairo.so.2"), ctypes.CDLL("libgobject-2.0.so.0")
for function in (rsvg.rsvg_handle_new_from_data, cairo.cairo_image_surface_create_for_data, cairo.cairo_create):
    function.restype = c_void_p


class Failure(ctypes.Structure):
    _fields_ = [("domain", c_int), ("code", c_int), ("message", c_char_p)]


def call(name, *args):
    """Arrays go as their addresses."""
    getattr(loops, name)(*[c_void_p(a.ctypes.data) if isinstance(a, np.ndarray) else c_float(a) if isinstance(a, float) else a for a in args])


def floats(a):
    return np.ascontiguousarray(a, np.float32)


def raster(svg, view, width, height):
    """Cairo's pixels of a piece of SVG, one number each; view: x, y, width, height in its own units."""
    box = " ".join(map(str, view))
    text = (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{width}" height="{height}" '
            f'viewBox="{box}" preserveAspectRatio="none">{svg}</svg>').encode()
    failure = ctypes.POINTER(Failure)()
    handle = c_void_p(rsvg.rsvg_handle_new_from_data(text, c_size_t(len(text)), ctypes.byref(failure)))
    if not handle:
        raise ValueError(f"{failure.contents.message.decode()} in: {svg[:400]}")
    pixels = np.zeros((height, width), np.uint32)
    surface = c_void_p(cairo.cairo_image_surface_create_for_data(c_void_p(pixels.ctypes.data), 0, width, height, width * 4))
    context = c_void_p(cairo.cairo_create(surface))
    rsvg.rsvg_handle_render_document(handle, context, (c_double * 4)(0, 0, width, height), None)
    cairo.cairo_destroy(context)
    cairo.cairo_surface_destroy(surface)
    gobject.g_object_unref(handle)
    return pixels


def unpack(pixels):
    """Colours and alpha of a box of Cairo's pixels."""
    h, w = pixels.shape
    colours, alpha = np.empty((h, w, 3), np.float32), np.empty((h, w), np.float32)
    call("unpack", pixels, pixels.strides[0] // 4, w, h, colours, alpha)
    return colours, alpha


def blur(plane, sigma):
    plane = floats(plane)
    if sigma < .1:
        return plane
    out = np.empty_like(plane)
    call("blur", plane, out, plane.shape[1], plane.shape[0], float(sigma))
    return out


def distance(mask, inside, reach):
    mask = floats(mask)
    far, met = np.empty_like(mask), np.empty_like(mask)
    call("distance", mask, far, met, mask.shape[1], mask.shape[0], int(inside), int(reach) + 2)
    return far, met
