/*
 * Plays the application for the session tests and keeps clock, session and backend in step. A test
 * logs in, lets frames() or until() move the time, and reads the words that the callbacks have
 * added to told. The members user and game hold the latest session and game, which the next
 * logIn() or Join() replaces. A failure in the log fails the test unless its line contains the
 * announced text.
 */
#pragma once

#include <gtest/gtest.h>

#include "backend/control.h"
#include "engine/core/clock.h"
#include "net/client/game_client.h"
#include "net/records/prize.h"
#include "net/records/service_event.h"
#include "net/records/user.h"

namespace Va2::User {

// A player with a session and one game, against the backend in simulated time. What the session reports is written down
// in `told`, a word each.
struct Player : IUserClientCallbacks, IGameClientCallbacks {
  // The rules make the backend follow a join with command 0 and answer command 10 with 11, which
  // is where the words game0 and game11 come from.
  explicit Player(const backend::Hosted& hosted = {}) : server(hosted) {
    Serialization::Serializer::stringEncoding(Serialization::SerializationStringEncoding::BIG5);
    eng::log::written.add(m_hear);
    server.tell("host 3233 PX_Test 99_Test Test Slot PX_Test_01");
    server.tell("rule PX_Test join 0 00000000");
    server.tell("rule PX_Test 10 11 0a0b");
  }
  // The log outlives the player and m_hear points to it, so the handler must go here. What the
  // session logs while it is destroyed afterwards is not heard.
  ~Player() override { eng::log::written.remove(m_hear); }
  virtual std::shared_ptr<IUserClient> newSession() { return UserClientFactory::CreateUserClient(*this); }
  // The port and the session's own setting must agree on whether the login server is skipped.
  // Without tries, a failed connection is told as failed, not as again.
  void logIn(bool directly = false, uint32_t tries = 0) {
    user = newSession();
    user->SetGameNameAndID("DideduRorev", 2);
    user->DirectlyConnectToBase(directly);
    const int port = directly ? server.base : server.login;
    user->Connect({.userName = "demo",
                   .password = "demo1",
                   .initialGameName = "DideduRorev",
                   .reconnectDelay = 1000,
                   .reconnectMaxTries = tries,
                   .ipEndpoint = {"127.0.0.1", uint16_t(port)}});
  }
  void frames(double secs, double frame = 0.02) {
    for (const double end = eng::Clock::real() + secs; eng::Clock::real() < end;) {
      eng::Loop::frame(frame);
      if (user) user->MainProcess();
      server.time(eng::Clock::real());
    }
  }
  // Looks before the first frame, so a condition that already holds costs no time, and once more
  // after the last.
  bool until(const std::function<bool()>& done, double limit = 5, double frame = 0.02) {
    for (const double end = eng::Clock::real() + limit; !done() && eng::Clock::real() < end;) frames(frame, frame);
    return done();
  }
  // Finds parts of words, and old ones too: joined is found in notjoined30, connected in
  // disconnected24. Clear told first where that matters.
  bool untilTold(std::string_view words, double limit = 5) {
    return until([&] { return told.find(words) != told.npos; }, limit);
  }
  // A failed ASSERT leaves only play(), not its caller. The frames before the clear take in the
  // command 0 that follows the join, so that it does not turn up among the test's own words.
  void play() {  // from the login into the game
    logIn(true);
    ASSERT_TRUE(untilTold("connected"));
    Join("PX_Test_01");
    ASSERT_TRUE(untilTold("joined"));
    frames(0.1);
    told.clear();
  }
  // What the session makes of a command that the server sends on its own.
  std::string push(std::string_view link, int type, std::string_view hex = "") {
    told.clear();
    server.push(link, type, hex);
    frames(0.06);
    return told;
  }
  void say(const std::string& word) { told += (told.empty() ? "" : " ") + word; }

  void OnConnected() override { say("connected"); }
  void OnConnectFailed(Types::ReconnectParameters& next) override { say(next.wantReconnect ? "again" : "failed"); }
  void OnDisconnected() override { say("disconnected" + std::to_string(int(user->disconnectReason()))); }
  void OnAccessDenied() override { say("denied" + std::to_string(int(user->accessDenyReason()))); }
  void OnFoundThemes(const std::vector<ThemeInfo>& themes, const std::string&) override {
    say("themes:");
    for (auto& theme : themes) say(theme.themeName);
  }
  void OnReplyWebPage(const std::string& url, WebPageKind) override { say(url.substr(url.find("/web"))); }
  void OnReplyCareerStats(const Types::CareerStats& stats) override {
    say(stats.gameName + std::to_string(int(stats.queryResult)));
  }
  void OnMoneyChanged(int64_t money) override { say("money" + std::to_string(money)); }
  void OnMoneyAdded(int64_t money, int64_t added) override {
    say("money" + std::to_string(money) + "+" + std::to_string(added));
  }
  void OnServiceEvent(const ServiceEvent& event) override {
    say("event" + std::to_string(int(event.serviceEventType)) + ":" + std::to_string(event.buffer.size()));
  }
  void OnServiceCommand(Types::ServiceType type, Command& command) override {
    say("service" + std::to_string(int(type)) + ":" + command.ReadString(Serialization::StringType::NARROW));
  }
  void OnOtherCmd(BaseToUserCommandType, const std::string& args) override { say(args); }
  void OnDWCancel(bool isDeposit, int32_t score, const std::string& time) override {
    say((isDeposit ? "deposit" : "withdrawal") + std::to_string(score) + "@" + time);
  }
  // The id is 0 when the player is in no game, so leaving reads in0.
  void SetJoinedGameIDThemeID(Types::GameId id, Types::ThemeId) override { say("in" + std::to_string(id.id)); }

  void OnJoined() override { say("joined"); }
  void OnJoinFailed() override { say("notjoined" + std::to_string(int(game->joinResult()))); }
  void OnLeft() override { say("left" + std::to_string(int(game->leaveReason()))); }
  void OnCommand(Command& command) override { say("game" + std::to_string(command.type())); }
  void OnInit(eng::Ref<IUserClient>, const std::string&) override {}
  void Join(const std::string& theme) override {
    // The client before this one is let go here; a test that needs both keeps a pointer of its
    // own.
    game = user->CreateGameClient(*this);
    game->Join(theme, {Types::CountryId::TAIWAN, Types::ReleaseVersion::OFFICIAL, 8});
  }
  void Leave() override { game->Leave(); }
  void SendCommand(const Command& command) override { game->SendCommand(command); }
  std::string GetGameName() override { return "PX_Test"; }

  // Declared first and so destroyed last, after the game and the session that talk to it.
  backend::Control server;
  std::shared_ptr<IUserClient> user;
  std::shared_ptr<IGameClient> game;
  std::string told;
  std::string announced = "nothing";  // the failures in the log that are meant to be there

 private:
  // A member, so that the destructor can remove the very handler that was added. The announced
  // text must not be empty, since an empty one is found in every line.
  const eng::Event<eng::log::Level, std::string_view>::Handler m_hear = [this](eng::log::Level level,
                                                                               std::string_view line) {
    if (level == eng::log::Failure && line.find(announced) == line.npos) ADD_FAILURE() << "in the log: " << line;
  };
};

}  // namespace Va2::User
