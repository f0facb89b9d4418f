#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/client/game_link.h"
#include "games/arcade/common/animal_ring/table/result_control.h"

namespace animal_ring {

// The player's bets of a round, from the panel's coming to the server's answer. The book counts tenths of a credit.
class StateBetting : public Component {
 public:
  Ref<GameLink> link;
  Ref<PX_TopBar> TopBar;
  Ref<BetPanelMgr> BetPanel;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<ResultControl> result;
  Ref<SoundMgr> SndMgr;
  Event<> panelIn;
  Event<const BetInfo&, int32_t /*total*/> sent;
  Event<int64_t /*total*/> heldBack;  // the server has said that it takes no more

  void joined(GameData&);
  void open();
  void close() { m_bBetLock = m_bConfirm = true; }
  void takesNoMore() { m_bGsNotRecvBet = true; }
  void _send_BET_REQ();  // once a round
  void onRecvBetAck(uint8_t result, const BetInfo&, int32_t total, bool isTimeLeft);
  void showTotal(int64_t tenths) { m_betBarMgr->m_TableGameBarMgr->SetTotalBet(m_data->moneyOf(tenths)); }
  const betting::BetBook& book() const { return m_book; }
  FIELDS(link, TopBar, BetPanel, m_betBarMgr, result, SndMgr)

 protected:
  void onStart() override;
  void onDestroy() override;

 private:
  int64_t money() const { return m_data->tenthsOf(link->money()); }
  void onBetPanelIn();
  void onBetBtnPressed(int index);
  void onRebet();
  void offerRebet(bool canRebet);
  void onStaked(int64_t more);
  void tell(betting::Refusal, bool locksBoard = true);

  GameData* m_data = nullptr;  // the main game's
  betting::BetBook m_book{kBets};
  bool m_bBetLock = true, m_bConfirm = true, m_bGsNotRecvBet = false;
  int64_t m_iSendTotalBet = 0;
};

}  // namespace animal_ring
