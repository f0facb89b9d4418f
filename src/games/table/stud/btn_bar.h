#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/fading.h"
#include "framework/kit/ui/button_table.h"
#include "games/table/stud/bet_slide_bar.h"

namespace stud {

// What the player can do: bet, call, fold; leave the table after this hand; and the credit above. It sends nothing: the
// table asks for the answer.
class BtnBarCtl : public Component {
 public:
  // In the buttons' order: bet, check, fold, call, raise, show hand, show cards.
  static constexpr std::string_view STATE_NONE = "HHHHHHH", STATE_ROLL_BET_CHECK = "OOOHHOH",
                                    STATE_ROLL_CALL_RAISE = "HHOOOOH", STATE_ROLL_CALL = "HHOOHOH",
                                    STATE_ROLL_ZEZURARU = "HHOHHOH", STATE_SHOWCARD = "HHHHHHO";
  void SetBtnStates(std::string_view states);
  std::optional<ZEZURARU_ROLL_ACK> answer;  // the player's, to what he was asked last
  int32_t callBet = 0;                      // what that takes
  Event<> showCards;

  bool beContinueNextTurn = true;  // the player stays for another hand
  void EnableTopBarBtn(bool be);
  void ShowExitRoomBtn(bool beShow, bool beEnable);       // in the place of the home button
  void ShowExitRoomFocusBtn(bool beShow, bool beEnable);  // the same, pressed
  void TrigerClickExitRoom();

  Purse& purse() const { return m_topBar->purse; }
  FIELDS(app, sounds, info, slider, m_table, m_topBar, m_betValue, m_raiseValue, m_callValue, m_exitRoomBtn,
         m_exitRoomBtnFocus, m_exitRoomTip, m_infoRate, topBarRollUpTime, exitRoomTipTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  enum Btn : uint8_t { BET, CHECK, FOLD, CALL, RAISE, ZEZURARU, SHOWCARD };
  void press(Btn);
  void stay();
  void showExit(bool beShow, bool beFocus, bool beEnable);

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  Ref<InfoPages> info;
  Ref<BetSlideBarCtl> slider;
  Ref<kit::ButtonTable> m_table;
  Ref<PX_TopBar> m_topBar;
  Ref<Label> m_betValue, m_raiseValue, m_callValue;
  Ref<kit::CustomBtn> m_exitRoomBtn, m_exitRoomBtnFocus;
  Ref<Fading> m_exitRoomTip;
  Ref<Label> m_infoRate;  // on the page of rules
  float topBarRollUpTime = 0.8f, exitRoomTipTime = 2.5f;
  bool m_beTopBarOn = true;
};

}  // namespace stud
