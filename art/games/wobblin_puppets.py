"""Wobblin's puppets: heads, and rigs that fight."""
from figures.people import arm, face, torso
from rig import *
from studio import *


# --- heads

def red_boy(b):
    """Flames for hair."""
    b.gloss("M-47 8Q-74 -24 -52 -58Q-48 -44 -38 -42Q-46 -80 -14 -104Q-16 -82 -4 -74Q2 -98 26 -104Q18 -80 32 -68Q40 -78 54 -78Q44 -62 54 -44Q66 -18 47 8Z", "#ff8a1c", "#e82414", puff=.5)
    b.gloss("M-34 -14Q-44 -44 -24 -62Q-20 -50 -12 -48Q-12 -72 8 -82Q6 -60 18 -52Q28 -54 34 -62Q34 -46 38 -36Q42 -22 34 -14Z", "#fff06a", "#ff9a1c", puff=.5)
    b.draw(face, hair=None, skin="#ffcf9c")
    b.gloss("M-40 -14Q-44 -36 -26 -42Q-12 -46 -8 -30Q-4 -46 10 -44Q36 -42 40 -14Q30 -28 20 -26Q12 -38 2 -22Q-6 -34 -16 -24Q-30 -30 -40 -14Z", "#ff6a18", "#d81c10", puff=.5)
    b.jewel(moved(leaf(14, 9), 0, -9), "#ff3020"), b.metal(both(hoop(49, 16, 9, 4)))


def sand(b):
    b.fur(both(circle(38, -32, 20)) + circle(0, -48, 18) + both(circle(50, 4, 14)), "#d84a1c", puff=.6, texture="fur")
    b.draw(face, hair="short", hair_colour="#d84a1c", beard="#d84a1c", skin="#86c4d0", fierce=True)
    b.metal(stroke("M-42 -22Q0 -40 42 -22", 7)), b.real(both(circle(20, -33, 5)) + circle(0, -36, 7), "#fff4dc", material="soft", line=.5)


def bull_king(b):
    b.draw("bull")
    b.metal("M-20 -40L-26 -66L-10 -54L0 -74L10 -54L26 -66L20 -40Q0 -48 -20 -40Z"), b.jewel(circle(0, -50, 5.5), "#28c0e8")


def monkey(b):
    b.real(both(taper([(8, -50), (22, -88), (52, -96), (72, -70)], [4, 8, 7, 1])), "#ff5a30", "#c8142a", material="soft")
    b.draw("monkey")
    b.metal(stroke("M-38 -28Q0 -50 38 -28", 7.5) + both(taper([(2, -42), (9, -54), (3, -62)], [5, 6, 2])))


def fan_lady(b):
    b.draw(face, hair="long", hair_colour="#281c38", hat="tiara", hat_colour="#18b888", skin="#ffe0c8")


def horned_king(b, skin="#f0a828"):
    b.real(both(taper([(26, -34), (46, -52), (42, -82)], [22, 17, 2])), "#fff0c0", material="gloss")
    b.draw(face, hair="short", hair_colour="#5a1810", beard="#5a1810", skin=skin, fierce=True)
    b.metal(stroke("M-40 -24Q0 -42 40 -24", 6)), b.jewel(circle(0, -34, 6), "#20b878")


def silver_king(b):
    horned_king(b, "#b8c4dc")


def crab_general(b):
    b.draw("crab"), b.metal("M-30 -30Q-28 -62 0 -64Q28 -62 30 -30Q0 -42 -30 -30Z", "bronze"), b.real(taper([(0, -62), (8, -80), (24, -84)], [6, 10, 2]), "#28a0e0", material="soft")


def skull(b):
    b.fur(even((0, -46), (32, -38), (42, -8), (32, 16), (22, 22), (20, 40), (0, 42)), "#fff8e8", "#d8ccb8", puff=.55, line=.9)
    b.real(both(ellipse(18, 2, 12, 13)), "#301428", material="matt", puff=.2), b.jewel(both(circle(18, 4, 4.5)), "#ff3a6a", line=0)
    b.real("M0 14L7 25Q0 28 -7 25Z", "#301428", material="matt", puff=.2), b.carve(stroke("M-12 32V41M-4 33V42M4 33V42M12 32V41", 2), 1.4)


