/*
 * Carries commands between the session and the handlers of one service, sending only while the
 * service runs, and calls each handler through tell(), so that one that throws does not keep the
 * next from hearing.
 */
#include "session/core/service_client.h"

#include "session/core/guard.h"

namespace Va2::User::Detail {

using Types::ServiceUserState;

void ServiceClient::SendCommand(const Command& command) {
  if (!m_userClient) return;
  if (m_state == ServiceUserState::RUNNING) return m_userClient->SendCommandToService(m_type, command);
  Morwen::Tracer::WriteError("Service is not available!!!");
  Morwen::Tracer::WriteInfo("service type : " + std::string(eng::enumName(m_type)));
}

void ServiceClient::AddCommandHandler(CommandHandler handler) { m_commandHandlers.add(std::move(handler)); }

void ServiceClient::userState(ServiceUserState state) {
  if (state == ServiceUserState::UNCHANGED) return;
  // Stored before the handler is called, so that a handler that sends at once is judged by the new
  // state.
  m_state = state;
  if (m_changeStateHandler) tell(nullptr, "ChangeStateHandler", [&] { m_changeStateHandler(state); });
}

void ServiceClient::OnCommand(const Command& command) {
  const auto handlers = m_commandHandlers.handlers();
  for (const CommandHandler& handler : handlers) {
    Command own = command.Clone();  // what one of them reads is still there for the next
    tell(nullptr, "ServiceClient::OnCommand()", [&] { handler(own); });
  }
}

}  // namespace Va2::User::Detail
