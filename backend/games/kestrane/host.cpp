#include <algorithm>

#include "backend/slots/slot_host.h"
#include "games/slots/kestrane/rules/protocol.h"

namespace backend::kestrane {
namespace {

using namespace Kestrane;

constexpr int kFreeSpins = 12, kMostFreeSpins = 60, kMostRate = 3;
const std::vector<int32_t> bets{1, 2, 3, 4, 6, 10, 20, 30, 40};

const Machine& machineOf(bool isFree) {
  const auto with = [](const std::vector<std::string_view>& reels) {
    return Machine{.strips = stripsOf("WbcrwgAKQJTS", reels),
                   .pays = {{Boat, {50, 150, 600}},
                            {Car, {40, 100, 400}},
                            {Ring, {30, 80, 250}},
                            {Watch, {20, 60, 200}},
                            {Gold, {20, 50, 150}},
                            {A, {10, 25, 80}},
                            {K, {10, 25, 80}},
                            {Q, {5, 20, 60}},
                            {J, {5, 15, 50}},
                            {Ten, {5, 15, 50}}},
                   .wilds = {Wild},
                   .scatter = Scatter,
                   .scattersChain = true};
  };
  static const Machine main = with({"bAJSgQTwKSJcAQSSTrKJgSQAwTbKJrQcT", "bKTSwJWQASgTcKJSSQrAWTwSJKgQbATcJr",
                                    "cQASJgWTKSbQwJASTrKWQgSSJTwAcKQbJTr", "rTKSgAWQJScTwKQSSAbJWgTSKrQwAJcTbQ",
                                    "wJASTgKWQSrJcTASSKbQgJSWTwArKcQJbT"});
  static const Machine free =
      with({"bAJSgQTwKJcAQSTrKJgSQAwTbKJrQcT", "bKTSwJWQAgTcKJSQrAWTwSJKgQbATcJr", "cQASJgWTKbQwJASTrKWQgSJTwAcKQbJTr",
            "rTKSgAWQJcTwKQSAbJWgTSKrQwAJcTbQ", "wJASTgKWQSrJcTASKbQgJSWTwArKcQJbT"});
  return isFree ? free : main;
}

std::vector<uint8_t> onTheWire(const std::function<int(Cell)>& of) {
  slot::Face cells;
  for (int i = 0; i < slot::kCells; ++i) cells.push_back(uint8_t(of({i / slot::kRows, i % slot::kRows})));
  return slot::inServerOrder(cells);
}

std::vector<uint8_t> onTheWire(const Face& face) {
  return onTheWire([&face](Cell cell) { return face[cell.reel][cell.row]; });
}

// Scatters on all five reels win the free spins. Five, six or more of them make the multiplier begin at 1, 2 or 3, and
// it grows by as much with each spin.
class Host : public SlotHost {
 public:
  explicit Host(Seat& seat) : SlotHost(seat) {
    m_jackpot.emplace(
        seat, 12,
        SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE,
                                BROADCAST_JP, PLAYER_STATE_QMRJPGAME, PLAYER_STATE_MAINGAME});
    m_mustHit.emplace(
        seat, MustHit::Protocol{MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
  }

  void joined() override {
    Round& r = round();
    if (r.main.face.empty())
      r.last.face = r.main.face = {{Boat, A, J}, {Car, K, Scatter}, {Ring, Wild, Q}, {Ten, Watch, K}, {Gold, J, A}};
    std::vector<std::vector<int32_t>> odds(Scatter + 1, std::vector<int32_t>(3));
    for (const auto& [symbol, pays] : machineOf(false).pays) odds[symbol].assign(pays.rbegin(), pays.rend());
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(
        JOIN_LOBBY_COMPLETE, 0, 0,
        Ksn_JoinAck{counterPeriod,
                    {int32_t(limits.minGate), int32_t(limits.maxGate), limits.ratio, bets.front(), bets.back(), bets},
                    {odds, kFreeSpins},
                    {state(), int32_t(r.lineBet), int32_t(r.bet), r.freePlayed, r.freeSpins, int32_t(r.totalWin()),
                     startRate() * std::max(r.freePlayed, 1), onTheWire(r.main.face), onTheWire(r.last.face)},
                    {m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()},
                    m_jackpot->levels()});
    m_mustHit->announce();
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == CHEAT) return cheat(in.i32());
    m_count = in.i32();
    if (!carryOut(in)) m_seat.reply(in.type, int32_t(ERR_SPIN_FAILED_UNKNOWN), m_count);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t count = m_count + 1;
    if (round().isSpinning) return frameOf(MAINGAME_SETTLE, count);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    if (stage() == Stage::MustHit) return frameOf(m_knowsWin ? MUSTHITBY_JPGAME_SETTLE : MUSTHITBY_JPGAME_SPIN, count);
    if (stage() == Stage::Main) return frameOf(MAINGAME_SPIN, count, bets[1]);
    return stage() == Stage::Free ? frameOf(FREEGAME_SPIN, count, round().freePlayed + 1)
                                  : frameOf(FREEGAME_START, count);
  }

