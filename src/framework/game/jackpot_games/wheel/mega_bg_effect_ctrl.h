#pragma once

#include "engine/engine.h"

class pX_UISpriteAnimation;

// Lights that rise behind the mega jackpot's wheel: every half second one of them, by chance, unless it is on its way.
class JP_MegaBgEffectCtrl : public Component {
 public:
  float DEF_MOVE_Y = 80;
  std::vector<Ref<pX_UISpriteAnimation>> m_arrAni;
  FIELDS(DEF_MOVE_Y, m_arrAni)

 protected:
  void onCreate() override;
  void onEnable() override { start(run()); }

 private:
  Routine run();
  void show(pX_UISpriteAnimation&);
};
