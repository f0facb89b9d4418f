#pragma once

#include "games/table/ludmire/hand/main_game_card.h"

namespace ludmire {

// The five cards of the hand, a set for each of the machine's dresses.
class MainCardCtl : public Component {
 public:
  using Places = std::vector<size_t>;
  static Places all() { return {0, 1, 2, 3, 4}; }
  Places notHeld() const;

  void ClearCards();
  Routine CardsSlideIn(Places);  // face down
  Routine CardsOepn(Places);
  Routine CardsSlideInAndOpen(Places);   // each by itself
  Routine CardsSlideInAndOpen3(Places);  // each opens while the next one is dealt
  Routine CardSwapOut();                 // those that are not held
  Routine Fadeout();
  FIELDS(app, m_cardsA, m_cardsB, m_cardsC, cardSlideinDelayTime, cardSlideinDelayTimeTheme2, cardOpenDelayTime,
         cardSlideinDelayTime3, mainCardSwapOutDelayTime, fadeoutTime)

 private:
  const std::vector<Ref<MainGameCard>>& cards() const;
  static Routine slideInAndOpen(Ref<MainGameCard>, uint8_t card, bool isFirst);
  float slideInDelay() const;

  Ref<GameApp> app;
  std::vector<Ref<MainGameCard>> m_cardsA, m_cardsB, m_cardsC;
  float cardSlideinDelayTime = 0.1f, cardSlideinDelayTimeTheme2 = 0.16f, cardOpenDelayTime = 0.12f,
        cardSlideinDelayTime3 = 0.14f, mainCardSwapOutDelayTime = 0.35f, fadeoutTime = 0.3f;
};

}  // namespace ludmire
