#include <benchmark/benchmark.h>

#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/scene/build.h"

// A reel's cell: a few numbers, links to others, one event.
struct BenchCell : eng::Component {
  int row = 0;
  float speed = 0;
  std::string symbol;
  std::vector<float> steps;
  eng::Ref<eng::Object> glow;
  eng::Event<> stopped;
  void land(int) {}
  FIELDS(row, speed, symbol, steps, glow, stopped)
  METHODS(land)
};
REGISTER_COMPONENT(BenchCell)

namespace {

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
    if (!build.problems().empty()) state.SkipWithError(build.problems()[0].c_str());
    state.PauseTiming();
    eng::world::clear();
    state.ResumeTiming();
  }
}
BENCHMARK(loadThousandObjects)->Unit(benchmark::kMillisecond);

}  // namespace
