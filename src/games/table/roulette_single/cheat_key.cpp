#include "games/table/roulette_single/cheat_key.h"

#include "app/version.h"
#include "games/table/roulette_single/rules/protocol.h"

REGISTER_COMPONENT(RLSP_CheatKey)

void RLSP_CheatKey::onStart() {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return m_cheatPanel->object().setActive(false);
  m_cheatPanel->SetCheatItemBtnClickedCB({this, &RLSP_CheatKey::onCheatBtn});
  for (int number = 0; number < roulette_table::NUM_NUMBER_COUNT; ++number)
    m_cheatPanel->AddItem("Ball " + text::number(number), text::number(number));
}

void RLSP_CheatKey::onCheatBtn(const std::string& szCbKey) {
  link->send(pX29_Protocol::ROU_SP_U2G_CHEAT_REQ, int32_t(std::stoi(szCbKey)));
}
