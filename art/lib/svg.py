"""Short words for the SVG that the pictures are made of. Coordinates are canvas units, y downwards."""
import hashlib
import math

TITLE = 'font-family="League Spartan" font-weight="900"'
HOUSE = 'font-family="Manrope" font-weight="800"'


def attributes(a):
    return "".join(f' {k.replace("_", "-")}="{v}"' for k, v in a.items())


def gradient(*stops, angle=90, radial=None):
    """(definition, fill): stops are '#rrggbb' or (place, colour) or (place, colour, opacity). radial: (cx, cy, r), shares of the box."""
    full = []
    for i, s in enumerate(stops):
        s = (i / max(1, len(stops) - 1), s) if isinstance(s, str) else s
        full.append(f'<stop offset="{s[0]}" stop-color="{s[1]}" stop-opacity="{s[2] if len(s) > 2 else 1}"/>')
    a = math.radians(angle)
    c, s = math.cos(a) / 2, math.sin(a) / 2
    place = (f'cx="{radial[0]}" cy="{radial[1]}" r="{radial[2]}"' if radial else
             f'x1="{.5 - c:.4f}" y1="{.5 - s:.4f}" x2="{.5 + c:.4f}" y2="{.5 + s:.4f}"')
    kind = "radialGradient" if radial else "linearGradient"
    name = "g" + hashlib.md5((kind + place + "".join(full)).encode()).hexdigest()[:10]
    return f'<defs><{kind} id="{name}" {place}>{"".join(full)}</{kind}></defs>', f"url(#{name})"


def filled(shape, *stops, **how):
    """A shape (with {fill} in its place) filled with a gradient."""
    definition, fill = gradient(*stops, **how)
    return definition + shape.replace("{fill}", fill)


def rect(x, y, w, h, r=0, fill="{fill}", **a):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}"{attributes(a)}/>'


def circle(x, y, r, fill="{fill}", **a):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}"{attributes(a)}/>'


def ellipse(x, y, rx, ry, fill="{fill}", **a):
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}"{attributes(a)}/>'


def path(d, fill="{fill}", **a):
    return f'<path d="{d}" fill="{fill}"{attributes(a)}/>'


def line(d, width, colour="#fff", **a):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"{attributes(a)}/>'


def text(t, x, y, size, fill="{fill}", font=TITLE, **a):
    a.setdefault("text_anchor", "middle")
    return f'<text x="{x}" y="{y}" font-size="{size}" {font} fill="{fill}"{attributes(a)}>{t}</text>'


def group(body, **a):
    return f"<g{attributes(a)}>{body}</g>"


def moved(body, x=0, y=0, scale=1, turn=0):
    s = f"{scale[0]} {scale[1]}" if isinstance(scale, tuple) else scale
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({s})">{body}</g>'


def mirrored(body, x):
    """The body and its mirror image at the upright line x."""
    return body + f'<g transform="translate({2 * x} 0) scale(-1 1)">{body}</g>'


def star(x, y, outer, inner, points=5, turn=-90, fill="{fill}", **a):
    at = []
    for i in range(points * 2):
        r, t = (outer, inner)[i % 2], math.radians(turn + 180 * i / points)
        at.append(f"{x + r * math.cos(t):.2f} {y + r * math.sin(t):.2f}")
    return path("M" + "L".join(at) + "Z", fill, **a)


def around(x, y, count, one, start=0):
    """count copies of one (drawn at the origin, pointing up) round a point."""
    return "".join(f'<g transform="translate({x} {y}) rotate({start + 360 * i / count:.3f})">{one}</g>' for i in range(count))


def blurred(body, by):
    name = f"b{str(by).replace('.', '_')}"
    return f'<defs><filter id="{name}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{by}"/></filter></defs><g filter="url(#{name})">{body}</g>'


def smooth(points, closed=True, tension=.5):
    """Path data of a soft curve through the points; a point with a third value is a sharp corner."""
    n = len(points)
    at = lambda i: points[i % n] if closed else points[max(0, min(n - 1, i))]
    d = f"M{points[0][0]:.2f} {points[0][1]:.2f}"
    for i in range(n if closed else n - 1):
        a, b, c, e = at(i - 1), at(i), at(i + 1), at(i + 2)
        k = tension / 3
        one = (b[0], b[1]) if len(b) > 2 else (b[0] + (c[0] - a[0]) * k / 2, b[1] + (c[1] - a[1]) * k / 2)
        two = (c[0], c[1]) if len(c) > 2 else (c[0] - (e[0] - b[0]) * k / 2, c[1] - (e[1] - b[1]) * k / 2)
        d += f"C{one[0]:.2f} {one[1]:.2f} {two[0]:.2f} {two[1]:.2f} {c[0]:.2f} {c[1]:.2f}"
    return d + ("Z" if closed else "")


def blob(points, fill="{fill}", tension=1.0, **a):
    return path(smooth(points, True, tension), fill, **a)


def half(points, x):
    """The whole outline from its right half: from the top on the mirror line down to the bottom on it."""
    left = [(2 * x - p[0],) + tuple(p[1:]) for p in reversed(points) if abs(p[0] - x) > .01]
    return list(points) + left


