/*
 * Checks how a reel grows from the three symbols in its window, and plays the free game and the
 * egg game through against the local server. The fixture sends one request at a time and keeps the
 * replies; their fields are read in wire order, since a read moves the position on. The player
 * state in a settle reply decides which request comes next.
 */
#include <gtest/gtest.h>

#include <numeric>

#include "games/slots/common/long_symbols/rules/growth.h"
#include "games/slots/common/long_symbols/rules/local_server.h"
#include "games/slots/common/long_symbols/rules/protocol.h"
#include "games/slots/common/long_symbols/rules/records.h"
#include "games/slots/common/pick/pick_server.h"
#include "net/wire/command.h"

namespace {

using Va2::Common::Command;
using namespace long_symbols;

TEST(LongSymbols, AReelGrowsByThePiecesOutsideItsWindow) {
  const Pieces horse = piecesOf(1);
  ASSERT_EQ(horse, (Pieces{26, 27, 28}));
  // The window, the rows gained above and below, and the column that results. The column is filled
  // from the bottom, with 33 in the cells left over: 27, 28, 9 lacks 26, so it gains one row above
  // and becomes 33, 26, 27, 28, 9.
  struct {
    int32_t top, mid, bottom, up, down;
    std::array<int32_t, 5> column;
  } const cases[] = {
      {28, 9, 10, 2, 0, {26, 27, 28, 9, 10}},   {27, 28, 9, 1, 0, {33, 26, 27, 28, 9}},
      {26, 27, 28, 0, 0, {33, 33, 26, 27, 28}}, {9, 26, 27, 0, 1, {33, 9, 26, 27, 28}},
      {9, 10, 26, 0, 2, {9, 10, 26, 27, 28}},   {9, 17, 10, 0, 0, {33, 33, 9, 17, 10}},
  };
  for (const auto& c : cases) {
    const Growth g = growthOf(c.top, c.mid, c.bottom, horse);
    EXPECT_EQ(g.up, c.up);
    EXPECT_EQ(g.down, c.down);
    EXPECT_EQ(g.column, c.column) << c.top;
  }
}

// Asks the local server as the slot does, and reads what comes back.
struct LongLocalServerTest : testing::Test {
  LongLocalServer server;
  std::vector<Command> replies;
  LongLocalServerTest() {
    server.replied = [this](Command& reply) { replies.push_back(reply); };
  }
  // The reference points into replies, so it holds until the next ask, which clears them. The
  // leading zero is consumed here; callers go on with the field after it.
  Command& ask(UserToGame type, int32_t argument = 0) {
    replies.clear();
    Command request = commandOf(type, 0, argument);
    request.ResetContentPosition();
    server.receive(request);
    if (replies.empty()) throw eng::Error("no reply");
    EXPECT_EQ(replies[0].ReadInt32(), 0);
    return replies[0];
  }
  int32_t settle(UserToGame request) { return ask(request).ReadInt32(); }

  // Picks eggs until the game is over; gives the player state that follows.
  int32_t playEggs() {
    std::array<int, 5> opened{};
    for (int eggs = 24; eggs > 0;) {
      Command& pick = ask(GV_U2G_JPGAME_GRAVONA_SPIN_REQ);
      pick.ReadInt32();
      const int32_t content = pick.ReadInt32(), win = pick.ReadInt32();
      pick.ReadInt32();
      ++opened.at(size_t(content));
      --eggs;
      int left = 0;
      for (int kind = 0; kind < 5; ++kind) left += pick.ReadInt32();
      EXPECT_EQ(left, eggs);
      // Has to be read before the settle request, which discards the reply that pick refers to.
      const int32_t level = pick.ReadInt32();
      const int32_t next = settle(GV_U2G_JPGAME_GRAVONA_SETTLE_REQ);
      if (next == PLAYER_STATE_GARVONA_JP) continue;
      // The third egg of one kind ends the game, and the level names that kind.
      EXPECT_EQ(win, 4000);
      EXPECT_EQ(opened.at(size_t(level)), 3);
      return next;
    }
    ADD_FAILURE() << "the eggs ran out";
    return -1;
  }
};

TEST_F(LongLocalServerTest, FreeGamesOneAfterTheOtherEachLeadThroughTheEggsToTheirEnd) {
  // One server plays all five modes, so state left over from one free game would upset the next
  // one's counts.
  for (int32_t mode = 0; mode < 5; ++mode) {
    EXPECT_EQ(ask(GV_U2G_FREEGAME_START_REQ, mode).ReadInt32(), 10);
    int32_t next = PLAYER_STATE_FREEGAME, spins = 0, eggGames = 0;
    // The bound of 40 ends the loop should the free spins not run out.
    while (next == PLAYER_STATE_FREEGAME && spins < 40) {
      Command& spin = ask(GV_U2G_FREEGAME_SPIN_REQ);
      spin.ReadInt32();
      spin.ReadInt32();
      const auto face = spin.ReadVector<ReelFace>(), columns = spin.ReadVector<ReelFace>();
      EXPECT_EQ(spin.ReadInt8(), 1);
      EXPECT_EQ(spin.ReadVector<int32_t>().size(), 25u);
      ASSERT_EQ(face.size(), 5u);
      ASSERT_EQ(columns.size(), 5u);
      ++spins;
      next = settle(GV_U2G_FREEGAME_SETTLE_REQ);
      if (next == PLAYER_STATE_GARVONA_JP) {
        ++eggGames;
        next = playEggs();
      }
    }
    EXPECT_EQ(next, PLAYER_STATE_MAINGAME);
    EXPECT_EQ(spins, 22) << "10, and 6 more twice";
    EXPECT_EQ(eggGames, 1);
  }
}

}  // namespace