def bone_lady(b):
    b.gloss(even((0, -54), (42, -44), (56, 0), (58, 52), (0, 44)) + both(ellipse(16, -58, 15, 17)), "#7a48b8", puff=.6)
    skull(b)
    b.gloss("M-42 -6Q-50 -50 0 -50Q50 -50 42 -6Q34 -28 18 -28Q6 -28 0 -36Q-6 -28 -18 -28Q-34 -28 -42 -6Z", "#8a58c8", puff=.5)
    b.sub(34, -40, .3).draw("lotus", colour="#ff4a7a")


def dragon_king(b):
    b.draw("dragon"), b.metal(rect(-30, -58, 60, 9, 4)), b.real("".join(circle(x, -48, 3.4) for x in range(-24, 25, 8)), "#f8fcff", line=.4)


def wolf_god(b):
    b.draw("wolf"), b.real(moved(leaf(18, 12), 0, -22), "#fff8d0"), b.jewel(circle(0, -30, 4), "#28d0ff", line=0)
    b.metal("M-40 -26Q-36 -56 0 -58Q36 -56 40 -26Q20 -42 0 -40Q-20 -42 -40 -26Z", "silver")


# --- what they hold and call up

def rod(b):
    """The stick on which a puppet stands, and the pin that joins them."""
    b.real(rect(-3.5, 56, 7, 62, 3), "#a8683a", material="soft", puff=.8), b.metal(circle(0, 60, 5), "bronze")


def swords(b):
    for x, y in ((-44, 8), (44, 8), (0, -16)):
        b.sub(x, y, .9, turn=-45).draw("sword")


def pearl_staff(b):
    b.draw("staff", colour="#1c88a0"), b.jewel(circle(0, -96, 22), "#e8f8ff"), b.metal(stroke("M-24 -88Q0 -66 24 -88", 7))


def bone(b):
    b.fur(rect(-34, -7, 68, 14, 6) + both(circle(36, -9, 11) + circle(36, 9, 11)), "#fff8e8", "#d8ccb8", puff=.8)


def bolt(b):
    b.jewel("M10 -150L-34 -10L-6 -16L-26 60L36 -36L6 -30L34 -150Z", "#ffe040")


def breaker(b):
    """A wave that rolls to the right."""
    b.gloss("M-90 60Q-80 0 -30 -34Q30 -70 66 -30Q84 -4 58 10Q62 -14 36 -14Q12 -10 18 20Q28 46 92 60Z", "#58d0f0", "#1468c8", puff=.4)
    b.fur(taper([(-60, 6), (-20, -38), (30, -54), (68, -28), (60, 8)], [3, 9, 13, 12, 6]), "#ffffff", puff=.7, line=.4)


def gust(b):
    b.real("".join(taper([(-60 + i * 9, 40 - i * 26), (0, 52 - i * 27), (60 - i * 5, 34 - i * 26), (30, 18 - i * 25)], [2, 12, 10, 1]) for i in range(4)), "#c8fff0", material="soft", line=.4)


def puff(b):
    b.fur("".join(circle(*polar(30 + 7 * (i % 2), i * 45), 22) for i in range(8)) + circle(0, 0, 30), "#fffaf0", "#d8c0a8", puff=.6, line=.4)


def whole(head, robe, sash, skin="#f0b888"):
    return lambda b: b.draw("doll", head=head, robe=robe, sash=sash, skin=skin)


# --- the rigs. `way` is where the other one stands: 1 to the right, -1 to the left.

REACH, FOE = 300, 440  # how far one lunges, and how far the other one stands


