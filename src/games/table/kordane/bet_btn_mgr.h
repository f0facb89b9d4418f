#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/kordane/bet_btn_hnd.h"
#include "games/table/kordane/join.h"

// The four areas on a panel that tilts up for the betting, and the chips' ways at the end of a round.
class Kordane_BetBtnMgr : public betting::BetBoard {
 public:
  Ref<Kordane_Join> join;
  Ref<Object> m_PanelRoot;
  Ref<Panel> m_DarkWithoutUI;
  Ref<GameSoundMgr> SndMgr;
  float DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN = 2, DEF_WAIT_MOVE_COIN_TIME_NO_WIN = 2;
  float DEF_WAIT_MOVE_WIN_COIN_TIME = 3.5f, DEF_WAIT_MOVE_WIN_COIN_TIME_2 = 1, DEF_COIN_MOVE_TIME = 0.5f;

  Kordane_BetBtnHnd& area(int betID) const { return dynamic_cast<Kordane_BetBtnHnd&>(*m_vecBetBtn.at(size_t(betID))); }
  void setUp(const std::vector<betting::ChipKind>&);
  void setOpen(bool) override;  // Dragon and Tiger exclude each other
  void showOthers();
  void ClearOtherPlayerCoin();
  void onSocial(bool isOn);

  void SetBetPanelUp();
  void SetBetPanelDown(bool isIgnorePanel);
  void ShowResult();
  void moveChips(bool hasWon);

  FIELDS_ON(BetBoard, join, m_PanelRoot, m_DarkWithoutUI, SndMgr, DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN,
            DEF_WAIT_MOVE_COIN_TIME_NO_WIN, DEF_WAIT_MOVE_WIN_COIN_TIME, DEF_WAIT_MOVE_WIN_COIN_TIME_2,
            DEF_COIN_MOVE_TIME)
  METHODS(onSocial)

 protected:
  void onCreate() override;

 private:
  template <class Do>
  void forEach(Do todo) const {
    for (int id = 0; id < KordaneProtocol::kAreas; ++id) todo(area(id));
  }
  Tween tilt(float degrees, float secs);
  Routine MoveLoseCoin(float wait);
  Routine MoveWinCoin();
};
