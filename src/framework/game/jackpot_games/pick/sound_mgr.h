#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// The pick game's sounds. Playing one sets the volume of its kind for the whole client.
class QMR_SoundMgr : public Component {
 public:
  Ref<Sound> JP_ARROR, JP_COUNTDOWN, JP_MINI, JP_PICK_1, JP_PICK_2, JP_SCORE_1, JP_SCORE_2, JP_TRANS;
  std::vector<Ref<Sound>> JP_BG, JP_WIN;  // by level; by pool

  void Play(Ref<Sound>);
  void PlayMusic(Ref<Sound>);
  void PlaySoundByOrder(int32_t nID, Ref<Sound>, float volume_offset);  // in place of what that channel plays
  void Stop();                                                          // music and sounds

  FIELDS(JP_ARROR, sized(JP_BG, 4), JP_COUNTDOWN, JP_MINI, JP_PICK_1, JP_PICK_2, JP_SCORE_1, JP_SCORE_2, JP_TRANS,
         sized(JP_WIN, 4))
};
