#pragma once

#include <map>
#include <optional>

#include "engine/engine.h"
#include "games/arcade/ravelock/rules/protocol.h"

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
  struct Told {  // of one round; it waits here until the screen comes to it
    bool isClosed = false;
    std::optional<GameDrawing> drawing;
    std::optional<GameResult> result;
  };

  void begin();
  Told& told() { return m_told[m_roundNo]; }  // of the round on the screen
  Told& newest();
  bool isOvertaken() const;  // by the next round: what is missing will not come
  void onRecvBeginBet();
  void onFinalRollAck();
  bool keepsBets();
  void onFoodItemEmit(size_t food);
  void onCheatBtn(int32_t key);
  std::string groundMusic(std::string_view name) const;
  Routine ieBetTimer();
  Routine run();
  void showBetting();
  Routine closeBetting();
  Routine showHunt();
  Routine showResult();
  Routine ieMoneyRolling();

  bool bIsTimeUp = true, m_hasRoom = false, m_isBetting = false, m_hasResult = false, m_awaitsRollAck = false;
  std::map<uint32_t, Told> m_told;
  uint32_t m_roundNo = 0;  // on the screen
  int32_t remainTime = 0;
  Run m_betTimer;
};

}  // namespace ravelock
