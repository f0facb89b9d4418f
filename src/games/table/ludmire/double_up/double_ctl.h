#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/ludmire/hand/main_game_card.h"

namespace ludmire {

// One of the two guesses.
class BigSmallBtn : public Component {
 public:
  void Show(bool be);
  void light(bool be) { m_light->setActive(be); }
  void choose(bool be);  // it grows, or steps back
  Event<> pressed;
  FIELDS(m_btn, m_light)

 protected:
  void onStart() override;

 private:
  Ref<Button> m_btn;
  Ref<Object> m_light;
};

// The double-up: a card face down, two guesses about it, and the cards of the last six.
class DoubleCtl : public Component {
 public:
  void Hide();
  bool visiable() const { return m_root->shown(); }
  void HideBigSmallBtn();
  void lightInTurn(bool isPhaseA);  // the two buttons

  Routine Fadein(SEL);       // opens the table, and deals
  Routine playAnother(SEL);  // after a guess that was right
  Routine ShowSelected();
  Routine ShowResult();  // turns the server's card
  Routine Fadeout();
  std::optional<GUESS> guessed() { return std::exchange(m_guess, std::nullopt); }  // since it was asked last
  FIELDS(app, m_root, m_cards, m_cardTipBg, m_cardTipText, m_historyCards, m_historyContainer, m_bigBtn, m_smallBtn,
         m_youWinText, m_youLoseText, m_resultTextGo, doubleTipTextFadeoutDelayTime, doubleHistoryJumpNextDelay,
         doubleHistoryJumpFinDelay, doubleHisotryMoveFinDelayTime, doubleOpenResultCardDelayFin, historyStep)

 protected:
  void onStart() override;

 private:
  const Ref<MainGameCard>& doubleCard() const { return m_cards.at(size_t(app->theme)); }
  Ref<CardFace> slot(size_t place) const;  // 0: the newest card's
  void showHistory();
  void showTip(SEL);
  Routine CardFadein();
  Routine PushResultToHistory();

  Ref<GameApp> app;
  Ref<Fading> m_root, m_resultTextGo;
  std::vector<Ref<MainGameCard>> m_cards;  // by theme
  Ref<Object> m_cardTipBg;
  Ref<Label> m_cardTipText;
  std::vector<Ref<CardFace>> m_historyCards;  // six for each theme
  Ref<Object> m_historyContainer;
  Ref<BigSmallBtn> m_bigBtn, m_smallBtn;
  Ref<Object> m_youWinText, m_youLoseText;
  float doubleTipTextFadeoutDelayTime = 0.1f, doubleHistoryJumpNextDelay = 0.07f, doubleHistoryJumpFinDelay = 0.15f,
        doubleHisotryMoveFinDelayTime = 0.1f, doubleOpenResultCardDelayFin = 0.25f;
  float historyStep = 58;
  std::optional<GUESS> m_guess;
  GUESS m_selected = SMALL;
};

}  // namespace ludmire
