#pragma once

#include "engine/ui/touch.h"

namespace eng {

// A long list in a ScrollView, of which only the rows in view exist: those that leave it are filled anew for those that
// come. Its owner says how many there are and what they show, then calls reload(). Rows run downwards, or to the right
// in a view that scrolls only that way, and the list gives the view's content its length.
struct RecyclingList : Component {
  Ref<ScrollView> view;  // none: the one beside it
  Ref<Object> row;       // the template
  float gap = 0;

  Callback<int()> count;
  Callback<void(Object& row, int index)> fill;
  Callback<float(int index)> sizeOf;            // along the list; none: the template's
  Callback<Ref<Object>(int index)> templateOf;  // none: always `row`

  void reload(bool keepPlace = false);  // asks for everything anew; from the start unless the place is kept
  void refresh();                       // fills the rows in view anew
  void jumpTo(int index);               // that row to the start of the view, as far as the list's end allows
  Ref<Object> rowAt(int index) const;   // none: it is not in view
  int firstInView() const;              // -1: the list is empty
  int lastInView() const;
  FIELDS(view, row, gap)

 protected:
  void onLate() override { show(); }

 private:
  struct Row {
    Ref<Object> object, shape;
    int index = -1;  // -1: spare
  };
  ScrollView& scroller() const;
  bool across() const;
  float room() const;    // the view's length
  float passed() const;  // how much of the list lies before the view
  void scrollTo(float);
  int rowCovering(float place) const;
  void show();
  void bring(int index);

  std::vector<float> m_starts;  // of each row, and of one after the last
  std::vector<Row> m_rows;
};

}  // namespace eng
