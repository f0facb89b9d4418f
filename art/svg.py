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
