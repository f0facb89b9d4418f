#include "framework/game/bars/bars_test.h"
#include "framework/game/bars/slot_game_bar.h"

namespace {

TEST_F(BarsTest, AnExtraBetIsExplainedBeforeItIsOffered) {
  Driver d("bars/extra");
  PX_U_ExtraBetPanelCtrl& panel = *PX_U_ExtraBetPanelCtrl::Instance();
  PX_U_ExtraBetBtnCtrl& toggle = *scene::one<PX_U_ExtraBetBtnCtrl>();
  panel.Init();
  toggle.Init();
  panel.SetExtraBetBtnCB([&](bool on) {
    toggle.SetExtraBetOnOff(on);
    if (on) panel.ShowTurnOnTip();
  });
  Callback<void()> goOn;
  panel.SetExtraGameCB({}, [&](Callback<void()> next) { goOn = next; });
  const auto open = [] { return scene::find("Accept")->get<Button>()->interactable; };

  panel.ShowPanel();
  d.run(1.3);
  d.picture("extra_bet_hand.png");
  panel.ShowPanel();  // from the beginning
  d.run(1);
  EXPECT_FALSE(goOn);
  d.run(5);
  EXPECT_FALSE(open());
  goOn();
  d.run(2.3);
  EXPECT_FALSE(open());
  d.run(0.5);
  d.picture("extra_bet_offer.png");
  d.tap("Accept");
  EXPECT_TRUE(toggle.m_isOn);
  EXPECT_TRUE(d.sees("Toggle/Box/On"));
  d.run(1.2);
  EXPECT_FALSE(d.sees("Offer"));
  d.picture("extra_bet_tip.png");
  d.run(3);
  EXPECT_EQ(panel.m_cgExtraBetOnTip->alpha, 0);
}

TEST_F(BarsTest, TheHolderMakesBothBars) {
  Driver d("bars/extra");
  const SlotGameBar& bars = *scene::one<SlotGameBar>();
  EXPECT_EQ(bars.GetSlotBar<PX_SlotBar>(), PX_SlotBar::Instance());
  EXPECT_EQ(bars.GetTopBar<PX_TopBar>(), scene::one<PX_TopBar>());
  EXPECT_EQ(bars.GetExtraBetPanel(), PX_U_ExtraBetPanelCtrl::Instance());
  EXPECT_TRUE(d.sees("Bars/SlotBar/SpinBtn"));
}

}  // namespace
