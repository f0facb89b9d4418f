#pragma once

#include <vector>

#include "engine/engine.h"

namespace Va2::Common {
class Command;
}

namespace kit {

// One stretch of a game: the login, the choice of a room, the play. The same object starts again each time it is asked
// for.
class BaseStage {
 public:
  virtual ~BaseStage() = default;
  virtual void StartStage() = 0;
  virtual void EndStage() {}
  virtual void UpdateStage() {}
  virtual void OnCommand(Va2::Common::Command&) {}
};

// Switches between stages at one point of the frame, and hands commands to the current one. It owns none of them.
class FSM {
 public:
  void Start(BaseStage* stage) { ChangeStage(stage); }
  void ChangeStage(BaseStage* stage) { m_nextStage = stage; }  // the last wish counts; none withdraws it
  void Update();
  void OnCommand(Va2::Common::Command&);  // lost while there is no stage
  BaseStage* curStage() const { return m_curStage; }

 private:
  BaseStage *m_curStage = nullptr, *m_nextStage = nullptr;
};

// Steps that follow each other in a circle. A handler compares state() with a step to know where the game stands.
class ProcessChain {
 public:
  using Step = Callback<void()>;
  void Initialize(std::vector<Step> chain);  // refused while one is held, and with an empty or a repeated step
  void Start();
  void Next();
  void Reset();
  void Release() { *this = {}; }
  Step state() const;

 private:
  enum State : int32_t { STATE_NONE = 65534, STATE_READY = 1, STATE_PLAY = 2 };
  State m_state = STATE_NONE;
  int32_t m_curIndex = 0;
  std::vector<Step> m_chain;
};

}  // namespace kit
