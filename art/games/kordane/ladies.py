"""The two dealers and their gestures. Each is a bundle of her own, which the game fetches."""
from dealers import Dealer, Pose
from studio import *

SKIN = "#ffd8b8"
SHOE, PILE, DRAGON, TIGER = (104, 6), (-104, 6), (-32, 28), (32, 28)  # where her hands go


def lady(name, dress, hair, iris, buns):
    def behind(b):
        b.gloss(both(circle(29, -131, 14)) + ellipse(0, -104, 35, 36) if buns else even((0, -142), (30, -132), (39, -100), (44, -66), (30, -50), (0, -60)), hair, puff=.6)
        if buns:
            b.metal(both(stroke("M30 -131L48 -127V-108", 1.8) + circle(48, -127, 2.8) + ellipse(48, -105, 2.6, 5)), line=.3)

    def body(b):
        b.fur(rect(-8, -80, 16, 22, 6), darker(SKIN, .06), puff=.6)
        shape = even((0, -66), (14, -66), (33, -60), (31, -40), (23, -14), (26, 4, 1), (0, 4))
        b.gloss(shape, dress, puff=.5, line=.9)
        b.bump(both(ellipse(13, -38, 11, 9)), 1.2, 3)
        if buns:
            b.paint(clipped("".join(star(x, y, 6, 3, 5) for x, y in ((-18, -26), (12, -12), (-6, -4), (22, -44), (-22, -50))), shape), "#ffd070")
            b.gloss("M-11 -73Q0 -68 11 -73V-63Q0 -58 -11 -63Z", dress)
            b.metal(stroke("M-11 -73Q0 -68 11 -73M0 -61Q4 -50 25 -48", 2.2) + circle(0, -62, 2.6) + circle(12, -51, 2.4), line=.3)
        else:
            b.fur("M-15 -67H15Q12 -48 0 -42Q-12 -48 -15 -67Z", SKIN, puff=.2, lift=0)
            b.metal(stroke("M-16 -66Q-13 -47 0 -41Q13 -47 16 -66M-24 -12Q0 -6 24 -12", 2.6), line=.3)
            b.real("".join(circle(*polar(11, t, 0, -67), 2) for t in range(110, 251, 20)), "#ffffff", line=.2), b.jewel(circle(0, -9, 4.4), "#f0a020")

    def head(b):
        b.jewel(both(ellipse(28, -87, 2.8, 5)), "#30c890" if buns else "#ffffff")
        b.fur(even((0, -132), (21, -126), (29, -106), (26, -87), (13, -74), (0, -71)), SKIN, puff=.45, line=.8)
        b.tint(both(ellipse(18, -90, 6.5, 4)), "#ff8c90", 2.4), b.bump(ellipse(0, -91, 2.2, 2.2), 1, 1.2)
        b.paint(both(taper([(7, -111), (14, -113.5), (21, -111)], [1, 2, .6])), darker(hair, .3))
        b.gloss("M-31 -98Q-38 -140 0 -140Q38 -140 31 -98Q27 -116 16 -118Q6 -119 0 -127Q-6 -119 -16 -118Q-27 -116 -31 -98Z" if buns else
                "M-31 -92Q-40 -141 0 -141Q40 -141 31 -92Q28 -116 12 -127Q-4 -114 -24 -114Q-29 -106 -31 -92Z", hair, puff=.55)
        b.real(around(-24, -128, 5, ellipse(0, -5, 3.8, 5)), "#ff6c88" if buns else "#ffffff", line=.3), b.metal(circle(-24, -128, 2.6), line=.2)

    def eyes(b, mood=""):
        if mood in ("shut", "glad"):
            return b.real(both(stroke(f"M7 -100Q13 {-96 if mood == 'shut' else -107} 20 -100", 2)), "#2c1418", line=0, lift=0)
        b.eye(13, -101, 6.4 if mood else 5.6, iris, slant=-5, pupil=.72)
        b.real(both(taper([(6.5, -103), (13, -106.6), (19, -105), (23, -107)], [.6, 2.2, 2, .4])), "#2c1418", line=0, lift=0)

    def mouth(b, mood=""):
        if mood == "talk":
            return b.smile(-85, 13, 7.5)
        b.real(ellipse(0, -82, 3.4, 4) if mood else "M-7 -85Q0 -82.6 7 -85Q4 -79.6 0 -79.6Q-4 -79.6 -7 -85Z", "#e0304c", line=0, lift=0)

    def upper_arm(b):
        b.fur(taper([(0, 0), (0, 20), (0, 42)], [14, 13, 11]), SKIN, puff=.7)
        b.gloss(taper([(0, 0), (0, 7), (0, 13)], [17, 17, 15]), dress, puff=.7), b.metal(stroke("M-7 17Q0 21 7 17", 2), line=.2)

    def forearm(b):
        b.fur(taper([(0, 0), (0, 18), (0, 38)], [11, 11, 7.5]) + blob([(0, 36), (5.5, 44), (4.5, 56), (0, 60), (-4.5, 55), (-5, 44)]) +
              taper([(-3, 42), (-8, 47), (-9, 51)], [4.4, 3.6, 2.6]), SKIN, puff=.7)
        b.jewel(rect(-5.6, 32, 11.2, 3.6, 1.8), "#30c890" if buns else "#f0b030", line=.3)

    d = Dealer(name, body, head, upper_arm, forearm, eyes, mouth, behind).idle("0-1 blink")
    d.gesture("0-2 surprise", 1.6, dict.fromkeys((.3, 1.1), Pose((-12, -66), (12, -66), eyes="wide", mouth="round")))
    d.gesture("0-3 smile", 2, {.4: Pose(head=9, eyes="glad", mouth="talk"), 1.4: Pose(head=6, lean=2, eyes="glad")})
    d.gesture("0-4 hair", 2.4, {.6: Pose(right=(38, -108), head=7), 1.1: Pose(right=(40, -96), head=9, eyes="shut"), 1.6: Pose(right=(38, -106), head=6)})
    d.gesture("0-5 turn", 2.4, {.6: Pose(lean=5, head=9), 1.6: Pose(lean=-5, head=-9)})

    at_shoe = Pose(right=SHOE, lean=-9, head=-7)
    dealing = {.5: at_shoe, .95: Pose(right=(-18, 26), lean=4, head=4), 1.5: at_shoe, 1.95: Pose(right=TIGER, head=-3)}
    dealt = {.3: "deal_1", .5: "deal_2", 1.5: "deal_3", 1.95: "deal_4"}
    inviting = Pose((-92, -26), (92, -26), head=4, mouth="talk")
    d.gesture("2-1 deal (only deal)", 2.5, dealing, dealt)
    d.gesture("2-1 deal", 4.2, {**dealing, 2.7: inviting, 3.5: inviting._replace(mouth="", eyes="glad")}, {**dealt, 2.5: "PlaceYourBet"})

    def opening(who, start):
        hand, side, card = ("left", -1, DRAGON) if who == "Dragon" else ("right", 1, TIGER)
        pose = lambda at, **more: Pose(**{hand: at}, lean=-3 * side, head=-6 * side, **more)
        poses = {.7: pose(card), .95: pose((side * 50, 8)), 1.4: pose((side * 98, -34), mouth="talk"), 2: pose((side * 96, -30))}
        cues = {.1: "For" + who, .7: f"open_{1 + (side > 0)}", .8: "Open" + who, 1.15: f"Set{who}PointOnBetPanel", 1.2: who + "Have"}
        return {start + at: p for at, p in poses.items()}, {start + at: c for at, c in cues.items()}
    dragon, tiger = opening("Dragon", .2), opening("Tiger", 3)
    d.gesture("3-1 open", 6.2, {**dragon[0], 2.9: Pose(), **tiger[0], 5.7: Pose()}, {**dragon[1], **tiger[1]})
    d.gesture("4-1 the dragon", 2.8, *dragon), d.gesture("4-2 the tiger", 2.8, *opening("Tiger", .2))

    apart, together = Pose((-26, -36), (26, -36), eyes="glad", mouth="talk"), Pose((-3, -42), (3, -42), eyes="glad", mouth="talk")
    applause = {1.5 + i * .17: (apart, together)[i % 2] for i in range(8)}
    for number, who, showing in ((1, "dragon", Pose(left=(-112, -62), lean=4, head=8, mouth="talk")), (2, "tiger", Pose(right=(112, -62), lean=-4, head=-8, mouth="talk"))):
        cue = {.2: who.title() + "Win"}
        d.gesture(f"5-{number} {who} win", 2.2, {.5: showing, 1.6: showing._replace(mouth="")}, cue)
        d.gesture(f"5-{number + 3} {who} win_player win", 3.3, {.45: showing, 1.1: showing, **applause}, cue)
    shrug = Pose((-88, -58), (88, -58), eyes="wide", mouth="round")
    d.gesture("5-3 tie", 2.2, {.5: shrug, 1.6: shrug._replace(eyes="", mouth="talk")}, {.2: "ItIsTie"})
    d.gesture("6-1 clear", 1.9, {.4: Pose(DRAGON, TIGER), .55: Pose((-44, 26), TIGER), 1: Pose(PILE, (-20, 24), 9, 7), 1.3: Pose(PILE, lean=8, head=6)},
              {.45: "clearCard_1", .6: "clearCard_2", 1.05: "FoldCard"})
    return d


def taiwan():
    return lady("taiwan", "#d01830", "#2a1c2c", "#5a2a10", True)


def foreign():
    return lady("foreign", "#128c88", "#eab04c", "#2878c8", False)


def bundle(folder, dealer):
    """The game asks each bundle for the same name."""
    album = Album(folder, density=2)
    dealer.add_to(album)
    album.files["model control.xml"] = album.files.pop(dealer.name + ".xml")
    return album
