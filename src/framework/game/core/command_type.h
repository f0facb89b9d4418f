#pragma once

#include "net/wire/command.h"

// A command's number, from whichever enumeration a game has for it.
struct CommandType {
  uint8_t value;
  template <class T>
    requires std::is_enum_v<T> || std::is_integral_v<T>
  CommandType(T type) : value(uint8_t(type)) {}
  operator uint8_t() const { return value; }
};

// A command of these values in this order: numbers at their own width, lists with their count, records with FIELDS.
template <class... A>
Va2::Common::Command commandOf(CommandType type, const A&... content) {
  Va2::Common::Command command(type.value);
  (command.WriteObject(content), ...);
  return command;
}
