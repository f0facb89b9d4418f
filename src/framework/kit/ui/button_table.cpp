/*
 * Stores a row of state letters and applies it to the buttons at the next update. The row is
 * checked on arrival, so the update can index buttons by letter without checking again.
 */
#include "framework/kit/ui/button_table.h"

#include "framework/game/bars/react.h"

REGISTER_COMPONENT(kit::ButtonTable)

namespace kit {

void ButtonTable::SetBtnStates(std::string_view states) {
  if (states.size() != m_btns.size() || states.find_first_not_of("OXHD") != std::string_view::npos)
    throw Error("no states for " + text::number(m_btns.size()) + " buttons: " + std::string(states));
  m_btnStates = states;
}

void ButtonTable::onUpdate() {
  // Taking the string empties it, so each row is applied once and later changes to a button stand.
  const std::string states = std::exchange(m_btnStates, {});
  for (size_t i = 0; i < states.size(); ++i) {
    if (states[i] == 'D') continue;
    const bool isOn = states[i] == 'O';
    m_btns[i]->object().setActive(states[i] != 'H');
    react(m_btns[i], isOn);
    m_btns[i]->SetEnable(isOn);
  }
}

}  // namespace kit
