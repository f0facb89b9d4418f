#include "games/arcade/wobblin/panel/bet_btn.h"

REGISTER_COMPONENT(wobblin::Wobblin_ViewItemBetBtn)

namespace wobblin {

void Wobblin_ViewItemBetBtn::showBet(int64_t money) {
  constexpr float kSmall = 0.8f;
  m_hasBet = money > 0;
  m_betNum->text = text::number(money);
  m_stake->setActive(m_hasBet);
  const float size = m_hasBet ? 1 : kSmall;
  m_icon->setScale({size, size, 1});
}

void Wobblin_ViewItemBetBtn::lightUp() {
  constexpr float m_pressCancelTime = 0.15f;
  m_pressCancelCountDown = m_pressCancelTime;
}

void Wobblin_ViewItemBetBtn::onUpdate() {
  CustomBtn::onUpdate();
  m_pressCancelCountDown = std::max(0.f, m_pressCancelCountDown - Clock::dt());
  m_lightUpIcon->setActive(m_pressCancelCountDown > 0);
  const Ref<Picture> bg = m_hasBet || m_pressCancelCountDown > 0 ? m_brightBg : m_darkBg;
  for (Look* look : {&normal, &hover, &pressed, &disabled}) look->picture = bg;
}

}  // namespace wobblin
