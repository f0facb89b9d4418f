#include "games/table/ludmire/table/game_app.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/kit/data/records.h"
#include "framework/kit/runtime/game_log.h"

REGISTER_COMPONENT(ludmire::GameApp)

namespace ludmire {

using plexaslib::GameErrorCode;

void GameApp::onStart() {
  kit::App::onStart();
  constexpr int32_t kGameId = 3503;
  constexpr double kAlivePeriod = 30;
  m_cheatPanel->chosen.add({this, &GameApp::cheat});
  link->rules.head = &CommandHead::none;
  link->on<Cmd_JoinedLobbyCompleted>(LUDMIRE_G2U_JOIN_LOBBY_COMPLETE, {this, &GameApp::takeTable});
  link->on<Cmd_GameInfoAck>(LUDMIRE_G2U_GAME_INFO_ACK, {this, &GameApp::takeInfo});
  link->on<Cmd_GameDoubleCardAck>(LUDMIRE_G2U_GAME_DOUBLE_CARD_ACK, {this, [this](const Cmd_GameDoubleCardAck& ack) {
    doubleHistory.clear();
    PushDoubleHistory(ack.mCards);
    m_answer = LUDMIRE_G2U_GAME_DOUBLE_CARD_ACK;
  }});
  link->on<Cmd_GameStartAck>(LUDMIRE_G2U_GAME_START_ACK, {this, &GameApp::takeStart});
  link->on<Cmd_GameSettleAck>(LUDMIRE_G2U_GAME_SETTLE_ACK, {this, &GameApp::takeSettle});
  link->on<Cmd_GameDoubleAck>(LUDMIRE_G2U_GAME_DOUBLE_ACK, {this, &GameApp::takeDouble});
  link->on<Cmd_GameTakeAck>(LUDMIRE_G2U_GAME_TAKE_ACK, {this, &GameApp::takeTake});
  link->on<Cmd_ErrorAck>(LUDMIRE_G2U_ERROR_ACK, {this, &GameApp::refuse});
  link->on<Cmd_CheatkeyAck>(LUDMIRE_G2U_CHEAT_ACK, {this, [](const Cmd_CheatkeyAck& ack) {
    kit::GameLog::Log("cheat ack: " + kit::TraceLog::toStr(ack));
  }});
  link->open(kGameId, "PX_Ludmire");
  invoke({this, [this] { link->send(LUDMIRE_U2G_ALIVE_ACK); }}, kAlivePeriod, kAlivePeriod);
}

void GameApp::cheat(int32_t key) {
  if (key == kSwitchTheme && switchableTheme) {
    theme = (theme + 1) % kThemes;
    kit::GameLog::Log("Switch Theme: " + text::number(theme));
  }
  if (key > 0) link->send(LUDMIRE_U2G_CHEAT_REQ, Cmd_CheatkeyReq{key});
}

void GameApp::PushDoubleHistory(const Bytes& newest) {
  Bytes cards;
  std::ranges::copy_if(newest, std::back_inserter(cards), isCard);
  doubleHistory.insert(doubleHistory.begin(), cards.begin(), cards.end());
  doubleHistory.resize(std::min(doubleHistory.size(), DOUBLE_HISTORY_MAX_LEN));
}

// --- requests

// None is resent: a guess at half the win can look like the one before it.
Routine GameApp::answer(Ludmire_Protocol type) {
  m_answer = -1;
  beRefused = false;
  co_await until({this, [this, type] { return m_answer == type || beRefused; }});
}

Routine GameApp::login() {
  co_await until({this, [this] { return m_beJoined; }});
  link->request(LUDMIRE_U2G_GAME_INFO_REQ, Cmd_GameInfoReq{});
  co_await answer(LUDMIRE_G2U_GAME_INFO_ACK);
  link->request(LUDMIRE_U2G_GAME_DOUBLE_CARD_REQ);
  co_await answer(LUDMIRE_G2U_GAME_DOUBLE_CARD_ACK);
}

Routine GameApp::requestStart() {
  link->request(LUDMIRE_U2G_GAME_START_REQ, Cmd_GameStartReq{uint32_t(bet())})
      .answeredBy({LUDMIRE_G2U_GAME_START_ACK, LUDMIRE_G2U_ERROR_ACK});
  co_await answer(LUDMIRE_G2U_GAME_START_ACK);
}

Routine GameApp::requestSettle() {
  link->request(LUDMIRE_U2G_GAME_SETTLE_REQ, Cmd_GameSettleReq{holds});
  co_await answer(LUDMIRE_G2U_GAME_SETTLE_ACK);
}

Routine GameApp::requestDouble(SEL sel, int32_t stake, GUESS guess) {
  link->request(LUDMIRE_U2G_GAME_DOUBLE_REQ, Cmd_GameDoubleReq{uint32_t(stake), uint8_t(sel), guess});
  co_await answer(LUDMIRE_G2U_GAME_DOUBLE_ACK);
}

Routine GameApp::requestTake() {
  Cmd_GameTakeReq req{settleAck.mWin};
  if (settleAck.mWinJP & WIN_LOCAL_JP) req.mBonusWin += settleAck.mLocalJP;
  if (settleAck.mWinJP & WIN_KIOSK_JP) req.mBonusWin += settleAck.mKioskJP;
  if (doubleAck) {
    req = {doubleAck->mWinValue};
    if (doubleAck->mWinPool & WIN_PASS_BONUS) req.mBonusWin += doubleAck->mPassBonus;
    if (doubleAck->mWinPool & WIN_POOL_BONUS) req.mBonusWin += doubleAck->mPoolBonus;
  }
  link->request(LUDMIRE_U2G_GAME_TAKE_REQ, req);
  co_await answer(LUDMIRE_G2U_GAME_TAKE_ACK);
}

// --- replies

namespace {

void checkHand(const Bytes& cards, uint8_t type) {
  if (cards.size() != kCards || !std::ranges::all_of(cards, isCard) || type > CT_5BARS)
    throw Error("this hand can't be shown");
}

}  // namespace

void GameApp::takeTable(const Cmd_JoinedLobbyCompleted& joined) {
  if (joined.mOddsTable1.size() < kPrizes || joined.mOddsTable2.size() < kPrizes || joined.mRatio < 1)
    throw Error("this table can't be played");
  table = joined;
  m_beJoined = true;
}

void GameApp::takeInfo(const Cmd_GameInfoAck& ack) {
  info = ack;
  levels = betLevels(ack);
  setBetLevel(0);
  m_answer = LUDMIRE_G2U_GAME_INFO_ACK;
}

void GameApp::takeStart(const Cmd_GameStartAck& ack) {
  checkHand(ack.mCard, ack.mCardType);
  if (ack.mHold.size() != kCards) throw Error("no holds for this hand");
  startAck = ack;
  cards = ack.mCard;
  holds = ack.mHold;
  m_answer = LUDMIRE_G2U_GAME_START_ACK;
}

void GameApp::takeSettle(const Cmd_GameSettleAck& ack) {
  checkHand(ack.mCard, ack.mCardType);
  settleAck = ack;
  cards = ack.mCard;
  win = int32_t(ack.mWin);
  m_answer = LUDMIRE_G2U_GAME_SETTLE_ACK;
}

void GameApp::takeDouble(const Cmd_GameDoubleAck& ack) {
  if (!isCard(ack.mCard)) throw Error("this card can't be shown");
  doubleAck = ack;
  m_answer = LUDMIRE_G2U_GAME_DOUBLE_ACK;
}

void GameApp::takeTake(const Cmd_GameTakeAck& ack) {
  info.mKioskJPMin = ack.mKioskJPMin;
  info.mKioskJPMax = ack.mKioskJPMax;
  info.mLocalJPMin = ack.mLocalJPMin;
  info.mLocalJPMax = ack.mLocalJPMax;
  m_answer = LUDMIRE_G2U_GAME_TAKE_ACK;
}

void GameApp::refuse(const Cmd_ErrorAck& ack) {
  if (link->lastRequest() != LUDMIRE_U2G_GAME_START_REQ)
    return link->leaveWith(GameLink::errorText(int32_t(ack.mResult)));
  TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::BET_ERROR));
  beRefused = true;
  beAutoPlay = false;
}

}  // namespace ludmire
