#include <algorithm>

#include "backend/fever/fever_draw.h"
#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/veltora/rules/listen.h"

namespace backend::veltora {
namespace {

using namespace ::veltora;
using enum Veltora_Protocol::Command;
using enum Veltora_Protocol::GameStatus;

constexpr int32_t done = game_result::ERR_NUM_NULL, refused = game_result::ERR_SPIN_FAILED_UNKNOWN;
constexpr int32_t lines = FeverProtocol::kLines;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};
const pX05_GameSetting settings = setting();

constexpr int cellWeights[] = {190, 176, 158, 44, 136, 112, 90, 66, 49, 28};  // from the dog to element and wild
constexpr int listenWeights[] = {14, 13, 12, 10, 12, 10, 8, 7, 17, 17};       // from the peach to the second god
constexpr int lockChances[] = {26, 25, 24, 19, 23, 22, 21, 20};        // in 100: that a turning cell brings the god
constexpr int fewestElements = 3, againInHundred = 8, mostRounds = 3;  // of one god

const Machine machine = [] {
  Machine m{.lines = linesOf({"11111", "00000", "22222", "01210", "21012", "00100", "22122", "10001", "12221"}),
            .wilds = {Veltora_Protocol::kWild},
            .alone = {Veltora_Protocol::kElement},
            .paysFromRightToo = true};
  for (int god = 1; god <= kGods; ++god) {
    const pX05_GameOdds& odds = settings.m_vecMainSymbolOdds[god - 1];
    m.pays[god] = {odds.m_odds3Symbol, odds.m_odds4Symbol, odds.m_odds5Symbol};
  }
  m.pays[Veltora_Protocol::kWild] = m.pays[Kirin];
  return m;
}();

struct Step {  // of the special games: a spin of an element's reels, or one for fifteen alike
  int element = 0, remaining = 0;
  ListenFace before{}, after{};
  int32_t combination = -1;
  bool isAgain = false;

  int32_t god = 0;  // that it plays for; 0: an element's spin
  FeverSpin spin{};
  bool isFirst = false, isEnd = false, isAllSame = false;

