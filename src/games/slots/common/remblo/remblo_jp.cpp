#include "games/slots/common/remblo/remblo_jp.h"

#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloJP)

void RembloJP::SetFirstInit(int32_t boardValue, std::vector<int32_t> ratios, int32_t base) {
  m_boardValue = boardValue;
  m_ratios = std::move(ratios);
  m_hit.reset();
  m_level = remblo::levelOf(base);
  ChangeValue(base);
}

// With a base that it does not know the board keeps its look, and follows the top level.
void RembloJP::ChangeValue(int32_t base) {
  const int level = remblo::levelOf(base), before = std::exchange(m_level, level < 0 ? remblo::kTopLevel : level);
  if (level >= 0) SetRaiseBet(level - before);
}

void RembloJP::ReSet(int32_t boardValue) {
  m_boardValue = boardValue;
  m_fPool = share();
}

float RembloJP::share() const { return remblo::shareOf(m_boardValue, remblo::entryOf(m_ratios, m_level)); }

void RembloJP::onLate() {
  const double target = m_hit ? double(*m_hit) : share();
  if (target == std::exchange(m_dPoolNow, target)) return;
  const double below = m_fPool - target;
  m_zoverRembloValue->SetRollingTime(below < 50 ? 3 : below < 100 ? 1.5 : 0.5);
  m_zoverRembloValue->SetTargetNumber(inCents(int64_t(target)));
}

void RembloJP::SetRaiseBet(int way) {
  constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1};
  const bool isLit = remblo::entryOf(m_ratios, m_level) != 0;
  stopAll();
  lower68_HitWord->setActive(m_level < 1);
  m_imgRaiseBet->setActive(!isLit);
  m_goRubyShine->setActive(isLit);
  m_zoverRembloValue->object().get<Label>()->setEnabled(isLit);
  for (const auto* arrow : {&m_imgArrow_Up, &m_imgArrow_Down})
    for (const Ref<Object>& frame : *arrow) frame->setActive(false);
  for (const Ref<Image>& part : m_arrBgSwitch) {
    tween::killOn(part);
    tween::color(part, isLit ? Color{} : kGrey, isLit ? m_fLightTime : 0);
  }
  Object& shine = m_imgBgShine->object();
  tween::killOn(m_imgBgShine);
  tween::killOn(&shine);
  m_imgBgShine->color.a = isLit;
  if (!isLit) return;

  shine.setScale({1, 1, 1});
  tween::fade(m_imgBgShine, 0, m_fShineTime);
  tween::scale(&shine, {1.2f, 1.2f, 1}, 2);
  m_zoverRembloValue->SetTargetNumberNow(inCents(int64_t(share())));
  if (way != 0) start(_ArrowShine(way > 0 ? m_imgArrow_Up : m_imgArrow_Down));
}

Routine RembloJP::_ArrowShine(std::vector<Ref<Object>> arrow) {
  constexpr int kSteps = 4;
  for (int step = 0; step < kSteps; ++step) {
    for (int i = 0; i < 2; ++i) arrow.at(size_t(i))->setActive(step % 2 == i || (m_bArrowsJoin && step >= 2));
    co_await seconds(0.5);
  }
  for (const Ref<Object>& frame : arrow) frame->setActive(false);
}
