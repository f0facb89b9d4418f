#pragma once

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/arcade/common/caldrith_machine/game_app.h"

namespace caldrith_machine {

// A machine against its local server, which the test may set up for a second before it answers.
struct LocalTable : eng::Driver {
  explicit LocalTable(std::string_view folder) : Driver(folder) {
    until([this] { return app().link->localServer() != nullptr; });
  }

  GameApp& app() const { return *scene::one<GameApp>(); }
  GameData& data() const { return *app().data; }
  FakeServer& server() const { return static_cast<FakeServer&>(*app().link->localServer()); }
  std::string credit() { return read("TopBar/Credit/Number"); }

  void awaitSight(const char* path) {
    ASSERT_TRUE(until([&] { return sees(path); }, 120)) << path;
  }
  void awaitBetting() {
    const uint32_t before = m_played;
    ASSERT_TRUE(until([&] { return data().roundNo > before && sees("CountDown"); }, 120));
    m_played = data().roundNo;
    run(2);
  }
  void bet(int slot) { tap("Slots/Slot " + std::to_string(slot)); }

  template <class Record>
  void fromServer(Caldrith_Protocol type, const Record& record) {
    Va2::Common::Command command = app().edition.server.wire.write(type, record);
    command.ResetContentPosition();
    app().link->receive(command);
  }

 private:
  uint32_t m_played = 0;
};

}  // namespace caldrith_machine
