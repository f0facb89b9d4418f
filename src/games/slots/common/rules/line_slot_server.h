#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/common/rules/line_slot_protocol.h"

namespace line_slots {

// A result that a local server has ready. Wins count in line bets, unless it is `fixed`.
struct ScriptedSpin {
  struct Line {
    uint8_t symbol = 0;
    std::vector<uint8_t> positions;
    int32_t id = 0, count = 0, win = 0, extraOdds = 1;
  };
  std::vector<uint8_t> face;  // as it is sent
  std::vector<Line> lines{};
  int32_t win = 0;
  int32_t freeSpins = 0;  // that it wins, or adds
  int wildReel = 0;
  bool fixedLines = false, fixedWin = false;
};

constexpr int32_t kScriptedPeriod = 10000;  // of the counter
ThemeSettings scriptedTheme();
JPSetting scriptedJackpot(int32_t mode);
Slot_ReelInfo randomStrips(int32_t lastSymbol);
Slot_ReelInfo evenStrips(int length, int32_t lastSymbol);  // random too: all of one length, and of the same symbols

// The games with 15 lines have one pay table and the same wins in their free spins; only the faces are their own.
std::vector<SymbolOdds> scriptedPayTable();
int32_t scriptedOdds(const ScriptedSpin::Line&);
ScriptedSpin scriptedFreeSpin(int index, std::vector<uint8_t> face);
ScriptedSpin scriptedRetrigger(uint8_t scatter);
inline const std::vector<uint8_t> kScriptedCrowd{5, 5, 0, 5, 5, 4, 3, 5, 0, 1, 5, 5, 6, 5, 5};  // of spins 7 to 9

// What the local servers of these slots share. It draws nothing but the strips: a main spin is the one that the last
// cheat key names, and free spins follow a script. The game gives the tables and writes its own records.
class ScriptedServer : public LocalServer {
 protected:
  struct Spin : ScriptedSpin {  // with its wins in credits
    int32_t runTimes = 0, totalTimes = 0, totalWin = 0;
  };

  ScriptedServer(int32_t lastSymbol, bool carriesMainWin);
  virtual const ScriptedSpin* mainSpin(int32_t cheatKey) const = 0;      // none: the last one again
  virtual ScriptedSpin freeSpin(int index, int32_t cheatKey) const = 0;  // -1: the one that opens them
  virtual void sendMainSpin(int32_t counter, const Spin&) = 0;
  virtual void sendFreeSpin(int32_t counter, const Spin&) = 0;
  virtual void sendFreeStart(int32_t counter, int32_t times) {
    reply(FREE_GAME_START, 0, counter, times, int32_t(GAME_STU_FREEGAME));
  }

  template <class Settings, class Recovery>
  void sendJoin(const Settings& settings, const Recovery& recovery) {
    prepareMainSpin();
    reply(JOIN_LOBBY_COMPLETE, 0, 1, kScriptedPeriod, scriptedTheme(), settings, recovery, scriptedJackpot(12));
  }

 private:
  Spin priced(const ScriptedSpin&) const;
  void prepareMainSpin();
  void onMainSpin(int32_t counter, int32_t lineBet);
  void onMainSettle(int32_t counter);
  void onFreeSpin(int32_t counter);
  void onFreeSettle(int32_t counter);

  const int32_t m_iLastSymbol;
  const bool m_bCarriesMainWin;  // into the totals of the free spins
  int32_t bet = 1, m_iMainWin = 0, m_iFreeWin = 0, m_iCheatKey = 0, m_iState = GAME_STU_MAINGAME;
  int32_t m_iFreeIndex = 0, m_iFreeTotalTimes = 0;
  Spin m_mainSpin, m_nextFreeSpin;
};

}  // namespace line_slots
