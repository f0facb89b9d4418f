#include <algorithm>

#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/pelmora/rules/garden.h"

namespace backend::pelmora {
namespace {

using namespace ::pelmora;
using enum Pelmora_Protocol::Command;
using enum Pelmora_Protocol::GameState;
using enum Pelmora_Protocol::Symbol;

constexpr int16_t successful = 0;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
constexpr int pickJackpot = 9;
constexpr double catChance = 0.055, fireCatChance = 0.008, wholeChance = 0.3, feverChance = 0.008;
constexpr int roundWeights[] = {3, 3, 2, 2}, fewestRounds = 5;
constexpr int oddsWeights[] = {3, 4, 3};                                   // of what a watch shows
constexpr int doubleWild = SYMBOL_FEVER + 1, tripleWild = doubleWild + 1;  // both are sent as wilds

enum Mode { Main, Fever };

Machine machineOf(Mode mode) {
  Machine m{.lines = linesOf({std::begin(slot::kTwentyFiveLines), slot::kTwentyFiveLines + Pelmora_Protocol::kLines}),
            .wilds = {SYMBOL_WILD, doubleWild, tripleWild},
            .alone = {SYMBOL_FEVER},
            .factors = {{doubleWild, 2}, {tripleWild, 3}}};
  for (int symbol = SYMBOL_WILD; const auto& odds : kPays) m.pays[symbol++] = {odds[0], odds[1], odds[2]};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{1, 4, 4, 5, 5, 6, 7, 7, 8, 8, 8, 0};
    if (mode == Main && reel % 2 == 0) counts[SYMBOL_FEVER] = 3;
    if (mode == Main && reel % 2 == 1) counts[SYMBOL_WILD] = 2;
    m.strips.push_back(stripOf(counts, Pelmora_Protocol::kGameID + reel + 10 * mode, {SYMBOL_FEVER}));
  }
  return m;
}
const Machine machines[] = {machineOf(Main), machineOf(Fever)};

struct Drawn {
  Face last, allSame;  // after the cat, and after the fire cat
  Win lines, linesAllSame;
  int fireSymbol = 0;
  int64_t allSameWin = 0;
  int rabbitRow = 0, watch = 1;  // counted from the bottom; what the next watch shows
};

int& at(Face& face, int entry) { return face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)]; }

