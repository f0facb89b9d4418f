#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <ranges>

#include "app/config/game_config.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "games/test/game_visit.h"
#include "random_player.h"

namespace {

double given(const char* name, double otherwise) {
  const char* text = std::getenv(name);
  return text ? std::atof(text) : otherwise;
}

std::vector<std::string> givenNames(const char* name, const char* otherwise) {
  const char* text = std::getenv(name);
  std::vector<std::string> names = text::split(text ? text : otherwise, " ");
  std::erase(names, "");
  return names;
}

struct Tally {
  double secs = 0, secsInGames = 0;
  double clock = 0;  // the backend's time, which a new client goes on with
  int rounds = 0;
  size_t megabytes = 0;  // in use at the end
};

// One run of the client, until the time is up or it ends: by itself, as it does for an update or for closed servers, or
// because the system needs the memory.
void runTheClient(backend::Control& server, Troubles::Kind trouble, uint32_t seed, double secs, Tally& tally) {
  Driver d{"app/Blank"};
  Loop::frame(tally.clock);
  server.tell("reset");
  plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
  d.afterFrame = [&] { server.time(Clock::real()); };
  RandomPlayer player(d, server, seed, trouble);
  scene::load("app/Boot");
  while (player.secs() < secs && !player.isOver()) {
    player.play(std::min(secs - player.secs(), 600.0));
    player.playInPeace();
  }
  tally.secs += player.secs();
  tally.clock = Clock::real();
  tally.megabytes = RandomPlayer::bytesInUse() >> 20;
  tally.secsInGames += player.secsInGames();
  tally.rounds += player.rounds();
}

struct Evenings : testing::TestWithParam<Troubles::Kind> {};

// A new start of the client is a new process.
TEST_P(Evenings, HaveNoFaults) {
  void* shared = mmap(nullptr, sizeof(Tally), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  Tally& tally = *new (shared) Tally;
  const double secs = given("MINUTES", 1) * 60;
  backend::Control server{
      backend::Hosted{.games = givenNames("GAMES", "gravona"), .features = givenNames("FEATURES", "")}};
  uint32_t starts = 0;
  for (int status = 0; tally.secs < secs || (tally.rounds == 0 && starts < 10); ++starts) {
    const double left = std::max(secs - tally.secs, 60.0);
    const uint32_t seed = uint32_t(given("SEED", 1)) + 1000 * starts;
    if (starts > 0 && GetParam() == Troubles::Device) Troubles(GetParam(), server, seed).damageAFile();
    std::fflush(stdout);
    const pid_t client = fork();
    if (client == 0) {
      EXPECT_NO_THROW(runTheClient(server, GetParam(), seed, left, tally));
      std::fflush(stdout);
      _exit(HasFailure());
    }
    waitpid(client, &status, 0);
    ASSERT_EQ(status, 0) << "SEED=" << seed << " repeats it";
  }
  std::printf("%s: %.0f minutes, %.0f of them in games, %d rounds, %u starts of the client, %zu MB at the end\n",
              testing::UnitTest::GetInstance()->current_test_info()->name(), tally.secs / 60, tally.secsInGames / 60,
              tally.rounds, starts, tally.megabytes);
  EXPECT_GT(tally.rounds, 0);
}

// At twelve moments of a round that others play.
TEST(TimedGames, AreEnteredLate) {
  const std::vector<std::string> games = givenNames("GAMES", "kordane");
  GameVisit visit(games);
  for (const GamePlayer& player : gamePlayers() | std::views::filter(&GamePlayer::isTimed)) {
    if (games.front() != "all" && !std::ranges::count(games, player.folder)) continue;
    visit.enter(player);
    for (int moment = 0; moment < 12; ++moment) visit.comeBackAfter(3.7 * moment);
    visit.leave();
  }
}

std::string nameOf(const testing::TestParamInfo<Troubles::Kind>& info) {
  static constexpr const char* names[] = {"WithoutTrouble", "OnABadNetwork", "OnAnOddDevice"};
  return names[info.param];
}

INSTANTIATE_TEST_SUITE_P(All, Evenings, testing::Values(Troubles::Nothing, Troubles::Network, Troubles::Device),
                         nameOf);

}  // namespace
