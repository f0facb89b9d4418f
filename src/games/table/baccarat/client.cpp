#include "games/table/baccarat/client.h"

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "framework/game/core/result_codes.h"
#include "games/table/baccarat/rules/local_server.h"

REGISTER_COMPONENT(Baccarat_Client)

void Baccarat_Client::route() {
  link->on<table::ThemeInfo, std::vector<table::RoomInfo>>(table::JOIN_LOBBY_COMPLETE,
                                                           {this, &Baccarat_Client::onLobby})
      .head(&CommandHead::withResult)
      .refused({this,
                [this](int32_t result) { link->leaveWith(game_result::textOf(result, GameLink::errorText(result))); }});
  link->onRaw(table::JOIN_ROOM, {this, &Baccarat_Client::onRoom});
  link->on<Baccarat_GameBetting>(table::GAME_BETTING, {this, &Baccarat_Client::onBetting});
  link->on<uint32_t>(table::GAME_STOP_BETTING, {this, &Baccarat_Client::takeStop});
  link->on<Baccarat_GameDrawing>(table::GAME_DRAWING, {this, &Baccarat_Client::onDrawing});
  link->on<uint32_t, int32_t, Amounts>(table::GAME_RESULTING, {this, &Baccarat_Client::onResult});
  link->on<uint32_t, Amounts, Amounts, int32_t>(table::UPDATE_BET_STATE, {this, &Baccarat_Client::onBetState});
  link->on<Baccarat_Bet, int32_t, int32_t>(table::BET, {this, &Baccarat_Client::onBetAck});
  link->on<int32_t, int32_t>(table::CHEAT, [](int32_t result, int32_t key) {
    log::write(log::Debug, text::format("Res: {0}, CheatKey: {1}", {result, key}));
  });
  link->open(Baccarat_Protocol::kGameID, Baccarat_Protocol::kGameName, std::make_unique<Baccarat_LocalServer>());
}

// --- from the server

void Baccarat_Client::onLobby(const table::ThemeInfo& theme, const std::vector<table::RoomInfo>&) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {.m_ThemeInfo = theme};
  link->request(table::JOIN_ROOM, int32_t(std::stoi(plexaslib::Version::COUNTER)), int32_t(1));
}

void Baccarat_Client::onRoom(GameLink::Command& command) {
  const auto ack = command.ReadObject<Baccarat_JoinRoomAck>();
  if (command.underrun()) return;
  if (ack.m_iResult != room_result::PLAYER_JOINROOM_SUCCESS) return link->leaveWith(room_result::textOf(ack.m_iResult));
  const auto room = command.ReadObject<Baccarat_RoomState>();
  if (command.underrun() || !takeRoom(ack.m_uiRoundNo, ack.m_iRoomID)) return;
  data = {.m_ThemeInfo = data.m_ThemeInfo, .m_RecordInfo = room.m_RecordInfo, .m_vecOddsTable = room.m_vecOddsTable};
  dgJoinRoomAck();
}

void Baccarat_Client::onBetting(const Baccarat_GameBetting& opening) {
  offerRound(opening.m_uiRoundNo, opening.m_iBettingTime, {this, [this, opening] {
    data.m_RecordInfo = opening.m_RecordInfo;
    data.m_iRemainPoker = opening.m_iRemainPoker;
    data.m_iResetNum = opening.m_iResetNum;
    data.m_vecBetAmountTotal = data.m_vecBetPlayer = {};
  }});
}

void Baccarat_Client::onDrawing(const Baccarat_GameDrawing& drawing) {
  const auto isDealt = [](const table::DrawingInfo& side) { return side.count() >= 2; };
  const auto& sides = drawing.m_vecDrawingInfo;
  if (sides.size() < 2 || !std::ranges::all_of(sides, isDealt) || !seesDraw(drawing.m_uiRoundNo)) return;
  data.m_vecResult = drawing.m_vecResult;
  data.m_vecDrawingInfo = sides;
  data.m_sbNextResetFlag = drawing.m_sbNextResetFlag;
  data.m_iRemainPoker = drawing.m_iRemainPoker;
  data.m_iResetNum = drawing.m_iResetNum;
  cbGameDrawing();
}

void Baccarat_Client::onResult(uint32_t roundNo, int32_t totalWin, const Amounts& wins) {
  if (!seesResult(roundNo, totalWin)) return;
  round.m_vecWinAmount = wins;
  cbGameResulting();
}

void Baccarat_Client::onBetState(uint32_t roundNo, const Amounts& totals, const Amounts& players, int32_t time) {
  data.m_vecBetAmountTotal = totals;
  data.m_vecBetPlayer = players;
  takeUpdate(roundNo, time);
}

// The local server answers every report as if it were the last one, while chips are still being laid.
void Baccarat_Client::onBetAck(const Baccarat_Bet& bet, int32_t result, int32_t type) {
  if (!m_hasClosed || type != table::BET_REQ_TYPE_FINAL) return;
  const bool isTaken = answerOf(result, bet.m_iTotalBet) == BetAnswer::Taken;
  takeBetAck(bet.m_uiRoundNo, isTaken ? BetAnswer::Taken : BetAnswer::MayBeSentAgain, bet.m_iTotalBet,
             bet.m_vecBetAmount);
}

// --- to the server

void Baccarat_Client::Send_Bet(BET_REQ_TYPE type, const betting::BetBook& book) {
  m_hasClosed = type == table::BET_REQ_TYPE_FINAL;
  link->send(table::BET, Baccarat_Bet{round.m_uiRoundNo, int32_t(book.total()), book.as<int32_t>()}, int32_t(type));
}

void Baccarat_Client::Send_CheatReq(Baccarat_Protocol::CheatItem item, const std::vector<int32_t>& vecBanker,
                                    const std::vector<int32_t>& vecPlayer) {
  link->send(table::CHEAT, int32_t(item), vecBanker, vecPlayer);
}

void Baccarat_Client::tellServer(const std::string& message) {
  link->send(
      GameLink::Command(Baccarat_Protocol::BACCARAT_U2G_CLIENT_MESSAGE, message, Va2::Common::StringType::WIDE_UTF8));
}

std::string Baccarat_Client::localTime() {
  const Date d = Clock::local(Clock::unixMs());
  return text::format("{0}/{1}/{2} {3:D2}:{4:D2}:{5:D2}", {d.year, d.month, d.day, d.hour, d.minute, d.second});
}
