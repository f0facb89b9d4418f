#include <algorithm>
#include <numeric>

#include "backend/uncounted/uncounted_host.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/obrenth/rules/faces.h"

namespace backend::obrenth {
namespace {

using namespace ::obrenth;
using enum Obrenth_Protocol::Symbol;

constexpr int fewestLamps = 3, lampOdds[] = {2, 10, 100};  // for three, four and five, times the bet
constexpr double giantChance = 0.012, bagChance = 0.01;    // in the main game
constexpr int strikeWeights[] = {30, 40, 20, 10};          // for one to four
constexpr int bagOdds[] = {3, 5, 8, 12, 20, 30}, bagWeights[] = {30, 30, 20, 12, 6, 2};

Machine machineOf(bool isFree) {
  Machine m{.lines = linesOf({std::begin(slot::kTwentyFiveLines), slot::kTwentyFiveLines + Obrenth_Protocol::kLines}),
            .pays = {{SYMBOL_10, {3, 12, 50}},
                     {2, {3, 12, 50}},
                     {3, {4, 15, 60}},
                     {4, {5, 20, 80}},
                     {5, {5, 20, 80}},
                     {SYMBOL_KNIFE, {12, 50, 200}},
                     {7, {15, 60, 250}},
                     {8, {20, 100, 400}},
                     {SYMBOL_OBRENTH, {30, 150, 1000}}},
            .wilds = {SYMBOL_LAMP}};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel)
    m.strips.push_back(
        stripOf({0, 8, 8, 7, 7, 6, 5, 5, 4, 3, 2}, Obrenth_Protocol::kGameID + reel + 10 * isFree, {SYMBOL_LAMP}));
  return m;
}
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
const Machine machines[] = {machineOf(false), machineOf(true)};

struct Drawn {
  Face after;  // the giant has struck, or the symbol has grown
  int64_t lampWin = 0, bag = 0;
  int symbol = 0;    // of the free games that the spin wins
  std::string wish;  // for them
  Win grown;         // a free spin's second one
};

class Host : public UncountedHost {
 public:
  explicit Host(Seat& seat)
      : UncountedHost(seat,
                      {"free0", "free1", "free2", "free3", "free4", "free5", "free6", "free7", "free8", "free9", "bag",
                       "again", "x10", "x20", "x30", "giant"},
                      {.lines = Obrenth_Protocol::kLines, .lineBets = lineBets}) {
    m_jackpot.reset();
  }

  void joined() override {
    pX12_GameSetting settings{.m_vecMainSymbolOdds = oddsOf(machines[0], SYMBOL_LAMP + 1)};
    settings.m_vecMainSymbolOdds[SYMBOL_LAMP] = {lampOdds[2], lampOdds[1], lampOdds[0]};
    const Limits& limits = m_seat.theme().limits;
    const slot::ThemeInfo theme{.m_iRatio = limits.ratio,
                                .m_iMaxBet = lineBets.back() * Obrenth_Protocol::kLines,
                                .m_iMinLineBet = lineBets.front(),
                                .m_iMaxLineBet = lineBets.back(),
                                .m_iMaxGate = int32_t(limits.maxGate),
                                .m_iMinGate = int32_t(limits.minGate),
                                .m_vecLineBet = lineBets};
    m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, RESULT_SUCCESSFUL, theme, settings, recovery(), 0,
                 Slot_ReelInfo{stripsOf(machines[0]), stripsOf(machines[1])});
  }

 private:
  static const Drawn& drawn(const Spin& spin) { return std::any_cast<const Drawn&>(spin.more); }
  static std::vector<int32_t> sentFromBelow(const Face& face) { return sent(turned(flat(face))); }

  static std::vector<pX12_WinLine> linesOf(const Win& win) {
    std::vector<pX12_WinLine> lines;
    for (const Hit& hit : win.hits) {
      pX12_WinLine& line = lines.emplace_back(hit.line, int32_t(hit.win), std::vector<int8_t>(slot::kReels, -1));
      for (const Cell cell : hit.cells)
        line.m_isSymbolWin[size_t(cell.reel)] = int8_t(slot::positionOf(cell.reel * slot::kRows + cell.row));
    }
    return lines;
  }

  void answerSpin() override {
    const Spin& spin = round().last;
    const Drawn& more = drawn(spin);
    m_seat.reply(
        G2U_SPIN_ACK, RESULT_SUCCESSFUL,
        pX12_SpinAck{state(), more.symbol, int32_t(spin.win.total), int8_t(more.bag > 0), int32_t(more.lampWin),
                     sentFromBelow(more.after), linesOf(spin.win), sentFromBelow(spin.face)});
  }

  bool special(Message& in) override {
    if (in.type == U2G_FREEGAME_START_REQ) {
      if (!startFree()) return false;
      m_seat.reply(in.type, RESULT_SUCCESSFUL, state(), round().freeSpins, drawn(round().main).symbol);
      return true;
    }
    if (in.type != U2G_FREEGAME_SPIN_REQ) return false;
    startFree();  // who comes back is not asked to start again
    if (!spinFree()) return false;
    const Round& r = round();
    const Drawn& more = drawn(r.last);
    m_seat.reply(in.type, RESULT_SUCCESSFUL,
                 pX12_FreeSpinAck{state(), r.freeSpins - r.freePlayed, drawn(r.main).symbol, int32_t(r.last.win.total),
                                  int32_t(more.grown.total), int32_t(r.freeWin), int32_t(more.lampWin),
                                  int8_t(r.last.freeSpins > 0), sentFromBelow(r.last.face), sentFromBelow(more.after),
                                  linesOf(r.last.win), linesOf(more.grown)});
    return true;
  }

