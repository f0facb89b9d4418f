#pragma once

#include <map>
#include <tuple>

#include "engine/core/callback.h"
#include "framework/game/core/command_type.h"

// Answers a game's requests while its scene runs without a session. The game's GameLink owns it, and lets it join a
// moment after the start. A request that it has no handler for is dropped.
//
//   HB_LocalServer::HB_LocalServer() { on<int32_t, int32_t>(SPIN_REQ, {this, &HB_LocalServer::spin}); }
//   void HB_LocalServer::spin(int32_t counter, int32_t bet) { reply(SPIN_ACK, 0, counter, bet * 2, m_face); }
class LocalServer : public eng::Thing {
 public:
  using Command = Va2::Common::Command;

  // The player's credit, for GameLink::money(). A server that charges the bets changes the first; any other sets the
  // second, what the last round or free game has won on top, until the next bet.
  int32_t m_iLocalMoney = 500'000, m_iLocalWin = 0;
  eng::Callback<void(Command&)> replied;  // takes the replies in place of the client, at once: for tests of the rules

  virtual void join() = 0;  // sends the first commands
  virtual void update(float /*secs*/) {}
  virtual void receive(Command&);

 protected:
  template <class... A>  // the content is these values in this order
  void on(CommandType type, std::type_identity_t<eng::Callback<void(const A&...)>> handler) {
    m_handlers[type] = [handler](Command& request) {
      std::apply(handler, std::tuple<A...>{request.ReadObject<A>()...});
    };
  }
  void reply(Command);  // the client has it a tenth of a second later
  template <class... A>
  void reply(CommandType type, const A&... content) {
    reply(commandOf(type, content...));
  }

 private:
  std::map<uint8_t, eng::Callback<void(Command&)>> m_handlers;
};
