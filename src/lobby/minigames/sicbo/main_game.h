#pragma once

#include "framework/game/core/state_step.h"
#include "lobby/minigames/sicbo/bet_console.h"
#include "lobby/minigames/sicbo/draw.h"
#include "lobby/minigames/window.h"

namespace MiniGame {

// The first mini sic bo's window. Its rounds go on while it is closed.
class RaduDovev : public PX_MiniGame {
 public:
  RaduDovev() : PX_MiniGame(Usage::OLDRADUDOVEV_OPEN) {}
  void ShowMainUI() override;
  void CloseMainUI() override;
  void loadHistory();

  static inline Ref<RaduDovev> current;
  std::vector<Ref<Object>> m_vec_goMGSicboUI;  // pages, which close with the window
  Ref<sicbo::GameMsgMgr> m_banner;
  FIELDS_ON(PX_MiniGame, m_vec_goMGSicboUI, m_banner)
  METHODS(CloseMainUI, AntiScaleUI, SetToTop, loadHistory)

 protected:
  void onCreate() override {
    PX_MiniGame::onCreate();
    current = this;
  }
  void tellSilence() override { m_banner->showMsg(silenceText()); }
};

}  // namespace MiniGame

// Opens that window from the lobby, and lies wherever the player has dragged it. It is there while the game is.
class MG_LobbyBtnDrag : public MG_EventTriggerDrag {
 protected:
  void onUpdate() override;
  void onDown(const Pointer&) override;
  void onDragBegin(const Pointer&) override;
  void onClick() override;

 private:
  bool m_bDragged = false;
};

// Follows the service's phase of the round, a frame later, and drives console, dice, titles and roads.
class MGSicbo_Main : public Component {
 public:
  ENUM(State, int32_t, INIT, BET, STOP, DRAW, RESULT)
  void SetupGame();

  Ref<MiniGame::RaduDovev> m_window;
  Ref<MGSicbo_BetConsoleCtrl> m_betConsoleCtrl;
  Ref<MGSicbo_BetInfoMgr> m_betInfoMgr;
  Ref<MGSicbo_DrawMgr> m_drawMgr;
  Ref<MGSicbo_WinMgr> m_winMgr;
  Ref<sicbo::GameMsgMgr> m_gameMsgMgr;
  Ref<MGSicbo_Timer> m_TimerBetEnd, m_TimerNextRound;
  Ref<sicbo::BeadRoad> m_Beads;
  Ref<Label> m_BeadCount;
  Ref<Object> m_Ring;  // around the newest draw
  FIELDS(m_window, m_betConsoleCtrl, m_betInfoMgr, m_drawMgr, m_winMgr, m_gameMsgMgr, m_TimerBetEnd, m_TimerNextRound,
         m_Beads, m_BeadCount, m_Ring)

 protected:
  void onUpdate() override;

 private:
  void enter(State, bool isNewJoin);
  void startBetting(bool isNewJoin);
  void sendBetReq(int32_t bet, sicbo::BetType);
  void recvBetAck();
  void onRefused(int32_t result);
  void updateBetInfo();
  void showRecord();
  StateStep<State> m_state;
};
