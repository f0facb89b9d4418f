#include "engine/service/package.h"

#include <openssl/evp.h>
#include <openssl/rsa.h>
#include <openssl/x509.h>

#include <algorithm>
#include <fstream>
#include <memory>

#include "engine/core/ref.h"
#include "engine/service/crypto.h"
#include "engine/service/store.h"

// The second scheme of signatures, which phones check since Android 7: a block between the files and the directory
// holds, for each signer, digests of the rest of the file, the certificate, and a signature over both.

namespace eng::package {

namespace {

constexpr size_t kChunk = 1 << 20, kLargestEnd = 22 + 65535, kLargestBlock = 4 << 20;
constexpr uint32_t kSignatures = 0x7109871a;

[[noreturn]] void refuse(const char* why) { throw Untrusted(std::string("the package can't be trusted: ") + why); }

uint64_t numberAt(std::string_view bytes, size_t at, size_t size) {
  if (at > bytes.size() || size > bytes.size() - at) refuse("it breaks off");
  uint64_t v = 0;
  for (size_t i = size; i-- > 0;) v = v << 8 | uint8_t(bytes[at + i]);
  return v;
}

std::string little(uint64_t v) {
  std::string out;
  for (int i = 0; i < 4; ++i) out += char(v >> (8 * i));
  return out;
}

// Reads what stands behind its own length.
struct Parts {
  std::string_view rest;
  explicit operator bool() const { return !rest.empty(); }
  uint32_t number() {
    const auto v = uint32_t(numberAt(rest, 0, 4));
    rest.remove_prefix(4);
    return v;
  }
  std::string_view next() {
    const size_t size = number();
    if (size > rest.size()) refuse("it breaks off");
    const std::string_view part = rest.substr(0, size);
    rest.remove_prefix(size);
    return part;
  }
};

struct Algorithm {
  uint32_t id;
  const EVP_MD* (*digest)();
  bool isPss;
};
constexpr Algorithm kAlgorithms[] = {{0x0101, EVP_sha256, true},  {0x0102, EVP_sha512, true},
                                     {0x0103, EVP_sha256, false}, {0x0104, EVP_sha512, false},
                                     {0x0201, EVP_sha256, false}, {0x0202, EVP_sha512, false}};

class Digest {
 public:
  explicit Digest(const EVP_MD* kind) { EVP_DigestInit_ex(m_it.get(), kind, nullptr); }
  Digest& add(std::string_view bytes) {
    EVP_DigestUpdate(m_it.get(), bytes.data(), bytes.size());
    return *this;
  }
  std::string end() {
    std::string out(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    EVP_DigestFinal_ex(m_it.get(), reinterpret_cast<uint8_t*>(out.data()), &size);
    out.resize(size);
    return out;
  }

 private:
  std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> m_it{EVP_MD_CTX_new(), &EVP_MD_CTX_free};
};

class Package {
 public:
  explicit Package(std::string_view file) : m_in(files::place(file), std::ios::binary) {
    m_in.seekg(0, std::ios::end);
    const auto size = uint64_t(std::max<std::streamoff>(m_in.tellg(), 0));
    const size_t longest = std::min<uint64_t>(size, kLargestEnd);
    m_end = read(size - longest, longest);
    const size_t at = m_end.rfind("PK\5\6");
    if (at == m_end.npos) refuse("it is no archive");
    m_end.erase(0, at);
    m_endAt = size - m_end.size();
    m_directory = numberAt(m_end, 16, 4);
    if (m_directory > m_endAt || m_directory < 32) refuse("its directory is elsewhere");

    const std::string foot = read(m_directory - 24, 24);
    const uint64_t length = numberAt(foot, 0, 8);
    if (!foot.ends_with("APK Sig Block 42")) refuse("nobody has signed it");
    if (length < 24 || length > kLargestBlock || length + 8 > m_directory) refuse("its signatures are damaged");
    m_block = m_directory - length - 8;
    m_signatures = read(m_block + 8, size_t(length - 24));
    m_end.replace(16, 4, little(m_block));  // as it was before the block came in between
  }

