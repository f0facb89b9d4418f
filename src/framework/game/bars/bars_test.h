#pragma once

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"

// A game with both bars, and an application that writes down what they ask of it.
struct BarsTest : testing::Test, BarHost {
  BarsTest() {
    assets::root() = "src/framework/game/bars/test_assets";
    BarHost::set(this);
  }
  ~BarsTest() override { BarHost::set(nullptr); }

  std::string text(Text t) const override {
    static constexpr const char* texts[] = {"CREDIT", "MYR", "no coins", "{0} {1}?", "{0} {1}!"};
    return texts[t];
  }
  std::string setting(std::string_view path) const override {
    const auto found = settings.find(std::string(path));
    return found == settings.end() ? "" : found->second;
  }
  std::string address(Contact c) const override { return addresses.contains(c) ? addresses.at(c) : ""; }
  bool hasSession() const override { return true; }
  void leaveGame() override { said += "leave "; }
  void setHomeLocked(bool b) override { said += b ? "locked " : "unlocked "; }
  void mute(bool b) override { muted = b; }
  void open(Page p, std::string_view address) override { said += text::format("page{0}:{1} ", {int(p), address}); }
  void warn(std::string_view message) override { said += std::string(message) + " "; }
  void tell(std::string_view message, Callback<void()> onYes) override {
    said += std::string(message) + " ";
    yes = std::move(onYes);
  }
  void countPlay(int32_t level, int32_t bet, int32_t win, bool turbo) override {
    played += text::format("{0}/{1}/{2}{3} ", {level, bet, win, turbo ? "T" : ""});
  }
  std::string take() { return std::exchange(said, ""); }  // what was asked since the last time

  std::map<std::string, std::string> settings;
  std::map<Contact, std::string> addresses;
  std::string said, played;
  Callback<void()> yes;
  bool muted = false;
};
