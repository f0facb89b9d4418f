#pragma once

#include <set>

#include "games/arcade/mobrel/reels/slot_ctl.h"
#include "games/arcade/mobrel/rules/records.h"

namespace mobrel {

// The four reels as a group. Those that spin wait at full run until they know their symbols and are told to stop; then
// they come to rest one after the other, or all at once.
class SlotMgtCtl : public Component {
 public:
  void SetReelBetIndex(const Symbols& index);
  void SetFaces(const RollAck&);

  void Spin(std::vector<size_t> playReelIndex);
  void SetResults(const RollAck&);
  void Stop(bool beStopAll);
  void Halt();
  bool bePlaying() const { return m_bePlaying; }

  void PlaySymbolAnimation(const RollAck&);
  void StopAnimation();
  Routine PlayJoker(RollAck);
  void forgetSounds() { m_heard.clear(); }  // each symbol is heard once in a pass of the win's show
  FIELDS(m_reels, nextReelStopGapTime)

 protected:
  void onCreate() override;

 private:
  Routine run();
  void stopReel(size_t reel);

  std::vector<Ref<SlotCtl>> m_reels;
  float nextReelStopGapTime = 0.12f;
  std::vector<size_t> m_playReelIndex;
  std::vector<int> m_results;  // none: the server has not answered
  std::set<int> m_heard;
  bool m_bePlaying = false, m_beCallStop = false, m_beStopAll = false;
};

}  // namespace mobrel
