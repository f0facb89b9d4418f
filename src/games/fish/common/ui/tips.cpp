#include "games/fish/common/ui/tips.h"

#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(fish::BonusTips)
REGISTER_COMPONENT(fish::Countdown)

namespace fish {

void BonusTips::onEnable() {
  m_turns = false;
  m_angle = 0;
  m_Text->text.clear();
  m_Text->color.a = 1;
  m_Text->object().setPos({});
  m_Text->object().setScale(Uniform(1));
}

void BonusTips::SetValue(int32_t value, float shrinks) {
  m_Text->text = m_Sign + std::to_string(value);
  if (shrinks <= 0) return;
  Object& number = m_Text->object();
  tween::killOn(number);
  number.setScale(Uniform(sizeOf(value)));
  tween::scale(number, Uniform(1), shrinks);
}

void BonusTips::onUpdate() {
  constexpr float kRadius = 10;
  if (!m_turns) return;
  m_Text->object().setPos(vec3(fish::RotateXY({kRadius, 0}, m_angle)));
  m_angle -= 360 * Clock::dt();
}

void Countdown::UpdateCountDownNum(int32_t seconds) {
  if (std::exchange(m_iCDTime, seconds) == seconds) return;
  Object& number = m_Number->object();
  m_Number->text = std::to_string(seconds);
  number.setActive(true);
  tween::killOn(number);
  number.setScale(Uniform(2.5f));
  tween::scale(number, Uniform(0.8f), 0.2f).ease(Ease::Linear);
  m_Sound->PlaySFX(seconds == 0 ? SoundData::SE_FIRE_TIME_UP : SoundData::SE_FIRE_CD);
}

void Countdown::HideCountDownNum() {
  m_iCDTime = -1;
  tween::killOn(m_Number->object());
  m_Number->object().setActive(false);
  m_Hint->setActive(false);
}

}  // namespace fish
