/*
 * Measures the slot without drawing: whole rounds from click to click, and single frames while the
 * reels run. Both step the loop by 0.02 seconds of game time, so the result depends on the work
 * done and not on waiting.
 */
#include <benchmark/benchmark.h>

#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/scene/simulate.h"
#include "framework/game/bars/slot_bar.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/wheel_mgr.h"

namespace {

struct GravonaBench {
  Ref<GV_MainGame> game;
  GravonaBench() {
    scene::simulate(1);
    scene::load("gravona/game");
    Loop::frame(0.02);
    game = scene::one<GV_MainGame>();
    until(GV_MainGame::WAIT_SPIN_CLICK);
  }
  ~GravonaBench() { world::clear(); }
  void until(GV_MainGame::State state) {
    for (int frames = 0; game->m_stu != state; ++frames) {
      // 5000 frames are 100 seconds of game time, far longer than a round; a hang ends in an error
      // instead of an endless loop.
      if (frames > 5000) throw Error("the round hangs");
      Loop::frame(0.02);
    }
  }
  void spin() {
    PX_SlotBar::Instance()->OnSpinBtnClicked();
    // Without this stop the next wait could end at once, as the click may not have changed the
    // state yet.
    until(GV_MainGame::SHOW_YOU_WIN);
    until(GV_MainGame::WAIT_SPIN_CLICK);
  }
};

void gravonaSpins(benchmark::State& state) {  // whole rounds, drawn by nobody
  GravonaBench bench;
  for (auto _ : state) bench.spin();
  state.SetItemsProcessed(state.iterations());
}

void gravonaFrameWhileAllReelsRun(benchmark::State& state) {
  GravonaBench bench;
  // Started at the reels themselves and not by the spin button, so no round is played around them.
  GV_GlobalRes::Instance()->m_WheelMgr->StartSpin();
  for (auto _ : state) Loop::frame(0.02);
}

BENCHMARK(gravonaSpins)->Unit(benchmark::kMillisecond);
BENCHMARK(gravonaFrameWhileAllReelsRun)->Unit(benchmark::kMicrosecond);

}  // namespace
