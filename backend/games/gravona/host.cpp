// Gravona: five reels, wins by ways from the left, free games with a long symbol that makes reels grow, and eggs that
// hide a jackpot. The strips are drawn up so that about nine tenths of all bets come back at every base bet: six in the
// main game, two in free games, the rest in scatters and jackpots.
#include <algorithm>
#include <array>
#include <utility>

#include "backend/slots/slot_host.h"
#include "games/slots/gravona/rules/protocol.h"
#include "games/slots/gravona/rules/records.h"

namespace backend::gravona {
namespace {

using namespace GV_Protocol;

// Symbols are numbered by their place here: four golden animals and the monkey, four plain ones, cards, scatter, wild,
// feature wild. 17 to 31 are the pieces of the long animals.
constexpr std::string_view signs = "dpthmDPTHAKQJ8SWF";
constexpr int monkey = 4, dragon = 5, horse = 8, eight = 13, scatter = 14, wild = 15, featureWild = 16, pieces = 17,
              longEight = 32, none = 33;
constexpr int firstCounter = 1, counterPeriod = 10000, featureFactor = 3, highestCredit = 10000000;
constexpr int mainMode = -1;  // the free games': monkey, horse, tiger, phoenix, dragon
const std::vector baseBets{48, 68, 88, 108, 128};
const std::vector lineBets{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50};
const std::vector freeSpins{12, 10, 8, 6, 4};  // by mode
const std::vector<GV_GameOdds> odds{{5, 10, 50},   {150, 180, 300}, {35, 88, 180}, {20, 45, 125},
                                    {15, 25, 100}, {10, 15, 88},    {10, 15, 30},  {10, 15, 30},
                                    {10, 15, 30},  {10, 15, 30},    {5, 10, 15},   {5, 10, 15},
                                    {5, 10, 15},   {5, 10, 15},     {2, 3, 8}};  // scatter first
const std::vector firstPots{20000, 10000, 5000, 3000};                           // grand to mini
constexpr std::array<int, 5> eggContents{9, 6, 3, 3, 3};                         // and ingots
constexpr int ingot = 4, ingotBonus = 10;                                        // times the bet

const std::vector<std::string_view> mainStrips{
    "PHTTPHQAATPDmATDSTTKT8mHTmHHJmTPmPPD", "TAHQDTHPSHHmKDmTmHWHmAWmHPTS8PPJDHTP",
    "PFTPmmTH8AHDSPQJWmAKWHTmHHTDmQSDJHmT", "PHQWHDHAPHDKHTKDHDmSJ8TmTmmQAWHHDmHT",
    "PPTJ8mJmmSP8m8mDmHTD8QAD8HPKHmHHmTHm"};
// The three reels in the middle also hold the mode's long animal.
const std::vector<std::string_view> freeStrips[]{
    {"m8mKK88JJmAQSA8m", "AQAASQKJKJ8AWK", "AJQQW88F8QASKA", "8AS8JAKQAWK8AA", "8ASAQmK8mJmm8KAJ"},
    {"AQS8JhKh8Ah8h8hK", "JKKKAQW888SA88", "888FJJW8KQ8QSA", "8SQK8Q8KAWJKQ8", "8JhKh8Q8hh8ShKAJ"},
    {"8StQttt8AJtt8K88", "J8Q8ASK8AQAW8K", "A8SA8Q8QWJJ8KF", "8SJKAQ8J8JJ8W8", "JQA8KtSttttQ8888"},
    {"SQApp8pp8p8J8Kpp", "8AJ8ASQ8Q8K8KW", "WQKAA88FKJ8SKK", "8QQJ8JW8JAKS8Q", "888KA8QJASpppppA"},
    {"Q88d8dJSdQdKdd8A", "A8KWK8AAS8AJ8Q", "W8AJKSJQF8QKK8", "8A88QSQAWKQJA8", "dddddSQKA8KKAQ8J"}};

using Column = std::vector<int>;  // top to bottom

int firstPiece(int mode) { return pieces + 3 * (monkey - mode); }

std::vector<Strip> stripsAsSent(int mode) {  // symbols enter from above, so the lowest comes first
  std::vector<Strip> strips = stripsOf(signs, mode == mainMode ? mainStrips : freeStrips[mode]);
  for (int reel = 1; mode != mainMode && reel < 4; ++reel) {
    const int top = firstPiece(mode);
    strips[reel].insert(strips[reel].begin(), {longEight, longEight, top + 2, top + 1, top, longEight, longEight});
  }
  return strips;
}

// An animal is golden when the level of the base bet is high enough for it.
const Machine& machineOf(int mode, int level) {
  static std::map<std::pair<int, int>, Machine> machines;
  Machine& m = machines[{mode, level}];
  if (!m.strips.empty()) return m;
  m = {.strips = stripsAsSent(mode),
       .wilds = {wild, featureWild},
       .factors = {{featureWild, featureFactor}},
       .countsAs = {{longEight, eight}},
       .scatter = scatter,
       .scattersChain = true,
       .scatterWilds = {wild}};
  for (Strip& strip : m.strips) {
    std::ranges::reverse(strip);
    for (int& symbol : strip) {
      if (symbol >= dragon && symbol <= horse && horse - symbol < level) symbol -= dragon;
    }
  }
  for (int i = 0; i < int(odds.size()); ++i) {
    m.pays[i ? i - 1 : scatter] = {odds[i].m_iOdds3Symbol, odds[i].m_iOdds4Symbol, odds[i].m_iOdds5Symbol};
  }
  for (int piece = pieces; piece < longEight; ++piece) m.countsAs[piece] = (piece - pieces) / 3;
  return m;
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

Face grown(Face face, int mode) {
  for (Column& rows : face) rows = grown(rows, mode);
  return face;
}

bool hasWild(const Spin& spin) { return countOf(spin.face, wild) || countOf(spin.face, featureWild); }

std::vector<int32_t> marksOf(const Win& win, int rows) {  // by reel, then by cell: 1 takes part
  std::vector<int32_t> marks;
  for (int cell = 0; cell < 5 * rows; ++cell) marks.push_back(win.takesPart({cell / rows, cell % rows}));
  return marks;
}

// The results that the game's test panel can ask for, by key.
constexpr int lastKey = 15;
bool showsKey(const Spin& spin, int key, int64_t bet) {
  constexpr int rates[][2] = {{1, 2}, {1, 5}, {5, 10}, {10, 20}, {20, 30}, {30, 40}, {40, 50}, {50, 100}};
  const Win& win = spin.win;
  if (key == 0) return win.total == 0;
  if (key <= 8) return win.total >= rates[key - 1][0] * bet && win.total < rates[key - 1][1] * bet;
  if (key <= 11) return win.scatters == key - 6;
  if (key == 12) return hasWild(spin);
  if (key <= 14) return hasWild(spin) && win.scatters >= 3;
  return countOf(spin.face, featureWild) && win.total > 0;
}

int keyOf(std::string_view deal) {  // -1: none
  for (int key = 0; key <= lastKey; ++key) {
    if (deal == std::to_string(key)) return key;
  }
  return -1;
}

struct Eggs {
  int prize = MINI_NUM;  // the pot that this game ends with
  std::array<int, 5> left = eggContents, opened{};
  int ingotWin = 0;
};

struct Kept {  // beside the round
  int level = 0, mode = 0, tree = 0;
};

struct Pots {
  std::vector<int> values = firstPots;
};

class Host : public SlotHost {
 public:
  explicit Host(Seat&);
  void joined() override;
  void command(Message&) override;
  void cutShort(uint8_t type) override { m_seat.reply(type, int32_t(ERR_SPIN_FAILED_UNKNOWN)); }
  void left() override;
  void deal(std::string_view what) override;
  std::optional<Frame> nextRequest() override;

 private:
  Spin play(bool isFree) override;
  bool shows(const Spin&, std::string_view deal) const override;
  bool knows(std::string_view deal) const override {
    return SlotHost::knows(deal) || deal == "wild" || keyOf(deal) >= 0;
  }

  template <class... A>
  void answer(uint8_t type, const A&... fields) {
    m_seat.answer(type, int32_t(ERR_NUM_NULL), m_counter, fields...);
  }
  int32_t state() const;
  bool carryOut(Message&);  // false: not now
  void sendStrips(uint8_t type);
  bool spinMain(int baseBet, int lineBet);
  bool chooseFree(int mode);
  void sendFreeSpin();
  void shakeTree(bool mayGiveEggs);
  bool openEgg(int egg);
  int takePot();

  Kept& m_kept = m_seat.kept<Kept>();
  std::vector<int>& m_pots = m_seat.shared<Pots>().values;
  int32_t m_counter = firstCounter;
  Eggs m_eggs;
  bool m_areEggsWished = false;
};

Host::Host(Seat& seat) : SlotHost(seat) {
  m_jackpot.emplace(seat, 0,
                    SharedJackpot::Protocol{GV_U2G_JPGAME_START_REQ, GV_U2G_JPGAME_SPIN_REQ, GV_U2G_JPGAME_SETTLE_REQ,
                                            GV_G2U_JPGAME_START_ACK, GV_G2U_JPGAME_SPIN_ACK, GV_G2U_JPGAME_SETTLE_ACK,
                                            GV_G2U_BROADCAST_JP_ACK, PLAYER_STATE_JPGAME, PLAYER_STATE_MAINGAME});
}

void Host::joined() {
  Round& r = round();
  if (r.main.face.empty()) r.main.face = draw(machineOf(mainMode, 0), m_seat.chance());
  const GV_ThemeInfo theme{1,
                           baseBets.back() * lineBets.back(),
                           baseBets.front(),
                           baseBets.back(),
                           lineBets.front(),
                           lineBets.back(),
                           0,
                           highestCredit,
                           baseBets,
                           lineBets,
                           SharedJackpot::levels()};
  GV_RecoverData recover{state(),
                         r.bet ? baseBets[m_kept.level] : 0,
                         int32_t(r.lineBet),
                         int32_t(r.bet),
                         int32_t(r.main.win.total),
                         {},
                         {},
                         m_kept.mode,
                         r.freePlayed,
                         r.isFreeStarted ? r.freeSpins : 0,
                         int32_t(r.freeWin),
                         m_kept.tree};
  for (const Column& rows : r.main.face) recover.m_vecMainReelFace.push_back({{{rows[0]}, {rows[1]}, {rows[2]}}});
  for (int mode = 4; mode >= 0; --mode) recover.m_vecEnableFreeGame.push_back(r.bet && mode <= m_kept.level);
  m_seat.reply(GV_G2U_JOIN_LOBBY_COMPLETE, int32_t(ERR_NUM_NULL), firstCounter, counterPeriod, theme,
               GV_GameSettings{freeSpins, odds, featureFactor}, recover,
               GV_JPInfomation{m_jackpot->mode(), m_jackpot->values(), m_pots});
  m_seat.every(5, [this] { m_seat.reply(GV_G2U_BROADCAST_GRAVONA_JP_ACK, m_pots); });
}

void Host::left() {
  SlotHost::left();
  if (stage() != Stage::Bonus) return;
  winBonus(takePot() + m_eggs.ingotWin, true);  // clients don't go back to the eggs
  settle();
}

int32_t Host::state() const {
  switch (stage()) {
    case Stage::FreeWon:
      return PLAYER_STATE_FREEGAME_START;
    case Stage::Free:
      return PLAYER_STATE_FREEGAME;
    case Stage::Bonus:
      return PLAYER_STATE_GARVONA_JP;
    case Stage::Jackpot:
      return PLAYER_STATE_JPGAME;
    default:
      return PLAYER_STATE_MAINGAME;
  }
}

void Host::command(Message& in) {
  if (m_jackpot->command(in)) return;
  if (in.type == GV_U2G_CHEAT_REQ) {
    const int32_t key = in.i32();
    if (knows(std::to_string(key))) m_seat.wish = std::to_string(key);
    return m_seat.reply(GV_G2U_CHEAT_ACK, int32_t(ERR_NUM_NULL), key);
  }
  m_counter = in.i32();
  if (!carryOut(in)) m_seat.reply(in.type, int32_t(ERR_SPIN_FAILED_UNKNOWN));
}

bool Host::carryOut(Message& in) {
  switch (in.type) {
    case GV_U2G_REEL_INFO_REQ:
    case GV_U2G_FREE_REEL_INFO_REQ:
      sendStrips(in.type);
      return true;
    case GV_U2G_MAINGAME_SPIN_REQ: {
      const auto [baseBet, lineBet] = in.read<int32_t, int32_t>();
      return spinMain(baseBet, lineBet);
    }
    case GV_U2G_FREEGAME_START_REQ:
      return chooseFree(in.i32());
    case GV_U2G_FREEGAME_SPIN_REQ:
      if (!spinFree()) return false;
      sendFreeSpin();
      return true;
    case GV_U2G_JPGAME_GRAVONA_SPIN_REQ:
      return openEgg(in.i32());
    case GV_U2G_MAINGAME_SETTLE_REQ:
    case GV_U2G_FREEGAME_SETTLE_REQ:
    case GV_U2G_JPGAME_GRAVONA_SETTLE_REQ:
      if (!settle()) return false;
      answer(in.type, state());
      return true;
  }
  return false;
}

std::optional<Frame> Host::nextRequest() {
  const int32_t counter = m_counter + 1;
  if (round().isSpinning) return frameOf(GV_U2G_MAINGAME_SETTLE_REQ, counter);
  switch (stage()) {
    case Stage::FreeWon:
      return frameOf(GV_U2G_FREEGAME_START_REQ, counter, 0);
    case Stage::Free:
      return frameOf(GV_U2G_FREEGAME_SPIN_REQ, counter);
    case Stage::Bonus:
      return frameOf(GV_U2G_JPGAME_GRAVONA_SPIN_REQ, counter, 0);
    case Stage::Jackpot:
      return m_jackpot->nextRequest();
    default:
      return frameOf(GV_U2G_MAINGAME_SPIN_REQ, counter, baseBets[2], 1);
  }
}

void Host::sendStrips(uint8_t type) {
  Writer lists;
  const auto write = [&lists](int mode) {
    std::vector<GV_ReelData> reels;
    for (const Strip& strip : stripsAsSent(mode)) reels.push_back({{strip.begin(), strip.end()}});
    lists.raw(bytesOf(reels));
  };
  if (type == GV_U2G_REEL_INFO_REQ) {
    write(mainMode);
  } else {
    for (int mode = 4; mode >= 0; --mode) write(mode);  // dragon first
  }
  answer(type, lists);
}

Spin Host::play(bool isFree) {
  const Machine& machine = machineOf(isFree ? m_kept.mode : mainMode, m_kept.level);
  Spin spin{draw(machine, m_seat.chance())};
  spin.win = evaluate(machine, isFree ? grown(spin.face, m_kept.mode) : spin.face, round().lineBet, round().bet);
  if (spin.win.scatters >= 3) spin.freeSpins = freeSpins[m_kept.mode];
  return spin;
}

bool Host::shows(const Spin& spin, std::string_view deal) const {
  if (deal == "wild") return hasWild(spin) && !spin.freeSpins;  // which shakes the tree
  return std::isdigit(deal[0]) ? showsKey(spin, std::stoi(std::string(deal)), round().bet)
                               : SlotHost::shows(spin, deal);
}

void Host::deal(std::string_view what) {
  const bool areEggs = what == "eggs" || (what == "jackpot" && !m_jackpot->knows(what));
  SlotHost::deal(areEggs ? "wild" : what);
  m_areEggsWished = areEggs;
}

bool Host::spinMain(int baseBet, int lineBet) {
  if (!rests()) return false;
  const int level = int(std::ranges::find(baseBets, baseBet) - baseBets.begin());
  if (level == int(baseBets.size()) || !std::ranges::count(lineBets, lineBet)) {
    m_seat.reply(GV_G2U_MAINGAME_SPIN_ACK, int32_t(ERR_SPIN_FAILED_OVER_MAXBET));
    return true;
  }
  const int bet = baseBet * lineBet;
  if (const Refusal refusal = m_seat.purse().check(bet); refusal != Refusal::None) {
    const int32_t why =
        refusal == Refusal::AboveGate ? ERR_CHARGE_FAILED_OVER_MAXGATE : ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT;
    m_seat.reply(GV_G2U_CHARGE_FAILED, int32_t(ERR_NUM_NULL), m_counter, why, baseBet, lineBet, bet,
                 int32_t(m_seat.purse().credit()));
    return true;
  }
  m_kept.level = level;
  const bool isByChance = m_seat.wish.empty();
  spin(lineBet, bet);
  m_pots[GRAND_NUM] = std::min(m_pots[GRAND_NUM] + bet / 100, highestCredit);
  shakeTree(isByChance && stage() != Stage::Jackpot);
  const Spin& spin = round().main;
  answer(GV_G2U_MAINGAME_SPIN_ACK, int32_t(spin.win.total), int32_t(spin.win.scatterWin), spin.face,
         marksOf(spin.win, 3), m_kept.tree);
  return true;
}

// Wilds throw coins into the tree: it grows, and now and then it gives the eggs away, a little more often to higher
// bets. The lowest base bet plays for no pot, unless a tester asks.
void Host::shakeTree(bool mayGiveEggs) {
  Chance& chance = m_seat.chance();
  if (!hasWild(round().last)) return;
  if (m_kept.tree < 2 && roll(chance, 8) == 0) ++m_kept.tree;
  const bool isLucky = mayGiveEggs && m_kept.level > 0 && roll(chance, 30000) < std::min<int64_t>(round().bet, 200);
  if (!std::exchange(m_areEggsWished, false) && !isLucky) return;
  std::array weights{3, 12, 25, 60};  // grand to mini; each level opens one more, mini first
  std::fill_n(weights.begin(), 4 - std::max(1, m_kept.level), 0);
  m_eggs = {.prize = weighted(chance, weights)};
  round().hasBonus = true;
}

bool Host::chooseFree(int mode) {
  if (stage() != Stage::FreeWon) return false;
  if (mode < 0 || mode > m_kept.level) {
    m_seat.reply(GV_G2U_FREEGAME_START_ACK, int32_t(ERR_SPIN_FAILED_OVER_MAXBET));
    return true;
  }
  if (!startFree(freeSpins[mode])) return false;
  m_kept.mode = mode;
  answer(GV_G2U_FREEGAME_START_ACK, round().freeSpins);
  return true;
}

void Host::sendFreeSpin() {
  shakeTree(true);
  const Round& r = round();
  const Face whole = grown(r.last.face, m_kept.mode);
  const bool hasGrown = std::ranges::any_of(whole, [](const Column& c) { return c[1] != none; });
  answer(GV_G2U_FREEGAME_SPIN_ACK, int32_t(r.last.win.total), int32_t(r.last.win.scatterWin), r.last.face, whole,
         hasGrown, marksOf(r.last.win, 5), r.freeSpins, r.freePlayed, r.last.freeSpins, int32_t(r.freeWin),
         m_kept.tree);
}

int Host::takePot() {
  m_kept.tree = 0;
  return std::exchange(m_pots[m_eggs.prize], firstPots[m_eggs.prize]);
}

// The prize is settled before the first egg: no other pot gets its third one.
bool Host::openEgg(int egg) {
  if (stage() != Stage::Bonus || round().isSpinning) return false;
  Eggs& e = m_eggs;
  std::array<int, 5> may{};
  for (int i = 0; i < 5; ++i) {
    if (i == e.prize || i == ingot || e.opened[i] < 2) may[i] = e.left[i];
  }
  const int content = weighted(m_seat.chance(), may);
  --e.left[content];
  ++e.opened[content];
  if (content == ingot && e.opened[ingot] == 3) e.ingotWin = ingotBonus * int(round().bet);
  const bool isOver = e.opened[e.prize] == 3;
  const int pot = isOver ? takePot() : 0, ingots = isOver ? e.ingotWin : 0;
  winBonus(pot + ingots, isOver);
  answer(GV_G2U_GRAVONA_JPGAME_SPIN_ACK, egg, content, pot, ingots, e.left, e.prize);
  return true;
}

const bool isHosted = addGame({.id = 3233,
                               .name = "PX_Gravona",
                               .file = "56_Gravona",
                               .scene = "Gravona",
                               .kind = "Slot",
                               .assets = "gravona",
                               .themes = {{"PX_Gravona_01", {.maxGate = highestCredit}}},
                               .deals = {"free", "jackpot"},
                               .host = hostOf<Host>});

}  // namespace
}  // namespace backend::gravona
