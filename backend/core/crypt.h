#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace backend {

std::string hex(std::string_view bytes);
std::string unhex(std::string_view digits);  // blanks are skipped; throws on anything else
std::string base64(std::string_view bytes);
std::string unbase64(std::string_view text);  // throws when it is no Base64
std::string hmacSha1(std::string_view key, std::string_view text);
std::string sha1(std::string_view text);
std::string sha256(std::string_view text);
uint32_t crc32(std::string_view bytes);
std::string lzf(std::string_view bytes);  // literal runs only, which every reader takes

}  // namespace backend
