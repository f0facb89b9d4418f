#include "games/slots/yarnock2/main_game.h"

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "games/slots/yarnock2/battle_game.h"
#include "games/slots/yarnock2/free_game.h"
#include "games/slots/yarnock2/info_mgr.h"
#include "games/slots/yarnock2/odds_table.h"
#include "games/slots/yarnock2/result_show_mgr.h"
#include "games/slots/yarnock2/rules/local_server.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_MainGame)

using enum YK2_Protocol::Command;

YK2_MainGame::YK2_MainGame() {
  rules.freeStartState = rules.freeState = YK2_Protocol::GAME_STU_FREEGAME;
  rules.jackpotState = YK2_Protocol::GAME_STU_JPGAME;
  rules.limitsAreCredits = true;
  rules.jackpot = {YARNOCK2_U2G_JPGAME_START_REQ, YARNOCK2_U2G_JPGAME_SPIN_REQ, YARNOCK2_U2G_JPGAME_SETTLE_REQ,
                   YARNOCK2_G2U_JPGAME_START_ACK, YARNOCK2_G2U_JPGAME_SPIN_ACK, YARNOCK2_G2U_JPGAME_SETTLE_ACK,
                   YARNOCK2_G2U_BROADCAST_JP_ACK};
  rules.cheerTime = 0;
  rules.lookTime = 1;
  rules.bannerHidesWins = false;
  rules.oddsSounds = {0, 1, 5, 10};
  rules.oddsVolume = 0;
  rules.quietChannels = {1, 2, 7};

  using plexaslib::GameErrorCode;
  using enum ErrorCode;
  refusals = {.messages = {{int32_t(PLAYER_STATE), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_OVER_LINE_BET), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_UNDER_LINE_BET), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_BET_LEVEL), GameErrorCode::BET_ERROR_DATA},
                           {int32_t(PLAYER_MONEY_NOT_ENOUGH_BET), GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
                           {int32_t(PLAYER_BANKRUPTCY), GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
                           {int32_t(PLAYER__MONEY_OVER_MAXGATE), GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM},
                           {int32_t(PLAYER_MONEY_UNDER_MINGATE), GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM}},
              .others = [](int32_t code) { return refusalText(ErrorCode(code)); }};
}

// --- the server

void YK2_MainGame::connect() {
  Link->rules.head = &CommandHead::withCounter;
  Link->on<int32_t, int32_t, YK2_ThemeSettings, YK2_GameSetting, YK2_RecoverData, YK2_ReelInfo, YK2_JPSetting>(
          YARNOCK2_G2U_JOIN_LOBBY_COMPLETE, {this, &YK2_MainGame::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<MainSpinAck>(YARNOCK2_G2U_MAINGAME_SPIN_ACK, {this, &YK2_MainGame::Recv_MainSpinAck});
  onAnswer<FreeSpinAck>(YARNOCK2_G2U_FREEGAME_SPIN_ACK, {this, &YK2_MainGame::Recv_FreeSpinAck});
  for (const auto type : {YARNOCK2_G2U_MAINGAME_SETTLE_ACK, YARNOCK2_G2U_FREEGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &YK2_MainGame::takeState});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(YARNOCK2_U2G_CHEATKEY_REQ, key); }});
  open(YK2_Protocol::kGameID, YK2_Protocol::kGameName, std::make_unique<YK2_LocalServer>());
}

void YK2_MainGame::requestSpin() {
  ask(YARNOCK2_U2G_MAINGAME_SPIN_REQ, YARNOCK2_G2U_MAINGAME_SPIN_ACK, counter(), int32_t(uint16_t(play.m_iBet)));
}

void YK2_MainGame::requestSettle() {
  ask(YARNOCK2_U2G_MAINGAME_SETTLE_REQ, YARNOCK2_G2U_MAINGAME_SETTLE_ACK, counter());
}

void YK2_MainGame::requestFreeSpin() {
  ask(YARNOCK2_U2G_FREEGAME_SPIN_REQ, YARNOCK2_G2U_FREEGAME_SPIN_ACK, counter(), FreeGame->index());
}

void YK2_MainGame::requestFreeSettle() {
  ask(YARNOCK2_U2G_FREEGAME_SETTLE_REQ, YARNOCK2_G2U_FREEGAME_SETTLE_ACK, counter());
}

