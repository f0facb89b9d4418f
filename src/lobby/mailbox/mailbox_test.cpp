/*
 * Plays the mailbox through the lobby's screens against a test server: order of the list,
 * collecting, deleting, and replies that are lost or refused. SetUp enters the lobby, and open()
 * waits for the window before a test touches its mails. In names such as service27<30 the last
 * number is a Request value, while > stands before a Reply value.
 */
#include "lobby/bars/lobby_test.h"

namespace {

struct Mailbox : Lobby {
  const std::string mails = "MailBox/Page/Window/Main/Mails/", busy = "MailBox/Page/Window/Busy";

  Mailbox() : Lobby({.features = {"mail"}}) { hasBeenHere(); }
  void SetUp() override { enter(); }
  void open() {
    d.tap("Bar/Mail");
    appears("MailBox/Page/Window/Main");
    d.step(2);
  }
  // Rows count from 0 in the order shown, so 2 is the third mail.
  void choose(size_t row) {
    scene::find(mails + "List/Rows")->children().at(row)->get<Button>()->click();
    d.step(2);
  }
  std::string titles() { return column(mails + "List/Rows", "Title"); }
};

TEST_F(Mailbox, ListsWhatWaitsFirstAndPaysEachGiftOnce) {
  EXPECT_TRUE(d.sees("Bar/Mail/Dot") && d.sees("Bar/Mail/Hint"));
  const int64_t before = server.money();
  open();
  EXPECT_EQ(titles(), "Welcome!|Your daily bonus|Play with care|Last week's bonus|");
  EXPECT_EQ(d.read(mails + "Letter/Date"), "2025/06/02");
  EXPECT_EQ(column(mails + "Letter/Gifts", "Amount"), "x5000|x1|");
  d.picture("mailbox.png");
  d.tap(mails + "Get");
  d.run(1);
  EXPECT_EQ(d.read("MailBox/Items/Card/Amount"), "x5000");
  EXPECT_FALSE(d.canTap(mails + "Get"));

  choose(2);
  EXPECT_FALSE(d.sees(mails + "Get")) << "it has no gift";
  choose(3);
  EXPECT_FALSE(d.canTap(mails + "Get")) << "too late";
  // The daily bonus has not been chosen yet and still waits, so the dot must stay.
  EXPECT_TRUE(d.sees("Bar/Mail/Dot"));
  d.tap(mails + "Get All");
  d.run(6);
  // The sum and the request count below cover both taps, the single Get and Get All.
  EXPECT_EQ(server.money(), before + 6500);
  EXPECT_EQ(server.count("service27<30"), 3);
  EXPECT_FALSE(d.canTap(mails + "Get All"));
  EXPECT_FALSE(d.sees("Bar/Mail/Dot") || d.sees("Bar/Mail/Hint"));

  d.key("back");
  server.tell("feature mail 70");
  d.run(0.2);
  EXPECT_TRUE(d.sees("Bar/Mail/Dot"));
  open();
  EXPECT_EQ(titles(), "A thank-you|Welcome!|Your daily bonus|Play with care|Last week's bonus|");
  // The text is the number 3 as eight little-endian bytes: the m_lLastMailID that the latest
  // UpdateMailData left.
  EXPECT_EQ(server.journal("service27<20").back().text, "0300000000000000") << "from the mail stored last";
}

TEST_F(Mailbox, AsksBeforeAGiftIsThrownAway) {
  open();
  d.tap(mails + "Delete");
  answer("NO");
  EXPECT_EQ(server.count("service27<23"), 0);
  for (int mail = 0; mail < 4; ++mail) {
    d.tap(mails + "Delete");
    // The first two mails still have a gift to lose and bring up the question. The third has none
    // and the fourth is past its deadline, so they go at once.
    EXPECT_EQ(box() != "none", mail < 2);
    if (mail < 2) answer("OK");
    d.step(2);
  }
  EXPECT_EQ(server.count("service27<23"), 4);
  EXPECT_TRUE(d.sees("Main/No Mail"));
  EXPECT_FALSE(d.sees("Bar/Mail/Dot"));
}

TEST_F(Mailbox, IsNotLeftWaiting) {
  // The service answers with a reply for each of the four mails, so four have to be dropped.
  server.fault("service27>20", "drop", "", 4);
  d.tap("Bar/Mail");
  d.run(14);
  // Still busy after 14 seconds and free after 16: the window gives up in between.
  EXPECT_TRUE(d.sees(busy));
  d.run(2);
  EXPECT_FALSE(d.sees(busy));
  answer();
  d.key("back");

  // Little-endian again: result 7, then number and total of 0. The handler stops at the result, so
  // no mail need follow.
  server.fault("service27>20", "content", "07000000 00000000 00000000", 4);
  d.tap("Bar/Mail");
  d.run(0.2);
  EXPECT_EQ(box(), "Get mail data error(7)");
  EXPECT_FALSE(d.sees(busy));
  while (box() != "none") answer();
  d.key("back");

  open();
  server.fault("service27>30", "content", "02000000", 2);
  d.tap(mails + "Get");
  d.run(0.2);
  EXPECT_EQ(box(), "Get mail gift error(2)");
  while (box() != "none") answer();
  // The refusal went through offerAgain, so the player can try once more.
  EXPECT_TRUE(d.canTap(mails + "Get"));
}

}  // namespace
