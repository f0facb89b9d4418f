/*
 * Posts signed forms to the merchant web API and reads its replies. The constructor sends the
 * request, with the signature and the merchant's name as headers. Wait with answerWithin before
 * asking for answer(), code() or problem(): the first answer() is kept, even an empty one.
 */
#include "lobby/merchant/merchant_call.h"

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/top/show_msg_mask_dn.h"
#include "app/top/top_view_model.h"
#include "engine/service/crypto.h"

using plexaslib::GameConfig_PX;
using plexaslib::GameErrorCode;

// Fields a=1 and b=2 are digested as "a=1&b=2&PrivateKey=" plus the key, and the digest is given
// as base64. Values go in unescaped here, whereas the form sent escapes them.
static std::string signInOrder(const MerchantCall::Fields& fields) {
  std::string all;
  for (const auto& [name, value] : fields) all += name + "=" + value + "&";
  all += "PrivateKey=" + GameConfig_PX::GetAPIPrivateKey();
  return crypto::base64(crypto::digest(crypto::Sha256, all));
}

// The map sorts the names, so b=1 and a=2 are signed as a=2&b=1 whatever order they were added in.
std::string merchantSign(const std::map<std::string, std::string>& fields) {
  return signInOrder({fields.begin(), fields.end()});
}

// At the deadline the request is cancelled, but the wait itself still ends through done(), so the
// caller goes on with a finished request.
Wait answerWithin(double secs, const Http& sent) {
  return until([request = sent, end = Clock::now() + secs]() mutable {
    if (!request.done() && Clock::now() >= end) request.cancel();
    return request.done();
  });
}

// The account office knows two of the merchants by a shorter name; other names, and other senders,
// get the configured one unchanged.
static std::string merchantName(MerchantCall::Sender sender) {
  const std::string name = GameConfig_PX::GetAPImerchantName();
  if (sender == MerchantCall::AccountOffice) {
    if (name == "VizaRorureri101") return "VizaRorureri";
    if (name == "BrevantTest") return "Brevant";
  }
  return name;
}

MerchantCall::MerchantCall(std::string_view url, const Fields& fields, Sender sender)
    : MerchantCall(url, fields, Terms{.merchant = merchantName(sender)}) {}

MerchantCall::MerchantCall(std::string_view url, const Fields& fields, const Terms& terms) : m_url(url) {
  std::string form;
  for (const auto& [name, value] : fields)
    form += (form.empty() ? "" : "&") + http::escape(name) + "=" + http::escape(value);
  // The form keeps the order of the fields as given. The signature follows that order only with
  // isSignedAsSent, otherwise the sorted one, and a missing merchant falls back to the operator's
  // name.
  m_request =
      http::post(url, form,
                 {{"Content-Type", "application/x-www-form-urlencoded"},
                  {"sign", terms.isSignedAsSent ? signInOrder(fields) : merchantSign({fields.begin(), fields.end()})},
                  {"merchantName", terms.merchant.value_or(merchantName(Operator))}});
}

std::string MerchantCall::transportError() const {
  return m_request.error().empty() ? text::format("status {0}", {m_request.status()}) : m_request.error();
}

const Json& MerchantCall::answer() const {
  if (m_answer) return *m_answer;
  // Stored before the attempt, so a failure leaves an empty value and later calls neither parse
  // nor log again.
  m_answer.emplace();
  try {
    if (m_request.status() != 200) throw Error(transportError());
    const Json read = Json::parse(m_request.body());
    int64_t code = 0;
    // A body counts as an answer if it is an object with a numeric Code. A code other than 0 is
    // logged, but the answer is kept for the caller.
    if (read.kind() != Json::Object || !text::parse(read["Code"].text(), code)) throw Error("there is no code in it");
    if (code) log::write(log::Info, text::format("Code : {0}, Message : {1}", {code, read["Message"].text()}));
    m_answer = read;
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("The merchant web API gave no answer: ") + e.what());
  }
  return *m_answer;
}

std::string MerchantCall::code() const { return answer()["Code"].text(); }

std::string MerchantCall::problem() const {
  if (m_request.status() != 200) return pX_ShowMsgMaskDN::masked(transportError(), m_url);
  int64_t code = 0;
  const bool isRefusal = text::parse(this->code(), code);
  // The API's codes are looked up with their sign turned: -12 asks for message 12. Where no code
  // could be read, the message for a lost connection is given.
  return GameErrorCode::GetMsg(isRefusal ? uint32_t(-code) : uint32_t(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
}
