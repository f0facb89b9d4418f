#include "framework/game/core/common_id.h"

#include "vyrn/base/vyrn_utility.h"

// The prefix tells the source: the system's own id, or from Android 6 on an advertising id. Here the system gives
// neither, so the number that each installation has for itself stands in.
const std::string& PXCommonID::getPXCID() {
  constexpr int kAndroid6 = 23;
  using Vyrn::VyrnUtility;
  static const std::string id =
      (VyrnUtility::SysVer() < kAndroid6 ? "PXASID_" : "PXAID_") + VyrnUtility::generatedDeviceId();
  return id;
}
