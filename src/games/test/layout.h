#pragma once

#include <set>

#include "engine/test/layout_check.h"
#include "games/test/game_visit.h"

// With LAYOUT="1138 mm" a visit has a screen of that width and that language, and what its player can't read or reach
// fails the test, with a picture of it in build/pictures; with PICTURES=1 each page that it opens is there, too.
// Without LAYOUT nothing is looked at.
class Layout {
 public:
  Layout(GameVisit&, std::string name);
  bool isWanted() const { return m_wish; }
  void look();                // each second
  void rest();                // for as long as it takes until a fault counts
  void explore(int touches);  // opens whatever can be opened from here, and reads each page to its end

 private:
  eng::Ref<eng::Touch> unknown();
  void readOn();

  GameVisit& m_visit;
  const std::string m_name;
  const char* const m_wish = std::getenv("LAYOUT");
  eng::LayoutCheck m_check;
  int m_faults = 0;
  std::set<std::string> m_read;  // pages
  std::map<std::string, int> m_touched;
};