class Puppet(Rig):
    """A doll on a rod. Its states hide what only an attack calls up."""

    def __init__(self, name, head, robe, sash, skin, weapon, way, zoom=.62, **weapons):
        super().__init__(name, 1.42)
        self.way, self.called = way, []
        self.part("all", at=(0, 60))
        self.part("rod", rod, at=(0, 62), on="all")
        self.part("body", Fig(torso, robe=robe, sash=sash, skin=skin), at=(0, 62), on="all")
        self.part("head", lambda b: b.draw(head, 0, -30, .74), at=(0, -2), on="body")
        self.part("left", lambda b: b.sub(-22, 9, turn=25).draw(arm, robe=robe, skin=skin), at=(-22, 9), on="body")
        self.part("right", lambda b: b.sub(22, 9, turn=-25).draw(arm, robe=robe, skin=skin), at=(22, 9), on="body")
        self.part("weapon", lambda b: b.draw(weapon, 37, 26, zoom), at=(37, 40), on="right",
                  **{name: lambda b, what=what: b.draw(what, 37, 26, zoom) for name, what in weapons.items()})

    def calls(self, name, what, at=(0, 0), size=1.0, on=None):
        """Something that an attack calls up."""
        self.called.append(name)
        return self.part(name, lambda b: b.draw(what, *at, size), at=at, on=on)

    def act(self, name, length, moves, loops=False, events=None, shows=None):
        """shows: {what is called up: (from, to)}, shares of the length."""
        shows = shows or {}
        hidden = [keys(part, "picture", (0, "none"), (shows[part][0], ""), (shows[part][1], "none")) if part in shows else hold(part, "picture", "none") for part in self.called]
        return self.state(name, length, moves + sum(hidden, []), loops, events)

    # Ready movements

    def lunge(self, go=.3, strike=.45, back=.72, reach=REACH, height=0):
        w = self.way
        return keys("all", "at", (0, (0, 0)), (go * .5, (-w * 30, 0), "OutQuad"), (strike, (w * reach, height), "InQuad"), (back, (w * reach, 0)), (1, (0, 0), "InOutQuad"))

    def swing(self, *shares, by=110):
        return keys("right", "angles", (0, 0), *[key for share in shares for key in ((share - .1, by, "OutQuad"), (share, -20, "InQuad"))], (1, 0, "OutQuad"))

    def lean(self, *steps):
        return keys("body", "angles", (0, 0), *[(share, -self.way * angle, "OutQuad") for share, angle in steps], (1, 0, "OutQuad"))

    def raises(self, up=.25, down=.8):
        return keys("right", "angles", (0, 0), (up, 120, "OutBack"), (down, 120), (1, 0, "InOutQuad")) + keys("left", "angles", (0, 0), (up, -120, "OutBack"), (down, -120), (1, 0, "InOutQuad"))

    def flies(self, part, start, end, begin=(60, 0), to=(REACH + 130, 0), ease="InQuad"):
        w = self.way
        return keys(part, "at", (start, (w * begin[0], begin[1])), (end, (w * to[0], to[1]), ease))

    def usual(self):
        w = self.way
        back = lambda by, turn: keys("all", "at", (0, (0, 0)), (.3, (-w * by, 6), "OutQuad"), (1, (-w * by * .6, 0))) + keys("all", "angles", (0, 0), (.3, w * turn, "OutQuad"), (1, w * turn * .7))
        self.act("idle", 1.5, breathe("body", "head", ("left", "right"), 1.4) + wave("all", "angles", 2, .3) + wave("all", "at", (0, 3), .1, 2), True)
        self.act("win", 1, hop("all", 46) + keys("right", "angles", (0, 130)) + keys("left", "angles", (0, -130)) + wave("head", "angles", 7, 0, 2), True)
        self.act("hit_1", .4, back(26, 13) + hold("left", "angles", -70) + hold("right", "angles", 60))
        self.act("hit_2", .4, back(34, -9) + hold("left", "angles", -30) + hold("right", "angles", 100) + hold("head", "angles", -w * 12))
        self.act("down", 1.3, keys("all", "angles", (0, w * 10), (.25, w * 82, "InQuad"), (.6, w * 82), (1, 0, "OutBack")) + keys("all", "at", (0, (-w * 26, 0)), (.25, (-w * 60, -8)), (.6, (-w * 60, -8)), (1, (0, 0), "InOutQuad")))
        self.act("died", 1.5, keys("all", "angles", (0, w * 10), (.2, -w * 16), (.4, w * 20), (.6, w * 60, "InQuad"), (1, w * 95)) + keys("all", "at", (0, (-w * 26, 0)), (.55, (-w * 50, 20), "OutQuad"), (1, (-w * 90, -330), "InQuad")))
        return self


