#pragma once

#include "net/wire/hex.h"
#include "session/community/message_client.h"
#include "session/core/player_test.h"

namespace Va2::User {

// A player in a game whose friends, mail and chat the test's side of the services drives.
struct CommunityTest : Player, testing::Test {
  void SetUp() override {
    play();
    messages = Message::MessageClient::of(*user);
  }
  // What the message service tells in its older protocol.
  template <class Type, class T>
  void tellLegacy(Type type, const T& content) {
    push("service1", 64, hex(Command(type, content).Frame(false)));
  }
  // The commands that the client has sent there since the last question: "208:<content>" each.
  std::string sent(std::string_view key = "service1<0") {
    std::string all;
    const auto entries = server.journal(key);
    for (size_t& i = m_read[std::string(key)]; i < entries.size(); ++i) {
      const std::string& text = entries[i].text;
      const int type = std::stoi(text.substr(0, 2), nullptr, 16);
      all += (all.empty() ? "" : " ") + std::to_string(type) + ":" + text.substr(6);
    }
    return all;
  }
  WbLegacy::Protocols::UserName self() const { return {user->nickname(), user->accountId()}; }
  template <class T>
  static std::string bytes(const T& record) {
    return hex(Command(0, record).contentData());
  }

  Message::MessageClient* messages = nullptr;

 private:
  std::map<std::string, size_t> m_read;
};

}  // namespace Va2::User
