#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/bet_seat.h"
#include "games/arcade/common/animal_ring/table/join.h"
#include "games/arcade/common/animal_ring/table/result_control.h"

namespace animal_ring {

// What the board and the bar show of the player's seat, from the panel's coming to the server's answer. The book counts
// tenths of a credit.
class StateBetting : public Component {
 public:
  using Seat = betting::BetSeat;
  Ref<Join> join;
  Ref<PX_TopBar> TopBar;
  Ref<BetPanelMgr> BetPanel;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<ResultControl> result;
  Ref<SoundMgr> SndMgr;
  Ref<betting::BetResultBanner> betResult;
  Event<> panelIn;
  Event<> answered;  // the bets are as the server has them
  // A clock runs, whose end sends the same bets once more if the server has missed them.
  Callback<bool()> mayBeRepeated;

  void joined();
  void open();
  void close() { m_seat.rest(); }
  void _send_BET_REQ();  // once a round
  void showTotal(int64_t tenths) { m_betBarMgr->m_TableGameBarMgr->SetTotalBet(moneyOf(tenths)); }
  const betting::BetBook& book() const { return m_book; }
  FIELDS(join, TopBar, BetPanel, m_betBarMgr, result, SndMgr, betResult)

 protected:
  void onStart() override;

 private:
  int32_t moneyOf(int64_t tenths) const { return join->data.moneyOf(tenths); }
  void onBetPanelIn();
  void onBetBtnPressed(int index);
  void onStepped(Seat::Step);
  void onAnswer(Seat::Answer);
  void show();

  betting::BetBook m_book{kBets};
  Seat m_seat{*this};
  betting::BetBook::Bets m_sent;
  bool m_isRepeated = false;  // what lies is fixed, and goes out at the end
};

}  // namespace animal_ring
