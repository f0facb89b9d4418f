#pragma once

#include "engine/engine.h"

class PX_CheatPanel;

// The results that a game lets testers force, listed on the panel beside it; a release build hides the panel. A key's
// number is its place in the list, unless it names one: "Pool=3293".
//
//   <object name="CheatPanel" use="common/cheat_panel"><PX_CheatPanel_Scroll/><CheatKeys
//   m_vecKey="NoWin|Scatter_X3"/></object> keys.chosen.set({this, [this](int32_t key) { link.send(CHEAT_REQ, key); }});
class CheatKeys : public Component {
 public:
  Ref<PX_CheatPanel> m_cheatPanel;
  std::vector<std::string> m_vecKey;
  Event<int32_t> chosen;

  FIELDS(m_cheatPanel, m_vecKey, chosen)

 protected:
  void onStart() override;

 private:
  void onCheatBtn(const std::string& key);
};
