#include "games/table/stud/choose_card.h"

#include "app/text/localization_system.h"

#include <cmath>

REGISTER_COMPONENT(stud::ChooseCardCtl)

namespace stud {

using table::SqueezeCard;

void ChooseCardCtl::onStart() {
  for (const auto& card : m_selectCards) m_originalCardPos.push_back(card->object().pos());
  for (const int choice : {kHoleCard, kLastCard})
    m_selectBtns.at(choice == kLastCard)->click.add({this, [this, choice] {
      if (m_beOpen && !m_choosed) m_choosed = choice;
    }});
  Hide();
}

void ChooseCardCtl::Hide() {
  m_beOpen = false;
  for (const auto& part : {m_backgroundBg, m_selectContainer, m_peekContainer}) part->show(false);
}

void ChooseCardCtl::onUpdate() {
  m_flashed += Clock::dt();
  const bool isLit = std::fmod(m_flashed, 2 * peekChooseCardFlashFocusTime) < peekChooseCardFlashFocusTime;
  for (const auto& focus : m_selectFocus) focus->setActive(m_beOpen && isLit);
  m_chooseCountdown->fill = m_countdownTimeMax > 0 ? countdownTime / m_countdownTimeMax : 0;
}

Routine ChooseCardCtl::Play() {
  co_await m_backgroundBg->fade(true);
  co_await peek();
  co_await seconds(1);
  co_await select();
  co_await flyBack();
}

Routine ChooseCardCtl::PeekCard() {
  co_await m_backgroundBg->fade(true);
  co_await peek();
  co_await seconds(1);
}

Routine ChooseCardCtl::peek() {
  constexpr int kWoman = 0;
  const bool isWoman = app->table->m_vIconNo[size_t(app->ownSeat())] == kWoman;
  const Ref<Object> paw = isWoman ? m_womanPeek : m_manPeek;
  m_womanPeek->setActive(isWoman);
  m_manPeek->setActive(!isWoman);
  m_peekCard->setFace(faceOf(app->own().cards[kLastCard]));
  m_peekCard->PokeInit();
  co_await m_peekContainer->fade(true);
  const Vec3 home = paw->pos();
  constexpr Vec3 kAlong{-34, 10, 0};  // the card's edge in the paw
  tween::move(paw, home + kAlong, 1.1f);
  co_await m_peekCard->lift(SqueezeCard::kPeek, 1.1f).ease(Ease::InOutSine);
  co_await seconds(0.4);
  m_peekCard->OpenPoker();
  co_await tween::move(paw, home, 0.3f);
}

void ChooseCardCtl::layCards() {
  for (size_t i = 0; i < m_selectCards.size(); ++i) {
    Object& card = m_selectCards[i]->object();
    tween::killOn(card);
    card.setPos(m_originalCardPos[i]);
    card.setScale({1, 1, 1});
    m_selectCards[i]->picture = faceOf(app->own().cards[i]);
  }
}

Routine ChooseCardCtl::select() {
  co_await m_peekContainer->fade(false);
  layCards();
  m_selectTitle->text =
      app->cardType() < PRIZE_NAME.size() ? LocalizationSystem::GetLocalizedValue(PRIZE_NAME[app->cardType()]) : "";
  co_await m_selectContainer->fade(true);
  countdownTime = m_countdownTimeMax = float(app->level().m_vTimeSet[kTurns - 1]);
  sounds->playOn(kTickChannel, "SD_S2_waitPlayerAck", 0, true);
  m_choosed.reset();
  m_flashed = 0;
  m_beOpen = true;
  co_await until({this, [this] { return m_choosed || countdownTime <= 0; }});
  m_beOpen = false;
  countdownTime = 0;
  sounds->StopSoundByOrder(kTickChannel);

  // From here on the first card is the hidden one.
  auto& cards = app->own().cards;
  if (choosedCardIndex() == kLastCard) {
    std::swap(cards[kHoleCard], cards[kLastCard]);
    co_await flip({kHoleCard, kLastCard});
  } else {
    co_await flip({kHoleCard});
  }
}

Routine ChooseCardCtl::flip(std::vector<size_t> cards) {
  for (const size_t card : cards) tween::scale(m_selectCards[card]->object(), {0, 1, 1}, chooseCardRotateTime);
  co_await seconds(chooseCardRotateTime);
  for (const size_t card : cards) {
    m_selectCards[card]->picture = card == kHoleCard ? m_back : faceOf(app->own().cards[card]);
    tween::scale(m_selectCards[card]->object(), {1, 1, 1}, chooseCardRotateTime);
  }
  co_await seconds(chooseCardRotateTime);
}

Routine ChooseCardCtl::flyBack() {
  m_backgroundBg->fade(false);
  m_fadeoutAnim->emit(30);
  const auto places = row->places();
  for (size_t i = 0; i < m_selectCards.size(); ++i) {
    Object& card = m_selectCards[i]->object();
    tween::moveWorld(card, places.at(i)->worldPos(), chooseCardFadeoutTime);
    const float size = places[i]->size().x / card.size().x;
    tween::scale(card, {size, size, 1}, chooseCardFadeoutTime);
  }
  co_await seconds(chooseCardFadeoutTime);
}

}  // namespace stud
