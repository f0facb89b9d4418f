#include "games/slots/common/round/win_banners.h"

#include "framework/game/ui/number_animation.h"
#include "games/slots/common/rules/bets.h"

REGISTER_COMPONENT(WinBanners)

int WinBanners::tierOf(float rate) const { return slot::tierOf(rate, m_vecFrom); }

Routine WinBanners::Show(int tier, int32_t win) {
  constexpr float kOver = 1.2f;
  const size_t i = size_t(tier);
  const Ref<Object> group = m_vecGroup.at(i);
  for (const Ref<ComponentTween>& motion : group->below<ComponentTween>()) {
    motion->play();
    motion->reset();
  }
  m_imgBk->setEnabled(true);
  group->setScale({0, 0, 1});
  group->setActive(true);
  tween::killOn(group);
  Sequence()
      .then(tween::scale(group, {kOver, kOver, 1}, m_vecGrow.at(i)))
      .then(tween::scale(group, {1, 1, 1}, m_vecSettle.at(i)));
  co_await seconds(m_vecGrow.at(i) + m_vecSettle.at(i));

  group->find("Amount")->setActive(true);
  const Ref<PX_UNumberAnimation> amount = group->first<PX_UNumberAnimation>();
  amount->SetTargetNumberNow(0);
  amount->SetRollingTime(m_vecRoll.at(i));
  amount->SetTargetNumber(win);
  if (m_vecEffectsDelay.at(i) > 0) co_await seconds(m_vecEffectsDelay[i]);
  group->find("Effects")->setActive(true);
  co_await seconds(m_vecHold.at(i));
}

void WinBanners::Clear() {
  m_imgBk->setEnabled(false);
  for (const Ref<Object>& group : m_vecGroup)
    for (const Ref<Object>& part : {group, group->find("Effects"), group->find("Amount")}) part->setActive(false);
}
