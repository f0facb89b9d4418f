/*
 * Shows the time left of a count-down as a number, alone or within words, or as a bar that
 * empties. Both ways to start clear the old count-down and set the mode before the base class gets
 * the whole seconds; show then draws the state of the moment, and hide makes it ready for the
 * next.
 */
#include "games/table/chinese_poker/count_down.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(chinese_poker::CountDownHnd)

namespace chinese_poker {

void CountDownHnd::begin(int32_t milliseconds, bool blSound, std::string words, Callback<void()> over) {
  clear();
  m_useProgress = false;
  m_blSound = blSound;
  m_CountMsg = std::move(words);
  startCD(milliseconds / 1000, std::move(over));
}

void CountDownHnd::beginBar(int32_t milliseconds, Callback<void()> over) {
  clear();
  m_useProgress = true;
  // Parts of a second are dropped: 999 gives a count of 0, so the bar starts empty.
  m_Progress->fill = milliseconds < 1000 ? 0 : 1;
  startCD(milliseconds / 1000, std::move(over));
}

void CountDownHnd::hide() {
  tween::killOn(m_Progress);
  root->alpha = 0;
  m_hasWarned = false;
}

void CountDownHnd::show() {
  constexpr int32_t kWarning = 5;
  root->alpha = 1;
  m_Progress->object().parent()->setActive(m_useProgress);
  m_txtNum->object().setActive(!m_useProgress);
  m_CountDownBG->object().setActive(!m_useProgress);
  if (m_useProgress) {
    // Glides for a second to the share that is left, so 3 of 10 seconds lead to 0.3. A total of
    // zero must not be divided by.
    tween::fill(m_Progress, total() > 0 ? float(remaining()) / float(total()) : 0, 1).ease(Ease::Linear);
    return;
  }
  const bool isLate = remaining() <= kWarning;
  m_txtNum->text =
      m_CountMsg.empty() ? text::number(remaining()) : text::replaced(m_CountMsg, "%TIME%", text::number(remaining()));
  m_txtNum->color = isLate ? late : calm;
  if (!m_blSound || !isLate) return;
  auto& sounds = plexaslib::SoundManager::Instance();
  if (remaining() == 0) sounds.StopSound(false), sounds.PlaySound(_countDown_0s);
  // The flag lets the warning sound once, at the first late second shown, even if that is 3; hide
  // resets it.
  if (remaining() > 0 && !std::exchange(m_hasWarned, true)) sounds.PlaySound(_countDown_5s);
}

}  // namespace chinese_poker
