/*
 * Counts a bonus down and shows its time and multiplier. StartFlame sets the clock going from the
 * time last set, onUpdate takes off each frame's share, and at zero the callback is told. PlusTime
 * can restart a clock that has run out, but after StopFlame additions are ignored until the next
 * StartFlame.
 */
#include "games/fish/common/ui/flame_menu.h"

REGISTER_COMPONENT(fish::FlameMenu)

namespace fish {

void FlameMenu::Toggle(bool isOn) {
  _timerEnabled = false;
  m_timesComing = 0;
  object().setActive(isOn);
}

void FlameMenu::PlayAnimation() {
  animator->play("in");
  m_ready = start(sayReady());
}

Routine FlameMenu::sayReady() {
  co_await seconds(5.5);
  m_Sound->PlaySFX(Sfx::FLAME_READY);
  animator->trigger("ready");
}

void FlameMenu::PlayGoAnim() {
  m_ready.stop();  // a short one begins at once
  m_Sound->PlaySFX(Sfx::FLAME_GO);
  animator->trigger("go");
}

void FlameMenu::StartFlame(Callback<void()> timeupCallback) {
  _stopped = false;
  _timerEnabled = true;
  _onTimeup = std::move(timeupCallback);
}

void FlameMenu::StopFlame() {
  _stopped = true;
  _timerEnabled = false;
  SetTime(0);
}

void FlameMenu::onUpdate() {
  if (!_timerEnabled || _timerPaused) return;
  SetTime(_bonusTime - Clock::dt());
  if (_bonusTime > 0) return;
  _timerEnabled = false;
  // Time announced by expectTime is still on its way, so the end is not reported yet; PlusTime
  // sets the clock going again.
  const bool goesOn = m_WaitsForTimes && m_timesComing > 0;
  if (_onTimeup && !goesOn) _onTimeup();
}

void FlameMenu::SetTime(float time) {
  _bonusTime = time;
  // Only the display stops at zero: at -0.01 the field keeps its value, and five more seconds make
  // 4.99.
  const std::vector<std::string> digits = text::split(text::number(std::max(time, 0.f), "00.0"), ".");
  txtTime_1->text = digits.front();
  txtTime_2->text = digits.back();
}

void FlameMenu::SetOdds(int32_t odds) {
  _curOdds = odds;
  txtOdds->text = std::to_string(odds);
}

void FlameMenu::PlusTime(int32_t time) {
  m_timesComing = std::max(0, m_timesComing - 1);
  if (_stopped) return;
  _timerEnabled = true;
  SetTime(_bonusTime + float(time));
}

bool FlameMenu::covers(Vec2 onTheCanvas) const {
  // The board grows by the number's size so that the number's centre can be tested as a point: a
  // board 200 wide covers centres less than 160 away.
  constexpr Vec2 kNumber{120, 60};
  const Ref<Object> board = leftTransform->parent();
  const Vec2 apart = onTheCanvas - vec2(board->pos()), room = (board->size() + kNumber) * 0.5f;
  return object().activeSelf() && std::abs(apart.x) < room.x && std::abs(apart.y) < room.y;
}

void FlameMenu::PlusOdds(int32_t odds) {
  if (!_stopped) SetOdds(_curOdds + odds);
}

}  // namespace fish
