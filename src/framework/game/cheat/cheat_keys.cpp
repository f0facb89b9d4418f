#include "framework/game/cheat/cheat_keys.h"

#include "app/version.h"
#include "framework/game/cheat/cheat_panel.h"

REGISTER_COMPONENT(CheatKeys)

void CheatKeys::onStart() {
  m_cheatPanel->SetCheatItemBtnClickedCB({this, &CheatKeys::onCheatBtn});
  for (int place = 0; const std::string& key : m_vecKey) {
    const size_t sign = key.find('=');
    m_cheatPanel->AddItem(key.substr(0, sign), sign == key.npos ? text::number(place) : key.substr(sign + 1));
    ++place;
  }
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) m_cheatPanel->object().setActive(false);
}

void CheatKeys::onCheatBtn(const std::string& key) {
  if (int64_t number = 0; text::parse(key, number)) chosen(int32_t(number));
}
