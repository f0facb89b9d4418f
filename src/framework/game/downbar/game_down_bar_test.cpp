#include "engine/service/device.h"
#include "engine/service/peer_test.h"
#include "framework/game/bars/bars_test.h"
#include "framework/game/bars/slot_game_bar.h"
#include "framework/game/downbar/game_down_bar_btn_mgr.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

namespace {

using Bar = PX_U_GameDownBar;
using Mgr = PX_U_GameDownBarBtnMgr;
const std::string kShort = "You do not have enough credits.";

struct DownBarHome : BarsTest {
  DownBarHome() { assets::root() = "src/framework/game/downbar/test_assets"; }
};

// A game with the newer bottom bar.
struct DownBar : DownBarHome {
  Driver d{"downbar"};
  Bar& bar = *Bar::Instance();
  std::string spins;

  DownBar() { Mgr::Instance().SetGameDownBar(bar); }
  void slot(std::vector<int32_t> levels, int32_t money) {
    bar.SetButtonType(Bar::Slot_OnlyTotalPlayInBetArea);
    bar.AddSpinBtnClickedCB([this](int32_t bet) { spins += text::number(bet) + " "; });
    bar.SetBetLevel(std::move(levels));
    ready(money);
  }
  void ready(int32_t money) {  // the reels stand
    bar.SetMoney(money);
    bar.SetSpinState(Bar::State_SpinFinish);
    d.step(2);
  }
  std::string bet() { return d.read("TotalPlay/Sub"); }
};

TEST_F(DownBar, BetsOnlyWhatTheMoneyCovers) {
  struct Case {
    int32_t bet, money;
    const char *button, *after;
    bool isShort;
  };
  for (const Case& c : {Case{1, 100, "MinusBtn", "5", false},  // round the end
                        {2, 3, "PlusBtn", "1", false},         // 5 can't be paid
                        {1, 1, "PlusBtn", "1", true},
                        {5, 100, "PlusBtn", "1", false},
                        {1, 0, "MinusBtn", "1", true}}) {
    slot({1, 2, 5}, c.money);
    bar.SetBetForce(c.bet);
    int changes = 0;
    bar.AddPositiveBtnClickedCB([&] { ++changes; });
    bar.AddNegativeBtnClickedCB([&] { ++changes; });
    d.tap(c.button);
    EXPECT_EQ(bet() + message(), c.after + (c.isShort ? kShort : "")) << c.bet << " with " << c.money;
    EXPECT_EQ(changes, 1);
  }
  slot({1, 2, 5}, 100);
  bar.SetBetForce(3);
  EXPECT_EQ(bet(), "3");  // as the game says, on the level of 2
  EXPECT_EQ(bar.GetNowBetIndex(), 1);
  d.press("PlusBtn");
  d.run(3);
  d.release();
  d.step(2);
  EXPECT_EQ(bet(), "5");  // a held one stops at the end
}

TEST_F(DownBar, TheBaseMultipliesTheBet) {
  bar.SetButtonType(Bar::Slot_WithBase_Play_TotalPlayInBetArea);
  bar.InitLineAndBase(2);
  bar.SetBetLevel({1, 5});
  bar.SetBaseLevel({10, 20, 50});
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_SPIN);
  ready(200);
  bar.SetBetForce(5);
  const auto shown = [&] {
    return d.read("Golden/Sub") + "*" + d.read("Play/Sub") + "=" + d.read("GoldenPlay/TotalPlay/Sub");
  };
  EXPECT_EQ(shown(), "10*5=100");
  d.tap("Golden/PlusBtn");
  EXPECT_EQ(shown(), "20*5=200");
  d.tap("Golden/PlusBtn");  // 500 can't be paid
  EXPECT_EQ(shown(), "10*5=100");
  d.tap("Golden/MinusBtn");
  EXPECT_EQ(shown(), "20*5=200");
}

TEST_F(DownBar, SpinsAndStopsAndCountsBoth) {
  slot({10}, 15);
  EXPECT_FALSE(d.sees("MinusBtn"));  // there is no choice
  d.tap("Spin");
  bar.SetMoney(5, false);
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_STOP);
  d.step();
  d.tap("Stop");  // needs no money
  EXPECT_EQ(spins, "10 10 ");
  EXPECT_EQ(played, "10/10 ");
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_SPIN);
  ready(5);
  d.run(0.5);
  d.tap("Spin");
  EXPECT_EQ(spins + message(), "10 10 " + kShort);
}

