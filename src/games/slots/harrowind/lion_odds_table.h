#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/harrowind/rules/records.h"

namespace Harrowind {

// What each prize of the board pays, in its middle; and what the lion has just won.
class LionOddsTable : public Component {
 public:
  Ref<Animator> m_panel;              // "Rest", "Away" and "Back"
  std::vector<Ref<Animator>> m_odds;  // by prize, "Double"; each with a Label
  Ref<Animator> m_win;                // "Win", "Short" and "Leave"
  Ref<Image> m_winSymbol;
  Ref<Label> m_winNumber;
  Ref<Animator> m_surprise;             // "Show" and "Leave"
  std::vector<Ref<Picture>> m_symbols;  // by prize; the last is the gift's
  Ref<GameSoundMgr> SndMgr;

  void Reset(const Odds&, int32_t multiple);
  void SetReadyView();
  Routine PlayNormal(int32_t item, int32_t win);
  Routine PlayShortHit(int32_t item, int32_t win);
  Routine PlaySurprise(int32_t win, Callback<void()> onReadyAddMoney);
  Routine PlayOddsX2();
  Ref<Picture> symbolOf(int32_t item) const;
  FIELDS(m_panel, m_odds, m_win, m_winSymbol, m_winNumber, m_surprise, m_symbols, SndMgr)

 private:
  Routine showWin(int32_t item, int32_t win, std::string motion);
  void showOdds(size_t row, int32_t multiple);
  Odds m_lionOdds;
};

}  // namespace Harrowind
