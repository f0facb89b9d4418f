#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/core/routine.h"

namespace eng {

// A question to the app of a provider of sign-ins; co_await it. This device has none of these apps: a port, or a test,
// sets `apps`.
class SignIn {
 public:
  struct Question {
    std::string provider;  // "facebook", "qq", "wechat"
    std::string appId, scope;
    bool isAboutProfile = false;  // who the player is, after the sign-in itself
  };
  using Answer = Callback<void(std::optional<std::string>)>;  // the app's JSON text; none: it is not on this device
  static inline Callback<void(const Question&, Answer)> apps;

  explicit SignIn(const Question&);
  const std::optional<std::string>& answer() const { return m_state->answer; }
  operator Wait() const;

 private:
  struct State {
    bool isDone = false;
    std::optional<std::string> answer;
  };
  std::shared_ptr<State> m_state = std::make_shared<State>();
};

}  // namespace eng
