/*
 * Passes a question to `apps`; the first answer counts. The shared state lets an answer come after
 * the SignIn is gone.
 */
#include "engine/service/sign_in.h"

namespace eng {

SignIn::SignIn(const Question& question) {
  const Answer take = [state = m_state](std::optional<std::string> text) {
    if (!std::exchange(state->isDone, true)) state->answer = std::move(text);
  };
  apps ? apps(question, take) : take(std::nullopt);
}

SignIn::operator Wait() const {
  return until([state = m_state] { return state->isDone; });
}

}  // namespace eng
