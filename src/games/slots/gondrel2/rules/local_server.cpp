/*
 * Plays the server's part from scripts, so that the game runs without a connection. A cheat key
 * chooses the main spin; animals it brings go into m_vecAnimalReel, and with the fifth the state
 * turns to the start of the free games. There the animal at the front chooses the boards:
 * onFreeSpin deals one per request and removes the animal after its last, and onFreeSettle names
 * who comes next until five have played. The bet of the last main spin stays in force for the wins
 * of the free spins.
 */
#include "games/slots/gondrel2/rules/local_server.h"

#include "engine/core/number.h"
#include "games/slots/common/rules/line_slot_server.h"

using namespace line_slots;
using Symbol = Gondrel2_Protocol::SymbolID;

namespace {

using Cells = std::vector<uint8_t>;
constexpr size_t kCollectingPosition = slot::positionOf(Gondrel2_Protocol::kCollectingEntry);

struct Board {  // of a free spin; its wins count in line bets
  Cells face, held{};
  std::vector<ScriptedSpin::Line> lines{};
};

// Both ends can be drawn; range leaves out its upper bound, hence the + 1.
uint8_t drawn(int first, int last) { return uint8_t(eng::Random::global().range(first, last + 1)); }

// The scripts count wins in line bets, so the amount is made here: 225 at a bet of 2 becomes 450.
Gondrel2_LineInfo _newLineInfo(const ScriptedSpin::Line& line, int32_t bet) {
  return {line.symbol,   line.positions, uint8_t(line.id), uint8_t(line.count), uint32_t(scriptedOdds(line)),
          line.win * bet};
}

// Builds the wins from line numbers, which start at 1. Each line covers the first three reels,
// leaves the other two without a cell and takes its symbol from the first reel. Whether the face
// really has three in a row there is not checked, so face and ids must be changed together.
Board threeInARow(Cells face, Cells held, const std::vector<int32_t>& ids, int32_t each) {
  Board board{std::move(face), std::move(held)};
  for (const int32_t id : ids) {
    Cells cells(slot::kReels, slot::kNoCell);
    for (int reel = 0; reel < 3; ++reel)
      cells[size_t(reel)] = slot::positionOf(reel * slot::kRows + kFifteenLines[id - 1][reel] - '0');
    board.lines.push_back({board.face[cells[0]], cells, id, 3, each});
  }
  return board;
}

// The boards differ in what is held of the second reel: the top cell for 0, the whole reel for 1
// and 2. They pay 2 lines of 675, 15 of 400 and 10 of 630, which is 1350, 6000 and 6300 line bets.
Board elephantBoard(int which) {
  if (which == 0) return threeInARow({0, 1, 2, 3, 4, 5, 2, 5, 1, 0, 6, 11, 6, 2, 3}, {11}, {2, 10}, 675);
  if (which == 1)
    return threeInARow({0, 11, 11, 1, 4, 3, 11, 11, 2, 5, 6, 11, 11, 4, 1}, {1, 6, 11},
                       {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15}, 400);
  return threeInARow({8, 11, 3, 1, 4, 3, 11, 11, 2, 0, 5, 11, 5, 4, 1}, {1, 6, 11}, {1, 2, 7, 8, 9, 10, 11, 12, 13, 14},
                     630);
}

// One board for each spin the animal leads: three for the crane and the lion, one for the others.
// The number of boards decides whether a respin follows. A symbol that is no animal gets a single
// board without a win.
std::vector<Board> boardsOf(uint8_t animal) {
  constexpr uint8_t x = slot::kNoCell;
  const Board nothing{{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 8, 10, 11, 0, 1}};
  switch (animal) {
    case Symbol::Crane:
      return {nothing,
              {{4, 3, 2, 1, 0, 9, 8, 7, 6, 5, 1, 0, 4, 10, 8}},
              {{3, 1, 3, 0, 4, 5, 3, 7, 3, 9, 8, 10, 2, 0, 1}, {}, {{3, {0, 6, 2, 8, x}, 15, 4, 225}}}};
    case Symbol::Buffalo:
      return {{{6, 11, 2, 3, 4, 5, 0, 7, 11, 9, 8, 10, 11, 0, 1}, {1, 8, 12}, {{6, {0, 1, 12, x, x}, 4, 3, 750}}}};
    case Symbol::Rhino:
      return {{{0, 11, 2, 11, 4, 5, 11, 7, 11, 9, 3, 11, 3, 11, 3},
               {1, 3, 6, 8, 11, 13},
               {{3, {10, 11, 12, 13, 14}, 2, 5, 750}}}};
    case Symbol::Elephant:
      return {elephantBoard(drawn(0, 2))};
    case Symbol::Lion: {
      // The held cells grow over the lion's three boards from five to seven to nine, each list
      // containing the one before. Only this last board pays, six lines of 450.
      Board last = threeInARow({10, 9, 2, 10, 5, 10, 10, 10, 2, 3, 10, 6, 10, 4, 1}, {0, 1, 3, 5, 6, 7, 10, 11, 12},
                               {2, 6, 8, 9, 10, 11}, 450);
      return {{{10, 1, 2, 1, 5, 10, 0, 7, 2, 3, 10, 3, 6, 4, 1}, {0, 5, 7, 10, 12}},
              {{10, 4, 0, 8, 2, 10, 7, 10, 1, 5, 10, 2, 10, 3, 0}, {0, 3, 5, 6, 7, 10, 12}},
              last};
    }
  }
  return {nothing};
}

}  // namespace

