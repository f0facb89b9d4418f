#pragma once

#include "framework/game/cheat/cheat_panel.h"
#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// The panel that chooses the offline server's scripts. With a session it is not there.
class Ksn_LocalPanel : public CheatPanel {
 public:
  Ref<Ksn_GameManager> gameManager;
  std::vector<int32_t> m_vecFreeRate;  // the multipliers on offer

  FIELDS_ON(CheatPanel, gameManager, m_vecFreeRate)

 protected:
  void onStart() override;
};

}  // namespace Kestrane
