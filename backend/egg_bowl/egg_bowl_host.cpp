/*
 * Runs one seat of an egg bowl slot on top of BowlHost, which keeps the round and its stages.
 * carryOut sends each request to a main spin, a free spin, an egg or a settlement, and answers
 * from the state that the step leaves behind. A paid spin fixes the base bet and the number of
 * golden symbols in m_kept, and the free games and eggs after it go by those. Machines are built
 * from Tables on first use and shared by all seats.
 */
#include "egg_bowl_host.h"

#include <algorithm>

#include "backend/bowl/bowl_host.h"
#include "backend/slots/sent.h"
#include "games/slots/common/bowl/errors.h"

namespace backend::egg_bowl {
namespace {

using namespace ::egg_bowl;
using enum bowl::ErrorCode;

// In the order of the rows that oddsOf builds: four golden symbols, their four plain forms and the
// coin, six cards, wild and scatter. tables.odds must therefore bring exactly four rows.
constexpr std::string_view signs = "cdifCDIFOAKQJT9WS";
constexpr int kGolden = 4, kFreeSpins[] = {10, 12, 15};  // for three, four and five scatters

std::vector<GameOdds> oddsOf(const Tables& tables) {
  std::vector<GameOdds> odds = tables.odds;
  odds.insert(odds.end(), 5, {50, 20, 10});  // the plain ones and the coin
  odds.insert(odds.end(), 6, {25, 10, 5});
  odds.push_back({});
  odds.push_back({50, 10, 5});  // times the whole bet
  return odds;
}

// The cache goes by the address of the tables, which must not change once a machine is built from
// them. References stay valid as the map grows, since its nodes do not move.
const Machine& machineOf(const Tables& tables, bool isFree, int golden) {
  static std::map<std::tuple<const Tables*, bool, int>, Machine> machines;
  Machine& m = machines[{&tables, isFree, golden}];
  if (!m.strips.empty()) return m;
  m = {.strips = stripsOf(signs, isFree ? tables.freeStrips : tables.mainStrips),
       .wilds = {Wild},
       .scatter = Scatter,
       .scattersChain = true,
       .scatterWilds = {Wild}};
  for (Strip& strip : m.strips) {
    // Turns the last golden plain symbols before the coin into their golden forms, four places
    // lower. With golden 1 only F becomes f, with 2 also I, and with 4 all of CDIF.
    for (int& symbol : strip) symbol -= symbol >= Coin - golden && symbol < Coin ? kGolden : 0;
  }
  for (int symbol = 0; const GameOdds& pays : oddsOf(tables)) {
    // The wild gets no pays of its own, but the count goes on past it so that the scatter keeps
    // its number.
    if (symbol != Wild) m.pays[symbol] = {pays.m_iOdds3Symbol, pays.m_iOdds4Symbol, pays.m_iOdds5Symbol};
    ++symbol;
  }
  return m;
}

class Host : public BowlHost {
 public:
  Host(Seat&, const Tables&);
  void joined() override;
  std::optional<Frame> nextRequest() override;

 private:
  struct Kept {  // beside the round
    // A baseBet of 0 means that no paid spin has been made; joined then shows usualBase instead.
    int baseBet = 0, golden = 0;
  };
  Spin play(bool isFree) override;
  int32_t state() const;
  int usualBase() const;
  SpinResult result() const;
  bool carryOut(Message&) override;
  void spinMain(int baseBet, int lineBet);
  bool spinFreeAndAnswer();
  bool pickEgg();

