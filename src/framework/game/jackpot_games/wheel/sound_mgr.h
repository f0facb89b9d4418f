#pragma once

#include <map>

#include "engine/engine.h"
#include "engine/sound/sound.h"

// The wheel's sounds. One that is started again cuts its own playing short.
class JP_SoundMgr : public Component {
 public:
  Ref<Sound> BGM_NORMAL, BGM_START, SE_GOD_TURN, SE_TURN_WAIT, SE_TURN_FACE, SE_TIME_CD, SE_WHEEL_START, SE_GOD_MAGIC,
      SE_WHEEL_WIN, SE_WIN_SCORE, SE_WIN_JP_SMALL, SE_WIN_JP_FU;
  std::vector<Ref<Sound>> SE_POINT_SE;  // the pointer's clicks: the first while the wheel is fast, then one by one

  void Play(Ref<Sound>, float volumeOffset = 0, bool loop = false);
  void StopSoundByName(const std::string& name);
  void PlayBGM(Ref<Sound>);
  void FadeInBGM(Ref<Sound>, float secs);
  void FadeOutBGM(float secs);
  void StopSound();

  FIELDS(BGM_NORMAL, BGM_START, SE_GOD_TURN, SE_TURN_WAIT, SE_TURN_FACE, SE_TIME_CD, SE_WHEEL_START, SE_GOD_MAGIC,
         SE_WHEEL_WIN, SE_WIN_SCORE, SE_WIN_JP_SMALL, SE_WIN_JP_FU, SE_POINT_SE)

 protected:
  void onDestroy() override;

 private:
  struct Playing {
    int32_t channel;
    double end;  // from then on the channel may be another sound's
  };
  std::map<std::string, Playing> m_dicSnd;
};
