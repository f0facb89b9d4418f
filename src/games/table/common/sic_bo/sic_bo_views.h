#pragma once

#include "games/table/common/sic_bo/sic_bo_board.h"

namespace table {

// A throw as three pictures from the smallest face up, its sum and a word. From the template sic_bo/throw.
class ThrowView : public Component {
 public:
  std::vector<Ref<Image>> dice;
  std::vector<Ref<Picture>> faces;
  Ref<Label> sum, word;
  std::vector<Color> colors{{}, {1, 0, 0.9777778f, 1}, {}};  // by Roll::Kind
  bool tintsDice = false;                                    // in the words' colour

  void show(int diceNum);
  void showKind(Roll::Kind);
  void hideWords() { sum->text = word->text = ""; }
  FIELDS(dice, faces, sum, word, colors, tintsDice)
};

// A past throw in figures, with a letter for its kind. From the template sic_bo/row.
class HistoryInfo : public Component {
 public:
  std::vector<Ref<Label>> m_HistoryNum;  // the dice, then the tens and the units of their sum
  std::vector<Ref<Object>> marks;        // by Roll::Kind
  std::vector<Color> colors{{}, {1, 0, 0.8627451f, 1}, {}};

  void ChangeInfo(int result);
  FIELDS(m_HistoryNum, marks, colors)
};

// The hot and the cold sums and the shares of small, triple and big. From the template sic_bo/statistics.
class StatisticsView : public Component {
 public:
  std::vector<Ref<Object>> m_vecHotNumber, m_vecColdNumber;  // each with the labels "Sum" and "Times"
  std::vector<Ref<Label>> rates;                             // by Roll::Kind
  std::vector<Ref<Image>> bars;                              // the same, one upon the other

  void show(const SicBoStatistics&);
  FIELDS(m_vecHotNumber, m_vecColdNumber, rates, bars)
};

// The odds of each kind of bet. From the template sic_bo/odds.
class OddsTable : public Component {
 public:
  std::vector<int32_t> m_id;  // an area for each label
  std::vector<Ref<Label>> m_Odds;

  void SetOdds(const SicBoBoard&);
  FIELDS(m_id, m_Odds)
};

// A row for each area with its odds and limits, and one for the total bet. From the template sic_bo/info.
class LimitsPage : public Component {
 public:
  std::vector<Ref<Object>> rows;

  void SetBetLimit(const SicBoBoard&);
  FIELDS(rows)
};

}  // namespace table
