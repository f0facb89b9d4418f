#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/gondrel2/animal_collect_mgr.h"
#include "games/slots/gondrel2/free_animal_special_mgr.h"
#include "games/slots/gondrel2/free_ui_ctrl.h"

// Gondrel 2's free games: each of the five collected animals leads a spin, and lion and crane may get respins.
class Gondrel2_FreeGame : public SlotFreeGame {
 public:
  Ref<Gondrel2_GameData> GameData;
  Ref<Gondrel2_AnimalCollectMgr> AnimalCollectMgr;
  Ref<Gondrel2_FreeAnimalSpecialMgr> FreeAnimalSpecialMgr;
  Ref<Gondrel2_FreeUICtrl> FreeUICtrl;

  Gondrel2_FreeGame() { rules.bannerWait = 2; }
  void reset() override;

  FIELDS_ON(SlotFreeGame, GameData, AnimalCollectMgr, FreeAnimalSpecialMgr, FreeUICtrl)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override;
  Routine beforeSpin() override;
  void onSpin() override;
  Routine stopReels() override;
  Routine beforeSettle() override { return FreeAnimalSpecialMgr->afterStop(m_ucAnimNowRun); }
  Routine showWin() override;
  Routine turnOut() override;

 private:
  void takeFreeStrips();
  void nextSlot();

  gondrel2::AnimalID m_ucAnimNowRun = gondrel2::AnimalID::Init;
  int m_iNowAnimalPos = -1;   // its slot
  bool m_bisRecover = false;  // until the first spin after it is declared
};
