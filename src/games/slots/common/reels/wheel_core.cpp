#include "games/slots/common/reels/wheel_core.h"

#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/reels/result_show_mgr.h"
#include "games/slots/common/reels/sound_mgr.h"

REGISTER_COMPONENT(Slot_WheelCore)

int Slot_WheelCore::countedOn(int index) const {
  const bool counts = GameData->m_bisFreeScatterListen || !GameData->m_bisFreeRun;
  return counts ? count(uint8_t(GameData->m_iScatterID), index) : 0;
}

int Slot_WheelCore::countedUpTo(int index) const {
  int all = 0;
  for (int i = 0; i <= index; ++i) all += countedOn(i);
  return all;
}

bool Slot_WheelCore::isBroken() const { return GameData->m_bisScaterContinue && m_bScatterBreak; }

void Slot_WheelCore::onStop(How how) {
  ListeningReels::onStop(how);
  if (how == AtOnce) stopAtOnce();
}

float Slot_WheelCore::onTurn(int index) {
  Slot_GameData& data = *GameData;
  if (data.m_bisScaterContinue && countedOn(index) == 0) {
    m_bScatterBreak = true;
    ResultShowMgr->StopPreview(false);
  }
  if (!data.m_bisSpeedUp || isBroken() || countedUpTo(index) < data.m_iScatterListenCount) return m_fReelStopTime;
  if (!data.m_bListenCanStopAll) data.m_bisListen = true;
  return kListenTime;
}

void Slot_WheelCore::stopAtOnce() {
  constexpr float kPreviewDelay = 0.5f;
  m_bScatterBreak = false;
  if (SndMgr) SndMgr->StopSoundByOrder(Slot_SoundMgr::kScatterChannel);
  if (!GameData->m_bisScatterListen) return;
  for (const Ref<Object>& frame : m_vecListenFrame)
    if (frame) GameData->m_cbListenFramePlay();
  if (count(uint8_t(GameData->m_iScatterID)) < GameData->m_iScatterCount) return ResultShowMgr->StopPreview(true);
  m_preview = start([](Slot_WheelCore* self) -> Routine {
    co_await seconds(kPreviewDelay);
    self->showScatters(self->reels() - 1);
  }(this));
}

void Slot_WheelCore::playLanding(int index, How how) {
  if (how == InTurn && countedOn(index) > 0) {
    m_bisPlayScatterStop = true;
    playScatterStop(countedUpTo(index));
  } else if (how == AtOnce) {
    const int scatters = count(uint8_t(GameData->m_iScatterID));
    if (scatters > 0 && !m_bisPlayScatterStop) playScatterStop(scatters);
    if (index != reels() - 1) return;
  }
  if (SndMgr) SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

void Slot_WheelCore::onRest(int index, How how) {
  if (how == InTurn) restInTurn(index);
  ListeningReels::onRest(index, how);
  if (!GameData->m_bisNoLine) return;
  if (how == InTurn) showWinsOf(index);
  if (how == AtOnce && isSpinFinish())
    for (int i = 0; i < reels(); ++i) showWinsOf(i);
}

void Slot_WheelCore::restInTurn(int index) {
  const Slot_GameData& data = *GameData;
  const int scatters = countedUpTo(index);
  const bool isLast = index == reels() - 1, listens = scatters >= data.m_iScatterListenCount;
  if (data.m_iScatterListenCount != 0 && !m_bScatterBreak) {
    if (isLast && scatters < data.m_iScatterCount)
      ResultShowMgr->StopPreview(true);
    else if (listens)
      showScatters(index);
    for (int entry = index * rows(); countedOn(index) > 0 && entry < (index + 1) * rows(); ++entry)
      if (face()[size_t(entry)] == data.m_iScatterID) ResultShowMgr->ShowScatterStop(entry);
  }
  if (listens && !isLast) suspend(index + 1);
}

void Slot_WheelCore::showScatters(int upToReel) {
  for (int entry = 0; entry < (upToReel + 1) * rows(); ++entry) {
    if (face()[size_t(entry)] != GameData->m_iScatterID) continue;
    if (!GameData->m_bisFreeScatterStop || ResultShowMgr->ShowScatterStop(entry)) ResultShowMgr->ShowPreview(entry);
  }
}

void Slot_WheelCore::suspend(int index) {
  const bool listens = GameData->m_bisScatterListen && listen(index);
  if (isBroken()) return void(showFrame(index, false));  // it is heard all the same
  if (listens) GameData->m_cbListenFramePlay();
  if (GameData->m_bisSpeedUp) reel(index).SpeedUp(true);
}

void Slot_WheelCore::showWinsOf(int index) {
  for (const Slot_LineInfo& win : GameData->m_vecLineInfo)
    if (win.m_iSymbolIndex == face()[size_t(index)]) ResultShowMgr->showFirstWin(index, win);
}

void Slot_WheelCore::playScatterStop(int scatters) {
  if (SndMgr) SndMgr->Play({"SE_SCATTER_STOP", scatters - 1}, 0, false, Slot_SoundMgr::kScatterChannel, false);
}

void Slot_WheelCore::onClear() {
  ListeningReels::onClear();
  m_preview.stop();
  m_bisPlayScatterStop = m_bScatterBreak = GameData->m_bisListen = false;
}
