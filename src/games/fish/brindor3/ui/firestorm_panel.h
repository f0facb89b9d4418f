#pragma once

#include "engine/engine.h"

namespace Brindor3::UI {

// The board of a seat's firestorm: the time that is left, the multiplier, and what the fish are worth; at the end the
// product.
class FirestormPanel : public Component {
 public:
  void Init(float time);
  void SetTime(float time);
  void SetOddsLevel(int32_t level) { m_Odds->text = "x" + std::to_string(level); }
  void SetFishWin(int32_t win, bool smooth);
  void SetGameWin(int32_t win);
  FIELDS(m_Time, m_Odds, m_FishWin, m_GameWin)

 private:
  void roll(const Ref<Label>&, int32_t from, int32_t to);

  Ref<Label> m_Time, m_Odds, m_FishWin, m_GameWin;
  int32_t m_shown = 0;
};

}  // namespace Brindor3::UI
