/*
 * Sends the puzzle questions and keeps the answers in data, which the window, the icon and the
 * pictures use. A waiting flag is set with each question and has to be cleared by its answer or
 * refusal, or that kind of question would never go out again. Listeners are called after the data
 * has been brought up to date.
 */
#include "games/fish/brindor4/events/puzzle_network.h"

REGISTER_COMPONENT(Brindor4::EggEvent::PuzzleNetwork)

namespace Brindor4::EggEvent {

using enum Brindor4::Network::C2S_PROTOCOL;
using enum Brindor4::Network::S2C_PROTOCOL;

void PuzzleNetwork::onCreate() {
  m_Link->on<PuzzleInfoAck>(EVENT_PUZZLE_INFO_ACK, {this, &PuzzleNetwork::Recv_PuzzleInfo_Ack})
      .refused({this, [this](int32_t) { data.IsWaitingPuzzleInfoAck = false; }});
  m_Link->onAnswer<PuzzleFinishAck>(EVENT_PUZZLE_FINISH_ACK, {this, &PuzzleNetwork::Recv_Event_FINISH_Ack})
      .refused({this, [this](int32_t) { giveUp(); }});
}

void PuzzleNetwork::Send_PuzzleInfo_Req() {
  if (!std::exchange(data.IsWaitingPuzzleInfoAck, true)) m_Link->send(EVENT_PUZZLE_INFO_REQ);
}

bool PuzzleNetwork::Send_PuzzleFinish_Req(EventItemType type) {
  if (std::exchange(data.IsWaitingFinishAck, true)) return false;
  // Remembered now, because an answer that isn't confirmed takes its award from here, and by then
  // the next puzzle may have begun.
  m_claimed = data.GetPuzzleBonus(type);
  m_Link->request(EVENT_PUZZLE_FINISH_REQ, uint32_t(type)).resent();
  return true;
}

void PuzzleNetwork::Recv_PuzzleInfo_Ack(const PuzzleInfoAck& told) {
  data.IsWaitingPuzzleInfoAck = false;
  data.setServerPuzzleInfo(m_Network->inMoney(told));
  onPuzzles();
}

void PuzzleNetwork::Recv_Event_FINISH_Ack(const PuzzleFinishAck& answer) {
  data.IsWaitingFinishAck = false;
  data._recvEventFinish = m_Network->inMoney(answer);
  const PuzzleInfo& told = data._recvEventFinish.m_stPuzzleInfo;
  // Where the next puzzle has begun, the prize was paid with an answer that is lost.
  const bool isPaid = answer.isConfirmed() || int32_t(told.m_uPuzzleSID) != data.GetPuzzleSID(told.type());
  if (!answer.isConfirmed()) data._recvEventFinish.m_uNewPuzzleAward = uint32_t(m_claimed);
  data.bRecvFinishAck = isPaid;
  // Without a payment the puzzle returns to the server's state and its waiting pieces are dropped.
  // The claim is over either way, so onFinished follows in both cases.
  if (!isPaid) {
    data.SetPuzzleInfo(told, true);
    data.ClearPuzzleGet(told.type());
    onPuzzles();
  }
  onFinished();
}

void PuzzleNetwork::giveUp() {
  data.IsWaitingPuzzleInfoAck = false;
  // Listeners hear of it only if a claim was open; a lost question about the puzzles passes
  // silently.
  if (std::exchange(data.IsWaitingFinishAck, false)) onFinished();
}

}  // namespace Brindor4::EggEvent
