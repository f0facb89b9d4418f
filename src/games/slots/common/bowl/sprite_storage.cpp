/*
 * Picks the picture for a symbol number, in the golden or the plain form that the bet allows.
 */
#include "games/slots/common/bowl/sprite_storage.h"

REGISTER_COMPONENT(BowlSpriteStorage)

Ref<Picture> BowlSpriteStorage::ChangeSprite(int32_t symbol) const {
  if (symbol < 0 || symbol >= int32_t(m_vecSymbol.size())) return {};
  const int32_t gold = symbol < kGoldSymbols ? symbol : symbol - m_iFirstPlain;
  // With m_golden 1 only gold 3 is golden; 0 to 2 turn plain.
  if (gold >= 0 && gold < kGoldSymbols) symbol = gold >= kGoldSymbols - m_golden ? gold : gold + m_iFirstPlain;
  return m_vecSymbol[size_t(symbol)];
}
