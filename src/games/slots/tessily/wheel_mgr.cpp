#include "games/slots/tessily/wheel_mgr.h"

#include "games/slots/tessily/result_show_mgr.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_WheelMgr)

static GoldenStrip::Cells goldenCells(const slot::Face& golden, int reel) {
  const size_t top = size_t(reel * slot::kRows);
  return {golden.at(top + 2), golden.at(top + 1), golden.at(top)};
}

void TSL_WheelMgr::onCreate() {
  ListeningReels::onCreate();
  pictureOf = {this, [this](uint8_t symbol) {
    return symbol == TSL_Protocol::WILD && m_wild ? m_wild : SpriteStorage->picture(symbol);
  }};
  for (int i = 0; i < reels(); ++i)
    m_arrGoldenReel.at(size_t(i))->m_tfReel->leadIn = {this, [this, i] { return leadIn(i); }};
}

void TSL_WheelMgr::SetFreeWild(int32_t mode) {
  m_wild = size_t(mode) < m_arrSptFreeWild.size() ? m_arrSptFreeWild[size_t(mode)] : nullptr;
  _UpdateShow();
}

void TSL_WheelMgr::showGolden(const slot::Face& golden) {
  for (int i = 0; i < reels(); ++i) {
    m_arrGoldenReel[size_t(i)]->stopAll();
    m_arrGoldenReel[size_t(i)]->SetReelShowNow(goldenCells(golden, i));
  }
}

// The reel has been told to stop: five symbols pass before its result, as five cells do before the golden one.
SlotReel::Column TSL_WheelMgr::leadIn(int index) {
  m_arrGoldenReel[size_t(index)]->Stop(goldenCells(feature.m_vecGoldMatrix_Bf, index));
  SlotReel::Column fillers(5, TSL_Protocol::WILD);
  if (!feature.m_vecHitWild[size_t(index)])
    for (uint8_t& symbol : fillers) symbol = uint8_t(Random::global().range(0, TSL_Protocol::SCATTER + 1));
  return fillers;
}

int TSL_WheelMgr::scatterOn(int index) const {
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry)
    if (face()[size_t(entry)] == TSL_Protocol::SCATTER) return entry;
  return -1;
}

bool TSL_WheelMgr::holds(int upToReel) const {
  for (int i = 0; i <= upToReel; ++i)
    if (scatterOn(i) < 0 || (i > 0 && feature.m_vecHitWild[size_t(i)])) return false;
  return true;
}

bool TSL_WheelMgr::listensAfter(int index) const {
  return index >= 1 && index + 1 < reels() && holds(index) && !feature.m_vecHitWild[size_t(index) + 1];
}

void TSL_WheelMgr::onSpin() {
  ListeningReels::onSpin();
  m_isCut = false;
  for (const Ref<TSL_GoldenReelCtrl>& golden : m_arrGoldenReel) golden->showLines(false);
}

void TSL_WheelMgr::onStop(How how) {
  ListeningReels::onStop(how);
  if (how != AtOnce) return;
  m_isCut = true;
  stopListenSound();
  ResultShowMgr->stopPreviews();
}

float TSL_WheelMgr::onTurn(int index) {
  constexpr float kListenTime = 2.5f;
  if (index > 0 && (!holds(index - 1) || feature.m_vecHitWild[size_t(index)])) ResultShowMgr->stopPreviews();
  return listensAfter(index) ? kListenTime : m_fReelStopTime;
}

void TSL_WheelMgr::onLand(int index, How how) {
  if (how == InTurn && !listensAfter(index)) endListen();
  ListeningReels::onLand(index, how);
}

void TSL_WheelMgr::onRest(int index, How how) {
  constexpr int32_t kScatterChannel = 2;
  m_arrGoldenReel[size_t(index)]->showLines(true);
  ListeningReels::onRest(index, how);
  if (!holds(index)) {
    if (how == AtOnce && index > 0 && !holds(index - 1)) ResultShowMgr->stopPreviews();
    return;
  }
  ResultShowMgr->previewScatter(scatterOn(index));
  if (how != InTurn) return;
  SndMgr->playOn(kScatterChannel, "SE_SCATTER_SHOW");
  if (index + 1 == reels() && !m_isCut) return ResultShowMgr->ShowScatterListen(scatterOn(index));
  if (!listensAfter(index)) return;
  reel(index + 1).SpeedUp(true);
  if (!listen(index + 1)) return;
  for (int i = index == 1 ? 0 : index; i <= index; ++i) ResultShowMgr->ShowScatterListen(scatterOn(i));
}

}  // namespace TSL
