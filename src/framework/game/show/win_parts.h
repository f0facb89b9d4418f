#pragma once

#include "engine/engine.h"

// Brings what lies below it onto the stage, one after the other, each time it appears: letters, a crown, wings. Each
// falls from large to its own size and swings back a little; afterwards they may rise and sink like a wave.
class WinParts : public Component {
 public:
  float m_fDelay = 0, m_fStep = 0.06f;  // seconds before the first, and between two
  float m_fTime = 0.34f;
  float m_fFrom = 3;  // how large each begins; 0: it grows out of nothing
  float m_fWave = 0;  // how far they rise and sink

  FIELDS(m_fDelay, m_fStep, m_fTime, m_fFrom, m_fWave)

 protected:
  void onCreate() override;
  void onEnable() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  struct Part {
    Ref<Object> object;
    Ref<Widget> look;
    Vec3 pos, scale;
    float alpha = 1;
  };
  std::vector<Part> m_parts;
  float m_fNow = 0;
};