TEST_F(DownBar, AutoSpinGoesOnUntilItsNumberOrTheMoneyIsUsedUp) {
  slot({10}, 100);
  std::string states;
  bar.AddChangeAutoSpinStateCB([&](bool on) { states += on ? "on " : "off "; });
  const auto choose = [&](const char* number) {
    d.press("Spin");
    d.run(1.2);
    d.release();
    d.step(2);
    d.tap(number);
    d.step(3);
    return spins + states;
  };
  bar.OnSpinNumberBtnClicked(3);
  for (int round = 1; round <= 4; ++round) ready(100);
  EXPECT_EQ(std::exchange(spins, "") + std::exchange(states, ""), "10 10 10 on off ");

  EXPECT_EQ(choose("TimesBtn (3)"), "10 on ");
  bar.SetAutoSpinBtnActive(true);
  EXPECT_EQ(d.read("StopAuto/AutoTime"), "INFINITE");
  ready(100);
  d.tap("StopAuto");
  ready(100);
  EXPECT_EQ(std::exchange(spins, "") + std::exchange(states, ""), "10 10 on off ");

  EXPECT_EQ(choose("TimesBtn"), "10 on ");
  Bar::m_bAutoSpinBtnClicked = true;
  d.step(2);
  EXPECT_EQ(std::exchange(spins, "") + std::exchange(states, ""), "10 on off ");

  ready(100);
  EXPECT_EQ(choose("TimesBtn"), "10 on ");
  ready(9);
  EXPECT_EQ(spins + states, "10 on off ");

  ready(100);
  d.press("Spin");
  d.run(1.2);
  d.release();
  d.step(2);
  d.tap("Spin");
  EXPECT_FALSE(d.sees("AutoTimes"));
  EXPECT_EQ(spins, "10 ");  // it has only closed the choice
}

TEST_F(DownBar, AnEventTellsItsListenersAndThoseOfItsArea) {
  slot({1, 2}, 100);
  std::string heard;
  const Bar::Clicked first = [&] { heard += "1"; };
  bar.AddTakeBtnClickedCB(first);
  bar.AddTakeBtnClickedCB([&] { heard += "2"; });
  bar.AddAnyMainGroupBtnClickedCB([&] { heard += "main "; });
  bar.AddAnyBetGroupBtnClickCB([&] { heard += "bet "; });
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_TAKE);
  d.step();
  d.tap("Take");
  EXPECT_EQ(std::exchange(heard, ""), "1main 2main ");
  bar.RemoveTakeBtnClickedCB(first);
  bar.OnTakeBtnClicked();
  EXPECT_EQ(heard, "2main ");
  d.expect("請使用 RemoveTakeBtnClickedCB，不要直接傳null值進來!!!");
  bar.AddTakeBtnClickedCB({});
}

TEST_F(DownBar, AStateSetsAllButtons) {
  slot({1, 2}, 100);
  const auto seen = [&](Mgr::Status status, bool isAutoSpin) {  // "-": locked
    Mgr::Instance().SetBtnState(status, isAutoSpin);
    d.step(2);
    std::string all;
    for (const char* path : {"MainGroup/Spin", "MainGroup/Stop", "MainGroup/Start", "MainGroup/Take", "MainGroup/Skip",
                             "MainGroup/StopAuto", "MainGroup/FreeGame", "BetGroup/TotalPlay/PlusBtn", "Fast"})
      if (const Object& o = *bar.m_ButtonRootObj->find(path); o.active())
        all += (o.get<Button>() && !o.get<Button>()->interactable ? " -" : " ") + o.name;
    return all;
  };
  EXPECT_EQ(seen(Mgr::WAIT_TO_SPIN, false), " Spin PlusBtn Fast");
  EXPECT_EQ(seen(Mgr::WAIT_TO_SPIN, true), " Spin StopAuto -PlusBtn Fast");
  EXPECT_EQ(seen(Mgr::WAIT_TO_STOP, true), " Stop StopAuto -PlusBtn -Fast");
  EXPECT_EQ(seen(Mgr::WAIT_TO_START, true), " Start -PlusBtn -Fast");
  EXPECT_EQ(seen(Mgr::TAKE_UNENABLE, true), " -Spin -Take -PlusBtn -Fast");
  EXPECT_EQ(seen(Mgr::SKIP, false), " -Spin Skip -PlusBtn -Fast");
  EXPECT_EQ(seen(Mgr::SHOW_FREE_TIME, false), " -Spin FreeGame -PlusBtn -Fast");
  EXPECT_EQ(seen(Mgr::Status(12), false), " -Spin -PlusBtn -Fast");
}

