/*
 * Shows what a catch wins: coins that fly to the seat, numbers near the fish, and items that fly
 * to the flame menu. They are spawned from one pool and then told where to go. For an ordinary
 * catch the last coin's arrival calls Pay(), which shows the sum and, for the local player,
 * announces the credit. Odds and time are likewise added to the flame menu when their item
 * arrives.
 */
#include "games/fish/common/ui/award_manager.h"

#include <algorithm>

#include "games/fish/common/ui/awards.h"

REGISTER_COMPONENT(fish::BD2Plus_AwardManager)

namespace fish {

int32_t BD2Plus_AwardManager::GetCoinCount(enumFishKind kind) const {
  using enum enumFishKind;
  // Each entry holds for the kinds after the one before it, up to and including its own. The first
  // match wins, so the entries must stand in the order of the enum; a kind after the last gets 0.
  constexpr std::pair<enumFishKind, int32_t> kUpTo[] = {{NONE, 0},
                                                        {FISH_BUTTERFLY, 1},
                                                        {FISH_LOBSTER, 2},
                                                        {FISH_ANGLEFISH, 3},
                                                        {FISH_MANTARAY, 5},
                                                        {FISH_GIANT_PUFFERFISH, 10},
                                                        {FISH_KILLERWHALE, 15},
                                                        {FISH_GOLDEN_SHARK, 10},
                                                        {FISH_HUMPBACKWHALE, 15}};
  for (const auto& [last, coins] : kUpTo)
    if (kind <= last) return coins;
  return 0;
}

void BD2Plus_AwardManager::SpawnCoins(Vec2 spawnedPos, enumFishKind kind, const BlastData& data) {
  // A count of 15 becomes 5 for another player, and 2 becomes 1. A local count of 0 stays 0.
  int32_t count = GetCoinCount(kind);
  // The last coin pays, so the player's own catch of a fish that pays otherwise gets none.
  if (!data.IsLocal || (count > 0 && m_GameData->isLowQuality())) count = std::max(1, count / 3);
  const Sfx smallest = data.IsLocal ? Sfx::SFX_LOCAL_COIN_JUMP_1 : Sfx::SFX_REMOTE_COIN_JUMP_1;
  m_Sound->PlaySFX(smallest + (count < 5 ? 0 : count < 15 ? 1 : 2), OffsetOf(data.IsLocal));
  start(stream(m_Coordinates->WorldToCanvas(spawnedPos), count, data));
}

Routine BD2Plus_AwardManager::stream(Vec2 canvas, int32_t count, BlastData data) {
  constexpr double COIN_DELAY_SPAWNED_TIME = 0.055;
  const Vec2 recyclePos = m_UISystem->GetUIPlayer(data.Player).coinRecyclePos();
  for (int32_t i = 1; i <= count; ++i) {
    Callback<void()> onFinished;
    if (i == count && data.IsOrdinary) onFinished = {this, [this, data] { Pay(data.Player, data.Win()); }};
    auto& coin = m_UiAwardPool->Spawn<CoinAward>(data.IsLocal ? "golden_coin" : "silver_coin");
    coin.Initialize(canvas, recyclePos, onFinished);
    co_await seconds(COIN_DELAY_SPAWNED_TIME);
  }
}

void BD2Plus_AwardManager::Pay(int32_t playerID, int32_t value) {
  if (value < 1) return;
  const bool isLocal = m_GameData->IsLocal(playerID);
  SpawnWinMoneyTips(playerID, value, isLocal);
  if (isLocal) m_Events->EVENT_LOCAL_PLAYER_CREDIT_CHANGED(value);
}

void BD2Plus_AwardManager::SpawnWinMoneyTips(int32_t playerID, int32_t value, bool isLocal) {
  m_Sound->PlaySFX(Sfx::SFX_RECYCLE_COIN, OffsetOf(isLocal));
  const UIPlayerInfo& seat = m_UISystem->GetUIPlayer(playerID);
  m_UiAwardPool->Spawn<WinMoneyTips>(isLocal ? "winMoneyTips_01" : "winMoneyTips_02", seat.tipsSpawnedPos())
      .Initialize(value, seat.tipsTargetPos());
}

void BD2Plus_AwardManager::SpawnTextAward(const BlastData& data, Vec2 spawnedPos, ENUM_AWARD_TEXT_TYPE textType) {
  constexpr const char* kShapes[] = {"txtAward_01", "txtAward_02", "txtAward_03"};
  // placeFor() is done before Spawn() runs, so the new number isn't yet among those that it must
  // keep clear of.
  m_UiAwardPool->Spawn<TextAward>(kShapes[textType], placeFor(spawnedPos, {120, 60})).Initialize(data.Win());
}

std::vector<int32_t> BD2Plus_AwardManager::oddsSteps(enumFishKind, int32_t odds) const {
  constexpr int32_t FIRST_ODDS_STEP = 30, SECOND_ODDS_STEP = 50;
  std::vector<int32_t> steps;
  // Strictly above, or odds of 50 would stop at 50 twice: 40 gives 30, 40; 50 gives 30, 50; 60
  // gives 30, 50, 60.
  for (const int32_t step : {FIRST_ODDS_STEP, SECOND_ODDS_STEP})
    if (odds > step) steps.push_back(step);
  steps.push_back(odds);
  return steps;
}

// On the screen, and clear of the seats' banners, the flame's board and other numbers, if there is such a place near
// the fish.
Vec2 BD2Plus_AwardManager::placeFor(Vec2 onTheField, Vec2 size) const {
  // Half the room that is left beside the number, so the clamped centre keeps all of it on the
  // canvas. The size must not exceed the canvas, or the clamp's bounds would cross.
  const Vec2 edge = (m_Coordinates->object().size() - size) * 0.5f, caught = m_Coordinates->WorldToCanvas(onTheField);
  const Vec2 wanted{std::clamp(caught.x, -edge.x, edge.x), std::clamp(caught.y, -edge.y, edge.y)};
  const auto isFree = [&](Vec2 place) {
    if (m_UISystem->GetFlameMenu().covers(place)) return false;
    for (int32_t seat = 0; seat < MAX_PLAYERS; ++seat)
      if (m_UISystem->GetUIPlayer(seat).isCoveredAt(place)) return false;
    return std::ranges::none_of(m_UiAwardPool->object().children(), [&](const Ref<Object>& other) {
      const Ref<Label> number = other->activeSelf() ? other->first<Label>() : nullptr;
      if (!number) return false;
      const Vec2 apart = vec2(other->pos()) - place, room = (number->preferred() + size) * 0.5f;
      return std::abs(apart.x) < room.x && std::abs(apart.y) < room.y;
    });
  };
  const float inwards = wanted.y > 0 ? -size.y : size.y;
  // The tries go up and down in steps of the number's height, inwards first. From y = 100 with a
  // height of 60 they are 100, 40, 160, -20, 220, then -80 to -260. If none is free, the number
  // overlaps something.
  for (const int step : {0, 1, -1, 2, -2, 3, 4, 5, 6})
    if (const Vec2 place = wanted + Vec2{0, inwards * float(step)}; std::abs(place.y) <= edge.y && isFree(place))
      return place;
  return wanted;
}

void BD2Plus_AwardManager::SpawnRollTextAward(const BlastData& data, enumFishKind kind, Vec2 spawnedPos,
                                              Callback<void()> onEnd) {
  const char* shape = data.IsLocal ? "rollTxtAward_01" : "rollTxtAward_02";
  m_UiAwardPool->Spawn<RollTextAward>(shape, placeFor(spawnedPos, {260, 90}))
      .Initialize(data, oddsSteps(kind, data.Odds), onEnd);
}

CounterFlower& BD2Plus_AwardManager::spawnCounter(Object& target) {
  auto& counter = m_UiAwardPool->Spawn<CounterFlower>("counter");
  counter.Flow(target);
  return counter;
}

void BD2Plus_AwardManager::CreateFlameOdds(int32_t value, Vec2 position) {
  sendFlameItem("flameOdds", value, position, m_UISystem->GetFlameMenu().LeftPosition(), &FlameMenu::PlusOdds);
}

void BD2Plus_AwardManager::CreateFlameTime(int32_t milliseconds, Vec2 position) {
  // The menu hears of the time at once but gets it on arrival, in whole seconds: 2500 milliseconds
  // add 2.
  m_UISystem->GetFlameMenu().expectTime();
  sendFlameItem("flameTime", milliseconds / 1000, position, m_UISystem->GetFlameMenu().RightPosition(),
                &FlameMenu::PlusTime);
}

// add is the menu's method that takes the value once the item is there. The shake comes at the
// start of the flight, the sound at its end.
void BD2Plus_AwardManager::sendFlameItem(std::string_view shape, int32_t value, Vec2 from, const Object& to,
                                         void (FlameMenu::*add)(int32_t)) {
  m_Camera->Shake(BD2Plus_CameraManager::SHAKE_BONUS_FROZEN);
  const Callback<void()> arrived{this, [this, value, add] {
    (m_UISystem->GetFlameMenu().*add)(value);
    m_Sound->PlaySFX(Sfx::FLAME_BONUS_GET);
  }};
  m_UiAwardPool->Spawn<FlameItem>(shape, m_Coordinates->WorldToCanvas(from))
      .MoveTo(value, m_Coordinates->placeOf(to), arrived);
}

}  // namespace fish
