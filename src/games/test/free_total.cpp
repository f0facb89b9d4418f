#include "games/test/free_total.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/engine.h"
#include "framework/game/ui/number_animation.h"

// What stands on an object "Amount" or below it. A number that still counts up is taken for its end: the player may go
// on before. Digits that are labels of their own, side by side, are one number.
static void collect(const Object& o, bool isAmount, std::set<int64_t>& numbers) {
  if (!o.active()) return;
  isAmount = isAmount || o.name == "Amount";
  std::string digits;
  for (const Object* child : world::below(o)) {
    collect(*child, isAmount, numbers);
    const Ref<Label> digit = child->active() ? child->first<Label>() : nullptr;
    if (digit && digit->text.size() == 1) digits += digit->text;
  }
  if (!isAmount) return;
  numbers.insert(digitsOf(digits));
  if (const Ref<Label> label = o.get<Label>()) numbers.insert(digitsOf(label->text));
  if (const Ref<PX_NumberRoll> roll = o.get<PX_NumberRoll>()) numbers.insert(int64_t(roll->GetNumber()));
}

FreeTotal::FreeTotal(GameVisit& visit)
    : m_visit(visit), m_before(has()), m_bet(visit.server.books().bet), m_atStart(m_before), m_now(m_before) {}

int64_t FreeTotal::has() const {
  const auto books = m_visit.server.books();
  return books.won + books.bet + books.open;
}

void FreeTotal::look() {
  if (const int64_t now = has(); now != m_now) m_previous = std::exchange(m_now, now);
  const bool isAtStart = m_visit.d.canTap("SlotBar/StartBtn") || m_visit.d.canTap("MainGroup/Start");
  if (isAtStart && m_atStart == m_before) m_atStart = m_now;
  for (const Object* top : world::tops()) collect(*top, false, m_shown);
}

void FreeTotal::expectPaid() {
  look();
  const int64_t bet = m_visit.server.books().bet - m_bet;
  const auto isShown = [&](int64_t total) {
    return m_shown.contains(total - m_before - bet) || m_shown.contains(total - m_atStart);
  };
  EXPECT_TRUE(m_now == m_before + bet || isShown(m_now) || isShown(m_previous))
      << "no banner's \"Amount\" has shown the " << m_now - m_before - bet << " that free games have won";
}
