#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/result_state.h"
#include "games/table/common/panels/win_display.h"

namespace table {

// The end of a round where the size of the show follows from what was won beyond the stake.
class TieredResult : public betting::ResultState {
 public:
  enum Size : size_t { You, Big, Mega, Super };
  Ref<WinDisplay> winDisplay;
  Ref<betting::RoundMessage> m_MessageHint;
  Color hintColor, hintBand = betting::RoundMessage::kPurple;
  FIELDS_ON(ResultState, winDisplay, m_MessageHint, hintColor, hintBand)

 protected:
  Size _ShowResult();
  void shown() override;
};

}  // namespace table
