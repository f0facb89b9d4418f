#include "lobby/widgets/lobby_widgets.h"

#include <gtest/gtest.h>

#include "engine/assets/archive.h"
#include "engine/assets/asset.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"

TEST(LobbyWidgets, FollowTheirSurroundings) {
  Bundle::open(
      Archive::write("hall", {{"Hall.xml",
                               "<scene><object name='Camera'><Camera height='640'/><pX_CameraAspect m_fW='960' "
                               "m_fH='640'/></object><object name='Hall'><Screen height='640'/>"
                               "<object name='Frame' size='300 100'><object name='Picture' size='100 100'>"
                               "<SpriteAdapter/></object></object>"
                               "<object name='Flash'><ParticleFlashCtrl/></object>"
                               "<object name='Button' size='200 80'><ButtonEx m_BtnText='Text'/>"
                               "<object name='Text' at='5 5'><Label text='OK'/></object></object>"
                               "</object></scene>"}}));
  const struct {
    Vec2 screen;
    Vec3 scale;
  } cases[] = {{{960, 720}, {0.97f, 0.82f, 1}},
               {{1280, 720}, {0.82f, 0.82f, 0.82f}},
               {{1600, 800}, {0.7289f, 0.7289f, 0.7289f}}};
  Driver d("app/Blank");
  for (const auto& c : cases) {
    device().screen = c.screen;
    scene::load("Hall");
    d.step(2);
    EXPECT_LT(distance(scene::find("Flash")->scale(), c.scale), 0.001f) << c.screen.x;
  }

  const Ref<Object> picture = scene::find("Picture");
  EXPECT_EQ(picture->scale(), (Vec3{3, 1, 1}));
  picture->parent()->setSize({200, 250});
  d.step();
  EXPECT_EQ(picture->scale(), (Vec3{2, 2.5f, 1}));

  d.press("Hall/Button");
  EXPECT_EQ(scene::find("Button/Text")->pos(), (Vec3{5, 3}));
  d.release();
  EXPECT_EQ(scene::find("Button/Text")->pos(), (Vec3{5, 5}));
}
