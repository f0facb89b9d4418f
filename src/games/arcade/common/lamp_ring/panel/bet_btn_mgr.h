#pragma once

#include "framework/game/round/bet_book.h"
#include "games/arcade/common/lamp_ring/panel/bet_btn_hnd.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// The fifteen fields in the server's order, and the book of the player's bets that they show, in credits.
class BetBtnMgr : public Component {
 public:
  std::vector<Ref<BetBtnHnd>> m_vecBetBtn;
  betting::BetBook book{kFields};
  Event<int /*field*/> pressed;

  void setLimits(const ThemeInfo&);
  void clear();  // dark, without odds and bets
  void clearEfft();
  void setOdds(const Amounts&);
  void setAllStatus(BetBtnHnd::Status);
  void showStopBetting();
  void showResult(const PrizeInfo&);
  FIELDS(sized(m_vecBetBtn, kFields))

 protected:
  void onCreate() override;
};

// Marks on the ring, at both lamps of each field that the player has backed.
class BetCheckMgr : public Component {
 public:
  std::vector<Ref<Object>> m_goBetCheck;  // by lamp

  void SymbolCheckInit() { ShowSymbolCheck({}); }
  void ShowSymbolCheck(const Amounts& bets);
  FIELDS(sized(m_goBetCheck, kLamps))

 protected:
  void onStart() override { SymbolCheckInit(); }
};

}  // namespace lamp_ring
