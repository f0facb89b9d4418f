/*
 * Plays the photo drive and a refused spin against a server scripted by hand: the tests check that
 * a request was made and then feed in its answer. takeMap and pick go through the exchanges in the
 * order the drive needs, so a test reads as a series of picks. The results are mainly looked up on
 * the screen, by the paths of labels, trees, photos and maps.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/kolvastine/rules/records.h"

namespace {

using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;
using enum Kolvast_Protocol::BonusSymbol;

struct Kolvastine : testing::Test, LocalSlot {
  // Three rows of five from the top, without a wild (11) or a bonus symbol (13).
  const std::vector<int32_t> face{1, 9, 3, 2, 9, 4, 3, 9, 6, 5, 4, 7, 8, 6, 0};
  Kolvastine() : LocalSlot("kolvastine") {}

  void join(const pX17_RecoverData& recovery) {
    const uncounted::ThemeSetting theme{.m_vecLineBetRange = {1, 2, 5}, .m_pjpLevel = std::vector<pX_PJPLevel>(2)};
    const pX17_GameSetting game{.m_vecBonusSymbolOdds = {50, 40, 30, 20, 10},
                                .m_vecBonusLevelOdds = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}};
    receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, 0, theme, game, recovery, std::vector<int32_t>{}, Slot_ReelInfo{}, 0));
  }
  // A failed ASSERT leaves only this helper, not the test that called it; the same holds for pick.
  void takeMap(int32_t films, int32_t stage) {
    ASSERT_TRUE(asks(U2G_BONUSGAME_START_REQ));
    receive(commandOf(G2U_BONUSGAME_START_ACK, 0, int32_t(GAME_STU_BONUSGAME), films, stage));
    ASSERT_TRUE(asks(U2G_BONUSGAME_START_SETTLE_REQ));
    receive(commandOf(G2U_BONUSGAME_START_SETTLE_ACK, 0, int32_t(GAME_STU_BONUSGAME)));
  }
  void pick(int stop, const pX17_BonusSpinAck& photo) {
    // Stops count from 0 but their objects from 1, so pick(2, ...) taps the tree of Stop 3.
    const std::string tree = "Drive/Stops/Stop " + std::to_string(stop + 1) + "/Tree";
    ASSERT_TRUE(d.until([&] { return d.canTap(tree); }, 10));
    d.run(1.5);
    d.tap(tree);
    ASSERT_TRUE(asks(U2G_BONUSGAME_SPIN_REQ));
    receive(commandOf(G2U_BONUSGAME_SPIN_ACK, 0, photo));
    ASSERT_TRUE(asks(U2G_BONUSGAME_SETTLE_REQ));
    receive(commandOf(G2U_BONUSGAME_SETTLE_ACK, 0, photo.m_iNextStatus));
  }
};

// Who comes back finds the map as it was; a car leads to the next one, which is awaited however late it comes.
TEST_F(Kolvastine, ADriveGoesOnWhereItWasLeftAndEndsWithItsFilms) {
  std::vector<pX17_BonusItem> map(14);
  // The other thirteen stops stay unopened. This zebra's 40 is also the whole m_iBonusWin, which
  // the win label shows below.
  map[0] = {BONUS_SYMBOL_ZEBRA, 40};
  join({.m_iStatus = GAME_STU_BONUSGAME,
        .m_vecMainReelFace = face,
        .m_iCurLineBet = 2,
        .m_iCurSelectLine = 50,
        .m_iCurTotalBet = 100,
        .m_iCurBonusLevel = 0,
        .m_iBonusWin = 40,
        .m_iRemainingBonusTimes = 2,
        .m_iBonusGameInfo = map});
  takeMap(2, 0);
  d.run(2);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "40");
  // The first map has the stops 0, 2, 3, 5 and so on. Index 0 already shows its photo in place of
  // a tree, index 2 still has its tree, and index 1 is not on this map.
  EXPECT_TRUE(d.sees("Drive/Stops/Stop 1/Photo") && !d.sees("Drive/Stops/Stop 1/Tree"));
  EXPECT_TRUE(d.sees("Drive/Stops/Stop 3/Tree") && !d.sees("Drive/Stops/Stop 2/Tree"));

  // The car takes no film: two are left before and after it.
  pick(2, {GAME_STU_BONUSGAME, 2, 0, 40, BONUS_SYMBOL_NEXTSTAGE, 1});
  d.run(5);
  d.picture("kolvastine_curtain.png");
  EXPECT_FALSE(d.sees("Drive/Map 1")) << "the server has not opened the next map yet";
  takeMap(2, 1);
  d.run(1);
  EXPECT_TRUE(d.sees("Drive/Map 1"));
  // Stops 1 and 3 both belong to the second map. Each empty photo takes a film, from 2 to 1 to 0,
  // and the last answer names the main game, which ends the drive.
  pick(1, {GAME_STU_BONUSGAME, 1, 0, 40, BONUS_SYMBOL_SPACE, 1});
  pick(3, {GAME_STU_MAINGAME, 0, 0, 40, BONUS_SYMBOL_SPACE, 1});
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 20));
  EXPECT_TRUE(d.sees("Banners/Stage/Banner 1"));
  playOut();
  EXPECT_FALSE(d.sees("Drive"));
}

TEST_F(Kolvastine, ACarToTheNextPageTellsThatStagesOdds) {
  join(
      {.m_iStatus = GAME_STU_BONUSGAME, .m_vecMainReelFace = face, .m_iCurBonusLevel = 4, .m_iRemainingBonusTimes = 2});
  takeMap(2, 4);
  pick(0, {GAME_STU_BONUSGAME, 2, 0, 0, BONUS_SYMBOL_NEXTSTAGE, 5});
  // Stage 5 has the odds at index 5 of 1 to 10, which is 6.
  EXPECT_EQ(d.read("Drive/Stops/Stop 1/Car/Odds"), "x6");
}

TEST_F(Kolvastine, ARefusedSpinIsNotPlayedOn) {
  d.tap("SlotBar/SpinBtn");
  // The code -3 stands where an accepted answer has 0, and no record follows it.
  receive(commandOf(G2U_SPIN_ACK, -3));
  d.run(2);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_FALSE(round.Link->isWaiting());
}

}  // namespace
