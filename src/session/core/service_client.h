/*
 * Gives the application its end of one service, while the session feeds in commands and states; it
 * begins as STOPPED, so nothing can be sent until RUNNING is reported.
 */
#pragma once

#include "net/client/service_client.h"

namespace Va2::User::Detail {

class ServiceClient final : public IServiceClientForUser {
 public:
  ServiceClient(IUserClient& userClient, Types::ServiceType type) : m_userClient(userClient), m_type(type) {}
  void SendCommand(const Command&) override;
  void AddCommandHandler(CommandHandler) override;
  void RemoveCommandHandler(const CommandHandler& handler) override { m_commandHandlers.remove(handler); }
  Types::ServiceType serviceType() const override { return m_type; }
  eng::Ref<IUserClient> userClient() const override { return m_userClient; }
  Types::ServiceUserState userState() const override { return m_state; }
  void userState(Types::ServiceUserState) override;
  // There is one such handler at a time: a new one replaces the old, whereas command handlers add
  // up.
  void changeStateHandler(ChangeStateHandler handler) override { m_changeStateHandler = std::move(handler); }
  // State and handlers stay; only the way to the session is cut.
  void Disconnect() override { m_userClient = nullptr; }
  void OnCommand(const Command&);

 private:
  eng::Ref<IUserClient> m_userClient;
  Types::ServiceType m_type;
  eng::Event<Command&> m_commandHandlers;
  ChangeStateHandler m_changeStateHandler;
  Types::ServiceUserState m_state = Types::ServiceUserState::STOPPED;
};

}  // namespace Va2::User::Detail
