/*
 * Turns one player's messages into calls on a shooter's table, and can also act as that player's
 * client. seatAt has to find the player a table first; until then shots and hits are read and
 * dropped. From there the table does the work: it looks up the gunner by seat, decides the hit and
 * answers. nextRequest goes the other way and turns the table's plan into the frames a client
 * would send.
 */
#include "host.h"

namespace backend::fish {

using namespace ::fish;
using enum ENUM_C2S_PROTOCOL;
using enum ENUM_S2C_PROTOCOL;
using enum MatchResult;

constexpr int kListedTables = 20;

void FishHost::joined() {
  m_seat.reply(uint8_t(BD2PLUS_S2C_JOIN_LOBBY_COMPLETE), JOIN_ROOM_SUCCESS,
               FishTable::settings(m_rules, m_seat.theme()));
}

void FishHost::command(Message& in) {
  switch (ENUM_C2S_PROTOCOL(in.type)) {
    case BD2PLUS_C2S_ROOM_LIST_REQ:
      return listTables();
    case BD2PLUS_C2S_GAME_INFO_REQ:
      if (const MatchResult result = seatAt(in.read<GameInfoReq>()); result != JOIN_ROOM_SUCCESS)
        return m_seat.reply(uint8_t(BD2PLUS_S2C_GAME_INFO_ACK), result);
      return table()->welcome(m_seat);
    case BD2PLUS_C2S_SHOOT_REQ:
      if (const auto shot = in.read<ShootReq>(); table()) table()->shoot(table()->gunnerAt(m_seat), shot);
      return;
    case BD2PLUS_C2S_BLAST_REQ:
      if (const auto blast = in.read<BlastReq>(); table()) table()->blast(table()->gunnerAt(m_seat), blast);
      return;
    case BD2PLUS_C2S_LEAVE_ROOM_REQ:
      if (table()) table()->leave(m_seat);
      return m_seat.reply(uint8_t(BD2PLUS_S2C_LEAVE_ROOM_ACK), JOIN_ROOM_SUCCESS);
  }
}

// A table that is open counts as empty: its guests make room. Some belong to guests, who keep their code to themselves.
void FishHost::listTables() {
  constexpr int kOneIn = 3;
  std::vector<RoomData> list;
  for (FishTable* each : tables(kListedTables)) {
    const bool isOfGuests = each->number() % kOneIn == 0;
    // Tables 3, 6, 9 and so on up to 18 are the guests'. A password is drawn only while the table
    // has none, so listing again does not change it.
    if (isOfGuests && each->password == Room::noPassword) each->password = roll(m_seat.chance(), 10000);
    list.push_back({each->number(), isOfGuests ? int32_t(each->players().size()) : each->humans(), each->chairs()});
  }
  m_seat.reply(uint8_t(BD2PLUS_S2C_ROOM_LIST_ACK), JOIN_ROOM_SUCCESS, list);
}

MatchResult FishHost::seatAt(const GameInfoReq& wish) {
  if (table()) return ERROR_ALREADY_IN_ROOM;
  if (wish.roomNo == -1) {
    // Asks for one table more each round and tries the newest. Only a successful entry ends the
    // loop, so tables(count) has to give at least count tables.
    for (int count = 1;; ++count)
      if (tables(count)[size_t(count - 1)]->enter(m_seat) == Room::Entry::Entered) return JOIN_ROOM_SUCCESS;
  }
  if (wish.roomNo < 1 || wish.roomNo > kListedTables) return ERROR_ROOM_ID;
  FishTable& chosen = *tables(kListedTables)[size_t(wish.roomNo - 1)];
  switch (chosen.enter(m_seat, wish.roomPassword)) {
    case Room::Entry::Full:
      return ERROR_ROOM_IS_FULL;
    case Room::Entry::WrongPassword:
      return wish.roomPassword == Room::noPassword ? ERROR_FAILED_CREATE_ROOM : ERROR_WRONG_PASSWORD;
    default:
      // Whoever picks an open table by number closes it behind them; welcome then sends them the
      // password.
      if (chosen.password == Room::noPassword) chosen.password = roll(m_seat.chance(), 10000);
      return JOIN_ROOM_SUCCESS;
  }
}

void FishHost::deal(std::string_view what) {
  GameHost::deal(what);
  // Brings the bait out now instead of at the table's next tick.
  if (table()) table()->serveWish(table()->gunnerAt(m_seat));
}

Frame FishHost::frame(const ShootReq& shot) const { return frameOf(uint8_t(BD2PLUS_C2S_SHOOT_REQ), shot); }
Frame FishHost::frame(const BlastReq& blast) const { return frameOf(uint8_t(BD2PLUS_C2S_BLAST_REQ), blast); }

std::optional<Frame> FishHost::nextRequest() {
  if (!table()) return frameOf(uint8_t(BD2PLUS_C2S_GAME_INFO_REQ), GameInfoReq{});
  if (m_planned.empty() && table()->isPlaying()) {
    const Move move = table()->plan(table()->gunnerAt(m_seat));
    // The shot is queued before its hit, because the table accepts a cannon's hit only for a shot
    // it has in flight.
    if (move.shot) m_planned.push_back(frame(*move.shot));
    if (move.blast) m_planned.push_back(frame(*move.blast));
  }
  if (m_planned.empty()) return {};
  const Frame next = m_planned.front();
  m_planned.pop_front();
  return next;
}

bool FishHost::rests() const { return !table() || (m_seat.wish.empty() && !table()->gunnerAt(m_seat).bonus); }

}  // namespace backend::fish
