#pragma once

#include <list>
#include <map>
#include <memory>
#include <optional>

#include "app/config/game_error_code.h"
#include "engine/engine.h"
#include "framework/game/client/command_head.h"
#include "framework/game/core/local_server.h"
#include "net/transport/patience.h"

class SessionGame;
namespace Va2::User {
enum class LeaveGameReason : uint8_t;
}

// One game's commands both ways, to the server or to its local server. It is part of the scene, and its handlers end
// with it. Counter, resending, short replies and the patience for an answer are its business, so that a game's send and
// receive classes are a line for each command:
//
//   link.rules = {.head = &CommandHead::withCounter};
//   link.on<HB_Theme, HB_Recovery>(JOIN_COMPLETE, {this, &HB_Recv::onJoin}).head(&CommandHead::withResult);
//   link.store(SPIN_ACK, data.m_iWin, data.m_vecFace).then({this, &HB_MainGame::onSpinAck});
//   link.onRaw(JP_SPIN_ACK, {&jackpot, &pX_JpCtrlMgr::Recv_JpSpinAck});
//   link.open(3259, "PX_Harbour", std::make_unique<HB_LocalServer>());
//   link.request(SPIN_REQ, link.count.now, bet).answeredBy({SPIN_ACK, CHARGE_FAILED});
//
// A server that counts requests answers one that comes twice again, and does nothing else: there every request is sent
// until it is answered. To any other server it goes once, unless the game says that a second one does no harm.
// A command that is cut short or out of count changes nothing and answers nothing. A handler that finds a value out of
// range throws.
//
// Whatever is lost for good or broken, the way out is one: the player joins anew, in a scene that begins from the
// start, and the server tells how far the round has come. Only if that doesn't help he reads why, and is in the lobby.
// So it goes with a request that isn't answered, with an answer that can't be used, and with joinAnew().
class GameLink : public Component {
 public:
  using Command = Va2::Common::Command;

  struct Rules {
    CommandHead::Reader head = &CommandHead::withResult;  // how replies begin, unless their route says otherwise
    bool ignoresRefusals = false;  // a result other than 0 is only logged: its request stays unanswered
    double localJoinDelay = 1;
    Callback<std::string(Va2::User::LeaveGameReason)> farewell;  // when the server ends the game; none: the usual words
  };

  // What becomes of the commands of one number.
  class Route {
   public:
    Route& head(CommandHead::Reader reader) { return m_head = reader, *this; }
    Route& then(Callback<void()> call) { return m_then = std::move(call), *this; }  // after it was taken
    Route& refused(Callback<void(int32_t code)> call) { return m_refused = std::move(call), *this; }
    Route& asked() { return m_isAnswer = true, *this; }  // one that no request waits for is dropped unread

   private:
    friend class GameLink;
    CommandHead::Reader m_head = nullptr;
    Callback<Callback<void()>(Command&)> m_read;  // reads the content, and gives what is to be done with it
    Callback<void()> m_then;
    Callback<void(int32_t)> m_refused;
    bool m_isAnswer = false;
  };

  // A request that the game can't go on without.
  class Request {
   public:
    Request& answeredBy(std::vector<CommandType> types);  // otherwise by the reply of its own number
    Request& resent();                                    // also where requests aren't counted

   private:
    friend class GameLink;
    bool isAnsweredBy(uint8_t type) const;
    Command m_command;
    std::vector<CommandType> m_answers;
    bool m_isResent = false;
    bool m_isLatest = true;  // an earlier one is not resent any more
    Patience m_patience;
  };

  GameLink();
  ~GameLink() override;

  Rules rules;
  CheckCount count;  // a reply with a counter is taken only when that is due, and moves it on

  // Joins the server, under the name of the game that the lobby has opened or else under this one, and keeps the screen
  // awake. When the scene runs without the application, it joins the local server instead.
  void open(int32_t id, std::string name, std::unique_ptr<LocalServer> local = {});
  void ready();                                // the game can be played: the loading screen goes
  void leave();                                // the player stays in the scene
  void leaveForLobby();                        // the home button
  void leaveWith(std::string_view message);    // all waiting ends; once the player has read it, on to the lobby
  void leaveFor(int32_t code);                 // the same, with a GameErrorCode's words and number
  static std::string errorText(int32_t code);  // for a code that has no text of its own: general words and the number
  void joinAnew();                             // for whoever has a Patience of his own

  bool isLocal() const;
  LocalServer* localServer() const { return m_local.get(); }  // none in a session
  int32_t money() const;                                      // the server's, or the local server's

  // The content, behind the head, is these values in this order: numbers, lists and records with FIELDS.
  template <class... A>
  Route& on(CommandType type, std::type_identity_t<Callback<void(const A&...)>> handler) {
    return route(type, [handler](Command& command) -> Callback<void()> {
      return [handler, values = std::tuple<A...>{command.ReadObject<A>()...}] { std::apply(handler, values); };
    });
  }
  // The same for the answer to a request. One that nobody has asked for would move the counter on, and be taken for the
  // one that is awaited: it is dropped unread.
  template <class... A>
  Route& onAnswer(CommandType type, std::type_identity_t<Callback<void(const A&...)>> handler) {
    return on<A...>(type, std::move(handler)).asked();
  }
  template <class... A>  // as on(), into places that live as long as the link
  Route& store(CommandType type, A&... places) {
    return on<A...>(type, [&places...](const A&... values) { ((places = values), ...); });
  }
  // The handler reads for itself, and looks at underrun() itself. No head is taken off unless the route names one.
  Route& onRaw(CommandType, Callback<void(Command&)>);
  Callback<bool(uint8_t type)> admits;  // a game that minds the order: false drops the command unread
  Callback<void(Command&)> otherwise;   // as onRaw, for all numbers without a route; else these are dropped
  void receive(Command&);

  void send(const Command&);  // nobody waits for an answer
  Request& request(const Command&);
  template <class... A>
  void send(CommandType type, const A&... content) {
    send(commandOf(type, content...));
  }
  template <class... A>
  Request& request(CommandType type, const A&... content) {
    return request(commandOf(type, content...));
  }
  int lastRequest() const { return m_lastRequest; }  // its number; -1 before the first
  bool isWaiting() const { return !m_requests.empty(); }
  void stopWaiting() { m_requests.clear(); }

  // A result or error code other than 0, unless its route hears of it. With nobody to hear: leaveWith(errorText(code)).
  Event<int32_t /*code*/, uint8_t /*type*/> refused;
  Event<> left;  // whoever wanted it; also when the connection is lost, after which the scene is opened anew
  // The top bar follows the player's money by itself. moneyChanged hears of each change, the others of what comes from
  // elsewhere than the game; of money from the live casino the player may have to read.
  Event<int32_t /*money*/> moneyChanged;
  Event<int32_t /*money*/, int32_t /*added*/> moneyAdded, liveMoneyAdded;

 protected:
  void onUpdate() override;
  void onDestroy() override;

 private:
  Route& route(CommandType, Callback<Callback<void()>(Command&)> read);
  void take(const Route&, Command&);
  void refuse(const Route&, uint8_t type, int32_t code);
  void joinAnew(std::string_view why);
  bool isAwaited(uint8_t type) const;
  bool isJoining() const;  // what comes tells where the player stands
  void answered(uint8_t type);
  void openSession(int32_t id, std::string name);

  std::unique_ptr<SessionGame> m_session;
  std::unique_ptr<LocalServer> m_local;
  std::map<uint8_t, Route> m_routes;
  std::list<Request> m_requests;
  int m_lastRequest = -1;
  std::pair<uint8_t, int32_t> m_lastTaken;  // answer and its counter
};
