#include <algorithm>

#include "backend/slots/sent.h"
#include "backend/slots/slot_host.h"
#include "games/slots/fennow_plus/rules/patterns.h"

namespace backend::fennow_plus {
namespace {

using namespace FennowPlus;

constexpr int freeSpins = 10, tigerOdds = 9, monkeyOdds = 3;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50, 60};

// The bonus games, from the smallest prize; times the total bet.
const std::vector<int32_t> balloonOdds{2, 3, 5, 10, 16, 25, 40}, secretOdds{5, 10, 20, 40, 80},
    dartOdds{10, 15, 20, 30, 50, 75, 100, 150, 200};
constexpr int balloonWeights[] = {40, 24, 14, 8, 4, 2, 1}, secretWeights[] = {50, 36, 10, 3, 1};
constexpr double balloonIsEmpty = 0.5, dartHits = 0.5;

// Three pools of the theme's own. What a bet wins of one grows with it.
struct Pool {
  double value, seed, growth;  // of each bet
  double chance;
  std::vector<int32_t> levels, percents;  // by total bet; ten-thousandths
};
struct Pools {
  std::vector<Pool> all{{100000, 100000, 0.003, 0.00004, {9, 45, 90, 180, 450}, {200, 1000, 2000, 4000, 10000}},
                        {10000, 10000, 0.003, 0.0002, {9, 45, 90, 180}, {500, 2500, 5000, 10000}},
                        {1500, 1500, 0.003, 0.001, {9, 45, 90}, {1000, 5000, 10000}}};
};

int32_t shareOf(const Pool& pool, int64_t bet) {
  const int level = GetLevelIndex(bet, pool.levels);
  return level < 0 ? 0 : int32_t(pool.value * pool.percents[size_t(level)] / 10000);
}

// Stars for the bonus games lie on the first, the third and the last reel.
Machine machineOf(bool isFree) {
  Machine m{.lines = linesOf({std::begin(kLineRows), std::end(kLineRows)}),
            .pays = {{SYMBOL_FENNOW, {100, 500, 10000}},
                     {SYMBOL_MAGIC, {60, 250, 750}},
                     {SYMBOL_SNAKE, {40, 200, 400}},
                     {SYMBOL_BIRD, {25, 150, 250}},
                     {SYMBOL_CRYSTAL_BALL, {20, 100, 200}},
                     {SYMBOL_HAT, {15, 75, 150}},
                     {SYMBOL_SWORD, {5, 50, 100}},
                     {SYMBOL_HAND, {5, 25, 50}}},
            .paysFromRightToo = true,
            .scatter = SYMBOL_BONUS_GAME};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    const int stars = isFree || reel % 2 == 1 ? 0 : 3, others = isFree ? 0 : 1;
    m.strips.push_back(stripOf({0, 2, 3, 3, 4, 5, 6, 7, 7, stars, 1, others, 2 * others}, 3202 + reel + isFree * 10,
                               {SYMBOL_BONUS_GAME}));
  }
  return m;
}
const Machine mainMachine = machineOf(false), freeMachine = machineOf(true);

struct Dealt {
  std::string_view deal;
  Prize prize;
};
constexpr Dealt deals[] = {{"balloons", PRIZE_BONUS1}, {"secret", PRIZE_BONUS2},   {"darts", PRIZE_BONUS3},
                           {"tiger", PRIZE_FEATURE1},  {"monkey", PRIZE_FEATURE2}, {"free", PRIZE_FREE},
                           {"girls", PRIZE_PJP},       {"tigers", PRIZE_JP1},      {"monkeys", PRIZE_JP2}};

// What a bonus game has come to. It outlives the connection.
struct Bonus {
  int steps = 0;
  Secret shown = BONUS_2_NONE;
  std::vector<uint8_t> darts = std::vector<uint8_t>(kDartPlaces);
};

