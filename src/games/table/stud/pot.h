#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/stud/chip_set.h"

namespace stud {

// The chips on the table. A seat's bet grows before it, and slides to a place of its own in the pot when the turn's
// betting is over; in the end the pot goes to the winner.
class AllChipSetClusterCtl : public Component {
 public:
  void ClearAll();
  void Show(int seat, bool be);
  Run Plus(int seat, int32_t value);
  Routine PlusToSum();
  Tween MoveToWinner(int seat);
  Routine Fadeout();
  Tween RollUpSum(int32_t from, int32_t to);
  FIELDS(app, m_bets, m_sets, m_sumContainer, m_sumNumber, m_winnerSumDestPos, m_viewContainer, chipMoveTime,
         chipNumValueCountdownTime, bringInCountdownTime)

 protected:
  void onCreate() override { m_sumPos = m_sumContainer->pos(); }

 private:
  Ref<ChipSetCtl> betOf(int place);

  Ref<GameApp> app;
  std::vector<Ref<Object>> m_bets;      // where each place's bet grows
  std::vector<Ref<ChipSetCtl>> m_sets;  // one row after the other: of each place, in the order of their use
  Ref<Object> m_sumContainer;
  Ref<Label> m_sumNumber;
  std::vector<Ref<Object>> m_winnerSumDestPos;
  Ref<Fading> m_viewContainer;
  float chipMoveTime = 0.35f, chipNumValueCountdownTime = 0.5f, bringInCountdownTime = 0.8f;
  std::array<size_t, kSeats> m_used{};
  std::array<Ref<ChipSetCtl>, kSeats> m_dynamicChipSets;
  Vec3 m_sumPos;
  int32_t m_sum = 0;
  CountedLabel m_count;
};

// A pot that several share: each share grows in the middle of the table and goes to its seat.
class ParticalWinClusterCtl : public Component {
 public:
  void Clear();
  Routine Play();
  Tween RollUpSum(int seat);  // to 0
  FIELDS(app, m_chipSets, m_chipSetPosWin2, m_chipSetPosWin3, m_winnerPosition, chipMoveTime)

 private:
  Ref<GameApp> app;
  std::vector<Ref<ChipSetCtl>> m_chipSets;  // by seat
  std::vector<Ref<Object>> m_chipSetPosWin2, m_chipSetPosWin3, m_winnerPosition;
  float chipMoveTime = 0.35f;
};

}  // namespace stud
