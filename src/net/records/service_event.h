#pragma once

#include "net/records/service.h"

namespace Va2::User {

// A short notice that a game or a service pushes into the player's session. They travel as lists.
struct ServiceEvent {
  Types::ServiceEventType serviceEventType = Types::ServiceEventType::UNKNOWN_FAIL;
  Types::ServiceType type = Types::ServiceType::UNDEF;  // the service that it is about
  Serialization::ByteBlock buffer;                      // the service's own
  FIELDS(serviceEventType, type, buffer)
};

}  // namespace Va2::User
