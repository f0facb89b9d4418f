#include "games/slots/common/fever/fever_round.h"

#include "framework/game/core/result_codes.h"
#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/common/fever/rules/local_server.h"

using enum FeverProtocol::Command;
using enum FeverProtocol::GameStatus;

FeverRound::FeverRound(int32_t gameID, std::string gameName, pX01_GameSetting offline)
    : m_id(gameID), m_name(std::move(gameName)), m_offline(std::move(offline)) {
  rules.freeStartState = rules.freeState = rules.jackpotState = -1;  // it has neither
  rules.lines = FeverProtocol::kLines;
}

// --- the server

static int32_t known(int32_t status) {
  if (status < GAME_STU_MAINGAME || status > GAME_STU_BONUSGAME) throw Error("there is no such status");
  return status;
}

void FeverRound::connect() {
  Link->on<pX01_ThemeSetting, pX01_GameSetting, pX01_RecoverData, int32_t>(G2U_JOIN_LOBBY_COMPLETE,
                                                                           {this, &FeverRound::onJoin});
  onAnswer<pX01_SpinAck>(G2U_SPIN_ACK, {this, &FeverRound::onSpinAck});
  Link->on<>(G2U_CHARGE_FAILED, {this, [this] { spinRefused(); }});
  onAnswer<pX01_FeverSpinAck>(G2U_FEVERGAME_SPIN_ACK, {this, &FeverRound::onFeverSpinAck});
  onAnswer<pX01_BonusSpinAck>(G2U_BONUSGAME_SPIN_ACK, {this, &FeverRound::onBonusSpinAck});
  for (const auto type : {G2U_SPIN_SETTLE_ACK, G2U_FEVERGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &FeverRound::takeStatus});
  onAnswer<int32_t, int32_t>(G2U_BONUSGAME_SETTLE_ACK, {this, [this](int32_t status, int32_t lives) {
                                                          bonusLives = lives;
                                                          takeStatus(status);
                                                        }});
  Link->refused.add({this, [this](int32_t code, uint8_t) {
                       spinRefused();
                       Link->leaveWith(game_result::textOf(code, GameLink::errorText(code)));
                     }});
  Cheats->chosen.add({this, &FeverRound::cheat});
  open(m_id, m_name, std::make_unique<FeverLocalServer>(m_offline));
}

void FeverRound::cheat(int32_t key) { Link->send(U2G_CHEAT_REQ, key); }

void FeverRound::requestSpin() {
  ask(U2G_SPIN_REQ, G2U_SPIN_ACK, play.m_iTotalBet, FeverProtocol::kLines)
      .answeredBy({G2U_SPIN_ACK, G2U_CHARGE_FAILED});
}

void FeverRound::onJoin(const pX01_ThemeSetting& theme, const pX01_GameSetting& setting,
                        const pX01_RecoverData& recovery, const int32_t&) {
  const slot::Face face = checked(recovery.m_mainReelFace);
  settings = setting;
  fever = {.m_feverSymbol = recovery.m_feverSymbol};
  bonus = {.m_level = recovery.m_bonusGameLevel, .m_totalWin = recovery.m_bonusGameTotalWin};
  bonusLives = recovery.m_remainingBonusGameTimes;
  play = {.m_iState = known(recovery.m_status),
          .m_iRecoveredBet = recovery.m_curLineBet,
          .m_iTotalWin = recovery.m_status == GAME_STU_FEVERGAME ? recovery.m_feverTotalWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {.m_iRatio = std::max(int32_t(theme.m_Ratio), 1),
          .m_iMinBalance = theme.m_minGate,
          .m_iMaxBalance = theme.m_maxGate,
          .m_vecBetLevel = {theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end()},
          .m_pjpLevel = theme.m_pjpLevel};
  std::vector<std::vector<int32_t>> pages;
  for (const pX01_GameOdds& odds : setting.m_vecMainSymbolOdds)
    pages.push_back({odds.m_odds5Symbol, odds.m_odds4Symbol, odds.m_odds3Symbol});
  pages.insert(pages.end(),
               {setting.m_vecAllSameSymbolOdds, setting.m_vecBonusSymbolOdds, setting.m_vecBonusLevelOdds});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void FeverRound::takeStatus(int32_t status) { takeState(known(status)); }

void FeverRound::takeWins(const std::vector<int32_t>& face, const std::vector<pX01_WinLine>& wins) {
  play.m_vecLineInfo = Results->linesOf(wins);
  play.m_vecReelMatrix = checked(face);
}

void FeverRound::onSpinAck(const pX01_SpinAck& ack) {
  takeWins(ack.m_mainReelFace, ack.m_winLines);
  play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  fever = {.m_feverSymbol = ack.m_feverSymbol};
  bonus = {};
  bonusLives = ack.m_remainingBonusGameTimes;
  play.m_iState = known(ack.m_nextStatus);
  takeWin(ack.m_totalWin, -1, false);
}

void FeverRound::onFeverSpinAck(const pX01_FeverSpinAck& ack) {
  takeWins(ack.m_mainReelFace, ack.m_winLines);
  fever = ack;
  play.m_iState = known(ack.m_nextStatus);
  takeWin(ack.m_totalWin, -1, true);
}

void FeverRound::onBonusSpinAck(const pX01_BonusSpinAck& ack) {
  if (ack.m_bonusSymbol < FeverProtocol::BONUS_SYMBOL_EXIT || ack.m_bonusSymbol > FeverProtocol::BONUS_SYMBOL_NEXT)
    throw Error("there is no such bonus symbol");
  if (ack.m_level < 0 || ack.m_totalWin < 0) throw Error("a level or a win is below 0");
  bonus = ack;
  takeStatus(ack.m_nextStatus);
}

slot::Face FeverRound::checked(const std::vector<int32_t>& ofServer) const {
  slot::Face face;
  for (const int32_t symbol : ofServer) face.push_back(symbol > 0 && symbol < slot::kNoCell ? uint8_t(symbol) : 0);
  return checked(std::move(face));
}

// --- the round

void FeverRound::setUp() { Reels->endFever(); }

Routine FeverRound::resume() {
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  const int32_t status = play.m_iState;
  if (status != GAME_STU_MAINGAME) restoreRound();
  Link->ready();
  if (status == GAME_STU_FEVERGAME) co_await feverGame(true);
  if (play.m_iState == GAME_STU_BONUSGAME) co_await bonusGame(status == GAME_STU_BONUSGAME);
  if (status == GAME_STU_MAINGAME) co_return;
  _updUsrMoney();
  releaseBet();
}

Routine FeverRound::conclude() {
  requestSettle();
  onStopped();
  co_await answer();
  if (play.m_iState == GAME_STU_FEVERGAME) {
    co_await feverGame(false);
  } else if (play.m_iTotalWin > 0) {
    co_await showLines();
    Bars->AddMoney(play.m_iTotalWin);
    if (play.m_iState == GAME_STU_MAINGAME) co_await celebrate();
  }
  if (play.m_iState == GAME_STU_BONUSGAME) co_await bonusGame(false);
  _updUsrMoney();
  releaseBet();
}

Routine FeverRound::showLines() {
  return Results->showLines(play.m_vecReelMatrix, play.m_vecLineInfo,
                            {this, [this, sum = int32_t(0)](int index) mutable {
                               sum += play.m_vecLineInfo[size_t(index)].m_iLineWin;
                               Bars->bottom().SetWinMoneyNow(sum);
                               onLine(index);
                             }});
}