std::vector<std::string> testKeys() {
  std::vector<std::string> keys{"", "x10", "x20", "x30", "cats", "cat", "fever", "fever2", "fever3"};
  for (const char* kind : {"same", "some"})
    for (int symbol = SYMBOL_PELMORA; symbol <= SYMBOL_CUP; ++symbol) keys.push_back(kind + std::to_string(symbol));
  return keys;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat) : RoundHost(seat, testKeys()) {
    m_jackpot.emplace(seat, pickJackpot,
                      SharedJackpot::Protocol{PELMORA_U2G_JPGAME_START_REQ, PELMORA_U2G_JPGAME_SPIN_REQ,
                                              PELMORA_U2G_JPGAME_SETTLE_REQ, PELMORA_G2U_JPGAME_START_ACK,
                                              PELMORA_G2U_JPGAME_SPIN_ACK, PELMORA_G2U_JPGAME_SETTLE_ACK,
                                              PELMORA_G2U_BROADCAST_JP_ACK, GAME_STU_JPGAME, GAME_STU_MAINGAME});
  }

  void joined() override {
    const Round& r = round();
    const Limits& limits = m_seat.theme().limits;
    const bool isFever = state() == GAME_STU_FEVERGAME;
    const std::vector<uint8_t> face = sent(!r.bet    ? Face{}
                                           : isFever ? drawn().last
                                                     : std::any_cast<const Drawn&>(r.main.more).last);
    m_seat.reply(PELMORA_G2U_JOIN_LOBBY_COMPLETE, successful,
                 Pelmora_JoinAck{.m_themeSetting = {uint16_t(limits.ratio),
                                                    {lineBets.begin(), lineBets.end()},
                                                    int32_t(limits.maxGate),
                                                    int32_t(limits.minGate),
                                                    m_jackpot->values(),
                                                    SharedJackpot::levels()},
                                 .nextStatus = isFever ? GAME_STU_FEVERGAME : GAME_STU_MAINGAME,
                                 .MainGameBet = int16_t(isFever ? r.lineBet : 0),
                                 .MainSymbolFace = face,
                                 .Win = uint32_t(isFever ? r.totalWin() : 0),
                                 .FeverRound = uint8_t(r.freePlayed),
                                 .FeverSymbolNum = uint8_t(isFever ? kFeverCells.size() : 0),
                                 .FeverRabbitOdds = uint32_t(r.bet ? drawn().watch : 1),
                                 .FeverRabbitIndex = uint32_t(r.bet ? drawn().rabbitRow : 0),
                                 .LastMainSymbolFace = face,
                                 .JpMode = m_jackpot->mode()});
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    switch (in.type) {
      case PELMORA_U2G_SPIN_REQ:
        return spinMain(in.i32());
      case PELMORA_U2G_CHEAT_REQ:
        return cheat(in.i32());
      case PELMORA_U2G_FREEGAME_SPIN_REQ:
        if (const int32_t played = in.i32(); state() != GAME_STU_FEVERGAME || played != round().freePlayed) break;
        startFree();  // the first round begins it
        if (!spinFree()) break;
        return answerFever();
      case PELMORA_U2G_SETTLE_REQ:
      case PELMORA_U2G_FREEGAME_SETTLE_REQ:
        if (in.type != settleRequest() || !settle()) break;
        return m_seat.reply(uint8_t(in.type - toAnswer), successful);
      default:
        break;
    }
    m_seat.reply(uint8_t(in.type - toAnswer), int16_t(game_result::ERR_SPIN_FAILED_UNKNOWN));
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(settleRequest());
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    if (stage() != Stage::Main) return frameOf(PELMORA_U2G_FREEGAME_SPIN_REQ, int32_t(round().freePlayed));
    return frameOf(PELMORA_U2G_SPIN_REQ, lineBets[0]);
  }

 private:
  static constexpr int toAnswer = PELMORA_U2G_SPIN_REQ - PELMORA_G2U_SPIN_ACK;

  const Drawn& drawn() const { return std::any_cast<const Drawn&>(round().last.more); }
  uint8_t state() const {
    return stage() == Stage::Main      ? GAME_STU_MAINGAME
           : stage() == Stage::Jackpot ? GAME_STU_JPGAME
                                       : GAME_STU_FEVERGAME;
  }
  uint8_t settleRequest() const {
    return round().freePlayed > 0 ? PELMORA_U2G_FREEGAME_SETTLE_REQ : PELMORA_U2G_SETTLE_REQ;
  }

  void spinMain(int32_t lineBet) {
    const int32_t result = olderSpinAt(lineBet, lineBets, Pelmora_Protocol::kLines);
    if (result != successful) return m_seat.reply(PELMORA_G2U_SPIN_ACK, int16_t(result));
    const Spin& spin = round().last;
    const Drawn& all = drawn();
    m_seat.reply(PELMORA_G2U_SPIN_ACK, successful,
                 Pelmora_SpinAck{.nextStatus = state(),
                                 .MainSymbolFace = sent(spin.face),
                                 .LastMainSymbolFace = sent(all.last),
                                 .AllSameSymbolFace = sent(all.allSame),
                                 .WinLineInfo = linesFor(all.lines),
                                 .WinLineInfoAllSame = linesFor(all.linesAllSame),
                                 .FireCatSymbol = uint8_t(all.fireSymbol),
                                 .AllSameSymbol = uint8_t(all.allSameWin ? all.fireSymbol : 0),
                                 .AllSameOdds = uint32_t(all.allSameWin / round().bet),
                                 .AllSameWin = uint32_t(all.allSameWin),
                                 .Win = uint32_t(spin.win.total),
                                 .FeatureFlag = all.last != spin.face,
                                 .FeverRabbitIndex = uint32_t(all.rabbitRow),
                                 .FeverRabbitOdds = uint32_t(all.watch)});
  }

  void answerFever() {
    const Round& r = round();
    m_seat.reply(PELMORA_G2U_FREEGAME_SPIN_ACK, successful,
                 Pelmora_FeverSpinAck{.nextStatus = state(),
                                      .FeverRound = uint8_t(r.freePlayed - 1),
                                      .MainSymbolFace = sent(r.last.face),
                                      .Win = uint32_t(r.last.win.total),
                                      .FeverSymbolNum = uint8_t(kFeverCells.size()),
                                      .FeverRabbitOdds = uint32_t(drawn().watch),
                                      .WinLineInfo = linesFor(r.last.win)});
  }

  static std::vector<uint8_t> sent(const Face& face) {
    slot::Face cells = flat(face.empty() ? restingFace(machines[Main]) : face);
    for (uint8_t& symbol : cells)
      if (symbol >= doubleWild) symbol = SYMBOL_WILD;
    return slot::inServerOrder(cells);
  }

  static std::vector<pX20_WinLine> linesFor(const Win& win) {
    std::vector<pX20_WinLine> lines(Pelmora_Protocol::kLines);
    for (int32_t number = 0; pX20_WinLine & line : lines)
      line = {.LineNum = number++, .WinPos = std::vector<uint8_t>(slot::kReels, slot::kNoCell)};
    for (const Hit& hit : win.hits) {
      pX20_WinLine& line = lines.at(size_t(hit.line));
      line.Extra = hit.factor;
      line.Odds = hit.odds;
      line.LineWin = int32_t(hit.win);
      for (const Cell& cell : hit.cells)
        line.WinPos[size_t(cell.reel)] = slot::positionOf(cell.reel * slot::kRows + cell.row);
    }
    return lines;
  }

  // --- the draw

  Spin play(bool isFree) override {
    if (isFree) return playFever();
    Chance& chance = m_seat.chance();
    const std::string& deal = sought();
    Spin spin{drawHelped(machines[Main])};
    if (happens(chance, deal.starts_with("fever") ? 1 : feverChance))
      for (const int entry : kFeverCells) at(spin.face, entry) = SYMBOL_FEVER;
    Drawn all{.last = spin.face, .rabbitRow = roll(chance, slot::kRows), .watch = 1 + weighted(chance, oddsWeights)};
    if (happens(chance, deal.starts_with("cat") ? 1 : catChance)) throwBombs(all.last, deal == "cats" ? 5 : 2);
    all.lines = evaluate(machines[Main], all.last, round().lineBet, round().bet);
    all.allSame = all.last;
    const bool isFever =
        std::ranges::all_of(kFeverCells, [&](int entry) { return at(spin.face, entry) == SYMBOL_FEVER; });
    const bool isFire = deal.starts_with("same") || deal.starts_with("some");
    if (!isFever && happens(chance, isFire ? 1 : fireCatChance)) playFireCat(all);
    if (isFever) spin.freeSpins = fewestRounds + weighted(chance, roundWeights);
    spin.win = all.lines;
    spin.win.total += all.linesAllSame.total + all.allSameWin;
    spin.more = std::move(all);
    return spin;
  }

  void throwBombs(Face& face, int fewest) const {
    Chance& chance = m_seat.chance();
    std::array<int, slot::kCells> cells = bombOrder();
    mix(chance, cells);
    for (int bombs = fewest + roll(chance, 3); const int entry : cells)
      if (at(face, entry) != SYMBOL_FEVER && bombs-- > 0) at(face, entry) = SYMBOL_WILD;
  }

  // The fire cat turns what it hits into one symbol: all cells that are not wild, or some of them.
  void playFireCat(Drawn& all) const {
    Chance& chance = m_seat.chance();
    const std::string& deal = sought();
    const bool isNamed = deal.size() > 4,
               isWhole = deal.empty() ? happens(chance, wholeChance) : deal.starts_with("same");
    all.fireSymbol =
        isNamed && deal[0] == 's' ? std::stoi(deal.substr(4)) : between(chance, SYMBOL_PELMORA, SYMBOL_CUP);
    for (int entry = 0; entry < slot::kCells; ++entry)
      if (at(all.allSame, entry) != SYMBOL_WILD && (isWhole || happens(chance, 0.3)))
        at(all.allSame, entry) = all.fireSymbol;
    if (all.allSame == all.last) return;
    if (isWhole)
      all.allSameWin = kPays[size_t(all.fireSymbol)][3] * round().bet;
    else
      all.linesAllSame = evaluate(machines[Main], all.allSame, round().lineBet, round().bet);
  }

  Spin playFever() const {
    Chance& chance = m_seat.chance();
    const int played = round().freePlayed + 1, row = drawn().rabbitRow;
    Spin spin{draw(machines[Fever], chance)};
    for (const int entry : {rabbitCell(played, row), heroineCell(played, row)})
      if (entry != kNowhere) at(spin.face, entry) = SYMBOL_WILD;
    if (const int entry = numberCell(played, row); entry != kNowhere)
      at(spin.face, entry) = drawn().watch == 1 ? int(SYMBOL_WILD) : doubleWild + drawn().watch - 2;
    spin.win = evaluate(machines[Fever], spin.face, round().lineBet, round().bet);
    spin.more =
        Drawn{.last = spin.face, .allSame = spin.face, .rabbitRow = row, .watch = 1 + weighted(chance, oddsWeights)};
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& all = std::any_cast<const Drawn&>(spin.more);
    const bool isWild = all.last != spin.face, isFire = all.allSame != all.last;
    if (deal.starts_with("fever")) return spin.freeSpins > 0 && (deal.size() == 5 || all.watch == deal.back() - '0');
    if (deal.starts_with("cat")) return isWild && !isFire && !spin.freeSpins && spin.win.total > 0;
    if (deal.starts_with("same")) return isFire && all.allSameWin > 0;
    if (deal.starts_with("some")) return isFire && all.linesAllSame.total > 0;
    return RoundHost::shows(spin, deal) && !isWild && !isFire;
  }
};

const bool isHosted = addGame({.name = Pelmora_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"cat", "same", "some", "fever", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Pelmora"});

}  // namespace
}  // namespace backend::pelmora
