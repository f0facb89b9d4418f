#include "games/table/pellarine/cheat_panel.h"

#include "app/version.h"
#include "games/table/common/rules/dice.h"

REGISTER_COMPONENT(Pellarine_CheatPanel)

void Pellarine_CheatPanel::onCreate() { CheatKeyEntry->setActive(!plexaslib::VersionEx::IS_RELEASE_VERSION); }

void Pellarine_CheatPanel::setDice(int die) {
  int& face = m_CheatDice.at(size_t(die));
  face = die == 3 ? (face + 1) % 7 : face % 6 + 1;
  dice[size_t(die)]->picture = HisDiceSprite[size_t(face)];
}

void Pellarine_CheatPanel::onSendCheatKey() {
  const int number = table::numberOf(m_CheatDice);
  join->Send_CheatKey(AllWin->on, int16_t(m_CheatDice.back() ? number : number / 10));
}
