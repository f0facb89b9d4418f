/*
 * Gives tests a fixture that gathers the logged lines, sets failures apart and runs frames by
 * hand. A failure that a test expects must be taken out with failedWith, or the check at the end
 * fails that test.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/engine.h"

namespace plexaMobile {

// Frames of 0.02 s in an empty world, with what the library logs.
struct LibraryTest : testing::Test {
  static inline std::string told;
  std::string logged;
  std::vector<std::string> failures;

  LibraryTest() {
    told.clear();
    log::written.set([this](log::Level level, std::string_view line) {
      if (level == log::Failure) failures.emplace_back(line);
      logged += std::string(line) + "\n";
    });
  }
  // The world is cleared before the check, so failures logged meanwhile count too. The handler
  // holds this fixture and must go with it.
  ~LibraryTest() override {
    world::clear();
    EXPECT_EQ(failures, std::vector<std::string>());
    log::written.clear();
  }

  static void frames(int count = 1) {
    while (count-- > 0) Loop::frame(0.02);
  }
  static std::string heard() { return std::exchange(told, ""); }
  bool says(std::string_view part) const { return logged.find(part) != logged.npos; }
  bool failedWith(std::string_view part) {  // and with nothing else
    const auto all = std::exchange(failures, {});
    return all.size() == 1 && all[0].find(part) != std::string::npos;
  }
  static std::string errorOf(Callback<void()> call) {
    try {
      call();
    } catch (const Error& e) {
      return e.what();
    }
    return "none";
  }
};

}  // namespace plexaMobile
