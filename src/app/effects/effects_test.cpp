#include <gtest/gtest.h>

#include "app/effects/behaviours.h"
#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/motion/players.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

namespace {

struct EffectBehaviours : testing::Test {
  EffectBehaviours() { assets::root() = "src/app/effects/test_assets"; }
};

TEST_F(EffectBehaviours, DoWhatTheirSettingsSay) {
  Driver d("effects");
  const auto at = [](const char* name) { return scene::find(name)->pos(); };
  d.run(1);
  EXPECT_NEAR(at("Mover").x, 20, 0.5f);  // turned by a quarter, so its own y leads to the left
  EXPECT_NEAR(scene::find("Turner")->angles().z, 30, 1);
  EXPECT_NEAR(at("Stone").x, 10, 0.5f);
  EXPECT_NEAR(at("Stone").y, -5, 0.5f);
  EXPECT_FALSE(scene::find("Late"));
  EXPECT_TRUE(scene::find("Short"));
  d.run(1.1);
  EXPECT_TRUE(scene::find("Late/Inner"));
  EXPECT_FALSE(scene::find("Short"));
  int leaves = 0;
  for (const Ref<Object>& o : scene::find("Tree")->children()) leaves += o->name == "Leaf" && o->active();
  EXPECT_EQ(leaves, 4);
}

TEST_F(EffectBehaviours, AFlipBookShowsTileAfterTile) {
  Driver d("effects");
  const Ref<AnimatedTextureUV> book = scene::find("Book")->get<AnimatedTextureUV>();
  for (const auto& [time, tile] : {std::pair{0.35, Vec2{0.75f, 0}}, {0.45, Vec2{0, 0.5f}}, {0.85, Vec2{0, 0}}}) {
    d.until([time] { return Clock::now() > time; });
    EXPECT_EQ(book->tile(), tile) << time;
  }
}

TEST_F(EffectBehaviours, ParticlesBeginLateAndGrowFewer) {
  Driver d("effects");
  const Ref<Particles> smoke = scene::find("Smoke")->get<Particles>();
  EXPECT_EQ(smoke->size, 64);
  d.run(0.4);
  EXPECT_FALSE(smoke->playing());
  d.run(0.2);
  EXPECT_TRUE(smoke->playing());
  EXPECT_EQ(smoke->rate, 20);
  d.run(1);
  EXPECT_NEAR(smoke->rate, 8, 1);
  d.run(1);
  EXPECT_EQ(smoke->rate, 0);
}

}  // namespace
