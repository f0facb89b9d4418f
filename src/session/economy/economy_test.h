/*
 * Provides the fixture for tests of the economy code against a simulated backend. SetUp() fixes
 * the clock, captures the trace, logs in and opens the services before it notes the starting
 * balance. Tests then run frames, collect event names through note() and events(), and build hex
 * payloads with bytes() and list(). TearDown() fails a test if the server has complaints.
 */
#pragma once

#include "net/wire/hex.h"
#include "session/core/player_test.h"
#include "session/core/user_client.h"
#include "session/economy/inventory_model.h"

namespace Va2::User {

// A player at the backend's finance and inventory services. `traced` has the trace lines.
struct EconomyTest : Player, testing::Test {
  // Switches the services on, which the plain UserClient reports as disabled. A test can clear
  // isEnabled to see the other case.
  struct Session : Detail::UserClient {
    using UserClient::UserClient;
    bool IsServiceEnabled(Types::ServiceType) const override { return isEnabled; }
    bool isEnabled = true;
  };

  EconomyTest() : Player({.features = {"economy"}}) {}
  std::shared_ptr<IUserClient> newSession() override { return session = std::make_shared<Session>(*this); }
  void SetUp() override {
    eng::Clock::simulate(1748829600000, 8 * 60);  // as the backend's
    Morwen::Tracer::TraceHandler = [this](std::string_view line) { traced += std::string(line) + "\n"; };
    logIn(true);
    ASSERT_TRUE(untilTold("connected"));
    user->SendCommandToBase(Command(215));  // the platform's login, with which the services open
    frames(0.1);
    // Read after the login, so gained() counts just what the test itself brings in.
    money = server.money();
  }
  void TearDown() override {
    // The handler captures this fixture and must not outlive it.
    Morwen::Tracer::TraceHandler = nullptr;
    EXPECT_EQ(server.complaints(), std::vector<std::string>());
  }

  void OnServiceCommand(Types::ServiceType, Command&) override {}
  void settle() { frames(0.4); }
  template <class... A>
  void note(eng::Event<A...>& event, std::string word) {
    event.add([this, word] { heard += (heard.empty() ? "" : " ") + word; });
  }
  std::string events() {  // since the last question
    settle();
    return std::exchange(heard, "");
  }
  bool wasTraced(std::string_view text) const { return traced.find(text) != traced.npos; }
  int64_t gained() { return server.money() - money; }
  template <class... T>
  static std::string bytes(const T&... fields) {
    Command command;
    (command.WriteObject(fields), ...);
    return hex(command.contentData());
  }
  template <class Item, class... Extends>
  std::string list(const std::vector<Item>& items, const Extends&... extends) {  // newer than any of the backend's
    const SequenceCommandHeader header{m_serial += 10, true, uint16_t(items.size())};
    // The header already carries the number of items, so the list's own count, its first four hex
    // digits, is cut off.
    return bytes(header) + bytes(items).substr(4) + bytes(extends...);
  }

  std::shared_ptr<Session> session;
  std::string heard, traced;
  int64_t money = 0;

 private:
  uint32_t m_serial = 100;
};

}  // namespace Va2::User
