#pragma once

#include "table.h"

namespace backend::caldrith_machine {

// One player at a Caldrith machine. In a game's first theme the server seats the player, in its second the player
// chooses a room, which then has a password for friends.
class Host : public GameHost {
 public:
  Host(Seat& seat, Machine machine) : GameHost(seat), m_machine(machine) {}
  void joined() override;
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;

 protected:
  virtual std::vector<Table*> rooms(int count) = 0;

 private:
  Table* table() const { return static_cast<Table*>(m_seat.room); }
  bool choosesRoom() const { return m_seat.themeIndex() > 0; }
  JOIN_ROOM_ERROR_CODE enter(const Cmd_JoinRoomReq&);
  void listRooms();
  void wish(uint32_t cheatKey);
  Machine m_machine;
};

template <Machine machine>
class HostOf : public Host {
 public:
  explicit HostOf(Seat& seat) : Host(seat, machine) {}

 private:
  struct Room : Table {
    explicit Room(Site site) : Table(std::move(site), machine) {}
  };
  std::vector<Table*> rooms(int count) override {
    const auto all = roomsOf<Room>(m_seat, count);
    return {all.begin(), all.end()};
  }
};

std::vector<Theme> themesOf(const std::string& game);

}  // namespace backend::caldrith_machine
