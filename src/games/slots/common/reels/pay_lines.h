#pragma once

#include "engine/engine.h"

// A slot's pay lines: drawn across the reels when they win, with a numbered lamp at either end. It makes them from the
// rows that each line runs through, around its own object, which lies on the middle of the reels:
//
//   <PayLines m_vecLine="11111|00000|22222|01210" m_v2Cell="150 140" m_fLampX="396"/>     (0 is the top row)
class PayLines : public Component {
 public:
  std::vector<std::string> m_vecLine;
  Vec2 m_v2Cell{150, 140};
  int32_t m_iRows = 3;
  float m_fLampX = 0;                          // from the middle; 0: no lamps
  std::vector<int32_t> m_vecLeft, m_vecRight;  // the lines that have a lamp there; none named: all
  Ref<Object> m_goLamp, m_goPiece;             // shapes: an Image with a Label below it; an Image that is stretched
  std::vector<Color> m_vecColor;               // in turns; none: the usual ones

  void Light(int32_t line);                       // from 1: its lamps shine, and it is drawn
  void Close(bool isDark);                        // no line is drawn; the lamps are dark, or as they are at rest
  void Flash(const std::vector<int32_t>& lines);  // their lamps alone, light and dark in turns, until Close
  bool isLit(int32_t line) const;
  Color colorOf(int32_t line) const;

  FIELDS(m_vecLine, m_v2Cell, m_iRows, m_fLampX, m_vecLeft, m_vecRight, m_goLamp, m_goPiece, m_vecColor)

 protected:
  void onCreate() override;

 private:
  struct Line {
    Ref<Object> drawing;
    std::vector<Ref<Object>> lamps;
    float lift[2] = {};  // of its left and right end, from the middle of the row
  };
  Routine flash(std::vector<int32_t> lines);
  void addLamps(int side);
  bool hasLamp(size_t index, int side) const;  // 0: on the left
  void draw(size_t index);
  void showLamps(size_t index, float light, float scale);
  float heightOf(char row) const { return (float(m_iRows - 1) / 2 - float(row - '0')) * m_v2Cell.y; }
  std::vector<Line> m_lines;
  Run m_flash;
};

// The same lines as small grids, for a page of rules: a clone of the shape for each, below its own object.
class PayLineChart : public Component {
 public:
  Ref<PayLines> m_Lines;
  Ref<Object> m_goShape;  // has a Label, and its cells as "Cells/*" in the order of a face
  FIELDS(m_Lines, m_goShape)

 protected:
  void onCreate() override;
};
