#pragma once

#include "games/arcade/common/animal_ring/stage/stage_control.h"

// Marks on the stage for what the player has bet on: at the lamps of those colours, or over the animals that win.
class QR3DSP_BetPrompts : public Component {
 public:
  Ref<animal_ring::AnimalStageControl> stage;
  std::vector<Ref<Object>> LightDish_Prompt, AnimalPrompt;  // by dish; by model

  void SetPrompt(std::vector<int64_t> bets) { m_bets = std::move(bets); }
  void EnableColorPrompt();
  void showAnimalPrompts(const std::vector<int>& models);  // those that stand before a lamp that was backed with them
  void clear();
  FIELDS(stage, sized(LightDish_Prompt, animal_ring::AnimalMaxNum), sized(AnimalPrompt, animal_ring::AnimalMaxNum))

 protected:
  void onStart() override;

 private:
  bool hasBet(int animal, int color) const;

  std::vector<int64_t> m_bets;
};
