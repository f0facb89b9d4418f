#include "client/fuzz/documents.h"

#include <gtest/gtest.h>

#include "engine/core/number.h"

// No reader may fail in another way than by its error. `make fuzz` looks further.
TEST(Documents, MayBeChangedOrCutAnywhere) {
  eng::Random random(1);
  for (const std::string& sound : soundDocuments())
    for (int round = 0; round < 150; ++round) {
      std::string bytes = sound;
      const auto place = [&] { return size_t(random.range(1, int(bytes.size()))); };
      for (int changes = round % 4; changes > 0; --changes) bytes[place()] = char(random.range(0, 256));
      if (round % 5 == 4) bytes.resize(place());
      readDocument(bytes);
    }
}
