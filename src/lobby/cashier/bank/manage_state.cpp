#include "lobby/cashier/bank/manage_state.h"

#include <algorithm>
#include <charconv>

#include "app/config/game_config.h"
#include "session/network/client_network.h"

namespace cashier {

static std::string playerAccount() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  return user ? user->userName() : "";
}

MerchantCall call(std::string_view command, MerchantCall::Fields fields, bool isSignedAsSent) {
  if (std::ranges::none_of(fields, [](const auto& field) { return field.first == "PlayerAccount"; }))
    fields.insert(fields.begin(), {"PlayerAccount", playerAccount()});
  return {plexaslib::GameConfig_PX::GetAPIUrl() + std::string(command), fields,
          MerchantCall::Terms{.isSignedAsSent = isSignedAsSent}};
}

Wait answerOf(const Http& sent) { return answerWithin(15, sent); }

bool isOutcomeUnknown(const Http& sent, bool isRead) {
  return sent.status() >= 500 || (!isRead && sent.status() < 400);
}

Routine ask(std::string command, MerchantCall::Fields fields, bool isSignedAsSent, std::optional<MerchantCall>* last) {
  constexpr int kTries = 3;
  for (int tries = 1;; ++tries) {
    *last = call(command, fields, isSignedAsSent);
    co_await answerOf((*last)->request());
    if (!(*last)->code().empty() || tries == kTries) co_return;
    co_await seconds(2 * tries);
  }
}

std::optional<int32_t> wholeIn(std::string_view typed) {
  const size_t first = typed.find_first_not_of(" \t\r\n");
  if (first == typed.npos) return {};
  const char* end = typed.data() + typed.find_last_not_of(" \t\r\n") + 1;
  int32_t value = 0;
  const auto read = std::from_chars(typed.data() + first, end, value);
  return read.ec == std::errc() && read.ptr == end ? std::optional(value) : std::nullopt;
}

}  // namespace cashier

static void logVerdict(const MerchantCall& call) {
  log::write(log::Debug, "Code : " + call.code());
  log::write(log::Debug, "Message : " + call.message());
}

Routine Check_Managestate::Preload_UserState() {
  std::optional<MerchantCall> gate;
  co_await cashier::ask("entityConfig", {{"SetupType", "DepositWithdraw"}, {"PlayerAccount", cashier::playerAccount()}},
                        true, &gate);
  logVerdict(*gate);
  if (!gate->succeeded() || gate->data().kind() != Json::Object) co_return;
  JSON_Data& data = JSON_Data::Instance();
  data.Deposit_Status = cashier::wholeIn(gate->data()["DepositStatus"].text()).value_or(JSON_Data::kClosed);
  data.Withdraw_Status = cashier::wholeIn(gate->data()["WithdrawStatus"].text()).value_or(JSON_Data::kClosed);
  data.Kiosk = gate->data()["Kiosk"].text();
  data.IsGateLoad = true;
  log::write(log::Debug, text::format("Deposit_Status : {0}", {data.Deposit_Status}));
  log::write(log::Debug, text::format("Withdraw_Status : {0}", {data.Withdraw_Status}));
}

Routine Check_Managestate::Preload_EntitySN() {
  std::optional<MerchantCall> info;
  co_await cashier::ask("playeraccountInfo", {}, false, &info);
  logVerdict(*info);
  if (!info->succeeded() || info->data().kind() != Json::Object) co_return;
  const auto number = cashier::wholeIn(info->data()["EntitySN"].text());
  JSON_Data::Instance().entitySN_entitySN = number.value_or(0);
  JSON_Data::Instance().IsEntitySNLoad = number.has_value();
  log::write(log::Debug, text::format("Status : {0}", {number.value_or(0)}));
}

void Check_Managestate::readSettings(const Xml& versionList) {
  const auto setting = [&](const std::string& name) { return versionList.find("(//PXGameConfig)[1]/" + name); };
  if (const Xml floor = setting("WithdrawFloor")) {
    const auto points = cashier::wholeIn(floor.text());
    if (!points) throw Error("WithdrawFloor is no number");
    m_iWithdrawFloor = *points;
  }
  if (const Xml list = setting("WithdrawFloorKioskList")) m_sKioskWithDrawFloorAry = text::split(list.text(), ";");
  if (const Xml url = setting("QuillfenPromoUrl")) m_sQuillfenPromoUrl = url.text();
  if (const Xml words = setting("QuillfenPromoTxt")) m_sQuillfenPromoTxt = words.text();
  if (const Xml list = setting("QuillfenPromoKioskList")) m_sQuillfenPromoKioskAry = text::split(list.text(), ";");
  hasSettings = true;
}
