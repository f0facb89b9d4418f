#pragma once

#include "engine/engine.h"

// The drawn number, large over the middle of the wheel.
class RL_ResultViewHnd : public Component {
 public:
  Ref<Panel> m_sptBg;
  Ref<Image> m_sptView;
  Vec3 asideAt;

  void fadeIn(int ballNum);
  void makeWay(float secs);  // for the marker: it goes aside, and smaller
  void fadeOut();
  void clear();
  FIELDS(m_sptBg, m_sptView, asideAt)

 protected:
  void onCreate() override { clear(); }
};
