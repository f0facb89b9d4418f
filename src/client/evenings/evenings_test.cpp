#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "random_player.h"

namespace {

double given(const char* name, double otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atof(text) : otherwise;
}

struct Evenings : testing::TestWithParam<RandomPlayer::Trouble> {};

TEST_P(Evenings, HaveNoFaults) {
  backend::Control server;
  Driver d{"app/Blank"};
  plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
  d.afterFrame = [&] { server.time(Clock::real()); };
  RandomPlayer player(d, server, uint32_t(given("SEED", 1)), GetParam());
  scene::load("app/Boot");
  for (double left = given("MINUTES", 1); left > 0; left -= 10) {
    player.play(std::min(left, 10.0) * 60);
    player.heal();
  }
}

std::string nameOf(const testing::TestParamInfo<RandomPlayer::Trouble>& info) {
  static constexpr const char* names[] = {"WithoutTrouble", "OnABadNetwork", "OnAnOddDevice"};
  return names[info.param];
}

INSTANTIATE_TEST_SUITE_P(All, Evenings,
                         testing::Values(RandomPlayer::Nothing, RandomPlayer::Network, RandomPlayer::Device), nameOf);

}  // namespace
