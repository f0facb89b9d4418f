#pragma once

#include "engine/test/driver.h"
#include "games/slots/common/round/slot_round.h"

// A slot on its local server, for tests: it has joined, and waits for Spin.
struct LocalSlot {
  explicit LocalSlot(std::string_view folder);

  eng::Driver d;
  SlotRound& round;
  ReelSet& reels;

  void spin(int32_t cheatKey = 0);
  void playOut();  // presses Start and Take until it waits for Spin again
  void reach(SlotRound::Step);
  // The next reply of this number is a result of 0, the counter that is due, and this.
  template <class... A>
  void forge(CommandType type, const A&... content) {
    replace(type, [=, this] { return commandOf(type, 0, round.Link->count.now, content...); });
  }
  template <class... A>  // that reply comes now, asked for or not
  void answer(CommandType type, const A&... content) {
    receive(commandOf(type, 0, round.Link->count.now, content...));
  }
  void receive(GameLink::Command);
  bool asks(CommandType request);  // within a minute, and waits for the answer
  double secondsToStopOn(const slot::Face&);
  bool shows(const slot::Face&) const;
  static bool tells(std::string_view message);

 protected:
  void replace(uint8_t type, Callback<GameLink::Command()>);  // the next reply of this number
};
