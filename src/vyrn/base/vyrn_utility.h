#pragma once

#include <sstream>

#include "net/morwen/date_time.h"
#include "vyrn/base/vyrn_object.h"

namespace Vyrn {

// Runs the kit's routines, which outlive every scene, and answers what the platform asks about the device, in the
// platform's words.
class VyrnUtility : public VyrnSingletonBehavior<VyrnUtility> {
 public:
  static Run StartAsync(Routine r) { return Inst().start(std::move(r)); }

  static DateTime UnixTimeStampToDateTime(double unixTimeStamp);  // in UTC; throws outside the years 1 to 9999
  static std::string StringToBytes(std::string_view text);        // UTF-16, low byte first
  static std::string BytesToString(std::string_view bytes);       // throws when their number is odd

  static std::string SysType() { return "Android"; }
  static int SysVer();            // the number of the system's interface, as 33
  static std::string Network();   // "Wifi", "4G", "Unknown"
  static std::string DeviceId();  // the same at each start
  static int UDIDType();          // 0: DeviceId() is the telephone's own number, 1: one that the engine gave
  static std::string MacIDFV();   // the network card's address, or else DeviceId()
  static std::string GetTruncatedDeviceId(int length);  // its end
  static std::string generatedDeviceId();               // 32 digits, made once for each installation
  static std::string getVersionName();                  // the application's; "Unknown" when it has none

  template <class Map>
  static std::string GetDictionaryString(const Map& map) {  // for logs
    std::ostringstream out;
    out << "{\n";
    for (const auto& [key, value] : map) out << key << ": " << value << ", \n";
    out << "}";
    return out.str();
  }
};

}  // namespace Vyrn
