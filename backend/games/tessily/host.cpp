#include <array>

#include "backend/ways/ways_host.h"
#include "games/slots/tessily/rules/records.h"

namespace backend::tessily {
namespace {

using namespace TSL;
using enum TSL_Protocol::Command;
using enum TSL_Protocol::State;
using enum TSL_Protocol::SymbolID;
using Error = slot::ErrorCode;

constexpr int flowers = TSL_Protocol::COIN_NUM, addedSpins = 5;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 50, 100};
const std::vector<int32_t> freeSpins{8, 10, 13}, highMultiplier{5, 4, 3};  // by mode
const std::vector<int32_t> prizeOdds{5000, 1000, 500, 100}, poolLevels{100, 75, 50, 50};

// While a free spin is evaluated, a wild that multiplies by n is the symbol SCATTER + n.
Machine machineOf(bool isFree) {
  Machine m{.pays = {{NINE, {5, 15, 100}},
                     {TEN, {5, 15, 100}},
                     {JACK, {5, 20, 100}},
                     {QUEEN, {10, 20, 150}},
                     {KING, {10, 30, 150}},
                     {ACE, {10, 30, 150}},
                     {FISH, {15, 40, 200}},
                     {TURTLE, {20, 50, 250}},
                     {GOAT, {30, 60, 300}},
                     {PHOENIX, {40, 80, 400}},
                     {DRAGON, {50, 100, 500}},
                     {SCATTER, {5, 10, 50}}},
            .wilds = {WILD},
            .scatter = SCATTER,
            .scattersChain = true};
  for (int times = 2; times <= 5; ++times) m.wilds.insert(SCATTER + times), m.factors[SCATTER + times] = times;
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    const int wilds = reel == 0 ? 0 : (isFree ? reel == 2 : reel <= 3) ? 2 : 1;
    m.strips.push_back(stripOf({7, 7, 6, 6, 5, 5, 4, 4, 4, 3, 3, wilds, 4}, 3249 + reel + 9 * isFree, {SCATTER}));
  }
  return m;
}
const Machine mainMachine = machineOf(false), freeMachine = machineOf(true);
const Machine goldenMachine{
    .strips = std::vector<Strip>(slot::kReels, {1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0})};

struct More {
  TSL_FeatureGameData feature;
  std::vector<uint8_t> multipliers = std::vector<uint8_t>(slot::kReels);
};

// It outlives the link.
struct Kept {
  int32_t mode = TSL_Protocol::Green;
  int32_t pool = 0;            // what the highest bet would win of it
  int32_t coinGames = 0;       // that wait, with the one that runs
  std::vector<int32_t> picks;  // the flowers of that game, in the order in which they come
  int32_t made = 0;
  std::vector<uint32_t> coins;  // by place
};

