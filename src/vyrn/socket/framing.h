#pragma once

#include <string>

#include "engine/core/fields.h"

namespace Lib {

// How messages are told apart on the way to a table server and back: by a zero byte behind each, or by its length in
// front of it. That is a decimal number of UTF-16 units, as wide as the number of the connection's buffer size.
ENUM_CLASS(SocketProtocalVersion, int32_t, ver1 = 1, ver2)

class Framing {
 public:
  Framing(SocketProtocalVersion version, int bufferSize)
      : m_version(version), m_lengthWidth(std::to_string(bufferSize).size()) {}

  std::string frame(std::string_view message) const;  // throws when it is too long for its number

  void add(std::string_view received) { m_received += received; }
  bool next(std::string& message);  // throws when no length stands where one must

 private:
  SocketProtocalVersion m_version;
  size_t m_lengthWidth;
  std::string m_received;
};

}  // namespace Lib
