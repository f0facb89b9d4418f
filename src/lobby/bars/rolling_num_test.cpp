#include "lobby/bars/rolling_num.h"

#include <gtest/gtest.h>

#include "engine/assets/archive.h"
#include "engine/assets/asset.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

// A counter of up to ten digits, as a scene has it.
struct Counter : testing::Test {
  Driver d{"app/Blank"};
  Ref<RollingNumCtrl> counter;

  Counter() {
    Bundle::open(
        Archive::write("hall", {{"Hall.xml",
                                 "<scene><object name='Hall'><Screen height='640'/><object name='Total'>"
                                 "<RollingNumCtrl m_root='Row' m_BaseRollNum='Digit' m_fNumberGap='4'/>"
                                 "<object name='Row' size='40 60'><Panel clips='true'/></object>"
                                 "<object name='Digit' size='40 60' active='false'><RollingNum m_ReelObj='Reel' "
                                 "m_RollLabelAry='Reel/0|Reel/1|Reel/2'/><object name='Reel' size='40 60'>"
                                 "<object name='{0}' repeat='3' at='0 -60' columns='1' step='0 60' size='40 60'>"
                                 "<Label text='0' font='common/title' fontSize='50'/></object></object></object>"
                                 "</object></object></scene>"}}));
    scene::load("Hall");
    d.step();
    counter = scene::one<RollingNumCtrl>();
    counter->SetRollingTime(2, 0.5f);
  }
  std::string digits() {  // those that can be seen, from the left
    std::string text;
    for (const auto& reel : scene::find("Row")->children())
      if (reel->active()) text = reel->find("Reel/1")->get<Label>()->text + text;
    return text;
  }
};

TEST_F(Counter, RollsToANumber) {
  const struct {
    double from, to, secs;
  } cases[] = {{95, 105, 2},      {0, 7, 2},  {199, 200, 2},  {0, 1000000, 2},
               {1234, 987654, 2}, {5, 99, 2}, {105, 95, 0.5}, {987654, 12, 0.5}};
  for (const auto& c : cases) {
    SCOPED_TRACE(std::to_string(c.from) + " to " + std::to_string(c.to));
    counter->SetCurrentNum(c.from);
    EXPECT_EQ(digits(), text::number(c.from));
    counter->SetTargetNumber(c.to);
    counter->Play();
    double last = c.from;
    const double limit = Clock::now() + 2 * c.secs + 0.1;  // carries come after the digit that leads
    while (digits() != text::number(c.to) && Clock::now() < limit) {
      d.step();
      const double now = counter->CurrentNum();
      if (c.from < c.to) EXPECT_TRUE(now >= last && now <= c.to) << now;
      last = now;
    }
    d.step();
    EXPECT_EQ(digits(), text::number(c.to));
    EXPECT_EQ(counter->CurrentNum(), c.to);
  }
}

TEST_F(Counter, GoesOnFromWhereARollHasEnded) {
  counter->SetCurrentNum(500);
  for (const double to : {95., 105., 20., 25.}) {
    counter->SetTargetNumber(to);
    counter->Play();
    d.run(3);
    EXPECT_EQ(digits(), text::number(to));
  }
  counter->SetTargetNumber(2500);
  counter->Play();
  d.run(1);
  d.picture("rolling_number.png");
}
