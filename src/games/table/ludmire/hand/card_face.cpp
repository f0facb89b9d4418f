/*
 * Turns a card's code into pictures: a colour outside club to spade gets the joker's background,
 * and numbers count from the ace, so a 7 uses index 6.
 */
#include "games/table/ludmire/hand/card_face.h"

REGISTER_COMPONENT(ludmire::CardFace)

namespace ludmire {

void CardFace::ApplyFace(uint8_t card) {
  const int color = GetCardColor(card), number = GetCardNum(card);
  const bool hasSuit = number != JOKER && color >= CLUB && color <= SPADE;
  m_bg->picture = m_suits.at(size_t((hasSuit ? color : SPADE + 1) - CLUB));
  m_num->setEnabled(number != JOKER);
  if (number != JOKER) m_num->picture = (beCardRed(card) ? m_red : m_black).at(number == A ? 0 : size_t(number - 1));
}

}  // namespace ludmire
