/*
 * Declares the object that leads the table from round to round. It holds the client, the sounds
 * and the controllers of bets, sharks, history, effects and wins by reference, and cuts a round
 * into routines of its own: waiting, taking bets, closing them, the hunt, the result. Two flags
 * start out false and belong to the object, not to one routine.
 */
#pragma once

#include "framework/game/round/round_game.h"
#include "games/arcade/ravelock/rules/protocol.h"

// Held only through Ref here, so a declaration is enough and their headers stay out of this one.
class CheatKeys;
class InfoPages;

namespace ravelock {

class BetPanelCtrl;
class EffectCtrl;
class HistoryCtrl;
class RavelClient;
class SharkCtrl;
class WinCtrl;

// Round after round by the server's clock: bets, the hunt, what it has paid.
class MainGame : public betting::RoundGame {
 public:
  Ref<RavelClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<BetPanelCtrl> panel;
  Ref<SharkCtrl> sharks;
  Ref<HistoryCtrl> history;
  Ref<EffectCtrl> effects;
  Ref<WinCtrl> wins;
  Ref<InfoPages> InfoPageObj;
  Ref<CheatKeys> m_CheatKey;
  FIELDS_ON(RoundGame, client, sounds, panel, sharks, history, effects, wins, InfoPageObj, m_CheatKey)

 protected:
  void onStart() override;
  Routine setUp() override;
  void onInfoClick() override;
  void clear() override;
  Routine playRounds() override;

 private:
  void onFinalRollAck();
  bool keepsBets();
  void onFoodItemEmit(size_t food);
  void onCheatBtn(int32_t key);
  std::string groundMusic(std::string_view name) const;
  Routine waitForRound();
  Routine takeBets();
  Routine ieBetTimer();
  void showBetting();
  Routine closeBetting();
  Routine showHunt();
  Routine showResult();
  Routine ieMoneyRolling();

  bool m_hasResult = false, m_awaitsRollAck = false;
};

}  // namespace ravelock
