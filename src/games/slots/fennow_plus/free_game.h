#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/fennow_plus/rules/records.h"

namespace FennowPlus {

class MainGameStage;

// Free spins: after Start they follow each other by themselves, and a pair on the reels adds more.
class FreeGameStage : public SlotFreeGame {
 public:
  Ref<MainGameStage> Main;
  std::vector<Ref<Object>> m_mainBgObjects, m_freeBgObjects;  // shown in the main game, and in this one
  Ref<Label> m_freeCounter;                                   // how many are left

  FreeGameStage();
  void begin(int32_t times);  // their look; then play()
  void Recv_FreeSpinAck(const Cmd_FreeSpinAck&);
  void reset() override;
  bool isPlaying() const { return m_isPlaying; }   // the jackpots get no news meanwhile
  int32_t credited() const { return m_credited; }  // of their win, onto the credit on show

  FIELDS_ON(SlotFreeGame, Main, m_mainBgObjects, m_freeBgObjects, m_freeCounter)

 protected:
  Routine turnIn() override { co_return; }
  void showRecovered() override {}
  void onStartClick(bool) override { sounds().Play("SD_18_AutoON_01"); }
  bool goesOn() const override { return m_left > 0; }
  Routine beforeSpin() override;
  Routine stopReels() override;
  Routine settle() override { co_return; }  // all of them at once, in the end
  Routine showResult() override;
  Routine showTotal() override;

 private:
  void _showUIBg(bool beMainGame);
  Routine _PlayAddFreeCounter();
  using SlotFreeGame::showCount;
  void showCount(int32_t left);

  Cmd_FreeSpinAck m_cmdFreeSpinAck;
  int32_t m_left = 0, m_credited = 0;
  bool m_isPlaying = false;
  bool m_bePlayFreeGmaeBg = false;  // its music begins anew
};

}  // namespace FennowPlus
