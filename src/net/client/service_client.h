#pragma once

#include "net/client/user_client.h"

namespace Va2::User {

using ChangeStateHandler = eng::Callback<void(Types::ServiceUserState)>;

// A feature's line to one of the operator's services, from IUserClient::CreateServiceClient. It sends only while the
// service runs, as the base server announces it. A new session needs new ones.
class IServiceClientForUser : public eng::Thing {
 public:
  virtual void SendCommand(const Command&) = 0;
  virtual void AddCommandHandler(CommandHandler) = 0;
  virtual void RemoveCommandHandler(const CommandHandler&) = 0;
  virtual Types::ServiceType serviceType() const = 0;
  virtual eng::Ref<IUserClient> userClient() const = 0;  // none once the session has ended
  virtual Types::ServiceUserState userState() const = 0;
  virtual void userState(Types::ServiceUserState) = 0;  // a feature that knows it to run need not wait
  virtual void changeStateHandler(ChangeStateHandler) = 0;
  virtual void Disconnect() = 0;
};

}  // namespace Va2::User
