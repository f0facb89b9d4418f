/*
 * Turns the server's commands into stored game data and events, and sends the player's requests.
 * Commands of a round are first checked against the round and the order of its steps, then stored
 * in data, and only then announced, because listeners read data. Joining a room starts that order
 * afresh, and leaving forgets it. A new round can be parked until the phase that shows the last
 * one takes it.
 */
#include "games/table/chinese_poker/join.h"

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "framework/game/core/silent_server.h"

REGISTER_COMPONENT(ChinesePoker_Join)

namespace {

using P = ChinesePokerProtocol;
using plexaslib::GameErrorCode;

constexpr auto kSeats = size_t(P::kSeats);

// Every hand that must be complete passes here. It throws before the caller stores anything from
// the hand, so the rows kept earlier stay as they were.
chinese_poker::Rows checkedRows(const ChinesePoker_PlayerHand& hand) {
  chinese_poker::Rows rows = chinese_poker::rowsOf(hand);
  if (!chinese_poker::isFull(rows) || !chinese_poker::areCards(rows)) throw Error("these are no thirteen cards");
  return rows;
}

// An empty seat's records may be blank, and so may those of who has come during the round.
void check(const ChinesePoker_DrawingInfo& drawing, const ChinesePoker_Seats& seats, size_t own) {
  // The sizes come first, because the loop below indexes these lists by seat; it does not start if
  // one is wrong.
  bool isSound = drawing.m_vecAllPlayerHandCard.size() == kSeats && drawing.m_vecAllPlayerWinInfo.size() == kSeats &&
                 drawing.m_vecHandRank.size() == chinese_poker::kRows;
  for (const auto& row : drawing.m_vecHandRank) isSound &= row.m_iRank.size() == kSeats;
  for (size_t seat = 0; isSound && seat < std::min(kSeats, seats.size()); ++seat) {
    const ChinesePoker_PlayerHand& hand = drawing.m_vecAllPlayerHandCard[seat];
    const bool hasCards = !hand.m_vecBackHand.empty() || !hand.m_vecMiddleHand.empty() || !hand.m_vecFrontHand.empty();
    // The player's own seat is never skipped: a blank hand there makes checkedRows throw.
    if (seat != own && (seats[seat].m_strPlayerName.empty() || !hasCards)) continue;
    checkedRows(hand);
    const ChinesePoker_PlayerWinInfo& info = drawing.m_vecAllPlayerWinInfo[seat];
    isSound = info.m_vecHandsWin.size() == chinese_poker::kRows &&
              info.m_vecHandsWinFinal.size() == chinese_poker::kRows && info.m_vecAllWinSeat.size() == kSeats;
  }
  if (!isSound) throw Error("the comparison of the hands is not complete");
}

}  // namespace

