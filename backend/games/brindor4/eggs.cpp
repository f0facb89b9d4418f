#include "events.h"
#include "games/fish/brindor4/rules/puzzles.h"

namespace backend::brindor4 {
namespace {

using namespace fish;
using namespace Brindor4::EggEvent;
using namespace Brindor4::Network;
using enum EventItemType;
using ::fish::BulletHelper;

// A player's three puzzles.
struct Puzzles {
  std::array<PuzzleInfo, kPuzzles> all;

  explicit Puzzles(int64_t minBet) {
    constexpr int32_t kPrizes[] = {40, 120, 400};  // least bets
    for (uint32_t type = 0; type < kPuzzles; ++type)
      all[type] = {type, 1, uint32_t(kPrizes[type] * minBet), std::vector<int8_t>(kPieces)};
  }
  static std::vector<uint32_t> missing(const PuzzleInfo& puzzle) {
    std::vector<uint32_t> all;
    for (uint32_t i = 0; i < kPieces; ++i)
      if (puzzle.m_vecPuzzleData[i] == 0) all.push_back(i);
    return all;
  }
};

Puzzles& puzzlesOf(const Seat& seat) {
  return seat.account().kept.get<Puzzles>(seat.theme().name, seat.theme().limits.minBet);
}

// Catches leave eggs: of what they pay, so much comes as coins, and as much for each puzzle as pieces.
class EggHunt : public TableEvent {
 public:
  using TableEvent::TableEvent;

  void tick() override {
    constexpr double kTold = 2;
    std::erase_if(m_drops, [this](const auto& drop) { return drop.second.at < m_table.now() - kTold; });
  }

  void command(Seat& seat, Message& in) override {
    using enum C2S_PROTOCOL;
    if (C2S_PROTOCOL(in.type) == EVENT_PUZZLE_INFO_REQ) tellPuzzles(seat);
    if (C2S_PROTOCOL(in.type) == EVENT_PUZZLE_FINISH_REQ) finish(seat, in.read<uint32_t>());
  }

  std::optional<Frame> nextRequest(Seat& seat) override {
    for (const PuzzleInfo& puzzle : puzzlesOf(seat).all)
      if (Puzzles::missing(puzzle).empty())
        return frameOf(uint8_t(C2S_PROTOCOL::EVENT_PUZZLE_FINISH_REQ), puzzle.m_uAttributes);
    return {};
  }

  void caught(Gunner& gunner, const Fish& fish, int32_t odds, const BlastResultInfo& result) override {
    constexpr double kInCoins = 0.02, kInPieces = 0.006;
    constexpr int32_t kEggHolds = 4;  // bets
    std::vector<DropItemInfo> items;
    if (happens(chance(), odds * kInCoins / kEggHolds)) items.push_back(coins(gunner, kEggHolds * result.m_Bet));
    const Puzzles prizes(m_table.theme().limits.minBet);
    for (const PuzzleInfo& puzzle : prizes.all)
      if (happens(chance(), double(odds) * result.m_Bet * kInPieces * kPieces / puzzle.m_uPuzzleAward))
        items.push_back(piece(gunner, puzzle.type()));
    drop(result.m_BulletCode, fish.sid(), items);
  }

  void grant(Gunner& gunner, const std::string& deal) override {
    const int32_t bet = gunner.bet;
    std::vector<DropItemInfo>& gift = m_gifts[gunner.chair];
    if (deal == "egg") {
      gift = {coins(gunner, 5 * bet), piece(gunner, Silver), coins(gunner, 20 * bet)};
      gift.back().m_uDropType = uint32_t(EventDropType::LegendEgg);
    } else {
      puzzlesOf(*gunner.seat).all[size_t(Copper)].m_vecPuzzleData = {1, 1, 1, 1, 0, 1, 1, 1, 1};
      tellPuzzles(*gunner.seat);
      gift = {piece(gunner, Copper)};
    }
  }

  std::vector<DropItemResult> dropped(int32_t code) override {
    if (const auto gift = m_gifts.extract(BulletHelper::Decode(code).player)) {
      const std::vector<Fish*> seen = m_table.school.onScreen();
      drop(code, seen.empty() ? -1 : seen.front()->sid(), gift.mapped());
    }
    const auto found = m_drops.find(code);
    return found == m_drops.end() ? std::vector<DropItemResult>() : found->second.all;
  }

 private:
  struct Drops {
    double at = 0;
    std::vector<DropItemResult> all;
  };
  Chance& chance() const { return m_table.chance(); }

  void drop(int32_t code, int32_t fish, const std::vector<DropItemInfo>& items) {
    if (items.empty()) return;
    Drops& drops = m_drops[code];
    if (drops.at < m_table.now()) drops = {m_table.now(), {}};  // a code comes again after a while
    drops.all.push_back({int16_t(fish), items});
  }

  DropItemInfo coins(Gunner& gunner, int32_t win) {
    m_table.pay(gunner, win);
    return {uint32_t(EventDropType::NormalEgg), 0, uint32_t(Coin), uint32_t(win)};
  }

  DropItemInfo piece(Gunner& gunner, EventItemType type) {
    const auto look = uint32_t(type == Golden ? EventDropType::LegendEgg : EventDropType::RareEgg);
    if (!gunner.seat) return {look, 1, uint32_t(type), uint32_t(roll(chance(), kPieces))};
    PuzzleInfo& puzzle = puzzlesOf(*gunner.seat).all[size_t(type)];
    const std::vector<uint32_t> missing = Puzzles::missing(puzzle);
    const uint32_t found = missing.empty() ? 0 : oneOf(chance(), missing);
    puzzle.m_vecPuzzleData[found] = 1;
    return {look, puzzle.m_uPuzzleSID, uint32_t(type), found};
  }

  void tellPuzzles(Seat& seat) {
    constexpr int64_t kDays = 7 * 24 * 3600;
    const int64_t now = seat.house().unixTime();
    const auto& all = puzzlesOf(seat).all;
    seat.reply(uint8_t(S2C_PROTOCOL::EVENT_PUZZLE_INFO_ACK), JOIN_ROOM_RESULT::SUCCESS,
               PuzzleInfoAck{dateText(now - now % kDays, "%d.%m."),
                             dateText(now - now % kDays + kDays, "%d.%m."),
                             {all.begin(), all.end()}});
  }

  void finish(Seat& seat, uint32_t type) {
    if (type >= kPuzzles) return;
    PuzzleInfo& puzzle = puzzlesOf(seat).all[type];
    PuzzleFinishAck answer;
    if (Puzzles::missing(puzzle).empty()) {
      answer.m_cIsPuzzleFinish = 1;
      answer.m_uNewPuzzleAward = puzzle.m_uPuzzleAward;
      m_table.pay(m_table.gunnerAt(seat), puzzle.m_uPuzzleAward);
      ++puzzle.m_uPuzzleSID;
      puzzle.m_vecPuzzleData.assign(kPieces, 0);
    }
    answer.m_stPuzzleInfo = puzzle;
    seat.reply(uint8_t(S2C_PROTOCOL::EVENT_PUZZLE_FINISH_ACK), JOIN_ROOM_RESULT::SUCCESS, answer);
  }

  std::map<int32_t, Drops> m_drops;                      // by the hit's code; all players are told of them a bit later
  std::map<int32_t, std::vector<DropItemInfo>> m_gifts;  // by chair
};

const bool isRun = addEvent({EventType::EggEvent, {"egg", "puzzle"}, &openEvent<EggHunt>});

}  // namespace
}  // namespace backend::brindor4
