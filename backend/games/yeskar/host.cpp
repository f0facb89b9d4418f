#include <algorithm>
#include <numeric>

#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/yeskar/rules/deck.h"

namespace backend::yeskar {
namespace {

using namespace ::yeskar;
using enum Yeskar_Protocol::Command;
using enum Yeskar_Protocol::GameState;
using enum Yeskar_Protocol::Symbol;

const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
constexpr int32_t successful = 0;
constexpr int fewestScatters = 3, chainLength = 3, wheelJackpot = 11;
constexpr double bombChance = 0.042, secondBombChance = 0.3, wildChance = 0.085;

enum Mode { Main, Free };

Machine machineOf(Mode mode) {
  Machine m{.lines = linesOf({std::begin(slot::kTwentyFiveLines), slot::kTwentyFiveLines + Yeskar_Protocol::kLines}),
            .pays = {{SYMBOL_WILD, {10, 50, 250, 1000}},
                     {SYMBOL_CAPTAIN, {1, 3, 18, 80, 400}},
                     {SYMBOL_BADGUY, {2, 12, 50, 250}},
                     {SYMBOL_WOMAN, {2, 10, 40, 200}},
                     {SYMBOL_HELM, {8, 30, 120}},
                     {SYMBOL_SPYGLASS, {6, 25, 100}},
                     {SYMBOL_LANTERN, {5, 20, 80}},
                     {SYMBOL_A, {3, 8, 30}},
                     {SYMBOL_K, {3, 8, 30}},
                     {SYMBOL_Q, {2, 6, 25}},
                     {SYMBOL_J, {2, 6, 25}}},
            .wilds = {SYMBOL_WILD},
            .alone = {SYMBOL_BOMB, SYMBOL_SCATTER},
            .paysFromRightToo = true,
            .scatter = SYMBOL_SCATTER};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{0, 3, 4, 5, 5, 6, 6, 8, 8, 9, 9, 0, mode == Main ? 2 : 0};
    if (mode == Main && reel > 0 && reel < kLastReel) counts[SYMBOL_WILD] = 1;
    m.strips.push_back(stripOf(counts, Yeskar_Protocol::kGameID + reel + 10 * mode, {SYMBOL_SCATTER}));
  }
  return m;
}
const Machine machines[] = {machineOf(Main), machineOf(Free)};

using Chain = std::vector<int32_t>;  // entries, each beside the one before it
struct Drawn {
  Face blown;  // after the bombs
  std::vector<Chain> chains;
};

int& at(Face& face, int entry) { return face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)]; }

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat) : RoundHost(seat, {"", "lose", "x10", "x20", "x30", "free", "free", "bomb", "bombs"}) {
    m_jackpot.emplace(
        seat, wheelJackpot,
        SharedJackpot::Protocol{Yeskar_U2G_JPGAME_START_REQ, Yeskar_U2G_JPGAME_SPIN_REQ, Yeskar_U2G_JPGAME_SETTLE_REQ,
                                Yeskar_G2U_JPGAME_START_ACK, Yeskar_G2U_JPGAME_SPIN_ACK, Yeskar_G2U_JPGAME_SETTLE_ACK,
                                Yeskar_G2U_BROADCAST_JP_ACK});
  }

  void joined() override {
    pX44_GameSetting settings;
    for (int symbol = SYMBOL_WILD; symbol <= SYMBOL_J; ++symbol) {
      std::vector<int> odds = machines[Main].pays.at(symbol);
      odds.insert(odds.begin(), slot::kReels - odds.size(), 0);
      settings.m_vecMainSymbolOdds.push_back({odds[4], odds[3], odds[2], odds[1], odds[0]});
    }
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(
        Yeskar_G2U_JOIN_LOBBY_COMPLETE, successful,
        pX44_ThemeSetting{limits.ratio, lineBets.back() * Yeskar_Protocol::kLines, lineBets.front(), lineBets.back(),
                          int32_t(limits.maxGate), int32_t(limits.minGate), lineBets, SharedJackpot::levels()},
        settings, recovery(), Slot_ReelInfo{stripsOf(machines[Main]), stripsOf(machines[Free])}, m_jackpot->values(),
        m_jackpot->mode());
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case Yeskar_U2G_MAIN_SPIN_REQ:
        return spinMain(in.i32());
      case Yeskar_U2G_CHEAT_REQ:
        return cheat(in.i32());
      case Yeskar_U2G_FREEGAME1_SPIN_REQ:
        startFree();  // the first spin begins them
        if (!spinFree()) break;
        return answerFreeSpin();
      case Yeskar_U2G_MAIN_SETTLE_REQ:
      case Yeskar_U2G_FREEGAME1_SETTLE_REQ:
        if (in.type != settleRequest() || !settle()) break;
        return m_seat.reply(in.type, successful, state());
      default:
        break;
    }
    m_seat.reply(in.type, int32_t(game_result::ERR_SPIN_FAILED_UNKNOWN));
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(settleRequest());
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    if (stage() != Stage::Main) return frameOf(Yeskar_U2G_FREEGAME1_SPIN_REQ);
    return frameOf(Yeskar_U2G_MAIN_SPIN_REQ, lineBets[0]);
  }

 private:
  int32_t state() const {
    return stage() == Stage::Main ? GAME_STU_MAINGAME : stage() == Stage::Jackpot ? GAME_STU_JPGAME : GAME_STU_FREEGAME;
  }
  uint8_t settleRequest() const {
    return round().freePlayed > 0 ? Yeskar_U2G_FREEGAME1_SETTLE_REQ : Yeskar_U2G_MAIN_SETTLE_REQ;
  }

  void spinMain(int32_t lineBet) {
    const int32_t result = olderSpinAt(lineBet, lineBets, Yeskar_Protocol::kLines);
    if (result != successful) return m_seat.reply(Yeskar_G2U_MAIN_SPIN_ACK, result);
    const Spin& spin = round().last;
    const Drawn& drawn = std::any_cast<const Drawn&>(spin.more);
    pX44_SpinAck ack{state(),
                     int32_t(spin.win.total),
                     int32_t(drawn.chains.size()),
                     sent(flat(spin.face)),
                     sent(flat(drawn.blown)),
                     Chain(chainLength),
                     {},
                     linesFor(spin.win)};
    if (!drawn.chains.empty()) ack.m_iBomb1Seq = drawn.chains[0];
    if (drawn.chains.size() > 1) ack.m_iBomb2Seq = drawn.chains[1];
    m_seat.reply(Yeskar_G2U_MAIN_SPIN_ACK, successful, ack);
  }

  void answerFreeSpin() {
    const Round& r = round();
    m_seat.reply(Yeskar_G2U_FREEGAME1_SPIN_ACK, successful,
                 pX44_FreeSpinAck{state(), r.freeSpins - r.freePlayed, int32_t(r.last.win.total), int32_t(r.freeWin),
                                  int32_t(r.totalWin()), sent(flat(r.last.face)), linesFor(r.last.win)});
  }

  static std::vector<pX44_WinLine> linesFor(const Win& win) {
    std::vector<pX44_WinLine> lines;
    for (const Hit& hit : win.hits) {
      pX44_WinLine& line =
          lines.emplace_back(hit.line + (hit.isFromRight ? Yeskar_Protocol::kLines : 0), int32_t(hit.win));
      for (const Cell& cell : hit.cells) line.iLineSymbolSpace.push_back(cell.reel * slot::kRows + cell.row);
    }
    return lines;
  }

  // --- the draw

  Spin play(bool isFree) override {
    if (isFree) return playFree();
    Chance& chance = m_seat.chance();
    Spin spin{drawHelped(machines[Main])};
    if (sought() == "free")
      for (int reel = 0; reel < fewestScatters; ++reel)
        if (std::vector<int>& column = spin.face[size_t(reel)]; !std::ranges::count(column, SYMBOL_SCATTER))
          column[roll(chance, slot::kRows)] = SYMBOL_SCATTER;
    Drawn drawn{spin.face, {}};
    if (happens(chance, sought().starts_with("bomb") ? 1 : bombChance)) addChain(spin.face, drawn);
    if (!drawn.chains.empty() && happens(chance, sought() == "bombs" ? 1 : secondBombChance))
      addChain(spin.face, drawn);
    spin.win = evaluate(machines[Main], drawn.blown, round().lineBet, round().bet);
    if (countOf(spin.face, SYMBOL_SCATTER) >= fewestScatters) spin.freeSpins = Yeskar_Protocol::kFreeTimes;
    spin.more = std::move(drawn);
    return spin;
  }

  // A bomb comes to lie somewhere, and the fuse runs from cell to cell. Neither touches a scatter or the other chain.
  void addChain(Face& landed, Drawn& drawn) const {
    const auto isFree = [&](int entry) {
      const int symbol = at(drawn.blown, entry);
      return symbol != SYMBOL_SCATTER && symbol != SYMBOL_WILD;
    };
    Chance& chance = m_seat.chance();
    Chain chain;
    std::vector<int> ways(slot::kCells);
    std::iota(ways.begin(), ways.end(), 0);
    while (int(chain.size()) < chainLength) {
      std::erase_if(ways, [&](int entry) { return !isFree(entry) || std::ranges::count(chain, entry); });
      if (ways.empty()) return;
      const int entry = oneOf(chance, ways);
      chain.push_back(entry);
      ways.clear();
      if (entry % slot::kRows > 0) ways.push_back(entry - 1);
      if (entry % slot::kRows < slot::kRows - 1) ways.push_back(entry + 1);
      if (entry >= slot::kRows) ways.push_back(entry - slot::kRows);
      if (entry + slot::kRows < slot::kCells) ways.push_back(entry + slot::kRows);
    }
    at(landed, chain[0]) = SYMBOL_BOMB;
    for (const int entry : chain) at(drawn.blown, entry) = SYMBOL_WILD;
    drawn.chains.push_back(std::move(chain));
  }

  // The wilds of the last spin have fallen by a row, and others come with the reels.
  Spin playFree() const {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machines[Free], chance)};
    for (int entry = 0; entry < slot::kCells; ++entry)
      if (staysAt(entry) && happens(chance, wildChance)) at(spin.face, entry) = SYMBOL_WILD;
    if (round().freePlayed > 0)
      for (const int entry : wildsThatStay(flat(round().last.face)))
        if (fallen(entry) != kOffTheReels) at(spin.face, fallen(entry)) = SYMBOL_WILD;
    spin.win = evaluate(machines[Free], spin.face, round().lineBet, round().bet);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const size_t chains = spin.more.has_value() ? std::any_cast<const Drawn&>(spin.more).chains.size() : 0;
    if (deal.starts_with("bomb")) return !spin.freeSpins && chains == (deal == "bomb" ? 1 : 2) && spin.win.total > 0;
    return RoundHost::shows(spin, deal) && chains == 0;
  }

  // --- where the player stands

  pX44_RecoverData recovery() const {
    const Round& r = round();
    const std::vector<int32_t> main = sent(shown(r.main, machines[Main]));
    const bool isFree = state() == GAME_STU_FREEGAME;
    return {.iStatus = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
            .iMainReelFace = main,
            .iFree1ReelFace = r.freePlayed > 0 ? sent(flat(r.last.face)) : main,
            .iCurLineBet = int32_t(r.lineBet),
            .iTotalMainWin = int32_t(r.main.win.total),
            .iTotalFreeWin = int32_t(r.freeWin),
            .iRemainingFreeTimes = r.freeSpins - r.freePlayed};
  }
};

const bool isHosted = addGame({.name = Yeskar_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"bomb", "bombs", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Yeskar"});

}  // namespace
}  // namespace backend::yeskar
