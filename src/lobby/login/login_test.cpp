#include "lobby/login/login_test.h"

#include "engine/service/device.h"

TEST_F(LoginScreen, LeadsANewcomerIntoTheLobby) {
  begin();
  EXPECT_EQ(window(), "demo/demo1");
  d.tap("LoginWindow/Login");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(box(), "none");
}

TEST_F(LoginScreen, Pictures) {
  begin();
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.run(1);
    d.picture(text::format("login_{0}.png", {width}));
  }
}
