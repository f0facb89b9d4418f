#pragma once

#include "engine/engine.h"

class GameSoundMgr;

// The covers of a mystery spin: they drop over the window, stir, hide the cells while these stop, and fade away. Each
// has an Animator with the states Still and Stir.
class ZDL2_MysteryMgr : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Panel> m_cgCovers;
  std::vector<Ref<Object>> m_arrAniMystery;

  Routine ShowMystery(Callback<void()> cbShowOK);  // called when nothing can be seen behind them
  void Clear();

  FIELDS(SndMgr, m_cgCovers, m_arrAniMystery)

 protected:
  void onCreate() override { Clear(); }
};
