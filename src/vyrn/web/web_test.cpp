#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/service/crypto.h"
#include "engine/test/driver.h"
#include "vyrn/web/plexa_webview.h"
#include "vyrn/web/vyrn_webview.h"

namespace Vyrn {

namespace {

// All pages there are, and what the client hears of them.
struct Pages : Driver, IWebViewCallback {
  std::string told;
  VyrnWebview& view = VyrnWebview::Inst();
  VyrnWebview::GameJsCallback hear = [this](const Json& json, const std::string& text) {
    told += "said " + json.write() + " " + text + "; ";
  };

  Pages() : Driver("app/Blank") {
    view.LoadCallback = std::shared_ptr<IWebViewCallback>(std::shared_ptr<void>(), this);
  }
  void onLoadStart(const std::string& url) override { told += "start " + url + "; "; }
  void onLoadFail(const std::string& what) override { told += "fail " + what + "; "; }
  void onLoadShouldClose() override { told += "leave; "; }
  std::string loaded() {
    run(0.1);
    return std::exchange(told, "");
  }
  static void says(WebView& page, const std::string& text) { page.message(crypto::base64(text)); }
};

}  // namespace

TEST(VyrnWebview, BuildsTheAddressesOfThePlatformsPages) {
  Pages d;
  webPages = {{"https://p"}};
  d.view.LoadGift("https://p", "7", "t", {}, false);
  EXPECT_EQ(d.loaded(),
            "start https://p/Gift/Reward/eyJ2eXJuX2lkIjoiNyIsInZ5cm5fdG9rZW4iOiJ0In0=?disableGoPayment=true; ");
  d.view.LoadWebPay("https://p/", "7", "t", {}, Json::object().set("a", 1));
  EXPECT_EQ(d.loaded(),
            "start https://p/Pay/cashflow/autologin/eyJ1aWQiOiI3IiwidG9rZW4iOiJ0In0=?extra_data=eyJhIjoxfQ==; ");
  d.view.LoadBoard("https://p", {}, Json::object().set("b", 1).set("a", "x"));
  EXPECT_EQ(d.loaded(), "start https://p/Board/act/web?b=1&a=x; ");
  d.view.LoadUrl("about:blank");
  EXPECT_EQ(d.loaded(), "");
}

TEST(VyrnWebview, PagesTalkBackAndComeBack) {
  Pages d;
  webPages = {{.address = "https://talk",
               .play =
                   [](WebView& page) {
    Pages::says(page, R"({"a":1})");
    Pages::says(page, "plain");
    page.message("!");
    Pages::says(page, "VyrnClose");
  }},
              {.address = "https://pay",
               .play =
                   [](WebView& page) {
    Pages::says(page, "not for the page before");
    page.open("vyrn://AppWebBuy/result/x");
  }},
              {.address = "https://down", .error = "no answer"}};
  d.view.LoadUrl("https://talk", d.hear);
  d.view.Show();
  EXPECT_EQ(d.loaded(), R"(start https://talk; said {"a":1} {"a":1}; said null plain; said null !; )"
                        R"(said {"VyrnClose":"VyrnClose"} VyrnClose; )");
  EXPECT_FALSE(d.view.Enable());

  d.view.VyrnUrlCallbacks["AppWebBuy"] = [&](const std::string& result) { d.told += "bought " + result + "; "; };
  d.view.LoadWithActivity("https://pay", "vyrn://AppWebBuy/cancel");
  EXPECT_EQ(d.loaded(), "start https://pay; bought result/x; ");
  EXPECT_FALSE(d.view.Enable());

  d.view.LoadWithActivity("", "vyrn://AppWebBuy/cancel", "<form>");
  d.loaded();
  d.picture("web_text_page.png");
  d.tap("Webview/Page/Page/Close");
  EXPECT_EQ(d.loaded(), "bought cancel; ");
  EXPECT_FALSE(d.sees("Webview/Page"));

  d.view.LoadUrl("https://down");
  EXPECT_EQ(d.loaded(), "start https://down; fail no answer; ");
}

TEST(VyrnWebview, LeavesMarginsInPixels) {
  Pages d;
  d.view.SetMargins(20, 100, 20, 40);
  d.view.LoadUrl("https://p.example");
  d.view.Show();
  d.loaded();
  d.picture("web_margins.png");
  const Object& page = *scene::find("Webview/Page");
  EXPECT_NEAR(page.size().x / page.size().y, 1240.0 / 580, 0.001);
  EXPECT_NEAR(page.anchored().y, -30 * 640.0 / 720, 0.01);
}

TEST(PlexaWebview, LetsItsSinkDecideWhatFollowsAPage) {
  using View = VyrnForPlexa::VyrnWebview;
  Pages d;
  View& view = View::Inst();
  const auto sink = d.view.LoadCallback;
  view.actSetLoadCallbackCB = [&] { view.LoadCallback = sink; };
  view.LoadUrl("https://casino.example/table", {}, View::Own);
  view.Show();
  EXPECT_EQ(d.loaded(), "start https://casino.example/table; ");
  d.tap("Webview/Page/Page/Close");
  EXPECT_EQ(d.loaded(), "leave; ");
  EXPECT_FALSE(view.Enable());
  view.LoadUrl("https://casino.example");
  EXPECT_EQ(d.loaded(), "");
  EXPECT_NE(view.LoadCallback, sink);
}

}  // namespace Vyrn
