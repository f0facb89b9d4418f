#pragma once

#include "games/fish/brindor4/rules/records.h"

// The egg event: which puzzles the player collects, and its commands. A refused finish brings the server's state of the
// puzzle, a confirmed one the next puzzle.
namespace Brindor4::EggEvent {

ENUM_CLASS(EventItemType, uint32_t, Copper, Silver, Golden, Coin, None)  // the first three are puzzles
ENUM_CLASS(EventEggType, uint32_t, Normal, Rare, Legend)                 // what a dropped egg looks like
constexpr size_t kPuzzles = 3, kPieces = 9;

struct PuzzleInfo {
  uint32_t m_uAttributes = 0, m_uPuzzleSID = 0, m_uPuzzleAward = 0;
  std::vector<int8_t> m_vecPuzzleData;  // 1: the piece is there
  FIELDS(m_uAttributes, m_uPuzzleSID, m_uPuzzleAward, m_vecPuzzleData)
  fish::Amounts amounts() { return fish::Amounts::of(m_uPuzzleAward); }

  EventItemType type() const { return EventItemType(m_uAttributes); }
};

struct PuzzleInfoAck {
  std::string m_sShowBeginTime, m_sShowEndTime;  // as the player reads them
  std::vector<PuzzleInfo> m_vecPuzzleInfo;
  FIELDS(fish::narrow(m_sShowBeginTime), fish::narrow(m_sShowEndTime), m_vecPuzzleInfo)
  fish::Amounts amounts() { return fish::Amounts::of(m_vecPuzzleInfo); }
};

struct PuzzleFinishAck {
  int8_t m_cIsPuzzleFinish = 0;
  PuzzleInfo m_stPuzzleInfo;
  uint32_t m_uNewPuzzleAward = 0;  // of the finished puzzle
  FIELDS(m_cIsPuzzleFinish, m_stPuzzleInfo, m_uNewPuzzleAward)
  fish::Amounts amounts() { return fish::Amounts::of(m_stPuzzleInfo, m_uNewPuzzleAward); }

  bool isConfirmed() const { return m_cIsPuzzleFinish == 1; }
};

struct puzzleGetInfo {
  std::array<int8_t, kPieces> getData{};
  int32_t getCount = 0;

  bool isFull() const { return getCount == int32_t(kPieces); }
};

// The puzzles as the server has told them, with the pieces that have come since. It outlasts the event's closing.
class EventData {
 public:
  bool IsEventOpen = false;
  bool IsWaitingPuzzleInfoAck = false, IsWaitingFinishAck = false;
  bool bRecvFinishAck = false;  // a confirmed one, which nobody has shown yet
  PuzzleFinishAck _recvEventFinish;

  void setServerPuzzleInfo(const PuzzleInfoAck&);
  const PuzzleInfoAck& ServerPuzzleInfo() const { return _recvPuzzleInfo; }
  // Pieces are only added, unless a full puzzle gives way to the next one. SetSID: the record names the puzzle that
  // counts from now on.
  void SetPuzzleInfo(const PuzzleInfo& serverInfo, bool SetSID);

  // Of what is no puzzle: none, or -1.
  const puzzleGetInfo* GetNowPuzzleInfo(EventItemType) const;
  int32_t GetPuzzleCount(EventItemType) const;
  int32_t GetPuzzleSID(EventItemType) const;
  int32_t GetPuzzleBonus(EventItemType) const;

  // Pieces that the collection hasn't shown yet.
  const puzzleGetInfo* getNewPieces(EventItemType) const;
  void SetPuzzleGet(EventItemType, int32_t index);
  void ClearPuzzleGet(EventItemType);

 private:
  struct Puzzle {
    int32_t bonus = 0, SID = -1;
    puzzleGetInfo now, fresh;
  };
  const Puzzle* find(EventItemType type) const { return size_t(type) < kPuzzles ? &m_puzzles[size_t(type)] : nullptr; }
  Puzzle* find(EventItemType type) { return size_t(type) < kPuzzles ? &m_puzzles[size_t(type)] : nullptr; }

  PuzzleInfoAck _recvPuzzleInfo;
  std::array<Puzzle, kPuzzles> m_puzzles;
};

}  // namespace Brindor4::EggEvent
