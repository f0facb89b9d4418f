#include "table.h"

namespace backend::chinese_poker {
namespace {

template <size_t kHall>
struct HallTable : Table {
  explicit HallTable(Site site) : Table(std::move(site), halls()[kHall]) {}
};

const std::vector<std::string> kDeals{"dragon", "homerun", "gun"};

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override { m_seat.reply(P::JOIN_LOBBY_COMPLETE, int32_t(P::JOIN_LOBBY_SUCCESS)); }

  void command(Message& in) override {
    switch (in.type) {
      case P::RECOVER:
        return recover();
      case P::HALL_LIST:
        return listHalls();
      case P::JOIN_ROOM:
        return enter(std::get<1>(in.read<int32_t, int32_t>()));
      case P::LEAVE_ROOM:
        return leave();
      case P::CHEAT:
        return cheat(in.i32());
    }
    if (!table()) return;
    switch (in.type) {
      case P::BET:
        return bet(in);
      case P::SORTING_CARD: {
        const auto [round, hand, type] = in.read<uint32_t, ChinesePoker_PlayerHand, int32_t>();
        if (round == table()->roundNumber()) table()->lay(m_seat, hand);
        return;
      }
      case P::GAME_DRAWING:
      case P::GAME_RESULTING: {
        const auto due = in.type == P::GAME_DRAWING ? Table::Phase::Drawing : Table::Phase::Result;
        if (in.read<uint32_t>() == table()->roundNumber() && table()->phase() == due) table()->shown(m_seat);
        return;
      }
      case P::CHAT: {
        const auto [type, emoji, to] = in.read<int32_t, int32_t, int32_t>();
        return table()->say(table()->playerAt(m_seat).chair, type, emoji, to);
      }
    }
  }

  bool rests() const override { return !m_seat.purse().staked(); }

  std::optional<Frame> nextRequest() override {
    if (!table()) return m_seat.purse().staked() ? std::optional<Frame>() : frameOf(P::JOIN_ROOM, kVersion, int32_t(0));
    const Table::Hand* hand = table()->handOf(m_seat);
    const uint32_t round = table()->roundNumber();
    const Table::Phase phase = table()->phase();
    if (phase == Table::Phase::Matching && !hand) return frameOf(P::BET, round, table()->hall().m_iBringInMoney);
    if (phase == Table::Phase::Sorting && hand && !hand->laid)
      return frameOf(P::SORTING_CARD, round, handOf(hand->suggestions[0].rows), int32_t(P::AUTO_1));
    if (!table()->awaits(m_seat)) return {};
    return frameOf(phase == Table::Phase::Drawing ? P::GAME_DRAWING : P::GAME_RESULTING, round);
  }

 private:
  static constexpr int32_t kVersion = 10;
  struct Ticket {  // to the hand that the player is in, while the bring-in lies there
    int32_t hall = 0, room = 0, round = 0;
  };
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void recover() {
    const auto& ticket = m_seat.kept<Ticket>();
    if (m_seat.purse().staked())
      m_seat.reply(P::RECOVER, int32_t(1), ticket.hall, ticket.room, ticket.round);
    else
      m_seat.reply(P::RECOVER, int32_t(0));
  }

  template <size_t kHall>
  int32_t countPlayers() {
    int32_t count = 0;
    for (Table* room : roomsOf<HallTable<kHall>>(m_seat)) count += int32_t(room->players().size());
    return count;
  }

  void listHalls() {
    std::vector<ChinesePoker_ThemeInfo> list = halls();
    const int32_t counts[] = {countPlayers<0>(), countPlayers<1>(), countPlayers<2>()};
    for (size_t hall = 0; hall < list.size(); ++hall) list[hall].m_iPlayerCount = counts[hall];
    m_seat.reply(P::HALL_LIST, list);
  }

  void enter(int32_t hall) {
    const auto refuse = [this](P::EM_PLAYER_JOINROOM_ERROR why) { m_seat.reply(P::JOIN_ROOM, int32_t(why)); };
    if (table()) return refuse(P::PLAYER_JOINROOM_ALREADY_IN_ROOM);
    if (m_seat.purse().staked()) return refuse(P::PLAYER_JOINROOM_WAIT_RECOVER);
    const auto isAnother = [this](const Table& next) { return &next != m_left; };
    if (hall == P::HALL_TYPE_LOW)
      enterAny<HallTable<0>>(m_seat, isAnother);
    else if (hall == P::HALL_TYPE_HIGH)
      enterAny<HallTable<1>>(m_seat, isAnother);
    else if (hall == P::HALL_TYPE_FREE)
      enterAny<HallTable<2>>(m_seat, isAnother);
    else
      return refuse(P::PLAYER_JOINROOM_ROOMID_ERROR);
    m_seat.reply(P::JOIN_ROOM, int32_t(P::PLAYER_JOINROOM_SUCCESS),
                 ChinesePoker_JoinRoomAck{table()->roundNumber(), hall, table()->number(), table()->millisecondsLeft(),
                                          table()->playerAt(m_seat).chair, table()->seating()});
    table()->catchUp(m_seat);
  }

  void leave() {
    const bool wasThere = table() != nullptr;
    m_left = wasThere && table()->isDue(m_seat) ? table() : nullptr;
    if (wasThere) table()->leave(m_seat);
    m_seat.reply(P::LEAVE_ROOM,
                 int32_t(wasThere ? P::PLAYER_LEAVE_ROOM_SUCCESS : P::PLAYER_LEAVE_ROOM_PLAYER_NOT_FOUND));
  }

  void bet(Message& in) {
    const auto [round, amount] = in.read<uint32_t, int32_t>();
    const ChinesePoker_ThemeInfo& hall = table()->hall();
    // Who has played here needs no more than the bring-in.
    const bool mayPlay = m_hall == hall.m_iHallID || m_seat.purse().credit() >= hall.m_iMinGate;
    const auto result = round != table()->roundNumber() ? P::BET_RESULT_ERROR_TIMING
                        : !mayPlay                      ? P::BET_RESULT_GATE_LIMIT
                                                        : table()->bet(m_seat, amount);
    if (result != P::BET_RESULT_SUCCESS) return m_seat.reply(P::BET, int32_t(result), round);
    m_hall = hall.m_iHallID;
    m_seat.kept<Ticket>() = {m_hall, table()->number(), int32_t(round)};
    m_seat.reply(P::BET, int32_t(result), round, amount);
  }

  void cheat(int32_t item) {
    const std::vector<std::string> wishes{"dragon", "homerun", "gun", "win",
                                          "lose"};  // as the testers' panel lists them
    const bool isKnown = size_t(item) < wishes.size();
    if (isKnown) m_seat.wish = wishes[size_t(item)];
    m_seat.reply(P::CHEAT, int32_t(isKnown ? P::CHEAT_RESULT_SUCCESS : P::CHEAT_RESULT_ERROR));
  }

  const Table* m_left = nullptr;  // for other opponents
  int32_t m_hall = -1;            // where he has bet
};

const bool isHosted =
    addGame({.name = P::kGameName,
             .kind = "PVP",
             .themes = {{"PX_ThirteenCards_01", {.minBet = halls()[P::HALL_TYPE_LOW].m_iBringInMoney}}},
             .deals = kDeals,
             .host = hostOf<Host>,
             .title = "Chinese Poker"});

}  // namespace
}  // namespace backend::chinese_poker
