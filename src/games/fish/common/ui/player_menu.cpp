#include "games/fish/common/ui/player_menu.h"

#include <cmath>

REGISTER_COMPONENT(fish::UIPlayerTimer)
REGISTER_COMPONENT(fish::UIPlayerMenu)

namespace fish {

void UIPlayerTimer::StartTimer(float time, Callback<void()> onTimeup) {
  _onTimeup = std::move(onTimeup);
  SetTime(time);
  object().setActive(true);
}

void UIPlayerTimer::StopTimer() {
  _onTimeup = {};
  object().setActive(false);
}

void UIPlayerTimer::SetTime(float time) {
  _time = time;
  txtTimer->text = std::to_string(int(std::ceil(time)));
}

void UIPlayerTimer::onUpdate() {
  if (!_onTimeup) return;
  SetTime(_time - Clock::dt());
  if (_time <= 0) std::exchange(_onTimeup, {})();
}

void UIPlayerMenu::onCreate() {
  CloseTips();
  INIT_POSITION = object().anchored();
  m_timerPosition = m_Timer->object().anchored();
  object().setAnchored(INIT_POSITION - Vec2{0, moveDistance});
}

void UIPlayerMenu::Active(int32_t id) {
  const auto onItsSide = [id](Vec2 place) { return Vec2{id % 2 ? -place.x : place.x, place.y}; };
  m_Timer->object().setAnchored(onItsSide(m_timerPosition));
  object().setAnchored(onItsSide(INIT_POSITION) - Vec2{0, moveDistance});
  tween::killOn(object());
  tween::moveAnchored(object(), onItsSide(INIT_POSITION), moveDuration);
  m_tips->setActive(!std::exchange(_tipsShow, true));
  _btnsActive = true;
}

void UIPlayerMenu::changeBet(bool up) {
  if (!_btnsActive) return;
  if (onFire) return onFire();
  m_Sound->PlaySFX(Sfx::SFX_BET_SWITCH);
  if (m_BetStopsAuto) m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
  m_Events->EVENT_CLICK_CHAGNE_BET_BTN(up);
}

void UIPlayerMenu::OnChangeCannon() {
  if (!_btnsActive || onFire) return;
  m_Sound->PlaySFX(Sfx::SFX_GUNS_SWITCH);
  m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
  m_Events->EVENT_CLICK_CHANGE_CANNON_BTN();
}

}  // namespace fish
