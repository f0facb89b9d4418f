#pragma once

#include <optional>

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/app/app.h"
#include "games/table/ludmire/table/bets.h"

namespace ludmire {

// The game's entry, and what all of its parts go by: the table's rules, the player's bet, the server's word on the
// round, and how the machine is dressed.
class GameApp : public kit::App, private kit::BaseStage {
 public:
  GameApp() { options.infoTag = options.warningTag = options.errorTag = "[GAME] "; }

  int32_t theme = THEME_BASIC;   // a UI_THEME
  bool switchableTheme = false;  // testers may change it between rounds
  bool beGamePlaying = false;    // a round runs

  Cmd_JoinedLobbyCompleted table;
  Cmd_GameInfoAck info;  // its jackpots are renewed by each round
  Cmd_GameStartAck startAck;
  Cmd_GameSettleAck settleAck;
  std::optional<Cmd_GameDoubleAck> doubleAck;  // of this round's last guess

  Bytes cards = Bytes(kCards), holds = Bytes(kCards);  // by place; 1: held
  int32_t win = 0;                                     // of the round until now, in credits
  Bytes doubleHistory;                                 // the newest card first
  void PushDoubleHistory(const Bytes&);

  // --- the bet
  std::vector<int32_t> levels;
  int curBetLevelIndex = kNoBet;
  int32_t bet() const { return betAt(curBetLevelIndex); }
  int32_t betAt(int level) const { return level < 0 || level >= int(levels.size()) ? 0 : levels[size_t(level)]; }
  void setBetLevel(int wanted) { curBetLevelIndex = levelFor(wanted, means().highestLevel(levels)); }
  int64_t inMoney(int64_t credits) const { return credits * table.mRatio; }
  Means means() const { return {table, info, link->money()}; }

  // --- rounds that go by themselves
  bool beAutoPlay = false;
  int autoSpinCounter = 0;  // that are left after this one
  float quickened(float secs) const { return beAutoPlay ? secs * autoPlayShare : secs; }

  // --- the server; each ends with its answer
  Routine login();
  Routine requestStart();
  bool beRefused = false;  // there is no round, and the bet is the player's again
  Routine requestSettle();
  Routine requestDouble(SEL, int32_t stake, GUESS);
  Routine requestTake();

  Event<> begun;  // volumes and sounds are ready
  Ref<GameLink> link;
  FIELDS_ON(kit::App, theme, autoPlayShare, link, m_cheatPanel)

 protected:
  void onStart() override;

 private:
  static constexpr int32_t kSwitchTheme = -3;  // on the testers' panel
  kit::BaseStage& begin() override { return *this; }
  void StartStage() override { begun(); }
  void takeTable(const Cmd_JoinedLobbyCompleted&);
  void takeInfo(const Cmd_GameInfoAck&);
  void takeStart(const Cmd_GameStartAck&);
  void takeSettle(const Cmd_GameSettleAck&);
  void takeDouble(const Cmd_GameDoubleAck&);
  void takeTake(const Cmd_GameTakeAck&);
  void refuse(const Cmd_ErrorAck&);
  void cheat(int32_t key);
  Routine answer(Ludmire_Protocol type);

  Ref<CheatKeys> m_cheatPanel;
  float autoPlayShare = 0.6f;
  int m_answer = -1;  // the reply that has come last
  bool m_beJoined = false;
};

}  // namespace ludmire
