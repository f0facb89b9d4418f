#include "games/slots/tovarin/free_game.h"

#include <algorithm>

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/tovarin/free_game_ui.h"
#include "games/slots/tovarin/main_game.h"
#include "games/slots/tovarin/rules/cascade.h"
#include "games/slots/tovarin/show_result.h"
#include "games/slots/tovarin/wheel_mgr.h"

REGISTER_COMPONENT(Tovarin_FreeGame)

using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;

constexpr int32_t kTimes = Tovarin_Protocol::kFreeTimes;

void Tovarin_FreeGame::reset() {
  stopAll();
  tween::killOn(m_FreeGamePanelAni);
  m_FreeGamePanelAni->alpha = 1;
  m_FreeGamePanelAni->object().setActive(false);
  m_freeGameUI->ResetAllMedal();
  Counter->reset();
  Look->reset();
  Reels->isFree = false;
}

void Tovarin_FreeGame::take(std::vector<pX21_FreeWinData> steps) {
  if (steps.empty()) throw Error("a free spin has no face");
  m_vecFreeWinData = std::move(steps);
}

// --- into it

Routine Tovarin_FreeGame::turnIn() {
  m_isRecovered = false;
  co_await announce();
  MainGame->request(U2G_FREEGAME_START_REQ);
  co_await Round->answer();
}

// The scatters cheer, and a board drops in front of them.
Routine Tovarin_FreeGame::announce() {
  sounds().StopMusic();
  sounds().Play("BONUS_WIN");
  start(delayedMusic());
  Reels->SetEndFace(data().m_vecReelMatrix);  // as they landed, before the archer
  Results->ShowScatterBingoEff(Reels->face());
  co_await seconds(1.5);
  Round->Bars->bottom().SetWinMoneyNow(0);
  sounds().Play("FREE_GAME_CHANGE_SCREEN");
  m_FreeGamePanelAni->object().setActive(true);
  Results->Clear();
}

Routine Tovarin_FreeGame::delayedMusic() {
  co_await seconds(3.5);
  sounds().PlayBGM("BGM_FREE");
}

void Tovarin_FreeGame::showRecovered() {
  m_isRecovered = true;
  sounds().PlayBGM("BGM_FREE");
  m_FreeGamePanelAni->object().setActive(m_RemainingFreeTimes == kTimes);
}

Routine Tovarin_FreeGame::waitForStart() {
  Look->show(true);
  if (m_FreeGamePanelAni->object().active()) m_freeGameUI->ShowAllPanelScaleEff();
  Reels->isFree = true;
  m_iCountFreeTimes = kTimes - m_RemainingFreeTimes;
  Counter->ShowFreeTimes(kTimes, m_iCountFreeTimes);
  return SlotFreeGame::waitForStart();
}

// --- a spin

// The reels turn once the server has answered.
Routine Tovarin_FreeGame::stopReels() {
  if (m_FreeGamePanelAni->object().active()) co_await closeAnnouncement();
  m_freeGameUI->ResetAllMedal();
  Counter->UpdateFreeTimes(++m_iCountFreeTimes, kTimes);
  Reels->Clear();
  Reels->Spin();
  sounds().Play("SE_SPIN_START");
  Reels->Stop(MainGame->checked(m_vecFreeWinData.front().m_vecMainReelFace));
}

// The scatters that have won are seen once more before the reels turn.
Routine Tovarin_FreeGame::closeAnnouncement() {
  co_await seconds(0.5);
  start(fadeAnnouncement());
  if (!m_isRecovered) co_await seconds(1.5);
}

Routine Tovarin_FreeGame::fadeAnnouncement() {
  co_await tween::fade(m_FreeGamePanelAni, 0, 0.5f);
  m_FreeGamePanelAni->object().setActive(false);
  m_FreeGamePanelAni->alpha = 1;
}

Routine Tovarin_FreeGame::beforeSettle() {
  m_iShownWin = data().m_iTotalWin - data().m_iFreeWin;
  for (size_t step = 0; step < m_vecFreeWinData.size(); ++step) co_await showStep(step);
}

Routine Tovarin_FreeGame::showStep(size_t step) {
  const slot::Face face = Reels->face();
  const std::vector<Slot_LineInfo> wins = tovarin::winsOf(m_vecFreeWinData[step].m_vecWinLines);
  std::set<int> gone;
  for (const Slot_LineInfo& win : wins)
    for (const uint8_t position : win.m_vec_ucLinePosition) gone.insert(slot::ChangeReel(position));
  if (!wins.empty()) {
    co_await Results->ShowLineResult(face, wins, m_iShownWin);
    for (const Slot_LineInfo& win : wins) m_iShownWin += win.m_iLineWin;
    m_freeGameUI->ShowMedal();
    if (crown(face, gone)) {
      sounds().Play("SHIFT_2_WILD");
      co_await seconds(0.1);
    }
    sounds().Play("SYMBOLWIN");
    Results->showSymbolDisappearEff(gone);
  }
  co_await seconds(0.5);
  if (step + 1 < m_vecFreeWinData.size())
    co_await Reels->fall(MainGame->checked(m_vecFreeWinData[step + 1].m_vecMainReelFace), gone);
  else
    for (const int entry : gone) Reels->SetSymbolVisible(entry, true);
}

bool Tovarin_FreeGame::crown(const slot::Face& face, const std::set<int>& but) {
  bool isAny = false;
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t symbol = face[size_t(entry)], wild = tovarin::withMedals(symbol, m_freeGameUI->medals());
    if (wild == symbol || but.contains(entry)) continue;
    Results->turn(entry, wild);
    isAny = true;
  }
  return isAny;
}

Routine Tovarin_FreeGame::showResult() {
  Round->_updUsrMoney();
  co_return;
}

// --- and out: the main reels show where the last spin has ended, without medals

Routine Tovarin_FreeGame::beforeTotal() {
  constexpr float kFadeTime = 0.5f;
  Look->fade(1, kFadeTime);
  co_await seconds(0.6);
  sounds().PlayBGM("BGM_MAIN");
  slot::Face face = Reels->face();
  std::ranges::transform(face, face.begin(), tovarin::plain);
  data().m_vecReelMatrix = face;
  Reels->SetEndFace(face);
  Reels->isFree = false;
  m_freeGameUI->ResetAllMedal();
  Counter->HideFreeTimes();
  Look->show(false);
  Look->fade(0, kFadeTime);
  co_await seconds(0.5);
}

Routine Tovarin_FreeGame::showTotal() { return MainGame->ShowWinReward(data().m_iTotalWin, true); }
