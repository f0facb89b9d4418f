#include "remblo_host.h"

#include <algorithm>

#include "backend/slots/sent.h"
#include "games/slots/common/remblo/rules/scatters.h"

namespace backend {

using namespace remblo;

namespace {

using List = std::vector<int32_t>;

const List lineBets{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50}, extraBets{48, 68, 88, 108, 128};
const List poolShares{0, 25, 50, 75, 100};
const List redValues{8, 18, 38, 68, 88, 888}, purpleValues{18, 38, 88, 188, 288, 1688};
const List freeTimes{8, 6}, extraFreeTimes{12, 7};
constexpr int32_t firstPool = 6888, poolFeed = 200;  // one part in so many of each bet
constexpr int trigger = 6;

// By base level, without and with the extra bet: how likely each value is, and one spin in how many wins a free game.
const List valueWeights[2][5] = {
    {{1}, {65, 35}, {58, 29, 13}, {52, 28, 15, 5}, {500, 270, 140, 60, 27, 3}},
    {{80, 20}, {58, 36, 6}, {52, 35, 11, 2}, {470, 330, 160, 30, 10}, {450, 320, 170, 40, 18, 2}}};
constexpr int spinsToTrigger[2][5] = {{44, 45, 47, 48, 52}, {50, 47, 47, 46, 46}};
const List moreReds{620, 260, 90, 24, 6};  // than six

// Step by step, in a thousand spins of an empty cell.
enum Landing { Nothing, Green, Golden, GreenAdd, Add };
const List landings{866, 52, 64, 8, 10};

const std::map<int, List> pays{{0, {10, 20, 50}},   {1, {10, 20, 50}},      {2, {10, 20, 50}},
                               {3, {20, 50, 100}},  {4, {20, 50, 100}},     {5, {20, 50, 100}},
                               {6, {20, 50, 100}},  {7, {30, 80, 200}},     {8, {60, 200, 600}},
                               {9, {70, 220, 650}}, {10, {150, 400, 1200}}, {11, {180, 450, 1500}}};

// counts: of the symbols 0 to 7; then how often two more lie on each reel.
Machine machineOf(const List& counts, std::pair<int, List> scatter, std::pair<int, List> wild, uint32_t seed) {
  Machine machine{.pays = pays, .wilds = {wild.first}};
  for (size_t reel = 0; reel < slot::kReels; ++reel) {
    List all = counts;
    all.resize(size_t(std::max(scatter.first, wild.first)) + 1);
    for (const auto& [symbol, byReel] : {scatter, wild}) all[size_t(symbol)] = byReel[reel];
    machine.strips.push_back(stripOf(all, seed + uint32_t(reel)));
  }
  return machine;
}

std::vector<Slot_ReelData> stripsToShow(const Machine& machine, uint8_t red = Scatter_Red) {
  std::vector<Slot_ReelData> all;
  for (const Strip& strip : machine.strips) {
    slot::Strip& shown = all.emplace_back().m_vecReel;
    for (const int symbol : strip) shown.push_back(symbol == Scatter_Red ? red : uint8_t(symbol));
  }
  return all;
}

int& symbolAt(Face& face, int cell) { return face[size_t(cell / slot::kRows)][size_t(cell % slot::kRows)]; }
int32_t sumOf(const Values& values) { return std::accumulate(values.begin(), values.end(), 0); }

std::vector<uint8_t> sent(const Face& face) {
  const slot::Face resting{2, 11, 0, 8, 7, 1, 10, 11, 9, 1, 7, 10, 9, 11, 2};
  return slot::inServerOrder(face.empty() ? resting : flat(face));
}

std::vector<LineInfo> linesOf(const Win& win) {
  std::vector<LineInfo> lines;
  for (const Hit& hit : win.hits)
    lines.push_back({uint8_t(hit.symbol), hit.ways, hit.length, hit.odds, int32_t(hit.win)});
  return lines;
}

}  // namespace

struct RembloHost::Pool {
  int64_t parts = int64_t(firstPool) * poolFeed;
  int32_t value() const { return int32_t(parts / poolFeed); }
};

// What a spin leaves, beside its face.
struct RembloHost::Board {
  Scatters scatters{Values(slot::kCells), Values(slot::kCells), Values(slot::kCells)};
  int32_t odds = 0;            // the Remblo value
  int32_t win = 0, prize = 0;  // of this spin: its ways, or step by step all values; the pool
  int32_t totalWin = 0;        // since the bet, with the Remblo value even while that is still to be paid
  bool isFull = false, isToFill = false;

