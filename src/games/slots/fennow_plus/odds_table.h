#pragma once

#include "engine/engine.h"

namespace FennowPlus {

// The prizes of a bonus game: a row for each, which can be lit.
class OddsTable : public Component {
 public:
  std::vector<Ref<Label>> m_oddsNumber;
  std::vector<Ref<Object>> m_focus;  // the light of each row

  void SetOddsNumber(const std::vector<int32_t>& odds);  // times the total bet
  void ReadyState();                                     // none is lit
  void SetMode(int row, bool beShowOdds);                // or a question mark
  void SetDark(int row, bool isDark) { m_focus.at(size_t(row))->setActive(!isDark); }
  void FlashOdds(int row, float each, int times = -1);  // for ever, unless a number is given; an odd one ends lit

  FIELDS(m_oddsNumber, m_focus)

 protected:
  void onCreate() override { ReadyState(); }

 private:
  Routine _Flash(int row, float each, int times);
  std::vector<int32_t> m_odds;
  Run m_flash;
};

}  // namespace FennowPlus