class Host : public SlotHost {
 public:
  explicit Host(Seat& seat) : SlotHost(seat), m_bonus(seat.kept<Bonus>()), m_pools(seat.shared<Pools>().all) {
    constexpr double broadcastEvery = 5;
    m_seat.every(broadcastEvery, [this] { m_seat.reply(FNW_G2U_BROADCAST_3JP, Cmd_BroadcastJP{jackpots()}); });
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    const Face& last = r.last.face.empty() ? resting : r.last.face;
    const bool isUnderWay = stage() != Stage::Main;
    m_seat.reply(FNW_G2U_JOIN_LOBBY_COMPLETE,
                 Cmd_JoinedLobbyComplete{
                     .m_playState = stage() == Stage::Bonus ? int32_t(prize())
                                    : isUnderWay            ? RECOVER_STATE_FREE
                                                            : 0,
                     .m_recoverBet = std::vector<int32_t>(kLines, int32_t(r.lineBet)),
                     .m_recoverWin = isUnderWay ? int32_t(r.totalWin()) : 0,
                     .m_mainFace = sent(r.main.face.empty() ? resting : r.main.face),
                     .m_freeFace = sent(last),
                     .m_freeTotalCounts = r.freeSpins,
                     .m_freeRemainedCounts = r.freeSpins - r.freePlayed,
                     .m_bonus2Symbol = m_bonus.shown,
                     .m_bonus2Rounds = m_bonus.steps,
                     .m_bonusWin = int32_t(r.bonusWin),
                     .m_themeSetting = {lineBets.back(), limits.ratio, int32_t(limits.minBet), int32_t(limits.maxGate),
                                        m_pools[0].levels, m_pools[0].percents, m_pools[1].levels, m_pools[1].percents,
                                        m_pools[2].levels, m_pools[2].percents},
                     .m_bonus3SwordPosition = m_bonus.darts,
                     .m_jpMoney = jackpots()});
  }

  void command(Message& in) override {
    if (in.type >= FNW_U2G_CHEAT_MAINGAME_REQ) return cheat(in.read<int32_t>());
    switch (in.type) {
      case FNW_U2G_JOIN_ROOM_REQ:
        return m_seat.reply(FNW_G2U_JOIN_ROOM_ACK, true);
      case FNW_U2G_BET_LEVEL_REQ:
        return m_seat.reply(FNW_U2G_BET_LEVEL_ACK, Cmd_MainBetLevel{lineBets});
      case FNW_U2G_ODDS_LIST_REQ:
        return m_seat.reply(FNW_G2U_ODDS_LIST_ACK, payTable());
      case FNW_U2G_MAIN_SPIN_REQ:
        return spinMain(in.read<Cmd_MainSpinReq>());
      case FNW_U2G_FREEGAME_SPIN_REQ:
        return spinOnce();
      case FNW_U2G_BONUS_SHOOTING_REQ:
        return shoot();
      case FNW_U2G_BONUS_THE_SECRET_START_REQ:
        return isInBonus(PRIZE_BONUS2) ? m_seat.reply(FNW_G2U_BONUS_THE_SECRET_START_ACK, 0) : void();
      case FNW_U2G_BONUS_THE_SECRET_RETRY_REQ:
        return reveal();
      case FNW_U2G_BONUS_THE_SECRET_TAKE_REQ:
        return isSecretShown() ? take(), m_seat.reply(FNW_G2U_BONUS_THE_SECRET_TAKE_ACK) : void();
      case FNW_U2G_BONUS_DARTING_REQ:
        return throwDart(in.read<Cmd_Bonus3DartReq>().m_hitIndex);
      case FNW_U2G_MAIN_SETTLE_REQ:
        settle();
        return m_seat.reply(FNW_G2U_MAIN_SETTLE_ACK, Cmd_MainSettleAck{0, int32_t(m_seat.purse().credit())});
    }
  }

  // Who goes while a prize is on show has taken it.
  void left() override {
    if (isSecretShown() && m_bonus.shown != BONUS_2_SNAKE) take();
    SlotHost::left();
  }

