#pragma once

#include "app/version.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

// For tests of a game's testers' panel. A game that is opened while one of these lives shows its panel.
class Testers {
 public:
  Testers() { plexaslib::VersionEx::IS_RELEASE_VERSION = false; }
  ~Testers() { plexaslib::VersionEx::IS_RELEASE_VERSION = true; }

  // Opens the list and touches the entry with these words, wherever the list is scrolled to.
  static void choose(eng::Driver& d, std::string_view words) {
    d.tap("CheatPanel/CheatBtn");
    for (const auto& entry : eng::scene::find("CheatBtn/MenuBg/List/Entries")->children())
      if (entry->first<eng::Label>()->text == words) return entry->get<eng::Button>()->click(), d.step(2);
    throw eng::Error("no such entry on the testers' panel");
  }
};
