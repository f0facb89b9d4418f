#include "table.h"

namespace backend::quibb9 {
namespace {

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(
        P::JOIN_LOBBY_COMPLETE, int32_t(P::JOINROOM_SUCCESS),
        ThemeSetting{
            limits.ratio, int32_t(limits.minGate), int32_t(limits.maxGate), 12, 0, levels, {1, 2, 3, 5}, kFee});
  }

  void command(Message& in) override {
    if (in.type == P::JOIN_ROOM) return enter(in.i32());
    if (in.type == P::CHEAT) return cheat(in);
    if (!table()) return;
    switch (in.type) {
      case P::PLAYER_UPDATE:
        if (const int32_t face = in.i32(); face >= 1 && face <= P::kFaces)
          table()->greet(table()->playerAt(m_seat).chair, uint8_t(face));
        return;
      case P::GAME_BET: {
        const auto [round, amount, type] = in.read<uint32_t, int32_t, int32_t>();
        const auto result = round == table()->roundNumber() ? table()->bet(table()->playerAt(m_seat), amount)
                                                            : P::BET_RESULT_ERROR_TIMING;
        return m_seat.answer(P::GAME_BET, round, amount, int32_t(result), type);
      }
      case P::CHANGE_SEAT: {
        const auto [round, chair] = in.read<uint32_t, int32_t>();
        if (!table()->changeSeat(m_seat, chair)) return m_seat.reply(P::CHANGE_SEAT, int32_t(1));
        return m_seat.reply(P::CHANGE_SEAT, int32_t(0), round, chair);
      }
      case P::GAME_CALL:
        return call(in);
      case P::GAME_DRAWING:
        if (in.read<uint32_t>() == table()->roundNumber()) table()->shown(m_seat);
        return;
    }
  }

  bool rests() const override { return !m_seat.purse().staked(); }

  std::optional<Frame> nextRequest() override {
    if (!table()) return frameOf(P::JOIN_ROOM, int32_t(10));
    const uint32_t round = table()->roundNumber();
    if (table()->phase() == Table::Phase::Betting && !table()->stakeOf(m_seat))
      return frameOf(P::GAME_BET, round, P::kRisk * levels[1], int32_t(P::Final));
    if (table()->awaitsCall(m_seat))
      return frameOf(P::GAME_CALL, round, int32_t(table()->stakeOf(m_seat)->hand().points <= 4 ? P::Call : P::Fold));
    if (table()->awaitsShown(m_seat)) return frameOf(P::GAME_DRAWING, round);
    return {};
  }

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }

  void enter(int32_t /*version*/) {
    if (table()) return m_seat.reply(P::JOIN_ROOM, int32_t(P::JOINROOM_ALREADY_IN_ROOM));
    for (Table* played : roomsOf<Table>(m_seat)) played->comeBack(m_seat);  // who has lost his line
    const Table& room = enterAny<Table>(m_seat);
    m_seat.answer(P::JOIN_ROOM, int32_t(P::JOINROOM_SUCCESS), room.roundNumber(), int32_t(room.number()), int32_t(0),
                  int32_t(room.players().size()), int32_t(room.playerAt(m_seat).chair), room.seating());
    room.catchUp(m_seat);
  }

  // The card comes before the others hear of the call. Who is too late hears what was decided for him.
  void call(Message& in) {
    const auto [round, wished] = in.read<uint32_t, int32_t>();
    const Table::Stake* stake = table()->stakeOf(m_seat);
    if (!stake || stake->cards.empty() || (wished != P::Call && wished != P::Fold))
      return m_seat.answer(P::GAME_CALL, round, int32_t(P::Fold), kNoCard);
    const bool isInTime = round == table()->roundNumber() && table()->awaitsCall(m_seat);
    const P::ActType act = !isInTime ? stake->act : mustCall(stake->hand()) ? P::Call : P::ActType(wished);
    m_seat.answer(P::GAME_CALL, round, int32_t(act), act == P::Call ? stake->cards[2] : kNoCard);
    if (isInTime) table()->call(m_seat, act);
  }

  // Three cards of the player and three of the banker, each as rank and suit.
  void cheat(Message& in) {
    std::string cards = "cards";
    for (int card = 0; card < P::kTestValues / 2; ++card) {
      const auto [rank, suit] = in.read<int8_t, int8_t>();
      const bool isSet = rank >= 0 && rank < 13 && suit >= 0 && suit < 4;
      cards += char(isSet ? suit * 13 + rank : kNoCard);
    }
    m_seat.wish = cards;
    m_seat.reply(P::CHEAT, int32_t(1));
  }
};

const bool isHosted = addGame({.name = P::kGameName,
                               .kind = "Casino",
                               .themes = {{"PX_Quibb9_01", {.minBet = 250, .maxBet = 25000, .isMoney = true}}},
                               .deals = {"natural", "three", "straight"},
                               .host = hostOf<Host>,
                               .title = "Quibb 9"});

}  // namespace
}  // namespace backend::quibb9
