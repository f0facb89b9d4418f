/*
 * Turns a server's symbol id into the picture and drawing depth of a cell. SymbolSetting finds the
 * id in its table and builds a SymbolInfomation; CVUI_SymbolEx stores that, sets its image's depth
 * and passes the index on to CVUISpriteChange, so the table and the picture lists must keep the
 * same order.
 */
#include "platform_slots/reels/symbols.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::SymbolSetting)
REGISTER_COMPONENT(QEB_GAME_EX::CVUISpriteChange)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_SymbolEx)

namespace QEB_GAME_EX {

int SymbolSetting::CheckSymbolSpriteIndex(int32_t id) const {
  const auto item = std::ranges::find(m_SymbolIDAry, id, &SymbolSettingItem::SymbolID);
  // If an id stands in the table twice, the first entry wins.
  return item == m_SymbolIDAry.end() ? -1 : int(item - m_SymbolIDAry.begin());
}

std::optional<SymbolInfomation> SymbolSetting::CreateSymbolInfo(int32_t id, int32_t symbolAmount) const {
  const int index = CheckSymbolSpriteIndex(id);
  if (index < 0) return {};
  const SymbolSettingItem& item = m_SymbolIDAry[size_t(index)];
  // Spreads the layers by the number of symbols: with 15 of them, layer 2 starts at 30, while 0
  // leaves all at the same depth.
  return SymbolInfomation{item.SymbolType, index, id, symbolAmount * item.SymbolDepth};
}

SymbolInfomation SymbolSetting::require(int32_t id, int32_t symbolAmount) const {
  if (const auto info = CreateSymbolInfo(id, symbolAmount)) return *info;
  throw Error(text::format("the game has no symbol {0}", {id}));
}

void CVUISpriteChange::ChangeSprite(int index) {
  // An index of -1 or beyond the list leaves the present picture.
  if (size_t(index) >= m_SpriteAry.size()) return;
  const Ref<Image> image = TargetImage();
  image->picture = m_SpriteAry[size_t(index)];
  if (m_bNeedNativeSize) image->nativeSize();
}

Image& CVUI_SymbolEx::GetImage() {
  // Looked up at first use. The depth has to be remembered here, before ChangeSymbol alters it.
  if (!m_Sprite) {
    m_Sprite = object().get<Image>();
    m_SpriteChange = object().get<CVUISpriteChange>();
    m_OriginalOrderInLayer = m_Sprite->depth;
  }
  return *m_Sprite;
}

void CVUI_SymbolEx::ChangeSymbol(const SymbolInfomation& info) {
  m_SymbolInfo = info;
  Image& image = GetImage();
  // Counts from the original depth, not the current one, so repeated changes don't add up.
  image.depth = m_OriginalOrderInLayer + std::max(info.SymbolDepth, 0);
  if (m_SpriteChange) m_SpriteChange->ChangeSprite(info.SpriteIndex);
}

}  // namespace QEB_GAME_EX
