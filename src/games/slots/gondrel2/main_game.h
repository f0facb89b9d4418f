#pragma once

#include "games/slots/common/line_slots/line_slot_round.h"
#include "games/slots/gondrel2/animal_collect_mgr.h"
#include "games/slots/gondrel2/feature_hit_ctrl.h"
#include "games/slots/gondrel2/free_animal_special_mgr.h"

// Gondrel 2's main game. An animal in the middle of the fifth reel is collected; a wild there spins that reel again,
// for three. Five of them win the free games.
class Gondrel2_MainGame : public LineSlotRound {
 public:
  Ref<Gondrel2_GameData> GameData;
  Ref<Gondrel2_AnimalCollectMgr> AnimalCollectMgr;
  Ref<Gondrel2_FeatureHitCtrl> FeatureHitCtrl;
  Ref<Gondrel2_FeatureFrameCtrl> FeatureFrameCtrl;
  Ref<Gondrel2_FreeAnimalSpecialMgr> FreeAnimalSpecialMgr;

  Gondrel2_MainGame();
  void playWinSound() override;

  FIELDS_ON(LineSlotRound, GameData, AnimalCollectMgr, FeatureHitCtrl, FeatureFrameCtrl, FreeAnimalSpecialMgr)

 protected:
  void connect() override;
  void setUp() override;
  void onRest() override;
  void followBet() override {
    if (step() == WAIT_SPIN_CLICK) AnimalCollectMgr->followBet();
  }
  void onSpin() override;
  Routine beforeStop() override;
  Routine afterWins() override;
  Routine showYouWin() override;
  Routine freeGames(bool isRecovered) override;
  void _initShow(bool isFree) override;

 private:
  void takeJoin(const Gondrel2_GameSettings&, const Gondrel2_RecoverData&);
  void takeMainSpin(const Gondrel2_MainSpinAck&);
  void takeAnimalSpin(const Gondrel2_FreeSpinAck&);
  void takeNextAnimal(uint8_t animal, int32_t state);
  void _SetFeatureWildRecover();
  Routine featureWild();
  uint8_t deciding() const { return play.m_vecReelMatrix.at(Gondrel2_Protocol::kCollectingEntry); }
};
