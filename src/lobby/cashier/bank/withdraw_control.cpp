/*
 * Takes a withdrawal from the typed points to a shown result. Submit rounds the amount, checks it
 * and starts SendGetOrderCmd, whose answer picks the next step: the merchant's page through
 * API_Connect_First, the web API through API_Connect, or an error that closes the window. After a
 * refused check, onUpdate repeats the check each time it runs until Init clears the form.
 */
#include "lobby/cashier/bank/withdraw_control.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "app/top/show_msg_mask_dn.h"
#include "app/top/top_view_model.h"
#include "lobby/cashier/bank/cashier_window.h"
#include "lobby/cashier/bank/manage_state.h"
#include "lobby/pages/web.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(Withdraw_Control)

void Withdraw_Control::onStart() {
  Init();
  CheckWithdrawFloor();
}

void Withdraw_Control::Init() {
  Score_input->text = Money_text->text = "";
  // Has to be cleared along with the field, or the next onUpdate would check the empty input and
  // bring the warning back.
  auto_verification = false;
  m_WarningTxt->object().setActive(false);
}

void Withdraw_Control::CheckWithdrawFloor() {
  const Check_Managestate& settings = Check_Managestate::Instance();
  const std::string& kiosk = JSON_Data::Instance().Kiosk;
  log::write(log::Info, "Player Kiosk Name = " + kiosk);
  // The configured floor holds for listed kiosks only; the others keep the default of 10.
  if (std::ranges::count(settings.m_sKioskWithDrawFloorAry, kiosk) > 0) m_iWithdrawFloor = settings.m_iWithdrawFloor;
  Score_input->setHint(floorText());
}

std::string Withdraw_Control::floorText() const {
  return text::format("ถอนเงินกรุณา {0} คะเเนนขึ้นไป", {m_iWithdrawFloor});
}

void Withdraw_Control::onUpdate() {
  if (auto_verification) Data_Verification();
}

// Input that is no whole number leaves points empty, and the later tests then fail without reading
// it. With a floor of 10 and 500 points owned, 5 shows the floor text, while 600 shows the general
// warning followed by the 500 available.
bool Withdraw_Control::Data_Verification() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  const auto points = cashier::wholeIn(Score_input->text);
  const bool isTooFew = points && *points < m_iWithdrawFloor;
  const bool isTooMuch = points && user && *points > user->money();
  const bool passes = points && !isTooFew && *points > 0 && user && !isTooMuch;
  m_WarningTxt->text = isTooFew ? floorText() : "กรุณากรอกข้อมูลให้ครบ";
  if (isTooMuch) m_WarningTxt->text += text::format(" มีเพียง {0} คะแนน", {user->money()});
  m_WarningTxt->object().setActive(!passes);
  // Switches the repeated check on but not off: once the input is mended the warning hides, and it
  // returns if the input goes wrong again.
  auto_verification |= !passes;
  return passes;
}

void Withdraw_Control::Score_Verify() {
  const auto points = cashier::wholeIn(Score_input->text);
  if (!points) return;
  // Integer division drops the points that make no whole baht. With 10 points to a baht, for
  // example, 57 becomes 5 baht and the field is rewritten to 50.
  const int32_t baht = *points / cashier::kPointsABaht;
  Score_input->text = std::to_string(baht * cashier::kPointsABaht);
  Money_text->text = text::format("(ถอนคะแนนครั้งนี้ {0} คะแนน\nเท่ากับ {1} บาท)", {Score_input->text, baht});
}

void Withdraw_Control::Play_InputField_Audio() { m_MainUI->AudioMgr->Play(Deposit_AudioMgr::Field); }

void Withdraw_Control::Submit() {
  // Rounding comes first so that the amount checked is the amount ordered; a number that rounding
  // takes below the floor is refused. The passed check also guarantees that the field can be read
  // as a number below.
  Score_Verify();
  if (!Data_Verification()) return m_MainUI->AudioMgr->Play(Deposit_AudioMgr::Refused);
  m_MainUI->submit(SendGetOrderCmd(*cashier::wholeIn(Score_input->text)));
}

