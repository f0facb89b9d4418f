#pragma once

#include <map>

#include "games/fish/common/flow/state_base.h"

namespace fish {

// The game's states, of which one at most is active and gets the server's commands. None is until the server has sent
// the room's settings.
class BD2Plus_FSM : public Component {
 public:
  GameSystems systems;

  virtual void Initialize();
  void Update(float deltaTime);
  void SetState(ENUM_GAME_STATE);  // releases the active one at once
  ENUM_GAME_STATE CurrentStateID() const { return m_CurStateID; }

  FIELDS(systems)

 protected:
  virtual std::unique_ptr<StateBase> makeState(ENUM_GAME_STATE);

 private:
  template <class Record>
  void route(Event<const Record&>&, void (StateBase::*)(const Record&));

  std::map<ENUM_GAME_STATE, std::unique_ptr<StateBase>> m_StateList;
  StateBase* m_ActiveState = nullptr;
  ENUM_GAME_STATE m_CurStateID = ENUM_GAME_STATE::NONE;
  bool m_InitState = false;
};

}  // namespace fish
