#pragma once

#include "engine/motion/players.h"
#include "games/table/common/cards/squeeze_card.h"
#include "games/table/stud/card_set.h"

namespace stud {

// Before the last bets. A paw lifts the player's last card; then he says which of his two hidden cards stays hidden.
// The other one is turned up.
class ChooseCardCtl : public Component {
 public:
  static constexpr int kHoleCard = 0, kLastCard = 4;

  Routine Play();      // all of it; then choosedCardIndex() stays hidden
  Routine PeekCard();  // the player is all in, and only looks
  void Hide();
  int choosedCardIndex() const { return m_choosed.value_or(kHoleCard); }
  float countdownTime = 0;  // seconds that are left; the table counts them down
  FIELDS(app, sounds, row, m_backgroundBg, m_selectContainer, m_selectCards, m_selectFocus, m_selectBtns, m_selectTitle,
         m_peekContainer, m_peekCard, m_manPeek, m_womanPeek, m_chooseCountdown, m_fadeoutAnim, m_back,
         peekChooseCardFlashFocusTime, chooseCardRotateTime, chooseCardFadeoutTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Routine peek();
  Routine select();
  Routine flip(std::vector<size_t> cards);
  Routine flyBack();
  void layCards();

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  Ref<CardSetCtl> row;  // the player's own
  Ref<Fading> m_backgroundBg, m_selectContainer, m_peekContainer;
  std::vector<Ref<Image>> m_selectCards;
  std::vector<Ref<Object>> m_selectFocus;
  std::vector<Ref<Touch>> m_selectBtns;
  Ref<Label> m_selectTitle;
  Ref<table::SqueezeCard> m_peekCard;
  Ref<Object> m_manPeek, m_womanPeek;
  Ref<Image> m_chooseCountdown;
  Ref<Particles> m_fadeoutAnim;  // as the cards fly back
  Ref<Picture> m_back;
  float peekChooseCardFlashFocusTime = 0.35f, chooseCardRotateTime = 0.15f, chooseCardFadeoutTime = 0.35f;
  std::vector<Vec3> m_originalCardPos;
  std::optional<int> m_choosed;
  float m_countdownTimeMax = 0, m_flashed = 0;
  bool m_beOpen = false;
};

}  // namespace stud
