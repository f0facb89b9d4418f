#pragma once

#include <optional>

#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"

// A game with both bars, in an application that writes down what they ask of it.
struct BarsTest : testing::Test, BarHost {
  BarsTest() {
    assets::root() = "src/framework/game/bars/test_assets";
    BarHost::set(this);
  }
  ~BarsTest() override { BarHost::set(nullptr); }

  void mute(bool b) override { muted = b; }
  bool isMuted(bool before) override { return mutedElsewhere.value_or(before); }
  void open(Page p, std::string_view address) override { said += text::format("page{0}:{1} ", {int(p), address}); }
  void countBet(int32_t level, int32_t total, bool turbo) override {
    played += text::format("{0}/{1}{2} ", {level, total, turbo ? "T" : ""});
  }
  std::string take() { return std::exchange(said, ""); }  // what was asked since the last time

  static void operatorSays(const std::string& settings) {
    plexaslib::GameConfig_PX::SetConfigSettingXml(Xml::parse("<ConfigSetting>" + settings + "</ConfigSetting>"));
  }
  static std::string message() {  // in the box, which is answered with yes
    if (!TopViewModel::Instance().IsShowMessageUI()) return "";
    const std::string text = scene::find("MessageBox/Window/Text")->get<Label>()->text;
    TopViewModel::Instance().ButtonClickMessageUI(scene::find("MessageBox/Window/Btn_OK") ? "Btn_OK" : "Btn_Confirm");
    return text;
  }

  std::string said, played;
  bool muted = false;
  std::optional<bool> mutedElsewhere;
};
