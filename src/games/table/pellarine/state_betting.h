#pragma once

#include "games/table/common/panels/auto_betting.h"
#include "games/table/pellarine/model_ctrl.h"

// One betting phase: the bar comes in, the other seats' bets fly in, and two seconds before the end the table closes.
class Pellarine_StateBetting : public table::AutoBetting {
 public:
  Ref<Pellarine_Join> server;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<betting::RingCountDown> ring;

  Routine run() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(AutoBetting, server, m_betBtnMgr, m_ModelCtrl, m_Avatar, infoPages, ring)

 protected:
  void limited(int area, bool isMax) override;
  void barIsIn() override { ring->m_blSound = true; }
  void timeIsUp() override { board->closeLimitHints(); }
  void accepted() override { infoPages->close(); }
  void refused() override { board->closeLimitHints(); }

 private:
  Routine FlyCoin();
};
