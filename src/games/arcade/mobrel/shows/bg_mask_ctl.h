#pragma once

#include "engine/engine.h"

namespace mobrel {

// A tint over all that lies behind the machine.
class BgMaskCtl : public Component {
 public:
  void Show(Color);
  void Hide();
  void PlayFreeBg();  // yellow, and its colours go round
  Routine FadeOut();
  bool beVisible() const { return m_mask->enabled(); }
  FIELDS(m_mask)

 protected:
  void onStart() override { Hide(); }

 private:
  Ref<Image> m_mask;
  Tween m_tw;
};

}  // namespace mobrel
