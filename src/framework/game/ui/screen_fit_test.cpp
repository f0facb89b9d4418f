#include "framework/game/ui/screen_fit.h"
#include "app/text/localization_system.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/service/device.h"
#include "framework/game/ui/more_msg.h"

namespace {

struct ScreenFit : testing::Test {
  ~ScreenFit() override { world::clear(); }
};

TEST_F(ScreenFit, ANarrowScreenShowsTheWholeDesignAndAWideOneGetsBars) {
  for (const Vec2 pixels : {Vec2{1024, 768}, Vec2{1920, 1080}}) {
    device().screen = pixels;
    Object& o = world::make("Camera");
    Camera& camera = o.add<Camera>();
    const bool narrow = pixels.x < 1.5f * pixels.y;
    EXPECT_EQ(o.add<pX_CameraAspect>().m_bChgAspect, narrow);
    EXPECT_FLOAT_EQ(camera.ratio(), narrow ? 1.5f : 16.f / 9);
    o.destroyNow();
  }
  EXPECT_FALSE(pX_CameraAspect::Instance());
  for (const bool left : {false, true}) {
    Object& o = world::make("Bar");
    auto& bar = o.add<PX_BlackBlockImage>();
    bar.m_RectTF = o;
    bar.m_bLeft = left;
    Loop::frame(0.02);
    EXPECT_EQ(o.size(), (Vec2{138, 1100}));
    EXPECT_NEAR(o.pos().x, left ? -819.4f : 819.4f, 0.1f);
  }
}

TEST_F(ScreenFit, ObjectsFollowTheScreenThatHoldsThem) {
  device().screen = {1600, 720};
  Object& canvas = world::make("Canvas");
  canvas.add<Screen>().height = 720;
  Loop::frame(0.02);
  Object& o = world::make("Held", canvas);
  auto& scale = o.add<PX_ObjectScale>();
  scale.m_ReferenceResolution = {640, 1280};
  scale.setEnabled(false);
  scale.setEnabled(true);
  EXPECT_FLOAT_EQ(o.scale().x, 720.f / 640);  // the reference lies down with the screen

  Object& turned = world::make("Turned", canvas);
  turned.add<PX_UIRotationAdjust>().m_RotateUI = true;
  Loop::frame(0.02);
  const auto angle = [&](bool landscape) {
    host::turn(!landscape);
    return turned.angles().z;
  };
  EXPECT_EQ(angle(true), 0);
  EXPECT_EQ(angle(false), 270);
  EXPECT_EQ(angle(false), 270);
  EXPECT_EQ(angle(true), 0);

  Object& list = world::make("List", canvas);
  list.setSize({200, 50});
  auto& rows = list.add<pX_ScrollCntrHigh>();
  rows.m_fHigh = 100;
  rows.m_fSpacing = 10;
  for (int i = 0; i < 5; ++i) world::make("Row", list);
  rows.ResetHigh();
  EXPECT_EQ(list.size(), (Vec2{200, 540}));
}

TEST(Cheers, AreForModestWins) {
  const PX_MoreMsgEx& words = PX_MoreMsgEx::Instance();
  const auto among = [](const std::vector<std::string>& all, const std::string& one) {
    return std::ranges::find(all, one, [](const auto& id) { return LocalizationSystem::GetLocalizedValue(id); }) !=
           all.end();
  };
  for (int i = 0; i < 100; ++i) {
    EXPECT_TRUE(among(words.GetSmallMsgString(), words.GetMsg(4.99f)));
    EXPECT_TRUE(among(words.GetBigMsgString(), words.GetMsg(5)));
    EXPECT_NE(words.GetMsg(7, "", false), "Five of a kind!");
  }
  for (const float rate : {-1.f, 0.f, 10.f}) EXPECT_EQ(words.GetMsg(rate, "none"), "none");
  EXPECT_THROW(PX_MoreMsgEx::Instance().SetRateMax(5, 5), Error);
}

}  // namespace
