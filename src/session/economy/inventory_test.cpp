/*
 * Runs the inventory model against a test server and checks which events it raises and what the
 * slots hold afterwards. SetUp attaches the listeners first and then loads the player's items,
 * since the other requests build on them. A test then makes a request, lets events() wait for and
 * hand over the names heard, and compares the stock. Each test starts with seven Ore in slot 1,
 * three Coal in slot 2 and two Ore in slot 3. Faults, and commands pushed by the test, stand for
 * late, lost or repeated answers.
 */
#include "session/economy/economy_test.h"

namespace Va2::User::Inventory {

struct Items : EconomyTest {
  void SetUp() override {
    EconomyTest::SetUp();
    model.emplace(*user);
    note(model->OnVitemReceived, "items");
    note(model->OnVitemAttributesReceived, "attributes");
    note(model->OnVitemAttributesReceivedByRecipe, "parts");
    note(model->OnRecipeReceived, "recipes");
    note(model->OnMoved, "moved");
    note(model->OnVitemSold, "sold");
    note(model->OnImageReceived, "image");
    model->OnComposed.add([this](VitemComposedResult::Type type, uint32_t) { heard += eng::enumName(type); });
    model->OnDepotSold.add([this](DepotSoldResult result) { heard += eng::enumName(result); });
    model->RequestVitems();
    ASSERT_EQ(events(), "items");
  }
  // Looks at slots 1 to 9 only. It follows the pointer from FindVitemAttribute without a check,
  // which relies on the model describing the items before it raises their event.
  std::string slots() {  // slot:name*count#serial
    std::string all;
    for (uint32_t slot = 1; slot < 10; ++slot) {
      if (const VitemData* item = model->FindVitem(slot))
        all += std::to_string(slot) + ":" + model->FindVitemAttribute(item->vitemId)->name + "*" +
               std::to_string(item->count) + "#" + std::to_string(item->serialNumber) + " ";
    }
    return all;
  }
  std::optional<InventoryModel> model;
};

TEST_F(Items, AreComposedByRecipe) {
  model->RequestRecipe();
  EXPECT_EQ(events(), "recipes");
  // One Ingot takes four Ore and one Coal. Nine Ore are enough for two and three Coal for three,
  // so the lower number counts.
  EXPECT_EQ(model->GetRecipesComposeCount(1), 2u);
  EXPECT_EQ(model->FindVitemAttribute(model->FindRecipe(1)->basic.failedComposeId)->name, "Slag");
  // This repeated call sends nothing and leaves the model free; otherwise the next request would
  // throw.
  model->RequestRecipe();
  EXPECT_TRUE(model->RequestVitemAttributesByRecipe(1));
  EXPECT_FALSE(model->RequestVitemAttributesByRecipe(1));
  EXPECT_EQ(events(), "parts");

  for (const char* outcome : {"SUCCESS", "SUCCESS", "MATERIAL_NOT_ENOUGH"}) {
    model->RequestComposeVitem(1);
    EXPECT_EQ(events(), outcome);
  }
  model->RequestChestVitems(user->accountId(), 1, 500);
  EXPECT_EQ(events(), "items");
  // 17 is CHEST_VITEM_INFO. The first one on record covers slots 1 to 100, no more than
  // MAX_REQUEST_VITEM_COUNT.
  EXPECT_EQ(server.journal("service6<17").at(0).text, bytes(user->accountId(), 1, 100));
  // Two Ingots used eight of the nine Ore and two of the three Coal. Slot 1 is used up, and slot 3
  // gave the one Ore that was still needed.
  EXPECT_EQ(slots(), "2:Coal*1#2 3:Ore*1#3 4:Ingot*1#4 5:Ingot*1#5 ");
  model->RequestSellVitem(2, 1);
  EXPECT_EQ(events(), "sold");
  // With the last Coal sold, no recipe has all its materials, but each of the three still has at
  // least one. The sale itself brings both lists up to date.
  EXPECT_TRUE(model->completedRecipes().empty());
  EXPECT_EQ(model->collectionRecipes().size(), 3u);
}

TEST_F(Items, ARiskyRecipeMayLeaveSlagAndAnOldOneIsRefused) {
  model->RequestComposeVitem(3);
  EXPECT_EQ(events(), "RECIPE_EXPIRED");
  model->RequestComposeVitem(2);
  // Kept in a variable because events() empties what it returns. The outcome is left to chance, so
  // the test accepts Steel or Slag, either of them in slot 4.
  const std::string outcome = events();
  EXPECT_TRUE(slots().find(outcome == "SUCCESS" ? "4:Steel*1" : "4:Slag*1") != std::string::npos) << outcome << slots();
}

TEST_F(Items, AreMovedAndSold) {
  // The moves build on each other: into a free slot, a swap of different items, a merge of equal
  // ones and one that changes nothing. In the merge 2 + 7 Ore become 9, and the target's serial
  // number 1 stays. The last still ends in OnMoved, with the Coal left in slot 3.
  const std::tuple<uint32_t, uint32_t, const char*> moves[] = {{1, 5, "2:Coal*3#2 3:Ore*2#3 5:Ore*7#1 "},
                                                               {2, 3, "2:Ore*2#3 3:Coal*3#2 5:Ore*7#1 "},
                                                               {2, 5, "3:Coal*3#2 5:Ore*9#1 "},
                                                               {3, 99, "3:Coal*3#2 5:Ore*9#1 "}};
  for (const auto& [from, to, expected] : moves) {
    model->RequestMoveVitem(from, to);
    EXPECT_EQ(events(), "moved");
    EXPECT_EQ(slots(), expected);
  }
  // Slot 1 is empty by now, and slot 5 holds nine, not ten. Both calls throw at once and leave the
  // model free for the sale that follows.
  EXPECT_THROW(model->RequestMoveVitem(1, 2), eng::Error);
  EXPECT_THROW(model->RequestSellVitem(5, 10), eng::Error);
  model->RequestSellVitem(5, 4);
  EXPECT_EQ(events(), "sold");
  EXPECT_EQ(slots(), "3:Coal*3#2 5:Ore*5#1 ");
  EXPECT_EQ(gained(), 40);
  for (const char* outcome : {"SUCCESS", "DEPOT_WITH_ITEM"}) {
    model->RequestSellDepot();
    // The second sale is refused because the remaining depot holds the items, so the count is 1
    // after both.
    EXPECT_EQ(events(), outcome);
    EXPECT_EQ(model->depotCount(), 1);
  }
}

TEST_F(Items, AnUnansweredRequestBlocksOthersForThirtySeconds) {
  server.fault("service6>8", "drop");
  model->RequestMoveVitem(1, 5);
  // After 29 seconds the request still blocks others; the further 1.5 seconds pass the limit of
  // 30.
  frames(29, 0.5);
  EXPECT_THROW(model->RequestSellVitem(2, 1), eng::Error);
  frames(1.5, 0.5);
  // The delay keeps the sale open while the late answer to the move arrives.
  server.fault("service6>10", "delay", "1");
  model->RequestSellVitem(2, 1);
  push("service6", 8, bytes(VitemMovedResult{true, VitemMovedResult::CHANGE, {0, 1, 0}, {1001, 5, 7}}));
  frames(1);
  EXPECT_EQ(events(), "sold") << "the late answer ends no other request";
  // The move shows in slot 5 although its answer raised no event, and the sale took one Coal of
  // three.
  EXPECT_EQ(slots(), "2:Coal*2#2 3:Ore*2#3 5:Ore*7#1 ");

  model->RequestVitemAttributes({1001, 1002});
  // Both descriptions are known already, so the event comes within the call; heard is read
  // directly, without polling.
  EXPECT_EQ(std::exchange(heard, ""), "attributes") << "at once";
  model->RequestVitemAttributes({1001, 77, 77});
  EXPECT_EQ(events(), "attributes");
  // The list sent has one entry: 1001 is known, and the repeated 77 is asked for once.
  EXPECT_TRUE(server.journal("service6<12").back().text.ends_with(bytes(true, uint16_t(1), 77)));
}

TEST_F(Items, PicturesAreJoinedAndAskedForOnce) {
  for (const uint32_t id : {1001, 1001, 9, 9}) model->RequestImage(id, ImageType::BIG);
  EXPECT_EQ(events(), "image");
  const ImageData* image = model->FindImage(1001, ImageType::BIG);
  ASSERT_TRUE(image);
  EXPECT_GT(image->serialNumber, 0);
  EXPECT_EQ(image->data.size(), image->imageLength);
  EXPECT_EQ(image->fileName, "vitem[1001].icon");
  EXPECT_TRUE(wasTraced("ReplyImageReport: INVENTORY_REPORT_IMAGE_ID_NOT_FOUND"));
  model->RequestImage(1001, ImageType::BIG);
  EXPECT_EQ(events(), "image");
  // Five calls for two pictures led to two requests. The last call found its picture in the cache
  // and still raised the event.
  EXPECT_EQ(server.count("service6<0"), 2);

  // The first 1 comes before 0 and is ignored, then 0 and 1 are taken, the second 1 is a repeat,
  // and 2 ends the picture. Until then FindImage gives null.
  for (const uint8_t n : {1, 0, 1, 1, 2}) {
    EXPECT_FALSE(model->FindImage(9, ImageType::BIG));
    push("service6", 0,
         bytes(ImageData{.id = 9, .type = ImageType::BIG, .serialNumber = n, .isFinalPiece = n == 2, .data = {n}}));
  }
  EXPECT_EQ(events(), "image");
  EXPECT_EQ(hex(model->FindImage(9, ImageType::BIG)->data), "000102");
  EXPECT_THROW(model->RequestImage(1, ImageType::UNKNOWN), eng::Error);
}

}  // namespace Va2::User::Inventory
