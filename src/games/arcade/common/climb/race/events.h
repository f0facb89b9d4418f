#pragma once

#include "engine/engine.h"
#include "engine/motion/clips.h"

// What is played around the climb. None of it decides anything.
namespace climb {

class AudioManager;
class CameraCtrl;
class MonkeyCtrl;

// The clouds that close over the screen between the board and the race.
class CloudInOut : public Component {
 public:
  Ref<AudioManager> m_AudioManager;
  Ref<Clips> m_aniCloud;

  void CloudIn() { play(true); }
  void CloudOut() { play(false); }
  bool isClosed() const { return m_isClosed; }
  FIELDS(m_AudioManager, m_aniCloud)

 private:
  void play(bool closes);

  bool m_isClosed = false;
};

// The banners that announce the monkey king and the eagle. Each part plays its clip when it is shown.
class CutInCtrl : public Component {
 public:
  Ref<Object> m_goSpeedLine, m_goLineOpen, m_goMonkeyTurn, m_goEagleTurn;

  void CutInInitFalse();
  void ShowMonkeyCutIn() { CutInInitFalse(), start(cutIn(m_goMonkeyTurn, 6)); }
  void ShowEagleCutIn() { CutInInitFalse(), start(cutIn(m_goEagleTurn, 4)); }
  FIELDS(m_goSpeedLine, m_goLineOpen, m_goMonkeyTurn, m_goEagleTurn)

 private:
  Routine cutIn(Ref<Object> figure, float stay);
};

class EagleCtrl : public Component {
 public:
  Ref<Clips> m_aniEagleWanderAni;  // across the view
  Ref<Clips> m_aniEagleAttack;     // round its parent, which is put on the victim
  float m_fEagleWanderSpeed = 1.5f;

  void hide();
  void PlayWanderEagleObj();
  void PlayEagleObjAnim(const Object& victim);
  bool strikes() const { return m_aniEagleAttack->object().activeSelf() && m_aniEagleAttack->playing(); }
  FIELDS(m_aniEagleWanderAni, m_aniEagleAttack, m_fEagleWanderSpeed)
};

// The view goes to the free monkeys, clouds come and carry them to the top, and the view returns.
class CloudEventCtrl : public Component {
 public:
  using Monkeys = std::vector<Ref<MonkeyCtrl>>;

  Ref<AudioManager> m_AudioManager;
  Ref<CameraCtrl> m_CameraCtrl;
  Ref<Object> m_MonkeyBGObj;  // moves against the view
  float m_FlyUpValue = 15, m_HideCloudMonkeyTime = 5, m_MoveCameraDuringTime = 0.5f, m_fErrorTime = 1.5f,
        m_fDistanceOdds = 1;

  void Init();
  Routine PlayMonkeyCloud(Monkeys free, float FirstMonkeyPosY);
  void ChkCloudAniAndUp();  // each tick
  FIELDS(m_AudioManager, m_CameraCtrl, m_MonkeyBGObj, m_FlyUpValue, m_HideCloudMonkeyTime, m_MoveCameraDuringTime,
         m_fErrorTime, m_fDistanceOdds)

 private:
  Routine lift(Monkeys free);

  Monkeys m_rising;
  bool m_bMoveCamera = false;
  float m_fCameraTargetY = 0, m_fBackgroundTargetY = 0, velocity = 0;
};

}  // namespace climb
