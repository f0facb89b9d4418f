/*
 * Plays the console, the memory view and the agreement panel as a user would: the driver taps and
 * types, lets frames pass and reads the labels. The cases steer the code through its static
 * switches, such as IS_RELEASE_VERSION, MemoryViewOpen and the numbers in RamInfo, so the order of
 * setting, stepping and reading matters.
 */
#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/device/agreement_panel.h"
#include "app/device/debug_console.h"
#include "app/device/memory_info.h"
#include "app/main/check_version.h"
#include "app/text/localization_system.h"
#include "app/version.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

TEST(DebugConsole, OpensByTapsWhereItMay) {
  Driver d("app/Blank");
  plexaslib::GameConfig_PX::OnConfigLoaded("<GameConfig><ConsoleTaps>1412</ConsoleTaps></GameConfig>");
  Object& screen = scene::create("Screen");
  screen.add<Screen>();
  scene::use("app/console_taps", screen);
  const auto tap = [&](std::string_view places) {
    for (const char place : places) d.tap("Taps/Place " + std::string(1, place));
  };
  // The full order, but without permission. It still uses up the taps, so the next try begins at
  // the first place.
  tap("1412");
  EXPECT_FALSE(DebugConsole::IsOpen()) << "never for players";

  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  // 1, 4, 1 fit; the next 1 stands where 2 is due but serves as a new first tap, and 4, 1, 2
  // complete the order.
  tap("1411412");  // the fourth is wrong, and begins anew
  EXPECT_TRUE(DebugConsole::IsOpen());
  log::write(log::Warning, "Something looks odd");
  d.type("DebugConsole/Back/Field", "ChangeLanguage th\n");
  EXPECT_EQ(LocalizationSystem::GetLanguage(), LocalizationSystem::Thailand);
  d.type("DebugConsole/Back/Field", "what\n");
  // The label is rewritten in onUpdate, so a frame has to pass before it shows the list.
  d.step(2);
  EXPECT_NE(d.read("DebugConsole/Back/Lines").find("khm"), std::string::npos) << "unknown words list the commands";
  d.picture("debug_console.png");
  d.tap("DebugConsole/Back/Close");
  EXPECT_FALSE(DebugConsole::IsOpen());
}

TEST(MemoryView, ShowsWhenTheOperatorAsks) {
  Driver d("app/Blank");
  scene::use("app/memory_view");
  d.run(1.1);
  EXPECT_FALSE(d.sees("MemoryView/Button"));
  CheckVersion::MemoryViewOpen = "1";
  d.step(2);
  d.tap("MemoryView/Button");
  // Numbers that don't divide evenly show the rounding: whole megabytes are cut, 4000999 to 4000
  // and 2000499 to 2000, while the rate of 49.99999 is rounded to 50.0.
  RamInfo::memtotal = 4000999;
  RamInfo::active = 2000499;
  d.step();
  EXPECT_EQ(d.read("MemoryView/Info/Memory"),
            "全部記憶體：4000 MB\n已用記憶體：2000 MB\n可用記憶體：2000 MB\n\n記憶體使用率：50.0 %");
  // Longer than the tenth of a second over which countFrames averages, so a rate has been written.
  d.run(0.2);
  EXPECT_EQ(d.read("MemoryView/Info/Rate"), "FPS: 50.0");
  d.picture("memory_view.png");
}

TEST(MemoryView, ReadsTheSystemsReport) {
  EXPECT_EQ(RamInfo::GetNumber("MemTotal:       16384256 kB"), 16384256);
  // Reads the running system's own report, so this needs a machine that has /proc/meminfo.
  RamInfo::Update();
  EXPECT_GT(RamInfo::memtotal, RamInfo::active);
  EXPECT_GT(RamInfo::active, 0);
}

TEST(AgreementPanel, OnceAfterEachVersionCheck) {
  Driver d("app/Blank");
  // Each call creates a new panel, and creating it uses up the due flag: the second one stays
  // shut.
  const auto opens = [&] { return scene::create("Panel").add<ADPanel>().object().active(); };
  EXPECT_TRUE(opens());
  EXPECT_FALSE(opens());
  CheckVersion::feature("AgreementPage")("", 0);
  EXPECT_TRUE(opens());
  CheckVersion::feature("AgreementPage")("0", 0);
  EXPECT_FALSE(opens());
}
