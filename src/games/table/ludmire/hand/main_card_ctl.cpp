/*
 * Deals, opens and removes the hand by running the cards of the current dress side by side, one
 * short delay apart. Which card lies at a place, and whether it is held, is read from GameApp when
 * that place has its turn. Most routines start a run for each place and then wait for all of them;
 * ClearCards brings every set back to an empty table.
 */
#include "games/table/ludmire/hand/main_card_ctl.h"

#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::MainCardCtl)

namespace ludmire {

const std::vector<Ref<MainGameCard>>& MainCardCtl::cards() const {
  return app->theme == THEME_SEA ? m_cardsB : app->theme == THEME_DADIRI ? m_cardsC : m_cardsA;
}

MainCardCtl::Places MainCardCtl::notHeld() const {
  Places places;
  for (size_t place = 0; place < kCards; ++place)
    if (app->holds[place] != 1) places.push_back(place);
  return places;
}

void MainCardCtl::ClearCards() {
  stopAll();
  for (const auto* set : {&m_cardsA, &m_cardsB, &m_cardsC})
    for (const auto& card : *set) {
      card->reset();
      card->Visiable(false);
    }
  // Fadeout leaves the panel at 0, and the next hand would be dealt unseen without this.
  object().get<Panel>()->alpha = 1;
}

float MainCardCtl::slideInDelay() const {
  return app->theme == THEME_SEA ? app->quickened(cardSlideinDelayTimeTheme2) : cardSlideinDelayTime;
}

Routine MainCardCtl::CardsSlideIn(Places places) {
  std::vector<Run> slides;
  for (const size_t place : places) {
    slides.push_back(start(cards()[place]->SlideIn()));
    co_await seconds(slideInDelay());
  }
  // The slides overlap: with a delay of 0.1, five cards start at 0, 0.1, 0.2, 0.3 and 0.4 seconds.
  // This wait lets the routine end only when the last one lies still.
  for (const Run& slide : slides) co_await slide;
}

Routine MainCardCtl::CardsOepn(Places places) {
  std::vector<Run> turns;
  for (const size_t place : places) {
    // The first of the places given, not place 0 of the hand, is told that it is the first.
    turns.push_back(start(cards()[place]->Open(app->cards[place], place == places[0])));
    co_await seconds(cardOpenDelayTime);
  }
  for (const Run& turn : turns) co_await turn;
}

Routine MainCardCtl::slideInAndOpen(Ref<MainGameCard> one, uint8_t card, bool isFirst) {
  co_await one->SlideIn();
  co_await one->Open(card, isFirst);
}

Routine MainCardCtl::CardsSlideInAndOpen(Places places) {
  std::vector<Run> deals;
  for (const size_t place : places) {
    deals.push_back(start(slideInAndOpen(cards()[place], app->cards[place], place == places[0])));
    co_await seconds(slideInDelay());
  }
  for (const Run& deal : deals) co_await deal;
}

Routine MainCardCtl::CardsSlideInAndOpen3(Places places) {
  // Takes one step more than there are cards. For places 0 and 3: card 0 slides in, then 3 slides
  // in while 0 opens, then 3 opens. An empty list ends at once, without a delay.
  for (size_t i = 0; i <= places.size() && !places.empty(); ++i) {
    if (i < places.size()) start(cards()[places[i]]->SlideIn());
    if (i > 0) {
      start(cards()[places[i - 1]]->Open(app->cards[places[i - 1]], i == 1));
      sounds::play("SD_deal");
    }
    co_await seconds(cardSlideinDelayTime3);
  }
}

Routine MainCardCtl::CardSwapOut() {
  // Nobody waits for these slides, so the fixed pause below has to cover them.
  for (const size_t place : notHeld()) start(cards()[place]->SlideOut());
  co_await seconds(mainCardSwapOutDelayTime);
}

Routine MainCardCtl::Fadeout() {
  co_await tween::fade(object().get<Panel>(), 0, fadeoutTime);
  ClearCards();
}

}  // namespace ludmire
