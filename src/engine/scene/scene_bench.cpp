/*
 * Times the two costs that a scene has: building it from text, and updating it frame by frame. The
 * first benchmark takes a scene file's text through make, fill and wake in each round; the second
 * sets up a world once and then times single calls of Loop::frame(). The two components give the
 * fields something to hold and the frames something to do.
 */
#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/motion/tween.h"
#include "engine/scene/build.h"

// A reel's cell: a few numbers, links to others, one event.
struct BenchCell : eng::Component {
  int row = 0;
  float speed = 0;
  std::string symbol;
  std::vector<float> steps;
  eng::Ref<eng::Object> glow;
  eng::Event<> stopped;
  // Does nothing; it is there for the event in the text to be linked to.
  void land(int) {}
  FIELDS(row, speed, symbol, steps, glow, stopped)
  METHODS(land)
};
REGISTER_COMPONENT(BenchCell)

// Does a little in each frame, as most parts of a game.
struct BenchWorker : eng::Component {
  float way = 0;
  int ticks = 0;
  void onUpdate() override {
    way += eng::Clock::dt() * 60;
    if (way > 100) way = 0;
    object().setPos({way, 0});
  }
  eng::Routine count() {
    for (;;) {
      co_await eng::seconds(0.01);
      ++ticks;
    }
  }
};
REGISTER_COMPONENT(BenchWorker)

namespace {

// 20 reels of 25 cells with a glow each make 1,000 objects, and the reels and their parent add 21.
void loadThousandObjects(benchmark::State& state) {
  const std::string xml = R"x(<scene><object name="Reels"><object name="Reel {1}" repeat="20" step="160 0">
    <object name="Cell {1}" repeat="25" step="0 130" size="120 120">
      <BenchCell row="{0}" speed="0.5" symbol="{king|queen|ace}" steps="1 2 3 4" stopped="BenchCell.land({0})"/>
      <object name="glow" active="false" at="3 4" scale="2"><BenchCell glow="none"/></object>
    </object></object></object></scene>)x";
  for (auto _ : state) {
    eng::Batch batch;
    eng::scene::Build build("bench", "bench", xml);
    build.make();
    build.fill(1e9);
    batch.wake();
    // A mistake in the text would leave work out and make the time look better than it is.
    if (!build.problems().empty()) state.SkipWithError(build.problems()[0].c_str());
    // Clearing the world is left out of the time, but each round has to begin with an empty one.
    state.PauseTiming();
    eng::world::clear();
    state.ResumeTiming();
  }
}
BENCHMARK(loadThousandObjects)->Unit(benchmark::kMillisecond);

// One update of a busy scene, nothing drawn: 2,000 objects, 1,000 updating components, 200 tweens, 100 routines.
void updateOfABusyScene(benchmark::State& state) {
  // 100 groups of one parent and 19 parts make 2,000 objects. In each group ten parts get a
  // worker, two of these a tween that loops without end, and one a routine.
  for (int i = 0; i < 100; ++i) {
    eng::Object& group = eng::world::make("Group " + std::to_string(i));
    for (int k = 0; k < 19; ++k) {
      eng::Object& o = eng::world::make("Part " + std::to_string(k), group);
      if (k >= 10) continue;
      auto& worker = o.add<BenchWorker>();
      if (k == 0) worker.start(worker.count());
      if (k < 2) eng::tween::scale(o, {2, 2, 2}, 1).loops(-1, true);
    }
  }
  // Lets first-time work such as onStart pass before the timing begins.
  for (int i = 0; i < 5; ++i) eng::Loop::frame(0.02);
  for (auto _ : state) eng::Loop::frame(0.02);
  eng::world::clear();
}
BENCHMARK(updateOfABusyScene)->Unit(benchmark::kMillisecond);

}  // namespace
