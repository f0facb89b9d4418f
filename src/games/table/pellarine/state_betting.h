#pragma once

#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/chip_betting.h"
#include "games/table/pellarine/model_ctrl.h"

// One betting phase: the bar comes in, the other seats' bets fly in, and two seconds before the end the table closes.
class Pellarine_StateBetting : public table::ChipBetting {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<Pellarine_InfoPageCtrl> infoPages;
  Ref<table::AutoRebet> autoRebet;

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  FIELDS_ON(ChipBetting, join, m_betBtnMgr, m_ModelCtrl, m_Avatar, infoPages, autoRebet)

 protected:
  void onStart() override;
  void onPress(int area) override;
  void onAnswer(Seat::Answer) override;

 private:
  void begin();
  Routine invite();
  Routine FlyCoin();
};
