#pragma once

#include "entry/catalogue/game_icon_data.h"
#include "framework/game/downbar/game_down_bar_btn_mgr.h"
#include "net/transport/patience.h"
#include "platform_slots/client/slot_lobby_agent.h"
#include "platform_slots/lobby/player_bet_data.h"
#include "platform_slots/lobby/state_cycle.h"
#include "session/core/credit.h"

class Common_SlotRewardManager_V2;
class Lobby_TopBar;
class PX_U_ExtraBetPanelCtrl;

namespace VyrnSlotGame {

// One stay in a platform slot, from the application's side. It enters the game through the agent, puts the
// application's bars into its scene, follows each spin with its own states, keeps bet and credit in step with the
// platform, and shows wins and errors. The game is left when it is destroyed.
class PlatformSlotVisit : public Component {
 public:
  ENUM(State, int32_t, Init, InitFinish, WaitForSpin, Spin, WaitForProcEnd, CheckEvent, End)

  void enter(const GameIconData&, const SlotGameConfig&);

  // For a game that shows its free games' total itself: the win show for `shown`, as large as `total` deserves.
  void CallPlatformRewardShow(int64_t total, int64_t shown);
  bool IsRewardEnd() const;

 protected:
  void onUpdate() override;
  void onDestroy() override;

 private:
  using Agent = SlotLobbyAgent;
  using Buttons = PX_U_GameDownBarBtnMgr;
  static constexpr int64_t PlayerBalanceUpperlimit = 100'000'000;

  // platform_slot_visit.cpp: bars, the cycle of a spin, bets and credit
  void BindLobbyAgentEvent();
  void OnInitUIAndAward();
  void OnStartGameCmdResp(const Json&);
  void OnGameIsReady();
  void OnWaitForSpin();
  void OnClickSpinBtn();
  void OnClickStartBtn();
  void OnClickChangeBetBtn();
  void OnClickAutoSpinBtn(bool);
  void OnClickSoundBtn();
  void OnSpin();
  Json OnSendCustomSpinCmd();
  Va2::User::Credit& credit();
  int64_t money() { return credit().now(); }
  void askForBalance(uint32_t moment);
  void takeBalance(const Json& reply);
  void OnProcessFinished();
  void showMoney();
  void setButtons(Buttons::Status);
  void tellAgentTheBet();
  void tellGameTheBet();

  // platform_slot_shows.cpp: wins, errors, the extra bet, the testers' panel
  void OnShowWinEffectProc();
  void showBigWin(int64_t amount, double odds);
  double GetCurrentFreeGameWinOdds(int64_t amount) const;
  void SetDownBarMsg(std::string_view);
  void OnShowWinAnim();
  void OnEnterSpGame();
  void OnSpGameEnded();
  void OnShowFreeGameBarSpinTimes();
  void OnGameError();
  void setUpExtraBet();
  void createCheatPanel();

  Ref<Agent> m_SlotLobbyAgent;
  Ref<Lobby_TopBar> m_SlotTopBar;
  Ref<PX_U_GameDownBar> m_SlotDownBar;
  Ref<Common_SlotRewardManager_V2> m_SlotAwardMgr;
  Ref<PX_U_ExtraBetPanelCtrl> m_ExtraBetPannel;
  StateCycle<State> m_state;
  Buttons::Status m_buttons = Buttons::DISABLE;
  PlexaPlayerBetData m_PlayerBetData;
  int32_t cur_BetVal = 0;  // the last that the game was told of as a change
  int32_t Sg_State = -1, m_iSlotCheatKey = 0;
  bool m_bInGameIsLandscape = true, m_bVyrnIsEveryFreeGameShowReward = true;
  Va2::User::Credit m_ownCredit;  // while there is no session: a developer plays the slot alone
  uint32_t m_askedAt = 0;         // as the session's credit counts moments
  Patience m_answer;              // for the platform's reply; a recorded one is not awaited
  bool m_bIsInStartGameRecovery = false, m_bRecoveryClearFreeWinMessage = false,
       b_IsFreeGameEveryNextFeverNoWin = false;
  QEB_GAME_EX::Subscriptions m_heard;
};

}  // namespace VyrnSlotGame

namespace PX_VyrnSlotGame {

// A picture of the game's that pops up while the offer of the extra bet explains itself.
class PX_ExtraBetActive : public Component {
 public:
  void SetExtraBetContentPic(Ref<Picture>, Vec3 scale);
  void Init();
  void DoActive(Callback<void()> done);
  Ref<Image> m_img;
  Ref<Object> m_tf;  // what grows; none: the picture
  FIELDS(m_img, m_tf)
};

}  // namespace PX_VyrnSlotGame
