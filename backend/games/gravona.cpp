// Gravona: five reels, wins by ways from the left, free games with a long symbol that makes reels grow, and eggs that
// hide a jackpot. The strips are drawn up so that about nine tenths of all bets come back at every base bet: six in the
// main game, two in free games, the rest in scatters and jackpots.
#include <algorithm>
#include <array>
#include <numeric>
#include <utility>

#include "../core/game.h"

namespace backend::gravona {
namespace {

enum Command : uint8_t {
  Join = 0,
  Strips = 1,
  FreeStrips = 2,
  ChargeFailed = 6,
  Spin = 10,
  Settle = 11,
  FreeStart = 20,
  FreeSpin = 21,
  FreeSettle = 22,
  Egg = 30,
  EggSettle = 31,
  Wish = 100,
  Pots = 101,
};
enum State { MainGame = 0, FreeGame = 1, FreeGameWon = 6, Jackpot = 7 };
enum Fault { Ok = 0, WrongState = -1, OutOfRange = -2, NoCredit = -11, TooMuchCredit = -12 };

// Symbols are numbered by their place here: four golden animals and the monkey, four plain ones, cards, scatter, wild,
// feature wild. 17 to 31 are the pieces of the long animals.
constexpr std::string_view signs = "dpthmDPTHAKQJ8SWF";
constexpr int monkey = 4, dragon = 5, horse = 8, eight = 13, scatter = 14, wild = 15, featureWild = 16, pieces = 17,
              longEight = 32, none = 33;
constexpr int firstCounter = 1, counterPeriod = 10000, featureFactor = 3, highestCredit = 10000000;
constexpr std::array baseBets{48, 68, 88, 108, 128};
constexpr std::array lineBets{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50};
constexpr std::array freeSpins{12, 10, 8, 6, 4};  // by mode: monkey, horse, tiger, phoenix, dragon
constexpr int odds[][3] = {{5, 10, 50},  {150, 180, 300}, {35, 88, 180}, {20, 45, 125}, {15, 25, 100},
                           {10, 15, 88}, {10, 15, 30},    {10, 15, 30},  {10, 15, 30},  {10, 15, 30},
                           {5, 10, 15},  {5, 10, 15},     {5, 10, 15},   {5, 10, 15},   {2, 3, 8}};  // scatter first
constexpr std::array<int, 4> firstPots{20000, 10000, 5000, 3000};                                    // grand to mini
constexpr std::array<int, 5> eggContents{9, 6, 3, 3, 3};                                             // and ingots
constexpr int ingot = 4, ingotBonus = 10;                                                            // times the bet

constexpr std::string_view mainStrips[] = {
    "PHTTPHQAATPDmATDSTTKT8mHTmHHJmTPmPPD", "TAHQDTHPSHHmKDmTmHWHmAWmHPTS8PPJDHTP",
    "PFTPmmTH8AHDSPQJWmAKWHTmHHTDmQSDJHmT", "PHQWHDHAPHDKHTKDHDmSJ8TmTmmQAWHHDmHT",
    "PPTJ8mJmmSP8m8mDmHTD8QAD8HPKHmHHmTHm"};
// The three reels in the middle also hold the mode's long animal.
constexpr std::string_view freeStrips[][5] = {
    {"m8mKK88JJmAQSA8m", "AQAASQKJKJ8AWK", "AJQQW88F8QASKA", "8AS8JAKQAWK8AA", "8ASAQmK8mJmm8KAJ"},
    {"AQS8JhKh8Ah8h8hK", "JKKKAQW888SA88", "888FJJW8KQ8QSA", "8SQK8Q8KAWJKQ8", "8JhKh8Q8hh8ShKAJ"},
    {"8StQttt8AJtt8K88", "J8Q8ASK8AQAW8K", "A8SA8Q8QWJJ8KF", "8SJKAQ8J8JJ8W8", "JQA8KtSttttQ8888"},
    {"SQApp8pp8p8J8Kpp", "8AJ8ASQ8Q8K8KW", "WQKAA88FKJ8SKK", "8QQJ8JW8JAKS8Q", "888KA8QJASpppppA"},
    {"Q88d8dJSdQdKdd8A", "A8KWK8AAS8AJ8Q", "W8AJKSJQF8QKK8", "8A88QSQAWKQJA8", "dddddSQKA8KKAQ8J"}};

using Column = std::vector<int>;  // top to bottom
using Board = std::array<Column, 5>;

int firstPiece(int mode) { return pieces + 3 * (monkey - mode); }

Column strip(int reel, int mode = -1) {  // -1: the main game's
  Column out;
  if (mode >= 0 && reel > 0 && reel < 4) {
    const int top = firstPiece(mode);  // symbols enter from above, so the lowest piece comes first
    out = {longEight, longEight, top + 2, top + 1, top, longEight, longEight};
  }
  for (char c : mode < 0 ? mainStrips[reel] : freeStrips[mode][reel]) out.push_back(int(signs.find(c)));
  return out;
}

// What the reels show. An animal is golden when the base bet is high enough for it.
Board draw(std::mt19937& chance, int level, int mode = -1) {
  Board board;
  for (int reel = 0; reel < 5; ++reel) {
    const Column s = strip(reel, mode);
    const size_t stop = chance() % s.size();
    for (size_t row = 3; row-- > 0;) {
      int symbol = s[(stop + row) % s.size()];
      if (symbol >= dragon && symbol <= horse && horse - symbol < level) symbol -= dragon;
      board[reel].push_back(symbol);
    }
  }
  return board;
}

// A reel in the middle grows by the pieces of its long animal that the window cuts off. Cells that are not there come
// first.
Column grown(const Column& rows, int mode) {
  const int top = firstPiece(mode);
  Column out = rows;
  if (rows[1] != top + 1) {
    if (rows[0] == top + 1 || rows[0] == top + 2) {
      for (int piece = rows[0] - 1; piece >= top; --piece) out.insert(out.begin(), piece);
    } else if (rows[2] == top + 1 || rows[2] == top) {
      for (int piece = rows[2] + 1; piece <= top + 2; ++piece) out.push_back(piece);
    }
  }
  out.insert(out.begin(), 5 - out.size(), none);
  return out;
}

Board grown(const Board& face, int mode) {
  Board out;
  std::ranges::transform(face, out.begin(), [mode](const Column& rows) { return grown(rows, mode); });
  return out;
}

struct Win {
  int total = 0, scatters = 0;  // credits; the scatters' part of the total
  int chain = 0;                // reels from the left with a scatter, or a wild in its place
  bool hasWild = false, hasFeatureWild = false;
  std::vector<int> marks;  // by reel, then by cell: 1 takes part
};

int animalOf(int symbol) {  // a piece counts as its animal, the long game's eight as an eight
  return symbol == longEight ? eight : symbol >= pieces && symbol < longEight ? (symbol - pieces) / 3 : symbol;
}

Win evaluate(const Board& board, int lineBet, int bet) {
  Win win;
  std::array<std::vector<int>, 5> marks;
  for (int r = 0; r < 5; ++r) marks[r].assign(board[r].size(), 0);
  auto isWild = [](int symbol) { return symbol == wild || symbol == featureWild; };

  for (int symbol = 0; symbol <= eight; ++symbol) {
    auto counts = [&](int cell) { return isWild(cell) || animalOf(cell) == symbol; };
    int ways = 1, reels = 0;
    for (; reels < 5; ++reels) {
      const auto here = int(std::ranges::count_if(board[reels], counts));
      if (!here) break;
      ways *= here * (std::ranges::count(board[reels], featureWild) ? featureFactor : 1);
    }
    if (reels < 3) continue;
    win.total += ways * odds[symbol + 1][reels - 3] * lineBet;
    for (int r = 0; r < reels; ++r) {
      for (size_t i = 0; i < board[r].size(); ++i) marks[r][i] |= counts(board[r][i]);
    }
  }

  auto isChained = [](int cell) { return cell == scatter || cell == wild; };
  while (win.chain < 5 && std::ranges::any_of(board[win.chain], isChained)) ++win.chain;
  if (win.chain >= 3) {
    win.scatters = odds[0][win.chain - 3] * bet;
    win.total += win.scatters;
    for (int r = 0; r < win.chain; ++r) {
      for (size_t i = 0; i < board[r].size(); ++i) marks[r][i] |= isChained(board[r][i]);
    }
  }
  for (int r = 0; r < 5; ++r) {
    win.marks.insert(win.marks.end(), marks[r].begin(), marks[r].end());
    win.hasWild |= std::ranges::any_of(board[r], isWild);
    win.hasFeatureWild |= std::ranges::count(board[r], featureWild) > 0;
  }
  return win;
}

// The results that the game's test panel can ask for, by key.
bool isWished(int key, const Win& win, int bet) {
  constexpr int rates[][2] = {{1, 2}, {1, 5}, {5, 10}, {10, 20}, {20, 30}, {30, 40}, {40, 50}, {50, 100}};
  if (key == 0) return win.total == 0;
  if (key <= 8) return win.total >= rates[key - 1][0] * bet && win.total < rates[key - 1][1] * bet;
  if (key <= 11) return win.chain == key - 6;
  if (key == 12) return win.hasWild;
  if (key <= 14) return win.hasWild && win.chain >= 3;
  return win.hasFeatureWild && win.total > 0;
}

struct Eggs {
  int prize = 3;  // the pot that this game ends with
  std::array<int, 5> left = eggContents, opened{};
  int ingotWin = 0;
};

// All that a player who lost the connection finds again.
struct Round {
  State state = MainGame;
  State afterEggs = MainGame;
  int baseBet = 0, lineBet = 0, bet = 0;
  int mainWin = 0, owed = 0;  // owed: won, and paid when the round is settled
  bool isSpinning = false;    // answered, not yet settled
  Board face;
  int mode = 0, spins = 0, allSpins = 0, freeWin = 0;
  int tree = 0;
  Eggs eggs;
  int level() const { return int(std::ranges::find(baseBets, baseBet) - baseBets.begin()); }
};

std::array<int, 4> pots = firstPots;  // for all players

void writeFace(Writer& w, const Board& board) {
  w.list(board, [](Writer& w, const Column& column) { w.ints(column); });
}

class Host : public GameHost {
 public:
  explicit Host(Seat& seat) : m_seat(seat) {}
  void joined() override;
  void command(uint8_t type, Reader content) override;
  void deal(std::string_view what) override;

