#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "lobby/web/call_webview.h"
#include "session/network/client_network.h"
#include "vyrn/web/plexa_webview.h"

namespace {

struct WebPages : testing::Test {
  Driver d{"app/Blank"};
  CallWebview& pages = CallWebview::Instance();
  Ref<WebView> view = pages.object().first<WebView>();

  WebPages() {
    using plexaslib::GameConfig_PX;
    GameConfig_PX::SetConfigSettingXml(
        Xml::parse("<ConfigSetting><LinkURL><PXGameLog>https://log.example/games</PXGameLog></"
                   "LinkURL><WithdrawKey>0123456789abcdef</WithdrawKey></ConfigSetting>"));
  }
  static bool noticesWait() {
    bool isOpen = false;
    EngineMoney::webViewOpen(isOpen);
    return isOpen;
  }
};

TEST_F(WebPages, ShowAboveTheScreenUntilThePlayerClosesThem) {
  pages.GameHistoryWebview(CallWebview::MGPoker);
  EXPECT_TRUE(view->url.starts_with("https://log.example/games?lobby=1&account=&token=")) << view->url;
  EXPECT_TRUE(view->url.ends_with("&gameID=9988&lang=en-us")) << view->url;
  d.run(0.2);
  d.picture("web_page.png");
  EXPECT_TRUE(noticesWait());
  d.tap("WebPage/Mask/Page/Page/Close");
  EXPECT_FALSE(noticesWait());
  EXPECT_FALSE(d.sees("WebPage/Mask"));

  pages.GameHistoryWebview();
  for (const bool isOpen : {true, false}) {  // the back key closes the page and is then free for what lies below
    bool hasClosed = false;
    GameApp::closesAPage(hasClosed);
    EXPECT_EQ(hasClosed, isOpen);
    EXPECT_FALSE(d.sees("WebPage/Mask"));
  }
}

TEST_F(WebPages, WithoutAnAddressAreAWord) {
  pages.h5GameHistoryWebview();
  EXPECT_FALSE(pages.IsOpen());
  EXPECT_EQ(d.read("MessageBox/Window/Text"), "This page is not available at the moment.");
}

TEST_F(WebPages, TellThePlatformsViewWhatHappensInThem) {
  struct Casino : IWebViewCallback {
    std::string told;
    void onLoadFinish(const std::string& url) override { told += "shows " + url + "; "; }
    void onLoadShouldClose() override { told += "left; "; }
  };
  const auto casino = std::make_shared<Casino>();
  VyrnForPlexa::VyrnWebview::Inst().LoadCallback = casino;
  pages.WebPaneShow("https://casino.example", true);
  d.run(0.2);
  d.picture("web_page_full.png");
  device().screen.x *= 0.75f;  // the window is made narrower
  d.run(0.2);
  d.tap("WebPage/Mask/Page/Page/Close");
  EXPECT_EQ(casino->told, "shows https://casino.example; left; ");
  pages.WebPaneShow("https://casino.example");
  VyrnForPlexa::VyrnWebview::Inst().Hide();
  EXPECT_FALSE(pages.IsOpen());
}

TEST_F(WebPages, ProveWhoThePlayerIs) {
  pages.PX_LWM_WithdrawWebview("https://pay.example");
  EXPECT_EQ(view->url, "https://pay.example?Username=&ts=1748829600&token=7e3ef08e97f4da452b329919ae3b2b2c");
}

TEST_F(WebPages, OfACodeToPayCloseAfterTheMoneyHasCome) {
  pages.LobbyQRCodeWebview("https://pay.example/code");
  d.run(10);
  EXPECT_TRUE(pages.IsOpen());
  bool tellsItself = false;
  ClientNetwork::depositPageOpen(tellsItself);
  EXPECT_TRUE(tellsItself);
  ClientNetwork::moneyAdded(5, 5);
  d.run(4.5);
  EXPECT_TRUE(pages.IsOpen());
  d.run(1);
  EXPECT_FALSE(pages.IsOpen());
}

}  // namespace
