/*
 * Keeps the fish of the running level in step with the clients, which play the same script. Each
 * fish lives in m_all under its number; m_waiting and m_out only point into it. advance moves a
 * fish from waiting to out when its time comes, updates its motion and drops it from m_out once it
 * is dead or done. It stays in m_all until clear, so that late hits and newcomers can still be
 * answered.
 */
#include "school.h"

#include <algorithm>
#include <map>

#include "engine/assets/folder.h"

namespace backend::fish {

using namespace ::fish;

constexpr float kClocksDiffer = 3;  // a client leaves its clock alone within this

std::vector<FishPlan> Sea::readScript(std::string_view folder, const std::string& script) {
  return FishOf(PathScript::PathFactor::LoadScriptByJSON(eng::assets::fileIn(folder, "levels/" + script + ".json")));
}

void School::load(std::string_view folder, const std::string& script) {
  // Shared by all schools, so a script is read once for each folder. An empty result is not kept
  // and is read again next time.
  static std::map<std::string, std::vector<FishPlan>> read;
  std::vector<FishPlan>& plans = read[std::string(folder) + "/" + script];
  if (plans.empty()) plans = m_sea.read(folder, script);
  clear();
  for (const FishPlan& plan : plans) wait({plan, nullptr}, -1);
  sortWaiting();
}

void School::clear() {
  // The two lists point into m_all, so they must go whenever it does.
  m_out.clear();
  m_waiting.clear();
  m_all.clear();
  m_time = 0;
}

void School::wait(Supply supply, int keptFor) {
  // A map's nodes stay in place as others are added, which keeps these pointers valid. Numbers
  // must be unique: a second fish with the same SID would overwrite the first.
  Fish& fish = m_all[supply.plan.info.SID];
  static_cast<FishPlan&>(fish) = std::move(supply.plan);
  fish.motion = supply.motion ? std::move(supply.motion) : std::make_unique<FishPathBehavior>(fish, m_sea.paths);
  fish.keptFor = keptFor;
  m_waiting.push_back(&fish);
}

void School::sortWaiting() {
  // Latest start first, so that advance can take the next fish off the back.
  std::ranges::stable_sort(m_waiting, std::greater(), [](const Fish* fish) { return fish->info.StartTime; });
}

void School::add(Supply supply, int keptFor) {
  wait(std::move(supply), keptFor);
  sortWaiting();
  advance(m_time);
}

void School::advance(float time) {
  m_time = time;
  for (; !m_waiting.empty() && m_waiting.back()->info.StartTime <= time; m_waiting.pop_back()) {
    Fish& fish = *m_out.emplace_back(m_waiting.back());
    fish.isOut = true;
    // A fish that enters late, such as one supplied with a start in the past, has to be brought to
    // where it would be by now.
    if (time - fish.info.StartTime > 1) fish.motion->sync(time);
  }
  for (Fish* fish : m_out) fish->isOut = !fish->isDead && fish->info.isDue(time) && fish->motion->update(time);
  std::erase_if(m_out, [](const Fish* fish) { return !fish->isOut; });
}

SupplyFishInfo School::supply(Kind kind, const Way& way, int chair) {
  const SupplyFishInfo supplied{.m_PathType = way.law,
                                .m_PathSpeed = way.pace,
                                .m_FishID = uint8_t(kind),
                                .m_FishSID = int16_t(freeSID()),
                                .m_StartTime = int32_t((m_time - kClocksDiffer) * 1000),
                                .m_FishCount = 1,
                                .m_StartX = int16_t(way.start.x),
                                .m_StartY = int16_t(way.start.y),
                                .m_StartDirX = int16_t(way.direction.x),
                                .m_StartDirY = int16_t(way.direction.y)};
  add({FishOf(supplied).front(), nullptr}, chair);
  return supplied;
}

void School::redirect(int32_t sid, PathScript::LinePath line) {
  Fish& fish = m_all.at(sid);
  // The path and its times must be set before the new motion is made from the fish. The old path
  // is replaced, not altered, so other fish that share it swim on as before.
  fish.info.StartTime = m_time;
  fish.info.EndTime = m_time + line.TimeCountArray.back();
  fish.path = std::make_shared<const PathScript::LinePath>(std::move(line));
  fish.motion = std::make_unique<FishPathBehavior>(fish, m_sea.paths);
}

Fish* School::find(int32_t sid) {
  const auto found = m_all.find(sid);
  if (found == m_all.end()) return nullptr;
  Fish& fish = found->second;
  // A fish that swims from 10 to 30 can be hit from 7 to 33. This is why the search goes through
  // m_all and not m_out.
  const bool isThere = m_time >= fish.info.StartTime - kClocksDiffer && m_time <= fish.info.EndTime + kClocksDiffer;
  return isThere && !fish.isDead ? &fish : nullptr;
}

std::vector<Fish*> School::onScreen() {
  std::vector<Fish*> all = m_out;
  std::erase_if(
      all, [this](const Fish* fish) { return fish->isDead || !m_sea.paths.field.IsInsideScreen(fish->position()); });
  return all;
}

std::vector<Fish*> School::onPathOf(const Fish& fish) {
  std::vector<Fish*> all;
  // Compares the shared pointers: only fish on the very same path object match, not those on an
  // equal one.
  for (auto& [sid, each] : m_all)
    if (each.path == fish.path) all.push_back(&each);
  return all;
}

Fish* School::keptFor(int chair) {
  for (Fish* fish : m_out)
    if (fish->keptFor == chair && !fish->isDead) return fish;
  return nullptr;
}

Fish* School::firstOnTheWay(Vec2 from, Vec2 direction) {
  Fish* first = nullptr;
  float nearest = 0;
  for (Fish* fish : onScreen()) {
    const Vec2 to = fish->position() - from;
    // direction must have length 1. A fish at (300, 40) from the muzzle, with direction (1, 0),
    // lies 300 along and 40 aside: a miss for a small fish with radius 35, a hit for others with
    // 80.
    const float along = to.x * direction.x + to.y * direction.y;
    const float radius = m_sea.kinds[Unmarked(fish->info.Kind)] == Rank::Small ? 35 : 80;
    if (along < 0 || Length(to - direction * along) > radius || (first && along >= nearest)) continue;
    first = fish;
    nearest = along;
  }
  return first;
}

std::vector<int16_t> School::dead() const {
  std::vector<int16_t> all;
  for (const auto& [sid, fish] : m_all)
    if (fish.isDead && fish.info.EndTime + kClocksDiffer >= m_time) all.push_back(fish.sid());
  return all;
}

}  // namespace backend::fish
