/*
 * Times one frame of the loop while 0, 200 or 2000 endless moves run, then kills them, since they
 * would not end by themselves.
 */
#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/motion/tween.h"

// A frame with so many things on their way.
static void TweensInAFrame(benchmark::State& state) {
  for (int64_t i = 0; i < state.range(0); ++i)
    eng::tween::move(eng::world::make("Thing"), {100, 100}, 1).loops(-1, true);
  for (auto _ : state) eng::Loop::frame(0.02);
  eng::tween::killAll();
  eng::world::clear();
}
BENCHMARK(TweensInAFrame)->Arg(0)->Arg(200)->Arg(2000)->Unit(benchmark::kMicrosecond);
