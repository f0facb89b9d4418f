#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/tiravel/rules/records.h"

namespace {

using enum uncounted::Protocol::Command;
using enum Tiravel_Protocol::OwnCommand;
using enum Tiravel_Protocol::Symbol;

struct Tiravel : testing::Test, LocalSlot {
  const std::vector<int8_t> plain{2, 9, 4, 7, 6, 10, 3, 12, 5, 8, 12, 6, 11, 10, 2};  // by rows; wins nothing
  Tiravel() : LocalSlot("tiravel") {}

  std::string win() { return d.read("SlotBar/Win/Label"); }
  pX11_WinInfo landsOn(std::vector<int8_t> face) const {
    return {.m_iSymPreWild = face,
            .m_iSymFinalWild = face,
            .m_sLineInfo = std::vector<pX11_LineInfo>(15),
            .m_cFreeScattorIs = std::vector<int8_t>(slot::kCells)};
  }
  void finishRoll(const pX11_FreeRollAck& ack) {
    ASSERT_TRUE(asks(U2G_FREEGAME_ROLL_REQ));
    receive(commandOf(G2U_FREEGAME_ROLL_ACK, 0, ack));
    ASSERT_TRUE(asks(U2G_FREEGAME_RESULT_REQ));
    receive(commandOf(G2U_FREEGAME_RESULT_ACK, 0, 90, 250));
  }
};

TEST_F(Tiravel, TheDinosaurMakesWildsAndTheirLinesAreDoubled) {
  pX11_WinInfo info = landsOn(plain);
  info.m_iSymFinalWild[6] = info.m_iSymFinalWild[7] = SYMBOL_WILD;
  info.m_sLineInfo[0] = {80, {1, 1, 1, 0, 0}};
  info.m_sLineInfo[1] = {20, {1, 1, 0, 0, 0}};
  d.tap("SlotBar/SpinBtn");
  receive(commandOf(G2U_SPIN_ACK, 0, pX11_RollAck{.m_totalWin = 100, .m_sMWinInfo = info}));
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 10));
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_WILD) == 1; }, 5));
  ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
  EXPECT_EQ(reels.count(SYMBOL_WILD), 2);
  receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, 100, 0, 0, 100));
  for (const char* total : {"80", "100"}) EXPECT_TRUE(d.until([&] { return win() == total; }, 5)) << total;
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(d.sees("Main/Reels/Doubled/Line 01"));
  EXPECT_FALSE(d.sees("Main/Reels/Doubled/Line 02"));
}

// Three eggs in the last of them win fifteen more.
TEST_F(Tiravel, FreeGamesGoOnAfterARejoinAndCountWhatIsAdded) {
  receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, 0, pX11_ThemeSetting{.m_pjpLevel = {{75, 50}, {150, 100}}},
                    pX11_GameSetting{.m_betLevel = {1, 5, 10}},
                    pX11_RecoverData{.m_mainReelFace = plain,
                                     .m_curFreeTimes = 1,
                                     .m_curFreeTotalWin = 50,
                                     .m_curFreeBet = 75,
                                     .m_curMainGameWin = 250,
                                     .m_freeReelFace = plain},
                    20'000));
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 10));
  EXPECT_EQ(win(), "300");
  d.tap("SlotBar/StartBtn");

  std::vector<int8_t> face = plain;
  for (const size_t cell : {0, 7, 14}) face[cell] = SYMBOL_FREE;
  pX11_WinInfo info = landsOn(face);
  for (const size_t cell : {0, 7, 14}) info.m_cFreeScattorIs[cell] = 1;
  info.m_iFreeScattorOdds = 40;
  finishRoll({.m_freeWinCredit = 40, .m_sMWinInfo = info, .m_remainderFreeCounts = 15});
  ASSERT_TRUE(d.until([this] { return d.sees("More Games") && d.read("More Games/Count") == "10"; }, 20));
  EXPECT_EQ(d.read("Counter/Left"), "5");
  EXPECT_EQ(win(), "340");
  finishRoll({.m_sMWinInfo = landsOn(plain), .m_remainderFreeCounts = 0});
  ASSERT_TRUE(d.until([this] { return d.sees("Banners/Stage/Banner 1"); }, 20)) << "340 in all, whatever the bet";
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_FALSE(d.sees("Counter"));
}

TEST_F(Tiravel, TheBoardShowsTheBetsPartOfTheJackpot) {
  EXPECT_EQ(d.read("SlotBar/TotalPlay/Label"), "15");
  EXPECT_EQ(d.read("Jackpot/Value"), "0");
  for (int times = 0; times < 2; ++times) d.tap("SlotBar/Play/Positive");
  EXPECT_EQ(d.read("Jackpot/Value"), "10000") << "half of it, for 75";
  d.tap("SlotBar/Play/Positive");
  EXPECT_EQ(d.read("Jackpot/Value"), "20000");
  receive(commandOf(G2U_BROADCAST_JP, 0, 20'500));
  d.step(2);
  EXPECT_EQ(d.read("Jackpot/Value"), "20500");
}

}  // namespace
