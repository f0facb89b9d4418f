#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/client/game_link.h"
#include "framework/game/round/banners.h"
#include "framework/game/show/show_info_hnd.h"
#include "games/table/common/roulette_table/bet_bar_btn_mgr.h"
#include "games/table/common/roulette_table/history_mgr.h"
#include "games/table/common/roulette_table/odds_hnd.h"
#include "games/table/common/roulette_table/result.h"
#include "games/table/common/roulette_table/reward_mgr.h"
#include "games/table/common/roulette_table/roulette_ctrl.h"

// The parts of a roulette's screen, and those stretches of a round that look the same in both games. A game's own flow
// says when they come.
class RL_UIMgr : public Component {
 public:
  Ref<GameLink> link;
  Ref<RL_RouletteCtrl> RouletteCtrl;
  Ref<RL_HistoryMgr> HistoryMgr;
  Ref<RL_BetBarBtnMgr> BetBarBtnMgr;
  Ref<betting::BetResultBanner> betResult;
  Ref<RL_BetBtnMgr> BetBtnMgr;
  Ref<RL_RewardMgr> RewardMgr;
  Ref<RL_Result> Result;
  Ref<RL_OddsHnd> OddsHnd;
  Ref<RL_SoundMgr> SndMgr;
  Ref<PX_TopBar> TopBar;
  Ref<pX_ShowInfoHnd> InfoHnd;
  Ref<Object> prompt;  // a band with a label

  void enterRoom(const roulette_table::RoomSetting&, roulette_table::Numbers units);
  void showPrompt(int32_t commonString);
  void showPrompt(std::string words);
  void hidePrompt() { prompt->setActive(false); }
  void hidePanels();  // racetrack and history
  bool showsInfo() const { return InfoHnd->m_goInfo->activeSelf(); }

  void beginRound(const roulette_table::Numbers& hot, const roulette_table::Numbers& cold);
  void bringWheel(float musicVolume = -1);
  Routine markResult(int ballNum, bool hasBet);  // the wheel leaves, the marker comes, the losers go
  Routine payOut(int ballNum, int32_t win);      // as chips, which are swept to the player
  std::string_view cheer(int32_t win);           // gives the name of the sound that it played; "" without a win
  Routine showWin(int32_t win) { return RewardMgr->show(win, isBigWin(win)); }
  Routine takeWin(int32_t win);  // from the bar into the credit
  void endRound();
  void clear();  // whatever was going on
  void onInfoClick();
  FIELDS(link, RouletteCtrl, HistoryMgr, BetBarBtnMgr, betResult, BetBtnMgr, RewardMgr, Result, OddsHnd, SndMgr, TopBar,
         InfoHnd, prompt)

 private:
  bool isBigWin(int32_t win) const { return win >= int64_t(100) * m_iMoneyRatio; }

  int32_t m_iMoneyRatio = 0;
};
