#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/voskarn/rules/wins.h"

namespace backend::voskarn {
namespace {

using enum Vkrn_Protocol::Command;
using enum Vkrn_Protocol::GameState;
using enum Vkrn_Protocol::SymbolID;

struct Mode {
  int spins;
  std::array<int, 3> factors;
};
constexpr Mode modes[] = {{20, {2, 3, 4}}, {15, {3, 4, 6}}, {10, {5, 7, 9}}, {8, {6, 9, 12}}, {5, {10, 15, 25}}};
constexpr int factorWeights[] = {5, 3, 2}, bagOdds[] = {2, 5, 10, 20, 50}, bagWeights[] = {50, 30, 14, 5, 1};
constexpr int moreSpins = 5, highestOdds = 1000;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100};

const Machine& machine() {
  static const Machine made = [] {
    Machine m{.wilds = {Wild}, .scatter = Scatter, .scattersChain = true};
    for (int symbol = 0; const pX51_GameOdds& odds : ::voskarn::usualOdds().m_vecMainSymbolOdds)
      m.pays[symbol++] = {odds.m_iOdds3Symbol, odds.m_iOdds4Symbol, odds.m_iOdds5Symbol};
    const std::vector<int> counts[] = {{9, 4, 9, 4, 7, 3, 4, 3, 2, 3, 2, 0, 4},
                                       {4, 9, 4, 9, 3, 7, 2, 3, 3, 2, 2, 2, 3},
                                       {6, 6, 5, 5, 5, 5, 3, 3, 2, 2, 2, 2, 3},
                                       {6, 6, 5, 5, 4, 4, 3, 3, 2, 2, 2, 3, 2},
                                       {5, 5, 5, 5, 4, 4, 4, 3, 2, 2, 2, 0, 2}};
    for (uint32_t reel = 0; reel < slot::kReels; ++reel)
      m.strips.push_back(stripOf(counts[reel], Vkrn_Protocol::kGameID + reel, {Wild, Scatter}));
    return m;
  }();
  return made;
}

struct Extras {  // of a free spin
  int wildOdds = 0, bagOdds = 0;
};
struct Choice {
  uint8_t mode = 0;
};

// In free spins all wins with a wild are multiplied, and money bags on both outer reels pay times the bet.
class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"", "lose", "win", "x10", "x20", "x30", "free3", "free4", "free5", "retrigger"}) {
    m_jackpot.emplace(
        seat, 11,
        SharedJackpot::Protocol{U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ, U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                                G2U_JPGAME_SPIN_ACK, G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    pX51_ReelInfo reels;
    reels.m_vecMainGameReel = stripsFromBelow(machine());
    m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, 0,
                 Vkrn_JoinData{{limits.ratio, int32_t(limits.maxGate), int32_t(limits.minGate), lineBets.back(),
                                lineBets.front(), lineBets, m_jackpot->levels(), m_jackpot->values()},
                               firstCount,
                               counterPeriod,
                               {state(), shown(r.main, machine()), shown(r.last, machine()), int32_t(r.lineBet),
                                int32_t(r.totalWin()), r.freeSpins, r.freePlayed, m_choice.mode},
                               ::voskarn::usualOdds(),
                               reels,
                               m_jackpot->mode()});
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == U2G_CHEAT_REQ) return cheat(in.i32());
    m_counter = in.i32();
    const uint8_t answer = in.type - (U2G_MAINGAME_SPIN_REQ - G2U_MAINGAME_SPIN_ACK);
    const slot::ErrorCode code = in.type == U2G_MAINGAME_SPIN_REQ ? spinMain(in.i32())
                                 : carryOut(in, answer)           ? slot::ErrorCode::NONE
                                                                  : slot::ErrorCode::PLAYER_STATE;
    if (code != slot::ErrorCode::NONE) m_seat.reply(answer, code, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning)
      return frameOf(round().freePlayed ? U2G_FREEGAME_SETTLE_REQ : U2G_MAINGAME_SETTLE_REQ, counter);
    if (stage() == Stage::FreeWon)
      return frameOf(U2G_FREEGAME_START_REQ, counter, uint8_t(roll(m_seat.chance(), std::size(modes))));
    if (stage() == Stage::Free) return frameOf(U2G_FREEGAME_SPIN_REQ, counter);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    return frameOf(U2G_MAINGAME_SPIN_REQ, counter, lineBets[0]);
  }

 private:
  slot::ErrorCode spinMain(int32_t lineBet) {
    const std::string wish = m_seat.wish;
    const slot::ErrorCode code = spinAt(lineBet, lineBets, Vkrn_Protocol::kLines);
    if (code != slot::ErrorCode::NONE) return code;
    m_firstFreeSpin = wish == "retrigger" ? "again" : wish == "bags" ? "full bags" : "";
    const Spin& spin = round().last;
    m_seat.answer(G2U_MAINGAME_SPIN_ACK, 0, m_counter,
                  Vkrn_MainSpinAck{state(), int32_t(spin.win.total), flat(spin.face), winsOf(spin)});
    return code;
  }

  bool carryOut(Message& in, uint8_t answer) {
    const Round& r = round();
    if (in.type == U2G_FREEGAME_START_REQ) {
      const uint8_t mode = in.read<uint8_t>();
      if (mode >= std::size(modes) || !startFree(modes[mode].spins)) return false;
      m_choice.mode = mode;
      if (!m_firstFreeSpin.empty()) m_seat.wish = std::exchange(m_firstFreeSpin, {});
      m_seat.answer(answer, 0, m_counter, state(), int32_t(r.freeSpins));
    } else if (in.type == U2G_FREEGAME_SPIN_REQ) {
      if (!spinFree()) return false;
      const auto extras = std::any_cast<Extras>(r.last.more);
      m_seat.answer(answer, 0, m_counter,
                    Vkrn_FreeSpinAck{state(), r.freeSpins, r.freePlayed, r.last.freeSpins, int32_t(r.last.win.total),
                                     int32_t(extras.bagOdds * r.bet), extras.bagOdds, extras.wildOdds,
                                     flat(r.last.face), winsOf(r.last)});
    } else {
      if ((in.type != U2G_MAINGAME_SETTLE_REQ && in.type != U2G_FREEGAME_SETTLE_REQ) || !settle()) return false;
      m_seat.answer(answer, 0, m_counter, state());
    }
    return true;
  }

  // The client takes no win above its highest odds times the bet.
  Spin play(bool isFree) override {
    return drawUntil([&] { return anySpin(isFree); },
                     [&](const Spin& s) { return s.win.total <= highestOdds * round().bet; });
  }

  Spin anySpin(bool isFree) {
    Chance& chance = m_seat.chance();
    Spin spin{drawHelped(machine())};
    spin.win = evaluate(machine(), spin.face, round().lineBet, round().bet);
    if (spin.win.scatters >= 3) spin.freeSpins = moreSpins;  // those of a main spin are replaced by the mode's
    if (!isFree) return spin;

    Extras extras;
    const int factor = modes[m_choice.mode].factors[weighted(chance, factorWeights)];
    for (Hit& hit : spin.win.hits) {
      if (std::ranges::none_of(hit.cells, [&](Cell cell) { return spin.face[cell.reel][cell.row] == Wild; })) continue;
      extras.wildOdds = factor;
      spin.win.total += hit.win * (factor - 1);
      hit.win *= factor;
    }
    if (std::ranges::count(spin.face.front(), MoneyBag) && std::ranges::count(spin.face.back(), MoneyBag))
      extras.bagOdds = bagOdds[weighted(chance, bagWeights)];
    spin.win.total += extras.bagOdds * round().bet;
    spin.more = extras;
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal == "retrigger" || deal == "again" || deal == "bags") return spin.freeSpins > 0;
    if (deal.starts_with("free") && deal != "free") return spin.win.scatters == deal.back() - '0';
    if (deal != "full bags") return RoundHost::shows(spin, deal);
    const Extras* extras = std::any_cast<Extras>(&spin.more);
    return !extras || (extras->bagOdds && extras->wildOdds);
  }

  int32_t state() const {
    const Stage next = stage();
    if (next == Stage::Jackpot) return GAME_STU_JPGAME;
    return next == Stage::FreeWon ? GAME_STU_FREESTART : next == Stage::Free ? GAME_STU_FREEGAME : GAME_STU_MAINGAME;
  }

  static std::vector<pX51_LineInfo> winsOf(const Spin& spin) {
    std::vector<pX51_LineInfo> all;
    for (const Hit& hit : spin.win.hits) all.push_back({uint8_t(hit.symbol), hit.length, hit.odds, int32_t(hit.win)});
    return all;
  }

  Choice& m_choice = m_seat.kept<Choice>();
  std::string m_firstFreeSpin;  // the deal that a wish for the main spin has in store
};

const bool isHosted = addGame({.name = Vkrn_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"bags", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Voskarn"});

}  // namespace
}  // namespace backend::voskarn
