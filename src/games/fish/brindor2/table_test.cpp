#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor2/forts/fort_system.h"
#include "games/fish/brindor2/fsm.h"
#include "games/fish/player/fish_visit.h"

namespace BD2 {
namespace {

using enum ScriptStatusID;

const BD2_FSM& game() { return *scene::one<BD2_FSM>(); }

struct Brindor2 : testing::Test, FishVisit {
  Brindor2() : FishVisit("brindor2") { sitDown("PX_Brindor2"); }

  bool isPlaying() const { return game().CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; }
  void nextStage() {
    play("level");
    d.until([this] { return !isPlaying(); });
    for (int i = 0; i < 12; ++i) d.run(1), look("between");
    d.until([this] { return isPlaying(); }, 20);
  }
};

TEST_F(Brindor2, TenMinutesOfSteadyFireLeaveTheServersCreditAndNoMoreObjects) { fireForTenMinutes(); }

TEST_F(Brindor2, EachKingComesOnHisGround) {
  constexpr std::pair<ScriptStatusID, FishID> kKings[] = {
      {Lantern, super_lantern_21}, {Taco, super_octopus_19}, {Crab, super_crab_20}, {Crocodile, super_crocodile_22}};
  for (const auto& [stage, king] : kKings) {
    while (game().own.data->m_sMainScript.m_cNowScriptState == Normal) nextStage();
    EXPECT_EQ(game().own.data->m_sMainScript.m_cNowScriptState, stage);
    d.run(3);
    look("ground");
    d.until([&] { return !game().own.fishes->GetFishInScene(Kind(king)).empty(); }, 40);
    for (int looks = 0; looks < 4; ++looks) d.run(2.5), look("king");
    nextStage();
  }
}

TEST_F(Brindor2, TheLockOnCannonLooksForTheKindThatIsChosenFromTheList) {
  const auto& fort = dynamic_cast<const BD2_FortCtrl&>(game().systems.forts->GetLocalFort());
  EXPECT_FALSE(d.sees("PlayerMenu/Aim"));
  for (int presses = 0; presses < 9 && fort.ActiveCannon() != TARGETED; ++presses) d.tap("PlayerMenu/Cannon"), d.run(0.5);
  d.tap("PlayerMenu/Aim");
  d.run(0.5);
  look("targets");
  constexpr int kLast = 9;
  d.tap("TargetList/List/Cell 9");
  EXPECT_FALSE(d.sees("TargetList/List"));
  const auto entries = BD2_TargetedListCtrl::EntriesOf(Normal, game().own.paths->types());
  EXPECT_EQ(int32_t(fort.input().focusFishKind), entries.at(kLast));
}

TEST_F(Brindor2, EachWeaponIsPlayedToItsEnd) {
  for (const char* weapon : {"wind", "chain", "bomb", "electric", "drill"}) {
    eachHalfSecond = {[this, weapon] { look(weapon); }};
    play(weapon);
    EXPECT_EQ(game().systems.forts->GetLocalFort().LockStatus(), 0u) << weapon;
  }
}

}  // namespace
}  // namespace BD2
