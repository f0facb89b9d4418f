/*
 * Plays and answers for the slots with trucks. command() reads a request and drives the round,
 * which calls play() for each result: the face is drawn, its lines are paid, the game adds its own
 * part, and the scatters are paid last. The reply builders then read everything from round().last,
 * so they can also tell a returning player what lay there. With a must-hit jackpot, requests and
 * their successful answers carry a counter as their last field.
 */
#include "truck_host.h"

#include <algorithm>

#include "games/slots/common/rules/rows_from_top.h"

namespace backend {

using namespace trucks;

const std::vector<int32_t> TruckHost::lineBets{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30, 40, 50, 100, 200};

Machine TruckHost::machineOf(const trucks::Game& game, const Tables& tables) {
  Machine machine{.lines = linesOf({game.lines.begin(), game.lines.end()}), .wilds = {Wild}, .paysFromRightToo = true};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    const bool isOuter = reel == 0 || reel == slot::kReels - 1;
    // Each reel has a seed of its own, so reels with the same symbol counts still get separate
    // strips: from seed 72, the first reel uses 72 and the second 73.
    machine.strips.push_back(
        stripOf(isOuter ? tables.outerReels : tables.innerReels, tables.seed + reel, {Wild, Scatter}));
  }
  // The tables list the longest run first and the machine the shortest, hence the reversal. The
  // rows carry no symbol numbers; their order alone assigns them, from FirstTruck on.
  for (int symbol = FirstTruck; const std::vector<int>& odds : tables.odds)
    machine.pays[symbol++] = {odds.rbegin(), odds.rend()};
  return machine;
}

