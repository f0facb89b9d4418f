/*
 * Feeds Dromwell hand-written answers in place of the local server's and checks what the player
 * then sees and hears. One test covers a won spin and its counter, the other a refused spin.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/common/trucks/rules/protocol.h"

namespace {

using namespace trucks;

struct Dromwell : testing::Test, LocalSlot {
  Dromwell() : LocalSlot("dromwell") {}
  // Line 4 from the right, with the symbols 2 2 on its last two reels, has won 36; the face begins 1 2 3 4 5 in its top
  // row.
  void answerWith(int counter) {
    GameLink::Command reply = commandOf(G2U_MAINGAME_SPIN_ACK);
    const auto write = [&reply](std::vector<int> bytes) {
      for (const int byte : bytes) reply.WriteUint8(uint8_t(byte));
    };
    write({0, 0, 0});
    // A face is a 16-bit count, low byte first, and 15 symbols row by row.
    for (int face = 0; face < 2; ++face) write({15, 0, 1, 2, 3, 4, 5, 6, 7, 8, 2, 10, 4, 5, 6, 7, 2});
    write({18, 0});
    // Nine lines from the left come first, then nine from the right, so entry 12 is the fourth
    // from the right. Its cells 8 and 14 are places in the face as sent, both holding a 2.
    for (int entry = 0; entry < 18; ++entry)
      write(entry == 12 ? std::vector{2, 0, 8, 14, 2, 4, 0, 0, 0, 2, 36, 0, 0, 0}
                        : std::vector{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0});
    write({2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 36, 0, 0, 0, counter, 0, 0, 0});
    receive(reply);
  }
};

TEST_F(Dromwell, ASpinIsReadFromItsBytesOnceItsCounterIsDue) {
  // Drops the local server's replies, so that only the answers written here reach the game.
  round.Link->localServer()->replied = [](GameLink::Command&) {};
  spin();
  answerWith(7);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_ACK) << "a counter that is not due";
  answerWith(1);
  round.Link->localServer()->replied = {};
  d.until([this] { return reels.isSpinFinish(); });
  // Here the face is read down each reel: the first column of the sent rows is 1, 6, 4.
  EXPECT_TRUE(shows({1, 6, 4, 2, 7, 5, 3, 8, 6, 4, 2, 7, 5, 10, 2}));
  receive(commandOf(G2U_MAINGAME_SETTLE_ACK, int16_t(0), 2));
  EXPECT_EQ(d.read("DownBar/Buttons/Win/Msg"), "You won 36");
  for (const char* cell : {"Reel 4/Cell 2", "Reel 5/Cell 3"})
    EXPECT_TRUE(d.sees(text::format("Reels/Cells/{0}/Frame", {cell}))) << cell;
}

TEST_F(Dromwell, ARefusedSpinStopsReelsAndEngineAndTellsWhy) {
  round.Link->localServer()->replied = [](GameLink::Command&) {};
  spin();
  // Without this check, the silence expected at the end would prove nothing.
  EXPECT_TRUE(round.SndMgr->isSoundPlaying("ReelStart"));
  receive(commandOf(G2U_MAINGAME_SPIN_ACK, ERR_NUM_PLAYER_BANKRUPTCY));
  EXPECT_TRUE(tells("Player Money Not Enough."));
  EXPECT_TRUE(d.until([this] { return reels.isSpinFinish(); }));
  EXPECT_FALSE(round.SndMgr->isSoundPlaying("ReelStart"));
}

}  // namespace
