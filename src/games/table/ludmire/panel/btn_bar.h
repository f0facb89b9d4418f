#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/ui/fading.h"
#include "framework/game/ui/key_in_turn.h"
#include "framework/kit/ui/button_table.h"
#include "games/table/ludmire/panel/deal_btn.h"
#include "games/table/ludmire/table/game_app.h"

namespace ludmire {

// The game's buttons, the bet and the win between them, and the player's credit above. The game's stage says which
// buttons can be used and asks what was pressed; the bet and rounds that go by themselves are chosen here.
class PXBtnBar : public Component {
 public:
  enum Btn : int32_t { NONE = -1, DEAL, COLLECT, HALF, WUP, DOUBLE, ADD, MINUS, STOP };

  // In the buttons' order.
  static constexpr std::string_view STATE_NONE = "XHXXXXXH", STATE_FST_READY = "OHXXXOOH",
                                    STATE_FST_PLAYING = "XHXXXXXH", STATE_SND_READY = "OHXXXXXH",
                                    STATE_SND_PLAYING = "XHXXXXXH", STATE_TAKE_OR_DOUBLE = "HOOOOXXH",
                                    STATE_TAKING = "HXXXXXXH", STATE_NO_WIN_TAKING = "XHXXXXXH",
                                    STATE_DOUBLE_PREPARE = "HXHHHXXH", STATE_DOUBLE_BIG_OR_SMALL = "HOHHHXXH",
                                    STATE_DOUBLE_PLAYING = "HXXXXXXH", STATE_AUTO_PLAYING = "HHXXXXXO";
  void SetBtnStates(std::string_view states);               // while rounds go by themselves they wait
  Btn pressed() { return std::exchange(m_pressed, NONE); }  // since it was asked last

  PX_TopBar& topBar() const { return *m_topBar; }
  void SetSlotBarWinMoney(int64_t money);
  void showStake(SEL, int32_t stake);  // in place of the bet, its kind on the deal button; SEL_NONE: the bet
  bool bePlaySlotBarWinScrollSound = false;
  FIELDS(app, info, m_table, m_topBar, m_dealBtn, m_totalBet, m_dealWord, m_stakeWord, m_totalWin, m_autoSpinPanel,
         m_autoSpinBtns, m_autoSpinCounter, m_autoSpinTip, m_fivebarBet, m_infoOdds)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void deal();
  void changeBet(Btn, int step);
  void ShowAutoSpinPanel(bool be);
  void startAutoPlay(int games);
  void followAutoPlay();
  void fillRules();

  Ref<GameApp> app;
  Ref<InfoPages> info;
  Ref<kit::ButtonTable> m_table;
  Ref<PX_TopBar> m_topBar;
  Ref<CustomBtnAutoPlayPanel> m_dealBtn;
  Ref<Label> m_totalBet, m_stakeWord, m_totalWin, m_autoSpinCounter;
  Ref<Label> m_fivebarBet;             // in the rules: from which bet the better odds count
  std::vector<Ref<Label>> m_infoOdds;  // there, the best hand's first
  Ref<Object> m_dealWord;
  Ref<Fading> m_autoSpinPanel, m_autoSpinTip;
  std::vector<Ref<kit::CustomBtn>> m_autoSpinBtns;
  std::string m_btnStates, m_preAutoPlayBtnStates;  // the second: the stage's latest ones
  Btn m_pressed = NONE;
  SecondTap m_second;  // on Stop, in the place of the deal button
  int32_t m_stake = 0;
  int64_t m_win = 0;
  bool m_beAutoplaying = false;
};

}  // namespace ludmire