void ChinesePoker_Join::open() {
  link->rules.head = &CommandHead::none;
  reset(GAME_STATE_PREPARE);

  link->on<int32_t>(P::JOIN_LOBBY_COMPLETE, {this, &ChinesePoker_Join::Recv_JoinLobbyComplete});
  link->onRaw(P::RECOVER, {this, &ChinesePoker_Join::Recv_RecoverAck}).asked();
  link->on<std::vector<ChinesePoker_ThemeInfo>>(P::HALL_LIST, {this, &ChinesePoker_Join::Recv_HallListAck});
  link->onRaw(P::JOIN_ROOM, {this, &ChinesePoker_Join::Recv_JoinRoomAck});
  link->on<int32_t>(P::LEAVE_ROOM, {this, [this](int32_t result) {
    log::write(log::Debug, text::format("Left the room: {0}", {result}));
    forgetTable();
    dgLeaveRoom();
  }});

  link->on<uint32_t, int32_t, ChinesePoker_Seats>(P::GAME_MATCHING, {this, &ChinesePoker_Join::Recv_GameMatching});
  link->on<uint32_t, int32_t, ChinesePoker_Seats>(
      P::GAME_STOP_MATCHING, {this, [this](uint32_t round, int32_t, const ChinesePoker_Seats& seats) {
    if (!follows(Order::STOP_BETTING, round)) return;
    data.m_bRecvStopMatching = true;
    seat(seats);
    dgJoinHalfway();
  }});
  link->on<uint32_t, int32_t, ChinesePoker_Seats>(
      P::UPDATE_MATCHING, {this, [this](uint32_t round, int32_t timeLeft, const ChinesePoker_Seats& seats) {
    // An update can stand in for an opening that was not received, if enough time is left: 5000
    // milliseconds still open the round, 4999 do not.
    constexpr int32_t kWorthJoining = 5000;
    if (timeLeft >= kWorthJoining && m_recvOrder.isNewer(round)) Recv_GameMatching(round, timeLeft, seats);
    // If the new round was only parked, another one is still on show, and this time must not
    // overwrite its data.
    if (!isOnShow(round)) return;
    data.m_iMatchTime = timeLeft;
    seat(seats);
    cbMatchTimeUpd(timeLeft);
  }});
  link->onRaw(P::BET, {this, &ChinesePoker_Join::Recv_BetAck});

  link->onRaw(P::GAME_SORTING_CARD, {this, &ChinesePoker_Join::Recv_SortingCard});
  link->on<uint32_t, int32_t, ChinesePoker_Seats, std::vector<int8_t>>(
      P::UPDATE_SORTING_CARD,
      {this, [this](uint32_t round, int32_t timeLeft, const ChinesePoker_Seats& seats, std::vector<int8_t> states) {
    if (!isOnShow(round)) return;
    // The list gets one state for each seat; those the server left out count as having no player.
    states.resize(kSeats, P::SORTING_NO_PLAYER);
    data.m_iSortingTime = timeLeft;
    data.m_iSortingState = std::move(states);
    // Stored directly and not through seat, so dgPlayerIn is not raised with each update of the
    // time.
    data.m_PlayerInfo = seats;
    data.m_PlayerInfo.resize(kSeats);
    cbSortTimeUpd(timeLeft);
    dgJoinHalfway();
  }});
  link->on<uint32_t>(P::GAME_STOP_SORTING_CARD, {this, [this](uint32_t round) {
    if (!follows(Order::STOP_SORT_CARD, round)) return;
    data.m_bRecvStopSortCard = true;
    dgJoinHalfway();
  }});
  link->on<int32_t, uint32_t, ChinesePoker_PlayerHand>(
      P::SORTING_CARD, {this, [this](int32_t result, uint32_t round, const ChinesePoker_PlayerHand& hand) {
    if (!_chkRoundNo(round)) return;
    // The server's arrangement is kept whether or not it took the player's. The answer is stored
    // apart: false means refused, while no value means that none has come.
    data.m_vecHandCard = checkedRows(hand);
    data.sortCardAck = result == 1;
    dgJoinHalfway();
  }});

  link->on<uint32_t, ChinesePoker_DrawingInfo, ChinesePoker_Seats>(P::GAME_DRAWING,
                                                                   {this, &ChinesePoker_Join::Recv_Drawing});
  link->on<uint32_t, int32_t, std::vector<ChinesePoker_PlayerWin>, int32_t>(
      P::GAME_RESULTING,
      {this, [this](uint32_t round, int32_t win, const std::vector<ChinesePoker_PlayerWin>& wins, int32_t again) {
    if (!follows(Order::RESULT, round)) return;
    data.m_iTotalWin = win;
    data.m_PlayerWin = wins;
    // The cast turns a negative seat into a huge number, so one comparison drops both -1 and 4.
    std::erase_if(data.m_PlayerWin, [](auto& entry) { return size_t(entry.m_iSeatID) >= kSeats; });
    data.m_iNeedReMatch = again;
    data.m_bRecvResulting = true;
    dgJoinHalfway();
    dgPlayerUpdate();
  }});
  link->on<int32_t>(P::CHEAT,
                    [](int32_t result) { log::write(log::Debug, text::format("Test result: {0}", {result})); });
  link->on<std::vector<ChinesePoker_ChatInfo>>(
      P::CHAT, {this, [this](const std::vector<ChinesePoker_ChatInfo>& said) { dgChat(said); }});

  // The link opens last, when every handler is in place.
  link->open(P::kGameID, P::kGameName,
             std::make_unique<SilentServer>(std::map<uint8_t, std::string>{
                 {P::JOIN_ROOM, "CHINESEPOKER_U2G_JOIN_ROOM_REQ"}, {P::BET, "CHINESEPOKER_U2G_BET_REQ"}}));
}

// Also ends a pending join, so a late answer to it is ignored, and drops a parked round.
void ChinesePoker_Join::reset(EM_GAME_STATE stu) {
  m_iStu = stu;
  m_iStuAtLeaveRoom.reset();
  m_isJoining = false;
  forgetTable();
  data = {};
}

