#include "games/slots/common/fever/fever_round.h"

#include "games/slots/common/fever/rules/local_server.h"

using enum FeverProtocol::Command;
using enum FeverProtocol::GameStatus;

FeverRound::FeverRound(int32_t gameID, std::string gameName, pX01_GameSetting offline)
    : m_id(gameID), m_name(std::move(gameName)), m_offline(std::move(offline)) {}

// --- the server

void FeverRound::connect() {
  Link->on<pX01_ThemeSetting, pX01_GameSetting, pX01_RecoverData, int32_t>(G2U_JOIN_LOBBY_COMPLETE,
                                                                           {this, &FeverRound::onJoin});
  onAnswer<pX01_SpinAck>(G2U_SPIN_ACK, {this, &FeverRound::onSpinAck});
  onAnswer<>(G2U_CHARGE_FAILED, {this, [this] { chargeFailed(play.m_vecReelMatrix); }});
  onAnswer<pX01_FeverSpinAck>(G2U_FEVERGAME_SPIN_ACK, {this, &FeverRound::onFeverSpinAck});
  onAnswer<pX01_BonusSpinAck>(G2U_BONUSGAME_SPIN_ACK, {this, &FeverRound::onBonusSpinAck});
  for (const auto type : {G2U_SPIN_SETTLE_ACK, G2U_FEVERGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &FeverRound::takeStatus});
  onAnswer<int32_t, int32_t>(G2U_BONUSGAME_SETTLE_ACK, {this, [this](int32_t status, int32_t lives) {
    bonusLives = lives;
    takeStatus(status);
  }});
  addListeners();
  open(m_id, m_name, std::make_unique<FeverLocalServer>(m_offline));
}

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
  play = {.m_iState = knownStatus(recovery.m_status),
          .m_iRecoveredBet = recovery.m_curLineBet,
          .m_iTotalWin = recovery.m_status == GAME_STU_FEVERGAME ? recovery.m_feverTotalWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {.m_iRatio = std::max(int32_t(theme.m_Ratio), 1),
          .m_iMinBalance = theme.m_minGate,
          .m_iMaxBalance = theme.m_maxGate,
          .m_vecBetLevel = {theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end()},
          .m_pjpLevel = theme.m_pjpLevel};
  std::vector<std::vector<int32_t>> pages = pagesOf(setting.m_vecMainSymbolOdds);
  pages.insert(pages.end(),
               {setting.m_vecAllSameSymbolOdds, setting.m_vecBonusSymbolOdds, setting.m_vecBonusLevelOdds});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void FeverRound::takeStatus(int32_t status) { takeState(knownStatus(status)); }

void FeverRound::onSpinAck(const pX01_SpinAck& ack) {
  takeWins(ack.m_mainReelFace, ack.m_winLines);
  play.m_vecCopyForMainFace = play.m_vecReelMatrix;
  fever = {.m_feverSymbol = ack.m_feverSymbol};
  bonus = {};
  bonusLives = ack.m_remainingBonusGameTimes;
  play.m_iState = knownStatus(ack.m_nextStatus);
  takeWin(ack.m_totalWin, -1, false);
}

void FeverRound::onFeverSpinAck(const pX01_FeverSpinAck& ack) {
  takeWins(ack.m_mainReelFace, ack.m_winLines);
  fever = ack;
  play.m_iState = knownStatus(ack.m_nextStatus);
  takeWin(ack.m_totalWin, -1, true);
}

void FeverRound::onBonusSpinAck(const pX01_BonusSpinAck& ack) {
  if (ack.m_bonusSymbol < FeverProtocol::BONUS_SYMBOL_EXIT || ack.m_bonusSymbol > FeverProtocol::BONUS_SYMBOL_NEXT)
    throw Error("there is no such bonus symbol");
  if (ack.m_level < 0 || ack.m_totalWin < 0) throw Error("a level or a win is below 0");
  bonus = ack;
  takeStatus(ack.m_nextStatus);
}

// --- the round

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
    Bars->count(play.m_iTotalWin, Purse::Rolling);
    if (play.m_iState == GAME_STU_MAINGAME) co_await celebrate();
  }
  if (play.m_iState == GAME_STU_BONUSGAME) co_await bonusGame(false);
  _updUsrMoney();
  releaseBet();
}
