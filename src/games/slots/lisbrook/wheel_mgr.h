#pragma once

#include "engine/motion/skeleton.h"
#include "games/slots/common/shells/reels.h"

class Lisbrook_ShowCtrlFlow;

// Lisbrook's reels. The last two wait behind more than two scatters as well, in the free games, too; then the green man
// dances on their frame. A scatter that can no longer be one of three lands like any symbol.
class Lisbrook_WheelMgr : public ShellReels {
 public:
  Ref<Lisbrook_ShowCtrlFlow> Wins;
  Ref<Panel> m_cgGreenMan;
  Ref<Skeleton> m_skanimMain;

  FIELDS_ON(ShellReels, Wins, m_cgGreenMan, m_skanimMain)

 protected:
  bool waits(int reel, int scattersBefore) const override;
  bool greets(int reel, int reelsBefore, How) const override;
  void onHint(int reel) override;
  void onScatter(int reel) override;
  void onClear() override;

 private:
  bool isGreenManShow = false;  // once for each spin
};
