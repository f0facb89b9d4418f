/*
 * Plays the two bubble features that come with a spin's result. The flight feature announces luck
 * or sends in new bubbles, and ends after a time that its helpers work out. The explosion feature
 * turns the server's lists into bursts and runs them as a routine: cells explode, drops fly out,
 * and wilds are laid where they land. Those wilds are kept in one pool and one set of cells, which
 * are filled and emptied together.
 */
#include "games/slots/sennavar/bubble_features.h"

#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/reels.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_FlyFeature)
REGISTER_COMPONENT(QEB_GAME_EX::G121_ExplosionFeature)

namespace QEB_GAME_EX {

bool G121_FlyFeature::PlayFeature(const FeatureData& order, const ReelGrid& result) {
  const float secs = order.FeatureKey == kLuckyEvent   ? herald(order.Value.whole() == 1)
                     : order.FeatureKey == kNewBubbles ? release(order.Value)
                                                       : 0;
  // A key that is neither of the two gives 0 seconds, so the feature still finishes.
  tween::call(this, secs, {this, &G121_FlyFeature::Finish}).clock(By::Real);
  return FeatureRemoteEx::PlayFeature(order, result);
}

float G121_FlyFeature::herald(bool isLucky) {
  // Kept beyond this order: the flight time of the new bubbles depends on it, and release clears
  // it.
  m_HaveLuckyEvent = isLucky;
  if (!isLucky) return 0.1f;
  audio::once("prewin_show");
  m_LuckyEvent->setActive(true);
  m_LuckyEvent->get<Animator>()->play("");
  // The herald outlives its feature: with the default of 1 second, the feature ends at 1 and the
  // object goes dark at 3.2.
  tween::call(this, m_LuckyEventTime + 2.2f, [this] { m_LuckyEvent->setActive(false); }).clock(By::Real);
  return m_LuckyEventTime;
}

float G121_FlyFeature::release(const Json& bubbles) {
  G121_BubbleSystem& system = *sennavar().BubbleSystem;
  system.CreateDownBarBubble(G121_BubbleData::listOf(bubbles["small_new_bubble"], bubbles["big_new_bubble"]));
  // The flag is cleared after the bubbles are created, because their flight time reads it. A lucky
  // fast spin waits for the slow flight, 1 * 3 = 3 seconds by default; any other ends at once.
  return std::exchange(m_HaveLuckyEvent, false) && system.m_bCheckIsFastSpin ? system.slowFlight() : 0;
}

// --- explosions

bool G121_ExplosionFeature::PlayFeature(const FeatureData& order, const ReelGrid& result) {
  std::vector<Burst> bursts;
  for (const auto sort : {G121_BubbleData::Big, G121_BubbleData::Small}) {
    const std::string size = sort == G121_BubbleData::Big ? "big" : "small";
    const auto cells = G121_Cell::listOf(order.Value[size + "_explosion_bubble"]);
    const Json splits = order.Value[size + "_bubble_split"];
    // Split i belongs to cell i, so a size whose two lists differ in length is left out whole.
    if (int(cells.size()) != splits.count()) continue;
    for (int i = 0; const G121_Cell cell : cells)
      bursts.push_back({{cell, sort}, G121_Cell::listOf(splits.at(i++)["pos"])});
  }
  // Without a burst the routine never starts, even if hearts were sent.
  if (bursts.empty()) return IsPlaying = false;
  auto hearts = G121_Cell::listOf(order.Value["symbol_explosion"]);
  std::erase_if(hearts, [](G121_Cell cell) { return !cell.isSeen(); });
  start(DoShowBubbleExplosion(std::move(bursts), std::move(hearts)));
  return FeatureRemoteEx::PlayFeature(order, result);
}

// The lists are taken by value, so they live in the routine across its pauses. With default times
// it runs 0.5 + 1 + 1 + 1 = 3.5 seconds before IsPlaying falls.
Routine G121_ExplosionFeature::DoShowBubbleExplosion(std::vector<Burst> bursts, std::vector<G121_Cell> hearts) {
  co_await realSeconds(0.5);
  audio::once("bouble_glow");
  sennavar().SymbolShowCtrl->HideWheelStopAnimaPrefab();
  // A set, so that a cell named as a heart and as a small bubble explodes once. Big bubbles burst
  // too, but add no cell of their own.
  std::set<G121_Cell> exploded(hearts.begin(), hearts.end());
  for (const Burst& burst : bursts) {
    sennavar().BubbleSystem->TargetBubbleExplosion(burst.bubble.cell);
    if (burst.bubble.sort == G121_BubbleData::Small && burst.bubble.cell.isSeen()) exploded.insert(burst.bubble.cell);
  }
  for (const G121_Cell cell : exploded) explode(cell);

  co_await seconds(1);
  audio::once("bouble_diffusion");
  for (const Burst& burst : bursts) splash(burst);

  co_await realSeconds(m_DelayBubbleChangeTime);
  audio::once("bouble_boom");
  for (const G121_Cell cell : exploded) land(cell);
  for (const Burst& burst : bursts)
    for (const G121_Cell cell : burst.drops) land(cell);

  co_await realSeconds(m_DelayBubbleChangeTime);
  IsPlaying = false;
}

void G121_ExplosionFeature::explode(G121_Cell cell) {
  sennavar().SymbolShowCtrl->uncover(cell);
  sennavar().SymbolShowCtrl->makeWild(cell, true);
  for (const Ref<Object>& shape : {m_OceanSymbolPrefab, m_ExplosionPrefab}) {
    const Ref<Object> effect = m_ExplosionPool->spawn(shape, sennavar().anchorOf(cell));
    if (const auto layer = effect->get<G121_SkanimlLayerCtrl>()) layer->ChangeSennavarOrderLayer(cell.row);
    // This is the time from the explosion until land is called for the cell, so the effect stays
    // until the wild is laid.
    m_ExplosionPool->despawn(effect, 1 + m_DelayBubbleChangeTime);
  }
}

void G121_ExplosionFeature::splash(const Burst& burst) {
  for (const G121_Cell cell : burst.drops) {
    // A drop beside the reels still flies, but has no symbol to make wild.
    if (cell.isOnReels())
      sennavar().SymbolShowCtrl->makeWild(cell, sennavar().BubbleSystem->CheckSymbolAnimaShow(cell));
    const auto drop = m_ExplosionPool->spawn(m_BubblePrefab, sennavar().anchorOf(burst.bubble.cell, burst.bubble.sort));
    drop->get<Animator>()->play("loop");
    tween::move(drop, sennavar().anchorOf(cell), m_BubbleMoveTime).ease(m_BubbleTweenType);
    tween::call(drop, m_DelayBubbleChangeTime, [drop] { drop->get<Animator>()->play("out"); }).clock(By::Real);
    // The half second after "out" begins lets the drop finish bursting before it returns to the
    // pool.
    m_ExplosionPool->despawn(drop, m_DelayBubbleChangeTime + 0.5);
  }
}

void G121_ExplosionFeature::land(G121_Cell cell) {
  if (!cell.isSeen()) return;
  // A drop can come down on another bubble, which then bursts as well.
  sennavar().BubbleSystem->TargetBubbleExplosion(cell);
  sennavar().SymbolShowCtrl->uncover(cell);
  SpawnShowWild(cell, sennavar().SymbolShowCtrl->isGolden(cell));
}

void G121_ExplosionFeature::SpawnShowWild(G121_Cell cell, bool isGolden) {
  // One wild per cell: drops of several bursts may share a cell, and the first to land decides the
  // shape.
  if (!m_StaticWildList.insert(cell).second) return;
  const Ref<Object> shape = isGolden ? m_StaticWildPrefab : m_StaticSplitWildPrefab;
  m_ShowWildPool->spawn(shape, sennavar().anchorOf(cell))->get<Animator>()->play("");
}

void G121_ExplosionFeature::CloseStaticWildPrefabs() {
  m_ShowWildPool->despawnAll();
  // Cells left in the set would get no wild at the next explosion.
  m_StaticWildList.clear();
}

}  // namespace QEB_GAME_EX
