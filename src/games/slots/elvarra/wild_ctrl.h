#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

// The fox that a special wild turns into: she rises from its cell until she covers the whole reel, and dances there
// while it is held. With the next spin of the main game she slides away.
class Elvarra_WildCtrl : public Component {
 public:
  Ref<Object> m_rtmWildGroup;     // as tall as the reel, in its window
  Ref<Skeleton> m_uiaWildAni;     // Rise, Dance, Rest
  Ref<Object> m_uiaWildEftAni;    // flashes while she rises
  Ref<Object> m_uiaWildFrameAni;  // and round her once she stands
  float m_fCellHigh = 140;

  Routine ShowWildChange(int row);
  void ShowBigWildPic();  // at once, and still
  void StopLoop();
  void SpecialWildScroll();
  void Init();
  bool isShown() const { return m_rtmWildGroup->active(); }

  FIELDS(m_rtmWildGroup, m_uiaWildAni, m_uiaWildEftAni, m_uiaWildFrameAni, m_fCellHigh)

 protected:
  void onStart() override { Init(); }

 private:
  void placeAt(float y);
};
