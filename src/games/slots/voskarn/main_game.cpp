#include "games/slots/voskarn/main_game.h"

#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/voskarn/free_game.h"
#include "games/slots/voskarn/result_show_mgr.h"
#include "games/slots/voskarn/rules/local_server.h"
#include "games/slots/voskarn/rules/wins.h"
#include "games/slots/voskarn/wheel_mgr.h"

REGISTER_COMPONENT(Vkrn_MainGame)

Vkrn_MainGame::Vkrn_MainGame() {
  using enum Vkrn_Protocol::Command;
  rules.jackpotState = Vkrn_Protocol::GAME_STU_JPGAME;
  rules.limitsAreCredits = true;
  rules.jackpot = {U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ,   U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                   G2U_JPGAME_SPIN_ACK,  G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK};
  rules.oddsSounds = {0, 5, 10};
  rules.oddsVolume = 0;
  rules.bannerStopsMusic = false;
  m_seat.pagesClear = false;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};
}

void Vkrn_MainGame::connect() {
  using enum Vkrn_Protocol::Command;
  Link->rules.head = &CommandHead::withCounter;
  Link->on<Vkrn_JoinData>(G2U_JOIN_LOBBY_COMPLETE, {this, &Vkrn_MainGame::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<Vkrn_MainSpinAck>(G2U_MAINGAME_SPIN_ACK, {this, &Vkrn_MainGame::Recv_MainSpinAck})
      .refused({this, [this](int32_t code) { _showError(code), spinRefused(); }});
  onAnswer<int32_t>(G2U_MAINGAME_SETTLE_ACK, {this, &Vkrn_MainGame::takeState});
  onAnswer<int32_t, int32_t>(G2U_FREEGAME_START_ACK, {this, &Vkrn_MainGame::Recv_FreeStartAck});
  onAnswer<Vkrn_FreeSpinAck>(G2U_FREEGAME_SPIN_ACK, {this, &Vkrn_MainGame::Recv_FreeSpinAck});
  onAnswer<int32_t>(G2U_FREEGAME_SETTLE_ACK, {this, &Vkrn_MainGame::takeState});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(U2G_CHEAT_REQ, key); }});
  open(Vkrn_Protocol::kGameID, Vkrn_Protocol::kGameName, std::make_unique<Vkrn_LocalServer>());
}

void Vkrn_MainGame::requestSpin() {
  m_isResuming = false;
  ask(Vkrn_Protocol::U2G_MAINGAME_SPIN_REQ, Vkrn_Protocol::G2U_MAINGAME_SPIN_ACK, counter(),
      int32_t(uint16_t(play.m_iBet)));
}

void Vkrn_MainGame::requestSettle() {
  ask(Vkrn_Protocol::U2G_MAINGAME_SETTLE_REQ, Vkrn_Protocol::G2U_MAINGAME_SETTLE_ACK, counter());
}

Routine Vkrn_MainGame::startFreeGames() {
  ask(Vkrn_Protocol::U2G_FREEGAME_START_REQ, Vkrn_Protocol::G2U_FREEGAME_START_ACK, counter(),
      uint8_t(Reels->m_WildMode));
  co_await answer();
}

void Vkrn_MainGame::requestFreeSpin() {
  ask(Vkrn_Protocol::U2G_FREEGAME_SPIN_REQ, Vkrn_Protocol::G2U_FREEGAME_SPIN_ACK, counter());
}

void Vkrn_MainGame::requestFreeSettle() {
  ask(Vkrn_Protocol::U2G_FREEGAME_SETTLE_REQ, Vkrn_Protocol::G2U_FREEGAME_SETTLE_ACK, counter());
}

