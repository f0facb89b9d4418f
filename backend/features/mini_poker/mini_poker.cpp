// Mini poker: five cards of one pack, at the usual odds, which pay back 94 of 100. A royal flush takes as many
// ten-thousandths of the pool as its bet is.

#include <algorithm>
#include <numeric>

#include "backend/features/mini_stakes/stakes.h"
#include "lobby/minigames/poker/protocol.h"

namespace backend::mini_poker {
namespace {

using namespace ::MGPoker;

constexpr uint32_t service = 23;
// A card is its suit times 13 plus its rank. Rank 0 is the ace, and 10 to 12 are jack, queen and
// king.
constexpr int32_t leastPool = 2'000'000, ranks = 13, jack = 10;
constexpr size_t listedWinners = 12;
const std::vector<int32_t> levels{10, 100, 500, 1000, 10'000};

// Counts the cards of each rank and tests the classes from the highest down, so that a hand gets
// its best one. sets(n) is the number of ranks held exactly n times.
int32_t classOf(const Face& face) {
  std::array<int, ranks> held{};
  for (const uint8_t card : face) ++held[card % ranks];
  const auto sets = [&](int size) { return std::ranges::count(held, size); };
  // The ranks wrap around, so a run from 9 is 9, 10, 11, 12 and 0, ten to ace.
  const auto runsFrom = [&](int low) {
    return std::ranges::all_of(std::array{0, 1, 2, 3, 4}, [&](int i) { return held[(low + i) % ranks] == 1; });
  };
  const bool isFlush = std::ranges::all_of(face, [&](uint8_t card) { return card / ranks == face[0] / ranks; });
  bool isStraight = false;
  // Stops at 9, as a run from the jack would go past the ace.
  for (int low = 0; low < jack; ++low) isStraight |= runsFrom(low);
  // The run from 9 tells a royal flush from the other straight flushes.
  if (isStraight && isFlush) return runsFrom(jack - 1) ? CARD_TYPE_STRAIGHT_FLUSH_WITH_J : CARD_TYPE_STRAIGHT_FLUSH;
  if (sets(4)) return CARD_TYPE_FOUR_OF_KIND;
  if (sets(3)) return sets(2) ? CARD_TYPE_FULL_HOUSE : CARD_TYPE_THREE_OF_KIND;
  if (isFlush || isStraight) return isFlush ? CARD_TYPE_FLUSH : CARD_TYPE_STRAIGHT;
  if (sets(2) == 2) return CARD_TYPE_TWO_PAIR;
  // A pair counts from the jack up. Aces have rank 0, so they are asked for apart from the last
  // three.
  return held[0] == 2 || std::count(held.begin() + jack, held.end(), 2) ? CARD_TYPE_BIGGER_THAN_J_PAIR : CARD_TYPE_NONE;
}

// What all machines share: one pool and the list of the latest winners.
struct Hall {
  int32_t pool = leastPool + 345'678;
  std::vector<MGPoker_WinnerInfo> winners;  // the newest last

  void note(const std::string& player, int32_t bet, const MainSpinAck& won, int64_t time) {
    winners.push_back({player, bet, won.m_iTotalWin, won.m_vecReelMatrix, dateText(time, "%m-%d %H:%M")});
    // The oldest leaves when a thirteenth winner comes in.
    if (winners.size() > listedWinners) winners.erase(winners.begin());
  }
};

class Machine : public GameHost {
 public:
  using GameHost::GameHost;

  void joined() override {
    // The first player to join finds eight made-up winners, from 80 down to 17 minutes ago, which
    // keeps the newest last. Afterwards the list doesn't fall below eight, so this runs no more.
    for (int minutes = 80; m_hall.winners.size() < 8; minutes -= 9) {
      const int32_t prize = between(m_seat.chance(), CARD_TYPE_STRAIGHT, CARD_TYPE_FOUR_OF_KIND),
                    bet = oneOf(m_seat.chance(), levels);
      m_hall.note(madeUpName(m_seat.chance()), bet, outcomeOf(handOf(prize), prize, bet, 0),
                  m_seat.house().unixTime() - minutes * 60);
    }
    const MGPoker_ThemeInfo theme{{m_hall.pool}, levels, {kUsualOdds.begin(), kUsualOdds.end()}, levels};
    m_seat.reply(MGPOKER_G2U_JOIN_LOBBY_COMPLETE, 0, JoinComplete{1, 10'000, theme, m_last});
    // Each open machine raises the common pool, so it grows faster the more players are there.
    m_seat.every(3, [this] {
      m_seat.reply(MGPOKER_G2U_BROADCAST_JP_ACK, std::vector{m_hall.pool += roll(m_seat.chance(), 300)});
    });
  }

  void command(Message& in) override {
    if (in.type == MGPOKER_U2G_MAIN_GAME_SPIN_REQ) {
      const auto [counter, bet] = in.read<int32_t, int32_t>();
      spin(counter, bet);
    } else if (in.type == MGPOKER_U2G_MAIN_GAME_SETTLE_REQ) {
      const int32_t counter = in.i32();
      settle();
      m_seat.answer(MGPOKER_G2U_MAIN_GAME_SETTLE_ACK, 0, counter, GAME_STU_MAINGAME);
    } else if (in.type == MGPOKER_G2U_WINNER_LIST_REQ) {
      m_seat.reply(MGPOKER_G2U_WINNER_LIST_ACK, m_hall.winners);
    } else if (in.type == MGPOKER_U2G_CHEAT_REQ) {
      const int32_t key = in.i32();
      // The cast makes a negative key too large as well. The reply is 0 for a known hand and 1 for
      // another key.
      const bool isHand = size_t(key) < kUsualOdds.size();
      if (isHand) m_wished = key;
      m_seat.reply(MGPOKER_G2U_CHEAT_ACK, int32_t(!isHand));
    }
  }

  void left() override { m_seat.purse().settle(); }

  // Fixes the next hand. A word that isn't in the table makes at() throw.
  void deal(std::string_view what) override {
    static const std::map<std::string_view, int32_t> hands{{"lose", CARD_TYPE_NONE},
                                                           {"win", CARD_TYPE_BIGGER_THAN_J_PAIR},
                                                           {"big", CARD_TYPE_STRAIGHT_FLUSH},
                                                           {"jackpot", CARD_TYPE_STRAIGHT_FLUSH_WITH_J}};
    m_wished = hands.at(what);
  }

 private:
  void settle() { mini::settle(m_seat.purse(), m_seat.account()); }

  Face draw() {
    // This tests whether there is a wish and not its value, so a wish for a losing hand counts
    // too. It is used up by one draw.
    if (m_wished) return handOf(*std::exchange(m_wished, {}));
    // Numbers the 52 cards from 0 to 51, mixes them and keeps the first five, so no card can come
    // twice.
    Face pack(4 * ranks);
    std::iota(pack.begin(), pack.end(), 0);
    mix(m_seat.chance(), pack);
    pack.resize(5);
    return pack;
  }

  // Draws and reckons the round at once but only notes the win as owed. It is paid when the client
  // asks to settle, spins again or leaves.
  void spin(int32_t counter, int32_t bet) {
    settle();  // a round that the client has given up
    // The level is checked first, so a bet that isn't offered is refused without a charge.
    if (!std::ranges::count(levels, bet) || mini::charge(m_seat, bet) != Refusal::None)
      return m_seat.reply(MGPOKER_G2U_MAIN_GAME_SPIN_ACK, 1, counter);
    const Face face = draw();
    const MainSpinAck ack = outcomeOf(face, classOf(face), bet, m_hall.pool);
    // A hundredth of the bet goes into the pool, in whole credits: 500 adds 5, while 10 adds
    // nothing. A jackpot is taken out, but the pool doesn't fall below two million.
    m_hall.pool = std::max(m_hall.pool + bet / 100 - ack.m_LineInfo.m_iJPWin, leastPool);
    m_seat.purse().owe(ack.m_iTotalWin);
    m_last = {GAME_STU_MAINGAME, face, bet, ack.m_iTotalWin};
    // Relies on the classes being numbered by rising worth.
    if (ack.m_LineInfo.m_iPrize >= CARD_TYPE_STRAIGHT)
      m_hall.note(m_seat.account().name, bet, ack, m_seat.house().unixTime());
    m_seat.answer(MGPOKER_G2U_MAIN_GAME_SPIN_ACK, 0, counter, ack);
  }

  Hall& m_hall = m_seat.shared<Hall>();
  // Kept with the account, so a player who comes back sees the last hand again. Before the first
  // spin this shows ten to ace of one suit.
  MGPoker_RecoverData& m_last = m_seat.account().kept.get<MGPoker_RecoverData>(
      "mini_poker", MGPoker_RecoverData{.m_vecMainResult = {9, 10, 11, 12, 0}});
  std::optional<int32_t> m_wished;
};

const bool isServed = addFeature("mini_poker", [](Feature& feature) {
  feature.addService(service, hostOf<Machine>, {}, {"jackpot"});
  feature.lobbyBundles = {"minipoker"};
});

}  // namespace
}  // namespace backend::mini_poker
