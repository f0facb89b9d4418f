"""Cut-out figures that move: for the engine's Skeleton, or baked into small frames for code that plays frames.

    from rig import *
    koi = Rig("koi", skins={"gold": dict(cast="gold")})
    koi.part("tail", tail, at=(-52, 0), on="body", joints=5)    # from the lowest part to the uppermost
    koi.part("body", body, at=(24, 0), joints=8)
    koi.state("swim", 1.2, swim("body", "tail"))
    koi.add_to(album)                                           # koi.xml and its pictures: <Skeleton bones="koi" animation="swim"/>
    koi.bake(album, "swim", 12)                                 # or koi_swim_00 ... and the FrameClip koi_swim

All parts are figures (pen.py) that draw in the same coordinates, y downwards; (0, 0) is where the object stands. Give them round ends that
overlap at the joint. A library figure in one piece with joints swims, too. `tools/art FOLDER --poses /tmp/poses.png` shows every state of
every rig in eight poses. art/rigs.py has a fish and a character to start from.
"""
import inspect
import math
from collections import namedtuple

from PIL import Image

import posing
from gaits import *
from pen import Fig, Pen
from relief import Picture

Part = namedtuple("Part", "name at on joints along adds looks box")
State = namedtuple("State", "length moves loops events")
RIM = 5  # units round a part's bodies, for its outline and shadow


def part_picture(what, box, scale, outline, shadow, density):
    left, top, right, bottom = box
    picture = Picture(right - left, bottom - top, density)
    what(Pen(picture, -left, -top, scale))
    return picture.render(outline=outline, shadow=shadow)


def written(value):
    return " ".join(f"{round(v, 4) + 0:g}" for v in (value if isinstance(value, tuple) else (value,)))


