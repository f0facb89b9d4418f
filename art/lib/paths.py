"""Where and when the fish of a shooter's level swim.

A `Level` is filled with crossings, schools, rings and the entries of bosses, and written in the form that its game reads. The
field is 1280 x 690 round (0, 0), y upwards; fish set out beyond the edge of the widest screen.

    level = Level("M001", 180)
    level.traffic({0: 8, 1: 6, 16: .4})            # kinds, and how often each comes
    level.parade(60, guard=1, leaders=[17]), level.crossing(29, 12, speed=.5)
    album.file("M001.json", nested_json, level)
"""
import json
import math
import random
import zlib

OUT_X, OUT_Y = 900, 520
LINEAR, SINE, HELIX, ZIGZAG, LOOPS, WAITING = range(6)  # the laws of a fish that finds its own way
STEADY, FASTER, SURGING, TURTLE, JELLYFISH, JELLY_KING, LOBSTER_KING = range(7)  # and of its speed
SINGLE, CROSS, RING = range(3)


def interp(points, dt, straight=False):
    """The point at dt (0 to 1) of the spline through the points, whose first and last only steer it."""
    x = (len(points) - 3) * dt
    i = min(int(x), len(points) - 4)
    u, axes = x - i, zip(*points[i:i + 4])
    if straight:
        return tuple(b + (c - a) * u for a, b, c, _ in axes)
    return tuple(.5 * ((-a + 3 * b - 3 * c + d) * u ** 3 + (2 * a - 5 * b + 4 * c - d) * u ** 2 + (c - a) * u + 2 * b) for a, b, c, d in axes)


def sampled(name, nodes, base_speed, count, curve=lambda share: 1):
    """A line's points and the times at which they are reached, both in hundredths. Base speed 1 is 100 units a second; `curve` changes
    it along the way, by twenty times what it is off 1."""
    points = [tuple(round(v * 100) for v in interp([nodes[0], *nodes, nodes[-1]], j / count)) for j in range(count)]
    times = [0]
    for j in range(1, count):
        speed = ((curve(j / count) - 1) * 20 + 1) * base_speed * 100
        if speed <= 0:
            raise ValueError(f"[QV] Line {{{name}}} speed error.")
        times.append(times[-1] + math.dist(points[j], points[j - 1]) / 100 / speed)
    return points, [round(t * 100) for t in times]


class Level:
    """Groups of paths. Its chance depends on its name alone, so that making it again numbers the fish as before."""

    def __init__(self, name, seconds):
        self.name, self.seconds, self.groups = name, seconds, []
        self.chance = random.Random(zlib.crc32(name.encode()))
        self.group()

    def stamped(self):
        return self.name, self.groups

    def group(self, at=0, copies=0, every=1):
        """What follows belongs to a new group, which begins `at` and comes again so often."""
        self.groups.append(dict(Name=f"G{len(self.groups)}", DelayTime=at, LoopCount=copies, LoopIntervalTime=every, lines=[], laws=[]))

    def entry(self, kind, at, count=1, apart=1, loops=0, every=1, special=(-1, 141)):
        """count fish, so many seconds apart, and all that `loops` more times. special: which of them is of which other kind."""
        last = self.groups[-1]
        return dict(Name=f"P{len(last['lines']) + len(last['laws'])}", DelayTime=round(at, 2), FishKind=kind, FishCount=count, FishIntervalTime=apart,
                    LoopCount=loops, LoopIntervalTime=every, SpecialFishIndex=special[0], SpecialFishKind=special[1])

    def line(self, kind, at, nodes, speed=1, points=20, **who):
        entry = self.entry(kind, at, **who)
        places, times = sampled(entry["Name"], nodes, speed, points)
        self.groups[-1]["lines"].append(dict(entry, BaseSpeed=speed, PtArray=[dict(x=x, y=y) for x, y in places], TimeCountArray=times))

    def law(self, kind, at, start, towards, path=LINEAR, pace=STEADY, team=SINGLE, **who):
        self.groups[-1]["laws"].append(dict(self.entry(kind, at, **who), TeamType=team, PathType=path, SpeedType=pace, StartPoint=dict(x=start[0], y=start[1]),
                                            Direction=dict(x=towards[0] - start[0], y=towards[1] - start[1])))

    def way(self, wide=250, beyond=0):
        """Nodes from one edge over the field to the opposite one."""
        side, some = self.chance.choice((-1, 1)), lambda most: round(self.chance.uniform(-most, most))
        if not beyond and self.chance.random() < .22:
            x = some(420)
            return [(x + some(250), side * OUT_Y), (x + some(120), side * 120), (x * .3 + some(200), -side * 140), (some(600), -side * (OUT_Y + 40))]
        y, far = some(wide), OUT_X + beyond
        return [(side * far, y + some(wide * .6)), (side * 330, y), (-side * 300, y * .3 + some(wide * .7)), (-side * (far + 90), some(wide * 1.3))]

    def crossing(self, kind, at, speed=1, wide=250, beyond=0, **who):
        """beyond: how much farther out a large one has to begin."""
        self.line(kind, at, self.way(wide, beyond), speed, **who)

    def traffic(self, weights, begin=0, end=None, every=.85, laws={}, teams=True):
        """The level's daily life: the least fish in schools, the others alone or in twos. laws: {kind: (path, pace)} for those that find their own way. teams: for games that know them."""
        at = begin
        while at < (end or self.seconds - 8):
            kind = self.chance.choices(list(weights), list(weights.values()))[0]
            start, towards = self.way()[0:3:2]
            if kind in laws:
                self.law(kind, at, start, towards, *laws[kind])
            elif teams and kind < 3 and self.chance.random() < .25:
                self.law(kind, at, (start[0] * .96, start[1]), towards, self.chance.choice((LINEAR, ZIGZAG)), SURGING, CROSS)
            elif kind < 13:
                count = self.chance.randint(4, 7) if kind < 2 else self.chance.randint(2, 4) if kind < 5 else self.chance.randint(1, 2) if kind < 8 else 1
                self.crossing(kind, at, round(self.chance.uniform(.8, 1.25) - kind * .012, 2), count=count, apart=round(.75 + kind * .16, 2))
            else:
                self.crossing(kind, at, round(self.chance.uniform(.55, .75), 2), 190, 90)
            at += every * self.chance.uniform(.6, 1.4) * (.25 if at < begin + 2 else 1)

    def visitors(self, kinds, begin, end, speed=.65):
        """One after the other, evenly over that time."""
        for i, kind in enumerate(kinds):
            self.crossing(kind, begin + (end - begin) * i / len(kinds), speed, 190)

    def rings(self, at, kinds, apart=3, middle=(0, 0)):
        """Thirty of each kind spread out from one point."""
        for i, kind in enumerate(kinds):
            self.law(kind, at + i * apart, middle, (middle[0] + 1, middle[1]), team=RING)

    def parade(self, at, guard, leaders, side=1):
        """Large fish in a row, between two waving files of small ones."""
        for y in (-1, 1):
            nodes = [(side * (i * 190 - OUT_X), y * (185 + 45 * (-1) ** i)) for i in range(11)]
            self.line(guard, at, nodes, 1, 44, count=8 * len(leaders), apart=.6)
        for i, kind in enumerate(leaders):
            self.line(kind, at + i * 4.6, [(-side * (OUT_X + 90), 0), (0, 0), (side * (OUT_X + 300), 0)], .9, 12)

    def lasting(self, kind, at, nodes, seconds, points=24):
        """A line that takes just so long: for a boss whose show has its own length."""
        self.line(kind, at, nodes, round(sampled("", nodes, 1, points)[1][-1] / 100 / seconds, 4), points)


