#pragma once

#include "engine/motion/animator.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/shells/rules/records.h"

// Five closed shells, of which the player opens two. Each adds its item to the free spins or to their multiplier; then
// the others show what they hid, and a box tells the totals. A shell is an Animator with the states Closed, Ready (it
// may be opened), Open, Opened (a player who comes back finds it so) and Missed, each with the label of its item.
class ShellPick : public Component {
 public:
  Ref<SlotRound> Round;
  Ref<Object> m_goBonus;  // all of it
  std::vector<Ref<Animator>> m_vecShell;
  std::vector<Ref<Label>> m_vecItem;
  Ref<PX_UNumberAnimation> m_numAniSpines, m_numAniMultiplier;
  Ref<Object> m_goBox;
  Ref<Label> m_textTotalFreeSpines, m_textTotalMultiplier;
  float m_fDelayToShowNoSelect = 0.5f, m_fDelayToShowBox = 0.5f;  // each after the step before it

  shells::Items items{};
  Event<int /*shell*/> picked;
  Callback<void(int shell, const shells::Item&)> bring;  // on its way to its counter; none: that rolls at once
  Event<> boxed;                                         // the totals are there

  void begin(int32_t spins, int32_t multiplier);
  void resume(const shells::RecoverData&);  // as a player has left it
  Routine play();                           // until the player takes the totals
  void close();
  void take(const shells::BounsSpinAck&);
  void count(const shells::Item&);  // it has arrived

  int32_t spins() const;
  int32_t multiplier() const;

  void onPick(int32_t shell);
  void onBox();

  FIELDS(Round, m_goBonus, sized(m_vecShell, shells::kShells), sized(m_vecItem, shells::kShells), m_numAniSpines,
         m_numAniMultiplier, m_goBox, m_textTotalFreeSpines, m_textTotalMultiplier, m_fDelayToShowNoSelect,
         m_fDelayToShowBox)
  METHODS(onPick, onBox)

 protected:
  void onStart() override { close(); }

 private:
  Routine pick();
  Routine showBox();
  void openAll();
  void offer(bool);
  std::vector<size_t> closed() const;

  std::array<bool, shells::kShells> m_isOpen{};
  int32_t m_iRemaining = 0, m_iSelectIndex = -1;
  size_t m_iItem = 0;                  // of the last answer
  std::vector<size_t> m_vecLeftItems;  // that no shell has shown yet
  bool m_bTaken = false;
};
