/*
 * Times whole frames of a screen full of buttons in microseconds, once for each of the two values
 * of `mouse`.
 */
#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/world.h"
#include "engine/ui/input_source.h"

namespace eng {
namespace {

// A frame with the mouse over a screen of 300 buttons in 10 panels.
void frameWithButtons(benchmark::State& state) {
  Object& screen = world::make("Screen");
  screen.add<Screen>();
  for (int p = 0; p < 10; ++p) {
    Object& panel = world::make("Panel", screen);
    panel.add<Panel>();
    for (int i = 0; i < 30; ++i) {
      Object& o = world::make("Button", panel);
      o.setPos({float(i * 30 - 450), float(p * 50 - 250), 0});
      o.add<Image>();
      o.add<Button>();
    }
  }
  // Pushed once before the loop, so that only frames are timed. The finger is not down, so no
  // button gets pressed.
  input::push(0, {640, 360}, false, state.range(0) == 1);
  for (auto _ : state) Loop::frame(0.02);
  input::reset();
  world::clear();
}
BENCHMARK(frameWithButtons)->ArgName("mouse")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace eng
