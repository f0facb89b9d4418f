#pragma once

#include "engine/engine.h"

class CheatKeys;
class GameLink;
class GameSoundMgr;
class InfoPages;
class PX_TopBar;

namespace ravelock {

class BetPanelCtrl;
class EffectCtrl;
class HistoryCtrl;
class RavelClient;
class SharkCtrl;
class WinCtrl;

// Round after round by the server's clock: bets, the hunt, what it has paid.
class MainGame : public Component {
 public:
  Ref<GameLink> link;
  Ref<RavelClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<BetPanelCtrl> panel;
  Ref<SharkCtrl> sharks;
  Ref<HistoryCtrl> history;
  Ref<EffectCtrl> effects;
  Ref<WinCtrl> wins;
  Ref<PX_TopBar> TopBar;
  Ref<InfoPages> InfoPageObj;
  Ref<CheatKeys> m_CheatKey;
  FIELDS(link, client, sounds, panel, sharks, history, effects, wins, TopBar, InfoPageObj, m_CheatKey)

 protected:
  void onStart() override;

 private:
  void begin();
  void onRecvBeginBet();
  void onFoodItemEmit(size_t food);
  void onCheatBtn(int32_t key);
  void syncMoney();
  std::string groundMusic(std::string_view name) const;
  Routine ieBetTimer();
  Routine run();
  void showBetting();
  Routine closeBetting();
  Routine outcome(bool& hasCome);
  Routine showHunt();
  Routine showResult();
  Routine ieMoneyRolling();

  bool bIsTimeUp = true, bRecvGameBeginBet = false, bRecvGamePrepareDraw = false, bRecvGameDraw = false,
       bRecvGameResult = false, m_hasRoom = false, m_isBetting = false, m_hasResult = false;
  bool m_awaitsRollAck = false, m_awaitsOutcome = false;  // neither may be overtaken by what follows
  int32_t remainTime = 0;
  Run m_betTimer;
};

}  // namespace ravelock
