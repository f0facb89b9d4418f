#pragma once

#include "engine/engine.h"

// The two looks of a slot, the main game's and the free games', and the dark sheet over the screen behind which one
// gives way to the other. What announces the free games lies above that sheet.
class FreeLook : public Component {
 public:
  std::vector<Ref<Object>> m_vecMain, m_vecFree;  // shown in that look only
  Ref<Image> m_imgBlackMask;

  void show(bool isFree);  // at once
  void dim(float alpha);   // 0: no sheet
  void fade(float alpha, float secs);
  void changeInTheDark(bool isFree);  // a second to black, and a second back
  void reset();                       // the main look, and no sheet

  FIELDS(m_vecMain, m_vecFree, m_imgBlackMask)

 protected:
  void onCreate() override { reset(); }

 private:
  Routine change(bool isFree);
};
