#pragma once

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/elvarra/rules/records.h"

class Elvarra_FreeGame;
class Elvarra_ShowResult;
class Elvarra_WheelMgr;

// Elvarra's round and its commands. A special wild turns its reel into a fox, and the other reels spin again for as
// long as that brings another one.
class Elvarra_MainGame : public SlotRound {
 public:
  Ref<Elvarra_WheelMgr> Reels;
  Ref<Elvarra_ShowResult> Results;
  Ref<Elvarra_FreeGame> OwnFreeGame;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<Object> m_goPetalParicleGroup;  // a jackpot game has none

  Elvarra_MainGame();
  void clearShow() override;
  void playWinSound() override;
  Routine showBanner(int tier, int32_t win, bool stopsMusic) override;
  void requestFreeSpin() override;
  void requestFreeSettle() override { settle(Elvarra_Protocol::ELVARRA_U2G_FREEGAME_SETTLE_REQ); }

  FIELDS_ON(SlotRound, Reels, Results, OwnFreeGame, MsgMgr, m_goPetalParicleGroup)

 protected:
  void connect() override;
  std::string errorText(int32_t code) const override { return game_result::textOf(code, GameLink::errorText(code)); }
  void requestSpin() override;
  void requestSettle() override { settle(Elvarra_Protocol::ELVARRA_U2G_MAINGAME_SETTLE_REQ); }

  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void onBetChanged() override { askAnew(); }
  void onSpin() override;
  void stopReels(bool atOnce) override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;
  Routine jackpotGame() override;

 private:
  void settle(CommandType request) { ask(request, request, counter()); }
  void Recv_JoinLobbyComplete(const Elvarra_ThemeInfo&, const Elvarra_GameSettings&, const Elvarra_RecoverData&,
                              const std::vector<int32_t>& jackpotValues, const int32_t& firstCount,
                              const int32_t& lastCount, const int32_t& jackpotMode);
  void Recv_SpinAck(const Elvarra_SpinAck&);
  void Recv_ReSpinAck(const Elvarra_RespinAck&);
  void Recv_FreeSpinAck(const Elvarra_FreeSpinAck&);
  void takeLines(const std::vector<Elvarra_WinLine>&);
  using SlotRound::checked;
  slot::Face checked(const std::vector<int32_t>& ofServer) const;
  void askAnew();  // for a spin, when the player has done nothing for a while

  Routine _delayShowResult();
  Routine respin();
  Routine goOn(bool wasFree);  // with what the spin has led to; wasFree: free games that were interrupted
  Routine _delayShowYouWin();
  void beginRespinMusic();
  void endRespins();

  std::vector<Slot_ReelData> m_vecMainReelData, m_vecRespinReelData, m_vecFreeReelData;
  std::vector<int32_t> m_vecLargeWild;
  int32_t m_iRespinAccumulateWin = 0;
  bool m_bIsRespin = false;  // the spin has led to at least one
};
