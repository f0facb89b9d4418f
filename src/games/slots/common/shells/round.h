#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/shells/win_show.h"

class PX_U_GameDownBarMsgMgr;
class ShellFreeGame;
class ShellPick;

// The round of the slots whose free games begin with a pick of shells, and its side of their protocol. A game says who
// it is and what the shells hide, and brings its reels, its way to show wins and its free games.
class ShellRound : public SlotRound {
 public:
  static constexpr int32_t kTuneChannel = 1;

  Ref<ShellWinShow> Wins;
  Ref<ShellFreeGame> FreeGame;
  Ref<ShellPick> Pick;
  Ref<Object> m_imgQMR, m_imgFortune;  // marks of the pick game and of the wheel, where the room has them
  float m_fWheelStopTime = 0.4f;       // from the answer to the first stop
  float m_DelayToResultTime = 0.4f;    // from the settling to the wins
  float m_fAutoDelayToResult = 0.6f;   // in auto spin

  explicit ShellRound(const shells::Game&);
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  Routine showSpin(int32_t win);  // its lines, while the amount rolls into the bar and then into the credit
  void clearShow() override;

  FIELDS_ON(SlotRound, Wins, FreeGame, Pick, m_imgQMR, m_imgFortune, m_fWheelStopTime, m_DelayToResultTime,
            m_fAutoDelayToResult)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  void onRest() override;
  void onBetChanged() override;
  void onSpin() override;  // each has the next tune
  void onStopped() override;
  PX_U_GameDownBarMsgMgr& messages() const;  // on the bar: what the player can do, and what a line has won
  void tellLine(const shells::WinLine&);
  void checkFace();  // for testers: a reel that shows something else than the server's face is told, and set right
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const shells::JoinData&);
  void Recv_SpinAck(const shells::MainSpinAck&);
  void Recv_FreeSpinAck(const shells::FreeSpinAck&);
  void Recv_ChargeFailed(const shells::ChargeFailedAck&);
  void takeLines(std::vector<shells::WinLine>, const std::vector<uint8_t>& scatters, int32_t scatterWin);
  Routine roll(int32_t win);
  Routine showLines(int32_t win);

  static inline int MainBgmClipNum = 0;  // goes on with the next visit

  const shells::Game m_game;
  shells::RecoverData m_recoverData;
  std::vector<Slot_ReelData> m_vecMainGameReel;
  std::vector<shells::WinLine> m_vecWinLineInfo;  // of the last spin
  bool m_showsWin = false;                        // between two spins
};
