/*
 * Runs the prize box client together with a real inventory model, which supplies the names of the
 * virtual items. open() creates both and attaches the listeners, and poll() drives the client's
 * MainProcess for a given time. The tests then compare the pages, the receipts and the commands
 * that reached the service. In the server's notation, "<" marks commands to a service and ">"
 * those from it; service5 keeps the prizes and service6 the items. The box starts with three
 * prizes to collect, 500 coins, three Coal and 20 gold, and one overdue prize.
 */
#include "session/economy/economy_test.h"
#include "session/economy/finance_client.h"

namespace Va2::User::Finance {

struct PrizeBox : EconomyTest {
  void open(AutoGetFlag mode) {
    // The inventory must exist first, since the box is given a reference to it.
    inventory.emplace(*user);
    box.emplace(*user, *inventory, mode);
    box->ShowReceiptEvent.add([this](const Receipt& receipt) { receipts.push_back(receipt); });
    // The client learns through the reference whether the view is open; the listener below sets
    // the flag when the client opens it.
    box->AskIfShowViewEvent.add([this](bool& answer) { answer = isShown; });
    box->OpenViewEvent.add([this] { isShown = true; });
    note(box->FirstDataReadyEvent, "ready");
    note(box->ListenerTimeOutEvent, "lost");
    note(box->CloseViewEvent, "close");
  }
  void poll(double secs = 1) {
    // The condition is false every time, so the loop runs for the whole period. Beyond five
    // seconds it takes coarser steps.
    until([this] { return box->MainProcess(), false; }, secs, secs > 5 ? 0.25 : 0.02);
  }
  void pushSixPrizes() {  // of 11 to 16 coins, each from that day of May
    std::vector<PrizeItemContent> news;
    for (uint32_t id = 11; id <= 16; ++id)
      news.push_back(
          {id, Types::PrizeCode::Icoin().ToString(), id, false, "", DateTime::of(2025, 5, int(id)), {}, {}, 0});
    push("service5", 12, list(news));
  }
  std::string page(PageType type, int number = 1) {
    std::string all;
    for (const RetrieveSection& row : box->GetRetrieveSectionList(type, number)) all += row.prizeName + ";";
    return all;
  }

