#pragma once

#include "games/table/common/dice/betting_state.h"
#include "games/table/common/panels/auto_rebet.h"
#include "games/table/pellarine/model_ctrl.h"

// One betting phase: the bar comes in, bets are repeated by themselves if the player wants that, the other seats' bets
// fly in, and two seconds before the end the table closes.
class Pellarine_StateBetting : public table::ReportedBetting {
 public:
  Ref<Pellarine_Join> server;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<table::AutoRebet> autoRebet;
  Ref<betting::RingCountDown> ring;

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  void onRecvBetAck(bool bSucess, bool bReBet) override;
  FIELDS_ON(ReportedBetting, server, m_betBtnMgr, m_ModelCtrl, m_Avatar, infoPages, autoRebet, ring)

 protected:
  std::optional<int64_t> amountFor(int area) override;
  void stepped(Step) override;
  void limited(int area, bool isMax) override;
  void closed() override;

 private:
  Routine BetBarBtnIn();
  Routine FlyCoin();
  void onTimeOut();
  void onAutoRebet();
  void ShowAutoRebet(bool isOn, bool blShow);
};
