#include "games/fish/brindor2/ui/win_show.h"

#include <algorithm>

REGISTER_COMPONENT(BD2::BD2_winShowCtrl)

namespace BD2 {

using fish::Sfx;

void BD2_winShowCtrl::SpawnCoins(Vec2 spawnedPos, fish::enumFishKind, const fish::BlastData& kill) {
  constexpr int32_t kMost = 100;
  if (kill.IsLocal && kill.Odds > 9)
    m_Sound->PlaySFX(kill.Odds < 50 ? Sfx::SFX_LOCAL_COIN_JUMP_2 : Sfx::SFX_LOCAL_COIN_JUMP_3);
  start(stream(m_Coordinates->WorldToCanvas(spawnedPos), std::min(kill.Odds, kMost), kill));
}

std::vector<int32_t> BD2_winShowCtrl::StepsTo(int32_t odds, std::optional<fish::OddsRange> range) {
  constexpr int32_t DEF_JUMP_TIMES = 5;
  std::vector<int32_t> steps;
  const int32_t step = range ? (range->max - range->min) / (DEF_JUMP_TIMES - 1) : 0;
  if (step > 0 && range->min > 0)
    for (int32_t next = range->min; next < std::min(odds, range->max + 1); next += step) steps.push_back(next);
  steps.push_back(odds);
  return steps;
}

}  // namespace BD2
