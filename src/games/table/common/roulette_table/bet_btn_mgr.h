#pragma once

#include "framework/game/round/bet_book.h"
#include "games/table/common/roulette_table/bet_btn_hnd.h"
#include "games/table/common/roulette_table/rules/spots.h"

// The cloth and the racetrack: it tells of presses, shows the chips of its book, and takes them away or pays them when
// the number is known. Whether a bet is allowed is not its business.
class RL_BetBtnMgr : public Component {
 public:
  Ref<Object> m_betBtnAnchor;  // holds Button_0 to Button_156
  Ref<Object> DEF_TF_OUT_SIT, DEF_TF_WIN_SIT, DEF_TF_TAKE_SIT, m_goWinChipEftBase;
  Ref<Button> m_btnTrack_L, m_btnTrack_M, m_btnTrack_R;
  Ref<RL_ChipPool> ChipPool;
  Ref<RL_SoundMgr> SndMgr;

  betting::BetBook book{roulette_table::MAX_BET_BTN_NUM};
  Event<const roulette_table::Numbers& /*spots*/, bool /*by the racetrack*/> pressed;
  Event<> m_cbUnPressed;

  void setAllBtnEnable(bool);
  void clear();
  RL_BetBtnHnd& spot(int btnID) const { return *m_aryBetBtn.at(size_t(btnID)); }

  Routine callRecoverChipAnim(int resultBallID);  // marks the winners, and ends when the losers are gone
  Routine callWinChipAnim(int resultBallID);      // ends when the win lies there
  void callCleanWinChip();
  FIELDS(m_betBtnAnchor, DEF_TF_OUT_SIT, DEF_TF_WIN_SIT, DEF_TF_TAKE_SIT, m_goWinChipEftBase, m_btnTrack_L,
         m_btnTrack_M, m_btnTrack_R, ChipPool, SndMgr)

 protected:
  void onStart() override;

 private:
  void listen(Button&, roulette_table::Numbers spots, bool isTrack);
  void callBetBtnShowChip(int btnID);
  void WinChipEftInit();

  std::vector<Ref<RL_BetBtnHnd>> m_aryBetBtn;
  std::vector<Ref<Button>> m_buttons;
  std::vector<Ref<Object>> m_vecWinChipEft;
};