def wukon_rig():
    little = whole("monkeyling", "#f0a818", "#d8142a")
    own = whole(monkey, "#f0a818", "#d8142a")
    r = Puppet("wukon", monkey, "#f0a818", "#d8142a", "#f0b888", "staff", -1)
    r.calls("cloud", Fig("cloud", colour="#fff0c0"), (0, 76), .8, on="all")
    r.calls("cub_1", little, (-20, 20), .62), r.calls("cub_2", little, (20, 20), .62)
    r.calls("smoke", puff, (0, 20), .9)
    r.calls("clone_1", own), r.calls("clone_2", own)
    r.calls("bird", "eagle", (0, -60), .8)
    r.usual()
    r.act("gourd", 1.2, keys("all", "angles", (0, 0), (1, 720, "InQuad")) + keys("all", "scale", (0, 1), (.3, 1.1), (1, 0, "InQuad")) + keys("all", "at", (0, (0, 0)), (.3, (0, 40)), (1, (-REACH, 30), "InQuad")))
    # On the table: he waits, jumps and dashes.
    ride, off = {"cloud": (0, 1.1)}, hold("rod", "picture", "none")
    r.act("ride", 2.2, off + breathe("body", "head", ("left", "right")) + wave("cloud", "scale", (.03, -.03), .2) + wave("all", "angles", 2), True, shows=ride)
    r.act("jump", .9, off + keys("all", "angles", (0, 0), (.2, 8), (.8, 360, "InOutQuad")) + keys("right", "angles", (0, 0), (.3, 120, "OutQuad"), (1, 30)), shows=ride)
    r.act("dash", .5, off + hold("all", "angles", 14) + wave("all", "at", (0, 3), 0, 2) + wave("cloud", "at", (3, 0), 0, 2) + hold("right", "angles", 30) + hold("weapon", "angles", -60) + hold("left", "angles", 40) + wave("head", "angles", 3, 0, 2), True, shows=ride)
    # His attacks.
    r.act("long", 1.1, keys("right", "angles", (0, 0), (.25, -50, "OutQuad"), (.7, -50), (1, 0)) + keys("weapon", "angles", (0, 0), (.25, 126, "OutQuad"), (.7, 126), (1, 0)) +
          keys("weapon", "scale", (.25, (1, 1)), (.45, (1.2, 4.6), "InQuad"), (.65, (1.2, 4.6)), (.85, (1, 1))) + r.lean((.45, 14), (.7, 14)), events={.05: "34_monkey_kick", .45: "hit", .6: "end"})
    r.act("little_monkeys", 2.1, r.raises(.12, .8) + r.flies("cub_1", .2, .45, (40, 0), (REACH, 0)) + r.flies("cub_2", .45, .7, (40, 10), (REACH, 30)) + keys("cub_1", "angles", (.2, 0), (.45, 360)) +
          keys("cub_2", "angles", (.45, 0), (.7, 360)) + keys("smoke", "at", (0, (-50, 0))) + keys("smoke", "scale", (.14, .2), (.26, 1.2, "OutQuad"), (.27, .2), (.4, .2), (.5, 1.2, "OutQuad")),
          events={.18: "33_monkey_littleMonkeyAtk", .44: "hit", .46: "33_monkey_littleMonkeyAtk", .7: "hit", .78: "end"}, shows={"cub_1": (.2, .48), "cub_2": (.45, .74), "smoke": (.14, .52)})
    r.act("kick", 1, r.lunge(height=30) + keys("all", "angles", (0, 0), (.3, -10), (.45, 34, "InQuad"), (.7, 0, "OutQuad")), events={.05: "34_monkey_kick2", .45: "hit", .62: "end"})
    r.act("multi", 2.4, r.lunge(.55, .7, .85) + r.swing(.72) + keys("clone_1", "at", (0, (-70, 24)), (.18, (-70, 24)), (.32, (-REACH, 20), "InQuad"), (.42, (-REACH, 20))) +
          keys("clone_2", "at", (0, (70, 24)), (.38, (70, 24)), (.54, (-REACH, 20), "InQuad"), (.62, (-REACH, 20))) + keys("smoke", "scale", (0, .3), (.1, 1.6, "OutQuad")),
          events={.03: "35_monkey_multi_atk", .32: "hit", .54: "hit", .72: "hit", .8: "end"}, shows={"clone_1": (.06, .44), "clone_2": (.06, .64), "smoke": (0, .11)})
    r.act("bird", 1.7, r.raises(.15, .7) + keys("bird", "at", (.2, (160, 150)), (.55, (-REACH, 20), "InQuad"), (.8, (-REACH - 240, 190), "OutQuad")) + wave("bird", "angles", 8, 0, 4), events={.2: "37_monkey_birdAtk", .55: "hit", .58: "hit", .7: "end"}, shows={"bird": (.2, .8)})
    r.act("cloud", 1.5, off + keys("all", "at", (0, (0, 0)), (.25, (60, 60), "OutQuad"), (.5, (-REACH, 30), "InQuad"), (.62, (-REACH + 40, 60)), (1, (0, 0), "InOutQuad")) + keys("all", "angles", (.25, 0), (.5, 20), (.7, 0)),
          events={.1: "38_monkey_cloudAtk", .5: "hit", .54: "hit", .7: "end"}, shows={"cloud": (.1, .85)})
    r.act("big_bang", 1.9, keys("all", "at", (0, (0, 0)), (.3, (-120, 64), "OutQuad"), (.45, (-130, 64)), (.58, (-200, 0), "InQuad"), (.75, (-200, 0)), (1, (0, 0), "InOutQuad")) + keys("right", "angles", (0, 0), (.3, 150), (.45, 150), (.58, 10, "InQuad"), (1, 0)) +
          keys("weapon", "scale", (0, 1), (.3, 2.6, "OutBack"), (.75, 2.6), (.9, 1)) + keys("weapon", "angles", (.45, 0), (.58, 60, "InQuad"), (.75, 60), (1, 0)),
          events={.05: "36_monkey_bigBanAtk", .57: "shake", .58: "hit", .6: "hit", .62: "hit", .63: "36_monkey_bigBanAtk2", .76: "end"})
    r.act("strike", 2, keys("right", "angles", (0, 0), (.2, -60, "OutQuad"), (.55, -80), (.62, 150, "InQuad"), (.8, 150), (1, 0, "InOutQuad")) + keys("weapon", "angles", (0, 0), (.2, -50), (.55, -60), (.62, 40)) + r.lean((.2, -16), (.55, -20), (.62, 22), (.8, 20)) +
          wave("all", "angles", 1.5, 0, 8), events={.05: "swing_circle", .62: "bat"})
    return r