 private:
  Round& round() { return *std::any_cast<Round>(&m_seat.kept()); }
  int roll(int sides) { return int(m_seat.chance()() % sides); }
  void answer(uint8_t type, const Writer& content) {
    m_seat.reply(type, Writer().u32(Ok).u32(m_counter).raw(content.bytes).bytes);
  }
  void refuse(uint8_t type, Fault fault) { m_seat.reply(type, Writer().u32(fault).bytes); }
  void sendStrips(uint8_t type);
  void spin(int baseBet, int lineBet);
  void startFree(int mode);
  void spinFree();
  void openEgg(int egg);
  void settle(uint8_t type);
  std::pair<Board, Win> result(int mode);
  void shakeTree(const Win&);
  void pay();
  void sendPots();

  Seat& m_seat;
  int m_counter = firstCounter;
  int m_wish = -1;
  bool m_isJackpotWished = false;
};

void Host::joined() {
  if (!m_seat.kept().has_value()) m_seat.kept().emplace<Round>().face = draw(m_seat.chance(), 0);
  Round& r = round();
  pay();                     // what the lost connection left unsettled
  if (r.state == Jackpot) {  // the client does not go back to the eggs: the prize is paid out
    r.owed = std::exchange(pots[r.eggs.prize], firstPots[r.eggs.prize]) + r.eggs.ingotWin;
    r.tree = 0;
    r.state = r.afterEggs;
    pay();
  }

  Writer w;
  w.u32(Ok).u32(firstCounter).u32(counterPeriod);
  w.u32(1).u32(baseBets.back() * lineBets.back());  // ratio, highest bet
  w.u32(baseBets.front()).u32(baseBets.back()).u32(lineBets.front()).u32(lineBets.back()).u32(0).u32(highestCredit);
  w.ints(baseBets).ints(lineBets);
  w.u16(2).u32(50).u32(100).u32(50).u32(100);  // levels of the jackpot that games share
  w.ints(freeSpins);
  w.list(odds, [](Writer& w, auto& o) { w.u32(o[0]).u32(o[1]).u32(o[2]); }).u32(featureFactor);
  w.u32(r.state).u32(r.baseBet).u32(r.lineBet).u32(r.bet).u32(r.mainWin);
  writeFace(w, r.face);
  w.u16(5);
  for (int mode = 4; mode >= 0; --mode) w.u8(r.baseBet && mode <= r.level());
  w.u32(r.mode).u32(r.spins).u32(r.allSpins).u32(r.freeWin).u32(r.tree);
  w.u32(0).ints(firstPots).ints(pots);  // no jackpot shared with other games
  m_seat.reply(Join, w.bytes);
  sendPots();
}

void Host::sendPots() {
  m_seat.after(5, [this] {
    m_seat.reply(Pots, Writer().ints(pots).bytes);
    sendPots();
  });
}

void Host::command(uint8_t type, Reader in) {
  if (type == Wish) {
    m_wish = in.i32();
    return m_seat.reply(Wish, Writer().u32(Ok).u32(m_wish).bytes);
  }
  m_counter = in.i32();
  const State state = round().state;
  const bool isSpinning = round().isSpinning;
  auto may = [&](State needed, bool spinning) {
    if (state == needed && isSpinning == spinning) return true;
    refuse(type, WrongState);
    return false;
  };
  switch (type) {
    case Strips:
    case FreeStrips:
      return sendStrips(type);
    case Spin: {
      const int baseBet = in.i32(), lineBet = in.i32();
      if (may(MainGame, false)) spin(baseBet, lineBet);
      return;
    }
    case FreeStart:
      if (may(FreeGameWon, false)) startFree(in.i32());
      return;
    case FreeSpin:
      if (may(FreeGame, false)) spinFree();
      return;
    case Egg:
      if (may(Jackpot, false)) openEgg(in.i32());
      return;
    case Settle:
    case FreeSettle:
    case EggSettle:
      if (isSpinning) return settle(type);
      return refuse(type, WrongState);
  }
}

void Host::sendStrips(uint8_t type) {
  Writer w;
  auto write = [&w](int mode) {
    w.u16(5);
    for (int reel = 0; reel < 5; ++reel) {
      w.list(strip(reel, mode), [](Writer& w, int symbol) { w.u8(symbol); });
    }
  };
  if (type == Strips) {
    write(-1);
  } else {
    for (int mode = 4; mode >= 0; --mode) write(mode);  // dragon first
  }
  answer(type, w);
}

// Draws until the result is one that was asked for, if any was.
std::pair<Board, Win> Host::result(int mode) {
  const Round& r = round();
  const int wish = std::exchange(m_wish, -1);
  for (int tries = 0;; ++tries) {
    Board face = draw(m_seat.chance(), r.level(), mode);
    const Board whole = mode < 0 ? face : grown(face, mode);
    Win win = evaluate(whole, r.lineBet, r.bet);
    if (wish < 0 || tries == 50000 || isWished(wish, win, r.bet)) return {std::move(face), std::move(win)};
  }
}

void Host::spin(int baseBet, int lineBet) {
  Round& r = round();
  if (!std::ranges::count(baseBets, baseBet) || !std::ranges::count(lineBets, lineBet)) return refuse(Spin, OutOfRange);
  const int bet = baseBet * lineBet;
  const int64_t credit = m_seat.money();
  if (credit < bet || credit >= highestCredit) {
    return answer(ChargeFailed,
                  Writer().u32(credit < bet ? NoCredit : TooMuchCredit).u32(baseBet).u32(lineBet).u32(bet).u32(credit));
  }
  m_seat.setMoney(credit - bet);
  pots[0] = std::min(pots[0] + bet / 100, highestCredit);
  r.baseBet = baseBet;
  r.lineBet = lineBet;
  r.bet = bet;
  auto [face, win] = result(-1);
  r.face = face;
  r.mainWin = r.owed = win.total;
  r.isSpinning = true;
  r.afterEggs = win.chain >= 3 ? FreeGameWon : MainGame;
  r.state = r.afterEggs;
  shakeTree(win);

  Writer w;
  w.u32(win.total).u32(win.scatters);
  writeFace(w, face);
  answer(Spin, w.ints(win.marks).u32(r.tree));
}

// Wilds throw coins into the tree: it grows, and now and then it gives the eggs away, a little more often to higher
// bets.
void Host::shakeTree(const Win& win) {
  Round& r = round();
  const bool isWished = std::exchange(m_isJackpotWished, false);
  if (!win.hasWild && !isWished) return;
  if (r.tree < 2 && roll(8) == 0) ++r.tree;
  constexpr int weights[] = {3, 12, 25, 60};  // grand to mini
  const int open = std::min(4, r.level());    // jackpots at this base bet, mini first
  if (!open || (!isWished && roll(30000) >= std::min(r.bet, 200))) return;
  int at = roll(std::accumulate(weights + 4 - open, weights + 4, 0));
  r.eggs = {};
  for (r.eggs.prize = 4 - open; at >= weights[r.eggs.prize]; ++r.eggs.prize) at -= weights[r.eggs.prize];
  r.state = Jackpot;
}

void Host::startFree(int mode) {
  Round& r = round();
  if (mode < 0 || mode > r.level()) return refuse(FreeStart, OutOfRange);
  r.mode = mode;
  r.spins = r.freeWin = 0;
  r.allSpins = freeSpins[mode];
  r.state = FreeGame;
  answer(FreeStart, Writer().u32(r.allSpins));
}

void Host::spinFree() {
  Round& r = round();
  const auto [face, win] = result(r.mode);
  const int added = win.chain >= 3 ? freeSpins[r.mode] : 0;
  ++r.spins;
  r.allSpins += added;
  r.owed = win.total;
  r.freeWin += win.total;
  r.isSpinning = true;
  r.afterEggs = r.state = r.spins < r.allSpins ? FreeGame : MainGame;
  shakeTree(win);

  const Board whole = grown(face, r.mode);
  const bool hasGrown = std::ranges::any_of(whole, [](const Column& c) { return c[1] != none; });
  Writer w;
  w.u32(win.total).u32(win.scatters);
  writeFace(w, face);
  writeFace(w, whole);
  w.u8(hasGrown).ints(win.marks);
  answer(FreeSpin, w.u32(r.allSpins).u32(r.spins).u32(added).u32(r.freeWin).u32(r.tree));
}

// The prize is settled before the first egg: no other pot gets its third one.
void Host::openEgg(int egg) {
  Round& r = round();
  Eggs& e = r.eggs;
  std::vector<int> may;
  for (int i = 0; i < 5; ++i) {
    if (i == e.prize || i == ingot || e.opened[i] < 2) may.insert(may.end(), e.left[i], i);
  }
  const int content = may[roll(int(may.size()))];
  --e.left[content];
  ++e.opened[content];
  if (content == ingot && e.opened[ingot] == 3) e.ingotWin = ingotBonus * r.bet;
  r.isSpinning = true;
  const bool isOver = e.opened[e.prize] == 3;
  int win = 0;
  if (isOver) {
    win = std::exchange(pots[e.prize], firstPots[e.prize]);
    r.owed = win + e.ingotWin;
    r.tree = 0;
    r.state = r.afterEggs;
  }
  answer(Egg, Writer()
                  .u32(egg)
                  .u32(content)
                  .u32(win)
                  .u32(isOver ? e.ingotWin : 0)
                  .u32(e.left[0])
                  .u32(e.left[1])
                  .u32(e.left[2])
                  .u32(e.left[3])
                  .u32(e.left[4])
                  .u32(e.prize));
}

void Host::settle(uint8_t type) {
  pay();
  answer(type, Writer().u32(round().state));
}

void Host::pay() {
  Round& r = round();
  r.isSpinning = false;
  if (const int owed = std::exchange(r.owed, 0)) m_seat.setMoney(m_seat.money() + owed);
}

void Host::deal(std::string_view what) {
  if (what == "jackpot") {
    m_isJackpotWished = true;
  } else {
    m_wish = std::stoi(std::string(what));
  }
}

const bool isHosted = addGame({.id = 3233,
                               .name = "PX_Gravona",
                               .file = "56_Gravona",
                               .scene = "Gravona",
                               .kind = "Slot",
                               .assets = "gravona",
                               .themes = {"PX_Gravona_01"},
                               .host = [](Seat& seat) { return std::make_unique<Host>(seat); }});

}  // namespace
}  // namespace backend::gravona
