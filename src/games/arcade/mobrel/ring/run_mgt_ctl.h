#pragma once

#include "games/arcade/mobrel/ring/run_ctl.h"
#include "games/arcade/mobrel/rules/records.h"
#include "games/arcade/mobrel/rules/ring_run.h"

namespace mobrel {

// The ring: the light of each roll runs round it with a tail, and the lamps on which it has stopped stay lit to the end
// of the round, as do those that the free runs have lit.
class RunMgtCtl : public Component {
 public:
  Routine Play(size_t roll);  // until the light has stopped on the lamp that stopOn names
  void stopOn(int lamp) { m_run.stopOn(lamp, true); }
  Routine Free(std::vector<int> lamps);  // a train of free lights comes to rest on these
  void Clear();                          // breaks off, too
  void Recover(const Str_RecoverData&);
  void FadeOutBgMask();

  void flashBg(int lamp) { m_runs[size_t(lamp)]->flashBg(); }
  void JumpRoot(int lamp) { m_runs[size_t(lamp)]->Jump(); }
  void ClearJump();
  Ref<Image> symbol(int lamp) const { return m_runs[size_t(lamp)]->symbol(); }
  FIELDS(m_runs, m_pace, m_freePace, freeLoopTime, tailLightLevel, runDarkFadeOutInStop)

 protected:
  void onUpdate() override;

 private:
  using Lamps = std::array<RunCtl::Shine, kLamps>;
  RunCtl::Shine& at(int place) { return m_lamps[size_t(m_run.onRow(place))]; }
  void shine(int advance);
  void mark(size_t roll);
  void keepLit();
  void endLoop();

  std::vector<Ref<RunCtl>> m_runs;
  RingRun::Pace m_pace, m_freePace;
  float freeLoopTime = 2;
  std::vector<float> tailLightLevel;  // of the lamps behind the light
  float runDarkFadeOutInStop = 3;     // what a lamp loses a second while the light slows down
  RingRun m_run{kLamps};
  Lamps m_lamps;
  int m_fstStop = -1, m_maxLenTail = 0;
  float m_darkness = 0;
  Tween m_fade;
  bool m_beLooping = false;
};

}  // namespace mobrel
