#pragma once

#include <optional>

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/app/app.h"
#include "games/arcade/mobrel/rules/bets.h"

namespace mobrel {

// The game's entry, and what all of its parts go by: the table's rules, the player's bet, and the server's word on the
// round.
class GameApp : public kit::App, private kit::BaseStage {
 public:
  ENUM(GAME_STATE, int32_t, NONE, FST_READY, FST_PLAYING, SND_READY, SND_PLAYING, SETTLE)
  GAME_STATE gameState = NONE;

  Cmd_JoinedLobbyComplete m_joinedLobbyCmp;
  Cmd_GameInfoAck m_gameInfoAck;
  std::array<RollAck, 2> m_rollAck;  // the first roll's, and the second's
  size_t m_roll = 0;                 // which of them has come last
  const RollAck& rollAck() const { return m_rollAck[m_roll]; }
  void setRoll(size_t roll, const RollAck&);
  int32_t totalWin = 0;                        // of the round
  int32_t m_nextBonusValue = 0;                // of the coming round
  Symbols m_holds = Symbols(kReels);           // 1: the player holds that reel
  std::optional<Cmd_BonusRollAck> m_bonusAck;  // of this round's bonus game

  // --- the bet
  int curBetLevelIndex = -1;  // -1: the player can't pay any
  int32_t singleBet() const { return curBetLevelIndex < 0 ? 0 : kBetLevels[size_t(curBetLevelIndex)]; }
  int32_t totalBet() const { return kFields * singleBet(); }
  int32_t inMoney(int32_t credits) const { return credits * m_joinedLobbyCmp.m_iRatio; }
  int highestLevel() const { return mobrel::highestLevel(link->money(), m_joinedLobbyCmp); }
  void setBetLevel(int wanted) { curBetLevelIndex = levelFor(wanted, highestLevel()); }
  void recoverBet(int32_t singleBet);
  bool tryBet(int32_t singleBet) const;  // says why not
  bool beSkipCornerLightup = true;       // until the player has touched the bet, what it unlocks makes no noise

  // --- the server; each ends with its answer
  Routine login();
  Routine requestRoll(size_t roll);
  bool beChargeFailed = false;  // that roll was not paid, and there is none
  Routine requestBonus();
  Routine requestSettle();

  Event<> begun;  // volumes and sounds are ready
  Ref<GameLink> link;
  FIELDS_ON(kit::App, link, m_cheatPanel)

 protected:
  void onStart() override;

 private:
  kit::BaseStage& begin() override { return *this; }
  void StartStage() override { begun(); }
  void takeTable(const Cmd_JoinedLobbyComplete&);
  void takeInfo(const Cmd_GameInfoAck&);
  void takeRoll(size_t roll, const RollAck&);
  Routine answer(Mobrel_Protocol type);

  Ref<CheatKeys> m_cheatPanel;
  int32_t m_stamp = 0;
  int m_answer = -1;  // the reply that has come last
  bool m_beJoined = false;
};

}  // namespace mobrel
