/*
 * Runs the chest model against the test server, with pushed commands for news the server doesn't
 * send by itself. SetUp loads time, grid, chests and keys, so each test starts from the same known
 * stock. The tests then cover operations on own chests, trading on the market, and notices with
 * odd or incomplete content. Because operations take effect only with their answers, settle()
 * comes before the state is checked.
 */
#include "session/economy/economy_test.h"
#include "session/economy/treasure_chest_model.h"

namespace Va2::User::TreasureChest {

struct Treasure : EconomyTest {
  using Ack = TreasureChestOperationAckType;
  // Keeps the latest answer to an opening, whose prize and light a noted name can't show.
  struct View : ITreasureChestHandler {
    void OnChestOpened(const TreasureChestResponse& response) override { opened = response; }
    TreasureChestResponse opened;
  };
  void SetUp() override {
    EconomyTest::SetUp();
    model.emplace(*user);
    model->Initial(view);
    note(model->OnChestNewed, "new");
    note(model->OnChestUpdated, "chests");
    note(model->OnKeyNewed, "key");
    note(model->OnKeyUpdated, "keys");
    note(model->OnTradingUpdated, "market");
    note(model->OnChestBeBought, "gone");
    note(model->OnChestExpired, "expired");
    // The second round must be held back: each list is told just once. The missing "new" and "key"
    // show that first answers count as stock, not as news.
    for (int twice = 0; twice < 2; ++twice) {
      model->RequestServerTime();
      model->RequestMaxGrid();
      model->RequestChests();
      model->RequestKeys();
    }
    ASSERT_EQ(events(), "chests keys");
  }
  std::optional<TreasureChestModel> model;
  View view;
};

TEST_F(Treasure, ChestsArePlacedOpenedAndDeleted) {
  EXPECT_EQ(model->maxGrid(), 6u);
  model->RequestOpenChest(1);
  settle();
  EXPECT_TRUE(view.opened.light);
  EXPECT_EQ(view.opened.prize.value().amount, gained());
  EXPECT_EQ(model->keys(), (TreasureChestModel::Keys{0, 1, 0, 1, 0, 0}));
  EXPECT_EQ(model->CheckBoxArea(1), TreasureModelArea::UNKNOWN);

  model->RequestOpenChest(3);
  settle();
  // Chest 3 still waits outside the grid, so it can't be opened; the refusal brings no prize and
  // leaves it where it was.
  EXPECT_EQ(view.opened.result, Ack::NOT_USED_ERROR);
  EXPECT_FALSE(view.opened.prize);
  EXPECT_EQ(model->CheckBoxArea(3), TreasureModelArea::TEMPORARY);
  model->RequestMoveChest(3);
  model->RequestDeleteChest(2);
  settle();
  // Chest 1 was opened and 2 deleted, which leaves 3, now moved into the grid.
  ASSERT_EQ(model->chests().size(), 1u);
  EXPECT_TRUE(model->chests()[0].isUsed && model->chestsTemporary().empty());
}

TEST_F(Treasure, ChestsAreBoughtSoldAndWithdrawn) {
  model->RequestSellChest(1);
  settle();
  EXPECT_TRUE(model->tradingList().empty()) << "the market was not asked for";
  model->RequestTradingList(TreasureChestKind::NONE);
  EXPECT_EQ(events(), "market");
  // Offers 1, 4 and 5. Withdrawing 1, buying 4 and selling 2 leaves 2 and 5; the sale of 2 and the
  // expiry of 5 then empty the list.
  EXPECT_EQ(model->tradingList().size(), 3u);
  model->RequestCancelSellChest(1);
  model->RequestBuyChest(4);
  model->RequestSellChest(2);
  settle();
  EXPECT_FALSE(model->FindChest(1)->isOnTrading || model->FindTrading(1) || model->FindTrading(4));
  EXPECT_EQ(model->CheckBoxArea(4), TreasureModelArea::NORMAL);
  ASSERT_TRUE(model->FindTrading(2));
  EXPECT_EQ(model->FindTrading(2)->sellerNickname, user->nickname());

  // Lets time pass until chest 2 finds a buyer.
  frames(70, 0.5);
  EXPECT_EQ(events(), "gone");
  EXPECT_FALSE(model->FindChest(2) || model->FindTrading(2));
  EXPECT_EQ(gained(), 400 - 200);
  push("service5", 140, list(std::vector<Finance::ExpiredTradingInfo>{{5, 5}}));
  // One offer of kind GOLD while NONE was asked for: if it were applied, the list below would not
  // be empty.
  push("service5", 131, list(std::vector<Trading>(1), TreasureChestKind::GOLD));
  EXPECT_EQ(events(), "expired") << "and no list of a kind that was not asked for";
  EXPECT_TRUE(model->tradingList().empty());
}

TEST_F(Treasure, NewsFromTheServiceAreApplied) {
  const DateTime soon = DateTime::of(2025, 6, 2, 10, 0, 5);
  push("service5", 129,
       list(std::vector<TreasureChest>{{.index = 7, .isUsed = true, .endTime = soon},
                                       {.index = 8, .endTime = soon},
                                       {.index = 9, .isUsed = true, .isExpired = true},
                                       *model->FindChest(1)}));
  push("service5", 130, bytes(std::vector<ChestKey>{{ChestKeyKind::IRON, 3}, {ChestKeyKind(77), 1}}));
  push("service5", 139, bytes(9));
  // Only 7 and 8 are new: 9 is expired and 1 is known. Key kind 77 is skipped without an event.
  EXPECT_EQ(events(), "new new chests key keys");
  EXPECT_EQ(std::tuple(model->keys()[1], model->maxGrid()), std::tuple(5u, 10u));

  model->CheckIfChestsExpired();
  // Just chest 9, which arrived expired; 7 and 8 still have time left.
  EXPECT_EQ(model->chestsExpired().size(), 1u);
  frames(6, 0.5);
  model->CheckIfChestsExpired();
  ASSERT_EQ(model->chestsExpired().size(), 3u);
  // 7 is moved before 8 because the grid is checked first, and each goes to the front.
  EXPECT_EQ(model->chestsExpired()[0].index, 8u);

  push("service5", 133, bytes(TreasureChestOperationAck{2, Ack::SUCCESS}, TreasureChestPrize{2, "Hat", 1}));
  EXPECT_EQ(view.opened.prize.value().itemName, "Hat");
  // No GOLD key was left to take, which is logged, yet the prize is still told.
  EXPECT_TRUE(wasTraced("keyKind : GOLD"));
  announced = "too short";
  // Holds the index 1 but no result, so the chest must stay.
  push("service5", 132, "01000000");
  EXPECT_TRUE(model->FindChest(1)) << "half an answer is no success";
}

}  // namespace Va2::User::TreasureChest
