#pragma once

#include "engine/engine.h"

// A long list of cells that needs few objects: those that leave the view serve again for those that come into it.
// Stands beside the ScrollView that moves it sideways; cells follow each other downwards, then to the right.
// A list that is narrower than the view stands in its middle, in one row if that is enough, with cells as large as
// there is room for.
class CellScroller : public Component {
 public:
  Ref<Object> shape;  // of a cell
  Vec2 cell{225, 225};
  int32_t rows = 1;
  Event<Object&, int32_t /*index*/> shown;
  Event<Object&> hidden;

  void reloadData(int32_t count);  // all anew, from the start
  // Brings a cell to the middle, as far as the ends of the list let it.
  void jumpToDataIndex(int32_t index, float secs = 0, Callback<void()> done = {});
  FIELDS(shape, cell, rows)

 protected:
  void onLate() override;

 private:
  struct Cell {
    Ref<Object> object;
    int32_t index = -1;  // -1: spare
  };
  Object& content() const { return *object().get<ScrollView>()->content; }
  void show(int32_t index);
  std::vector<Cell> m_cells;
  int32_t columns() const { return (m_count + m_rows - 1) / m_rows; }
  Vec2 step() const { return cell * m_scale; }
  float left() const;  // of the first cell, in the content
  int32_t m_count = 0, m_rows = 1;
  float m_scale = 1;  // of a cell
};
