/*
 * Tests two parts of the bottom bar: the message line, which takes a game's rules from an XML
 * file, and a button whose word, icon and On and Off objects follow its state.
 */
#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

namespace {

TEST(BarParts, TheLineKnowsTheGamesRules) {
  assets::root() = files::place("assets");
  // M1 begins a sentence and M2, with start="0", carries it on, which gives "Three bells ring."
  files::write("assets/app/Message/LoadingLabel_V2.xml",
               R"(<LoadingLabel><Game Name="Skellum"><M0 text="lost"/><M1 start="1" text="Three bells"/>)"
               R"(<M2 start="0" text="ring."/><M3 start="1">0</M3></Game></LoadingLabel>)");
  auto& line = scene::create("Line").add<PX_U_GameDownBarMsgMgr>();
  for (auto* label : {&line.m_WinTitalTxt, &line.m_WinNumTxt, &line.m_WinMsgTxt, &line.m_HintMsgTxt})
    *label = scene::create("Text").add<Label>();
  // The file has no entry for this game; the change after it must still find Skellum's rules.
  line.ChangeGameLabel("Gravona");
  line.ChangeGameLabel("Skellum");
  line.ShowHint(PX_U_GameDownBarMsgMgr::HintType::GAME_RULE);
  EXPECT_EQ(line.m_HintMsgTxt->text, "Three bells ring.");
}

TEST(BarParts, AButtonsWholeLookFollowsIt) {
  assets::root() = "src/framework/game/downbar/test_assets";
  Driver d("downbar/looks");
  const Object& btn = *scene::find("Btn");
  // Puts the whole look into one string, so that a single comparison catches a part left behind.
  const auto look = [&] {
    const Color word = btn.find("Word")->get<Label>()->color;
    const auto icon = btn.find("Icon")->get<Image>();
    return text::format("{0}{1}{2} {3} {4} {5}{6}", {word.r, word.g, word.b, icon->picture->name, icon->color.r,
                                                     btn.find("On")->activeSelf(), btn.find("Off")->activeSelf()});
  };
  const std::string normal = look();
  d.press("Btn");
  d.step();
  // Pressed: the word is red, and neither On nor Off is shown.
  EXPECT_EQ(look(), "100 icon_coin 1 FalseFalse");
  d.release();
  d.step();
  EXPECT_EQ(look(), normal);
  btn.get<Button>()->interactable = false;
  d.step();
  // Disabled: the word turns green, the icon loses its red, and Off appears.
  EXPECT_EQ(look(), "010 icon_gem 0 FalseTrue");
  btn.get<Button>()->interactable = true;
  d.step();
  EXPECT_EQ(look(), normal);
}

}  // namespace