def nested_json(level):
    """A main group that holds its groups as JSON texts, and those their paths."""
    text = lambda value: json.dumps(value, separators=(",", ":"))
    groups = [text({**{k: v for k, v in g.items() if k[0].isupper()}, "LinePathJsonList": list(map(text, g["lines"])), "AIPathJsonList": list(map(text, g["laws"]))})
              for g in level.groups if g["lines"] or g["laws"]]
    return text(dict(Name=level.name, GroupDataJsonList=groups)) + "\n"


class PathTables:
    """Scripts that are made of numbered groups of lines, which the server may also add one by one.

    tables = PathTables()
    tables.group(12, tables.line([1, 1, 1], [(-900, 50), (0, 0), (900, 90)], 1.6))
    tables.script(3, 180, [(12, 0), (12, 40, 2, 25)])    # groups, their seconds, and how often each comes again after how long
    """
    EVEN, SURGING = ((0, 0, 1), (1, 1, 1)), ((0, 0, 1.6), (.25, .3, .5), (.5, .5, 1.5), (.75, .8, .5), (1, 1, 1.4))

    def __init__(self):
        self.lines, self.groups, self.scripts = [], {}, {}

    def line(self, fish, nodes, speed, apart=1, delay=0, carries=0, index=0, curve=EVEN):
        """speed: units in a fiftieth of a second. carries: 2 for chain lightning, 3 for the whirlwind, by the fish at that index. curve: (share of
        the time, share of the way, slope)."""
        self.lines.append(dict(fish=fish, nodes=nodes, speed=speed, apart=apart, delay=delay, carries=carries, index=index, curve=curve))
        return len(self.lines) - 1

    def group(self, number, *lines):
        self.groups[number] = lines

    def script(self, number, seconds, starts):
        self.scripts[number] = seconds, [(*start, 0, 0)[:4] for start in starts]

    def line_table(self):
        return element("Group", *(element(
            f"Serial{i + 1}", element("ID", f"L{i},{i}"), element("Fish", comma(line["fish"])), element("FishKind", line["carries"]), element("DelayTime", line["delay"]),
            element("BaseSpeed", line["speed"]), element("Interval", line["apart"]), element("SpeedKind", 0), element("BaseLinePos", "0,0,0"),
            element("NodeList", *(element("Node", comma((*node, 0))) for node in line["nodes"])),
            element("SpeedCruve", *(element("frameKey", comma((slope, slope, 0, time, way))) for time, way, slope in line["curve"]))) for i, line in enumerate(self.lines)))

    def server_line_table(self):
        return element("GroupInfo", *(element("Group", element("GroupID", number), *(element(
            "Line", element("LineID", line), element("FishNum", len(self.lines[line]["fish"])), element("FishKindIndex", self.lines[line]["index"])) for line in lines))
            for number, lines in self.groups.items()))

    def server_group_table(self):
        return element("Main", *(element("MainGroup", element("Data", f"M{number}"), element("ID", number), element("TotalTime", seconds), *(element(
            "Group", element("ID", group), element("GroupDelayTime", at), element("Loop", copies > 0), element("LoopCount", copies), element("LoopIntervalTime", every))
            for group, at, copies, every in starts)) for number, (seconds, starts) in self.scripts.items()))


def comma(values):
    return ",".join(f"{v:g}" for v in values)


def element(name, *content):
    """Rows stand on lines of their own."""
    inner = "".join(map(str, content))
    return f"<{name}>{inner}</{name}>" + ("\n" if name.startswith(("Serial", "Group", "Main")) else "")
