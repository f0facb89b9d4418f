#pragma once

#include <optional>

#include "framework/game/sound/own_volume.h"
#include "games/slots/common/round/slot_round.h"
#include "games/slots/fennow_plus/rules/records.h"

namespace FennowPlus {

class Bonus1Stage;
class Bonus2Stage;
class Bonus3Stage;
class BonusStage;
class FreeGameStage;
class Jackpots;
class LinePatternModel;
class SlotMgt;
class TransStage;
class YouWin;

// Fennow Plus's main game, its side of the protocol, and the way into the other games and back.
class MainGameStage : public SlotRound {
 public:
  Ref<SlotMgt> m_slotMgt;
  Ref<LinePatternModel> m_linePatternCtl;
  Ref<YouWin> m_youWin;
  Ref<TransStage> m_transStage;
  Ref<Jackpots> m_jackpots;
  Ref<FreeGameStage> m_stageFreeGame;
  Ref<Bonus1Stage> m_stageBonus1;             // balloons
  Ref<Bonus2Stage> m_stageBonus2;             // the secret behind the cloth
  Ref<Bonus3Stage> m_stageBonus3;             // darts
  std::vector<Ref<Object>> m_mainGameLayers;  // hidden while one of them is played

  // What the server has last said.
  Cmd_JoinedLobbyComplete m_cmdJoinLobbyComplete;
  Cmd_OddsListAck m_cmdOddsListAck;
  Cmd_MainSpinAck m_cmdMainSpinAck;

  MainGameStage();
  int32_t totalWin() const { return play.m_iTotalWin; }
  // An answer that refuses ends in a message, and behind it in the lobby: the game can't know where it stands.
  void refuse(int32_t messageCode);
  void requestFreeSpin() override;
  void clearShow() override;

  FIELDS_ON(SlotRound, m_slotMgt, m_linePatternCtl, m_youWin, m_transStage, m_jackpots, m_stageFreeGame, m_stageBonus1,
            m_stageBonus2, m_stageBonus3, m_mainGameLayers)

 protected:
  void onCreate() override;
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUpBets() override;
  void setUp() override;
  Routine resume() override;
  void onSpin() override;
  Routine conclude() override;

 private:
  // The handshake: each answer is taken when its turn has come.
  enum Login : uint8_t {
    STATE_NONE,
    STATE_WAIT_JOINED_LOBBY_CMD,
    STATE_WAIT_JOINED_ROOM_CMD,
    STATE_WAIT_ODDS_LIST_CMD,
    STATE_WAIT_LEVEL_BET_CMD,
    STATE_LOGINED
  };
  void proceed(Login due, Login next, const char* complaint);
  void onJoinedLobby(const Cmd_JoinedLobbyComplete&);
  void onOddsList(const Cmd_OddsListAck&);
  void onBetLevelAck(const Cmd_MainBetLevel&);
  void Recv_JoinRoomAck();
  void Recv_MainSpinAck(const Cmd_MainSpinAck&);

  Routine StartSymbolGreeting();
  Routine playOther(int32_t playState);
  Routine OtherGameBlackFadeInAndBackToMainGame(int32_t win, int32_t credited = 0);  // credited: is on show
  std::vector<Ref<BonusStage>> bonusGames() const;
  Routine jackpotWin(int jackpot);
  Routine PlayYouWin(int32_t win, bool beForceShowYouWin);
  void ShowMainLayers(bool beShow);

  std::optional<OwnVolume> m_volume;
  Login m_login = STATE_WAIT_JOINED_LOBBY_CMD;
  bool m_isResumed = false;  // what is played now was begun, and paid, before the join
};

}  // namespace FennowPlus