  std::optional<Inventory::InventoryModel> inventory;
  std::optional<FinanceClient> box;
  std::vector<Receipt> receipts;
  bool isShown = false;
};

TEST_F(PrizeBox, ThePlayerCollectsAndRemovesPrizes) {
  open(AutoGetFlag::NONE);
  session->isEnabled = false;
  poll();
  EXPECT_EQ(server.count("service5<*"), 0);
  session->isEnabled = true;
  poll();
  EXPECT_EQ(events(), "ready");
  EXPECT_EQ(page(PageType::NOT_YET), "金幣 20 枚;Coal 3 顆;i幣 500 枚;");
  EXPECT_EQ(page(PageType::OVERDUE), "i幣 900 枚;");
  // Pages count from 1, and a number outside the range gives an empty list.
  EXPECT_EQ(page(PageType::NOT_YET, 0) + page(PageType::NOT_YET, 2), "");
  const RetrieveSection row = box->GetRetrieveSectionList(PageType::NOT_YET, 1).at(0);
  // Three texts in a row: the creation time, "no deadline", and the text for a collection time
  // that is not set yet.
  EXPECT_EQ(row.createTime + row.getDeadLine + row.getTime, "2025/5/26 10:00:00無期限DATE ERROR");

  // The zeros are left out and the rest keeps its order, so 2, 1 and 4 are sent. Prize 4 is
  // refused, which makes the one error in the receipt.
  box->ClickRetrieveItems({0, 2, 0, 1, 4});
  poll();
  EXPECT_EQ(server.journal("service5<13").back().text, bytes(ReqPrizeIds{{2, 1, 4}}));
  ASSERT_EQ(receipts.size(), 1u);
  const Receipt& got = receipts[0];
  // The counts are of prizes, not pieces: three Coal are one item prize. playerIcoin is the
  // balance before the 500 coins were added, while user->money() already includes them.
  EXPECT_EQ(std::tuple(got.vitemCount, got.icoinCount, got.icoinTotal, got.playerIcoin, got.errorCount),
            std::tuple(1, 1, 500, money, 1));
  EXPECT_EQ(got.dataMap[3].result, RequestResultType::SUCCESS);
  EXPECT_EQ(got.dataMap[4].result, RequestResultType::ERROR);
  EXPECT_EQ(user->money(), money + 500);
  EXPECT_EQ(page(PageType::NOT_YET), "金幣 20 枚;");

  // Only prize 1 goes. Prize 3, the gold, has not been collected and stays where it was.
  box->ClickDeleteItems({1, 3});
  poll();
  EXPECT_EQ(page(PageType::ALREADY) + page(PageType::NOT_YET), "Coal 3 顆;金幣 20 枚;");
  EXPECT_EQ(server.count("service5>15"), 1);
}

TEST_F(PrizeBox, CollectsCoinsAndGoldByItself) {
  open(AutoGetFlag::ICOIN_AND_GOLD);
  poll();
  EXPECT_EQ(server.journal("service5<17").at(0).text, "06");
  ASSERT_EQ(receipts.size(), 2u);
  EXPECT_EQ(std::tuple(receipts[0].icoinTotal, receipts[1].goldTotal), std::tuple(500, 20));
  EXPECT_TRUE(receipts[0].isClientSendRequestInitiatively);
  EXPECT_EQ(server.journal("service5<16").at(0).text, bytes(500));
  // This mode leaves virtual items for the player to collect.
  EXPECT_EQ(page(PageType::NOT_YET), "Coal 3 顆;");
  EXPECT_EQ(gained(), 500);
  EXPECT_EQ(server.journal("gold").back().text, "20");

  // Command 18 closes a series of totals. Without any before it, there is nothing to put on a
  // receipt.
  push("service5", 18);
  EXPECT_EQ(receipts.size(), 2u) << "no totals came before";
  push("service5", 19, bytes(AttainMoney{70, 2, 5, 1}));
  push("service5", 18);
  ASSERT_EQ(receipts.size(), 3u);
  // The pushed totals leave the real balance at money + 500. The receipt works back from it: 500 -
  // 70 = 430, and with the 30 coins below 500 - 30 = 470.
  EXPECT_EQ(std::tuple(receipts[2].icoinCount, receipts[2].goldTotal, receipts[2].playerIcoin),
            std::tuple(2, 5, money + 430));
  EXPECT_EQ(server.journal("service5<16").back().text, bytes(70));
  push("service5", 13, bytes(AttainIcoin{30, 1}));
  push("service5", 18);
  EXPECT_EQ(std::tuple(receipts.back().icoinTotal, receipts.back().playerIcoin), std::tuple(30, money + 470));
}

TEST_F(PrizeBox, NewsOfAPrizeBeforeTheServersTimeFetchesTheWholeBox) {
  // Command 11 does not arrive in this test, so the pushed prizes find the client without what it
  // brings. It then sends command 12, once.
  server.fault("service5>11", "drop");
  open(AutoGetFlag::NONE);
  poll();
  pushSixPrizes();
  poll();
  EXPECT_EQ(server.count("service5<12"), 1);
  EXPECT_EQ(box->GetItemAmount(PageType::NOT_YET), 6);
}

TEST_F(PrizeBox, APageHoldsSevenPrizesTheLatestFirst) {
  open(AutoGetFlag::NONE);
  poll();
  pushSixPrizes();
  // Three prizes and six new ones make nine. The three are newer, so page 1 holds them and 16 down
  // to 13, which leaves 12 and 11. Once prize 1 is collected, 12 moves up to page 1.
  EXPECT_EQ(page(PageType::NOT_YET, 2), "i幣 12 枚;i幣 11 枚;");
  box->ClickRetrieveItems({1});
  poll();
  EXPECT_EQ(page(PageType::NOT_YET, 2), "i幣 11 枚;");
}

TEST_F(PrizeBox, ARefusedPrizeIsAskedForFiveTimes) {
  // The server now answers each request to collect, 13, with a 14 that says it is too busy for
  // prize 1. After five attempts the client stops, without a receipt.
  server.tell("rule service5 13 14 " + bytes(GetPrizeItemResult{{{{ExchangeRequestResultType::SERVER_TOO_BUSY, 1}}}}));
  open(AutoGetFlag::ICOIN);
  poll(2);
  EXPECT_EQ(server.count("service5<13"), 5);
  EXPECT_TRUE(receipts.empty());
}

TEST_F(PrizeBox, ALostRequestClosesTheViewAndRestsUntilTheServiceSpeaks) {
  // Only the answer is lost; the request itself reaches the service.
  server.fault("service5>14", "drop");
  open(AutoGetFlag::ICOIN);
  poll(29);
  EXPECT_EQ(events(), "ready");
  poll(6);
  EXPECT_EQ(events(), "lost close");
  // The client does not repeat the request by itself after the timeout. Any sign of life, here a
  // 15, makes it ask again.
  EXPECT_EQ(server.count("service5<13"), 1);
  push("service5", 15);
  poll();
  EXPECT_GT(server.count("service5<13"), 1);
  // The 500 coins are credited once, although the prize was asked for more than once.
  EXPECT_EQ(gained(), 500);
}

TEST_F(PrizeBox, NamesWaitForABusyInventoryAndBringNoCollectedPrizeBack) {
  open(AutoGetFlag::NONE);
  // The delayed sale keeps the inventory model busy, so the names cannot be requested yet. The box
  // reports ready all the same.
  server.fault("service6>9", "delay", "3");
  inventory->RequestSellDepot();
  poll();
  EXPECT_EQ(events(), "ready");
  box->ClickRetrieveItems({2});
  poll();
  // The text in place of the name says that it is still loading.
  EXPECT_EQ(page(PageType::ALREADY), "虛寶名稱載入中... 3 顆;");
  poll(3);
  EXPECT_EQ(page(PageType::ALREADY), "Coal 3 顆;");
  // The coins and the gold are left. The late name changes the Coal in the collected list and does
  // not put it back among those to collect.
  EXPECT_EQ(box->GetItemAmount(PageType::NOT_YET), 2);
}

TEST_F(PrizeBox, PrizesBecomeOverdueWhenTheViewIsShown) {
  open(AutoGetFlag::NONE);
  poll();
  // Both prizes share one deadline, four seconds past ten, and differ only in their id. The code
  // is one the client does not know, so their name is a text with the code in it.
  PrizeItemContent prize{8, "00990001", 1, false, "", {}, {}, DateTime::of(2025, 6, 2, 10, 0, 4), 1}, next = prize;
  next.prizeId = 9;
  push("service5", 12, list(std::vector{prize, next}));
  EXPECT_EQ(box->GetItemAmount(PageType::NOT_YET), 5);
  heard.clear();
  note(box->AddItemEvent, "add");
  note(box->RemoveItemEvent, "remove");
  poll(4);
  box->ShowUserInterface();
  // Each prize is added to its new list before it is removed from the old one, and the first is
  // finished before the second begins.
  EXPECT_EQ(events(), "add remove add remove");
  EXPECT_EQ(page(PageType::OVERDUE), "未知的獎項代碼(00990001);未知的獎項代碼(00990001);i幣 900 枚;");

  Command foreign(100), invalid(17);
  EXPECT_NO_THROW(box->OnCommand(foreign));
  EXPECT_THROW(box->OnCommand(invalid), eng::Error);
}

}  // namespace Va2::User::Finance