 private:
  bool carryOut(Message& in) {
    const Round& r = round();
    const auto answer = [&](const auto&... content) { return m_seat.answer(in.type, 0, m_count, content...), true; };
    switch (in.type) {
      case REEL_INFO:
        return m_seat.reply(in.type, 0, m_count, strips(false), strips(true)), true;
      case MAINGAME_SPIN:
        if (const Result result = spinMain(in.i32())) return m_seat.reply(in.type, int32_t(result), m_count), true;
        return answer(state(), int32_t(r.main.win.total), hand());
      case FREEGAME_START:
        return startFree() && answer(r.freeSpins, startRate(), state());
      case FREEGAME_SPIN:
        startFree();  // a player who has come back does not ask for it
        if (m_wishedSpins > r.freeSpins) m_seat.wish = "scatters5";
        return spinFree() &&
               answer(Ksn_FreeCounts{r.freePlayed, r.freeSpins, r.last.freeSpins, int32_t(r.last.win.total),
                                     int32_t(r.totalWin()), startRate() * r.freePlayed},
                      hand());
      case MAINGAME_SETTLE:
      case FREEGAME_SETTLE:
        if (stage() == Stage::Main) m_wishedSpins = 0;
        return settle() && answer(state());
      case MUSTHITBY_JPGAME_SPIN:
        return m_knowsWin = stage() == Stage::MustHit && !r.isSpinning && answer(m_mustHit->win());
      case MUSTHITBY_JPGAME_SETTLE:
        m_knowsWin = false;
        return collectMustHit() && answer(uint8_t(state()));
    }
    return false;
  }

  Result spinMain(int32_t lineBet) {
    if (!std::ranges::count(bets, lineBet)) return ERR_SPIN_FAILED_OVER_MAXBET;
    const Refusal refusal = spin(lineBet, lineBet * kBaseValue);
    if (refusal == Refusal::None) return ERR_NUM_NULL;
    return refusal == Refusal::NoCredit ? ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT : ERR_CHARGE_FAILED_UNKNOWN;
  }

  Spin play(bool isFree) override {
    const Round& r = round();
    for (;;) {
      Spin spin{drawHelped(machineOf(isFree))};
      spin.win = evaluate(machineOf(isFree), spin.face, r.lineBet, r.bet);
      if (isFree) spin.win.multiply(startRate() * (r.freePlayed + 1));
      if (std::ranges::all_of(spin.face, [](const auto& reel) { return std::ranges::count(reel, Scatter) > 0; }))
        spin.freeSpins = kFreeSpins;
      if (!isFree || r.freeSpins + spin.freeSpins <= kMostFreeSpins) return spin;
    }
  }

  // The test panel's deals: "x20" wins so much at least, "scatters6" the free spins with so many.
  bool shows(const Spin& spin, std::string_view deal) const override {
    const size_t digits = deal.find_first_of("0123456789");
    if (digits == deal.npos) return SlotHost::shows(spin, deal);
    const int number = std::stoi(std::string(deal.substr(digits)));
    if (deal.starts_with("scatters")) return spin.freeSpins && countOf(spin.face, Scatter) == number;
    if (deal.starts_with('x')) return !spin.freeSpins && spin.win.total >= number * round().bet;
    return std::ranges::count(spin.win.hits, number, &Hit::length) > 0;
  }

  void cheat(int32_t key) {
    static constexpr const char* deals[] = {"",          "x10",       "x20",       "x30",  "x50",
                                            "scatters5", "scatters6", "scatters7", "free", "scatters7",
                                            "length5",   "lose",      "x50"};
    m_seat.wish = key == CHEATKEY_MUST_JP ? "musthit" : size_t(key) < std::size(deals) ? deals[key] : "";
    m_wishedSpins = key == CHEATKEY_FreeToFree ? 2 * kFreeSpins : key == CHEATKEY_FreeToFreeMax ? kMostFreeSpins : 0;
    m_seat.reply(CHEAT, 0);
  }

  int32_t startRate() const { return std::clamp(countOf(round().main.face, Scatter) - 4, 1, kMostRate); }

  int32_t state() const {
    if (stage() == Stage::MustHit) return GAME_STU_MUSTHITJPGAME;
    if (stage() == Stage::Jackpot) return PLAYER_STATE_QMRJPGAME;
    if (stage() == Stage::FreeWon) return PLAYER_STATE_FREEGAME_START;
    return stage() == Stage::Free ? PLAYER_STATE_FREEGAME_SPIN : PLAYER_STATE_MAINGAME;
  }

  static std::vector<std::vector<int8_t>> strips(bool isFree) {
    std::vector<std::vector<int8_t>> all;
    for (const Strip& strip : machineOf(isFree).strips) all.emplace_back(strip.rbegin(), strip.rend());
    return all;
  }

  Ksn_Hand hand() const {
    const Spin& spin = round().last;
    Ksn_Hand hand{onTheWire(spin.face), {}, onTheWire([&spin](Cell cell) { return spin.win.takesPart(cell); })};
    for (const Hit& hit : spin.win.hits)
      hand.m_vecLineInfo.push_back({uint8_t(hit.symbol), hit.ways, hit.length, hit.odds, int32_t(hit.win)});
    return hand;
  }

  int32_t m_count = 0;
  int m_wishedSpins = 0;  // free spins in all, by the test panel
  bool m_knowsWin = false;
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .deals = {"free", "musthit", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Kestrane"});

}  // namespace
}  // namespace backend::kestrane