  int64_t win = 0;
};
struct Drawn {  // with the spin, as a whole, so that a deal can ask for its end
  std::vector<Step> steps;
  int64_t total = 0;
};
struct Progress {
  size_t played = 0;
};

std::vector<pX05_WinLine> linesFor(const Win& win) {
  std::vector<pX05_WinLine> all;
  for (const Hit& hit : win.hits) {
    pX05_WinLine& line = all.emplace_back(pX05_WinLine{hit.line, int32_t(hit.win), std::vector<uint8_t>(slot::kReels)});
    for (const Cell& cell : hit.cells) line.m_isSymbolWin[size_t(cell.reel)] = 1;
  }
  return all;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"",       "",       "",       "",       "",       "",      "",     "",     "x50",  "listen",
                         "listen", "listen", "listen", "listen", "listen", "again", "same", "same", "same", "same",
                         "same",   "all",    "all",    "all",    "all",    "all",   "same", "all"}) {}

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    m_seat.reply(VELTORA_G2U_JOIN_LOBBY_COMPLETE, done,
                 pX05_ThemeSetting{.m_iRatio = limits.ratio,
                                   .m_iMaxBet = lineBets.back() * lines,
                                   .m_iMinLineBet = lineBets.front(),
                                   .m_iMaxLineBet = lineBets.back(),
                                   .m_iMaxGate = int32_t(limits.maxGate),
                                   .m_iMinGate = int32_t(limits.minGate),
                                   .m_vecLineBet = lineBets},
                 settings, recovery(), int32_t(0));
  }

  void command(Message& in) override {
    switch (in.type) {
      case VELTORA_U2G_SPIN_REQ: {
        const auto [lineBet, count] = in.read<int32_t, int32_t>();
        return spinMain(lineBet, count);
      }
      case VELTORA_U2G_LISTENGAME_START_REQ:
        if (status() != GAME_STU_LISTENGAME || round().isSpinning) break;
        return m_seat.reply(in.type, done,
                            pX05_PKG_ListenStartAck{status(), next().element, next().remaining, counts(), wonRounds()});
      case VELTORA_U2G_ALLSAMEGAME_START_REQ:
        if (status() != GAME_STU_ALLSAMEGAME || round().isSpinning) break;
        return m_seat.reply(in.type, done,
                            pX05_PKG_AllSameStartAck{status(), elementOf(next().god), next().god, 0, wonRounds()});
      case VELTORA_U2G_LISTENGAME_SPIN_REQ:
        if (status() != GAME_STU_LISTENGAME || !take()) break;
        return tellListen(in.type);
      case VELTORA_U2G_ALLSAMEGAME_SPIN_REQ:
        if (status() != GAME_STU_ALLSAMEGAME || !take()) break;
        return tellAllSame(in.type);
      case VELTORA_U2G_SPIN_SETTLE_REQ:
      case VELTORA_U2G_LISTENGAME_SETTLE_REQ:
      case VELTORA_U2G_ALLSAMEGAME_SETTLE_REQ:
        if (!settle()) break;
        return m_seat.reply(in.type, done, status());
      case VELTORA_U2G_CHEAT_REQ:
        return cheat(in.i32());
      default:
        return;
    }
    m_seat.reply(in.type, refused);
  }

  std::optional<Frame> nextRequest() override {
    const bool isListening = status() == GAME_STU_LISTENGAME;
    if (round().isSpinning)
      return frameOf(m_progress.played == 0                     ? VELTORA_U2G_SPIN_SETTLE_REQ
                     : drawn().steps[m_progress.played - 1].god ? VELTORA_U2G_ALLSAMEGAME_SETTLE_REQ
                                                                : VELTORA_U2G_LISTENGAME_SETTLE_REQ);
    if (status() == GAME_STU_MAINGAME) return frameOf(VELTORA_U2G_SPIN_REQ, lineBets[0], lines);
    return frameOf(isListening ? VELTORA_U2G_LISTENGAME_SPIN_REQ : VELTORA_U2G_ALLSAMEGAME_SPIN_REQ);
  }

 private:
  void spinMain(int32_t lineBet, int32_t count) {
    const int32_t result =
        count == lines ? olderSpinAt(lineBet, lineBets, lines) : game_result::ERR_SPIN_FAILED_OVER_MAXBET;
    if (result <= game_result::ERR_CHARGE_FAILED_UNKNOWN)
      return m_seat.reply(VELTORA_G2U_CHARGE_FAILED, result, 0, 0, 0);
    if (result != done) return m_seat.reply(VELTORA_G2U_SPIN_ACK, result);
    m_progress.played = 0;
    const Spin& spin = round().last;
    m_seat.reply(VELTORA_G2U_SPIN_ACK, done,
                 pX05_PKG_SpinAck{status(), int32_t(spin.win.total), sent(flat(spin.face)), linesFor(spin.win),
                                  counts(), int32_t(drawn().total)});
  }

  bool take() {
    const std::vector<Step>& steps = drawn().steps;
    if (!winBonus(next().win, m_progress.played + 1 == steps.size())) return false;
    ++m_progress.played;
    return true;
  }

  void tellListen(uint8_t type) {
    const Step& step = drawn().steps[m_progress.played - 1];
    const int32_t god = godOf(step.element, step.combination);
    m_seat.reply(type, done,
                 pX05_PKG_ListenSpinAck{status(),
                                        int32_t(step.win),
                                        {step.after.begin(), step.after.end()},
                                        {step.before.begin(), step.before.end()},
                                        step.combination,
                                        step.isAgain,
                                        step.element,
                                        god,
                                        0});
  }

  void tellAllSame(uint8_t type) {
    const Step& step = drawn().steps[m_progress.played - 1];
    m_seat.reply(type, done,
                 pX05_PKG_AllSameSpinAck{status(), int32_t(step.win), sent(step.spin.face), linesFor(step.spin.win),
                                         step.isAllSame, step.isEnd});
  }

  // --- the draw

  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    slot::Face face(slot::kCells);
    for (uint8_t& cell : face) cell = uint8_t(weighted(chance, cellWeights) + 1);
    for (const char* deal : {"listen", "again", "same", "all"})
      for (int reel = 0; sought() == deal && reel < fewestElements; ++reel)
        face[size_t(reel * slot::kRows + roll(chance, slot::kRows))] = Veltora_Protocol::kElement;

    Spin spin{byReel(face)};
    spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
    Drawn drawn;
    if (std::ranges::count(face, Veltora_Protocol::kElement) >= fewestElements) {
      drawn.steps = drawSteps(face);
      spin.bonus = "listen";
    }
    drawn.total = spin.win.total;
    for (const Step& step : drawn.steps) drawn.total += step.win;
    spin.more = std::move(drawn);
    return spin;
  }

  std::vector<Step> drawSteps(const slot::Face& face) const {
    std::vector<Step> steps;
    std::vector<int32_t> gods;
    for (int element = 0; element < kElements; ++element) {
      const auto column = face.begin() + element * slot::kRows;
      for (auto left = std::count(column, column + slot::kRows, Veltora_Protocol::kElement); left > 0;) {
        const Step step = drawListen(element, int(left) - 1, gods);
        if (const int32_t god = godOf(element, step.combination)) gods.push_back(god);
        left -= !step.isAgain;
        steps.push_back(step);
      }
    }
    for (const int32_t god : gods) {
      const std::vector<Step> round = drawUntil([&] { return drawRound(god); }, [&](const std::vector<Step>& all) {
        return all.back().win > 0 || !this->round().lineBet;
      });
      steps.insert(steps.end(), round.begin(), round.end());
    }
    return steps;
  }

  Step drawListen(int element, int remaining, const std::vector<int32_t>& gods) const {
    Chance& chance = m_seat.chance();
    return drawUntil([&] {
      Step step{.element = element, .remaining = remaining};
      for (int32_t& symbol : step.before) symbol = weighted(chance, listenWeights) + 1;
      step.after = changed(step.before);
      step.combination = combinationOf(step.after);
      step.isAgain = roll(chance, 100) < againInHundred;
      if (step.combination >= 0 && step.combination < kPaying)
        step.win = settings.listenOdds(element)[size_t(step.combination)] * round().bet;
      return step;
    }, [&](const Step& step) { return std::ranges::count(gods, godOf(element, step.combination)) < mostRounds; });
  }

  std::vector<Step> drawRound(int32_t god) const {
    std::vector<Step> steps;
    for (const FeverSpin& spin :
         drawFever(m_seat.chance(), slot::Face(slot::kCells), uint8_t(god), lockChances[god - 1], kGods))
      steps.push_back({.god = god, .spin = spin});
    steps.front().isFirst = true;
    Step& last = steps.back();
    last.isEnd = true;
    last.isAllSame = std::ranges::count(last.spin.face, god) == slot::kCells;
    if (last.isAllSame) {
      last.win = settings.m_vecAllSameSymbolOdds[god - 1] * round().lineBet;
    } else {
      last.spin.win = evaluate(machine, byReel(last.spin.face), round().lineBet, round().bet);
      last.win = last.spin.win.total;
    }
    return steps;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const std::vector<Step>& steps = std::any_cast<const Drawn&>(spin.more).steps;
    const auto has = [&](auto what) { return std::ranges::any_of(steps, what); };
    const auto rounds = std::ranges::count_if(steps, &Step::isEnd);
    if (deal == "listen") return !steps.empty() && steps.size() < 6 && rounds == 0 && has(&Step::win);
    if (deal == "again") return steps.size() < 7 && rounds == 0 && has(&Step::isAgain);
    if (deal == "same") return rounds == 1 && steps.size() < 9 && !has(&Step::isAllSame);
    if (deal == "all") return rounds == 1 && has(&Step::isAllSame);
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  const Drawn& drawn() const {
    static const Drawn none;
    return round().main.more.has_value() ? std::any_cast<const Drawn&>(round().main.more) : none;
  }
  const Step& next() const { return drawn().steps[m_progress.played]; }

  int32_t status() const {
    return stage() != Stage::Bonus ? GAME_STU_MAINGAME : next().god ? GAME_STU_ALLSAMEGAME : GAME_STU_LISTENGAME;
  }

  static int32_t elementOf(int32_t god) {
    for (int32_t element = 0; element < kElements; ++element)
      if (god == godOf(element, God1) || god == godOf(element, God2)) return element;
    return 0;
  }

  std::vector<int32_t> counts() const {  // of elements, by reel
    std::vector<int32_t> all;
    for (const std::vector<int>& reel : round().main.face)
      all.push_back(int32_t(std::ranges::count(reel, Veltora_Protocol::kElement)));
    return all;
  }

  // By element, the gods that have won a round which is not over.
  std::vector<pX05_ReelAllSameIcon> wonRounds() const {
    const std::vector<Step>& steps = drawn().steps;
    const bool isSame = status() == GAME_STU_ALLSAMEGAME;
    std::vector<pX05_ReelAllSameIcon> all(kElements);
    for (size_t i = 0; i < steps.size(); ++i) {
      const bool isPlayed = i < m_progress.played, counts = isSame ? steps[i].isEnd && !isPlayed : isPlayed;
      const int32_t god = isSame ? steps[i].god : godOf(steps[i].element, steps[i].combination);
      if (counts && god) all[size_t(elementOf(god))].m_vecAllSameSymbol.push_back(god);
    }
    return all;
  }

  pX05_RecoverData recovery() const {
    const Round& r = round();
    const size_t played = m_progress.played;
    const int32_t now = status();
    const slot::Face resting{3, 5, 4, 2, 1, 6, 7, 8, 6, 5, 2, 7, 1, 6, 3};
    const bool isSame = now == GAME_STU_ALLSAMEGAME, hasTurned = isSame && !next().isFirst;
    pX05_RecoverData data{.m_iStatus = now,
                          .m_vecMainReelFace = sent(r.main.face.empty() ? resting
                                                    : hasTurned         ? drawn().steps[played - 1].spin.face
                                                                        : flat(r.main.face)),
                          .m_iCurLineBet = int32_t(r.lineBet),
                          .m_iCurSelectLine = lines,
                          .m_iCurTotalBet = int32_t(r.bet),
                          .m_iNowWin = int32_t(r.totalWin()),
                          .m_cIsFirstAllSameFlag = !hasTurned,
                          .m_iListenNum = counts(),
                          .m_vecReelAllSameInfo = wonRounds()};
    if (now == GAME_STU_LISTENGAME)
      data.m_iListenReelNO = next().element, data.m_iRemainingListenNum = next().remaining;
    if (isSame) data.m_iAllSameReelNO = elementOf(next().god), data.m_iAllSameSymbol = next().god;
    return data;
  }

  Progress& m_progress = m_seat.kept<Progress>();  // steps that were played
};

const bool isHosted = addGame({.name = Veltora_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"listen", "again", "same", "all"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Veltora"});

}  // namespace
}  // namespace backend::veltora
