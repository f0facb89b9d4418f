/*
 * Checks what happens when the credit changes outside the game's own wins and bets: a spin it no
 * longer covers, and money added from the live casino.
 */
#include "engine/scene/scene.h"
#include "framework/game/bars/spin_bar.h"
#include "games/test/game_test.h"
#include "net/wire/hex.h"

namespace {

struct HaldruneMoney : GameTest {};

// It is under way when the credit goes elsewhere.
TEST_F(HaldruneMoney, ASpinThatTheCreditNoLongerCoversIsRefusedAndTheBetFalls) {
  const auto bet = [] { return scene::one<SpinBar>()->GetNowTotalBet(); };
  const int32_t usual = bet();
  // The delay leaves time to lower the credit before the spin is answered.
  server.tell("delay 1");
  d.tap("SlotBar/SpinBtn");
  server.tell(text::format("money {0}", {usual - 1}));
  ASSERT_TRUE(d.until([this] { return !message().empty(); }, 10));
  EXPECT_EQ(visit.confirmMessage(), "You do not have enough credits.");
  server.tell("delay 0");
  visit.comeToRest();
  EXPECT_LT(bet(), usual);
  // One more deal shows that the game can go on after the refusal.
  visit.play("lose");
}

TEST_F(HaldruneMoney, WhatComesFromTheLiveCasinoCountsOnceThePlayerHasReadOfIt) {
  const int64_t before = credit();
  // The new total comes first, then the amount added.
  const int32_t notice[] = {int32_t(before + 700), 700};
  server.push("base", 43, hex({reinterpret_cast<const uint8_t*>(notice), sizeof notice}));
  ASSERT_TRUE(d.until([this] { return !message().empty(); }, 3));
  d.run(1);
  EXPECT_EQ(credit(), before);
  EXPECT_EQ(visit.confirmMessage(), "LiveMoneyAdded : 700");
  d.run(3);
  EXPECT_EQ(credit(), before + 700);
}

}  // namespace
