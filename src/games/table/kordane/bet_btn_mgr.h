#pragma once

#include "framework/game/round/bet_book.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/kordane/bet_btn_hnd.h"
#include "games/table/kordane/rules/game_data.h"

// The four areas, which show what the book holds, on a panel that tilts up for the betting; and the chips' ways at the
// end of a round.
class Kordane_BetBtnMgr : public Component {
 public:
  std::vector<Ref<Kordane_BetBtnHnd>> m_vecBetBtn;
  Ref<Object> m_PanelRoot;
  Ref<Panel> m_DarkWithoutUI;
  Ref<GameSoundMgr> SndMgr;
  float DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN = 2, DEF_WAIT_MOVE_COIN_TIME_NO_WIN = 2;
  float DEF_WAIT_MOVE_WIN_COIN_TIME = 3.5f, DEF_WAIT_MOVE_WIN_COIN_TIME_2 = 1, DEF_COIN_MOVE_TIME = 0.5f;
  betting::BetBook book{KordaneProtocol::kAreas};

  Kordane_BetBtnHnd& area(int betID) const { return *m_vecBetBtn.at(size_t(betID)); }
  void setUp(const Kordane_GameData&, const std::vector<betting::ChipKind>&);
  void clear();
  void setOpen(bool);  // Dragon and Tiger exclude each other
  void showOthers(const Kordane_GameData&);
  void ClearOtherPlayerCoin();
  void onSocial(bool isOn);

  void SetBetPanelUp();  // the areas open when it is there
  void SetBetPanelDown(bool isIgnorePanel);
  void ShowResult(const Kordane_GameData&);
  void moveChips(bool hasWon);

  FIELDS(sized(m_vecBetBtn, KordaneProtocol::kAreas), m_PanelRoot, m_DarkWithoutUI, SndMgr,
         DEF_WAIT_MOVE_COIN_TIME_HAVE_WIN, DEF_WAIT_MOVE_COIN_TIME_NO_WIN, DEF_WAIT_MOVE_WIN_COIN_TIME,
         DEF_WAIT_MOVE_WIN_COIN_TIME_2, DEF_COIN_MOVE_TIME)
  METHODS(onSocial)

 protected:
  void onStart() override;

 private:
  Tween tilt(float degrees, float secs);
  Routine MoveLoseCoin(float wait);
  Routine MoveWinCoin();

  bool m_isOpen = false;
};
