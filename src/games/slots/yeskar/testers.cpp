/*
 * Lets testers start single shows by hand, outside the course of a round. The shows run as
 * routines of this component, so onInitClick can stop them before it clears the screen.
 */
#include "games/slots/yeskar/testers.h"

#include "games/slots/yeskar/boom_ani.h"
#include "games/slots/yeskar/change_stage.h"
#include "games/slots/yeskar/main_game.h"

REGISTER_COMPONENT(Yeskar_Testers)

void Yeskar_Testers::onStartClickTest() {
  // Both requests go out back to back, without waiting for the spin's answer.
  Round->Link->send(Yeskar_Protocol::Yeskar_U2G_FREEGAME1_SPIN_REQ);
  Round->Link->send(Yeskar_Protocol::Yeskar_U2G_FREEGAME1_SETTLE_REQ);
}

void Yeskar_Testers::onChangeClick() { start(ChangeStageMgr->ChangeStageStart({})); }

void Yeskar_Testers::onBigClick() {
  start(ChangeStageMgr->ChangeStageMovie({ChangeStageMgr.get(), &Yeskar_ChangeStage::init}));
}

void Yeskar_Testers::onBannerClick(int32_t tier) {
  constexpr int32_t kWin = 1234;
  start(WinMgr->Show(tier, kWin));
}

void Yeskar_Testers::BoomBtn() {
  const slot::Face& face = Round->WheelMgr->face();
  start(BoomAniMgr->ShowBomb(face, {{Random::global().range(0, int32_t(face.size()))}}));
}

void Yeskar_Testers::onInitClick() {
  // Comes first, so that no routine started here draws again after the clearing.
  stopAll();
  Round->clearShow();
  ChangeStageMgr->init();
}
