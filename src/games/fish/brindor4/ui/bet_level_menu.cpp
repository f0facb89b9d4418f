/*
 * Fills the bet list with one button per entry of the user's bet table, cloned from a hidden
 * template. A click goes to choose(), which stores the index, refreshes the marks through
 * showBet() and closes the list. Buttons and table share their order, so SetBetLevel() must run
 * again whenever the table changes.
 */
#include "games/fish/brindor4/ui/bet_level_menu.h"

REGISTER_COMPONENT(Brindor4::UI::UIBetLevelMenu)

namespace Brindor4::UI {

void UIBetLevelMenu::SetBetLevel() {
  for (const Ref<Object>& old : std::exchange(m_buttons, {})) old->destroy();
  const std::vector<int32_t>& bets = m_User->BetTable();
  const float high = m_BetBtn->size().y;
  m_BetBtn->setActive(false);
  m_Levels->setSize({m_Levels->size().x, high * float(bets.size())});
  for (size_t index = 0; index < bets.size(); ++index) {
    Object& button = m_BetBtn->clone(m_Levels);
    button.name = "Bet " + std::to_string(bets[index]);
    // The last bet stands at the top: with three bets and a height of 40, index 2 lands at -20 and
    // index 0 at -100.
    button.setAnchored({0, -high * (float(bets.size() - index) - 0.5f)});
    button.first<Label>()->text = std::to_string(bets[index]);
    button.get<Button>()->click.add({this, [this, index] { choose(index); }});
    button.setActive(true);
    m_buttons.push_back(button);
  }
  showBet();
}

void UIBetLevelMenu::Toggle() {
  if (!canChoose()) return;
  m_Sound->playClick();
  m_List->setActive(!m_List->activeSelf());
}

void UIBetLevelMenu::choose(size_t index) {
  m_User->SetBetIndex(index);
  m_Sound->PlaySFX(index + 1 == m_buttons.size() ? Sfx::SFX_MAX_BET : Sfx::SFX_BET_SWITCH);
  showBet();
  Hide();
}

void UIBetLevelMenu::showBet() {
  constexpr float kPops = 1.5f, kPopping = 0.3f;
  const std::vector<int32_t>& bets = m_User->BetTable();
  for (size_t index = 0; index < m_buttons.size(); ++index)
    m_buttons[index]->find("Frame")->setActive(bets[index] == m_User->Bet());
  m_Bet->text = std::to_string(m_User->Bet());
  m_Bet->color = m_User->Bet() == bets.back() ? kMostBet : Color();
  // Ends a pop still running, so that quick choices do not pull at the scale together.
  tween::killOn(m_Bet->object());
  m_Bet->object().setScale(Uniform(kPops));
  tween::scale(m_Bet->object(), Uniform(1), kPopping);
}

}  // namespace Brindor4::UI
