#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/bars/slot_bar.h"
#include "games/slots/gravona/bowl_flight.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/show_win.h"
#include "games/slots/gravona/slot_bar_cover.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"
#include "games/slots/gravona/wild_obj_mgr.h"

namespace {

using Face = std::array<int32_t, 15>;  // reel by reel, top to bottom
constexpr int32_t S = 14, W = 15, F = 16;

// The slot's own scene, waiting for a spin; the tests take the place of the game's flow.
struct GravonaReels : testing::Test {
  Driver d{"gravona"};
  GV_GameData& data = GV_GameData::Instance();
  Ref<GV_GlobalRes> game = GV_GlobalRes::Instance();
  GV_WheelMgr& wheels = *game->m_WheelMgr;

  GravonaReels() {
    d.until([] { return scene::one<GV_MainGame>()->m_stu == GV_MainGame::WAIT_SPIN_CLICK; });
  }

  static std::vector<GV_ReelFace> reels(const Face& face) {
    std::vector<GV_ReelFace> all(5);
    for (size_t i = 0; i < face.size(); ++i) all[i / 3].m_vecFaceData.push_back({face[i]});
    return all;
  }
  void startSpin(const Face& face, bool isFree = false) {
    (isFree ? data.m_vecFreeReelFace : data.m_vecMainReelFace) = reels(face);
    wheels.StartSpin();
    d.run(0.3);
    wheels.SetReelFace({face.begin(), face.end()});
    game->m_ShowResult->ChkReelStopAni(isFree);
    wheels.ChkHaveListen();
  }
  // The reels stop one after the other; gives the seconds between them.
  std::vector<double> stop() {
    wheels.StopReel();
    std::vector<double> rested;
    const double from = Clock::now();
    while (rested.size() < 5 && Clock::now() < from + 20) {
      d.step();
      if (wheels.m_vecReel[rested.size()]->GetIsStop()) rested.push_back(Clock::now());
    }
    for (size_t i = rested.size(); i-- > 1;) rested[i] -= rested[i - 1];
    if (!rested.empty()) rested[0] -= from;
    d.until([this] { return wheels.m_bAllStop; });
    return rested;
  }
  static std::string picture(const Ref<pX_UImageCorrect>& cell) { return cell->image().picture->name.substr(4); }
  std::string shown(size_t reel) {  // with the hidden cells
    std::string all = picture(wheels.m_vecReel[reel]->m_ImgCorrectPre);
    for (const auto& row : wheels.m_vecReel[reel]->m_vecImgCorrect) all += " " + picture(row);
    return all + " " + picture(wheels.m_vecReel[reel]->m_ImgCorrectLater);
  }
};

TEST_F(GravonaReels, StopOneAfterTheOtherAndWaitWhereAChainMayGoOn) {
  struct {
    Face face;
    std::array<bool, 5> waits;
  } const cases[] = {
      {{5, 9, 10, 11, 12, 13, 9, 10, 11, 12, 13, 9, 10, 11, 5}, {}},
      {{S, 9, S, 11, 12, 13, S, 10, 11, S, 13, 9, S, 10, 11}, {}},
      {{S, 9, S, 11, W, 13, 9, 10, 11, S, 13, 9, 10, 11, 5}, {false, false, true}},
      {{W, 9, 9, 11, S, 13, F, 10, 11, S, 13, 9, 10, 11, 5}, {false, false, true, true, true}},
  };
  for (const auto& c : cases) {
    startSpin(c.face);
    EXPECT_EQ(wheels.m_bHaveListen, c.waits[2]);
    const std::vector<double> between = stop();
    ASSERT_EQ(between.size(), 5u);
    for (size_t reel = 0; reel < 5; ++reel) {
      const double expected = reel == 0 ? 1.1 : c.waits[reel] ? 2.2 : 0.3;
      EXPECT_NEAR(between[reel], expected, 0.21) << "reel " << reel;
      for (size_t row = 0; row < 3; ++row)
        EXPECT_EQ(wheels.m_vecReel[reel]->m_vecImgCorrect[row]->image().picture,
                  GV_Reel::ChangeSprite(c.face[reel * 3 + row]));
      EXPECT_EQ(wheels.m_vecReel[reel]->object().pos().y, 0);
    }
    for (const Ref<Object>& frame : game->m_ShowResult->m_vecListenObj) EXPECT_FALSE(frame->activeSelf());
  }
}

TEST_F(GravonaReels, StopAtOnce) {
  startSpin({5, 9, 10, 11, 12, 13, 9, 10, 11, 12, 13, 9, 10, 11, 5});
  wheels.StopReelNow();
  d.until([this] { return wheels.m_vecReel[0]->GetIsStop(); }, 1);
  d.step();
  EXPECT_TRUE(wheels.m_bAllStop);
}

TEST_F(GravonaReels, AnimalsAreGoldenByLevel) {
  struct {
    int32_t level, symbol;
    const char* picture;
  } const cases[] = {{0, 3, "sym_08"}, {1, 8, "sym_03"}, {2, 2, "sym_02"}, {2, 7, "sym_02"}, {2, 1, "sym_06"},
                     {3, 5, "sym_05"}, {4, 5, "sym_00"}, {0, 4, "sym_04"}, {9, 5, "sym_05"}, {0, 13, "sym_13"}};
  for (const auto& c : cases) {
    wheels.SetActiveSymbol(c.level);
    EXPECT_EQ(GV_Reel::ChangeSprite(c.symbol)->name, c.picture) << c.level << " " << c.symbol;
  }
  game->m_FreeGame->m_bisFreeGame = true;
  EXPECT_EQ(GV_Reel::ChangeSprite(13)->name, "sym_32");
  EXPECT_FALSE(GV_Reel::ChangeSprite(33));
  EXPECT_FALSE(GV_Reel::ChangeSprite(-1));
}

TEST_F(GravonaReels, ALongSymbolGoesOnOutsideTheWindow) {
  data.m_bIsInFree = game->m_FreeGame->m_bisFreeGame = true;
  game->m_WheelChange->_SetSpecialSymbol(1);  // 26, 27, 28
  for (const Ref<GV_Reel>& reel : wheels.m_vecReel)
    reel->m_vecFakeFreeReelList = {0, 13, 9, 14, 12, 32, 32, 28, 27, 26, 32, 32, 10, 11, 10};
  startSpin({28, 9, 10, 27, 28, 9, 26, 27, 28, 9, 26, 27, 9, 10, 26}, true);
  stop();
  EXPECT_EQ(shown(0), "27 28 09 10 " + picture(wheels.m_vecReel[0]->m_ImgCorrectLater));
  EXPECT_EQ(shown(1).substr(0, 11), "26 27 28 09");
  EXPECT_EQ(shown(2), "32 26 27 28 32");
  EXPECT_EQ(shown(3).substr(3), "09 26 27 28");
  EXPECT_EQ(shown(4).substr(3), "09 10 26 27");
  EXPECT_EQ(wheels.m_vecReel[0]->m_iFakeFreeReelIndex, 9) << "its top comes next";
}

TEST_F(GravonaReels, ScattersFlashInAChainFromTheLeft) {
  struct {
    Face face;
    int32_t win;
    std::vector<size_t> flashing;
    std::vector<int32_t> coins;
  } const cases[] = {
      {{9, 9, 9, S, 9, 9, 9, 9, W, 9, 9, 9, 9, 9, 9}, 0, {}, {8}},
      {{9, 9, S, 9, S, 9, 9, 9, 9, S, 9, 9, 9, 9, 9}, 0, {2, 4}, {}},
      {{9, 9, 9, W, 9, 9, S, 9, 9, 9, 9, 9, 9, 9, 9}, 0, {}, {3}},
      {{S, 9, 9, W, 9, 9, S, 9, S, S, 9, 9, S, 9, 9}, 0, {0, 6, 8, 9, 12}, {3}},
      {{S, 9, 9, S, 9, 9, F, 9, 9, S, 9, 9, 9, 9, 9}, 0, {0, 3}, {6}},
      {{S, 9, 9, S, 9, 9, F, 9, 9, S, 9, 9, 9, 9, 9}, 5, {0, 3, 9}, {6}},
  };
  GV_ShowResult& result = *game->m_ShowResult;
  EXPECT_TRUE(result.ChkScatterShineStop());
  for (const auto& c : cases) {
    data.m_vecMainReelFace = reels(c.face);
    data.m_iTotalWin = c.win;
    result.ChkReelStopAni(false);
    for (int32_t reel = 0; reel < 5; ++reel) result.ReelStopSymEft(reel);
    std::vector<size_t> flashing;
    for (size_t cell = 0; cell < 15; ++cell)
      if (!result.m_vecScatterShine[cell]->GetComplete()) flashing.push_back(cell);
    EXPECT_EQ(flashing, c.flashing);
    EXPECT_EQ(std::exchange(game->m_WildObjMgr->m_vecWaitToRunCoin, {}), c.coins);
    EXPECT_EQ(result.m_bHaveWildSym, !c.coins.empty());
    EXPECT_TRUE(d.until([&result] { return result.ChkScatterShineStop(); }, 2.1));
  }
}

TEST_F(GravonaReels, WinsBlinkInTheirFrames) {
  GV_ShowResult& result = *game->m_ShowResult;
  data.m_vecMainReelFace = reels({5, 9, 9, 9, 5, 9, 5, 9, 9, 9, 9, 9, 9, 9, 9});
  data.m_vecWinSymbol = {1, 0, 0, 0, 1, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0};
  data.m_iTotalWin = 10;
  wheels.SetReelFaceNow(data.m_vecMainReelFace);
  result.ChkReelStopAni(false);
  result.WinFrameShow();
  result.ShowSingleSymbol(false);
  const auto seen = [&result] {  // frame, veil and symbol of the cells 0 and 1
    std::string all;
    for (size_t cell = 0; cell < 2; ++cell) {
      all += result.m_vecImgWinFrame[cell]->color.a > 0 ? 'F' : '-';
      all += result.m_vecImgWinFrameDark[cell]->color.a > 0 ? 'V' : '-';
      all += result.m_vecImgCrtSymAni[cell]->object().active() ? 'S' : '-';
    }
    return all;
  };
  EXPECT_EQ(seen(), "F-S-V-");
  d.run(2.1);
  EXPECT_EQ(seen(), "--S---");
  d.run(0.5);
  EXPECT_EQ(seen(), "F-S-V-");
  d.picture("gravona_win_frames.png");
  result.WinFrameInit(false);
  result.SymAniClose();
  d.run(3);
  EXPECT_EQ(seen(), "------");
}

TEST(GravonaCoins, SwingToTheSideAndIntoTheBowl) {
  gravona::BowlFlight flight({150, -50}, {-470, 150}, true);
  const auto fly = [&flight](int steps) {
    bool flying = true;
    while (steps-- > 0) flying = flight.fly(0.031f);
    return flying;
  };
  EXPECT_TRUE(fly(15));
  EXPECT_NEAR(flight.place().x, -250, 0.01);
  EXPECT_NEAR(flight.place().y, 50, 0.01);
  EXPECT_EQ(flight.shrunk(), 0);
  EXPECT_TRUE(fly(15));
  EXPECT_NEAR(flight.place().x, -470, 0.01);
  EXPECT_NEAR(flight.place().y, 150, 0.01);
  EXPECT_EQ(flight.shrunk(), 1);
  EXPECT_FALSE(fly(1));
}

TEST_F(GravonaReels, EachWildSendsItsCoins) {
  GV_WildObjMgr& wilds = *game->m_WildObjMgr;
  EXPECT_TRUE(wilds.GetAllComplete());
  wilds.SetCoinCount(4);
  wilds.m_vecWaitToRunCoin = {3, 13};
  wilds.ShowWildStopObj();
  d.run(0.5);
  EXPECT_EQ(wilds.m_goCoinGroup->children().size(), 2u * (4 + 1)) << "coins and a trail each";
  EXPECT_FALSE(wilds.GetAllComplete());
  d.run(2.5);
  EXPECT_TRUE(wilds.GetAllComplete());
  EXPECT_TRUE(wilds.m_goCoinGroup->children().empty());
}

TEST_F(GravonaReels, GrowSoThatTheLongSymbolShowsWhole) {
  struct {
    Face face;
    float scale, height;
    std::array<bool, 3> grown;
  } const cases[] = {
      {{9, 9, 9, 9, 9, 9, 28, 9, 10, 9, 9, 9, 9, 9, 9}, 0.63f, -66.5f, {false, true, false}},
      {{9, 9, 9, 9, 26, 27, 9, 9, 9, 26, 27, 28, 9, 9, 9}, 0.75f, -43, {true, false, false}},
      {{9, 9, 9, 26, 27, 28, 9, 9, 9, 9, 9, 9, 9, 9, 9}, 0.93f, 0, {}},
  };
  GV_WheelChange& change = *game->m_WheelChange;
  change._SetSpecialSymbol(1);
  for (const auto& c : cases) {
    data.m_vecFreeReelFace = reels(c.face);
    change.ShowLongReel();
    d.run(1.6);
    EXPECT_TRUE(std::exchange(change.m_bisScale, false));
    EXPECT_FLOAT_EQ(change.m_goScalePack->scale().x, c.scale);
    EXPECT_FLOAT_EQ(change.m_goScalePack->pos().y, c.height);
    for (size_t k = 0; k < 3; ++k) {
      EXPECT_EQ(change.m_goReelCover[k]->active(), c.grown[k]);
      EXPECT_EQ(change.m_goReelCover[k]->size().y > 390, c.grown[k]);
    }
    change.LongSymbolReturn();
    d.run(2.1);
    EXPECT_TRUE(change.m_bisScaleEnd);
    EXPECT_FLOAT_EQ(change.m_goScalePack->scale().x, 0.93f);
    EXPECT_FLOAT_EQ(change.m_goReelCover[1]->size().y, 390);
  }
}

TEST_F(GravonaReels, AGrownReelThatTheServerSeesOtherwiseIsAnError) {
  GV_WheelChange& change = *game->m_WheelChange;
  change._SetSpecialSymbol(1);
  data.m_vecFreeReelFace = reels({9, 9, 9, 9, 10, 26, 28, 9, 10, 9, 9, 9, 9, 9, 9});
  data.m_vecFreeReelExtraFace.assign(5, {std::vector<GV_FaceData>{{9}, {10}, {26}, {27}, {28}}});
  data.m_vecFreeReelExtraFace[2] = {{{26}, {27}, {28}, {9}, {10}}};
  data.m_vecFreeReelExtraFace[3] = {{{33}, {33}, {9}, {9}, {9}}};
  const auto differs = [&] {
    change.m_bisChk = true;
    change.ReelState();
    change.CompareData();
    EXPECT_FALSE(change.m_bisChk);
    return change.m_bisErr;
  };
  EXPECT_FALSE(differs());
  data.m_vecFreeReelExtraFace[2].m_vecFaceData[0].m_iSymbol = 9;
  EXPECT_TRUE(differs());
  EXPECT_FALSE(change.m_goReelCover[1]->active()) << "a check shows nothing";
}

TEST_F(GravonaReels, AHighWinRollsUpOnItsPanel) {
  data.m_iTotalWin = 2040;
  data.m_iFreeAddMainWin = 9000;
  for (int32_t level = 0; level < 3; ++level) {
    data.m_bIsInFree = level == 2;
    game->m_ShowWin->ShowWin(level);
    d.run(6);
    EXPECT_EQ(d.read("Big Win/Panel/Amount"), level == 2 ? "9,000" : "2,040");
    EXPECT_EQ(d.sees("Mega Tree/Level 3"), level == 2);
    d.picture("gravona_high_win_" + std::to_string(level) + ".png");
    game->m_ShowWin->ShowWinInit();
    d.step();
    EXPECT_FALSE(d.sees("Big Win/Panel"));
  }
}

TEST_F(GravonaReels, TheBaseBetGoesWithTheGoldSymbolLevel) {
  const auto bet = [this] { return d.read("Gold Level/Value") + "*" + d.read("SlotBar/TotalPlay/Label"); };
  GV_SlotBarCover& cover = *game->m_SlotBarCover;
  cover.SetBaseForce(108);
  EXPECT_EQ(bet(), "108*108");
  EXPECT_EQ(cover.GetNowBaseIndex(), 3);
  d.tap("Gold Level/Plus");
  EXPECT_EQ(bet(), "128*128");
  EXPECT_TRUE(cover.GetJpOpenClose());
  d.tap("Gold Level/Plus");
  EXPECT_EQ(bet(), "48*48") << "round the end";
  d.tap("Gold Level/Minus");
  EXPECT_EQ(cover.GetNowBase(), 128);

  struct {  // the credit is 50,000; from the level of 128 or the lowest
    int32_t lineBet, from;
    const char* button;
    int32_t baseBet;
    bool warned;
  } const cases[] = {{700, 128, "Minus", 68, false}, {700, 68, "Plus", 48, false},  {700, 48, "Plus", 68, false},
                     {900, 48, "Plus", 48, true},    {2000, 48, "Minus", 48, true}, {1, 48, "Minus", 128, false}};
  for (const auto& c : cases) {
    cover.SetBaseForce(c.from);
    game->m_SlotBar->SetBetForce(c.lineBet);
    d.tap(std::string("Gold Level/") + c.button);
    EXPECT_EQ(cover.GetNowBase(), c.baseBet) << c.lineBet << c.button;
    EXPECT_EQ(TopViewModel::Instance().IsShowMessageUI(), c.warned) << c.lineBet << c.button;
    if (c.warned) TopViewModel::Instance().ExecuteDefaultCB();
    d.run(0.5);
  }

  cover.SetGoldPosiNegaBtnsDisable(true);
  d.step();
  EXPECT_FALSE(cover.m_btnGoldSymPositive->interactable);
}

}  // namespace
