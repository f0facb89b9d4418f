#include "framework/game/round/chip_stack.h"

#include <algorithm>

#include "framework/game/round/bet_limits.h"

REGISTER_COMPONENT(betting::ChipStack)
REGISTER_COMPONENT(betting::GuestChips)

namespace betting {
namespace {

constexpr size_t kMostChips = 500;  // whatever amount a server names

Object& newChip(Object& shape, Object& parent, bool turns) {
  Object& chip = shape.clone(parent);
  const float angle = turns ? float(Random::global().range(-180, 180)) : 0;
  chip.setAngles({0, 0, angle});
  if (const auto label = chip.first<Label>()) {
    label->object().setAngles({0, 0, -angle});
    label->object().setActive(false);
  }
  return chip;
}

}  // namespace

std::vector<size_t> chipsFor(int64_t amount, const std::vector<ChipKind>& kinds) {
  std::vector<size_t> chips;
  for (size_t kind = kinds.size(); kind-- > 0;)
    for (const int64_t value = kinds[kind].value; value > 0 && amount >= value && chips.size() < kMostChips;
         amount -= value)
      chips.push_back(kind);
  return chips;
}

void ChipStack::show(int64_t amount) {
  std::vector<size_t> chips = chipsFor(amount, kinds);
  chips.resize(std::min(chips.size(), size_t(most)));
  m_count = int(chips.size());
  while (m_chips.size() < chips.size()) m_chips.push_back(newChip(*chip, object(), turns));
  const float closeness = m_count > highest ? float(highest) / float(m_count) : 1;
  for (size_t i = 0; i < m_chips.size(); ++i) {
    Object& one = *m_chips[i];
    one.setActive(i < chips.size());
    if (i >= chips.size()) continue;
    const ChipKind& kind = kinds[chips[i]];
    one.setPos(pile > 0 ? step * float(int(i) % pile) + apart * float(int(i) / pile) : step * (float(i) * closeness));
    if (kind.picture) one.get<Image>()->picture = kind.picture;
    if (const auto label = one.first<Label>()) {
      label->text = kind.label.empty() ? shortAmount(kind.value) : kind.label;
      label->object().setActive(i + 1 == chips.size());
    }
  }
}

void ChipStack::goHome() {
  tween::killOn(object());
  object().setPos(m_home);
}

Tween ChipStack::flyTo(Ref<Object> target, float secs) {
  tween::killOn(object());
  return tween::moveWorld(object(), target->worldPos(), secs);
}

Tween ChipStack::flyHomeFrom(Ref<Object> from, float secs) {
  tween::killOn(object());
  object().setWorldPos(from->worldPos());
  return tween::move(object(), m_home, secs);
}

Vec3 GuestChips::placeOf(int chipNumber) const {
  const int nth = chipNumber / pile, row = nth / piles, inRow = nth % piles;
  const float x = float((inRow + 1) / 2) * apart.x * (nth % 2 ? -1.f : 1.f);
  return Vec3{x, -apart.y * float(row), 0} + step * float(chipNumber % pile);
}

void GuestChips::show(int64_t amount, Ref<Picture> picture) {
  const int before = std::exchange(m_count, int(std::clamp<int64_t>((amount + worth - 1) / worth, 0, most)));
  while (int(m_chips.size()) < m_count) {
    m_chips.push_back(newChip(*chip, object(), true));
    m_chips.back()->setScale({chipScale, chipScale, 1});
  }
  for (int i = 0; i < int(m_chips.size()); ++i) {
    Object& one = *m_chips[size_t(i)];
    one.setActive(i < m_count);
    if (i < before || i >= m_count) continue;
    if (picture) one.get<Image>()->picture = picture;
    tween::killOn(one);
    one.setPos(starts.empty() ? placeOf(i) : starts[size_t(Random::global().range(0, int(starts.size())))]);
    tween::move(one, placeOf(i), flightTime);
  }
}

}  // namespace betting
