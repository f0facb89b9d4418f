/*
 * Turns the replies of the second lottery's service into state in MMLottery_Data and calls the
 * screens. Opening the session asks for settings and draw infos; the infos decide which draw is
 * main and which is last, and whether the icon and window are made, shown or hidden. Each reply
 * with infos leads to a request for the server's time, whose answer corrects the window's
 * countdowns. Draws, buffer and time are stored before the screens are called, since these read
 * them from there.
 */
#include "lobby/lottery/second/mm_control.h"

#include "app/main/game_app.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/lottery/second/mm_panel.h"
#include "session/core/guard.h"

REGISTER_COMPONENT(MMLottery_Control)

using namespace Va2::Protocols;
using Va2::User::Detail::whole;

MMLottery_Control& MMLottery_Control::Instance() {
  static Ref<MMLottery_Control> known;
  return pX_TheOne(known, "Second Lottery");
}

void MMLottery_Control::askForDraws() {
  send(Command(MM_LOTTERY_U2S_GET_DRAW_SETTING_REQ));
  send(Command(MM_LOTTERY_U2S_GET_DRAW_INFO_REQ));
}

void MMLottery_Control::SendLotteryServerTimeReq() { send(Command(MM_LOTTERY_U2S_GET_SERVER_TIME_REQ)); }

void MMLottery_Control::SendLotteryPrizeReq(const LotteryTicketId& ticket) {
  send(Command(MM_LOTTERY_U2S_GET_PRIZE_REQ, ticket));
}

void MMLottery_Control::SendLotteryBigPrizeInfoReq(const LotteryTicketId& ticket, int32_t winPrize) {
  send(
      Command(MM_LOTTERY_U2S_GET_SPECIAL_PRIZE_DATA_REQ, std::array{ticket.drawnumber, ticket.ticketnumber, winPrize}));
}

void MMLottery_Control::SendLotteryBigPrizeUpdateReq(const MMLottery_Claim& claim) {
  send(Command(MM_LOTTERY_U2S_UPDATE_SPECIAL_PRIZE_DATA_REQ, claim));
}

// Ends what belongs to the session: its data and the entries in this class's own three lists, so
// that later events do not call the old screens.
void MMLottery_Control::onClose() {
  MMLottery_Data::Release();
  m_cbLotteryBufferAck.clear();
  m_cbLotteryOpenBtn.clear();
  m_cbLotteryDailyComfirm.clear();
}

// A reply whose type has no case here is ignored.
void MMLottery_Control::_OnLotteryServiceCommand(Command& reply) {
  MMLottery_Data& data = MMLottery_Data::Instance();
  switch (reply.type()) {
    case MM_LOTTERY_S2U_GET_DRAW_SETTING_ACK:
      data.m_vecLotteryDrawSetting = whole<std::vector<MMLottery_LotteryDrawSetting>>(reply);
      return settingsCame();
    case MM_LOTTERY_S2U_GET_DRAW_INFO_ACK:
      data.m_vecLotteryInfo = whole<std::vector<MMLottery_LotteryInfo>>(reply);
      cbLotteryInfo();
      return infosCame();
    case MM_LOTTERY_S2U_GET_PRIZE_ACK:
      return onPrize(reply);
    case MM_LOTTERY_S2U_GET_SERVER_TIME_ACK:
      return cbLotteryServerTime(reply.ReadString(Va2::Common::StringType::NARROW));
    case MM_LOTTERY_S2U_REMIND_GET_TICKET:
      return m_cbLotteryGetTicketAck(whole<LotteryReminder>(reply));
    case MM_LOTTERY_S2U_GET_BUFFER_ACK:
      // The service sends the gate before the buffer, while m_cbLotteryBufferAck passes the buffer
      // first.
      const auto [draw, gate, buffer] = whole<std::array<int32_t, 3>>(reply);
      return cbLotteryBuffer(draw, gate, buffer);
  }
}

void MMLottery_Control::cbLotteryInfo() {
  using Info = MMLottery_LotteryInfo;
  MMLottery_Data& data = MMLottery_Data::Instance();
  stopAsking();
  data.chooseDraws();
  // A main draw in Waiting or later becomes the last one and leaves the main place empty: main 2
  // and last 1 turn into main -1 and last 2.
  if (data.state(true) >= Info::Waiting) data.iLastDrawIndex = std::exchange(data.iMainDrawIndex, -1);
  log::write(log::Debug, text::format("MainDraw:{0}  LastDraw:{1}", {data.iMainDrawIndex, data.iLastDrawIndex}));
  for (const bool isMain : {true, false}) {
    const bool isOn = data.state(isMain) >= Info::Announced && data.state(isMain) <= Info::Taking;
    // A draw outside Announced to Taking is not shown. Its index is cleared before hasDraw() is
    // asked below.
    if (!isOn) (isMain ? data.iMainDrawIndex : data.iLastDrawIndex) = -1;
    // The log's words mean "active" and "not active".
    log::write(log::Debug, std::string(isMain ? "MainDraw " : "LastDraw ") + (isOn ? "活動中" : "不在活動中"));
  }

  // Once made, the icon and window are kept and just shown or hidden.
  if (m_LotteryIcon && m_LotteryWindow) {
    if (!data.hasDraw()) m_LotteryWindow->get<MMLottery_InGameUIChange>()->CloseLotteryUI();
    showIcon(data.hasDraw());
  } else if (data.hasDraw()) {
    makeIconAndWindow();
    start(WaitAllPageClose());
    // Asked for after the icon is made, since cbLotteryBuffer() calls nobody while
    // m_cbLotteryBufferAck has no listener.
    send(Command(MM_LOTTERY_U2S_GET_BUFFER_REQ));
  }
  // The answer makes the window compare its countdowns with the draws just stored, and one whose
  // draw or state has changed runs out.
  SendLotteryServerTimeReq();
}

void MMLottery_Control::cbLotteryBuffer(int32_t drawNumber, int32_t gate, int32_t buffer) {
  log::write(log::Debug, "DrawNumber = " + std::to_string(drawNumber));
  log::write(log::Debug, "iBufferGatePer10000 = " + std::to_string(gate));
  log::write(log::Debug, "iBufferPercentPer10000 = " + std::to_string(buffer));
  MMLottery_Data::Instance().m_iBufferNow = buffer;
  MMLottery_Data::Instance().m_iBufferGate = gate;
  // A buffer above the gate is stored but not shown.
  if (buffer > gate || !m_cbLotteryBufferAck) return;
  // A lowered gate is the day's bonus. Outside a ready game it is offered by pop-up; in a game the
  // button's own frame check presents it.
  if (gate != kWholeTicket && !GameApp::isGameReady()) m_cbLotteryDailyComfirm();
  m_cbLotteryBufferAck(buffer, gate);
}

void MMLottery_Control::cbLotteryServerTime(const std::string& time) {
  log::write(log::Debug, "Get MY_LOTTERY_S2U_GET_SERVER_TIME_ACK" + time);
  MMLottery_Data::Instance().m_sServerTimes = time;
  if (m_LotteryWindow) m_LotteryWindow->get<MMLottery_InGameUIChange>()->UpdateServerTime();
}

// Looks once a frame. The call at the end lets the button appear and offer the bonus.
Routine MMLottery_Control::WaitAllPageClose() {
  while (!GameIconController::CheckAllPageClose()) co_await frame();
  m_cbLotteryOpenBtn();
}
