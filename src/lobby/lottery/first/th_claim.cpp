/*
 * Leads the holder of a winning ticket through the claim: it fetches the record, fills the form,
 * asks for confirmation, sends the details and shows the result. m_claim carries the draw, ticket
 * and prize from the first request to the last, so the record must be read before anything is
 * confirmed. While m_Loading is active, neither confirming nor closing does anything.
 */
#include "app/config/game_config.h"
#include "app/text/localization_system.h"
#include "lobby/lottery/first/th_control.h"
#include "lobby/lottery/first/th_panel.h"
#include "session/network/client_network.h"

// Ends a running tween first, so that a page reopened while it folds goes on from its present
// size. Pages are scaled, not deactivated.
static void popUp(Object& page, bool is) {
  tween::killOn(page);
  tween::scale(page, is ? kUnfolded : kFoldedAway, 0.5f);
}

Routine THLottery_UIChange::Get_BigPrize_Info_API(LotteryTicketId ticket) {
  // The ticket number is kept from the caller; the draw and the prize are taken from the reply.
  m_claim.ticketNumber = ticket.ticketnumber;
  const FormFields form{{"DrawNumber", std::to_string(ticket.drawnumber)},
                        {"UserName", ClientNetwork::Instance().m_userClient->userName()},
                        {"TicketNumber", std::to_string(ticket.ticketnumber)}};
  // Filled through the pointer during the wait. The variable lives in the routine's own frame, so
  // it is still there when the answer comes.
  bool succeeded = false;
  co_await askLotteryApi({plexaslib::GameConfig_PX::GetLotteryTicketAPIUrl() + "ReadLotteryBigPrizeInfo",
                          form,
                          "BigPrize Info",
                          {this, &THLottery_UIChange::RecordBigPrize_Processjson}},
                         &succeeded);
  succeeded ? setBusy(false) : giveUp();
}

void THLottery_UIChange::RecordBigPrize_Processjson(const Json& reply) {
  constexpr const char* kPrizes[]{"รางวัลที่1", "รางวัลเลขใกล้เคียง"};
  constexpr const char* kStates[]{"กรุณาเลือกธนาคาร ชื่อบัญชี เลขบัญชี",
                                  "ข้อมูลส่งเรียบร้อยใช้เวลาดำเนินงาน7วันเงินรางวัล จะโอนไปยังเลขบัญชีที่กรอกไว้",
                                  "เงินรางวัลส่งเรียบร้อย กรุณาตรวจสอบเงินได้เข้าบัญชีหรือไม่"};
  // Another code ends here without opening the page, while a success that lacks the draw's number
  // counts as an error.
  if (reply["Code"].whole() != 0) return;
  const Json record = reply["Data"];
  if (!record.has("DrawNumber")) throw Error("no record of a claim");
  m_claim.drawNumber = int32_t(record["DrawNumber"].whole());
  m_claim.winPrize = int32_t(record["WinPrize"].whole());
  m_BigPrizeDrawInfo->text = std::to_string(m_claim.drawNumber) + " / ";
  // As size_t a negative prize becomes a huge number, so one comparison keeps both ends of the
  // table. The amount is divided by ten: a WinMoney of 60000 shows as 6000 THB.
  if (size_t(m_claim.winPrize) < std::size(kPrizes))
    m_BigPrizeDrawInfo->text +=
        text::format("{0} ({1} THB)", {kPrizes[m_claim.winPrize], record["WinMoney"].whole() / 10});

  if (const auto state = size_t(record["State"].whole()); state < std::size(kStates)) {
    const bool isOpen = state == THTicketInfo::Unclaimed;
    // An unclaimed ticket is filled from an object that holds just an empty telephone number, so
    // the form starts blank; otherwise it shows what was sent.
    const Json stored = isOpen ? Json::object().set("UserTelNo", "") : record;
    // Option 0 is the prompt and not a bank, which is why SubmitBigPrizeInfo() refuses the value
    // 0.
    m_BigPrizeBank_dropdown->options.at(0) = LocalizationSystem::GetLocalizedValue("id_bankName");
    m_BigPrizeBank_dropdown->value = int(stored["UserBank"].whole());
    m_BigPrizeUserRealName_input->text = stored["UserRealName"].text();
    m_BigPrizeUserAccount_input->text = stored["UserBankAccountID"].text();
    // A record without a telephone number leaves the field as it is.
    if (stored["UserTelNo"].kind() != Json::None) m_BigUserTelNo_input->text = stored["UserTelNo"].text();
    // The form can be edited while the prize is unclaimed; after that it is there to be read.
    m_BigPrizeBank_dropdown->interactable = m_BigPrizeUserRealName_input->interactable =
        m_BigPrizeUserAccount_input->interactable = m_BigUserTelNo_input->interactable =
            m_BigPrizeSubmitBtn->interactable = isOpen;
    const std::string description = record["Description"].text();
    // The service's own description goes before the built-in text for the state.
    m_BigPrizeDescription->text = description.empty() ? kStates[state] : description;
  }
  m_BigPrizeInfoPage->setActive(true);
}

