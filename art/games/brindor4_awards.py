"""Brindor 4's awards: crabs with weapons of moonlight and pearl, and what its kings let loose."""
from families.fish.awards import *
from families.fish.shooter import *

VIOLET, TEAL, ROSE = "#6a3ac8", "#50f0d0", "#ff70b0"
laser, drill = Fig(emitter, metal="pearl", colour="#30b8a8", light=TEAL), Fig(borer, metal="pearl")
wheel = Fig(fortune, colours=(VIOLET, ROSE, "#30a8c8", "#ffc850"), light=ROSE)


def hammer(b):
    b.metal(rect(-7, -30, 14, 96, 6), "pearl"), b.metal(rect(-46, -62, 92, 44, 10), "silver"), b.gloss(rect(-56, -66, 20, 52, 7), VIOLET), b.gloss(rect(36, -66, 20, 52, 7), VIOLET), b.jewel(circle(0, -40, 13), TEAL)


def feather(b):
    b.gloss(even((0, -56), (15, -30), (13, 12), (0, 40)), "#ff8030"), b.real(even((0, -44), (7, -24), (6, 6), (0, 26)), "#ffe060", material="soft", puff=.2), b.carve(stroke("M0 -48V56", 3), 1)


WEAPONS = dict(bomb=(ROSE, "bomb", "BOMB"), laser=(TEAL, laser, "LASER"), drill=("#ffb040", drill, "DRILL"), hammer=("#8060e0", Fig(hammer), "HAMMER"), wheel=("#40a0f0", wheel, "LUCKY WHEEL"))
CARRIERS = {30 + i: animal(name + "_crab", Fig("top_crab", colour=colour, carries=Fig(what, turn=180)), 132, 130, CRAWLS, ROUND, "") for i, (name, (colour, what, _)) in enumerate(WEAPONS.items())}


def add_awards(album, look, band, kings):
    """kings: {name: (figure, colour, its own name, its power-up's)}."""
    for name, (figure, colour, words, power) in kings.items():
        album.add("medal_" + name, medal, look, Fig(figure), colour), named(album, words, "purple"), named(album, power, "purple")
        if name != "turtle":
            album.figure("orb_" + name, Fig(orb, colour=colour, sign=Fig(figure), metal="pearl"), 130)
    for name, (_, figure, words) in dict(**WEAPONS, electric=(None, "top_jellyfish", "LIGHTNING")).items():
        award_sign(album, "sign_" + name, figure, words, "purple", (230, 176))
    for name, figure, *size in (("bomb", "bomb", 92, 92), ("emitter", laser, 84, 104), ("borer", drill, 84, 104), ("hammer", hammer, 330, 400), ("ingots", "ingot", 150, 110), ("feather", feather, 44, 100), ("heart", "heart", 96, 92),
                                ("splinter", Fig("gem", colour="#ff90d0"), 44, 44), *((name, Fig(ring, inner=inner, outer=outer, count=count, colours=colours), size, size) for (name, inner, outer, count, size), colours in
                                                                                      zip(RINGS, (("#402090", "#7850d8"), ("#98286c", "#e860a8"), ("#186858", "#28b098", "#f0c050"))))):
        album.figure(name, figure, *size)
    album.word("word_super_win", "SUPER WIN", 110, "red", arch=14)
    for name, colour, tip in (("laser", "#30b8a8", Fig("gem", colour=TEAL)), ("drill", "#ffb040", drill)):
        album.add("cannon_" + name, cannon, look, colour, 1, tip)
    album.sounds(dict(se_result_small="win_small", se_result_middle="win_medium", se_result_big="win_large", se_result_mega="fanfare", se_bome_title="trigger", se_bomb_prepare="hurry", se_bomb_explo="blast", se_jellyfish_title="trigger", se_jellyfish_atk="laser",
                      se_jellyfish_be_heart="thunder", se_drill_title="trigger", se_drill_add_gun="fly", se_drill_ready="spinning", se_drill_shoot="spin", se_drill_bound="step", se_drill_fly="fly", se_drill_uncon="spinning", se_drill_hit="crack", se_drill_elplo="blast", se_drill_catch="collect",
                      se_laser_title="trigger", se_laser_fuel="spinning", se_laser_shoot="laser", se_hummer_title="trigger", se_hummer_turn="spin", se_hummer_standby="spinning", se_hummer_attack="crack", se_hummer_wave="wave",
                      se_wheel_tip="reveal", se_wheel_roll="spin", se_wheel_roll_loop="spinning", se_wheel_roll_stop="land", se_wheel_pointer="multiply", se_wheel_score="win_medium", se_wheel_ingots="fanfare",
                      **{f"se_powerup_hit_count_{i + 1}": f"scatter_{i + 1}" for i in range(5)}, se_powerup_hit_thunder="crack", se_powerup_explo="blast", se_thndr_drgn_expl="thunder", se_thndr_drgn_expl_end="firework", se_crocodile_atk="wave",
                      se_mermaid_attack="firework", se_phoenix_attack="wave", se_phoenix_feather_hit="crack", se_phoenix_hits="win_small", se_phoenix_hits_done="reveal", se_phoenix_hits_last="win_big",
                      se_red_drgn_attack="blast", se_red_drgn_ball_scale="multiply", se_red_drgn_ball_expl="crack", se_red_drgn_attack_sp="thunder", se_red_drgn_expl_sp="firework", se_red_drgn_award_sp="fanfare", se_fire_cd="tick", se_fire_time_up="gong"), band)
