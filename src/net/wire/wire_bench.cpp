/*
 * Times three ways of moving the same spin record: a plain memcpy of its encoded bytes, encoding
 * it, and decoding it. The command is built before the timed loop, so its construction is not
 * measured, and the copy is the floor against which the other two are read.
 */
#include <benchmark/benchmark.h>

#include <cstring>

#include "net/wire/command.h"

// A slot's answer to a spin, as it comes from the server, beside the bare copy of its bytes.
namespace {

struct BenchCell {
  int32_t symbol = 3;
  FIELDS(symbol)
};
struct BenchReel {
  std::vector<BenchCell> cells = std::vector<BenchCell>(3);
  FIELDS(cells)
};
// Encodes to 154 bytes: four integers make 16, the reels 2 + 5 * (2 + 3 * 4) = 72, the marks 2 +
// 15 * 4 = 62, the level 4.
struct BenchSpin {
  int32_t result = 0, counter = 1, win = 200, scatterWin = 0;
  std::vector<BenchReel> reels = std::vector<BenchReel>(5);
  std::vector<int32_t> marks = std::vector<int32_t>(15);
  int32_t level = 2;
  FIELDS(result, counter, win, scatterWin, reels, marks, level)
};

void wireCopy(benchmark::State& state) {
  const Va2::Common::Command from(10, BenchSpin{});
  std::vector<uint8_t> to(from.contentLength());
  for (auto _ : state) {
    std::memcpy(to.data(), from.contentData().data(), to.size());
    // Keeps the compiler from dropping a copy whose result nobody reads.
    benchmark::DoNotOptimize(to.data());
  }
  state.SetItemsProcessed(state.iterations());
}

void wireWrite(benchmark::State& state) {
  const BenchSpin spin;
  Va2::Common::Command command(10);
  for (auto _ : state) {
    // Each pass writes over the same bytes; without this it would go on behind the last record.
    command.ResetContentPosition();
    command.WriteObject(spin);
    benchmark::DoNotOptimize(command);
  }
  state.SetItemsProcessed(state.iterations());
}

void wireRead(benchmark::State& state) {
  Va2::Common::Command command(10, BenchSpin{});
  for (auto _ : state) {
    // Reading leaves the position behind the record, so the next pass must go back first.
    command.ResetContentPosition();
    benchmark::DoNotOptimize(command.ReadObject<BenchSpin>());
  }
  state.SetItemsProcessed(state.iterations());
}

BENCHMARK(wireCopy);
BENCHMARK(wireWrite);
BENCHMARK(wireRead);

}  // namespace
