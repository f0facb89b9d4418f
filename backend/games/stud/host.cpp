#include "table.h"

namespace backend::stud {
namespace {

template <size_t kLevel>
struct LevelTable : Table {
  explicit LevelTable(Site site) : Table(std::move(site), levels()[kLevel]) {}
};

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    ZEZURARU_JOIN_LOBBY_COMPLETE lobby{.m_iVersion = CLIENT_PROTOCOL_VERSION, .m_iRatio = m_seat.theme().limits.ratio};
    lobby.m_iCredit = int32_t(m_seat.purse().credit());
    lobby.m_dMoney = double(lobby.m_iCredit) * lobby.m_iRatio;
    lobby.m_vLobbyList = levels();
    lobby.m_cIsOpen = 1;
    m_seat.reply(ZEZURARU_G2U_JOIN_LOBBY_COMPLETE, int32_t(0), lobby);
    m_seat.every(kAlivePeriod, [this] { m_seat.reply(ZEZURARU_G2U_ALIVE_REQ); });
  }

  void command(Message& in) override {
    switch (in.type) {
      case ZEZURARU_U2G_CHECK_RECOVER_REQ:
        return recover();
      case ZEZURARU_U2G_GAME_INFO_REQ:
        return enter(std::get<0>(in.read<int32_t, int32_t>()));
      case ZEZURARU_U2G_LEAVE_REQ:
        if (table()) table()->leave(m_seat);
        return m_seat.reply(ZEZURARU_G2U_LEAVE_ACK, int32_t(0));
      case ZEZURARU_U2G_CHEAT_REQ:
        return cheat(in.i32());
    }
    if (!table() || !table()->plays(m_seat)) return;
    switch (in.type) {
      case ZEZURARU_U2G_1ST_CARD_REQ:
        if (in.i32() == table()->level().m_iBase) table()->ready(m_seat);
        return;
      case ZEZURARU_U2G_4TH_CHOSE_CARD_ACK:
        return table()->choose(m_seat, in.read<uint8_t>());
      case ZEZURARU_U2G_SHOWCARD_REQ:
        return table()->showCard(m_seat);
      case ZEZURARU_U2G_KEEP_ACK:
        return table()->keep(m_seat, in.read<uint8_t>() == 1);
    }
    for (int turn = 0; turn < kTurns; ++turn)
      if (in.type == ofTurn(ZEZURARU_U2G_1ST_ROLL_ACK, turn))
        return table()->act(m_seat, turn, in.read<ZEZURARU_ROLL_ACK>());
  }

  bool rests() const override { return !m_seat.purse().staked() && !(table() && table()->plays(m_seat)); }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(ZEZURARU_U2G_GAME_INFO_REQ, int32_t(0), CLIENT_PROTOCOL_VERSION);
    const uint8_t awaited = table()->awaited(m_seat);
    switch (awaited) {
      case 0:
        return {};
      case ZEZURARU_U2G_1ST_CARD_REQ:
        return frameOf(awaited, table()->level().m_iBase);
      case ZEZURARU_U2G_4TH_CHOSE_CARD_ACK:
        return frameOf(awaited, uint8_t(0));
      case ZEZURARU_U2G_KEEP_ACK:
        return frameOf(awaited, uint8_t(0));
      default:
        return frameOf(awaited, table()->guess(m_seat));
    }
  }

 private:
  static constexpr double kAlivePeriod = 30;
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  // A hand that the player has left is played to its end before he gets another.
  void recover() {
    const bool isOpen = m_seat.purse().staked() > 0;
    m_seat.reply(ZEZURARU_G2U_RECOVER_INFO, ZEZURARU_RECOVER_INFO{.m_cNeedRecover = isOpen});
    if (isOpen) waitForEnd();
  }
  void waitForEnd() {
    m_seat.after(1, [this] {
      if (m_seat.purse().staked()) return waitForEnd();
      m_seat.reply(ZEZURARU_G2U_RECOVER_INFO, ZEZURARU_RECOVER_INFO{});
    });
  }

  void enter(int32_t level) {
    constexpr int32_t kSeatedAlready = 1, kRefused = 2;
    if (size_t(level) >= levels().size() || m_seat.purse().credit() < levels()[size_t(level)].m_iBringMin)
      return m_seat.reply(ZEZURARU_G2U_GAME_INFO_ACK, kRefused);
    if (m_seat.purse().staked() || (table() && table()->plays(m_seat)))
      return m_seat.reply(ZEZURARU_G2U_GAME_INFO_ACK, kSeatedAlready);
    if (table() && (table()->level().m_iLobbyNo != level || !table()->isGathering())) table()->leave(m_seat);
    // A hand may last for minutes, and a newcomer does not wait for so long.
    const auto gathers = [](const Table& next) { return next.isGathering(); };
    if (level == 0)
      enterAny<LevelTable<0>>(m_seat, gathers);
    else if (level == 1)
      enterAny<LevelTable<1>>(m_seat, gathers);
    else
      enterAny<LevelTable<2>>(m_seat, gathers);
    table()->wait(m_seat);
  }

  void cheat(int32_t item) {
    if (item >= 0 && item <= PRIZE_ROYAL_FLUSH)
      m_seat.wish = "hand" + std::to_string(item);
    else if (item >= CHEAT_2_PLAYER && item <= CHEAT_4_PLAYER)
      m_seat.wish = std::to_string(item - CHEAT_2_PLAYER + 2) + "players";
    else if (item >= CHEAT_NO_1 && item <= CHEAT_NO_4)
      m_seat.wish = "place" + std::to_string(item - CHEAT_NO_1 + 1);
    m_seat.reply(ZEZURARU_G2U_CHEAT_ACK, int32_t(0), int32_t(0), Narrow{});
  }
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "PVP",
                               .deals = {"fold", "showhand", "split", "royal", "2players", "4players"},
                               .host = hostOf<Host>,
                               .title = "Five-Card Stud"});

}  // namespace
}  // namespace backend::stud
