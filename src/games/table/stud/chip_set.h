#pragma once

#include "framework/game/round/chip_stack.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/stud/game_app.h"

namespace stud {

// A number that counts on a label in whole bets, and ends at the exact amount.
class CountedLabel {
 public:
  Tween count(Ref<Label>, int32_t from, int32_t to, int32_t unit, float secs, Callback<void()> stepped = {});

 private:
  Tween m_tween;
};

// An amount as stacks of chips, one for each kind that is in it, which grow chip by chip, and as a number.
class ChipSetCtl : public Component {
 public:
  void Show(bool be) { m_container->setActive(be); }
  void HideNumber() { m_valueText->object().setActive(false); }
  void Clear();                   // it is back in its place, and empty
  Run ApplyValue(int32_t value);  // in units of the game; counts there from what it showed
  Tween RollUp(int32_t from, int32_t to);
  int32_t curValue() const { return m_pureValue; }
  void moveTo(Vec3 world) { object().setWorldPos(world); }
  Vec3 home() const { return m_home; }
  FIELDS(app, sounds, m_container, m_chips, m_valueText, m_pictures, chipPlusDelayTime, chipNumValueCountdownTime)

 protected:
  void onCreate() override;

 private:
  Routine apply(int32_t value, Tween number);
  betting::ChipStack& stackOf(int64_t kind);

  Ref<GameApp> app;
  Ref<GameSoundMgr> sounds;
  Ref<Object> m_container;
  std::vector<Ref<betting::ChipStack>> m_chips;
  std::vector<int64_t> m_kinds;  // of each stack; 0: it is free
  Ref<Label> m_valueText;
  std::vector<Ref<Picture>> m_pictures;  // of 1, 10, 100 and so on
  float chipPlusDelayTime = 0.035f, chipNumValueCountdownTime = 0.5f;
  int32_t m_pureValue = 0;
  Vec3 m_home;
  CountedLabel m_count;
  Run m_job;
};

}  // namespace stud