  std::optional<Frame> nextRequest() override {
    switch (stage()) {
      case Stage::FreeWon:
      case Stage::Free:
        return frameOf(FNW_U2G_FREEGAME_SPIN_REQ);
      case Stage::Bonus:
        if (prize() == PRIZE_BONUS1) return frameOf(FNW_U2G_BONUS_SHOOTING_REQ);
        if (prize() == PRIZE_BONUS3)
          return frameOf(FNW_U2G_BONUS_DARTING_REQ,
                         int32_t(std::ranges::find(m_bonus.darts, 0) - m_bonus.darts.begin()));
        return frameOf(isSecretShown() && m_bonus.shown != BONUS_2_SNAKE ? FNW_U2G_BONUS_THE_SECRET_TAKE_REQ
                                                                         : FNW_U2G_BONUS_THE_SECRET_RETRY_REQ);
      default:
        if (round().isSpinning) return frameOf(FNW_U2G_MAIN_SETTLE_REQ);
        return frameOf(FNW_U2G_MAIN_SPIN_REQ, Cmd_MainSpinReq{lineBets[0] * kLines});
    }
  }

 private:
  // --- spins

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    const Machine& machine = isFree ? freeMachine : mainMachine;
    Spin spin{draw(machine, chance)};
    int jackpot = -1;
    for (int i = 0; !isFree && i < int(m_pools.size()); ++i)
      if (sought() == deals[6 + i].deal || (sought().empty() && happens(chance, m_pools[size_t(i)].chance)))
        jackpot = i;
    if (jackpot >= 0)
      for (int reel = 0, line = roll(chance, kLines); reel < slot::kReels; ++reel)
        spin.face[size_t(reel)][size_t(kLineRows[line][reel] - '0')] = SYMBOL_GIRL + jackpot;
    spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);

    const slot::Face face = flat(spin.face);
    Prize prize = spin.win.total ? PRIZE_LINE_WIN : PRIZE_NONE;
    if (jackpot >= 0) {
      prize = Prize(PRIZE_PJP + jackpot);
      spin.win = {.total = shareOf(m_pools[size_t(jackpot)], round().bet)};
    } else if (spin.win.scatters >= 3) {
      const Dealt& game = deals[roll(chance, 3)];
      prize = game.prize;
      spin.bonus = game.deal;
    } else if (IsHitPairPattern(SYMBOL_GIRL, SYMBOL_FENNOW, face) >= 0) {
      prize = PRIZE_FREE;
      spin.freeSpins = freeSpins;
    } else if (IsHitPairPattern(SYMBOL_TIGER, SYMBOL_FENNOW, face) >= 0) {
      prize = PRIZE_FEATURE1;
      spin.win.total += tigerOdds * round().lineBet;
    } else if (IsHitPairPattern(SYMBOL_MONKEY, SYMBOL_FENNOW, face) >= 0) {
      prize = PRIZE_FEATURE2;
      spin.win.total += monkeyOdds * round().lineBet;
    }
    spin.more = prize;
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Prize prize = std::any_cast<Prize>(spin.more);
    const auto asked = std::ranges::find(deals, deal, &Dealt::deal);
    return asked != std::end(deals) ? prize == asked->prize : prize <= PRIZE_LINE_WIN && SlotHost::shows(spin, deal);
  }

  void spinMain(const Cmd_MainSpinReq& request) {
    constexpr int32_t badBet = -1, otherwiseRefused = -2;
    const int32_t lineBet = request.m_totalBet / kLines;
    const bool isOffered =
        request.m_lines == kLines && request.m_totalBet % kLines == 0 && std::ranges::count(lineBets, lineBet) > 0;
    const Refusal refusal = isOffered ? spin(lineBet, request.m_totalBet) : Refusal::Illegal;
    if (refusal != Refusal::None)
      return m_seat.reply(FNW_G2U_MAIN_SPIN_ACK,
                          Cmd_MainSpinAck{.m_result = refusal == Refusal::Illegal ? badBet : otherwiseRefused});
    m_bonus = {};
    for (Pool& pool : m_pools) pool.value += double(request.m_totalBet) * pool.growth;
    const Spin& last = round().last;
    const int32_t win = int32_t(last.win.total), ratio = m_seat.theme().limits.ratio;
    if (prize() >= PRIZE_PJP) m_pools[size_t(prize() - PRIZE_PJP)].value = m_pools[size_t(prize() - PRIZE_PJP)].seed;
    m_seat.reply(FNW_G2U_MAIN_SPIN_ACK,
                 Cmd_MainSpinAck{.m_result = prize(),
                                 .m_win = win,
                                 .m_winLineLeft = lines(last, false),
                                 .m_winLineRight = lines(last, true),
                                 .m_jpMoneyCent = jackpots(),
                                 .m_jpWinCent = prize() >= PRIZE_PJP ? win * ratio : 0,
                                 .m_freeGameTimes = uint32_t(last.freeSpins),
                                 .m_bonusGameTimes = prize() == PRIZE_BONUS2 ? uint32_t(BONUS2_MAX_PLAY_TURNS) : 0,
                                 .m_resultSymbols = sent(last.face)});
  }

  void spinOnce() {
    if (stage() != Stage::FreeWon && stage() != Stage::Free) return;
    settle();
    startFree();
    spinFree();
    const Spin& last = round().last;
    m_seat.reply(FNW_G2U_FREEGAME_SPIN_ACK,
                 Cmd_FreeSpinAck{.m_result = last.freeSpins       ? FREE_PRIZE_FREE
                                             : last.win.total > 0 ? FREE_PRIZE_WIN
                                                                  : FREE_PRIZE_NONE,
                                 .m_win = int32_t(round().totalWin()),
                                 .m_resultSymbols = sent(last.face),
                                 .m_winLineLeft = lines(last, false),
                                 .m_winLineRight = lines(last, true),
                                 .m_freeGameRemainedTimes = uint32_t(round().freeSpins - round().freePlayed),
                                 .m_freePlusTimes = uint32_t(last.freeSpins)});
  }

  // --- the bonus games

  bool isInBonus(Prize game) const { return stage() == Stage::Bonus && prize() == game; }

  // `odds` times the bet, on top of what it has won.
  int32_t win(int64_t odds, bool isOver) {
    settle();
    winBonus(odds * round().bet, isOver);
    return int32_t(round().totalWin());
  }

  void shoot() {
    if (!isInBonus(PRIZE_BONUS1)) return;
    const bool isEmpty = m_bonus.steps++ > 0 && happens(m_seat.chance(), balloonIsEmpty);
    const int gift = isEmpty ? 0 : weighted(m_seat.chance(), balloonWeights);
    const int32_t total = win(isEmpty ? 0 : balloonOdds[size_t(gift)], isEmpty);
    m_seat.reply(FNW_G2U_BONUS_SHOOTING_ACK,
                 Cmd_Bonus1SpinAck{.m_type = uint32_t(kGifts - 1 - gift), .m_win = total, .m_beStop = isEmpty});
  }

  bool isSecretShown() const { return isInBonus(PRIZE_BONUS2) && m_bonus.shown != BONUS_2_NONE; }
  int32_t take() { return win(secretOdds[size_t(kSecrets - 1 - m_bonus.shown)], true); }

  void reveal() {
    if (!isInBonus(PRIZE_BONUS2)) return;
    m_bonus.shown = Secret(kSecrets - 1 - weighted(m_seat.chance(), secretWeights));
    const bool isLast = ++m_bonus.steps >= BONUS2_MAX_PLAY_TURNS;
    const int64_t offered = round().totalWin() + secretOdds[size_t(kSecrets - 1 - m_bonus.shown)] * round().bet;
    if (isLast) take();
    m_seat.reply(FNW_G2U_BONUS_THE_SECRET_RETRY_ACK,
                 Cmd_Bonus2SpinAck{.m_win = int32_t(offered), .m_type = m_bonus.shown, .m_beStop = isLast});
  }

  void throwDart(int32_t place) {
    if (!isInBonus(PRIZE_BONUS3) || place < 0 || place >= kDartPlaces || m_bonus.darts[size_t(place)]) return;
    const int level = m_bonus.steps;
    const bool isHit = level == 0 || happens(m_seat.chance(), dartHits);
    m_bonus.steps += isHit;
    m_bonus.darts[size_t(place)] = isHit;
    const bool isOver = !isHit || m_bonus.steps == kDartLevels;
    const int32_t more = !isHit ? 0 : dartOdds[size_t(level)] - (level > 0 ? dartOdds[size_t(level) - 1] : 0);
    const int32_t total = win(more, isOver);
    m_seat.reply(FNW_G2U_BONUS_DARTING_ACK, Cmd_Bonus3DartAck{.m_result = isHit, .m_win = total, .m_beStop = isOver});
  }

  // --- records

  Prize prize() const { return round().main.face.empty() ? PRIZE_NONE : std::any_cast<Prize>(round().main.more); }

  static std::vector<int32_t> sent(const Face& face) { return inServerOrder(flat(face)); }

  static std::vector<ST_WinLine> lines(const Spin& spin, bool isFromRight) {
    std::vector<ST_WinLine> all;
    for (const Hit& hit : spin.win.hits) {
      if (hit.line < 0 || hit.isFromRight != isFromRight) continue;
      ST_WinLine line{hit.line, hit.odds, {}};
      for (int i = 0; i < hit.length; ++i)
        line.m_slotIds.push_back(placeOnWire(cellOf(hit.line + (isFromRight ? kLines : 0), i)));
      all.push_back(std::move(line));
    }
    return all;
  }

  ST_JPMoney jackpots() const {
    const int32_t ratio = m_seat.theme().limits.ratio;
    const auto byLevel = [ratio](const Pool& pool) {
      std::vector<int32_t> cents;
      for (const int32_t bet : pool.levels) cents.push_back(shareOf(pool, bet) * ratio);
      return cents;
    };
    return {byLevel(m_pools[0]), byLevel(m_pools[1]), byLevel(m_pools[2])};
  }

  static Cmd_OddsListAck payTable() {
    Cmd_OddsListAck table{std::vector<ST_OddsList>(kSymbols, {{0, 0, 0}}), balloonOdds, secretOdds, dartOdds};
    for (const auto& [symbol, odds] : mainMachine.pays)
      table.m_mainOdds[size_t(symbol)].m_odds.assign(odds.begin(), odds.end());
    return table;
  }

  void cheat(int32_t key) {
    static const std::map<int32_t, std::string> byKey{{CHEAT_FREE, "free"},
                                                      {CHEAT_FEATURE1, "tiger"},
                                                      {CHEAT_FEATURE2, "monkey"},
                                                      {CHEAT_PJP, "girls"},
                                                      {CHEAT_JP1, "tigers"},
                                                      {CHEAT_JP2, "monkeys"},
                                                      {CHEAT_FREE_HIT_FREE, "free"},
                                                      {CHEAT_BONUS1, "balloons"},
                                                      {CHEAT_BONUS2, "secret"},
                                                      {CHEAT_BONUS3, "darts"},
                                                      {CHEAT_MAIN_WIN, "win"},
                                                      {CHEAT_MAIN_WIN_LINE9, "big"},
                                                      {CHEAT_MAIN_WIN_ODDS_X1000, "big"},
                                                      {CHEAT_MAIN_WIN_ODDS_X2000, "big"},
                                                      {CHEAT_MAIN_WIN_ODDS_X3000, "big"}};
    if (const auto found = byKey.find(key); found != byKey.end()) m_seat.wish = found->second;
  }

  inline static const Face resting{{7, 6, 1}, {1, 8, 2}, {2, 3, 5}, {4, 5, 8}, {3, 7, 6}};
  Bonus& m_bonus;
  std::vector<Pool>& m_pools;
};

const bool isHosted =
    addGame({.name = kGameName,
             .kind = "Slot",
             .deals = {"free", "balloons", "secret", "darts", "tiger", "monkey", "girls", "tigers", "monkeys"},
             .countsRepeats = true,
             .host = hostOf<Host>,
             .title = "Fennow Plus"});

}  // namespace
}  // namespace backend::fennow_plus
