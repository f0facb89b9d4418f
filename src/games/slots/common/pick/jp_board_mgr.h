#pragma once

#include "engine/engine.h"

// The four boards of a slot's own jackpot: they roll towards the values that the server broadcasts. Towards the end of
// a pick game they are deaf, and then the board that was won shows the win.
class PickJpBoardMgr : public Component {
 public:
  std::vector<Ref<Label>> m_vecJpBoardTxt;  // Mini, Minor, Major, Grand

  // Grand, Major, Minor, Mini; any other number of them changes nothing.
  void SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate);
  void onBroadcastJpAck(const std::vector<int32_t>& vecJpValues);
  void StopUpdate() { m_follows = false; }
  void StopUpdateAndShowFinal(int32_t level, int32_t win);
  void CanUpdate();  // from the latest broadcast on

  FIELDS(sized(m_vecJpBoardTxt, 4))

 protected:
  void onUpdate() override;

 private:
  void show(size_t level, int32_t value);
  std::array<Decimal, 4> m_target{}, m_rolling{};
  std::vector<int32_t> m_broadcast;
  bool m_follows = true;
};
