#include <gtest/gtest.h>

#include "app/window/error_message_ui.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "engine/ui/input_source.h"

TEST(ReconnectWindow, CoversTheScreenWhileItShows) {
  assets::root() = "src/app/window/test_assets";
  Driver d("lobby");
  const auto touchesButton = [] {
    return input::touchAt(device().screen * 0.5f) == scene::find("Play")->get<Button>();
  };
  EXPECT_TRUE(touchesButton());

  PX_ErrorMessageUI::Instance()->ShowUI(true);
  d.run(0.3);
  EXPECT_FALSE(touchesButton());
  d.picture("reconnect_window.png");

  PX_ErrorMessageUI::Instance()->ShowUI(false);
  PX_ErrorMessageUI::Instance()->showWaiting(true);
  d.run(0.3);
  EXPECT_FALSE(touchesButton());
  d.picture("waiting_window.png");

  PX_ErrorMessageUI::Instance()->showWaiting(false);
  d.step();
  EXPECT_TRUE(touchesButton());
}
