/*
 * Joins Nishkel with an extra bet on offer and plays on from the answer to that offer, into the
 * free games or up to the request of a spin. The fixture waits until the offer can be accepted and
 * checks that spinning is blocked meanwhile, so a test has to begin with answerOffer.
 */
#include "games/slots/common/remblo/main_game.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using namespace remblo;

// Its local server offers no extra bet: a second join does.
struct NishkelSlot : testing::Test, LocalSlot {
  NishkelSlot() : LocalSlot("nishkel") {
    const std::vector<uint8_t> face(slot::kCells, 3);
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0,
                      JoinAckEx{{0,
                                 0,
                                 {0, 0, 1, 48, 68, 2, 2, {48, 68}, {2}},
                                 {{}, {}, {8, 6}, {}, 0},
                                 {},
                                 {.m_vec_ucMainReelMatix = face, .m_vec_ucReelMatix = face},
                                 {},
                                 {1, {20, 30}, {11, 9}, {18, 38}}}}));
    d.until([this] { return d.canTap("Offer/Board/Accept"); });
    EXPECT_FALSE(d.canTap("MainGroup/Spin"));
    d.picture("nishkel_offer.png");
  }
  void answerOffer(const char* button) {
    d.tap(button);
    d.run(1.5);
  }
};

TEST_F(NishkelSlot, TheExtraBetIsPricedByTheBaseAndBuysMoreSpins) {
  answerOffer("Offer/Board/Accept");
  // Base 68 and extra 30 at a line bet of 2 give 196. The round's own total further down leaves
  // the extra out: 2 * 68 = 136.
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 2 * (68 + 30));
  EXPECT_TRUE(d.sees("Ground/Extra"));
  round.InfoMgr->ShowInfo();
  EXPECT_EQ(d.read("Purple/Level 1/Base"), "68");
  EXPECT_EQ(d.read("Purple/Level 1/Odds 2"), "38");
  round.InfoMgr->HideInfo();

  spin(5);
  EXPECT_EQ(round.play.m_iTotalBet, 2 * 68);
  d.until([this] { return d.sees("Choice/Step/Times"); });
  // The tablet first shows the 6 of the join's plain pair {8, 6}. By the time the card can be
  // tapped it has risen to the 9 of {11, 9}.
  EXPECT_EQ(d.read("Choice/Step/Times"), "6");
  d.until([this] { return d.canTap("Choice/Step/Card"); });
  EXPECT_EQ(d.read("Choice/Step/Times"), "9");
  EXPECT_EQ(d.read("Choice/Free/Times"), "11");
  d.run(0.5);
  d.picture("nishkel_choice.png");
  d.tap("Choice/Step/Card");
  d.until([this] { return d.sees("Machine/Step"); });
  EXPECT_EQ(scene::find("Machine/Step/Red")->get<Image>()->picture, reels.picture(13));
  playOut();
  EXPECT_FALSE(d.sees("WinShow/Stage"));
}

TEST_F(NishkelSlot, ASpinNamesBaseLineBetAndExtraBet) {
  answerOffer("Offer/Board/Accept");
  std::vector<uint8_t> sent;
  pX_cmdSender::Instance().setSendFunc({}, [&sent](GameLink::Command& request) {
    sent.assign(request.contentData().begin(), request.contentData().end());
  });
  spin();
  EXPECT_EQ(sent, (std::vector<uint8_t>{1, 0, 0, 0, 68, 0, 0, 0, 2, 0, 0, 0, 60, 0, 0, 0}));
  // The command sender is a shared instance. Left in place, the lambda would go on holding a
  // reference to sent after this test has ended.
  pX_cmdSender::Instance().setSendFunc({});
}

TEST_F(NishkelSlot, AFreeGameThatWinsNothingStillEnds) {
  answerOffer("Offer/Board/Close");
  // Closing the offer without accepting leaves the extra 30 out of the price.
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 2 * 68);
  spin(5);
  d.until([this] { return d.canTap("Choice/Free/Card"); });
  d.tap("Choice/Free/Card");
  playOut();
}

}  // namespace
