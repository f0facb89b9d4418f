#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/round_game.h"
#include "games/arcade/common/animal_ring/table/state_betting.h"
#include "games/arcade/common/animal_ring/table/state_play.h"

namespace animal_ring {

// The steps of a round, which both editions take alike. Each adds their order.
class MainGame : public betting::RoundGame {
 public:
  Ref<Join> join;
  Ref<StateBetting> m_stateBetting;
  Ref<StatePlay> m_statePlay;
  Ref<ResultControl> result;
  Ref<BetPanelMgr> BetPanel;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<SoundMgr> SndMgr;
  Ref<betting::RoundMessage> caption;
  Ref<InfoPages> InfoPagePanelRoot;
  Ref<CheatKeys> cheatKeys;
  Ref<Clips> GoodLuckWordObj;
  FIELDS_ON(RoundGame, join, m_stateBetting, m_statePlay, result, BetPanel, m_betBarMgr, SndMgr, caption,
            InfoPagePanelRoot, cheatKeys, GoodLuckWordObj)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override;
  void clear() override;
  int64_t moneyOf(int32_t win) const override { return data().moneyOf(win); }
  GameData& data() const { return join->data; }

  void beginBetting();
  Routine AnimalStageRotate(float delay);  // the betting is over: the panel goes and the ring sets off
  Routine showDrawing();
  void showResult();
  Routine moveWin(float rollTime);  // from the bar into the credit
  void closeResult(bool goesOn);
};

}  // namespace animal_ring