void Vkrn_MainGame::Recv_JoinLobbyComplete(const Vkrn_JoinData& join) {
  const pX51_ThemeSetting& theme = join.m_ThemeSetting;
  const pX51_RecoverData& recovery = join.m_RecoverData;
  const bool hasMode =
      recovery.m_iState == Vkrn_Protocol::GAME_STU_FREEGAME && recovery.m_cSelectFreeGame < Vkrn_Protocol::Green;
  play = {.m_iState = recovery.m_iState,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = checked(recovery.m_vecLastMatrix),
          .m_vecCopyForMainFace = checked(recovery.m_vecMainMatrix),
          .m_iFreeGameRunCnt = recovery.m_iFreeGameRunCnt,
          .m_iFreeGameTotalCnt = recovery.m_iTotalFreeTimes,
          .m_iFreeGameTotalTimes = recovery.m_iTotalFreeTimes};
  room = {theme.m_iRatio, theme.m_iMinBalance, theme.m_iMaxBalance,        withoutFirstZero(theme.m_vecBetLevel),
          join.m_iJpMode, theme.m_vecPJPLevel, theme.m_vecJPBroadcastValue};
  Reels->m_WildMode = hasMode ? int32_t(recovery.m_cSelectFreeGame) : Vkrn_Protocol::Green;
  Reels->SetReelChain(join.m_ReelInfo.m_vecMainGameReel);

  std::vector<std::vector<int32_t>> table;
  for (const pX51_GameOdds& odds : join.m_GameSetting.m_vecMainSymbolOdds) {
    table.push_back({odds.m_iOdds5Symbol, odds.m_iOdds4Symbol, odds.m_iOdds3Symbol});
    m_iMaxOdds = std::max(m_iMaxOdds, odds.m_iOdds5Symbol);
  }
  InfoMgr->SetInfoOdds(table);
  m_isResuming = true;
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  joinComplete();
}

void Vkrn_MainGame::Recv_MainSpinAck(const Vkrn_MainSpinAck& ack) {
  play.m_vecCopyForMainFace = play.m_vecReelMatrix = checked(ack.m_vecReelMatrix);
  play.m_iState = ack.m_iState;
  m_vecLineInfo = ack.m_vecLineInfo;
  takeWin(ack.m_iWin, m_iMaxOdds, false);
}

void Vkrn_MainGame::Recv_FreeStartAck(int32_t state, int32_t times) {
  play.m_iFreeGameTotalCnt = play.m_iFreeGameTotalTimes = times;
  takeState(state);
}

void Vkrn_MainGame::Recv_FreeSpinAck(const Vkrn_FreeSpinAck& ack) {
  if (ack.m_iFeatureWin < 0 || ack.m_iFeatureWin > ack.m_iTotalWin) throw Error("the feature is no part of the win");
  play.m_vecReelMatrix = checked(ack.m_vecReelMatrix);
  play.m_iState = ack.m_iState;
  play.m_iFreeGameTotalCnt = ack.m_iFreeGameTotalCnt;
  play.m_iFreeGameRunCnt = ack.m_iFreeGameRunCnt;
  FreeGame->m_spin = ack;
  takeFreeWin(ack.m_iTotalWin, m_iMaxOdds);
}

void Vkrn_MainGame::setUp() {
  FreeGame->reset();
  SndMgr->PlayBGM("BGM_MAIN");
}

void Vkrn_MainGame::playWinSound() {
  bool hasWild = false;
  for (const pX51_LineInfo& win : m_vecLineInfo) {
    if (!voskarn::reachesWild(play.m_vecReelMatrix, win)) continue;
    hasWild = true;
    SndMgr->Play("SE_WILD_WIN");
  }
  if (!hasWild) SlotRound::playWinSound();
}

Routine Vkrn_MainGame::showWins() { return Results->ShowResult(m_vecLineInfo); }

Routine Vkrn_MainGame::freeGames(bool isRecovered) {
  Bars->hideTurboPanel(true);
  Bars->bottom().SetWinMoneyRollingTime(1.5);
  SndMgr->StopMusic();
  return FreeGame->play(isRecovered);
}

void Vkrn_MainGame::clearShow() {
  SlotRound::clearShow();
  Results->Clear();
}
