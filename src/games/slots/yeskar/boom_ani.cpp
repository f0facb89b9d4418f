#include "games/slots/yeskar/boom_ani.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/blasts/blasts.h"
#include "games/slots/yeskar/rules/protocol.h"
#include "games/slots/yeskar/show_result.h"

REGISTER_COMPONENT(Yeskar_BoomAni)

void Yeskar_BoomAni::init() {
  m_ticking.clear();
  Blasts->clear();
  for (const Ref<Object>& spark : WoodBoom) spark->setActive(false);
}

// All begin anew with each, so that they tick together.
void Yeskar_BoomAni::StartBombAniLoop(int entry) {
  SndMgr->Play("BOMB_REELSTOP");
  WoodBoom.at(size_t(entry))->setActive(true);
  m_ticking.push_back(entry);
  for (const int bomb : m_ticking) ShowResultMgr->stir(bomb, Yeskar_Protocol::SYMBOL_BOMB, "wait");
}

Routine Yeskar_BoomAni::ShowBomb(slot::Face blown, std::vector<std::vector<int>> chains) {
  constexpr double kLastTicks = 1, kUntilFuse = 0.5, kCatches = 0.2, kWildTime = 2;
  constexpr float kFuseTime = 0.8f;
  size_t steps = 0;
  for (const std::vector<int>& chain : chains) steps = std::max(steps, chain.size());
  co_await seconds(kLastTicks);
  for (size_t step = 0; step < steps; ++step) {
    for (const std::vector<int>& chain : chains)
      if (step < chain.size()) explode(chain[step], blown.at(size_t(chain[step])));
    if (step + 1 == steps) break;
    co_await seconds(kUntilFuse);
    for (size_t fuse = 0; fuse < chains.size(); ++fuse)
      if (step + 1 < chains[fuse].size()) Blasts->burn(fuse, chains[fuse][step], chains[fuse][step + 1], kFuseTime);
    co_await seconds(kFuseTime);
    SndMgr->Play("LINE_BOMB");
    co_await seconds(kCatches);
    Blasts->putOut();
  }
  co_await seconds(kWildTime);
  init();
}

void Yeskar_BoomAni::explode(int entry, uint8_t symbol) {
  SndMgr->Play("BOMB");
  WoodBoom.at(size_t(entry))->setActive(false);
  Blasts->explode(entry);
  ShowResultMgr->turn(entry, symbol);
}
