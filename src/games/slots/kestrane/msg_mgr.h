#pragma once

#include "games/slots/kestrane/game_manager.h"

namespace Kestrane {

// The bottom bar's message line: "WIN", and now and then a hint in its place.
class Ksn_MsgMgr : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  bool m_bCanShowMessage = true;

  void UpMsg();    // the cycle begins anew
  void HideMsg();  // the same, and a hint on show goes
  void End_MsgCoroutine() { stopAll(); }

  FIELDS(gameManager)

 private:
  Routine cycle();
};

}  // namespace Kestrane
