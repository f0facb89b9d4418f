#include "games/slots/common/reels/sprite_storage.h"

REGISTER_COMPONENT(Slot_SpriteStorage)

Ref<Picture> Slot_SpriteStorage::picture(int symbol) const {
  return size_t(symbol) < m_arrSymbol.size() ? m_arrSymbol[size_t(symbol)] : nullptr;
}

std::string Slot_SpriteStorage::_SetWinPrefix(int SymbolID, bool bisWild) const {
  if (size_t(SymbolID) >= m_arrSymbolPrefix.size()) return "";
  const std::string& motion = bisWild ? m_iWildPrefix : m_arrSymbolPrefix[size_t(SymbolID)];
  return motion == "-" ? "" : motion;
}
