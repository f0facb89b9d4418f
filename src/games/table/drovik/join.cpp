/*
 * Connects the server's messages to the round and sends the player's bets and throws. Joining
 * takes two steps: the lobby's answer resets `data` and asks for a room, and the room's answer
 * fills in the history and the odds. After that each round passes through betting, stop, roll,
 * drawing and result. Messages that come out of turn are dropped by checks such as follows() and
 * takeRoom() before they change the round.
 */
#include "games/table/drovik/join.h"

#include "app/config/refusal.h"

REGISTER_COMPONENT(Drovik_Join)

using P = DrovikProtocol;

void Drovik_Join::route() {
  using List = std::vector<int32_t>;
  // All handlers are set before join() at the end, so that no answer can arrive without one. A
  // refusal code is one below its EM_JOIN_LOBBY value, hence the + 1.
  link->on<pX24_ThemeInfo>(P::SICBO_G2U_JOIN_LOBBY_COMPLETE, {this, &Drovik_Join::Recv_JoinLobbyComplete})
      .head(&withOneForYes)
      .refused({this, [this](int32_t code) { link->leaveWith(refusalText(P::EM_JOIN_LOBBY(code + 1))); }});
  link->on<pX24_JoinRoomAck>(P::SICBO_G2U_JOIN_ROOM_ACK, {this, &Drovik_Join::Recv_JoinRoomAck});
  link->on<pX24_GameBetting>(P::SICBO_G2U_GAME_BETTING, {this, &Drovik_Join::Recv_GameBetting});
  link->on<uint32_t, List, List, List, int32_t>(
      P::SICBO_G2U_UPDATE_BET_STATE,
      {this, [this](uint32_t roundNo, const List&, const List&, const List&, int32_t secs) {
    // The clamp comes before the product: an hour is 3,600,000 ms and fits, whereas an unchecked
    // number of seconds could overflow.
    takeUpdate(roundNo, std::clamp(secs, 0, 3600) * 1000);
  }});
  link->on<pX24_Bets, int32_t, int32_t>(P::SICBO_G2U_BET_ACK,
                                        {this, [this](const pX24_Bets& held, int32_t result, int32_t) {
    takeBetAck(held.m_uiRoundNo, answerOf(result, held.m_iTotalBet), held.m_iTotalBet, held.byArea());
  }});
  link->on<uint32_t>(P::SICBO_G2U_GAME_STOP_BETTING, {this, &Drovik_Join::takeStop});
  link->on<pX24_RollDice>(P::SICBO_G2U_GAME_ROLL_DICE, {this, &Drovik_Join::Recv_GameRollDice});
  link->on<pX24_Drawing>(P::SICBO_G2U_GAME_DRAWING, {this, &Drovik_Join::Recv_Drawing});
  link->on<uint32_t, int32_t>(P::SICBO_G2U_GAME_RESULTING, {this, &Drovik_Join::takeResult});
  join(P::kGameID, P::kGameName,
       {{P::SICBO_U2G_JOIN_ROOM_REQ, "SICBO_U2G_JOIN_ROOM_REQ"},
        {P::SICBO_U2G_ROLL_DICE_REQ, "SICBO_U2G_ROLL_DICE_REQ"},
        {P::SICBO_U2G_BET_REQ, "SICBO_U2G_ROLL_REQ"}});
}

// --- from the server

void Drovik_Join::Recv_JoinLobbyComplete(const pX24_ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  // Everything from an earlier room is dropped here, so this must come before the room's answer
  // fills `data` again.
  data = {.m_ThemeSetting = theme};
  // Makes hundredths of the ratio, the unit in which Drovik_BetBarBtnMgr::BetUnit() reckons.
  data.m_ThemeSetting.m_iMoneyRatio *= 100;
  link->request(P::SICBO_U2G_JOIN_ROOM_REQ, clientVersion());
}

void Drovik_Join::Recv_JoinRoomAck(const pX24_JoinRoomAck& room) {
  if (room.m_ijoinRoomResult != P::PLAYER_JOINROOM_SUCCESS)
    return link->leaveWith(refusalText(P::EM_PLAYER_JOINROOM_ERROR(room.m_ijoinRoomResult)));
  if (!takeRoom(room.m_uiRoundNo, room.m_uiRoomID)) return;
  data.m_roomRecordInfo = room.m_roomRecordInfo;
  data.m_vecDiceHistory = room.m_roomRecordInfo.m_vecLastDice;
  data.m_vecOdds = room.m_vecOdds;
  // Called last, when the history and the odds are in place.
  dgJoinRoomAck();
}

void Drovik_Join::Recv_GameBetting(const pX24_GameBetting& betting) {
  // The record is copied into the callback, which may run after the message is gone.
  offerRound(betting.m_uiRoundNo, betting.m_iBettingTime * 1000,
             {this, [this, record = betting.m_roomRecordInfo] { data.m_roomRecordInfo = record; }});
}

void Drovik_Join::Recv_GameRollDice(const pX24_RollDice& notice) {
  // The round must match before the player's part is looked at; then only the one chosen to roll
  // answers, with a random number.
  if (!follows(Order::GAME_ROLL_DICE, notice.m_uiRoundNo)) return;
  if (notice.m_bIsRollPlayer)
    link->send(P::SICBO_U2G_ROLL_DICE_REQ, round.m_uiRoundNo, uint32_t(Random::global().range(1, 4)));
}

void Drovik_Join::Recv_Drawing(const pX24_Drawing& drawing) {
  std::vector<int32_t>& past = data.m_vecDiceHistory;
  // The newest throw stands first and the oldest falls out, so a filled list keeps its length: a,
  // b, c and a new d become d, a, b. This happens even if takeDraw() then turns the drawing down.
  if (!past.empty()) past.pop_back();
  past.insert(past.begin(), drawing.m_iDice);
  if (takeDraw(drawing.m_uiRoundNo)) data.drawing = drawing;
}

// --- to the server

void Drovik_Join::Send_Bet(table::BET_REQ_TYPE type, const betting::BetBook& book) {
  link->send(P::SICBO_U2G_BET_REQ, pX24_Bets::of(round.m_uiRoundNo, book.bets()), int32_t(type));
}

void Drovik_Join::report(const std::string& trouble) {
  // The qualified name calls the base's version; without it the method would call itself without
  // end.
  RoundLink::report("--- SICBO_U2G_CLIENT_LOG --- " + trouble);
  link->send(P::SICBO_U2G_CLIENT_LOG, pX24_ClientLog{trouble});
}
