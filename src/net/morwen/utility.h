#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/callback.h"

namespace Morwen {

// Objects numbered 1, 2, 3 ... in the order in which they are made; each T counts for itself.
template <class T>
class AutoNumbered {
 public:
  uint32_t GetObjectNumber() const { return m_objectNumber; }

 private:
  static inline uint32_t m_nextNumber = 0;
  uint32_t m_objectNumber = ++m_nextNumber;
};

namespace Numeric {
// Is lhs the older one of two running numbers that may have wrapped?
constexpr bool IsCyclicLessThan(uint32_t lhs, uint32_t rhs) { return lhs - rhs > 0x80000000; }
}  // namespace Numeric

// Trace lines of the session. Nobody hears them until a handler is set.
struct Tracer {
  using TraceDelegate = eng::Callback<void(std::string_view)>;
  static inline TraceDelegate TraceHandler;
  static void Output(std::string_view message);
  static void WriteInfo(std::string_view message);
  static void WriteWarn(std::string_view message);
  static void WriteError(std::string_view message);
  static void WriteVerbose(std::string_view message);
};

// Throw when the session's own rules are broken.
namespace Assert {
void IsTrue(bool condition);
[[noreturn]] void InvalidArgument();
template <class P>
void IsNull(const P& value) {
  IsTrue(!value);
}
template <class P>
void IsNotNull(const P& value) {
  IsTrue(bool(value));
}
}  // namespace Assert

}  // namespace Morwen
