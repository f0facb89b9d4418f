/*
 * Writes the numbers on a firestorm's board. Init resets it with the clock showing, SetFishWin
 * counts the win up while the storm runs, and SetGameWin hides the clock and rolls up the final
 * product in its place.
 */
#include "games/fish/brindor3/ui/firestorm_panel.h"

REGISTER_COMPONENT(Brindor3::UI::FirestormPanel)

namespace Brindor3::UI {

void FirestormPanel::Init(float time) {
  m_Time->object().setActive(true);
  m_GameWin->object().setActive(false);
  SetTime(time);
  SetOddsLevel(1);
  SetFishWin(0, false);
}

void FirestormPanel::SetTime(float time) { m_Time->text = text::number(std::max(time, 0.f), "00.00"); }

void FirestormPanel::roll(const Ref<Label>& label, int32_t from, int32_t to) {
  constexpr float kRolls = 0.75f;
  // A roll still under way on this label has to stop, or both would write to it.
  tween::killOn(label);
  tween::value(
      label, 0, 1, kRolls,
      {label.get(),
       [label, from, to](float part) { label->text = std::to_string(from + int32_t(float(to - from) * part)); }})
      .ease(Ease::Linear)
      .onDone({label.get(), [label, to] { label->text = std::to_string(to); }});
}

void FirestormPanel::SetFishWin(int32_t win, bool smooth) {
  // m_shown takes the new target at once, so a win that comes in mid-roll starts from the previous
  // target, not from the number on screen.
  const int32_t before = std::exchange(m_shown, win);
  if (smooth) return roll(m_FishWin, before, win);
  tween::killOn(m_FishWin);
  m_FishWin->text = std::to_string(win);
}

void FirestormPanel::SetGameWin(int32_t win) {
  m_Time->object().setActive(false);
  m_GameWin->object().setActive(true);
  roll(m_GameWin, 0, win);
}

}  // namespace Brindor3::UI
