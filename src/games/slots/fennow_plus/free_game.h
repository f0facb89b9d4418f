#pragma once

#include "engine/engine.h"
#include "games/slots/fennow_plus/rules/records.h"

namespace FennowPlus {

class MainGameStage;

// Free spins: after Start they follow each other by themselves, and a pair on the reels adds more.
class FreeGameStage : public Component {
 public:
  Ref<MainGameStage> Main;
  std::vector<Ref<Object>> m_mainBgObjects, m_freeBgObjects;  // shown in the main game, and in this one
  Ref<Label> m_freeCounter;                                   // how many are left

  Routine Play(int32_t times);
  void Recv_FreeSpinAck(const Cmd_FreeSpinAck&);
  void reset();                                    // the main game's look
  bool isPlaying() const { return m_isPlaying; }   // the jackpots get no news meanwhile
  int32_t credited() const { return m_credited; }  // of their win, onto the credit on show

  FIELDS(Main, m_mainBgObjects, m_freeBgObjects, m_freeCounter)

 private:
  void _showUIBg(bool beMainGame);
  Routine spin();
  Routine _PlayAddFreeCounter();
  void showCount(int32_t left);

  Cmd_FreeSpinAck m_cmdFreeSpinAck;
  int32_t m_left = 0, m_credited = 0;
  bool m_isPlaying = false;
  bool m_bePlayFreeGmaeBg = false;  // its music begins anew
};

}  // namespace FennowPlus
