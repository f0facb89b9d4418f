#pragma once

#include <array>

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "framework/game/round/bet_book.h"
#include "framework/game/round/chip_stack.h"

class pX_TableGameBarManager;

namespace betting {

// What a status does to one control of the bar.
enum BtnStu : int8_t {
  ENABLE_IGNORE__VISIBLE_IGNORE = -3,
  ENABLE_IGNORE__VISIBLE_TRUE,
  ENABLE_FALSE__VISIBLE_IGNORE,
  ENABLE_FALSE__VISIBLE_TRUE,
  ENABLE_TRUE__VISIBLE_TRUE,
  ENABLE_FALSE__VISIBLE_FALSE
};
struct BarLook {  // each a BtnStu
  int rebet, undo, twice, confirm, chips, clear;
};
using BarLooks = std::array<BarLook, 9>;  // by BarStatus

// Of a bar whose buttons give place to each other. `closed` is the look without betting; a table without chips leaves
// the double button as that has it.
constexpr BarLooks usualLooks(const BarLook& closed) {
  const int twice = closed.twice;
  return {{closed,
           {1, 0, twice, 0, 1, 2},
           {1, 1, twice, 0, 1, 2},
           {0, 0, twice, 0, 1, 2},
           {0, 1, twice, 0, 1, 2},
           {2, 1, 1, 1, 1, 1},
           {2, 1, 1, 0, 1, 1},
           closed,
           closed}};
}

// Sets the five buttons; the chips are the caller's. With `isLocked`, those that would be enabled are only shown.
void showButtons(pX_TableGameBarManager&, const BarLook&, bool isLocked = false);

// The bar of a table whose chips lie side by side, from the template common/bet_bar: one that takes a bet back, one for
// each level of the room, and MAX. The buttons' clicks come through pX_TableGameBar.
class BetBar : public Component {
 public:
  static constexpr int32_t kRemove = 0, kMax = -1;

  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<Object> ChipObject;
  std::vector<Ref<Button>> m_vecChip;      // each an Image with the children "focus" and "Label"
  std::vector<Ref<Sound>> _changeBetUnit;  // for the first two chips, the next two, and the rest
  Ref<Sound> _winCount2;
  int m_iBetUnitIndex = 3;
  bool cutsFractions = false;  // 2500 is written 2K
  int32_t worth = 100;         // of a level, in hundredths
  BarLooks looks{{{2, 2, 2, 2, 2, 2},
                  {1, 0, 0, 0, 1, 2},
                  {1, 1, -1, 0, 1, 2},
                  {0, 0, 0, 0, 1, 2},
                  {0, 1, -1, 0, 1, 2},
                  {2, 1, 1, 1, 1, 1},
                  {2, 1, 1, 0, 1, 1},
                  {-1, -1, -1, 0, -1, -1},
                  {2, 2, 2, 0, 2, 2}}};

  void setCoinUnitSent(const std::vector<int32_t>& levels);       // smallest first; those that find no chip are dropped
  const std::vector<ChipKind>& kinds() const { return m_kinds; }  // for the stacks on the table
  int32_t chosenLevel() const;                                    // or kRemove, kMax
  int64_t amountFor(const BetBook&, int area, int64_t money) const;                             // what it adds there
  bool isCovered(int64_t money) const { return m_kinds.empty() || m_kinds[0].value <= money; }  // the smallest chip
  void OnChip(int index);

  void setStatus(BarStatus);
  BarStatus GetStatus() const { return _Status; }
  void setAutoStatus(bool isAutoing);  // bets are repeated by themselves: the buttons rest
  void setTotalBet(int64_t);
  void clear();  // UNABLE, without bet and win

  FIELDS(m_TableGameBarMgr, ChipObject, m_vecChip, _changeBetUnit, _winCount2, m_iBetUnitIndex, cutsFractions)
  METHODS(OnChip)

 protected:
  void onStart() override;

 private:
  void ChangeChipFocus();
  void RollingSnd();

  std::vector<ChipKind> m_kinds;
  BarStatus _Status = BarStatus::UNABLE;
  bool AutoOn = false;
  double m_rollHeard = 0;
};

}  // namespace betting
