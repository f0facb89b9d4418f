/*
 * Finds a request's handler by its type, and hands each reply to the client or, if set, to
 * `replied`.
 */
#include "framework/game/core/local_server.h"

#include "framework/game/core/cmd_sender.h"

void LocalServer::receive(Command& request) {
  if (const auto handler = m_handlers.find(request.type()); handler != m_handlers.end()) handler->second(request);
}

void LocalServer::reply(Command command) {
  if (!replied) return pX_cmdSender::Instance().SendToClientCommand(std::move(command));
  command.ResetContentPosition();
  replied(command);
}
