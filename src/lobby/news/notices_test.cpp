#include "app/main/game_app.h"
#include "games/test/coin/coin.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/news/calm.h"
#include "lobby/news/marquee.h"
#include "lobby/news/notice_text.h"
#include "lobby/news/ticker.h"

namespace {

using Texts = std::vector<std::string>;

TEST(NoticeText, ColoursAreRewrittenAndEachPageStandsAlone) {
  using namespace notice;
  EXPECT_EQ(parseBroadXMLData("[FF0000]hot[-] and [-][FF7813]new[-]"),
            "<color=#FF0000>hot</color><color=#FFFFFF> and </color><color=#FFFFFF>new</color>");
  EXPECT_EQ(tidied("[-][-]"), "");
  EXPECT_EQ(parseSysBroadCastData("plain"), "[FFFFFF]plain[-]");
  EXPECT_EQ(parseSysBroadCastData("<color=>none</color>"), "[FFFFFF]none[-]");
  EXPECT_EQ(anglePages("<color=#00FF00>a@&b</color>", true),
            (Texts{"<color=#00FF00>a</color>", "<color=#00FF00>b</color>"}));
  EXPECT_EQ(anglePages("a@&b", false), Texts{"a@&b"});
  EXPECT_EQ(squarePages("[00FF00]a@&b[-]", true), (Texts{"[00FF00]a[-]", "[00FF00]b[-]"}));
  for (const char* damaged : {"<", "<color=#", "<color=#12", "x<color=#FF", "[", "</color>color="}) {
    EXPECT_NO_THROW(squarePages(parseSysBroadCastData(damaged), true)) << damaged;
    EXPECT_NO_THROW(anglePages(damaged, true)) << damaged;
  }
}

struct Notices : Lobby {
  Notices() : Lobby({.games = {"coin"}, .features = {"notices"}}) { coin::open(); }
  void announce(const std::string& entries) {
    server.fault("http>/api/Announcement/GetAnnouncement", "body", R"({"SN":"1","Code":"0","Data":[)" + entries + "]}");
  }
  static std::string entry(const char* words, int type, int everyMinutes, int times, const char* end = "2030-01-01") {
    return Json::object()
        .set("AnnouncementContent", words)
        .set("AnnouncementType", type)
        .set("PlayFrequency", everyMinutes)
        .set("PlayTimes", times)
        .set("ClientTime", 1)
        .set("StartTime", "2020-01-01")
        .set("EndTime", end)
        .write();
  }
  // All that a strip shows in that time.
  Texts watch(NoticeStrip& strip, double secs) {
    Texts all;
    bool wasShown = false;
    for (const double end = Clock::real() + secs; Clock::real() < end; d.step()) {
      const std::string& now = strip.BroadCastMsg->text;
      const bool isShown = strip.BroadCastObj->activeSelf() && !now.empty();
      if (isShown && (!wasShown || now != all.back())) all.push_back(now);
      wasShown = isShown;
    }
    return all;
  }
  void silenceThePlatform() { server.tell(R"(platform Marquee/GET_MARQUEE {"DataList":[],"Refresh":3600})"); }
};

TEST_F(Notices, AnnouncementsComeWhenTheyAreDueAndBeforeBroadcasts) {
  silenceThePlatform();
  announce(entry("twice", 1, 2, 2) + "," + entry("first", 1, 0, -1) + "," + entry("over", 1, 1, -1, "2021-01-01") +
           "," + entry("damaged", 1, 1, -1, "never"));
  begin();
  d.tap("LoginWindow/Login");
  reaches("Lobby3_1");
  BroadCast& marquee = *scene::one<BroadCast>();
  EXPECT_EQ(watch(marquee, 1), Texts{"first"});
  TopViewModel::Instance().AddBroadcastMessage("Win in %gamename", 9993, true);  // no such game
  TopViewModel::Instance().AddBroadcastMessage("Try %gamename", 3233, true);
  EXPECT_EQ(watch(marquee, 400), (Texts{"first", "twice", "<color=#FFFFFF>Try Gravona</color>", "twice"}));
}

TEST_F(Notices, AFullQueueLosesItsOldestWaitingMessage) {
  enter();
  BroadCast& marquee = *scene::one<BroadCast>();
  marquee.msgList.clear();
  for (int i = 0; i < 110; ++i) marquee.AddBroadCastMsg("no.\t" + text::number(i), -1);
  ASSERT_EQ(marquee.msgList.size(), 101u);
  EXPECT_EQ(marquee.msgList[0].text + marquee.msgList[1].text, "no.0no.10");
}

TEST_F(Notices, AGamesTickerShowsWhatIsMeantForGames) {
  silenceThePlatform();
  announce(entry("lobby", 1, 1, -1) + "," + entry("<color=#00FF00>a@&b</color>", 2, 1, 2));
  enter();
  d.run(0.5);
  d.tap("Games/Content/56_Gravona/Icon");
  ASSERT_TRUE(d.until([] { return bool(TopViewBroadCast::Instance()); }));
  d.step();
  TopViewModel::Instance().AddBroadcastMessage("Try %gamename", 3233, true);
  TopViewModel::Instance().AddBroadcastMessage("Fish in %gamename", 3725, true);
  const Texts shown = watch(*TopViewBroadCast::Instance(), 200);
  ASSERT_EQ(shown.size(), 3u);
  EXPECT_EQ(shown[0], "[FFFFFF]Try Gravona[-]");
  EXPECT_EQ(shown[2], "[00FF00]b[-]");

  server.fault("game>10", "delay", "9");
  d.tap("SlotBar/SpinBtn");
  d.run(0.5);
  for (int polls = 0; polls < 2; ++polls) TopViewModel::Instance().AddBroadcastMessage("notice", -1, true);
  for (const char* news : {"old", "older", "new"}) TopViewModel::Instance().AddBroadcastMessage(news, 3233, true);
  {
    const news::Turn turn;
    EXPECT_EQ(watch(*TopViewBroadCast::Instance(), 20), Texts{}) << "beside another notice";
  }
  EXPECT_EQ(watch(*TopViewBroadCast::Instance(), 20), (Texts{"[FFFFFF]notice[-]", "[FFFFFF]new[-]"}))
      << "of those that had to wait";
}

TEST_F(Notices, ThePollingOutlivesALostAnswerAndEndsWithTheSession) {
  enter();
  const auto polls = [this] { return server.count("platform<Marquee/GET_MARQUEE"); };
  EXPECT_EQ(polls(), 1);
  server.fault("http>/platform/*", "status", "500", -1);
  d.run(100);
  server.tell("clear");
  const auto before = polls();
  d.run(200);
  EXPECT_GE(polls(), before + 3);
  GameApp::OnReturnLogin();
  reaches("Login3");
  const auto atLogout = polls();
  d.run(200);
  EXPECT_EQ(polls(), atLogout);
}

}  // namespace
