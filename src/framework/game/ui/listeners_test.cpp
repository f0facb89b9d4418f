/*
 * Drives a small scene with taps, presses and drags and collects what the handlers hear in one
 * string, as object name plus a sign. Comparing the whole string proves the order of the events
 * and also that nothing else was heard.
 */
#include "framework/game/ui/listeners.h"

#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/ui/picture_buttons.h"

namespace {

// A base class, because bases are built before members: the asset root has to be set before the
// Driver of Listeners is.
struct ListenersHome : testing::Test {
  ListenersHome() { assets::root() = "src/framework/game/ui/test_assets"; }
};
struct Listeners : ListenersHome {
  Driver d{"listeners"};
  std::string heard;
  Callback<void(Object&)> hear(std::string what) {
    return [this, what](Object& o) { heard += o.name + what + " "; };
  }
};

TEST_F(Listeners, AButtonIsHeardWhileItCanBeUsedAndAFieldAlways) {
  const auto button = pX_UButtonListener::Get(scene::find("Btn"));
  EXPECT_EQ(pX_UButtonListener::Get(scene::find("Btn")), button);
  button->onDown = hear("+");
  button->onUp = hear("-");
  button->onClick = hear("!");
  d.tap("Btn");
  EXPECT_EQ(std::exchange(heard, ""), "Btn+ Btn- Btn! ");
  scene::find("Btn")->get<Button>()->interactable = false;
  // Goes straight to the button. Its "Btn+" must not appear, which the comparison after the
  // field's tap shows.
  scene::find("Btn")->get<Button>()->down({});
  pX_UInputFieldListener::Get(scene::find("Field"))->onClick = hear("!");
  d.tap("Field");
  EXPECT_EQ(heard, "Field! ");
  d.expect("doesn't have the Button Component");
  EXPECT_FALSE(pX_UButtonListener::Get(scene::find("One")));
}

TEST_F(Listeners, APictureButtonKeepsTheOthersQuiet) {
  auto& one = *scene::find("One")->get<pX_UButton_Image>();
  auto& two = *scene::find("Two")->get<pX_UButton_Image>();
  one.onUp = hear("-");
  one.onClick = hear("!");
  two.onEnter = two.onClick = hear("?");
  d.press("One");
  d.step();
  EXPECT_EQ(scene::find("One")->get<Image>()->color, (Color{1, 0, 0, 1}));
  EXPECT_EQ(pX_UButton_Image::GetSelectButtonObject(), scene::find("One"));
  d.release();
  d.step(2);
  d.drag("One", {150, 0});  // let go over the other one
  d.step(2);
  // The first press and release give "One- One! ". The drag ends over the other button and adds
  // only "One- ", without a click, and no "?" shows that the other one heard neither the finger's
  // entry nor a click.
  EXPECT_EQ(std::exchange(heard, ""), "One- One! One- ");
  EXPECT_FALSE(pX_UButton_Image::GetSelectButtonObject());
  two.SetButtonDisable(true);
  EXPECT_EQ(scene::find("Two")->get<Image>()->color, (Color{0, 0, 0, 1}));
}

TEST_F(Listeners, APressedButtonShrinksAndBouncesBack) {
  const Object& o = *scene::find("Bounce");
  d.press("Bounce");
  d.run(0.2);
  EXPECT_NEAR(o.scale().x, 0.8f, 0.001f);
  // A button that becomes unusable while it is held must still return to its full size.
  o.get<Button>()->interactable = false;
  d.release();
  d.run(0.4);
  EXPECT_NEAR(o.scale().x, 1, 0.001f);
}

}  // namespace
