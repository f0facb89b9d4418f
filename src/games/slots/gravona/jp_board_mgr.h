#pragma once

#include "engine/engine.h"

// The four boards of the tree jackpot: they roll towards the values that the server broadcasts. From the first pick of
// an egg game on they are deaf, and at its end the board that was won shows the win.
class GV_JpBoardMgr : public Component {
 public:
  std::vector<Ref<Label>> m_vecJpBoardTxt;  // Mini, Minor, Major, Grand

  // Grand, Major, Minor, Mini; any other number of them changes nothing.
  void SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate);
  void onBroadcastGVJpAck();
  void StopUpdate();
  void StopUpdateAndShowFinal();
  void CanUpdate();

  FIELDS(sized(m_vecJpBoardTxt, 4))

 protected:
  void onUpdate() override;

 private:
  void show(size_t level, int32_t value);
  std::array<Decimal, 4> m_target{}, m_rolling{};  // Grand, Major, Minor, Mini
};
