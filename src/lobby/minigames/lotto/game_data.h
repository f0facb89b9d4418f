#pragma once

#include "lobby/minigames/launcher.h"
#include "lobby/minigames/lotto/protocol.h"

// The mini lotto's round as its service has told it last, and whom it tells of changes. It goes with the session.
class MGLotto_Data : public pX_Singleton<MGLotto_Data>, public lotto::RoundBlock {
 public:
  using Command = Va2::Common::Command;
  void OnCommand(Command&);
  void Send_Bet(int32_t bet, int32_t number, lotto::BetType, lotto::Kind) const;
  void GetBetRecord();

  bool isBetting() const { return GameSetState == lotto::GAMESET_STATE_LOTTO_START; }
  bool isUnfinished() const { return NumberDataList.size() <= lotto::kSubtracted; }
  int64_t total(int32_t lotto::BetRecord::* amount) const;  // over the player's wagers

  static inline bool ShowNewIcon = false, CanShowMiniLotto = false;
  int32_t GameSetState = lotto::GAMESET_STATE_NONE, RemainTime = 0, BonusBet = 0;
  std::vector<int32_t> OddsTable, BetLevel;
  bool awaitsRecords = false;
  std::string AwardNumber;
  std::vector<lotto::WinData> WinDataList;
  std::vector<lotto::BetRecord> BetRecordList;

  Event<> dgJoinLobbyComplete, dgLottoStart, dgLottoDrawing, dgLottoResulting, dgBetAck;
  Event<> timeTold;            // with any of the three updates of the state
  Event<> betsChanged;         // wagers or their wins
  Event<> recordsCame;         // all wagers of the round, as the service has them
  Event<> unfinished;          // the round has too few numbers for a draw
  Event<std::string> refused;  // the key of the reason

 private:
  void Recv_JoinLobbyComplete(Command&);
  void onRoundBlock(Command&);
  void Recv_BetAck(Command&);
  void Recv_BetRecordAck(Command&);
  void addWager(const lotto::BetRecord&);  // once
  void takeWins(std::vector<lotto::WinData>);
  void findAwardNumber();
};

class MiniLotto_Launcher : public PX_MiniGameLauncher {
 public:
  MiniLotto_Launcher();

 private:
  void onCommand(Command&) override;
  void loadTemplates(LobbyABLoader&, Callback<void(const Templates&)>) override;
  void onClosed() override { MGLotto_Data::Release(); }
};
