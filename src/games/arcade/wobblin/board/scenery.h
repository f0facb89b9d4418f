#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/arcade/wobblin/board/emblem.h"

namespace wobblin {

// The painted scroll that passes behind the ring without end. Each round has another picture.
class ScrollBg : public Component {
 public:
  void DefaultSpeed() { changeSpeed(scrollBgDefaultSpeed, 0); }
  void SpeedUp() { changeSpeed(scrollBgFastSpeed, 1.2f); }
  void SpeedDown() { changeSpeed(scrollBgDefaultSpeed, 0.8f); }
  void ChangeBg(int32_t seed);
  FIELDS(m_bg, m_bgTextureIds, scrollBgDefaultSpeed, scrollBgFastSpeed)

 protected:
  void onUpdate() override;

 private:
  void changeSpeed(float to, float secs);

  Ref<Image> m_bg;
  std::vector<Ref<Picture>> m_bgTextureIds;
  float scrollBgDefaultSpeed = 0.02f, scrollBgFastSpeed = 0.6f;  // pictures a second
  float m_moveSpeed = 0;
  Tween m_tw;
};

// The monkey on his cloud. He waits beside the bets, jumps onto the stage when they close, and dashes while the light
// runs.
class MonkeyReadyCtl : public Component {
 public:
  void Wait();  // beside the bets
  void Idle();  // where he is
  Routine Jump();
  Routine Dash();  // until he has found his pace
  FIELDS(m_monkey, m_panel, m_upDownTarget, readyMonkeyCloudDefaultPos, readyMonkeyCloudJumpPos, m_upDownRange,
         m_upDownSpeed, m_upDownDashSpeedUpRate)

 protected:
  void onUpdate() override;

 private:
  void play(std::string_view state, bool loop);
  Routine once(std::string state);

  Ref<Skeleton> m_monkey;
  Ref<Panel> m_panel;  // beside the bets he stands before them
  Ref<Object> m_upDownTarget;
  Vec3 readyMonkeyCloudDefaultPos, readyMonkeyCloudJumpPos;                   // beside the bets, and on the stage
  float m_upDownRange = 12, m_upDownSpeed = 18, m_upDownDashSpeedUpRate = 2;  // to either side; units a second
  float m_upDownVector = 1;
  bool m_beDash = false;
};

// What swings while the player waits for a round: balls that knock each other, with the heroes' faces.
class NewtonBallCtl : public Component {
 public:
  void Play();
  FIELDS(m_balls)

 protected:
  void onEnable() override { Play(); }

 private:
  void _updateFace();
  Routine _play(std::vector<Ref<Object>> working);

  std::vector<Ref<Object>> m_balls;  // from the middle outwards; each hangs from its pivot, and carries an Emblem
  int m_faceIndex = 0;
};

}  // namespace wobblin
