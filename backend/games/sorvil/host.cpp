#include <algorithm>

#include "backend/round/round_host.h"
#include "games/slots/sorvil/rules/ways.h"

namespace backend::sorvil {
namespace {

using namespace Sorvil;

constexpr int freeSpins = 10, moreSpins = 5;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50};

const Machine& machine() {
  static const Machine made = [] {
    Machine m{.wilds = {SYMBOL_Wild}, .scatter = SYMBOL_Scatter};
    const std::vector<int> counts[] = {{10, 8, 11, 4, 11, 2, 3, 2, 1, 1, 1, 0, 1, 0, 0, 1, 1, 0, 0, 0, 0, 2},
                                       {11, 12, 2, 11, 3, 5, 3, 4, 2, 1, 0, 1, 0, 1, 0, 0, 0, 1, 0, 1, 1, 2},
                                       {8, 9, 3, 5, 7, 3, 4, 6, 1, 1, 1, 0, 0, 0, 1, 0, 1, 0, 0, 0, 1, 2},
                                       {3, 4, 7, 7, 2, 5, 1, 9, 4, 4, 0, 1, 0, 0, 0, 1, 0, 0, 1, 0, 1, 2},
                                       {4, 2, 7, 12, 7, 2, 1, 8, 6, 2, 0, 0, 1, 1, 0, 0, 0, 1, 0, 0, 0, 2}};
    for (uint32_t reel = 0; reel < slot::kReels; ++reel)
      m.strips.push_back(stripOf(counts[reel], kGameID + reel, {SYMBOL_Wild, SYMBOL_Scatter}));
    for (int symbol = 0; const auto& odds : MAIN_GAME_SYMBOL_ODDS) m.pays[symbol++] = {odds.begin(), odds.end()};
    return m;
  }();
  return made;
}

struct Drawn {
  Sorvil::Face face;
  Evaluation result;
};

// Cells can hold two symbols, so the game's own rules say what a face pays, and not the machine.
class Host : public RoundHost {
 public:
  explicit Host(Seat& seat) : RoundHost(seat, {"", "x10", "x20", "x30", "arrows", "free", "again", "five", "lose"}) {
    m_jackpot.emplace(
        seat, 9,
        SharedJackpot::Protocol{SORVIL_U2G_JPGAME_START_REQ, SORVIL_U2G_JPGAME_SPIN_REQ, SORVIL_U2G_JPGAME_SETTLE_REQ,
                                SORVIL_G2U_JPGAME_START_ACK, SORVIL_G2U_JPGAME_SPIN_ACK, SORVIL_G2U_JPGAME_SETTLE_ACK,
                                SORVIL_G2U_BROADCAST_JP_ACK, ENUM_STATE_JP, ENUM_STATE_MAIN});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    Cmd_JoinLobbyCompleted ack{.m_iIniCommandCnt = firstCount, .m_iResetCommandCnt = counterPeriod};
    ack.m_stThemeSettings = {limits.ratio,    int32_t(limits.maxGate), int32_t(limits.minGate),
                             lineBets.back(), lineBets.front(),        lineBets};
    ack.m_stGameSettings = gameSetting();
    Drawn shown{{flat(restingFace(machine())), slot::Face(slot::kCells, SYMBOL_MAX)}, {}};
    if (const Drawn* last = std::any_cast<Drawn>(&r.last.more)) shown = *last;
    ack.m_stRecoverData = {state(),
                           slot::inServerOrder(shown.face.before),
                           slot::inServerOrder(shown.face.after),
                           evaluate(shown.face, 1).lines.m_iLineLocation,
                           int32_t(r.lineBet),
                           int32_t(r.totalWin()),
                           r.freeSpins - r.freePlayed,
                           r.freePlayed,
                           r.freeSpins};
    ack.m_vecMainReel = stripsOf(machine());
    ack.m_sJPSetting = {m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()};
    m_seat.reply(SORVIL_G2U_JOIN_LOBBY_COMPLETE, 0, ack);
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == SORVIL_U2G_CHEATKEY_REQ) {
      cheat(in.i32());
      return m_seat.reply(SORVIL_G2U_CHEATKEY_ACK);
    }
    m_counter = in.i32();
    const uint8_t answer = in.type - (SORVIL_U2G_MAINGAME_SPIN_REQ - SORVIL_G2U_MAINGAME_SPIN_ACK);
    const Result result = in.type == SORVIL_U2G_MAINGAME_SPIN_REQ ? spinMain(in.i32())
                          : carryOut(in.type, answer)             ? Result::ERR_NUM_NULL
                                                                  : Result::ERR_NUM_PLAYER_STATE;
    if (result != Result::ERR_NUM_NULL) m_seat.reply(answer, result, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning)
      return frameOf(round().freePlayed ? SORVIL_U2G_FREEGAME_SETTLE_REQ : SORVIL_U2G_MAINGAME_SETTLE_REQ, counter);
    if (stage() == Stage::FreeWon || stage() == Stage::Free) return frameOf(SORVIL_U2G_FREEGAME_SPIN_REQ, counter);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    return frameOf(SORVIL_U2G_MAINGAME_SPIN_REQ, counter, lineBets[0]);
  }

