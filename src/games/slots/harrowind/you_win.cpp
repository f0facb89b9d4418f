/*
 * Shows a large win in steps: begin sets the amount to 0 and starts the coins and the words,
 * countUp raises the amount once the words are in, and rest waits for a touch that closes the
 * show. Hide breaks off the count and the wait.
 */
#include "games/slots/harrowind/you_win.h"

#include "engine/motion/players.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/seat/until_touched.h"

REGISTER_COMPONENT(Harrowind::YouWin)

namespace Harrowind {

void YouWin::rain(bool isOn) {
  for (const Ref<Particles>& coins : m_src->object().below<Particles>()) coins->emits = isOn;
}

void YouWin::begin(std::string_view state) {
  m_winNumber->text = "0";
  m_src->object().setActive(true);
  m_shade->setActive(true);
  rain(true);
  m_src->play(state);
}

Routine YouWin::PlayYouWin(int32_t win, Ref<Picture> symbol) {
  m_symbol->setEnabled(bool(symbol));
  m_symbol->picture = symbol;
  begin("You");
  co_await seconds(m_src->lengthOf("You"));
  co_await countUp(win);
}

Routine YouWin::playBonusWin(int32_t win) {
  m_symbol->setEnabled(false);
  begin("Bonus");
  co_await seconds(m_src->lengthOf("Bonus"));
  co_await countUp(win);
}

// Slowly at first.
Routine YouWin::countUp(int32_t win) {
  constexpr float kSecs = 2.4f, kSlowUntil = 0.4f, kSlowShare = 0.15f;
  SndMgr->Play("SD_04GetF", 0, true);
  const auto write = [this, win](float t) {
    // The first 0.4 of the time brings 15 percent of the win, the rest the other 85: at t = 0.2 it
    // is 7.5 percent, at 0.7 it is 57.5. At the end win itself is written, free of rounding.
    const float share = t < kSlowUntil ? t / kSlowUntil * kSlowShare
                                       : kSlowShare + (t - kSlowUntil) / (1 - kSlowUntil) * (1 - kSlowShare);
    m_winNumber->text = text::number(inCents(t < 1 ? int32_t(double(win) * share) : win));
  };
  co_await tween::value(this, 0, 1, kSecs, {this, write}).ease(Ease::Linear);
  SndMgr->StopSoundByName("SD_04GetF");
  rain(false);
}

void YouWin::rest() {
  m_shade->setActive(false);
  if (m_src->object().active()) m_resting = start(leaveAtTouch());
}

Routine YouWin::leaveAtTouch() {
  co_await untilTouched();
  m_src->object().setActive(false);
  SndMgr->StopMusic();
}

void YouWin::Hide() {
  // Otherwise the old wait would go on, and a later touch would close the next show and stop the
  // music.
  m_resting.stop();
  tween::killOn(this);
  SndMgr->StopSoundByName("SD_04GetF");
  m_shade->setActive(false);
  m_src->object().setActive(false);
}

}  // namespace Harrowind
