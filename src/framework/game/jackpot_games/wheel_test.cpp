#include <cmath>
#include <set>

#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/jackpot_games/slot_test.h"
#include "framework/game/jackpot_games/wheel/award_num.h"
#include "framework/game/jackpot_games/wheel/game_ctrl.h"
#include "framework/game/jackpot_games/wheel/local_server.h"
#include "framework/game/jackpot_games/wheel/wheel_ctrl.h"

struct JackpotWheel : BareSlot {
  const List kWheel{0, 0, 0, 0, 1000000, 500000, 100000, 50000, 10000, 5000, 2000, 1000};
  static JP_WheelCtrl& wheel() { return *JP_GameCtrl::Instance()->WheelCtrl; }
  static int sectorUnderPointer() {  // -1: the pointer leans on a pin
    const float past = std::fmod(4 - wheel().m_tfWheel->angles().z + 720, 360.f);
    return std::fmod(past, 30.f) <= 16.01f ? int(past / 30) : -1;
  }
  void spinTo(int32_t type) {
    game().JpGameStart();
    EXPECT_EQ(nextRequest().type(), 31);
    tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, type, kWheel);
    tapWhenOffered("StartBtn");
    EXPECT_EQ(nextRequest().type(), 32);
  }
};

TEST_F(JackpotWheel, APoolIsWonAndStandsOnTheBoardUntilItIsTaken) {
  open(11);
  join();
  d->run(1);
  d->picture("jackpot_wheel_0_board.png");
  game().JpGameStart();
  EXPECT_EQ(nextRequest().contentLength(), 0);
  tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, 2, kWheel);
  for (const auto& [secs, name] : {std::pair{1.7, "1_flight"}, {2.0, "2_title"}, {2.5, "3_cover"}, {5.4, "4_start"}}) {
    d->run(secs);
    d->picture(text::format("jackpot_wheel_{0}.png", {name}));
  }
  d->tap("StartBtn");
  EXPECT_EQ(nextRequest().type(), 32);
  EXPECT_EQ(sectorUnderPointer(), 4);
  d->picture("jackpot_wheel_5_stopped.png");

  tell(&pX_JpCtrlMgr::Recv_JpSettleAck, 0, 152300);
  d->run(2);
  EXPECT_FALSE(canTap("TakeBtn")) << "the amount still rolls";
  tell(&pX_JpCtrlMgr::Recv_BroadcastJpAck, List{2518, 18864, 100000, 1284530});
  d->run(4);
  EXPECT_EQ(board().Major(), 152300);
  EXPECT_EQ(d->read("Award/Pool/Amount"), "152,300");
  EXPECT_EQ(d->read("SlotBar/Win/Label"), "152,300");
  d->picture("jackpot_wheel_6_major.png");
  take();
  EXPECT_FALSE(d->sees("Main/Wheel"));
  tell(&pX_JpCtrlMgr::Recv_BroadcastJpAck, List{2518, 18864, 100000, 1284530});
  d->step();
  EXPECT_EQ(board().Major(), 100000);
}

TEST_F(JackpotWheel, EachPrizeHasItsAwardAndEvenNothingCanBeTaken) {
  open(12);
  join();
  for (const auto& [type, win, award] :
       {std::tuple{0, 2518, "Mini"}, {1, 18864, "Minor"}, {3, 1284530, "Grand"}, {9, 5000, "Score"}, {9, 0, "Score"}}) {
    spinTo(type);
    if (type == 3) d->picture("jackpot_mega_stopped.png");
    tell(&pX_JpCtrlMgr::Recv_JpSettleAck, 0, win);
    d->run(3);
    EXPECT_TRUE(d->sees(std::string(award) + "/Word")) << award;
    if (win) d->picture(text::format("jackpot_mega_{0}.png", {award}));
    take();
  }
}