  std::string_view signatures() const {
    std::string_view rest = m_signatures;
    while (!rest.empty()) {
      const uint64_t length = numberAt(rest, 0, 8);
      if (length < 4 || length > rest.size() - 8) refuse("its signatures are damaged");
      if (numberAt(rest, 8, 4) == kSignatures) return rest.substr(12, length - 4);
      rest.remove_prefix(8 + length);
    }
    refuse("nobody has signed it so that it can be checked");
  }

  // Of all but the signatures, in chunks whose digests are digested again.
  std::string digest(const EVP_MD* kind) {
    std::string all;
    uint32_t count = 0;
    const auto add = [&](std::string_view bytes) {
      all += Digest(kind).add("\xa5" + little(bytes.size())).add(bytes).end();
      ++count;
    };
    for (const auto& [from, to] : {std::pair{uint64_t(0), m_block}, {m_directory, m_endAt}})
      for (uint64_t at = from; at < to; at += kChunk) add(read(at, size_t(std::min<uint64_t>(kChunk, to - at))));
    add(m_end);
    return Digest(kind).add("\x5a" + little(count)).add(all).end();
  }

 private:
  std::string read(uint64_t at, size_t size) {
    std::string bytes(size, '\0');
    m_in.seekg(std::streamoff(at));
    if (!m_in.read(bytes.data(), std::streamsize(size))) refuse("it can't be read");
    return bytes;
  }
  std::ifstream m_in;
  uint64_t m_block = 0, m_directory = 0, m_endAt = 0;  // where they begin
  std::string m_end, m_signatures;
};

bool isSignedBy(std::string_view publicKey, const Algorithm& how, std::string_view signature, std::string_view bytes) {
  const auto* der = reinterpret_cast<const uint8_t*>(publicKey.data());
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(d2i_PUBKEY(nullptr, &der, long(publicKey.size())),
                                                                &EVP_PKEY_free);
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> check(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
  EVP_PKEY_CTX* with = nullptr;
  if (!key || EVP_DigestVerifyInit(check.get(), &with, how.digest(), nullptr, key.get()) != 1) return false;
  if (how.isPss && (EVP_PKEY_CTX_set_rsa_padding(with, RSA_PKCS1_PSS_PADDING) != 1 ||
                    EVP_PKEY_CTX_set_rsa_pss_saltlen(with, RSA_PSS_SALTLEN_DIGEST) != 1))
    return false;
  return EVP_DigestVerify(check.get(), reinterpret_cast<const uint8_t*>(signature.data()), signature.size(),
                          reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()) == 1;
}

std::string publicKeyOf(std::string_view certificate) {
  const auto* der = reinterpret_cast<const uint8_t*>(certificate.data());
  const std::unique_ptr<X509, decltype(&X509_free)> x(d2i_X509(nullptr, &der, long(certificate.size())), &X509_free);
  uint8_t* out = nullptr;
  const int size = x ? i2d_X509_PUBKEY(X509_get_X509_PUBKEY(x.get()), &out) : 0;
  if (size <= 0) refuse("its certificate is damaged");
  const std::string key(reinterpret_cast<char*>(out), size_t(size));
  OPENSSL_free(out);
  return key;
}

}  // namespace

std::string signer(std::string_view file) {
  Package all(file);
  Parts signers{Parts{all.signatures()}.next()};
  Parts one{signers.next()};
  if (signers) refuse("several have signed it");
  const std::string_view signedData = one.next();
  Parts signatures{one.next()};
  const std::string_view publicKey = one.next();

  Parts data{signedData};
  Parts digests{data.next()}, certificates{data.next()};
  const std::string_view certificate = certificates.next();
  if (publicKeyOf(certificate) != publicKey) refuse("its certificate is another one's");

  while (signatures) {
    Parts signature{signatures.next()};
    const uint32_t id = signature.number();
    Parts digest{digests.next()};
    if (digest.number() != id) refuse("its signatures are damaged");
    const auto* how = std::ranges::find(kAlgorithms, id, &Algorithm::id);
    if (how == std::end(kAlgorithms)) continue;
    if (!isSignedBy(publicKey, *how, signature.next(), signedData)) refuse("its signature is false");
    if (all.digest(how->digest()) != digest.next()) refuse("it was changed");
    return crypto::hex(crypto::digest(crypto::Sha256, certificate));
  }
  refuse("its signature is of an unknown kind");
}

}  // namespace eng::package
