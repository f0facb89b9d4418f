#pragma once

#include <optional>

#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/sorvil/rules/records.h"

class FreeCounter;
class GameSoundMgr;

namespace Sorvil {

class BgCtl;
class FreeGameEntryCtl;
class GameConfig;
class PlayStage;
class PrizeWinCtl;
class YouWinCtl;

// Sorvil's free games, from the board that announces them to the player's Take. In them framed symbols always shoot.
class FreeStage : public Component {
 public:
  Ref<PlayStage> Main;
  Ref<GameConfig> Config;
  Ref<GameSoundMgr> SndMgr;
  Ref<BgCtl> m_bgCtl;
  Ref<FreeCounter> m_freeCounterCtl;
  Ref<FreeGameEntryCtl> m_freeGameEntryCtl;
  Ref<PrizeWinCtl> m_prizeCtl;
  Ref<YouWinCtl> m_youWinCtl;

  Routine Play(bool beRecover);
  void Recv_FreeSpinAck(const Cmd_FreeGameSpinAck&);
  void reset();
  void showButtons();  // those of its step; in auto play the one that ends that

  FIELDS(Main, Config, SndMgr, m_bgCtl, m_freeCounterCtl, m_freeGameEntryCtl, m_prizeCtl, m_youWinCtl)

 private:
  Routine enter();
  Routine waitForStart();
  Routine spin();
  Routine addSpins(int32_t before);
  Routine take();
  Routine turnToMain();
  Routine press(SlotBars::Status, Event<> SlotBars::* button, int32_t autoDelayMs);
  void showButtons(SlotBars::Status);

  Cmd_FreeGameSpinAck m_cmdFreeSpinAck;
  int32_t m_totalWin = 0;                       // of the spin that won them, and of theirs
  std::optional<SlotBars::Status> m_btnStates;  // while they are played
};

}  // namespace Sorvil
