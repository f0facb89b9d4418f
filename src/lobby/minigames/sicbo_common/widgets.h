#pragma once

#include "lobby/minigames/parts.h"
#include "lobby/minigames/sicbo_common/round.h"

namespace sicbo {

// The strip on which a refusal stands for two seconds. What comes until it has faded is dropped.
class GameMsgMgr : public Component {
 public:
  void showMsg(const std::string&);
  void fadeOut();

 private:
  bool m_bLock = false;
};

// Three dice that tumble, and come to rest on the draw.
class DiceCtrl : public Component {
 public:
  void rollDice(const Record&);
  void stopDice(const Record&);  // at once; without a draw the faces stay
  void fadeOutDice();

  Event<> dgFinishRoll;
  std::vector<Ref<Image>> m_imgResultDice;
  std::vector<Ref<Picture>> m_sprResultDice, m_sprRollDice;  // by face, from 1
  Ref<MiniGame::Sounds> m_Sounds;
  float m_fRollSecs = 1.4f, m_fRollRadius = 44;
  FIELDS(m_imgResultDice, m_sprResultDice, m_sprRollDice, m_Sounds, m_fRollSecs, m_fRollRadius)

 protected:
  void onEnable() override { show(0); }

 private:
  Routine roll(Record);
  void circle(float degrees, float radius);
  void show(float alpha);
};

// A view of past draws. It lays out copies of a ball, which it keeps for the next time.
class Road : public Component {
 public:
  void showRecord(const Records&);

  Color m_big, m_small, m_bigText, m_smallText;
  Vec2 m_step{24, 24};
  int32_t m_iColumnCount = 20;
  FIELDS(m_big, m_small, m_bigText, m_smallText, m_step, m_iColumnCount)

 protected:
  virtual void layOut(const Records&) = 0;
  Object& put(Vec2 at, Color);
  Object& put(Vec2 at, const Record&, bool showsSum = true);
  float xOf(int column) const { return (float(column) - float(m_iColumnCount - 1) / 2) * m_step.x; }

 private:
  std::vector<Ref<Object>> m_balls;
  size_t m_used = 0;
};

// Runs of one side, each in a column; the newest is the last.
class ColumnRoad : public Road {
 public:
  int32_t m_iRowCount = 0;  // a longer run goes on in the next column; 0: the board grows downwards instead
  FIELDS_ON(Road, m_iRowCount)

 private:
  void layOut(const Records&) override;
};

// The newest draw ends the first row, and the older ones wind back and forth below it.
class BeadRoad : public Road {
 public:
  int32_t m_iRowCount = 5;
  bool m_showsSums = false;
  int big = 0, small = 0;  // of those on show
  FIELDS_ON(Road, m_iRowCount, m_showsSums)

 private:
  void layOut(const Records&) override;
};

// The latest sums as a line, and below it a line for each die. A point stands at `m_base` plus its value's steps.
class TrendRoad : public Road {
 public:
  float m_base = 0, m_sumStep = 0, m_dieStep = 0;
  std::vector<Ref<Image>> m_lines;  // the sum's, then each die's: a segment to be copied, at its chart's middle
  FIELDS_ON(Road, m_base, m_sumStep, m_dieStep, m_lines)

 private:
  void layOut(const Records&) override;
  std::vector<Ref<Object>> m_segments;
};

}  // namespace sicbo
