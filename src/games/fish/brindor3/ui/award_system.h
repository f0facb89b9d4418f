#pragma once

#include "games/fish/brindor3/ui/bonus_wheel.h"
#include "games/fish/brindor3/ui/firestorm_panel.h"
#include "games/fish/brindor3/ui/tips.h"
#include "games/fish/common/ui/award_manager.h"
#include "games/fish/common/ui/bonus_notification.h"

namespace Brindor3 {

using namespace fish;

// This game's way to show a win: few coins, and a number that keeps to its fish.
class AwardSystem : public BD2Plus_AwardManager {
 public:
  void SpawnCoins(Vec2 spawnedPos, enumFishKind, const BlastData&) override;
  BonusTips& CreateTips(std::string_view shape, Vec2 canvas) { return m_UiAwardPool->Spawn<BonusTips>(shape, canvas); }
  UI::BonusWheel& CreateWheel(Vec2 spawnedPos);
  UI::FirestormPanel& CreateStormPanel(int32_t player, Vec2 seat);
  UI::FirestormPanel* stormPanel(int32_t player) const { return m_stormPanels.at(size_t(player)).get(); }
  Vec2 PlaceOf(Vec2 onTheField) const { return m_Coordinates->WorldToCanvas(onTheField); }
  void CreateEventCoinAward(const Object& from, int32_t size, int32_t win) {  // size: in percent, one of three
    start(shower(PlaceOnCanvas(from), size, win));
  }
  void CreateRollScoreAward(const BlastData&, Object& fish, Callback<void()> endCallback);

 private:
  Vec2 PlaceOnCanvas(const Object& canvas) const { return m_Coordinates->PlaceOf(canvas); }
  Routine shower(Vec2 from, int32_t size, int32_t win);

  std::array<Ref<UI::FirestormPanel>, MAX_PLAYERS> m_stormPanels;  // the last one of each seat
};

// Bobs over its fish, and then flies to the seat.
class BobbingCoin : public Component {
 public:
  void Initialize(Vec2 spawn, Vec2 destination, int index, Callback<void()> onFinished) {
    start(fly(spawn, destination, index, std::move(onFinished)));
  }

 private:
  Routine fly(Vec2 spawn, Vec2 destination, int index, Callback<void()> onFinished);
};

// One of the jackpot's. It jumps out of the treasure first.
class EventCoin : public Component {
 public:
  void Initialize(Vec2 from, Vec2 destination, float size, Callback<void()> onFinished) {
    start(fly(from, destination, size, std::move(onFinished)));
  }

 private:
  Routine fly(Vec2 from, Vec2 destination, float size, Callback<void()> onFinished);
};

// The win of a big fish, which counts up stage by stage.
class RollScoreAward : public Component {
 public:
  void Initialize(const BlastData& kill, Object& fish, Callback<void()> endCallback);
  static std::vector<int32_t> OddsLevels(int32_t odds);  // where the stages end
  FIELDS(m_Coordinates, m_Sound)

 protected:
  void onLate() override;
  void onDisable() override { m_rolling.Stop(); }

 private:
  Routine roll(BlastData, Callback<void()> endCallback);

  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<Object> _fishTransform;
  SoundLoop m_rolling;
};

// A banner that grows at its seat, and shrinks there.
class SeatBanner : public BonusNotification {
 public:
  Vec2 tokenPosition() const;  // on the canvas

 protected:
  void arrive() override;
  float leave() override;
};

}  // namespace Brindor3
