#pragma once

#include "games/arcade/mobrel/panel/btn_bar_ctl.h"
#include "games/arcade/mobrel/rules/ring_run.h"

namespace mobrel {

// The seven monkeys of the bonus game. A light runs round them until the player stops it, and pays on a large one.
class BonusMgtCtl : public Component {
 public:
  Routine FlashContainer();  // one after the other; then they blink together until the game begins
  void blink(bool be);
  Routine PlayBonus();
  void RecoverBonusFocusMonkey(int monkey);  // on which it has stopped before
  void Reset();                              // breaks off, too
  FIELDS(app, bar, m_monkeyContainer, m_monkeys, m_lights, m_countDown, m_countDownBar, m_pace, bonusAutoStopTime,
         bonusFlashCounts, bonusFlashHeadTime, delayPlayWinBonusSoundTime, bonusFlashContainerCounts,
         bonusFlashNextMonkeyTime, bonusFalshMonkeyScale, bonusMonkeyFlash2Duration, bonusMonkeyHeartBeatRecoverTime)

 protected:
  void onStart() override { Reset(); }

 private:
  ENUM(Look, uint8_t, DARK, NORMAL, LIGHT)
  void show(size_t monkey, Look);
  void showAll(Look);
  void showHead(Look);
  Routine blinking();
  void beat(bool be);
  Routine countDown();
  void move();

  Ref<GameApp> app;
  Ref<PXBtnBarCtl> bar;
  Ref<Object> m_monkeyContainer;
  std::vector<Ref<Image>> m_monkeys;
  std::vector<Ref<Object>> m_lights;
  Ref<Image> m_countDown;  // runs down while the player may stop the light
  Ref<Object> m_countDownBar;
  RingRun::Pace m_pace;
  float bonusAutoStopTime = 8, bonusFlashHeadTime = 0.15f, delayPlayWinBonusSoundTime = 0.3f,
        bonusFlashNextMonkeyTime = 0.07f, bonusFalshMonkeyScale = 1.3f, bonusMonkeyFlash2Duration = 0.35f,
        bonusMonkeyHeartBeatRecoverTime = 0.3f;
  int bonusFlashCounts = 10, bonusFlashContainerCounts = 3;
  RingRun m_run{kBonusMonkeys};
  eng::Run m_blinking;
};

}  // namespace mobrel