def enemy_rigs():
    way = 1
    lady = Puppet("fan_lady", fan_lady, "#e83078", "#58d8c8", "#ffe0c8", "fan", way, .8, sword="sword")
    lady.calls("gust", gust, (0, 10), .9)
    lady.usual()
    lady.act("kick", 1, lady.lunge(height=26) + keys("all", "angles", (0, 0), (.3, 10), (.45, -32, "InQuad"), (.7, 0)), events={.05: "12_type_kick2", .45: "hit", .62: "end"})
    lady.act("sword", 1.5, lady.lunge(.2, .32, .78) + lady.swing(.35, .5, .65) + keys("weapon", "picture", (0, "sword"), (.9, "")), events={.34: "12_type_swordAtk", .36: "hit", .5: "hit", .7: "end"})
    lady.act("fan", 1.8, lady.swing(.3, by=140) + lady.lean((.2, -14), (.3, 16)) + lady.flies("gust", .3, .62, ease="Linear") + keys("gust", "scale", (.3, .3), (.62, 1.7)) + wave("gust", "angles", 14, 0, 6),
             events={.1: "14_type_windAtk", .5: "hit", .56: "hit", .62: "hit", .72: "end"}, shows={"gust": (.3, .72)})

    king = Puppet("horned_king", horned_king, "#d87818", "#701818", "#f0a828", "sword", way, .8)
    king.calls("brother", whole(silver_king, "#5878a8", "#28304c", "#b8c4dc")), king.calls("swords", swords, (0, 60), .8), king.calls("gourd", "gourd", (0, 0), .9)
    king.usual()
    king.act("sword", 1.5, king.swing(.3, by=150) + king.lean((.2, -12), (.3, 22), (.6, 20)) + keys("swords", "at", (0, (FOE, -150)), (.35, (FOE, -150)), (.5, (FOE, 0), "OutBack"), (.7, (FOE, 0)), (.8, (FOE, -150))),
             events={.28: "20_color_floorAtk2", .47: "hit", .64: "end"}, shows={"swords": (.34, .82)})
    king.act("brothers", 1.9, king.lunge(.45, .62, .78) + king.swing(.62) + keys("brother", "at", (0, (-150, 0)), (.12, (-60, 0)), (.34, (REACH, 10), "InQuad"), (.5, (REACH, 0)), (.75, (-150, 0))), events={.05: "20_color_floorAtk", .34: "hit", .62: "hit", .74: "end"}, shows={"brother": (.02, .78)})
    king.act("gourd", 2.6, king.raises(.2, .85) + keys("gourd", "at", (0, (60, 60))) + keys("gourd", "scale", (.1, .2), (.25, 1.3, "OutBack"), (.8, 1.3), (.9, .6)) + wave("gourd", "angles", 9, 0, 5), events={.05: "21_color_huluAtk", .3: "21_color_huluAtk2", .32: "gourd", .8: "21_color_huluAtk2b"}, shows={"gourd": (.1, .92)})

    crab = Puppet("crab_general", crab_general, "#1c88a0", "#f0a030", "#f05020", "anchor", way, .7)
    crab.calls("wave", breaker, (0, 10), .9), crab.calls("pawn", "shrimp", (0, 0), .9), crab.calls("smoke", puff, (0, 20), .9)
    crab.usual()
    crab.act("wave", 1.7, crab.raises(.2, .7) + crab.flies("wave", .25, .65, ease="InQuad") + keys("wave", "scale", (.25, .3), (.6, 1.5)), events={.2: "09_sting_waveAtk", .55: "hit", .6: "hit", .74: "end"}, shows={"wave": (.25, .74)})
    leap = lambda height: crab.flies("pawn", .3, .6, (50, height), (FOE - 60, 0)) + keys("pawn", "angles", (.3, 0), (.6, -360)) + keys("smoke", "at", (0, (FOE - 40, 0))) + keys("smoke", "scale", (.6, .3), (.78, 1.5, "OutQuad"))
    for name, height in (("pawn_1", 120), ("pawn_2", 10)):
        crab.act(name, 1.6, crab.raises(.2, .6) + leap(height), events={.05: "08_sting_sumonAtk", .3: "08_sting_sumonAtk2", .6: "hit", .72: "end"}, shows={"pawn": (.3, .62), "smoke": (.6, .8)})

    bones = Puppet("bone_lady", bone_lady, "#f0ecf8", "#a81848", "#fff8e8", bone, way, .9)
    for i in range(3):
        bones.calls(f"bone_{i + 1}", bone, (0, 0), .8)
    bones.calls("skull", skull, (0, -20), .9)
    bones.usual()
    bones.act("multi", 1.7, bones.raises(.15, .7) + sum((bones.flies(f"bone_{i + 1}", .2 + i * .12, .42 + i * .12, (40, 90 - i * 50), (FOE - 40, 40 - i * 30)) + keys(f"bone_{i + 1}", "angles", (.2, 0), (.7, 900)) for i in range(3)), []),
              events={.15: "05_canon_multiAtk", .42: "hit", .54: "hit", .66: "hit", .76: "end"}, shows={f"bone_{i + 1}": (.2 + i * .12, .43 + i * .12) for i in range(3)})
    bones.act("head", 1.6, bones.lean((.15, -14), (.3, 16)) + bones.flies("skull", .28, .55, (20, 30), (FOE - 70, 20)) + keys("skull", "scale", (.28, .7), (.55, 1.8)) + keys("head", "picture", (0, ""), (.28, "none"), (.85, "")), events={.1: "04_canon_headAtk", .55: "hit", .57: "04_canon_headAtk2", .7: "end"}, shows={"skull": (.28, .62)})

    dragon = Puppet("dragon_king", dragon_king, "#1c50b8", "#f0b828", "#58c088", pearl_staff, way)
    dragon.calls("pawn", "crab", (0, 0), .9), dragon.calls("bolt", bolt, (0, 0), 1.1), dragon.calls("wave_1", breaker, (0, 10)), dragon.calls("wave_2", breaker, (0, 10), 1.2)
    dragon.usual()
    dragon.act("pawn", 1.7, dragon.raises(.2, .6) + dragon.flies("pawn", .3, .62, (50, 130), (FOE - 70, 0)) + keys("pawn", "angles", (.3, 0), (.62, -360)), events={.05: "24_jp_sumonAtk", .6: "hit", .62: "24_jp_sumonAtk2", .74: "end"}, shows={"pawn": (.3, .72)})
    dragon.act("thunder", 1.7, dragon.raises(.2, .75) + keys("bolt", "at", (0, (FOE - 10, 30))) + keys("bolt", "alpha", (.42, 1), (.48, .2), (.54, 1), (.6, .2), (.66, 1), (.72, 0)), events={.05: "24_jp_sumonAtk", .4: "25_jp_thundarAtk", .42: "shake", .44: "hit", .56: "hit", .74: "end"}, shows={"bolt": (.42, .72)})
    dragon.act("wave", 2.3, dragon.raises(.15, .8) + dragon.flies("wave_1", .25, .55, (0, 0), (FOE, 0), "Linear") + dragon.flies("wave_2", .42, .75, (0, -10), (FOE, -10), "Linear"), events={.05: "24_jp_sumonAtk", .22: "26_jp_waveAtk", .48: "hit", .5: "hit", .68: "hit", .82: "end"}, shows={"wave_1": (.25, .56), "wave_2": (.42, .76)})

    wolf = Puppet("wolf_god", wolf_god, "#b8c4dc", "#2858c8", "#9ab0d0", Fig("sword", grip="#2858c8"), way, .95)
    wolf.calls("hound", "wolf", (0, 10), .95)
    wolf.usual()
    wolf.act("giant", 1.8, keys("all", "scale", (0, 1), (.25, 1.4, "OutBack"), (.75, 1.4), (1, 1)) + keys("all", "at", (0, (0, 0)), (.3, (40, 30)), (.5, (REACH - 60, 0), "InQuad"), (.72, (REACH - 60, 0)), (1, (0, 0))) + wolf.swing(.52), events={.05: "30_lucky_giantAtk", .5: "shake", .52: "hit", .55: "hit", .57: "30_lucky_giantAtk2", .72: "end"})
    wolf.act("wolf", 1.8, wolf.raises(.15, .7) + wolf.flies("hound", .25, .5, (30, 0), (FOE - 80, 10)) + keys("hound", "scale", (.25, .5), (.5, 1.5), (.56, 1.2), (.62, 1.5), (.7, 1.2)), events={.2: "28_lucky_wolfAtk", .5: "hit", .56: "hit", .62: "hit", .76: "end"}, shows={"hound": (.25, .74)})
    return lady, king, crab, bones, dragon, wolf
