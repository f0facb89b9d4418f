#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/ui/key_in_turn.h"
#include "framework/game/ui/number_animation.h"
#include "framework/kit/ui/button_table.h"
#include "games/arcade/mobrel/table/game_app.h"

namespace mobrel {

// The game's buttons, the bet and the win between them, and the player's credit above. The game's stage says which
// buttons can be used and asks what was pressed; only the bet is changed here.
class PXBtnBarCtl : public Component {
 public:
  enum Btn : int32_t { NONE = -1, SPIN, STOP, TAKE, START, MAX_SPIN, EXTRA_SPIN, ADD, MINUS };

  // In the buttons' order.
  static constexpr std::string_view STATE_NONE = "XHHHXXXX", STATE_FST_READY = "OHHHOXOO", STATE_SND_READY = "OHHHOOOO",
                                    STATE_SND_READY_TAKE = "HHOHXOXX", STATE_SPIN_CLICKED = "HXHHXXXX",
                                    STATE_SPIN_STOP_ENABLE = "HOHHXXXX", STATE_SPIN_STOPED = "HXHHXXXX",
                                    STATE_SND_TAKE_ENABLE = "HHOHXXXX", STATE_SND_TAKED = "XHHHXXXX",
                                    STATE_BONUS_WAIT_START = "HHHOXXXX", STATE_BONUS_START_CLICKED = "HXHHXXXX",
                                    STATE_BONUS_STOP_ENABLE = "HOHHXXXX", STATE_BONUS_STOP_DISABLED = "HXHHXXXX";
  void SetBtnStates(std::string_view states);
  Btn pressed() { return std::exchange(m_pressed, NONE); }  // since it was asked last

  Purse& purse() const { return m_topBar->purse; }
  void SetSlotBarWinMoney(int32_t money, bool beNow);
  FIELDS(app, info, m_table, m_topBar, m_totalBet, m_totalWin, m_fingerStart, m_fingerAddBet, m_cornerOdds,
         m_bonusTotalBet, m_bonusPercent, PXSlotBarTotalWinScrollTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void press(Btn);
  void changeBet(Btn, int step);
  void fillRules();

  Ref<GameApp> app;
  Ref<InfoPages> info;
  Ref<kit::ButtonTable> m_table;
  Ref<PX_TopBar> m_topBar;
  Ref<Label> m_totalBet;
  Ref<PX_NumberAnimation> m_totalWin;
  Ref<Object> m_fingerStart, m_fingerAddBet;
  std::vector<Ref<Label>> m_cornerOdds, m_bonusTotalBet, m_bonusPercent;  // in the rules: the bets that count from
  float PXSlotBarTotalWinScrollTime = 0.8f;
  Btn m_pressed = NONE;
  SecondTap m_second;  // in the place of Spin
  std::string m_states;
  bool m_beShowFingerAddBet = true;  // until the player has changed the bet
};

}  // namespace mobrel
