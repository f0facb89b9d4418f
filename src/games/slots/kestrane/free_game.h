#pragma once

#include "framework/game/show/free_game_pannel.h"
#include "games/slots/kestrane/free_object.h"
#include "games/slots/kestrane/multiplier_box.h"

namespace Kestrane {

// The free spins, from their announcement to Take. The multiplier rises with each of them.
class Ksn_FreeGame : public Component {
 public:
  Ref<Ksn_GameManager> gameManager;
  Ref<Ksn_FreeObject> m_FreeObj;
  Ref<KSN_FreeAnimatorState> FreeAnimatorState;
  Ref<Common_Slot_FreeGame_Pannel> m_CommonFreePannel;

  enum Entry : uint8_t { Won, ResumedAtStart, ResumedInSpins };
  Routine play(Entry);
  void FreeGameEndInit();  // the main game's look, whatever was on show

  FIELDS(gameManager, m_FreeObj, FreeAnimatorState, m_CommonFreePannel)

 private:
  Routine EnterFree(bool isRecovery);
  Routine EnterFreeNonStart();
  Routine startClicked();
  Routine spin();
  Routine _showWinFrame();
  Routine EveryFreeShowYouWin();
  Routine _FreeReTriggered();
  Routine ShowFinalReward();
  void StopRollSound() { audio().StopSoundByOrder(0); }
  void showCount(int32_t total);
  Ksn_GameData& data() const { return gameManager->data; }
  GameSoundMgr& audio() const { return *gameManager->m_AudioMgr; }
};

}  // namespace Kestrane