void ChinesePoker_Join::forgetTable() {
  m_recvOrder = {};
  m_parked = {};
}

bool ChinesePoker_Join::isOnShow(uint32_t round) const {
  const bool isAtTable = m_recvOrder.step() >= Order::JOIN_ROOM;
  // While a hall is being chosen the stored number may belong to no current round, so any number
  // passes; in other states it must match. Both need a joined room.
  return isAtTable && (round == data.m_uiRoundNo || m_iStu == GAME_STATE_CHOOSE_HALL);
}

void ChinesePoker_Join::seat(ChinesePoker_Seats seats) {
  // Other code indexes the seats without asking for the size, so a short or empty list is filled
  // with blank players.
  seats.resize(kSeats);
  data.m_PlayerInfo = std::move(seats);
  dgPlayerIn();
}

void ChinesePoker_Join::tellFailure(std::string_view message) {
  // Listeners hear of the failure at once, but the room is left only when the message calls back.
  // The wish for another table is cleared first, so that it does not outlive the failure.
  dgFailed();
  TopViewModel::Tell(message, {this, [this] {
    data.m_iNeedReMatch = 0;
    Send_Leave_Room();
  }});
}

// --- into a room

void ChinesePoker_Join::Recv_JoinLobbyComplete(int32_t result) {
  // Counts only in the first phase; a repeated command later would otherwise wipe the data of a
  // running game.
  if (m_iStu != GAME_STATE_PREPARE) return;
  if (result != P::JOIN_LOBBY_SUCCESS) return link->leaveWith(refusalText(P::EM_JOIN_LOBBY(result)));
  data = {};
  dgJoinLobbyComplete();
  Send_Recover();
}

void ChinesePoker_Join::Recv_RecoverAck(Command& command) {
  data.m_iRecoverState = command.ReadInt32();
  if (!command.underrun()) dgOnRecoverWait();
}

void ChinesePoker_Join::Recv_HallListAck(const std::vector<ChinesePoker_ThemeInfo>& halls) {
  if (halls.empty())
    return link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED) + "(Empty Hall)");
  data.m_ThemeList = halls;
  dgShowHallList();
}

void ChinesePoker_Join::Send_Join_Room(int32_t hall) {
  m_isJoining = true;
  link->send(P::JOIN_ROOM, int32_t(std::stoi(plexaslib::Version::MAJOR)), hall);
}

void ChinesePoker_Join::Recv_JoinRoomAck(Command& command) {
  // Only one answer is taken for each request. One that comes unasked, twice or after a reset is
  // dropped.
  if (!std::exchange(m_isJoining, false)) return;
  data.m_uiRoundNo = 0;
  seat({});  // whoever sat at the last table
  const int32_t result = command.ReadInt32();
  // The one refusal that does not lead out of the room: after the message the client asks for the
  // recovery state again.
  if (result == P::PLAYER_JOINROOM_WAIT_RECOVER) {
    dgFailed();
    return TopViewModel::Tell(refusalText(P::PLAYER_JOINROOM_WAIT_RECOVER), {this, &ChinesePoker_Join::Send_Recover});
  }
  if (result != P::PLAYER_JOINROOM_SUCCESS) return tellFailure(refusalText(P::EM_PLAYER_JOINROOM_ERROR(result)));
  const auto room = command.ReadObject<ChinesePoker_JoinRoomAck>();
  if (command.underrun()) return;
  // The seat is used as an index and to work out places, so it is checked before it is stored.
  if (size_t(room.m_iSeatID) >= kSeats) throw Error("no such seat");
  data.m_uiRoundNo = room.m_uiRoundNo;
  data.m_iMatchTime = room.m_iMatchTime;
  data.m_iSeatID = room.m_iSeatID;
  // The order starts anew, so nothing from the last table, not even a parked round, is measured
  // against this one. The two steps are then entered by hand, the second with the room's round.
  forgetTable();
  m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE);
  m_recvOrder.takes(Order::JOIN_ROOM, room.m_uiRoundNo);
  // Comes after the own seat is stored, since placeOf counts from it: with own seat 2, seat 1 is
  // at place (1 - 2 + 4) % 4 = 3.
  seat(room.m_PlayerInfo);
  dgJoinRoomAck();
}

