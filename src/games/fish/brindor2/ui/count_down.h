#pragma once

#include "games/fish/common/stage/sound_manager.h"

namespace BD2 {

// Beeps along with the last seconds that a label counts down. Before its last nine it may hide itself.
class BD2_CountDown : public Component {
 public:
  FIELDS(m_txtCD, m_Sound, m_FirstBeep, m_HidesTheRest)

 protected:
  void onEnable() override { m_last = 0; }
  void onLate() override;

 private:
  Ref<Label> m_txtCD;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  int32_t m_FirstBeep = 9;
  bool m_HidesTheRest = false;
  int64_t m_last = 0;
};

}  // namespace BD2
