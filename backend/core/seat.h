#pragma once

#include "game.h"
#include "house.h"
#include "message.h"

namespace backend {

class Room;

// One player's place in one joined theme, or at one service, and all that its host may ask of the server. It makes the
// host and ends it.
class Seat {
 public:
  struct Line {  // to the client
    std::function<void(Frame)> send;
    std::function<void(uint8_t reason)> expel{};
  };
  Seat(House&, Account&, Game, size_t theme, Line);
  Seat(const Seat&) = delete;
  ~Seat();

  uint32_t playerId() const { return m_account.id; }
  const std::string& nickname() const { return m_account.nickname; }
  const Game& game() const { return m_game; }
  const Theme& theme() const { return m_game.themes[m_theme]; }
  size_t themeIndex() const { return m_theme; }
  uint32_t themeId() const { return m_game.themeId(m_theme); }
  Account& account() const { return m_account; }
  Purse& purse() const { return m_purse; }  // the client hears of what it does before the next reply
  House& house() const { return m_house; }
  Chance& chance() const { return m_house.chance; }
  double now() const { return m_house.now(); }
  template <class T>
  T& kept() const {  // this player's in this theme; it outlives the connection
    return m_account.kept.get<T>(theme().name);
  }
  template <class T>
  T& shared() const {  // of all players in this theme
    return m_house.shared.get<T>(theme().name);
  }

  template <class... A>
  void reply(uint8_t type, const A&... fields) {
    send(frameOf(type, fields...));
  }
  // The reply to a request with a counter. If the very same request comes once more, this is sent again, and the host
  // hears nothing of it. Refusals are replies: their request may be tried again.
  template <class... A>
  void answer(uint8_t type, const A&... fields) {
    remember(frameOf(type, fields...));
  }
  void send(Frame);
  void expel(uint8_t reason);                      // the client is told to leave
  void after(double secs, std::function<void()>);  // both are forgotten when the player leaves
  void every(double secs, std::function<void()>);

  // What the link calls.
  void open();
  void receive(const Frame&);
  GameHost& host() const { return *m_host; }

  std::string wish;  // a deal that is still to be given
  Room* room = nullptr;
  std::function<void()> leavesRoom;  // the room's

 private:
  void remember(Frame answer);
  void guard(const std::string& what, const std::function<void()>&);

  House& m_house;
  Account& m_account;
  const Game m_game;
  const size_t m_theme;
  Line m_line;
  Purse& m_purse;
  Frame m_request, m_answered;
  bool m_isAsked = false;
  std::vector<Frame> m_answers;
  const std::shared_ptr<int> m_alive = std::make_shared<int>();
  std::unique_ptr<GameHost> m_host;
};

}  // namespace backend
