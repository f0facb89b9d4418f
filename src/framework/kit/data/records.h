#pragma once

#include "engine/engine.h"
#include "net/wire/command.h"

// The content of a game's command is a record with FIELDS, as net/wire writes it: the fields one after the other, low
// byte first, lists and texts with a 16-bit count. Each text says in FIELDS whether it is narrow or wide.
namespace kit {

// A text that travels wide wherever it stands.
struct wstring {
  std::string str;
  FIELDS(wide(str))
};

// Any record as one line for the log: {seat:3,bets:[10,20],open:True}.
namespace TraceLog {
std::string toStr(const void* value, const FieldType&);
template <class T>
std::string toStr(const T& value) {
  return toStr(&value, typeOf<T>());
}
}  // namespace TraceLog

}  // namespace kit