Gondrel2_LocalServer::Gondrel2_LocalServer() {
  m_iLocalMoney = 10000;
  on<int32_t>(REEL_INFO, {this, [this](int32_t counter) { reply(REEL_INFO, 0, counter, randomStrips(Symbol::Wild)); }});
  on<int32_t, int32_t>(MAIN_GAME_SPIN, {this, &Gondrel2_LocalServer::onMainSpin});
  on<int32_t>(MAIN_GAME_SETTLE, {this, &Gondrel2_LocalServer::onMainSettle});
  on<int32_t>(FREE_GAME_START, {this, [this](int32_t counter) {
    // Without animals the 0 maps to Init, so no animal is named.
    const auto first = gondrel2::animalOf(m_vecAnimalReel.empty() ? 0 : m_vecAnimalReel[0]);
    reply(FREE_GAME_START, 0, counter, uint8_t(first), int32_t(GAME_STU_FREEGAME));
  }});
  on<int32_t>(FREE_GAME_SPIN, {this, &Gondrel2_LocalServer::onFreeSpin});
  on<int32_t>(FREE_GAME_SETTLE, {this, &Gondrel2_LocalServer::onFreeSettle});
  on<int32_t>(CHEAT, {this, [this](int32_t key) { m_iCheatKey = key; }});
}

void Gondrel2_LocalServer::join() {
  // The crane, buffalo and rhino sent below as the last wild's animals are not on this face; the
  // game has to lay them over the fifth reel itself.
  const Cells face{11, 11, 0, 1, 2, 11, 11, 3, 4, 5, 6, 11, 7, 0, 1};
  prepareMainSpin();
  reply(JOIN_LOBBY_COMPLETE, 0, 1, kScriptedPeriod, scriptedTheme(), Gondrel2_GameSettings{scriptedPayTable()},
        Gondrel2_RecoverData{0,
                             1,
                             134,
                             uint8_t(gondrel2::AnimalID::Max),
                             0,
                             {6, 7, 8},
                             fields(),
                             Cells(Gondrel2_Protocol::kFieldSlots),
                             Cells(slot::kCells),
                             face,
                             face},
        scriptedJackpot(11));
}

