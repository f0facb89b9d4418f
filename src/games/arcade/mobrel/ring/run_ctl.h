#pragma once

#include "engine/engine.h"

namespace mobrel {

enum RUN_STATE : uint8_t { RUN_NONE, RUN_FIRST, RUN_SECOND, RUN_FREE };  // which light has stopped there

// One lamp of the ring.
class RunCtl : public Component {
 public:
  struct Shine {
    float light = 0;  // to 1
    bool beFree = false;
    RUN_STATE state = RUN_NONE;
  };
  void show(const Shine&, float darkness);  // darkness: of what is not lit, to 1
  void flashBg();
  void Jump();  // it sends out the free lamps
  void Clear();
  Ref<Image> symbol() const { return m_symbol; }
  FIELDS(m_bg, m_symbol, m_frames, m_focusBg, m_freeBg, flashRunBgDuration)

 protected:
  void onCreate() override { m_plainBg = m_bg->picture; }

 private:
  Routine flash();

  Ref<Image> m_bg, m_symbol;
  std::vector<Ref<Object>> m_frames;  // of the first light, the second and the free ones
  Ref<Picture> m_plainBg, m_focusBg, m_freeBg;
  float flashRunBgDuration = 0.12f;
  eng::Run m_flashRunBgJob;
};

}  // namespace mobrel
