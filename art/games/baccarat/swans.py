"""The two dealers, a white swan and a black one, and their gestures."""
from dealers import Dealer, Pose
from studio import *

SHOE, PILE = (104, 4), (-104, 8)  # where her wings go
PLACES = {"PA": (-92, 22), "PL": (-66, 28), "PR": (-34, 30), "BL": (34, 30), "BR": (66, 28), "BA": (92, 22)}
RATES = {  # frames a second, for the white one and the black one
    "PlaceBet": (10, 7), "StopBet": (8, 9), "Open4": (10, 9), "OpenAll": (9, 9), "OpenBanker": (10, 8), "OpenPlayer": (10, 8), "PointBanker": (8, 6),
    "PointPlayer": (10, 5), "WinAll01": (6, 7), "WinAll02": (6, 6), "WinBanker01": (6, 8), "WinBanker02": (6, 7), "WinPlayer01": (8, 7), "WinPlayer02": (8, 6),
    "Return4": (10, 8), "ReturnAll": (10, 9), "ReturnBanker": (10, 8), "ReturnPlayer": (11, 8)}


class Swan:
    def __init__(self, plumage="#ffffff", beak="#ff7c1c", vest="#8c1440", mask="#20141c", iris="#3870c8"):
        self.plumage, self.beak, self.vest, self.mask, self.iris = plumage, beak, vest, mask, iris

    def body(self, b):
        b.fur(even((0, -72), (16, -69), (34, -58), (35, -34), (27, -10), (29, 4, 1), (0, 4)), self.plumage, puff=.55, line=.9)
        b.fur(both("M15 -68L31 -60Q28 -44 34 -34L27 -10L29 4H0V-24Q14 -40 15 -68Z"), self.vest, puff=.4, texture="cloth")
        b.metal(both(stroke("M15 -68Q14 -40 0 -24", 2)) + circle(0, -16, 2.4) + circle(0, -6, 2.4) + stroke("M12 -14Q19 -6 25 -16", 1.4), line=.3)
        b.carve(both(stroke("M0 -48Q4 -44 8 -49M0 -40Q3 -37 5 -41", 1)), .5)

    def head(self, b):
        b.fur(taper([(0, -64), (3, -80), (15, -100), (19, -120), (10, -137), (-3, -138)], [25, 18, 14.5, 14, 17, 22]) + ellipse(-5, -135, 18, 15), self.plumage, puff=.75, line=.9)
        b.tint(ellipse(-4, -127, 6, 3.4), "#ff8c98", 2)
        b.real("M-15 -142Q-25 -141 -26 -132L-19 -123Q-15 -130 -15 -142Z", self.mask, line=.2, lift=0)
        b.metal("M-13 -147L-17 -160L-9 -154L-4 -164L1 -154L9 -159L6 -146Q-4 -151 -13 -147Z", line=.4), b.jewel(circle(-4, -153.5, 2.4), "#e02050", line=.2)
        b.real("".join(circle(x, -84 + x * .35 + (x - 5) ** 2 * -.03, 2.1) for x in range(-3, 15, 4)), "#fff0d8", line=.3)
        b.real(both("M0 -69L13 -76V-61Z") + circle(0, -69, 3.4), "#e8b040")

    def eyes(self, b, mood=""):
        if mood in ("shut", "glad"):
            return b.real(stroke(f"M-12 -136Q-7 {-132 if mood == 'shut' else -143} -1 -136", 1.8), self.mask, line=0, lift=0)
        b.eye(-7, -137, 6 if mood else 5.2, self.iris, pupil=.7, pair=False)
        b.real(stroke("M-12 -140Q-7 -144.5 -1 -141L3 -143M-2 -142L1 -146", 1.3), self.mask, line=0, lift=0)

    def mouth(self, b, mood=""):
        b.sub(-20, -127, turn=-20 if mood else 0).real("M2 1Q-8 7 -21 7Q-12 0 -2 -3Z", darker(self.beak, .22))
        b.real("M-23 -137Q-31 -129 -45 -122Q-44 -118 -36 -121Q-26 -123 -18 -126Z", self.beak)

    def upper_arm(self, b):
        b.fur("".join(moved(leaf(24, 9), 4, y, 1, 150) for y in (26, 16, 6)), darker(self.plumage, .06), puff=.4, line=.5)
        b.fur(taper([(0, 0), (0, 20), (0, 42)], [18, 16, 14]), self.plumage, puff=.7), b.real(rect(-8.4, 16, 16.8, 4.4, 2), self.vest, line=.3)

    def forearm(self, b):
        for turn, y, length in ((146, 6, 26), (152, 16, 30), (160, 26, 32), (170, 31, 33), (196, 31, 26), (181, 32, 35)):
            b.fur(moved(leaf(length, 10), 0, y, 1, turn), self.plumage, puff=.45, line=.55)
        b.fur(taper([(0, 0), (0, 18), (0, 36)], [14, 14, 11]), self.plumage, puff=.7, line=.3)

    def portrait(self, b):
        b = b.sub(4, 72, .86)
        for side in (-1, 1):
            self.forearm(b.sub(side * 26, -40, 1.25, side * -140, side < 0))
        for part in (self.body, self.head, self.eyes, self.mouth):
            part(b)


