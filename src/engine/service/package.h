#pragma once

#include <string>
#include <string_view>

#include "engine/core/ref.h"

namespace eng {

// Application packages of phones: zip files whose signatures stand in front of their directory and cover every byte.
namespace package {
struct Untrusted : Error {
  using Error::Error;
};
// Who has signed it: the fingerprint of the certificate, SHA-256 in small hex digits. Throws Untrusted when nobody has,
// or when a byte was changed since. The file lies in the client's folder (files::).
std::string signer(std::string_view file);
}  // namespace package

}  // namespace eng
