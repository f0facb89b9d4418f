#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace backend {

// What a test's backend holds: games by their folders, and the features that are on; {"all"} for all of either. The
// tests of a game's own module and of its host may name that game. Who names another, or several, says
// `TESTS backend_whole` in place of `backend_control`.
struct Hosted {
  std::vector<std::string> games{"gravona"}, features;
};

// Starts the backend on free ports and drives it: time stands still until time() moves it, and the backend looks at
// what the client sent only then. Everything here throws when the backend refuses it. A module's tests get it by
// `module(session USES net TESTS backend_control)`.
//
//   backend::Control server;
//   driver.afterFrame = [&] { server.time(Clock::real()); };
//   server.tell("set ServerState 0");                       // or "script maintenance"; "scripts" lists them
//   server.fault("base>23", "drop");                        // the player's record never arrives
//   EXPECT_EQ(server.count("base<22"), 1);                  // the client registered once
class Control {
 public:
  struct Entry {
    double time;
    std::string key, text;
  };
  struct Books {
    int64_t bet = 0, won = 0, open = 0;  // in money; open: staked or owed, and not settled yet
  };
  struct Game {
    std::string name, kind, folder, file, scene;
    int id = 0;
    std::vector<std::string> deals;
  };
  explicit Control(const Hosted& = {}, std::vector<std::string> options = {});
  Control(const Control&) = delete;
  ~Control();

  int l1 = 0, login = 0, base = 0, http = 0;  // ports on 127.0.0.1

  // Returns when everything that had been sent is answered. Costs next to nothing while there is nothing to do.
  void time(double now);
  // What happens to an outgoing message, by its key in the journal ("base>23", "game>10", "http>/content/*"): drop,
  // close, delay SECS, silence SECS (the whole line holds back this message and all that follow, both ways); on links
  // also gap SECS, cut LENGTH, type NUMBER, content HEX, patch OFFSET:HEX, refuse CODE; on pages status CODE, body
  // TEXT, cut LENGTH, damage, pad LENGTH. Below zero times: always. The platform's answers are pages, and also
  // "platform>LuckyWheel/SPIN_WHEEL".
  void fault(std::string_view at, std::string_view act, std::string_view value = "", int times = 1);
  void push(std::string_view link, int type, std::string_view hex = "");  // link: base, game, service27, ...
  std::vector<Entry> journal(std::string_view key = "*");                 // "base<22", "http<*"
  int count(std::string_view key) { return int(journal(key).size()); }

  // Of the player who logged in last.
  void deal(std::string_view what) { tell("deal " + std::string(what)); }  // lose, win, big, or a special round
  int64_t money() { return std::stoll(tell("money")); }
  Books books();

  std::vector<Game> games();
  std::vector<std::string> complaints();       // of hosts: a request cut short, a deal that did not come, an exception
  std::string tell(std::string_view command);  // any other: tell("help") lists them

 private:
  std::string readLine(int fd);
  std::string ask(std::string_view command);

  int m_pid = 0, m_socket = -1, m_arrivals = -1;   // arrivals: an epoll of the backend's sockets
  double m_now = 0, m_told = -1, m_idleUntil = 0;  // told: the time that the backend knows
  bool m_isSilent = false;
  std::string m_buffer;
  std::vector<Entry> m_journal;
};

}  // namespace backend