void THLottery_UIChange::SubmitBigPrizeInfo() {
  // With one field missing, the question does not open, and the description line asks for the
  // rest.
  if (m_BigPrizeBank_dropdown->value == 0 || m_BigPrizeUserRealName_input->text.empty() ||
      m_BigPrizeUserAccount_input->text.empty() || m_BigUserTelNo_input->text.empty()) {
    AudioMgr->Play(LotteryAudioMgr::warning);
    m_BigPrizeDescription->text = "กรุณากรอกข้อมูลให้ครบ";
    return;
  }
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  popUp(*m_BigPrizeSubmitConfirmPage, true);
  // The mask stays on through the question, the wait and the result, until one of the closing
  // methods or Cancel takes it off.
  m_Mask->setActive(true);
}

void THLottery_UIChange::CancelBigPrizeInfo() {
  LotteryAudioMgr::click();
  popUp(*m_BigPrizeSubmitConfirmPage, false);
  m_Mask->setActive(false);
}

void THLottery_UIChange::ConfirmBigPrizeInfo() {
  if (m_Loading->activeSelf()) return;  // a second touch while the question folds away
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  popUp(*m_BigPrizeSubmitConfirmPage, false);
  THLottery_Control& control = THLottery_Control::Instance();
  // Set before the request goes out, so that the answer finds its receiver.
  control.m_cbLotteryBigPrizeAck = {this, &THLottery_UIChange::GetBigPrizeResultCb};
  control.SendLotteryBigPrizeInfoReq({m_claim.drawNumber, m_claim.ticketNumber, m_claim.winPrize,
                                      m_BigPrizeUserRealName_input->text, m_BigPrizeBank_dropdown->value,
                                      m_BigPrizeUserAccount_input->text, m_BigUserTelNo_input->text});
  awaitAnswer();
}

void THLottery_UIChange::GetBigPrizeResultCb(int32_t, int32_t, int32_t, int32_t iResult) {
  // Ends the wait that ConfirmBigPrizeInfo() began with awaitAnswer(), whatever the result.
  answered();
  if (iResult != kLotteryDone) log::write(log::Info, "Get BigPrize Failed & Result = " + std::to_string(iResult));
  popUp(iResult == kLotteryDone ? *m_BigPrizeSubmitSuccessPage : *m_BigPrizeSubmitFailPage, true);
  m_Loading->setActive(false);
  if (iResult == kLotteryDone) THLottery_Control::Instance().m_cbCheckTicket();
}

// Serves whichever result page is passed in, and closes the form behind it as well.
void THLottery_UIChange::closeResult(Object& result) {
  AudioMgr->Play(LotteryAudioMgr::openUI);
  popUp(result, false);
  m_Mask->setActive(false);
  m_BigPrizeInfoPage->setActive(false);
}

void THLottery_UIChange::OnClickBigPrizeCloseBtn() {
  if (m_Loading->activeSelf()) return;  // the back key reaches through the mask
  LotteryAudioMgr::click();
  // Folds all three without asking which is open; for one that is already folded, the tween ends
  // where it began.
  for (const Ref<Object>& page : {m_BigPrizeSubmitConfirmPage, m_BigPrizeSubmitSuccessPage, m_BigPrizeSubmitFailPage})
    popUp(*page, false);
  m_BigPrizeInfoPage->setActive(false);
  m_Mask->setActive(false);
}
