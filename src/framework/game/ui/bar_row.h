#pragma once

#include "engine/engine.h"

// Lays out a bar whose parts come and go: those that are shown stand side by side, and one of them fills what is left.
// The parts behind that one stay at the right end, whether it is shown or not. If there is too little room the whole
// row shrinks. A row within a row is as wide as what is in it.
class BarRow : public Component {
 public:
  Ref<Object> fills;  // none: the row is as wide as its parts
  float least = 0;    // its width, at least
  float gap = 8;
  bool needsRect() const override { return true; }
  FIELDS(fills, least, gap)

 protected:
  void onLate() override;

 private:
  float layout();  // its width
};
