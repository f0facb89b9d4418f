#include <gtest/gtest.h>

#include "engine/core/number.h"
#include "net/readers/readers.h"

// Frames of every kind with random content, cut short or with a wrong length: no reader may fail in another way than by
// its error. `make fuzz` looks further.
TEST(Readers, SurviveWhateverArrives) {
  eng::Random random(1);
  for (int round = 0; round < 200; ++round)
    for (int reader = 0; reader < countOfReaders(); ++reader) {
      const int length = random.range(0, round % 8 ? 60 : 2057);
      std::string frame{char(reader), char(length), char(length >> 8)};
      // Mostly small numbers: counts that fit lead deeper into the records.
      for (int i = 0; i < length; ++i) frame += char(random.range(0, 4) ? random.range(0, 3) : random.range(0, 256));
      if (round % 5 == 0) frame.resize(size_t(random.range(0, int(frame.size()) + 1)));
      if (round % 7 == 0 && frame.size() > 2) frame[2] = char(random.range(0, 256));
      readAnything(frame);
    }
}
