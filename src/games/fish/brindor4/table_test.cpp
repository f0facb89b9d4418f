#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor4/game_state_machine.h"
#include "games/fish/player/fish_visit.h"

namespace Brindor4 {
namespace {

const GameStateMachine& game() { return *scene::one<GameStateMachine>(); }

struct Brindor4Table : testing::Test, FishVisit {
  Brindor4Table() : FishVisit("brindor4") { sitDown("PX_Cadrowin"); }

  bool isPlaying() const { return game().CurrentStateID() == fish::ENUM_GAME_STATE::GAMEPLAY; }
  void nextLevel() {
    const auto ground = [] { return game().own.data->level.m_MainScriptSceneID; };
    const int before = ground();
    play("level");
    for (int looks = 0; looks < 20 && !(isPlaying() && ground() != before); ++looks) d.run(2), look("change");
    ASSERT_NE(ground(), before);
  }
};

TEST_F(Brindor4Table, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Brindor4Table, EachGroundChangesForItsKing) {
  using enum FishType;
  constexpr FishType kKings[] = {KRAKEN_TACO, KRAKEN_CRAB, KRAKEN_CRYSTAL, KRAKEN_CROCODILE, KRAKEN_PHOENIX, RED_DRAGON};
  for (int ground = 0; const FishType king : kKings) {
    if (ground > 0) nextLevel();
    const fish::SeaMap& shown = game().own.maps->NowMap();
    EXPECT_EQ(shown.object().name, "map" + std::to_string(ground++));
    d.run(3);
    look("ground");
    nextLevel();
    EXPECT_EQ(&game().own.maps->NowMap(), &shown);
    const auto kings = [king] { return game().own.fishes->GetFishInScene(kind(king)); };
    d.until([&] { return !kings().empty(); }, 40);
    for (int looks = 0; looks < 4; ++looks) d.run(2.5), look("king");
  }
}

}  // namespace
}  // namespace Brindor4
