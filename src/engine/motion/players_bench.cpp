#include <benchmark/benchmark.h>

#include "engine/assets/loader.h"
#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/motion/players.h"
#include "engine/motion/skeleton.h"

using namespace eng;

// A frame with so many figures of ten bones, each with its pose worked out.
static void FiguresInAFrame(benchmark::State& state) {
  const std::string root = std::exchange(assets::root(), "src/engine/motion/test_assets");
  std::vector<Ref<Skeleton>> all;
  for (int64_t i = 0; i < state.range(0); ++i) {
    Skeleton& s = world::make("Bear").add<Skeleton>();
    s.bones = Bundle::folder("figures")->get<Bones>("bear");
    s.play(0, "walk", true);
    all.emplace_back(s);
  }
  for (auto _ : state) {
    Loop::frame(0.02);
    for (const Ref<Skeleton>& s : all) benchmark::DoNotOptimize(s->bone("head"));
  }
  world::clear();
  assets::root() = root;
}
BENCHMARK(FiguresInAFrame)->Arg(200)->Unit(benchmark::kMicrosecond);

// A frame with about so many specks in the air, from ten sources that leave trails.
static void ParticlesInAFrame(benchmark::State& state) {
  for (int i = 0; i < 10; ++i) {
    Particles& p = world::make("Trail").add<Particles>();
    p.loops = p.inWorld = true;
    p.life = 1 / 0.85f;
    p.rate = float(state.range(0)) / 10;
    p.step(2);
  }
  for (auto _ : state) Loop::frame(0.02);
  world::clear();
}
BENCHMARK(ParticlesInAFrame)->Arg(2000)->Unit(benchmark::kMicrosecond);