  const Tables& m_tables;
  Kept& m_kept = m_seat.kept<Kept>();
};

Host::Host(Seat& seat, const Tables& tables)
    : BowlHost(seat, {.firstPots = tables.firstPots,
                      .eggs = {3, 3, 3, 3, 0},
                      .topLevel = tables.topLevel,
                      .cheat = CHEAT,
                      .wilds = {Wild},
                      .eggsBeforeFree = false}),
      m_tables(tables) {
  // Has to be set here, because usualBase, joined and nextRequest use it without asking whether it
  // is there.
  m_jackpot.emplace(seat, tables.jackpotMode,
                    SharedJackpot::Protocol{SHARED_JPGAME_START, SHARED_JPGAME_SPIN, SHARED_JPGAME_SETTLE,
                                            SHARED_JPGAME_START, SHARED_JPGAME_SPIN, SHARED_JPGAME_SETTLE,
                                            SHARED_BROADCAST_JP, PLAYER_STATE_QMRJPGAME, PLAYER_STATE_MAINGAME});
}

// The third base bet when levels go by the line bet and the jackpot's mode is not 12, otherwise
// the last. Such tables need at least three base bets.
int Host::usualBase() const {
  return m_tables.levelsByLineBet && m_jackpot->mode() != 12 ? m_tables.baseBets[2] : m_tables.baseBets.back();
}

void Host::joined() {
  Round& r = round();
  // Drawn only when there is none yet, so joining again shows the face of the last main game.
  if (r.main.face.empty()) r.main.face = draw(machineOf(m_tables, false, 0), m_seat.chance());
  const std::vector<int>&bases = m_tables.baseBets, &lines = m_tables.lineBets;
  JoinAck ack{{m_seat.theme().limits.ratio,
               bases.back() * lines.back(),
               bases.front(),
               bases.back(),
               lines.front(),
               lines.back(),
               kHighestCredit,
               0,
               bases,
               lines,
               {}},
              {oddsOf(m_tables), kFreeSpins[0], kFreeSpins[1], kFreeSpins[2]},
              {state(), sent(flat(r.main.face)), m_kept.baseBet ? m_kept.baseBet : usualBase(), int32_t(r.lineBet),
               int32_t(r.bet), int32_t(r.main.win.total), r.freePlayed, r.freeSpins, int32_t(r.freeWin), bowlLevel()},
              pots(),
              {},
              {},
              SharedJackpot::levels(),
              m_jackpot->values(),
              m_jackpot->mode()};
  for (const bool isFree : {false, true}) {
    for (const Strip& strip : machineOf(m_tables, isFree, 0).strips)
      (isFree ? ack.m_vecFreeGameReel : ack.m_vecMainGameReel).emplace_back(strip.rbegin(), strip.rend());
  }
  m_seat.reply(JOIN_LOBBY_COMPLETE, int32_t(ERR_NUM_NULL), ack);
  broadcastPots(BROADCAST_JP);
}

// The names cross over: the eggs, stage Bonus, are reported as JPGAME, and the shared jackpot as
// QMRJPGAME. Whatever is neither of these nor Main counts as free games.
int32_t Host::state() const {
  if (stage() == Stage::Jackpot) return PLAYER_STATE_QMRJPGAME;
  if (stage() == Stage::Bonus) return PLAYER_STATE_JPGAME;
  return stage() == Stage::Main ? PLAYER_STATE_MAINGAME : PLAYER_STATE_FREEGAME;
}

// False means that the request does not fit the present stage, and nothing has been answered here.
// A refused bet still gives true, as spinMain has replied to it.
bool Host::carryOut(Message& in) {
  switch (in.type) {
    case MAINGAME_SPIN: {
      const auto [baseBet, lineBet] = in.read<int32_t, int32_t>();
      if (!rests()) return false;
      spinMain(baseBet, lineBet);
      return true;
    }
    case FREEGAME_SPIN:
      return spinFreeAndAnswer();
    case JPGAME_SPIN:
      return pickEgg();
    case MAINGAME_SETTLE:
    case FREEGAME_SETTLE:
    case JPGAME_SETTLE:
      // Settles before state is asked, so the answer names the stage that follows.
      if (!settle()) return false;
      m_seat.answer(in.type, int32_t(ERR_NUM_NULL), state());
      return true;
  }
  return false;
}

std::optional<Frame> Host::nextRequest() {
  // One type does for every stage, since carryOut treats the three settlements alike.
  if (round().isSpinning) return frameOf(MAINGAME_SETTLE);
  if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
  if (stage() == Stage::Main) return frameOf(MAINGAME_SPIN, usualBase(), m_tables.lineBets[0]);
  return frameOf(stage() == Stage::Bonus ? JPGAME_SPIN : FREEGAME_SPIN);
}

Spin Host::play(bool isFree) {
  const Machine& machine = machineOf(m_tables, isFree, m_kept.golden);
  Spin spin{draw(machine, m_seat.chance())};
  spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
  // Three, four or five scatters give 10, 12 or 15 free games; the table has no entry beyond five.
  if (spin.win.scatters >= 3) spin.freeSpins = kFreeSpins[spin.win.scatters - 3];
  return spin;
}

SpinResult Host::result() const {
  const Spin& spin = round().last;
  return {state(), int32_t(spin.win.total), int32_t(spin.win.scatterWin), sent(flat(spin.face)), marksOf(spin.win, 3)};
}

// Checks the bet, then the purse, and changes m_kept and the round only after both, so a refusal
// leaves the last round as it was.
void Host::spinMain(int baseBet, int lineBet) {
  const Tables& t = m_tables;
  // With levelsByLineBet a single base bet is accepted and the line bet sets the level; otherwise
  // any listed base bet will do and sets the level itself.
  const bool isBase = t.levelsByLineBet ? baseBet == usualBase() : std::ranges::count(t.baseBets, baseBet) > 0;
  if (!isBase || !std::ranges::count(t.lineBets, lineBet))
    return m_seat.reply(MAINGAME_SPIN, int32_t(ERR_SPIN_FAILED_OVER_MAXBET));
  const int bet = baseBet * lineBet;
  if (const Refusal refusal = m_seat.purse().check(bet); refusal != Refusal::None) {
    return m_seat.reply(CHARGE_FAILED, int32_t(ERR_NUM_NULL), reasonOf(refusal), bet, int32_t(m_seat.purse().credit()),
                        sent(flat(round().main.face)));
  }
  const int level = t.levelsByLineBet ? levelOf(lineBet, t.lineBets) : levelOf(baseBet, t.baseBets);
  // With goldAtFirst 1, level 2 gives three golden symbols, and from level 3 on it stays at four.
  // Must come before spinPaid, which is given the count.
  m_kept = {baseBet, std::min(t.goldAtFirst + level, kGolden)};
  spinPaid(lineBet, bet, m_kept.golden);
  m_seat.answer(MAINGAME_SPIN, int32_t(ERR_NUM_NULL), result(), round().freeSpins, bowlLevel());
}

bool Host::spinFreeAndAnswer() {
  // The first request after a win both opens the free games and plays one of them.
  if (stage() == Stage::FreeWon) startFree();
  if (!spinFree()) return false;
  // Comes before the answer, so that result already reports the stage the bowl leads to.
  if (stage() == Stage::Main) shakeBowl(m_kept.golden);  // the eggs may follow the last one
  const Round& r = round();
  m_seat.answer(FREEGAME_SPIN, int32_t(ERR_NUM_NULL), result(), r.freePlayed, r.freeSpins, int32_t(r.freeWin),
                r.last.freeSpins);
  return true;
}

bool Host::pickEgg() {
  // The base bet kept from the paid spin decides here; the request itself carries nothing that is
  // read.
  const std::optional<Egg> egg = openEgg(m_kept.baseBet == m_tables.baseBets[kLevelWithoutEggs]);
  if (!egg) return false;
  const Contents& left = egg->left;
  m_seat.answer(JPGAME_SPIN, int32_t(ERR_NUM_NULL), state(), egg->content, egg->pot, left[0], left[1], left[2], left[3],
                egg->prize);
  return true;
}

}  // namespace

MakesHost hostWith(const Tables& tables) {
  return [&tables](Seat& seat) { return std::make_unique<Host>(seat, tables); };
}

}  // namespace backend::egg_bowl
