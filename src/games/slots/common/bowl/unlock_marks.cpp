/*
 * Shows how many marks of a row are unlocked, turning only those whose state differs from the last
 * count.
 */
#include "games/slots/common/bowl/unlock_marks.h"

REGISTER_COMPONENT(UnlockMarks)

void UnlockMarks::onCreate() {
  m_endings.resize(m_vecImg.size());
  for (size_t i = 0; i < m_vecImg.size(); ++i) set(i, false, true);
}

void UnlockMarks::setUnlocked(int32_t count, bool bNow) {
  const int32_t before = std::exchange(m_unlocked, count);
  // From 2 to 4, marks 2 and 3 turn on; from 4 to 1, marks 1 to 3 turn off.
  for (int32_t i = 0; i < int32_t(m_vecImg.size()); ++i)
    if ((i < count) != (i < before)) set(size_t(i), i < count, bNow);
}

void UnlockMarks::set(size_t mark, bool isOn, bool bNow) {
  constexpr float kQuick = 0.5f;
  const auto turn = [bNow](const Ref<Image>& image, Color color, float secs) {
    tween::killOn(image);
    if (bNow)
      image->color = color;
    else
      tween::color(image, color, secs).ease(Ease::Linear);
  };
  turn(m_vecImg[mark], {1, 1, 1, isOn ? m_fAlphaOn : m_fAlphaOff}, isOn ? m_fTimeOn : kQuick);
  if (!m_vecGlow.empty()) turn(m_vecGlow.at(mark), {1, 0, 0, isOn ? 0.5f : 0}, kQuick);
  // An ending still waiting from an earlier unlock would otherwise cut the new burst short.
  m_endings[mark].stop();
  m_vecParticle.at(mark)->object().setActive(isOn && !bNow);
  if (isOn && !bNow) m_endings[mark] = start(endBurst(m_vecParticle[mark]));
}

Routine UnlockMarks::endBurst(Ref<Particles> burst) {
  co_await seconds(m_fTimeOn);
  burst->stop();
  // Particles already in the air live out their time before the object is hidden.
  co_await seconds(burst->life);
  burst->object().setActive(false);
}
