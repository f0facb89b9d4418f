#pragma once

#include <optional>

#include "framework/game/sound/own_volume.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/sorvil/rules/ways.h"

namespace kit {
class AutoVersion;
}

namespace Sorvil {

class FreeStage;
class GameConfig;
class PrizeWinCtl;
class YouWinCtl;

// Sorvil's main game, and its side of the protocol.
class PlayStage : public SlotRound {
 public:
  static constexpr float kMusicTime = 0.8f;  // in which the music comes or goes

  Ref<GameConfig> Config;
  Ref<FreeStage> m_freeStage;
  Ref<PrizeWinCtl> m_prizeCtl;
  Ref<YouWinCtl> m_youWinCtl;
  Ref<kit::AutoVersion> m_autoVersion;

  PlayStage();
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  void clearShow() override;                 // split cells stay until the next spin
  Wait rollWin(int32_t onBar, int32_t win);  // the credit rises with it
  void showWinAndCredit(int32_t onBar, int32_t won);
  void countsAnew() { m_wonOnShow = 0; }
  float lineRate(int32_t win, uint32_t scatterWin) const;  // of what the ways have won

  FIELDS_ON(SlotRound, Config, m_freeStage, m_prizeCtl, m_youWinCtl, m_autoVersion)

 protected:
  void onCreate() override;
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine resume() override;
  void onBannerLeft() override;
  void onBetChanged() override;
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine jackpotGame() override;

 private:
  void onJoinedLobby(const Cmd_JoinLobbyCompleted&);
  void Recv_MainSpinAck(const Cmd_MainGameSpinAck&);
  void refused(int32_t result, Callback<void()> confirmed);
  void recoverMusic();  // after a celebration
  Routine celebrate();
  void clearBehindJackpot() { _initShow(false); }

  std::optional<OwnVolume> m_volume;
  Cmd_MainGameSpinAck m_cmdMainSpinAck;
  int32_t m_wonOnShow = 0;  // of the win that counts up
};

}  // namespace Sorvil
