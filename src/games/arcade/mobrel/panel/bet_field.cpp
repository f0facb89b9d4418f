/*
 * Shows a field's bet, odds and hits, and lights it by swapping picture and number colour;
 * light(false) puts back the picture that onCreate() found.
 */
#include "games/arcade/mobrel/panel/bet_field.h"

REGISTER_COMPONENT(mobrel::BetField)

namespace mobrel {

void BetField::onCreate() {
  m_plain = m_bg->picture;
  showOdds(0, 0);
}

void BetField::showOdds(int odds, int hits) {
  m_odds->setActive(hits > 0);
  m_oddsNum->text = "x" + text::number(odds);
  m_hitsNum->text = hits > 1 ? "x" + text::number(hits) : "";
}

void BetField::light(bool be) {
  m_bg->picture = be ? m_lit : m_plain;
  m_betNum->color = be ? litColor : Color{};
}

}  // namespace mobrel
