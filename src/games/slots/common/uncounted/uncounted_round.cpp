#include "games/slots/common/uncounted/uncounted_round.h"

#include "games/slots/common/rules/bets.h"
#include "games/slots/common/rules/narrowed.h"
#include "games/slots/common/rules/rows_from_top.h"

using plexaslib::GameErrorCode;

UncountedRound::UncountedRound(CommandType chargeFailed) : m_chargeFailed(chargeFailed) {
  rules.freeStartState = rules.freeState = GAME_STU_FREEGAME;
  rules.jackpotState = GAME_STU_JPGAME;
  rules.jackpot = {U2G_JPGAME_START_REQ, U2G_JPGAME_SPIN_REQ,   U2G_JPGAME_SETTLE_REQ, G2U_JPGAME_START_ACK,
                   G2U_JPGAME_SPIN_ACK,  G2U_JPGAME_SETTLE_ACK, G2U_BROADCAST_JP_ACK};
  rules.wheelRaisesBet = false;
}

std::string UncountedRound::errorText(int32_t code) const {
  const bool isOfBet = (code <= -2 && code >= -4) || (code <= -11 && code >= -13);
  return GameErrorCode::GetMsg(isOfBet ? GameErrorCode::BET_ERROR_DATA
                                       : GameErrorCode::DISCONNECTED_GAME_SERVER_DISCONNECT) +
         text::format("(# {0} )", {code});
}

void UncountedRound::connect() {
  onAnswer<int32_t>(G2U_SPIN_SETTLE_ACK, {this, &UncountedRound::takeState});
  onAnswer<>(m_chargeFailed, {this, [this] { chargeFailed(play.m_vecReelMatrix); }});
  Cheats->chosen.add({this, [this](int32_t key) {
    if (!takeScreenKey(key)) Link->send(U2G_CHEAT_REQ, key);
  }});
}

void UncountedRound::requestSpin() {
  ask(U2G_SPIN_REQ, G2U_SPIN_ACK, play.m_iBet, lines()).answeredBy({G2U_SPIN_ACK, m_chargeFailed});
}

void UncountedRound::requestFreeSpin() {
  ask(U2G_FREEGAME_SPIN_REQ, G2U_FREEGAME_SPIN_ACK).answeredBy({G2U_FREEGAME_SPIN_ACK, m_chargeFailed});
}

void UncountedRound::setUpBets() {
  SlotRound::setUpBets();
  m_iplayBetPre = firstBet();
}

void UncountedRound::onBetChanged() {
  constexpr int kBetChannel = 2;
  SndMgr->playOn(kBetChannel,
                 play.m_iBet > std::exchange(m_iplayBetPre, play.m_iBet) ? "INCREASE_BTN" : "DECREASE_BTN");
}

slot::Face UncountedRound::checked(const std::vector<int32_t>& reelByReel) const {
  return checked(slot::narrowed(reelByReel));
}

slot::Face UncountedRound::checkedRows(const std::vector<int32_t>& fromTheTop) const {
  return checked(slot::lastFace(slot::narrowed(fromTheTop), &slot::from_top::faceOf));
}
