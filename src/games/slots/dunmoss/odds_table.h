#pragma once

#include "engine/engine.h"
#include "games/slots/dunmoss/rules/records.h"

namespace Dunmoss {

class JQ_WheelMgr;

// A row of the table: up to three symbols, and what they pay.
class OddsRow : public Component {
 public:
  std::vector<Ref<Image>> m_icons;
  Ref<Label> m_value, m_num;
  Ref<Object> m_frame;                                                        // its light
  void show(const std::vector<Ref<Picture>>&, int32_t value, int count = 0);  // count: of one symbol anywhere
  FIELDS(m_icons, m_value, m_num, m_frame)
};

// What the lines pay at the present bet, beside the reels. While wins are shown one by one, a table of those takes its
// place.
class JQ_OddsTableView : public Component {
 public:
  Ref<JQ_WheelMgr> Reels;
  std::vector<Ref<OddsRow>> m_vecFixed, m_vecVariable;
  Ref<Object> m_GoOddsTable;
  Ref<Picture> m_different, m_feature;
  Color tweenColor{0.435f, 0.92f, 0.76f, 1}, oriColor{0.76f, 0.73f, 0.36f, 1};

  // The rows' symbols, and their odds times so much.
  void fill(const std::vector<Ref<OddsRow>>& rows, const std::vector<int32_t>& odds, int32_t times) const;
  void SetLineOdds(const std::vector<int32_t>& odds, int32_t lineBet);
  void UpdateOddsCent(int32_t lineBet);
  void MultipleEffect(int32_t factor);  // all that it shows now, and it gleams
  void MultipleOriColor();
  void PlayOddsFrame(const pX47_GameResult&);  // lights the rows that have won
  void DisableOddsFrame();
  void PlayOddsTable(const pX47_GameResult&, int32_t winBeforeTheFire);
  void DisableVariableTable();

  FIELDS(Reels, m_vecFixed, m_vecVariable, m_GoOddsTable, m_different, m_feature, tweenColor, oriColor)

 protected:
  void onCreate() override;

 private:
  std::vector<Ref<Picture>> picturesOf(uint8_t symbol, int length) const;
  Routine slideIn(int rows);

  std::vector<int32_t> m_vecLineOdds;
  int32_t m_lineBet = 0;
  float m_FixedX = 0;
  Run m_slide;
};

}  // namespace Dunmoss
