#include "games/arcade/wobblin/board/emblem.h"

#include <algorithm>

REGISTER_COMPONENT(wobblin::Emblem)

namespace wobblin {

void Emblem::show(int hero, int betColor) {
  const int color = std::clamp<int>(betColor, Wobblin_Define::BET_COLOR_RED, Wobblin_Define::BET_COLOR_YELLOW);
  m_sptBg->picture = m_vecColor.at(size_t(color - Wobblin_Define::BET_COLOR_RED));
  m_sptHero->picture = m_vecHero.at(size_t(hero));
  m_sptBg->object().setActive(true);
}

void Emblem::showEnemy(int playResult) {
  m_sptBg->object().setActive(false);
  m_sptHero->picture = m_vecEnemy.at(size_t(playResult - Wobblin_Define::RESULT_ANIMAL1_TYPE));
}

}  // namespace wobblin
