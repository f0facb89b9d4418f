#pragma once

#include "framework/game/round/round_link.h"
#include "games/table/pellarine/rules/game_data.h"

// The game's commands both ways. What comes passes the guard of the order, is stored, and is told to whoever listens.
class Pellarine_Join : public betting::RoundLink {
 public:
  Pellarine_GameData data;
  Event<> dgSeats, cbDiceTimeUpd;
  Event<const std::vector<Pellarine_ChatInfo>&> dgChat;

  void Send_Bet(table::BET_REQ_TYPE, const betting::BetBook&) override;
  void Send_DrawingAck() override { link->send(PellarineProtocol::GAME_DRAWING, round.m_uiRoundNo); }
  void Send_ResultAck() override { link->send(PellarineProtocol::GAME_RESULTING, round.m_uiRoundNo); }
  void Send_Dice_Choose(table::BET_REQ_TYPE, int16_t sDiceChoose);
  void Send_CheatKey(int32_t CheatItem, int16_t DiceNum) { link->send(PellarineProtocol::CHEAT, CheatItem, DiceNum); }
  void Send_Chat(int32_t iChatType, int32_t iChatData) { link->send(PellarineProtocol::CHAT, iChatType, iChatData); }
  void Update_Avatar(int32_t iAvatarId) { link->send(PellarineProtocol::UPDATE_AVATAR, iAvatarId); }

 private:
  using Amounts = std::vector<int32_t>;
  void route() override;
  void seat(const Pellarine_Seats&);

  void Recv_JoinLobbyComplete(const Pellarine_ThemeInfo&);
  void Recv_JoinRoomAck(const Pellarine_JoinRoomAck&);
  void Recv_GameBetting(const Pellarine_GameBetting&);
  void Recv_UpdateBetState(uint32_t, int32_t timeLeft, const Pellarine_Seats&,
                           const std::vector<Pellarine_PlayerBetInfo>&);
  void Recv_DiceChoose(const Pellarine_DiceChoose&);
  void Recv_UpdateDiceChoose(uint32_t, int32_t timeLeft, const Pellarine_Seats&, int16_t dice);
  void Recv_DiceChooseAck(int32_t result, uint32_t roundNo, int32_t state, int8_t isChooser, int16_t dice);
  void Recv_Drawing(uint32_t roundNo, const Pellarine_DrawingInfo&, int16_t chosen, int32_t model,
                    const Pellarine_Seats&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins, const Pellarine_Seats&,
                      const std::vector<Pellarine_PlayerWinInfo>&);
};
