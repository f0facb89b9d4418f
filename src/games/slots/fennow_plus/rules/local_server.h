#pragma once

#include "framework/game/core/local_server.h"
#include "games/slots/fennow_plus/rules/patterns.h"

namespace FennowPlus {

// Fennow Plus without a session. Spins are drawn, or follow a tester's key; the bonus games follow short scripts. Its
// jackpots grow with each bet. A request that is out of turn changes nothing and is not answered.
class MGLocalServer : public LocalServer {
 public:
  MGLocalServer();
  void join() override;
  void update(float secs) override;

  PlayState state() const { return m_state; }
  ST_JPMoney _GetCurJpMoneyCent() const;
  static int32_t _GetCurWinJPCredit(int64_t totalBet, std::span<const int32_t> betLevel,
                                    std::span<const int32_t> levelPercent, int64_t totalCredit);
  // What a face wins, as a Prize; its lines go into the lists, their wins at that line bet are added to lineWin.
  static Prize _CountLineInfo(int32_t lineBet, const Face&, std::vector<ST_WinLine>& left,
                              std::vector<ST_WinLine>& right, int32_t& lineWin);

 private:
  bool isIn(PlayState due, std::string_view complaint = "") const;
  void _OnMainSpinReq(const Cmd_MainSpinReq&);
  void _OnMainSettleReq();
  void _OnFreeGameSpinReq();
  void _OnBonus1SpinReq();
  void _OnBonus2StartReq();
  void _OnBonus2RetryReq();
  void _OnBonus2TakeReq();
  void _OnBonus3StarReq();
  void _OnBonus3SpinReq(const Cmd_Bonus3DartReq&);

  PlayState m_state = RECOVER_STATE_MAIN;
  int32_t m_cheatKey = CHEAT_NONE;
  double m_jpBuf[3] = {1'000'000, 50'000, 3'000};
  int32_t m_lineBet = 1, m_totalWin = 0, m_freeGameTimes = 0;
  int32_t m_bonus2Times = 0, m_bonus2CurSymbolWin = 0;  // reveals left; what the last one offers
  size_t m_bonus1Shots = 0, m_bonus2Reveals = 0;        // places in their scripts
  int32_t m_bonus3TurnIndex = 0;
  float m_sinceBroadcast = 0;
};

}  // namespace FennowPlus