  static Board of(const Spin& spin) { return spin.more.has_value() ? std::any_cast<Board>(spin.more) : Board{}; }
};

RembloHost::RembloHost(Seat& seat, const Traits& traits, std::vector<std::string> dealsByCheatKey, int32_t mustHitKey)
    : SlotHost(seat),
      m_traits(traits),
      m_cheats(std::move(dealsByCheatKey)),
      m_mustHitKey(mustHitKey),
      m_main(machineOf({6, 6, 5, 4, 4, 3, 3, 3}, {Scatter_Red, {5, 4, 4, 4, 5}}, {traits.symbols.Wild, {0, 2, 2, 2, 0}},
                       3254)),
      m_normal(machineOf({6, 6, 5, 4, 4, 3, 3, 3}, {traits.symbols.Scatter_Green, {6, 0, 0, 0, 6}},
                         {traits.symbols.FeatureWild, {0, 3, 3, 3, 0}}, 68)),
      m_step(machineOf({0, 0, 0, 5, 5, 5, 5, 5}, {traits.symbols.Scatter_Green, {2, 2, 2, 2, 2}},
                       {traits.symbols.Scatter_Golden, {1, 1, 1, 1, 1}}, 86)),
      m_choice(seat.kept<Choice>()),
      m_pool(seat.shared<Pool>()) {
  m_jackpot.emplace(seat, 12,
                    SharedJackpot::Protocol{JPGAME_START, JPGAME_SPIN, JPGAME_SETTLE, JPGAME_START, JPGAME_SPIN,
                                            JPGAME_SETTLE, BROADCAST_JP, GAME_STU_JPGAME, GAME_STU_MAINGAME});
  m_mustHit.emplace(
      seat, MustHit::Protocol{MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
}

// --- commands

void RembloHost::joined() {
  const Limits& limits = m_seat.theme().limits;
  const Round& r = round();
  const int32_t base = r.bet ? kBases[size_t(m_choice.level)] : 0, lineBet = int32_t(r.lineBet);
  const bool isFree = stage() == Stage::Free;
  const Board board = Board::of(isFree ? r.last : r.main);
  std::vector<::line_slots::SymbolOdds> odds;
  for (const auto& [symbol, pay] : pays) odds.push_back({{pay[2], pay[1], pay[0], 0}});

  const JoinAck ack{
      0,
      counterPeriod,
      {int32_t(limits.minGate),
       int32_t(limits.maxGate),
       limits.ratio,
       kBases.front(),
       kBases.back(),
       lineBets.front(),
       lineBets.back(),
       {kBases.begin(), kBases.end()},
       lineBets},
      {odds, redValues, freeTimes, poolShares, m_toldPool = m_pool.value()},
      {state(), base, lineBet},
      {int32_t(r.bet), isFree ? m_choice.type : NoFreeType, r.freePlayed, r.freeSpins, board.totalWin, board.odds,
       sumOf(board.scatters.m_vec_iRedScatterMatrix), board.scatters, sent(r.main.face), sent(r.last.face)},
      {m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()},
      {1, extraBets, extraFreeTimes, purpleValues, int32_t(r.bet) - base * lineBet}};
  m_traits.hasExtraBet ? m_seat.reply(JOIN_LOBBY_COMPLETE, 0, JoinAckEx{ack})
                       : m_seat.reply(JOIN_LOBBY_COMPLETE, 0, ack);
  m_mustHit->announce();
  m_seat.every(3, [this] {
    if (m_toldPool != m_pool.value()) m_seat.reply(BROADCAST_REMBLO_JP, m_toldPool = m_pool.value());
  });
}

void RembloHost::command(Message& in) {
  constexpr int32_t failed = 1;
  if (m_jackpot->command(in)) return;
  if (in.type == CHEAT) {
    const int32_t key = in.i32();
    const bool isKnown = key == m_mustHitKey || size_t(key) < m_cheats.size();
    m_seat.wish = !isKnown ? "" : key == m_mustHitKey ? "musthit" : m_cheats[size_t(key)];
    return m_seat.reply(CHEAT, isKnown ? ErrorCode::ERROR_NONE : ErrorCode::CHEATKEY_OUT_OF_RANGE);
  }
  m_count = in.i32();
  if (!carryOut(in)) m_seat.reply(in.type, failed, m_count);
}

bool RembloHost::carryOut(Message& in) {
  switch (in.type) {
    case REEL_INFO: {
      const ReelInfo info{stripsToShow(m_main), stripsToShow(m_normal), stripsToShow(m_step),
                          stripsToShow(m_main, m_traits.symbols.Extra_Scatter)};
      m_traits.hasExtraBet ? m_seat.reply(in.type, 0, m_count, ReelInfoEx{info})
                           : m_seat.reply(in.type, 0, m_count, info);
      return true;
    }
    case MAINGAME_SPIN:
      if (!rests()) return false;
      spinMain(in);
      return true;
    case FREEGAME_START: {
      const auto type = FreeType(in.i32());
      const Board board = Board::of(round().main);
      if ((type != NormalFree && (type != StepByStep || board.isFull)) || !startFree(freeSpins(type))) return false;
      m_choice.type = type;
      m_seat.answer(in.type, 0, m_count, round().freeSpins, sumOf(board.scatters.m_vec_iRedScatterMatrix), state());
      return true;
    }
    case FREEGAME_SPIN:
      return spinFree(in.i32());
    case MUSTHITBY_JPGAME_SPIN:
      if (stage() != Stage::MustHit || round().isSpinning) return false;
      m_seat.answer(in.type, 0, m_count, m_mustHit->win());
      return m_knowsWin = true;
    case MAINGAME_SETTLE:
    case FREEGAME_SETTLE:
    case MUSTHITBY_JPGAME_SETTLE:
      if (in.type == MUSTHITBY_JPGAME_SETTLE ? !collectMustHit() : !settle()) return false;
      m_knowsWin = false;
      m_seat.answer(in.type, 0, m_count, state());
      return true;
  }
  return false;
}

void RembloHost::spinMain(Message& in) {
  const auto [base, lineBet] = in.read<int32_t, int32_t>();
  const int32_t extra = m_traits.hasExtraBet ? in.i32() : 0;
  const int level = levelOf(base);
  const bool isOffered = level >= 0 && std::ranges::count(lineBets, lineBet) &&
                         (extra == 0 || extra == lineBet * extraBets[size_t(level)]);
  const Choice before = std::exchange(m_choice, {level, extra > 0});
  m_wish = m_seat.wish;
  const Refusal refusal = isOffered ? spin(lineBet, base * lineBet + extra) : Refusal::Illegal;
  if (refusal != Refusal::None) {
    m_choice = before;
    const bool isShort = refusal == Refusal::NoCredit || refusal == Refusal::BelowGate;
    return m_seat.reply(in.type, 0, m_count, isShort ? ErrorCode::CHARGE_LACK_MONEY : ErrorCode::CHARGE_BET_ILLEGAL);
  }
  ++m_spins;
  const Board board = Board::of(round().last);
  changePool(round().bet - int64_t(board.prize) * poolFeed);
  m_seat.answer(in.type, 0, m_count, ErrorCode::ERROR_NONE,
                MainSpinAck{board.win, board.prize, board.scatters.m_vec_iRedScatterMatrix, sent(round().last.face),
                            linesOf(round().last.win)});
}

// Step by step, a full board ends the game.
bool RembloHost::spinFree(int32_t index) {
  Round& r = round();
  if (index != r.freePlayed + 1 || stage() != Stage::Free || r.isSpinning) return false;
  const std::string forMainGame = std::exchange(m_seat.wish, {});
  SlotHost::spinFree();
  m_seat.wish = forMainGame;
  const Board board = Board::of(r.last);
  changePool(-int64_t(board.prize) * poolFeed);
  m_seat.answer(FREEGAME_SPIN, 0, m_count,
                FreeSpinAck{r.freePlayed, r.freeSpins, r.last.freeSpins, board.win, board.prize, board.totalWin,
                            board.odds, board.scatters, sent(r.last.face), linesOf(r.last.win)});
  if (board.isFull && m_choice.type == StepByStep) r.freeSpins = r.freePlayed;
  return true;
}

void RembloHost::changePool(int64_t by) { m_pool.parts = std::max(m_pool.parts + by, Pool{}.parts); }

void RembloHost::deal(std::string_view what) {
  m_wish = what;
  SlotHost::deal(what);
}

// It takes each level, the extra bet and each free game in turn.
std::optional<Frame> RembloHost::nextRequest() {
  const int32_t count = m_count + 1;
  const Round& r = round();
  if (r.isSpinning) return frameOf(r.freePlayed ? FREEGAME_SETTLE : MAINGAME_SETTLE, count);
  switch (stage()) {
    case Stage::Jackpot:
      return m_jackpot->nextRequest();
    case Stage::MustHit:
      return frameOf(m_knowsWin ? MUSTHITBY_JPGAME_SETTLE : MUSTHITBY_JPGAME_SPIN, count);
    case Stage::FreeWon:
      return frameOf(FREEGAME_START, count, Board::of(r.main).isFull ? NormalFree : FreeType(m_spins % 3 % 2));
    case Stage::Free:
      return frameOf(FREEGAME_SPIN, count, r.freePlayed + 1);
    default:
      const size_t level = m_spins % kBases.size();
      const int32_t lineBet = 2, extra = m_spins % 2 ? lineBet * extraBets[level] : 0;
      return m_traits.hasExtraBet ? frameOf(MAINGAME_SPIN, count, kBases[level], lineBet, extra)
                                  : frameOf(MAINGAME_SPIN, count, kBases[level], lineBet);
  }
}

int32_t RembloHost::state() const {
  switch (stage()) {
    case Stage::FreeWon:
      return GAME_STU_FREEGAME_SELECT;
    case Stage::Free:
      return GAME_STU_FREEGAME;
    case Stage::Jackpot:
      return GAME_STU_JPGAME;
    case Stage::MustHit:
      return GAME_STU_MUSTJPGAME;
    default:
      return GAME_STU_MAINGAME;
  }
}

int32_t RembloHost::freeSpins(FreeType type) const { return (m_choice.isExtra ? extraFreeTimes : freeTimes)[type]; }

// --- chance

Spin RembloHost::play(bool isFree) {
  if (!isFree) return mainSpin();
  Board board = Board::of(round().last);
  return m_choice.type == NormalFree ? normalSpin(std::move(board)) : stepSpin(std::move(board));
}

Face RembloHost::drawFace(const Machine& machine) const {
  Face face = draw(machine, m_seat.chance());
  for (std::vector<int>& reel : face)
    for (int& symbol : reel) symbol = formOf(uint8_t(symbol), m_choice.level);
  return face;
}

int32_t RembloHost::drawValue() const {
  const int index = weighted(m_seat.chance(), valueWeights[m_choice.isExtra][m_choice.level]);
  return (m_choice.isExtra ? purpleValues : redValues)[size_t(index)];
}

// The strips never bring six red scatters by themselves: a chance of its own does, so that each level can have another.
Spin RembloHost::mainSpin() {
  Chance& chance = m_seat.chance();
  Spin spin{drawUntil([this] { return drawFace(m_main); },
                      [](const Face& face) { return countOf(face, Scatter_Red) < trigger; })};
  int reds = 0;
  if (roll(chance, spinsToTrigger[m_choice.isExtra][m_choice.level]) == 0)
    reds = m_wish == "pool" || roll(chance, 2000) == 0 ? slot::kCells : trigger + weighted(chance, moreReds);
  while (countOf(spin.face, Scatter_Red) < reds) symbolAt(spin.face, roll(chance, slot::kCells)) = Scatter_Red;

  Board board{.isToFill = m_wish.ends_with("_pool")};
  for (int cell = 0; cell < slot::kCells; ++cell) {
    if (symbolAt(spin.face, cell) != Scatter_Red) continue;
    board.scatters.m_vec_iRedScatterMatrix[size_t(cell)] = drawValue();
    if (m_choice.isExtra) symbolAt(spin.face, cell) = m_traits.symbols.Extra_Scatter;
  }
  spin.freeSpins = reds > 0;  // how many is settled by the choice
  spin.win = evaluate(m_main, spin.face, round().lineBet, round().bet);
  board.totalWin = board.win = int32_t(spin.win.total);
  return finish(std::move(spin), std::move(board), reds == slot::kCells);
}

// The Remblo value is paid with the last spin.
Spin RembloHost::normalSpin(Board board) {
  const Round& r = round();
  const bool isFull = std::exchange(board.isToFill, false) || roll(m_seat.chance(), 20000) == 0;
  const int32_t allRed = sumOf(board.scatters.m_vec_iRedScatterMatrix), before = board.odds;
  Spin spin{drawFace(m_normal)};
  for (int cell = 0; cell < slot::kCells; ++cell) {
    if (isFull) symbolAt(spin.face, cell) = m_traits.symbols.Scatter_Green;
    const bool isGreen = m_traits.symbols.isGreen(uint8_t(symbolAt(spin.face, cell)));
    board.odds += board.scatters.m_vec_iGreenScatterMatrix[size_t(cell)] = isGreen ? allRed : 0;
  }
  spin.win = evaluate(m_normal, spin.face, r.lineBet, r.bet);
  board.win = int32_t(spin.win.total);
  board.totalWin += board.win + (board.odds - before) * int32_t(r.lineBet);
  if (r.freePlayed + 1 == r.freeSpins) spin.win.total += board.odds * r.lineBet;
  return finish(std::move(spin), std::move(board), isFull);
}

// Green scatters collect first; then golden ones in the order of the cells, each also from those before it.
Spin RembloHost::stepSpin(Board board) {
  const Round& r = round();
  const Symbols& symbols = m_traits.symbols;
  auto& [red, green, golden] = board.scatters;
  const Values kept = CombineReel(board.scatters, StepByStep);
  Spin spin{drawFace(m_step)};
  std::vector<size_t> newGolden;
  for (size_t cell = 0; cell < slot::kCells; ++cell) {
    int& symbol = symbolAt(spin.face, int(cell));
    if (symbol >= Scatter_Red) symbol = formOf(uint8_t(between(m_seat.chance(), kFirstPlain, 7)), m_choice.level);
    if (kept[cell] != 0) continue;
    const int landing = board.isToFill && roll(m_seat.chance(), 2) ? Green
                        : board.isToFill && r.freePlayed >= 2      ? GreenAdd
                                                                   : weighted(m_seat.chance(), landings);
    symbol = List{symbol, symbols.Scatter_Green, symbols.Scatter_Golden, symbols.Scatter_Green_Add,
                  symbols.Scatter_Add}[size_t(landing)];
    if (landing == Green || landing == GreenAdd) green[cell] = sumOf(red);
    if (landing == Golden) newGolden.push_back(cell);
    spin.freeSpins += landing == GreenAdd || landing == Add;
  }
  for (const size_t cell : newGolden) golden[cell] = sumOf(red) + sumOf(green) + sumOf(golden);

  const Values all = CombineReel(board.scatters, StepByStep);
  board.win = 0;
  if (isFull(all) || r.freePlayed + 1 == r.freeSpins + spin.freeSpins) {
    board.odds = sumOf(all);
    spin.win.total = board.win = board.odds * int32_t(r.lineBet);
    board.totalWin += board.win;
  }
  return finish(std::move(spin), std::move(board), isFull(all));
}

Spin RembloHost::finish(Spin spin, Board board, bool isFull) const {
  board.isFull = isFull;
  board.prize = isFull ? int32_t(shareOf(m_pool.value(), poolShares[size_t(m_choice.level)])) : 0;
  board.totalWin += board.prize;
  spin.win.total += board.prize;
  spin.more = std::move(board);
  return spin;
}

// A test panel's "x20" is a win of twenty times the bet or more; "x5" is less than ten times.
bool RembloHost::shows(const Spin& spin, std::string_view deal) const {
  if (deal == "pool") return Board::of(spin).isFull;
  if (deal == "free" || deal.ends_with("_pool")) return spin.freeSpins > 0 && !Board::of(spin).isFull;
  const int64_t rate = spin.win.total / (round().lineBet * kBases[size_t(m_choice.level)]);
  if (!deal.starts_with('x')) return SlotHost::shows(spin, deal);
  return !spin.freeSpins && rate >= std::stoi(std::string(deal.substr(1))) && (deal != "x5" || rate < 10);
}

bool RembloHost::knows(std::string_view deal) const {
  return SlotHost::knows(deal) || (!deal.empty() && std::ranges::count(m_cheats, deal));
}

}  // namespace backend
