#pragma once

#include <optional>

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

// A slot's symbols by the server's ids. An item's place in the table is its place in every list of pictures.
class SymbolSetting : public Component {
 public:
  struct SymbolSettingItem {
    SlotGameEx::SymbolType SymbolType = SlotGameEx::SymbolType::Normal;
    int32_t SymbolID = 0, SymbolDepth = 0;  // each layer lies above all symbols of the one below
    FIELDS(SymbolType, SymbolID, SymbolDepth)
  };

  std::optional<SymbolInfomation> CreateSymbolInfo(int32_t id, int32_t symbolAmount) const;
  SymbolInfomation require(int32_t id, int32_t symbolAmount = 0) const;  // throws at an unknown one
  int CheckSymbolSpriteIndex(int32_t id) const;                          // -1: unknown

  std::vector<SymbolSettingItem> m_SymbolIDAry;
  FIELDS(m_SymbolIDAry)
};

class CVUISpriteChange : public Component {  // of the Image beside it
 public:
  void ChangeSprite(int index);
  Ref<Image> TargetImage() const { return object().get<Image>(); }

  bool m_bNeedNativeSize = false;
  std::vector<Ref<Picture>> m_SpriteAry;
  FIELDS(m_bNeedNativeSize, m_SpriteAry)
};

// One cell of a reel, with an Image and a CVUISpriteChange beside it.
class CVUI_SymbolEx : public Component {
 public:
  virtual void ChangeSymbol(const SymbolInfomation&);
  virtual void Show() { object().setActive(true); }
  virtual void Hide() { object().setActive(false); }
  void SetEnable(bool visible) { GetImage().setEnabled(visible); }
  int GetOrder() { return GetImage().depth; }
  Ref<Picture> GetSprite() { return GetImage().picture; }
  Image& GetImage();
  int32_t id() const { return m_SymbolInfo.SymbolID; }

  SymbolInfomation m_SymbolInfo;

 private:
  Ref<Image> m_Sprite;
  Ref<CVUISpriteChange> m_SpriteChange;
  int m_OriginalOrderInLayer = 0;
};

using SymbolViews = std::vector<Ref<CVUI_SymbolEx>>;

}  // namespace QEB_GAME_EX
