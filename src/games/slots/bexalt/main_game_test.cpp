#include <gtest/gtest.h>

#include <algorithm>

#include "games/slots/bexalt/rules/records.h"
#include "games/slots/bexalt/wheels_control.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using enum Bexalt_Protocol::Command;

struct Bexalt : testing::Test, LocalSlot {
  Bexalt() : LocalSlot("bexalt/Coravale") {}

  void join(int32_t state) {
    receive(commandOf(BX_G2U_JOIN_LOBBY_COMPLETE, 0, pX16_ThemeSetting{.m_iRatio = 1, .m_vecLineBetRange = {1, 2, 5}},
                      pX16_GameSetting{},
                      pX16_RecoverData{.m_iGameState = state,
                                       .m_vecLastMainSymbols = {0, 1, 2, 3, 4, 5, 0},
                                       .m_iLastLineBet = 2,
                                       .m_iRemainingTimes = 3,
                                       .m_vecSunTempleButton = {31, 31, 31, 31}}));
  }
  void tapAndRefuse(const char* button, CommandType request, int32_t result) {
    ASSERT_TRUE(d.until([&] { return d.canTap(button); }, 10));
    d.tap(button);
    ASSERT_TRUE(asks(request));
    receive(commandOf(request, result));
    EXPECT_TRUE(tells(GameLink::errorText(result)));
    EXPECT_FALSE(round.Link->isWaiting());
  }
};

TEST_F(Bexalt, ARefusedFreeGameIsTold) {
  join(BX_GAME_STATE_FREE);
  tapAndRefuse("SlotBar/StartBtn", BX_U2G_FREE_REQ, Bexalt_Protocol::FREE_FAILED_UNKNOWN);
}

TEST_F(Bexalt, ARefusedPickInTheTempleIsTold) {
  join(BX_GAME_STATE_SUN_TEMPLE);
  tapAndRefuse("Floors/Floor 1/Pieces/Piece 2", BX_U2G_SUN_TEMPLE_REQ, Bexalt_Protocol::SUNTEMPLE_FAILED_UNKNOWN);
}

TEST_F(Bexalt, NoSunPassesInFreeGames) {
  const auto suns = [this] {
    return std::ranges::count(dynamic_cast<CellSet&>(reels).cellReel(6).m_vecReelChain, uint8_t(7));
  };
  join(BX_GAME_STATE_FREE);
  EXPECT_EQ(suns(), 0);
  join(BX_GAME_STATE_MAIN);
  EXPECT_GT(suns(), 0);
}

}  // namespace
