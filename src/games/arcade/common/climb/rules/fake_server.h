#pragma once

#include "games/arcade/common/climb/rules/records.h"

namespace climb {

// Makes up odds, history and races for the local servers.
// The game's scene has its values.
struct fakeServer {
  ThemeInfo m_ThemeSetting;
  bool m_bShowFree1 = false, m_bShowFreeBoth = false, m_bShowBonus = false, m_bShowEagle = false, m_bNoWin = false;
  int32_t m_iLowestRoll = 0;        // of 0 to 99: below 50 comes the monkey king, below 75 the eagle
  bool m_bEagleAttacks = true;      // false: it only ever flies past
  Numbers m_vecWinnersOfBothFree;   // who wins a race with a bonus and two free monkeys; none: anybody
  bool m_bCanUseCheatTime = false;  // a tester's keys cut the betting short

  static Numbers fakeBetData();  // the odds
  static std::vector<GameHistory> fakeHistoryData();
  Draw fakeGameResultData() const;
  FIELDS(m_ThemeSetting, m_bShowFree1, m_bShowFreeBoth, m_bShowBonus, m_bShowEagle, m_bNoWin, m_iLowestRoll,
         m_bEagleAttacks, m_vecWinnersOfBothFree, m_bCanUseCheatTime)

 private:
  struct Special {
    bool hasBonus = false;
    size_t free = 0;
  };
  int32_t roll() const;
  Special special() const;
};

}  // namespace climb
