/*
 * Holds the level's fish and moves them by one clock. AddFish() sets up a fish from its plan,
 * enters it in the SID map and files it under the stretches of the level in which it may be shown.
 * step() then advances the clock and updates the fish due in the current stretch, along with those
 * that have an object. Spawn and despawn events keep m_FishListInScene, which aiming, casts and
 * lane tests search. m_FishList owns the fish while the other lists hold plain pointers, so
 * Cleanup() empties those first.
 */
#include "games/fish/common/sea/fish_system.h"

#include <algorithm>

#include "engine/core/world.h"
#include "games/fish/common/stage/debug.h"

namespace fish {

void BD2Plus_FishSystem::onStart() {
  stage.data->onQualityChanged.add({this, [this] {
    for (FishBase* fish : m_FishListInScene) fish->shade();
  }});
}

// --- the level

void BD2Plus_FishSystem::CreateFishToPlay(const std::vector<FishPlan>& level) {
  // A plan that can't be set up is logged and passed over, but a repeated SID throws out of
  // AddFish() and ends the loop.
  for (const FishPlan& plan : level) {
    if (const FishBase* fish = AddFish(plan, false))
      announce(*fish);
    else
      Debug::Log(Debug::ERROR, "Fish System - failed to add fish: {0}/{1}/{2}", plan.info.Kind, plan.info.StartTime,
                 plan.path->Name);
  }
  m_clock.m_TimePaused = false;
}

void BD2Plus_FishSystem::CreateFish(const SupplyFishInfo& supplied) {
  for (FishPlan& plan : FishOf(supplied)) {
    const auto known = m_FishMap.find(plan.info.SID);
    // The same SID with the same kind is taken as a repeat and skipped. With another kind it goes
    // on to AddFish(), which throws.
    const bool isToldTwice = known != m_FishMap.end() && known->second->Info().Kind == plan.info.Kind;
    if (!isToldTwice) CreateFish({std::move(plan), nullptr});
  }
}

void BD2Plus_FishSystem::CreateFish(Supply supplied) {
  FishBase* fish = AddFish(supplied.plan, true);
  if (!fish) throw Error("FishSystem - failed to add fish: " + nameInErrors(supplied.plan.info));
  if (supplied.motion) fish->Follow(std::move(supplied.motion));
  onSupplied(*fish);
  // A fish for later waits for the clock. One that is already due is first updated at its own
  // start, then brought to the present by Sync().
  if (fish->Info().StartTime > m_clock.local()) return;
  fish->DoUpdate(fish->Info().StartTime);
  fish->Sync(m_clock.local());
}

void BD2Plus_FishSystem::announce(const FishBase& fish) {
  if (fish.rank() == Rank::Bonus && fish.Info().StartTime < BONUS_SPAWN_LIMIT_TIME)
    m_FishNotifier.AddNotification(fish.Info().StartTime, fish.Info().Kind);
}

FishBase* BD2Plus_FishSystem::AddFish(FishPlan plan, bool isSupplied) {
  constexpr float kNever = 9999;
  sFishInfo& info = plan.info;
  if (m_FishMap.contains(info.SID)) {
    Debug::Log(pathManner.logTag + " Important!! SID is exist.", Debug::ERROR);
    throw Error(text::format("FishSystem - SID is exist: {0}", {info.SID}));
  }
  // Fish of a special rank that would start too late are put off to kNever instead of being
  // refused, so their SIDs stay known. Marked kinds that were supplied are exempt.
  if (info.StartTime >= BONUS_FISH_UPDATE_LIMIT_TIME && !IsOrdinary(kinds()[info.Kind]) &&
      !(isSupplied && IsMarked(info.Kind))) {
    info.StartTime = kNever;
    if (!isSupplied) info.EndTime = kNever;
  }
  // A NaN would fail the comparisons in schedule(), and an infinite end would file the fish under
  // all later stretches.
  if (!std::isfinite(info.StartTime) || !std::isfinite(info.EndTime)) info.StartTime = info.EndTime = kNever;
  // Nothing is registered before this succeeds, so a failed setup leaves the lists as they were.
  std::unique_ptr<FishBase> made = SetupFish(plan);
  if (!made) return nullptr;
  FishBase& fish = *m_FishList.emplace_back(std::move(made));
  fish.AssignLayerOrder(m_FishLayerMgr.GetFishLayerOrder(info.Kind));
  fish.onSpawnAction.add({this, [this](FishBase& spawned) {
    m_FishListInScene.push_back(&spawned);
    onFishSpawned(spawned);
  }});
  fish.onDespawnAction.add({this, [this](FishBase& gone) { std::erase(m_FishListInScene, &gone); }});
  m_FishMap[info.SID] = &fish;
  schedule(fish);
  return &fish;
}

void BD2Plus_FishSystem::schedule(FishBase& fish) {
  constexpr float kAfterItsEnd = 10;  // for a catch to play out
  const sFishInfo& info = fish.Info();
  for (size_t i = 0; i < m_FishListSplit.size(); ++i) {
    const auto from = float(i * FISH_UPDATE_INTERVAL);
    // With stretches of 10 seconds, a fish from 12 to 18 is filed under those from 10 and from 20,
    // as 18 + 10 = 28 reaches into the latter. A start right on an edge counts for both sides.
    if (info.StartTime <= from + FISH_UPDATE_INTERVAL && from <= info.EndTime + kAfterItsEnd)
      m_FishListSplit[i].push_back(&fish);
  }
}

void BD2Plus_FishSystem::BlockFish(int32_t sid) {
  const auto found = m_FishMap.find(sid);
  if (found == m_FishMap.end()) return;
  // The fish stays in the map and the lists, so its SID remains taken.
  found->second->Release();
  Debug::Log(Debug::NONE, "FishSystem - block fish: {0}", sid);
}

void BD2Plus_FishSystem::CallFishesLeave() {
  for (const auto& fish : m_FishList) {
    if (isShown(*fish))
      fish->Leave();
    else
      fish->Release();
  }
}

void BD2Plus_FishSystem::Cleanup() {
  // Released while the lists still stand, because a despawn event erases the fish from
  // m_FishListInScene.
  for (const auto& fish : m_FishList) fish->Release();
  m_FishListSplit = {};
  m_FishMap.clear();
  m_FishListInScene.clear();
  m_FishList.clear();
  m_FishNotifier.Cleanup();
  m_FishLayerMgr.ClearLayer();
  m_clock.Restart();
}

std::string BD2Plus_FishSystem::FishTag(enumFishKind kind) const {
  return "fish_" + std::to_string(int32_t(Unmarked(kind)));
}

FishIdentifier& BD2Plus_FishSystem::SpawnFish(const sFishInfo& info) {
  const Ref<Object> spawned = m_FishPool->spawn("fish_" + std::to_string(int32_t(info.Kind)), {});
  if (!spawned) throw Error("Failed to spawn fish");
  FishIdentifier& fish = *spawned->get<FishIdentifier>();
  // Objects of the pool are used again, so what the last fish left here is overwritten at each
  // spawn.
  fish.fishKind = info.Kind;
  fish.SID = info.SID;
  fish.rank = kinds()[info.Kind];
  return fish;
}

// --- its clock

void BD2Plus_FishSystem::Update(float deltaTime) {
  if (!m_clock.m_TimePaused) step(deltaTime);
}

void BD2Plus_FishSystem::step(float deltaTime) {
  m_clock.Advance(deltaTime);
  DoUpdateFishes(m_clock.local());
  if (const auto coming = m_FishNotifier.Update(m_clock.local())) stage.notifier->FishNotify(*coming);
}

void BD2Plus_FishSystem::DoUpdateFishes(float time) {
  const auto update = [this, time](FishBase& fish) { eng::attempt(this, "fish", [&] { fish.DoUpdate(time); }); };
  // Outside the level's stretches there is no list to index, so the whole level is updated.
  if (time < 0 || time >= FISH_UPDATE_INTERVAL_TOTAL) {
    for (const auto& fish : m_FishList) update(*fish);
    return;
  }
  // Whoever has an object goes on, also when the clock has jumped out of its stretch.
  const std::vector<FishBase*> shown = m_FishListInScene;
  // Fish with an object are left to the next loop. As the copy was taken before this one, a fish
  // that spawns here is not updated twice, and spawns or despawns don't disturb the iteration.
  for (FishBase* fish : m_FishListSplit[size_t(time / FISH_UPDATE_INTERVAL)])
    if (!fish->isSpawned() && fish->Info().StartTime <= time) update(*fish);
  for (FishBase* fish : shown) update(*fish);
}

void BD2Plus_FishSystem::SetServerTime(float time, bool beginGame) {
  if (!m_clock.SetServerTime(time, beginGame)) return;
  // Updating first lets fish that are due by the new time spawn before Sync() reaches them.
  DoUpdateFishes(time);
  for (const auto& fish : m_FishList) fish->Sync(time);
}

void BD2Plus_FishSystem::pause(bool isPaused) {
  m_clock.m_TimePaused = isPaused;
  for (FishBase* fish : m_FishListInScene) fish->ToggleAnimation(!isPaused);
}

// --- hits and kills

FishBase* BD2Plus_FishSystem::fishToKill(int32_t sid) const {
  if (const auto found = m_FishMap.find(sid); found != m_FishMap.end()) return found->second;
  Debug::Log(Debug::ERROR, "FishSystem - failed to kill fish.\nNot found the fish: {0}", sid);
  return nullptr;
}

FishBase* BD2Plus_FishSystem::KillFish(int32_t sid, const BlastData& blastData) {
  FishBase* found = fishToKill(sid);
  if (!found) return nullptr;
  FishBase& fish = *found;
  // The catch may be told after the fish has lost its object, so it is brought back before the
  // test below.
  fish.comeBack(m_clock.local());
  if (!fish.isAlive() || !fish.isSpawned()) {
    Debug::Log(Debug::ERROR, "FishSystem - fish {0} is alive : {1}; is spawned : {2}", sid, fish.isAlive(),
               fish.isSpawned());
    return nullptr;
  }
  fish.SetKill(blastData);
  showKill(fish, blastData.BulletType);
  return &fish;
}

void BD2Plus_FishSystem::showKill(FishBase& fish, int32_t bulletType) {
  constexpr float kBurns = 2.5f;
  const KillLook look = lookOf(bulletType);
  // Looks that come before Burns in the enum are caught at once, so the order of its values
  // matters. The others are held by OnDelayGet() first.
  if (look < KillLook::Burns) return fish.OnGet();
  fish.OnDelayGet();
  if (look == KillLook::Iced) fish.ApplyEffect(ENUM_FISH_EFFECT_TYPE::ICED);
  // Held fish with another look stay held, as OnGet() is not called for them here.
  if (look != KillLook::Burns) return;
  fish.ApplyEffect(ENUM_FISH_EFFECT_TYPE::FIRE);
  // The catch comes at 2.5 seconds, while the flames, which last 3, still burn.
  tween::call(fish, kBurns, {&fish, &FishBase::OnGet});
}

void BD2Plus_FishSystem::HitFish(int32_t bulletType, const std::vector<int16_t>& fishes, bool isLocal) {
  if (!flashes(bulletType)) return;
  // SIDs that are unknown or belong to dead fish are passed over without a log.
  for (const int16_t sid : fishes)
    if (const auto found = m_FishMap.find(sid); found != m_FishMap.end() && found->second->isAlive())
      found->second->OnHit(isLocal);
}

// --- looking fish up

FishBase* BD2Plus_FishSystem::GetFish(int32_t fishSID) const {
  // Finds fish that have not spawned yet or are gone again, too. The GetFishInScene() lookups want
  // them alive and on the screen.
  if (const auto found = m_FishMap.find(fishSID); found != m_FishMap.end()) return found->second;
  Debug::Log(Debug::WARNING, "FishSystem - not found the fish: {0}", fishSID);
  return nullptr;
}

std::vector<FishBase*> BD2Plus_FishSystem::GetFishInScene() const {
  std::vector<FishBase*> all = m_FishListInScene;
  std::erase_if(all, [](const FishBase* fish) { return !fish->isAlive() || !fish->IsInside(); });
  if (all.empty()) Debug::Log("FishSystem - not found the fish in scene", Debug::WARNING);
  return all;
}

std::vector<FishBase*> BD2Plus_FishSystem::GetFishInScene(enumFishKind kind) const {
  std::vector<FishBase*> all;
  for (FishBase* fish : m_FishListInScene)
    if (fish->Info().Kind == kind && fish->isAlive() && fish->IsInside()) all.push_back(fish);
  return all;
}

FishBase* BD2Plus_FishSystem::GetFishInScene(int32_t fishSID) const {
  for (FishBase* fish : m_FishListInScene)
    if (fish->Info().SID == fishSID && fish->isAlive() && fish->IsInside()) return fish;
  return nullptr;
}

FishBase* BD2Plus_FishSystem::FocusFish(int32_t fishSID, enumFishKind orElse) const {
  if (FishBase* wanted = GetFishInScene(fishSID); wanted && !wanted->isBlocked()) return wanted;
  for (FishBase* fish : GetFishInScene(orElse))
    if (!fish->isBlocked()) return fish;
  return nullptr;
}

FishBase* BD2Plus_FishSystem::GetHugeFish(int32_t bulletCode) const {
  std::vector<FishBase*> all = GetFishInScene();
  std::erase_if(all, [&](const FishBase* fish) { return fish->isBlocked() || !canBeHit(*fish, bulletCode); });
  // Huge is judged by the kind's number, not by measured size. Among equals the one that spawned
  // first wins.
  return all.empty() ? nullptr
                     : *std::ranges::max_element(all, {}, [](const FishBase* fish) { return fish->Info().Kind; });
}

std::vector<FishHit> BD2Plus_FishSystem::Cast(Vec2 from, float radius, Vec2 way) const {
  const float far = Length(way);
  const Vec2 ahead = unit(way);
  std::vector<FishHit> hits;
  for (FishBase* fish : m_FishListInScene) {
    // A cheap test first: a fish farther off than its reach, the radius and the whole way together
    // can't be touched, so its areas are skipped.
    if (Length(fish->position() - from) > fish->reach() + radius + far) continue;
    for (const Ref<Collider>& area : fish->hitAreas()) {
      const Vec2 centre = vec2(area->object().worldPos()), to = centre - from;
      const float touches = radius + area->radius * fish->transform()->scale().x;
      const float along = to.x * ahead.x + to.y * ahead.y;
      // Measured to the nearest point of the way itself. The clamp keeps areas behind the start or
      // past the end from counting as if the line went on.
      if (Length(to - ahead * std::clamp(along, 0.f, far)) > touches) continue;
      const float aside = Length(to - ahead * along);
      // Distance travelled until first contact: with touches 40 and a centre 100 ahead and 24
      // aside, it is 100 - sqrt(1600 - 576) = 68. The outer bound gives 0 for an area touched at
      // the start, the inner one guards the root against rounding.
      hits.push_back(
          {fish, centre, std::max(0.f, along - std::sqrt(std::max(0.f, touches * touches - aside * aside)))});
    }
  }
  std::ranges::stable_sort(hits, {}, &FishHit::distance);
  return hits;
}

std::vector<int16_t> BD2Plus_FishSystem::reported(const std::vector<FishHit>& hits, Rank spared) const {
  std::vector<int16_t> taken;
  for (const FishHit& hit : hits) {
    const FishIdentifier& fish = *hit.fish->identifier();
    if (spared != Rank::None && fish.rank == spared) continue;
    // Tested by hit area: a fish with one area off the screen can still be taken by another, and
    // one hit in several areas is listed once.
    if (!field().IsInsideScreen(hit.area) || std::ranges::count(taken, fish.SID)) continue;
    taken.push_back(int16_t(fish.SID));
    // Callers pass the hits sorted by distance, so the limit cuts off the farthest.
    if (taken.size() == mostInABlast) break;
  }
  return taken;
}

std::vector<int16_t> BD2Plus_FishSystem::fishOnTheWay(Vec2 from, float radius, Vec2 way, Rank spared) const {
  return reported(Cast(from, radius, way), spared);
}

std::vector<int16_t> BD2Plus_FishSystem::fishInLane(Vec2 from, float width, Vec2 heading, float distance,
                                                    Rank spared) const {
  // The lane is a square of this width pushed along the heading, so it also reaches half a width
  // behind the start and beyond the end. The heading must have length 1, as it is used for
  // projection without being normalized.
  const float half = width / 2;
  std::vector<FishHit> hits;
  for (FishBase* fish : m_FishListInScene)
    for (const Ref<Collider>& area : fish->hitAreas()) {
      const Vec2 centre = vec2(area->object().worldPos()), to = centre - from;
      const float along = to.x * heading.x + to.y * heading.y, aside = to.x * heading.y - to.y * heading.x;
      // How far the centre lies outside the lane in both directions, 0 where it is within.
      const Vec2 gap{along - std::clamp(along, -half, distance + half), aside - std::clamp(aside, -half, half)};
      const float radius = area->radius * fish->transform()->scale().x;
      if (Length(gap) > radius) continue;
      // With width 20, radius 13 and a centre 100 ahead and 15 aside, the gap aside is 5 and the
      // distance 100 - 10 - sqrt(169 - 25) = 78. The root can't go negative, since the gap was
      // found to be within the radius.
      hits.push_back({fish, centre, std::max(0.f, along - half - std::sqrt(radius * radius - gap.y * gap.y))});
    }
  std::ranges::stable_sort(hits, {}, &FishHit::distance);
  return reported(hits, spared);
}

}  // namespace fish
