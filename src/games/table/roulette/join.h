#pragma once

#include "framework/game/client/game_link.h"
#include "framework/game/round/round_guard.h"
#include "games/table/roulette/rules/protocol.h"

// The round that the player takes part in, as the server has told it.
struct RL_GameData {
  pX07_RecvBetting m_RecvBetting;  // the latest, also of a round that is sat out
  uint32_t m_uiRoundNo = 0;
  pX07_RollAck m_RollAck;
  roulette_table::Draw m_Draw;
  int32_t m_iTotalWin = 0;

  bool m_bRecvBetErr = false;  // further answers to the bet don't count
  bool m_bFinalBetErr = false;
  bool m_bRecvBetting = false, m_bRecvDrawing = false, m_bRecvResulting = false;

  void initNewRound() { *this = {.m_RecvBetting = m_RecvBetting, .m_uiRoundNo = m_RecvBetting.m_uiRoundNo}; }
};

// The commands of the roulette for many, both ways. It lets in what belongs to the player's round; all else is reported
// to the server's log.
class pX07_Join : public Component, public betting::RoundGuard {
 public:
  Ref<GameLink> link;
  pX07_ThemeSetting m_ThemeSetting;
  RL_GameData data;
  pX07_Protocol::EM_GAME_STATE stu = pX07_Protocol::PREPARE;  // the screen's
  bool awaitsBetting = false;                                 // the result has been shown
  bool awaitsDrawing = false;                                 // the wheel has come

  Event<const roulette_table::Numbers& /*last balls*/> cbJoinLobbyComplete;
  Event<int32_t /*seconds*/> cbTimeUpd;
  Event<int32_t> ballDrawn;  // of any round
  Event<bool /*success*/> cbBetAck;
  Event<> cbDrawing;
  Event<> cbRoundLost;  // its draw or result never came, and the next one opens

  void open();
  void reset();  // as before the first command
  void Send_Bet(const std::vector<int64_t>& table, int64_t total);
  void Send_Client_Log(const std::string&);
  FIELDS(link)

 private:
  Standing standing() const override {
    return {data.m_uiRoundNo, enumName(stu), stu == pX07_Protocol::BETTING || stu == pX07_Protocol::DRAWING};
  }
  bool showsRound() const { return data.m_bRecvBetting || standing().isInRound; }
  void report(const std::string& trouble) override { Send_Client_Log(trouble); }
  void breakOff() override { cbRoundLost(); }

  void Recv_JoinLobbyComplete(const pX07_RecvJoin&);
  void Recv_RollAck(const pX07_RollAck&);
  void Recv_GameBetting(const pX07_RecvBetting&);
  void Recv_GameDrawing(const pX07_RecvDrawing&);
  void Recv_GameResulting(const pX07_RecvResulting&);
};
