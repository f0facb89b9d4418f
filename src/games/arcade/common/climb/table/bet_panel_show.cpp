/*
 * Draws one betting panel in its states: open, shut, or showing a result. The public methods
 * combine three things: look() for colours and sizes, hideWin() for the marks of a win, and the
 * button's interactable flag. The bet last given to showBet decides whether the panel looks
 * chosen, and the coin stack keeps an amount of its own.
 */
#include "games/arcade/common/climb/table/bet_panel_show.h"

#include "games/arcade/common/climb/board/audio_manager.h"

REGISTER_COMPONENT(climb::BetPanelShow)

namespace climb {

void BetPanelShow::showBet(int64_t bet) {
  m_iUserBet = bet;
  m_lUserBet->text = text::number(bet);
  look(bet > 0, false);
}

void BetPanelShow::look(bool isChosen, bool isDark) {
  // Darkening multiplies each channel of a text colour, so 218 / 255 becomes about 0.6 at a shade
  // of 0.7. The images below take the dark colour itself.
  const Color shade = isDark ? m_clrDarkColor : Color{};
  const auto shaded = [&shade](Color c) { return Color{c.r * shade.r, c.g * shade.g, c.b * shade.b, c.a * shade.a}; };
  m_lOdds->fontSize = isChosen ? m_iChoseOddsFontSize : m_iNorOddsFontSize;
  m_lOdds->color = shaded(isChosen ? m_clrChoseOddsFontColor : m_clrNorOddsFontColor);
  m_lUserBet->fontSize = isChosen ? m_iChoseUserbetFontSize : m_iNorUserbetFontSize;
  m_lUserBet->color = shaded(isChosen ? m_clrChoseUserbetFontColor : m_clrNorUserbetFontColor);
  m_goChoseBetBG->object().setActive(isChosen);

  const Color light = isDark ? m_clrDarkColor : m_clrChoseUserbetFontColor;
  m_goChoseBetBG->color = light;
  if (BtpSymbol)
    BtpSymbol->color = light;
  else
    for (const Ref<Image>& coin : m_vecMulitCoin) coin->color = light;
}

void BetPanelShow::hideWin() {
  m_goWin->setActive(false);
  m_goOutFrame->setActive(false);
  m_twsWinScale->setEnabled(false);
  // The tween may be stopped halfway, so the size is put back by hand.
  m_twsWinScale->object().setScale({1, 1, 1});
}

void BetPanelShow::BetPanelEnable() {
  hideWin();
  look(m_iUserBet > 0, false);
  m_uibBetBG->interactable = true;
}

void BetPanelShow::BetPanelDisable() {
  hideWin();
  look(false, true);
  m_uibBetBG->interactable = false;
}

void BetPanelShow::BetPanelNoBetDisable() {
  // A panel with a bet keeps its chosen look and only loses its button.
  if (m_iUserBet < 1) BetPanelDisable();
  m_uibBetBG->interactable = false;
}

void BetPanelShow::showResult(bool hasWon) {
  const bool hasBet = m_iUserBet > 0;
  // Clears the marks of an earlier win and shuts the button; look() then brings back the chosen
  // state that this has just removed.
  BetPanelDisable();
  look(hasBet, !(hasWon && hasBet));
  if (!hasWon) return;
  m_goWin->setActive(hasBet);
  // A winning panel without a bet still gets its frame, slightly smaller, but stays dark and shows
  // no win.
  m_goOutFrame->setScale(hasBet ? Vec3{1, 1, 1} : Vec3{0.97f, 0.95f, 1});
  m_goOutFrame->setActive(true);
  m_twsWinScale->play();
  m_twsWinScale->reset();
}

void BetPanelShow::ChkMultiCoin(int64_t money, int64_t worth) {
  // The old amount is replaced in any case, but a coin drops only when the new one is larger and
  // the panel is active.
  if (std::exchange(m_iMultiBet, money) < money && object().active()) start(PlayCoinDrop());
  // 250 at a worth of 100 shows 3 coins, and so does 200. Without a worth, any amount shows one
  // coin; the stack's size is the upper limit.
  const int64_t count = money <= 0 ? 0 : worth > 0 ? money / worth + 1 : 1;
  for (int64_t i = 0; const Ref<Image>& coin : m_vecMulitCoin) coin->object().setActive(i++ < count);
}

Routine BetPanelShow::PlayCoinDrop() {
  // Stopped first, so that a drop that is still playing starts over.
  m_aniCoinDrop->stop();
  m_aniCoinDrop->play();
  m_AudioManager->playSoundLocal(AudioManager::kCoins, "OtherBetMoney");
  co_await seconds(0.2);
  m_AudioManager->playSoundLocal(AudioManager::kCoins, "OtherBetMoney");
}

}  // namespace climb
