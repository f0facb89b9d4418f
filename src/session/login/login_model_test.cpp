#include "session/login/login_model.h"

#include <gtest/gtest.h>

#include "backend/control.h"
#include "engine/core/clock.h"
#include "net/transport/test_server.h"

namespace Va2::User::Login {

struct LoginModelTest : testing::Test {
  backend::Control server;
  LoginModel model{{.gameKind = 2, .VerifyConnectTimeout = 300}};
  std::string told;

  LoginModelTest() {
    Serialization::Serializer::stringEncoding(Serialization::SerializationStringEncoding::BIG5);
    model.OnFoundCentralStatusEvent.add({this, [this](const WbLegacy::Wb1LoginTransceiverEventDesc& e) {
      told +=
          e.username + "/" + e.password + "@" + e.centralStatus.name + ":" + std::to_string(e.centralStatus.port) + " ";
    }});
    model.OnAccessDeniedEvent.add(
        {this, [this] { told += "denied" + std::to_string(int(model.accessDeniedReason())) + " "; }});
    model.OnConnectFailedByWb1LoginEvent.add({this, [this] { told += "failed "; }});
    model.OnConnectFailedByVerifyEvent.add({this, [this] { told += "no code "; }});
  }
  Types::ConnectParameters who(int port) const {
    return {.userName = "demo", .password = "demo1", .ipEndpoint = {"127.0.0.1", uint16_t(port)}};
  }
  void run(double secs) {
    for (const double end = eng::Clock::real() + secs; eng::Clock::real() < end;) {
      eng::Loop::frame(0.02);
      model.MainProcess();
      server.time(eng::Clock::real());
    }
  }
};

TEST_F(LoginModelTest, EndsInOneEvent) {
  const std::string found = "demo/demo1@Wynmarch2:" + std::to_string(server.login) + " ";
  const struct {
    const char *at, *act, *value;
    std::string told;
  } cases[] = {
      {"", "", "", found},
      {"l1>1", "refuse", "5", "denied5 "},
      {"l1>31", "content", "09000000", "denied9 "},
      {"l1>31", "content", "23000000", "denied30 "},
      {"l1>31", "content", "32000000", "denied50 "},
      {"l1>15", "drop", "", "denied31 "},
      {"l1>31", "close", "", "failed "},
      {"l1>1", "close", "", "failed "},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(std::string(c.at) + " " + c.act + " " + c.value);
    told.clear();
    if (*c.at) server.fault(c.at, c.act, c.value);
    model.DirectLogin(who(server.l1));
    run(2);
    EXPECT_EQ(told, c.told);
  }
  told.clear();
  model.DirectLogin(who(1));
  run(1);
  EXPECT_EQ(told, "failed ") << "nobody listens there";
  told.clear();
  server.fault("l1>16", "drop");
  model.DirectLogin(who(server.l1));
  run(61);
  EXPECT_EQ(told, "failed ") << "the line stands, and no answer comes";
}

TEST_F(LoginModelTest, TakesAServerThatIsKnown) {
  model.DirectLoginToBase(who(1));
  model.DirectLoginToBase(who(2));
  run(0.2);
  EXPECT_EQ(told, "demo/demo1@Wynmarch2:2 ");
}

// The code that the player reads off a picture comes before the login; a wrong one brings the next picture.
TEST_F(LoginModelTest, AsksForAPictureCode) {
  using Common::Command;
  using namespace WbLegacy;
  namespace Records = WbLegacy::Protocols;
  using Codes = Records::LegacyVerifyProtocol;
  TestServer codes;
  const auto until = [&](auto&& done) { return codes.until([this] { model.MainProcess(); }, done, 0.002); };
  const auto showPicture = [&] {
    const size_t before = codes.got.size();
    ASSERT_TRUE(until([&] { return codes.got.size() > before; }));
    codes.allow(Network::PERMISSION_TYPE::OK, 7);
    ASSERT_TRUE(until([&] { return codes.got.back().type() == int(Records::PROTOCOL_CLIENT::READY); }));
    told.clear();
    codes.send(Command(Codes::HS_GAME2C_ENCODE_PIC, Records::HsEncodePic{}));
    ASSERT_TRUE(until([&] { return told == "picture "; }));
    model.RequestToVerifyCode(who(server.l1), 1234);
    ASSERT_TRUE(until([&] { return codes.got.back().type() == Codes::HS_C2GAME_CLIENT_ENCODE; }));
  };
  model.OnReceiveVerifyPictureEvent.add({this, [this] { told += "picture "; }});
  model.OnReceiveVerifyResultEvent.add({this, [this] { told += "right "; }});
  model.showVerifyCode(std::make_shared<VerifyTransceiver>(codes.endpoint, codes.endpoint));
  showPicture();
  codes.send(Command(Codes::HS_GAME2C_ENCODE_FAILED));
  EXPECT_TRUE(until([&] { return told == "picture denied34 "; }));
  codes.hangUp();
  showPicture();
  codes.send(Command(Codes::HS_GAME2C_ENCODE_SUCCESS, Records::HsEncodeResult{1, 5, "ok"}));
  ASSERT_TRUE(until([&] { return told == "picture right "; }));
  run(2);
  EXPECT_EQ(told, "picture right demo/demo1@Wynmarch2:" + std::to_string(server.login) + " ");

  told.clear();
  model.showVerifyCode(
      std::make_shared<VerifyTransceiver>(Types::IpEndpoint{"127.0.0.1", 1}, Types::IpEndpoint{"127.0.0.1", 1}));
  run(2);
  EXPECT_EQ(told, "no code ");
}

}  // namespace Va2::User::Login
