#pragma once

#include "framework/game/round/round_game.h"
#include "games/table/baccarat/bet_panel_info.h"
#include "games/table/baccarat/history_ui_mgr.h"
#include "games/table/baccarat/message_ctrl.h"
#include "games/table/baccarat/payout.h"
#include "games/table/baccarat/poker_move_ctrl.h"
#include "games/table/baccarat/ui_ctrl.h"
#include "games/table/baccarat/voices.h"

// For those who direct the table's parts and know no round.
struct Baccarat_Part : Component {
  template <class F>
  void fields(F&) {}
};

// The parts of the table, for those who direct them. The scene has one of each.
template <class Part>
class Baccarat_GlobalRes : public Part {
 public:
  Ref<Baccarat_Client> join;
  Ref<Baccarat_AudioManager> audio;
  Ref<Baccarat_Voices> voices;
  Ref<Baccarat_UI_Ctrl> m_UI_Ctrl;
  Ref<Baccarat_WaitDisplay> waitDisplay;
  Ref<Baccarat_ButtonAndBetPanelBtn> m_BtnAndBetPanelBtn;
  Ref<Baccarat_BetPanelInfo> m_PanelInfo;
  Ref<Baccarat_Payout> payout;
  Ref<Baccarat_ModelCtrl> m_ModelCtrl;
  Ref<Baccarat_PokerMoveCtrl> m_PokerMoveCtrl;
  Ref<Baccarat_PokerSeeMgr> m_PokerSeeMgr;
  Ref<Baccarat_HistoryUIMgr> m_HisUIMgr;
  Ref<Baccarat_MessageCtrl> m_MessageCtrl;
  FIELDS_ON(Part, join, audio, voices, m_UI_Ctrl, waitDisplay, m_BtnAndBetPanelBtn, m_PanelInfo, payout, m_ModelCtrl,
            m_PokerMoveCtrl, m_PokerSeeMgr, m_HisUIMgr, m_MessageCtrl)

 protected:
  Baccarat_GameData& data() const { return join->data; }
  betting::BetBook& book() const { return m_BtnAndBetPanelBtn->book; }
};
