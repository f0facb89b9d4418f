"""Dealers who stand behind a table, from the waist up, for table::Dealer. Gestures say where the hands go; the arms follow.

    dealer = Dealer("swan", body, head, upper_arm, forearm, eyes, mouth)     # figures; eyes and mouth take `mood`
    dealer.gesture("deal", 2, {.5: Pose(right=(96, 14), lean=-6), 1.2: Pose(left=(-30, 26))}, {.5: "deal_1"})

(0, 0) is the waist at the table's edge, y downwards. The arms are drawn hanging from (0, 0); left and right are the screen's.
"""
import math
from collections import namedtuple

from pen import Fig
from rig import *

SHOULDER, UPPER, FORE = (31, -58), 42, 52
EYES, MOUTHS = ("shut", "glad", "wide"), ("talk", "round")
Pose = namedtuple("Pose", "left right lean head eyes mouth", defaults=((-15, 12), (15, 12), 0, 0, "", ""))
REST = Pose()


def arm_angles(side, hand, lean):
    """Of the upper arm and of the forearm on it, with the elbow outwards."""
    turn = math.radians(lean)
    x = hand[0] * math.cos(turn) - hand[1] * math.sin(turn) - side * SHOULDER[0]
    y = hand[0] * math.sin(turn) + hand[1] * math.cos(turn) - SHOULDER[1]
    far, way = min(max(math.hypot(x, y), FORE - UPPER + 1), UPPER + FORE - .1), math.atan2(x, y)
    at_shoulder = math.acos((UPPER ** 2 + far ** 2 - FORE ** 2) / (2 * UPPER * far))
    at_elbow = math.pi - math.acos((UPPER ** 2 + FORE ** 2 - far ** 2) / (2 * UPPER * FORE))
    bend = max((1, -1), key=lambda s: side * math.sin(way + s * at_shoulder) + math.cos(way + s * at_shoulder) * .9)
    return round(math.degrees(way + bend * at_shoulder), 1), round(-bend * math.degrees(at_elbow), 1)


class Dealer(Rig):
    def __init__(self, name, body, head, upper_arm, forearm, eyes, mouth, behind=None, neck=-70, scale=1.0):
        super().__init__(name, scale)
        hung = lambda what, side, down: lambda b: Fig(what)(b.sub(side * SHOULDER[0], SHOULDER[1] + down, flip=side < 0))
        if behind:
            self.part("behind", behind, at=(0, neck), on="head")
        self.part("body", body)
        self.part("head", head, at=(0, neck), on="body")
        self.part("eyes", eyes, at=(0, neck), on="head", **{mood: Fig(eyes, mood=mood) for mood in EYES})
        self.part("mouth", mouth, at=(0, neck), on="head", **{mood: Fig(mouth, mood=mood) for mood in MOUTHS})
        for word, side in (("left", -1), ("right", 1)):
            self.part(word + "_arm", hung(upper_arm, side, 0), at=(side * SHOULDER[0], SHOULDER[1]), on="body")
        for word, side in (("left", -1), ("right", 1)):
            self.part(word + "_hand", hung(forearm, side, UPPER), at=(side * SHOULDER[0], SHOULDER[1] + UPPER), on=word + "_arm")

    def moves(self, length, poses):
        poses = [(at / length, pose) for at, pose in sorted({0: REST, length: REST, **poses}.items())]
        track = lambda part, field, value, *ease: keys(part, field, *[(share, value(pose), *ease) for share, pose in poses])
        moves = track("body", "angles", lambda p: p.lean, "InOutSine") + track("head", "angles", lambda p: p.head, "InOutSine")
        for word, side in (("left", -1), ("right", 1)):
            for i, part in enumerate(("_arm", "_hand")):
                moves += track(word + part, "angles", lambda p: arm_angles(side, getattr(p, word), p.lean)[i], "InOutSine")
        return moves + track("eyes", "picture", lambda p: p.eyes) + track("mouth", "picture", lambda p: p.mouth)

    def idle(self, name):
        return self.state(name, 3.6, self.moves(3.6, {2.2: Pose(eyes="shut"), 2.36: REST}) + breathe("body", "head", by=.7))

    def gesture(self, name, length, poses, cues=None):
        """poses and cues by their second; it begins and ends at rest."""
        return self.state(name, length, self.moves(length, poses), False, {at / length: cue for at, cue in (cues or {}).items()})
