#pragma once

#include "engine/engine.h"

namespace Sorvil {

// The wood of the main game, and that of the free games with all that belongs to it. The latter lies above, and fades.
class BgCtl : public Component {
 public:
  std::vector<Ref<Object>> m_mainBg;
  std::vector<Ref<Panel>> m_freeBg;

  void ShowBg(bool beMain);
  Routine FreeGameFadein() { return fade(true); }
  Routine FreeGameFadeout() { return fade(false); }

  FIELDS(m_mainBg, m_freeBg)

 protected:
  void onCreate() override { ShowBg(true); }

 private:
  Routine fade(bool toFree);
};

}  // namespace Sorvil
