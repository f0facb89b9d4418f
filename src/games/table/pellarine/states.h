#pragma once

#include "framework/game/round/count_down.h"
#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/tiered_result.h"
#include "games/table/pellarine/bet_btn_mgr.h"
#include "games/table/pellarine/model_ctrl.h"

// Until the next round begins.
class Pellarine_StateWait : public betting::TableState {
 public:
  Ref<betting::WaitLabel> WaitToBeSeated;
  Routine run() override;
  FIELDS_ON(TableState, WaitToBeSeated)
};

// The dice come in, and the banker or the highest bettor sets their faces for the throw. The others follow.
class Pellarine_StateChooseDice : public betting::TableState {
 public:
  Ref<Pellarine_Join> join;
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_AvatarControl> m_Avatar;
  Ref<betting::RingCountDown> m_cdHnd;
  Ref<betting::RoundMessage> m_DiceMessage;
  Ref<TextAsset> m_LangTxt;

  Routine run() override;
  void clear() override;
  FIELDS_ON(TableState, join, m_ModelCtrl, m_Avatar, m_cdHnd, m_DiceMessage, m_LangTxt)

 private:
  Routine BetBarBtnIn();
  void _send_FINAL_CHOOSE_REQ();
  void onRecv_UPDATE_CHOOSE_DICE_STATE();
  void tell(std::string_view key, Color letters, Color band, float alpha, float fadeIn, float stay = -1);
  bool isByPlayer() const { return join->data.choice.m_iDiceChooseType == PellarineProtocol::Player; }
  bool isChooser() const { return isByPlayer() && join->data.choice.m_cDiceChooseSeatOne == 1; }

  bool m_bConfirm = false;
  float m_fChkChooseDiceStateTime = 1;
};

// The throw, until the server settles the round.
class Pellarine_StatePlay : public betting::TableState {
 public:
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<table::AutoRebet> autoRebet;
  Routine run() override;
  void finish() override { m_ModelCtrl->finishThrow(); }
  FIELDS_ON(TableState, m_ModelCtrl, autoRebet)
};

class Pellarine_StateResult : public table::TieredResult {
 public:
  Ref<Pellarine_ModelCtrl> m_ModelCtrl;
  Ref<Pellarine_BetBtnMgr> m_betBtnMgr;
  FIELDS_ON(TieredResult, m_ModelCtrl, m_betBtnMgr)

 protected:
  Routine show() override;
};
