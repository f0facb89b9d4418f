#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/touch.h"

// One of the two ladies of Torvane's free games: a wild as tall as its reel. She stands over it until a spin takes her
// away, and the player chooses between the two by a tap.
class Torvane_LongWild : public Component {
 public:
  Ref<Panel> m_Window;      // of her reel
  Ref<Object> m_TransWild;  // all of her, in it
  Ref<Skeleton> m_Figure;   // Rest, Dance
  Ref<Object> m_goHighlight, m_goDark;
  Ref<Button> m_Touch;
  float m_fHigh = 420;

  Routine ChangeBig();   // she grows in
  Routine backNormal();  // and springs back to her size
  void stand();          // at once
  void offer(bool isHers);
  void endOffer();
  void dance(bool);
  void scrollAway();
  void hide();
  bool isShown() const { return m_TransWild->active(); }
  bool isStanding() const { return isShown() && !m_Window->clips; }

  FIELDS(m_Window, m_TransWild, m_Figure, m_goHighlight, m_goDark, m_Touch, m_fHigh)

 protected:
  void onStart() override { hide(); }
};
