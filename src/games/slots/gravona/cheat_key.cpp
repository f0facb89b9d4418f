/*
 * Fills the cheat panel with the results a tester can ask for and sends the chosen one to the
 * server as a number.
 */
#include "games/slots/gravona/cheat_key.h"

#include "app/version.h"
#include "framework/game/cheat/cheat_panel.h"
#include "games/slots/gravona/send.h"

REGISTER_COMPONENT(GV_CheatKey)

void GV_CheatKey::onCreate() {
  // Without a panel the component only warns; onStart checks again for the same reason.
  if (!m_cheatPanel) return log::write(log::Warning, "請把PX_CheatPanel拉進來喔!");
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) m_cheatPanel->object().setActive(false);
}

void GV_CheatKey::onStart() {
  if (!m_cheatPanel) return;
  m_cheatPanel->SetCheatItemBtnClickedCB({this, &GV_CheatKey::onCheatBtn});
  constexpr const char* results[] = {"NO Win",      "1倍",       "1-5倍",   "5-10倍",       "10-20倍",
                                     "20-30倍",     "30-40倍",   "40-50倍", "50-100倍",     "Scatter 3",
                                     "Scatter 4",   "Scatter 5", "Wild",    "Scatter Wild", "Scatter Wild FreeAgain",
                                     "Feature Wild"};
  // The key is the place in the list: "NO Win" is 0, "Scatter 3" 9, "Feature Wild" 15. Moving an
  // entry changes the number that is sent.
  for (int key = 0; const char* result : results) m_cheatPanel->AddItem(result, text::number(key++));
}

void GV_CheatKey::onCheatBtn(const std::string& szCbKey) {
  int64_t key = 0;
  if (text::parse(szCbKey, key)) GV_Send::Send_CheatReq(int32_t(key));
}
