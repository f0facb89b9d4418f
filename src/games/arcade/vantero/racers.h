#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/arcade/common/climb/board/audio_manager.h"
#include "games/arcade/vantero/rules/race.h"

// One monkey's figure.
class VTPLUS_MonkeyAnimMgr : public Component {
 public:
  enum State : size_t { kWaits, kReady, kClimbs, kHit };

  Ref<Skeleton> m_uiaCtr;
  std::vector<std::string> m_vecMonkeyAnim;  // by state

  void _SetAnim(State, bool m_bisPlay = true);
  void stop() { m_uiaCtr->speed = 0; }
  FIELDS(m_uiaCtr, sized(m_vecMonkeyAnim, 4))
};

// Shows a race: moves the monkeys, and the view with them. Monkeys are indexes here.
class VTPLUS_MonKeyControl : public Component {
 public:
  Ref<climb::AudioManager> m_AudioManager;
  std::vector<Ref<VTPLUS_MonkeyAnimMgr>> m_Monkey;
  Ref<Object> m_goWorld, m_goFar;
  float m_fFarShare = 0.1f;  // of the world's movement
  Event<> started, crossed;
  bool m_bisEnd = false;     // the first has arrived
  bool m_bisFinish = false;  // five seconds later

  void StartGame(size_t iFirst, size_t iSecond, bool isSpeedMode);
  void showTop();  // where a race in speed mode ends
  void setAnims(VTPLUS_MonkeyAnimMgr::State);
  void strike(size_t monkey);  // it stays where it is
  void MonkeyInit();           // the view, too
  Vec3 place(size_t monkey) const { return m_Monkey.at(monkey)->object().pos(); }
  FIELDS(m_AudioManager, sized(m_Monkey, climb::kMonkeys), m_goWorld, m_goFar, m_fFarShare)

 protected:
  void onCreate() override { MonkeyInit(); }

 private:
  Routine _Wait(size_t iFirst, size_t iSecond, bool isSpeedMode);
  Routine climb(vantero::Race);
  void placeAtFinish(size_t iFirst, size_t iSecond);
  void drop(size_t monkey);
  void put(size_t monkey, float height);
  void view(float height);

  std::optional<size_t> m_iMonkeyBeAttacked;
  int m_fallSteps = 0;  // all hold still for these
};
