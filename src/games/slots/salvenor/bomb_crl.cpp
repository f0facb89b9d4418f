#include "games/slots/salvenor/bomb_crl.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/blasts/blasts.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/salvenor/rules/hunt.h"

REGISTER_COMPONENT(Salvenor_BombCrl)

using enum Salvenor_Protocol::Symbol;

constexpr float kFuseTime = 1.1f;

Routine Salvenor_BombCrl::explode(slot::Face landed, slot::Face blown) {
  const auto found = std::ranges::find(landed, uint8_t(SYMBOL_BOMB));
  const std::vector<int> changed = salvenor::changedCells(landed, blown);
  const int bomb = found == landed.end() ? changed.at(0) : int(found - landed.begin());
  co_await seconds(0.5);
  Blasts->explode(bomb);
  SndMgr->Play("SE_BOMB");
  co_await seconds(1);

  landed[size_t(bomb)] = blown[size_t(bomb)];
  WheelMgr->SetEndFace(landed);
  size_t fuse = 0;
  for (const int entry : changed)
    if (entry != bomb) Blasts->burn(fuse++, bomb, entry, kFuseTime);
  co_await seconds(1.2);

  Blasts->putOut();
  for (const int entry : changed) {
    if (entry == bomb) continue;
    Blasts->explode(entry);
    SndMgr->Play("SE_CHANGE_WILD");
  }
  WheelMgr->SetEndFace(blown);
  co_await seconds(1);
}
