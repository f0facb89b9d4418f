#pragma once

#include <optional>

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/sorvil/rules/records.h"

class FreeCounter;

namespace Sorvil {

class BgCtl;
class FreeGameEntryCtl;
class GameConfig;
class PlayStage;
class PrizeWinCtl;
class YouWinCtl;

// Sorvil's free games: in them framed symbols always shoot.
class FreeStage : public SlotFreeGame {
 public:
  Ref<PlayStage> Main;
  Ref<GameConfig> Config;
  Ref<BgCtl> m_bgCtl;
  Ref<FreeCounter> m_freeCounterCtl;
  Ref<FreeGameEntryCtl> m_freeGameEntryCtl;
  Ref<PrizeWinCtl> m_prizeCtl;
  Ref<YouWinCtl> m_youWinCtl;

  FreeStage() { rules = {.music = "", .spinSound = ""}; }
  void Recv_FreeSpinAck(const Cmd_FreeGameSpinAck&);
  void reset() override;
  void showButtons();  // those of its step; in auto play the one that ends that

  FIELDS_ON(SlotFreeGame, Main, Config, m_bgCtl, m_freeCounterCtl, m_freeGameEntryCtl, m_prizeCtl, m_youWinCtl)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  void onStartClick(bool isRecovered) override;
  Routine enter() override;
  Routine enterAgain() override { return enter(); }
  bool goesOn() const override;
  Routine beforeSpin() override;
  void showCount() override;
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine showTotal() override;
  Routine waitForTake() override;
  Routine turnOut() override;

 private:
  Routine rollWin();
  Routine addSpins(int32_t before);
  Routine press(SlotBars::Status, Event<> SlotBars::* button, int32_t autoDelayMs);
  void showButtons(SlotBars::Status);

  Cmd_FreeGameSpinAck m_cmdFreeSpinAck;
  Run m_rolling;                                // of the spin's win, onto the bars
  std::optional<SlotBars::Status> m_btnStates;  // while they are played
};

}  // namespace Sorvil
