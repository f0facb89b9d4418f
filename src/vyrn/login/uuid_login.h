#pragma once

#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

// The file in which a device keeps the number that it is known by, where it outlives the client: Vyrn/VyrnData.dat. The
// settings "androidDir" and "androidFileName" put it elsewhere.
struct UuidFile {
  static std::string path();
  static std::string key();                    // of the cipher, 8 signs; the deployment's unless it was set
  static void setKey(const std::string& key);  // from now on, for writing and reading

  static std::string encode(std::string_view uuid);   // the file's bytes
  static std::string decode(std::string_view bytes);  // throws
};

// Logs in a device by a number that the platform gave it, and asks for one when it has none: neither the file, nor the
// last player of a device, nor the client's own store knows it. infoForUUID and extraDataForUUID go to the platform
// with that question. A number that is given is used as it stands and kept nowhere.
void UUIDLogin(VyrnClient&, Json infoForUUID, VyrnCallback, std::string_view gameUrl, float timeout = -1,
               Json extraLocalData = {}, Json extraDataForUUID = {}, const std::string& uuid = "");

}  // namespace Vyrn
