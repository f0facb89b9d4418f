#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

namespace table {

// The figure behind a table, on the Skeleton beside it: plays one gesture at a time, tells of the named moments in it,
// and idles in between. A gesture that the figure lacks lasts half a second. art/lib/dealers.py makes such figures.
class Dealer : public Component {
 public:
  std::string idle = "idle";
  Event<std::string> cue;

  void act(std::string_view gesture, bool holdsLastPose = false);  // in place of what it was doing
  void repeat(std::string_view gesture);                           // until the next one
  void rest();
  bool isActing() const { return m_isActing; }
  Wait finished() {
    return until({this, [this] { return !m_isActing; }});
  }
  void become(Ref<Bones>);  // none: nobody stands there
  FIELDS(idle, cue)

 protected:
  void onCreate() override;

 private:
  Ref<Skeleton> m_figure;
  bool m_isActing = false, m_holds = false;
};

// Shows what the dealer says, for a moment. Words that begin with a blank go on with those before them.
class SpeechBubble : public Component {
 public:
  Ref<Object> bubble;
  Ref<Label> label;
  float stay = 1.6f;

  void say(std::string words);
  FIELDS(bubble, label, stay)
  METHODS(say)

 protected:
  void onCreate() override { bubble->setActive(false); }
};

}  // namespace table
