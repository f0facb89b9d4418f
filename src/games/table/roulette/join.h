#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/roulette/rules/protocol.h"

// The commands of the roulette for many, both ways. It lets in what belongs to the player's round; all else is reported
// to the server's log.
class pX07_Join : public betting::RoundLink {
 public:
  pX07_ThemeSetting m_ThemeSetting;
  roulette_table::Numbers lastBalls;
  pX07_RecvBetting m_RecvBetting;
  roulette_table::Draw m_Draw;
  bool awaitsDrawing = false;  // the wheel has come
  Event<int32_t> ballDrawn;    // of any round

  void Send_Bet(BET_REQ_TYPE, const betting::BetBook&) override;
  void report(const std::string& trouble) override;
  std::string_view stateName() const override;

 private:
  void route() override;

  void Recv_JoinLobbyComplete(const pX07_RecvJoin&);
  void Recv_RollAck(const pX07_RollAck&);
  void Recv_GameBetting(const pX07_RecvBetting&);
  void Recv_GameDrawing(const pX07_RecvDrawing&);
  void Recv_GameResulting(const pX07_RecvResulting&);
};
