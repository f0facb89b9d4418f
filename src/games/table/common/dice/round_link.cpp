#include "games/table/common/dice/round_link.h"

#include "app/config/game_error_code.h"
#include "app/version.h"
#include "framework/game/core/silent_server.h"
#include "games/table/common/rules/round_records.h"

namespace table {

void RoundData::initNewRound() {
  m_bWaitNextRound = m_bRecvBetErr = m_bFinalBetErr = false;
  m_iTotalBet = m_uiTotalWin = 0;
  m_vecBetAmount = m_vecWinAmount = {};
}

void RoundLink::open() {
  link->rules.head = &CommandHead::none;
  link->admits = {this, &RoundLink::OnCommand};
  reset(GAME_STATE_PREPARE);
  route();
}

void RoundLink::join(int32_t id, std::string name, std::map<uint8_t, std::string> noted) {
  link->open(id, std::move(name), std::make_unique<SilentServer>(std::move(noted)));
}

void RoundLink::reset(EM_GAME_STATE stu) {
  m_iStu = stu;
  restart();
  awaitsBetting = false;
  m_parked = {};
  round = {};
}

CommandHead RoundLink::withOneForYes(Va2::Common::Command& command) {
  CommandHead head = CommandHead::withResult(command);
  --head.result;
  return head;
}

int32_t RoundLink::clientVersion() { return std::stoi(plexaslib::Version::MAJOR); }

void RoundLink::leaveBroken() {
  dgStateErr();
  link->leaveFor(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED);
}

// --- a round

bool RoundLink::offerRound(Callback<void()> take) {
  m_parked = std::move(take);
  round.m_iBetTime = -1;
  round.m_bRecvStopBet = round.m_bRecvDrawing = round.m_bRecvResulting = false;
  if (m_iStu == GAME_STATE_WAIT || awaitsBetting) return NewRound(), true;
  round.m_bWaitNextRound = true;
  report("Recv_GAME_BETTING but waitNextRound");
  return false;
}

void RoundLink::NewRound() {
  if (const auto take = std::exchange(m_parked, {})) take();
  round.initNewRound();
  round.m_bRecvBetting = true;
  dgBetting();
}

void RoundLink::takeUpdate(int32_t millisecondsLeft) {
  round.m_iBettingTime = round.m_iBetTime = millisecondsLeft;
  dgBetUpdate();
}

void RoundLink::takeStop(uint32_t roundNo) {
  if (!_chkRoundNo(roundNo)) return;
  round.m_bRecvStopBet = true;
  dgStopBetting();
}

void RoundLink::takeBetAck(uint32_t roundNo, int32_t result, int32_t total, std::vector<int32_t> amounts) {
  if (!_chkRoundNo(roundNo) || round.m_bRecvBetErr) return;
  round.m_iTotalBet = total;
  round.m_vecBetAmount = std::move(amounts);
  if (result != BET_RESULT_SUCCESS && result != BET_RESULT_NONE) round.m_bRecvBetErr = round.m_bFinalBetErr = true;
  dgBetAck(result == BET_RESULT_SUCCESS, result == BET_RESULT_NONE);
}

}  // namespace table
