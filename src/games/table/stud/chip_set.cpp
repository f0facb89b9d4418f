#include "games/table/stud/chip_set.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(stud::ChipSetCtl)

namespace stud {

Tween CountedLabel::count(Ref<Label> label, int32_t from, int32_t to, int32_t unit, float secs,
                          Callback<void()> stepped) {
  m_tween.kill();
  label->text = text::number(from);
  const auto show = [=](float share) {
    const double value = from + (double(to) - from) * double(share);
    const std::string shown = text::number(share < 1 && from != to ? int64_t(value / unit) * unit : to);
    if (shown == label->text) return;
    label->text = shown;
    if (stepped) stepped();
  };
  return m_tween = tween::value(label, 0, 1, secs, {label.get(), show}).ease(Ease::Linear);
}

void ChipSetCtl::onCreate() {
  m_home = object().pos();
  m_kinds.resize(m_chips.size());
  std::vector<betting::ChipKind> kinds;
  int64_t value = 1;
  for (const auto& picture : m_pictures) kinds.push_back({value, picture}), value *= 10;
  for (const auto& stack : m_chips) stack->kinds = kinds;
  Clear();
}

void ChipSetCtl::Clear() {
  m_job.stop();
  tween::killOn(object());
  object().setPos(m_home);
  std::ranges::fill(m_kinds, 0);
  for (const auto& stack : m_chips) stack->show(0);
  m_pureValue = 0;
  HideNumber();
  Show(false);
}

Run ChipSetCtl::ApplyValue(int32_t value) {
  const int32_t ratio = app->lobby.m_iRatio, unit = std::max(app->level().m_iBetUnit, 1);
  const int32_t from = m_pureValue == 0 ? std::min(value, unit) : m_pureValue;  // chips are never worth nothing
  m_pureValue = value;
  Show(true);
  m_valueText->object().setActive(value > 0);
  const Tween number = RollUp(from * ratio, value * ratio);
  m_job.stop();
  return m_job = start(apply(value * ratio, number));
}

Tween ChipSetCtl::RollUp(int32_t from, int32_t to) {
  constexpr int32_t kFar = 500;
  const float secs = chipNumValueCountdownTime * (std::abs(to - from) >= kFar ? 1 : 0.5f);
  return m_count.count(m_valueText, from, to, std::max(app->level().m_iBetUnit, 1) * app->lobby.m_iRatio, secs);
}

betting::ChipStack& ChipSetCtl::stackOf(int64_t kind) {
  auto found = std::ranges::find(m_kinds, kind);
  if (found == m_kinds.end()) found = std::ranges::find(m_kinds, 0);
  if (found == m_kinds.end()) throw Error("there is no room for another stack of chips");
  *found = kind;
  return *m_chips[size_t(found - m_kinds.begin())];
}

// It ends when the number has come to its end, too.
Routine ChipSetCtl::apply(int32_t value, Tween number) {
  std::vector<int64_t> counts;  // of each kind; the largest takes all that is left
  int64_t rest = value;
  for (size_t kind = 0; kind < m_pictures.size(); ++kind, rest /= 10)
    counts.push_back(kind + 1 < m_pictures.size() ? rest % 10 : rest);
  int64_t worth = 1;
  for (const int64_t count : counts) {
    if (const auto old = std::ranges::find(m_kinds, worth); count == 0 && old != m_kinds.end()) {
      m_chips[size_t(old - m_kinds.begin())]->show(0);
      *old = 0;
    }
    worth *= 10;
  }
  worth = 1;
  for (const int64_t count : counts) {
    if (count > 0) {
      const Ref<betting::ChipStack> stack = stackOf(worth);
      const int before = stack->count() > count ? 0 : stack->count();
      if (before < count) sounds->Play("SD_S3_Chip_1");
      for (int64_t chips = before + 1; chips <= count; ++chips) {
        stack->show(chips * worth);
        co_await seconds(chipPlusDelayTime);
      }
    }
    worth *= 10;
  }
  co_await number;
}

}  // namespace stud
