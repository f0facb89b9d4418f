#include "vyrn/login/uuid_login.h"

#include <algorithm>

#include "engine/service/crypto.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/login/login_config.h"

namespace Vyrn {

namespace {

constexpr const char *kUuid = "UUID", *kFileKey = "encryptKey";
constexpr size_t kLongestUuid = 100;

// One text in the form of a stream of objects: the stream's head (root 1, head -1, version 1.0), then object 1.
constexpr std::string_view kFileHead("\0\1\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0\6\1\0\0\0", 22);
constexpr char kFileEnd = 0x0B;

bool isUuid(std::string_view text) {
  return !text.empty() && text.size() <= kLongestUuid &&
         std::all_of(text.begin(), text.end(), [](char c) { return std::isalnum(uint8_t(c)) || c == '-'; });
}

// Sources whose players are known by their device; an empty one counts, too.
bool isDevice(std::string_view fromType) {
  constexpr std::string_view kDevices[] = {"android",   "ios", "linux",  "win", "webgl",
                                           "webplayer", "osx", "iphone", "ps3", "ps4"};
  return std::any_of(std::begin(kDevices), std::end(kDevices),
                     [&](std::string_view device) { return device.find(fromType) != device.npos; });
}

std::string fromFile() {
  try {
    if (const std::string path = UuidFile::path(); files::has(path)) return UuidFile::decode(files::read(path));
  } catch (const std::exception& e) {
    VyrnDebug::LogWarning(std::string("the device's number can't be read: ") + e.what());
  }
  return "";
}

void toFile(const std::string& uuid) {
  try {
    files::write(UuidFile::path(), UuidFile::encode(uuid));
  } catch (const std::exception& e) {
    VyrnDebug::LogWarning(std::string("the device's number can't be kept: ") + e.what());
  }
}

}  // namespace

std::string UuidFile::path() {
  return settings::get("androidDir", "Vyrn") + "/" + settings::get("androidFileName", "VyrnData.dat");
}

std::string UuidFile::key() {
  const std::string own = secrets::get(kFileKey);
  return own.empty() ? LoginConfig::it().need("Vyrn", "DeviceFileKey") : own;
}

void UuidFile::setKey(const std::string& key) { secrets::set(kFileKey, key); }

std::string UuidFile::encode(std::string_view uuid) {
  const std::string text = crypto::base64(crypto::encrypt(crypto::Des, key(), key(), uuid));
  std::string bytes(kFileHead);
  size_t rest = text.size();  // in groups of 7 bits, the lowest first
  for (; rest > 0x7F; rest >>= 7) bytes += char(0x80 | (rest & 0x7F));
  return bytes + char(rest) + text + kFileEnd;
}

std::string UuidFile::decode(std::string_view bytes) {
  if (!bytes.starts_with(kFileHead)) throw VyrnException("no file of a device's number");
  size_t at = kFileHead.size(), length = 0;
  for (int shift = 0; shift < 21 && at < bytes.size(); shift += 7) {
    const uint8_t group = uint8_t(bytes[at++]);
    length |= size_t(group & 0x7F) << shift;
    if (group < 0x80) break;
  }
  if (bytes.size() != at + length + 1 || bytes.back() != kFileEnd) throw VyrnException("a damaged file");
  const std::string uuid = crypto::decrypt(crypto::Des, key(), key(), crypto::fromBase64(bytes.substr(at, length)));
  if (!isUuid(uuid)) throw VyrnException("what is in the file is no device's number");
  return uuid;
}

void UUIDLogin(VyrnClient& client, Json infoForUUID, VyrnCallback callback, std::string_view gameUrl, float timeout,
               Json extraLocalData, Json extraDataForUUID, const std::string& uuid) {
  if (!callback) throw VyrnException("UUIDLogin fail: callback is null");
  if (!uuid.empty()) return client.DeviceLogin(callback, gameUrl, timeout, extraLocalData, uuid);
  if (const std::string kept = fromFile(); !kept.empty())
    return client.DeviceLogin(callback, gameUrl, timeout, extraLocalData, kept);

  const VyrnClient::PlayerLoginData player = VyrnClient::LoadPlayerData();
  std::string known = isDevice(player.FromType) ? player.FromId : "";
  const std::string proof = known.empty() ? "" : player.FromToken;
  if (known.empty()) known = secrets::get(kUuid);
  if (!known.empty()) {
    toFile(known);
    return client.VyrnLogin(callback, gameUrl, "android", known, proof.empty() ? known : proof, timeout,
                            extraLocalData);
  }

  const Ref<VyrnClient> self = client;
  const std::string url(gameUrl);
  const VyrnCallback onNumber = [=](const VyrnReply& reply) {
    std::string fresh = reply.vyrnData.text();
    std::erase(fresh, '"');
    if (reply.status != ResultStatus::Ok) return callback(reply);
    if (!isUuid(fresh)) {
      VyrnReply refusal = reply;
      refusal.status = ResultStatus::NetworkError;
      refusal.error = "the platform gave no number";
      return callback(refusal);
    }
    try {
      secrets::set(kUuid, fresh);
    } catch (const std::exception& e) {
      VyrnDebug::LogWarning(std::string("the device's number is only known for now: ") + e.what());
    }
    toFile(fresh);
    self->DeviceLogin(callback, url, timeout, reply.extraLocalData, fresh);
  };
  const Callback<void()> ask = [=] {
    self->SendDrtCmd("uuid", "getid", infoForUUID, onNumber, "", timeout, extraLocalData, extraDataForUUID);
  };
  if (!client.VyrnKey().empty()) return ask();
  client.getKey([=](const VyrnReply& key) {
    if (key.status == ResultStatus::Ok)
      ask();
    else
      callback(key);
  }, gameUrl, timeout, extraLocalData, false);
}

}  // namespace Vyrn