  // --- the draw

  Spin play(bool isFree) override {
    Spin spin{draw(machines[isFree], m_seat.chance())};
    return isFree ? playFree(std::move(spin)) : playMain(std::move(spin));
  }

  void put(int symbol, int reels, Face& face) const {
    for (int reel = 0; reel < reels; ++reel)
      if (!std::ranges::count(face[size_t(reel)], symbol))
        face[size_t(reel)][roll(m_seat.chance(), slot::kRows)] = symbol;
  }

  // What the lines pay on a face; lamps pay wherever they are, and win free games.
  void pay(Spin& spin, Drawn& more, const Face& face, bool isFree) const {
    spin.win = evaluate(machines[isFree], face, round().lineBet, round().bet);
    const int lamps = std::min(countOf(face, SYMBOL_LAMP), int(slot::kReels));
    if (lamps < fewestLamps) return;
    more.lampWin = lampOdds[lamps - fewestLamps] * round().bet;
    spin.win.total += more.lampWin;
    spin.freeSpins = Obrenth_Protocol::kFreeTimes;
  }

  Spin playMain(Spin spin) const {
    Chance& chance = m_seat.chance();
    Drawn more;
    if (sought().starts_with("free") || sought() == "again") put(SYMBOL_LAMP, fewestLamps, spin.face);
    if (sought() == "x30") put(SYMBOL_OBRENTH, slot::kReels, spin.face);
    more.after = spin.face;
    if (happens(chance, sought() == "giant" ? 1 : giantChance)) strike(more.after);
    pay(spin, more, more.after, false);
    if (spin.freeSpins) {
      more.symbol = between(chance, SYMBOL_10, SYMBOL_OBRENTH);
      more.wish = sought();
    } else if (sought() == "bag" || (sought().empty() && happens(chance, bagChance))) {
      more.bag = bagOdds[weighted(chance, bagWeights)] * round().bet;
      spin.win.total += more.bag;
    }
    spin.more = std::move(more);
    return spin;
  }

  void strike(Face& face) const {
    std::vector<int> entries(slot::kCells);
    std::iota(entries.begin(), entries.end(), 0);
    mix(m_seat.chance(), entries);
    entries.resize(size_t(weighted(m_seat.chance(), strikeWeights) + 1));
    for (const int entry : entries) face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)] = SYMBOL_LAMP;
  }

  Spin playFree(Spin spin) {
    const int symbol = drawn(round().main).symbol;
    const std::string& wish = drawn(round().main).wish;
    if (wish == "again" && round().freePlayed == 0) put(SYMBOL_LAMP, fewestLamps, spin.face);
    Drawn more;
    pay(spin, more, spin.face, true);
    grow(spin, more, symbol);
    if (wish == "free0" && spin.win.total > 0) return play(true);
    spin.more = std::move(more);
    return spin;
  }

  // The symbol fills its reels, and pays on every line for as many as they are, wherever they stand.
  void grow(Spin& spin, Drawn& more, int symbol) const {
    more.after = spin.face;
    std::vector<int> reels;
    for (int reel = 0; reel < slot::kReels; ++reel)
      if (std::ranges::count(spin.face[size_t(reel)], symbol)) reels.push_back(reel);
    if (reels.size() < 3) return;
    const Machine& machine = machines[1];
    for (const int reel : reels) std::ranges::fill(more.after[size_t(reel)], symbol);
    for (int line = 0; line < Obrenth_Protocol::kLines; ++line) {
      Hit hit{.symbol = symbol, .line = line, .length = int(reels.size())};
      hit.odds = machine.pays.at(symbol)[reels.size() - 3];
      hit.win = hit.odds * round().lineBet;
      for (const int reel : reels) hit.cells.push_back({reel, machine.lines[size_t(line)][size_t(reel)]});
      more.grown.total += hit.win;
      more.grown.hits.push_back(std::move(hit));
    }
    spin.win.total += more.grown.total;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& more = drawn(spin);
    if (deal == "bag") return more.bag > 0;
    if (deal == "giant") return more.after != spin.face && !spin.freeSpins && spin.win.total > 0;
    if (deal == "again" || deal == "free0") return spin.freeSpins > 0;
    if (deal.size() == 5 && deal.starts_with("free")) return spin.freeSpins > 0 && more.symbol == deal.back() - '0';
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  pX12_RecoverData recovery() const {
    const Round& r = round();
    const bool isFree = state() == GAME_STU_FREEGAME;
    pX12_RecoverData data{.m_status = isFree,
                          .m_NextStatus = isFree,
                          .m_curLineBet = int32_t(r.lineBet),
                          .m_curSelectLine = Obrenth_Protocol::kLines,
                          .m_RemainFreeTimes = r.freeSpins - r.freePlayed,
                          .m_NowTotalWin = int32_t(r.totalWin()),
                          .m_NowBet = int32_t(r.bet)};
    data.m_mainReelFace = sentFromBelow(r.main.face.empty() ? restingFace(machines[0]) : drawn(r.main).after);
    data.m_specialReelFace = r.freePlayed > 0 ? sentFromBelow(drawn(r.last).after) : data.m_mainReelFace;
    if (isFree) data.m_FreeSymbol = drawn(r.main).symbol;
    return data;
  }
};

const bool isHosted = addGame({.name = Obrenth_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"giant", "bag", "free", "again"},
                               .host = hostOf<Host>,
                               .title = "Obrenth"});

}  // namespace
}  // namespace backend::obrenth
