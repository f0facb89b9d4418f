/*
 * Turns queued goods into cards that rise, fade and destroy themselves. One endless routine,
 * started in onStart, empties the queue, so callers need only append.
 */
#include "lobby/mailbox/item_manager.h"

#include "app/sound/sound_manager.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(Item::GetItemCtrl)
REGISTER_COMPONENT(Item::ItemManager)

namespace Item {

void GetItemCtrl::Set(Ref<Picture> picture, int64_t amount) {
  m_GiftImg->picture = picture;
  m_GiftImg->object().setActive(bool(picture));
  m_GiftAmtTxt->text = "x" + text::number(amount);
}

void ItemManager::onStart() {
  s_instance = this;
  start(showAll());
}

Ref<Picture> ItemManager::pictureOf(int64_t finalID) const {
  // Both parts of the id must match: item 5 of type 2 is found as 5 + 100 * 2 = 205.
  for (const ItemMapping& item : m_ItemMappingList)
    if (ItemMapping::finalID(item.m_lItemID, item.m_Type) == finalID) return item.m_Sprite;
  log::write(log::Failure, text::format("[ItemManager] There is no picture of item {0}", {finalID}));
  return {};
}

Routine ItemManager::showAll() {
  constexpr float kBeside[] = {0, 340, -340};  // three rise at a time
  for (size_t shown = 0;; ++shown) {
    for (; m_GetItemQ.empty(); shown = 0) co_await seconds(0.5);
    // A card lives about 3.1 seconds and a new one comes every 1.1, so the fourth, back in the
    // middle as 3 % 3 is 0, appears after the first has gone.
    const float x = kBeside[shown % std::size(kBeside)];
    const ItemData item = m_GetItemQ.front();
    m_GetItemQ.pop_front();
    const Ref<Object> card = addRow(*m_GetItemCtrlBaseObj, object());
    card->setPos({x, 0, 0});
    card->get<GetItemCtrl>()->Set(pictureOf(item.m_lItemID), item.m_lItemAmt);
    plexaslib::SoundManager::Instance().PlaySound(m_sound);
    co_await seconds(0.1);
    tween::fade(card->get<Panel>(), 0, 4).ease(Ease::InQuad);
    tween::move(card, {x, 100, 0}, 3).onDone([card] { card->destroy(); });
    co_await seconds(1);
  }
}

}  // namespace Item
