#include "games/slots/common/round/win_banners.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/common/seat/until_touched.h"

REGISTER_COMPONENT(WinBanners)

namespace {

void show(const std::vector<Ref<Object>>& figures, bool is) {
  for (const Ref<Object>& figure : figures)
    if (figure) figure->setActive(is);
}

// The screen darkens and brightens quickly, but does not blink.
void dim(const Ref<Image>& shade, bool isDark) {
  constexpr float kTime = 0.2f;
  tween::killOn(shade);
  shade->setEnabled(true);
  tween::value(shade, shade->tint.a, isDark ? 1 : 0, kTime, {shade.get(), [shade](float a) {
    shade->tint.a = a;
  }}).onDone({shade.get(), [shade, isDark] { shade->setEnabled(isDark); }});
}

}  // namespace

int WinBanners::tierOf(float rate) const { return slot::tierOf(rate, m_vecFrom); }

Routine WinBanners::Show(int tier, int32_t win) {
  constexpr float kOver = 1.2f;
  const size_t i = size_t(tier);
  const Ref<Object> group = m_vecGroup.at(i);
  for (const Ref<ComponentTween>& motion : group->below<ComponentTween>()) {
    motion->play();
    motion->reset();
  }
  dim(m_imgBk, true);
  m_shown = group;
  show(m_vecFigures, true);
  group->setActive(true);
  const auto beginCount = [this, amount = group->find("Amount"), i, win] {
    amount->setActive(true);
    return start(count(*amount, i, win));
  };
  Run counting;
  if (m_bCountsAtOnce) counting = beginCount();
  if (m_vecGrow.at(i) > 0) {
    group->setScale({m_fFirstScale, m_fFirstScale, 1});
    tween::killOn(group);
    Sequence()
        .then(tween::scale(group, {kOver, kOver, 1}, m_vecGrow[i]))
        .then(tween::scale(group, {1, 1, 1}, m_vecSettle.at(i)));
    co_await seconds(m_vecGrow[i] + m_vecSettle[i]);
  }
  if (i < m_vecAmountDelay.size()) co_await seconds(m_vecAmountDelay[i]);

  if (!m_bCountsAtOnce) counting = beginCount();
  if (m_vecEffectsDelay.at(i) > 0) co_await seconds(m_vecEffectsDelay[i]);
  group->find("Effects")->setActive(true);
  if (counting.running()) co_await counting;
  co_await seconds(m_vecHold.at(i));
}

Routine WinBanners::count(Object& amount, size_t tier, int32_t win) {
  const Ref<PX_UNumberAnimation> number = amount.first<PX_UNumberAnimation>();
  number->SetTargetNumberNow(0);
  number->SetRollingTime(m_vecRoll.at(tier));
  number->SetTargetNumber(inCents(win));
  co_return;
}

void WinBanners::rest() {
  if (m_imgBk->enabled()) dim(m_imgBk, false);
  if (!isOn() || m_resting.running()) return;
  show(m_vecFigures, false);
  m_resting = start(leaveAtTouch());
}

Routine WinBanners::leaveAtTouch() {
  co_await untilTouched();
  Clear();
  left();
}

void WinBanners::Clear() {
  m_resting.stop();
  m_shown = {};
  tween::killOn(m_imgBk);
  m_imgBk->setEnabled(false);
  m_imgBk->tint.a = 0;
  for (const Ref<Object>& group : m_vecGroup)
    for (const Ref<Object>& part : {group, group->find("Effects"), group->find("Amount")}) part->setActive(false);
}
