#include "long_host.h"

#include <algorithm>
#include <array>
#include <utility>

#include "backend/bowl/bowl_host.h"
#include "games/slots/common/bowl/errors.h"
#include "games/slots/common/long_symbols/rules/protocol.h"

namespace backend::long_symbols {
namespace {

using namespace ::long_symbols;
using enum bowl::ErrorCode;

// Symbols are numbered by their place here: four golden animals and the monkey, four plain ones, cards, scatter, wild,
// feature wild. 17 to 31 are the pieces of the long animals.
constexpr std::string_view signs = "dpthmDPTHAKQJ8SWF";
constexpr int monkey = 4, dragon = 5, horse = 8, eight = 13, scatter = 14, wild = 15, featureWild = 16, pieces = 17,
              longEight = 32, none = 33;
constexpr int firstCounter = 1, featureFactor = 3;
constexpr int mainMode = -1;                   // the free games': monkey, horse, tiger, phoenix, dragon
const std::vector freeSpins{12, 10, 8, 6, 4};  // by mode

using Column = std::vector<int>;  // top to bottom

int firstPiece(int mode) { return pieces + 3 * (monkey - mode); }

std::vector<Strip> stripsAsSent(const Tables& t, int mode) {  // symbols enter from above, so the lowest comes first
  std::vector<Strip> strips = stripsOf(signs, mode == mainMode ? t.mainStrips : t.freeStrips[mode]);
  for (int reel = 1; mode != mainMode && reel < 4; ++reel) {
    const int top = firstPiece(mode);
    strips[reel].insert(strips[reel].begin(), {longEight, longEight, top + 2, top + 1, top, longEight, longEight});
  }
  return strips;
}

const Machine& machineOf(const Tables& t, int mode, int golden) {
  static std::map<std::tuple<const Tables*, int, int>, Machine> machines;
  Machine& m = machines[{&t, mode, golden}];
  if (!m.strips.empty()) return m;
  m = {.strips = stripsAsSent(t, mode),
       .wilds = {wild, featureWild},
       .factors = {{featureWild, featureFactor}},
       .countsAs = {{longEight, eight}},
       .scatter = scatter,
       .scattersChain = true,
       .scatterWilds = {wild, featureWild}};
  for (Strip& strip : m.strips) {
    std::ranges::reverse(strip);
    for (int& symbol : strip) {
      if (symbol >= dragon && symbol <= horse && horse - symbol < golden) symbol -= dragon;
    }
  }
  for (int i = 0; i < int(t.odds.size()); ++i) {
    m.pays[i ? i - 1 : scatter] = {t.odds[i].m_iOdds3Symbol, t.odds[i].m_iOdds4Symbol, t.odds[i].m_iOdds5Symbol};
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

struct Kept {  // beside the round
  int baseBet = 0, golden = 0, mode = 0;
};

class Host : public BowlHost {
 public:
  Host(Seat&, const Tables&);
  void joined() override;
  std::optional<Frame> nextRequest() override;

 private:
  Spin play(bool isFree) override;

  template <class... A>
  void answer(uint8_t type, const A&... fields) {
    m_seat.answer(type, int32_t(ERR_NUM_NULL), m_counter, fields...);
  }
  int32_t state() const;
  bool carryOut(Message&) override;
  void sendStrips(uint8_t type);
  bool spinMain(int baseBet, int lineBet);
  bool chooseFree(int mode);
  void sendFreeSpin();
  bool pickEgg(int egg);
  int openPots() const { return m_tables.levelsByLineBet ? kPots : m_kept.golden; }

  const Tables& m_tables;
  Kept& m_kept = m_seat.kept<Kept>();
  int32_t m_counter = firstCounter;
};

Host::Host(Seat& seat, const Tables& tables)
    : BowlHost(seat, {.firstPots = tables.firstPots,
                      .eggs = {9, 6, 3, 3, 3},
                      .cheat = GV_U2G_CHEAT_REQ,
                      .lastKey = 15,
                      .wilds = {wild, featureWild},
                      .featureWild = featureWild}),
      m_tables(tables) {
  m_jackpot.emplace(seat, tables.jackpotMode,
                    SharedJackpot::Protocol{GV_U2G_JPGAME_START_REQ, GV_U2G_JPGAME_SPIN_REQ, GV_U2G_JPGAME_SETTLE_REQ,
                                            GV_G2U_JPGAME_START_ACK, GV_G2U_JPGAME_SPIN_ACK, GV_G2U_JPGAME_SETTLE_ACK,
                                            GV_G2U_BROADCAST_JP_ACK, PLAYER_STATE_JPGAME, PLAYER_STATE_MAINGAME});
}

void Host::joined() {
  Round& r = round();
  if (r.main.face.empty()) r.main.face = draw(machineOf(m_tables, mainMode, m_tables.goldAtFirst), m_seat.chance());
  const auto &baseBets = m_tables.baseBets, &lineBets = m_tables.lineBets;
  const ThemeInfo theme{m_seat.theme().limits.ratio,
                        baseBets.back() * lineBets.back(),
                        baseBets.front(),
                        baseBets.back(),
                        lineBets.front(),
                        lineBets.back(),
                        0,
                        kHighestCredit,
                        baseBets,
                        lineBets,
                        SharedJackpot::levels()};
  RecoverData recover{state(),
                      m_kept.baseBet,
                      int32_t(r.lineBet),
                      int32_t(r.bet),
                      int32_t(r.main.win.total),
                      {},
                      {},
                      m_kept.mode,
                      r.freePlayed,
                      r.isFreeStarted ? r.freeSpins : 0,
                      int32_t(r.main.win.total + r.freeWin),
                      bowlLevel()};
  for (const Column& rows : r.main.face) recover.m_vecMainReelFace.push_back({{{rows[0]}, {rows[1]}, {rows[2]}}});
  for (int mode = 4; mode >= 0; --mode) recover.m_vecEnableFreeGame.push_back(r.bet && mode <= m_kept.golden);
  m_seat.reply(GV_G2U_JOIN_LOBBY_COMPLETE, int32_t(ERR_NUM_NULL), firstCounter, counterPeriod, theme,
               GameSettings{freeSpins, m_tables.odds, featureFactor}, recover,
               JPInfomation{m_jackpot->mode(), m_jackpot->values(), pots()});
  broadcastPots(GV_G2U_BROADCAST_GRAVONA_JP_ACK);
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

bool Host::carryOut(Message& in) {
  m_counter = in.i32();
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
      return pickEgg(in.i32());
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
      return frameOf(GV_U2G_MAINGAME_SPIN_REQ, counter, m_tables.baseBets[m_tables.baseBets.size() / 2],
                     m_tables.lineBets[0]);
  }
}

void Host::sendStrips(uint8_t type) {
  Writer lists;
  const auto write = [this, &lists](int mode) {
    std::vector<ReelData> reels;
    for (const Strip& strip : stripsAsSent(m_tables, mode)) reels.push_back({{strip.begin(), strip.end()}});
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
  const Machine& machine = machineOf(m_tables, isFree ? m_kept.mode : mainMode, m_kept.golden);
  Spin spin{draw(machine, m_seat.chance())};
  spin.win = evaluate(machine, isFree ? grown(spin.face, m_kept.mode) : spin.face, round().lineBet, round().bet);
  if (spin.win.scatters >= 3) spin.freeSpins = freeSpins[m_kept.mode];
  return spin;
}

bool Host::spinMain(int baseBet, int lineBet) {
  if (!rests()) return false;
  if (!std::ranges::count(m_tables.baseBets, baseBet) || !std::ranges::count(m_tables.lineBets, lineBet)) {
    m_seat.reply(GV_G2U_MAINGAME_SPIN_ACK, int32_t(ERR_SPIN_FAILED_OVER_MAXBET));
    return true;
  }
  const int bet = baseBet * lineBet;
  if (const Refusal refusal = m_seat.purse().check(bet); refusal != Refusal::None) {
    m_seat.reply(GV_G2U_CHARGE_FAILED, int32_t(ERR_NUM_NULL), m_counter, reasonOf(refusal), baseBet, lineBet, bet,
                 int32_t(m_seat.purse().credit()));
    return true;
  }
  const int level =
      m_tables.levelsByLineBet ? levelOf(lineBet, m_tables.lineBets) : levelOf(baseBet, m_tables.baseBets);
  m_kept.baseBet = baseBet;
  m_kept.golden = std::min(m_tables.goldAtFirst + level, monkey);
  spinPaid(lineBet, bet, openPots());
  const Spin& spin = round().main;
  answer(GV_G2U_MAINGAME_SPIN_ACK, int32_t(spin.win.total), int32_t(spin.win.scatterWin), spin.face,
         marksOf(spin.win, 3), bowlLevel());
  return true;
}

bool Host::chooseFree(int mode) {
  if (stage() != Stage::FreeWon) return false;
  if (mode < 0 || mode > m_kept.golden) {
    m_seat.reply(GV_G2U_FREEGAME_START_ACK, int32_t(ERR_SPIN_FAILED_OVER_MAXBET));
    return true;
  }
  if (!startFree(freeSpins[mode])) return false;
  m_kept.mode = mode;
  answer(GV_G2U_FREEGAME_START_ACK, round().freeSpins);
  return true;
}

void Host::sendFreeSpin() {
  shakeBowl(openPots());
  const Round& r = round();
  const Face whole = grown(r.last.face, m_kept.mode);
  const bool hasGrown = std::ranges::any_of(whole, [](const Column& c) { return c[1] != none; });
  answer(GV_G2U_FREEGAME_SPIN_ACK, int32_t(r.last.win.total), int32_t(r.last.win.scatterWin), r.last.face, whole,
         hasGrown, marksOf(r.last.win, 5), r.freeSpins, r.freePlayed, r.last.freeSpins, int32_t(r.freeWin),
         bowlLevel());
}

bool Host::pickEgg(int egg) {
  const std::optional<Egg> e = openEgg();
  if (e) answer(GV_G2U_GRAVONA_JPGAME_SPIN_ACK, egg, e->content, e->pot, e->ingots, e->left, e->prize);
  return bool(e);
}

}  // namespace

MakesHost hostWith(const Tables& tables) {
  return [&tables](Seat& seat) { return std::make_unique<Host>(seat, tables); };
}

}  // namespace backend::long_symbols
