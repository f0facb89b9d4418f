/*
 * Keeps the state of each puzzle as the server's records and the dropped pieces change it. Records
 * go through SetPuzzleInfo() into the pieces that count; SetPuzzleGet() gathers new ones apart
 * from these until ClearPuzzleGet() drops them.
 */
#include "games/fish/brindor4/rules/puzzles.h"

namespace Brindor4::EggEvent {

void EventData::setServerPuzzleInfo(const PuzzleInfoAck& told) {
  _recvPuzzleInfo = told;
  for (const PuzzleInfo& each : told.m_vecPuzzleInfo) SetPuzzleInfo(each, false);
}

void EventData::SetPuzzleInfo(const PuzzleInfo& serverInfo, bool SetSID) {
  Puzzle* const puzzle = find(serverInfo.type());
  if (!puzzle) return;
  const auto told = int32_t(serverInfo.m_uPuzzleSID);
  puzzle->bonus = int32_t(serverInfo.m_uPuzzleAward);
  // The first record settles which puzzle this is. Later ones with another SID leave the pieces
  // alone unless SetSID is given.
  if (SetSID || puzzle->SID == -1) puzzle->SID = told;
  if (puzzle->SID != told) return;
  puzzleGetInfo& now = puzzle->now;
  // Must come before the count is zeroed, since isFull() reads it.
  if (SetSID && now.isFull()) now.getData = {};
  now.getCount = 0;
  for (size_t i = 0; i < std::min(kPieces, serverInfo.m_vecPuzzleData.size()); ++i) {
    // A 0 takes nothing away: a piece already held stays and is counted.
    if (serverInfo.m_vecPuzzleData[i] == 1) now.getData[i] = 1;
    now.getCount += now.getData[i];
  }
}

const puzzleGetInfo* EventData::GetNowPuzzleInfo(EventItemType type) const {
  return find(type) ? &find(type)->now : nullptr;
}
const puzzleGetInfo* EventData::getNewPieces(EventItemType type) const {
  return find(type) ? &find(type)->fresh : nullptr;
}
int32_t EventData::GetPuzzleCount(EventItemType type) const { return find(type) ? find(type)->now.getCount : -1; }
int32_t EventData::GetPuzzleSID(EventItemType type) const { return find(type) ? find(type)->SID : -1; }
int32_t EventData::GetPuzzleBonus(EventItemType type) const { return find(type) ? find(type)->bonus : -1; }

// A negative index turns huge as size_t and is ignored. A piece that comes twice counts once, as
// the exchange then returns 1.
void EventData::SetPuzzleGet(EventItemType type, int32_t index) {
  if (Puzzle* const puzzle = find(type); puzzle && size_t(index) < kPieces)
    puzzle->fresh.getCount += std::exchange(puzzle->fresh.getData[size_t(index)], 1) == 0;
}

void EventData::ClearPuzzleGet(EventItemType type) {
  if (Puzzle* const puzzle = find(type)) puzzle->fresh = {};
}

}  // namespace Brindor4::EggEvent
