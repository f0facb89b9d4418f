#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/round/bet_book.h"
#include "games/arcade/wobblin/board/audio.h"
#include "games/arcade/wobblin/panel/bet_btn_panel.h"

namespace wobblin {

// The player's bets of the round: placed on the panel and by the buttons of the bars, which follow the round. The book
// counts money; the server is told units.
class PXBtnBarCtl : public Component {
 public:
  betting::BetBook book{kBets};

  void setTable(const Wobblin_CmdJoinLobbyCompleted&);
  void openBets();   // of a new round
  void closeBets();  // they are final
  Numbers units() const;
  void giveBack();  // the server has refused them
  bool beConfirmBet() const { return m_beConfirmBet; }

  void setWin(int32_t money) { m_tableBar->SetWinMoneyNow(money); }
  void payOut(int32_t money, float secs);  // the credit rolls up
  void endRound() { m_topBar->purse.end(); }
  FIELDS(link, audio, info, m_topBar, m_tableBar, m_betBtnPanelCtl)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  using Step = betting::Refusal (betting::BetBook::*)(int64_t money);
  bool takesBets() const { return m_beBetting && !m_beConfirmBet && !info->isShown(); }
  bool placed(betting::Refusal);
  void onField(int bet);
  void onStep(Step, std::string_view sound);
  void onClear();
  void onUndo();
  void onConfirm();
  void showBet(int bet);

  Ref<GameLink> link;
  Ref<Wobblin_Audio> audio;
  Ref<InfoPages> info;
  Ref<PX_TopBar> m_topBar;
  Ref<pX_TableGameBarManager> m_tableBar;
  Ref<BetBtnPanel> m_betBtnPanelCtl;
  int32_t m_moneyRatio = 1, m_curUnit = 0;  // the chip, in money
  bool m_beBetting = false, m_beConfirmBet = false;
};

}  // namespace wobblin
