#include "games/slots/common/fa/free_ui_mgr.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fa/rules/fa_face.h"
#include "games/slots/common/fa/wheel_mgr.h"
#include "games/slots/common/round/free_look.h"

REGISTER_COMPONENT(FaFreeUIMgr)

Routine FaFreeUIMgr::flash(bool toFree, Callback<void()> cbTurn) {
  constexpr float kHalf = 0.5f;
  BgCtrl->fade(1, kHalf);
  co_await seconds(kHalf);
  co_await turn(toFree, std::move(cbTurn));
}

Routine FaFreeUIMgr::turn(bool toFree, Callback<void()> cbTurn) {
  constexpr float kHalf = 0.5f;
  BgCtrl->dim(1);
  HideFreeUI();
  BgCtrl->show(toFree);
  cbTurn();
  BgCtrl->fade(0, kHalf);
  co_await seconds(kHalf);
}

void FaFreeUIMgr::ShowFreeTimesTitle(int32_t AlreadyRun, int32_t TotalTimes) {
  SndMgr->Play("SE_FREE_START");
  showCount(AlreadyRun, TotalTimes);
  m_txtAnnounced->text = text::number(TotalTimes - AlreadyRun);
  m_tfTittleCntr->setActive(true);
}

float FaFreeUIMgr::titleTime() const { return m_tfTittleCntr->get<Animator>()->lengthOf("Show"); }

Routine FaFreeUIMgr::dropGoldBats() {
  for (const Ref<Object>& bat : m_arrGoldBatCtrl) bat->setActive(true), bat->get<Animator>()->play("Appear");
  co_await seconds(m_arrGoldBatCtrl.at(0)->get<Animator>()->lengthOf("Appear"));
}

void FaFreeUIMgr::showCount(int32_t alreadyRun, int32_t totalTimes) {
  m_txtAlreadyRun->text = text::number(alreadyRun);
  if (totalTimes > 0) m_txtTotalTimes->text = text::number(totalTimes);
}

Routine FaFreeUIMgr::ShowAddFreeTimes(std::string words) {
  m_imgAddTimes->text = std::move(words);
  const Ref<Object> sign = m_imgAddTimes->object().parent();
  sign->setActive(true);
  co_await seconds(sign->get<Animator>()->lengthOf("Show"));
  sign->setActive(false);
  co_await seconds(2);
}

Routine FaFreeUIMgr::ShowGoldBatEfft(std::vector<int> reels) {
  constexpr float DEF_CHANGE_GOLD_INDEX[slot::kRows] = {8, 7, 6};  // by row: the bottom one is first
  const double began = Clock::now();
  for (const int reel : reels) m_arrGoldBatCtrl.at(size_t(reel))->get<Animator>()->play("Fire");
  for (int row = slot::kRows - 1; row >= 0; --row) {
    co_await seconds(began + DEF_CHANGE_GOLD_INDEX[row] / m_fBatFrameRate - Clock::now());
    for (const int reel : reels) WheelMgr->ShowBrightChgSyb(reel * slot::kRows + row, fa::kGold);
  }
  co_await seconds(began + m_arrGoldBatCtrl[0]->get<Animator>()->lengthOf("Fire") - Clock::now());
}

void FaFreeUIMgr::HideGoldBat() {
  for (const Ref<Object>& bat : m_arrGoldBatCtrl) bat->setActive(false);
}

void FaFreeUIMgr::HideFreeUI() {
  HideGoldBat();
  m_tfTittleCntr->setActive(false);
  m_imgAddTimes->object().parent()->setActive(false);
}
