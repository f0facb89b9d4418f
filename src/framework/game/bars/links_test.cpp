#include "app/main/check_version.h"
#include "engine/service/device.h"
#include "engine/service/peer_test.h"
#include "framework/game/bars/bars_test.h"
#include "framework/game/bars/contact_btns.h"
#include "framework/game/bars/machine_id_transfer.h"
#include "framework/game/bars/wallet_btn.h"

namespace {

struct Links : BarsTest {
  template <class T>
  T& button() {
    Object& o = scene::create("Link");
    o.add<Button>();
    return o.add<T>();
  }
};

TEST_F(Links, AreOffWhereThereIsNothingToOpen) {
  CheckVersion::m_sLWM_LiveChatUrl = "http://chat";
  CheckVersion::m_sLWM_WhatsAPPUrl = "http://wa";
  struct Case {
    Device::Platform platform;
    std::string model;
    bool whatsApp;
  };
  for (const Case& c :
       {Case{Device::Ios, "iPad8,1", false}, {Device::Ios, "iPhone9,1", true}, {Device::Android, "iPad", true}}) {
    device().platform = c.platform;
    device().model = c.model;
    const Object &chat = button<PX_LiveChatBtn>().object(), &telegram = button<PX_TelegramBtn>().object(),
                 &whatsApp = button<PX_WhatsAppBtn>().object();
    Loop::frame(0.02);
    EXPECT_FALSE(telegram.get<Button>()->interactable);
    EXPECT_EQ(whatsApp.get<Button>()->interactable, c.whatsApp) << c.model;
    chat.get<Button>()->click();
    EXPECT_EQ(take(), text::format("page{0}:http://chat ", {int(LiveChat)}));
  }
}

TEST_F(Links, HelpStandsInTheMenu) {
  Driver d("bars");
  d.tap("SettingBtn");
  EXPECT_FALSE(d.sees("Setting/Service"));  // there is no way to the operator
  CheckVersion::m_sLWM_LiveChatUrl = "http://chat";
  scene::load("bars/game");
  d.step(3);
  for (int times = 0; times < 2; ++times) {
    d.tap("SettingBtn");
    d.tap("Setting/Service");
    EXPECT_FALSE(d.sees("Setting/Service"));
    d.tap("Live chat");
    EXPECT_EQ(take(), text::format("page{0}:http://chat ", {int(LiveChat)}));
    d.picture("bars_help.png");
    d.tap("Customer Service/Window/Board/Close");
    EXPECT_FALSE(d.sees("Live chat"));
  }
}

TEST_F(Links, AMachineIsBoundByQrCodeAndUnboundAfterAQuestion) {
  std::string reply = R"({"resultCode":"0","yn_board":"N","user_nid":"","url":"http://qr?a=1"})", asked;
  Peer web([&](int fd) {
    asked = Peer::readTo(fd, "machine_pwd=p%26w");
    Peer::write(fd, "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " + std::to_string(reply.size()) +
                        "\r\n\r\n" + reply);
  });
  PX_TopBarQRCodeBtn& qr = button<PX_TopBarQRCodeBtn>();
  PX_MachineIDTransfer& t = PX_MachineIDTransfer::Instance();
  t = {true, {{}, "m7", "p&w", "http://127.0.0.1:" + std::to_string(web.port) + "/"}, {}};
  const auto answer = [&] {
    EXPECT_TRUE(framesUntil([&] { return !said.empty() || TopViewModel::Instance().IsShowMessageUI(); }));
    return take() + message();
  };
  const auto click = [&] {
    qr.OnClick();
    return answer();
  };
  EXPECT_EQ(click(), text::format("page{0}:http://qr?a=1 ", {int(QrCode)}));
  EXPECT_TRUE(asked.starts_with("POST /C300.aspx"));
  reply = R"({"resultCode":"3","resultMessage":"busy","yn_board":"Y","user_nid":"ann"})";
  EXPECT_EQ(click(), "busy");
  reply = R"({"resultCode":"0","yn_board":"Y","user_nid":"ann"})";
  EXPECT_EQ(click(), "Machine m7 is linked to the wallet of ann. Do you want to unlink it?");
  EXPECT_EQ(answer(), "Machine m7 is no longer linked to the wallet of ann.");
  EXPECT_TRUE(asked.starts_with("POST /C200.aspx"));
}

}  // namespace