def taper(points, widths, fill="{fill}", **a):
    """A stroke that changes its width along the way: whiskers, stripes, horns, tails. widths stand beside the points."""
    import numpy as np
    p = np.array(points, float)
    t = np.linspace(0, len(p) - 1, len(p) * 10)
    # Catmull-Rom through the points
    q = np.vstack([2 * p[0] - p[1], p, 2 * p[-1] - p[-2]])
    i = np.minimum(t.astype(int), len(p) - 2)
    f = (t - i)[:, None]
    a0, a1, a2, a3 = q[i], q[i + 1], q[i + 2], q[i + 3]
    c = .5 * (2 * a1 + (a2 - a0) * f + (2 * a0 - 5 * a1 + 4 * a2 - a3) * f ** 2 + (3 * a1 - a0 - 3 * a2 + a3) * f ** 3)
    d = np.gradient(c, axis=0)
    d /= np.maximum(np.linalg.norm(d, axis=1, keepdims=True), 1e-6)
    w = np.interp(t, range(len(widths)), widths)[:, None] / 2
    n = np.stack([-d[:, 1], d[:, 0]], 1)
    turn = np.linspace(0, np.pi, 9)[1:-1, None]
    cap = lambda at, out, side, r: at + (np.cos(turn) * side + np.sin(turn) * out) * r if r > .6 else np.empty((0, 2))
    edge = np.vstack([c + n * w, cap(c[-1], d[-1], n[-1], w[-1, 0]), (c - n * w)[::-1], cap(c[0], -d[0], -n[0], w[0, 0])])
    return path("M" + "L".join(f"{x:.2f} {y:.2f}" for x, y in edge) + "Z", fill, **a)


def clipped(body, shape):
    """Only what lies inside the shape."""
    name = "c" + hashlib.md5(shape.encode()).hexdigest()[:10]
    return f'<defs><clipPath id="{name}">{shape.replace("{fill}", "#000")}</clipPath></defs><g clip-path="url(#{name})">{body}</g>'


def polygon(points, fill="{fill}", **a):
    return path("M" + "L".join(f"{x:.2f} {y:.2f}" for x, y in points) + "Z", fill, **a)


def polar(r, degrees, x=0, y=0):
    """0 degrees is up; they count clockwise."""
    return x + r * math.sin(math.radians(degrees)), y - r * math.cos(math.radians(degrees))


def hoop(x, y, r, width, colour="{fill}", **a):
    return circle(x, y, r, "none", stroke=colour, stroke_width=width, **a)


def edge(x, y, w, h, r, width, colour="{fill}", **a):
    """The rim of a rounded box, that wide, along its outline."""
    return rect(x, y, w, h, r, "none", stroke=colour, stroke_width=width, **a)


def stroke(d, width):
    """A line that takes its colour like a shape."""
    return line(d, width, "{fill}")


def wedge(inner, outer, start, end, fill="{fill}", x=0, y=0):
    """A piece of a ring between two angles."""
    at = lambda r, t: "{:.2f} {:.2f}".format(*polar(r, t, x, y))
    large = int(end - start > 180)
    return path(f"M{at(outer, start)}A{outer} {outer} 0 {large} 1 {at(outer, end)}L{at(inner, end)}A{inner} {inner} 0 {large} 0 {at(inner, start)}Z", fill)


def beams(x, y, r, count, colour="#fff2a0", opacity=.22):
    """Faint light from behind, for the ground of a tile."""
    return group("".join(wedge(0, r, 360 * i / count, 360 * (i + .5) / count, colour, x, y) for i in range(count)), opacity=opacity)


def aura(x, y, r, colour="#ffb02a", strength=.85):
    """A round light that fades outwards, for `under`."""
    return filled(circle(x, y, r), (0, "#fffbe0", strength), (.55, colour, strength * .55), (1, colour, 0), radial=(.5, .5, .5))


def scales(shape, size=13, width=1.7, colour="#000"):
    """The shape filled with fish scales, to carve or to paint."""
    name, h = f"s{size}{colour[1:]}".replace(".", "_"), size / 2
    arcs = f"M{-h} 0Q{-h} {h} 0 {h}Q{h} {h} {h} 0M{h} 0Q{h} {h} {size} {h}Q{size + h} {h} {size + h} 0M0 {h}Q0 {size} {h} {size}Q{size} {size} {size} {h}"
    return (f'<defs><pattern id="{name}" width="{size}" height="{size}" patternUnits="userSpaceOnUse">'
            f'<path d="{arcs}" fill="none" stroke="{colour}" stroke-width="{width}"/></pattern></defs>' + shape.replace("{fill}", f"url(#{name})"))


def leaf(length, width, fill="{fill}"):
    """A leaf, petal or feather that points up from the origin."""
    return path(f"M0 0C{-width * .7} {-length * .25} {-width * .6} {-length * .7} 0 {-length}C{width * .6} {-length * .7} {width * .7} {-length * .25} 0 0Z", fill)


def both(body):
    """The body and its mirror image at x = 0. Path data will do."""
    return mirrored(path(body) if body.startswith("M") else body, 0)


def even(*points):
    """A soft shape from its right half, top to bottom, mirrored at x = 0."""
    return blob(half(list(points), 0))
