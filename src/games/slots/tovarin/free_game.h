#pragma once

#include <set>

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/tovarin/rules/records.h"

class FreeCounter;
class FreeLook;
class Tovarin_FreeGameUI;
class Tovarin_MainGame;
class Tovarin_ShowResultMgr;
class Tovarin_WheelMgr;

// Tovarin's free game: ten spins at dusk. What wins vanishes, the rest falls, and each win brings a medal; medals make
// the archer and his friends wild until the next spin.
class Tovarin_FreeGame : public SlotFreeGame {
 public:
  Ref<Tovarin_MainGame> MainGame;
  Ref<Tovarin_WheelMgr> Reels;
  Ref<Tovarin_ShowResultMgr> Results;
  Ref<Tovarin_FreeGameUI> m_freeGameUI;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;
  Ref<Panel> m_FreeGamePanelAni;  // the announcement

  Tovarin_FreeGame() { rules = {.bar = SlotBars::START_UNENABLE, .music = "", .endsByTake = false}; }
  void takeTimes(int32_t remaining) { m_RemainingFreeTimes = remaining; }
  void take(std::vector<pX21_FreeWinData> steps);
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, Reels, Results, m_freeGameUI, Counter, Look, m_FreeGamePanelAni)

 protected:
  void onStart() override { reset(); }
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  Routine turnReels() override { co_return; }
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine beforeTotal() override;
  Routine showTotal() override;

 private:
  Routine announce();
  Routine delayedMusic();
  Routine closeAnnouncement();
  Routine fadeAnnouncement();
  Routine showStep(size_t step);
  bool crown(const slot::Face&, const std::set<int>& but);  // friends whom the medals make wild

  std::vector<pX21_FreeWinData> m_vecFreeWinData;
  int32_t m_RemainingFreeTimes = 0;  // when it begins, or goes on
  int32_t m_iCountFreeTimes = 0;     // begun so far
  int32_t m_iShownWin = 0;           // on the bar, while the steps add to it
  bool m_isRecovered = false;
};
