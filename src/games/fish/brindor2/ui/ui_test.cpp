#include "games/fish/brindor2/ui/targeted_list.h"

#include <gtest/gtest.h>

#include "games/fish/brindor2/ui/win_show.h"

namespace BD2 {
namespace {

using Entries = std::vector<int32_t>;
constexpr auto entries = &BD2_TargetedListCtrl::entriesOf;

TEST(TargetList, NamesWhatIsSpecialThenTheKingThenTheStagesBestFish) {
  EXPECT_EQ(entries(ScriptStatusID::Crab, {3, 17, 25, 8}),
            (Entries{DEF_ID_LIGHTNING, DEF_ID_WIND, DEF_ID_CRAB, super_crab_20, 17, 8, 3}));
  EXPECT_EQ(entries(ScriptStatusID::Normal, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}),
            (Entries{DEF_ID_LIGHTNING, DEF_ID_WIND, DEF_ID_CRAB, 11, 10, 9, 8, 7, 6, 5}));
}

TEST(TargetList, WhatTheNextStageLacksGivesWay) {
  const auto next = [](int32_t entry, ScriptStatusID now) {
    return BD2_TargetedListCtrl::successorOf(entry, now, {clown_1, octopus_8, turtle_10});
  };
  EXPECT_EQ(next(super_lantern_21, ScriptStatusID::Crab), super_crab_20);
  EXPECT_EQ(next(super_octopus_19, ScriptStatusID::Normal), dragon_23);
  EXPECT_EQ(next(turtle_10, ScriptStatusID::Crab), turtle_10);
  EXPECT_EQ(next(lantern_9, ScriptStatusID::Normal), octopus_8);
  EXPECT_EQ(next(flying_0, ScriptStatusID::Normal), clown_1);
  for (const int32_t special : {DEF_ID_CRAB, DEF_ID_WIND, int32_t(laser_crab_25)})
    EXPECT_EQ(next(special, ScriptStatusID::Normal), special);
}

TEST(WinShow, PausesAtTheOddsThatAFishMayHave) {
  using Steps = std::vector<int32_t>;
  EXPECT_EQ(BD2_winShowCtrl::StepsTo(45, fish::OddsRange{20, 60}), (Steps{20, 30, 40, 45}));
  EXPECT_EQ(BD2_winShowCtrl::StepsTo(20, fish::OddsRange{20, 60}), Steps{20});
  EXPECT_EQ(BD2_winShowCtrl::StepsTo(12, fish::OddsRange{10, 12}), Steps{12});
  EXPECT_EQ(BD2_winShowCtrl::StepsTo(18, {}), Steps{18});
}

}  // namespace
}  // namespace BD2
