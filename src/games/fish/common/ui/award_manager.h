#pragma once

#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/stage/camera_manager.h"
#include "games/fish/common/stage/coordinates.h"
#include "games/fish/common/stage/pool.h"
#include "games/fish/common/ui/ui_system.h"

namespace fish {

class CounterFlower;

// Shows what a kill or a bonus pays. The player's credit grows when the last coin of a kill has arrived. Places that it
// is given are the field's.
class BD2Plus_AwardManager : public Component {
 public:
  enum ENUM_AWARD_TEXT_TYPE { TEXT_GOLDEN, TEXT_BLUE, TEXT_PINK };

  virtual void SpawnCoins(Vec2 spawnedPos, enumFishKind, const BlastData&);
  int32_t GetCoinCount(enumFishKind) const;
  void SpawnTextAward(const BlastData&, Vec2 spawnedPos, ENUM_AWARD_TEXT_TYPE);
  void SpawnRollTextAward(const BlastData&, enumFishKind, Vec2 spawnedPos, Callback<void()> onEnd);
  void Pay(int32_t playerID, int32_t value);  // the tips at the seat, and the player's own credit
  void CreateFlameOdds(int32_t value, Vec2 position);
  void CreateFlameTime(int32_t milliseconds, Vec2 position);
  CounterFlower& spawnCounter(Object& target);  // a number that follows it
  void Cleanup() { stopAll(); }

  FIELDS(m_UiAwardPool, m_UISystem, m_Coordinates, m_Camera, m_GameData, m_Events, m_Sound)

 protected:
  virtual void SpawnWinMoneyTips(int32_t playerID, int32_t value, bool isLocal);
  virtual std::vector<int32_t> oddsSteps(enumFishKind, int32_t odds) const;  // at which a big win's number pauses
  Routine stream(Vec2 canvas, int32_t count, BlastData);                     // the coins; the last one pays

  Ref<BD2Plus_Pool> m_UiAwardPool;
  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<BD2Plus_UISystem> m_UISystem;
  Ref<BD2Plus_GameData> m_GameData;
  Ref<BD2Plus_SoundManager> m_Sound;

 private:
  Vec2 placeFor(Vec2 onTheField, Vec2 size) const;  // of a number, on the canvas
  void sendFlameItem(std::string_view shape, int32_t value, Vec2 from, const Object& to,
                     void (FlameMenu::*add)(int32_t));

  Ref<BD2Plus_CameraManager> m_Camera;
  Ref<BD2Plus_EventSystem> m_Events;
};

}  // namespace fish
