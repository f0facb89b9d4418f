#include "games/arcade/quorrel_single/bet_prompts.h"

REGISTER_COMPONENT(QR3DSP_BetPrompts)

using namespace animal_ring;

void QR3DSP_BetPrompts::onStart() {
  for (const auto& host : stage->AnimalModelWithAnim)
    host->blinked.set({this, [host] { tween::punch(host->object(), {0.3f, 0.3f, 0.3f}, 0.5f, 2, 0.5f); }});
  clear();
}

bool QR3DSP_BetPrompts::hasBet(int animal, int color) const {
  const size_t bet = size_t(betIndex(animal, color));
  return bet < m_bets.size() && m_bets[bet] > 0;
}

void QR3DSP_BetPrompts::EnableColorPrompt() {
  for (int dish = 0; dish < AnimalMaxNum; ++dish)
    for (int animal = ANIMAL_LION; isAnimal(animal); ++animal)
      if (hasBet(animal, stage->colorOf(dish))) LightDish_Prompt[size_t(dish)]->setActive(true);
}

void QR3DSP_BetPrompts::showAnimalPrompts(const std::vector<int>& models) {
  for (const int model : models)
    AnimalPrompt[size_t(model)]->setActive(hasBet(animalOf(model), stage->colorOf(stage->target.facing(model))));
}

void QR3DSP_BetPrompts::clear() {
  for (const auto* prompts : {&LightDish_Prompt, &AnimalPrompt})
    for (const Ref<Object>& prompt : *prompts) prompt->setActive(false);
}
