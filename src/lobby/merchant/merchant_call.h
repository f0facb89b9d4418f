#pragma once

#include <map>
#include <optional>

#include "engine/core/json.h"
#include "engine/service/http.h"

// What the operator's merchant web API wants to see of each request: a digest over all fields in the order of their
// names, with the key that the configuration brings. Never log either.
std::string merchantSign(const std::map<std::string, std::string>& fields);

// For so many seconds; then the request is given up.
eng::Wait answerWithin(double secs, const eng::Http&);

// One request to that API, and its answer.
//
//   MerchantCall call(GameConfig_PX::readAccountInfoURL(), {{"PlayerAccount", name}});
//   co_await call;
//   if (call.succeeded())
//     show(call.data()["Phone"].text());
//   else
//     TopViewModel::Tell(call.problem());
class MerchantCall {
 public:
  using Fields = std::vector<std::pair<std::string, std::string>>;  // in the order in which they are sent
  // AccountOffice: pages that create accounts and set passwords know some operators by another name.
  enum Sender : uint8_t { Operator, AccountOffice };

  struct Terms {
    std::optional<std::string> merchant{};  // none: the configuration's name
    bool isSignedAsSent = false;            // not in the order of the names
  };

  MerchantCall(std::string_view url, const Fields&, Sender = Operator);
  MerchantCall(std::string_view url, const Fields&, const Terms&);
  operator eng::Wait() const { return m_request; }
  const eng::Http& request() const { return m_request; }
  bool done() const { return m_request.done(); }

  bool succeeded() const { return code() == "0"; }
  std::string code() const;     // a refusal's is below 0. Empty: the API could not be reached, or made no sense
  std::string problem() const;  // in the player's words; of a failed transport its own, without the server
  eng::Json data() const { return answer()["Data"]; }
  std::string message() const { return answer()["Message"].text(); }

 private:
  const eng::Json& answer() const;
  std::string transportError() const;
  std::string m_url;
  eng::Http m_request;
  mutable std::optional<eng::Json> m_answer;
};
