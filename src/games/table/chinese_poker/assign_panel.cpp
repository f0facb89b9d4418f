#include "games/table/chinese_poker/assign_panel.h"

#include "app/version.h"

REGISTER_COMPONENT(ChinesePoker_AssignPanel)

using namespace chinese_poker;

void ChinesePoker_AssignPanel::onCreate() {
  entry->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION);
  for (int card = 0; const auto& toggle : AssignHandCard)
    toggle->object().get<Image>()->picture = PokerAdjust->GlobalResource->face(card++);
  AssignHandCardClear();
}

Cards ChinesePoker_AssignPanel::chosen() const {
  Cards cards;
  for (int card = 0; card < table::kPack; ++card)
    if (AssignHandCard[size_t(card)]->on) cards.push_back(card);
  return cards;
}

void ChinesePoker_AssignPanel::AssignHandCardChooseCount() {
  AssignCount->text = "已選擇張數: " + text::number(chosen().size());
  AssignMsg->text.clear();
}

void ChinesePoker_AssignPanel::AssignHandCardClear() {
  for (const auto& card : AssignHandCard) card->on = false;
  AssignHandCardChooseCount();
}

void ChinesePoker_AssignPanel::RandomAssign() {
  AssignHandCardClear();
  for (const int card : randomHand()) AssignHandCard[size_t(card)]->on = true;
  AssignHandCardChooseCount();
}

void ChinesePoker_AssignPanel::AssignHandCardSend() {
  const Cards cards = chosen();
  const bool isHand = cards.size() == kHandSize;
  if (isHand) PokerAdjust->SettingHandCard(cards, {});
  AssignMsg->text = isHand ? "已更新" : "張數不符_" + text::number(cards.size());
}
