#include "crypt.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/sha.h>
#include <zlib.h>

#include <stdexcept>

namespace backend {
namespace {

const uint8_t* raw(std::string_view text) { return reinterpret_cast<const uint8_t*>(text.data()); }
uint8_t* raw(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }

}  // namespace

std::string hex(std::string_view bytes) {
  std::string out;
  for (uint8_t b : bytes) {
    out += "0123456789abcdef"[b >> 4];
    out += "0123456789abcdef"[b & 15];
  }
  return out;
}

std::string unhex(std::string_view digits) {
  std::string out;
  int have = 0;
  for (char c : digits) {
    if (c == ' ') continue;
    const size_t v = std::string_view("0123456789abcdef").find(char(c | 32));
    if (v == std::string_view::npos) throw std::invalid_argument("not hexadecimal: " + std::string(digits));
    if (have++ % 2 == 0) {
      out += char(v << 4);
    } else {
      out.back() = char(out.back() | v);
    }
  }
  if (have % 2) throw std::invalid_argument("half a byte at the end: " + std::string(digits));
  return out;
}

std::string base64(std::string_view bytes) {
  std::string out((bytes.size() + 2) / 3 * 4 + 1, '\0');
  out.resize(EVP_EncodeBlock(raw(out), raw(bytes), int(bytes.size())));
  return out;
}

std::string unbase64(std::string_view text) {
  std::string out(text.size() / 4 * 3, '\0');
  if (text.size() % 4 || EVP_DecodeBlock(raw(out), raw(text), int(text.size())) < 0) {
    throw std::invalid_argument("not Base64");
  }
  if (text.ends_with('=')) out.resize(out.size() - (text.ends_with("==") ? 2 : 1));
  return out;
}

std::string hmacSha1(std::string_view key, std::string_view text) {
  std::string out(20, '\0');
  HMAC(EVP_sha1(), key.data(), int(key.size()), raw(text), text.size(), raw(out), nullptr);
  return out;
}

std::string sha1(std::string_view text) {
  std::string out(20, '\0');
  SHA1(raw(text), text.size(), raw(out));
  return out;
}

std::string sha256(std::string_view text) {
  std::string out(32, '\0');
  SHA256(raw(text), text.size(), raw(out));
  return out;
}

uint32_t crc32(std::string_view bytes) { return uint32_t(crc32_z(0, raw(bytes), bytes.size())); }

std::string lzf(std::string_view bytes) {
  std::string out;
  for (; !bytes.empty(); bytes.remove_prefix(std::min<size_t>(32, bytes.size()))) {
    const auto run = bytes.substr(0, 32);
    out += char(run.size() - 1);
    out += run;
  }
  return out;
}

}  // namespace backend