TEST_F(DownBar, ATypeDecidesWhatIsInIt) {
  for (const auto refused : {Bar::Empty, Bar::Customize}) {
    d.expect("請指定DownBar要開那些按鍵");
    EXPECT_FALSE(bar.SetButtonType(refused));
  }
  bar.SetButtonType(
      {.betBtn = Bar::BetSection::Chip, .undo = true, .showTotalBet = true, .mainBtn = Bar::MainSection::Deal});
  bar.SetBetLevel({5, 10});
  ready(100);
  d.tap("BetChip");
  EXPECT_EQ(d.read("BetChip/Sub") + " " + d.read("TotalBet (only show)/Sub"), "10 10");
  int deals = 0;
  bar.AddDealBtnClickedCB([&] { ++deals; });
  d.tap("Deal");
  EXPECT_EQ(deals, 1);
  EXPECT_TRUE(d.sees("UnDo"));
  EXPECT_FALSE(d.sees("Buttons/Double") || d.sees("MainGroup/Spin"));
  bar.SetButtonType({.betBtn = Bar::BetSection::GoldenPlay, .showTotalBet = true});
  EXPECT_FALSE(d.sees("TotalBet (only show)"));
}

TEST_F(DownBar, TheLineShowsHintsAndWins) {
  slot({1}, 100);
  PX_U_GameDownBarMsgMgr& line = *bar.MsgMgr;
  const auto seen = [&] {
    std::string all;
    for (const auto& label : scene::find("Buttons/Win")->below<Label>())
      if (label->enabled()) all += label->text + "|";
    return all;
  };
  line.ShowHint(PX_U_GameDownBarMsgMgr::HintType::GAME_RULE);  // it has none
  EXPECT_EQ(seen(), "CLICK SPIN TO START|");
  line.ShowWinMsg(0, 500);
  EXPECT_EQ(seen(), "0|You won 500 on line 1|");
  line.ShowWinMsg(-1, 500);
  EXPECT_EQ(seen(), "WIN|0|");
  line.ShowHint("Choose an egg");
  line.ShowWinMsg("");
  EXPECT_EQ(line.GetNowMsgType(), PX_U_GameDownBarMsgMgr::NONE);
}

TEST_F(DownBar, AnExtraBetCostsMore) {
  slot({1, 2}, 100);
  bar.SetExtraBetCalculateMode(Bar::ByLineBet);
  EXPECT_TRUE(bar.SetExtraBetValue({3, 6}, false, true, 1000));
  d.tap("ExtraBet/Box/Off");
  d.tap("PlusBtn");
  EXPECT_EQ(bet(), "8");
  d.tap("ExtraBet/Box/On");
  EXPECT_EQ(bet(), "2");
  bar.SetMoney(1, true);
  d.tap("ExtraBet/Box/Off");
  EXPECT_EQ(bet() + message(), "2" + kShort);

  bar.SetButtonType(Bar::Slot_WithBase_Play_TotalPlayInBetArea);
  bar.SetExtraBetCalculateMode(Bar::ByBase);
  bar.SetBetLevel({2});
  bar.SetBaseLevel({1, 5});
  bar.SetExtraBetValue({10, 20}, true, true);
  bar.SetBaseForce(5);
  EXPECT_EQ(bar.GetNowTotalExtraBet(), 40);
  EXPECT_EQ(d.read("GoldenPlay/TotalPlay/Sub"), "50");
}

