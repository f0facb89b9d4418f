/*
 * Shows one set of keys for whichever field is being filled. A page passes a Use with layout,
 * limit and callbacks; each change of the value goes through setValue to the changed callback, and
 * closing runs closed once. For a wager's number, showModes must follow ShowKeyBoard, as it sets
 * the number of digits.
 */
#include "lobby/minigames/lotto/keyboard.h"

#include "lobby/minigames/lotto/game_data.h"

REGISTER_COMPONENT(KeyBoardManager)

void KeyBoardManager::ShowKeyBoard(Use use) {
  // Lets the former user finish: its closed callback must run before m_use is overwritten.
  CloseKeyBoard();
  m_window->m_Sounds->playByName("OpenKeyBoard");
  m_use = std::move(use);
  m_NumberOnlyObj->setActive(m_use.layout == NumberOnly);
  m_ChipObj->setActive(m_use.layout == Chip);
  m_MethodObj->setActive(m_use.layout == FiveMethod || m_use.layout == FourMethod);
  m_modes.back()->setActive(m_use.layout == FiveMethod);
  const std::vector<int32_t>& levels = MGLotto_Data::Instance().BetLevel;
  for (size_t i = 0; i < m_ChipTextList.size(); ++i) {
    // Keys beyond the stakes that the service has named are hidden, so SelectChip isn't reached
    // with their index.
    m_ChipTextList[i]->object().setActive(i < levels.size());
    if (i < levels.size()) m_ChipTextList[i]->text = MiniGame::MoneyToString(levels[i]);
  }
  object().setActive(true);
  m_list->alpha = 0;
  setValue("");
}

void KeyBoardManager::CloseKeyBoard() {
  object().setActive(false);
  m_list->alpha = 1;
  // The use is emptied before its callback runs, so closing again, even from within the callback,
  // does nothing more.
  if (const Use was = std::exchange(m_use, {}); was.closed) was.closed();
}

void KeyBoardManager::showModes(lotto::Kind chosen, int64_t unitStake) {
  for (int32_t mode = int32_t(lotto::BetMode::Odd); const Ref<Object>& key : m_modes) {
    const lotto::Kind kind{chosen.title, lotto::BetMode(mode++)};
    MiniGame::labelAt(*key, "Name").text = m_window->FinalBetNumberString(kind, "");
    // The key shows the price of the whole wager: a unit of 10 on a pack that covers 19 numbers
    // reads 190.
    MiniGame::labelAt(*key, "Stake").text = text::number(unitStake * kind.covers());
    key->find("Chosen")->setActive(kind.mode == chosen.mode);
  }
  const bool isPack = chosen.mode == lotto::BetMode::Pack;
  m_OtherBtnObj->setActive(!isPack);
  m_PackNotice->object().setActive(isPack);
  m_PackNotice->text = m_window->words("PleaseEnterNDigits", chosen.digits());
  m_use.maxSize = chosen.digits();
  setValue("");
}

void KeyBoardManager::setValue(std::string value) {
  // With zeros barred, typing 010 gives first nothing, then 1, then 10. A value of zeros alone
  // becomes empty.
  if (!m_use.canEnterZeroAsFirst) value.erase(0, value.find_first_not_of('0'));
  m_CurrentValue = std::move(value);
  if (m_use.changed) m_use.changed(m_CurrentValue);
}

void KeyBoardManager::InputNum(int32_t digit) {
  m_window->m_Sounds->playByName("KeyBoardBtn");
  if (int(m_CurrentValue.size()) < m_use.maxSize) setValue(m_CurrentValue + text::number(digit));
}

void KeyBoardManager::Backspace() {
  m_window->m_Sounds->playByName("KeyBoardBtn");
  // On an empty value the length wraps round to the largest size, and substr still returns an
  // empty text.
  setValue(m_CurrentValue.substr(0, m_CurrentValue.size() - 1));
}

void KeyBoardManager::SelectChip(int32_t index) {
  MiniGame::logLobbyUse(MiniGame::Usage::MINILOTTO_BETCHIP_1 + index);
  // Must come before closing, which drops the changed callback. The chip replaces what was typed.
  setValue(text::number(MGLotto_Data::Instance().BetLevel.at(size_t(index))));
  CloseKeyBoard();
}
