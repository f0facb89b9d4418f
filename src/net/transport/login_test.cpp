#include <gtest/gtest.h>

#include "net/transport/test_server.h"
#include "net/transport/verify.h"
#include "net/transport/wb1_login.h"

namespace WbLegacy {
namespace {

using Network::PERMISSION_TYPE;
using Va2::Common::Command;

struct LoginServerTest : testing::Test {
  TestServer server;
  std::string told;

  bool until(auto& link, const std::function<bool()>& done) {
    return server.until([&] { link.MainProcess(); }, done);
  }
  // Connected, and the server has said where its central server is and how the account is paid for.
  void open(Wb1LoginTransceiver& login) {
    login.OnAccessDeniedEvent.add([this](auto reason) { told += "denied " + std::string(eng::enumName(reason)); });
    login.OnFoundCentralStatus.add([this](const Wb1LoginTransceiverEventDesc& e) {
      told += e.username + "/" + e.password + "/" + std::to_string(e.checkKey) + " to " + e.centralStatus.ip + ":" +
              std::to_string(e.centralStatus.port) + e.permitMessage;
    });
    login.OnTransferFailedNoNickname.add([this](const std::string& text) { told += "no nickname: " + text; });
    login.OnResumePlayFailure.add([this] { told += "not resumed"; });
    ASSERT_TRUE(login.Connect("demo", "demo1", {254, 5, "ok"}, 3));
    ASSERT_TRUE(until(login, [&] { return server.got.size() == 1; }));
    server.allow(PERMISSION_TYPE::OK, 77);
    ASSERT_TRUE(until(login, [&] { return server.got.size() == 2; }));
  }
  void tellCentral() {
    server.send(Command(15, Protocols::CentralServerStatus{"Wynmarch2 ", "10.0.0.1", 1, 0}));
    server.send(Command(15, Protocols::CentralServerStatus{"Wynmarch2", "10.0.0.2", 2594, 0}));
    server.send(Command(16, Protocols::PaymentStatus{}));
  }
};

}  // namespace

TEST_F(LoginServerTest, RecordsHaveTheSizesOfTheirStructures) {
  const auto size = [](const auto& record) { return int(Command(0, record).contentLength()); };
  EXPECT_EQ(size(Protocols::LoginPermissionData{}), 50);
  EXPECT_EQ(size(Protocols::CentralServerStatus{}), 56);
  EXPECT_EQ(size(Protocols::PaymentStatus{}), 20);
  EXPECT_EQ(size(Protocols::NmEncodeLoginResult{}), 72);
  EXPECT_EQ(size(Protocols::ResumePlayInfo{}), 74);
  EXPECT_EQ(size(Protocols::LoginTransferRequest{}), 111);
  EXPECT_EQ(size(Protocols::HsEncode{}), 28);
  EXPECT_EQ(size(Protocols::HsEncodeResult{}), 74);
  EXPECT_EQ(size(Protocols::HsEncodePic{}), 1536);
}

TEST_F(LoginServerTest, LeadsToTheCentralServer) {
  Wb1LoginTransceiver login(server.endpoint);
  open(login);
  tellCentral();
  ASSERT_TRUE(until(login, [&] { return server.got.size() == 3; }));
  EXPECT_EQ(server.got[2].type(), 11);
  EXPECT_EQ(server.got[2].ReadObject<Protocols::NmEncodeLoginResult>().result, "ok");

  server.send(Command(31, Protocols::LoginTransferPermission{PERMISSION_TYPE::OK, 0, " hello"}));
  ASSERT_TRUE(until(login, [&] { return server.got.size() == 4; }));
  EXPECT_EQ(told, "demo/demo1/77 to 10.0.0.2:2594 hello");
  EXPECT_EQ(server.got[3].type(), 12);

  told.clear();
  server.send(Command(11, Protocols::LoginPermissionData{17, "other", "pw", 0, 9, 0, PERMISSION_TYPE::OK}));
  ASSERT_TRUE(until(login, [&] { return !told.empty(); }));
  EXPECT_EQ(told, "other/pw/9 to 10.0.0.2:2594") << "an acknowledgement brings credentials of its own";
}

TEST_F(LoginServerTest, RefusalsHaveTheirOwnEvents) {
  Wb1LoginTransceiver login(server.endpoint, 54);
  open(login);
  const auto answer = [&](const Command& command) {
    told.clear();
    server.send(command);
    EXPECT_TRUE(until(login, [&] { return !told.empty(); }));
    return told;
  };
  const auto permit = [](PERMISSION_TYPE verdict) {
    return Command(31, Protocols::LoginTransferPermission{verdict, 0, "why"});
  };
  EXPECT_EQ(answer(permit(PERMISSION_TYPE::OK)), "denied CENTRAL_NOT_FOUND") << "nobody said where to go";
  EXPECT_EQ(answer(permit(PERMISSION_TYPE::NO_NICKNAME)), "no nickname: why");
  EXPECT_EQ(answer(permit(PERMISSION_TYPE::ACCESS_DENIED)), "denied PASSWORD_INCORRECT");
  tellCentral();
  ASSERT_TRUE(until(login, [&] { return server.got.size() == 3; }));
  EXPECT_EQ(server.got[2].type(), 30);
  EXPECT_EQ(server.got[2].ReadObject<Protocols::ResumePlayInfo>().gameKind, 54);
  EXPECT_EQ(answer(Command(30, Protocols::ResumePlayFailure{"Gravona"})), "not resumed");
  EXPECT_EQ(login.resumeGameTitle(), "Gravona");
}

TEST_F(LoginServerTest, ThePictureCodeIsShownAndChecked) {
  VerifyTransceiver verify(server.endpoint, server.endpoint);
  verify.OnReceiveHsEncodePicEvent.add(
      [&](const Protocols::HsEncodePic& p) { told += "picture " + std::to_string(p.pictures[3].pixels[383]) + " "; });
  verify.OnReceiveHsEncodeResultEvent.add([&](bool right, const Protocols::HsEncodeResult* result) {
    told += right ? "right " + result->result : "wrong ";
  });
  ASSERT_TRUE(verify.Connect());
  ASSERT_TRUE(until(verify, [&] { return server.got.size() == 1; }));
  server.allow(PERMISSION_TYPE::OK, 0);
  ASSERT_TRUE(until(verify, [&] { return verify.isReady(); }));

  Protocols::HsEncodePic pictures;
  pictures.pictures[3].pixels[383] = 9;
  server.send(Command(11, pictures));
  ASSERT_TRUE(until(verify, [&] { return !told.empty(); }));
  verify.RequestToVerifyCode("demo", 1234);
  ASSERT_TRUE(until(verify, [&] { return server.got.size() == 3; }));
  EXPECT_EQ(server.got[2].ReadObject<Protocols::HsEncode>().code, 1234u);
  server.send(Command(13));
  server.send(Command(12, Protocols::HsEncodeResult{1, 2, "token"}));
  EXPECT_TRUE(until(verify, [&] { return told == "picture 9 wrong right token"; })) << told;
}

TEST_F(LoginServerTest, BothPictureCodeServersAreTriedOnce) {
  std::string lines;
  Morwen::Tracer::TraceHandler = [&](std::string_view line) { lines += line; };
  VerifyTransceiver verify({"127.0.0.1", 1}, {"127.0.0.1", 2});
  while (verify.CanConnect()) EXPECT_TRUE(verify.Connect());
  Morwen::Tracer::TraceHandler = {};
  EXPECT_NE(lines.find("127.0.0.1:1..."), lines.npos);
  EXPECT_NE(lines.find("127.0.0.1:2..."), lines.npos);
  EXPECT_FALSE(verify.Connect());
  EXPECT_TRUE(verify.Reconnect());
}

}  // namespace WbLegacy