void Withdraw_Control::ErrorHandler(const std::string& words) {
  m_MainUI->CloseMainUI();
  TopViewModel::mention(words);
}

Routine Withdraw_Control::SendGetOrderCmd(int32_t points) {
  const Vyrn::Asked order = m_WithdrawNet->SendCreateOrderCmd("Withdraw", points);
  co_await order;
  const Json reply = order.reply();
  // A reply counts as whole if it has a Code and, where the code is 0, also the ReqId and Token
  // that API_Connect needs. Code 0 without a Token thus becomes 999 and ends in the error message,
  // not in a call with missing values.
  const bool isWhole = reply.has("Code") && (order.code() != 0 || (reply.has("ReqId") && reply.has("Token")));
  const int32_t code = isWhole ? order.code() : WithdrawNet::kUnreadable;
  if (!order.answered())
    ErrorHandler(refusalText(order.status()));
  else if (code == WithdrawNet::kByMerchant)
    co_await API_Connect_First(points);
  else if (code == 0)
    co_await API_Connect(reply["ReqId"].text(), reply["Token"].text());
  else
    ErrorHandler(text::format(LocalizationSystem::GetLocalizedValue("id_cashier_order_failed"), {code}));
  Init();
}

Routine Withdraw_Control::API_Connect_First(int32_t points) {
  const MerchantCall call = cashier::call("withdrawal", {{"TransAmount", std::to_string(points)}});
  co_await cashier::answerOf(call.request());
  // The kind is tested before Url is read. A failed call or an empty address gives an empty link,
  // and the result of the call is shown instead of a page.
  const std::string link = call.succeeded() && call.data().kind() == Json::Object ? call.data()["Url"].text() : "";
  if (link.empty()) {
    m_MainUI->showResultOf(call);
  } else {
    openPage(link);
    m_MainUI->CloseMainUI();
  }
}

// A body that is not the expected JSON gives no message instead of an exception, so API_Connect
// can still sort the answer by its status.
static std::optional<std::string> metaMessageOf(const Http& request) try {
  const Json meta = Json::parse(request.body())["meta"];
  return meta.has("message") ? std::optional(meta["message"].text()) : std::nullopt;
} catch (const Error&) {
  return {};
}

Routine Withdraw_Control::API_Connect(std::string reqId, std::string token) {
  log::write(log::Debug, "[Withdraw_Control]onReceiveCreateOrder() --> start API_Connect reqId = " + reqId);
  const std::string url = plexaslib::GameConfig_PX::GetWithdrawAPIUrl();
  log::write(log::Debug, "[Withdraw_Control]API_Connect() --> reqId = " + reqId + "\nurl = " + url);
  const Http request = postForm(url, {{"requestId", reqId}, {"token", token}});
  co_await cashier::answerOf(request);
  const auto message = metaMessageOf(request);
  const std::string error = request.error().empty() ? text::format("status {0}", {request.status()})
                                                    : pX_ShowMsgMaskDN::masked(request.error(), url);
  if (request.status() != 200) log::write(log::Debug, "[Withdraw_Control]API_Connect() --> wwwGate.error = " + error);
  // Success needs both status 200 and a message. What is left is either an unknown outcome, shown
  // as such, or a failure, told in the API's own words if it sent some and otherwise by the
  // transport error or status.
  if (message && request.status() == 200)
    m_MainUI->showResult(Deposit_UIChange::Successful);
  else if (cashier::isOutcomeUnknown(request, message.has_value()))
    m_MainUI->showResult(Deposit_UIChange::Unknown);
  else
    ErrorHandler(
        text::format(LocalizationSystem::GetLocalizedValue("id_cashier_withdraw_failed"), {message.value_or(error)}));
}
