#pragma once

#include <optional>

#include "lobby/icons/window_turn.h"
#include "lobby/raffle/raffle_icon.h"
#include "lobby/raffle/raffle_join.h"
#include "lobby/raffle/raffle_panel.h"

// Drives the raffle; it stands in the template lobby/features for the whole run. After each login it fetches the issues
// and builds the screens from the bundle "raffle". In the lobby it plays a draw that is due and pays its award; in a
// game it shows the bar and the notice. Replies and touches only set flags, which the next frame's state reads.
class Raffle_Main : public Component {
 public:
  int32_t SortPriority = 0;
  FIELDS(SortPriority)

 private:
  ENUM(State, uint8_t, WaitUserClientCreate, CheckEventInfo, GetRaffleInfo, GetRaffleSetting, RaffleDraw,
       GetAwardAndWaitDraw, WaitTake, GetAward, ShowAward, WaitUserAction, InGameAccumulate, InGameShowQualified,
       InGameWait, Closed)
  enum class IconClickMode : uint8_t { Lobby_Enabled, Game_Enabled, Disabled };
  struct Flags {
    bool m_bRecvEventInfoAck, m_bRecvRaffleInfoAck, m_bRecvPreListOfWinnerAck, m_bRecvPre2ListOfWinnerAck, m_bRecvBar;
    bool m_bRaffleDrawOK, m_bTakeClick, m_bRecvGetAwardAck, m_bShowAwardOK, m_bRecvUpdateQualify, m_bQualifyOK;
    bool m_bEventActive;
    int m_iRecvRaffleSettingAck;
  };
  void onStart() override;
  void onUpdate() override;
  void _OnEventLobbyInit();
  void _OnDoLogin();
  void _OnBaseConnectFinish(bool bLoginSuccess);
  void _OnUserClientDisconnected();
  void _NetInit();
  void _CloseEventObj();
  void _UIInit();
  void placeIcon(bool inGame);
  void showIcon(bool);
  void _OnIconClick();
  void showCountdowns();
  Callback<void()> sets(bool Flags::* flag);

  void begin();
  State next();
  State _CheckIssueUpdate();
  State settled();
  void askForSettings();
  static bool takesPart();  // in the draw
  bool mayDraw();
  void _RaffleDraw();
  void beginIdling();
  bool isOverdue() const;
  bool hasGivenUp();

  State m_State = WaitUserClientCreate;
  Flags m_flags{};
  IconClickMode m_iconMode = IconClickMode::Disabled;
  int32_t m_iDrawIssue = -1;
  int64_t m_asked = 0;  // for the winners, on the service's clock
  double m_began = 0;   // the state's latest try
  int m_tries = 0;
  int64_t m_shownSecond = 0;
  std::optional<WindowTurn> m_turn;  // of a draw that is due

  std::vector<Ref<Object>> m_templates;  // icon, main panel, reward, notice
  Ref<Raffle_Join> Join;
  std::optional<Raffle_DrawInfo> DrawInfo;
  Ref<Raffle_IconMgr> IconMgr;
  Ref<Raffle_MainPanelMgr> MainPanelMgr;
  Ref<Raffle_RewardMgr> RewardMgr;
  Ref<Raffle_Notify> Notify;
};
