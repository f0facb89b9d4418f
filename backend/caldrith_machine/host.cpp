/*
 * Turns one player's requests into calls on the table where the player sits, and answers them. The
 * player has to get through enter first; without a table, bets and reports of what was shown are
 * dropped without an answer. The theme decides whether the server or the player picks the room.
 * nextRequest takes the client's side and proposes the request that fits the table's phase.
 */
#include "host.h"

namespace backend::caldrith_machine {
namespace {

constexpr int kListedRooms = 12;

// Computer players keep some rooms to themselves, as friends would.
bool isTaken(const Table& room) { return room.number() % 3 == 0; }

}  // namespace

// The order counts: choosesRoom goes by the theme's index, so the private rooms must not come
// first.
std::vector<Theme> themesOf(const std::string& game) {
  return {{game + "_01", {}, "Quick Seat", "Play with whoever is there"},
          {game + "_02", {}, "Private Rooms", "Choose a room for your friends"}};
}

void Host::joined() {
  m_seat.send(frameFor(m_machine.wire, G2U_JOIN_LOBBY_COMPLETED,
                       Cmd_JoinedLobbyCompleted{0, Table::themeSetting(m_seat.theme(), m_machine), choosesRoom(),
                                                m_machine.oddsDenominator()}));
}

void Host::command(Message& in) {
  switch (in.type) {
    case U2G_JOIN_ROOM_REQ:
      if (const auto result = enter(in.read<Cmd_JoinRoomReq>()); result != PLAYER_JOINROOM_SUCCESS)
        return m_seat.send(frameFor(m_machine.wire, G2U_JOIN_ROOM_ACK, Cmd_JoinRoomAck{.m_iErroID = result}));
      return table()->welcome(m_seat);
    case U2G_ROLL_REQ: {
      Va2::Common::Command request(in.type, in.read<Cmd_RollReq>());
      request.ResetContentPosition();
      if (table()) table()->roll(m_seat, m_machine.wire.read<Cmd_RollReq>(request));
      return;
    }
    case U2G_FINISH_DRAWING:
    case U2G_FINISH_RESULTING:
      if (table())
        table()->shown(m_seat, in.type == U2G_FINISH_DRAWING ? Table::Phase::Drawing : Table::Phase::Result,
                       in.read<uint32_t>());
      return;
    case U2G_ROOM_LIST_REQ:
      return listRooms();
    case U2G_ROOM_LEAVE_ROOM_REQ:
      // The answer depends on table(), so it is made before the player leaves.
      m_seat.reply(U2G_ROOM_LEAVE_ROOM_ACK,
                   Cmd_LeaveRoomAck{table() ? PLAYER_LEAVEROOM_SUCCESS : PLAYER_LEAVEROOM_PLAYER_NOT_FOUND});
      if (table()) table()->leave(m_seat);
      return;
    case U2G_CHEATKEY_REQ:
      wish(in.read<uint32_t>());
      return m_seat.reply(G2U_CHEATKEY_ACK);
  }
}

JOIN_ROOM_ERROR_CODE Host::enter(const Cmd_JoinRoomReq& req) {
  if (table()) return PLAYER_JOINROOM_ALREADY_IN_ROOM;
  if (req.m_bAutoDispatch == choosesRoom()) return PLAYER_JOINROOM_MATCH_MODE_ERROR;
  if (req.m_bAutoDispatch) {
    // The list grows by one room per try, so lower rooms are tried first and the search goes on
    // until one takes the player.
    for (int i = 0; !table(); ++i) rooms(i + 1)[i]->enter(m_seat);
    return PLAYER_JOINROOM_SUCCESS;
  }
  if (req.m_iRoomID < 1 || req.m_iRoomID > kListedRooms) return PLAYER_JOINROOM_ERR_ROOMID;
  Table& room = *rooms(kListedRooms)[req.m_iRoomID - 1];
  const Room::Entry entry = isTaken(room) ? Room::Entry::WrongPassword : room.enter(m_seat, req.m_iPassword);
  if (entry == Room::Entry::Full) return PLAYER_JOINROOM_ROOM_IS_FULL;
  // Rooms that count as taken end here with any password. Who sent none learns that the room is in
  // use, who sent one that it is wrong.
  if (entry != Room::Entry::Entered)
    return req.m_iPassword == Room::noPassword ? PLAYER_JOINROOM_ALREADY_BE_USED_ERROR : PLAYER_JOINROOM_PASSWORD_ERROR;
  // The first human in a room gets a new password from 0 to 9999, which welcome then sends along.
  if (room.humans() == 1) room.password = roll(m_seat.chance(), 10000);
  return PLAYER_JOINROOM_SUCCESS;
}

// A room with nobody but computer players is listed as empty, unless it counts as taken.
void Host::listRooms() {
  Cmd_RoomListAck list;
  for (const Table* room : rooms(kListedRooms))
    list.m_vecRoomInfo.push_back(
        {room->number(), isTaken(*room) || room->humans() ? int(room->players().size()) : 0, room->chairs()});
  m_seat.reply(U2G_ROOM_LIST_ACK, list);
}

void Host::wish(uint32_t cheatKey) {
  // The key is the index, and Table::draw looks for these words. Key 0 clears the wish; keys from
  // 14 on leave it as it was.
  constexpr std::array wishes{"",        "big",    "dragon", "animal4", "animal3",       "animal2",     "animal1",
                              "animal0", "double", "blue",   "red",     "double_dragon", "double_blue", "double_red"};
  if (cheatKey < wishes.size()) m_seat.wish = wishes[cheatKey];
}

std::optional<Frame> Host::nextRequest() {
  if (!table()) return frameOf(U2G_JOIN_ROOM_REQ, Cmd_JoinRoomReq{!choosesRoom(), 1});
  const uint32_t round = table()->roundNumber();
  if (const auto bets = table()->plainBet(m_seat))
    return frameFor(m_machine.wire, U2G_ROLL_REQ,
                    Cmd_RollReq{FINAL, round, 0, listOf(betsOf(amountsAs<uint32_t>(*bets)))});
  // This relies on Drawing and Result being the last phases; before them there is nothing to
  // report.
  if (table()->phase() < Table::Phase::Drawing) return {};
  return frameOf(table()->phase() == Table::Phase::Drawing ? U2G_FINISH_DRAWING : U2G_FINISH_RESULTING, round);
}

}  // namespace backend::caldrith_machine
