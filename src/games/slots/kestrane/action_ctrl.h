#pragma once

#include "engine/engine.h"

namespace Kestrane {

// Plays actions on the Image beside it: ranges of a list of pictures, forwards or backwards, each so many times.
class Ksn_ActionCtrl : public Component {
 public:
  ENUM(PLAYTYPE, int32_t, _0123, _3210, _0123_3210, _3210_0123)
  struct PlaySetting {
    int32_t m_From = 0, m_End = 0;
    PLAYTYPE m_ActType = _0123;
    int32_t m_framerate = 20, m_LoopTime = 1;
    std::vector<int32_t> frames() const;
    FIELDS(m_From, m_End, m_ActType, m_framerate, m_LoopTime)
  };
  struct ActionSetting {
    std::vector<PlaySetting> m_PlaySetting;
    bool m_TotalLoop = false, m_HideWhenEnd = false;
    std::vector<Ref<Picture>> m_FrameList;
    FIELDS(m_PlaySetting, m_TotalLoop, m_HideWhenEnd, m_FrameList)
  };
  std::vector<ActionSetting> m_Action;

  void PlayAction(size_t number);  // shows the object
  void hideAfterPass() { m_isLastPass = true; }

  FIELDS(m_Action)

 private:
  Routine Play(const ActionSetting&);
  bool m_isLastPass = false;
};

}  // namespace Kestrane