TEST_F(DownBar, TheOperatorDecidesWhetherAnExtraBetIsOffered) {
  const std::string list = "<PXGameConfig><ExtraBetPanelAutoShow>0</ExtraBetPanelAutoShow></PXGameConfig>";
  Peer web([&](int fd) {
    Peer::readTo(fd, "\r\n\r\n");
    Peer::write(fd, "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " + std::to_string(list.size()) +
                        "\r\n\r\n" + list);
  });
  plexaslib::GameConfig_PX::OnConfigLoaded("<GameConfig><Version2><IP>127.0.0.1</IP><Port>" + std::to_string(web.port) +
                                           "</Port></Version2></GameConfig>");
  slot({1, 2}, 100);
  EXPECT_TRUE(framesUntil([&] { return !bar.SetExtraBetValue({1, 2}, false, true, 1000); }));
}

TEST_F(DownBarHome, TheHolderMakesOne) {
  Driver d("downbar/holder");
  const Ref<Bar> bar = scene::one<SlotGameBar>()->GetSlotBar();
  EXPECT_EQ(bar, Bar::Instance());
  EXPECT_TRUE(bar->SetButtonType(Bar::Slot_OnlyTotalPlayInBetArea));
  d.step();
  EXPECT_TRUE(d.sees("Bars/DownBar/Buttons/MainGroup/Spin"));
}

TEST_F(DownBarHome, StandsOnAnUprightScreen) {
  device().screen = {720, 1280};
  Driver d("downbar/upright");
  Bar& bar = *Bar::Instance();
  Mgr::Instance().SetGameDownBar(bar);
  bar.SetButtonType(Bar::Slot_OnlyTotalPlayInBetArea, 100000);
  bar.InitLineAndBase(25);
  bar.SetBetLevel({50, 100});
  bar.SetExtraBetCalculateMode(Bar::ByLineBet);
  bar.SetExtraBetValue({10, 20}, true, true);
  bar.SetWinMoneyNow(1234567);
  bar.SetSpinState(Bar::State_SpinFinish);
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_SPIN);
  d.step(3);
  d.tap("PlusBtn");
  EXPECT_EQ(d.read("TotalPlay/Sub"), "2520");
  bar.OnSpinBtnHoldPressed();
  d.run(0.4);
  d.picture("down_bar_upright_choice.png");
  d.tap("TimesBtn (1)");
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_STOP, true);
  d.step(3);
  d.picture("down_bar_upright_runs.png");
  bar.ShowExtraBetPanel();
  d.run(6);
  d.picture("down_bar_upright_offer.png");
}

TEST_F(DownBar, DrawsEveryState) {
  const auto picture = [this](const std::string& name) {
    for (const int width : {1600, 1280}) {
      device().screen = {float(width), 720};
      d.step(3);
      d.picture(text::format("down_bar_{0}_{1}.png", {name, width}));
    }
  };
  slot({1, 2, 5, 10, 50}, 100000);
  bar.InitLineAndBase(25);
  bar.SetBetForce(50);
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_SPIN);
  bar.MsgMgr->ShowHint(PX_U_GameDownBarMsgMgr::HintType::CLICK_TO_START);
  d.tap("Fast");
  picture("hint");
  bar.OnSpinBtnHoldPressed();
  bar.SetWinMoneyNow(1234567);
  bar.MsgMgr->CloseMsg();
  picture("auto_choice");
  bar.OnSpinNumberBtnClicked(Bar::kEndless);
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_STOP, true);
  bar.MsgMgr->ShowWinMsg(11, 12345);
  picture("auto_runs");

  bar.SetButtonType(Bar::Slot_WithBase_Play_TotalPlayInBetArea, 1000000);  // auto spin is over with it
  bar.SetBaseLevel({48, 88, 128});
  bar.SetBetLevel({1, 2, 5, 10, 50});
  bar.SetBaseForce(88);
  bar.SetBetForce(50);
  bar.SetExtraBetValue({10, 20, 30}, true, true);
  Mgr::Instance().SetBtnState(Mgr::WAIT_TO_SPIN);
  bar.SetWinMoneyNow(1234567);
  picture("base");
  bar.SetFreeTime(3, 12);
  Mgr::Instance().SetBtnState(Mgr::SHOW_FREE_TIME);
  bar.MsgMgr->ShowWinMsg(11, 12345);
  picture("free_game");
  for (const auto type : {Bar::Arcade_Mobrel, Bar::Casino}) {
    bar.SetButtonType(type, 1000);
    bar.SetBetLevel({5, 10, 50});
    bar.SetStartBtnDisable(false);
    ready(1000);
    picture(std::string(enumName(type)));
  }
}

}  // namespace
