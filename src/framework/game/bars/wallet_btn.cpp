#include "framework/game/bars/wallet_btn.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "engine/core/json.h"
#include "engine/service/http.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/machine_id_transfer.h"

using plexaslib::GameErrorCode;

namespace {

Http postMachine(const std::string& url) {
  const auto& machine = PX_MachineIDTransfer::Instance().m_machineIDToUserNameAck;
  return http::post(
      url,
      "machine_nid=" + http::escape(machine.m_sMachine_nid) + "&machine_pwd=" + http::escape(machine.m_sMachine_pwd),
      {{"Content-Type", "application/x-www-form-urlencoded"}});
}

void tellPlayer(std::string_view message, Callback<void()> yes = {}) {
  using Top = TopViewModel;
  Top::Instance().ShowMessageUI(Top::MessageUI_Priority::Critical,
                                yes ? Top::MessageUI_BtnType::YesNo : Top::MessageUI_BtnType::OnlyConfirm, message,
                                yes);
}
std::string aboutWallet(uint32_t code) {
  const PX_MachineIDTransfer& t = PX_MachineIDTransfer::Instance();
  return text::format(GameErrorCode::GetMsg(code),
                      {t.m_machineIDToUserNameAck.m_sMachine_nid, t.m_walletIDBindUserNameAck.m_sUser_nid});
}

// Replies hold a text that is no JSON: from its first word to the next quote it comes out.
std::string cutOut(std::string& reply, std::string_view beginsWith) {
  const size_t from = reply.find(beginsWith);
  if (from == std::string::npos) return "";
  const std::string cut = reply.substr(from, reply.find('"', from) - from);
  reply.erase(from, cut.size());
  return cut;
}

}  // namespace

void PX_TopBarQRCodeBtn::OnClick() {
  if (PX_MachineIDTransfer::Instance().m_bMachineIDTransferMode && !m_talk.running()) m_talk = start(bind());
}

Routine PX_TopBarQRCodeBtn::bind() {
  PX_MachineIDTransfer& t = PX_MachineIDTransfer::Instance();
  const Http answer = postMachine(t.GetUrlWithWalletIDBindUserName());
  co_await answer;
  if (!answer.error().empty()) {
    tellPlayer(answer.error());
  } else {
    std::string reply = answer.body();
    const std::string page = cutOut(reply, "http");
    try {
      const Json j = Json::parse(reply);
      t.m_walletIDBindUserNameAck = {{j["resultCode"].text(), j["resultMessage"].text()},
                                     j["yn_board"].text(),
                                     j["machine_nid"].text(),
                                     j["user_nid"].text(),
                                     page};
    } catch (const Error& e) {
      log::write(log::Warning, std::string("the wallet's answer can't be read: ") + e.what());
    }
  }
  const auto& ack = t.m_walletIDBindUserNameAck;
  if (ack.m_sYn_board == "N" && !t.GetUrlWithQRCode().empty())
    BarHost::get().open(BarHost::QrCode, t.GetUrlWithQRCode());
  int64_t code = 0;
  if (ack.m_sYn_board != "Y" || !text::parse(ack.m_resultInfo.m_sResultCode, code)) co_return;
  if (code != 0 || ack.m_sUser_nid.empty())
    tellPlayer(ack.m_resultInfo.m_sResultMessage);
  else
    tellPlayer(aboutWallet(GameErrorCode::LOBBY_ASK_WALLET_UNBIND),
               {this, [this] { m_talk = start(OnWalletUnbind()); }});
}

Routine PX_TopBarQRCodeBtn::OnWalletUnbind() {
  PX_MachineIDTransfer& t = PX_MachineIDTransfer::Instance();
  const Http answer = postMachine(t.GetUrlWithWalletIDUnBindUserName());
  co_await answer;
  if (!answer.error().empty()) {
    tellPlayer(answer.error());
    co_return;
  }
  std::string reply = answer.body(), message = cutOut(reply, "transfer"), result;
  try {
    const Json j = Json::parse(reply);
    result = j["resultCode"].text();
    if (message.empty()) message = j["resultMessage"].text();
  } catch (const Error&) {
    message.clear();
  }
  int64_t code = 0;
  if (!text::parse(result, code)) co_return;
  tellPlayer(code != 0 ? "Error: " + message : aboutWallet(GameErrorCode::LOBBY_WALLET_UNBIND_RESULT));
}

REGISTER_COMPONENT(PX_TopBarQRCodeBtn)
