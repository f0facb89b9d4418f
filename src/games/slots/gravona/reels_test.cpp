#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"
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

}  // namespace
