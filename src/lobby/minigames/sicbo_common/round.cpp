/*
 * Turns a service's commands into the state of the current round and its past draws. The game data
 * hands each command to read, which takes the body, stores it and says whether the command
 * counted. Afterwards the caller tells its listeners. A new draw goes to m_newRecord only; adding
 * it to m_vec_Record is left to the caller.
 */
#include "lobby/minigames/sicbo_common/round.h"

#include "lobby/minigames/launcher.h"

namespace sicbo {

using MiniGame::take;

// "416" gives 4 + 1 + 6 = 11, which is big. A round number of 0 also makes the record count as
// empty, whatever its dice.
Record Record::of(uint32_t round, std::string_view dice) {
  if (dice.size() != 3 || dice.find_first_not_of("123456") != dice.npos) return {};
  Record record{.roundNum = round};
  for (size_t i = 0; i < dice.size(); ++i) record.m_iSum += record.m_iDice[i] = dice[i] - '0';
  record.m_bIsBig = record.m_iSum > kHighestSmall;
  return record;
}

// Reads into locals first, so a join that does not count leaves the round as it was.
bool Round::readJoin(Va2::Common::Command& command, Reader reader) {
  const auto head = take<JoinHead>(command);
  if (reader == Strict && head.m_iBetTime == 0) return false;
  Records past;
  for (int32_t i = 0; i < head.m_iRecordCount; ++i) {
    auto draw = take<PastDraw>(command);
    // Keeps a draw of more than three dice by its first three, where the strict reader would leave
    // it out.
    if (reader == Lenient) draw.dice = draw.dice.substr(0, 3);
    if (const Record record = Record::of(draw.round, draw.dice)) past.push_back(record);
  }
  const auto tail = take<JoinTail>(command);
  // Replaces just the part inherited from JoinHead. The round number it sets is needed for
  // m_newRecord below.
  static_cast<JoinHead&>(*this) = head;
  m_vec_Record = std::move(past);
  m_iDrowTime = tail.drawTime;
  m_iResultTime = tail.resultTime;
  m_iNextRoundTime = tail.nextRoundTime;
  m_newRecord = Record::of(m_uiRoundNum, tail.dice);
  return true;
}

bool Round::read(Va2::Common::Command& command, Reader reader) {
  const auto enter = [this](uint32_t round, GameState state) {
    m_uiRoundNum = round;
    m_iGameState = state;
  };
  switch (command.type()) {
    case MGMS2U_JOIN_COMPLETE:
      return readJoin(command, reader);
    case MGMS2U_GAME_BETTING: {
      const auto told = take<Betting>(command);
      m_iBetTime = told.betTime;
      enter(told.round, GAMESET_STATE_BETTING);
      return true;
    }
    case MGMS2U_GAME_STOP_BETTING: {
      const auto told = take<BetState>(command);
      totals = told.totals;
      enter(told.round, GAMESET_STATE_STOP_BETTING);
      return true;
    }
    case MGMS2U_GAME_DRAWING: {
      const auto told = take<Drawing>(command);
      m_newRecord = Record::of(told.round, told.dice);
      enter(told.round, GAMESET_STATE_DRAWING);
      return true;
    }
    case MGMS2U_GAME_RESULTING: {
      const auto told = take<Resulting>(command);
      m_iTotalWin = told.totalWin;
      m_newRecord = Record::of(told.round, told.dice);
      enter(told.round, GAMESET_STATE_RESULTING);
      return true;
    }
    // The time left follows the body that a betting stop shares with this command. The game state
    // is not told here and stays as it is.
    case MGMS2U_UPDATE_BET_STATE: {
      const auto told = take<BetState>(command);
      m_iLeftTime = take<int32_t>(command);
      m_uiRoundNum = told.round;
      totals = told.totals;
      return true;
    }
    // Nothing has been taken from the command yet, so the caller can still read it as one of its
    // own.
    default:
      return false;
  }
}

}  // namespace sicbo
