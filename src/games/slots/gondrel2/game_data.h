#pragma once

#include "engine/engine.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/gondrel2/rules/animals.h"

// What the server has said of the animals, beside the round's `play`; and what all who show them need.
class Gondrel2_GameData : public Component {
 public:
  enum Effect : uint8_t {  // of SE_SOUNDFX
    Hit,
    ReelAgain,
    Enter,
    Leave,
    Fly,
    WildReel,
    LionVoice,  // the voices follow in the order of AnimalID
    RhinoRun = 11,
    BuffaloRun,
    BigWildPasses,
    BigWildLands,
    LionLands,
    LionHunts,
    WildVoice,
    Collected
  };

  Ref<SlotRound> Round;
  Ref<Animator> m_antrWheelShake;

  gondrel2::AnimalID m_ucNextFeatureAnimal = gondrel2::AnimalID::Init;
  uint8_t m_ucAnimalSymbol = 0;
  std::vector<uint8_t> m_vecWildAnimalReel, m_vecHoldOnMatrix;
  std::vector<CollectedField> m_vec_stCollectedField;
  std::vector<CollectedField> m_vec_stCollectedField_Keep;  // as the player knows them
  int m_iNowRunAnim = 0;                                    // the slot with which interrupted free games go on

  gondrel2::Field field() const { return gondrel2::fieldOf(m_vec_stCollectedField, Round->play.m_iBet); }
  bool isHeld(int entry) const;
  void sound(Effect effect) const { Round->SndMgr->Play({"SE_SOUNDFX", effect}); }
  void voice(gondrel2::AnimalID animal) const { sound(Effect(LionVoice + int(animal) - 1)); }
  void shake(std::string_view how) const { m_antrWheelShake->play("WheelShake_" + std::string(how)); }
  Wait giveUp(std::string_view what) const;  // tells the player, who then leaves; it never ends

  FIELDS(Round, m_antrWheelShake)
};
