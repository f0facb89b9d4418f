#include "ring.h"

namespace backend::fendlow {
namespace {

using P = Protocol;

class Host : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    const bool isBack = std::ranges::any_of(rings(), [this](Ring* ring) {
      return ring->isFightOf(m_seat.playerId()) && ring->enter(m_seat) == Room::Entry::Entered;
    });
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(P::G2U_JOIN_LOBBY_COMPLETE, int32_t(0), m_count, uint32_t(0),
                 ThemeSetting{limits.ratio, int32_t(limits.maxGate), int32_t(limits.minGate), stakes, 12, lengths},
                 GameInfoData{}, uint8_t(isBack),
                 RecoverData{isBack ? ring()->statusFor(ring()->chairOf(m_seat.playerId())) : RoomStatus{}},
                 career().info(m_seat.nickname()));
  }

  void command(Message& in) override {
    switch (in.type) {
      case P::U2G_JOIN_ROOM_REQ:
        return joinRoom(in);
      case P::U2G_ROUND_CONFIRM_REQ: {
        const auto [serial, count, punch] = in.read<uint32_t, uint32_t, uint8_t>();
        if (!isFighting() || punch < Rock || punch > Scissors) return refuse(P::G2U_ROUND_CONFIRM_ACK);
        answer(P::G2U_ROUND_CONFIRM_ACK, count, ring()->serialNumber());
        if (serial == ring()->serialNumber()) ring()->punch(m_seat, Punch(punch));
        return;
      }
      case P::U2G_SETTLE_REQ: {
        const auto [serial, count, status, next] = in.read<uint32_t, uint32_t, uint8_t, uint8_t>();
        answer(P::G2U_SETTLE_ACK, count, isFighting() ? ring()->serialNumber() : serial);
        if (isFighting()) ring()->shown(m_seat);
        return;
      }
      case P::U2G_CHATINFO_REQ:
        if (const auto emoji = in.read<uint8_t>(); ring() && emoji < kEmojis)
          ring()->say(ring()->playerAt(m_seat).chair, emoji);
        return;
      case P::U2G_FUNCTIONAL_REQ:
        return set(in.read<Functional>());
      case P::U2G_CHEATKEY_REQ:
        m_seat.wish = in.read<uint32_t>() == 0 ? "lose" : "win";
        return m_seat.reply(P::G2U_CHEATKEY_ACK, int32_t(0));
    }
  }

  bool rests() const override { return !ring(); }

  std::optional<Frame> nextRequest() override {
    constexpr uint32_t kVersion = 1;
    if (!ring()) return frameOf(P::U2G_JOIN_ROOM_REQ, kVersion, m_count, int32_t(P::SEARCH), int32_t(1), int32_t(1));
    if (!isFighting()) return {};
    const uint32_t serial = ring()->serialNumber();
    if (ring()->awaitsPunch(m_seat)) return frameOf(P::U2G_ROUND_CONFIRM_REQ, serial, m_count, uint8_t(Paper));
    if (ring()->awaitsShown(m_seat))
      return frameOf(P::U2G_SETTLE_REQ, serial, m_count, uint8_t(P::ROUND_SHOWN), uint8_t(0));
    if (ring()->awaitsAnswer(m_seat))
      return frameOf(P::U2G_JOIN_ROOM_REQ, kVersion, m_count, int32_t(P::CONTINUE), int32_t(P::CONTINUE_ANSWER),
                     int32_t(0));
    return {};
  }

 private:
  std::vector<Ring*> rings() const { return roomsOf<Ring>(m_seat); }
  Ring* ring() const { return static_cast<Ring*>(m_seat.room); }
  bool isFighting() const { return ring() && ring()->isFighting(); }
  Career& career() const { return rings()[0]->careerOf(m_seat.playerId()); }

  template <class... A>
  void answer(P::Command type, uint32_t count, const A&... more) {
    m_count = count + 1;
    m_seat.answer(type, int32_t(0), count, more...);
  }
  void refuse(P::Command type, bet_error::Code error = P::ERR_NUM_PLAYER_STATE) { m_seat.reply(type, int32_t(error)); }

  void joinRoom(Message& in) {
    const auto [version, count, kind, first, second] = in.read<uint32_t, uint32_t, int32_t, int32_t, int32_t>();
    if (kind == P::CONTINUE) {
      if (!isFighting()) return refuse(P::G2U_JOIN_ROOM_ACK);
      if (second && m_seat.purse().check(ring()->stake()) != Refusal::None)
        return refuse(P::G2U_JOIN_ROOM_ACK, P::ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET);
      answer(P::G2U_JOIN_ROOM_ACK, count);
      return ring()->wantsMore(m_seat, second != 0);
    }
    if (ring()) return refuse(P::G2U_JOIN_ROOM_ACK);
    if (first < 1 || first > int(stakes.size()) || second < 1 || second > int(lengths.size()))
      return refuse(P::G2U_JOIN_ROOM_ACK, P::ERR_NUM_BET_LEVEL);
    const int32_t stake = stakes[size_t(first - 1)], length = lengths[size_t(second - 1)];
    if (m_seat.purse().check(stake) != Refusal::None)
      return refuse(P::G2U_JOIN_ROOM_ACK, P::ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET);
    search(stake, length);
    answer(P::G2U_JOIN_ROOM_ACK, count);
  }

  // Whoever waits for the same comes first.
  void search(int32_t stake, int32_t length) {
    std::vector<Ring*> fitting = rings();
    std::erase_if(fitting, [&](Ring* ring) { return !ring->suits(stake, length); });
    if (fitting.empty()) fitting = {roomsOf<Ring>(m_seat, int(rings().size()) + 1).back()};
    std::ranges::stable_sort(fitting, std::greater(), &Ring::humans);
    fitting[0]->prepare(stake, length);
    fitting[0]->enter(m_seat);
  }

  void set(const Functional& wished) {
    const bool isSound =
        wished.size() == FunctionalMax && wished[HeadImg] < kHeads &&
        std::ranges::all_of(wished.begin() + PunchID01, wished.end(), [](uint8_t punch) { return punch <= Scissors; });
    if (isSound) career().settings = wished;
    m_seat.reply(P::G2U_FUNCTIONAL_ACK, int32_t(isSound ? P::ERR_NUM_NULL : P::ERR_NUM_PLAYER_STATE));
  }

  uint32_t m_count = 1;  // that is due
};

const bool isHosted = addGame({.name = P::kGameName,
                               .kind = "PVP",
                               .themes = {{"PX_Fendlow_01", {.minBet = 100, .maxBet = 3000, .isMoney = true}}},
                               .deals = {"draw"},
                               .host = hostOf<Host>,
                               .title = "Fendlow"});

}  // namespace
}  // namespace backend::fendlow
