#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/round/banners.h"
#include "games/arcade/common/lamp_ring/state_betting.h"
#include "games/arcade/common/lamp_ring/state_result.h"

namespace lamp_ring {

// Sets the table up by the room's limits. A game derives its own, which names its traits and its local server.
class MainGame : public AtRing<betting::RoundGame> {
 public:
  Ref<StateWait> m_stateWait;
  Ref<StateBetting> m_stateBetting;
  Ref<StatePlay> m_statePlay;
  Ref<StateResult> m_stateResult;
  Ref<InfoPages> InfoHnd;
  Ref<CheatKeys> cheatKeys;
  Ref<Label> m_txtRoundNo;
  Ref<betting::RoundMessage> caption;  // of what is spoken

  FIELDS_ON(AtRing, m_stateWait, m_stateBetting, m_statePlay, m_stateResult, InfoHnd, cheatKeys, m_txtRoundNo, caption)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override;
  void clear() override;
  int64_t moneyOf(int32_t win) const override { return inCents(win); }
  Ref<betting::RoundState> stateOf(betting::RoundLink::EM_GAME_STATE) const override;

 private:
  void showRoundNo();
  void showWords(const std::string&);
};

}  // namespace lamp_ring
