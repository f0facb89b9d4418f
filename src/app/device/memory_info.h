#pragma once

#include "engine/engine.h"

// What the system says about its memory, in kilobytes. Zeros where it says nothing.
struct RamInfo {
  static inline const char* dataPath = "/proc/meminfo";
  static inline int32_t memtotal = 0, active = 0;
  static void Update();
  static int32_t GetNumber(std::string_view line);  // the first one in it
};

// The frame rate and the memory on a corner of the screen, for a look at a player's device: on Android phones, once the
// operator's switch MemoryView is on. A button shows and hides them.
class SystemMemoryInfo : public Component {
 public:
  void toggle() { m_info->setActive(!m_info->activeSelf()); }
  FIELDS(m_button, m_info, m_memory, m_rate)
  METHODS(toggle)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void countFrames();
  Ref<Object> m_button, m_info;
  Ref<Label> m_memory, m_rate;
  bool m_isWaiting = true;  // for the switch
  double m_LastUpdateShowTime = 0;
  int m_FrameUpdate = 0;
};
