#include "games/fish/brindor2/ui/targeted_list.h"

#include <gtest/gtest.h>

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

TEST(TargetList, AChosenKingGivesWayToTheStagesOwn) {
  constexpr auto king = &BD2_TargetedListCtrl::kingOf;
  EXPECT_EQ(king(ScriptStatusID::Crab, super_lantern_21), super_crab_20);
  EXPECT_EQ(king(ScriptStatusID::Normal, super_octopus_19), dragon_23);
  EXPECT_EQ(king(ScriptStatusID::Crab, turtle_10), turtle_10);
}

}  // namespace
}  // namespace BD2
