// The reels and the win display, as they run on the benches.
#include "games/slots/common/bench/benches.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/ui/label_aids.h"
#include "games/slots/common/reels/reel_ctrl.h"
#include "games/slots/common/reels/symbol_ctrl.h"

namespace {

// The driver is declared first because members are set up in that order: the scene has to be
// loaded before the references below look for their components in it.
struct Bench : testing::Test {
  Driver d;
  ReelSet& reels = *scene::one<ReelSet>();
  Slot_GameData& data = *scene::one<Slot_GameData>();
  Slot_ResultShowMgr& wins = *scene::one<Slot_ResultShowMgr>();

  explicit Bench(std::string_view scene = "reel_bench") : d(scene) { d.run(1.2); }
  // Compares pictures, not symbol numbers, and only as many cells as the face has entries, so a
  // short face checks just the first cells.
  bool shows(const slot::Face& face) const {
    for (size_t entry = 0; entry < face.size(); ++entry)
      if (reels.cell(int(entry)).image().picture != reels.picture(face[entry])) return false;
    return true;
  }
  // Gives the indices of the cells with an active win frame in rising order, each followed by a
  // space, such as "0 3 6 "; with no frames it is empty.
  std::string framed() const {
    std::string entries;
    for (int entry = 0; entry < reels.reels() * reels.rows(); ++entry)
      if (wins.cell(entry).m_imgWinFrame->object().active()) entries += text::number(entry) + " ";
    return entries;
  }
  // Plays one whole spin to the given face and returns one time for each landing. The handler
  // writes to the local vector by reference, so it has to be cleared before the function returns.
  std::vector<double> landings(const slot::Face& face) {  // seconds from Stop
    std::vector<double> times;
    reels.lands.set([&, from = Clock::now()] { times.push_back(Clock::now() - from); });
    reels.Clear();
    reels.Spin();
    reels.Stop(face);
    d.until([this] { return reels.isSpinFinish(); });
    reels.lands.clear();
    return times;
  }
};

TEST_F(Bench, AReelOvershootsAndSettlesByFixedSteps) {
  auto& reel = dynamic_cast<Slot_ReelCtrl&>(reels.reel(0));
  for (const bool isNearWin : {false, true}) {
    reel.Clear();
    reel.Spin();
    reel.SpeedUp(isNearWin);
    std::string way;
    bool hasLanded = false;
    // The callback tells when the reel has landed. From then on the loop notes its height before
    // each step, cut to a whole number, until the reel stands still.
    reel.Stop({}, [&] { hasLanded = true; }, {7, 8, 9});
    for (; reel.isMoving(); d.step())
      if (hasLanded) way += text::number(int(reel.object().pos().y)) + " ";
    // After landing, the reel first rises by 12 a step from -72 to 12, or with a near win by 3
    // from -13 to 11. Both then fall back by 4 or 5 a step.
    EXPECT_EQ(way, isNearWin ? "-10 -13 -10 -7 -4 -1 2 5 8 11 6 1 " : "-40 -72 -60 -48 -36 -24 -12 0 12 8 3 ");
    EXPECT_EQ((slot::Face{reel.symbolAt(1), reel.symbolAt(2), reel.symbolAt(3)}), (slot::Face{7, 8, 9}));
  }
}

TEST_F(Bench, TwoScattersMakeTheOtherReelsWait) {
  // A face runs down one reel after another, three symbols to each. Without two scatters the reels
  // land 0.3 seconds apart, so the fifth comes 4 * 0.3 = 1.2 seconds after the first.
  const std::vector<double> plain = landings({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 1, 2, 3});
  EXPECT_NEAR(plain[4] - plain[0], 4 * 0.3, 0.1);

  // Symbol 12 is at entries 0 and 4, which are the top of the first reel and the middle of the
  // second.
  const slot::Face near{12, 1, 2, 3, 12, 5, 6, 7, 8, 9, 10, 0, 1, 2, 3};
  data.m_bListenCanStopAll = false;
  int frames = 0;
  data.m_cbListenFramePlay.set([&] { ++frames; });
  const std::vector<double> waiting = landings(near);
  EXPECT_NEAR(waiting[4] - waiting[3], 3, 0.2);
  // One call for each of the three reels that are still turning after the second scatter.
  EXPECT_EQ(frames, 3);
  EXPECT_TRUE(data.m_bisListen);
  EXPECT_TRUE(shows(near));

  // With this flag the scatters have to follow each other without a gap. Entries 6 to 8 hold no
  // 12, so the last reel no longer waits.
  data.m_bisScaterContinue = true;
  const std::vector<double> broken = landings(near);
  EXPECT_LT(broken[4] - broken[3], 0.5) << "the third reel has no scatter";
}

TEST_F(Bench, ShowsAllWinsAndThenLineByLine) {
  d.tap("SlotBar/SpinBtn");
  // The tap has already started the reels, and a second start is turned down while they turn.
  EXPECT_FALSE(reels.Spin());
  d.run(0.7);
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 1)) << "Stop ends the spin at once";
  EXPECT_TRUE(shows(data.m_vecReelMatrix));
  d.run(0.5);
  // The cells of both lines together: 1 4 7 10 is the middle row over four reels, and 0 3 6 the
  // top row over three.
  EXPECT_EQ(framed(), "0 1 3 4 6 7 10 ");
  EXPECT_TRUE(d.sees("Four of a Kind"));
  d.run(1.5);
  EXPECT_EQ(framed(), "1 4 7 10 ");
  d.run(2.4);
  EXPECT_EQ(framed(), "0 3 6 ");
  d.run(2.4);
  // There are two lines, so the third turn comes back to the first.
  EXPECT_EQ(framed(), "1 4 7 10 ");
  d.tap("SlotBar/Play/Positive");
  EXPECT_EQ(framed(), "");
}

