#pragma once

#include <deque>

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace Item {

// The picture of one kind of goods. Ids stay below 100 within their type.
struct ItemMapping {
  ENUM(Type, int32_t, Currency, Item, GiftPack)
  static int64_t finalID(int64_t itemID, int32_t type) { return itemID + 100 * int64_t{type}; }

  int64_t m_lItemID = -1;
  Type m_Type = Currency;
  Ref<Picture> m_Sprite;
  FIELDS(m_lItemID, m_Type, m_Sprite)
};

// A picture and "x" with an amount.
class GetItemCtrl : public Component {
 public:
  void Set(Ref<Picture>, int64_t amount);
  Ref<Image> m_GiftImg;
  Ref<Label> m_GiftAmtTxt;
  FIELDS(m_GiftImg, m_GiftAmtTxt)
};

// Knows the pictures of all goods, and shows what the player has collected: cards that rise and fade, one by one.
class ItemManager : public Component {
 public:
  static Ref<ItemManager> Instance() { return s_instance; }
  void GetItem(int64_t finalID, int64_t amount) { m_GetItemQ.push_back({finalID, amount}); }
  Ref<Picture> pictureOf(int64_t finalID) const;  // none, and an error in the log, for unknown goods

  std::vector<ItemMapping> m_ItemMappingList;
  Ref<Object> m_GetItemCtrlBaseObj;
  Ref<Sound> m_sound;
  FIELDS(m_ItemMappingList, m_GetItemCtrlBaseObj, m_sound)

 protected:
  void onStart() override;

 private:
  struct ItemData {
    int64_t m_lItemID, m_lItemAmt;
  };
  Routine showAll();
  static inline Ref<ItemManager> s_instance;
  std::deque<ItemData> m_GetItemQ;
};

}  // namespace Item
