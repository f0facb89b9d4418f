#pragma once

#include "games/fish/zanqui/states.h"

namespace BD2PlusZQ {

// A level runs, and with it the show of its hero and the items of all seats.
class GameplayState : public OwnState<fish::GameplayState> {
 public:
  explicit GameplayState(BD2Plus_FSM&);

  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void StateRelease() override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 protected:
  bool paysUnseen(int32_t cannon) const override { return cannon <= CANNON_LASER; }

 private:
  bool isActive() const { return m_FSM.CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; }
  void broadcastSlots(const std::vector<SlotData>&);
  void Cmd_broadcast_slotItem(int32_t result, const SlotData&);
  void takeEffect(const SlotData&);
  void showEarlyHero();
  void showLateHero();
  void endHero();

  std::optional<HeroShow> _showHero;
  float _time = 0, _frozenTime = 0;
  bool _fishFadeout = false, _frozen = false;
};

}  // namespace BD2PlusZQ
