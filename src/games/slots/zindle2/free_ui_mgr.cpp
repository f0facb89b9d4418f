#include "games/slots/zindle2/free_ui_mgr.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/zindle2/rules/features.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_FreeUIMgr)

Routine ZDL2_FreeUIMgr::flash(bool toFree, Callback<void()> cbTurn) {
  constexpr float kHalf = 0.5f;
  BgCtrl->fade(1, kHalf);
  co_await seconds(kHalf);
  HideFreeUI();
  BgCtrl->show(toFree);
  cbTurn();
  BgCtrl->fade(0, kHalf);
  co_await seconds(kHalf);
}

Routine ZDL2_FreeUIMgr::ShowFreeTimesTitle(int32_t AlreadyRun, int32_t TotalTimes) {
  SndMgr->Play("SE_FREE_START");
  showCount(AlreadyRun, TotalTimes);
  m_txtAnnounced->text = text::number(TotalTimes - AlreadyRun);
  m_tfTittleCntr->setActive(true);
  co_await seconds(m_tfTittleCntr->get<Animator>()->lengthOf("Show"));
  for (const Ref<Object>& bat : m_arrGoldBatCtrl) bat->setActive(true), bat->get<Animator>()->play("Appear");
  co_await seconds(m_arrGoldBatCtrl.at(0)->get<Animator>()->lengthOf("Appear"));
}

void ZDL2_FreeUIMgr::showCount(int32_t alreadyRun, int32_t totalTimes) {
  m_txtAlreadyRun->text = text::number(alreadyRun);
  if (totalTimes > 0) m_txtTotalTimes->text = text::number(totalTimes);
}

Routine ZDL2_FreeUIMgr::ShowAddFreeTimes(int32_t AddTimes) {
  m_imgAddTimes->text = AddTimes == 20 ? "+20" : AddTimes == 50 ? "+50" : "+10";
  const Ref<Object> sign = m_imgAddTimes->object().parent();
  sign->setActive(true);
  co_await seconds(sign->get<Animator>()->lengthOf("Show"));
  sign->setActive(false);
  co_await seconds(2);
}

Routine ZDL2_FreeUIMgr::ShowGoldBatEfft(std::vector<int> reels) {
  constexpr float DEF_CHANGE_GOLD_INDEX[slot::kRows] = {8, 7, 6};  // by row: the bottom one is first
  const double began = Clock::now();
  for (const int reel : reels) m_arrGoldBatCtrl.at(size_t(reel))->get<Animator>()->play("Fire");
  for (int row = slot::kRows - 1; row >= 0; --row) {
    co_await seconds(began + DEF_CHANGE_GOLD_INDEX[row] / m_fBatFrameRate - Clock::now());
    for (const int reel : reels) WheelMgr->ShowBrightChgSyb(reel * slot::kRows + row, zindle2::kGold);
  }
  co_await seconds(began + m_arrGoldBatCtrl[0]->get<Animator>()->lengthOf("Fire") - Clock::now());
}

void ZDL2_FreeUIMgr::HideGoldBat() {
  for (const Ref<Object>& bat : m_arrGoldBatCtrl) bat->setActive(false);
}

void ZDL2_FreeUIMgr::HideFreeUI() {
  HideGoldBat();
  m_tfTittleCntr->setActive(false);
  m_imgAddTimes->object().parent()->setActive(false);
}