class Host : public WaysHost {
 public:
  explicit Host(Seat& seat)
      : WaysHost(seat, {"", "x10", "x20", "x30", "free", "retrigger", "wild", "gold3", "gold4", "gold5", "all", "all",
                        "free", "lose"}),
        m_kept(seat.kept<Kept>()) {
    m_jackpot.emplace(seat, 9,
                      SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                              JPGAME_SETTLE, BROADCAST_JP});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    TSL_ThemeSettings theme{
        {int32_t(limits.minGate), int32_t(limits.maxGate), limits.ratio, lineBets.front(), lineBets.back(), lineBets},
        {}};
    for (const int32_t bet : lineBets) theme.m_vec_iBetRatio.push_back(bet * 10000 / lineBets.back());
    m_seat.reply(JOIN_LOBBY_COMPLETE, 0, firstCount, counterPeriod, theme,
                 TSL_GameSetting{payTable(mainMachine, SCATTER + 1, 3), freeSpins, prizeOdds, poolLevels}, recovery(),
                 jackpotSetting());
    m_seat.reply(BROADCAST_RPIZEPOOL, m_kept.pool);
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == CHEAT) return cheat(in.i32());
    m_counter = in.i32();
    if (const Error error = carryOut(in); error != Error::NONE) m_seat.reply(in.type, error, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning) return frameOf(m_settledBy, counter);
    switch (stage()) {
      case Stage::FreeWon:
        return frameOf(FREEGAME_START, counter, counter % TSL_Protocol::Max);
      case Stage::Free:
        return frameOf(FREEGAME_SPIN, counter, round().freePlayed + 1);
      case Stage::Bonus:
        return frameOf(FEATURE_JPGAME_SPIN, counter, m_kept.coinGames, m_kept.made + 1, m_kept.made);
      case Stage::Jackpot:
        return m_jackpot->nextRequest();
      default:
        return frameOf(MAINGAME_SPIN, counter, lineBets[3]);
    }
  }

 private:
  // --- requests

  Error carryOut(Message& in) {
    switch (in.type) {
      case REEL_INFO:
        return answer(in.type, stripsFromBelow(mainMachine), stripsFromBelow(freeMachine));
      case MAINGAME_SPIN:
        return spinMain(in.i32());
      case FREEGAME_START:
        return start(in.i32());
      case FREEGAME_SPIN:
        return in.i32(), spinFreely();
      case FEATURE_JPGAME_SPIN:
        return pick(std::get<2>(in.read<int32_t, int32_t, int32_t>()));
      case MAINGAME_SETTLE:
      case FREEGAME_SETTLE:
        if (!settle()) return Error::PLAYER_NO_SETTLE;
        m_seat.reply(BROADCAST_RPIZEPOOL, m_kept.pool);
        return answer(in.type, state(), picksOfGame());
      case FEATURE_JPGAME_SETTLE:
        return settle() ? answer(in.type, state(), m_kept.coinGames, picksOfGame()) : Error::PLAYER_NO_SETTLE;
    }
    return Error::PLAYER_STATE;
  }

  template <class... A>
  Error answer(uint8_t type, const A&... content) {
    m_seat.answer(type, 0, m_counter, content...);
    return Error::NONE;
  }

  Error spinMain(int32_t lineBet) {
    constexpr int32_t poolPerSpin = 30;
    const std::string wish = m_seat.wish;
    if (const Error error = spinAt(lineBet, lineBets, TSL_Protocol::kLines); error != Error::NONE) return error;
    m_firstFreeDeal = wish == "retrigger" ? "again" : wish == "all" ? "golden" : "";
    m_kept.pool += poolPerSpin;
    onSpun(MAINGAME_SETTLE);
    return answer(MAINGAME_SPIN, 0, mainData(), moreOf(round().last).feature);
  }

  Error start(int32_t mode) {
    if (size_t(mode) >= freeSpins.size() || !startFree(freeSpins[mode])) return Error::PLAYER_STATE;
    m_kept.mode = mode;
    if (!m_firstFreeDeal.empty()) m_seat.wish = std::exchange(m_firstFreeDeal, {});
    return answer(FREEGAME_START, round().freeSpins, state());
  }

  // The coin games that free spins win wait for the last of them.
  Error spinFreely() {
    if (!spinFree()) return Error::PLAYER_STATE;
    onSpun(FREEGAME_SETTLE);
    round().hasBonus = m_kept.coinGames > 0 && round().freePlayed == round().freeSpins;
    return answer(FREEGAME_SPIN, freeData(), moreOf(round().last).feature, m_kept.coinGames);
  }

  void onSpun(uint8_t settledBy) {
    const int32_t run = moreOf(round().last).feature.m_iFeatureLine;
    m_settledBy = settledBy;
    if (run == slot::kReels && !isLowestBet(int32_t(round().bet))) m_kept.pool = 0;
    if (run >= 4 && m_kept.coinGames++ == 0) layCoins();
  }

  // --- the coin game

  void layCoins() {
    std::array<int, flowers> likelihood{2, 10, 25, 63};
    std::fill_n(likelihood.begin(), flowers - openJackpots(int32_t(round().bet)), 0);
    const int32_t winner = weighted(m_seat.chance(), likelihood);
    std::vector<int32_t> picks(2, winner);
    for (int32_t flower = 0; flower < flowers; ++flower)
      if (flower != winner) picks.insert(picks.end(), between(m_seat.chance(), 0, likelihood[flower] ? 2 : 0), flower);
    mix(m_seat.chance(), picks);
    if (isLowestBet(int32_t(round().bet))) picks.clear();
    picks.push_back(winner);
    m_kept.picks = picks;
    m_kept.made = 0;
    m_kept.coins.assign(TSL_Protocol::kCoins, flowers);
  }

  Error pick(int32_t place) {
    if (stage() != Stage::Bonus || round().isSpinning) return Error::PLAYER_STATE;
    if (size_t(place) >= m_kept.coins.size() || m_kept.coins[place] != flowers) return Error::PLAYER_STATE2;
    m_kept.coins[place] = m_kept.picks[m_kept.made++];
    const TSL_FeatureJPGameData step = coinData();
    const bool isLast = size_t(m_kept.made) == m_kept.picks.size();
    winBonus(step.m_iFeatureJPWin, isLast && m_kept.coinGames == 1);
    if (isLast && --m_kept.coinGames > 0) layCoins();
    m_settledBy = FEATURE_JPGAME_SETTLE;
    return answer(FEATURE_JPGAME_SPIN, step);
  }

  TSL_FeatureJPGameData coinData() const {
    if (m_kept.coinGames == 0 || m_kept.made == 0) return {};
    TSL_FeatureJPGameData step{m_kept.made, m_kept.picks[m_kept.made - 1], {3, 3, 6, 6}, flowers, 0};
    for (const uint32_t flower : m_kept.coins)
      if (flower < flowers) --step.m_vec_iCoinAmount[flower];
    if (size_t(m_kept.made) < m_kept.picks.size()) return step;
    step.m_iWinType = step.m_iCoinType;
    step.m_iFeatureJPWin = int32_t(prizeOdds[step.m_iWinType] * round().lineBet);
    return step;
  }

  int32_t picksOfGame() const { return stage() == Stage::Bonus ? int32_t(m_kept.picks.size()) : 0; }

  // --- spins

  Spin play(bool isFree) override {
    constexpr double phoenixChance = 0.007, highChance = 0.3;
    Chance& chance = m_seat.chance();
    const Machine& machine = isFree ? freeMachine : mainMachine;
    Spin spin{draw(machine, chance)};
    More more{drawGolden()};
    for (int i = !happens(chance, phoenixChance) ? 0
                 : isFree                        ? 1
                                                 : 1 + weighted(chance, std::array{70, 26, 4});
         i > 0; --i) {
      const int reel = between(chance, 1, slot::kReels - 1);
      more.feature.m_vec_iHitWild[reel] = 1;
      std::ranges::fill(spin.face[reel], WILD);
    }
    Face counted = spin.face;
    for (int reel = 0; isFree && reel < slot::kReels; ++reel) {
      if (!std::ranges::count(counted[reel], WILD)) continue;
      more.multipliers[reel] = uint8_t(happens(chance, highChance) ? highMultiplier[m_kept.mode] : 2);
      std::ranges::replace(counted[reel], int(WILD), SCATTER + more.multipliers[reel]);
    }
    spin.win = evaluate(machine, counted, round().lineBet, round().bet);
    spin.win.total += more.feature.m_iFeatureWin;
    if (spin.win.scatters >= 3) spin.freeSpins = isFree ? addedSpins : freeSpins[0];
    if (more.feature.m_iFeatureLine >= 4 && !isFree) spin.bonus = "coins";
    spin.more = more;
    return spin;
  }

  // Now and then the reels that are golden in part fill up, where that makes a run of three.
  TSL_FeatureGameData drawGolden() {
    constexpr double fillChance = 0.014;
    const Face before = draw(goldenMachine, m_seat.chance());
    const int needed = happens(m_seat.chance(), fillChance) ? 1 : slot::kRows;
    int first = 0, run = 0;
    for (int reel = 0, length = 0; reel < slot::kReels; ++reel) {
      length = std::ranges::count(before[reel], 1) >= needed ? length + 1 : 0;
      if (length > run) run = length, first = reel + 1 - length;
    }
    if (run < 3) run = 0;
    Face after = before;
    std::vector<uint8_t> inRun(slot::kReels);
    for (int reel = first; reel < first + run; ++reel) inRun[reel] = 1, std::ranges::fill(after[reel], 1);
    return {sent(before), sent(after), std::vector<uint8_t>(slot::kReels), inRun, run, featureWin(run)};
  }

  int32_t featureWin(int run) {
    const int32_t bet = int32_t(round().bet);
    if (run < slot::kReels) return run == 0 ? 0 : bet * between(m_seat.chance(), run == 3 ? 3 : 8, run == 3 ? 6 : 12);
    if (isLowestBet(bet)) return bet * 30;
    return bet * poolLevels[poolLevelIndex(bet)] + int32_t(round().lineBet * m_kept.pool / lineBets.back());
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const TSL_FeatureGameData& feature = moreOf(spin).feature;
    if (deal == "again" || deal == "retrigger") return spin.freeSpins > 0;
    if (deal == "golden") return feature.m_iFeatureLine >= 4;
    if (deal == "all") return spin.freeSpins > 0 && feature.m_iFeatureLine >= 4;
    if (deal == "wild")
      return !spin.freeSpins && spin.win.total > 0 && std::ranges::count(feature.m_vec_iHitWild, 1) > 1;
    if (deal.starts_with("gold")) return !spin.freeSpins && feature.m_iFeatureLine == deal.back() - '0';
    return feature.m_iFeatureLine == 0 && WaysHost::shows(spin, deal);
  }

  // --- replies

  static const More& moreOf(const Spin& spin) { return *std::any_cast<More>(&spin.more); }
  static int32_t lineWin(const Spin& spin) { return int32_t(spin.win.total) - moreOf(spin).feature.m_iFeatureWin; }

  static std::vector<TSL_LineInfo> winsOf(const Spin& spin) {
    std::vector<TSL_LineInfo> all;
    for (const Hit& hit : spin.win.hits)
      all.push_back({uint8_t(hit.symbol), hit.ways, hit.length, hit.odds, int32_t(hit.win)});
    return all;
  }

  TSL_MainGameData mainData() const {
    const Spin& spin = round().main;
    if (spin.face.empty()) return {0, sent(restingFace(mainMachine)), {}};
    return {lineWin(spin), sent(spin.face), winsOf(spin)};
  }

  TSL_FreeGameData freeData() const {
    const Round& r = round();
    if (r.freePlayed == 0) return {0, r.freeSpins, 0, 0, {}, {}, {}};
    return {r.freePlayed,      r.freeSpins,   r.last.freeSpins, lineWin(r.last), moreOf(r.last).multipliers,
            sent(r.last.face), winsOf(r.last)};
  }

  TSL_RecoverData recovery() const {
    const Round& r = round();
    const std::vector<uint8_t> golden = r.main.face.empty()
                                            ? sent({{1, 1, 1}, {0, 1, 1}, {0, 0, 0}, {1, 0, 0}, {1, 1, 0}})
                                            : moreOf(r.main).feature.m_vec_iGodenMatrix_After;
    return {state(),    mainData(),       int32_t(r.lineBet), freeData(),   m_kept.mode,
            coinData(), m_kept.coinGames, picksOfGame(),      m_kept.coins, int32_t(r.main.win.total + r.freeWin),
            golden};
  }

  int32_t state() const {
    const Stage next = stage();
    return next == Stage::FreeWon   ? GAME_STU_FREESTART
           : next == Stage::Free    ? GAME_STU_FREEGAME
           : next == Stage::Bonus   ? GAME_STU_FEATUREJP
           : next == Stage::Jackpot ? GAME_STU_JPGAME
                                    : GAME_STU_MAINGAME;
  }

  Kept& m_kept;
  uint8_t m_settledBy = MAINGAME_SETTLE;
  std::string m_firstFreeDeal;
};

const bool isHosted = addGame({.name = TSL_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"wild", "gold3", "gold4", "gold5", "free", "all", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Tessily"});

}  // namespace
}  // namespace backend::tessily
