#include "framework/game/round/round_link.h"

#include "app/version.h"
#include "entry/visit.h"
#include "framework/game/core/silent_server.h"

namespace betting {

void RoundData::initNewRound(uint32_t roundNo) {
  m_uiRoundNo = roundNo;
  m_bWaitNextRound = m_isFound = m_hasOldBet = m_bRecvBetErr = m_bFinalBetErr = false;
  m_bRecvBetting = false;
  m_step = Open;
  m_iTotalBet = m_uiTotalWin = 0;
  m_vecBetAmount = m_vecWinAmount = {};
}

RoundLink::Held RoundLink::s_held;

void RoundLink::open() {
  if (s_held.visit != Visit::number()) s_held = {};
  link->rules.head = &CommandHead::none;
  reset(GAME_STATE_PREPARE);
  route();
}

void RoundLink::join(int32_t id, std::string name, std::map<uint8_t, std::string> noted) {
  link->open(id, std::move(name), std::make_unique<SilentServer>(std::move(noted)));
}

void RoundLink::reset(EM_GAME_STATE stu) {
  m_iStu = stu;
  m_recvOrder = {};
  awaitsBetting = false;
  m_parked = {};
  m_room = {};
  m_played = 0;
  round = {};
}

CommandHead RoundLink::withOneForYes(Va2::Common::Command& command) {
  CommandHead head = CommandHead::withResult(command);
  --head.result;
  return head;
}

int32_t RoundLink::clientVersion() { return std::stoi(plexaslib::Version::MAJOR); }

bool RoundLink::takeRoom(uint32_t roundNo, std::optional<int64_t> room) {
  if (!m_recvOrder.takes(Order::JOIN_ROOM, roundNo)) return false;
  m_room = room;
  round.m_uiRoundNo = roundNo;
  round.m_isFound = true;
  recallBets();
  return true;
}

// --- a round

void RoundLink::offerRound(uint32_t roundNo, int32_t milliseconds, Callback<void()> take) {
  if (!opens(roundNo)) return;
  m_parked = {roundNo, milliseconds, std::move(take)};
  round.m_iBetTime = -1;
  if (m_iStu == GAME_STATE_WAIT || awaitsBetting) return NewRound();
  report("Recv_GAME_BETTING but waitNextRound");
}

int32_t RoundLink::parkedTime() const {
  return round.m_iBetTime >= 0 ? round.m_iBetTime : m_parked ? m_parked->milliseconds : 0;
}

void RoundLink::NewRound() {
  if (m_parked) round.m_iBettingTime = parkedTime();
  initRound();
  round.m_bRecvBetting = true;
  dgBetting();
}

bool RoundLink::joinParked(int32_t leastTime) {
  const bool isWorthIt = takesBets() && parkedTime() > leastTime;
  if (isWorthIt) NewRound();
  return isWorthIt;
}

// Of a round that was found here counts also what came while the table was being set up.
void RoundLink::watchRound() {
  if (!round.m_isFound || m_parked) initRound();
  round.m_isFound = false;
  round.m_bWaitNextRound = true;
}

void RoundLink::beginBetting() {
  round.m_bRecvBetting = false;
  m_played = round.m_uiRoundNo;
}

void RoundLink::initRound() {
  const auto parked = std::exchange(m_parked, {});
  round.initNewRound(parked ? parked->roundNo : round.m_uiRoundNo);
  recallBets();
  if (parked) parked->take();
}

void RoundLink::recallBets() {
  if (s_held.room != m_room || s_held.roundNo != round.m_uiRoundNo) return;
  round.m_hasOldBet = s_held.total > 0;
  round.m_iTotalBet = s_held.total;
  round.m_vecBetAmount = s_held.amounts;
}

void RoundLink::holdBets(int32_t total, std::vector<int32_t> amounts) {
  if (m_room && !link->isLocal()) s_held = {Visit::number(), m_room, round.m_uiRoundNo, total, amounts};
  round.m_iTotalBet = total;
  round.m_vecBetAmount = std::move(amounts);
}

void RoundLink::takeUpdate(uint32_t roundNo, int32_t millisecondsLeft) {
  constexpr int32_t kWorthJoining = 5000;
  if (m_recvOrder.isNewer(roundNo) && !standing().isInRound && millisecondsLeft >= kWorthJoining)
    offerRound(roundNo, millisecondsLeft, [] {});
  if (!takesBets() && m_recvOrder.step() != Order::JOIN_ROOM) return;
  round.m_iBettingTime = round.m_iBetTime = millisecondsLeft;
  dgBetUpdate();
}

void RoundLink::takeStop(uint32_t roundNo) {
  if (follows(Order::STOP_BETTING, roundNo)) closeBets();
}

void RoundLink::closeBets() {
  if (round.reach(RoundData::Closed)) dgStopBetting();
}

bool RoundLink::takeDraw(uint32_t roundNo) {
  if (!follows(Order::DRAW, roundNo) || !showsRound()) return false;
  if (!round.isClosed()) report("bet state - onRecv_GAME_DRAWING(), stu = RECV_STOP_BETTING befStu = INIT");
  closeBets();
  round.reach(RoundData::Drawn);
  return true;
}

bool RoundLink::takeResult(uint32_t roundNo, int32_t totalWin) {
  if (roundNo == s_held.roundNo) s_held = {};
  if (!follows(Order::RESULT, roundNo)) return false;
  if (!showsRound()) return dgWonUnseen(totalWin), false;
  round.m_uiTotalWin = totalWin;
  round.reach(RoundData::Paid);
  return true;
}

bool RoundLink::seesDraw(uint32_t roundNo) {
  const bool isKnown = m_recvOrder.knows(Order::DRAW, roundNo);
  const bool isSeen = takeDraw(roundNo);
  if (!isSeen && !isKnown) Send_DrawingAck();
  return isSeen;
}

bool RoundLink::seesResult(uint32_t roundNo, int32_t totalWin) {
  const bool isOwed = roundNo == round.m_uiRoundNo && !m_recvOrder.knows(Order::RESULT, roundNo);
  const bool isSeen = takeResult(roundNo, totalWin);
  if (!isSeen && isOwed) Send_ResultAck();
  return isSeen;
}

// An answer may come when the draw is on show, and counts all the same.
void RoundLink::takeBetAck(uint32_t roundNo, BetAnswer answer, int32_t total, std::vector<int32_t> amounts) {
  const bool isLate = m_parked || !standing().isInRound;  // the next one has opened
  if (!_chkRoundNo(roundNo) || round.m_bRecvBetErr || isLate) return;
  holdBets(total, std::move(amounts));
  if (answer == BetAnswer::Taken && total == 0) answer = BetAnswer::NoBet;
  if (answer != BetAnswer::Taken) s_held = {};
  if (answer == BetAnswer::Refused) round.m_bRecvBetErr = round.m_bFinalBetErr = true;
  dgBetAck(answer);
}

// To a final bet that came too late the answer names the bet that stands, from the last report.
RoundLink::BetAnswer RoundLink::answerOf(int32_t result, int32_t total) {
  using Tables = bet_result::Tables;
  if (result == Tables::BET_RESULT_SUCCESS || (result == Tables::BET_RESULT_ERROR_TIMING && total > 0))
    return BetAnswer::Taken;
  return result == Tables::BET_RESULT_NONE ? BetAnswer::MayBeSentAgain : BetAnswer::Refused;
}

}  // namespace betting
