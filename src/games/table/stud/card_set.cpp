#include "games/table/stud/card_set.h"

#include <algorithm>
#include <cmath>

#include "games/table/common/cards/squeeze_card.h"

REGISTER_COMPONENT(stud::CardSetCtl)

namespace stud {

Ref<Picture> faceOf(int card) {
  if (!isCard(card)) return {};                    // it was lost on the way
  static constexpr std::array kSuits{0, 1, 3, 2};  // the common pictures have diamonds before clubs
  return table::cardFace(kSuits.at(size_t(suitOf(card))), rankOf(card) == kAce ? 0 : rankOf(card) - 1);
}

void CardSetCtl::Clear() {
  for (const auto& card : m_cards) card->hide();
}

std::vector<Ref<Object>> CardSetCtl::places() const {
  std::vector<Ref<Object>> all;
  for (const auto& card : m_cards) all.push_back(card->object());
  return all;
}

void CardSetCtl::put(size_t index, int card, Color color) {
  const Ref<Image> shown = image(index);
  shown->setEnabled(card != NO_CARD);
  shown->color = color;
  if (card != NO_CARD) shown->picture = card == CLOSE_CARD ? m_back : faceOf(card);
}

std::array<int, kRowCards> CardSetCtl::foldCards(const SeatState& seat) const {
  std::array<int, kRowCards> row;
  row.fill(NO_CARD);
  size_t at = kRowCards - 1;
  row[at] = app->beShowCarded && isCard(seat.cards[0]) ? seat.cards[0] : CLOSE_CARD;
  for (size_t i = kRowCards; --i > 0;)
    if (seat.beOpens[i]) row[--at] = seat.cards[i];
  return row;
}

void CardSetCtl::onLate() {
  const int number = app->seatAt(m_bindIndex);
  if (number < 0) return Clear();
  if (beLockUpdate || !m_container->shown()) return;
  const SeatState& seat = app->seats[size_t(number)];
  const bool isFolded = size_t(number) < app->stakes.seats.size() && app->stakes.seats[size_t(number)].folded;
  const auto row = isFolded ? foldCards(seat) : seat.cards;
  for (size_t i = 0; i < row.size(); ++i) {
    const bool isDown = !isFolded && row[i] != NO_CARD && !seat.beOpens[i];
    put(i, isDown ? CLOSE_CARD : row[i], isFolded ? foldColor : Color{});
  }
  if (m_peekCard && m_peekCard->activeSelf()) image(0)->setEnabled(false);
}

// --- movements

Routine CardSetCtl::DrawCard(size_t index) {
  const Ref<table::TableCard> card = m_cards.at(index);
  sounds->Play("SD_S2_drawCard");
  const Vec3 way = card->object().worldPos() - m_shoe->worldPos();
  const float secs = std::clamp(std::hypot(way.x, way.y) / drawCardMoveSpeed, minDrawMoveTime, maxDrawMoveTime);
  card->dealFrom(m_shoe, secs);
  image(index)->color = {};
  card->object().setScale({0.6f, 0.6f, 1});
  co_await tween::scale(card->object(), {1, 1, 1}, secs);
}

Routine CardSetCtl::DrawAndOpenCard(size_t index, int card) {
  co_await DrawCard(index);
  co_await OpenCard(index, card);
}

Routine CardSetCtl::OpenCard(size_t index, int card) {
  m_cards.at(index)->lay();
  m_cards.at(index)->turnUp(faceOf(card), drawCardOpenTime);
  co_await seconds(drawCardOpenTime);
}

}  // namespace stud
