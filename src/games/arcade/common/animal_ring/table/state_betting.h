#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/banners.h"
#include "games/arcade/common/animal_ring/table/join.h"
#include "games/arcade/common/animal_ring/table/result_control.h"

namespace animal_ring {

// The player's bets of a round, from the panel's coming to the server's answer. The book counts tenths of a credit.
class StateBetting : public Component {
 public:
  Ref<Join> server;
  Ref<PX_TopBar> TopBar;
  Ref<BetPanelMgr> BetPanel;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<ResultControl> result;
  Ref<SoundMgr> SndMgr;
  Ref<betting::BetResultBanner> answer;
  Event<> panelIn;

  void joined();
  void open();
  void close() { m_bBetLock = m_bConfirm = true; }
  void _send_BET_REQ();  // once a round
  void onRecvBetAck(bool isTaken, bool mayBeSentAgain);
  void showTotal(int64_t tenths) { m_betBarMgr->m_TableGameBarMgr->SetTotalBet(moneyOf(tenths)); }
  const betting::BetBook& book() const { return m_book; }
  FIELDS(server, TopBar, BetPanel, m_betBarMgr, result, SndMgr, answer)

 protected:
  void onStart() override;
  void onDestroy() override;

 private:
  int64_t money() const { return server->data.tenthsOf(server->link->money()); }
  int32_t moneyOf(int64_t tenths) const { return server->data.moneyOf(tenths); }
  void onBetPanelIn();
  void onBetBtnPressed(int index);
  void onRebet();
  void offerRebet(bool canRebet);
  void onStaked(int64_t more);
  void tell(betting::Refusal, bool locksBoard = true);

  betting::BetBook m_book{kBets};
  bool m_bBetLock = true, m_bConfirm = true;
  int64_t m_iSendTotalBet = 0;
};

}  // namespace animal_ring
