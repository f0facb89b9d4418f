#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/time_out_chk.h"
#include "games/arcade/common/animal_ring/table/state_betting.h"
#include "games/arcade/common/animal_ring/table/state_play.h"

namespace animal_ring {

// What both editions do alike, from the start of the scene to the steps of a round. Each adds its commands and the
// order of its rounds.
class MainGame : public Component {
 public:
  Ref<GameLink> link;
  Ref<PX_TopBar> TopBar;
  Ref<StateBetting> m_stateBetting;
  Ref<StatePlay> m_statePlay;
  Ref<ResultControl> result;
  Ref<BetPanelMgr> BetPanel;
  Ref<BetBarBtnMgr> m_betBarMgr;
  Ref<SoundMgr> SndMgr;
  Ref<betting::TimeOutChk> TimeOutChk;
  Ref<betting::RoundMessage> caption;
  Ref<InfoPages> InfoPagePanelRoot;
  Ref<CheatKeys> cheatKeys;
  Ref<Clips> GoodLuckWordObj;

  GameData data;
  QuorrelProtocol::EM_GAME_STATE m_iStu = GAME_STATE_PREPARE;
  FIELDS(link, TopBar, m_stateBetting, m_statePlay, result, BetPanel, m_betBarMgr, SndMgr, TimeOutChk, caption,
         InfoPagePanelRoot, cheatKeys, GoodLuckWordObj)

 protected:
  void onStart() override;
  virtual void open() = 0;    // adds the routes, and joins
  virtual void forget() = 0;  // the order of commands: the game was left, or is joined anew
  // Without a session the requests are only noted, under these names, and no round begins.
  static std::unique_ptr<LocalServer> offlineServer(std::map<uint8_t, std::string> requests);

  void enterRoom(const RoomLimits&, const std::vector<UnitType>&, const PreviousRounds&);
  void enterState(QuorrelProtocol::EM_GAME_STATE);  // and disarms the watchdog
  void beginBetting();
  Routine AnimalStageRotate(float delay);  // the betting is over: the panel goes and the ring sets off
  Routine showDrawing();
  void showResult();
  Routine moveWin(float rollTime);  // from the bar into the credit
  void closeResult(bool goesOn);
  void clearTable();  // in the middle of whatever it shows

 private:
  void stop(QuorrelProtocol::EM_GAME_STATE);
};

}  // namespace animal_ring
