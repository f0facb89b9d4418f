/*
 * Drives the skeleton animation of a pot from the bet level. SetBowlBotPic stores the level, and
 * look() turns it into the animation name that the other calls play. BowlRootInit has to come
 * first at a join, as it resets both the level and the join flag.
 */
#include "games/slots/mirrowen/jp_bowl_ctrl.h"

REGISTER_COMPONENT(Mrwn_JpBowlCtrl)

constexpr float kPotAtHome = 96.f / 180;

void Mrwn_JpBowlCtrl::GlodenPotCtrl(const std::string& once, const std::string& thenLoops) {
  m_SklGloden_Pot->clear();
  m_SklGloden_Pot->play(0, "GoldenPot_" + once, false);
  if (!thenLoops.empty()) m_SklGloden_Pot->queue(0, "GoldenPot_" + thenLoops, true, 0.3f);
}

void Mrwn_JpBowlCtrl::rest() {
  m_SklGloden_Pot->clear();
  m_SklGloden_Pot->play(0, "GoldenPot_Lv01", true);
}

void Mrwn_JpBowlCtrl::BowlRootInit(int32_t level) {
  stopAll();
  BowlInit(kPotAtHome);
  m_bWaitJpin = true;
  m_iNowBowlBotPicNum = 0;
  rest();
  SetBowlBotPic(level);
}

void Mrwn_JpBowlCtrl::SetBowlBotPic(int32_t level) {
  // The new level is stored before the test, so look() below already names the new look. Joining
  // at level 2 goes from 0 to 2 and plays Lv1to2, then loops Lv02; a later step from 1 to 2 plays
  // nothing.
  if (std::exchange(m_iNowBowlBotPicNum, level) == level) return;
  const bool isFirst = std::exchange(m_bWaitJpin, false);
  if (level == 0)
    rest();
  else if (level == 1 || level == 3 || (isFirst && level > 0))
    GlodenPotCtrl(level < 3 ? "Lv1to2" : "Lv2to3", look());
}

void Mrwn_JpBowlCtrl::JpBowlBon() { GlodenPotCtrl(look() + "Bon", m_iNowBowlBotPicNum > 0 ? look() : ""); }

Routine Mrwn_JpBowlCtrl::ShowIntoJp() {
  co_await drop({9.5f, -33, 0});
  co_await BowlCloseOver();
}

Routine Mrwn_JpBowlCtrl::goToTheEggs() {
  BowlClose();
  co_await tween::scale(m_rtBowlRoot, {kPotAtHome, kPotAtHome, 1}, 0.1f);
  SetBowlParent(true);
  tween::move(m_rtBowlRoot, {4.5f, 160, 0}, 0.1f);
}

void Mrwn_JpBowlCtrl::OpenBowlCover() {
  m_iNowBowlBotPicNum = 0;
  GlodenPotCtrl("Open", "Lv01");
}
