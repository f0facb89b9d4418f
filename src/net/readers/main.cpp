#include <cstddef>
#include <cstdint>

#include "net/readers/readers.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
  readAnything({reinterpret_cast<const char*>(bytes), size});
  return 0;
}