class Rig:
    made = []

    def __init__(self, name, scale=1.0, skins=None, outline=1.2, shadow=.3):
        """scale: units for one of the drawing's. skins: {name: choices}; each part takes `cast` and the choices that its function has."""
        self.name, self.scale, self.skins, self.outline, self.shadow = name, scale, skins or {}, outline, shadow
        self.parts, self.states = {}, {}
        Rig.made.append(self)

    def part(self, name, what=None, at=(0, 0), on=None, joints=1, along="x", adds=False, box=None, **looks):
        """what: a figure; none makes a bare bone, as a muzzle or a common root. at: its joint. on: the part that carries it. joints: it bends,
        along its width or its height ("y"). adds: it is light. box: left, top, right, bottom, for one without bodies. looks: other figures
        for its place, which a "picture" key names."""
        looks = {key: Fig(look) for key, look in {"": what, **looks}.items() if look}
        boxes = [box] if box else [look.bounds() for look in looks.values()]
        ends = [[side * self.scale for side in sides] for sides in zip(*boxes)]
        box = [2 * math.floor((min(e) - RIM) / 2) for e in ends[:2]] + [2 * math.ceil((max(e) + RIM) / 2) for e in ends[2:]]
        self.parts[name] = Part(name, (at[0] * self.scale, at[1] * self.scale), on, joints, along, adds, looks, tuple(box))
        return self

    def state(self, name, length, moves=(), loops=True, events=None):
        """length in seconds. moves: see gaits.py. events: {share of the length: name}."""
        for move in moves:
            assert move.of in self.parts, f"{self.name}, {name}: there is no part {move.of!r}"
        self.states[name] = State(length, sorted(moves, key=lambda move: isinstance(move, Wave)), loops, events or {})
        return self

    def offset(self, part):
        """From the joint of what carries it, y upwards."""
        x, y = self.parts[part.on].at if part.on else (0, 0)
        return part.at[0] - x, y - part.at[1]

    def picture_name(self, part, look=""):
        return "none" if look == "none" else "_".join(filter(None, (self.name, part, look)))

    def drawing(self, part, look, skin, density):
        """What part_picture needs; None for a skin that changes nothing there."""
        what = part.looks[look]
        choices = {k: v for k, v in self.skins.get(skin, {}).items() if k == "cast" or k in inspect.signature(what.draw).parameters}
        return None if skin and not choices else (Fig(what, **choices), part.box, self.scale, 0 if part.adds else self.outline,
                                                  0 if part.adds else self.shadow, density)

    def add_to(self, album, density=None):
        for part in self.parts.values():
            for look in part.looks:
                left, top, right, bottom = part.box
                pivot = (part.at[0] - left) / (right - left), (bottom - part.at[1]) / (bottom - top)
                for skin in ("", *self.skins):
                    if drawing := self.drawing(part, look, skin, density or album.density):
                        album.add(self.picture_name(part.name, look) + (skin and "@" + skin), part_picture, *drawing, pivot=pivot, density=density)
        album.file(self.name + ".xml", str, self.xml())
        return self

    def bake(self, album, state, count=12, name=None, skin="", density=1.0, box=None):
        """NAME_00 ... of one size, their pivot where the object stands, and the FrameClip NAME. box: left, top, right, bottom in units, where
        several states must have one size; else what the state needs."""
        name = name or "_".join(filter(None, (self.name, skin, state)))
        moments = self.moments(state, count)
        left, top, right, bottom = box = box or posing.box_around(self, state, moments)
        for i, share in enumerate(moments):
            album.add(f"{name}_{i:02d}", self.frame, state, share, skin, box, density, density=density,
                      pivot=(-left / (right - left), bottom / (bottom - top)))
        pictures = "|".join(f"{name}_{i:02d}" for i in range(count))
        length, _, loops, _ = self.states[state]
        album.file(name + ".xml", str, f'<FrameClip pictures="{pictures}" rate="{count / length:g}" loop="{str(loops).lower()}"/>\n')
        return self

    def still(self):
        """The whole of it at rest, as one figure."""
        looks = [part.looks[""] for part in self.parts.values() if "" in part.looks]
        return Fig(lambda b: [look(b) for look in looks])

    def moments(self, state, count):
        return [i / (count if self.states[state].loops else max(count - 1, 1)) for i in range(count)]

    def frame(self, state, share, skin, box, density):
        """RGBA of one pose."""
        def pixels_of(part, look):
            key = self.name, part.name, look, skin, density
            if key not in posing.Drawn.parts:
                posing.Drawn.parts[key] = part_picture(*(self.drawing(part, look, skin, 2 * density) or self.drawing(part, look, "", 2 * density)))
            return posing.Drawn.parts[key]
        return posing.frame(self, state, share, box, density, pixels_of)

    def poses(self, density=.8):
        """(name, image) of eight poses for each state."""
        box = [f(sides) for f, sides in zip((min, min, max, max), zip(*(posing.box_around(self, s, self.moments(s, 8)) for s in self.states)))]
        image = lambda state, share: Image.fromarray((self.frame(state, share, "", box, density).clip(0, 1) * 255).astype("uint8"))
        return [(f"{self.name} {state} {i}", image(state, share))
                for state in self.states for i, share in enumerate(self.moments(state, 8))]

    def xml(self):
        lines = [f'<Skeleton skins="{" ".join(self.skins)}">' if self.skins else "<Skeleton>"]
        for p in self.parts.values():
            said = {"name": p.name, "in": p.on, "at": written(self.offset(p)), "picture": "" in p.looks and self.picture_name(p.name),
                    "joints": p.joints > 1 and p.joints, "along": p.along == "y" and "y", "adds": p.adds and "true"}
            lines.append("  <bone" + "".join(f' {key}="{value}"' for key, value in said.items() if value) + "/>")
        for name, state in self.states.items():
            events = "; ".join(f"{written(share * state.length)} {word}" for share, word in state.events.items())
            lines.append(f'  <state name="{name}" length="{state.length:g}"' + ' loops="true"' * state.loops + (events and f' events="{events}"') + ">")
            lines += ["    " + self.move_xml(move, state.length) for move in state.moves] + ["  </state>"]
        return "\n".join(lines) + "\n</Skeleton>\n"

    def move_xml(self, move, length):
        head = f'of="{move.of}" field="{move.field}"'
        if isinstance(move, Wave):
            return f'<wave {head} by="{written(move.by)}"' + f' lag="{written(move.lag)}"' * (move.lag != 0) + f' cycles="{move.cycles}"' * (move.cycles != 1) + "/>"
        value = lambda v: self.picture_name(move.of, v) if move.field == "picture" else written(v)
        said = "; ".join(f"{written(share * length)}: {value(v)}" + f" {ease}" * (ease != "Linear") for share, v, ease in move.keys)
        return f'<track {head} keys="{said}"/>'
