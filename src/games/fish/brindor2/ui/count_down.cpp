#include "games/fish/brindor2/ui/count_down.h"

#include "games/fish/brindor2/rules/own_sounds.h"

REGISTER_COMPONENT(BD2::BD2_CountDown)

namespace BD2 {

void BD2_CountDown::onLate() {
  constexpr int64_t kShown = 9;
  int64_t left = 0;
  if (!text::parse(m_txtCD->text, left)) return;
  const bool counts = std::exchange(m_last, left) == left + 1;
  if (m_HidesTheRest) object().setScale(left > kShown ? Vec3{} : Vec3{1, 1, 1});
  if (!counts || left > m_FirstBeep) return;
  m_Sound->PlaySFX(left > 0 ? OwnSfx::COUNT_DOWN : OwnSfx::COUNT_OVER);
  Object& number = m_txtCD->object();
  tween::killOn(number);
  number.setScale({1.4f, 1.4f, 1});
  tween::scale(number, {1, 1, 1}, 0.3f);
}

}  // namespace BD2
