/*
 * Plays the scratch-card model against the test server and with hand-made replies. The fixture
 * notes each event under a short name, and a test compares the names gathered since its last look.
 * The first test walks through querying, claiming, stopping and restarting; the second feeds
 * single replies and checks which of them are told.
 */
#include "session/economy/economy_test.h"
#include "session/economy/scratch_card_model.h"

namespace Va2::User::Finance {

struct Cards : EconomyTest {
  void SetUp() override {
    EconomyTest::SetUp();
    note(cards.OnReceiveNextScratchCard, "card");
    note(cards.OnDemandWebPrize, "demand");
    note(cards.OnClaimNextPermission, "next");
    note(cards.OnClaimAllPermission, "all");
    note(cards.OnUpdateScratchCardInfo, "count");
    cards.Start(*user, {});
  }
  // The wire form of a JSON reply: its length in 16 bits, then its characters, all in hex.
  static std::string text(std::string_view json) { return bytes(int16_t(json.size())) + hex(json); }
  ScratchCardModel cards;
};

TEST_F(Cards, AreClaimedOneByOneAndAllAtOnce) {
  ScratchCardNextCard card;
  ScratchCardClaimAllPermission all;
  cards.OnDemandWebPrize.add([&](const ScratchCardNextCard& told) { card = told; });
  cards.OnClaimAllPermission.add([&](const ScratchCardClaimAllPermission& told) { all = told; });
  cards.QueryPromotionInfo();
  cards.QueryNextCard();
  cards.ClaimNextPrize({});
  cards.ClaimNextPrize({});
  // Both queries end in the same event. The first claim is permitted, the second is answered by a
  // demand, so `card` now holds the demanded web prize.
  EXPECT_EQ(events(), "card card next demand");
  EXPECT_TRUE(card.prize.code.isWebPrize() && card.prize.isRare);
  EXPECT_EQ(card.info.totalCards, 3u);

  cards.AgreeWebPrize({true, "abc"});
  cards.ClaimAllPrize();
  EXPECT_EQ(events(), "next all");
  EXPECT_EQ(server.journal("service5<83").at(0).text, text(R"({"agreement":{"exi":true,"em":"abc"}})"));
  EXPECT_EQ(Serialization::Jsonlization::Jsonlize(all.prizeList.at(1)),
            R"({"am":250,"cd":"00020001","isRare":false,"total":1})");
  EXPECT_EQ(gained(), 1400);

  cards.Stop();
  cards.QueryNextCard();
  push("service5", 81, text(R"({"permit":{"result":2}})"));
  EXPECT_EQ(events(), "");
  // Still the one query from before Stop(): the later one never left.
  EXPECT_EQ(server.count("service5<80"), 1);
  cards.Start(*user, {});
  cards.ClaimNextPrize({});
  EXPECT_EQ(events(), "next");
}

TEST_F(Cards, RepliesThatSayNothingRaiseNothing) {
  // Command type, reply and expected events. With "tc" 2 but no "email" a card is incomplete; for
  // type 82 an empty "pl" equals the default, while one empty entry already makes a difference.
  const std::tuple<int, const char*, const char*> cases[] = {
      {80, R"({"info":{"tc":0},"prize":{},"email":""})", ""},
      {80, R"({"info":{"tc":2},"prize":{}})", ""},
      {80, R"({"info":{"tc":2},"prize":{},"email":""})", "card"},
      {83, R"({"info":{"ft":"UpdateInfo","tc":3}})", "count"},
      {80, "no JSON", ""},
      {81, "no JSON", ""},
      {81, R"({"permit":{"result":0,"info":{"ft":"NO"}}})", ""},
      {81, R"({"permit":{"result":2}})", "next"},
      {82, R"({"permit":{"rt":0,"pl":[]}})", ""},
      {82, R"({"permit":{"pl":[{}]}})", "all"},
      {32, R"({"promotion":{"email":""}})", ""},
      {85, "", ""},
  };
  for (const auto& [type, json, expected] : cases) {
    push("service5", type, text(json));
    EXPECT_EQ(events(), expected) << json;
  }
  // 85 passes the range check in OnCommand but has no case in ProcessCommand, so it leaves a
  // warning and no event.
  EXPECT_TRUE(wasTraced("Unknow ScratchCardCommand:85"));
}

}  // namespace Va2::User::Finance
