#pragma once

#include <set>

#include "engine/engine.h"
#include "games/slots/tovarin/rules/records.h"

class FreeCounter;
class FreeLook;
class GameSoundMgr;
class SlotBars;
class Tovarin_FreeGameUI;
class Tovarin_MainGame;
class Tovarin_ShowResultMgr;
class Tovarin_WheelMgr;

// Tovarin's free game: ten spins at dusk. What wins vanishes, the rest falls, and each win brings a medal; medals make
// the archer and his friends wild until the next spin.
class Tovarin_FreeGame : public Component {
 public:
  Ref<Tovarin_MainGame> Round;
  Ref<Tovarin_WheelMgr> Reels;
  Ref<Tovarin_ShowResultMgr> Results;
  Ref<Tovarin_FreeGameUI> m_freeGameUI;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;
  Ref<Panel> m_FreeGamePanelAni;  // the announcement

  void takeTimes(int32_t remaining) { m_RemainingFreeTimes = remaining; }
  void take(std::vector<pX21_FreeWinData> steps);
  Routine play(bool isRecovered, int32_t wonBefore);
  int32_t won() const { return m_iFreeGameLineAddWinValue; }
  void reset();

  FIELDS(Round, Reels, Results, m_freeGameUI, Counter, Look, Bars, SndMgr, m_FreeGamePanelAni)

 protected:
  void onStart() override { reset(); }

 private:
  Routine announce();
  Routine closeAnnouncement(bool isRecovered);
  Routine fadeAnnouncement();
  Routine spin(bool isRecovered);
  Routine showStep(size_t step);
  bool crown(const slot::Face&, const std::set<int>& but);  // friends whom the medals make wild
  Routine backToMain();
  Routine delayedMusic();

  std::vector<pX21_FreeWinData> m_vecFreeWinData;
  int32_t m_RemainingFreeTimes = 0;  // when it begins, or goes on
  int32_t m_iCountFreeTimes = 0;     // begun so far
  int32_t m_iFreeGameLineAddWinValue = 0;
};
