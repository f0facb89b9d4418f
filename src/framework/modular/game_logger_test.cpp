#include "framework/modular/game_logger.h"

#include <gtest/gtest.h>

namespace {

TEST(GameLogger, DropsWhatIsSwitchedOffAndColoursTheRest) {
  using plexaMobile::GameLogger;
  using plexaMobile::LogType;
  Clock::simulate(1700000000000, 480);
  std::vector<std::string> lines;
  log::written.set([&](log::Level, std::string_view line) { lines.emplace_back(line); });
  GameLogger::Log("late", LogType::Network);
  GameLogger::Log("slow", LogType::Warning);
  GameLogger::Log("Spin", " 5 rows", LogType::System, Color{1, 0, 0, 0.5f});
  GameLogger::logger().FilterLogType = LogType::Error;
  GameLogger::Log("slow", LogType::Warning);
  GameLogger::Log("broken", LogType::Exception);
  GameLogger::logger().LogEnabled = false;
  GameLogger::Log("broken", LogType::Exception);
  EXPECT_EQ(lines,
            (std::vector<std::string>{"[Warning] <size=12><color=#FFFF66FF>[06:13:20] slow</color></size>",
                                      "[System] <size=12><color=#FF0000>[06:13:20] Spin</color></size> 5 rows",
                                      "[Exception] <size=12><color=#FF66FFFF>[06:13:20] broken</color></size>"}));
}

}  // namespace
