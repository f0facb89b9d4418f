#pragma once

#include "framework/game/cheat/cheat_panel.h"
#include "framework/game/client/game_link.h"

// For testers: asks the server for the next number.
class RLSP_CheatKey : public Component {
 public:
  Ref<PX_CheatPanel_Scroll> m_cheatPanel;
  Ref<GameLink> link;
  FIELDS(m_cheatPanel, link)

 protected:
  void onStart() override;

 private:
  void onCheatBtn(const std::string& szCbKey);
};