void YK2_MainGame::Recv_JoinLobbyComplete(int32_t first, int32_t period, const YK2_ThemeSettings& theme,
                                          const YK2_GameSetting& setting, const YK2_RecoverData& recovery,
                                          const YK2_ReelInfo& strips, const YK2_JPSetting& jackpot) {
  if (setting.m_vecBattlePayTable.size() != kKinds) throw Error("the battle's pay table needs a row for each enemy");
  const bool hasBoard = recovery.m_iState == rules.freeState && recovery.m_iFreeIndex != 0;
  if (hasBoard && Kinds::ofServer(recovery.m_vecEnemyLastReel).sum() > kRoom) throw Error("the board is too full");
  play = {.m_iState = recovery.m_iState,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = checked(slot::lastFace(recovery.m_vecLastMatrix)),
          .m_vecCopyForMainFace = checked(slot::lastFace(recovery.m_vecMainMatrix))};
  room = {theme.m_iRatio,    theme.m_iMinBalance, theme.m_iMaxBalance,          withoutFirstZero(theme.m_vecBetLevel),
          jackpot.m_iJPMode, jackpot.m_pjpLevel,  jackpot.m_vecJPBroadcastValue};
  for (const YK2_SymbolOdds& row : setting.m_vecMainSymbolOdds)
    if (!row.m_vecOdds.empty()) m_iMaxOdds = std::max(m_iMaxOdds, row.m_vecOdds[0]);
  m_GameSetting = setting;
  std::ranges::reverse(m_GameSetting.m_vecBattlePayTable);
  m_RecoverData = recovery;
  m_vecMainReel = strips.m_vec_stMainReel;
  beginCount(first, period);
  joinComplete();
}

void YK2_MainGame::Recv_MainSpinAck(const MainSpinAck& ack) {
  FreeGame->m_iHitFree = FreeGame->Wins->m_iHitFree = ack.m_iHitFree;
  takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, ack.m_vecLineInfo, false);
}

void YK2_MainGame::Recv_FreeSpinAck(const FreeSpinAck& ack) {
  FreeGame->take(ack);
  takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, ack.m_vecLineInfo, true);
}

void YK2_MainGame::takeSpin(int32_t win, const std::vector<uint8_t>& face, const std::vector<YK2_LineInfo>& wins,
                            bool isFree) {
  play.m_vecReelMatrix = checked(slot::ChangeReelMatrix(face));
  play.m_vecLineInfo.assign(wins.begin(), wins.end());
  isFree ? takeFreeWin(win, m_iMaxOdds) : takeWin(win, m_iMaxOdds, false);
}

// Only after a refused spin can play go on.
void YK2_MainGame::onRefused(int32_t code, uint8_t type) {
  if (type != YARNOCK2_G2U_MAINGAME_SPIN_ACK) return SlotRound::onRefused(code, type);
  _showError(code);
  spinRefused();
}

// --- the round

// On the pages the battle's rows count on from the last symbol.
void YK2_MainGame::setUp() {
  std::vector<std::vector<int32_t>> odds;
  for (const YK2_SymbolOdds& row : m_GameSetting.m_vecMainSymbolOdds) odds.push_back(row.m_vecOdds);
  odds.resize(YK2_Protocol::Scatter + 1);
  for (const YK2_SymbolOdds& row : m_GameSetting.m_vecBattlePayTable) odds.push_back(row.m_vecOdds);
  InfoMgr->SetInfoOdds(odds);
  OwnInfo->SetInfoPage(room.m_iJPMode);
  OddsTable->SetOdds(m_GameSetting.m_vecBattlePayTable[0]);
  FreeGame->reset();
  FreeGame->Battle->Odds = m_GameSetting.m_vecBattlePayTable;
  SndMgr->PlayBGM("BGM_MAIN");
  WheelMgr->SetReelChain(m_vecMainReel);
}

Routine YK2_MainGame::freeGames(bool isRecovered) {
  Bars->hideTurboPanel(true);
  Bars->bottom().SetWinMoneyRollingTime(1.5);
  Bars->SetAllBtnsDisable(true);
  return FreeGame->play(isRecovered);
}

}  // namespace YK2
