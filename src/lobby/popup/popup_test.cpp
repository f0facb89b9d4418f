#include "app/text/localization_system.h"
#include "engine/service/device.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/popup/entries.h"

namespace {

struct Popup : Lobby {
  const std::string window = "Event Popup/Page/Window/", picture = window + "Entry/Content/Picture";

  Popup() : Lobby({.features = {"popup"}}) { hasBeenHere(); }
  std::string titles() { return column(window + "Menu/Items", "Title"); }
  Ref<Object> item(size_t index) { return scene::find(window + "Menu/Items")->children().at(index); }
};

TEST_F(Popup, ShowsEntriesAndKeepsWhatWasReadAndLoaded) {
  enter();
  ASSERT_TRUE(appears(picture));
  EXPECT_EQ(titles(), "Fortune Jackpot|Collect gems|");
  EXPECT_TRUE(item(1)->find("Dot")->activeSelf());
  item(1)->get<Button>()->click();
  appears(picture);
  std::string link;
  host::browsed.add([&](const std::string& url) { link = url; });
  d.tap(picture);
  EXPECT_TRUE(link.ends_with("/web/page/gems"));
  d.tap(window + "Tab 2");
  EXPECT_EQ(titles(), "Keep your account safe|Thank-yous by mail|");
  d.picture("popup_news.png");
  d.key("back");

  d.run(601);
  d.tap("Events Icon");
  d.run(1);
  EXPECT_EQ(server.count("http</events/popup/ADCtrl.json*"), 2) << "ten minutes have passed";
  EXPECT_EQ(server.count("http</events/popup/1001*"), 1);
  EXPECT_FALSE(item(1)->find("Dot")->activeSelf());
  item(0)->get<Button>()->click();
  appears(picture);
  d.tap(picture);
  EXPECT_FALSE(d.sees(window + "Close")) << "it leads to its game";
}

TEST_F(Popup, WaitsBehindItsIconAfterAFirstLogin) {
  settings::remove("EventsToldTo1001");
  enter();
  ASSERT_TRUE(appears("Events Icon/Dot"));
  d.run(2);
  EXPECT_TRUE(d.canTap("Games/Content/56_Gravona/Icon"));
  d.picture("popup_waits.png");
  d.tap("Events Icon");
  EXPECT_TRUE(appears(picture));
  EXPECT_FALSE(d.sees("Events Icon/Dot"));
}

TEST_F(Popup, SpeaksThePlayersLanguage) {
  begin();
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::VN);
  d.tap("LoginWindow/Login");
  reaches("Lobby3_1");
  agree();
  ASSERT_TRUE(appears(picture));
  EXPECT_EQ(titles(), "Jackpot Thần Tài|Sưu tầm đá quý|");
  d.picture("popup_vn.png");
}

TEST_F(Popup, StaysAwayWithoutEntries) {
  server.fault("http>/events/popup/ADCtrl.json*", "status", "404");
  server.fault("http>/api/new_promotionpicture", "body", "[");
  enter();
  d.run(2);
  EXPECT_FALSE(d.sees(window + "Close") || d.sees("Events Icon"));
  EXPECT_TRUE(d.canTap("Games/Content/56_Gravona/Icon"));
}

TEST_F(Popup, TakesOnlyWhatIsMeantForThisOperatorAndNow) {
  const auto entry = [](const char* key, const Json& value) {
    Json all = Json::parse(R"({"Logo":["QUILLOR_Release"],"gameID":"0","Type":1,"Title":"T","Content":"a@&b",)"
                           R"("Start":"2025-01-01 00:00:00","End":"2026-01-01 00:00:00"})");
    return Json::list().add(all.set(key, value));
  };
  begin();
  ASSERT_EQ(EventPopup::entriesOfListFile(entry("Title", "T")).size(), 1u);
  EXPECT_EQ(EventPopup::entriesOfListFile(entry("Title", "T"))[0].m_sContent, "a\nb");
  for (const Json& list : {entry("Logo", Json::list().add("OTHER_Release")), entry("Start", "2025-12-01 00:00:00"),
                           entry("End", "2025-02-01 00:00:00"), entry("End", "soon")})
    EXPECT_TRUE(EventPopup::entriesOfListFile(list).empty()) << list.write();

  const auto promotions = EventPopup::entriesOfPromotions(
      Json::parse(R"([{"Title":"T","ImageFileName":"https://x/7/../../a123.png?v=4",)"
                  R"("EffectBeginTime":"2025/01/01","EffectEndTime":"2026-01-01T00:00:00"}])"));
  EXPECT_EQ(promotions.at(0).m_sImageFileName, "123");
}

}  // namespace