void ChinesePoker_Join::Send_Leave_Room() {
  link->send(P::LEAVE_ROOM);
  // From here on, updates of the old table no longer count as on show, even before the server
  // confirms.
  forgetTable();
  m_iStuAtLeaveRoom = m_iStu;
}

// --- a round

// A round may open while the last one is on show. Who is ready for it too late watches.
void ChinesePoker_Join::Recv_GameMatching(const uint32_t& round, const int32_t& time, const ChinesePoker_Seats& seats) {
  if (!opens(round)) return;
  // The arguments are references that end with the command, so the callback keeps copies. A newer
  // round replaces one still parked.
  m_parked = {this, [=, this] {
    data.m_uiRoundNo = round;
    data.m_iMatchTime = time;
    data.m_bRecvStopMatching = data.m_bRecvStopSortCard = data.m_bRecvResulting = false;
    data.deal.reset(), data.sortCardAck.reset(), data.m_DrawingInfo.reset();
    data.m_iTotalWin = 0;
    // Asked when the callback runs, not when the command came, since betting may have stopped
    // while the round was parked.
    if (takesBets()) dgMatching();
    seat(seats);
    if (!takesBets()) dgJoinHalfway();
  }};
  // Nothing is on show while a hall is chosen, so the round starts at once; in other phases it
  // waits for takeParkedMatching.
  if (m_iStu == GAME_STATE_CHOOSE_HALL) takeParkedMatching();
}

void ChinesePoker_Join::takeParkedMatching() {
  // The callback is taken out before it runs, so it cannot run twice; without one nothing happens.
  if (const auto take = std::exchange(m_parked, {})) take();
}

void ChinesePoker_Join::Recv_BetAck(Command& command) {
  const int32_t result = command.ReadInt32();
  const uint32_t round = command.ReadUint32();
  if (command.underrun() || !_chkRoundNo(round)) return;
  if (result == P::BET_RESULT_ERROR_TIMING) {
    // A late bet proves that betting is over, so the step is entered even if the stop command has
    // not come yet.
    m_recvOrder.takes(Order::STOP_BETTING, round);
    return dgBetAck(false);
  }
  if (result != P::BET_RESULT_SUCCESS) return tellFailure(refusalText(P::EM_BET_RESULT_TYPE(result)));
  command.ReadInt32();  // the bet: the bring-in that was sent
  if (!command.underrun()) dgBetAck(true);
}

void ChinesePoker_Join::Recv_SortingCard(Command& command) {
  const uint32_t round = command.ReadUint32();
  const int32_t result = command.ReadInt32();
  // A command cut short is dropped before follows sees its round number.
  if (command.underrun() || !follows(Order::SORT_CARD, round)) return;
  if (result != 1) return dgDealFailed();
  auto deal = command.ReadObject<ChinesePoker_Deal>();
  if (command.underrun()) return;
  data.m_vecHandCard = checkedRows(deal.m_vecHandCard);
  // Called only for the check: one bad suggestion rejects the whole deal before any of it reaches
  // data.deal.
  for (const auto& suggestion : deal.m_vecBestResult) checkedRows(suggestion);
  // Must come before the deal is moved away, as it reads the players from it.
  seat(deal.m_PlayerInfo);
  data.deal = std::move(deal);
  // Cards mean that matching is over, also for a client that missed the stop command.
  data.m_bRecvStopMatching = true;
  dgJoinHalfway();
}

void ChinesePoker_Join::Recv_Drawing(const uint32_t& round, const ChinesePoker_DrawingInfo& drawing,
                                     const ChinesePoker_Seats& seats) {
  if (!follows(Order::DRAW, round)) return;
  // Without a table on show the hands are not stored; listeners only learn that a round is under
  // way.
  if (m_iStu == GAME_STATE_CHOOSE_HALL) return dgJoinHalfway();
  if (!data.deal) return Send_DrawingAck(), breakOff();  // nobody waits for whom the cards have not reached
  // Once this has passed, the own hand is known to be complete and can be read without another
  // check.
  check(drawing, seats, size_t(data.m_iSeatID));
  data.m_vecHandCard = rowsOf(drawing.m_vecAllPlayerHandCard[size_t(data.m_iSeatID)]);
  data.m_PlayerInfo = seats;
  data.m_PlayerInfo.resize(kSeats);
  // Stored before the events, because isCompared reads it without asking whether it is there.
  data.m_DrawingInfo = drawing;
  dgPlayerUpdate();
  dgJoinHalfway();
}
