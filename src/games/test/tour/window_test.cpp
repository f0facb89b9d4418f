// A window without a graphics card draws only what has changed. What it shows is to the bit what drawing everything
// gives.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/draw/painter.h"
#include "engine/draw/window.h"
#include "games/test/game_visit.h"

namespace {

std::string drawnAnew(int width, int height) {
  eng::Pixels all(width, height);
  eng::Renderer& out = eng::Renderer::get();
  out.begin(all.asTarget());
  eng::drawScreen(width, height);
  const std::string pixels = out.read(width, height);
  out.end();
  return pixels;
}

class Window : public testing::TestWithParam<std::string> {};

TEST_P(Window, ShowsAGameAsItIs) {
  constexpr int kWidth = 1280, kHeight = 720;
  const std::vector<GamePlayer> all = gamePlayers();
  const GamePlayer player = *std::ranges::find(all, GetParam(), &GamePlayer::folder);
  GameVisit visit{{"all"}};
  eng::openWindow("Test", {kWidth, kHeight});
  visit.enter(player);
  int compared = 0;
  visit.eachHalfSecond = [&] {
    if (compared == 40) return;
    ++compared;
    eng::drawScreen(kWidth, kHeight);  // with the pictures that have come since the last frame
    ASSERT_TRUE(eng::Renderer::get().read(kWidth, kHeight) == drawnAnew(kWidth, kHeight)) << compared;
  };
  visit.play(player.deals.back());
  EXPECT_GT(compared, 5);
  visit.eachHalfSecond = {};
  visit.leave();
  eng::closeWindow();
}

INSTANTIATE_TEST_SUITE_P(, Window, testing::Values("dunmoss", "gravona"), [](const auto& game) { return game.param; });

}  // namespace
