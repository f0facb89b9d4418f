#pragma once

#include "net/wire/sequence.h"
#include "session/core/guard.h"

// What the economy's models share in reading their services' commands.
namespace Va2::User::Detail {

// True when this piece completes the list. One that is cut short throws: it would make up items.
template <class Item, class Extends>
bool completes(SequenceCommandReceiver<Item, Extends>& receiver, Command& piece) {
  const bool isLast = receiver.Receive(piece);
  if (piece.underrun()) throw Serialization::SerializationException("it is too short");
  return isLast;
}

template <class Item, class Extends>
std::vector<Item> takeList(SequenceCommandReceiver<Item, Extends>& receiver) {
  std::vector<Item> items;
  receiver.AssignTo(items);
  receiver.Reset();
  return items;
}

template <class E>
std::string nameOrNumber(E value) {
  const std::string_view name = eng::enumName(value);
  return name.empty() ? std::to_string(int64_t(value)) : std::string(name);
}

inline std::string truthText(bool value) { return value ? "True" : "False"; }

inline DateTime deviceTime() { return {eng::Clock::ticks()}; }

}  // namespace Va2::User::Detail
