#include "games/arcade/mobrel/table/game_app.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(mobrel::GameApp)

namespace mobrel {

using plexaslib::GameErrorCode;

void GameApp::onStart() {
  kit::App::onStart();
  constexpr int32_t kGameId = 3701;
  m_cheatPanel->chosen.add({this, [this](int32_t key) {
    if (key >= CHEAT_NONE) link->send(MOBREL_U2G_CHEATKEY_REQ, Cmd_CheatKeyReq{key});
  }});
  link->on<Cmd_JoinedLobbyComplete>(MOBREL_G2U_JOIN_LOBBY_COMPLETE, {this, &GameApp::takeTable});
  link->on<Cmd_GameInfoAck>(MOBREL_G2U_GAME_INFO_ACK, {this, &GameApp::takeInfo});
  link->on<Cmd_FstRollAck>(MOBREL_G2U_FST_ROLL_ACK, {this, [this](const Cmd_FstRollAck& ack) { takeRoll(0, ack); }});
  link->on<Cmd_SndRollAck>(MOBREL_G2U_SND_ROLL_ACK, {this, [this](const Cmd_SndRollAck& ack) { takeRoll(1, ack); }});
  link->on<>(MOBREL_G2U_CHARGE_FAILED_ACK, {this, [this] {
    TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
    beChargeFailed = true;
  }});
  for (const auto type : {MOBREL_G2U_SETTLE_ACK, MOBREL_G2U_BONUS_SETTLE_ACK})
    link->on<Cmd_SettleAck>(type, {this, [this, type](const Cmd_SettleAck& ack) {
      m_stamp = ack.m_iStamp;
      m_nextBonusValue = int32_t(ack.m_nextBonusValue);
      m_answer = type;
    }});
  link->on<Cmd_BonusRollAck>(MOBREL_G2U_BONUS_ROLL_ACK, {this, [this](const Cmd_BonusRollAck& ack) {
    m_bonusAck = ack;
    totalWin = ack.m_uTotalWin;
    m_answer = MOBREL_G2U_BONUS_ROLL_ACK;
  }}).head(&CommandHead::none);
  link->open(kGameId, "PX_Mobrel");
}

// --- the bet

void GameApp::recoverBet(int32_t singleBet) {
  const auto level = std::ranges::find(kBetLevels, singleBet);
  if (level != kBetLevels.end()) curBetLevelIndex = int(level - kBetLevels.begin());
}

bool GameApp::tryBet(int32_t singleBet) const {
  const BetRefusal refusal = refusalOf(singleBet, link->money(), m_joinedLobbyCmp);
  if (refusal == BetRefusal::None) return true;
  const auto code = refusal == BetRefusal::NoCoins    ? GameErrorCode::ERRORID_COIN_NOT_ENOUGH
                    : refusal == BetRefusal::AboveMax ? GameErrorCode::EXPIRE_MAX_CREDIT
                                                      : GameErrorCode::BET_ERROR;
  TopViewModel::Tell(GameErrorCode::GetMsg(code));
  return false;
}

// --- the server

Routine GameApp::answer(Mobrel_Protocol type) {
  m_answer = -1;
  beChargeFailed = false;
  co_await until({this, [this, type] { return m_answer == type || beChargeFailed; }});
}

Routine GameApp::login() {
  co_await until({this, [this] { return m_beJoined; }});
  link->request(MOBREL_G2U_GAME_INFO_REQ, CLIENT_VERSION).resent();
  co_await answer(MOBREL_G2U_GAME_INFO_ACK);
}

Routine GameApp::requestRoll(size_t roll) {
  const std::vector<int32_t> bets(kFields, singleBet());
  const Mobrel_Protocol reply = roll == 0 ? MOBREL_G2U_FST_ROLL_ACK : MOBREL_G2U_SND_ROLL_ACK;
  GameLink::Request& request =
      roll == 0 ? link->request(MOBREL_U2G_FST_ROLL_REQ, Cmd_FstRollReq{m_stamp, 0, bets})
                : link->request(MOBREL_U2G_SND_ROLL_REQ, Cmd_SndRollReq{m_stamp, 0, 0, bets, m_holds});
  request.answeredBy({reply, MOBREL_G2U_CHARGE_FAILED_ACK}).resent();
  co_await answer(reply);
}

Routine GameApp::requestBonus() {
  link->request(MOBREL_U2G_BONUS_ROLL_REQ).resent();
  co_await answer(MOBREL_G2U_BONUS_ROLL_ACK);
}

Routine GameApp::requestSettle() {
  const bool hadBonus = rollAck().m_beEnterBonus;
  link->request(hadBonus ? MOBREL_U2G_BONUS_SETTLE_REQ : MOBREL_U2G_SETTLE_REQ).resent();
  co_await answer(hadBonus ? MOBREL_G2U_BONUS_SETTLE_ACK : MOBREL_G2U_SETTLE_ACK);
}

void GameApp::takeTable(const Cmd_JoinedLobbyComplete& table) {
  if (table.m_iSpecialBet.size() != kCorners || table.m_iRatio < 1) throw Error("this table can't be played");
  m_joinedLobbyCmp = table;
  m_nextBonusValue = int32_t(table.m_nextBonusValue);
  m_beJoined = true;
}

void GameApp::takeInfo(const Cmd_GameInfoAck& info) {
  const auto isSymbol = [](int8_t symbol) { return symbol > 0 && symbol <= SYMBOL_JOKER; };
  if (info.m_cInsideSym.size() != kReels || info.m_cUpBetSym.size() != kCorners ||
      !std::ranges::all_of(info.m_cUpBetSym, isSymbol))
    throw Error("this table can't be shown");
  const Str_RecoverData& left = info.m_objRecoverData;
  if (left.m_iRecoverState > RECOVER_STATE_NONE) left.check(left.roll());
  m_gameInfoAck = info;
  m_stamp = info.m_iStamp;
  m_answer = MOBREL_G2U_GAME_INFO_ACK;
}

void GameApp::takeRoll(size_t roll, const RollAck& ack) {
  if (gameState != (roll == 0 ? FST_PLAYING : SND_PLAYING)) return;
  ack.check(roll);
  setRoll(roll, ack);
  if (roll == 0) m_holds = ack.m_cHold;
  m_answer = roll == 0 ? MOBREL_G2U_FST_ROLL_ACK : MOBREL_G2U_SND_ROLL_ACK;
}

void GameApp::setRoll(size_t roll, const RollAck& ack) {
  m_rollAck[roll] = ack;
  m_roll = roll;
  totalWin = ack.m_iChanceWin;
}

}  // namespace mobrel
