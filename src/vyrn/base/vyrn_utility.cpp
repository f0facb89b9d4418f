#include "vyrn/base/vyrn_utility.h"

#include <cmath>

#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "net/wire/text_form.h"
#include "vyrn/base/vyrn_debug.h"

namespace Vyrn {

DateTime VyrnUtility::UnixTimeStampToDateTime(double unixTimeStamp) {
  static const DateTime kFrom = DateTime::of(1970, 1, 1), kLast = DateTime::of(9999, 12, 31, 23, 59, 59);
  const double whole = std::floor(unixTimeStamp);
  const auto seconds = [](DateTime t) { return double((t.ticks - kFrom.ticks) / DateTime::kTicksPerSecond); };
  if (!(whole >= seconds({}) && whole <= seconds(kLast))) throw VyrnException("no date for this time stamp");
  const double part = std::nearbyint((unixTimeStamp - whole) * double(DateTime::kTicksPerSecond));
  return {kFrom.ticks + int64_t(whole) * DateTime::kTicksPerSecond + int64_t(part)};
}

std::string VyrnUtility::StringToBytes(std::string_view text) {
  std::string bytes;
  for (const char16_t unit : Va2::Serialization::toUtf16(text)) {
    bytes += char(unit);
    bytes += char(unit >> 8);
  }
  return bytes;
}

std::string VyrnUtility::BytesToString(std::string_view bytes) {
  if (bytes.size() % 2 != 0) throw VyrnException("text of half a sign");
  std::u16string units;
  for (size_t i = 0; i < bytes.size(); i += 2) units += char16_t(uint8_t(bytes[i]) | uint8_t(bytes[i + 1]) << 8);
  return Va2::Serialization::toUtf8(units);
}

int VyrnUtility::SysVer() {  // "Android OS 13 / API-33 (...)"
  const std::string& system = device().system;
  const size_t at = system.find("API-");
  return at == std::string::npos ? 0 : std::atoi(system.c_str() + at + 4);
}

std::string VyrnUtility::Network() {
  switch (device().network) {
    case Device::Wifi:
      return "Wifi";
    case Device::Mobile:
      return "4G";
    default:
      return "Unknown";
  }
}

std::string VyrnUtility::DeviceId() { return device().id; }
int VyrnUtility::UDIDType() { return 1; }
std::string VyrnUtility::MacIDFV() { return DeviceId(); }

std::string VyrnUtility::GetTruncatedDeviceId(int length) {
  if (length < 0) throw VyrnException("a length below zero");
  const std::string id = DeviceId();
  return id.size() <= size_t(length) ? id : id.substr(id.size() - size_t(length));
}

std::string VyrnUtility::generatedDeviceId() {
  std::string id = settings::get("GeneratedDeviceId");
  if (id.empty()) {
    id = crypto::hex(crypto::random(16));
    settings::set("GeneratedDeviceId", id);
    settings::save();
  }
  return id;
}

std::string VyrnUtility::getVersionName() { return device().version.empty() ? "Unknown" : device().version; }

}  // namespace Vyrn
