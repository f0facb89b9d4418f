#include "games/table/kordane/poker_see_mgr.h"

REGISTER_COMPONENT(Kordane_PokerSeeMgr)

void Kordane_PokerSeeMgr::onCreate() {
  for (const auto& card : cards) card->touched.add({this, [this] { touched(); }});
}

void Kordane_PokerSeeMgr::setCard(int side, table::Card card) {
  cards.at(size_t(side))->setFace(table::cardFace(card.suit, card.rank), table::cardPips(card.suit, card.rank));
}

void Kordane_PokerSeeMgr::ShowPokerCheckUI(bool bShow, bool CanCheck) {
  constexpr float kIn = 53, kOut = 672, kSlideTime = 0.3f;
  for (size_t side = 0; side < groups.size(); ++side) {
    const Ref<Object> group = groups[side];
    const Ref<table::SqueezeCard> card = cards[side];
    card->m_bInteractable = false;
    if (bShow) group->setActive(true), card->PokeInit();
    tween::killOn(group);
    tween::move(group, {(side ? 1.f : -1.f) * (bShow ? kIn : kOut), 0, 0}, kSlideTime).onDone([=] {
      card->m_bInteractable = CanCheck;
      group->setActive(bShow);
    });
  }
}