TEST_F(Bench, AWinOfTenTimesTheBetHasNoLinesOneByOne) {
  // The win is raised to ten times the bet before the spin. Three seconds after the frames appear
  // they are gone, though in the test above the first single line is framed by then.
  data.m_iTotalWin = 10 * data.m_iTotalBet;
  d.tap("SlotBar/SpinBtn");
  d.until([this] { return !framed().empty(); });
  d.run(3);
  EXPECT_EQ(framed(), "");
}

TEST_F(Bench, ALabelIsFittedByItsCharacters) {
  Object& number = scene::create("Number", Screen::first()->object());
  auto& fit = number.add<Slot_AutoScaleText_Fix>();
  fit.m_goText = fit.m_rctTrns = &number;
  fit.m_txt = number.add<Label>();
  fit.m_fSize = 20, fit.m_fOriLength = 150, fit.m_fMinScaleSize = 0.5f;
  d.step();
  // Ten characters at 20 each are 200 wide, and 150 / 200 gives a scale of 0.75. The second text
  // has five characters of three bytes each: counted as characters it is 100 wide and keeps its
  // scale, while 15 bytes would make it 300 and shrink it.
  for (const auto& [words, width, scale] : {std::tuple{"1234567890", 200, 0.75f}, {"五個字五個", 100, 1.0f}}) {
    fit.m_txt->text = words;
    d.step();
    EXPECT_EQ(number.size().x, width);
    EXPECT_EQ(number.scale().y, scale);
  }
}

struct MiniBench : Bench {
  MiniBench() : Bench("reel_bench/Mini") {}
};

TEST_F(MiniBench, RunsBesideAnotherSetOfReels) {
  // The fixture found its references before this second set was created, so `reels` is still the
  // scene's own.
  ReelSet& other = *scene::use("mini/reels", Screen::first()->object()).get<ReelSet>();
  std::string landed;
  reels.lands.add([&](int reel) { landed += text::number(reel); });
  d.tap("SlotBar/SpinBtn");
  EXPECT_TRUE(other.isSpinFinish());
  d.until([this] { return reels.isSpinFinish(); });
  EXPECT_EQ(landed, "01234");
  EXPECT_TRUE(shows(data.m_vecReelMatrix));
  // Directly after the landing a new face is not taken, and the reels keep the result of the spin.
  // The same call succeeds below, a second later.
  reels.SetEndFace({1, 2, 3, 4, 5});
  EXPECT_TRUE(shows(data.m_vecReelMatrix)) << "not before they are cleared";
  d.run(1);
  EXPECT_EQ(framed(), "0 2 ");
  d.picture("reel_bench_mini.png");
  reels.SetEndFace({1, 2, 3, 4, 5});
  EXPECT_TRUE(shows({1, 2, 3, 4, 5}));
}

}  // namespace
