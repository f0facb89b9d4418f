#pragma once

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "framework/kit/runtime/utility.h"
#include "games/slots/fennow_plus/rules/records.h"

class PX_UNumberAnimation;

namespace FennowPlus {

// One jackpot's value above the reels, on fire while it is being won.
class JPBoard : public Component {
 public:
  Ref<Label> m_value;
  Ref<Object> m_fire;

  void SetJPValue(int32_t value) { m_value->text = text::number(inCents(value)); }
  void ShowDefaultState() { m_fire->setActive(false); }
  void PlayEffect() { m_fire->setActive(true); }

  FIELDS(m_value, m_fire)

 protected:
  void onCreate() override { ShowDefaultState(); }
};

// The three jackpots: girls, tigers, monkeys. Their boards creep to what the server says, and show what the player's
// bet would win of each. A jackpot that is won swoops in on a panel, and is counted out when the player takes it.
class Jackpots : public Component {
 public:
  static constexpr int kJackpots = 3;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<JPBoard>> m_jpBoard;
  std::vector<Ref<Label>> m_infoPageJpNumbers;  // the same on the pages of rules
  Ref<Object> m_jpWin;                          // the panel
  std::vector<Ref<Object>> m_title;             // on it, one for each jackpot
  Ref<PX_UNumberAnimation> m_win;
  Callback<int32_t()> totalBet;

  void InitializeJPRolling(const ST_ThemeSetting&, const ST_JPMoney&);  // at a join: the values show at once
  void _UpdateJPRollingTo(const ST_JPMoney&);
  void Release();  // none is being won any more
  void HideAll();

  Routine Play(int jackpot, int32_t win);
  Routine Take(int jackpot, int32_t totalWin);

  FIELDS(SndMgr, m_jpBoard, m_infoPageJpNumbers, m_jpWin, m_title, m_win)

 protected:
  void onCreate() override { HideAll(); }

 private:
  Routine _UpdateJPView();
  void show(int jackpot);
  int tierOf(int jackpot) const;
  int32_t creditOf(const std::vector<int32_t>& cents) const;

  std::vector<kit::RollingValue> m_jpRolling;
  std::vector<int32_t> m_levels[kJackpots], m_percents[kJackpots];
  int32_t m_ratio = 1;
  int m_playing = -1;  // which is being won: it stands still
  int m_tiers[kJackpots] = {};
  Run m_view;
};

}  // namespace FennowPlus
