#pragma once

#include "engine/engine.h"
#include "games/table/common/roulette_table/rules/spots.h"

// What the history panel shows: the last twenty numbers, each in the column of its colour, and the server's hot and
// cold numbers.
class RL_HistoryMgr : public Component {
 public:
  static constexpr size_t MAX_HISTORY_NUM = 20;

  std::vector<Ref<Object>> hotRows, coldRows;  // each with Number and Rate
  std::vector<Ref<Object>> m_aryHistory;       // each with Red, Green and Yellow, which is for the black numbers
  Ref<ScrollView> m_scrollView;
  Ref<Label> m_txtRoundNum;

  void updateData_History(roulette_table::Numbers newestFirst);
  void addNewBall(int32_t ballID);  // it shows from the next update on
  // Numbers and their rates by turns, the rates in hundredths of a percent.
  void updateData(const roulette_table::Numbers& hot, const roulette_table::Numbers& cold);
  void setRouenNum(uint32_t roundNo);
  void roll();  // from the oldest to the newest, as the panel comes
  FIELDS(sized(hotRows, 6), sized(coldRows, 6), sized(m_aryHistory, 20), m_scrollView, m_txtRoundNum)
  METHODS(roll)

 protected:
  void onCreate() override { m_v3scrollView = m_scrollView->object().pos(); }

 private:
  void updateHistory();
  Routine rolling();

  roulette_table::Numbers m_listHistory;
  Vec3 m_v3scrollView;
};
