#pragma once

#include <map>

#include "games/slots/common/cells/cell_reel.h"
#include "games/slots/common/reels/sound_mgr.h"

namespace Dunmoss {

// The slot's sounds, whose channels can fade one by one.
class JQ_SoundMgr : public Slot_SoundMgr {
 public:
  static constexpr int32_t kFireChannel = 5, kReelChannel = 6, kResultChannel = 7;
  void FadeOutByOrder(int32_t order, float secs);
  void StopSoundIncludeFadeOutByOrder(int32_t order);

 private:
  std::map<int32_t, Tween> m_fades;
};

// Dunmoss's nine cells: they stop in a spiral, the centre last. A centre that may bring the wheel, or nine different
// fruits, is awaited in flames and slows down for long.
class JQ_WheelMgr : public CellSet {
 public:
  enum Hint : uint8_t { NoHint, FreeSpinHint, NineDifferenceHint };

  Ref<JQ_SoundMgr> SndMgr;
  std::vector<Ref<Object>> m_vecFrameFire;  // around the centre, one for each kind of hint
  Ref<Object> AniWheelOfFortune;            // around the wheel, when it may be won
  float m_finelTime = 1;                    // before the centre; not in free games

  void setReels(const Slot_ReelInfo&);
  void setFree(bool isFree) { m_isFree = isFree; }  // for the spins from now on
  // For the stop to come. A centre that swings back runs on almost to the next symbol first.
  void SetGridHint(Hint, bool swingsBack);
  // These spin on when the others stop; none: again all stop.
  void leaveOut(const std::vector<int>& cells);
  void respin(const std::vector<int>& cells);  // through all fruits; those that spin already go on

  FIELDS_ON(CellSet, SndMgr, m_vecFrameFire, AniWheelOfFortune, m_finelTime)

 protected:
  void onCreate() override;
  void onSpin() override;
  void onStop(How) override;
  float onTurn(int cell) override;
  void onRest(int cell, How) override;

 private:
  void awaitCentre();
  void putOut();

  Slot_ReelInfo m_strips;
  std::vector<int32_t> m_usualOrder;
  Hint m_hint = NoHint;
  bool m_isFree = false, m_hasStopped = false;  // the second: a stop of all at once has been heard
};

}  // namespace Dunmoss
