/*
 * Exercises the smaller show parts. The free-game end panel runs inside a driven template scene,
 * while the info pages and the winning cells are built by hand from bare objects. The hand-built
 * tests fill in lists and fields first and call wake() on their Batch afterwards, then read the
 * outcome through a lambda that turns what is active into a string.
 */
#include "engine/core/world.h"
#include "framework/game/show/free_game_pannel.h"
#include "framework/game/show/show_info_hnd.h"
#include "framework/game/show/show_line_hnd.h"
#include "framework/game/show/shows_test.h"
#include "framework/game/ui/effect_players.h"
#include "framework/game/ui/sprite_animation.h"

namespace {

TEST_F(Shows, TheFreeGamesEndWithTheirSum) {
  Driver d("shows/free_game_end");
  auto& panel = *scene::one<Common_Slot_FreeGame_Pannel>();
  Ref<Sound> heard;
  panel.m_FreePannelAudio = [&](Ref<Sound> sound) { heard = sound; };
  panel.EndFreePannel(true, 128'650, 12);
  EXPECT_EQ(heard, panel.m_auFreeReward);
  d.run(1);
  EXPECT_EQ(d.read("Board/Amount"), "128650");
  EXPECT_EQ(d.read("Board/Games"), "12");
  picture(d, "free_game_end");
  // Closing takes between 0.5 and 0.7 s: the amount must still be readable at the first check, and
  // its text is emptied once the panel is out of sight.
  panel.EndFreePannel(false);
  d.run(0.5);
  EXPECT_EQ(d.read("Board/Amount"), "128650");
  d.run(0.2);
  EXPECT_FALSE(d.sees("FreeGameEnd"));
  EXPECT_EQ(panel.m_txFreeEndPannelWinNum->text, "");
}

struct Parts : testing::Test {
  ~Parts() override { world::clear(); }
};

TEST_F(Parts, PagesTurnRound) {
  Object& info = world::make("Info");
  Batch batch;
  auto& pages = world::make("Pages").add<pX_ShowInfoHnd>();
  pages.m_goInfo = &info;
  for (int i = 0; i < 3; ++i) pages.m_vecGoPage.push_back(&world::make("Page", &info));
  batch.wake();
  // One character for each page, x when active, after a dash when Info itself is off.
  const auto shown = [&] {
    std::string s = info.active() ? "" : "-";
    for (const Ref<Object>& page : pages.m_vecGoPage) s += page->active() ? 'x' : '.';
    return s;
  };
  pages.show();
  EXPECT_EQ(shown(), "x..");
  // Back from the first page wraps to the third, and forward from there to the first.
  pages.onPrePage();
  EXPECT_EQ(shown(), "..x");
  pages.onNextPage();
  EXPECT_EQ(shown(), "x..");
  // Closes from the second page, so that opening on the first again shows that the place is not
  // kept.
  pages.onNextPage();
  pages.onReturnClick();
  EXPECT_EQ(shown(), "-...");
  pages.show();
  EXPECT_EQ(shown(), "x..");
}

struct TwoLines : pX_ShowResultGridHnd {
  void init() override { m_vecLineGrid = {{0, 1}, {2, 1}}; }
};

TEST_F(Parts, WinningCellsShowTheirSymbols) {
  Atlas atlas;
  for (const char* name : {"king", "queen", "king_win_0", "king_win_1"})
    atlas.pictures.push_back(Picture::make(name, 8, 8));
  Batch batch;
  auto& grid = world::make("Grid").add<TwoLines>();
  for (int cell = 0; cell < 3; ++cell) {
    Object& symbol = world::make("Symbol");
    symbol.add<Image>().atlas = &atlas;
    symbol.add<pX_UISpriteAnimation>();
    symbol.add<pX_UIResultSymbolHnd>().m_vecResSymbolInfo = {{7, "king", true, "king_win_"}, {1, "queen", false, ""}};
    grid.m_vecResultSymbol.push_back(symbol.get<pX_UIResultSymbolHnd>());
    Object& frame = world::make("Frame");
    frame.add<ParticleAnimationEffect>().EffectAnimation = &frame.add<Animator>();
    grid.m_vecEffectFrame.push_back(frame.get<ParticleAnimationEffect>());
  }
  batch.wake();
  const auto shown = [&] {
    std::string s;
    for (const auto& symbol : grid.m_vecResultSymbol)
      s += symbol->object().active() ? symbol->object().get<Image>()->picture->name + " " : "- ";
    return s;
  };
  grid.showLineGrid(0, {1, 1}, {7, 1, 7});
  EXPECT_EQ(shown(), "king queen - ");
  grid.showLineResultSymbol(1, {1, 0}, {7, 1, 7}, false, true);
  EXPECT_EQ(shown(), "king queen king ");
  grid.showLineGrid(1, {0, 1}, {7, 1, 7});
  EXPECT_EQ(shown(), "- queen - ");

  int ends = 0;
  grid.m_vecResultSymbol[0]->show(7, true, false, [&] { ++ends; });
  EXPECT_EQ(shown(), "king_win_0 queen - ");
  // Ten frames make 0.2 s, enough for both winning pictures to pass and the still one to return.
  for (int i = 0; i < 10; ++i) Loop::frame(0.02);
  EXPECT_EQ(shown(), "king queen - ");
  EXPECT_EQ(ends, 1);
  grid.clear();
  EXPECT_EQ(shown(), "- - - ");
}

}  // namespace