WHITE, BLACK = Swan(), Swan("#58506c", "#e82838", "#d8b878", "#fff0e0", "#d05020")


def reach(place, **more):
    side = -1 if place[0] == "P" else 1
    return Pose(**{"left" if side < 0 else "right": PLACES[place]}, lean=-4 * side, head=-7 * side, **more)


def dealer(name, swan, look):
    d = Dealer(name, swan.body, swan.head, swan.upper_arm, swan.forearm, swan.eyes, swan.mouth).idle("idle")

    def framed(action, frames, poses):
        rate = RATES[action][look]
        d.gesture(action, frames / rate, {frame / rate: pose for frame, pose in poses.items()})

    def dealing(action, length, places, first, apart):
        poses, cues = {}, {.1: "Deal1"}
        for i, place in enumerate(places):
            at = first + i * apart
            poses[at] = Pose(right=SHOE, lean=-9, head=-9)
            poses[at + .32] = Pose(right=(max(PLACES[place][0], -20), 26), lean=3 if place[0] == "P" else -2, head=8)
            cues.update({at - .15: "Deal2", at: place})
        d.gesture(action, length, poses, cues)

    def opening(action, seconds, places):
        """Her wing is at each card when the table turns it, whatever her rate."""
        rate, poses = RATES[action][look], {}
        for at, place in places.items():
            poses[at * rate] = reach(place)
        last = reach(place, mouth="talk")._replace(**{"left" if place[0] == "P" else "right": (-96 if place[0] == "P" else 96, -30)})
        framed(action, round(seconds * rate), {**poses, (at + .45) * rate: last})

    dealing("Deal4", 3, ("PL", "BL", "PR", "BR"), .45, .6), dealing("DealAll", 2.2, ("PA", "BA"), .5, .8)
    dealing("DealPlayer", 1.7, ("PA",), .7, 0), dealing("DealBanker", 2, ("BA",), .8, 0)
    opening("Open4", (4.2, 5.6)[look], dict(zip(((.7, 1.2, 2.4, 2.9), (1, 1.6, 3.9, 4.5))[look], ("PL", "PR", "BL", "BR"))))
    opening("OpenAll", 3.4, {.9: "PA", 2.5: "BA"}), opening("OpenPlayer", 1.9, {.9: "PA"}), opening("OpenBanker", 1.9, {.9: "BA"})

    wide = Pose((-104, -34), (104, -34), head=6, mouth="talk")
    framed("PlaceBet", 16, {4: wide, 8: wide._replace(mouth=""), 12: wide._replace(eyes="glad")})
    framed("StopBet", 13, {3: Pose((6, -10), (-6, -10), mouth="talk"), 7: Pose((-100, 4), (100, 4), mouth="talk"), 10: Pose((-100, 4), (100, 4))})
    raised = {"Player": Pose(left=(-112, -74), lean=4, head=10, mouth="talk"), "Banker": Pose(right=(112, -74), lean=-4, head=-12, mouth="talk"),
              "All": Pose((-96, -96), (96, -96), eyes="wide", mouth="talk")}
    for who, pose in raised.items():
        framed(f"Win{who}01", 13, {3: pose, 10: pose._replace(mouth="", eyes="glad")})
        bow = Pose(right=(-4, -34), head=24, eyes="shut")
        framed(f"Win{who}02", 9, {3: bow, 6: bow})
        if who != "All":
            framed("Point" + who, 10, {3: reach(who[0] + "A", mouth="talk"), 7: reach(who[0] + "A")})
    for action in ("Return4", "ReturnAll", "ReturnBanker", "ReturnPlayer"):
        framed(action, 24, {3: Pose(PLACES["PL"], PLACES["BR"]), 8: Pose(PLACES["PA"], (30, 28), 4, 5), 14: Pose(PILE, (-20, 24), 9, 10), 19: Pose(PILE, lean=8, head=8)})
    return d
