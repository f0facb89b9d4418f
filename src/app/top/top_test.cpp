#include <gtest/gtest.h>

#include "app/text/localization_system.h"
#include "app/top/show_msg_mask_dn.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"

namespace {

using Top = TopViewModel;
using Priority = Top::MessageUI_Priority;
using Buttons = Top::MessageUI_BtnType;

const char* const kText = "TopFrame/MessageBox/Window/Text";

struct TopFrame : testing::Test {
  Driver d{"app/Blank"};
  Top& top = Top::Instance();
  std::string heard;
  Callback<void()> says(std::string what) {
    return {[this, what] { heard += what + " "; }};
  }
  void tap(const char* button) { d.tap(std::string("TopFrame/MessageBox/Window/") + button); }
  std::string shown() { return top.IsShowMessageUI() ? d.read(kText) : "none"; }
  void ask(Priority p, const std::string& text) {
    top.ShowMessageUI(p, Buttons::YesNo, text, says(text + ":yes"), says(text + ":no"));
  }
  void tell(Priority p, const std::string& text) {
    top.ShowMessageUI(p, Buttons::OnlyConfirm, text, says(text + ":ok"));
  }
};

TEST_F(TopFrame, AnswersCloseTheBoxFirst) {
  ask(Priority::Common, "a");
  tap("Btn_NO");
  ask(Priority::Common, "b");
  tap("Btn_OK");
  top.ShowMessageUI(Priority::Common, Buttons::OnlyConfirm, "c", {[&] { tell(Priority::Common, "next"); }});
  tap("Btn_Confirm");
  EXPECT_EQ(shown(), "next");
  top.ExecuteDefaultCB();
  ask(Priority::Common, "d");
  top.ExecuteDefaultCB();
  EXPECT_EQ(heard, "a:no b:yes next:ok d:no ");
  EXPECT_EQ(shown(), "none");
}

TEST_F(TopFrame, TheMoreImportantBoxWins) {
  ask(Priority::Warning, "question");
  tell(Priority::Common, "dropped");
  EXPECT_EQ(shown(), "question");
  tell(Priority::Critical, "notice");
  EXPECT_EQ(heard, "question:no ");
  tell(Priority::Critical, "newer");
  EXPECT_EQ(heard, "question:no notice:ok ");
  top.close("notice");
  EXPECT_EQ(shown(), "newer");
  top.close("newer");
  ask(Priority::Warning, "question");
  EXPECT_EQ(shown(), "question");
  EXPECT_EQ(heard, "question:no notice:ok ");
}

TEST_F(TopFrame, ABoxThatLeavesIsAnsweredByThePlayerOnly) {
  top.showLeavingMessageUI(Buttons::OnlyConfirm, "lost", says("login"));
  tell(Priority::Critical, "urgent");
  top.showLeavingMessageUI(Buttons::YesNo, "update", says("get"), says("quit"));
  EXPECT_EQ(heard, "urgent:ok ");
  tap("Btn_OK");
  EXPECT_EQ(shown(), "lost");
  ask(Priority::Critical, "sure");
  top.showLeavingMessageUI(Buttons::OnlyConfirm, "lost", says("login"));
  tap("Btn_Confirm");
  EXPECT_EQ(heard, "urgent:ok get sure:no login ");
  EXPECT_EQ(shown(), "none");  // the same news is told once
}

TEST_F(TopFrame, CountsDownInItsText) {
  top.ShowMessageUI(Priority::Common, Buttons::OnlyConfirm, "%s left of %s", says("ok"), {}, 3, says("late"));
  EXPECT_EQ(shown(), "3 left of 3");
  d.step();
  EXPECT_EQ(shown(), "2 left of 2");
  d.run(2.5);
  EXPECT_EQ(shown(), "0 left of 0");
  d.run(1);
  EXPECT_EQ(heard, "late ");
  top.ShowMessageUI(Priority::Common, Buttons::OnlyConfirm, "100%s", says("ok"), {}, 0, says("late"));
  d.run(1);
  EXPECT_EQ(shown(), "100%s");
}

TEST_F(TopFrame, SpeaksTheTickersMarkup) {
  Top::broadcasts.add({&top, [&](const std::string& text, int game, bool promotion) {
    heard += text + text::format(" {0} {1}", {game, promotion});
  }});
  top.AddBroadcastMessage("<b>Won</b> <font color='#ff8800'>9,000</font>!", 71, true);
  EXPECT_EQ(heard, "Won [ff8800]9,000[-]! 71 True");
}

TEST_F(TopFrame, SpeaksThePlayersLanguage) {
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::VN);
  ask(Priority::Common, "a");
  d.step();
  EXPECT_EQ(d.read("TopFrame/MessageBox/Window/Btn_OK"), "Có");
}

TEST_F(TopFrame, Pictures) {
  const std::string longText =
      "The connection to the server was lost. Check the network of your phone and come back in a minute: your credits "
      "and the round that you were playing are kept.";
  for (const Vec2 size : {Vec2{1280, 720}, Vec2{1600, 720}}) {
    device().screen = size;
    const std::string end = text::format("_{0}.png", {int(size.x)});
    tell(Priority::Critical, longText);
    d.run(0.5);
    d.picture("message_confirm" + end);
    tell(Priority::Critical, longText + "\n\n" + longText + "\n" + longText);
    d.run(0.5);
    d.picture("message_long" + end);
    ask(Priority::Critical, "Do you want to quit the game?");
    d.run(0.5);
    d.picture("message_question" + end);
    top.ShowMessageUI(Priority::Critical, Buttons::None, "One moment, please: %s", {}, {}, 10);
    d.run(0.5);
    d.picture("message_wait" + end);
    top.DefaultBtn_CloseWindow();
    top.SetLockTipText("Finish the round first");
    top.LockHover({}, true);
    d.press("Blank/Ground");
    d.step();
    d.picture("lock_tip" + end);
    d.release();
  }
}

TEST_F(TopFrame, FailuresDontNameTheServer) {
  const struct {
    const char *url, *text, *shown;
  } cases[] = {{"http://a.b/x", "a.b: no answer from a.b", ": no answer from "},
               {"https://a.b:81/x?a=1", "a.b port 81, a.b:81", " port 81, "},
               {"http://", "no answer", "no answer"}};
  for (const auto& c : cases) {
    pX_ShowMsgMaskDN::ShowMsgMaskDN(c.text, c.url);
    EXPECT_EQ(top.IsShowMessageUI(c.shown), true) << shown();
  }
}

}  // namespace