std::vector<CollectedField> Gondrel2_LocalServer::fields() const {
  // A set, so a bet that is both in the fixed ten and played still gets one entry; fieldFault
  // reports a bet that has two equal ones. Bets that have been played share the same animals, and
  // the others get empty fields.
  std::set<int32_t> bets{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
  bets.insert(m_playedBets.begin(), m_playedBets.end());
  std::vector<CollectedField> all;
  for (const int32_t each : bets) {
    all.push_back({each, m_playedBets.contains(each) ? m_vecAnimalReel : Cells{}});
    all.back().m_vec_ucFieldAnimal.resize(Gondrel2_Protocol::kAllSlots, Symbol::Max);
  }
  return all;
}

bool Gondrel2_LocalServer::collect(const Cells& animals) {
  // A full field takes no more until free games have used it up. As at most four are there before
  // a wild adds three, the list never exceeds the seven slots of a field.
  if (m_vecAnimalReel.size() >= Gondrel2_Protocol::kFieldSlots) return false;
  m_vecAnimalReel.insert(m_vecAnimalReel.end(), animals.begin(), animals.end());
  if (m_vecAnimalReel.size() >= Gondrel2_Protocol::kFieldSlots) m_iState = GAME_STU_FREE_START;
  return true;
}

// A key without a script repeats the last spin.
void Gondrel2_LocalServer::prepareMainSpin() {
  // The state stays as it was too, not just the spin.
  if (m_iCheatKey == NoWin || m_iCheatKey < NoKey || m_iCheatKey > MAX) return;
  Gondrel2_MainSpinAck& ack = m_mainSpin = {.m_vec_ucWildAnimalReel = Cells(slot::kRows, Symbol::Max),
                                            .m_vecReelMatrix = {0, 1, 2, 3, 4, 5, 6, 7, 8, 5, 10, 11, 0, 1, 2}};
  Cells& face = ack.m_vecReelMatrix;
  // Set before the key is looked at, because collect may raise it to the start of the free games.
  m_iState = GAME_STU_MAINGAME;
  if (m_iCheatKey == NoKey || m_iCheatKey == MAX) {
    for (uint8_t& symbol : face) symbol = drawn(Symbol::Nine, Symbol::Lion);
    // The deciding cell is drawn again from Nine to K, so a random board never brings an animal to
    // collect.
    face[kCollectingPosition] = drawn(Symbol::Nine, Symbol::K);
  } else if (m_iCheatKey <= FiftyTimes) {
    static constexpr int32_t lineWins[] = {150, 300, 450, 450}, totalWins[] = {150, 300, 450, 750};
    face[6] = face[7] = face[8] = Symbol::A;
    // The line runs over positions 5 to 8; the first of them comes from the default board, the
    // other three were set above.
    ack.m_vecLineInfo = {
        _newLineInfo({Symbol::A, {5, 6, 7, 8, slot::kNoCell}, 1, 4, lineWins[m_iCheatKey - TenTimes]}, bet)};
    ack.m_iTotalWin = bet * totalWins[m_iCheatKey - TenTimes];
  } else if (m_iCheatKey <= Lion) {
    ack.m_ucAnimalSymbol = uint8_t(Symbol::Crane + m_iCheatKey - Crane);
    // If the field is full the default 5 stays in the deciding cell. That is no animal, so the
    // game does not try to collect one.
    if (collect({ack.m_ucAnimalSymbol})) face[kCollectingPosition] = ack.m_ucAnimalSymbol;
  } else {
    Cells three(slot::kRows);
    for (uint8_t& symbol : three) symbol = drawn(Symbol::Crane, Symbol::Lion);
    // Leaves before the wild is placed: a wild on the face without three animals would make the
    // game throw.
    if (!collect(three)) return;
    face[kCollectingPosition] = Symbol::Wild;
    ack.m_vec_ucWildAnimalReel = three;
  }
}

void Gondrel2_LocalServer::onMainSpin(int32_t counter, int32_t lineBet) {
  // The bet must be known before fields() is called, or the animal of this very spin would be
  // missing from its field. For the same reason fields() comes after prepareMainSpin, which
  // collects.
  m_playedBets.insert(bet = lineBet);
  m_iLocalWin = 0;
  prepareMainSpin();
  m_mainSpin.m_vec_ucCollectedField = fields();
  m_iTotalWin = m_mainSpin.m_iTotalWin;
  reply(MAIN_GAME_SPIN, 0, counter, 0, m_mainSpin);
}

void Gondrel2_LocalServer::onMainSettle(int32_t counter) {
  reply(MAIN_GAME_SETTLE, 0, counter, m_iState);
  // The key outlives a spin that wins the free games; onFreeSettle clears it when they are over.
  if (m_iState == GAME_STU_MAINGAME) m_iCheatKey = NoKey;
}

void Gondrel2_LocalServer::onFreeSpin(int32_t counter) {
  const std::vector<Board> boards = boardsOf(m_vecAnimalReel.empty() ? uint8_t(Symbol::Max) : m_vecAnimalReel[0]);
  // The animal stays at the front during its respins, so m_iFreeSpinTimes counts through one list;
  // at() throws if it ever ran past the end.
  const Board& board = boards.at(size_t(m_iFreeSpinTimes));
  Gondrel2_FreeSpinAck ack{.m_vec_ucHoldOnMatrix = Cells(slot::kCells), .m_vecReelMatrix = board.face};
  for (const uint8_t position : board.held) ack.m_vec_ucHoldOnMatrix[position] = 1;
  for (const ScriptedSpin::Line& line : board.lines)
    ack.m_iFreeWin += ack.m_vecLineInfo.emplace_back(_newLineInfo(line, bet)).m_iLineWin;
  // Adds this spin's win to the running total, which began with the main spin's, and gives that
  // new total to both the local win and the answer.
  ack.m_iTotalWin = m_iLocalWin = m_iTotalWin += ack.m_iFreeWin;
  reply(FREE_GAME_SPIN, 0, counter, ack);

  // While boards remain the count stays above 0, which onFreeSettle takes as the sign of a respin.
  // After the last one the count starts again and the next animal moves to the front.
  if (++m_iFreeSpinTimes < int(boards.size())) return;
  m_iFreeSpinTimes = 0;
  ++m_iFreeFeatureRun;
  if (!m_vecAnimalReel.empty()) m_vecAnimalReel.erase(m_vecAnimalReel.begin());
}

void Gondrel2_LocalServer::onFreeSettle(int32_t counter) {
  using gondrel2::AnimalID;
  const bool isOver = m_iFreeFeatureRun == Gondrel2_Protocol::kFieldSlots;
  AnimalID next = isOver || m_vecAnimalReel.empty() ? AnimalID::Init : gondrel2::animalOf(m_vecAnimalReel[0]);
  // The front animal has spins left, so the answer says Respin instead of naming it again.
  if (m_iFreeSpinTimes > 0) next = AnimalID::Respin;
  m_iState = isOver ? GAME_STU_MAINGAME : GAME_STU_FREEGAME;
  reply(FREE_GAME_SETTLE, 0, counter, uint8_t(next), m_iState);
  // Animals beyond the five stay in m_vecAnimalReel and begin the next field; just the count of
  // those played and the key start afresh.
  if (isOver) m_iFreeFeatureRun = m_iCheatKey = 0;
}
