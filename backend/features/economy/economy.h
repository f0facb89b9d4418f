#pragma once

#include "backend/core/feature.h"
#include "net/wire/sequence.h"

// The finance service, which is three hosts on one seat, and the inventory service.
namespace backend::economy {

std::unique_ptr<GameHost> prizeBox(Seat&);
std::unique_ptr<GameHost> scratchCards(Seat&);
std::unique_ptr<GameHost> treasureChests(Seat&);
std::unique_ptr<GameHost> inventory(Seat&);

constexpr uint32_t ore = 1001, coal = 1002, ingot = 1003, slag = 1004, steel = 1005;  // the kinds of items
bool giveItems(Account&, uint32_t kind, uint8_t count);                               // false: no slot is free

DateTime dateIn(const Seat&, int days);

inline Frame frameWith(const Va2::Common::Command& command) {
  return {command.type(), {command.contentData().begin(), command.contentData().end()}};
}

template <class Type, class Item, class Extends = Va2::Types::EmptyType>
void sendList(Seat& seat, Type type, const std::vector<Item>& items, const Extends& extends = {}) {
  const auto send = [&seat](Va2::Common::Command& piece) { seat.send(frameWith(piece)); };
  Va2::SequenceCommandSender<Item, Extends>(send, type).Send(items, extends);
}

}  // namespace backend::economy
