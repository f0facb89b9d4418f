#include "games/slots/tiravel/wheel_scroll_mgr.h"

REGISTER_COMPONENT(Tiravel_WheelScrollMgr)

using enum Tiravel_Protocol::Symbol;

void Tiravel_WheelScrollMgr::onStart() {
  pictureOf = {this, [this](uint8_t symbol) {
    const bool isPlain = !isFree || symbol < SYMBOL_JACKPOT;
    return SpriteStorage->picture(isPlain ? symbol : symbol - SYMBOL_JACKPOT + SYMBOL_TIRAVEL);
  }};
}

void Tiravel_WheelScrollMgr::expect(const tiravel::Result& result) {
  FreeGameLine = {};
  WhichLine = LastLine = slot::kReels;
  m_iEggs = 0;
  if (result.eggWin < 1) return;
  for (const int entry : result.eggs) FreeGameLine[size_t(entry / slot::kRows)] = true;
  for (int reel = 0, found = 0; reel < slot::kReels; ++reel) {
    if (!FreeGameLine[size_t(reel)]) continue;
    if (++found == 2) WhichLine = reel + 1;
    if (found == 3) LastLine = reel;
  }
}

// One that has waited comes in slowly.
float Tiravel_WheelScrollMgr::onTurn(int index) {
  constexpr float kBox = 2, kAfterBox = 1.2f;
  if (waits(index)) reel(index).SpeedUp(true);
  return (waits(index) ? kAfterBox : 0) + (waits(index + 1) ? kBox : m_fReelStopTime);
}

void Tiravel_WheelScrollMgr::onRest(int reel, How how) {
  if (how == InTurn && waits(reel + 1)) listen(reel + 1);
}

void Tiravel_WheelScrollMgr::playLanding(int reel, How how) {
  if (how != AtOnce && FreeGameLine[size_t(reel)])
    SndMgr->Play({isFree ? "FREEGAME_FREESYMBOL" : "MAINGAME_FREESYMBOL", m_iEggs++});
  if (!isFree) ListeningReels::playLanding(reel, how);
}
