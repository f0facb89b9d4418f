#include "session/login/web_config.h"

#include <gtest/gtest.h>

#include "backend/control.h"
#include "engine/core/clock.h"
#include "engine/service/store.h"

namespace Va2::User {

struct WebConfigTest : testing::Test {
  backend::Control server;
  WebConfig& config = WebConfig::instance();
  WebConfigTest() { WebConfig::domains.developmentContent = "127.0.0.1:" + std::to_string(server.http); }
  void serve(const std::string& list) { server.tell("page /Common/Config/iplist.xml " + list); }
  void load() {
    config.LoadFile();
    for (int i = 0; i < 600 && !config.loaded(); ++i) {
      eng::Loop::frame(0.02);
      server.time(eng::Clock::real());
    }
  }
};

TEST_F(WebConfigTest, KnowsTheServersOfItsEnvironment) {
  serve(
      "<QebGameConfig><development><Login><IP>10.0.0.1</IP><Port>2593</Port><IOSTestIP>10.0.0.9</IOSTestIP></Login>"
      "<Verify2><IP>10.0.0.2</IP><Port>80</Port></Verify2></development></QebGameConfig>");
  EXPECT_THROW(config.BuildWynmarchUrl("a.aspx"), eng::Error);
  load();
  EXPECT_EQ(config.status(), WebConfigDownloadStatus::LOADED);
  EXPECT_EQ(config.webEnvironmentDescription(), "development, (by domain)");
  EXPECT_EQ(config.loginIpEndpoint().text(), "10.0.0.1:2593");
  EXPECT_EQ(config.secondVerifyIpEndpoint().text(), "10.0.0.2:80");
  EXPECT_EQ(config.webServiceIpEndpoint().text(), "0.0.0.0:0");
  config.iOSTestEnvironment = true;
  EXPECT_EQ(config.loginIpEndpoint().text(), "10.0.0.9:2593");

  EXPECT_EQ(config.BuildWynmarchUrl("a.aspx", "www", {{"x", "1"}, {"y", "2"}}),
            "http://www.portal.localhost/a.aspx?x=1&y=2");
  EXPECT_EQ(config.BuildWynmarchUrlWithLc("a.aspx", "code"),
            "https://www.portal.localhost/common/al.aspx?lc=code&re=a.aspx");
  EXPECT_EQ(config.BuildFacebookAppUrl("slots"), "https://apps.facebook.example/d_slots/");
  EXPECT_THROW(config.BuildWynmarchUrlWithLc("a.aspx", "code", "www", {{"LC", "1"}}), eng::Error);
}

TEST_F(WebConfigTest, FallsBackOnTheListItWasGiven) {
  eng::files::write("WebEnvironment.xml", "<WebEnvironment><type>development</type></WebEnvironment>");
  config.defaultXmlFile(eng::Xml::parse(
      "<QebGameConfig><development><Login><IP>10.0.0.3</IP><Port>1</Port></Login></development></QebGameConfig>"));
  serve("<html>Sorry</html>");
  load();
  EXPECT_EQ(config.status(), WebConfigDownloadStatus::LOADED_BY_DEFAULT);
  EXPECT_EQ(config.webEnvironmentDescription(), "development, (by custom xml)");
  EXPECT_EQ(config.loginIpEndpoint().text(), "10.0.0.3:1");
}

TEST_F(WebConfigTest, EndsWithoutAnAnswer) {
  server.fault("http>/Common/*", "drop", "", -1);
  load();
  EXPECT_EQ(config.status(), WebConfigDownloadStatus::TIMEOUT);
  EXPECT_EQ(config.loginIpEndpoint().text(), "0.0.0.0:0");
}

}  // namespace Va2::User