TEST_F(JackpotWheel, EveryWayOfStoppingEndsOnTheScoreThatWasWon) {
  open(11);
  JP_GameCtrl::Instance()->m_arrMainCntr[0]->setActive(true);
  for (size_t profile = 0; profile < wheel().m_arrStopRotInfo.size(); ++profile) {
    const size_t type = 4 + profile;
    wheel().SetWheelContent(int32_t(type), kWheel);
    std::multiset<int32_t> shown;
    for (const Ref<JP_AwardNum>& number : wheel().m_arrAwardNum) shown.insert(number->Value());
    EXPECT_EQ(shown.count(1000000) + shown.count(500000) * (type == 4), type == 4 ? 2u : 1u) << "the largest tempts";
    wheel().StartSpin();
    d->run(5);
    wheel().Stop(profile);
    float before = wheel().m_tfWheel->angles().z, fastest = 0;
    d->until([&] {
      const float now = wheel().m_tfWheel->angles().z;
      fastest = std::max(fastest, std::abs(std::remainder(std::exchange(before, now) - now, 360.f)));
      return wheel().isFinish();
    });
    EXPECT_LT(fastest, 12) << "it never jumps";
    ASSERT_EQ(sectorUnderPointer() % 2, 1) << profile;
    EXPECT_EQ(wheel().m_arrAwardNum[size_t(sectorUnderPointer() / 2)]->Value(), kWheel[type]) << profile;
  }

  JP_AwardNum& number = *wheel().m_arrAwardNum[0];
  const auto x = [&](size_t digit) { return number.m_arrTxtNum.at(digit)->object().pos().x; };
  number.Value(123456789);
  EXPECT_NEAR(x(0), -(x(8) - x(6)) / 2, 0.01) << "a long number is centred anew";
  number.Value(123);
  EXPECT_NEAR(x(0), 0, 0.01);
  EXPECT_EQ(number.m_arrTxtNum[3]->text, "");
}

TEST_F(JackpotWheel, WithoutASessionItPlaysByItselfOnTheNewerBar) {
  open(11, false, "Newer");
  const Ref<PX_U_GameDownBar> bar = scene::one<PX_U_GameDownBar>();
  bar->SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea, 1000);
  bar->SetBetLevel({100});
  game().Init(bar, {}, {1200, 12300, 123400, 1234500});
  d->step(10);
  EXPECT_EQ(JP_GameData::Instance().m_vecJPValue, (List{1284, 12365, 123466, 1234572}));

  JP_LocalServer::Instance().m_vecJPReel = {0, 0, 0};  // only Mini to Major can be drawn
  game().JpGameStart();
  d->until([this] { return d->sees("Countdown") && d->read("Countdown") == "10"; });
  d->run(10.5);
  EXPECT_EQ(d->read("Countdown"), "0");
  d->run(0.8);
  EXPECT_FALSE(d->sees("MainGroup/Start"));
  take("MainGroup/Take");
  const size_t pool = size_t(JP_GameData::Instance().m_iFinalWinJPType);
  const int32_t seed = List{1000, 10000, 100000}.at(pool);
  EXPECT_GT(JP_GameData::Instance().m_iFinalJPWin, seed * 1.2);
  EXPECT_NEAR(JP_LocalServer::Instance().m_vecJPValue[pool], seed, 100);
  EXPECT_TRUE(requests.empty());
}

TEST_F(JackpotWheel, AnAnswerThatIsNoneEndsInAMessageAndAfterARejoinItPlays) {
  open(11);
  join();
  game().JpGameStart();
  nextRequest();
  tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 1, 2, kWheel);
  tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, 12, kWheel);
  tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, 2);
  d->run(14);
  EXPECT_FALSE(TopViewModel::Instance().IsShowMessageUI());
  d->run(2);
  d->tap("Btn_Confirm");

  join();
  EXPECT_FALSE(d->sees("Main/Wheel"));
  EXPECT_TRUE(d->sees("SpinBtn"));
  spinTo(5);
  tell(&pX_JpCtrlMgr::Recv_JpSettleAck, 0, 500000);
  take();
}