 private:
  Result spinMain(int32_t lineBet) {
    const bool wantsMore = m_seat.wish == "retrigger";
    switch (const slot::ErrorCode code = spinAt(lineBet, lineBets, TOTAL_LINES)) {
      case slot::ErrorCode::NONE:
        break;
      case slot::ErrorCode::PLAYER_MONEY_OVER_MAXGATE:
        return Result::ERR_NUM_MONEY_OVER_MAXGATE;
      case slot::ErrorCode::PLAYER_MONEY_UNDER_MINGATE:
        return Result::ERR_NUM_MONEY_UNDER_MINGATE;
      default:
        return Result(code);  // the others have the same numbers
    }
    m_winsMore = wantsMore;
    const Spin& spin = round().last;
    const auto& [face, result] = drawnOf(spin);
    m_seat.answer(
        SORVIL_G2U_MAINGAME_SPIN_ACK, 0, m_counter,
        Cmd_MainGameSpinAck{result.totalWin, slot::inServerOrder(face.before), slot::inServerOrder(face.after),
                            spin.freeSpins > 0, spin.freeSpins, result.scatterOdds, result.scatterNum,
                            uint32_t(result.scatterWin), result.lines});
    return Result::ERR_NUM_NULL;
  }

  bool carryOut(uint8_t request, uint8_t answer) {
    const Round& r = round();
    if (request == SORVIL_U2G_FREEGAME_SPIN_REQ) {
      startFree();  // the first spin does
      if (std::exchange(m_winsMore, false)) m_seat.wish = "again";
      if (!spinFree()) return false;
      const auto& [face, result] = drawnOf(r.last);
      m_seat.answer(answer, 0, m_counter,
                    Cmd_FreeGameSpinAck{r.freeSpins, r.freePlayed, result.totalWin, slot::inServerOrder(face.before),
                                        slot::inServerOrder(face.after), result.scatterOdds, result.scatterNum,
                                        uint32_t(result.scatterWin), result.lines});
      return true;
    }
    if ((request != SORVIL_U2G_MAINGAME_SETTLE_REQ && request != SORVIL_U2G_FREEGAME_SETTLE_REQ) || !settle())
      return false;
    m_seat.answer(answer, 0, m_counter, state());
    return true;
  }

  Spin play(bool isFree) override {
    Spin spin{drawHelped(machine())};
    Drawn drawn{.face = {.before = flat(spin.face)}};
    drawn.face.after = expanded(drawn.face.before, isFree);
    drawn.result = evaluate(drawn.face, int32_t(round().lineBet));
    spin.win.total = drawn.result.totalWin;
    if (drawn.result.scatterNum >= 3) spin.freeSpins = isFree ? moreSpins : freeSpins;
    spin.more = std::move(drawn);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const auto& [face, result] = drawnOf(spin);
    const int32_t lineBet = int32_t(round().lineBet);
    if (deal == "retrigger" || deal == "again") return spin.freeSpins > 0;
    if (deal == "arrows")
      return !spin.freeSpins && spin.win.total && isMet(DEF_CHEATKEY_FEATURE, face, result, lineBet);
    if (deal == "five") return !spin.freeSpins && isMet(DEF_CHEATKEY_FIVEOFKIND, face, result, lineBet);
    return RoundHost::shows(spin, deal);
  }

  static const Drawn& drawnOf(const Spin& spin) { return *std::any_cast<Drawn>(&spin.more); }

  int32_t state() const {
    const Stage next = stage();
    return next == Stage::Jackpot                          ? ENUM_STATE_JP
           : next == Stage::FreeWon || next == Stage::Free ? ENUM_STATE_FREE
                                                           : ENUM_STATE_MAIN;
  }

  bool m_winsMore = false;  // the first free spin, as a deal has it
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .themes = {{"PX_Sorvil_01"}},
                               .deals = {"arrows", "free", "retrigger", "five", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Sorvil"});

}  // namespace
}  // namespace backend::sorvil