// The tables are kept by reference, so they must outlive the host. The machine, in contrast, is
// built once and owned.
TruckHost::TruckHost(Seat& seat, const trucks::Game& game, const Tables& tables, std::vector<std::string> keys,
                     bool hasMustHit)
    : RoundHost(seat, std::move(keys)), m_tables(tables), m_machine(machineOf(game, tables)) {
  m_jackpot.emplace(seat, 11,
                    SharedJackpot::Protocol{U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ, U2G_JPGAME_SETTLE_REQ,
                                            G2U_JPGAME_START_ACK, G2U_JPGAME_SPIN_ACK, G2U_JPGAME_SETTLE_ACK,
                                            G2U_BROADCAST_JP_ACK, PLAYER_STATE_JPGAME, PLAYER_STATE_MAINGAME});
  if (hasMustHit)
    m_mustHit.emplace(seat, MustHit::Protocol{G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK,
                                              BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
}

// --- the requests

template <class... A>
void TruckHost::answer(uint8_t type, const A&... fields) {
  m_mustHit ? m_seat.answer(type, int16_t(0), fields..., m_counter) : m_seat.reply(type, int16_t(0), fields...);
}

void TruckHost::command(Message& in) {
  if (m_jackpot->command(in)) return;
  if (in.type == U2G_CHEATKEY_REQ) return cheat(readKey(in));
  // The fields have to be read in the order they were sent: the line bet comes before the counter,
  // and only a spin has one.
  const uint16_t lineBet = in.type == U2G_MAINGAME_SPIN_REQ ? in.read<uint16_t>() : 0;
  if (m_mustHit) m_counter = in.i32();
  switch (in.type) {
    case U2G_MAINGAME_SPIN_REQ: {
      const slot::ErrorCode code = spinAt(lineBet, lineBets, kLines);
      if (code == slot::ErrorCode::NONE) return answerSpin();
      // The numbers are the same, but that one stands for both ends of the room's limits.
      return m_seat.reply(G2U_MAINGAME_SPIN_ACK, std::max<int16_t>(int16_t(code), ERR_NUM_PLAYER_MONEY_OUT_OF_RANGE));
    }
    case U2G_MAINGAME_SETTLE_REQ:
      if (settle()) return answer(G2U_MAINGAME_SETTLE_ACK);
      return m_seat.reply(G2U_MAINGAME_SETTLE_ACK, ERR_NUM_PLAYER_STATE);
    case U2G_MUSTHITBY_JPGAME_SPIN_REQ:
      // This only tells the win and leaves the stage as it is, so it can be asked again;
      // collectMustHit() belongs to the settling below.
      if (stage() == Stage::MustHit && !round().isSpinning)
        return answer(G2U_MUSTHITBY_JPGAME_SPIN_ACK, PLAYER_STATE_MAINGAME, m_mustHit->win());
      return m_seat.reply(G2U_MUSTHITBY_JPGAME_SPIN_ACK, ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS);
    case U2G_MUSTHITBY_JPGAME_SETTLE_REQ:
      if (collectMustHit()) return answer(G2U_MUSTHITBY_JPGAME_SETTLE_ACK);
      return m_seat.reply(G2U_MUSTHITBY_JPGAME_SETTLE_ACK, ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS);
  }
}

std::optional<Frame> TruckHost::nextRequest() {
  const auto request = [this]<class... A>(uint8_t type, const A&... fields) {
    return m_mustHit ? frameOf(type, fields..., m_counter + 1) : frameOf(type, fields...);
  };
  // During a spin stage() tells what follows, so the settling has to be asked for before the stage
  // is looked at.
  if (round().isSpinning) return request(U2G_MAINGAME_SETTLE_REQ);
  if (stage() == Stage::MustHit) return request(U2G_MUSTHITBY_JPGAME_SETTLE_REQ);
  if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
  return request(U2G_MAINGAME_SPIN_REQ, uint16_t(lineBets[0]));
}

// --- the draw

Face TruckHost::draw(const Machine& machine) const {
  Face face = backend::draw(machine, m_seat.chance());
  // For "scatter3" the first three reels each get a scatter in a row drawn by chance. The other
  // reels stay as drawn and may add one more, so shows() still has to check the result.
  if (sought().starts_with("scatter"))
    for (int reel = 0; reel < sought().back() - '0'; ++reel)
      face[size_t(reel)][size_t(roll(m_seat.chance(), 3))] = Scatter;
  return face;
}

Spin TruckHost::play(bool) {
  Spin spin = begin();
  const Machine& machine = machineFor(spin);
  spin.face = draw(machine);
  spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
  // The game may change the win here, while it holds the lines alone; scatters are added
  // afterwards and stay out of whatever it does.
  enrich(spin);
  payScatters(spin);
  return spin;
}

void TruckHost::payScatters(Spin& spin) const {
  const Ends ends = scattersOf(flat(spin.face));
  spin.win.scatters = std::max(ends.left, ends.right);
  // Both ends pay separately. On five reels a run of three takes entry 2 of the odds, and a run of
  // two entry 3: with the default odds, two scatters at either end pay 1 + 1 times the total bet,
  // so 180 at a bet of 90. With four entries a run must be at least two long.
  for (const int reels : {ends.left, ends.right})
    if (reels) spin.win.scatterWin += m_tables.scatterOdds[size_t(slot::kReels - reels)] * round().bet;
  spin.win.total += spin.win.scatterWin;
}

bool TruckHost::shows(const Spin& spin, std::string_view deal) const {
  // The longer of the two runs has to match exactly, so four scatters do not pass for "scatter3".
  if (deal.starts_with("scatter")) return spin.win.scatters == deal.back() - '0';
  return RoundHost::shows(spin, deal);
}

// --- the replies

uint8_t TruckHost::state() const {
  return stage() == Stage::MustHit   ? GAME_STU_MUSTJPGAME
         : stage() == Stage::Jackpot ? PLAYER_STATE_JPGAME
                                     : PLAYER_STATE_MAINGAME;
}

std::vector<uint8_t> TruckHost::lastFace() const {
  return slot::from_top::inServerOrder(shown(round().last, machine()));
}

SpinWins TruckHost::lastWins() const {
  const Spin& spin = round().last;
  SpinWins wins{std::vector<LineInfo>(2 * kLines), {0, 0}, uint32_t(spin.win.total)};
  for (const Hit& hit : spin.win.hits) {
    LineInfo& line = wins.m_vecLineInfo.at(size_t(hit.line + (hit.isFromRight ? kLines : 0)));
    line = {{}, uint8_t(hit.symbol), uint32_t(hit.odds * hit.factor), uint8_t(hit.length), uint32_t(hit.win)};
    for (const Cell& cell : hit.cells)
      line.m_vecLineSpace.push_back(slot::from_top::cellOf(cell.reel * slot::kRows + cell.row));
  }
  // The first tells of the scatters from the left, or from both ends together.
  const bool fromLeft = spin.win.scatterWin && scattersOf(flat(spin.face)).left;
  // Dividing by the bet turns the win back into odds. Before the first spin the bet is zero, and
  // both odds stay zero.
  if (round().bet) wins.m_vecScatterOdds[fromLeft ? 0 : 1] = uint32_t(spin.win.scatterWin / round().bet);
  return wins;
}

LastSpin TruckHost::lastSpin() const {
  const SpinWins wins = lastWins();
  return {wins.m_vecScatterOdds, wins.m_uiWin, wins.m_vecLineInfo, lastFace()};
}

ThemeInfo TruckHost::theme() const {
  const Limits& limits = m_seat.theme().limits;
  return {uint16_t(limits.ratio), {lineBets.begin(), lineBets.end()}, int32_t(limits.maxGate), int32_t(limits.minGate)};
}

GameInfo TruckHost::payTable() const {
  GameInfo info{{}, {m_tables.scatterOdds.begin(), m_tables.scatterOdds.end()}};
  // Not reversed here, unlike in machineOf(): the client is sent the tables' own order, the
  // longest run first.
  for (const std::vector<int>& odds : m_tables.odds) info.m_vecMainSymbolOdds.push_back({{odds.begin(), odds.end()}});
  return info;
}

JackpotInfo TruckHost::jackpotInfo() const { return {m_jackpot->values(), m_jackpot->levels(), m_jackpot->mode()}; }

}  // namespace backend
