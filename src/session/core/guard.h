#pragma once

#include "engine/core/clock.h"
#include "net/client/user_client.h"

namespace Va2::User::Detail {

// Calls the application. What it throws goes to the handler, or into the log where there is none, and the session goes
// on: a game's mistake must not cost the player the connection.
template <class F>
void tell(const ExceptionHandler& handler, std::string_view callback, F&& call) {
  try {
    call();
  } catch (const std::exception& e) {
    if (handler) return handler(e);
    eng::log::write(eng::log::Failure, std::string(callback) + " throw: " + e.what());
  }
}

// An older server may leave out the last fields of a command, which then read as zeros. Where that would make up money,
// a result or whose game it is, the command must say all of it, or it changes nothing.
template <class T>
T whole(Command& command) {
  T value = command.ReadObject<T>();
  if (command.underrun()) throw Serialization::SerializationException("it is too short");
  return value;
}

}  // namespace Va2::User::Detail
