/*
 * Shows the double-up table and collects the guess, while the caller decides the stakes and asks
 * the server. The first round enters through Fadein and later ones through playAnother, and both
 * end in CardFadein, which slides in the closed card and opens the two buttons. The caller then
 * polls guessed(), runs ShowSelected, and calls ShowResult once app->doubleAck holds the answer.
 * The history row is redrawn from app->doubleHistory.
 */
#include "games/table/ludmire/double_up/double_ctl.h"

#include "app/text/localization_system.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::BigSmallBtn)
REGISTER_COMPONENT(ludmire::DoubleCtl)

namespace ludmire {

void BigSmallBtn::onStart() {
  m_btn->click.add({this, [this] { pressed(); }});
}

void BigSmallBtn::Show(bool be) {
  // choose() leaves the button at 1.2 or 0.75 of its size, perhaps with the tween still running,
  // so both are undone before it is used again.
  tween::killOn(object());
  object().setScale({1, 1, 1});
  m_btn->interactable = be;
  m_light->setActive(false);
  object().setActive(be);
}

void BigSmallBtn::choose(bool be) {
  constexpr float kSecs = 0.25f, kLarge = 1.2f, kSmall = 0.75f;
  m_btn->interactable = false;
  m_light->setActive(be);
  const float scale = be ? kLarge : kSmall;
  tween::scale(object(), {scale, scale, 1}, kSecs).ease(Ease::OutBack);
}

// --- the table

void DoubleCtl::onStart() {
  // The guess is kept twice: guessed() empties m_guess when it is read, while m_selected stays for
  // ShowSelected, which runs after that.
  const auto guess = [this](GUESS what) {
    return Callback<void()>{this, [this, what] { m_guess = m_selected = what; }};
  };
  m_bigBtn->pressed.add(guess(BIG));
  m_smallBtn->pressed.add(guess(SMALL));
  Hide();
}

void DoubleCtl::Hide() {
  stopAll();
  m_root->show(false);
  m_resultTextGo->show(false);
  HideBigSmallBtn();
  // The cards of the other themes are hidden too, so none is left over after a change of theme.
  for (const auto& card : m_cards) card->Visiable(false);
}

void DoubleCtl::HideBigSmallBtn() {
  m_bigBtn->Show(false);
  m_smallBtn->Show(false);
}

void DoubleCtl::lightInTurn(bool isPhaseA) {
  m_bigBtn->light(isPhaseA);
  m_smallBtn->light(!isPhaseA);
}

Ref<CardFace> DoubleCtl::slot(size_t place) const {
  // The themes' rows lie one after another: with six places each, place 2 of theme 1 is index 8.
  // at() throws if the scene has too few cards.
  return m_historyCards.at(size_t(app->theme) * DOUBLE_HISTORY_MAX_LEN + place);
}

void DoubleCtl::showHistory() {
  for (const auto& card : m_historyCards) card->object().setActive(false);
  for (size_t place = 0; place < app->doubleHistory.size(); ++place) {
    slot(place)->ApplyFace(app->doubleHistory[place]);
    slot(place)->object().setActive(true);
    slot(place)->object().setScale({1, 1, 1});
  }
}

void DoubleCtl::showTip(SEL sel) {
  constexpr const char* kTitles[]{"id_rule_half", "id_ludmire_all", "id_bar_double"};
  constexpr Color kColors[]{{1, 0.62f, 0.24f, 1}, {0.55f, 0.88f, 0.2f, 1}, {0.98f, 0.4f, 0.95f, 1}};
  m_cardTipText->text = LocalizationSystem::GetLocalizedValue(kTitles[sel]);
  m_cardTipText->color = kColors[sel];
  m_cardTipText->object().setActive(false);
  m_cardTipBg->setActive(app->theme != THEME_SEA);
}

Routine DoubleCtl::Fadein(SEL sel) {
  Hide();
  showTip(sel);
  showHistory();
  const size_t shown = app->doubleHistory.size();
  // showHistory has just set full size. Shrinking the cards before the root fades in lets them pop
  // up one by one afterwards.
  for (size_t place = 0; place < shown; ++place) slot(place)->object().setScale({0, 0, 1});
  co_await m_root->fade(true);
  for (size_t place = 0; place < shown; ++place) {
    constexpr float kJump = 0.2f;
    sounds::play("SD_deal");
    tween::scale(slot(place)->object(), {1, 1, 1}, kJump).ease(Ease::OutBack);
    co_await seconds(doubleHistoryJumpNextDelay);
  }
  co_await seconds(doubleHistoryJumpFinDelay);
  co_await CardFadein();
}

Routine DoubleCtl::CardFadein() {
  co_await seconds(doubleTipTextFadeoutDelayTime);
  co_await doubleCard()->DoubleSlidIn();
  co_await seconds(doubleTipTextFadeoutDelayTime);
  // Drops a guess that was never collected, so that guessed() can't answer for this card with an
  // old press.
  m_guess.reset();
  m_cardTipText->object().setActive(true);
  m_bigBtn->Show(true);
  m_smallBtn->Show(true);
}

Routine DoubleCtl::playAnother(SEL sel) {
  HideBigSmallBtn();
  co_await m_resultTextGo->fade(false);
  co_await PushResultToHistory();
  showTip(sel);
  co_await CardFadein();
}

// The last place is cleared, which takes its time even if it is free; the others move on, and the card that was played
// flies to them.
Routine DoubleCtl::PushResultToHistory() {
  constexpr float kMove = 0.2f, kFly = 0.3f;
  const Vec3 home = m_historyContainer->pos();
  sounds::play("SD_deal");
  co_await tween::scale(slot(DOUBLE_HISTORY_MAX_LEN - 1)->object(), {0, 0, 1}, kMove);
  co_await tween::move(m_historyContainer, home + Vec3{historyStep, 0, 0}, kMove);
  // The row has moved one step on. Setting it back and redrawing it with the new card at place 0
  // leaves the older cards where they are seen to be, so no jump shows.
  app->PushDoubleHistory({app->doubleAck->mCard});
  m_historyContainer->setPos(home);
  showHistory();
  Object& newest = slot(0)->object();
  // The resting position must be read before setWorldPos overwrites it, since it is where the
  // flight ends.
  const Vec3 place = newest.pos();
  newest.setWorldPos(doubleCard()->object().worldPos());
  doubleCard()->Visiable(false);
  sounds::play("SD_doubleWinMove");
  co_await tween::move(newest, place, kFly).ease(Ease::InOutQuad);
  co_await seconds(doubleHisotryMoveFinDelayTime);
}

Routine DoubleCtl::ShowSelected() {
  constexpr float kShown = 0.3f;
  m_bigBtn->choose(m_selected == BIG);
  m_smallBtn->choose(m_selected == SMALL);
  co_await seconds(kShown);
  m_cardTipText->object().setActive(false);
}

Routine DoubleCtl::ShowResult() {
  // Needs app->doubleAck to be filled: the card and the verdict both come from it, and a win value
  // of 0 counts as lost.
  co_await doubleCard()->DoubleOpen(app->doubleAck->mCard);
  co_await seconds(doubleOpenResultCardDelayFin);
  const bool hasWon = app->doubleAck->mWinValue > 0;
  m_youWinText->setActive(hasWon);
  m_youLoseText->setActive(!hasWon);
  co_await m_resultTextGo->fade(true);
}

Routine DoubleCtl::Fadeout() {
  co_await m_root->fade(false);
  Hide();
}

}  // namespace ludmire
