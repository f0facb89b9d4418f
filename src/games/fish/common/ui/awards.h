#pragma once

#include "games/fish/common/stage/coordinates.h"
#include "games/fish/common/stage/game_data.h"
#include "games/fish/common/stage/sound_manager.h"

// What shows a win on the canvas: the templates of the award pool. Each goes back there when it has played.
namespace fish {

// Jumps out of a fish and flies to the seat.
class CoinAward : public Component {
 public:
  void Initialize(Vec2 spawnedPos, Vec2 recyclePos, Callback<void()> onFinished) {
    start(fly(spawnedPos, recyclePos, std::move(onFinished)));
  }
  FIELDS(jumpHeight, endScale)

 private:
  Routine fly(Vec2 spawnedPos, Vec2 recyclePos, Callback<void()> onFinished);
  float jumpHeight = 100, endScale = 0.4f;
};

// The win of a small fish, throbbing or leaping up where it was caught.
class TextAward : public Component {
 public:
  void Initialize(int32_t value) { start(throb(value)); }
  FIELDS(move_duration, fade_duration, m_Punches)

 private:
  Routine throb(int32_t value);
  float move_duration = 0.25f, fade_duration = 0.5f;
  bool m_Punches = false;  // to twice its size, and back
};

// The win of a big fish, which counts up in several runs.
class RollTextAward : public Component {
 public:
  // The odds at which its runs end, the last one with the win's own.
  void Initialize(const BlastData& kill, std::vector<int32_t> steps, Callback<void()> onEnd) {
    start(roll(kill, std::move(steps), std::move(onEnd)));
  }
  FIELDS(m_Text, m_Sound)

 protected:
  void onDisable() override { m_rolling.Stop(); }

 private:
  Routine roll(BlastData, std::vector<int32_t> steps, Callback<void()> onEnd);
  Ref<Label> m_Text;
  Ref<BD2Plus_SoundManager> m_Sound;  // none: it is silent
  SoundLoop m_rolling;
};

// "+120", rising from the seat.
class WinMoneyTips : public Component {
 public:
  void Initialize(int32_t value, Vec2 targetPos) { start(rise(value, targetPos)); }

 private:
  Routine rise(int32_t value, Vec2 targetPos);
};

// More odds or more time, on their way from a fish to the flame's board.
class FlameItem : public Component {
 public:
  void MoveTo(int32_t value, Vec2 destination, Callback<void()> arrived) {
    start(fly(value, destination, std::move(arrived)));
  }
  FIELDS(text, bg1, bg3)

 protected:
  void onUpdate() override { bg3->setAngles(bg3->angles() + Vec3{0, 0, 36}); }

 private:
  Routine fly(int32_t value, Vec2 destination, Callback<void()> arrived);
  Ref<Label> text;
  Ref<Object> bg1, bg3;
};

// A number that follows a thing on the field for as long as that is there.
class CounterFlower : public Component {
 public:
  void Flow(Object& target);
  void SetValue(int32_t value) { txtValue->text = std::to_string(value); }

  FIELDS(txtValue, m_Coordinates)

 protected:
  void onLate() override;

 private:
  Ref<Label> txtValue;
  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<Object> _target;
};

}  // namespace fish
