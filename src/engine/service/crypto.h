#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace eng {

// Digests, codes and ciphers. Digests and ciphers give bytes: write them with hex() or base64().
//
//   crypto::hex(crypto::hmac(crypto::Sha1, key, data))
namespace crypto {

enum Digest : uint8_t { Md5, Sha1, Sha256 };
std::string digest(Digest, std::string_view bytes);
std::string hmac(Digest, std::string_view key, std::string_view bytes);
uint32_t crc32(std::string_view bytes, uint32_t before = 0);  // before: of the part in front of these bytes

std::string hex(std::string_view bytes, bool capitals = false);
std::string base64(std::string_view bytes);
std::string fromBase64(std::string_view text);  // blanks and line ends are passed over; throws on anything else

// In blocks chained to a first one, `start`, with the usual padding. The key's length picks the strength: 16, 24 or 32
// bytes for Aes; 8, 16 or 24 for Des, the longer ones meaning the triple form. decrypt throws when the bytes don't fit
// the key.
enum Cipher : uint8_t { Aes, Des };
std::string encrypt(Cipher, std::string_view key, std::string_view start, std::string_view bytes);
std::string decrypt(Cipher, std::string_view key, std::string_view start, std::string_view bytes);

// XXTEA, with the length carried behind the text; the key is cut or filled with zeros to 16 bytes.
std::string encryptXxtea(std::string_view key, std::string_view bytes);
std::string decryptXxtea(std::string_view key, std::string_view bytes);

// For what this client keeps for itself: nobody reads or changes sealed bytes without the key of 32 bytes.
std::string seal(std::string_view key, std::string_view bytes);
std::string unseal(std::string_view key, std::string_view sealed);  // throws when anything was changed

std::string random(int count);  // bytes that nobody can guess

}  // namespace crypto

}  // namespace eng
