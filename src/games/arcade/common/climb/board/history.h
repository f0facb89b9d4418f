#pragma once

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/records.h"

namespace climb {

// One past round: its pair and that pair's odds, the side bet, free monkeys and bonus. The last two results are words
// here; a game with pictures for them derives its own.
class HistoryShow : public Component {
 public:
  struct Side {
    std::string word;
    float fontSize = 18;
    Vec3 at, scale{1, 1, 1};
    Color color;
    FIELDS(word, fontSize, at, scale, color)
  };

  Ref<Object> m_goRound;  // hidden until the row is written
  Ref<Label> m_lBetResult, m_lBetResultOdds, m_uilBTP_Result, m_lDZ_Label, m_uilBonusOddsNum;
  Ref<Object> m_goFreeMonkey, m_goBonusOdds;
  std::vector<Side> m_vecSide;  // bank, tie, player
  int32_t m_iFreeGap = 0;       // blanks between two free monkeys

  void show(const GameHistory&);
  FIELDS(m_goRound, m_lBetResult, m_lBetResultOdds, m_uilBTP_Result, m_lDZ_Label, m_uilBonusOddsNum, m_goFreeMonkey,
         m_goBonusOdds, m_vecSide, m_iFreeGap)

 protected:
  virtual void showSide(size_t side);
  virtual void showBonus(int32_t odds);
};

// The last six rounds, the newest on top.
class HistoryAllHnd : public Component {
 public:
  std::vector<Ref<HistoryShow>> m_vecHistoryShow;
  Ref<MoveTween> m_tposHistoryGrid;  // from one row higher to where the rows rest; none: they never move

  void SetHistoryData(std::vector<GameHistory>);
  void push(const GameHistory&);  // and slides
  void slide();
  const std::vector<GameHistory>& rounds() const { return m_rounds; }
  FIELDS(m_vecHistoryShow, m_tposHistoryGrid)

 private:
  std::vector<GameHistory> m_rounds;
};

}  // namespace climb
