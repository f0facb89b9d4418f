#pragma once

#include "engine/engine.h"

// How far a collection is: of the images below this object so many are bright, and the rest dark.
class Tally : public Component {
 public:
  void show(int32_t count);  // a mark that comes on jumps

 protected:
  void onCreate() override { show(m_count); }

 private:
  int32_t m_count = 0;
};
