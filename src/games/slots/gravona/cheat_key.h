#pragma once

#include "engine/engine.h"

class PX_CheatPanel_Scroll;

// Testers choose here what the server deals next.
class GV_CheatKey : public Component {
 public:
  Ref<PX_CheatPanel_Scroll> m_cheatPanel;
  void onCheatBtn(const std::string& szCbKey);
  FIELDS(m_cheatPanel)

 protected:
  void onCreate() override;
  void onStart() override;
};
