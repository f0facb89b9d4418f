#include "games/table/pellarine/join.h"

#include "app/config/refusal.h"
#include "games/table/common/rules/dice.h"

REGISTER_COMPONENT(Pellarine_Join)

void Pellarine_Join::route() {
  using P = PellarineProtocol;
  link->on<Pellarine_ThemeInfo>(P::JOIN_LOBBY_COMPLETE, {this, &Pellarine_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t result) { link->leaveWith(refusalText(P::EM_JOIN_LOBBY(result))); }});
  link->on<Pellarine_JoinRoomAck>(P::JOIN_ROOM, {this, &Pellarine_Join::Recv_JoinRoomAck})
      .head(&withOneForYes)
      .refused({this, [this](int32_t code) { link->leaveWith(refusalText(P::EM_PLAYER_JOINROOM_ERROR(code + 1))); }});
  link->on<Pellarine_GameBetting>(P::GAME_BETTING, {this, &Pellarine_Join::Recv_GameBetting});
  link->on<uint32_t, int32_t, Pellarine_Seats, std::vector<Pellarine_PlayerBetInfo>>(
      P::UPDATE_BET_STATE, {this, &Pellarine_Join::Recv_UpdateBetState});
  link->on<int32_t, uint32_t, int32_t, int32_t, Amounts>(
      P::BET, {this, [this](int32_t result, uint32_t roundNo, int32_t, int32_t total, const Amounts& bets) {
    takeBetAck(roundNo, answerOf(result, total), total, bets);
  }});
  link->on<uint32_t>(P::GAME_STOP_BETTING, {this, &Pellarine_Join::takeStop});
  link->on<Pellarine_DiceChoose>(P::GAME_CHOOSE_DICE, {this, &Pellarine_Join::Recv_DiceChoose});
  link->on<uint32_t, int32_t, Pellarine_Seats, int16_t>(P::UPDATE_CHOOSE_DICE,
                                                        {this, &Pellarine_Join::Recv_UpdateDiceChoose});
  link->on<int32_t, uint32_t, int32_t, int8_t, int16_t>(P::CHOOSE_DICE, {this, &Pellarine_Join::Recv_DiceChooseAck});
  link->on<uint32_t>(P::GAME_STOP_CHOOSE_DICE, {this, [this](uint32_t roundNo) {
    data.m_bRecvStopChooseDice |= follows(Order::STOP_CHOOSE_DICE, roundNo);
  }});
  link->on<uint32_t, Pellarine_DrawingInfo, int16_t, int32_t, Pellarine_Seats>(P::GAME_DRAWING,
                                                                               {this, &Pellarine_Join::Recv_Drawing});
  link->on<uint32_t, int32_t, Amounts, Pellarine_Seats, std::vector<Pellarine_PlayerWinInfo>>(
      P::GAME_RESULTING, {this, &Pellarine_Join::Recv_Resulting});
  link->on<int32_t, int32_t>(P::CHEAT, [](int32_t result, int32_t kind) {
    log::write(log::Debug, text::format("Test result {0}: {1}", {kind, result}));
  });
  link->on<std::vector<Pellarine_ChatInfo>>(
      P::CHAT, {this, [this](const std::vector<Pellarine_ChatInfo>& said) { dgChat(said); }});
  join(P::kGameID, P::kGameName, {{P::JOIN_ROOM, "PELLARINE_U2G_JOIN_ROOM_REQ"}, {P::BET, "PELLARINE_U2G_BET_REQ"}});
}

// --- from the server

void Pellarine_Join::seat(const Pellarine_Seats& seats) {
  data.m_PlayerInfo = seats;
  dgSeats();
}

void Pellarine_Join::Recv_JoinLobbyComplete(const Pellarine_ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {.m_ThemeSetting = theme};
  data.m_ThemeSetting.m_iMoneyRatio *= 100;
  link->request(PellarineProtocol::JOIN_ROOM, clientVersion());
}

void Pellarine_Join::Recv_JoinRoomAck(const Pellarine_JoinRoomAck& room) {
  if (!takeRoom(room.m_uiRoundNo, room.m_iRoomID)) return;
  data.m_iSeatID = room.m_iSeatID;
  data.m_vecOdds = room.m_vecOdds;
  data.m_PlayerInfo = room.m_PlayerInfo;
  data.takeRoom(room);
  dgJoinRoomAck();
}

void Pellarine_Join::Recv_GameBetting(const Pellarine_GameBetting& betting) {
  offerRound(betting.m_uiRoundNo, betting.m_iBettingTime, {this, [this, betting] {
    data.takeRoom(betting);
    seat(betting.m_PlayerInfo);
  }});
}

void Pellarine_Join::Recv_UpdateBetState(uint32_t roundNo, int32_t timeLeft, const Pellarine_Seats& seats,
                                         const std::vector<Pellarine_PlayerBetInfo>& bets) {
  data.m_PlayerBetInfo = bets;
  takeUpdate(roundNo, timeLeft);
  seat(seats);
}

void Pellarine_Join::Recv_DiceChoose(const Pellarine_DiceChoose& choice) {
  if (!follows(Order::CHOOSE_DICE, choice.m_uiRoundNo)) return;
  data.choice = choice;
  data.m_bRecvChooseDice = true;
  closeBets();
  seat(choice.m_PlayerInfo);
}

void Pellarine_Join::Recv_UpdateDiceChoose(uint32_t, int32_t timeLeft, const Pellarine_Seats& seats, int16_t dice) {
  if (m_recvOrder.step() != Order::CHOOSE_DICE) return;
  data.choice.m_iDiceChooseTime = timeLeft;
  data.m_UpdateDiceChoose = dice;
  cbDiceTimeUpd();
  seat(seats);
}

void Pellarine_Join::Recv_DiceChooseAck(int32_t result, uint32_t roundNo, int32_t, int8_t isChooser, int16_t dice) {
  if (!_chkRoundNo(roundNo)) return;
  data.choice.m_cDiceChooseSeatOne = isChooser;
  data.m_UpdateDiceChoose = dice;
  if (result != 1) report("The choice of the dice was refused");
}

void Pellarine_Join::Recv_Drawing(uint32_t roundNo, const Pellarine_DrawingInfo& drawing, int16_t, int32_t,
                                  const Pellarine_Seats& seats) {
  if (!takeDraw(roundNo)) return;
  data.take(drawing);
  data.m_bRecvStopChooseDice = true;
  seat(seats);
}

void Pellarine_Join::Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins,
                                    const Pellarine_Seats& seats, const std::vector<Pellarine_PlayerWinInfo>& winners) {
  if (!takeResult(roundNo, totalWin)) return;
  round.m_vecWinAmount = wins;
  data.m_PlayerWinInfo = winners;
  seat(seats);
}

// --- to the server

void Pellarine_Join::Send_Bet(table::BET_REQ_TYPE type, const betting::BetBook& book) {
  link->send(PellarineProtocol::BET, round.m_uiRoundNo, int32_t(book.total()), int32_t(type), book.as<uint32_t>());
}

void Pellarine_Join::Send_Dice_Choose(table::BET_REQ_TYPE type, int16_t sDiceChoose) {
  link->send(PellarineProtocol::CHOOSE_DICE, round.m_uiRoundNo, int32_t(type), sDiceChoose);
}
