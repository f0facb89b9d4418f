#pragma once

#include "engine/engine.h"
#include "framework/game/round/bet_book.h"
#include "games/arcade/common/climb/rules/records.h"

class GameLink;

namespace climb {

// The player's bets, with the room's limits and this round's odds. The last bets are kept by their odds, not by their
// pair: a rebet follows the odds to where they lie now.
class BetPanelRecord : public Component {
 public:
  using Refusal = betting::Refusal;

  Ref<GameLink> link;

  betting::BetBook book{kBets};
  ThemeInfo theme;
  Numbers odds = Numbers(kBets);
  int32_t m_iNowCoinNum = 50;  // what a touch adds
  int64_t m_iLastTotalBet = 0;

  void setTheme(const ThemeInfo&);
  void setOdds(const Numbers&);  // a table that is too short changes nothing
  void RecordInit();
  void keyByOdds();  // the odds of this round are those that bets are kept for

  Refusal place(int betId);
  Refusal rebet();
  Refusal doubleAll();
  void erase(int betId);
  void BetToLocalRecord(int64_t total);

  int32_t total() const { return int32_t(book.total()); }
  BetInfo betInfo() const { return {book.as<int32_t>()}; }
  bool reachesMinTotal() const { return total() >= theme.m_iMinBet; }
  bool canRebet(bool mindsGate = true) const;
  // Shows a refusal in the message box. False: there is nothing to tell.
  bool tell(Refusal, Callback<void()> closed = {}) const;
  FIELDS(link)

 private:
  struct Kept {
    int32_t odds = 0;
    int64_t bet = 0;
  };
  int64_t credit() const;

  std::array<Kept, kPairs> m_vecUserBetRec;
  std::array<int64_t, kBets - kPairs> m_sideBets{};
};

}  // namespace climb
