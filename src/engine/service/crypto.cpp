/*
 * Digests, checksums, text forms of bytes, and ciphers, mostly on top of OpenSSL; CRC-32, Base64
 * decoding and XXTEA are worked out here. Strings serve as byte buffers throughout, so results may
 * hold zeros and are not text, except from hex() and base64(). encrypt() and decrypt() share
 * chained(), the XXTEA pair shares mixWords(), and seal() and unseal() agree on one layout. The
 * functions keep no state between calls but the CRC table, and bad input to the ciphers throws an
 * Error.
 */
#include "engine/service/crypto.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <array>
#include <cstring>
#include <memory>
#include <vector>

#include "engine/core/ref.h"

namespace eng::crypto {

namespace {

const EVP_MD* kindOf(Digest d) { return d == Md5 ? EVP_md5() : d == Sha1 ? EVP_sha1() : EVP_sha256(); }
const uint8_t* bytesOf(std::string_view s) { return reinterpret_cast<const uint8_t*>(s.data()); }
uint8_t* bytesOf(std::string& s) { return reinterpret_cast<uint8_t*>(s.data()); }

struct Context {
  EVP_CIPHER_CTX* it = EVP_CIPHER_CTX_new();
  Context() = default;
  // A copy would free the same context twice.
  Context(const Context&) = delete;
  ~Context() { EVP_CIPHER_CTX_free(it); }
};

// Runs CBC in either direction with OpenSSL's usual padding, which always adds 1 to 16 bytes for
// AES and 1 to 8 for DES: 16 bytes under AES become 32.
std::string chained(bool encrypting, Cipher cipher, std::string_view key, std::string_view start,
                    std::string_view bytes) {
  const size_t block = cipher == Aes ? 16 : 8;
  std::string whole(key);
  if (cipher == Des) {  // the simple form is the triple one with the same key three times
    if (key.size() == 8) whole = whole + whole + whole;
    // Two-key triple DES uses the first key again as the third.
    if (key.size() == 16) whole += key.substr(0, 8);
  }
  // An AES key of any odd length falls through to the 256-bit kind and then fails the length test
  // below.
  const EVP_CIPHER* kind = cipher == Des        ? EVP_des_ede3_cbc()
                           : whole.size() == 16 ? EVP_aes_128_cbc()
                           : whole.size() == 24 ? EVP_aes_192_cbc()
                                                : EVP_aes_256_cbc();
  if (whole.size() != size_t(EVP_CIPHER_key_length(kind)) || start.size() != block)
    throw Error("cipher: a key of " + std::to_string(key.size()) + " bytes or a start of " +
                std::to_string(start.size()) + " does not fit");
  const Context c;
  // One block more than the input, since the padding can fill a whole one.
  std::string out(bytes.size() + block, '\0');
  int size = 0, rest = 0;
  if (!EVP_CipherInit_ex(c.it, kind, nullptr, bytesOf(whole), bytesOf(start), encrypting) ||
      !EVP_CipherUpdate(c.it, bytesOf(out), &size, bytesOf(bytes), int(bytes.size())) ||
      !EVP_CipherFinal_ex(c.it, bytesOf(out) + size, &rest))
    throw Error("cipher: the bytes don't fit the key");
  out.resize(size_t(size + rest));
  return out;
}

using Words = std::vector<uint32_t>;

// The lowest byte comes first: "abcd" is 0x64636261. Missing bytes count as zero and those beyond
// `count` are dropped, so an XXTEA key is filled up or cut to 16 bytes.
Words wordsOf(std::string_view bytes, size_t count) {
  Words words(count);
  for (size_t i = 0; i < bytes.size() && i / 4 < count; ++i) words[i / 4] |= uint32_t(uint8_t(bytes[i])) << (i % 4 * 8);
  return words;
}

std::string bytesOfWords(const Words& words) {
  std::string bytes;
  for (const uint32_t w : words)
    for (int i = 0; i < 4; ++i) bytes += char(w >> (8 * i));
  return bytes;
}

// The change to one word, from its two neighbours, the round's sum and one of four key words.
// Which one depends on place and sum: with bits 2 and 3 of the sum giving 2, place 1 takes key
// word 1 ^ 2 = 3.
uint32_t mixWords(uint32_t sum, uint32_t left, uint32_t right, size_t place, const Words& key) {
  return ((left >> 5 ^ right << 2) + (right >> 3 ^ left << 4)) ^
         ((sum ^ right) + (key[(place & 3) ^ (sum >> 2 & 3)] ^ left));
}

constexpr uint32_t kXxteaStep = 0x9E3779B9;

}  // namespace

std::string digest(Digest d, std::string_view bytes) {
  // Room for the longest digest, cut to the real size afterwards.
  std::string out(EVP_MAX_MD_SIZE, '\0');
  unsigned size = 0;
  EVP_Digest(bytes.data(), bytes.size(), bytesOf(out), &size, kindOf(d), nullptr);
  out.resize(size);
  return out;
}

std::string hmac(Digest d, std::string_view key, std::string_view bytes) {
  std::string out(EVP_MAX_MD_SIZE, '\0');
  unsigned size = 0;
  // An empty view may hold a null pointer, which OpenSSL can take for no key given instead of an
  // empty one.
  HMAC(kindOf(d), key.data() ? key.data() : "", int(key.size()), bytesOf(bytes), bytes.size(), bytesOf(out), &size);
  out.resize(size);
  return out;
}

uint32_t crc32(std::string_view bytes, uint32_t before) {
  static const auto table = [] {
    std::array<uint32_t, 256> t{};
    for (uint32_t i = 0; i < 256; ++i) {
      t[i] = i;
      for (int bit = 0; bit < 8; ++bit) t[i] = t[i] >> 1 ^ (t[i] & 1 ? 0xEDB88320 : 0);
    }
    return t;
  }();
  // The inversion undoes the one at the end, so a sum can be carried on: pass the result for the
  // first part as `before` of the second. A fresh sum starts with 0.
  uint32_t crc = ~before;
  for (const char c : bytes) crc = table[(crc ^ uint8_t(c)) & 0xFF] ^ crc >> 8;
  return ~crc;
}

std::string hex(std::string_view bytes, bool capitals) {
  const char* const digits = capitals ? "0123456789ABCDEF" : "0123456789abcdef";
  std::string out;
  for (const char c : bytes) {
    // Without the cast a byte from 0x80 up could be negative and point before the digits.
    out += digits[uint8_t(c) >> 4];
    out += digits[c & 15];
  }
  return out;
}

std::string base64(std::string_view bytes) {
  // Each begun group of three bytes takes four signs: 4 bytes give (4 + 2) / 3 * 4 = 8.
  std::string out((bytes.size() + 2) / 3 * 4, '\0');
  if (!bytes.empty()) EVP_EncodeBlock(bytesOf(out), bytesOf(bytes), int(bytes.size()));  // writes a zero behind, too
  return out;
}

std::string fromBase64(std::string_view text) {
  std::string out;
  uint32_t bits = 0;
  int count = 0, ends = 0;
  for (const char c : text) {
    if (c == ' ' || c == '\n' || c == '\r' || c == '\t') continue;
    const size_t value = std::string_view("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/").find(c);
    // "=" may stand only third or fourth in its group, and after one nothing but another "=" or
    // white space is let through.
    const bool end = c == '=' && count % 4 >= 2;
    if ((value == std::string_view::npos || ends) && !end) throw Error("Base64: a sign that does not belong there");
    ends += end;
    bits = bits << 6 | uint32_t(end ? 0 : value);
    if (++count % 4) continue;
    // Four signs hold 24 bits, and each "=" takes one byte away: "TWE=" gives the two bytes "Ma".
    for (int i = 2; i >= ends; --i) out += char(bits >> (8 * i));
    if (ends) bits = 0;
  }
  if (count % 4) throw Error("Base64: the text ends too early");
  return out;
}

std::string encrypt(Cipher cipher, std::string_view key, std::string_view start, std::string_view bytes) {
  return chained(true, cipher, key, start, bytes);
}

std::string decrypt(Cipher cipher, std::string_view key, std::string_view start, std::string_view bytes) {
  return chained(false, cipher, key, start, bytes);
}

std::string encryptXxtea(std::string_view key, std::string_view bytes) {
  if (bytes.empty()) return {};
  const Words k = wordsOf(key, 4);
  // One word more than the data needs, for the length: 5 bytes fill two words, and with the third
  // the result has 12 bytes.
  Words v = wordsOf(bytes, (bytes.size() + 3) / 4 + 1);
  v.back() = uint32_t(bytes.size());
  const size_t last = v.size() - 1;
  uint32_t sum = 0;
  for (size_t rounds = 6 + 52 / v.size(); rounds > 0; --rounds) {
    sum += kXxteaStep;
    // The words form a ring and change in place, so each one sees its left neighbour already
    // changed and its right one not yet, except at the ends.
    for (size_t i = 0; i <= last; ++i) v[i] += mixWords(sum, v[i ? i - 1 : last], v[i < last ? i + 1 : 0], i, k);
  }
  return bytesOfWords(v);
}

std::string decryptXxtea(std::string_view key, std::string_view bytes) {
  if (bytes.empty()) return {};
  if (bytes.size() % 4 || bytes.size() < 8) throw Error("cipher: the bytes are cut off");
  const Words k = wordsOf(key, 4);
  Words v = wordsOf(bytes, bytes.size() / 4);
  const size_t last = v.size() - 1;
  // Undoes the rounds last to first and the words from the end, so that mixWords() sees the same
  // neighbours as when encrypting. The sum starts at its final value and is back at 0 after the
  // last round.
  for (uint32_t sum = uint32_t(6 + 52 / v.size()) * kXxteaStep; sum != 0; sum -= kXxteaStep)
    for (size_t i = last + 1; i-- > 0;) v[i] -= mixWords(sum, v[i ? i - 1 : last], v[i < last ? i + 1 : 0], i, k);
  const size_t size = v.back();
  // The length must fit the data words with fewer than four bytes to spare: two words allow 5 to
  // 8. A wrong key seldom gives such a number.
  if (size > last * 4 || size + 4 <= last * 4) throw Error("cipher: the bytes don't fit the key");
  return bytesOfWords(v).substr(0, size);
}

std::string seal(std::string_view key, std::string_view bytes) {
  if (key.size() != 32) throw Error("seal: the key must have 32 bytes");
  const Context c;
  // GCM must not use a start twice with one key, so each call draws a new one and sends it along.
  const std::string start = random(12);
  std::string out(bytes.size(), '\0'), mark(16, '\0');
  int size = 0, rest = 0;
  if (!EVP_EncryptInit_ex(c.it, EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(start)) ||
      !EVP_EncryptUpdate(c.it, bytesOf(out), &size, bytesOf(bytes), int(bytes.size())) ||
      !EVP_EncryptFinal_ex(c.it, bytesOf(out) + size, &rest) ||
      !EVP_CIPHER_CTX_ctrl(c.it, EVP_CTRL_GCM_GET_TAG, 16, mark.data()))
    throw Error("seal: failed");
  // 12 bytes of start, 16 of mark, then the data: 28 more than came in.
  return start + mark + out;
}

std::string unseal(std::string_view key, std::string_view sealed) {
  if (key.size() != 32 || sealed.size() < 28) throw Error("seal: no sealed bytes");
  const Context c;
  // Exactly 28 bytes are allowed and give an empty result.
  std::string mark(sealed.substr(12, 16)), out(sealed.size() - 28, '\0');
  int size = 0, rest = 0;
  // The mark has to be set before the final step, which compares it; nothing is returned unless it
  // matches.
  if (!EVP_DecryptInit_ex(c.it, EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(sealed)) ||
      !EVP_DecryptUpdate(c.it, bytesOf(out), &size, bytesOf(sealed) + 28, int(out.size())) ||
      !EVP_CIPHER_CTX_ctrl(c.it, EVP_CTRL_GCM_SET_TAG, 16, mark.data()) ||
      EVP_DecryptFinal_ex(c.it, bytesOf(out) + size, &rest) <= 0)
    throw Error("seal: the bytes were changed, or the key is another one");
  return out;
}

std::string random(int count) {
  std::string out(size_t(count), '\0');
  // Throws instead of handing out the zeros that the string was filled with.
  if (RAND_bytes(bytesOf(out), count) != 1) throw Error("no random bytes");
  return out;
}

}  // namespace eng::crypto
