#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/pages/web.h"

namespace {

struct Gems : Lobby {
  Gems() : Lobby({.features = {"gems"}}) {}
  static float fill() { return scene::find("Gems/Widget/Bar/Fill")->get<Image>()->fill; }
};

TEST_F(Gems, GrowWithBetsAndLeadToThePromotion) {
  enter();
  ASSERT_TRUE(appears("Gems/Widget"));
  d.run(1);
  EXPECT_EQ(d.read("Gems/Widget/Count"), "3");
  EXPECT_FLOAT_EQ(fill(), 0.4f);
  server.tell("feature gems 700");
  EXPECT_TRUE(d.until([] { return fill() > 0.9f; }, 1)) << "a new gem fills the bar first";
  d.run(1);
  EXPECT_EQ(d.read("Gems/Widget/Count"), "4");
  EXPECT_FLOAT_EQ(fill(), 0.1f);

  const Vec3 place = scene::find("Gems/Widget")->pos();
  d.drag("Gems/Widget", {-200, 100});
  EXPECT_NEAR(scene::find("Gems/Widget")->pos().x, place.x - 200, 20);
  EXPECT_FALSE(d.sees("Gem Window")) << "a drag is no touch";
  d.tap("Gems/Widget");
  ASSERT_TRUE(appears("Gem Window/Window/Picture"));
  d.picture("gems.png");

  std::string link;
  host::browsed.add([&](const std::string& url) { link = url; });
  d.tap("Gem Window/Window/Link");
  const Json told = Json::object()
                        .set("PlayerAccount", "demo")
                        .set("GemAmount", 4)
                        .set("TimeStamp", text::number((Clock::unixMs() - 20 + 500) / 1000));
  const std::string sealed = crypto::encrypt(crypto::Aes, "local-gem-key-16", "local-gem-iv--16", told.write());
  EXPECT_TRUE(link.ends_with("/web/page/gems?Param=" + http::escape(crypto::base64(sealed)))) << link;
}

TEST_F(Gems, FollowTheOperatorsSettings) {
  server.fault("http>/api/pointpicture", "status", "500");
  enter();
  d.run(10);
  EXPECT_FALSE(d.sees("Gems/Widget"));
  ASSERT_TRUE(appears("Gems/Widget", 10)) << "it asks again";

  server.fault("http>/api/pointpicture", "body",
               R"({"Code":0,"Data":[{"ImageEnable":false,"Link":"file:///etc/passwd"}]})");
  d.tap("Gems/Widget");
  EXPECT_TRUE(appears("Gem Window/Window/Soon"));
  host::browsed.add([](const std::string& url) { ADD_FAILURE() << url; });
  d.tap("Gem Window/Window/Link");
  d.key("back");
  EXPECT_FALSE(d.sees("Gem Window"));
}

}  // namespace
