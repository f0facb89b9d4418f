#include <gtest/gtest.h>

#include "peer.h"

namespace backend {
namespace {

// Walks from the first login into a game and says what came on the way: "l1 1" is a verdict, the rest are messages.
std::string walk(Control& server) {
  Peer::now = 0;
  std::string seen;
  auto take = [&seen](Peer& peer) {
    const Frame f = peer.next();
    if (f.type) seen += " " + std::to_string(f.type);
    return f;
  };
  auto enter = [&seen](Peer& peer, const char* name, uint8_t minorVersion) {
    const int verdict = peer.login(minorVersion);
    seen += std::string(seen.empty() ? "" : ", ") + name + " " + std::to_string(verdict);
    return verdict == 1;
  };

  Peer first(server, server.l1);
  if (!enter(first, "l1", 1)) return seen;
  Peer login(server, server.login);
  if (!enter(login, "login", 16)) return seen;
  login.send(17);
  if (const Frame permit = take(login); permit.type != 17 || permit.content[0]) return seen;
  Peer base(server, server.base);
  base.key = login.key;
  if (!enter(base, "base", 16)) return seen;
  base.send(22);
  take(login);
  if (take(base).type != 23) return seen;
  take(base);
  for (int question : {215, 203, 17, 18}) {
    base.send(uint8_t(question), question == 17   ? Writer().narrow("PX_Gravona").bytes
                                 : question == 18 ? Writer().narrow("PX_Gravona_01").bytes
                                                  : "");
    take(base);
  }
  while (take(base).type) {
  }
  return seen + (base.isOpen() ? "" : ", lost");
}

}  // namespace

TEST(Scripts, ChangeTheWayIntoAGame) {
  const struct {
    const char *script, *seen;
  } cases[] = {
      {"", "l1 1, login 1 17, base 1 20 23 60 215 203 17 18 128"},
      {"refuse-first-login 5", "l1 5"},
      {"refuse-login 10", "l1 1, login 10"},
      {"refuse-base 3", "l1 1, login 1 17, base 3"},
      {"refuse-transfer 02", "l1 1, login 1 17"},
      {"no-transfer", "l1 1, login 1"},
      {"transfer-times-out", "l1 1, login 1 17, base 1 19 23 60 215 203 17 18 128"},
      {"transfer-breaks-off", "l1 1, login 1 17, base 1 23 60 215 203 17 18 128"},
      {"no-player", "l1 1, login 1 17, base 1 20 60"},
      {"no-platform-login", "l1 1, login 1 17, base 1 20 23 60 203 17 18 128"},
      {"refuse-join 30", "l1 1, login 1 17, base 1 20 23 60 215 203 17 18"},
      {"drop-at-join", "l1 1, login 1 17, base 1 20 23 60 215 203 17 18, lost"},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.script);
    Control server;
    if (*c.script) server.tell("script " + std::string(c.script));
    EXPECT_EQ(walk(server), c.seen);
  }
}

TEST(Scripts, AllRun) {
  Control server;
  std::istringstream scripts(server.tell("scripts"));
  int n = 0;
  for (std::string line; std::getline(scripts, line); ++n) {
    SCOPED_TRACE(line);
    server.tell("clear");
    Peer base(server, server.base);
    ASSERT_EQ(base.login(16), 1);
    base.send(18, Writer().narrow("PX_Gravona_01").bytes);
    ASSERT_EQ(base.next(18).type, 18);
    const std::string name = line.substr(0, line.find(' '));
    const bool hasValue = line[name.size() + 1] != '\t';
    EXPECT_NO_THROW(server.tell("script " + name + (hasValue ? " 10" : "")));
  }
  EXPECT_GT(n, 30);
}

TEST(Scripts, KeepMessagesWholeThatComeByteByByte) {
  Control server;
  Peer base(server, server.base);
  ASSERT_EQ(base.login(16), 1);
  server.tell("script bytes");
  base.send(70);
  base.send(203);
  std::string types;
  for (Peer::now = 0; Peer::now < 0.1; Peer::now += 0.001) {
    if (const Frame f = base.next(); f.type) types += std::to_string(f.type) + " ";
  }
  EXPECT_EQ(types, "70 203 ");
}

}  // namespace backend
